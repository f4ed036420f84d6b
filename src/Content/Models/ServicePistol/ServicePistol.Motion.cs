using System.Numerics;
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>
/// One clip holds all movements, each in its own frames: up to frame 449 what the pistol does in the hand, with the rounds
/// that rise from 100 on; then how it comes apart, where every part stays where its move ends.
/// </summary>
public sealed partial class ServicePistol
{
    /// <summary>How far the hammer lies back when it was let down.</summary>
    private const double Down = 24;

    /// <summary>How far back the slide stands when its stop holds it.</summary>
    private const float Open = 3.72f;

    /// <summary>How far the hammer lies back when the slide is so far back.</summary>
    private static readonly Way pressed = new((0, Fallen), (0.3, 31), (0.7, 41), (1, 48), (1.3, 56), (1.7, 61), (Stroke, 61));

    private void Animate()
    {
        foreach (int at in (int[])[3, 283]) this["trigger"].Key(at - 1).Key(at, tilt: -13).Key(at + 6, tilt: -13).Key(at + 10);
        Fire(3);
        ChangeMagazine(20);
        StayOpen();
        DrawSlide(66);
        DrawSlide(374, last: true);
        foreach (string lever in (string[])["safety", "safety_lever"])
        {
            this[lever].Key(92).Key(98, tilt: -16).Key(99, tilt: -16).Key(100);
            // Below 'fire' it lets the hammer down.
            this[lever].Key(224).Key(226.5, tilt: 13).Key(231, tilt: 13).Key(234).Key(235);
        }
        PutOn();
        LetHammerDown();
        magazine.Raise(this["magazine"], start: 100, fullStart: 185, length: 12, from: 6, to: 10);
        PressMainspring();
        TakeApart();
    }

    /// <summary>The trigger's bar turns the sear, the hammer falls on the pin, and the slide runs back.</summary>
    /// <param name="at">The frame in which it falls.</param>
    /// <param name="last">The slide stays open.</param>
    private void Fire(double at, bool last = false)
    {
        this["trigger_bar"].Key(at - 1);
        this["trigger_spring"].Press(at - 1).Press(at, 0.95).Press(at + 6, 0.95).Press(at + 10);
        // The slide parts it from the bar, so it can catch the hammer while the finger still pulls.
        this["sear"].Key(at - 1).Key(at - 0.5, tilt: 9).Key(at + 1, tilt: 9).Key(at + 1.5);
        this["sear_spring"].Press(at - 1).Press(at - 0.5, 0.91).Press(at + 1, 0.91).Press(at + 1.5);
        this["hammer"].Key(at - 0.5).Key(at, tilt: Fallen - Cocked);
        this["firing_pin"].Key(at - 0.1).Key(at, 0.15).Key(at + 0.5);
        this["firing_pin_spring"].Press(at - 0.1).Press(at, 0.95, new(-0.15f, 0, 0)).Press(at + 0.5);
        MoveSlide(last ? new((at, 0), (at + 1, 0.4f), (at + 2, 2), (at + 4, Stroke), (at + 5, Stroke), (at + 6, Open), (at + 11, Open))
            : new((at, 0), (at + 1, 0.4f), (at + 2, 2), (at + 4, Stroke), (at + 5, Stroke), (at + 10, 0)), caseGone: at + 3, cockedFrom: at + 4,
            pulled: new((at - 1, 0), (at, 0.07), (at + 6, 0.07), (at + 10, 0)));
        if (last) HoldSlide(at + 6, at + 11);
    }

    /// <summary>By hand, which draws slowly and lets go.</summary>
    /// <param name="hammer">How far it lies back before.</param>
    /// <param name="last">The slide stays open.</param>
    private void DrawSlide(int start, double hammer = Cocked, bool last = false)
    {
        this["hammer"].Key(start - 1);
        MoveSlide(last ? new((start, 0), (start + 11, Stroke), (start + 13, Stroke), (start + 14, Open), (start + 16, Open), (start + 17, 0))
            : new((start, 0), (start + 11, Stroke), (start + 13, Stroke), (start + 19, 0)), caseGone: start + 8, cockedFrom: start + 10, lowest: hammer);
        if (last) HoldSlide(start + 14, start + 16);
    }

    private void HoldSlide(double from, double to) => this["slide_stop"].Key(from - 0.4).Key(from, tilt: -5).Key(to, tilt: -5).Key(to + 1);

    private void PutOn()
    {
        this["suppressor"].Key(199.98).Key(200, 13, roll: 300).Key(205, 1.5, roll: 180).Key(209).Key(210);
        this["light"].Key(211.98).Key(212, 5, -0.05).Key(219).Key(221);
    }

    /// <summary>Pressed below 'fire', the safety's lever lets the hammer down; the next pull of the trigger, or the slide, has to cock it.</summary>
    private void LetHammerDown()
    {
        this["hammer"].Key(226.5).Key(228, tilt: Down - Cocked).Key(234, tilt: Down - Cocked);
        foreach (var (start, last) in ((int, bool)[])[(236, false), (354, true)])
        {
            this["hammer"].Key(start - 1).Key(start, tilt: Down - Cocked).Key(start + 6.4);
            this["trigger"].Key(start).Key(start + 7, tilt: -13).Key(start + 13, tilt: -13).Key(start + 17);
            Fire(start + 7, last);
        }
        DrawSlide(256, Down);
        DrawSlide(392, Down, last: true);
    }

    /// <summary>The magazine falls out of sight, and a full one comes up.</summary>
    private void ChangeMagazine(int at)
    {
        foreach (var (frame, way) in ((int, float)[])[(0, 0), (3, 1.2f), (7, 6), (12, 17), (19, 42), (21, 42), (27, 17), (32, 5), (36, 1), (38, 0)])
            this["magazine"].Key(at + frame, magazine.Along(0, -way));
        PressCatch(at, at + 4);
        PressCatch(at + 32, at + 37);
    }

    /// <summary>After the last round the slide stop holds the slide, until the thumb lets it go over a full magazine.</summary>
    private void StayOpen()
    {
        Fire(283, last: true);
        ChangeMagazine(300);
        MoveSlide(new((344, Open), (345, Open), (350, 0)), caseGone: 340, cockedFrom: 340);
        HoldSlide(300, 344);
    }

    /// <summary>The thumb presses it, or the magazine that comes up.</summary>
    private void PressCatch(double from, double to)
    {
        const float way = 0.2f, spring = 0.29f;
        this["magazine_catch"].Key(from).Key(from + 1, 0, 0, way).Key(to, 0, 0, way).Key(to + 0.8);
        this["catch_spring"].Press(from).Press(from + 1, (spring - way) / spring).Press(to, (spring - way) / spring).Press(to + 0.8);
    }

    /// <summary>Hangs strut and mainspring on the hammer wherever it swings.</summary>
    private void PressMainspring()
    {
        Part hammer = this["hammer"], strut = this["hammer_strut"], spring = this["mainspring"];
        KeyValuePair<float, Pose>[] keys = [.. hammer.Keys];
        double rest = Lean(0);
        for (int i = 0; i < keys.Length; i++)
        {
            double to = Turned(keys[i].Value), from = i == 0 ? to : Turned(keys[i - 1].Value);
            // The eye runs in an arc.
            int steps = Math.Abs(to - from) > 5 ? 4 : 1;
            for (int k = 1; k <= steps; k++)
            {
                double turned = from + (to - from) * k / steps, frame = i == 0 ? keys[0].Key : keys[i - 1].Key + (keys[i].Key - keys[i - 1].Key) * k / steps;
                strut.Key(frame, tilt: Lean(turned) - rest - turned);
                spring.Press(frame, (StrutFoot(turned) - SpringFoot) / (SpringHead - SpringFoot));
            }
        }

        static double Turned(Pose pose) => double.RadiansToDegrees(2 * Math.Atan2(pose.Turn.Z, pose.Turn.W));

        static double Lean(double turned)
        {
            Vector3 way = StrutEye(turned) - InBore(StrutFoot(turned));
            return double.RadiansToDegrees(Math.Atan2(way.Y, way.X));
        }
    }

    /// <summary>Runs the slide back, with all that goes along, is pressed or lies in its way.</summary>
    /// <param name="caseGone">The frame in which the case flies.</param>
    /// <param name="cockedFrom">The frame from which on the sear holds the hammer.</param>
    /// <param name="lowest">Where the hammer lies until then, unless the slide presses it further.</param>
    /// <param name="pulled">How far the trigger draws its bar.</param>
    private void MoveSlide(Way way, double caseGone, double cockedFrom, double lowest = Fallen, Way? pulled = null)
    {
        const double free = 0.45, tilt = 1.8;
        this["slide"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        // A little way the barrel goes along; then its end drops, and it stays.
        this["barrel"].Follow(way, (part, frame, back) => part.Key(frame, Math.Max(0, back - free), tilt: Math.Clamp((back - 0.12) / (free - 0.12), 0, 1) * tilt));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Key(frame, back));
        this["recoil_coil"].Follow(way, (part, frame, back) => part.Press(frame, (SpringLength - back) / SpringLength));
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: Math.Max(pressed.At(back), frame < cockedFrom ? lowest : Cocked) - Cocked));
        // Out of its notch, it is pressed down, and the bar with it: off the sear.
        this["disconnector"].Follow(way, (part, frame, back) => part.Key(frame, 0, -0.2 * Math.Min(back / 0.3, 1)));
        this["trigger_bar"].Follow(way, (part, frame, back) => part.Key(frame, pulled?.At(frame) ?? 0, tilt: 1.6 * Math.Min(back / 0.3, 1)));
        this[Feeding.Round].Feed(way, change: caseGone + 2, magazine.FeedPlace, steepest: 14);
    }

    /// <summary>
    /// In the end all parts stand beside each other as seen from the left: grips, slide over frame, magazine. The player chooses
    /// the order, so where a part stands it must be out of the way of those that are still on.
    /// </summary>
    private void TakeApart()
    {
        // Small parts click like this one.
        const string small = "extractor";
        Stays("frame", Outer);
        TakeOff(new("magazine") { Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 15, Far), InFullView = true, Along = ["magazine_catch"] })
            .Key(1).Key(14, magazine.Along(0, -12)).Key(26, -10.5, -9, tilt: Lean).Key(40, -9.8, 5.9, tilt: Lean);
        int start = this["magazine"].Start;
        PressCatch(start, start + 12);
        TakeOut(new("slide_stop") { HeldBy = ["magazine"], Strip = Field, Layer = Outer, View = new(-70, 20) },
            new(9.8f, -5.9f, 0), side: -4);
        TakeOff(new("slide") { HeldBy = ["slide_stop"], Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 20), InFullView = true, Along = ["disconnector"] })
            .Key(1).Key(17, 11).Key(28, 11, 9.2).Key(40, 0, 9.2);
        start = this["slide"].Start;
        this["disconnector"].Key(start).Key(start + 1, 0, -0.2).Key(start + 17, 0, -0.2).Key(start + 20);
        TakeOff(new("recoil_spring") { HeldBy = ["slide"], Strip = Field, Layer = Inner, View = new(-70, -22) })
            .Key(40, 0, -6);
        TakeOff(new("barrel") { HeldBy = ["recoil_spring"], Strip = Field, Layer = Inner, View = new(-70, -22) })
            .Key(8, tilt: 13.5).Key(15, -0.7, -0.1, tilt: 13.5).Key(24, -0.7, -2.4, tilt: 5).Key(40, 0, -4);
        TakeOff(new("recoil_coil") { HeldBy = ["recoil_spring"], Layer = Inner, View = new(-70, 20) })
            .Key(18, 8.4).Key(30, 8.4, -1.5).Key(40, 0, -1.5);

        // What was in the slide lies behind the barrel.
        TakeOff(new("firing_pin_plate") { HeldBy = ["slide"], Strip = Drill, Layer = Outer, View = new(-110, 10, Near) })
            .Key(12, 0, -2.4).Key(25, -3.5, -4).Key(40, -3.5, -4);
        TakeOff(new("firing_pin") { HeldBy = ["firing_pin_plate"], Strip = Drill, Layer = Inner, View = new(-70, -22) })
            .Key(18, -7.8).Key(25, -7.8, -2).Key(40, -2, -4);
        TakeOff(new("firing_pin_spring") { HeldBy = ["firing_pin"], Layer = Inner, View = new(-70, -22, Near) })
            .Key(16, 4).Key(26, 4, -1.1).Key(40, 0.6, -1.1);
        TakeOut(new("extractor_pin") { Fastener = Fastener.Pin, HeldBy = ["slide"], Layer = Outer, View = new(110, 30, Nearer) },
            new(-11.8f, 7.6f, 0), up: 2.5f, side: 4);
        TakeOut(new("extractor") { HeldBy = ["extractor_pin"], Layer = Outer, View = new(110, 15, Near), SoundOf = small },
            new(-6, 7.6f, 0), side: 4);
        TakeOut(new("extractor_spring") { HeldBy = ["extractor"], Layer = Inner, View = new(110, 15, Nearer), SoundOf = small },
            new(-10.5f, 7.6f, 0), side: 4);
        TakeOut(new("rear_sight") { HeldBy = ["slide"], Layer = Outer, View = new(-70, 20, Near), SoundOf = small },
            new(-7.4f, 16.7f, 0), side: 3.5f);
        TakeOut(new("front_sight") { HeldBy = ["slide"], Layer = Outer, View = new(-70, 20, Near), SoundOf = small },
            new(8.7f, 16.7f, 0), side: 3.5f);

        // The magazine's parts come out below, and stand behind it.
        TakeOff(new("mag_floor") { HeldBy = ["magazine"], Strip = Drill, Layer = Outer, View = new(-70, -12) })
            .Key(12, magazine.Along(0, -2)).Key(25, magazine.Along(-8.6f, -2)).Key(40, magazine.Along(-8.6f, 0.5f));
        TakeOff(new("mag_spring") { HeldBy = ["mag_floor"], Strip = Drill, Layer = Inner, View = new(-70, -12) })
            .Key(14, magazine.Along(0, -7)).Key(20, magazine.Along(0, -7) + new Vector3(0, 0, 3)).Key(32, magazine.Along(-8.6f, 3) + new Vector3(0, 0, 3)).Key(40, magazine.Along(-8.6f, 3));
        TakeOff(new("follower") { HeldBy = ["mag_spring"], IsWhole = true, View = new(-70, -12) })
            .Key(16, magazine.Along(0, -4.8f)).Key(26, magazine.Along(-4.2f, -4.8f)).Key(40, magazine.Along(-4.2f, 0));

        TakeOut(new("grip_screw_left") { Fastener = Fastener.Screw, Strip = Drill, Layer = Outer, View = new(-70, 15, Near) },
            new(20.2f, -3, 0), side: -3, swing: 90);
        TakeOff(new("grip_left") { HeldBy = ["grip_screw_left"], Strip = Drill, Layer = Outer, IsWhole = true, View = new(-70, 15) })
            .Key(11, 0, 0, -3).Key(32, 19.5, -0.3, -3, tilt: Lean).Key(40, 20.9, -0.3, 1.3, tilt: Lean);
        TakeOut(new("grip_screw_right") { Fastener = Fastener.Screw, Strip = Drill, Layer = Outer, View = new(110, 15, Near) },
            new(20.2f, 6.6f, 2.6f), side: 3, swing: -90);
        TakeOff(new("grip_right") { HeldBy = ["grip_screw_right"], Strip = Drill, Layer = Outer, View = new(110, 15) })
            .Key(11, 0, 0, 3).Key(40, 21.3, 9.3, 0.8, tilt: Lean);

        TakeOut(new("safety_lever") { Layer = Outer, View = new(110, 15, Near), SoundOf = small },
            new(-11.6f, -4.8f, 0), side: 4);
        TakeOut(new("safety") { HeldBy = ["safety_lever"], View = new(-70, 20, Near), SoundOf = small },
            new(-11.6f, -3, 0), side: -4);

        // Before the grip lies what was in the frame; only what pushes up stands above it.
        TakeOut(new("mainspring_pin") { Fastener = Fastener.Pin, HeldBy = ["magazine", "grip_left", "grip_right"], View = new(-70, -5, Near) },
            new(6.2f, -7.3f, 0), side: -4, swing: 90);
        TakeOut(new("mainspring_seat") { HeldBy = ["mainspring_pin"], View = new(-70, -12) },
            new(3.6f, -7.3f, 0), down: 2.5f, tilt: Lean - 90, side: -4);
        TakeOut(new("mainspring") { HeldBy = ["mainspring_seat"], View = new(-70, -12) },
            new(-2.2f, -7.3f, 0), down: 6.5f, tilt: Lean - 90, side: -4);
        TakeOut(new("hammer_pin") { Fastener = Fastener.Pin, HeldBy = ["mainspring", "safety", "slide"], View = new(-70, 20, Near), Next = "hammer" },
            new(8.8f, -5.1f, 0), side: -4, swing: 90);
        TakeOff(new("hammer") { HeldBy = ["hammer_pin", "slide"], View = new(-70, 20), Next = "hammer_strut" })
            .Key(10, -1.3, 4.6).Key(16, -1.3, 4.6, -4).Key(34, 19.6, -6.5, -4).Key(40, 19.6, -6.5);
        TakeOut(new("hammer_strut") { HeldBy = ["hammer"], View = new(-70, 20), SoundOf = small },
            new(8.2f, -7.3f, 0), side: -4, tilt: 75);
        TakeOut(new("sear_pin") { Fastener = Fastener.Pin, HeldBy = ["safety"], View = new(-70, 20, Near), Next = "sear" },
            new(5.2f, -4.9f, 0), side: -4, swing: 90);
        TakeOut(new("sear") { HeldBy = ["sear_pin", "hammer"], View = new(-70, 35, Near), SoundOf = small, Next = "sear_spring" },
            new(5.4f, -3.9f, 0), up: 3, side: -4);
        TakeOut(new("sear_spring") { HeldBy = ["sear"], View = new(-70, 45, Nearer), SoundOf = small },
            new(6.8f, -4.8f, 0), up: 3, side: -4);
        TakeOut(new("ejector") { HeldBy = ["slide"], View = new(-70, 35, Near), SoundOf = small },
            new(-5.4f, 5.4f, 0), up: 3, side: -4);
        TakeOut(new("disconnector") { HeldBy = ["slide"], View = new(70, 35, Near), SoundOf = small },
            new(-3.2f, 5.4f, 0), up: 3, side: -4);
        TakeOut(new("trigger_pin") { Fastener = Fastener.Pin, HeldBy = ["slide"], View = new(-70, 20, Near) },
            new(2.2f, -3.9f, 0), side: -4, swing: 90);
        TakeOut(new("trigger") { HeldBy = ["trigger_pin"], View = new(-70, 25), Next = "trigger_spring" },
            new(-0.5f, -3.2f, 0), up: 4.5f, side: -4);
        TakeOut(new("trigger_spring") { HeldBy = ["trigger"], View = new(-70, 45, Nearer), SoundOf = small },
            new(2.8f, -4.9f, 0), forward: -0.7f, up: 3, side: -4);
        TakeOut(new("trigger_bar") { HeldBy = ["trigger", "disconnector", "sear"], View = new(110, 15) },
            new(7.6f, -2.2f, 0), side: 4);
        TakeOut(new("catch_nut") { Fastener = Fastener.Screw, HeldBy = ["magazine"], View = new(110, 15, Near) },
            new(4, -5.9f, 0), side: 3, swing: 90);
        TakeOut(new("catch_spring") { HeldBy = ["catch_nut"], View = new(110, 15, Nearer), SoundOf = small },
            new(3.2f, -5.9f, 0), side: 3, swing: 90);
        TakeOut(new("magazine_catch") { HeldBy = ["catch_spring"], View = new(-70, 20, Near), SoundOf = small },
            new(2.2f, -5.9f, 0), side: -4);
        foreach (string extra in (string[])["suppressor", "light"]) Stays(extra, Outer);
    }
}
