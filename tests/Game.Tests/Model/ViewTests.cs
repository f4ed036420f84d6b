using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>What a player's hand does in the 3D view.</summary>
public sealed class ViewTests : IDisposable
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
        Assert.Null(scene.CurrentPartObject);
    }

    /// <summary>The machine was busy for a moment.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.6f)]
    public void A_long_frame_stops_a_turn_and_never_reverses_it(float seconds)
    {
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
    public void Two_fingers_move_the_model_and_zoom()
    {
        Vector3 target = Orbit.Target;
        Vector2 left = middle - new Vector2(100, 0), right = middle + new Vector2(100, 0);
        Touch(left, right);
        for (int i = 1; i <= 10; i++) Slide(left + new Vector2(0, 8 * i), right + new Vector2(0, 8 * i));
        Lift();
        Assert.True(OnScreen(target).Y > middle.Y + 20, "It didn't move");

        game.Wait(1);
        float distance = Orbit.Distance;
        Touch(left, right);
        for (int i = 1; i <= 10; i++) Slide(left - new Vector2(8 * i, 0), right + new Vector2(8 * i, 0));
        Assert.True(Orbit.Distance < distance * 0.8f, "It didn't zoom");

        // A hand that ends a pinch moves a little; then one finger is left, and doesn't turn the view by the way between them.
        game.Wait(0.1f);
        Vector3 place = Orbit.Target;
        Slide(left + new Vector2(0, 20), right + new Vector2(0, 20));
        Assert.Equal(place, Orbit.Target);
        Host.Input.ReleaseTouch(0);
        game.Wait(0.6f);
        Vector3 forward = Orbit.Forward;
        Host.Input.MoveTouch(1, ToPixels(right + new Vector2(5, 20)));
        game.Wait(0.6f);
        Assert.True(Vector3.Dot(forward, Orbit.Forward) > 0.9f, "The view jumped");
    }

    /// <summary>The finger on the model goes up to the edge, where it meets the one that isn't there.</summary>
    [Fact]
    public void A_zoom_with_one_finger_never_loses_the_view()
    {
        ViewerCamera.GestureAssist = GestureAssistMode.Zoom;
        Touch(new(50, 300), new(320, 60));
        Slide(new(50, 300), new(320, 0.5f));
        game.Wait(1);
        Assert.InRange(Orbit.Distance, 40, 100);
    }

    [Fact]
    public void A_click_selects_the_part_that_it_meets_or_nearly_meets()
    {
        game.Click(320, 10);
        Assert.Null(scene.CurrentPartObject);
        game.Click(PlaceOf("slide"));
        Assert.Equal("slide", scene.CurrentPartObject?.Name);

        // The grip can come off now, the frame beside it can't.
        Vector2 beside = EdgeOf("grip_left", new(0, -1)) - new Vector2(0, 6);
        Assert.Equal("frame", Hit(beside)?.Name);
        game.Click(beside);
        Assert.Equal("grip_left", scene.CurrentPartObject?.Name);

        game.Click(EdgeOf("slide", new(0, -1)) - new Vector2(0, 6));
        Assert.Equal("slide", scene.CurrentPartObject?.Name);
        game.TakePicture("view_selected");
    }

    [Fact]
    public void Clicks_on_one_place_go_through_the_parts_around_it()
    {
        Vector2 between = EdgeOf("slide", new(0, 1));
        var met = new HashSet<string>();
        for (int i = 0; i < 4; i++)
        {
            game.Click(between);
            met.Add(scene.CurrentPartObject!.Name);
        }
        Assert.Equal(["frame", "slide"], met.Order());
    }

    [Fact]
    public void Of_two_parts_that_can_come_off_the_selected_one_keeps_the_click()
    {
        Vector2 between = EdgeOf("mag_floor", new(0, -1));
        game.Click(between);
        string first = scene.CurrentPartObject!.Name, other = first == "magazine" ? "grip_left" : "magazine";
        scene.SelectPart(scene.NodesNamed(other).First().Object);
        game.Click(between);
        Assert.Equal(other, scene.CurrentPartObject.Name);
        Assert.Contains(Orbit.Hits, hit => hit.Accepted && hit.Object.Name == first);
    }

    [Fact]
    public void While_the_firearm_is_operated_things_that_work_come_first()
    {
        scene.Activity = SceneActivity.Operate;
        ModelNode trigger = scene.NodesNamed("trigger").First();
        Vector2 beside = EdgeOf("trigger", new(1, 0)) + new Vector2(6, 0);
        game.PointAt(beside);
        trigger.Tag = "trigger";
        Assert.Equal(trigger.Object, scene.PickPartAtPointer(resolve: true, direct: false, 0xFFFF));
        Assert.NotEqual(trigger.Object, scene.PickPartAtPointer(resolve: true, direct: true, 0xFFFF));
    }

    [Fact]
    public void A_part_that_is_held_is_looked_at_closely()
    {
        float distance = Orbit.Distance;
        Vector2 place = PlaceOf("grip_left");
        game.PointAt(place);
        game.Press();
        game.Wait(0.25f);
        game.TakePicture("view_long_press");
        game.Wait(1);
        Assert.True(Orbit.Distance < distance * 0.9f, "The camera stayed where it was");
        game.Release();
        Assert.Null(scene.CurrentPartObject);

        // Let go too early it was a click; the ring turns red, and the player is told what it is for.
        game.Wait(1);
        game.Press();
        game.Wait(0.25f);
        game.Release();
        game.TakePicture("view_long_press_cancelled");
        game.Wait(1);
        game.TakePicture("view_long_press_hint");
        Assert.NotNull(scene.CurrentPartObject);
        Assert.Single(game.Gui.Toasts);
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

    private static SceneObject? Hit(Vector2 place) =>
        Host.Physics.Cast(Eye.RayThrough(ToPixels(place)), out var hit) ? hit.Object : null;

    /// <summary>A place on the screen where the part is what one sees.</summary>
    private Vector2 PlaceOf(string part)
    {
        Bounds bounds = scene.NodesNamed(part).First().Renderer.Bounds;
        foreach (float x in (ReadOnlySpan<float>)[0, 0.3f, -0.3f, 0.6f, -0.6f, 0.9f, -0.9f])
            foreach (float y in (ReadOnlySpan<float>)[0, 0.3f, -0.3f, 0.6f, -0.6f, 0.9f, -0.9f])
                if (OnScreen(bounds.Centre + bounds.Extents * new Vector3(x, y, 0)) is var place && Hit(place)?.Name == part) return place;
        throw new InvalidOperationException($"Nothing is seen of the {part}.");
    }

    /// <summary>The last place of the part on the way.</summary>
    private Vector2 EdgeOf(string part, Vector2 way)
    {
        Vector2 place = PlaceOf(part);
        while (Hit(place + way)?.Name == part) place += way;
        return place;
    }

    private void DragWith(int button, Vector2 from, Vector2 to)
    {
        game.PointAt(from);
        game.Press(button);
        for (int i = 1; i <= 5; i++) game.PointAt(from.X + (to.X - from.X) * i / 5, from.Y + (to.Y - from.Y) * i / 5);
        game.Release(button);
    }

    private void Touch(Vector2 first, Vector2 second)
    {
        Host.Input.PressTouch(0, ToPixels(first));
        Host.Input.PressTouch(1, ToPixels(second));
        game.Step(2);
    }

    private void Slide(Vector2 first, Vector2 second)
    {
        Host.Input.MoveTouch(0, ToPixels(first));
        Host.Input.MoveTouch(1, ToPixels(second));
        game.Step();
    }

    private void Lift()
    {
        Host.Input.ReleaseTouch(0);
        Host.Input.ReleaseTouch(1);
        game.Step();
    }
}
