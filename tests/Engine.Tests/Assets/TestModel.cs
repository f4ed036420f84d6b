/*
 * Builds glTF files in memory for the tests that read models. Write assembles the chest through
 * SharpGLTF: materials first, then nodes with box meshes, then the clip, and last the binary form.
 * WriteChain puts its bytes together by hand and yields a bare chain of nodes. Tests compare
 * against the sizes, key times and node order used here, so these belong together with their
 * expectations.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;
using SkiaSharp;

namespace Lockwork.Engine.Tests.Assets;

/// <summary>
/// Writes a chest as a glTF file, as other programs would: <c>body</c> holds <c>lid</c>, which holds <c>gem</c>, right of the
/// middle, with a <c>spark</c> at it. Its clip <c>open</c> turns the lid up by 90 degrees in 20 frames of 25 a second, and
/// then rests for 5. The gem grows in the moment when the lid is up; the spark swings up and down softly.
/// </summary>
internal static class TestModel
{
    /// <summary>Where things hang, in the file's right-handed world. The front looks along z.</summary>
    public static readonly Vector3 Hinge = new(0, 1, -1.5f), Gem = new(1, 0.2f, 3);

    public static byte[] Write()
    {
        var file = ModelRoot.CreateModel();
        Material wood = AddMaterial(file, "wood", new Vector4(0.7f, 0.4f, 0.2f, 1), metallic: 0, roughness: 0.5f);
        wood.FindChannel("BaseColor")!.Value.SetTexture(0, file.CreateImage("planks").WithPicture());
        Material ruby = AddMaterial(file, "ruby", new Vector4(0.9f, 0.1f, 0.2f, 1), metallic: 1, roughness: 0.25f);
        // Extras are the file's free fields, from which the reader takes the shader and further
        // material values. The rim has three numbers on purpose of the test for a missing fourth.
        ruby.Extras = new JsonObject { ["shader"] = "model/clear", ["shine"] = 0.5, ["rim"] = new JsonArray(1, 0, 0.5) };

        // The body is created first and becomes node 0, the lid node 1. The test that makes a node
        // its own child searches for exactly that link.
        Node body = file.UseScene(0).CreateNode("body");
        body.Mesh = AddBox(file, "body", new Vector3(-2, -1, -1.5f), new Vector3(2, 1, 1.5f), wood);
        // The hinge is the upper back edge of the body, and the lid's box starts at z = 0, so
        // turning the node swings the lid about that edge.
        Node lid = body.CreateNode("lid").At(Hinge);
        lid.Mesh = AddBox(file, "lid", new Vector3(-2, 0, 0), new Vector3(2, 0.4f, 3), wood);
        Node gem = lid.CreateNode("gem").At(Gem);
        gem.Mesh = AddBox(file, "gem", new Vector3(-0.3f), new Vector3(0.3f), ruby);

        SharpGLTF.Schema2.Animation open = file.CreateAnimation("open");
        // The keys end at frame 20, so the 5 frames of rest are known only from this count.
        open.Extras = new JsonObject { ["frameRate"] = 25, ["frames"] = 25 };
        // A turn of -90 degrees about x carries the z axis to y, which lifts the front edge.
        open.CreateRotationChannel(lid, new Dictionary<float, Quaternion>
        {
            [0] = Quaternion.Identity,
            [0.8f] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2),
        });
        // Not linear means that the value jumps at its key. In float, 20 * 0.04f falls one step
        // below 0.8f, so the key is not exactly at the time of frame 20.
        open.CreateScaleChannel(gem, new Dictionary<float, Vector3> { [0] = Vector3.One, [20 * 0.04f] = new(1.5f) }, linear: false);
        // Each key holds the incoming tangent, the value and the outgoing tangent. Zero tangents
        // make the spark rest for a moment at every key.
        open.CreateTranslationChannel(gem.CreateNode("spark"), new Dictionary<float, (Vector3, Vector3, Vector3)>
        {
            [0] = (Vector3.Zero, Vector3.Zero, Vector3.Zero),
            [0.4f] = (Vector3.Zero, Vector3.UnitY, Vector3.Zero),
            [0.8f] = (Vector3.Zero, Vector3.Zero, Vector3.Zero),
        });
        return file.WriteGLB().ToArray();
    }

    /// <summary>Each node hangs below the one before.</summary>
    public static byte[] WriteChain(int length)
    {
        // Node i - 1 names node i as its child and the last has none. Length 3 gives children [1],
        // children [2] and an empty node.
        string nodes = string.Join(",", Enumerable.Range(1, length - 1).Select(i => $"{{\"children\":[{i}]}}").Append("{}"));
        byte[] text = Encoding.UTF8.GetBytes($"{{\"asset\":{{\"version\":\"2.0\"}},\"scenes\":[{{\"nodes\":[0]}}],\"nodes\":[{nodes}]}}");
        // The sum is taken before the mask, which rounds the length up to a multiple of 4: 101
        // becomes 104.
        Array.Resize(ref text, text.Length + 3 & ~3);
        // Resize fills up with zeros, but JSON has to be padded with spaces. The loop runs back
        // from the end and stops at the closing brace.
        for (int i = text.Length; text[i - 1] == 0; i--) text[i - 1] = (byte)' ';
        // Twelve bytes of file header and eight of chunk header make the 20 that the total length
        // adds to the text.
        int[] head = [0x46546C67, 2, 20 + text.Length, text.Length, 0x4E4F534A];
        return [.. MemoryMarshal.AsBytes(head.AsSpan()), .. text];
    }

    private static Node At(this Node node, Vector3 place)
    {
        node.LocalTransform = new AffineTransform(Vector3.One, Quaternion.Identity, place);
        return node;
    }

    private static Image WithPicture(this Image image)
    {
        using var bitmap = new SKBitmap(4, 4);
        // Whole rows take turns, two white and two silver.
        for (int i = 0; i < 16; i++) bitmap.SetPixel(i % 4, i / 4, i / 4 % 2 == 0 ? SKColors.White : SKColors.Silver);
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        image.Content = png.ToArray();
        return image;
    }

    private static Material AddMaterial(ModelRoot file, string name, Vector4 color, float metallic, float roughness)
    {
        Material material = file.CreateMaterial(name);
        material.InitializePBRMetallicRoughness("BaseColor");
        MaterialChannel look = material.FindChannel("BaseColor")!.Value, surface = material.FindChannel("MetallicRoughness")!.Value;
        look.Color = color;
        // Whatever is not the metallic factor gets the roughness, which suits a channel with just
        // these two parameters.
        foreach (IMaterialParameter parameter in surface.Parameters) parameter.Value = parameter.Name == "MetallicFactor" ? metallic : roughness;
        return material;
    }

    /// <summary>Six sides of four vertices each; v counts from the top of the picture.</summary>
    private static Mesh AddBox(ModelRoot file, string name, Vector3 min, Vector3 max, Material material)
    {
        var points = new List<Vector3>();
        var normals = new List<Vector3>();
        var uv = new List<Vector2>();
        var indices = new List<int>();
        for (int side = 0; side < 6; side++)
        {
            // Sides 0 and 1 face along plus and minus x, 2 and 3 along y, 4 and 5 along z. The
            // sign also goes into right, so that right x up equals the normal and the corners run
            // anticlockwise seen from outside. Side 3 has right -z and up x, whose product is -y.
            int axis = side / 2;
            float sign = side % 2 == 0 ? 1 : -1;
            Vector3 normal = default, right = default, up = default;
            normal[axis] = sign;
            right[(axis + 1) % 3] = sign;
            up[(axis + 2) % 3] = 1;
            int first = points.Count;
            foreach ((float x, float y) in new[] { (-1f, -1f), (1f, -1f), (1f, 1f), (-1f, 1f) })
            {
                // The middle plus or minus half the size on each axis. For the top of the lid the
                // first corner is (0, 0.2, 1.5) + (-1, 1, -1) * (2, 0.2, 1.5) = (-2, 0.4, 0).
                points.Add((min + max) / 2 + (normal + right * x + up * y) * (max - min) / 2);
                normals.Add(normal);
                uv.Add(new Vector2((x + 1) / 2, (1 - y) / 2));
            }
            // Two triangles share the diagonal from the first to the third corner. Corners are not
            // shared between sides, because each side needs its own normals.
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        Mesh mesh = file.CreateMesh(name);
        MeshPrimitive part = mesh.CreatePrimitive();
        part.Material = material;
        part.SetVertexAccessor("POSITION", Vertices(points, DimensionType.VEC3));
        part.SetVertexAccessor("NORMAL", Vertices(normals, DimensionType.VEC3));
        part.SetVertexAccessor("TEXCOORD_0", Vertices(uv, DimensionType.VEC2));
        Accessor corners = file.CreateAccessor();
        corners.SetIndexData(file.UseBufferView(Bytes(indices), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, indices.Count, IndexEncodingType.UNSIGNED_INT);
        part.SetIndexAccessor(corners);
        return mesh;

        Accessor Vertices<T>(List<T> values, DimensionType dimensions) where T : unmanaged
        {
            Accessor accessor = file.CreateAccessor();
            BufferView view = file.UseBufferView(Bytes(values), 0, null, 0, BufferMode.ARRAY_BUFFER);
            accessor.SetVertexData(view, 0, values.Count, new AttributeFormat(dimensions));
            return accessor;
        }

        // Takes the values as they lie in memory, hence unmanaged types only, and copies them, so
        // the buffer does not depend on the list.
        static byte[] Bytes<T>(List<T> values) where T : unmanaged => MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(values)).ToArray();
    }
}
