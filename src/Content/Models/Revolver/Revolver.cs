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
    private const float Side = 0.7f, Left = -0.46f, Right = 0.5f;

    /// <summary>What the lockwork turns about, and the crane.</summary>
    private static readonly Vector3 triggerPin = new(1.15f, 2.3f, 0), hammerPin = new(-2.95f, 3.15f, 0), stopPin = new(3, 2.62f, 0), hinge = new(3.4f, 2.62f, -0.3f);

    private readonly Part frame;

    public Revolver()
    {
        frame = Root.Add("frame", Vector3.Zero, FrameBody(), Bevel);
        frame.OwnSkin = frame.Name;
        AddBarrels();
        AddPlate();
        AddSight();
        AddCylinder();
        AddLockwork();
        AddLatch();
        AddFiringPin();
        AddGrip();
        AddShot(frame, new(ShortBarrel + 0.1f, Bore, 0), 5, Cartridge.Special38, port: new(-1.6f, 3.1f, -2.6f));
        frame.Add("fx_flash1", new(LongBarrel + 0.1f, Bore, 0), () => MuzzleFlash.At(new(LongBarrel + 0.1f, Bore, 0), 5));
        Animate();

        AddGuide("crane", Shapes.Turned(Finish.Highlight, 20, (-0.3, 1.7), (3.5, 1.7)).Move(0, Axis));
        AddGuide("side_plate", Shapes.Plate(Finish.Highlight, Outline.Corners((-4.9, 1.2), (3.6, 1.7), (3.6, 3.1), (-0.8, 3.1), (-2, 5.4), (-4.2, 4.8)), Right + 0.05, Side - 0.05));
    }

    /// <summary>A round pin or hole from side to side.</summary>
    private static Solid Pin(Finish finish, Vector3 place, double radius, double from, double to, int sides = 12) =>
        Shapes.Plate(finish, Outline.Circle(place.X, place.Y, radius, sides), from, to);
}
