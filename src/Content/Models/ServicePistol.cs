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

    /// <summary>Half the frame's width, and where its side levers lie.</summary>
    private const float Side = 1.16f, Levers = 1.3f;

    /// <summary>How far the slide runs back.</summary>
    private const float Stroke = 3.7f;

    /// <summary>How far the grip leans back, in degrees.</summary>
    private const float Lean = 16;

    /// <summary>Width of the bevel on hard edges, and on those of small parts.</summary>
    private const float Bevel = 0.035f, FineBevel = 0.02f;

    private readonly Part frame;

    public ServicePistol()
    {
        Root = new Part("service_pistol", Vector3.Zero, null);
        frame = Root.Add("frame", Vector3.Zero, Mesh.From(FrameBody(), Bevel));
        AddControls();
        AddMagazine();
        AddSlide();
        AddGrips();
        AddEffects();
        Animate();
        AddGuides();
    }

    public Part Root { get; }

    private Part this[string name] => Root.Tree.First(part => part.Name == name);

    /// <summary>Takes a body that was drawn upright, with its top middle at the origin, into the leaning grip.</summary>
    private static readonly Matrix4x4 InGrip =
        Matrix4x4.CreateRotationZ(float.DegreesToRadians(-Lean)) * Matrix4x4.CreateTranslation(-3.35f, Rail, 0);

    /// <summary>A way along the grip: x towards its front, y towards its top.</summary>
    private static Vector3 AlongGrip(float x, float y) => Vector3.TransformNormal(new Vector3(x, y, 0), InGrip);
}
