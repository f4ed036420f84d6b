using System.Numerics;
using System.Text;

namespace Lockwork.Content.Modelling;

/// <summary>Writes the ink lines of a model's parts in the game's binary form. Its x runs like a glTF file's, against the game's.</summary>
public static class EdgePack
{
    private const uint FileMark = 0xABCD0001, PartMark = 0xABCD0002, PointMark = 0xABCD0003, LineMark = 0xABCD0004;

    public static byte[] Write(IReadOnlyList<Part> parts)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(FileMark);
        writer.Write(parts.Count);
        foreach (Part part in parts) WritePart(writer, part);
        writer.Flush();
        return stream.ToArray();
    }

    private static void WritePart(BinaryWriter writer, Part part)
    {
        // The reader lays the corner of the lines' box on the corner of the mesh's box: a point of its own pins it there.
        Vector3 corner = part.ToLocal(part.Mesh!.Corners[0].Position);
        foreach (MeshCorner c in part.Mesh.Corners)
        {
            Vector3 place = part.ToLocal(c.Position);
            corner = new Vector3(Math.Max(corner.X, place.X), Math.Min(corner.Y, place.Y), Math.Min(corner.Z, place.Z));
        }

        var numbers = new Dictionary<Vector3, ushort> { [corner] = 0 };
        var lines = new List<ushort>();
        foreach (var (from, to) in part.Mesh.Lines)
        {
            lines.Add(Number(part.ToLocal(from)));
            lines.Add(Number(part.ToLocal(to)));
        }

        writer.Write(PartMark);
        writer.Write(part.Path.Length);
        writer.Write(Encoding.ASCII.GetBytes(part.Path + "\0"));
        writer.Write(PointMark);
        writer.Write(numbers.Count);
        foreach (Vector3 point in numbers.Keys)
        {
            writer.Write(point.X);
            writer.Write(point.Y);
            writer.Write(point.Z);
        }
        writer.Write(LineMark);
        writer.Write(lines.Count);
        foreach (ushort number in lines) writer.Write(number);

        ushort Number(Vector3 point)
        {
            if (!numbers.TryGetValue(point, out ushort number)) numbers.Add(point, number = checked((ushort)numbers.Count));
            return number;
        }
    }
}
