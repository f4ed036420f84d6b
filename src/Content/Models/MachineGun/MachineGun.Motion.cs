using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A shot begins and ends with the carrier held back; before the first one it is drawn there. From frame 300 on the
/// firearm comes apart.
/// </summary>
public sealed partial class MachineGun
{
    /// <summary>How far each leg of the bipod stands out, and how far the sear's nose must sink.</summary>
    private const float Spread = 17;

    /// <inheritdoc cref="Spread"/>
    private const double SearDown = 3.9;

    /// <summary>The feed lever swings from one side of the middle to the other.</summary>
    private const float Swing = 14;

    /// <summary>How far the sear is pressed down as the carrier runs over it.</summary>
    private static readonly Way overSear = new((0, 0), (7.5, 0), (8, SearDown), (11.5, SearDown), (Held, 0), (Stroke, 0));

    /// <summary>The way of a round's base from the belt into the barrel: its height and its tilt.</summary>
    private static readonly Way sink = new((BeltX, belt[0].Y), (5, 7.4), (6.5, 6.8), (8.5, 6.35), (11, 6.02), (Breech, Bore)),
        dip = new((BeltX, 0), (5, -5), (6.5, -7), (8.5, -4), (11, -1), (Breech, 0));

    private void Animate()
    {
        Part trigger = this["trigger"], sear = this["sear"];
        trigger.Key(2).Key(2.4, tilt: -12).Key(12.2, tilt: -12).Key(12.9).Key(14);
        sear.Key(2).Key(2.4, tilt: SearDown).Key(12.4, tilt: SearDown).Key(13.2);
        RunCarrier(new((1, 0), (1.9, Held), (2.4, Held), (6.4, Free), (7, 0), (8, 0), (13.2, Stroke), (14, Held)));
        this["firing_pin"].Key(6.8).Key(7, 0.12).Key(7.5);
        Feed();
        MoveBelt();

        // Drawn back by the handle, which returns alone; or held there, to look inside.
        var draw = new Way((20, 0), (26, Stroke), (27, Held));
        RunCarrier(draw);
        sear.Follow(draw, (part, frame, back) => part.Key(frame, tilt: overSear.At(back)));
        RunCarrier(new((30, Held), (34, 0)));
        this["charging_handle"].Key(20).Key(26, -Stroke).Key(30).Key(31);
        var hold = new Way((120, 0), (130, Stroke), (134, Stroke), (137, Held));
        RunCarrier(hold);
        sear.Follow(hold, (part, frame, back) => part.Key(frame, tilt: overSear.At(back)));
        this["charging_handle"].Key(120).Key(130, -Stroke).Key(134, -Stroke).Key(140).Key(141);
        RunCarrier(new((141, Held), (144, Held), (148, Stroke), (149, 0)));
        this["charging_handle"].Key(144).Key(148, -Stroke).Key(148.5);

        Reload();
        this["safety"].Key(150).Key(154, tilt: 35).Key(156, tilt: 35).Key(157);
        this["top_cover"].Key(160).Key(170, tilt: -66).Key(172, tilt: -66).Key(173);
        foreach (string handle in (string[])["handle", "handle_1"]) this[handle].Key(176).Key(184, roll: 105).Key(185);
        foreach (int side in (int[])[1, -1]) this[side > 0 ? "leg_right" : "leg_left"].Key(190).Key(200, tilt: -90, roll: side * Spread).Key(202, tilt: -90, roll: side * Spread).Key(203);
        foreach (string barrel in (string[])["barrel", "barrel_1"]) this[barrel].Key(210).Key(216, 4.5).Key(228, 12, 60).Key(232, 12, 60).Key(244, 4.5).Key(250).Key(251);
        TakeApart();
    }

    private void RunCarrier(Way way)
    {
        this["piston"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
        // Free of its lugs it goes along.
        this["bolt"].Follow(way, (part, frame, back) => part.Key(frame, Math.Min(back, Free), roll: Math.Min(back, Free) / Free * Turn));
        this["feed_lever"].Follow(way, (part, frame, back) => part.Key(frame, swing: -back / Stroke * Swing));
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
    private void MoveBelt()
    {
        for (int i = 1; i + 1 < belt.Length; i++)
        {
            Part round = this[$"round{i + 1}"].Key(9);
            // Around the corner it keeps its distance from the others.
            if (i == 2) round.Key(11, new Vector3(BeltX, 7.9f, -1.82f) - belt[i]);
            if (i == 3) round.Key(11, new Vector3(BeltX, 6.82f, -2.64f) - belt[i]);
            round.Key(13, belt[i - 1] - belt[i]).Key(13.98, belt[i - 1] - belt[i]).Key(14);
        }
        // The first one is in the barrel meanwhile, where another node shows it.
        Vector3 gone = this[Feeding.Round].Pivot - belt[0];
        this["round1"].Key(2.98).Key(3, gone).Key(13.98, gone).Key(14);
    }

    /// <summary>The cover opens, another box comes with its belt, and the cover closes over it.</summary>
    private void Reload()
    {
        this["top_cover"].Key(40).Key(47, tilt: -66).Key(92, tilt: -66).Key(98).Key(99);
        foreach (string name in (string[])["belt", "belt_box"])
        {
            double lift = name == "belt" ? 1.4 : 0;
            this[name].Key(49).Key(52, 0, lift).Key(56, 0, lift, -3).Key(64, 0, -60, -5).Key(68, 0, -60, -5).Key(80, 0, lift, -3).Key(84, 0, lift).Key(88).Key(89);
        }
    }

    private void TakeApart()
    {
        this["top_cover"].Key(300).Key(310, tilt: -66).Key(330, tilt: -66).Key(340);
        this["belt"].Key(300).Key(310).Key(316, 0, 2).Key(320, 0, 2, -8).Key(332, 14, -12, -8).Key(340, 14, -12);
        this["belt_box"].Key(350).Key(358, 0, 0, -2).Key(390, 0, -8);
        this["barrel"].Key(400).Key(412, 4.5).Key(440, 7, 8);
        this["stock"].Key(450).Key(470, -16).Key(490, -6, -14);
        this["butt_pad"].Key(500).Key(540, -3.5);
        this["recoil_spring"].Key(550).Key(568, -21).Key(580, -21, 12).Key(590, -18, 12);
        this["piston"].Key(600).Key(603, -Free).Key(614, -61).Key(617, -61, 0, 5).Key(626, -61, 18, 5).Key(635, -14, 18, 5).Key(640, -14, 18);
        this["bolt"].Key(600).Key(603, Free, roll: Turn).Key(628, Free, roll: Turn).Key(634).Key(650).Key(690, 0, 4);
        this["trigger_housing"].Key(700).Key(740, 0, -5);
        this["top_cover"].Key(750).Key(790, 0, 7);
        this["feed_lever"].Key(800).Key(840, 0, -3);
        this["bipod"].Key(850).Key(890, 7, -3);
    }
}
