using System.Numerics;
using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Graphics;

/// <summary>Triangles that can be drawn, in one or more sub-meshes. Front faces run clockwise.</summary>
public sealed class Mesh : IDisposable
{
    /// <summary>Meshes up to this size keep their vertices here: when drawn at once, they leave together with others.</summary>
    private const int MostBatched = 4096;

    private Vector3[] vertices = [];
    private Vector3[] normals = [];
    private Vector2[] uv = [];
    private Color[] colors = [];
    private int[][] triangles = [[]];
    private int[]? joined;
    private CardMesh? onCard;
    private bool? sound;

    /// <summary>The card still has the old ones.</summary>
    private bool newVertices, newTriangles;

    public Mesh(string name = "") => Name = name;

    public string Name { get; set; }

    /// <summary>The box around all vertices, kept up to date by <see cref="SetVertices"/>.</summary>
    public Bounds Bounds { get; private set; }

    public int VertexCount { get; private set; }
    public int SubMeshCount => triangles.Length;

    /// <summary>False once the readable copy was given up.</summary>
    public bool Readable { get; private set; } = true;

    /// <summary>A cube of size 1 about the origin.</summary>
    public static Mesh Cube => Host.Graphics.Cube;

    /// <summary>Empty when the mesh isn't readable; so are its normals, coordinates and triangles.</summary>
    public ReadOnlySpan<Vector3> Vertices => Readable ? vertices : [];

    /// <summary>Empty, or one for each vertex, like <see cref="Uv"/>.</summary>
    public ReadOnlySpan<Vector3> Normals => Readable ? normals : [];
    public ReadOnlySpan<Vector2> Uv => Readable ? uv : [];

    /// <summary>Three indices a triangle, of all sub-meshes one after the other.</summary>
    public ReadOnlySpan<int> Triangles => !Readable ? [] : triangles.Length == 1 ? triangles[0] : joined ??= [.. triangles.SelectMany(t => t)];

    /// <summary>For rays; forgotten when the mesh changes.</summary>
    internal Task<TriangleTree>? RayTree { get; set; }

    internal ReadOnlySpan<Vector3> AllVertices => vertices;
    internal ReadOnlySpan<Vector3> AllNormals => normals.Length == vertices.Length ? normals : [];
    internal ReadOnlySpan<Vector2> AllUv => uv.Length == vertices.Length ? uv : [];
    internal ReadOnlySpan<Color> AllColors => colors.Length == vertices.Length ? colors : [];

    public ReadOnlySpan<int> TrianglesOf(int subMesh) => Readable ? triangles[subMesh] : [];

    public void SetVertices(ReadOnlySpan<Vector3> vertices)
    {
        Fill(ref this.vertices, vertices);
        if (VertexCount != vertices.Length)
        {
            VertexCount = vertices.Length;
            sound = null;
            newTriangles = true;
        }
        RayTree = null;
        Bounds = BoxAround(vertices);
    }

    public void SetNormals(ReadOnlySpan<Vector3> normals)
    {
        if (HasVertices) Fill(ref this.normals, normals);
    }

    public void SetUv(ReadOnlySpan<Vector2> uv)
    {
        if (HasVertices) Fill(ref this.uv, uv);
    }

    public void SetColors(ReadOnlySpan<Color> colors)
    {
        if (HasVertices) Fill(ref this.colors, colors);
    }

    /// <summary>Sub-meshes are numbered from 0 without gaps.</summary>
    public void SetTriangles(ReadOnlySpan<int> indices, int subMesh = 0)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(subMesh, triangles.Length);
        if (!HasVertices) return;
        if (subMesh == triangles.Length) triangles = [.. triangles, []];
        Fill(ref triangles[subMesh], indices);
        newTriangles = true;
        sound = null;
        joined = null;
        RayTree = null;
    }

    /// <summary>Smooth where triangles share a vertex, with an edge where they don't.</summary>
    public void ComputeNormals()
    {
        var sums = new Vector3[vertices.Length];
        foreach (int[] part in triangles)
        {
            for (int i = 0; i + 2 < part.Length; i += 3)
            {
                Vector3 a = vertices[part[i]], b = vertices[part[i + 1]], c = vertices[part[i + 2]];
                // As long as the triangle is large, so that slivers count little.
                Vector3 normal = Vector3.Cross(b - a, c - a);
                for (int corner = 0; corner < 3; corner++) sums[part[i + corner]] += normal;
            }
        }
        for (int i = 0; i < sums.Length; i++)
            sums[i] = sums[i].LengthSquared() > 0 ? Vector3.Normalize(sums[i]) : Vector3.UnitY;
        SetNormals(sums);
    }

    /// <summary>Empties the mesh, which stays usable.</summary>
    public void Clear()
    {
        SetVertices([]);
        SetNormals([]);
        SetUv([]);
        SetColors([]);
        triangles = [[]];
        newTriangles = true;
        sound = null;
        joined = null;
    }

    /// <summary>Done with changes for now. The graphics card gets the mesh when it is next drawn, whatever thread this is called on.</summary>
    /// <param name="keepReadable">False gives up the readable copy.</param>
    public void Upload(bool keepReadable = true) => Readable &= keepReadable;

    public void Dispose()
    {
        Clear();
        Readable = false;
        onCard?.Release();
        onCard = null;
    }

    internal ReadOnlySpan<int> AllTriangles(int subMesh) => (uint)subMesh < (uint)triangles.Length ? triangles[subMesh] : [];

    /// <summary>Small, and its vertices at hand.</summary>
    internal bool CanBeBatched => vertices.Length <= MostBatched && vertices.Length == VertexCount && IsSound;

    /// <summary>Null when there is nothing that could be drawn.</summary>
    internal CardMesh? OnCard(GraphicsCard card)
    {
        if (onCard?.Card == card && !newVertices && !newTriangles) return onCard;
        if (vertices.Length == 0 || !IsSound) return null;
        if (onCard?.Card == card) onCard.Fill(this, newTriangles);
        else onCard = new CardMesh(card, this);
        newVertices = newTriangles = false;
        if (!Readable && vertices.Length > MostBatched) GiveUpCopy();
        return onCard;
    }

    /// <summary>Do all triangles have their vertices? The driver doesn't ask, and would read anything.</summary>
    private bool IsSound => sound ??= triangles.All(part => part.Length == 0
        || (part.Min() >= 0 && part.Max() < VertexCount && part.Length % 3 == 0));

    private static Bounds BoxAround(ReadOnlySpan<Vector3> points)
    {
        if (points.Length == 0) return default;
        Vector3 min = points[0], max = points[0];
        foreach (Vector3 point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return Bounds.FromMinMax(min, max);
    }

    private void Fill<T>(ref T[] array, ReadOnlySpan<T> values)
    {
        if (array.Length != values.Length) array = values.Length == 0 ? [] : new T[values.Length];
        values.CopyTo(array);
        Readable = true;
        newVertices = true;
    }

    /// <summary>A large mesh that only the card still has can't be changed in part.</summary>
    private bool HasVertices
    {
        get
        {
            if (vertices.Length == VertexCount) return true;
            Host.Log.Error($"The mesh {Name} gave up its vertices. It can only be filled anew, vertices first.");
            return false;
        }
    }

    private void GiveUpCopy()
    {
        vertices = normals = [];
        uv = [];
        colors = [];
        for (int i = 0; i < triangles.Length; i++) triangles[i] = [];
    }
}
