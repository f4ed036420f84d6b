using System.Numerics;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

/// <summary>
/// One maker's way of building firearms: where the trigger hangs, how far grips lean, what shows when a shot falls.
/// Sizes are centimetres in the assembled firearm, muzzle towards +x, z towards the shooter's right.
/// </summary>
public abstract class Firearm(string key)
{
    /// <summary>How far grips lean back, in degrees.</summary>
    protected const float Lean = 16;

    /// <summary>Width of the bevel on hard edges, and on those of small parts.</summary>
    protected const float Bevel = 0.035f, FineBevel = 0.02f;

    protected static readonly Vector3 TriggerPin = new(Trigger.PinX, Trigger.PinY, 0);

    public Part Root { get; } = new(key, Vector3.Zero);

    protected Part this[string name] => Root.Tree.First(part => part.Name == name);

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
}
