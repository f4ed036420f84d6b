using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// From the rectangle to the pixels: which triangles are seen through it, and what of the decal falls on each.
public sealed partial class DecalProjectionLayer
{
    /// <summary>Cells of a depth grid: at most, and for each GUI unit as long as that allows. It has room for a whole screen.</summary>
    private const float MostCells = 8_000_000, FinestGrid = 2;

    /// <summary>Square GUI units of a rectangle whose grid may wait: many zones are looked at before the first one is painted.</summary>
    private const float MostKept = 1_000_000;

    /// <summary>Only while it paints, and once somebody taps: it is large.</summary>
    private MinDepthGrid? grid;
    private float gridDensity = FinestGrid;
    private bool collected;

    public override void Survey()
    {
        if (!collected) CollectTriangles();
    }

    public override void CollectTextures(List<Texture> textures)
    {
        Survey();
        foreach (DecalRenderer touched in renderers!)
            foreach (int submesh in touched.Submeshes)
                if (touched.Triangles.Exists(triangle => triangle.Submesh == submesh)) AcceptMaterial(PaintWorkshop.MaterialsOf(touched.Renderer)[submesh]);
        base.CollectTextures(textures);
    }

    public override void BuildMasks()
    {
        if (!collected) CollectTextures([]);
        if (grid == null) FillGrid();
        Painters.Clear();
        foreach (DecalRenderer touched in renderers!)
            if (!excluded.Contains(touched.Renderer)) Project(touched);
        grid = null;
        Built = true;
    }

    private void ForgetTriangles()
    {
        (collected, grid) = (false, null);
        Materials.Clear();
    }

    private void CollectTriangles()
    {
        collected = true;
        renderers ??= ChooseRenderers();
        foreach (DecalRenderer touched in renderers) CollectFrontSide(touched);
        FillGrid();
        // What is seen in the end; the grid now knows all that lies before it.
        Keep((a, b, c) => grid!.FillTriangleUntil(OnGrid(a), OnGrid(b), OnGrid(c), a.Z, b.Z, c.Z));
        DropLargeGrid();
    }

    /// <summary>Made anew when it is needed again. In a design of somebody else, all zones may be as large as they like.</summary>
    private void DropLargeGrid()
    {
        if (rectangle.Width * rectangle.Height > MostKept) grid = null;
    }

    /// <summary>All parts under the rectangle that show. Hidden ones, and those clicked away to look inside, would take the decal in place of those behind them.</summary>
    private List<DecalRenderer> ChooseRenderers()
    {
        var chosen = new List<DecalRenderer>();
        foreach (MeshRenderer renderer in Workshop.Scene.Object.FindAll<MeshRenderer>())
        {
            string part = renderer.Object.Name;
            if (!renderer.ActiveInScene || renderer.Object.Layer == ModelLayers.SeeThrough || renderer.Mesh == null || part.Length == 0 || part[0] == '_'
                || part.StartsWith(ModelNames.HiddenPrefixes[0], StringComparison.Ordinal) || part.StartsWith(ModelNames.HiddenPrefixes[1], StringComparison.Ordinal)) continue;
            Material[] materials = PaintWorkshop.MaterialsOf(renderer);
            int[] paintable = [.. Enumerable.Range(0, Math.Min(materials.Length, renderer.Mesh.SubMeshCount)).Where(i => PaintWorkshop.IsPaintableMaterial(materials[i]))];
            if (paintable.Length > 0 && TryGetPlace(renderer.Bounds, out Rect place) && Util.RectsOverlap(place, rectangle))
                chosen.Add(new DecalRenderer(renderer, renderer.Transform.LocalToWorld, paintable));
        }
        return chosen;
    }

    /// <summary>Around a box on the screen; false when a corner lies behind the eye.</summary>
    private bool TryGetPlace(Bounds bounds, out Rect place)
    {
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        bool before = true;
        for (int i = 0; i < 8; i++)
        {
            Vector3 corner = ToScreen(bounds.Centre + bounds.Extents * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1));
            before &= corner.Z >= 0;
            (least, most) = (Vector2.Min(least, new(corner.X, corner.Y)), Vector2.Max(most, new(corner.X, corner.Y)));
        }
        place = new(least.X, screenHeight - most.Y, most.X - least.X, most.Y - least.Y);
        return before;
    }

    private void CollectFrontSide(DecalRenderer touched)
    {
        touched.Triangles.Clear();
        if (touched.Renderer.Mesh is not { } mesh) return;
        ReadOnlySpan<Vector3> vertices = mesh.Vertices;
        var world = new Vector3[vertices.Length];
        var places = new Vector3[vertices.Length];
        for (int i = 0; i < world.Length; i++)
        {
            world[i] = Vector3.Transform(vertices[i], touched.World);
            places[i] = ProjectToDecal(world[i]);
        }
        for (int submesh = 0, index = 0; submesh < mesh.SubMeshCount; submesh++)
        {
            ReadOnlySpan<int> corners = mesh.TrianglesOf(submesh);
            bool paintable = touched.Submeshes.Contains(submesh);
            for (int i = 0; i + 2 < corners.Length; i += 3, index++)
                if (paintable && IsUnderRectangle(places[corners[i]], places[corners[i + 1]], places[corners[i + 2]]))
                    touched.Triangles.Add(new(world[corners[i]], world[corners[i + 1]], world[corners[i + 2]], submesh, i, index));
        }
    }

    /// <summary>And faces the eye.</summary>
    private bool IsUnderRectangle(Vector3 a, Vector3 b, Vector3 c)
    {
        if ((a.X - b.X) * (a.Y - c.Y) - (a.Y - b.Y) * (a.X - c.X) < 0) return false;
        Vector3 least = Vector3.Min(a, Vector3.Min(b, c)), most = Vector3.Max(a, Vector3.Max(b, c));
        return least.X <= rectangle.Width && most.X >= 0 && least.Y <= rectangle.Height && most.Y >= 0;
    }

    /// <summary>Drops the triangles that nearer ones hid already when their turn came.</summary>
    private void FillGrid()
    {
        gridDensity = MathF.Min(FinestGrid, MathF.Sqrt(MostCells / (rectangle.Width * rectangle.Height)));
        grid = new MinDepthGrid(Math.Max(1, (int)(rectangle.Width * gridDensity)), Math.Max(1, (int)(rectangle.Height * gridDensity)));
        Keep((a, b, c) =>
        {
            grid.SeenCount = 0;
            grid.FillTriangleFloat(OnGrid(a), OnGrid(b), OnGrid(c), a.Z, b.Z, c.Z);
            return grid.SeenCount > 0;
        });
    }

    private Vector2 OnGrid(Vector3 place) => new Vector2(place.X, place.Y) * gridDensity;

    private void Keep(Func<Vector3, Vector3, Vector3, bool> isSeen)
    {
        foreach (DecalRenderer touched in renderers!)
            touched.Triangles.RemoveAll(one => !isSeen(ProjectToDecal(one.A), ProjectToDecal(one.B), ProjectToDecal(one.C)));
        renderers.RemoveAll(static touched => touched.Triangles.Count == 0);
    }

    private void Project(DecalRenderer touched)
    {
        if (touched.Renderer.Mesh is not { } mesh) return;
        Material[] materials = PaintWorkshop.MaterialsOf(touched.Renderer);
        foreach (DecalTriangle triangle in touched.Triangles)
        {
            if (!AcceptMaterial(materials[triangle.Submesh]) || LayerTexture(materials[triangle.Submesh]) is not { } texture) continue;
            ReadOnlySpan<int> corners = mesh.TrianglesOf(triangle.Submesh).Slice(triangle.First, 3);
            (Vector2 a, Vector2 b, Vector2 c) = (mesh.Uv[corners[0]], mesh.Uv[corners[1]], mesh.Uv[corners[2]]);
            if (!Painters.TryGetValue(texture, out PixelCanvas? painter))
                Painters.Add(texture, painter = new ProjectedTexturePainter(this, texture, detail * ShownWidth(touched, mesh, texture)));
            painter.FillTriangleScaled(a, b, c, triangle.A, triangle.B, triangle.C);
        }
    }

    /// <summary>Pixels of the texture across the rectangle, from how large the triangles are in both.</summary>
    private float ShownWidth(DecalRenderer touched, Mesh mesh, Texture texture)
    {
        float onScreen = 0, onTexture = 0;
        foreach (DecalTriangle triangle in touched.Triangles)
        {
            Vector3 a = ProjectToDecal(triangle.A), b = ProjectToDecal(triangle.B), c = ProjectToDecal(triangle.C);
            ReadOnlySpan<int> corners = mesh.TrianglesOf(triangle.Submesh).Slice(triangle.First, 3);
            onScreen += Area(new(b.X - a.X, b.Y - a.Y), new(c.X - a.X, c.Y - a.Y));
            onTexture += Area(mesh.Uv[corners[1]] - mesh.Uv[corners[0]], mesh.Uv[corners[2]] - mesh.Uv[corners[0]]) * texture.Width * texture.Height;
        }
        return onScreen < 1 ? texture.Width : MathF.Sqrt(onTexture / onScreen * rectangle.Width * rectangle.Height);

        static float Area(Vector2 one, Vector2 other) => MathF.Abs(one.X * other.Y - one.Y * other.X);
    }
}
