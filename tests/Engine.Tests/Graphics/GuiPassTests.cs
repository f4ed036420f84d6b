/*
 * Moves a pointer over a small GUI page and checks what is drawn and what counts as a press. Page
 * issues its controls anew in OnGui and keeps their results. Drag moves, presses, moves and
 * releases, with a host step after each so that the page meets every state in a frame. GUI
 * coordinates start at the top left, while the pointer and captured pictures count from the
 * bottom, hence the subtractions from 200 and 199.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Graphics;

public class GuiPassTests
{
    private sealed class Page : Component
    {
        private static readonly TextStyle style = new(20, Color.White);

        public int Presses { get; private set; }
        public float Value { get; private set; } = 5;

        protected internal override void OnGui(GuiPass gui)
        {
            gui.Picture(new Rect(10, 20, 30, 40), null, null, new Color(1, 0, 0));
            if (gui.Button(new Rect(100, 100, 50, 20), "ABC", style)) Presses++;
            // The slider is given the current value and returns the next, so the page has to store
            // it.
            Value = gui.Slider(new Rect(200, 10, 110, 10), Value, 10, null, null);
        }
    }

    [Fact]
    public void What_is_drawn_is_seen_and_can_be_pressed()
    {
        using var host = new Host(TestHost.Options);
        var camera = new SceneObject("gui").Add<Camera>();
        camera.Background = new Color(0, 0, 1);
        var pass = camera.Object.Add<GuiPass>();
        var page = new SceneObject("page").Add<Page>();
        host.Step(TestHost.Frame);
        using (Texture picture = Host.Graphics.Capture(new Rect(0, 0, 320, 200)))
        {
            // From the top left, where pictures begin below.
            Assert.Equal(new Color(1, 0, 0), Color.FromPacked(picture.GetPixel(11, 199 - 21)));
            Assert.Equal(new Color(1, 0, 0), Color.FromPacked(picture.GetPixel(39, 199 - 59)));
            Assert.Equal(new Color(0, 0, 1), Color.FromPacked(picture.GetPixel(41, 199 - 61)));
        }

        Click(120, 110);
        Assert.Equal(1, page.Presses);
        // Begun beside it.
        Drag(10, 110, 120, 110);
        pass.IsResting = true;
        Click(120, 110);
        Assert.Equal(1, page.Presses);
        pass.IsResting = false;
        // The page comes while the pointer is held already.
        Drag(120, 110, 120, 110, appears: true);
        Drag(250, 15, 250, 15, appears: true);
        // Neither press took hold, as both began before the page was there.
        Assert.Equal((1, 5), (page.Presses, page.Value));
        // Held from inside, the slider follows the pointer past its end at x = 310 and off its
        // row, and stops at its maximum.
        Drag(250, 15, 400, 150);
        Assert.Equal(10, page.Value);

        void Click(float x, float y) => Drag(x, y, x, y);

        void Drag(float x, float y, float toX, float toY, bool appears = false)
        {
            // With appears, the page is absent while the button goes down and returns for the move
            // and the release.
            page.Object.Active = !appears;
            Host.Input.MovePointer(new Vector2(x, 200 - y));
            host.Step(TestHost.Frame);
            Host.Input.PressButton(0);
            host.Step(TestHost.Frame);
            page.Object.Active = true;
            Host.Input.MovePointer(new Vector2(toX, 200 - toY));
            host.Step(TestHost.Frame);
            Host.Input.ReleaseButton(0);
            host.Step(TestHost.Frame);
        }
    }
}
