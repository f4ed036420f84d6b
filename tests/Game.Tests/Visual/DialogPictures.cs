using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Each kind of dialog as a player sees it, at both densities and in a smaller window.</summary>
public class DialogPictures
{
    private const string Story =
        "The <b>service pistol</b> is a locked-breech design with a tilting barrel.\n\n"
        + "Every part can be taken off in the order in which a gunsmith would do it. The part that comes next lights up when you ask for a hint, "
        + "and what you have taken off lies beside the frame until you put it back.\n\n"
        + "More about its history is <link https://example.org> on the web </link>.";

    private static readonly Dictionary<string, Action<UiManager>> dialogs = new()
    {
        ["text"] = gui => gui.ShowTextDialog(0, 1, "Leave the range?", "Your score is kept.", ["yes", "no"], 0, 1),
        ["long"] = gui => gui.ShowTextDialog(0, -1, "Service pistol", Story, ["close"], 0),
        ["manual"] = gui => gui.ShowTextDialog(0, -1, "Manual", string.Join("\n\n", Enumerable.Repeat(Story, 4)), ["close"], 0),
        ["message"] = gui => gui.ShowMessageBox(0, 0, "What is new", "Version 1.0", string.Join('\n', Enumerable.Range(1, 30).Select(i =>
            i % 5 == 0 ? "" : $"{i}. Something that got better, number #{i}")), ["close"]),
        ["input"] = gui => gui.ShowInputDialog(0, 1, "Save design", "Name of the design", ["ok", "cancel"]),
        ["choice"] = gui => gui.ShowChoiceDialog(-1, 3, "Choose an exercise", ["Take apart", "Put together", "Against the clock", "cancel"]),
        ["icon"] = gui => gui.ShowNamedSpriteDialog(0, 1, "No connection", "The list of results can't be fetched. Try again when you are online.",
            AppController.Instance!.IconGridAtlas, "dialog_noconnection", ["Try again", "cancel"], 0),
        ["buttons"] = gui => gui.ShowNamedImageDialog(0, 2, "Rate the design", "It was made by another player.", AppController.Instance!.IconGridAtlas,
            "dialog_paint", ["Good", "Bad", "cancel"], AppController.Instance!.InterfaceAtlas, [SpriteNames.Favourite, SpriteNames.Close, ""],
            Color.White, 0, 1, touchMargin: 4, extraHeight: 12),
        ["picture"] = gui => gui.ShowImageDialog(0, 0, "The catalogue", Host.Resources.Texture(AssetNames.CardPage), ["close"]),
        ["row"] = gui => gui.ShowSpriteRowDialog(0, -1, "Rewards", "Three medals in one day: well done!",
            [.. Enumerable.Repeat(AppController.Instance!.BadgeAtlas!, 3)], [0, 3, 4], 40, 0, 1, Palette.Amber, ["ok"], 0),
        ["colour"] = gui => gui.ShowColorPickerDialog("Colour of the slide", new Color(0.2f, 0.5f, 0.8f)),
        ["signin"] = gui => gui.ShowSignInDialog(0, 2, "Sign in", ["Sign in", "New account", "cancel"]),
    };

    [Theory, InlineData(1), InlineData(2)]
    public void Each_kind_of_dialog(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        foreach ((string name, Action<UiManager> show) in dialogs) Picture(game, name, show, $"{density}x");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Each_kind_of_dialog_in_a_small_window()
    {
        using var game = new TestGame();
        game.Resize(640, 400);
        foreach ((string name, Action<UiManager> show) in dialogs) Picture(game, name, show, "small");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Dialogs_in_Russian()
    {
        using var game = new TestGame();
        game.Gui.SetLanguage("ru");
        Picture(game, "signin", dialogs["signin"], "ru");
        Picture(game, "input", gui => gui.ShowInputDialog(0, 1, "Сохранить раскраску", "Название", ["ok", "cancel"]), "ru");
        Assert.Empty(game.Errors);
    }

    private static void Picture(TestGame game, string name, Action<UiManager> show, string size)
    {
        Listener.On(game);
        BuildScreen(game.Gui);
        show(game.Gui);
        game.PointAt(game.Gui.ControlOfCurrentLayer(0)!);
        // Long texts are typed out.
        Util.SetTimeScale(50);
        game.Wait(0.3f);
        Util.SetTimeScale(1);
        game.TakePicture($"dialog_{name}_{size}");
    }

    /// <summary>Something for the dialogs to lie on.</summary>
    private static void BuildScreen(UiManager gui)
    {
        gui.CreatePanel(ElementId.Automatic, (0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight), new Color(0.25f, 0.32f, 0.4f));
        for (int i = 0; i < 5; i++) gui.CreateButton(ElementId.Automatic, (20 + i * 140, 20, 120, 30), $"Button {i + 1}").Skin = gui.GreyGradientSkin;
    }
}
