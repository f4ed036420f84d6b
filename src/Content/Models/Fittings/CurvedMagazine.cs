using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A long magazine with two rows of rounds, bent forward: the lower a round lies, the more it leans. Ways down the
/// magazine are measured along the bend.
/// </summary>
public sealed record CurvedMagazine
{
    public required Cartridge Cartridge { get; init; }
    public required int Rounds { get; init; }

    /// <summary>Middle of the magazine's mouth, and the radius of the bend.</summary>
    public required Vector2 Mouth { get; init; }

    /// <inheritdoc cref="Mouth"/>
    public required float Bend { get; init; }

    /// <summary>Length of the body, and its size from front to back and from side to side.</summary>
    public required float Length { get; init; }

    /// <inheritdoc cref="Length"/>
    public required float Depth { get; init; }

    /// <inheritdoc cref="Length"/>
    public float Width { get; init; } = 2.2f;

    /// <summary>Way from round to round: the next one lies on the other side.</summary>
    public float Pitch { get; init; } = 0.5f;

    /// <summary>How far the rounds lie to the side.</summary>
    public float Aside { get; init; } = 0.42f;

    /// <summary>All its rounds lie in it at first: the barrel is empty until a shot.</summary>
    public bool FeedsOpenBolt { get; init; }

    /// <summary>Its walls bend in over the top round, and keep it.</summary>
    public bool HasLips { get; init; }

    /// <summary>What is cut out of its body in the assembled firearm, as for the tooth of its catch.</summary>
    public Solid? Notch { get; init; }

    private const float First = 0.4f, Wall = 0.12f;

    /// <summary>Number of the lowest round. Where one lies in the barrel, that one is number 1.</summary>
    private int Lowest => FeedsOpenBolt ? 1 : 2;

    /// <summary>A way along its bend near the floor: x towards its front, y towards its mouth.</summary>
    public Vector3 AlongFoot(float x, float y) => Vector3.Transform(new Vector3(x, y, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Length / Bend));

    private Vector3 Centre => new(Mouth.X + Bend, Mouth.Y, 0);

    /// <summary>The top round's base.</summary>
    public Vector3 FeedPlace => At(First, -Cartridge.Length / 2);

    /// <summary>A place in the magazine: so far down, and so far to the front.</summary>
    private Vector3 At(float down, float front = 0)
    {
        (float sine, float cosine) = MathF.SinCos(down / Bend);
        return new(Mouth.X + Bend * (1 - cosine) + front * cosine, Mouth.Y - Bend * sine + front * sine, 0);
    }

    private static float Degrees(float radians) => float.RadiansToDegrees(radians);

    /// <param name="ending">Of the names of the magazine, its follower and its spring, where a firearm has several.</param>
    /// <param name="looseFloor">Its floor is a part of its own, and so can come off.</param>
    public Part AddTo(Part frame, string ending = "", bool looseFloor = false)
    {
        Part magazine = frame.Add("magazine" + ending, At(Length / 2), () => looseFloor ? Mesh.From(Body(), 0.02f) : Mesh.From(0.02f, Body(), Floor()));
        if (looseFloor) magazine.Add("mag_floor" + ending, At(Length + 0.2f), Floor(), 0.02f);
        // The rounds turn about the middle of the bend as they rise.
        Part stack = magazine.Add("follower" + ending, Centre, Follower(), 0.02f);
        for (int above = 0; above < Rounds; above++)
        {
            int i = Rounds + Lowest - 1 - above;
            float down = First + Pitch * above;
            Vector3 place = At(down, -Cartridge.Length / 2) with { Z = i % 2 == 0 ? Aside : -Aside };
            // Those further down are only seen through steel.
            Solid round = above < 1 ? Cartridge.Whole(10) : Cartridge.Simple;
            stack.Add($"round{i}", place, round.Turn(Vector3.UnitZ, Degrees(down / Bend)).Move(place.X, place.Y, place.Z), 0);
        }
        magazine.AddSpring("mag_spring" + ending, SpringFoot, SpringHead(0), 0.75f, 0.045f, 8);
        return magazine;
    }

    private float LastRound => First + Pitch * (Rounds - 1);

    private Vector3 SpringFoot => At(Length - 0.5f);

    private Vector3 SpringHead(float risen) => At(LastRound + Cartridge.Radius + 0.3f - risen);

    /// <inheritdoc cref="Feeding.Raise"/>
    public void Raise(Part magazine, string ending, int start, int fullStart, int length, double from, double to)
    {
        Part stack = magazine.Children.First(part => part.Name == "follower" + ending), spring = magazine.Children.First(part => part.Name == "mag_spring" + ending);
        float rest = Vector3.Distance(SpringFoot, SpringHead(0));
        Feeding.Raise(Rounds, Lowest - 1, Pitch, lift: 0, start, fullStart, length, from, to, (frame, way) =>
        {
            stack.Key(frame, tilt: -Degrees(way / Bend));
            spring.Stretch(frame, SpringFoot, SpringHead(way), rest);
        });
    }

    private Vector2[] Sides(float from, float to, float margin)
    {
        int steps = 1 + (int)(Degrees((to - from) / Bend) / 2.5f);
        IEnumerable<Vector3> Side(float front) => Enumerable.Range(0, steps + 1).Select(i => At(float.Lerp(from, to, (float)i / steps), front));
        return [.. Side(-Depth / 2 + margin).Concat(Side(Depth / 2 - margin).Reverse()).Select(p => new Vector2(p.X, p.Y))];
    }

    private Solid Body()
    {
        const Finish steel = Finish.DarkSteel;
        Solid body = Shapes.Plate(steel, Sides(0, Length, 0), -Width / 2, Width / 2) - Shapes.Plate(Finish.Inside, Sides(-1, Length + 1, Wall), -Width / 2 + Wall, Width / 2 - Wall);
        // Two ribs along each side make thin steel stiff.
        foreach (float front in (float[])[-0.24f, 0.24f])
            body += Shapes.Plate(steel, Sides(Math.Min(4.6f, Length * 0.35f), Length - 1.4f, Depth / 2 - 0.14f).Select(p => p + new Vector2(front * Depth, 0)).ToArray(),
                Width / 2 - 0.02, Width / 2 + 0.06).OnBothSides;
        if (HasLips) body += Shapes.Plate(steel, Sides(0, 0.1f, 0.02f), Width / 2 - 0.32, Width / 2 - 0.02).OnBothSides;
        return Notch == null ? body : body - Notch;
    }

    private Solid Floor() => Shapes.Plate(Finish.BlackSteel, Sides(Length, Length + 0.4f, -0.15f), -Width / 2 - 0.14, Width / 2 + 0.14);

    private Solid Follower()
    {
        Vector3 place = At(LastRound + Cartridge.Radius + 0.02f);
        return Shapes.Box(Finish.SatinSteel, -Depth / 2 + 0.3, -0.16, -Width / 2 + 0.2, Depth / 2 - 0.3, 0, Width / 2 - 0.2)
            .Turn(Vector3.UnitZ, Degrees((LastRound + Cartridge.Radius) / Bend)).Move(place.X, place.Y);
    }
}
