using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>Up to frame 99 what the pistol does in the hand; then how the rounds rise; then how it comes apart.</summary>
public sealed partial class PocketPistol
{
    /// <summary>How far the trigger draws its bar, and how far the bar turns the sear.</summary>
    private const double Pull = 0.066, Released = -10.5;

    /// <summary>How far the catch swings to let the magazine pass.</summary>
    private const double CatchOpen = -6;

    private void Animate()
    {
        this["trigger"].Key(2).Key(2.6, tilt: -13).Key(10.5, tilt: -13).Key(12);
        const double pressed = 1 - Pull / (TriggerSpringFoot - TriggerSpringHead);
        this["trigger_spring"].Press(2).Press(2.6, pressed).Press(10.5, pressed).Press(12);
        this["trigger_bar"].Key(2);
        // Down until the lug has passed over its nose.
        this["sear"].Key(2).Key(2.6, tilt: Released).Key(4.2, tilt: Released).Key(4.6);
        this["sear_spring"].Press(2).Press(2.6, 0.83).Press(4.2, 0.83).Press(4.6);
        MoveSlide(new((2.6, 0), (3, 0), (4, 0.5), (5, 1.6), (7, Stroke), (8, Stroke), (13, 0)), caseGone: 5, pulled: new((2, 0), (2.6, Pull), (10.5, Pull), (12, 0)));

        foreach (var (frame, way) in ((int, float)[])[(20, 0), (23, 1), (27, 5), (32, 14), (39, 34), (41, 34), (47, 14), (52, 4), (56, 1), (58, 0)])
            this["magazine"].Key(frame, magazine.Along(0, -way));
        // The thumb draws it back; the magazine that comes up pushes it aside.
        this["heel_catch"].Key(20).Key(20.8, tilt: CatchOpen).Key(24, tilt: CatchOpen).Key(25).Key(55.6).Key(56.4, tilt: CatchOpen).Key(57.6, tilt: CatchOpen).Key(58);

        // By hand, which draws slowly and lets go.
        MoveSlide(new((66, 0), (77, Stroke), (79, Stroke), (85, 0)), caseGone: 72);
        this["safety"].Key(92).Key(97, tilt: 45).Key(99, tilt: 45).Key(100);
        magazine.Raise(this["magazine"], start: 100, fullStart: 173, length: 12, from: 6, to: 10);
        TakeApart();
    }

    /// <param name="caseGone">The frame in which the case flies.</param>
    /// <param name="pulled">How far the trigger draws its bar, when it is a shot.</param>
    private void MoveSlide(Way way, double caseGone, Way? pulled = null)
    {
        this["slide"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
        // The sear holds the lug: the slide leaves the striker behind, until it has come to its stop and rides along.
        double Forward(double frame, double back) => pulled != null && frame is > 2.9 and < 8 ? StrikerWay : Math.Min(back, StrikerWay);
        this["striker"].Follow(way, (part, frame, back) => part.Key(frame, Forward(frame, back)));
        this["striker_coil"].Follow(way, (part, frame, back) => part.Press(frame, (StrikerSpring + Forward(frame, back)) / StrikerSpring));
        // Its hump is pressed down, and the hook off the sear.
        this["trigger_bar"].Follow(way, (part, frame, back) => part.Key(frame, pulled?.At(frame) ?? 0, tilt: 2.15 * Math.Min(back / 0.35, 1)));
        this[Feeding.Round].Feed(way, change: caseGone + 2, magazine.FeedPlace, steepest: 13);
    }

    /// <summary>
    /// In the end all parts stand beside each other as seen from the left: grips, slide over frame, magazine, and below the
    /// barrel what was in the frame. The player chooses the order, so each must be out of the way of those that are still on.
    /// </summary>
    private void TakeApart()
    {
        // Small parts click like this one.
        const string small = "extractor";
        Stays("frame", Outer);
        TakeOff(new("magazine") { Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 15, Far), InFullView = true, Along = ["heel_catch"] })
            .Key(1).Key(14, magazine.Along(0, -9.5f)).Key(26, -9, -7, tilt: Lean).Key(40, -8.2, 4.6, tilt: Lean);
        int start = this["magazine"].Start;
        this["heel_catch"].Key(start).Key(start + 1, tilt: CatchOpen).Key(start + 6, tilt: CatchOpen).Key(start + 8);

        // Lever down, slide back, up at its back end, and forward off the barrel.
        TakeOff(new("slide") { HeldBy = ["magazine"], Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 20), InFullView = true, Along = ["safety", "recoil_spring", "trigger_bar"] })
            .Key(6).Key(12, -3.2).Key(18, -3.2, 0.12, tilt: -18).Key(30, 2.8, 0.12, tilt: -18).Key(34, 5, 0.6, tilt: -18).Key(39, 5, 6.6).Key(47, 0, 6.6);
        start = this["slide"].Start;
        this["safety"].Key(start).Key(start + 6, tilt: -80).Key(start + 34, tilt: -80).Key(start + 40);
        this["trigger_bar"].Key(start).Key(start + 6).Key(start + 7, tilt: 2.15).Key(start + 14, tilt: 2.15).Key(start + 18);
        const double pressed = (RecoilSpring - 3.4) / RecoilSpring;
        this["recoil_spring"].Press(start).Press(start + 6).Press(start + 12, pressed).Press(start + 18, pressed).Press(start + 28);
        TakeOff(new("recoil_spring") { HeldBy = ["slide"], Strip = Field, Layer = Inner, View = new(-70, 20) })
            .Key(16, 7.1).Key(24, 7.1, 3.6).Key(40, 2.2, 3.4);

        TakeOff(new("striker_spring") { HeldBy = ["slide"], Strip = Drill, Layer = Inner, View = new(-110, 15, Near) })
            .Key(14, -3).Key(24, -3, -3.2).Key(40, 0, -3.2);
        TakeOff(new("striker") { HeldBy = ["striker_spring"], Strip = Drill, Layer = Innermost, View = new(-70, 15) })
            .Key(14, -6).Key(22, -6, -1.6).Key(34, 4.3, -1.6).Key(40, 4.3, -3.2);
        TakeOut(new("extractor") { HeldBy = ["slide"], Layer = Outer, View = new(110, 15, Near) },
            new(9.6f, 11, 0), side: 4);
        TakeOut(new("extractor_spring") { HeldBy = ["extractor"], Layer = Inner, View = new(110, 15, Nearer), SoundOf = small },
            new(9, 10, 0), forward: 1.1f, side: 4);

        TakeOff(new("mag_floor") { HeldBy = ["magazine"], Strip = Drill, Layer = Outer, View = new(-70, -12) })
            .Key(12, magazine.Along(-3.6f, 0)).Key(24, magazine.Along(-3.6f, -4.6f)).Key(40, magazine.Along(-0.2f, -4.6f));
        TakeOff(new("mag_spring") { HeldBy = ["mag_floor"], Strip = Drill, Layer = Inner, View = new(-70, -12) })
            .Key(40, magazine.Along(0, -3.4f));

        TakeOut(new("grip_screw_left") { Fastener = Fastener.Screw, Strip = Drill, Layer = Outer, View = new(-70, 15, Near) },
            new(14.2f, -1.2f, 0), side: -3, swing: 90);
        TakeOff(new("grip_left") { HeldBy = ["grip_screw_left"], Strip = Drill, Layer = Outer, View = new(-70, 15) })
            .Key(10, 0, 0, -2.5).Key(32, 13.3, 0, -2.5, tilt: Lean).Key(40, 14.3, 0, 0.9, tilt: Lean);
        TakeOut(new("grip_screw_right") { Fastener = Fastener.Screw, Strip = Drill, Layer = Outer, View = new(110, 15, Near) },
            new(14.2f, 5.7f, 0), side: 3, swing: -90);
        TakeOff(new("grip_right") { HeldBy = ["grip_screw_right"], Strip = Drill, Layer = Outer, View = new(110, 15) })
            .Key(10, 0, 0, 2.5).Key(40, 14.3, 6.9, 0.4, tilt: Lean);

        // Below the barrel lies what was in the frame.
        TakeOut(new("safety") { HeldBy = ["slide"], View = new(-70, 20, Near), SoundOf = small },
            new(3.1f, -4.6f, 0), side: -4);
        TakeOut(new("trigger_pin") { Fastener = Fastener.Pin, HeldBy = ["slide"], View = new(-70, 20, Near), Next = "trigger" },
            new(4.2f, -2.2f, 0), side: -4, swing: 90);
        // It leaves through its guard, for the barrel stays above it.
        TakeOff(new("trigger") { HeldBy = ["trigger_pin"], View = new(-70, 5), SoundOf = small, Next = "trigger_spring" })
            .Key(3, 0, -0.4).Key(10, 0, -0.4, tilt: -30).Key(17, 0, -1.2, tilt: -60).Key(21, 0.2, -1.6, tilt: -70).Key(28, 0.2, -1.6, -3, tilt: -70).Key(36, 5.4, -4.75, -3).Key(40, 5.4, -4.75);
        TakeOut(new("trigger_spring") { HeldBy = ["trigger"], View = new(-70, 45, Nearer), SoundOf = small },
            new(4.6f, -3, 0), up: 0.55f, side: -4);
        TakeOff(new("trigger_bar") { HeldBy = ["trigger"], View = new(110, 15), SoundOf = small })
            .Key(10, 0, 0.5, tilt: -9).Key(16, 0, 0.5, 4, tilt: -9).Key(33, 3, -9.3, 4).Key(40, 3, -9.3);
        TakeOut(new("sear_pin") { Fastener = Fastener.Pin, HeldBy = ["trigger_bar"], View = new(-70, 20, Near), Next = "sear" },
            new(1.6f, -2.2f, 0), side: -4, swing: 90);
        TakeOut(new("sear") { HeldBy = ["sear_pin"], View = new(-70, 35, Near), SoundOf = small },
            new(0.6f, -4.7f, 0), up: 3, side: -4);
        TakeOut(new("sear_spring") { HeldBy = ["sear"], View = new(-70, 45, Nearer), SoundOf = small },
            new(2.2f, -3.6f, 0), up: 3, side: -4);
        TakeOut(new("catch_pin") { Fastener = Fastener.Pin, HeldBy = ["magazine"], View = new(-70, 5, Near), Next = "heel_catch" },
            new(-9.3f, 0.7f, 0), side: -4, swing: 90);
        TakeOut(new("heel_catch") { HeldBy = ["catch_pin"], View = new(-110, 5, Near), SoundOf = small },
            new(-9.3f, -1.5f, 0), down: 4.5f, side: -4, tilt: Lean);
        Stays("barrel", Inner);
        Stays("striker_coil", Inner);
    }
}
