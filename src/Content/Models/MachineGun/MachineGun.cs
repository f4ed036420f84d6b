using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A belt-fed machine gun: a piston below the barrel drives a carrier, whose post turns the bolt and takes it along. It
/// fires from the open bolt, and the barrel can be changed when it is hot.
/// </summary>
public sealed partial class MachineGun : Firearm
{
    /// <summary>Heights of the barrel, of the piston below it, and of its spring.</summary>
    private const float Bore = 5.9f, Piston = 3.75f, SpringY = 3.8f;

    /// <summary>Where a round's base lies when the bolt is shut.</summary>
    private const float Breech = 14.22f;

    /// <summary>How far a shot throws the carrier back, and how far back the sear holds it.</summary>
    private const float Stroke = 12, Held = 11.65f;

    /// <summary>Over its first way back the carrier only turns the bolt, by so many degrees.</summary>
    private const float Free = 1.6f, Turn = 45;

    private const float RecoilSpring = 18.65f;

    private readonly Part receiver;

    public MachineGun()
    {
        receiver = Root.Add("receiver", Vector3.Zero, () =>
        {
            Mesh mesh = Mesh.From(Bevel, ReceiverBody(), GasTube(), Forend());
            mesh.Add(Mesh.From(0, [.. Rivets()]));
            return mesh;
        });
        receiver.OwnSkin = receiver.Name;
        AddBelt();
        AddBarrels();
        AddGasParts();
        AddBipod();
        AddStock();
        AddCarrier();
        AddCover();
        AddTray();
        AddHousing();
        AddSights();
        receiver.AddRound(Cartridge.Long308, new(Breech, Bore, 0));
        Animate();
        TakeApart();

        AddGuide("belt", Shapes.Box(Finish.Highlight, 4, 2.8, -3, 10, 7, -2.2));
        AddGuide("belt_box", Shapes.Box(Finish.Highlight, 3, -5.9, -4.1, 12.2, 2.2, -1.9));
        AddGuide("barrel", Shapes.Turned(Finish.Highlight, 12, (14, 0.9), (70, 0.7)).Move(0, Bore));
        AddGuide("piston", Shapes.Box(Finish.Highlight, -1, 3.2, -0.6, 14.2, 4.2, 0.6));
        AddGuide("stock", Shapes.Box(Finish.Highlight, -35, -1, -1, -15.5, 7, 1));
        AddGuide("recoil_spring", Shapes.Turned(Finish.Highlight, 6, (-14.2, 0.3), (4.6, 0.3)).Move(0, 3.8));
        Solid leg = Shapes.Turned(Finish.Highlight, 5, (0, 0.3), (20.5, 0.3)).Turn(Vector3.UnitZ, -90);
        AddGuide("bipod", Shapes.Box(Finish.Highlight, 46.1, 1.2, -1.1, 48.3, 4.4, 1.1)
            + leg.Turn(Vector3.UnitX, -Spread).Move(47.2, 1.4, 1.5) + leg.Turn(Vector3.UnitX, Spread).Move(47.2, 1.4, -1.5));
    }

    /// <summary>Through a part from side to side.</summary>
    private static Solid Pin(Vector3 place, double radius, double side, Finish finish = Finish.PolishedSteel) =>
        Shapes.Plate(finish, Outline.Circle(place.X, place.Y, radius, 12), -side, side);
}
