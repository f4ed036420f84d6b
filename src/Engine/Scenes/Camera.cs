using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

public enum ClearMode
{
    /// <summary>Shows the sky where there is one, else the colour.</summary>
    Sky,
    Color,
    DepthOnly,
    Nothing,
}

/// <summary>Draws what its object looks at, along z. Cameras draw from the lowest <see cref="Depth"/> to the highest.</summary>
public sealed class Camera : Component
{
    private Matrix4x4? ownView;
    private Matrix4x4? ownProjection;

    [SceneData] public float Depth { get; set; }
    [SceneData] public ClearMode Clear { get; set; } = ClearMode.Color;
    [SceneData] public Color Background { get; set; } = Color.Black;

    /// <summary>One bit for each layer it draws.</summary>
    [SceneData] public int Layers { get; set; } = -1;

    /// <summary>Vertical, in degrees.</summary>
    [SceneData] public float FieldOfView { get; set; } = 60;

    public bool Orthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5;

    [SceneData] public float Near { get; set; } = 0.3f;
    [SceneData] public float Far { get; set; } = 1000;

    /// <summary>The part of the target it draws to, in pixels from the bottom left; null is all of it.</summary>
    public Rect? PixelRect { get; set; }

    /// <summary>Null draws to the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Where it draws, in pixels from the bottom left.</summary>
    public Rect Viewport => PixelRect ?? (Target != null
        ? new Rect(0, 0, Target.Width, Target.Height)
        : new Rect(0, 0, Host.Display.Width, Host.Display.Height));

    public float Aspect
    {
        get
        {
            Rect viewport = Viewport;
            return viewport.Height > 0 ? viewport.Width / viewport.Height : 1;
        }
    }

    /// <summary>World to camera space, which looks along -z.</summary>
    public Matrix4x4 View => ownView ?? ViewOf(Transform.Position, Transform.Rotation);

    /// <summary>OpenGL's: x, y and depth from -1 to 1.</summary>
    public Matrix4x4 Projection => ownProjection ?? OwnLens();

    private static Matrix4x4 ViewOf(Vector3 position, Quaternion rotation)
    {
        Matrix4x4 view = Matrix4x4.CreateTranslation(-position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(rotation));
        view.M13 = -view.M13;
        view.M23 = -view.M23;
        view.M33 = -view.M33;
        view.M43 = -view.M43;
        return view;
    }

    private static Matrix4x4 Perspective(float verticalDegrees, float aspect, float near, float far)
    {
        float y = 1 / MathF.Tan(verticalDegrees * MathF.PI / 360);
        return new Matrix4x4(
            y / aspect, 0, 0, 0,
            0, y, 0, 0,
            0, 0, (far + near) / (near - far), -1,
            0, 0, 2 * far * near / (near - far), 0);
    }

    private static Matrix4x4 Parallel(float halfHeight, float aspect, float near, float far) => new(
        1 / (halfHeight * aspect), 0, 0, 0,
        0, 1 / halfHeight, 0, 0,
        0, 0, 2 / (near - far), 0,
        0, 0, (far + near) / (near - far), 1);

    /// <summary>Replaces the view or the projection, or returns to the camera's own where null.</summary>
    public void SetMatrices(Matrix4x4? view, Matrix4x4? projection)
    {
        ownView = view;
        ownProjection = projection;
    }

    /// <summary>Draws at once, besides the frame; the components beside the camera aren't told.</summary>
    public void Render() => Host.Graphics.Render(this, tellComponents: false);

    /// <summary>The ray from the eye through a pixel of the screen, y up.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        Rect viewport = Viewport;
        float x = (pixel.X - viewport.X) / viewport.Width * 2 - 1;
        float y = (pixel.Y - viewport.Y) / viewport.Height * 2 - 1;
        Matrix4x4.Invert(View * Projection, out Matrix4x4 back);
        Vector3 near = Unproject(new Vector4(x, y, -1, 1));
        Vector3 far = Unproject(new Vector4(x, y, 1, 1));
        return new Ray(near, Vector3.Normalize(far - near));

        Vector3 Unproject(Vector4 clip)
        {
            Vector4 v = Vector4.Transform(clip, back);
            return new Vector3(v.X, v.Y, v.Z) / v.W;
        }
    }

    /// <summary>Pixel from the bottom left; z is the distance in front of the camera, negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        Vector4 seen = Vector4.Transform(new Vector4(point, 1), View);
        Vector4 clip = Vector4.Transform(seen, Projection);
        Rect viewport = Viewport;
        return new Vector3(
            viewport.X + (clip.X / clip.W + 1) / 2 * viewport.Width,
            viewport.Y + (clip.Y / clip.W + 1) / 2 * viewport.Height,
            -seen.Z);
    }

    private Matrix4x4 OwnLens() => Orthographic
        ? Parallel(OrthographicSize, Aspect, Near, Far)
        : Perspective(FieldOfView, Aspect, Near, Far);
}
