using System.Reflection;
using Lockwork.Game.Screens;

namespace Lockwork.Game.Tests.Screens;

/// <summary>The tables of the main screens, held against each other.</summary>
public sealed class TableTests
{
    /// <summary>Above it, a result is a code and not a button.</summary>
    private const int LastButton = 100;

    [Fact]
    public void Every_button_of_a_dialog_leads_somewhere_and_no_row_names_one_that_it_lacks()
    {
        using var map = new MapGame();
        var wrong = new List<string>();
        foreach (ScreenRow row in MapGame.App.Screens.Values)
        {
            MapGame.App.Dialogs.TryGetValue(row.Screen, out DialogRow? ways);
            if (row.Icon != null && row.Buttons.Length > 1 && ways == null) wrong.Add($"{row.Screen} has no row");
            if (row.Icon != null && ways?.Buttons.Any(button => button.Button >= row.Buttons.Length && button.Button < LastButton) == true)
                wrong.Add($"{row.Screen} lacks a button");
        }
        Assert.True(wrong.Count == 0, string.Join(", ", wrong));
    }

    [Fact]
    public void Screens_that_ways_lead_to_are_built()
    {
        using var map = new MapGame();
        IEnumerable<ScreenId> targets = MapGame.App.Dialogs.Values.SelectMany(row => row.Buttons).SelectMany(button => button.Ways)
            .Where(way => way.Screen != ScreenId.None).Select(way => way.Screen).Distinct();
        Assert.Equal([], targets.Where(screen => !MapGame.App.Screens.ContainsKey(screen)));
    }

    /// <summary>A table that the controller doesn't join is dead without a word.</summary>
    [Fact]
    public void Every_table_of_a_topic_is_joined()
    {
        using var game = new TestGame();
        const BindingFlags members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        AppController app = AppController.Instance!;
        object[] topics = [app, .. typeof(AppController).GetProperties(members).Where(IsTopic).Select(property => property.GetValue(app)!)];
        int tables = 0;
        foreach (object topic in topics)
        foreach (PropertyInfo table in topic.GetType().GetProperties(members))
        {
            bool? joined = table.PropertyType.IsArray ? table.GetValue(topic) switch
            {
                ScreenRow[] rows => rows.All(row => app.Screens.ContainsKey(row.Screen)),
                DialogRow[] rows => rows.All(row => app.Dialogs.ContainsKey(row.Screen)),
                AnswerRow[] rows => rows.All(row => app.Answers.ContainsKey(row.Kind)),
                ClickRow[] rows => rows.All(row => app.Clicks.ContainsKey(row.First)),
                _ => null,
            } : null;
            if (joined != null) tables++;
            Assert.True(joined != false, $"{topic.GetType().Name}.{table.Name} is joined nowhere");
        }
        Assert.True(tables > topics.Length, "The tables have moved");

        static bool IsTopic(PropertyInfo property) => property.PropertyType.GetConstructor([typeof(AppController)]) != null;
    }
}
