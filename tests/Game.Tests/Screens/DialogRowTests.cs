/*
 * Compares ScreenTable, which says what buttons a screen has, with the Dialogs of AppController,
 * which say where they lead. No dialog is opened; a MapGame is needed only for its running
 * AppController.
 */
using Lockwork.Game.Screens;

namespace Lockwork.Game.Tests.Screens;

/// <summary>The tables of the main screens, held against each other.</summary>
public sealed class DialogRowTests
{
    /// <summary>Above it, a result is a code and not a button.</summary>
    private const int LastButton = 100;

    /// <summary>
    /// Buttons count from 0: a dialog with two has 0 and 1, so a row that names 2 is wrong, while
    /// 100 passes as a code. A dialog with a single button needs no row.
    /// </summary>
    [Fact]
    public void Every_button_of_a_dialog_leads_somewhere_and_no_row_names_one_that_it_lacks()
    {
        using var map = new MapGame();
        var wrong = new List<string>();
        foreach (ScreenRow row in ScreenTable.All)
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
        // A way to ScreenId.None names no screen to look up, so it is left out.
        IEnumerable<ScreenId> targets = MapGame.App.Dialogs.Values.SelectMany(row => row.Buttons).SelectMany(button => button.Ways)
            .Where(way => way.Screen != ScreenId.None).Select(way => way.Screen).Distinct();
        string missing = string.Join(", ", targets.Where(screen => ScreenTable.Find(screen) == null));
        Assert.True(missing == "", missing);
    }
}
