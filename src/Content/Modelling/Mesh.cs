using System.Numerics;

namespace Lockwork.Content.Modelling;

public readonly record struct MeshCorner(Vector3 Position, Vector3 Normal);

/// <summary>A triangle's surface: its finish, and whether it is an edge that use has worn bright.</summary>
public readonly record struct Surface(Finish Finish, bool Worn);

/// <summary>The triangles of one part, three corners each, and its ink lines.</summary>
public sealed class Mesh
{
    public readonly List<MeshCorner> Corners = [];
    public readonly List<Surface> Surfaces = [];

    /// <summary>Each corner's place in the picture of its material, from 0 to 1, with y downwards. <see cref="Unwrapping"/> sets it.</summary>
    public readonly List<Vector2> Texture = [];

    private readonly List<Drawing> Drawings = [];

    /// <summary>Lines to ink.</summary>
    public readonly List<(Vector3 From, Vector3 To)> Lines = [];

    public int Triangles => Surfaces.Count;

    /// <summary>The material that covers most of it.</summary>
    public string MainSkin => field ??= Enumerable.Range(0, Triangles).GroupBy(t => Paintwork.SkinOf(Surfaces[t].Finish))
        .MaxBy(skin => skin.Sum(AreaOf))!.Key;

    /// <summary>How a spot of a surface looks, with all that is drawn on it.</summary>
    public Surface SurfaceAt(Surface surface, Vector3 place)
    {
        foreach (Drawing drawing in Drawings)
            if (surface.Finish == drawing.Over && drawing.Where.Contains(place)) return surface with { Finish = drawing.Finish };
        return surface;
    }

    public float AreaOf(int triangle)
    {
        Vector3 a = Corners[triangle * 3].Position;
        return Vector3.Cross(Corners[triangle * 3 + 1].Position - a, Corners[triangle * 3 + 2].Position - a).Length() / 2;
    }

    /// <summary>Adds a triangle, unless it has no area.</summary>
    public void Add(MeshCorner a, MeshCorner b, MeshCorner c, Finish finish, bool worn)
    {
        if (Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length() < 2e-6f) return;
        Corners.AddRange([Snap(a), Snap(b), Snap(c)]);
        Surfaces.Add(new Surface(finish, worn));
        Texture.AddRange([default, default, default]);
    }

    /// <summary>Corners that are meant to be one place become exactly that.</summary>
    private static MeshCorner Snap(MeshCorner corner)
    {
        const float grid = 1 / 16384f;
        Vector3 p = corner.Position / grid;
        return corner with { Position = new Vector3(MathF.Round(p.X), MathF.Round(p.Y), MathF.Round(p.Z)) * grid };
    }

    public void Add(Mesh other)
    {
        Corners.AddRange(other.Corners);
        Surfaces.AddRange(other.Surfaces);
        Texture.AddRange(other.Texture);
        Drawings.AddRange(other.Drawings);
        Lines.AddRange(other.Lines);
    }

    /// <summary>Inks a line that follows no edge, such as the turns of a spring.</summary>
    public void Ink(IReadOnlyList<Vector3> line)
    {
        for (int i = 1; i < line.Count; i++) Lines.Add((line[i - 1], line[i]));
    }

    /// <summary>Carves the body and softens its sharp edges by a bevel of that width.</summary>
    public static Mesh From(Solid solid, float bevel)
    {
        Mesh mesh = Stitching.Apply(Softening.Apply(new Shell(Carving.Surface(solid)), bevel));
        mesh.Drawings.AddRange(solid.Drawings);
        return mesh;
    }

    /// <summary>Bodies that are held together, but not of one piece.</summary>
    public static Mesh From(float bevel, params Solid[] bodies)
    {
        var all = new Mesh();
        foreach (Solid body in bodies) all.Add(From(body, bevel));
        return all;
    }
}
