using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Lockwork.Game.Tests.Content;

/// <summary>A shipped model as its file has it: muzzle towards +x, posed at any frame of its clip.</summary>
sealed class ShippedModel
{
    private readonly ModelRoot file;
    private readonly ConcurrentDictionary<(int Node, float Frame), Matrix4x4> poses = [];
    private HashSet<string>? hidden;

    /// <summary>Every firearm that the game has.</summary>
    public static string[] Names => [.. Directory.GetFiles(Path.Combine(Shipped.Folder, ModelNames.Folder), "*.glb").Select(file => Path.GetFileNameWithoutExtension(file)!)
        .Where(name => (Environment.GetEnvironmentVariable("LOCKWORK_FIREARM") ?? name) == name).Order()];

    public ShippedModel(string key)
    {
        string name = ModelNames.Folder + key;
        Key = key;
        Rows = [.. Shipped.Lines(name + ModelNames.RowsSuffix).Select((line, i) => PartRow.Read(line, i + 1))];
        Description = Shipped.Lines(name + ModelNames.DescriptionSuffix);
        file = ModelRoot.Load(Path.Combine(Shipped.Folder, name + ".glb"), new ReadSettings { Validation = ValidationMode.Skip });
        Root = file.DefaultScene.VisualChildren.Single();
        Parts = [.. Node.Flatten(Root).Where(node => node.Mesh != null).Select(node => new SolidPart(node))];
    }

    public string Key { get; }
    public PartRow[] Rows { get; }
    public string[] Description { get; }
    public Node Root { get; }
    public SolidPart[] Parts { get; }

    /// <summary>Where the parts begin to come off; before it lies what the firearm does in the hand.</summary>
    public int FirstPartFrame => Rows.Where(row => row.End > 0).Min(row => row.Start);

    /// <summary>Each thing that the firearm does, with its frames and the nodes that move.</summary>
    public IEnumerable<(string Name, int Start, int End, string[] Nodes)> Actions =>
        from line in Description
        let words = line.Split(' ')
        where words.Length == 6 && words[1] == "=" && int.TryParse(words[2], out _)
        select (words[0], Number(words[2]), Number(words[3]), words[5].Split(','));

    /// <summary>Other forms of parts don't show at first, cut open ones neither, nor does what can be put on.</summary>
    public bool ShowsAtRest(Node node)
    {
        hidden ??= [.. Description.Where(line => line.StartsWith("#0 = switch ")).Select(line => line.Split(' ')[3])];
        return !hidden.Contains(node.Name) && !node.Name.EndsWith(ModelNames.VariantSuffix) && (node.VisualParent == null || ShowsAtRest(node.VisualParent));
    }

    public int ClipFrames => Clip.Extras!["frames"]!.GetValue<int>();

    public Animation Clip => file.LogicalAnimations.Single();

    /// <summary>By its path below the root, with '|' between the names.</summary>
    public SolidPart Part(string path) => Parts.Single(part => part.Path == path);

    private static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    public bool IsStretched(Node node) => Clip.FindScaleChannel(node) != null;

    /// <summary>Asked for again and again: most parts rest at most moments.</summary>
    public Matrix4x4 LocalPose(Node node, float frame) => poses.GetOrAdd((node.LogicalIndex, frame), _ => node.GetLocalTransform(Clip, frame / 25).Matrix);

    /// <param name="frameOf">Each node can stand at a frame of its own.</param>
    public Matrix4x4 WorldPose(Node node, Func<Node, float> frameOf) =>
        LocalPose(node, frameOf(node)) * (node.VisualParent is { } parent ? WorldPose(parent, frameOf) : Matrix4x4.Identity);
}

/// <summary>A line of the table of parts that can come off; 0 frames for what only goes along.</summary>
sealed record PartRow(int Id, string Path, int[] Blockers, int Start, int End, string Letters, int[] Group, string Caption)
{
    public string Name => Path.Split('|')[^1];

    public static PartRow Read(string line, int number)
    {
        string[] columns = line.Split(' ');
        int[] range = Numbers(columns[2]);
        return new PartRow(number, columns[0], Numbers(columns[1]), range.FirstOrDefault(), range.LastOrDefault(), columns[3], Numbers(columns[5]), columns[8]);
    }

    private static int[] Numbers(string column) =>
        column == "-" ? [] : [.. column.Split(';').Select(n => int.Parse(n, CultureInfo.InvariantCulture))];
}

/// <summary>One part's closed surface, to ask what is inside.</summary>
sealed class SolidPart
{
    private readonly Vector3[] corners;

    public SolidPart(Node node)
    {
        Node = node;
        var corners = new List<Vector3>();
        var skin = new List<Vector3>();
        foreach (MeshPrimitive primitive in node.Mesh.Primitives)
        {
            IList<Vector3> points = primitive.GetVertexAccessor("POSITION").AsVector3Array(), normals = primitive.GetVertexAccessor("NORMAL").AsVector3Array();
            foreach (var (a, b, c) in primitive.GetTriangleIndices()) corners.AddRange([points[a], points[b], points[c]]);
            skin.AddRange(points.Select((point, i) => point - normals[i] * Depth));
        }
        this.corners = [.. corners];
        Min = this.corners.Aggregate(Vector3.Min);
        Max = this.corners.Aggregate(Vector3.Max);
        Skin = [.. skin.Where((point, i) => i % (skin.Count / 300 + 1) == 0 && HoldsAround(point))];
    }

    /// <summary>How far parts may touch or overlap before it counts: half a millimetre or so.</summary>
    private const float Depth = 0.05f;

    public Node Node { get; }
    public Vector3 Min { get; }
    public Vector3 Max { get; }
    public int Triangles => corners.Length / 3;

    /// <summary>Points below the surface, with some matter to all sides.</summary>
    public Vector3[] Skin { get; }

    public string Path => PathOf(Node);

    /// <summary>False when they are so far apart that nothing needs to be tried.</summary>
    /// <param name="across">Takes this part to where the other one stands.</param>
    public bool MayTouch(SolidPart other, in Matrix4x4 across) =>
        Vector3.Distance(Vector3.Transform((Min + Max) / 2, across), (other.Min + other.Max) / 2) < (Vector3.Distance(Min, Max) + Vector3.Distance(other.Min, other.Max)) / 2;

    /// <summary>A point is inside when a ray from it crosses the surface an odd number of times. Two are asked: one alone may run along an edge.</summary>
    public bool Contains(Vector3 p) =>
        Vector3.Min(p, Min) == Min && Vector3.Max(p, Max) == Max && CrossesOdd(p, new(0.307f, 0.861f, 0.405f)) && CrossesOdd(p, new(-0.531f, 0.262f, 0.806f));

    private bool CrossesOdd(Vector3 p, Vector3 ray)
    {
        bool inside = false;
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 a = corners[i] - p, b = corners[i + 1] - p, c = corners[i + 2] - p;
            float ab = Vector3.Dot(Vector3.Cross(a, b), ray), bc = Vector3.Dot(Vector3.Cross(b, c), ray), ca = Vector3.Dot(Vector3.Cross(c, a), ray);
            if (!(ab > 0 && bc > 0 && ca > 0) && !(ab < 0 && bc < 0 && ca < 0)) continue;
            if ((bc * Vector3.Dot(a, ray) + ca * Vector3.Dot(b, ray) + ab * Vector3.Dot(c, ray)) / (ab + bc + ca) > 0) inside = !inside;
        }
        return inside;
    }

    private bool HoldsAround(Vector3 p)
    {
        const float margin = 0.03f;
        return Contains(p + Vector3.UnitX * margin) && Contains(p - Vector3.UnitX * margin) && Contains(p + Vector3.UnitY * margin)
            && Contains(p - Vector3.UnitY * margin) && Contains(p + Vector3.UnitZ * margin) && Contains(p - Vector3.UnitZ * margin);
    }

    private static string PathOf(Node node) => node.VisualParent?.VisualParent == null ? node.Name : PathOf(node.VisualParent) + "|" + node.Name;
}
