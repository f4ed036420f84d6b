using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using Gltf = SharpGLTF.Schema2;
using Material = Lockwork.Engine.Graphics.Material;
using Mesh = Lockwork.Engine.Graphics.Mesh;
using Texture = Lockwork.Engine.Graphics.Texture;

namespace Lockwork.Engine.Assets;

/// <summary>
/// Turns a glTF binary file into a model of ours. Its world is right-handed, with front faces counter-clockwise and v
/// growing downwards: x is mirrored, triangles and v are turned round. Throws when the file is damaged.
/// </summary>
internal sealed class GltfReader(ReadOnlyMemory<byte> bytes, string name)
{
    private const string UsualShader = "model/lit";

    /// <summary>More than any model needs; a damaged one could hang its nodes so deep that no stack holds them.</summary>
    private const int DeepestNode = 200;

    /// <summary>What the pictures of a model may take in memory; for a while, the graphics card's copies take as much again.</summary>
    private const long MostBytes = 192 << 20;

    /// <summary>Nothing lies, reaches or moves so far but in a damaged file, and the camera would follow it.</summary>
    private const float Farthest = 1e6f;

    private readonly ModelRoot file = ModelRoot.ParseGLB(Segment(bytes), new ReadSettings { Validation = ValidationMode.Skip });
    private readonly Dictionary<Gltf.Node, string> paths = [];
    private readonly Dictionary<Gltf.Mesh, Mesh> meshes = [];
    private Texture?[] textures = [];
    private Material[] materials = [];

    public ModelAsset Read()
    {
        textures = ReadTextures();
        materials = [.. file.LogicalMaterials.Select(ReadMaterial), Material.Create(UsualShader)!];
        return new ModelAsset
        {
            Name = name,
            Root = ReadTree(),
            Textures = [.. textures.OfType<Texture>()],
            Materials = materials,
            Clips = [.. file.LogicalAnimations.Select(a => GltfClip.Read(a, paths))],
        };
    }

    private static ArraySegment<byte> Segment(ReadOnlyMemory<byte> bytes) =>
        MemoryMarshal.TryGetArray(bytes, out ArraySegment<byte> segment) ? segment : bytes.ToArray();

    /// <summary>Each picture is decoded on a thread of its own.</summary>
    private Texture?[] ReadTextures()
    {
        if (file.LogicalImages.Sum(image => Texture.SizeOf(image.Content.Content.Span)) > MostBytes)
            throw new InvalidDataException("Its pictures are too large.");
        var textures = new Texture?[file.LogicalImages.Count];
        Parallel.For(0, textures.Length, i =>
        {
            Image image = file.LogicalImages[i];
            bool repeat = file.LogicalTextures.FirstOrDefault(t => t.PrimaryImage == image)?.Sampler?.WrapS != TextureWrapMode.CLAMP_TO_EDGE;
            textures[i] = Texture.Decode(image.Content.Content.Span, mipmaps: true, repeat);
            if (textures[i] is { } texture)
            {
                texture.Name = image.Name ?? "";
                // Nobody reads them: what a player paints lies beside them.
                texture.Apply(keepReadable: false);
            }
            else Host.Log.Error($"The picture {image.Name} in the model {name} is damaged.");
        });
        return textures;
    }

    /// <summary>
    /// The file's own data about a material goes to ours: <c>shader</c> is the shader's name, numbers and lists of up to
    /// four numbers are values for it.
    /// </summary>
    private Material ReadMaterial(Gltf.Material source)
    {
        var extras = source.Extras as JsonObject;
        string shader = extras?["shader"]?.GetValue<string>()
            ?? (source.Unlit ? "model/marker" : source.Alpha == AlphaMode.BLEND ? "model/clear" : UsualShader);
        Material material = Material.Create(shader) ?? Material.Create(UsualShader)!;
        material.Name = source.Name ?? "";
        if (source.FindChannel("BaseColor") is { } channel)
        {
            material.Color = Color.FromVector4(channel.Color);
            material.MainTexture = channel.Texture?.PrimaryImage is { } image ? textures[image.LogicalIndex] : null;
        }
        // Grey: what paint leaves of the surface's light and dark.
        if (source.FindChannel("Occlusion")?.Texture?.PrimaryImage is { } relief) material.SetTexture("reliefTexture", textures[relief.LogicalIndex]);
        foreach (IMaterialParameter parameter in source.FindChannel("MetallicRoughness")?.Parameters ?? [])
        {
            if (parameter.Name == "MetallicFactor") material.SetFloat("metallic", (float)parameter.Value);
            if (parameter.Name == "RoughnessFactor") material.SetFloat("roughness", (float)parameter.Value);
        }
        foreach ((string key, JsonNode? value) in extras ?? [])
        {
            if (value is JsonArray { Count: <= 4 } list)
            {
                Vector4 vector = default;
                for (int i = 0; i < list.Count; i++) vector[i] = list[i]!.GetValue<float>();
                material.SetVector(key, vector);
            }
            else if (value?.GetValueKind() == JsonValueKind.Number)
            {
                material.SetFloat(key, value.GetValue<float>());
            }
        }
        return material;
    }

    private ModelAsset.Node ReadTree()
    {
        var tops = (file.DefaultScene ?? file.LogicalScenes[0]).VisualChildren.ToArray();
        // Some programs put an empty node around the whole model: that is the model's root itself.
        return tops is [{ Mesh: null } top]
            ? ReadNode(top, "", 0)
            : new ModelAsset.Node(name) { Children = [.. tops.Select(t => ReadNode(t, NameOf(t), 1))] };
    }

    private ModelAsset.Node ReadNode(Gltf.Node node, string path, int depth)
    {
        if (depth > DeepestNode) throw new InvalidDataException("The nodes hang too deep.");
        // A damaged file may hang a node below itself.
        if (!paths.TryAdd(node, path)) throw new InvalidDataException($"The node {path} lies in two places.");

        SharpGLTF.Transforms.AffineTransform pose = node.LocalTransform.GetDecomposed();
        return new ModelAsset.Node(NameOf(node))
        {
            Position = Mirror(pose.Translation),
            Rotation = Mirror(pose.Rotation),
            Scale = Checked(pose.Scale),
            Mesh = node.Mesh != null ? MeshOf(node.Mesh) : null,
            Materials = node.Mesh != null
                ? [.. node.Mesh.Primitives.Select(p => materials[p.Material?.LogicalIndex ?? file.LogicalMaterials.Count])]
                : [],
            Children = [.. node.VisualChildren.Select(c => ReadNode(c, path == "" ? NameOf(c) : $"{path}/{NameOf(c)}", depth + 1))],
        };
    }

    private static string NameOf(Gltf.Node node) => node.Name ?? $"node{node.LogicalIndex}";

    private Mesh MeshOf(Gltf.Mesh source)
    {
        if (!meshes.TryGetValue(source, out Mesh? mesh)) meshes.Add(source, mesh = GltfMesh.Read(source));
        return mesh;
    }

    internal static Vector3 Mirror(Vector3 point) => Checked(point) with { X = -point.X };

    internal static Quaternion Mirror(Quaternion q) =>
        q.LengthSquared() is > 0.9f and < 1.1f ? new(q.X, -q.Y, -q.Z, q.W) : throw new InvalidDataException("A rotation isn't one.");

    internal static Vector3 Checked(Vector3 v) => v.LengthSquared() < Farthest * Farthest ? v : throw new InvalidDataException("Something lies beyond the world.");
}
