using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A bolt-action rifle for long distances: the hand turns the bolt free, draws it back, pushes it home with the next round
/// and turns it shut.
/// </summary>
public sealed partial class BoltRifle : Firearm
{
    /// <summary>Heights of the barrel's middle and of the scope's.</summary>
    private const float Bore = 4.6f, Sight = 9.1f;

    /// <summary>Where the barrel begins and ends, and how far the bolt goes back.</summary>
    private const float Breech = 13, Muzzle = 73.3f, Stroke = 9.4f;

    private static readonly CurvedMagazine magazine = new()
    {
        Cartridge = Cartridge.Long308, Rounds = 5, Mouth = new(9.1f, 3.35f), Bend = 300, Length = 5.4f, Depth = 7.65f, Width = 2.5f, Pitch = 0.72f, Aside = 0.48f,
    };

    /// <summary>The block of wood below the cheek reaches back to here.</summary>
    private const float CheekEnd = -31.6f;

    private readonly Part receiver;

    public BoltRifle()
    {
        receiver = Root.Add("receiver", Vector3.Zero, () => Rail.On(Mesh.From(ReceiverBody(), Bevel), -4.2, 17, 6.24));
        receiver.OwnSkin = receiver.Name;
        receiver.Add("barrel", new(40, Bore, 0), Barrel(), FineBevel);
        magazine.AddTo(receiver);
        AddBolt();
        AddTriggerGroup();
        AddStock();
        AddScope();
        AddAccessories();
        AddShot(receiver, new(Muzzle + 0.1f, Bore, 0), 11, Cartridge.Long308, port: new(8.5f, 6, 2));
        receiver.AddRound(Cartridge.Long308, new(Breech + 0.03f, Bore, 0));
        Animate();

        AddGuide("magazine", Shapes.Box(Finish.Highlight, 5.6, -1.8, -1, 12.6, 3, 1));
        AddGuide("bolt", Shapes.Turned(Finish.Highlight, 12, (-0.4, 0.8), (12.8, 0.8)).Move(0, Bore));
        AddGuide("scope", Shapes.Turned(Finish.Highlight, 14, (-8, 1.2), (22, 1.2)).Move(0, Sight));
    }
}
