using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

/// <summary>
/// Makes a flat object a mirror. Each time a camera is about to draw it, another one draws the scene upside down into a
/// picture, which the object's shader lays over its surface.
/// </summary>
public sealed class MirrorReflection : Component
{
    private const string TextureProperty = "reflection", PlaceProperty = "reflectionPlace";

    /// <summary>One bit for each layer that it mirrors.</summary>
    private const int Layers = ~(1 << ModelLayers.Backdrop | 1 << ModelLayers.Untouched);

    /// <summary>Just above the mirror, so that what touches it isn't cut.</summary>
    private const float ClipPlaneOffset = 0.07f;

    /// <summary>While all stands still, only a glow beats: a picture is good for so many frames.</summary>
    private const int FramesKept = 4;

    private static readonly Matrix4x4 toPicture = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);

    private RenderTexture? picture;
    private Camera? eye;

    /// <summary>What the picture shows, and since which frame.</summary>
    private (Matrix4x4 View, Matrix4x4 Lens, int Places) shown;
    private int drawnFrame;

    /// <summary>It draws at this moment: what it sees isn't mirrored again.</summary>
    private bool isDrawing;

    /// <summary>Edge of the picture in pixels.</summary>
    public int TextureSize { get; set; } = 256;

    protected override void OnWillBeDrawn(Camera camera)
    {
        if (isDrawing || camera.Transform.Position.Y < Transform.Position.Y || Object.Get<MeshRenderer>() is not { } surface) return;
        isDrawing = true;
        try
        {
            Prepare();
            if (IsOld(camera)) Look(camera);
            foreach (Material material in surface.SharedMaterials)
            {
                material.SetTexture(TextureProperty, picture);
                material.SetMatrix(PlaceProperty, Transform.LocalToWorld * camera.View * camera.Projection * toPicture);
            }
        }
        finally
        {
            isDrawing = false;
        }
    }

    protected override void OnDisabled() => Release();

    private void Prepare()
    {
        if (picture?.Width != TextureSize)
        {
            picture?.Dispose();
            // Its edges are smoothed by the floor.
            picture = new RenderTexture(TextureSize, TextureSize, smooth: false) { Name = "mirror" };
            shown = default;
        }
        if (eye.Exists()) return;
        eye = new SceneObject("Mirror camera").Add<Camera>();
        eye.Enabled = false;
    }

    /// <summary>The eye or a part has moved, or it is time for another one anyway.</summary>
    private bool IsOld(Camera camera)
    {
        var places = new HashCode();
        foreach (MeshRenderer part in ModelScene.Instance?.Renderers ?? [])
        {
            places.Add(part.ActiveInScene);
            places.Add(part.Transform.LocalToWorld);
        }
        (Matrix4x4, Matrix4x4, int) now = (camera.View, camera.Projection, places.ToHashCode());
        int frame = Host.Clock.Frame;
        if (now == shown && frame - drawnFrame < FramesKept) return false;
        (shown, drawnFrame) = (now, frame);
        return true;
    }

    private void Look(Camera camera)
    {
        Vector3 up = Transform.Up, place = Transform.Position;
        var mirror = new Plane(up, -Vector3.Dot(up, place) - ClipPlaneOffset);
        eye!.Target = picture;
        eye.Layers = camera.Layers & Layers;
        (eye.Clear, eye.Background) = camera.Clear == ClearMode.Nothing ? (ClearMode.Color, Color.Black) : (camera.Clear, camera.Background);
        if (eye.Clear == ClearMode.DepthOnly) eye.Clear = ClearMode.Color;
        (eye.Near, eye.Far) = (camera.Near, camera.Far);
        Matrix4x4 view = Matrix4x4.CreateReflection(mirror) * camera.View;
        eye.SetMatrices(view, CutAt(InCamera(view, place + up * ClipPlaneOffset, up), camera.Projection));
        eye.Render();
    }

    private void Release()
    {
        picture?.Dispose();
        picture = null;
        if (eye.Exists()) eye.Object.Destroy();
        eye = null;
    }

    /// <summary>A plane as the camera sees it.</summary>
    private static Vector4 InCamera(in Matrix4x4 view, Vector3 point, Vector3 normal)
    {
        Vector3 seen = Vector3.Transform(point, view), facing = Vector3.Normalize(Vector3.TransformNormal(normal, view));
        return new(facing, -Vector3.Dot(seen, facing));
    }

    /// <summary>The same lens, whose near plane is this one: nothing below the mirror is drawn.</summary>
    private static Matrix4x4 CutAt(Vector4 plane, Matrix4x4 lens)
    {
        Matrix4x4.Invert(lens, out Matrix4x4 back);
        Vector4 corner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), back);
        Vector4 cut = plane * (2 / Vector4.Dot(plane, corner));
        (lens.M13, lens.M23, lens.M33, lens.M43) = (cut.X - lens.M14, cut.Y - lens.M24, cut.Z - lens.M34, cut.W - lens.M44);
        return lens;
    }
}
