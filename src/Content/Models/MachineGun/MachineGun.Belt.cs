using System.Numerics;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

public sealed partial class MachineGun
{
    /// <summary>Where the rounds' bases lie along the barrel.</summary>
    private const float BeltX = 3.6f;

    /// <summary>Heights and sides of the rounds, from the one that comes next down into the box.</summary>
    private static readonly Vector3[] belt =
    [
        new(BeltX, 7.95f, 0), new(BeltX, 7.95f, -1.22f), new(BeltX, 7.45f, -2.32f), new(BeltX, 6.27f, -2.62f),
        new(BeltX, 5.05f, -2.62f), new(BeltX, 3.83f, -2.62f), new(BeltX, 2.61f, -2.62f), new(BeltX, 1.39f, -2.62f), new(BeltX, 0.17f, -2.62f),
    ];

    private void AddBelt()
    {
        const Finish steel = Finish.DarkSteel, black = Finish.BlackSteel;

        // It begins with a tongue to pull it in by.
        Part strip = receiver.Add("belt", new(7, 7.9f, 0), Shapes.Box(Finish.SpringSteel, 5.3, 7.28, 0.2, 6.3, 7.34, 1.25), 0);
        for (int i = 0; i + 1 < belt.Length; i++)
        {
            Vector3 place = belt[i];
            strip.Add($"round{i + 1}", place, () => Mesh.From(0, Cartridge.Long308.Whole(12).Move(place.X, place.Y, place.Z), Link.Move(place.X, place.Y, place.Z)));
        }
        receiver.Add("casing", new(7.5f, 6, 2), Cartridge.Long308.EmptyCase.Move(5, 6, 2), 0);
        receiver.Add("casing_link", new(6, 8.1f, 2), Link.Move(4.2, 8.1, 2), 0);

        // A box on the left side, with slots that show the belt run.
        Solid box = Shapes.Plate(steel, Outline.Box(2.6, -6.2, 12.6, 2.4, radius: 0.4), -4.5, -1.5, radius: 0.14) - Shapes.Box(Finish.Inside, 2.75, -6.05, -4.35, 12.45, 2.25, -1.62);
        Solid mouth = Shapes.Box(steel, 3.2, 2.3, -3.4, 11.2, 3, -1.8);
        Solid inside = Shapes.Box(Finish.Inside, 3.34, 1, -3.32, 11.06, 4, -1.93);
        Solid panel = Shapes.Plate(black, Outline.Box(3.4, -5.4, 11.8, 1.3, radius: 0.4), -4.62, -4.45);
        for (int i = 0; i < 6; i++)
            (box, panel) = (box - Gap(i), panel - Gap(i));
        Part holder = receiver.Add("belt_box", new(7.6f, -2, -2.6f), () => Mesh.From(FineBevel, box + mouth - inside, panel));
        holder.Add("belt_rest", new(7.6f, -3, -2.6f), () => Mesh.From(0,
            [.. Enumerable.Range(0, 10).Select(i => Cartridge.Long308.Simple.Move(BeltX, -0.55 - i / 2 * 1.22, i % 2 == 0 ? -3.55 : -2.3))]));
        holder.Add(ModelNames.ScrollStrip, new(7.6f, -2, -4.2f), () => RunningBelt.Strip(new(3, -5.8f, -4.2f), new(11.2f, 1.8f, -4.2f)));

        static Solid Gap(int i) => Shapes.Plate(Finish.Groove, Outline.Corners((4.1 + i * 1.15, -4.5), (4.6 + i * 1.15, -4.5), (5.8 + i * 1.15, 0.4), (5.3 + i * 1.15, 0.4)), -5, -4.3);
    }

    /// <summary>Holds a round to the next one.</summary>
    private static Solid Link => Shapes.Turned(Finish.BlackSteel, 12, (1.6, 0.62), (2.8, 0.62)) - Shapes.Turned(Finish.BlackSteel, 12, (1.5, 0.585), (2.9, 0.585));
}
