/*
 * Checks the tables that steer the screens without playing through them: rows of screens, dialogs,
 * answers and clicks. Two tests read the joined dictionaries of the AppController, the other two
 * find the arrays in its topics by reflection through Tables. A game is started first in each,
 * because the controller exists only with one. Mistakes in a table would otherwise show only when
 * a player meets the button concerned.
 */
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
            // A dialog with a single button needs no row of its own, one with two or more does.
            if (row.Icon != null && row.Buttons.Length > 1 && ways == null) wrong.Add($"{row.Screen} has no row");
            // Buttons count from 0: with two of them, a row for button 2 is wrong, while one for
            // 100 or more is a result code and passes.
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
        // Shows the missing screens themselves when it fails, not just their number.
        Assert.Equal([], targets.Where(screen => !MapGame.App.Screens.ContainsKey(screen)));
    }

    [Fact]
    public void What_a_dialog_does_stands_in_the_topic_that_shows_it()
    {
        using var game = new TestGame();
        var topics = new Dictionary<ScreenId, object>();
        // Goes through all tables before any dialog is compared, as a screen may stand in a later
        // one. Add throws if two rows describe the same screen.
        foreach ((object topic, PropertyInfo table) in Tables())
            foreach (ScreenRow row in table.GetValue(topic) as ScreenRow[] ?? []) topics.Add(row.Screen, topic);
        foreach ((object topic, PropertyInfo table) in Tables())
            foreach (DialogRow row in table.GetValue(topic) as DialogRow[] ?? []) Assert.Same(topics[row.Screen], topic);
    }

    /// <summary>A table that the controller doesn't join is dead without a word.</summary>
    [Fact]
    public void Every_table_of_a_topic_is_joined()
    {
        using var game = new TestGame();
        AppController app = AppController.Instance!;
        int tables = 0;
        foreach ((object topic, PropertyInfo table) in Tables())
        {
            // An array of another row type passes, as does an empty one. For a new type that the
            // controller joins, add a case here.
            bool joined = table.GetValue(topic) switch
            {
                ScreenRow[] rows => rows.All(row => app.Screens.ContainsKey(row.Screen)),
                DialogRow[] rows => rows.All(row => app.Dialogs.ContainsKey(row.Screen)),
                AnswerRow[] rows => rows.All(row => app.Answers.ContainsKey(row.Kind)),
                ClickRow[] rows => rows.All(row => app.Clicks.ContainsKey(row.First)),
                _ => true,
            };
            tables++;
            Assert.True(joined, $"{topic.GetType().Name}.{table.Name} is joined nowhere");
        }
        // Guards the reflection: if it found no tables, the loop would pass without having checked
        // anything.
        Assert.True(tables > 40, "The tables have moved");
    }

    private static IEnumerable<(object Topic, PropertyInfo Table)> Tables()
    {
        // Private tables are found too; inherited ones are not.
        const BindingFlags members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        AppController app = AppController.Instance!;
        object[] topics = [app, .. typeof(AppController).GetProperties(members).Where(IsTopic).Select(property => property.GetValue(app)!)];
        // Goes by the end of the element type's name, so a new type of row is found without a
        // change here.
        return from topic in topics
               from table in topic.GetType().GetProperties(members)
               where table.PropertyType.IsArray && table.PropertyType.GetElementType()!.Name.EndsWith("Row", StringComparison.Ordinal)
               select (topic, table);

        // A topic is known by its public constructor that takes the controller alone.
        static bool IsTopic(PropertyInfo property) => property.PropertyType.GetConstructor([typeof(AppController)]) != null;
    }
}
