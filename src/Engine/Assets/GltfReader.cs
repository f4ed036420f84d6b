using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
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
            Clips = [.. file.LogicalAnimations.Select(ReadClip)],
        };
    }

    private static ArraySegment<byte> Segment(ReadOnlyMemory<byte> bytes) =>
        MemoryMarshal.TryGetArray(bytes, out ArraySegment<byte> segment) ? segment : bytes.ToArray();

    /// <summary>Each picture is decoded on a thread of its own.</summary>
    private Texture?[] ReadTextures()
    {
        var textures = new Texture?[file.LogicalImages.Count];
        Parallel.For(0, textures.Length, i =>
        {
            Image image = file.LogicalImages[i];
            bool repeat = file.LogicalTextures.FirstOrDefault(t => t.PrimaryImage == image)?.Sampler?.WrapS != TextureWrapMode.CLAMP_TO_EDGE;
            textures[i] = Texture.Decode(image.Content.Content.Span, mipmaps: true, repeat);
            if (textures[i] is { } texture) texture.Name = image.Name ?? "";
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
            ? ReadNode(top, "")
            : new ModelAsset.Node(name) { Children = [.. tops.Select(t => ReadNode(t, NameOf(t)))] };
    }

    private ModelAsset.Node ReadNode(Gltf.Node node, string path)
    {
        // A damaged file may hang a node below itself.
        if (!paths.TryAdd(node, path)) throw new InvalidDataException($"The node {path} lies in two places.");

        SharpGLTF.Transforms.AffineTransform pose = node.LocalTransform.GetDecomposed();
        return new ModelAsset.Node(NameOf(node))
        {
            Position = Mirror(pose.Translation),
            Rotation = Mirror(pose.Rotation),
            Scale = pose.Scale,
            Mesh = node.Mesh != null ? ReadMesh(node.Mesh) : null,
            Materials = node.Mesh != null
                ? [.. node.Mesh.Primitives.Select(p => materials[p.Material?.LogicalIndex ?? file.LogicalMaterials.Count])]
                : [],
            Children = [.. node.VisualChildren.Select(c => ReadNode(c, path == "" ? NameOf(c) : $"{path}/{NameOf(c)}"))],
        };
    }

    private static string NameOf(Gltf.Node node) => node.Name ?? $"node{node.LogicalIndex}";

    private Mesh ReadMesh(Gltf.Mesh source)
    {
        if (meshes.TryGetValue(source, out Mesh? mesh)) return mesh;

        int count = source.Primitives.Sum(p => p.GetVertexAccessor("POSITION").Count);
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
            int length = part.GetVertexAccessor("POSITION").Count;
            Read(part, "POSITION", vertices.AsSpan(start, length));
            if (hasNormals) Read(part, "NORMAL", normals.AsSpan(start, length));
            if (hasUv) Read(part, "TEXCOORD_0", uv.AsSpan(start, length));
            if (hasColors) ReadColors(part, colors.AsSpan(start, length));
            triangles[i] = ReadTriangles(part, start, length);
            start += length;
        }
        foreach (ref Vector3 v in vertices.AsSpan()) v.X = -v.X;
        foreach (ref Vector3 n in normals.AsSpan()) n.X = -n.X;
        foreach (ref Vector2 t in uv.AsSpan()) t.Y = 1 - t.Y;

        mesh = new Mesh(source.Name ?? "");
        mesh.SetVertices(vertices);
        mesh.SetNormals(normals);
        mesh.SetUv(uv);
        mesh.SetColors(colors);
        for (int i = 0; i < triangles.Length; i++) mesh.SetTriangles(triangles[i], i);
        if (!hasNormals) mesh.ComputeNormals();
        mesh.RayTree = TriangleTree.Start(vertices, triangles is [var only] ? only : [.. triangles.SelectMany(t => t)]);
        meshes.Add(source, mesh);
        return mesh;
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
        var numbers = new int[from.Count - from.Count % 3];
        ReadOnlySpan<byte> bytes = from.SourceBufferView.Content.AsSpan(from.ByteOffset);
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

    private AnimationClip ReadClip(Gltf.Animation animation)
    {
        float rate = Number("frameRate") is > 0 and < 1000 and var given ? given : 25;
        NodeTrack[] tracks = [.. animation.Channels
            .Where(c => c.TargetNode != null && paths.ContainsKey(c.TargetNode))
            .GroupBy(c => c.TargetNode)
            .Select(node => new NodeTrack(
                paths[node.Key],
                node.Select(c => ReadCurve(c.GetTranslationSampler(), rate, v => new Vector4(Mirror(v), 0))).FirstOrDefault(c => c != null),
                node.Select(c => ReadCurve(c.GetRotationSampler(), rate, q => Mirror(q).AsVector4())).FirstOrDefault(c => c != null),
                node.Select(c => ReadCurve(c.GetScaleSampler(), rate, v => new Vector4(v, 0))).FirstOrDefault(c => c != null)))];
        int frames = Number("frames") is >= 0 and < 1e6f and var counted ? (int)counted : (int)MathF.Round(animation.Duration * rate);
        return new AnimationClip
        {
            Name = animation.Name ?? "",
            FrameRate = rate,
            FrameCount = frames,
            Length = frames / rate,
            Tracks = tracks,
        };

        float? Number(string key) => animation.Extras?[key]?.GetValue<float>();
    }

    private static Curve? ReadCurve<T>(IAnimationSampler<T>? sampler, float rate, Func<T, Vector4> convert)
    {
        if (sampler == null) return null;
        var times = new List<float>();
        var values = new List<Vector4>();
        if (sampler.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE)
        {
            // Curves are followed closely enough by a straight line from each frame to the next.
            var curve = sampler.CreateCurveSampler();
            float end = sampler.GetCubicKeys().Last().Key;
            for (int frame = 0; frame <= end * rate; frame++) Add(frame / rate, curve.GetPoint(frame / rate));
        }
        else
        {
            foreach ((float time, T value) in sampler.GetLinearKeys()) Add(time, value);
        }
        return times.Count == 0 ? null : new Curve([.. times], [.. values], sampler.InterpolationMode == AnimationInterpolationMode.STEP);

        void Add(float time, T value)
        {
            // A time written as a frame's is exactly that frame's, so that a step comes neither early nor late.
            float frame = MathF.Round(time * rate);
            if (MathF.Abs(time * rate - frame) < 0.01f) time = frame / rate;
            if (times.Count > 0 && !(time > times[^1])) return;
            times.Add(time);
            values.Add(convert(value));
        }
    }

    private static Vector3 Mirror(Vector3 point) => point with { X = -point.X };

    private static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);
}
