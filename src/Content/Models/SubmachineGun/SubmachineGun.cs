using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A submachine gun that fires from the open bolt: the sear holds a heavy bolt back; let go, it takes a round along and
/// fires it as it closes. Nothing locks it but its weight.
/// </summary>
public sealed partial class SubmachineGun : Firearm
{
    private const float Bore = 5.3f, Muzzle = 30.6f;

    /// <summary>Where the bolt's face rests, how far back a shot throws it, and how far back the sear holds it.</summary>
    private const float Breech = 9.6f, Stroke = 8, Held = 7.8f;

    private static readonly CurvedMagazine magazine = new()
    {
        Cartridge = Cartridge.Para9, Rounds = 30, Mouth = new(7.6f, 3.75f), Bend = 130, Length = 19, Depth = 3.4f, FeedsOpenBolt = true,
        // For the tooth of its catch.
        Notch = Shapes.Box(Finish.Inside, 5.6, 2.1, -0.45, 6.25, 2.7, 0.45),
    };

    private readonly Part receiver;

    public SubmachineGun()
    {
        receiver = Root.Add("receiver", Vector3.Zero, () => Mesh.From(Bevel, ReceiverBody(), SightDrum()));
        receiver.OwnSkin = receiver.Name;
        magazine.AddTo(receiver, looseFloor: true);
        AddStock();
        AddBolt();
        AddBarrel();
        AddNutCatch();
        AddDustCover();
        AddHousing();
        AddShot(receiver, new(Muzzle + 0.1f, Bore, 0), 8, Cartridge.Para9, port: new(7.5f, 5.8f, 2.2f));
        receiver.AddRound(Cartridge.Para9, new(Breech + 0.02f, Bore, 0));
        Animate();
        TakeApart();

        AddGuide("magazine", Shapes.Plate(Finish.Highlight, Outline.Corners((6.1, 3.5), (6.2, -6), (7, -14.6), (10, -14.4), (9.3, -6), (9.1, 3.5)), -0.8, 0.8));
        AddGuide("end_cap", Shapes.Box(Finish.Highlight, -12, 3.8, -1.4, -11, 7, 1.4));
        AddGuide("bolt", Shapes.Turned(Finish.Highlight, 14, (1.6, 1.2), (9.4, 1.2)).Move(0, Bore));
    }
}
