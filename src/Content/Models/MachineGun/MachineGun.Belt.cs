using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

public sealed partial class MachineGun
{
    /// <summary>Where the rounds' bases lie along the barrel.</summary>
    private const float BeltX = 3.6f;

    /// <summary>Rounds up to the top of the heap that lies in the box, and how many of them the belt's end takes along when it is pulled out.</summary>
    private const int Rounds = 11, Outside = 8;

    /// <summary>The next round's height; further back the belt bends down into its box.</summary>
    private const float BeltY = 7.95f, Bend = 1.3f;

    /// <summary>Places of the rounds when the belt has been drawn on by a part of the way from one to the next.</summary>
    private static Vector3[] Belt(double drawn)
    {
        var places = new Vector3[Rounds];
        float along = -Pitch * (float)drawn;
        for (int i = 0; i < Rounds; i++)
        {
            places[i] = Place(along);
            // Links keep their length, also around the corner.
            along += Pitch;
            for (int k = 0; k < 4; k++) along += Pitch - Vector3.Distance(places[i], Place(along));
        }
        return places;

        static Vector3 Place(float along)
        {
            const float level = 1.32f, corner = Bend * MathF.PI / 2;
            if (along < level) return new(BeltX, BeltY, -along);
            if (along > level + corner) return new(BeltX, BeltY - Bend - (along - level - corner), -level - Bend);
            (float sine, float cosine) = MathF.SinCos((along - level) / Bend);
            return new(BeltX, BeltY - Bend * (1 - cosine), -level - Bend * sine);
        }
    }

    private void AddBelt()
    {
        const Finish steel = Finish.DarkSteel, black = Finish.BlackSteel;

        // It begins with a tongue to pull it in by.
        Part strip = receiver.Add("belt", new(7, 7.9f, 0), Shapes.Box(Finish.SpringSteel, 5.3, 7.29, 0.6, 6.3, 7.34, 1.65), 0);
        Vector3[] places = Belt(0);
        for (int i = 0; i < Outside; i++)
        {
            Vector3 place = places[i];
            strip.Add($"round{i + 1}", place, () => Mesh.From(0, [.. LinkedRound.Select(piece => piece.Move(place.X, place.Y, place.Z))]));
        }
        receiver.Add("casing", new(7.5f, 6, 2), Cartridge.Long308.EmptyCase.Move(5, 6, 2), 0);
        receiver.Add("casing_link", new(6, 8.1f, 2), Link.Move(4.2, 8.1, 2), 0);
        // Stays on the tray when its round has left it.
        receiver.Add("fx_link", places[0], Link.Move(BeltX, BeltY), 0);

        // A box on the left side, with slots that show the belt run.
        Solid box = Shapes.Plate(steel, Outline.Box(2.6, -6.2, 12.6, 2.4, radius: 0.4), -4.5, -1.5, radius: 0.14, steps: 1) - Shapes.Box(Finish.Inside, 2.75, -6.05, -4.35, 12.45, 2.25, -1.62);
        Solid mouth = Shapes.Box(steel, 3.2, 2.3, -3.4, 11.2, 3, -1.8);
        Solid inside = Shapes.Box(Finish.Inside, 3.34, 1, -3.32, 11.06, 4, -1.93);
        Solid panel = Shapes.Plate(black, Outline.Box(3.4, -5.4, 11.8, 1.3), -4.62, -4.45);
        for (int i = 0; i < 6; i++)
            (box, panel) = (box - Gap(i), panel - Gap(i));
        box = box.Drawn(new Engraving("100", 11.9, 1.62, 0.45, isLeft: true).Move(0, 0, -3), steel, Finish.White);
        Part holder = receiver.Add("belt_box", new(7.6f, -2, -2.6f), () => Mesh.From(FineBevel, box + mouth - inside, panel));
        foreach (int i in Enumerable.Range(Outside, Rounds - Outside)) holder.Add($"round{i + 1}", places[i], BoxedRound(places[i]), 0);
        // Where the last one has risen from, the next one lies. The heap shrinks to that place.
        Vector3 top = places[^1];
        holder.Add("belt_rest", top, BoxedRound(top), 0);
        for (int i = 0; i < 5; i++)
        {
            Vector3 place = top + new Vector3(0, (i - 5) * Pitch / 2, i % 2 == 0 ? -1.05f : 0);
            holder.Add($"round{Rounds + 1 + i}", place, BoxedRound(place), 0);
        }

        static Solid Gap(int i) => Shapes.Plate(Finish.Groove, Outline.Corners((4.1 + i * 1.15, -4.5), (4.6 + i * 1.15, -4.5), (5.8 + i * 1.15, 0.4), (5.3 + i * 1.15, 0.4)), -5, -4.3);
    }

    /// <summary>A round that is seen through slots, or through steel. Its links are only drawn.</summary>
    private static Solid BoxedRound(Vector3 place) => Cartridge.Long308.Simple
        .Drawn(Shapes.Box(Finish.BlackSteel, 1.6, -1, -1, 1.98, 1, 1) + Shapes.Box(Finish.BlackSteel, 2.42, -1, -1, 2.8, 1, 1)
            + Shapes.Box(Finish.BlackSteel, 1.9, -0.2, -1, 2.5, 0.2, 1), Finish.Brass, Finish.BlackSteel)
        .Move(place.X, place.Y, place.Z);

    /// <summary>A round that fills its link.</summary>
    private static Solid[] LinkedRound =>
    [
        Cartridge.Long308.Whole(9), Shapes.Turned(Finish.BlackSteel, 9, (1.6, 0.62), (1.98, 0.62)), Shapes.Turned(Finish.BlackSteel, 9, (2.42, 0.62), (2.8, 0.62)),
        Shapes.Box(Finish.BlackSteel, 1.9, -0.2, -0.585, 2.5, 0.2, 0.585),
    ];

    /// <summary>Holds a round to the next one: two loops with a strap between them.</summary>
    private static Solid Link => Shapes.Turned(Finish.BlackSteel, 10, (1.6, 0.62), (2.8, 0.62)) - Shapes.Turned(Finish.BlackSteel, 10, (1.5, 0.585), (2.9, 0.585))
        - Shapes.Box(Finish.BlackSteel, 1.95, 0.3, -0.4, 2.45, 1, 0.4);
}
