using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;

namespace Lockwork.Content.Modelling;

/// <summary>Writes a tree of parts as a glTF binary with one clip.</summary>
public sealed class GlbWriter(string clip, int frameRate, int frames)
{
    /// <summary>Ending of the name of a material's second picture.</summary>
    private const string ReliefSuffix = "_relief";

    private readonly ModelRoot model = ModelRoot.CreateModel();
    private readonly Dictionary<string, Material> materials = [];

    public byte[] Write(Part root, IReadOnlyList<Skin> skins)
    {
        foreach (Skin skin in skins) AddMaterial(skin);
        var nodes = new List<(Part Part, Node Node)>();
        AddNode(root, model.UseScene("model").CreateNode(root.Name), nodes);
        AddClip(nodes);
        model.MergeBuffers();
        return model.WriteGLB().ToArray();
    }

    private void AddMaterial(Skin skin)
    {
        Material material = model.CreateMaterial(skin.Name);
        material.InitializePBRMetallicRoughness("BaseColor");
        MaterialChannel colour = material.FindChannel("BaseColor")!.Value;
        colour.SetTexture(0, AddPicture(skin.TextureName, skin.Picture));
        if (skin.Relief != null) material.FindChannel("Occlusion")!.Value.SetTexture(0, AddPicture(skin.TextureName + ReliefSuffix, skin.Relief));
        material.Extras = new JsonObject { ["shader"] = skin.Shader, ["metallic"] = skin.Metallic, ["roughness"] = skin.Roughness };
        materials.Add(skin.Name, material);
    }

    private Image AddPicture(string name, byte[] picture)
    {
        Image image = model.CreateImage(name);
        image.Content = new MemoryImage(picture);
        return image;
    }

    private void AddNode(Part part, Node node, List<(Part, Node)> nodes)
    {
        nodes.Add((part, node));
        node.LocalTransform = new AffineTransform(Vector3.One, part.Place.Turn * part.Lie, RestOffset(part) + part.Place.Move);
        if (part.Mesh != null) node.Mesh = AddMesh(part);
        foreach (Part child in part.Children) AddNode(child, node.CreateNode(child.Name), nodes);
    }

    private static Vector3 RestOffset(Part part) => part.Pivot - (part.Parent?.Pivot ?? Vector3.Zero);

    private SharpGLTF.Schema2.Mesh AddMesh(Part part)
    {
        SharpGLTF.Schema2.Mesh result = model.CreateMesh(part.Name);
        Mesh mesh = part.Mesh!;
        foreach (var group in Enumerable.Range(0, mesh.Triangles).GroupBy(part.SkinOf))
        {
            var numbers = new Dictionary<(Vector3, Vector3, Vector2), ushort>();
            var indices = new List<ushort>();
            foreach (int corner in group.SelectMany(i => new[] { i * 3, i * 3 + 1, i * 3 + 2 }))
            {
                var key = (part.ToLocal(mesh.Corners[corner].Position), Vector3.Transform(mesh.Corners[corner].Normal, Quaternion.Conjugate(part.Lie)), mesh.Texture[corner]);
                if (!numbers.TryGetValue(key, out ushort number)) numbers.Add(key, number = checked((ushort)numbers.Count));
                indices.Add(number);
            }
            MeshPrimitive primitive = result.CreatePrimitive();
            AddValues<Vector3>(primitive, "POSITION", DimensionType.VEC3, [.. numbers.Keys.Select(key => key.Item1)]);
            AddValues<Vector3>(primitive, "NORMAL", DimensionType.VEC3, [.. numbers.Keys.Select(key => key.Item2)]);
            AddValues<Vector2>(primitive, "TEXCOORD_0", DimensionType.VEC2, [.. numbers.Keys.Select(key => key.Item3)]);
            Accessor accessor = model.CreateAccessor();
            accessor.SetIndexData(View(indices.ToArray(), BufferMode.ELEMENT_ARRAY_BUFFER), 0, indices.Count, IndexEncodingType.UNSIGNED_SHORT);
            primitive.SetIndexAccessor(accessor);
            primitive.Material = materials[group.Key];
        }
        return result;
    }

    private void AddValues<T>(MeshPrimitive primitive, string name, DimensionType dimension, T[] values) where T : unmanaged
    {
        Accessor accessor = model.CreateAccessor();
        accessor.SetVertexData(View(values, BufferMode.ARRAY_BUFFER), 0, values.Length, new AttributeFormat(dimension));
        primitive.SetVertexAccessor(name, accessor);
    }

    private BufferView View<T>(T[] values, BufferMode use) where T : unmanaged =>
        model.UseBufferView(MemoryMarshal.AsBytes(values.AsSpan()).ToArray(), target: use);

    private void AddClip(List<(Part Part, Node Node)> nodes)
    {
        Animation animation = model.CreateAnimation(clip);
        animation.Extras = new JsonObject { ["frameRate"] = frameRate, ["frames"] = frames };
        foreach (var (part, node) in nodes)
        {
            if (part.Keys.Count == 0) continue;
            var all = new SortedDictionary<float, Pose>(part.Keys);
            // From the first frame to the last, so that the clip has its full length.
            all.TryAdd(0, Pose.Rest);
            all.TryAdd(frames, all.Last().Value);
            animation.CreateTranslationChannel(node, all.ToDictionary(key => Seconds(key.Key), key => RestOffset(part) + key.Value.Move));
            if (all.Values.Any(pose => !pose.Turn.IsIdentity))
                animation.CreateRotationChannel(node, all.ToDictionary(key => Seconds(key.Key), key => key.Value.Turn * part.Lie));
            if (all.Values.Any(pose => pose.Length != 1))
                animation.CreateScaleChannel(node, all.ToDictionary(key => Seconds(key.Key), key => new Vector3(key.Value.Length, 1, 1)));
        }
    }

    private float Seconds(float frame) => frame / frameRate;
}
