using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Visual;

/// <summary>Banners, pop-ups, toasts, menus and rows of texts as a player sees them, at both densities and in a smaller window.</summary>
public class NoticePictures
{
    [Theory, InlineData(1), InlineData(2)]
    public void Notices(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        ShowAll(game, $"{density}x");
    }

    [Fact]
    public void Notices_in_a_small_window()
    {
        using var game = new TestGame();
        game.Resize(640, 400);
        ShowAll(game, "small");
    }

    private static void ShowAll(TestGame game, string size)
    {
        UiManager gui = game.Gui;
        int right = ScreenRenderer.ScreenWidth - 20, bottom = ScreenRenderer.ScreenHeight;
        Picture("banner", () => gui.ShowBanner("Loading the {0}", argument: "service pistol"));
        Picture("banner_long", () => gui.ShowBanner(string.Join(' ', Enumerable.Repeat("A banner breaks its text into lines", 6)), animated: false));
        Picture("progress", () =>
        {
            gui.ShowProgressPopup("Download", "Service pistol, 12 of 30 MB", "cancel", (ElementId)1);
            gui.SetProgress(40);
        });
        Picture("tips", () =>
        {
            gui.ToggleInfoPopup("Download", "Hold the right mouse button and move the mouse to shift the model. The wheel brings it nearer.");
            gui.SetProgress(70);
        });
        Picture("tips_done", () =>
        {
            gui.ToggleInfoPopup("Download", "A short one.");
            gui.ClosePopup(force: false);
        });
        Picture("toasts", () =>
        {
            gui.ShowToast("The picture was saved.", HorizontalAnchor.Centre, -1, 60, 400, ControlFlags.Shadow, 5, (LayerId)1, 10, 10);
            gui.ShowToast("<b>Reward</b>\nTen models in one week", HorizontalAnchor.Right, right, 160, 300, ControlFlags.Shadow, 5, (LayerId)2, 10, 10);
            gui.ShowToast("Оружие разобрано за 32 секунды", HorizontalAnchor.Left, 20, 160, 200, ControlFlags.Shadow, 5, (LayerId)3, 10, 10);
        });
        Picture("Menu", () =>
        {
            gui.BeginMenu(right, 100, 28, 32, HorizontalAnchor.Right, 0);
            gui.AddMenuEntry((ElementId)1, "Menu", ControlFlags.Bold);
            gui.AddMenuEntry((ElementId)2, "Hint", ControlFlags.Bold | ControlFlags.GroupStart);
            gui.AddMenuEntry((ElementId)3, "Undo", ControlFlags.Bold | ControlFlags.GroupNext);
            gui.AddMenuEntry((ElementId)4, "slow motion", ControlFlags.Bold);
            foreach (UiControl button in gui.BuildMenu(120)) button.Skin = gui.ShadowGradientSkin;

            gui.BeginMenu(20, 100, 28, 32, HorizontalAnchor.Left, 0);
            for (int i = 10; i < 20; i++) gui.AddMenuEntry((ElementId)i, $"Entry {i}", ControlFlags.Bold);
            foreach (UiControl button in gui.BuildMenu(100, 220)) button.Skin = gui.GreyGradientSkin;

            string[] captions = ["Results", "Friends (12)", "Medals (3)", "Settings"];
            gui.CreateButtonRow(null, (0, bottom - 130, right + 20, 30), HorizontalAnchor.Centre, 12, captions, Palette.White75, Palette.Amber, ControlFlags.Shadow);
            gui.CreateButtonRow(null, (right / 2 - 125, bottom - 90, 250, 30), HorizontalAnchor.Centre, 12, captions, Palette.White75, Palette.Amber, ControlFlags.Shadow);
            gui.CreateLinkRow(0, bottom - 40, right + 20, HorizontalAnchor.Centre, ["Web site", "Help"], ["https://example.org", "game:help"],
                Palette.Azure, Palette.Ice, ControlFlags.Underline);
            game.PointAt(gui.Controls.First(c => c.Text == "Medals (3)"));
        });
        Assert.Empty(game.Errors);

        void Picture(string name, Action show)
        {
            Listener.On(game);
            gui.ClearToasts();
            gui.CreatePanel(ElementId.Automatic, (0, 0, 1280, 720), new Color(0.25f, 0.32f, 0.4f));
            show();
            game.Wait(0.4f);
            game.TakePicture($"notice_{name}_{size}");
        }
    }
}
