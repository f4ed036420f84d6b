using System.Numerics;
using System.Text.Json.Nodes;
using Lockwork.Game.Foundation;
using SharpGLTF.Schema2;

namespace Lockwork.Content.Studio;

/// <summary>What a surface is covered with, as the model's file tells.</summary>
internal sealed record Cover(Texture Texture, float Metallic, float Roughness);

internal readonly record struct Corner(Vector3 Position, Vector3 Normal, Vector2 Texture);

/// <summary>A model that sits for its picture, read from the very file that the game opens. Muzzle towards +x, left side towards -z.</summary>
internal sealed class Subject
{
    /// <summary>Beginning of the names of the rounds in a magazine.</summary>
    public const string Round = "round";

    private readonly ModelRoot file;
    private readonly Cover?[] covers;
    private readonly IReadOnlySet<string> hidden;

    /// <param name="hidden">Names of nodes that aren't to be seen.</param>
    public Subject(byte[] model, IReadOnlySet<string> hidden)
    {
        this.hidden = hidden;
        file = ModelRoot.ParseGLB(model, new ReadSettings { Validation = SharpGLTF.Validation.ValidationMode.Skip });
        covers = [.. file.LogicalMaterials.AsParallel().AsOrdered().Select(ReadCover)];
    }

    /// <summary>At the end of its clip, where every part lies spaced out.</summary>
    public Scene Apart() => Pose(file.LogicalAnimations[0].Duration, _ => true);

    public Scene Whole() => Pose(0, _ => true);

    /// <summary>In the middle of what it does.</summary>
    public Scene At(int frame) => Pose(frame / FrameRate, _ => true);

    /// <summary>Without those nodes, or nothing but them, and loaded. They are named as part rows name them.</summary>
    public Scene Only(IReadOnlySet<string> paths, bool wanted, int frame) => Pose(frame / FrameRate, node => paths.Contains(PathOf(node)) == wanted, loaded: true);

    private float FrameRate => file.LogicalAnimations[0].Extras!["frameRate"]!.GetValue<float>();

    private static string PathOf(Node node) => node.VisualParent is { VisualParent: not null } parent ? $"{PathOf(parent)}|{node.Name}" : node.Name;

    private Scene Pose(float seconds, Func<Node, bool> shown, bool loaded = false)
    {
        var corners = new List<Corner>();
        var triangles = new List<Cover>();
        foreach (Node node in file.LogicalNodes)
        {
            if (node.Mesh == null || IsHidden(node, loaded) || !shown(node)) continue;
            Matrix4x4 place = node.GetWorldMatrix(file.LogicalAnimations[0], seconds);
            foreach (MeshPrimitive part in node.Mesh.Primitives)
            {
                if (covers[part.Material.LogicalIndex] is not { } cover) continue;
                IList<Vector3> positions = part.GetVertexAccessor("POSITION").AsVector3Array(), normals = part.GetVertexAccessor("NORMAL").AsVector3Array();
                IList<Vector2> texture = part.GetVertexAccessor("TEXCOORD_0").AsVector2Array();
                foreach ((int a, int b, int c) in part.GetTriangleIndices())
                {
                    foreach (int i in (ReadOnlySpan<int>)[a, b, c])
                        corners.Add(new(Vector3.Transform(positions[i], place), Vector3.Normalize(Vector3.TransformNormal(normals[i], place)), texture[i]));
                    triangles.Add(cover);
                }
            }
        }
        return new Scene([.. corners], [.. triangles]);
    }

    /// <summary>Effects, spare parts, guides and other forms of a part.</summary>
    private bool IsHidden(Node node, bool loaded = false)
    {
        for (Node? at = node; at != null; at = at.VisualParent)
            if (at.Name is { } name && (hidden.Contains(name) && !(loaded && name.StartsWith(Round, StringComparison.Ordinal)) || ModelNames.HiddenPrefixes.Any(name.StartsWith)
                || name.EndsWith(ModelNames.OnSuffix) || name.EndsWith(ModelNames.OffSuffix) || name.EndsWith(ModelNames.VariantSuffix))) return true;
        return false;
    }

    /// <summary>Null for what glows or marks: it has no place in a picture.</summary>
    private static Cover? ReadCover(Material material)
    {
        if (material.Extras is not JsonObject extras || extras["shader"]?.GetValue<string>() != "model/lit") return null;
        Image picture = material.FindChannel("BaseColor")!.Value.Texture.PrimaryImage;
        return new Cover(new Texture(picture.Content.Content.Span), Number("metallic"), Number("roughness"));

        float Number(string name) => extras[name]?.GetValue<float>() ?? 0;
    }
}

/// <summary>Triangles in one pose, three corners each.</summary>
internal sealed record Scene(Corner[] Corners, Cover[] Covers)
{
    public int Triangles => Covers.Length;

    /// <summary>How long, high and wide it is.</summary>
    public Vector3 Size { get; } = Corners.Aggregate(new Vector3(float.MinValue), (high, corner) => Vector3.Max(high, corner.Position))
        - Corners.Aggregate(new Vector3(float.MaxValue), (low, corner) => Vector3.Min(low, corner.Position));
}
