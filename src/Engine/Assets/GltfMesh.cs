using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using SharpGLTF.Schema2;
using Gltf = SharpGLTF.Schema2;
using Mesh = Lockwork.Engine.Graphics.Mesh;

namespace Lockwork.Engine.Assets;

/// <summary>Reads a mesh of a glTF file, each of its primitives as a sub-mesh, and has the tree for rays built.</summary>
internal static class GltfMesh
{
    public static Mesh Read(Gltf.Mesh source)
    {
        int count = source.Primitives.Sum(CountOf);
        var vertices = new Vector3[count];
        bool hasNormals = source.Primitives.All(p => p.GetVertexAccessor("NORMAL") != null);
        bool hasUv = source.Primitives.Any(p => p.GetVertexAccessor("TEXCOORD_0") != null);
        bool hasColors = source.Primitives.Any(p => p.GetVertexAccessor("COLOR_0") != null);
        var normals = new Vector3[hasNormals ? count : 0];
        var uv = new Vector2[hasUv ? count : 0];
        var colors = new Color[hasColors ? count : 0];
        Array.Fill(colors, Color.White);
        var triangles = new int[source.Primitives.Count][];
        int start = 0;
        for (int i = 0; i < triangles.Length; i++)
        {
            MeshPrimitive part = source.Primitives[i];
            int length = CountOf(part);
            Read(part, "POSITION", vertices.AsSpan(start, length));
            if (hasNormals) Read(part, "NORMAL", normals.AsSpan(start, length));
            if (hasUv) Read(part, "TEXCOORD_0", uv.AsSpan(start, length));
            if (hasColors) ReadColors(part, colors.AsSpan(start, length));
            triangles[i] = ReadTriangles(part, start, length);
            start += length;
        }
        foreach (ref Vector3 v in vertices.AsSpan()) v = GltfReader.Mirror(v);
        foreach (ref Vector3 n in normals.AsSpan()) n.X = -n.X;
        foreach (ref Vector2 t in uv.AsSpan()) t.Y = 1 - t.Y;

        var mesh = new Mesh(source.Name ?? "");
        mesh.SetVertices(vertices);
        mesh.SetNormals(normals);
        mesh.SetUv(uv);
        mesh.SetColors(colors);
        for (int i = 0; i < triangles.Length; i++) mesh.SetTriangles(triangles[i], i);
        if (!hasNormals) mesh.ComputeNormals();
        mesh.RayTree = TriangleTree.Start(vertices, triangles is [var only] ? only : [.. triangles.SelectMany(t => t)]);
        return mesh;
    }

    private static int CountOf(MeshPrimitive part)
    {
        Accessor places = part.GetVertexAccessor("POSITION");
        // Before memory is taken for them: each needs some of the file.
        if (places.Count > places.SourceBufferView.Content.Count) throw new InvalidDataException("There are fewer vertices than the mesh says.");
        return places.Count;
    }

    private static void Read(MeshPrimitive part, string attribute, Span<Vector3> to)
    {
        Accessor from = part.GetVertexAccessor(attribute);
        if (!TryCopy(from, to)) from.AsVector3Array().ToArray().CopyTo(to);
    }

    private static void Read(MeshPrimitive part, string attribute, Span<Vector2> to)
    {
        if (part.GetVertexAccessor(attribute) is { } from && !TryCopy(from, to)) from.AsVector2Array().ToArray().CopyTo(to);
    }

    private static void ReadColors(MeshPrimitive part, Span<Color> to)
    {
        if (part.GetVertexAccessor("COLOR_0") is not { } from) return;
        IList<Vector4> colors = from.AsColorArray(1);
        for (int i = 0; i < to.Length; i++) to[i] = new Color(colors[i].X, colors[i].Y, colors[i].Z, colors[i].W);
    }

    /// <summary>Plain floats that lie one after the other are taken as they are.</summary>
    private static bool TryCopy<T>(Accessor from, Span<T> to) where T : unmanaged
    {
        int size = Marshal.SizeOf<T>(), stride = from.SourceBufferView.ByteStride;
        if (from.Encoding != EncodingType.FLOAT || from.IsSparse || (stride != 0 && stride != size)) return false;
        MemoryMarshal.Cast<byte, T>(from.SourceBufferView.Content.AsSpan(from.ByteOffset, to.Length * size)).CopyTo(to);
        return true;
    }

    private static int[] ReadTriangles(MeshPrimitive part, int start, int vertexCount)
    {
        int[] corners = part.DrawPrimitiveType == PrimitiveType.TRIANGLES && part.IndexAccessor is { IsSparse: false } plain
            ? ReadNumbers(plain)
            : [.. part.GetTriangleIndices().SelectMany(t => new[] { t.A, t.B, t.C })];
        for (int i = 0; i + 2 < corners.Length; i += 3) (corners[i + 1], corners[i + 2]) = (corners[i + 2], corners[i + 1]);
        foreach (ref int corner in corners.AsSpan())
        {
            if ((uint)corner >= vertexCount) throw new InvalidDataException("A triangle has a corner that isn't there.");
            corner += start;
        }
        return corners;
    }

    private static int[] ReadNumbers(Accessor from)
    {
        ReadOnlySpan<byte> bytes = from.SourceBufferView.Content.AsSpan(from.ByteOffset);
        if (from.Count > bytes.Length) throw new InvalidDataException("There are fewer triangles than the mesh says.");
        var numbers = new int[from.Count - from.Count % 3];
        switch (from.Encoding)
        {
            case EncodingType.UNSIGNED_INT:
                MemoryMarshal.Cast<byte, int>(bytes)[..numbers.Length].CopyTo(numbers);
                break;
            case EncodingType.UNSIGNED_SHORT:
                ReadOnlySpan<ushort> shorts = MemoryMarshal.Cast<byte, ushort>(bytes);
                for (int i = 0; i < numbers.Length; i++) numbers[i] = shorts[i];
                break;
            default:
                for (int i = 0; i < numbers.Length; i++) numbers[i] = bytes[i];
                break;
        }
        return numbers;
    }
}
