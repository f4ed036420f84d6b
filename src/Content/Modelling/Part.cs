using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>A part's place at a moment, as seen from its parent: a shift and a turn away from where it rests.</summary>
public readonly record struct Pose(Vector3 Move, Quaternion Turn, float Length = 1)
{
    public static readonly Pose Rest = new(Vector3.Zero, Quaternion.Identity);
}

/// <summary>
/// One node of a model: a mesh with a pivot, its parts, and its poses over the frames of the clip.
/// Meshes are made where they stand in the assembled model; the node takes them to its pivot.
/// </summary>
public sealed class Part(string name, Vector3 pivot, Mesh? mesh, Part? parent = null)
{
    public readonly string Name = name;

    /// <summary>Where the node's origin stands in the assembled model. Parts turn about it.</summary>
    public readonly Vector3 Pivot = pivot;

    public readonly Mesh? Mesh = mesh;
    public readonly Part? Parent = parent;
    public readonly List<Part> Children = [];
    public readonly SortedDictionary<int, Pose> Keys = [];

    /// <summary>A pose that the node always has; for meshes that show where another part goes.</summary>
    public Pose Place = Pose.Rest;

    public Part Add(string name, Vector3 pivot, Mesh mesh)
    {
        var child = new Part(name, pivot, mesh, this);
        Children.Add(child);
        return child;
    }

    /// <summary>The way from the root's children to this node, in the form in which part rows write it.</summary>
    public string Path => Parent?.Parent == null ? Name : Parent.Path + "|" + Name;

    public IEnumerable<Part> Tree => Children.SelectMany(child => child.Tree).Prepend(this);

    /// <summary>Sets how far the part is from its rest at a frame, and how far it is tilted, muzzle upwards, in degrees.</summary>
    public Part Key(int frame, double x = 0, double y = 0, double z = 0, double tilt = 0) => Key(frame, new Vector3((float)x, (float)y, (float)z), tilt);

    /// <summary>A spring pressed to a part of its length, along x and towards its pivot.</summary>
    public Part Press(int frame, double length = 1)
    {
        Keys[frame] = Pose.Rest with { Length = (float)length };
        return this;
    }

    public Part Key(int frame, Vector3 move, double tilt = 0)
    {
        Keys[frame] = new Pose(move, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)double.DegreesToRadians(tilt)));
        return this;
    }
}
