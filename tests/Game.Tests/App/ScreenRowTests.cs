/*
 * Checks the tables of screen rows that the app holds, without opening a screen. The TestGame
 * field starts the app anew for each test, since xUnit makes an instance of the class per test,
 * and Dispose ends it. The tests read the rows through App, which works only while that game
 * lives, and compare their flags, keys and button numbers with the language files and with one
 * another.
 */
using System.Text.RegularExpressions;
using Lockwork.Game.Tests.Content;

namespace Lockwork.Game.Tests.App;

/// <summary>What can be said of the tables of screens without showing any.</summary>
public sealed class ScreenRowTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    private static AppController App => AppController.Instance!;

    /// <summary>The login's refusals share a title.</summary>
    private static IEnumerable<ScreenRow> AllRows =>
        App.Screens.Values.Concat(App.SignIn.Refusals.Select(row => row.Value with { TextEnding = row.Key.ToString() }));

    [Fact]
    public void Every_screen_has_a_row() =>
        Assert.Equal([], Enum.GetValues<ScreenId>().Where(screen => !App.Screens.ContainsKey(screen)));

    [Fact]
    public void Every_screen_has_its_words_in_both_languages()
    {
        // Gathers the keys instead of stopping at the first, so that one failure names them all,
        // sorted and without repeats.
        var missing = new SortedSet<string>();
        foreach (ScreenRow row in AllRows)
        {
            // Rows with a TextEnding are the refusals. They share a title, so only their texts are
            // looked up.
            if (row.Words.HasFlag(ScreenWords.Title) && row.TextEnding == "") Look(row.TitleKey);
            if (row.Words.HasFlag(ScreenWords.Text)) Look(row.TextKey);
            if (row.Words.HasFlag(ScreenWords.Buttons)) Array.ForEach(row.Buttons, Look);
        }
        Assert.True(missing.Count == 0, "No text for " + string.Join(", ", missing));

        void Look(string key)
        {
            if (!LanguageFileTests.English.ContainsKey(key) || !LanguageFileTests.Russian.ContainsKey(key)) missing.Add(key);
        }
    }

    /// <summary>A row tells what stands in its text, or leaves that to whoever opens the screen.</summary>
    [Fact]
    public void Texts_have_as_many_places_as_there_are_values()
    {
        foreach (ScreenRow row in AllRows)
        {
            if (!row.Words.HasFlag(ScreenWords.Text)) continue;
            // Counts different places, not occurrences: "{0} of {1}, {0}" has three matches but
            // two places, and so needs two values.
            int places = Regex.Matches(LanguageFileTests.English[row.TextKey], @"\{\d").DistinctBy(match => match.Value).Count();
            // A row with Values must give exactly as many as its text has places. Without them the
            // opener fills the text, and up to two places are accepted.
            if (row.Values != null) Assert.True(places == row.Values().Length, $"{row.TextKey} has {places} places");
            else Assert.InRange(places, 0, 2);
        }
    }

    [Fact]
    public void The_numbers_of_buttons_name_buttons()
    {
        // Only the upper bound is checked, because a negative number stands for no button. With
        // two buttons 0 and 1 pass and 2 fails.
        foreach (ScreenRow row in App.Screens.Values)
        foreach (int button in new[] { row.Return, row.Escape, row.Green, row.Red })
            Assert.True(button < row.Buttons.Length, $"{row.Screen} has no button {button}");
    }

    /// <summary>Only who wants to leave may do it by Return.</summary>
    [Fact]
    public void Return_never_does_what_cannot_be_undone() =>
        Assert.Equal([ScreenId.ConfirmSignOut, ScreenId.ConfirmQuit, ScreenId.RestartNeeded],
            App.Screens.Values.Where(row => row.Buttons.Length > 1 && row.Red >= 0 && row.Red == row.Return).Select(row => row.Screen));
}
