/*
 * Lays down the order and the paths in which the shotgun comes apart. TakeApart clears the cap,
 * the barrel and the tube, drops the trigger group, and then hands over to one method each for the
 * lock, the forend, the bolt and the stock. A row names a part, how it is seen, and in HeldBy what
 * must be gone before it; the keys then give a time and an offset from the part's place at rest:
 * forward, up, and to the right. HeldBy names only parts that were taken earlier in this order, so
 * a new row belongs below those that hold it.
 */
using System.Numerics;
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Fastener;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>
/// In the end the receiver with its tube lies in the middle. Above it the bolt with all that was in it, and the barrel; below
/// the tube its spring, the trigger group with the lock around it, and at the bottom the forend.
/// </summary>
public sealed partial class PumpShotgun
{
    private void TakeApart()
    {
        // What is small clicks like the one, what is large like the other.
        const string small = "extractor", large = "barrel";
        View left = new(-70, 15), near = new(-70, 15, Near);
        Stays("receiver", Outer);
        Part cap = TakeOff(new("magazine_cap") { Strip = Field, Layer = Outer, View = new(-60, 15) });
        // Six steps of 120 degrees make two whole turns, so the cap ends at the angle it began
        // with, 2.1 further forward at time 12.
        for (int i = 1; i <= 6; i++) cap.Key(i * 2, i * 0.35, roll: i * 120);
        cap.Key(20, 6).Key(32, 6, -10.25).Key(40, 3, -10.25);
        // The barrel's ring sits around the tube from 46.1 on, and the tube ends at 47.8. So the
        // barrel goes 8 forward first, which puts the ring at 54.1, and only then up.
        TakeOff(new("barrel") { HeldBy = ["magazine_cap"], Strip = Field, Layer = Outer, IsWhole = true, InFullView = true })
            .Key(16, 8).Key(34, 8, 13).Key(40, 2, 13);
        // The spring's rear end lies at 12.85. Drawn 36.8 forward it stands at 49.65, just clear
        // of the tube's end, and may go down.
        TakeOff(new("magazine_spring") { HeldBy = ["magazine_cap"], Strip = Field, Layer = Inner, View = left })
            .Key(22, 36.8).Key(30, 36.8, -6.4).Key(40, 1.5, -6.4);
        TakeOff(new("spring_ring") { HeldBy = ["magazine_spring"], Layer = Inner, View = left, SoundOf = small })
            .Key(10, 4).Key(32, 7.9, -10.25).Key(40, 7.9, -10.25);
        TakeOff(new("follower") { HeldBy = ["spring_ring"], Layer = Inner, IsWhole = true, View = left, SoundOf = small })
            .Key(20, 46.3).Key(40, 46.3, -10.25);

        // Both pins leave to the left, where the eye is. The swing turns them from lying across
        // the gun to lying along it, so that their length shows.
        TakeOut(new("group_pin_front") { Fastener = Pin, Strip = Field, Layer = Outer, View = near }, new(-9.4f, -1.6f, 0), side: -5, swing: 90);
        TakeOut(new("group_pin_rear") { Fastener = Pin, Strip = Field, Layer = Outer, View = near }, new(-9.4f, -2.9f, 0), side: -5, swing: 90);
        TakeOff(new("trigger_group") { HeldBy = ["group_pin_front", "group_pin_rear"], Strip = Field, Layer = Outer, IsWhole = true, InFullView = true, SoundOf = large })
            .Key(40, 0, -10);
        TakeLockApart(small);
        TakeForend(small, large);
        TakeBolt(small);
        TakeStock(large);
        Stays("magazine_tube", Outer);
        Stays("bar_right", Inner);
        Stays("bar_left", Inner);
        foreach (string extra in (string[])["light", "heat_shield", "pistol_grip"]) Stays(extra, Outer);
    }

    /// <summary>What is small ends below the trigger group, the rest in front of it. What lies between the eye and the lock turns to glass as well.</summary>
    private void TakeLockApart(string small)
    {
        View left = new(-70, 20), near = new(-70, 20, Near), nearer = new(-70, 25, Nearer);
        // The four pins of the lock end in one row, 3 apart: -8, -5, -2 and 1. Keep the step if
        // one is added.
        TakeOut(new("hammer_pin") { Fastener = Pin, HeldBy = ["trigger_group"], View = near }, new(-8, -12.5f, 0), side: -4, swing: 90);
        // Most of the lock waits for the hammer: its plunger, the sear's pin and the release lever
        // name it directly, and sear, trigger and safety follow from those.
        TakeOut(new("hammer") { HeldBy = ["hammer_pin"], View = left, SoundOf = small }, new(16.5f, -7.2f, 0), up: 3, side: -4);
        TakeOut(new("hammer_plunger") { HeldBy = ["hammer"], View = near, SoundOf = small }, new(-0.8f, -13.5f, 0), up: 3, side: -4);
        TakeOut(new("hammer_spring") { HeldBy = ["hammer_plunger"], View = near, SoundOf = small }, new(0.4f, -14.5f, 0), up: 3, side: -4);
        TakeOut(new("sear_pin") { Fastener = Pin, HeldBy = ["hammer"], View = near }, new(-5, -12.5f, 0), side: -4, swing: 90);
        TakeOut(new("sear") { HeldBy = ["sear_pin", "hammer_spring"], View = near, SoundOf = small }, new(6.9f, -14, 0), up: 3, side: -4);
        TakeOut(new("sear_spring") { HeldBy = ["sear"], View = nearer, SoundOf = small }, new(3.4f, -12.6f, 0), up: 3, side: -4);
        TakeOut(new("release_lever") { HeldBy = ["hammer"], Layer = Inner, View = left, SoundOf = small }, new(15, -11.8f, 0), side: -4);
        TakeOut(new("release_spring") { HeldBy = ["release_lever"], View = nearer, SoundOf = small }, new(5.2f, -13.1f, 0), side: -4);
        TakeOut(new("trigger_pin") { Fastener = Pin, HeldBy = ["sear"], View = near }, new(-2, -12.5f, 0), side: -4, swing: 90);
        TakeOut(new("trigger") { HeldBy = ["trigger_pin", "sear_spring"], View = left, SoundOf = small }, new(20.5f, -6.4f, 0), up: 4, side: -4);
        TakeOut(new("safety") { HeldBy = ["trigger"], Layer = Outer, View = near, SoundOf = small }, new(-8.2f, -14, 0), side: -5, swing: 90);
        TakeOut(new("safety_ball") { HeldBy = ["safety"], View = nearer, SoundOf = small }, new(7, -12.5f, 0), up: 3, side: -4);
        // A second branch, which needs only the trigger group out and not the hammer.
        TakeOut(new("lifter_pin") { Fastener = Pin, HeldBy = ["trigger_group"], View = near }, new(1, -12.5f, 0), side: -4, swing: 90);
        TakeOut(new("lifter") { HeldBy = ["lifter_pin"], IsWhole = true, View = left, SoundOf = small }, new(24.6f, -5.8f, 0), forward: 1, up: 4, side: -4);
        // The dog turns on a stud that points inward from the lifter's right arm, so it must slide
        // left off that stud before it can go forward and down.
        TakeOff(new("lifter_dog") { HeldBy = ["lifter"], View = nearer, SoundOf = small })
            .Key(10, 0, 0, -3).Key(32, 5, -3.8, -3).Key(40, 5, -3.8);
    }

    /// <summary>Without the barrel nothing ends its way: the bars spring apart and let go of the bolt's slide.</summary>
    private void TakeForend(string small, string large)
    {
        View left = new(-70, 15);
        // Waits until time 2 for the bars to open, and runs forward off the tube. The 6 to the
        // right lets it pass beside what already lies below the tube on its way down.
        Part forend = TakeOff(new("forend") { HeldBy = ["barrel"], Strip = Field, Layer = Outer, IsWhole = true, InFullView = true, SoundOf = large, Along = ["bar_right", "bar_left"] })
            .Key(2).Key(20, 33).Key(25, 33, 0, 6).Key(35, 2, -24, 6).Key(40, 2, -24);
        // The bars stay on the gun and only bend, so their keys are counted from the forend's
        // start. They are open at 1.8, before the forend moves at 2, and closed again at 4.
        foreach (int side in (int[])[1, -1])
            this[side > 0 ? "bar_right" : "bar_left"].Key(forend.Start).Key(forend.Start + 1.8, swing: side * 0.42).Key(forend.Start + 3, swing: side * 0.42).Key(forend.Start + 4);
        TakeOff(new("forend_nut") { HeldBy = ["forend"], Layer = Outer, View = left, SoundOf = "magazine_cap" })
            .Key(8, 0.4, roll: 360).Key(16, 0.8, roll: 720).Key(40, 5);
        TakeOff(new("action_bars") { HeldBy = ["forend_nut"], Layer = Inner, IsWhole = true, View = left, SoundOf = small })
            .Key(40, -21);
    }

    /// <summary>
    /// The bolt leaves whole and is then stripped from the slide inward. Extractor, shell stops and
    /// ejector wait only for the bolt itself, not for that chain.
    /// </summary>
    private void TakeBolt(string small)
    {
        View left = new(-70, 15), right = new(110, 15, Near), near = new(-70, 15, Near);
        // Down out of the receiver, to the right, up beside it, and back to the middle above. The
        // right shell stop swings aside by 1.8, before the bolt starts at 2, and is back at 10.
        Part bolt = TakeOff(new("bolt") { HeldBy = ["forend", "trigger_group"], Strip = Field, Layer = Inner, IsWhole = true, InFullView = true, SoundOf = small, Along = ["shell_stop_right"] })
            .Key(2).Key(13, 0, -8.1).Key(19, 0, -8.1, 6.5).Key(33, 0, 7, 6.5).Key(40, 0, 7);
        // The extractor passes its tab.
        this["shell_stop_right"].Key(bolt.Start).Key(bolt.Start + 1.8, swing: -StopSwing).Key(bolt.Start + 8, swing: -StopSwing).Key(bolt.Start + 10);

        TakeOff(new("bolt_slide") { HeldBy = ["bolt"], View = left, SoundOf = small })
            .Key(12, 0, -1.7).Key(40, 13, -1.7);
        // The block's cross pin runs in the slide's slanted slots, so the slide goes first.
        // Lowered by 2.8, its top comes from 8.1 to 5.3, below the bolt's underside at 5.38, and
        // it can move forward.
        TakeOff(new("locking_block") { HeldBy = ["bolt_slide"], View = left, SoundOf = small })
            .Key(16, 0, -2.8).Key(32, 5, -2.6).Key(40, 5, -1);
        // Crosses the bolt beside the firing pin's waist and is open to the right, hence the view
        // from that side. Until it is out, the pin's thicker ends cannot pass.
        TakeOff(new("pin_keeper") { HeldBy = ["locking_block"], Fastener = Pin, View = right })
            .Key(7, 0, 0, 2.4).Key(16, -5, 2.2, 2.4).Key(20, -5, 2.2);
        // Straight out to the rear: the tip goes from 11.1 to 1.9, behind the bolt's end at 3.5.
        TakeOff(new("firing_pin") { HeldBy = ["pin_keeper"], Layer = Innermost, View = left, SoundOf = small })
            .Key(40, -9.2);
        TakeOff(new("pin_spring") { HeldBy = ["firing_pin"], View = near, SoundOf = small })
            .Key(10, 1.3).Key(40, 0, -1.8);
        TakeOff(new("extractor") { HeldBy = ["bolt"], View = right })
            .Key(10, 0, 0, 2.2).Key(32, 14.5, 1, 2.2).Key(40, 14.5, 1);
        TakeOff(new("extractor_plunger") { HeldBy = ["extractor"], View = right, SoundOf = small })
            .Key(10, 0, 0, 2.2).Key(32, 19.5, 1, 2.2).Key(40, 19.5, 1);

        // Out of their walls, down through the loading port, and up beside the receiver.
        foreach (var (name, side, x, y) in ((string, int, float, float)[])[("shell_stop_right", 1, 22, 8), ("shell_stop_left", -1, 29.5f, 8), ("ejector", -1, 42, 5.2f)])
            TakeOff(new(name) { HeldBy = ["bolt"], Layer = name == "ejector" ? default : Inner, View = side > 0 ? right with { Distance = Usual } : left, SoundOf = small })
                .Key(5, -0.9, 0, side * -0.6).Key(14, -0.9, -9, side * -0.6).Key(20, -0.9, -9, side * 5).Key(34, x, y, side * 5).Key(40, x, y);
    }

    private void TakeStock(string large)
    {
        // Taking y off cancels the screw's own height: one at 1.5 moves by -11.5 and ends at -10,
        // one at -1.5 moves by -10.5 and ends at -12.
        foreach (var (name, y) in padScrews)
            Unscrew(new(name) { Strip = Drill, Layer = Outer, View = new(-110, 10) }, 3.2f, new(-5.5f, (y > 0 ? -10 : -12) - y, 0));
        // Takes its holders from the same list as the loop above, so a screw added there holds the
        // pad as well.
        TakeOff(new("butt_pad") { HeldBy = [.. padScrews.Select(screw => screw.Name)], Strip = Drill, Layer = Outer, View = new(-70, 15), SoundOf = large })
            .Key(10, -2).Key(40, -1, -14.5);
        Unscrew(new("stock_bolt") { HeldBy = ["butt_pad"], Strip = Drill, View = new(-110, 10) }, 29, new(0, -11.4f, 0));
        TakeOff(new("stock") { HeldBy = ["stock_bolt"], Strip = Drill, Layer = Outer, IsWhole = true, InFullView = true, SoundOf = large })
            .Key(16, -7).Key(40, -7, 10);
    }

    /// <summary>Three turns to the left, out to the rear, and to its place.</summary>
    private void Unscrew(PartRow row, float back, Vector3 place)
    {
        const int steps = 9;
        Part screw = TakeOff(row with { Fastener = Screw });
        // Nine steps of 120 degrees are three whole turns, done at time 13.5 with the screw 1.35
        // out. The caller's way back must be longer than that, or the screw would run in again.
        for (int i = 1; i <= steps; i++) screw.Key(i * 1.5, -0.15 * i, roll: -120 * i);
        // Stays at its full way back while it changes height, so that it does not cut through the
        // stock, and only then slides to its final place.
        screw.Key(22, -back).Key(33, place with { X = -back }).Key(40, place);
    }
}
