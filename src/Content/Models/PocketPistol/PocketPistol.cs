using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A pocket pistol, the easiest firearm to take apart: the barrel is fixed, one spring lies around it, and nothing locks
/// the slide. A striker in it fires the six rounds.
/// </summary>
public sealed partial class PocketPistol : Firearm
{
    /// <summary>Height of the barrel's middle.</summary>
    private const float Bore = 4.3f;

    /// <summary>Height at which slide and frame meet.</summary>
    private const float Rail = 3.05f;

    /// <summary>Half the frame's width.</summary>
    private const float Side = 0.95f;

    /// <summary>How far the slide runs back.</summary>
    private const float Stroke = 3.3f;

    private static readonly StraightMagazine magazine = new()
    {
        InGrip = Matrix4x4.CreateRotationZ(float.DegreesToRadians(-Lean)) * Matrix4x4.CreateTranslation(-3.1f, Rail, 0),
        Cartridge = Cartridge.Acp32, Rounds = 6,
        Depth = 1.39f, Width = 0.56f, End = -7.82f, TopRound = -0.5f, Pitch = 0.97f, Lips = Rail - 0.08f, BaseBehind = 1.2f,
    };

    private static readonly Vector2 gripScrew = new(-4.45f, -1.2f);

    private readonly Part frame;

    public PocketPistol()
    {
        frame = Root.Add("frame", Vector3.Zero, FrameBody(), Bevel);
        frame.OwnSkin = frame.Name;
        frame.Add("barrel", new(Muzzle, Bore, 0), Barrel(), Bevel);
        AddLockwork();
        magazine.AddTo(frame);
        AddSlide();
        new GripPanel(PanelOutline, gripScrew, Side, Lean, thickness: 0.36f).AddTo(frame, looseScrews: true);
        AddShot(frame, new(Muzzle + 0.1f, Bore, 0), 4, Cartridge.Acp32, port: new(-0.1f, 4.9f, 1.2f));
        frame.AddRound(Cartridge.Acp32, new(Breech + 0.04f, Bore, 0));
        Animate();

        AddGuide("magazine", Shapes.Box(Finish.Highlight, -1.3, magazine.End, -0.5, 1.3, -0.2, 0.5).Transform(magazine.InGrip));
        AddGuide("slide", SlideShape(Finish.Highlight, 0.06f));
    }

    private static Vector2[] PanelOutline(float margin) =>
        Outline.Rounded(margin, (-1.85, 1.7, 0.25), (-3.8, -4.55, 0.25), (-6.75, -3.7, 0.25), (-5.6, 1.7, 0.25));

    /// <summary>Through the frame from side to side.</summary>
    private static Solid Pin(Vector3 place, double radius, double side) =>
        Shapes.Plate(Finish.PolishedSteel, Outline.Circle(place.X, place.Y, radius, 12), -side, side);
}
