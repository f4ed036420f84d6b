using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A service pistol: short recoil, exposed hammer, steel frame, walnut grips, seven rounds in a single row.</summary>
public sealed partial class ServicePistol : Firearm
{
    /// <summary>Height of the line through barrel and firing pin.</summary>
    private const float Bore = 4.9f;

    /// <summary>Height at which slide and frame meet.</summary>
    private const float Rail = 3.3f;

    /// <summary>Half the frame's width, and where its side levers lie.</summary>
    private const float Side = 1.16f, Levers = 1.3f;

    /// <summary>How far the slide runs back.</summary>
    private const float Stroke = 4;

    private static readonly StraightMagazine magazine = new()
    {
        InGrip = InGrip, Cartridge = Cartridge.Para9, Rounds = 7,
        Depth = 1.62f, Width = 0.66f, End = -10.74f, TopRound = -0.55f, Pitch = 1.02f, Lips = Rail - 0.1f, BaseBehind = 1.43f,
        // For the tooth of its catch.
        Notch = Shapes.Box(Finish.Inside, -2.3, 1.84, 0.42, -1.7, 2.06, 1),
    };

    private static readonly Vector2 GripScrew = new(-5.75f, -2.7f);

    private readonly Part frame;

    public ServicePistol()
    {
        frame = Root.Add("frame", Vector3.Zero, FrameBody(), Bevel);
        AddLockwork();
        AddControls();
        magazine.AddTo(frame);
        AddSlide();
        new GripPanel(PanelOutline, GripScrew, Side, Lean).AddTo(frame, looseScrews: true);
        AddShot(frame, new(Muzzle + 0.15f, Bore, 0), 5, Cartridge.Para9, port: new(0.5f, 5.3f, 1.5f));
        frame.AddRound(Cartridge.Para9, new(Breech + 0.05f, Bore, 0));
        Animate();

        AddGuide("magazine", Shapes.Box(Finish.Highlight, -1.5, magazine.End, -0.6, 1.5, -0.2, 0.6).Transform(InGrip));
        AddGuide("slide", Shapes.Bar(Finish.Highlight, Outline.Inset(slideSection, 0.06f), Back + 0.06, Muzzle - 0.06));
        AddGuide("barrel", Shapes.Turned(Finish.Highlight, 12, (Breech + 0.1, 0.62), (9.7, 0.62)).Move(0, Bore));
    }

    /// <summary>Takes a body that was drawn upright, with its top middle at the origin, into the leaning grip.</summary>
    private static Matrix4x4 InGrip => Matrix4x4.CreateRotationZ(float.DegreesToRadians(-Lean)) * Matrix4x4.CreateTranslation(-3.35f, Rail, 0);

    private static Vector2[] PanelOutline(float margin)
    {
        Vector2[] p = Outline.Inset(Outline.Corners(
            (-2.35, 0.55), (-4.5, 0.95), (-7.6, 0.85), (-7.68, -0.7), (-8.05, -2.2), (-8.55, -4.1), (-9.02, -5.85),
            (-4.75, -7.07), (-4.1, -5.2), (-3.3, -2.9), (-2.65, -0.9)), margin);
        // Smooth but for three corners.
        return [.. Outline.Curve(4, p[..3])[..^1], .. Outline.Curve(4, p[2..7]), .. Outline.Curve(4, [.. p[7..], p[0]])[..^1]];
    }
}
