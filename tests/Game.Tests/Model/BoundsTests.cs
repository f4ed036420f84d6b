using System.Numerics;

namespace Lockwork.Game.Tests.Model;

public sealed class BoundsTests
{
    [Fact]
    public void A_box_grows_around_its_points()
    {
        var box = new BoundsBox();
        box.Grow(new(1, 2, 3));
        box.Recompute();
        Assert.Equal((new Vector3(1, 2, 3), 0f), (box.Centre, box.Radius));

        box.Grow(new(4, 6, 15));
        box.Recompute();
        Assert.Equal(new Vector3(3, 4, 12), box.Size);
        Assert.Equal(6.5f, box.Radius, 0.0001f);
        Assert.Equal(MathF.Sqrt(153) / 2, box.HorizontalRadius, 0.0001f);

        box.Scale(2);
        Assert.Equal((new Vector3(2, 4, 6), new Vector3(8, 12, 30)), (box.Min, box.Max));
        Assert.Equal(13, box.Radius, 0.0001f);
    }

    [Fact]
    public void A_sphere_takes_in_others()
    {
        var sphere = new BoundingSphere();
        sphere.Reset();
        sphere.Merge(new(new(10, 0, 0), 1));
        Assert.Equal((new Vector3(10, 0, 0), 1f), (sphere.Centre, sphere.Radius));
        sphere.Merge(new(Vector3.Zero, 1));
        Assert.Equal((new Vector3(5, 0, 0), 6f), (sphere.Centre, sphere.Radius));

        sphere.Merge(new(new(7, 1, 0), 2));
        Assert.Equal(6, sphere.Radius);
        sphere.Merge(new(new(5, 0, 0), 7));
        Assert.Equal(7, sphere.Radius);
        sphere.Merge(new(new(5, 3, 0), 20));
        Assert.Equal((new Vector3(5, 3, 0), 20f), (sphere.Centre, sphere.Radius));
    }

    [Fact]
    public void A_turned_box_widens_the_box_around_it()
    {
        Matrix4x4 turned = Matrix4x4.CreateRotationY(MathF.PI / 4) * Matrix4x4.CreateTranslation(10, 0, 0);
        Util.ProjectBox(out Vector3 min, out Vector3 max, turned, -Vector3.One, Vector3.One);
        float half = MathF.Sqrt(2);
        Assert.True(Vector3.Distance(min, new(10 - half, -1, -half)) < 0.0001f, $"{min}");
        Assert.True(Vector3.Distance(max, new(10 + half, 1, half)) < 0.0001f, $"{max}");

        Util.ProjectBoxCorners(ref min, ref max, Matrix4x4.Identity, Vector3.Zero, new(1, 5, 1));
        Assert.True(Vector3.Distance(min, new(0, -1, -half)) < 0.0001f, $"{min}");
        Assert.Equal(5, max.Y);
    }
}
