using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A pump-action shotgun: five rounds lie in a tube under the barrel. The hand draws the forend back and pushes it home:
/// that throws out the case, cocks the hammer and brings the next round up.
/// </summary>
public sealed partial class PumpShotgun : Firearm
{
    /// <summary>Heights of the barrel's and the tube's middle.</summary>
    private const float Bore = 6.5f, Tube = 3.75f;

    /// <summary>Where the barrel begins, and how far the forend goes back.</summary>
    private const float Breech = 11.35f, Stroke = 9.2f;

    private const int Rounds = 5;

    private static readonly Vector3 hammerPin = new(1.9f, 3.6f, 0), lifterPin = new(4.7f, 3.9f, 0), searPin = new(-0.9f, 2.85f, 0);

    private readonly Part receiver;

    public PumpShotgun()
    {
        receiver = Root.Add("receiver", Vector3.Zero, () => Rail.On(Mesh.From(ReceiverBody(), Bevel), -5.6, 12.8, 8.12));
        receiver.OwnSkin = receiver.Name;
        AddTube();
        AddBarrel();
        AddTriggerGroup();
        AddBolt();
        AddWood();
        AddLight();
        AddShot(receiver, new(62.1f, Bore, 0), 10, Cartridge.Gauge12, port: new(8, 6.5f, 2.4f));
        receiver.AddRound(Cartridge.Gauge12, new(Breech + 0.1f, Bore, 0));
        Animate();

        AddGuide("barrel", Shapes.Turned(Finish.Highlight, 12, (Breech, 1.1), (61.9, 1)).Move(0, Bore));
        AddGuide("trigger_group", Shapes.Box(Finish.Highlight, -5, 2.2, -0.9, 4.7, 2.9, 0.9));
        AddGuide("stock", Shapes.Plate(Finish.Highlight, Outline.Corners((-7, 2.5), (-7, 6.5), (-34, 5), (-34.8, -6), (-20, -1)), -1, 1));
    }
}
