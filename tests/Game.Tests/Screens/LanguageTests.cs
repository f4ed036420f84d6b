/*
 * Compares a game started in Russian with one that is started in English and switched to Russian
 * while it runs. Visit walks from the map through the places and returns, under a name each,
 * pixels or the letters of texts; TextsWithFirearm gathers the visible texts over an open firearm.
 * MapGame.App is static, so the first game is disposed before the second begins. Visit has to
 * begin on the map and ends there, which lets a test call it twice or go on to the settings.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Tests.Screens;

/// <summary>Another language changes everything, as if the game had been started in it.</summary>
public sealed class LanguageTests
{
    /// <summary>Right of it, pictures change by themselves.</summary>
    private const int Compared = 880;

    /// <summary>
    /// Each way begins on the map, as Visit goes back there after each place. An empty way is the
    /// map itself.
    /// </summary>
    private static readonly (string Name, ElementId[] Way)[] places =
    [
        ("map", []), ("settings", [ElementId.Settings]), ("more settings", [ElementId.Settings, ElementId.SceneTab]), ("help", [ElementId.Information, ElementId.HelpTopic]),
        ("keys", [ElementId.Information, ElementId.KeysTopic]), ("profile", [ElementId.PlayerCaption]), ("pairs", [ElementId.DailyPairs]),
        ("browser", [ElementId.BrowseOrReturn]), ("records", [ElementId.Records]),
    ];

    [Fact]
    public void After_a_switch_all_looks_as_after_a_start_in_that_language()
    {
        Dictionary<string, uint[]> expected, switched;
        using (var map = new MapGame(language: "ru"))
        {
            // The map remembers which page was open.
            Visit(map);
            // Only this second round is kept. The other game has a full round behind it too when
            // it is compared, so what a first round leaves behind is the same in both.
            expected = Visit(map);
        }
        using (var map = new MapGame())
        {
            // Whatever was laid out in the other language must go.
            Visit(map);
            map.Open(ElementId.Settings, ScreenId.Settings);
            ChooseRussian(map.Game);
            switched = Visit(map);
        }
        // Names all places that differ instead of stopping at the first. Both rounds fill the same
        // keys, so the lookup in the second finds each one.
        string others = string.Join(", ", expected.Where(place => !place.Value.AsSpan().SequenceEqual(switched[place.Key])).Select(place => place.Key));
        Assert.True(others == "", "Something is another on: " + others);
    }

    [Fact]
    public void An_open_firearm_follows_too()
    {
        string[] expected, switched;
        using (var map = new MapGame(language: "ru")) expected = TextsWithFirearm(map, _ => { });
        using (var map = new MapGame())
            switched = TextsWithFirearm(map, game =>
            {
                game.Click(ElementId.MenuButton);
                game.Wait(0.5f);
                // The entry is found by its text in the language still in use, and only in the
                // open layer, as the same word may also stand in a layer below.
                game.Click(game.Gui.Controls.Find(control => control.Text == game.Gui.Translate("settings") && control.LayerId == game.Gui.CurrentLayer)!);
                game.Wait(0.5f);
                ChooseRussian(game);
                // The firearm must be in view again without a window over it, or the texts of that
                // window would be counted too.
                game.Strike(Key.Escape);
                game.Wait(1);
            });
        Assert.Equal(string.Join(" | ", expected), string.Join(" | ", switched));
    }

    private static Dictionary<string, uint[]> Visit(MapGame map)
    {
        TestGame game = map.Game;
        var seen = new Dictionary<string, uint[]>();
        foreach ((string name, ElementId[] way) in places)
        {
            foreach (ElementId button in way) Press(game, button);
            // The click has left the pointer on a button. In the corner it is in the same spot for
            // each picture.
            game.PointAt(1, 1);
            // The remainder is the column: in a picture 1280 wide, pixel 2000 lies in column 720
            // and is kept, pixel 2200 in column 920 and is dropped.
            using (Texture picture = game.Look()) seen[name] = [.. picture.Pixels.ToArray().Where((_, i) => i % picture.Width < Compared)];
            // Some ways are deeper than others, so Escape is struck until the map is back, at most
            // three times. The next way would otherwise start from the wrong screen.
            for (int i = 0; i < 3 && MapGame.App.CurrentScreen != ScreenId.Catalogue; i++)
            {
                game.Strike(Key.Escape);
                game.Wait(1);
            }
        }
        OpenPage(game);
        game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        game.Wait(1);
        foreach (ElementId picker in new[] { ElementId.RelatedItemsPicker, ElementId.StatisticsPicker })
        {
            Press(game, picker);
            // Letters are kept as numbers to fit among the pixels. The bar after each control
            // keeps "ab", "c" apart from "a", "bc".
            seen[picker.ToString()] = TextsOf(game);
        }
        game.Strike(Key.Escape);
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.Catalogue && !ScreenRenderer.IsTransitionActive);
        game.Wait(0.5f);
        return seen;
    }

    private static string[] TextsWithFirearm(MapGame map, Action<TestGame> change)
    {
        TestGame game = map.Game;
        OpenPage(game);
        Press(game, ElementId.ViewDisassemble);
        game.Await(() => ModelScene.Instance is { IsStarted: true });
        game.Wait(2);
        game.Strike(Key.Return);
        game.Wait(1);
        change(game);
        // Sorted by character code, so only the texts and how often they occur count, not the
        // order of the controls.
        return [.. game.Gui.Controls.Where(control => control.IsVisible() && control.Text.Length > 0).Select(control => control.Text).Order(StringComparer.Ordinal)];
    }

    private static void OpenPage(TestGame game)
    {
        MapGame.App.Items.SelectItem(MapGame.App.Items.FindItemByName("service_pistol")!.Id, immediate: true, centreOnMap: true, record: true, leadsToList: false);
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.ItemPage && !ScreenRenderer.IsTransitionActive);
    }

    /// <summary>Letter by letter, as the pictures beside them move.</summary>
    private static uint[] TextsOf(TestGame game) =>
        [.. game.Gui.Controls.Where(control => control.IsVisible()).SelectMany(control => control.Text + (control.Widget as FramedContentWidget)?.Runs?.Aggregate("", (all, run) => all + run.Text) + "|").Select(letter => (uint)letter)];

    private static void Press(TestGame game, ElementId button)
    {
        game.Click(button);
        // Answers from the server can still change the page after the transition, so both must be
        // over before anything is compared.
        game.Await(() => WebRequestQueue.Instance.Requests.Count == 0 && !ScreenRenderer.IsTransitionActive);
        game.Wait(0.6f);
    }

    private static void ChooseRussian(TestGame game)
    {
        game.Click(ElementId.LanguageTab);
        // The row is hit by a fixed distance from the list's upper left corner, so another order
        // or height of the rows would choose another language.
        game.Click(game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Rect.Position + new System.Numerics.Vector2(60, 40));
        game.Strike(Key.Return);
        game.Wait(1);
    }
}
