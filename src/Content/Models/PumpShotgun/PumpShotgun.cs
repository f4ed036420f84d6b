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

    /// <summary>Stands on all that was fitted together.</summary>
    private const string Number = "51907";

    private readonly Part receiver;

    public PumpShotgun()
    {
        receiver = Root.Add("receiver", Vector3.Zero, ReceiverBody(), Bevel);
        receiver.OwnSkin = receiver.Name;
        AddTube();
        AddBarrel();
        AddTriggerGroup();
        AddBolt();
        AddWalls();
        AddForend();
        AddStock();
        AddLight();
        AddShot(receiver, new(62.1f, Bore, 0), 10, Cartridge.Gauge12, port: new(8, 6.5f, 2.4f));
        receiver.AddRound(Cartridge.Gauge12, new(Breech + 0.1f, Bore, 0));
        Animate();

        AddGuide("barrel", Shapes.Turned(Finish.Highlight, 12, (Breech, 1.1), (61.9, 1)).Move(0, Bore));
        AddGuide("trigger_group", Shapes.Box(Finish.Highlight, -5, 2.2, -0.9, 4.7, 2.9, 0.9));
        AddGuide("stock", Shapes.Plate(Finish.Highlight, Outline.Corners((-7, 2.5), (-7, 6.5), (-34, 5), (-34.8, -6), (-20, -1)), -1, 1));
    }

    /// <summary>From side to side.</summary>
    private static Solid Across(Finish finish, Vector3 place, double radius, double from, double to, int sides = 12) =>
        Shapes.Plate(finish, Outline.Circle(place.X, place.Y, radius, sides), from, to);

    /// <summary>A ring of wire for a sling.</summary>
    private static Mesh Swivel(float x, float y) => Shapes.Wire(Finish.SatinSteel,
        [.. new Vector2[] { new(0, 0.1f), new(-0.35f, 0), new(-0.75f, -0.3f), new(-0.75f, -0.75f), new(-0.4f, -0.95f), new(0.4f, -0.95f), new(0.75f, -0.75f), new(0.75f, -0.3f), new(0.35f, 0), new(0, 0.1f) }
            .Select(p => new Vector3(x + p.X, y + p.Y, 0))], 0.11f, 6);
}
