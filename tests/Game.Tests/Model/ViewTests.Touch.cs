using System.Numerics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

// Fingers on the view.
public sealed partial class ViewTests
{
    [Fact]
    public void Two_fingers_move_the_model_and_zoom()
    {
        Vector3 target = Orbit.Target;
        Vector2 left = middle - new Vector2(100, 0), right = middle + new Vector2(100, 0);
        Touch(left, right);
        for (int i = 1; i <= 10; i++) Slide(left + new Vector2(0, 8 * i), right + new Vector2(0, 8 * i));
        Lift();
        Assert.True(OnScreen(target).Y > middle.Y + 20, "It didn't move");
        Assert.Equal(80 * 0.135f * Orbit.Distance / 50, Vector3.Distance(target, Orbit.Target), 0.05f);

        game.Wait(1);
        float distance = Orbit.Distance;
        Touch(left, right);
        for (int i = 1; i <= 10; i++) Slide(left - new Vector2(8 * i, 0), right + new Vector2(8 * i, 0));
        Assert.Equal(distance * 200 / 360, Orbit.Distance, 0.01f);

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
