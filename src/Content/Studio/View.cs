using System.Numerics;

namespace Lockwork.Content.Studio;

/// <summary>From where a picture is taken.</summary>
/// <param name="Turn">0 looks at the left side, muzzle left; more turns the muzzle towards the camera, in degrees.</param>
/// <param name="Rise">How far it looks down, in degrees.</param>
/// <param name="Distance">How often the firearm's length lies between it and the camera: near is lively, far is a drawing.</param>
internal readonly record struct Angle(float Turn, float Rise, float Distance);

/// <summary>Where the camera stands. In its own space x goes right, y up and z towards it.</summary>
internal sealed class View
{
    private readonly Matrix4x4 toCamera;

    /// <summary>Samples for a centimetre at the target.</summary>
    private readonly float scale;

    private readonly Vector2 middle;

    /// <summary>How far the camera stands from the target: near ones make a picture lively, far ones make it a drawing.</summary>
    private readonly float distance;

    public readonly int Width, Height;

    public View(int width, int height, Vector3 target, Angle angle, float distance, float scale)
    {
        (Width, Height, this.distance, this.scale) = (width, height, distance, scale);
        middle = new Vector2(width, height) / 2;
        // First the left side towards +z, the muzzle towards -x.
        toCamera = Matrix4x4.CreateTranslation(-target) * Matrix4x4.CreateRotationY(MathF.PI)
            * Matrix4x4.CreateRotationY(float.DegreesToRadians(angle.Turn)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(angle.Rise));
    }

    public float Scale => scale;

    /// <summary>Left, top, and how near: 1 at the target, more before it.</summary>
    public Vector3 Project(Vector3 point)
    {
        Vector3 p = Vector3.Transform(point, toCamera);
        float near = distance / (distance - p.Z);
        return new(middle.X + p.X * scale * near, middle.Y - p.Y * scale * near, near);
    }

    public Vector3 Place(Vector3 point) => Vector3.Transform(point, toCamera);

    public Vector3 Direction(Vector3 direction) => Vector3.TransformNormal(direction, toCamera);

    /// <summary>The other way round: a direction in the camera's space as the scene has it.</summary>
    public Vector3 FromCamera(Vector3 direction) => Vector3.TransformNormal(direction, Matrix4x4.Transpose(toCamera));

    /// <summary>The place in the camera's space that lies at a spot of the picture.</summary>
    public Vector3 PlaceAt(float x, float y, float near) =>
        new((x - middle.X) / (scale * near), (middle.Y - y) / (scale * near), distance - distance / near);

    /// <summary>From where the light is judged: never so far that all flat sides would mirror the same spot.</summary>
    public Vector3 Eye => new(0, 0, Math.Min(distance, Width / scale * 1.8f));

    /// <summary>So that the scene fills the picture, but for a margin.</summary>
    public static View Fit(Scene scene, int width, int height, Angle angle, int margin)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (Corner corner in scene.Corners)
        {
            low = Vector3.Min(low, corner.Position);
            high = Vector3.Max(high, corner.Position);
        }
        Vector3 target = (low + high) / 2;
        float distance = Math.Max(high.X - low.X, high.Y - low.Y) * angle.Distance, scale = 1;
        // What is near looks larger: a few rounds settle it.
        for (int round = 0; round < 4; round++)
        {
            var view = new View(width, height, target, angle, distance, scale);
            Vector2 from = new(float.MaxValue), to = new(float.MinValue);
            foreach (Corner corner in scene.Corners)
            {
                Vector3 at = view.Project(corner.Position);
                (from, to) = (Vector2.Min(from, new(at.X, at.Y)), Vector2.Max(to, new(at.X, at.Y)));
            }
            Vector2 size = to - from;
            float grow = Math.Min((width - 2 * margin) / size.X, (height - 2 * margin) / size.Y);
            Vector2 off = ((from + to) / 2 - view.middle) * grow;
            scale *= grow;
            target += view.FromCamera(new Vector3(off.X, -off.Y, 0) / scale);
        }
        return new View(width, height, target, angle, distance, scale);
    }
}
