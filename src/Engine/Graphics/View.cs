using System.Numerics;
using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Graphics;

/// <summary>How one camera sees at this moment, and where its picture goes.</summary>
internal readonly struct View
{
    public View(Camera camera, Surface surface)
    {
        Surface = surface;
        Rect area = camera.Viewport;
        Area = new Rect(MathF.Round(area.X), MathF.Round(area.Y), MathF.Round(area.Width), MathF.Round(area.Height));
        Background = camera.Background;
        Clear = camera.Clear;
        Layers = camera.Layers;
        ToCamera = camera.View;
        Projection = camera.Projection;
        ToClip = ToCamera * Projection;
        Mirrored = ToCamera.GetDeterminant() > 0;
        ToStudio = StudioOf(ToCamera);
    }

    public Surface Surface { get; }
    public Rect Area { get; }
    public Color Background { get; }
    public ClearMode Clear { get; }
    public int Layers { get; }
    public Matrix4x4 ToCamera { get; }
    public Matrix4x4 Projection { get; }
    public Matrix4x4 ToClip { get; }

    /// <summary>
    /// World to the space of light: the eye at the origin, x to its right, y up as in the world. Its bright walls
    /// turn with the eye, so that orbiting a model looks like turning it in one's hands before a window.
    /// </summary>
    public Matrix4x4 ToStudio { get; }

    /// <summary>A mirror's camera: front faces run the other way.</summary>
    public bool Mirrored { get; }

    /// <summary>It has no meshes to draw: smooth edges and depth would be wasted.</summary>
    public bool IsPlain { get; init; }

    public bool ClearsColor => Clear is ClearMode.Color or ClearMode.Sky;

    public bool ClearsDepth => Clear != ClearMode.Nothing;

    public bool FillsSurface => Area == Surface.Area;

    /// <summary>How far a point lies in front of the eye.</summary>
    public float DistanceOf(Vector3 point) => -Vector3.Transform(point, ToCamera).Z;

    private static Matrix4x4 StudioOf(in Matrix4x4 toCamera)
    {
        Matrix4x4.Invert(toCamera, out Matrix4x4 fromCamera);
        var right = new Vector3(fromCamera.M11, 0, fromCamera.M13);
        right = right.LengthSquared() > 1e-6f ? Vector3.Normalize(right) : Vector3.UnitX;
        Vector3 forward = Vector3.Cross(right, Vector3.UnitY);
        return Matrix4x4.CreateTranslation(-fromCamera.Translation) * new Matrix4x4(
            right.X, 0, forward.X, 0,
            0, 1, 0, 0,
            right.Z, 0, forward.Z, 0,
            0, 0, 0, 1);
    }
}
