using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// What draws the belt on, all in the top cover: the carrier's roller runs in the curved track of a lever and so swings it;
/// its front end takes a slide along, whose pawls push the belt.
/// </summary>
public sealed partial class MachineGun
{
    private static readonly Vector3 coverHinge = new(14.5f, 8.05f, 0), leverPin = new(-8, 8.4f, 0);

    /// <summary>Where the lever holds the slide, and how far that runs: from one round to the next.</summary>
    private const float SlideX = 6.2f, Pitch = 1.22f;

    /// <summary>How far the lever swings for it, in degrees.</summary>
    private static readonly float leverSwing = 2 * float.RadiansToDegrees(MathF.Asin(Pitch / 2 / (SlideX - leverPin.X)));

    /// <summary>The flank of the pawls that pushes, with the slide on the left, and their hinge.</summary>
    private const float PawlFace = -0.5f - Pitch, PawlHinge = PawlFace + 0.85f, PawlTip = 8.29f, PawlY = 8.67f;

    /// <summary>The claw in the tray: its flank that holds, the height of that, and its hinge.</summary>
    private const float ClawFace = -1.6f, ClawTip = 7.47f, ClawHinge = -0.85f, ClawY = 7.13f;

    /// <summary>How far the lever has swung, from 0 to 1, when the carrier is so far back.</summary>
    private static double Swung(double back)
    {
        double share = Math.Clamp((back - 1.4) / 6.2, 0, 1);
        return share * share * (3 - 2 * share);
    }

    private void AddCover()
    {
        const Finish steel = Finish.SatinSteel, dark = Finish.DarkSteel, inner = Finish.Inside, bright = Finish.PolishedSteel;
        receiver.Add("cover_pin", coverHinge, Pin(coverHinge, 0.14, Side + 0.08) + Shapes.Plate(bright, Outline.Circle(coverHinge.X, coverHinge.Y, 0.24, 14), Side + 0.02, Side + 0.2), FineBevel);

        // High over the belt, low over the lever's track, with a wing on the left below which the belt comes in.
        Solid body = Shapes.Plate(steel, Outline.Rounded(
                (14.85, 7.75, 0), (14.85, 8.7, 0.5), (13.4, 10.05, 0.6), (3.4, 10.1, 0.5), (1.8, 8.95, 0.6), (-9.2, 8.8, 0.4), (-10, 8.3, 0), (-10, 7.6, 0)), -Side, Side, radius: 0.1, steps: 1)
            - Shapes.Box(steel, 3.2, 7, -3, 12.4, 8.66, -1)
            + Shapes.Plate(steel, Outline.Corners((3.2, 8.66), (9.3, 8.66), (9.1, 9.6), (8.9, 9.75), (3.6, 9.75), (3.4, 9.6)), -2.75, -1.6, radius: 0.08, steps: 1)
            - Shapes.Plate(inner, Outline.Corners((13.3, 7), (13.3, 8.8), (12.7, 9.6), (2.9, 9.6), (1.5, 8.45), (-9, 8.35), (-9.6, 8.1), (-9.6, 7)), -1.55, 1.55)
            - Shapes.Box(inner, 3.45, 8, -2.6, 9, 9.45, -1.4)
            // Links leave on the right, the carrier's post behind; the hinge with its spring lies in front.
            - Shapes.Box(steel, 4.6, 7, 1, 7.2, 8.7, 3) - Shapes.Box(inner, -11, 7, -0.4, -9, 8, 0.4) - Shapes.Box(inner, 13, 7, -1, 16, 8.55, 1) - Pin(coverHinge, 0.15, 3)
            - Shapes.Deck(inner, Outline.Circle(leverPin.X, 0, 0.17, 12), 8, 10);
        // Two ribs stiffen the roof; ribbed keys open it at the back.
        body += Shapes.Plate(steel, Outline.Corners((4, 9.9), (12.4, 9.9), (12.1, 10.26), (4.3, 10.28)), 0.45, 0.95).OnBothSides;
        Solid key = Shapes.Box(dark, -9.5, 7.85, Side - 0.1, -7.6, 8.55, Side + 0.2);
        for (int i = 0; i < 5; i++) key = key.Drawn(Shapes.Box(Finish.Groove, -9.3 + i * 0.32, 7, 0, -9.16 + i * 0.32, 9, 3), dark, Finish.Groove);
        Part cover = receiver.Add("top_cover", coverHinge, () => Mesh.From(Bevel, body, key.OnBothSides));
        AddCoverSpring();

        cover.Add("lever_pin", leverPin, Shapes.Deck(bright, Outline.Circle(leverPin.X, 0, 0.15, 12), 7.92, 8.9)
            + (Shapes.Deck(bright, Outline.Circle(leverPin.X, 0, 0.34, 14), 8.85, 9.02) - Shapes.Box(Finish.Groove, leverPin.X - 1, 8.95, -0.05, leverPin.X + 1, 10, 0.05)), FineBevel);
        cover.Add("feed_lever", leverPin, FeedLever().Turn(Vector3.UnitY, leverSwing / 2).Move(leverPin.X, 0), 0);

        // With windows through which the pawls can rise.
        Vector3 middle = new(SlideX, 8.84f, -Pitch / 2);
        Part slide = cover.Add("feed_slide", middle, Shapes.Box(steel, 3.85, 8.74, -2.35, 7.75, 8.94, -0.3) - Shapes.Box(steel, 3.98, 8, -2.15, 5.07, 9, PawlHinge - 0.15)
            - Shapes.Box(steel, 6.53, 8, -2.15, 7.42, 9, PawlHinge - 0.15) - Shapes.Deck(inner, Outline.Circle(SlideX, middle.Z, 0.16, 12), 8, 9), FineBevel);
        foreach (var (name, x0, x1) in ((string, double, double)[])[("feed_pawl_rear", 4.03, 5.02), ("feed_pawl_front", 6.58, 7.37)])
            slide.Add(name, new((float)(x0 + x1) / 2, PawlY, PawlHinge), Shapes.Bar(bright, Outline.Corners(
                (PawlFace, PawlTip), (PawlFace, 8.6), (PawlHinge + 0.12, 8.6), (PawlHinge + 0.12, 8.73), (PawlFace - 0.34, 8.73), (PawlFace - 0.12, PawlTip)), x0, x1), FineBevel);
        slide.AddSpring("pawl_spring", new(5.08f, PawlY, PawlHinge), new(6.52f, PawlY, PawlHinge), 0.09f, 0.018f, 6, plain: true);
    }

    /// <summary>Wound around the hinge's pin: one end lies under the cover and lifts it.</summary>
    private void AddCoverSpring()
    {
        const float radius = 0.24f, wire = 0.035f;
        const int turns = 4, steps = 8;
        IEnumerable<Vector3> coil = Enumerable.Range(0, turns * steps + 1).Select(i => (Angle: MathF.PI / 2 + MathF.Tau * i / steps, Z: 0.5f + 0.42f * i / (turns * steps)))
            .Select(p => new Vector3(radius * MathF.Cos(p.Angle), radius * MathF.Sin(p.Angle), p.Z));
        receiver.Add("cover_spring", coverHinge, () => Shapes.Wire(Finish.SpringSteel, [.. coil.Append(new(-1.1f, 0.44f, 0.92f)).Select(p => coverHinge + p)], wire, 3));
    }

    /// <summary>
    /// Drawn about its pin, pointing ahead. At each place the track lies where the roller is when the carrier has come
    /// there; before it the lever steps up, over the belt.
    /// </summary>
    private static Solid FeedLever()
    {
        const Finish steel = Finish.PolishedSteel, satin = Finish.SatinSteel;
        Vector2 front = Track(-0.45);
        double end = SlideX - leverPin.X + 0.3;
        return Shapes.Deck(steel, Band(-0.55, 12.25, 0.5), 7.5, 7.9) - Shapes.Deck(Finish.Inside, Band(-0.3, 14, 0.28), 7, 8)
            + Shapes.Deck(steel, Outline.Circle(0, 0, 0.62, 16), 7.86, 8.1) - Shapes.Deck(Finish.Inside, Outline.Circle(0, 0, 0.17, 12), 7, 9)
            + Shapes.Box(steel, front.X - 0.12, 7.5, front.Y - 0.3, front.X + 0.2, 9.2, front.Y + 0.3)
            + Shapes.Deck(satin, Outline.Rounded((front.X - 0.12, front.Y - 0.3, 0), (end, -0.26, 0.24), (end, 0.26, 0.24), (front.X - 0.12, front.Y + 0.3, 0)), 9, 9.22)
            + Shapes.Deck(satin, Outline.Circle(SlideX - leverPin.X, 0, 0.14, 12), 8.72, 9.1);

        // Across the lever, as it sees the roller.
        static Vector2 Track(double back)
        {
            (double sine, double cosine) = Math.SinCos(double.DegreesToRadians(leverSwing * (0.5 - Swung(back))));
            double along = RollerX - leverPin.X - back;
            return new((float)(along * cosine), (float)(along * sine));
        }

        static Vector2[] Band(double from, double to, double half)
        {
            Vector2[] way = [.. Enumerable.Range(0, 11).Select(i => Track(to + (from - to) * i / 10))];
            return [.. way.Select(p => p - new Vector2(0, (float)half)), .. way.Reverse().Select(p => p + new Vector2(0, (float)half))];
        }
    }

    /// <summary>Below the belt: a bright tray with a slot for the horn, and a claw that keeps the belt while the pawls go back for more.</summary>
    private void AddTray()
    {
        const Finish bright = Finish.PolishedSteel;
        Solid tray = Shapes.Bar(bright, Outline.Corners((-1.66, 7.06), (1.72, 7.06), (1.72, 7.27), (-1.35, 7.27)), 3.4, 11.55)
            // A hoop in front leads the bullets down.
            + Shapes.Box(bright, 11.2, 7.1, -1.6, 11.55, 7.74, 1.7) - Shapes.Box(bright, 3, 6, -0.68, 12, 7.5, 0.68)
            - Shapes.Box(Finish.Inside, 4, 7, -1.9, 5.05, 8, -0.74);
        for (int i = 0; i < 3; i++) tray = tray.Drawn(Shapes.Deck(Finish.Groove, Outline.Box(7.6 + i * 1.1, 0.95, 8.2 + i * 1.1, 1.45, radius: 0.2), 7.2, 8), bright, Finish.Groove);
        Part part = receiver.Add("feed_tray", new(7.5f, 7.15f, 0), tray, FineBevel);
        part.Add("holding_pawl", new(4.5f, ClawY, ClawHinge), Shapes.Bar(Finish.SatinSteel, Outline.Corners(
            (ClawHinge + 0.1, 7.06), (ClawHinge + 0.1, 7.2), (ClawFace, 7.2), (ClawFace, ClawTip), (ClawFace - 0.06, ClawTip), (ClawFace - 0.2, 7.06)), 4.05, 5), FineBevel);
    }
}
