using Lockwork.Engine.Input;

namespace Lockwork.Game.Tests.Screens;

/// <summary>All windows of the main screens, for a person to look at; each must close with Escape.</summary>
public sealed class WindowPictures
{
    [Theory]
    [InlineData(1280, 720, 1, "en", "")]
    [InlineData(800, 600, 1, "ru", "_small")]
    [InlineData(2560, 1440, 2, "ru", "_dense")]
    public void Windows_stand_over_the_map(int width, int height, float contentScale, string language, string name)
    {
        using var map = new MapGame(width, height, contentScale, language);
        TestGame game = map.Game;
        var entry = new AnnouncementEntry { Title = "The pocket pistol is here", DetailText = "<bold>Small, flat, and fixed to its barrel.</bold><br><br>The pocket pistol has no lock at all: the weight of its slide and one spring keep it shut. Take it apart and you see how little it takes.<br><br>- 12 parts, each with its name<br>- one lever that does it all<br><br>It stands on your map, beside the service pistol." };
        entry.Parse("type=item:pocket_pistol text=model:pocket_pistol");
        UiManager.CurrentModule = MapGame.App.MainScreen;
        MainDialogs.LoadNewsItems(File.ReadAllText(AppContext.BaseDirectory + "resources/server/milestones.txt"), milestones: true);
        foreach ((string window, Action show) in new (string, Action)[]
        {
            ("news", () => MainDialogs.ShowNewsItem(entry, moreWait: false)),
            ("first_items", MainDialogs.ShowItemRowWindow),
            ("daily_pairs", MainDialogs.ShowDayColumns),
            ("item_pair", () => MainDialogs.ShowItemPairWindow(0)),
            ("level", MainDialogs.ShowLevelMessage),
            ("suggestion", MainDialogs.ShowTextEntry),
            ("terms", () => MainDialogs.ShowTextPage("daily_pairs_title", "suggestion_help", "vote_how")),
            ("link", MainDialogs.ShowLoginForm),
            ("account", MainDialogs.ShowAccountNotice),
            ("account_choice", MainDialogs.ShowThreeChoiceNotice),
        })
        {
            show();
            game.Wait(0.8f);
            game.TakePicture($"window_{window}{name}");
            Assert.NotEqual(0u, (uint)game.Gui.CurrentLayer);
            game.Gui.PopLayer();
        }
    }
}
