using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// An assault rifle: gas drives a piston above the barrel, which strikes the bolt's carrier; that turns the bolt free and
/// takes it along. It comes as a rifle, as a carbine and as a support rifle.
/// </summary>
public sealed partial class AssaultRifle : Firearm
{
    /// <summary>Heights of barrel, piston and recoil spring.</summary>
    private const float Bore = 5.4f, Piston = 7.05f, SpringY = 6.75f;

    /// <summary>Where the barrel begins, and how far the carrier runs back.</summary>
    private const float Breech = 13, Stroke = 8.6f;

    /// <summary>The pin that rides in the carrier's slot, on its way along the barrel.</summary>
    private const float CamPin = 9.8f;

    /// <summary>The three forms: ending of their nodes, muzzle, end of the handguard, and magazine.</summary>
    private static readonly (string Ending, float Muzzle, float Guard, CurvedMagazine Magazine)[] forms =
    [
        ("", 54, 37.5f, Magazine(30, 18.6f)),
        ("_short", 42, 30, Magazine(20, 13.6f)),
        ("_long", 64, 37.5f, Magazine(45, 26)),
    ];

    private readonly Part receiver;

    public AssaultRifle()
    {
        receiver = Root.Add("receiver", Vector3.Zero, () => Rail.On(Mesh.From(ReceiverBody(), Bevel), -11.6, 14.2, 8.03));
        receiver.OwnSkin = receiver.Name;
        foreach (var (ending, _, _, magazine) in forms) magazine.AddTo(receiver, ending, looseFloor: true).OwnSkin = "barrel";
        AddBarrels();
        AddStock();
        AddCarrier();
        AddHousing();
        AddAccessories();
        AddShot(receiver, new(forms[0].Muzzle + 4.8f, Bore, 0), 7, Cartridge.Nato556, port: new(8.6f, 6.2f, 2));
        receiver.AddRound(Cartridge.Nato556, new(Breech + 0.03f, Bore, 0));
        Animate();

        AddGuide("magazine", Shapes.Plate(Finish.Highlight, Outline.Corners((6, 3.8), (6.4, -6), (8.8, -14.2), (14.4, -11), (12.3, -4), (11.8, 3.8)), -0.8, 0.8));
        AddGuide("bolt_carrier", Shapes.Box(Finish.Highlight, 0.7, 4.7, -0.9, 11.8, 7.3, 0.9));
        AddGuide("stock", Shapes.Plate(Finish.Highlight, Outline.Corners((-13.5, 4), (-13.5, 7.3), (-35.8, 6.8), (-36.3, -4.6), (-33, -4)), -1, 1));
    }

    private static CurvedMagazine Magazine(int rounds, float length) => new()
    {
        Cartridge = Cartridge.Nato556, Rounds = rounds, Mouth = new(8.85f, 4.15f), Bend = 42, Length = length, Depth = 6.2f, HasLips = true,
        // For the tooth of its catch.
        Notch = Shapes.Box(Finish.Inside, 5.4, 2.12, -0.45, 6.1, 2.66, 0.45),
    };
}
