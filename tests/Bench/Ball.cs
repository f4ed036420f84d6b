/*
 * Computes the points and triangles of a test model, and writes them as a binary glTF file with a
 * turning animation. Grid walks the ball row by row from pole to pole; Points and Triangles both
 * rely on that order, so they can only change together.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Lockwork.Bench;

/// <summary>A dented ball of 100,000 triangles that turns, in 50,625 vertices: the peer can't have more than 65,535.</summary>
internal static class Ball
{
    /// <summary>
    /// 224 * 224 squares of two triangles make 100,352; 225 * 225 corners make 50,625.
    /// </summary>
    private const int Side = 224;

    public static readonly Vector3[] Points = [.. Grid((u, v) => Direction(u, v) * Height(u, v))];

    /// <summary>Counter-clockwise in a right-handed world, as in a file.</summary>
    public static readonly int[] Triangles = [.. Enumerable.Range(0, Side * Side).SelectMany(static i =>
    {
        // A row has 225 points, one more than its squares: i = 225 is row 1, column 1, so corner
        // is 226 and above 451.
        int corner = i / Side * (Side + 1) + i % Side, above = corner + Side + 1;
        return new[] { corner, corner + 1, above + 1, corner, above + 1, above };
    })];

    public static void WriteGltf(string path)
    {
        var file = ModelRoot.CreateModel();
        Material material = file.CreateMaterial("dented");
        material.InitializePBRMetallicRoughness("BaseColor");
        Mesh mesh = file.CreateMesh("ball");
        MeshPrimitive part = mesh.CreatePrimitive();
        part.Material = material;
        part.SetVertexAccessor("POSITION", Vertices(Points));
        // Normals of a smooth ball: the dents don't tilt them.
        part.SetVertexAccessor("NORMAL", Vertices([.. Grid(Direction)]));
        Accessor corners = file.CreateAccessor();
        // Triangles holds ints, so the indices are written with 32 bits.
        corners.SetIndexData(file.UseBufferView(Bytes(Triangles), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, Triangles.Length, IndexEncodingType.UNSIGNED_INT);
        part.SetIndexAccessor(corners);
        Node ball = file.UseScene(0).CreateNode("ball");
        ball.Mesh = mesh;
        file.CreateAnimation("turn").CreateRotationChannel(ball, new Dictionary<float, Quaternion>
        {
            [0] = Quaternion.Identity,
            [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 2),
        });
        File.WriteAllBytes(path, file.WriteGLB());

        Accessor Vertices(Vector3[] values)
        {
            Accessor accessor = file.CreateAccessor();
            accessor.SetVertexData(file.UseBufferView(Bytes(values), 0, null, 0, BufferMode.ARRAY_BUFFER), 0, values.Length, new AttributeFormat(DimensionType.VEC3));
            return accessor;
        }

        static byte[] Bytes<T>(T[] values) where T : unmanaged => MemoryMarshal.AsBytes(values.AsSpan()).ToArray();
    }

    /// <summary>
    /// The last column repeats the place of the first, which closes the ball.
    /// </summary>
    private static IEnumerable<Vector3> Grid(Func<float, float, Vector3> at) =>
        from row in Enumerable.Range(0, Side + 1)
        from column in Enumerable.Range(0, Side + 1)
        select at(column * MathF.Tau / Side, row * MathF.PI / Side);

    private static Vector3 Direction(float u, float v) =>
        new(MathF.Sin(v) * MathF.Cos(u), -MathF.Cos(v), -MathF.Sin(v) * MathF.Sin(u));

    /// <summary>
    /// Between 9 and 11. Whole factors let the seam meet, and both poles get 10.
    /// </summary>
    private static float Height(float u, float v) => 10 + MathF.Sin(u * 9) * MathF.Sin(v * 7);
}
