/*
 * Opens the windows of the main screen one after another and takes a picture of each, in several
 * sizes and two languages. Take first shows them as a new player has them, then calls Fill and
 * shows those that need news, runs and a rank. Its local Look does the same for each window: show,
 * wait, picture, check, and back to the map. All share one game, so what one window leaves behind
 * is there for the next.
 */
using Lockwork.Engine.Input;

namespace Lockwork.Game.Tests.Screens;

/// <summary>All windows of the main screens, for a person to look at; each must close with Escape.</summary>
public sealed class WindowPictures
{
    private const string LongNews = "<bold>Small, flat, and fixed to its barrel.</bold><br><br>The pocket pistol has no lock at all: the weight of its slide and one spring keep it shut. "
        + "Take it apart and you see how little it takes.<br><br>- 12 parts, each with its name<br>- one lever that does it all<br><br>It stands on your map, beside the service pistol.";

    private static AppController App => MapGame.App;

    [Theory]
    [InlineData(1280, 720, 1, "en", "")]
    [InlineData(800, 600, 1, "ru", "_small")]
    public void Windows_stand_over_the_map(int width, int height, float contentScale, string language, string name) => Take(width, height, contentScale, language, name);

    [Theory(Explicit = true)]
    [InlineData(1280, 720, 1, "ru", "_ru")]
    [InlineData(800, 600, 1, "en", "_small_en")]
    [InlineData(2560, 1440, 2, "en", "_dense_en")]
    [InlineData(2560, 1440, 2, "ru", "_dense")]
    public void In_other_sizes_too(int width, int height, float contentScale, string language, string name) => Take(width, height, contentScale, language, name);

    private static void Take(int width, int height, float contentScale, string language, string name)
    {
        using var map = new MapGame(width, height, contentScale, language);
        TestGame game = map.Game;
        // Set by hand, since the windows below are opened by calls and not by clicks on the map.
        UiManager.CurrentModule = App.MainScreen;
        var shortNews = new AnnouncementEntry { Title = "The pocket pistol is here", DetailText = "It stands on your map, beside the service pistol." };
        var longNews = new AnnouncementEntry { Title = shortNews.Title, DetailText = LongNews };
        // Gives the long news its item and model, which the short one goes without.
        longNews.Parse("type=item:pocket_pistol text=model:pocket_pistol");

        // Of a new player, whom the server has told nothing yet.
        Look("feed_none", App.News.ShowFeedWindow);
        Look("news_list_none", App.News.ShowNewsListWindow);
        Look("suggestion", () => App.PushScreen(ScreenId.SuggestItem));
        Look("link", () => App.PushScreen(ScreenId.LinkAccount));
        Look("account_choice", () => App.PushScreen(ScreenId.AccountChoice));
        Look("terms", () => App.PushScreen(ScreenId.Terms));
        Look("first_items", () => App.PushScreen(ScreenId.ChooseFirstItem));
        Look("news_short", () => App.News.ShowNewsItem(shortNews, moreWait: true));

        // The order matters: the empty windows above can't be shown any more once this has run.
        Fill();
        Look("feed", App.News.ShowFeedWindow);
        Look("news_list", App.News.ShowNewsListWindow);
        Look("news", () => App.News.ShowNewsItem(longNews));
        Look("daily_pairs", () => App.PushScreen(ScreenId.DailyPairs));
        Look("item_pair", () => App.PushScreen(ScreenId.ItemPair));
        Look("level", () => App.PushScreen(ScreenId.LevelReached));
        // One bit for each kind: a kind with the value 4 sets 1 << 4, which is 16.
        App.Results.PendingAchievements = 1UL << (int)AchievementKind.FifthLevel;
        Look("achievement", () => App.PushScreen(ScreenId.Achievement));
        // Cleared again, so that the achievement isn't still pending for the windows that follow.
        App.Results.PendingAchievements = 0;
        // Takes the first record of the list, which must not be empty by now.
        Look("vote", () => App.News.ChooseRecord((NewsItem)App.News.RecordListB.Items[0]));
        Look("account", App.Account.ShowAccountNotice);

        // Shows a window, takes its picture as window_, its name and the suffix of the run, and
        // clears it away. The next call relies on finding the map with nothing over it.
        void Look(string window, Action show)
        {
            show();
            game.Wait(0.8f);
            // Pictures may still be loading; the queue must be empty, or they would be missing
            // from the window.
            game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
            game.TakePicture($"window_{window}{name}");
            // Layer 0 is the bare map, so this fails if the window didn't open.
            Assert.NotEqual(0u, (uint)game.Gui.CurrentLayer);
            // A window may be a layer, a pushed screen or both, so the layer goes first and then
            // whatever screens are left above the map.
            game.Gui.PopLayer();
            while (App.CurrentScreen != ScreenId.Catalogue) App.PopScreen();
        }
    }

    /// <summary>What a player has after some weeks.</summary>
    private static void Fill()
    {
        // Hands the profile and the news the same kind of pairs that the server's answers bring,
        // so no server is needed.
        UserProfile profile = App.Profile;
        profile.TakeNames(new([Keys.Account], ["anna@example.org"]));
        profile.TakeCounters(new([Keys.Currency], ["12500"]));
        profile.LoadRank(new KeyValueArg([Keys.Rank], ["3"]));
        App.News.LoadNewsItems(File.ReadAllText(AppContext.BaseDirectory + "resources/server/milestones.txt"), milestones: true);
        var news = new KeyValueArg();
        // Twelve rows, newest first: the day falls from 20 to 09, and from the sixth row on the
        // month is the one before. Even rows are plain text, odd ones name an item, so both kinds
        // are in the picture.
        for (int i = 0; i < 12; i++) news.Set(Pairs.Key(Keys.NewsRow, i), string.Join(NewsWords.RowSeparator, 100 + i, $"2026-{(i < 5 ? "02" : "01")}-{20 - i:00}", i % 2 == 0 ? "The range has a second hall" : $"{NewsWords.ItemRow} pump_shotgun"));
        App.News.BuildNewsList(news);
        int run = 0;
        // One run for each item that can be browsed, which fills the feed with different pictures.
        foreach (WeaponModel item in App.Items.Catalogue!.Values.Where(item => item.IsBrowsable))
        {
            // Every third run is quiet, and each is 4000 older and a second slower than the one
            // before: run 2 is quiet with 63.5 seconds and no hint, run 3 is a plain one with 64.5
            // and one hint.
            var config = new KeyValueConfig($"type={(run % 3 == 2 ? "quiet" : "run")}\norder={1_767_000_000 - run * 4000}\nitem={item.Id}\ncount=1\nmode={(int)SceneActivity.TimedStripAndAssemble}\nseconds={61.5 + run}\nstatus=0\n"
                + $"text=Anna {run}\nkey=\npicture=\nhints={run % 2}\nmisses=0\ntaps=3");
            ConfigListItem entry = ConfigListItem.Create(config);
            // An entry that can't be loaded is left out, though its number is used up all the
            // same.
            if (entry.Load(config)) App.News.FeedEntries.Add(entry);
            run++;
        }
        // Comes last, when the entries that it counts are in the feed.
        App.News.ApplyFeedCounts(new([Keys.FeedCount], ["2"]));
    }
}
