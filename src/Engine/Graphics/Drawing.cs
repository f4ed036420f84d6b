using System.Numerics;
using Lockwork.Engine.Graphics.Driver;

namespace Lockwork.Engine.Graphics;

public enum Shape { Lines, LineStrip, Triangles, TriangleStrip, Quads }

/// <summary>
/// Drawing at once: each call shows over what was drawn before it. Consecutive small calls leave together
/// as one call to the driver. While no camera renders, nothing is drawn.
/// </summary>
public sealed class Drawing
{
    private readonly Renderer renderer;
    private readonly Batch? batch;
    private readonly List<Matrix4x4> kept = [];
    private readonly FlatVertex[] corners = new FlatVertex[4];
    private Pen pen;
    private Shape shape;
    private int cornerCount;
    private bool oddTriangle;
    private float lineWidth;

    internal Drawing(Renderer renderer, GraphicsCard? card)
    {
        this.renderer = renderer;
        batch = card != null ? new Batch(card) : null;
    }

    /// <summary>The material that the following calls draw with, its values as they are now.</summary>
    public void Use(Material material)
    {
        pen.Material = material;
        pen.Texture = material.MainTexture ?? renderer.White;
        pen.Tint = material.Color.ToVector4();
        pen.Grey = material.Shader.IsGrey ? (ushort)1 : (ushort)0;
        pen.TextureOffset = material.TextureOffset;
        pen.TextureScale = material.TextureScale;
        Color(Graphics.Color.White);
    }

    /// <summary>Draws with the current camera. The mesh's own colours multiply that of the material.</summary>
    public void Mesh(Mesh mesh, in Matrix4x4 matrix, int subMesh = 0)
    {
        if (batch == null || !pen.Ready) return;
        if (pen.Material!.Shader.IsFlat && mesh.CanBeBatched) AddToBatch(mesh, subMesh, matrix * pen.ToClip);
        else
        {
            batch.Flush();
            renderer.DrawNow(new DrawItem(mesh, subMesh, pen.Material, matrix), pen.ToClip);
        }
    }

    /// <summary>Keeps the current matrix and projection for <see cref="Pop"/>.</summary>
    public void Push() => kept.Add(pen.ToClip);

    public void Pop()
    {
        if (kept.Count == 0) throw new InvalidOperationException("There is no matrix to return to.");
        pen.ToClip = kept[^1];
        kept.RemoveAt(kept.Count - 1);
    }

    /// <summary>What follows is first moved by this matrix, then by those given before.</summary>
    public void Multiply(in Matrix4x4 matrix) => pen.ToClip = matrix * pen.ToClip;

    /// <summary>From 0 to 1 on both axes over the whole target, from its bottom left, in place of the camera's view.</summary>
    public void LoadUnitSquare() => pen.ToClip = new Matrix4x4(
        2, 0, 0, 0,
        0, 2, 0, 0,
        0, 0, 0, 0,
        -1, -1, 0, 1);

    /// <param name="lineWidth">Of thin lines, in pixels: a dense display takes more of them for the same line.</param>
    public void Begin(Shape shape, float lineWidth = 1)
    {
        (this.shape, this.lineWidth) = (shape, lineWidth);
        cornerCount = 0;
        oddTriangle = false;
    }

    /// <summary>For the vertices that follow, as is <see cref="TexCoord"/>. White after each <see cref="Use"/>.</summary>
    public void Color(Color color) => pen.CornerTint = new PackedTint(color.ToVector4() * pen.Tint);

    public void TexCoord(float u, float v) => pen.CornerUv = new Vector2(u, v) * pen.TextureScale + pen.TextureOffset;

    public void Vertex(Vector3 point)
    {
        corners[cornerCount++] = new FlatVertex
        {
            Place = Vector4.Transform(point, pen.ToClip),
            Uv = pen.CornerUv,
            Tint = pen.CornerTint,
            Grey = pen.Grey,
        };
        switch (shape)
        {
            case Shape.Lines when cornerCount == 2:
                AddLine();
                cornerCount = 0;
                break;
            case Shape.LineStrip when cornerCount == 2:
                AddLine();
                corners[0] = corners[1];
                cornerCount = 1;
                break;
            case Shape.Triangles when cornerCount == 3:
                AddCorners(3);
                cornerCount = 0;
                break;
            case Shape.TriangleStrip when cornerCount == 3:
                AddCorners(3);
                // The next triangle shares the last two corners; which one goes keeps them all facing one way.
                corners[oddTriangle ? 1 : 0] = corners[2];
                oddTriangle = !oddTriangle;
                cornerCount = 2;
                break;
            case Shape.Quads when cornerCount == 4:
                AddCorners(4);
                cornerCount = 0;
                break;
        }
    }

    public void End() => cornerCount = 0;

    /// <summary>
    /// Has the graphics card begin with what was drawn so far, while the game prepares the rest. Software goes over the
    /// whole screen once more for that: it pays off from about a thousand pictures on.
    /// </summary>
    public void Hurry()
    {
        Flush();
        batch?.Hurry();
    }

    internal void BeginFrame() => batch?.BeginFrame();

    /// <summary>Another camera cuts in, or the first one begins. Gives back what <see cref="Resume"/> needs.</summary>
    internal Pen Interrupt()
    {
        Flush();
        Pen before = pen;
        pen = default;
        return before;
    }

    internal void Resume(in Pen before) => pen = before;

    /// <summary>What <see cref="Return"/> goes back to, whatever a callback leaves behind.</summary>
    internal (Pen Pen, int Kept) Mark() => (pen, kept.Count);

    internal void Return(in (Pen Pen, int Kept) mark)
    {
        pen = mark.Pen;
        if (kept.Count > mark.Kept) kept.RemoveRange(mark.Kept, kept.Count - mark.Kept);
        cornerCount = 0;
    }

    /// <summary>What is drawn from now on is seen by a camera.</summary>
    internal void Start(in Matrix4x4 worldToClip)
    {
        pen.ToClip = worldToClip;
        pen.Seen = true;
    }

    internal void Flush() => batch?.Flush();

    private void AddToBatch(Mesh mesh, int subMesh, Matrix4x4 toClip)
    {
        ReadOnlySpan<Vector3> places = mesh.AllVertices;
        ReadOnlySpan<Vector2> uv = mesh.AllUv;
        ReadOnlySpan<Color> colors = mesh.AllColors;
        ReadOnlySpan<int> triangles = mesh.AllTriangles(subMesh);
        if (triangles.Length == 0) return;

        bool deep = toClip.M14 != 0 || toClip.M24 != 0 || toClip.M34 != 0;
        batch!.Add(pen.Material!.Shader, pen.Texture!, deep, places.Length, triangles.Length,
            out Span<FlatVertex> vertices, out Span<ushort> indices, out int first, out ushort slot);
        var vertex = new FlatVertex { Tint = pen.CornerTint, Slot = slot, Grey = pen.Grey, Uv = pen.TextureOffset };
        for (int i = 0; i < vertices.Length; i++)
        {
            vertex.Place = Vector4.Transform(places[i], toClip);
            if (uv.Length > 0) vertex.Uv = uv[i] * pen.TextureScale + pen.TextureOffset;
            if (colors.Length > 0) vertex.Tint = new PackedTint(colors[i].ToVector4() * pen.Tint);
            vertices[i] = vertex;
        }
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(first + triangles[i]);
    }

    /// <summary>Three corners, or four that go around.</summary>
    private void AddCorners(int count)
    {
        if (batch == null || !pen.Ready) return;
        bool deep = corners[0].Place.W != 1 || corners[1].Place.W != 1 || corners[2].Place.W != 1;
        batch.Add(pen.Material!.Shader, pen.Texture!, deep, count, count == 4 ? 6 : 3,
            out Span<FlatVertex> vertices, out Span<ushort> indices, out int first, out ushort slot);
        for (int i = 0; i < count; i++)
        {
            vertices[i] = corners[i];
            vertices[i].Slot = slot;
        }
        for (int i = 0; i < 3; i++) indices[i] = (ushort)(first + i);
        if (count < 4) return;
        indices[3] = (ushort)first;
        indices[4] = (ushort)(first + 2);
        indices[5] = (ushort)(first + 3);
    }

    /// <summary>Lines are thin rectangles that face the eye, so that they go along with everything else.</summary>
    private void AddLine()
    {
        if (batch == null || !pen.Ready) return;
        FlatVertex from = corners[0], to = corners[1], end = to;
        Shader shader = pen.Material!.Shader;
        if (!CutBehindEye(ref from.Place, to.Place) || !CutBehindEye(ref to.Place, from.Place)) return;

        Vector2 size = renderer.ViewSize;
        float width = shader.LineWidth == 0 ? lineWidth : shader.LineWidth * MathF.Max(lineWidth, size.Y / 720);
        Vector2 along = (OnScreen(to.Place) - OnScreen(from.Place)) * size;
        if (along.LengthSquared() < 1e-12f) return;
        Vector2 side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * width / size;
        float lift = shader.Lift * renderer.DepthOfEye;

        (corners[0], corners[1], corners[2], corners[3]) = (Beside(from, side), Beside(to, side), Beside(to, -side), Beside(from, -side));
        AddCorners(4);
        corners[1] = end;

        static Vector2 OnScreen(Vector4 place) => new Vector2(place.X, place.Y) / place.W;

        FlatVertex Beside(FlatVertex vertex, Vector2 shift)
        {
            vertex.Place += new Vector4(shift * vertex.Place.W, lift, 0);
            return vertex;
        }
    }

    /// <summary>Moves an end that lies behind the eye to just before it; false when the other one lies there too.</summary>
    private static bool CutBehindEye(ref Vector4 end, Vector4 other)
    {
        const float nearest = 1e-4f;
        if (end.W >= nearest) return true;
        if (other.W <= nearest) return false;
        end = Vector4.Lerp(other, end, (other.W - nearest) / (other.W - end.W));
        return true;
    }

    /// <summary>All that a drawing call depends on.</summary>
    internal struct Pen
    {
        public Material? Material;
        public Texture? Texture;
        public Vector4 Tint;
        public Vector2 TextureOffset;
        public Vector2 TextureScale;
        public Matrix4x4 ToClip;
        public PackedTint CornerTint;
        public Vector2 CornerUv;
        public ushort Grey;

        /// <summary>A camera is there to see it.</summary>
        public bool Seen;

        public readonly bool Ready => Seen && Material != null;
    }
}
