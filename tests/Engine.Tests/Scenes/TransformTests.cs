using System.Numerics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public sealed class TransformTests
{
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(-1, 1, 1)]
    [InlineData(2, -2, 2)]
    [InlineData(-3, -3, -3)]
    public void What_looks_at_a_place_points_there_also_in_a_mirror(float x, float y, float z)
    {
        using Host host = TestHost.WithoutWindow();
        var top = new SceneObject("top");
        top.Transform.SetLocal(new(1, 2, 3), Transform.FromEuler(new(20, 50, 10)), new(x, y, z));
        var arm = new SceneObject("arm", top);
        arm.Transform.SetLocal(new(0, 1, 0), Transform.FromEuler(new(-40, 5, 70)), new(1, 1, -1));
        Transform eye = new SceneObject("eye", arm).Transform;
        eye.LocalPosition = new(2, 0, 1);

        var target = new Vector3(-5, 8, 20);
        eye.LookAt(target);
        AssertNear(Vector3.Normalize(target - eye.Position), eye.Forward);
        AssertNear(eye.Forward, Vector3.Normalize(eye.PointToWorld(Vector3.UnitZ) - eye.Position));
        AssertNear(Vector3.UnitZ, eye.DirectionToLocal(eye.Forward));
        Assert.True(eye.Up.Y > 0);
    }

    private static void AssertNear(Vector3 wanted, Vector3 found) => Assert.True(Vector3.Distance(wanted, found) < 1e-4f, $"{wanted} {found}");
}
