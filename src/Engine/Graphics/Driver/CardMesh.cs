using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>The card's copy of a mesh.</summary>
internal sealed unsafe class CardMesh : CardObject
{
    private readonly uint array;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private (int Start, int Count)[] subMeshes = [];
    private bool wideIndices;

    public CardMesh(GraphicsCard card, Mesh mesh) : base(card)
    {
        GL gl = card.Gl;
        array = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        indexBuffer = gl.GenBuffer();
        Card.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Declare(0, 3, VertexAttribPointerType.Float, false, nameof(Vertex.Place));
        Declare(1, 3, VertexAttribPointerType.Short, true, nameof(Vertex.Normal));
        Declare(2, 2, VertexAttribPointerType.Float, false, nameof(Vertex.Uv));
        Declare(3, 4, VertexAttribPointerType.UnsignedShort, false, nameof(Vertex.Color));
        Fill(mesh, triangles: true);
    }

    /// <summary>Sends the mesh as it is now; some change in each frame.</summary>
    /// <param name="triangles">False when only the vertices have changed.</param>
    public void Fill(Mesh mesh, bool triangles)
    {
        Card.BindVertexArray(array);
        FillVertices(mesh);
        if (!triangles) return;
        wideIndices = mesh.VertexCount > ushort.MaxValue + 1;
        subMeshes = FillIndices(mesh);
    }

    public void Draw(int subMesh)
    {
        // Lists of materials may be longer than the mesh has parts, or it was filled anew since.
        (int start, int count) = (uint)subMesh < (uint)subMeshes.Length ? subMeshes[subMesh] : default;
        if (count == 0) return;
        Card.BindVertexArray(array);
        Card.Gl.DrawElements(PrimitiveType.Triangles, (uint)count,
            wideIndices ? DrawElementsType.UnsignedInt : DrawElementsType.UnsignedShort,
            (void*)(start * (wideIndices ? sizeof(uint) : sizeof(ushort))));
        Card.DrawCalls++;
    }

    public override void Delete()
    {
        Card.ForgetVertexArray(array);
        Card.Gl.DeleteVertexArray(array);
        Card.Gl.DeleteBuffer(vertexBuffer);
        Card.Gl.DeleteBuffer(indexBuffer);
    }

    private void FillVertices(Mesh mesh)
    {
        ReadOnlySpan<Vector3> places = mesh.AllVertices;
        ReadOnlySpan<Vector3> normals = mesh.AllNormals;
        ReadOnlySpan<Vector2> uv = mesh.AllUv;
        ReadOnlySpan<Color> colors = mesh.AllColors;
        Vertex[] vertices = ArrayPool<Vertex>.Shared.Rent(places.Length);
        for (int i = 0; i < places.Length; i++)
        {
            vertices[i] = new Vertex
            {
                Place = places[i],
                Normal = normals.Length > 0 ? Pack(normals[i]) : default,
                Uv = uv.Length > 0 ? uv[i] : default,
                Color = colors.Length > 0 ? new PackedTint(colors[i]) : PackedTint.White,
            };
        }
        GL gl = Card.Gl;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        fixed (Vertex* first = vertices)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(places.Length * sizeof(Vertex)), first, BufferUsageARB.StaticDraw);
        ArrayPool<Vertex>.Shared.Return(vertices);
    }

    private (int, int)[] FillIndices(Mesh mesh)
    {
        var parts = new (int, int)[mesh.SubMeshCount];
        int total = 0;
        for (int i = 0; i < parts.Length; i++)
        {
            int count = mesh.AllTriangles(i).Length;
            parts[i] = (total, count);
            total += count;
        }
        GL gl = Card.Gl;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        int size = wideIndices ? sizeof(int) : sizeof(ushort);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(total * size), null, BufferUsageARB.StaticDraw);
        for (int i = 0; i < parts.Length; i++)
        {
            ReadOnlySpan<int> indices = mesh.AllTriangles(i);
            nint offset = parts[i].Item1 * size;
            if (wideIndices) Send(indices, offset);
            else Send(Narrow(indices), offset);
        }
        return parts;

        void Send<T>(ReadOnlySpan<T> indices, nint offset) where T : unmanaged
        {
            fixed (T* first = indices)
                gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, offset, (nuint)(indices.Length * sizeof(T)), first);
        }

        static ReadOnlySpan<ushort> Narrow(ReadOnlySpan<int> indices)
        {
            var narrow = new ushort[indices.Length];
            for (int i = 0; i < narrow.Length; i++) narrow[i] = (ushort)indices[i];
            return narrow;
        }
    }

    private void Declare(uint attribute, int count, VertexAttribPointerType type, bool normalised, string field)
    {
        Card.Gl.EnableVertexAttribArray(attribute);
        Card.Gl.VertexAttribPointer(attribute, count, type, normalised, (uint)sizeof(Vertex), (void*)Marshal.OffsetOf<Vertex>(field));
    }

    private static PackedNormal Pack(Vector3 normal) => new(
        (short)(normal.X * short.MaxValue), (short)(normal.Y * short.MaxValue), (short)(normal.Z * short.MaxValue), 0);

    private readonly record struct PackedNormal(short X, short Y, short Z, short Padding);

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    private struct Vertex
    {
        public Vector3 Place;
        public PackedNormal Normal;
        public Vector2 Uv;
        public PackedTint Color;
    }
}
