using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A shot begins and ends with the carrier held back; before the first one it is drawn there. After that the firearm
/// comes apart.
/// </summary>
public sealed partial class MachineGun
{
    /// <summary>How far each leg of the bipod stands out, and how far the sear's noses must sink.</summary>
    private const float Spread = 17;

    /// <inheritdoc cref="Spread"/>
    private const double SearDown = 3.9;

    /// <summary>How far the latch turns to let go of the barrel.</summary>
    private const double LatchUp = 14;

    /// <summary>How far the cover opens.</summary>
    private const double CoverOpen = -66;

    /// <summary>How far the sear is pressed down as the carrier runs over it.</summary>
    private static readonly Way overSear = new((0, 0), (7.5, 0), (8, SearDown), (11.5, SearDown), (Held, 0), (Stroke, 0));

    /// <summary>The way of a round's base from the belt into the barrel: its height and its tilt.</summary>
    private static readonly Way sink = new((BeltX, BeltY), (5, 7.4), (6.5, 6.8), (8.5, 6.35), (11, 6.02), (Breech, Bore)),
        dip = new((BeltX, 0), (5, -5), (6.5, -7), (8.5, -4), (11, -1), (Breech, 0));

    private void Animate()
    {
        // While it fires on, the finger never lets go.
        foreach (var (frame, pulled) in ((double, int)[])[(2, 0), (2.02, 1), (13.98, 1), (14, 0)])
        {
            this["trigger"].Key(frame, tilt: -12 * pulled);
            LowerSear(frame, SearDown * pulled);
        }
        RunCarrier(new((1, 0), (1.9, Held), (2.4, Held), (6.4, Free), (7, 0)));
        RunCarrier(new((8, 0), (13.2, Stroke), (14, Held)), takesBelt: true);
        Feed();

        // Drawn back by the handle, which returns alone; or held there, to look inside.
        DrawBack(new((20, 0), (26, Stroke), (27, Held)));
        this["charging_handle"].Key(20).Key(26, -Stroke).Key(30).Key(31);
        // The belt is changed while it is held back.
        RunCarrier(new((30, Held), (99, Held), (104, 0)));
        DrawBack(new((120, 0), (130, Stroke), (134, Stroke), (137, Held)));
        this["charging_handle"].Key(120).Key(130, -Stroke).Key(134, -Stroke).Key(140).Key(141);
        RunCarrier(new((141, Held), (144, Held), (148, Stroke), (149, 0)));
        this["charging_handle"].Key(144).Key(148, -Stroke).Key(148.5);

        Reload();
        this["safety"].Key(150).Key(154, 0, 0, SafetyWay).Key(156, 0, 0, SafetyWay).Key(157);
        MoveCover((160, 0), (170, CoverOpen), (172, CoverOpen), (173, 0));
        foreach (string handle in (string[])["handle", "handle_1"]) this[handle].Key(176).Key(184, roll: 95).Key(185);
        foreach (int side in (int[])[1, -1]) this[side > 0 ? "leg_right" : "leg_left"].Key(190).Key(200, tilt: -90, roll: side * Spread).Key(202, tilt: -90, roll: side * Spread).Key(203);
        this["barrel_latch"].Key(210).Key(212, tilt: LatchUp).Key(248, tilt: LatchUp).Key(250);
        foreach (string barrel in (string[])["barrel", "barrel_1"]) this[barrel].Key(212).Key(216, 2.9).Key(228, 12, 60).Key(232, 12, 60).Key(244, 2.9).Key(248).Key(251);
    }

    private void LowerSear(double frame, double down)
    {
        this["sear"].Key(frame, tilt: down);
        double sunk = Math.Tan(double.DegreesToRadians(down)) * (searPin.X - SearSpringX);
        this["sear_spring"].Press(frame, (SearSpring - sunk) / SearSpring);
    }

    private void DrawBack(Way way)
    {
        RunCarrier(way);
        foreach (var (frame, back) in way.Moments) LowerSear(frame, overSear.At(back));
    }

    /// <param name="takesBelt">The pawls push the belt on; else they ride over it.</param>
    private void RunCarrier(Way way, bool takesBelt = false)
    {
        this["piston"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["recoil_coil"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
        const float buffer = BufferFace - BufferEnd;
        this["buffer"].Follow(way, (part, frame, back) => part.Press(frame, (buffer - Math.Max(0, back - Held)) / buffer));
        TurnBolt(way);
        SwingLever(way, takesBelt);
        if (takesBelt) MoveBelt(way);
    }

    /// <summary>Free of its lugs the bolt goes along. The firing pin stays on the carrier's post.</summary>
    private void TurnBolt(Way way)
    {
        this["bolt"].Follow(way, (part, frame, back) => part.Key(frame, Math.Min(back, Free), roll: Math.Min(back, Free) / Free * Turn));
        this["firing_pin"].Follow(way, (part, frame, back) => part.Key(frame, -Math.Min(back, Free)));
    }

    private void SwingLever(Way way, bool takesBelt)
    {
        this["feed_lever"].Follow(way, (part, frame, back) => part.Key(frame, swing: -Swung(back) * leverSwing));
        this["feed_slide"].Follow(way, (part, frame, back) => part.Key(frame, 0, 0, Swung(back) * Pitch));
        foreach (string pawl in (string[])["feed_pawl_rear", "feed_pawl_front", "pawl_spring"])
            this[pawl].Follow(way, (part, frame, back) => part.Key(frame, roll: takesBelt ? 0 : PawlRise(Swung(back) * Pitch)));
    }

    /// <summary>How far a pawl must turn to ride over the rounds, when the slide is so far to the right.</summary>
    private static double PawlRise(double slide)
    {
        double radius = Cartridge.Long308.Radius;
        double rise = Belt(0).Max(round =>
        {
            double aside = Math.Max(0, Math.Abs(PawlFace - 0.06 + slide - round.Z) - 0.06);
            return aside < radius ? round.Y + Math.Sqrt(radius * radius - aside * aside) - PawlTip : 0;
        });
        return double.RadiansToDegrees(Math.Asin(Math.Max(0, rise) / (PawlHinge - PawlFace)));
    }

    private void Feed()
    {
        Vector3 chamber = this[Feeding.Round].Pivot;
        Part round = this[Feeding.Round].Key(2.3);
        round.Follow(new((2.4, BeltX), (6.4, Breech)), (part, frame, x) => part.Key(frame, new Vector3((float)x, (float)sink.At(x), 0) - chamber, dip.At(x)));
        // The case rides on the bolt's face until it falls out.
        round.Follow(new((8, 0), (13.2, Stroke)), (part, frame, back) => part.Key(frame, -Math.Max(0, back - Free)));
        round.Key(14);
    }

    /// <summary>Each round takes the next one's place; then the belt stands as before, one shorter.</summary>
    private void MoveBelt(Way way)
    {
        Vector3[] rest = Belt(0);
        double end = way.Moments.Last().Frame, last = end - 0.02;
        foreach (var (frame, back) in way.Moments)
        {
            Vector3[] now = Belt(Swung(back));
            for (int i = 1; i < Rounds; i++) this[$"round{i + 1}"].Key(Math.Min(frame, last), now[i] - rest[i]).Key(end);
            this["fx_link"].Key(Math.Min(frame, last), now[0] - rest[0]).Key(end);
            // The next one slips over the claw.
            this["holding_pawl"].Key(Math.Min(frame, last), roll: -ClawDip(now)).Key(end);
        }
        // The first one is in the barrel meanwhile, where another node shows it.
        Vector3 gone = this[Feeding.Round].Pivot - rest[0];
        this["round1"].Key(2.98).Key(3, gone).Key(last, gone).Key(end);
    }

    /// <summary>How far the claw must turn to let the rounds pass.</summary>
    private static double ClawDip(Vector3[] rounds)
    {
        double radius = Cartridge.Long308.Radius;
        double dip = rounds.Max(round =>
        {
            double aside = Math.Abs(ClawFace - 0.03 - round.Z);
            return aside < radius ? ClawTip - round.Y + Math.Sqrt(radius * radius - aside * aside) : 0;
        });
        return double.RadiansToDegrees(Math.Asin(Math.Max(0, dip) / (ClawHinge - ClawFace)));
    }

    /// <summary>Its spring turns with it.</summary>
    private void MoveCover(params (double Frame, double Tilt)[] steps)
    {
        foreach (string name in (string[])["top_cover", "cover_spring"])
            foreach (var (frame, tilt) in steps) this[name].Key(frame, tilt: tilt);
    }

    /// <summary>The cover opens, another box comes with its belt, and the cover closes over it.</summary>
    private void Reload()
    {
        MoveCover((40, 0), (47, CoverOpen), (92, CoverOpen), (98, 0), (99, 0));
        foreach (string name in (string[])["belt", "belt_box"])
        {
            double lift = name == "belt" ? 1.4 : 0;
            this[name].Key(49).Key(52, 0, lift).Key(56, 0, lift, -3).Key(64, 0, -60, -5).Key(68, 0, -60, -5).Key(80, 0, lift, -3).Key(84, 0, lift).Key(88).Key(89);
        }
    }
}
