using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>What a player's hand does in the 3D view.</summary>
public sealed partial class ViewTests : IDisposable
{
    private static readonly Vector2 middle = new(320, 180);

    private readonly TestGame game = new(640, 360);
    private readonly ModelScene scene;

    public ViewTests() => scene = PistolView.Open(game, SceneActivity.Disassemble);

    private static OrbitTouchCamera Orbit => ViewerCamera.Instance!.Orbit;

    private static Camera Eye => Host.Scene.MainCamera!;

    /// <summary>The middle of each part that shows, on the screen.</summary>
    private IEnumerable<Vector2> Seen =>
        scene.Nodes.Where(node => node.Renderer.Enabled && node.IsVisible()).Select(node => OnScreen(node.Renderer.Bounds.Centre));

    public void Dispose()
    {
        game.Dispose();
    }

    [Fact]
    public void A_drag_turns_the_near_side_along_and_the_model_coasts_out()
    {
        Vector3 near = Orbit.PointAhead(0.8f);
        game.Drag(middle, middle + new Vector2(100, 40));
        Assert.True(OnScreen(near).X > middle.X + 10 && OnScreen(near).Y > middle.Y + 3, $"It went to {OnScreen(near)}");

        float yaw = Orbit.Yaw;
        game.Step(5);
        Assert.True(Orbit.Yaw > yaw + 1, "It stopped at once");
        game.Wait(2);
        yaw = Orbit.Yaw;
        game.Step(5);
        Assert.Equal(yaw, Orbit.Yaw);
        Assert.Null(scene.Selection.CurrentPartObject);
    }

    [Theory]
    [InlineData(1, 10)]
    [InlineData(1, 240)]
    [InlineData(0.3f, 60)]
    [InlineData(10, 60)]
    public void A_drag_turns_equally_far_at_any_pace_and_any_rate_of_frames(float seconds, int rate)
    {
        float yaw = Orbit.Yaw;
        int frames = (int)(seconds * rate);
        game.PointAt(middle - new Vector2(50, 0));
        game.Press();
        for (int i = 1; i <= frames; i++)
        {
            Host.Input.MovePointer(ToPixels(middle + new Vector2(100f * i / frames - 50, 0)));
            game.StepBy(1f / rate);
        }
        Assert.Equal(50.6f, Util.WrapAngle360(Orbit.Yaw - yaw), 0.1f);

        // Let go, it goes on as fast as the hand was, for a moment.
        yaw = Orbit.Yaw;
        Host.Input.ReleaseButton(0);
        for (int i = 0; i < 2 * rate; i++) game.StepBy(1f / rate);
        Assert.Equal(50.6f / seconds / 7, Util.WrapAngle360(Orbit.Yaw - yaw), 0.1f);
    }

    [Fact]
    public void A_hand_that_rests_before_it_lets_go_leaves_the_view_there()
    {
        game.PointAt(middle);
        game.Press();
        for (int i = 1; i <= 10; i++) game.PointAt(middle + new Vector2(10 * i, 0));
        game.Wait(0.3f);
        float yaw = Orbit.Yaw;
        game.Release();
        game.Wait(1);
        Assert.Equal(yaw, Orbit.Yaw);
    }

    [Fact]
    public void A_hand_that_comes_back_brings_the_view_back()
    {
        float yaw = Orbit.Yaw;
        game.PointAt(middle);
        game.Press();
        game.PointAt(middle + new Vector2(100, 0));
        game.Wait(0.3f);
        game.PointAt(middle);
        game.Wait(0.3f);
        Assert.Equal(0, Util.WrapAngle180(Orbit.Yaw - yaw), 0.1f);
    }

    /// <summary>The machine was busy for a moment.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.6f)]
    public void A_long_frame_stops_a_turn_and_never_reverses_it(float seconds)
    {
        Orbit.SetYaw(90);
        game.Drag(middle, middle + new Vector2(100, 0));
        float last = Orbit.Yaw;
        for (int i = 0; i < 5; i++)
        {
            game.StepBy(seconds);
            Assert.InRange(Orbit.Yaw, last, last + 90);
            last = Orbit.Yaw;
        }
    }

    [Fact]
    public void What_the_other_buttons_hold_stays_under_the_pointer_and_in_the_picture()
    {
        Vector3 target = Orbit.Target;
        Vector2 way = new(100, 60);
        float yaw = Orbit.Yaw;
        DragWith(1, middle, middle + way);
        Assert.True(Vector2.Distance(OnScreen(target), middle + way) < 1, $"It went to {OnScreen(target)}");
        DragWith(2, middle + way, middle);
        Assert.True(Vector2.Distance(OnScreen(target), middle) < 1, $"It came back to {OnScreen(target)}");
        Assert.Equal(yaw, Orbit.Yaw);

        foreach (Vector2 end in (ReadOnlySpan<Vector2>)[new(640, 180), new(0, 180), new(320, 0), new(320, 360)])
        {
            for (int i = 0; i < 6; i++) DragWith(1, middle, end);
            Assert.Contains(Seen, place => place is { X: > 0 and < 640, Y: > 0 and < 360 });
        }
    }

    [Fact]
    public void The_wheel_zooms_in_and_out_by_as_much_and_never_past_the_model()
    {
        game.PointAt(middle);
        float distance = Orbit.Distance;
        Vector3 target = Orbit.Target;
        game.Scroll(2);
        game.Wait(0.6f);
        Assert.InRange(Orbit.Distance, distance * 0.6f, distance * 0.8f);
        game.Scroll(-1);
        game.Scroll(-1);
        game.Wait(0.6f);
        Assert.Equal(distance, Orbit.Distance, distance * 0.01f);

        game.Scroll(50);
        game.Wait(0.6f);
        Assert.Equal(5, Orbit.Distance, 0.1f);
        game.Scroll(-50);
        game.Wait(0.6f);
        Assert.InRange(Orbit.Distance, distance * 2, distance * 4);
        Assert.True(Vector3.Distance(target, Orbit.Target) < 0.1f, "The wheel took the model away");

        // From behind, the grip is in the way.
        Orbit.SetAngles(180, 8, distance);
        game.Scroll(50);
        game.Wait(0.6f);
        Assert.Equal("frame", Hit(middle)?.Name);
        Assert.InRange(Orbit.Distance, 6, distance * 0.5f);
    }

    [Fact]
    public void What_happens_on_a_control_leaves_the_view_alone()
    {
        game.Gui.CreateButton((ElementId)1, (220, 130, 200, 100), "Button");
        Vector3 eye = Orbit.Position;
        game.Drag(middle, middle + new Vector2(0, 200));
        game.PointAt(middle);
        game.Press(1);
        game.PointAt(middle.X, middle.Y + 200);
        game.Release(1);
        game.PointAt(middle);
        game.Scroll(3);
        game.Step(5);
        Assert.Equal(eye, Orbit.Position);
    }

    [Fact]
    public void A_turn_that_crosses_a_control_goes_on_without_a_jerk()
    {
        game.Gui.CreateButton((ElementId)1, (220, 130, 200, 100), "Button");
        game.PointAt(150, 180);
        game.Press();
        for (int x = 160; x <= 500; x += 10)
        {
            Vector3 forward = Orbit.Forward;
            game.PointAt(x, 180);
            Assert.True(Vector3.Dot(forward, Orbit.Forward) > 0.99f, $"The view jumped at {x}");
        }

        // Let go on the control, the way doesn't count for the next press.
        game.PointAt(middle);
        game.Release();
        game.PointAt(150, 180);
        game.Press();
        Assert.Equal(LongPressState.Pressed, ModelViewModule.LongPress);
    }

    [Fact]
    public void The_camera_always_sees_as_far_as_there_is_something()
    {
        game.Wait(1);
        Assert.InRange(Eye.Far, Orbit.Distance + 10, 300);
        Orbit.Zoom(10);
        game.Step(2);
        Assert.InRange(Eye.Far, Orbit.Distance + 10, Orbit.Distance + 300);
        Assert.InRange(Eye.Near, 0.1f, Orbit.Distance - 50);

        // Also on its way there.
        Orbit.MoveTo(Orbit.Target, 30, 0);
        game.Wait(0.6f);
        Orbit.MoveTo(Orbit.Target, 300, 0.4f);
        for (int i = 0; i < 24; i++)
        {
            game.Step();
            Assert.InRange(Eye.Far, Orbit.Distance + 10, 600);
        }
    }

    [Fact]
    public void In_a_narrow_window_the_whole_model_is_still_seen()
    {
        float lens = Eye.FieldOfView;
        game.Resize(360, 640);
        Assert.All(Seen, place => Assert.InRange(place.X, 20, 340));
        game.Resize(640, 360);
        Assert.Equal(lens, Eye.FieldOfView, 0.001f);
    }

    [Fact]
    public void A_model_that_turns_takes_no_memory()
    {
        game.Click(PlaceOf("slide"));
        game.Drag(middle, middle + new Vector2(100, 0));
        game.Step(35);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Orbit.SetTurnVelocity(new(5, 0));
        game.Step(35);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_main_light_goes_with_the_eye()
    {
        ViewerCamera view = ViewerCamera.Instance!;
        Transform light = view.MainLight!.Transform;
        AssertNear(light.Position, Orbit.Position);
        AssertNear(light.Forward, Orbit.Forward);

        view.SetLightSidePercent(0);
        view.SetLightHeightPercent(75);
        view.SetLightAimPercent(40);
        Orbit.AddYaw(50);
        game.Step();
        AssertNear(light.Position, Orbit.Position + Orbit.Right * 200 + Orbit.Up * 100);
        AssertNear(light.Forward, Vector3.Normalize(Orbit.Position + Orbit.Forward * 2 * Orbit.Distance - light.Position));
        Assert.Equal((0f, 75f, 40f), (view.GetLightSidePercent(), view.GetLightHeightPercent(), view.GetLightAimPercent()));
    }

    private static void AssertNear(Vector3 actual, Vector3 expected) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{actual} instead of {expected}");

    private static Vector2 ToPixels(Vector2 place) => new(place.X, Host.Display.Height - place.Y);

    private static Vector2 OnScreen(Vector3 point)
    {
        Vector3 pixel = Eye.WorldToScreen(point);
        return ToPixels(new(pixel.X, pixel.Y));
    }

    private void DragWith(int button, Vector2 from, Vector2 to)
    {
        game.PointAt(from);
        game.Press(button);
        for (int i = 1; i <= 5; i++) game.PointAt(from.X + (to.X - from.X) * i / 5, from.Y + (to.Y - from.Y) * i / 5);
        game.Release(button);
    }
}
