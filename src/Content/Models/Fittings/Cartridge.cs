using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A kind of cartridge. Its bodies have their base at the origin and point to the muzzle.</summary>
/// <param name="Paper">A shotgun's: a red hull in a brass base, closed by a fold in place of a bullet.</param>
/// <param name="NeckFrom">Where a bottle-shaped case has become as narrow as its bullet; the case's end for a straight one.</param>
public sealed record Cartridge(float Length, float CaseLength, float Radius, float RimRadius, float Shoulder, float NeckFrom, float NeckRadius, bool Paper = false)
{
    public static readonly Cartridge
        Acp32 = new(2.5f, 1.72f, 0.42f, 0.45f, 1.72f, 1.72f, 0.39f),
        Special38 = new(3.9f, 2.9f, 0.48f, 0.55f, 2.9f, 2.9f, 0.45f),
        Para9 = new(2.95f, 1.9f, 0.485f, 0.49f, 1.9f, 1.9f, 0.475f),
        Nato556 = new(5.7f, 4.45f, 0.48f, 0.48f, 3.65f, 3.95f, 0.31f),
        Long308 = new(7, 5.1f, 0.6f, 0.6f, 3.95f, 4.35f, 0.43f),
        Gauge12 = new(5.8f, 5.55f, 1.02f, 1.12f, 5.55f, 5.55f, 1.01f, Paper: true);

    /// <param name="sides">Rounds that only show among others, or through steel, can do with few.</param>
    public Solid Whole(int sides = 14) => Case(sides) + Bullet(sides);

    /// <summary>For rounds that lie deep in a magazine.</summary>
    public Solid Simple => Shapes.Turned(Finish.Brass, 6, (0, RimRadius), (Shoulder, Radius), (CaseLength, NeckRadius), (Length, 0.06))
        .Painted(Shapes.Box(Finish.Copper, CaseLength, -3, -3, Length + 1, 3, 3), Finish.Copper);

    public Solid EmptyCase => Paper
        ? Hull(16, 7) - Shapes.Turned(Finish.RedPaper, 16, (1.2, Radius - 0.08), (9, Radius - 0.08))
        : Case(14) - Shapes.Turned(Finish.Brass, 14, (0.3, NeckRadius - 0.045), (CaseLength + 1, NeckRadius - 0.045));

    public Solid Case(int sides)
    {
        if (Paper) return Hull(sides, CaseLength);
        // A rimmed case has no groove for the extractor.
        bool rimmed = RimRadius > Radius + 0.05f;
        return Shapes.Turned(Finish.Brass, sides,
        [
            (0, RimRadius - 0.03), (0.04, RimRadius), (0.12, RimRadius), .. rimmed ? [] : ((double, double)[])[(0.16, Radius - 0.07), (0.26, Radius - 0.07)],
            (rimmed ? 0.14 : 0.32, Radius), (Shoulder, Radius - 0.01), .. NeckFrom > Shoulder ? [(NeckFrom, NeckRadius)] : ((double, double)[])[],
            .. NeckFrom < CaseLength ? [(CaseLength, NeckRadius)] : ((double, double)[])[],
        ]).Painted(Shapes.Turned(Finish.Primer, 10, (-1, 0.2), (0.02, 0.2)), Finish.Primer);
    }

    public Solid Bullet(int sides)
    {
        if (Paper) return Shapes.Turned(Finish.RedPaper, sides, (CaseLength - 0.02, Radius - 0.02), (Length - 0.08, Radius - 0.03), (Length, Radius - 0.12), (Length - 0.02, 0.5),
            (Length - 0.16, 0.1));
        float nose = Length - CaseLength, radius = NeckRadius - 0.025f;
        return Shapes.Turned(Finish.Copper, sides, (CaseLength - 0.1, radius), (CaseLength + nose * 0.3, radius - 0.01), (CaseLength + nose * 0.62, radius * 0.8),
            (CaseLength + nose * 0.86, radius * 0.48), (Length, 0.04));
    }

    private Solid Hull(int sides, float length) => Shapes.Turned(Finish.RedPaper, sides,
            (0, RimRadius - 0.03), (0.04, RimRadius), (0.13, RimRadius), (0.16, Radius + 0.01), (1.6, Radius + 0.01), (1.62, Radius), (length, Radius))
        .Painted(Shapes.Turned(Finish.Brass, 12, (-1, 2), (1.61, 2)), Finish.Brass).Painted(Shapes.Turned(Finish.Primer, 10, (-1, 0.3), (0.02, 0.3)), Finish.Primer);
}
