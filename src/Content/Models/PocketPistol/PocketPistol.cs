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
        InGrip = InGrip, Cartridge = Cartridge.Acp32, Rounds = 6,
        Depth = 1.39f, Width = 0.56f, End = -7.82f, TopRound = -0.5f, Pitch = 0.97f, Lips = Rail - 0.08f, BaseBehind = 1.2f,
        // A slit at the back, and what fits into it.
        Notch = Shapes.Box(Finish.Inside, -1.6, -7, -0.09, -1.2, -5.9, 0.09).Drawn(new Engraving("CAL 32", 0.9, -7.35, 0.3, isLeft: true), Finish.DarkSteel, Finish.SatinSteel).Transform(InGrip),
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

        AddGuide("magazine", Shapes.Box(Finish.Highlight, -1.3, magazine.End, -0.5, 1.3, -0.2, 0.5).Transform(InGrip));
        AddGuide("slide", SlideShape(Finish.Highlight, 0.06f));
    }

    /// <summary>Takes a body that was drawn upright, with the top middle of the magazine's well at the origin, into the leaning grip.</summary>
    private static Matrix4x4 InGrip => Matrix4x4.CreateRotationZ(float.DegreesToRadians(-Lean)) * Matrix4x4.CreateTranslation(-3.1f, Rail, 0);

    private static Vector2[] PanelOutline(float margin)
    {
        Vector2[] p = Outline.Inset(Outline.Corners(
            (-2.05, 1.3), (-3.6, 1.72), (-5.75, 1.45), (-5.98, 0.4), (-5.98, -0.6), (-6.14, -1.6), (-6.4, -2.7), (-6.66, -3.6),
            (-3.78, -4.42), (-3.3, -2.9), (-2.6, -0.7)), margin);
        // Smooth but for four corners.
        return [.. Outline.Curve(4, p[..3])[..^1], .. Outline.Curve(3, p[2..8]), .. Outline.Curve(3, [.. p[8..], p[0]])[..^1]];
    }

    /// <summary>Through the frame from side to side.</summary>
    private static Solid Pin(Vector3 place, double radius, double side) =>
        Shapes.Plate(Finish.PolishedSteel, Outline.Circle(place.X, place.Y, radius, 12), -side, side);
}
