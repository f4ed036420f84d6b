using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A magazine in a leaning grip, with one row of rounds on a follower that a spring pushes up. Heights run along the
/// grip, from where its well begins.
/// </summary>
public sealed record StraightMagazine
{
    /// <summary>Takes a body that was drawn upright, with the top middle of its well at the origin, into the grip.</summary>
    public required Matrix4x4 InGrip { get; init; }
    public required Cartridge Cartridge { get; init; }
    public required int Rounds { get; init; }

    /// <summary>Half the body's size from front to back, and from side to side.</summary>
    public required float Depth { get; init; }

    /// <inheritdoc cref="Depth"/>
    public required float Width { get; init; }

    /// <summary>Height of the body's lower end, of the top round's middle, and the way to the next.</summary>
    public required float End { get; init; }

    /// <inheritdoc cref="End"/>
    public required float TopRound { get; init; }

    /// <inheritdoc cref="End"/>
    public required float Pitch { get; init; }

    /// <summary>The lips end here, level in the assembled firearm.</summary>
    public required float Lips { get; init; }

    /// <summary>How far the base of the top round lies behind the middle of the well.</summary>
    public required float BaseBehind { get; init; }

    /// <summary>How far the top round stands out while nothing runs over it: there the slide meets it.</summary>
    public float Lift { get; init; } = 0.22f;

    /// <summary>What is cut out of its body in the assembled firearm.</summary>
    public Solid? Notch { get; init; }

    private Vector3 Way => Along(0, 1);

    private Vector3 At(float height) => Vector3.Transform(new Vector3(0, height, 0), InGrip);

    /// <summary>A way along the grip: x towards its front, y towards its top.</summary>
    public Vector3 Along(float x, float y) => Vector3.TransformNormal(new Vector3(x, y, 0), InGrip);

    /// <summary>Base of the top round, as the slide meets it.</summary>
    public Vector3 FeedPlace => Base + Way * Lift;

    private Vector3 Base => At(TopRound) - new Vector3(BaseBehind, 0, 0);

    public Part AddTo(Part frame)
    {
        Part magazine = frame.Add("magazine", At(End / 2), Body(), 0.02f);
        magazine.Add("mag_floor", At(End - 0.25f), Floor(), 0.02f);

        // The rounds lie level in the leaning magazine, ready for the barrel. Only the top one shows from all sides.
        // Number 1 is the one in the barrel, and the last number only lies here while the barrel is empty.
        float low = TopRound - Pitch * (Rounds - 1) - Cartridge.Radius - 0.04f;
        Solid follower = Shapes.Box(Finish.SatinSteel, -Depth + 0.2, -0.14, -Width + 0.12, Depth - 0.2, 0, Width - 0.12);
        Part stack = magazine.Add("follower", At(low), follower.Move(At(low).X, At(low).Y), 0.02f);
        for (int i = 2; i <= Rounds + 1; i++)
        {
            Vector3 place = Base - Way * (Pitch * (Rounds + 1 - i));
            stack.Add($"round{i}", place + new Vector3(Cartridge.Length / 2, 0, 0), Cartridge.Whole(sides: i > Rounds ? 14 : 9).Move(place.X, place.Y), 0);
        }

        // An oval coil, as flat as the body that it pushes in.
        magazine.AddSpring("mag_spring", At(End + 0.05f), At(low) - Way * 0.5f, Depth * 0.8f, 0.035f, 7, flat: Width * 0.72f / (Depth * 0.8f));
        return magazine;
    }

    /// <inheritdoc cref="Feeding.Raise"/>
    public void Raise(Part magazine, int start, int fullStart, int length, double from, double to)
    {
        Part stack = magazine.Children.First(part => part.Name == "follower"), spring = magazine.Children.First(part => part.Name == "mag_spring");
        float rest = TopRound - Pitch * (Rounds - 1) - Cartridge.Radius - 0.54f - End - 0.05f;
        Feeding.Raise(Rounds, inBarrel: 1, Pitch, Lift, start, fullStart, length, from, to, (frame, way) =>
        {
            stack.Key(frame, Way * way);
            spring.Press(frame, (rest + way) / rest);
        });
    }

    /// <summary>A sheet-steel box with lips at its top and holes that show the rounds.</summary>
    private Solid Body()
    {
        const Finish steel = Finish.DarkSteel;
        Solid body = Shapes.Box(steel, -Depth, End, -Width, Depth, -0.1, Width)
            - Shapes.Box(Finish.Inside, -Depth + 0.08, End - 2, -Width + 0.09, Depth - 0.08, -0.3, Width - 0.09)
            - Shapes.Box(steel, -Depth + 0.42, -1.3, -Width + 0.2, Depth + 0.4, 1, Width - 0.2);
        for (int i = 1; i < Rounds; i++) body -= Shapes.Plate(steel, Outline.Circle(-Depth * 0.4, TopRound - Pitch * i, 0.22, 14), -1, 1);
        body = body.Transform(InGrip) - Shapes.Box(steel, -20, Lips, -2, 20, Lips + 9, 2);
        return Notch == null ? body : body - Notch;
    }

    private Solid Floor() => Shapes.Plate(Finish.DarkSteel, Outline.Rounded(
        (-Depth - 0.18, End - 0.5, 0.12), (Depth + 0.58, End - 0.5, 0.2), (Depth + 0.33, End - 0.03, 0), (-Depth - 0.18, End - 0.03, 0)), -Width - 0.34, Width + 0.34, radius: 0.1)
        .Transform(InGrip);
}
