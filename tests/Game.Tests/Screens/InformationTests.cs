/*
 * Opens the page of information in a running MapGame and checks its topics, its lists and the way
 * back to the map. InfoTopicsPage keeps the chosen topic, so tests that need a certain one call
 * ShowTopic before they open the page. News are brought in by giving ApplyFeedCounts an answer
 * made by hand, which shows what happens when they arrive at an awkward moment. Many steps also
 * take a picture, with the size and language in its name where a test runs in several.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Lockwork.Engine.Input;
using Lockwork.Game.ShootingRange;
using Lockwork.Game.Tests.Online;
using Lockwork.Server;

namespace Lockwork.Game.Tests.Screens;

/// <summary>The page of topics.</summary>
public sealed class InformationTests
{
    /// <summary>
    /// The name goes into that of the picture: the letter in the small window becomes
    /// information_letter_small. Help has none and gives just information_small.
    /// </summary>
    private static readonly (ElementId Topic, string Name)[] topics =
    [
        (ElementId.HelpTopic, ""), (ElementId.KeysTopic, "_keys"), (ElementId.AboutTopic, "_about"), (ElementId.CreditsTopic, "_credits"),
        (ElementId.MessageTopic, "_letter"), (ElementId.NewsTopic, "_news"), (ElementId.MilestonesTopic, "_plans"), (ElementId.SuggestionsTopic, "_wishes"),
        (ElementId.PrivacyTopic, "_privacy"), (ElementId.LicencesTopic, "_licences"), (ElementId.SupportTopic, "_support"),
    ];

    [Theory]
    [InlineData(1280, 720, 1, "en", "")]
    [InlineData(800, 600, 1, "ru", "_small")]
    [InlineData(2560, 1440, 2, "ru", "_dense")]
    public void Every_topic_has_a_panel_and_escape_leads_back(int width, int height, float contentScale, string language, string name) =>
        Look(width, height, contentScale, language, name);

    /// <summary>.NET's own parts ship as Microsoft's and System's.</summary>
    [Fact]
    public void The_licences_name_every_package_that_ships()
    {
        // Collects the packages that the server's assembly needs, directly or through others.
        var shipped = new HashSet<string>();
        Add(typeof(GameServer).Assembly);
        // Shows that the walk got as far as a package; with an empty set the next assertion would
        // pass without having checked anything.
        Assert.Contains("Jitter2", shipped);
        // A package is covered when its name contains a name from the list, so one entry can stand
        // for a whole family of packages.
        Assert.DoesNotContain(shipped, name => !Licences.Names.Any(name.Contains));

        // Goes down through the references. Lockwork's own assemblies are entered but not listed;
        // a package is listed and entered only the first time, when the set takes it; names that
        // begin like the platform's are passed over.
        void Add(Assembly assembly)
        {
            foreach (AssemblyName name in assembly.GetReferencedAssemblies())
                if (!Regex.IsMatch(name.Name!, "^(Lockwork|System|Microsoft|netstandard|mscorlib)") && shipped.Add(name.Name!) || name.Name!.StartsWith("Lockwork", StringComparison.Ordinal)) Add(Assembly.Load(name));
        }
    }

    /// <summary>
    /// Explicit tests run only when asked for. These are the same three windows, each in the other
    /// language.
    /// </summary>
    [Theory(Explicit = true)]
    [InlineData(1280, 720, 1, "ru", "_ru")]
    [InlineData(800, 600, 1, "en", "_small_en")]
    [InlineData(2560, 1440, 2, "en", "_dense_en")]
    public void In_other_sizes_too(int width, int height, float contentScale, string language, string name) => Look(width, height, contentScale, language, name);

    /// <summary>
    /// Visits all topics in one game, so each is also opened from the one before it.
    /// </summary>
    private static void Look(int width, int height, float contentScale, string language, string name)
    {
        using var map = new MapGame(width, height, contentScale, language);
        TestGame game = map.Game;
        map.Open(ElementId.Information, ScreenId.Information);
        foreach ((ElementId topic, string page) in topics)
        {
            // The extra topics lie in a menu that has to be opened again for each of them.
            if (InfoTopicsPage.IsExtraTopic(topic))
            {
                game.Click(ElementId.MoreTopics);
                game.Wait(0.4f);
                // The open menu looks the same for each of its topics, so one picture of it is
                // enough.
                if (topic == ElementId.PrivacyTopic) game.TakePicture("information_more" + name);
            }
            game.Click(topic);
            game.Await(() => MapGame.App.CurrentScreen == ScreenId.Information);
            game.Wait(0.5f);
            Assert.Equal(topic, InfoTopicsPage.Topic);
            game.TakePicture($"information{page}{name}");
        }
        game.Strike(Key.Escape);
        game.Wait(1.5f);
        // Layer 0 means that nothing is left open above the map, and the visible settings button
        // that its bars are back.
        Assert.Equal((ScreenId.Catalogue, 0u, true), (MapGame.App.CurrentScreen, (uint)game.Gui.CurrentLayer, game.Find(ElementId.Settings).IsVisible()));
    }

    /// <summary>They make the list anew, under the eyes of whoever reads it.</summary>
    [Fact]
    public void News_that_come_meanwhile_leave_no_empty_list()
    {
        using var map = new MapGame();
        InfoTopicsPage.ShowTopic(ElementId.NewsTopic);
        map.Open(ElementId.Information, ScreenId.Information);
        map.Game.Await(IsShown);
        // Taken once the list is complete, as the measure for the list that is fetched anew.
        int before = MapGame.App.News.NewsEntries.Count;
        var heard = new KeyValueArg();
        heard.Set(Keys.FeedIds, "123456");
        // Called directly, so the news arrive at exactly this moment and not with some later
        // answer of the server.
        MapGame.App.News.ApplyFeedCounts(heard);
        // The page must come to show a filled list again by itself; nothing is clicked in between.
        map.Game.Await(IsShown);
        Assert.Equal(before, MapGame.App.News.NewsEntries.Count);

        static bool IsShown() => MapGame.App.CurrentScreen == ScreenId.Information && MapGame.App.News.NewsEntries.Count > 0;
    }

    /// <summary>Going on from the window builds the page behind it, which asks for its list.</summary>
    [Theory]
    [InlineData(ElementId.NewsTopic, ElementId.ConnectServices, ScreenId.KeepProfile, "Account", ScreenId.KeepProfileForm)]
    [InlineData(ElementId.NewsTopic, ElementId.ConnectServices, ScreenId.KeepProfile, "Game service", ScreenId.KeepPlatformMissing)]
    [InlineData(ElementId.SuggestionsTopic, ElementId.SuggestItem, ScreenId.SuggestItem, "Send for 5,000 coins", ScreenId.SuggestItem)]
    public void News_that_come_while_a_window_is_open_disturb_nothing(ElementId topic, ElementId opens, ScreenId window, string press, ScreenId next)
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        InfoTopicsPage.ShowTopic(topic);
        map.Open(ElementId.Information, ScreenId.Information);
        // The control that opens the window has to be there too, as it may come later than the
        // page itself.
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.Information && game.Gui.FindControl(opens) != null);
        game.Wait(0.5f);
        game.Click(opens);
        game.Await(() => MapGame.App.CurrentScreen == window);
        game.Wait(0.5f);
        // From here on the news are known while the window still covers the page; the press below
        // then goes on from that window.
        var heard = new KeyValueArg();
        heard.Set(Keys.FeedIds, "123456");
        MapGame.App.News.ApplyFeedCounts(heard);
        Player.Press(game, press);
        game.Wait(1);
        game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        // A second pause after the last answer, so that a screen it might wrongly bring up is
        // there when the next assertion looks. Sending an empty wish, the third case, has to stay
        // on its form.
        game.Wait(1);
        Assert.Equal(next, MapGame.App.CurrentScreen);
        // How many windows lie above the page differs between the cases, so Escape is struck until
        // it is reached, four times at most.
        for (int i = 0; i < 4 && MapGame.App.CurrentScreen != ScreenId.Information; i++)
        {
            game.Strike(Key.Escape);
            game.Wait(1);
        }
        // Back on the page the topic must be the one chosen at first, and no banner may be left
        // over from the list that was fetched behind the window.
        Assert.Equal((ScreenId.Information, LayerId.Topics, topic, false), (MapGame.App.CurrentScreen, game.Gui.CurrentLayer, InfoTopicsPage.Topic, game.Gui.HasBanner));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void News_of_a_firearm_lead_to_its_page(bool byKey)
    {
        using var map = new MapGame();
        TestGame game = map.Game;
        InfoTopicsPage.ShowTopic(ElementId.NewsTopic);
        map.Open(ElementId.Information, ScreenId.Information);
        // More than one entry is needed, because the second is the one clicked and compared below.
        game.Await(() => MapGame.App.News.NewsEntries.Count > 1 && MapGame.App.CurrentScreen == ScreenId.Information);
        game.Wait(0.5f);
        UiControl list = game.Gui.Controls.Find(control => control.Widget is AnnouncementList)!;
        // The first row names the month.
        game.Click(new System.Numerics.Vector2(list.Rect.Right - 30, list.Rect.Y + 36));
        game.Await(() => game.Gui.FindControl(ElementId.OpenAnnouncedItem) != null);
        game.Wait(0.5f);
        game.TakePicture("information_news_item");
        if (byKey)
        {
            // Tab stops as soon as the button is marked, after five at most, and Space then
            // presses what is marked.
            for (int i = 0; i < 5 && game.Gui.Input.FocusedControl?.ElementId != ElementId.OpenAnnouncedItem; i++) game.Strike(Key.Tab);
            game.Strike(Key.Space);
        }
        else game.Click(ElementId.OpenAnnouncedItem);
        game.Await(() => MapGame.App.CurrentScreen == ScreenId.ItemPage);
        game.Wait(1);
        game.TakePicture("information_news_page");
        // Index 1, since the row with the month is entry 0. The layer shows that the topics were
        // closed and don't lie over the firearm's page.
        Assert.Equal((MapGame.App.News.NewsEntries[1].ItemKey, LayerId.Screen), (MapGame.App.Items.GetSelectedItem()!.Key, game.Gui.CurrentLayer));
        game.Click(ElementId.BackToCatalogue);
        game.Wait(1);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (MapGame.App.CurrentScreen, game.Gui.CurrentLayer));
    }

    /// <summary>
    /// Both the window and the scale of its content grow with the density: 2560 by 1440 at 2 has
    /// the same room as 1280 by 720 at 1. Controls are measured in that room, so 256 by 128 must
    /// come out both times.
    /// </summary>
    [Theory, InlineData(1), InlineData(2)]
    public void A_picture_of_what_is_planned_is_as_large_on_any_screen(int density)
    {
        using var map = new MapGame(1280 * density, 720 * density, density);
        MapGame.App.News.ShowPicture("plan_films.jpg", "");
        map.Game.Await(() => MapGame.App.CurrentScreen == ScreenId.Picture);
        map.Game.Wait(0.5f);
        map.Game.TakePicture($"information_picture_{density}x");
        // Single also fails when the window holds a second picture or none.
        UiControl picture = map.Game.Gui.Controls.Single(control => control.Kind == ControlKind.Texture && control.LayerId == map.Game.Gui.CurrentLayer);
        Assert.Equal((256, 128), (picture.Rect.Width, picture.Rect.Height));
    }

    [Fact]
    public void A_list_that_didnt_come_isnt_called_empty()
    {
        using var map = new MapGame();
        // Stopped before the page is opened, so its request for the list can't succeed.
        map.Server.Stop();
        InfoTopicsPage.ShowTopic(ElementId.SuggestionsTopic);
        map.Open(ElementId.Information, ScreenId.Information);
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0 && MapGame.App.CurrentScreen == ScreenId.Information);
        // The list is shown, but with the word for a missing server in place of the one for an
        // empty list.
        Assert.Equal(("needs_server", true), (MapGame.App.News.RecordListA.EmptyText, MapGame.App.News.RecordListA.OwnerControl.IsVisible()));
        // Read only for the getter's effect, since the failed requests of this test are expected.
        _ = map.Game.Errors;
    }

    /// <summary>Others go on playing meanwhile, and a vote costs coins.</summary>
    [Fact]
    public void What_changes_on_the_map_shows_only_there()
    {
        using var map = new MapGame();
        map.Open(ElementId.Information, ScreenId.Information);
        // The second account is copied from the player's row, which fills the columns that don't
        // matter here; its own are the login, the name, the current item and the times.
        map.Server.Change("""
            INSERT INTO account (login, salt, hash, rounds, name, letters, tutorial, current_item, owned, created, seen)
            SELECT 'other', salt, hash, rounds, 'Other', letters, tutorial, 6, owned, 0, 0 FROM account
            """);
        map.Server.Change("INSERT INTO run VALUES (2, 6, 2, 100, 50, 0, 0, 0, 0, 1)");
        MapGame.App.Server.PostServerRequest(ServerRequestKind.Heartbeat);
        // Waits only until the badge exists, not until it is seen, as it has to stay hidden while
        // the page is open.
        map.Game.Await(() => map.Game.Gui.FindControl(ElementId.FeedBadge) != null);
        // Makes the caption anew under the open page, the moment at which it could wrongly come to
        // the front.
        MapGame.App.Bars.RefreshProfileCaption();
        ElementId[] changed = [ElementId.FeedBadge, ElementId.PlayerCaptionStart, ElementId.PlayerCaptionEnd];
        Assert.All(changed, element => Assert.False(map.Game.Find(element).IsVisible()));
        map.Game.Strike(Key.Escape);
        map.Game.Wait(1.5f);
        // The same three elements must show once the page is closed, so they were only held back
        // and not lost.
        Assert.All(changed, element => Assert.True(map.Game.Find(element).IsVisible()));
    }

    /// <summary>Tab, Return and the arrows belong to forms, and F11 to the window.</summary>
    [Fact]
    public void The_list_of_keys_is_true() =>
        Assert.Equal(ModelScene.ShortcutKeys.Union(Mlook.ShortcutKeys).Union([Key.Tab, Key.Return, Key.Left, Key.Right, Key.Up, Key.Down, Key.F11]).Order(), Topics.AllKeys.Order());
}
