using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Game.Paint;

/// <summary>
/// A decal that was laid over the view of the model, and lies on its surface as it was seen there. It keeps that view,
/// so it comes out the same each time, wherever the camera is by then.
/// </summary>
public sealed partial class DecalProjectionLayer(PaintWorkshop workshop, string name, Color color, PaintLayer layer) : ColorZone(workshop, name, color, layer)
{
    /// <summary>What counts as paint when somebody taps on it.</summary>
    private const float TappedAlpha = 0.1f;

    private const float FocusSeconds = 0.5f;

    /// <summary>The part of the decal's detail that comes on the model.</summary>
    private readonly float detail = SettingsModule.DecalProjectionDetail.GetBool() ? 1 : 0.5f;

    // The view as it was: where the camera stood, what it did with points of the world, and the screen's size in GUI units.
    private readonly ViewPose pose = new();
    private Matrix4x4 view = Matrix4x4.Identity;
    private int screenWidth, screenHeight;

    /// <summary>In GUI units of that screen.</summary>
    private Rect rectangle;

    /// <summary>Null until they are chosen.</summary>
    private List<DecalRenderer>? renderers;

    /// <summary>Rubbed out there.</summary>
    private readonly List<MeshRenderer> excluded = [];

    public override ZoneKind Kind => ZoneKind.Decal;

    public DecalTexture? Decal { get; private set; }

    public DecalPlacement Placement { get; private set; }

    public override DecalTexture? Picture => Decal;

    public override bool IsEmpty => renderers is not { Count: > 0 };

    protected override string TypeText => PaintKeys.ProjectionType;

    /// <summary>Keeps the view of this moment; the rectangle lies over it.</summary>
    public void SetView(Rect place, DecalPlacement placement)
    {
        (rectangle, Placement) = (place, placement);
        Reset();
        (screenWidth, screenHeight) = (ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight);
        FitRectangle();
        if (ViewerCamera.Instance is not { Camera: { } camera, Orbit: var orbit }) return;
        view = camera.View * camera.Projection;
        pose.CopyFrom(orbit);
    }

    /// <summary>One that is larger than designs may have: on a smaller screen the same view has room for it.</summary>
    private void FitRectangle()
    {
        float scale = MathF.Sqrt(DesignCheck.LargestArea / (rectangle.Width * rectangle.Height));
        if (!(scale < 1)) return;
        (int width, int height) = (Math.Max(1, (int)(screenWidth * scale)), Math.Max(1, (int)(screenHeight * scale)));
        (float across, float up) = ((float)width / screenWidth, (float)height / screenHeight);
        rectangle = new(rectangle.X * across, rectangle.Y * up, rectangle.Width * across, rectangle.Height * up);
        (screenWidth, screenHeight) = (width, height);
    }

    public void SetDecal(DecalTexture? decal)
    {
        Decal = decal;
        base.Reset();
    }

    public override void Reset()
    {
        base.Reset();
        ForgetTriangles();
        renderers = null;
        excluded.Clear();
    }

    public override void FocusCamera() => pose.MoveCurrentTo(FocusSeconds);

    /// <summary>Where the rectangle lies on the screen as it is now, once the camera has arrived: the window may have another shape.</summary>
    public Rect GetPlaceNow()
    {
        if (ViewerCamera.Instance?.Camera is not { } camera) return rectangle;
        Matrix4x4 now = camera.View * camera.Projection;
        float across = ScreenRenderer.ScreenWidth * Across(now) / (screenWidth * Across(view)), up = ScreenRenderer.ScreenHeight * Up(now) / (screenHeight * Up(view));
        return new(ScreenRenderer.ScreenWidth / 2f + (rectangle.X - screenWidth / 2f) * across, ScreenRenderer.ScreenHeight / 2f + (rectangle.Y - screenHeight / 2f) * up,
            rectangle.Width * across, rectangle.Height * up);

        static float Across(in Matrix4x4 m) => new Vector3(m.M11, m.M21, m.M31).Length();
        static float Up(in Matrix4x4 m) => new Vector3(m.M12, m.M22, m.M32).Length();
    }

    /// <summary>From the rectangle's upper left corner, y down, in GUI units; z is the distance from the eye.</summary>
    public Vector3 ProjectToDecal(Vector3 point)
    {
        Vector3 place = ToScreen(point);
        return new(place.X - rectangle.X, screenHeight - place.Y - rectangle.Y, place.Z);
    }

    /// <summary>The point of the decal's picture there; false beside the rectangle, and behind another part.</summary>
    internal bool TryMap(Vector3 place, out Vector2 uv)
    {
        uv = default;
        if (grid?.IsVisible((int)MathF.Round(place.X * gridDensity), (int)MathF.Round(place.Y * gridDensity), place.Z) != true) return false;
        uv = Placement.Map(place.X / rectangle.Width, 1 - place.Y / rectangle.Height);
        if (Placement.Degrees != 0) uv = Vector2.Clamp(uv, Vector2.Zero, Vector2.One);
        return true;
    }

    public override bool HitTest(in RayHit hit, bool exact)
    {
        MeshRenderer? tapped = hit.Object.Get<MeshRenderer>();
        if (tapped == null || renderers?.Find(one => one.Renderer == tapped) is not { } touched || excluded.Contains(tapped)) return false;
        if (!exact) return true;
        int triangle = hit.Triangle;
        int index = touched.Triangles.FindIndex(one => one.Index == triangle);
        if (index < 0 || Decal == null) return false;
        if (grid == null) FillGrid();
        DecalTriangle found = touched.Triangles[index];
        Vector3 point = found.A * hit.Weights.X + found.B * hit.Weights.Y + found.C * hit.Weights.Z;
        bool isPainted = TryMap(ProjectToDecal(point), out Vector2 uv) && Decal.GetTexture().Sample(uv).A >= TappedAlpha;
        DropLargeGrid();
        return isPainted;
    }

    /// <summary>Rubs it out on one part; true when none is left.</summary>
    public override bool ContainsHit(in RayHit hit)
    {
        if (hit.Object.Get<MeshRenderer>() is not { } tapped || excluded.Contains(tapped) || renderers == null) return false;
        if (renderers.Exists(one => one.Renderer == tapped))
        {
            excluded.Add(tapped);
            base.Reset();
        }
        return renderers.TrueForAll(one => excluded.Contains(one.Renderer));
    }

    private Vector3 ToScreen(Vector3 point)
    {
        Vector4 seen = Vector4.Transform(new Vector4(point, 1), view);
        return new(screenWidth * 0.5f * (seen.X / seen.W + 1), screenHeight * 0.5f * (seen.Y / seen.W + 1), seen.W);
    }
}
