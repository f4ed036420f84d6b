using System.Numerics;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

/// <summary>
/// One maker's way of building firearms: where the trigger hangs, how far grips lean, what shows when a shot falls.
/// Sizes are centimetres in the assembled firearm, muzzle towards +x, z towards the shooter's right.
/// </summary>
public abstract class Firearm
{
    /// <summary>How far grips lean back, in degrees.</summary>
    protected const float Lean = 16;

    /// <summary>Width of the bevel on hard edges, and on those of small parts.</summary>
    protected const float Bevel = 0.035f, FineBevel = 0.02f;

    protected static readonly Vector3 TriggerPin = new(Trigger.PinX, Trigger.PinY, 0);

    private readonly List<PartRow> rows = [];

    protected Firearm() => Root = new(WrittenText.WordOf(GetType().Name), Vector3.Zero);

    public Part Root { get; }

    /// <summary>What can come off, and in which order, as the game reads it.</summary>
    public string Rows => PartTable.Write([.. rows.Select(Counted)]);

    public Part this[string name] => Root.Tree.FirstOrDefault(part => part.Name == name) ?? throw new InvalidDataException($"{Root.Name} has no part {name}.");

    /// <summary>What shows for a moment when a shot falls: fire at the muzzle, and at the port the empty case, or a round that is taken out by hand.</summary>
    protected static void AddShot(Part frame, Vector3 muzzle, float length, Cartridge cartridge, Vector3 port)
    {
        frame.Add("fx_flash", muzzle, () => MuzzleFlash.At(muzzle, length));
        frame.Add("casing", port, cartridge.EmptyCase.Move(port.X - cartridge.CaseLength / 2, port.Y, port.Z), 0);
        frame.Add("casing_round", port, cartridge.Whole().Move(port.X - cartridge.Length / 2, port.Y, port.Z), 0);
    }

    /// <summary>The same part cut open, which the game shows in its place when asked to.</summary>
    protected static void AddCutaway(Part part, Solid body, Solid opening) =>
        part.Add(part.Name + ModelNames.VariantSuffix, part.Pivot, body - opening, Bevel);

    /// <summary>
    /// The green shapes that show where a part goes: one where it sits, one where it lies when it is off. They come
    /// last, for they need the part's movements.
    /// </summary>
    protected void AddGuide(string name, Solid shape)
    {
        Part part = this[name];
        Func<Mesh> make = () => Mesh.From(shape, bevel: 0);
        part.Parent!.Add(name + ModelNames.OnSuffix, part.Pivot, make);
        part.Parent.Add(name + ModelNames.OffSuffix, part.Pivot, make).Place = part.Keys.Last().Value;
    }

    /// <summary>A part that the player can't take off. The first is the one that carries all others.</summary>
    /// <param name="formOf">The part that it stands for in another form of the firearm.</param>
    protected void Stays(string name, Layer layer, string? formOf = null) => rows.Add(new(name) { Layer = layer, FormOf = formOf });

    /// <summary>
    /// The next part that comes off, after all that moved before. From now on its frames count from the one in which it
    /// begins to, and where it stands in the last of them it stays.
    /// </summary>
    protected Part TakeOff(PartRow row)
    {
        const int step = 50;
        Part part = this[row.Name];
        part.Start = (Root.Tree.Max(LastFrame) / step + 1) * step;
        // Most of what no drill needs is small, and there is much of it.
        if (row is { Strip: Strip.Full, Fastener: Fastener.None, InFullView: false, Along: [] }) part.Pace = 0.65f;
        rows.Add(row);
        return part.Key(0);
    }

    /// <summary>Takes a part out of its bed, beside the firearm, and to its place among the others.</summary>
    /// <param name="place">Where its pivot ends, as the frame sees it.</param>
    /// <param name="down">Along the grip.</param>
    /// <param name="side">To the right.</param>
    protected void TakeOut(PartRow row, Vector3 place, float forward = 0, float up = 0, float down = 0, float side = 0, double tilt = 0, double swing = 0)
    {
        Part part = TakeOff(row);
        Vector3 way = place - part.Pivot, free = new(forward, 0, 0), grip = Vector3.Transform(Vector3.UnitY, Matrix4x4.CreateRotationZ(float.DegreesToRadians(-Lean)));
        Vector3 bed = free + new Vector3(0, up, 0) - grip * down;
        for (Part? parent = part.Parent; parent != null; parent = parent.Parent)
            if (parent.Keys.Count > 0) way -= parent.Keys.Last().Value.Move;
        // In a drill a hand has to stop them on their way.
        float pace = row.Fastener == Fastener.None || row.Strip != Strip.Full ? 1 : 0.3f;
        bool standing = up + down > 0;
        if (forward != 0) part.Key(3 * pace, free);
        if (row.Fastener == Fastener.Screw) Unscrew(part, standing ? bed : bed with { Z = side }, (standing ? 9 : 16) * pace);
        else if (standing) part.Key(9 * pace, bed);
        part.Key(16 * pace, bed with { Z = side }).Key(33 * pace, way with { Z = side }, tilt, swing: swing).Key(40 * pace, way, tilt, swing: swing);
    }

    /// <summary>Two turns to the left, as its head sees it, along its thread.</summary>
    private static void Unscrew(Part part, Vector3 way, float frames)
    {
        const int steps = 6;
        double turn = 720.0 / steps * (way.Y + way.Z > 0 ? 1 : -1);
        for (int i = 1; i <= steps; i++)
            if (way.Y == 0) part.Key(frames * i / steps, way * i / steps, tilt: turn * i);
            else part.Key(frames * i / steps, way * i / steps, swing: turn * i);
    }

    private PartRow Counted(PartRow row)
    {
        Part part = this[row.Name];
        return row with { Path = part.Path, Start = part.Start, End = part.Start > 0 ? LastFrame(part) : 0 };
    }

    private static int LastFrame(Part part) => part.Keys.Count == 0 ? 0 : (int)part.Keys.Last().Key;
}
