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
public sealed class Part(string name, Vector3 pivot, Func<Mesh>? make = null, Part? parent = null)
{
    private readonly Lazy<Mesh>? mesh = make == null ? null : new(make);

    public readonly string Name = name;

    /// <summary>Where the node's origin stands in the assembled model. Parts turn about it.</summary>
    public readonly Vector3 Pivot = pivot;

    public readonly Part? Parent = parent;
    public readonly List<Part> Children = [];
    public readonly SortedDictionary<float, Pose> Keys = [];

    /// <summary>The frame from which <see cref="Key(double, Vector3, double, double, double)"/> and <see cref="Press"/> count: 0 until the part comes off.</summary>
    public int Start;

    /// <summary>How many frames of the clip one takes that is counted from there.</summary>
    public float Pace = 1;

    /// <summary>A pose that the node always has; for meshes that show where another part goes.</summary>
    public Pose Place = Pose.Rest;

    /// <summary>How the node itself lies in the assembled model: a spring shortens along its own x.</summary>
    public Quaternion Lie = Quaternion.Identity;

    /// <summary>Has a picture of its own, and so can be painted in fine detail; the name is that of the material.</summary>
    public string? OwnSkin { get; set; }

    /// <summary>Made when it is first asked for: parts can be made side by side.</summary>
    public Mesh? Mesh => mesh?.Value;

    /// <summary>A solid part whose hard edges are softened by a bevel of that width.</summary>
    public Part Add(string name, Vector3 pivot, Solid body, float bevel) => Add(name, pivot, () => Mesh.From(body, bevel));

    public Part Add(string name, Vector3 pivot, Func<Mesh> make)
    {
        var child = new Part(name, pivot, make, this);
        Children.Add(child);
        return child;
    }

    /// <summary>The way from the root's children to this node, in the form in which part rows write it.</summary>
    public string Path => Parent?.Parent == null ? Name : Parent.Path + "|" + Name;

    public IEnumerable<Part> Tree => Children.SelectMany(child => child.Tree).Prepend(this);

    /// <summary>A place of the assembled model as the node sees it.</summary>
    public Vector3 ToLocal(Vector3 place) => Vector3.Transform(place - Pivot, Quaternion.Conjugate(Lie));

    /// <summary>The material that a triangle of the mesh wears.</summary>
    public string SkinOf(int triangle)
    {
        string usual = Paintwork.SkinOf(Mesh!.Surfaces[triangle].Finish);
        return OwnSkin != null && usual == Mesh.MainSkin ? OwnSkin : usual;
    }

    /// <summary>
    /// Sets how far the part is from its rest at a frame, and how far it is turned, in degrees: tilted with the muzzle
    /// upwards, rolled about the barrel, swung to the left.
    /// </summary>
    public Part Key(double frame, double x = 0, double y = 0, double z = 0, double tilt = 0, double roll = 0, double swing = 0) =>
        Key(frame, new Vector3((float)x, (float)y, (float)z), tilt, roll, swing);

    public Part Key(double frame, Vector3 move, double tilt = 0, double roll = 0, double swing = 0)
    {
        Keys[(float)(Start + frame * Pace)] = new Pose(move, About(Vector3.UnitY, swing) * About(Vector3.UnitZ, tilt) * About(Vector3.UnitX, roll));
        return this;
    }

    /// <summary>A spring pressed to a part of its length, along its own x and towards its pivot, which may move along.</summary>
    public Part Press(double frame, double length = 1, Vector3 move = default)
    {
        Keys[(float)(Start + frame * Pace)] = Pose.Rest with { Length = (float)length, Move = move };
        return this;
    }

    /// <summary>Moves with something else, which pushes it: told for each place on the way of the other.</summary>
    public Part Follow(Way way, Action<Part, double, double> key)
    {
        foreach ((double frame, double value) in way.Moments) key(this, frame, value);
        return this;
    }

    private static Quaternion About(Vector3 axis, double degrees) => Quaternion.CreateFromAxisAngle(axis, (float)double.DegreesToRadians(degrees));
}
