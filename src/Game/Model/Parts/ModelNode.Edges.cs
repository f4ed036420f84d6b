using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// The ink lines along a part's edges, which outline it when it is pointed out.
public partial class ModelNode
{
    private const uint PointMark = 0xABCD0003, LineMark = 0xABCD0004;

    public EdgeBits EdgeBits { get; private set; }

    /// <summary>0 to 1, for lines that fade.</summary>
    public float EdgeAlpha { get; set; } = 1;

    /// <summary>In the node's own space.</summary>
    public Vector3[] EdgeVertices { get; private set; } = [];

    /// <summary>Two for each line.</summary>
    public ushort[] EdgeIndices { get; private set; } = [];

    public void SetEdgeBits(EdgeBits bits) => EdgeBits |= bits;

    public void ClearEdgeBits(EdgeBits bits) => EdgeBits &= ~bits;

    /// <summary>Reads over the lines of a part that the model doesn't have.</summary>
    public static bool SkipEdgeData(BinaryReader reader) => ReadLines(reader, out _, out _);

    /// <summary>The lines were drawn about another origin: the corner of their box goes to the corner of the mesh's box.</summary>
    public bool ReadEdgeData(BinaryReader reader, in Bounds mesh)
    {
        if (!ReadLines(reader, out Vector3[] points, out ushort[] ends)) return false;
        Vector3 corner = new(1e38f);
        foreach (Vector3 point in points) corner = Vector3.Min(corner, point);
        foreach (ref Vector3 point in points.AsSpan()) point += mesh.Min - corner;
        EdgeVertices = points;
        EdgeIndices = ends;
        return true;
    }

    public void ShareEdges(ModelNode other) => (EdgeVertices, EdgeIndices) = (other.EdgeVertices, other.EdgeIndices);

    /// <summary>Over the finished picture, with the material that is in use.</summary>
    public void DrawEdges()
    {
        if (!UiManager.Instance.DrawEdges || EdgeIndices.Length == 0) return;
        Drawing draw = Host.Draw;
        draw.Push();
        draw.Multiply(Transform.LocalToWorld);
        draw.Begin(Shape.Lines, ScreenRenderer.UiScale);
        draw.Color(Scene.Looks.GetOutlineColor(EdgeBits, EdgeAlpha));
        foreach (ushort end in EdgeIndices) draw.Vertex(EdgeVertices[end]);
        draw.End();
        draw.Pop();
    }

    /// <summary>Reads how many things follow; throws when the data can't hold so many of this size.</summary>
    internal static int ReadCount(BinaryReader reader, int size)
    {
        uint count = reader.ReadUInt32();
        long left = reader.BaseStream.Length - reader.BaseStream.Position;
        return count <= left / size ? (int)count : throw new EndOfStreamException($"{count} things of {size} bytes don't fit into {left} bytes.");
    }

    /// <summary>False for data of another kind; throws when it ends early.</summary>
    private static bool ReadLines(BinaryReader reader, out Vector3[] points, out ushort[] ends)
    {
        points = [];
        ends = [];
        if (!ReadMark(reader, PointMark)) return false;
        points = new Vector3[ReadCount(reader, size: 12)];
        // The file's x runs against the game's.
        foreach (ref Vector3 point in points.AsSpan()) point = new(-reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

        if (!ReadMark(reader, LineMark)) return false;
        ends = new ushort[ReadCount(reader, size: 2)];
        foreach (ref ushort end in ends.AsSpan()) end = reader.ReadUInt16();
        int count = points.Length;
        ends = [.. ends.Chunk(2).Where(line => line.Length == 2 && line[0] < count && line[1] < count).SelectMany(line => line)];
        return true;
    }

    private static bool ReadMark(BinaryReader reader, uint mark)
    {
        if (reader.ReadUInt32() == mark) return true;
        AppLog.LogError($"Edge lines lack their mark {mark:X}");
        return false;
    }
}
