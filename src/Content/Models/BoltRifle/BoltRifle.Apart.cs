/*
 * Sets out how the bolt rifle comes apart: which part waits for which, and the path each takes to
 * its place. TakeApart runs the whole order and calls RemoveBolt, TakeBoltApart and TakeLockApart
 * where their turn comes; Unscrew and TakeDown are the paths that several parts share. HeldBy
 * names parts from earlier rows. Keys chained to a row count from that row's start, while a part
 * that only moves along with another is keyed with the other's Start added, so the order of the
 * calls matters.
 */
using System.Numerics;
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Fastener;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>
/// In the end receiver and barrel lie in the middle. Above the barrel the bolt and the magazine with what was in them, above
/// the receiver the scope; below it the lock, and at the bottom the stock. What lies below is laid around the stock's way down.
/// </summary>
public sealed partial class BoltRifle
{
    private void TakeApart()
    {
        // What is small clicks like the one, what is large like the other.
        const string small = "mag_floor", large = "stock";
        View left = new(-70, 15), below = new(-70, -20, Near);
        Stays("receiver", Outer);

        TakeOff(new("magazine") { Strip = Field, Layer = Outer, IsWhole = true, InFullView = true })
            .Key(10, 0, -8).Key(16, 0, -8, -6).Key(34, 56.4, 17, -6).Key(40, 56.4, 17);
        // The bolt is held by the magazine, whose row stands just above, and TakeBoltApart in turn
        // needs the bolt's row.
        RemoveBolt();

        TakeOff(new("mag_floor") { HeldBy = ["magazine"], Strip = Drill, Layer = Outer, View = left })
            .Key(8, 0, -1).Key(14, 0, -1, -4).Key(34, 9.4, 0.6, -4).Key(40, 9.4, 0.6);
        TakeOff(new("mag_spring") { HeldBy = ["mag_floor"], Strip = Drill, Layer = Inner, View = left, SoundOf = small })
            .Key(10, 0, -2.6).Key(16, 0, -2.6, -4).Key(34, 9.4, 3, -4).Key(40, 9.4, 3);
        // It simply drops out of the open bottom, as floor and spring have already gone aside by
        // then.
        TakeOff(new("follower") { HeldBy = ["mag_spring"], Strip = Drill, IsWhole = true, View = new(-70, 15, Far), SoundOf = small })
            .Key(40, 0, -7.2);

        TakeBoltApart(small);

        // One row lifts all the ring screws as a group; the loop below turns each of them by
        // itself.
        TakeOff(new("ring_screws") { Fastener = Screw, Strip = Drill, Layer = Outer, View = new(-70, 25) })
            .Key(14, 0, 1.2).Key(40, 0, 14.5);
        int start = this["ring_screws"].Start;
        // Six steps of 120 degrees make two turns, done at frame 14, just when the group has risen
        // its 1.2. Dividing by 6.0 keeps the fractions: the second key falls on 2.33 and not on 2.
        foreach (string screw in ringScrews)
            for (int i = 0; i <= 6; i++) this[screw].Key(start + 14 * i / 6.0, swing: 120 * i);
        foreach (var (name, _) in rings)
            TakeOff(new(name) { HeldBy = ["ring_screws"], Strip = Drill, Layer = Outer, View = new(-70, 25), SoundOf = small })
                .Key(40, 0, 11.8);
        // What comes off the receiver's top is stacked by its rise: base 2.6, base screws 5.6,
        // scope 8, rings 11.8, ring screws 14.5. A changed height has to keep its place in that
        // order.
        TakeOff(new("scope") { HeldBy = [.. rings.Select(ring => ring.Name)], Strip = Drill, Layer = Outer, IsWhole = true, View = left, InFullView = true })
            .Key(40, 0, 8);
        foreach (string name in (string[])["base_screw_front", "base_screw_rear"])
            Unscrew(new(name) { HeldBy = ["scope"], Layer = Outer, View = new(-70, 35, Near) }, new(0, 0.9f, 0), new(0, 5.6f, 0));
        TakeOff(new("scope_base") { HeldBy = ["base_screw_front", "base_screw_rear"], Layer = Outer, IsWhole = true, View = left, SoundOf = small })
            .Key(40, 0, 2.6);

        // Both guard screws leave downward, so their turn is reversed in Unscrew and they are
        // watched from below.
        Unscrew(new("guard_screw_front") { HeldBy = ["magazine"], Layer = Outer, View = below }, new(0, -2.2f, 0), new(GuardScrewFront + 10, -10, 0));
        Unscrew(new("guard_screw_rear") { HeldBy = ["magazine"], Layer = Outer, View = below }, new(0, -2.2f, 0), new(46 - GuardScrewRear, -10, 0));
        // It goes down 8 before it moves forward, to come clear of the stock, which is still in
        // place.
        TakeOff(new("trigger_guard") { HeldBy = ["magazine", "guard_screw_front", "guard_screw_rear"], Layer = Outer, View = new(-70, 0), InFullView = true })
            .Key(12, 0, -3.6).Key(18, 0, -8).Key(40, 20.7, -8);
        // Down 6 to leave the receiver, then 7.5 to the right, so that it sinks past the trigger
        // guard, which already lies below. It returns to the middle plane only at -15.5.
        TakeOff(new("stock") { HeldBy = ["trigger_guard", "bolt"], Layer = Outer, IsWhole = true, InFullView = true })
            .Key(12, 0, -6).Key(18, 0, -6, 7.5).Key(32, 0, -15.5, 7.5).Key(40, 0, -15.5);
        TakeOff(new("recoil_lug") { HeldBy = ["stock"], Layer = Inner, View = left, SoundOf = small })
            .Key(40, 0, -5.5);

        // All that stays on the stock if one likes, and then goes along with it.
        TakeOff(new("cheek_rest") { Strip = Drill, Layer = Outer, View = left, SoundOf = large })
            .Key(40, 0, 4.5);
        TakeOff(new("bipod") { Strip = Drill, Layer = Outer, IsWhole = true, View = left, SoundOf = small })
            .Key(12, 0, -4).Key(40, 9, -5);
        // These leave to the rear, along x, so Unscrew rolls them where it swings the upright
        // screws.
        foreach (var (name, _) in padScrews)
            Unscrew(new(name) { Layer = Outer, View = new(-110, 10) }, new(-3.2f, 0, 0), new(-6.5f, 0, 0));
        TakeOff(new("butt_pad") { HeldBy = [.. padScrews.Select(screw => screw.Name)], Layer = Outer, View = left, SoundOf = large })
            .Key(40, -3);

        TakeLockApart(small);
        Stays("barrel", Outer);
        Stays("ring_seats", Outer);
        // The row above is for their group, so the single screws still have to be named.
        foreach (string screw in ringScrews) Stays(screw, Outer);
        Stays("leg_left", Outer);
        Stays("leg_right", Outer);
        foreach (string extra in (string[])["front_sight", "rear_sight", "suppressor", "brake", "sling"]) Stays(extra, Outer);
    }

    /// <summary>Handle up and back; the thumb presses the stop, and the bolt comes out over the receiver's tail. It passes on the right, where its handle has room.</summary>
    private void RemoveBolt()
    {
        // How far back the bolt has to be before it may go aside.
        const float free = -13.85f;
        // The handle turns up by frame 5, the bolt runs its stroke by 11 and waits there until 12
        // for the stop, then passes it. The roll is kept until the bolt is out and beside the
        // receiver, and is lost on the way forward.
        TakeOff(new("bolt") { HeldBy = ["magazine"], Strip = Field, Layer = Outer, IsWhole = true, InFullView = true, Along = ["bolt_stop", "stop_spring", "bolt_shroud", "striker"] })
            .Key(5, roll: -Turn).Key(11, -Stroke, roll: -Turn).Key(12, -Stroke, roll: -Turn).Key(16, free, roll: -Turn).Key(21, free, 0, 7, roll: -Turn).Key(34, 43.4, 9.4, 7).Key(40, 43.4, 9.4);
        int start = this["bolt"].Start;
        // Shroud and striker turn against the bolt at the same frames, start to 5 and 21 to 34, so
        // they stay upright while it rolls. Any change to the bolt's roll keys belongs here as
        // well.
        foreach (string upright in (string[])["bolt_shroud", "striker"]) this[upright].Key(start).Key(start + 5, roll: Turn).Key(start + 21, roll: Turn).Key(start + 34);
        // The stop opens from 10 to 11.5, before the bolt moves on at 12, and is held until 16,
        // when the bolt has passed. Its spring below is pressed at the same four frames.
        this["bolt_stop"].Key(start + 10).Key(start + 11.5, swing: 16).Key(start + 16, swing: 16).Key(start + 17);
        this["stop_spring"].Press(start + 10).Press(start + 11.5, 0.4).Press(start + 16, 0.4).Press(start + 17);
    }

    /// <summary>Behind it shroud, spring and striker, as they came out; below its head what was in there.</summary>
    private void TakeBoltApart(string small)
    {
        View left = new(-70, 15), near = new(-70, 15, Near), nearer = new(-70, 15, Nearer), head = new(-70, -15, Near);
        // The striker is in Along since it turns with the shroud, though its own row comes only
        // after the spring's.
        Part shroud = TakeOff(new("bolt_shroud") { HeldBy = ["bolt"], Strip = Field, Layer = Outer, View = near, SoundOf = small, Along = ["striker"] });
        // The striker's foot has left the bolt's notch, and turns with it.
        int start = shroud.Start;
        // Drawn back within one frame, before the turning starts. The striker has no row yet, so
        // start is added to its frames, but not to the shroud's.
        this["striker"].Key(start).Key(start + 1, Drawn);
        // Both turn 120 degrees every 3 frames, from frame 1 to 19, which makes two turns. The
        // shroud backs out 0.15 a step, 0.9 in all, while the striker keeps its distance at Drawn.
        for (int i = 1; i <= 6; i++)
        {
            shroud.Key(1 + i * 3, -0.15 * i, roll: 120 * i);
            this["striker"].Key(start + 1 + i * 3, Drawn, roll: 120 * i);
        }
        this["striker"].Key(start + 20);
        shroud.Key(27, -4.2).Key(40, -1.6, 3.2);
        TakeOff(new("striker_spring") { HeldBy = ["bolt_shroud"], Strip = Field, View = left, SoundOf = small })
            .Key(18, -12.8).Key(23, -12.8, 0, -3).Key(34, 1.5, 4.6, -3).Key(40, 1.5, 4.6);
        // It can follow only when the spring is off, and then goes straight back without a step
        // aside.
        TakeOff(new("striker") { HeldBy = ["striker_spring"], Strip = Field, Layer = Innermost, View = left, SoundOf = small })
            .Key(40, -15.8);
        TakeOff(new("cocking_pin") { Fastener = Pin, HeldBy = ["striker"], View = nearer })
            .Key(8, 0, 0, -1.5).Key(16, 0.5, 1.3, -1.5).Key(20, 0.5, 1.3);
        TakeOff(new("cocking_piece") { HeldBy = ["cocking_pin"], View = near, SoundOf = small })
            .Key(40, -2.2);

        TakeOff(new("extractor") { HeldBy = ["bolt"], View = head, SoundOf = small })
            .Key(12, Locked(0, 0, 1)).Key(30, 0, -3, 1.2).Key(40, 0, -3);
        TakeOff(new("ejector_pin") { Fastener = Pin, HeldBy = ["bolt"], View = head })
            .Key(8, Locked(0, -1.8, 0)).Key(16, -2.6, -3, -1.6).Key(20, -2.6, -3);
        // Once its pin is out it goes forward 2.5, down, and back to 0.9. Its spring takes the
        // same way and ends at -1.4, behind it at the same height.
        TakeOff(new("ejector") { HeldBy = ["ejector_pin"], View = head, SoundOf = small })
            .Key(14, 2.5).Key(25, 2.5, -2.4).Key(40, 0.9, -4.4);
        TakeOff(new("ejector_spring") { HeldBy = ["ejector"], View = head, SoundOf = small })
            .Key(14, 3.3).Key(25, 3.3, -2.4).Key(40, -1.4, -4.4);
    }

    private void TakeLockApart(string small)
    {
        View left = new(-70, 15), near = new(-70, 15, Near), nearer = new(-70, 20, Nearer);
        // The two pins of the group come to lie at the same x, one 0.8 above the other.
        TakeOut(new("group_pin_front") { Fastener = Pin, HeldBy = ["stock"], View = near }, new(8.2f, 1.8f, 0), side: -4, swing: 90);
        TakeOut(new("group_pin_rear") { Fastener = Pin, HeldBy = ["stock"], View = near }, new(8.2f, 1, 0), side: -4, swing: 90);
        TakeOff(new("trigger_group") { HeldBy = ["group_pin_front", "group_pin_rear"], Layer = Inner, IsWhole = true, View = left, SoundOf = small })
            .Key(40, 0, -5.2);
        TakeOut(new("trigger_pin") { Fastener = Pin, HeldBy = ["trigger_group"], View = near }, new(7.6f, -0.6f, 0), side: -4, swing: 90);
        // Down 3.4 by frame 10, 4 to the left by 16, along to x 6.4 by 33 still at that side, and
        // into the plane by 40.
        TakeDown(new("trigger") { HeldBy = ["trigger_pin"], View = left, SoundOf = small }, 3.4f, new(6.4f, 0, 0));
        TakeDown(new("trigger_spring") { HeldBy = ["trigger"], View = near, SoundOf = small }, 1.2f, new(10.4f, 2.2f, 0));
        TakeOut(new("sear_pin") { Fastener = Pin, HeldBy = ["trigger"], View = near }, new(13.4f, -0.6f, 0), side: -4, swing: 90);
        TakeOut(new("sear") { HeldBy = ["sear_pin"], View = left, SoundOf = small }, new(15.2f, -2.6f, 0), up: 1.6f, side: -4);
        TakeOut(new("sear_spring") { HeldBy = ["sear"], View = near, SoundOf = small }, new(15.2f, -1, 0), up: 1.6f, side: -4);
        TakeOut(new("safety") { HeldBy = ["trigger_group"], View = near, SoundOf = small }, new(-8, -4, 0), side: -4);

        // It needs both bolt and stock gone. Pin, stop and spring then lie in a row at one height,
        // at -6.6, -9 and -11.6.
        TakeOut(new("stop_pin") { Fastener = Pin, HeldBy = ["bolt", "stock"], Layer = Outer, View = new(-70, 30, Near) }, new(-6.6f, 1.8f, 0), up: 1.5f, side: -4);
        TakeOut(new("bolt_stop") { HeldBy = ["stop_pin"], Layer = Outer, View = near, SoundOf = small }, new(-9, 1.8f, 0), side: -4);
        TakeOut(new("stop_spring") { HeldBy = ["bolt_stop"], View = nearer, SoundOf = small }, new(-11.6f, 1.8f, 0), side: -4);
        // Two turns as well, but along the barrel: 0.5 forward in the first, 1.4 after the second,
        // then off to 4.
        TakeOff(new("muzzle_cap") { Layer = Outer, View = near, SoundOf = "ring_screws" })
            .Key(12, 0.5, roll: 360).Key(24, 1.4, roll: 720).Key(40, 4);
    }

    /// <summary>Two turns to the left, as its head sees it, out of its thread, and on to its place.</summary>
    private void Unscrew(PartRow row, Vector3 free, Vector3 place)
    {
        const int steps = 6;
        Part part = TakeOff(row with { Fastener = Screw });
        // Rows outside the full strip take twice the frames: the thread ends at frame 18 instead
        // of 9, the whole path at 40 instead of 20.
        int pace = row.Strip == Full ? 1 : 2;
        for (int i = 1; i <= steps; i++)
        {
            double turn = 720.0 / steps * i * (free.X + free.Y < 0 ? -1 : 1);
            part.Key(1.5 * i * pace, free * i / steps, roll: free.X != 0 ? turn : 0, swing: free.Y != 0 ? turn : 0);
        }
        // First on along its thread: what it held is still there.
        Vector3 thread = Vector3.Normalize(free);
        // The part of place that lies along the thread comes first. For a guard screw, free (0,
        // -2.2, 0) gives the direction (0, -1, 0), so it goes straight down to -10 and only then
        // sideways to its place.
        part.Key(13 * pace, thread * Vector3.Dot(place, thread)).Key(20 * pace, place);
    }

    /// <summary>Out of the trigger group from below, past its side, and to its place as the group sees it.</summary>
    private void TakeDown(PartRow row, float down, Vector3 way) =>
        TakeOff(row).Key(10, 0, -down).Key(16, 0, -down, -4).Key(33, way with { Z = -4 }).Key(40, way);
}
