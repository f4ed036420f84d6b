using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A revolver: pulling the trigger turns the cylinder, cocks the hammer and lets it fall. The cylinder swings out to the
/// left to be emptied and loaded.
/// </summary>
public sealed partial class Revolver : Firearm
{
    /// <summary>Height of the barrel's middle, and of the axis that the cylinder turns about.</summary>
    private const float Bore = 6.45f, Axis = 5.25f;

    private const int Chambers = 6;

    /// <summary>Half the frame's width, and where the hollow for the lockwork begins and ends.</summary>
    private const float Side = 0.62f, Left = -0.34f, Right = 0.42f;

    private static readonly Vector3 hammerPin = new(-3.55f, 3.55f, 0), hinge = new(4.1f, 2.95f, -0.26f);

    private readonly Part frame;

    public Revolver()
    {
        frame = Root.Add("frame", Vector3.Zero, FrameBody(), Bevel);
        frame.OwnSkin = frame.Name;
        AddBarrels();
        AddCylinder();
        AddLockwork();
        new GripPanel(PanelOutline, new(-5.95f, -2), side: 0.01f, Lean, thickness: 1.2f, edge: 0.35f, core: GripCore(0.06f)
            + Shapes.Box(Finish.Walnut, -9, 1.15, -Side - 0.06, -2, 4, Side + 0.06)).AddTo(frame);
        AddShot(frame, new(ShortBarrel + 0.1f, Bore, 0), 5, Cartridge.Special38, port: new(-1.6f, 3.1f, -2.6f));
        frame.Add("fx_flash1", new(LongBarrel + 0.1f, Bore, 0), () => MuzzleFlash.At(new(LongBarrel + 0.1f, Bore, 0), 5));
        Animate();

        AddGuide("crane", Shapes.Turned(Finish.Highlight, 20, (-0.3, 1.7), (3.5, 1.7)).Move(0, Axis));
        AddGuide("side_plate", SidePlate(Finish.Highlight, 0.05f));
    }

    private static Vector2[] PanelOutline(float margin) => Outline.Rounded(margin,
        (-3.3, 3.2, 0.5), (-2.95, 0.6, 1.5), (-3.75, -2.2, 3), (-4.5, -5.6, 0.6), (-8.6, -4.5, 0.9), (-7.5, -1.6, 3), (-6.8, 1.2, 2), (-6.1, 2.7, 0.8));
}
