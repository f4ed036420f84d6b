using System.Numerics;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Model;

public sealed class OrbitCameraTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly OrbitCamera camera = new();
    private readonly Transform eye = new SceneObject("eye").Transform;

    public OrbitCameraTests() => Util.GameClockTick();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(400, 0, 110, 30)]
    [InlineData(-100, 0, 330, 30)]
    [InlineData(290, 100, 360, 89)]
    [InlineData(1e30f, -1000, 360, -89)]
    public void Turns_within_one_round_and_never_over_the_top(float yaw, float pitch, float newYaw, float newPitch)
    {
        camera.Turn(yaw, pitch);
        Assert.Equal((newYaw, newPitch), (camera.Yaw, camera.Pitch));
        AssertNear(camera.Position, camera.Target - camera.Forward * 40);
    }

    [Fact]
    public void The_eye_looks_at_its_target_upright_with_its_side_axis_to_the_left()
    {
        camera.SetTarget(new(1, 2, 3));
        camera.ApplyToTransform(eye);
        AssertNear(eye.Position, camera.Position);
        AssertNear(eye.Forward, Vector3.Normalize(new Vector3(1, 2, 3) - eye.Position));
        AssertNear(eye.Up, camera.Up);
        AssertNear(eye.Right, -camera.Right);
    }

    [Fact]
    public void Zooming_in_goes_on_through_the_model_and_zooming_out_ends()
    {
        camera.SetDistance(20);
        Vector3 before = camera.Position;
        camera.Zoom(0.1f);
        Assert.Equal(5, camera.Distance);
        AssertNear(camera.Target, camera.Forward * 3);
        AssertNear(camera.Position, before + camera.Forward * 18);

        for (int i = 0; i < 1000; i++) camera.Zoom(1.25f);
        Assert.Equal(2000, camera.Distance);
    }

    [Fact]
    public void Looking_around_keeps_the_eye_in_its_place()
    {
        Vector3 place = camera.Position;
        camera.LookAround(30, -10);
        AssertNear(camera.Position, place);
        camera.LookAtKeepingEye(new(5, -3, 7));
        AssertNear(camera.Position, place);
        AssertNear(camera.Forward, Vector3.Normalize(new Vector3(5, -3, 7) - place));
        camera.LookAtKeepingEye(camera.Position);
        AssertNear(camera.Position, place);
    }

    [Fact]
    public void Glides_the_short_way_round_and_arrives()
    {
        camera.SetAngles(10, 30, 40);
        camera.MoveTo(new(4, 0, 0), 20, 1, new(350, 10));
        Glide(0.5f);
        AssertNear(camera.Target, new(2, 0, 0));
        AssertNear(new(camera.Yaw, camera.Pitch, camera.Distance), new(0, 20, 30));
        Glide(0.6f);
        AssertNear(new(camera.Yaw, camera.Pitch, camera.Distance), new(-10, 10, 20));
        Assert.False(camera.IsMoving);

        camera.MoveTo(camera.Target, 20, 1);
        Assert.False(camera.IsMoving);
        camera.TweenToPose(new ViewPose { Yaw = 1e30f, Distance = 30 }, 1);
        Assert.True(camera.IsMoving);
    }

    [Fact]
    public void A_glide_ends_at_the_distance_that_was_zoomed_meanwhile()
    {
        camera.SetAngles(0, 0, 40);
        camera.MoveTo(camera.Target, 20, 1);
        Glide(0.25f);
        camera.Zoom(0.5f);
        Glide(1);
        Assert.Equal(10, camera.Distance, 0.001f);
        camera.MoveTo(camera.Target, 30, 1);
        Glide(1.1f);
        Assert.Equal(30, camera.Distance, 0.001f);
    }

    [Fact]
    public void A_jump_ends_the_glide_before_it()
    {
        camera.MoveTo(new(100, 0, 0), 70, 5, new(0, 0));
        Glide(1);
        camera.MoveTo(new(1, 0, 0), 30, 0);
        Glide(1);
        AssertNear(camera.Target, new(1, 0, 0));
        Assert.Equal(30, camera.Distance);
    }

    [Theory]
    [InlineData("10 20 30 1 2 3", true)]
    [InlineData("10 20 30 1 2 3 4", true)]
    [InlineData("10 20 30 1 2", false)]
    [InlineData("10  20 30 1 2 3", false)]
    [InlineData("10 20 30 1 2 1e999", false)]
    public void A_view_is_read_from_its_text(string text, bool good)
    {
        var pose = new ViewPose();
        Assert.Equal(good, pose.Parse(text));
        if (good) Assert.Equal("10 20 30 1 2 3", pose.ToString());
    }

    [Fact]
    public void A_view_survives_as_text()
    {
        camera.SetTarget(new(0.1f, -2.7f, 1e-7f));
        camera.SetAngles(123.456f, -7.891f, 33.3f);
        var pose = new ViewPose();
        Assert.True(pose.Parse(ViewPose.FromCamera(camera).ToString()));
        var other = new OrbitCamera();
        other.SetPose(pose);
        Assert.Equal(camera.Position, other.Position);
    }

    private void Glide(float seconds)
    {
        game.Clock.Advance(seconds);
        Util.GameClockTick();
        camera.ApplyToTransform(eye);
    }

    private static void AssertNear(Vector3 actual, Vector3 expected) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");
}
