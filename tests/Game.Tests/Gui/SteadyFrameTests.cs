using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

public class SteadyFrameTests
{
    [Fact]
    public void A_frame_like_the_last_takes_no_memory_and_few_calls()
    {
        using var game = new TestGame();
        AppController controller = AppController.Instance!;
        game.Paint(() =>
        {
            for (int i = 0; i < 500; i++)
            {
                int x = i % 40 * 32, y = i / 40 * 50;
                ScreenRenderer.DrawRoundedRect(new(x, y, 30, 40), ScreenRenderer.CornerTexture!, Color.White, 4);
                controller.InterfaceAtlas!.DrawSpriteAt(x, y, i % 33, Color.Black);
                controller.BadgeAtlas!.DrawSpriteAtByName(x, y + 20, SpriteNames.Trophy, Color.White, 0.5f);
            }
        });
        game.Step(5);

        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(5500, ScreenRenderer.DisplayStats.DrawCalls);
        Assert.InRange(Host.Graphics.DriverCalls, 1, 10);
    }

    [Fact]
    public void A_screen_of_500_controls_takes_no_memory()
    {
        using var game = new TestGame();
        UiManager gui = game.Gui;
        Listener.On(game);
        SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
        for (int i = 0; i < 100; i++)
        {
            int x = i % 10 * 120, y = i / 10 * 60;
            gui.CreateButton(ElementId.Automatic, (x, y, 100, 18), "Button");
            gui.CreateLabel(ElementId.Automatic, x, y + 18, "Label", Color.White, ControlFlags.Shadow | ControlFlags.Highlightable);
            gui.CreateSpriteByName(ElementId.Automatic, x + 60, y + 20, atlas, SpriteNames.Info, flags: ControlFlags.Highlightable);
            gui.CreateToggle(ElementId.Automatic, (x, y + 36, 50, 15), "Toggle", true, Color.White);
            gui.CreateTextField(ElementId.Automatic, (x + 60, y + 40, 40, 14), "Field", Color.White);
        }
        game.Click(gui.Controls[204]);
        game.PointAt(gui.Controls[100]);
        game.Step(70);

        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(Host.Graphics.DriverCalls, 1, 40);
    }
}
