using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A service pistol of our own design: exposed hammer, steel frame, walnut grips, seven rounds in a single row.
/// Sizes are centimetres in the assembled pistol, muzzle towards +x.
/// </summary>
public sealed partial class ServicePistol
{
    /// <summary>Height of the line through barrel and firing pin.</summary>
    private const float Bore = 4.9f;

    /// <summary>Height at which slide and frame meet.</summary>
    private const float Rail = 3.3f;

    /// <summary>How far the slide runs back.</summary>
    private const float Stroke = 3.7f;

    /// <summary>Width of the bevel on hard edges.</summary>
    private const float Bevel = 0.035f;

    /// <summary>Where the magazine's middle line leaves the grip at the top, and how far the grip leans back.</summary>
    private static readonly Vector2 wellTop = new(-3.35f, Rail);
    private const float Lean = 16;

    private readonly Part root = new("service_pistol", Vector3.Zero, null);
    private readonly Part frame;

    public ServicePistol()
    {
        frame = root.Add("frame", Vector3.Zero, Mesh.From(FrameBody(), Bevel));
        AddControls();
        AddMagazine();
        AddSlide();
        AddGrips();
        AddEffects();
        AddGuides();
        Animate();
    }

    public Part Root => root;

    private Part this[string name] => root.Tree.First(part => part.Name == name);

    /// <summary>A body drawn upright, with its top middle at the origin, put into the leaning grip.</summary>
    private static Matrix4x4 InGrip =>
        Matrix4x4.CreateRotationZ(float.DegreesToRadians(-Lean)) * Matrix4x4.CreateTranslation(wellTop.X, wellTop.Y, 0);

    /// <summary>The way out of the grip.</summary>
    private static Vector3 Down => Vector3.TransformNormal(-Vector3.UnitY, InGrip);
}
