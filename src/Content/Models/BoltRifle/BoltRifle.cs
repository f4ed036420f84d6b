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

    /// <summary>Where the round's base lies, where the barrel ends, and how far the bolt goes back.</summary>
    private const float Breech = 14.9f, Muzzle = 73.3f, Stroke = 9.7f;

    private static readonly CurvedMagazine magazine = new()
    {
        Cartridge = Cartridge.Long308, Rounds = 5, Mouth = new(9.1f, 3.35f), Bend = 300, Length = 5.4f, Depth = 7.65f, Width = 2.5f, Pitch = 0.72f, Aside = 0.48f,
        // Holes show the last rounds.
        Notch = (Across(Finish.DarkSteel, new(8.4f, 0.79f), 0.22, -3, 3, 10) + Across(Finish.DarkSteel, new(8.4f, 0.07f), 0.22, -3, 3, 10))
            .Drawn(new Engraving("308-5", 10.4, -1.3, 0.4, isLeft: true), Finish.DarkSteel, Finish.SatinSteel),
    };

    private readonly Part receiver;

    public BoltRifle()
    {
        receiver = Root.Add("receiver", Vector3.Zero, ReceiverBody(), Bevel);
        receiver.OwnSkin = receiver.Name;
        AddBarrel();
        magazine.AddTo(receiver, looseFloor: true).OwnSkin = "barrel";
        AddBolt();
        AddBoltStop();
        AddTriggerGroup();
        AddTriggerGuard();
        AddStock();
        AddScope();
        AddAccessories();
        AddShot(receiver, new(Muzzle + 0.1f, Bore, 0), 11, Cartridge.Long308, port: new(8.5f, 6, 2));
        receiver.AddRound(Cartridge.Long308, new(Breech + 0.03f, Bore, 0));
        Animate();

        AddGuide("magazine", Shapes.Box(Finish.Highlight, 5.6, -1.8, -1, 12.6, 3, 1));
        AddGuide("bolt", Shapes.Turned(Finish.Highlight, 12, (-0.9, 0.8), (15.1, 0.8)).Move(0, Bore));
        AddGuide("bipod", Shapes.Box(Finish.Highlight, 42.7, -0.5, -1.2, 46.3, 0.8, 1.2)
            + Shapes.Turned(Finish.Highlight, 8, (44, 0.3), (63.2, 0.3)).Move(0, 0.2, 1.6) + Shapes.Turned(Finish.Highlight, 8, (44, 0.3), (63.2, 0.3)).Move(0, 0.2, -1.6));
        AddGuide("scope", Shapes.Turned(Finish.Highlight, 14, (-8, 1.2), (22, 1.2)).Move(0, Sight));
    }

    /// <summary>Upright, through other parts: a pin or a bore, at a place along the barrel and to the side.</summary>
    private static Solid Upright(Finish finish, double x, double radius, double from, double to, double z = 0, int sides = 12) =>
        Shapes.Deck(finish, Outline.Circle(x, z, radius, sides), from, to);

    /// <summary>From side to side.</summary>
    private static Solid Across(Finish finish, Vector2 place, double radius, double from, double to, int sides = 12) =>
        Shapes.Plate(finish, Outline.Circle(place.X, place.Y, radius, sides), from, to);
}
