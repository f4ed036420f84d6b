using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Visual;

/// <summary>From screen to screen behind the fade, the button that leads back, and rows of news.</summary>
public sealed class ScreenPictures
{
    [Fact]
    public void A_screen_change_behind_its_fade()
    {
        using var game = new TestGame();
        Listener.On(game);
        AppController controller = AppController.Instance!;
        game.Gui.CreateTextBox(ElementId.Automatic, 540, 320, 200, 20, 20, "The screen before", Color.White, background: true, shadow: true);
        game.Step();
        Color before = game.ColorAt(545, 325);

        controller.PushScreenWithTransition(ScreenId.Catalogue);
        game.Wait(0.15f);
        game.TakePicture("screen_change_out");
        Assert.NotEqual(before, game.ColorAt(545, 325));
        game.WaitUntil(() => controller.CurrentScreen == ScreenId.Catalogue);
        Assert.Equal(Color.Black, game.ColorAt(640, 360));
        game.Wait(0.15f);
        game.TakePicture("screen_change_in");
        game.WaitUntil(() => !ScreenRenderer.IsFading);
        game.Step();
        game.TakePicture("screen_change_done");

        controller.BackWithTransition();
        game.WaitUntil(() => controller.CurrentScreen == ScreenId.None);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1280, 720, 1, "back_button")]
    [InlineData(2560, 1440, 2, "back_button_double")]
    public void The_back_button_lights_up_under_a_press(int width, int height, float contentScale, string picture)
    {
        using var game = new TestGame(width, height, contentScale);
        Listener listener = Listener.On(game);
        Assert.Equal(44, AppController.Instance!.CreateBackButton(20, 20, 1.5f));
        UiControl button = game.Find(ElementId.ShareScreenshot);
        game.TakePicture(picture);
        Assert.False(IsLit());

        // Its margin takes a press beside the picture too.
        game.PointAt(button.Rect.Right + 10, button.Rect.Centre.Y);
        game.Press();
        game.TakePicture(picture + "_pressed");
        Assert.True(IsLit());
        game.Release();
        Assert.Equal(["Clicked 200"], listener.Heard());

        bool IsLit()
        {
            using Texture screen = game.Look();
            return screen.Pixels.Contains(button.HighlightColor.ToPacked());
        }
    }

    [Fact]
    public void Rows_of_news()
    {
        using var game = new TestGame();
        var month = new AnnouncementEntry();
        month.SetText("January 2026");
        AnnouncementEntry[] entries = [month, .. ((string[])
        [
            "1||2026-01-05||A new range with ten lanes is open",
            "2||2026-01-04||Пистолеты можно красить: выберите цвет, узор и оттенок металла, а потом покажите друзьям, что получилось, и проголосуйте за их работы",
            "3||2026-01-02||Faster drills",
        ]).Select(row =>
        {
            var entry = new AnnouncementEntry();
            Assert.True(entry.ParseRow(row));
            return entry;
        })];
        game.Paint(() =>
        {
            game.Gui.FillRectXYWH(340, 260, 600, 4 * 24, Palette.Black60);
            for (int i = 0; i < entries.Length; i++)
            {
                if (i % 2 == 0) game.Gui.FillRectXYWH(340, 260 + i * 24, 592, 24, Palette.White10);
                entries[i].Draw(new(340, 260 + i * 24, 592, 24), 1);
            }
        });
        game.PointAt(910, 300);
        game.TakePicture("news");
        Assert.Empty(game.Errors);
    }
}
