/*
 * Sets out the order and the paths in which the assault rifle comes to pieces. A row names in
 * HeldBy what has to go before it, in each case the subject of an earlier row, and the keys
 * chained to the row move the part by frame and offset. TakeApart goes from magazine, stock and
 * bolt to the gas parts and the housing, then leaves the lock to TakeLockApart. Where one part has
 * to move in step with another, its keys are counted from that part's Start, so the other's row
 * must be written first. Stays covers parts that get no path.
 */
using System.Numerics;
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Fastener;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>
/// In the end the receiver with its barrel lies in the middle. Above it what ran in it, and the stock; below the barrel
/// handguard, piston and magazine; below the receiver the housing, with the lock between them.
/// </summary>
public sealed partial class AssaultRifle
{
    private void TakeApart()
    {
        // Small parts click like this one.
        const string small = "extractor";
        // Only the first form's magazine is taken apart. It is curved, so its foot gives the
        // directions in which floor and spring leave.
        CurvedMagazine magazine = forms[0].Magazine;
        Stays("receiver", Outer);
        // It rocks out on a tilt, drops 19, goes 9 to the left and travels forward at that side;
        // the last key alone brings it back to the middle plane. Catch and spring are named in
        // Along because they move during this step.
        TakeOff(new("magazine") { Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 15, Far), InFullView = true, Along = ["magazine_catch", "catch_spring"] })
            .Key(1).Key(7, Rocked(this["magazine"], 4), tilt: 4).Key(16, 2, -19, tilt: 9).Key(22, 8, -19, -9, tilt: 9).Key(34, 41, -6, -9).Key(40, 41, -6);
        // This reads the Start that the row above sets. The eight frames span the rocking, which
        // ends at frame 7, so the catch is worked while the magazine turns.
        PressCatch(this["magazine"].Start, this["magazine"].Start + 8);

        TakeOut(new("stock_pin") { Fastener = Fastener.Pin, Strip = Field, Layer = Outer, View = new(-70, 15, Near) },
            new(-15.2f, 10.2f, 0), side: -4);
        // The receiver's tail reaches back to -14.7 and the stock begins at -13.05, so 6 straight
        // back clears it before the stock may rise.
        TakeOff(new("stock") { HeldBy = ["stock_pin"], Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 15, Far), InFullView = true })
            .Key(14, -6).Key(40, -3, 14.5);
        // Straight back first, then 5 to the left, so that on its way forward and up it passes
        // beside the receiver and not through it.
        TakeOff(new("end_plate") { HeldBy = ["stock"], Strip = Field, Layer = Outer, View = new(-70, 20) })
            .Key(16, -21).Key(21, -21, 0, -5).Key(34, 0, 14, -5).Key(40, 0, 14);
        TakeOff(new("charging_handle") { HeldBy = ["end_plate"], Strip = Field, Layer = Outer, View = new(-70, 20) })
            .Key(20, 0, 0, -4.5).Key(40, 3, 0, -4.5);
        // Back, aside, forward, and into the plane again. With x at 0 in the end, it hangs 9.5
        // right above the place where it ran.
        TakeOff(new("bolt_carrier") { HeldBy = ["charging_handle"], Strip = Field, Layer = Inner, IsWhole = true, View = new(-70, 20, Far), InFullView = true, Along = ["hammer"] })
            .Key(18, -27).Key(23, -27, 0, -5).Key(35, 0, 9.5, -5).Key(40, 0, 9.5);
        // It has to slide over the hammer.
        int start = this["bolt_carrier"].Start;
        // The curve repeats the carrier's travel: 27 back in 18 frames is 1.5 a frame, hence 3
        // after 2 frames and 13.5 after 9. If the carrier's first key changes, these points must
        // follow. The hammer is keyed only by what goes beyond Cocked, so it rests at tilt 0 until
        // the carrier presses it further, and is back at rest at start + 10.
        this["hammer"].Follow(new((start, 0), (start + 2, 3), (start + 9, 13.5)), (part, frame, back) => part.Key(frame, tilt: Math.Max(pressed.At(back), Cocked) - Cocked)).Key(start + 10);

        // Beside the carrier, as it stands then.
        TakeOff(new("firing_pin") { HeldBy = ["bolt_carrier"], Strip = Field, Layer = Innermost, View = new(-70, 20) })
            .Key(14, -12.9).Key(26, -12.9, 3.6).Key(40, 12, 3.6);
        // Firing pin, cam pin and bolt form a chain in which each holds the next, so the carrier
        // can only be emptied in this order.
        TakeOff(new("cam_pin") { HeldBy = ["firing_pin"], Strip = Field, View = new(-70, 20, Near) })
            .Key(14, 0, 0, -4).Key(32, 12.7, 1.1, -4).Key(40, 12.7, 1.1);
        TakeOff(new("bolt") { HeldBy = ["cam_pin"], Strip = Field, Layer = Inner, IsWhole = true, View = new(-70, 20) })
            .Key(14, 6).Key(40, 8);
        // A yaw of 110 is half a turn from the -70 used on the left. Pin, extractor and its spring
        // leave to the right, at positive z, and are watched from there.
        TakeOff(new("extractor_pin") { Fastener = Fastener.Pin, HeldBy = ["bolt"], View = new(110, 30, Nearer) })
            .Key(6, 0, 1.5).Key(9, 0, 1.5, 3).Key(16, 4.6, 1.4, 3).Key(20, 4.6, 1.4);
        TakeOff(new("extractor") { HeldBy = ["extractor_pin"], View = new(110, 15, Near) })
            .Key(10, 0, 0, 2.5).Key(32, 5.5, 0.4, 2.5).Key(40, 5.5, 0.4);
        TakeOff(new("extractor_spring") { HeldBy = ["extractor"], View = new(110, 15, Nearer), SoundOf = small })
            .Key(10, 0, 0, 2.5).Key(32, 7, 1.4, 2.5).Key(40, 7, 1.4);
        TakeOff(new("ejector") { HeldBy = ["bolt"], View = new(-70, 20, Near), SoundOf = small })
            .Key(10, 2.6).Key(32, 5.3, -1).Key(40, 5.3, -1);

        TakeOff(new("recoil_coil") { HeldBy = ["end_plate"], Layer = Inner, View = new(-70, 20) })
            .Key(18, 11).Key(28, 11, 2.4).Key(40, 0, 2.4);

        // The magazine's parts come out below, and stand beside it.
        TakeOff(new("mag_floor") { HeldBy = ["magazine"], Layer = Outer, View = new(-70, -12), SoundOf = small })
            .Key(10, magazine.AlongFoot(0, -1.5f)).Key(40, magazine.AlongFoot(-8.5f, 0));
        // It is drawn 6 out along the foot before it moves aside; a plain downward offset would
        // cut through the bent wall.
        TakeOff(new("mag_spring") { HeldBy = ["mag_floor"], Layer = Inner, View = new(-70, -12) })
            .Key(14, magazine.AlongFoot(0, -6)).Key(20, magazine.AlongFoot(0, -6) + new Vector3(0, 0, -4)).Key(32, 8.5, 7, -4).Key(40, 8.5, 7);
        TakeOff(new("follower") { HeldBy = ["mag_spring"], IsWhole = true, View = new(-70, -12, Far), SoundOf = small })
            .Key(14, tilt: 6).Key(20, 0, 0, -4, tilt: 6).Key(33, 8, 0, -4).Key(40, 8);

        TakeOff(new("butt_pad") { HeldBy = ["stock"], Strip = Drill, Layer = Outer, View = new(-70, 15) })
            .Key(40, -3);
        // The channel in the handguard is open at the top, so it drops straight off barrel and
        // piston and needs no step aside.
        TakeOff(new("handguard") { Strip = Drill, Layer = Outer, IsWhole = true, View = new(-70, 10) })
            .Key(14, 0, -4).Key(40, 0, -8);
        // The gas block is bored through at the piston's height, and its front lies at 41.5. Going
        // 30 forward takes the rod's rear end from 13.06 to 43.06, just past it; with less, the
        // step aside would pull the rod through the block.
        TakeOff(new("gas_piston") { HeldBy = ["handguard"], Strip = Drill, Layer = Inner, View = new(-70, 10, Far) })
            .Key(18, 30).Key(22, 30, 0, 5).Key(34, 1, -13.6, 5).Key(40, 1, -13.6);
        // It ends 2 lower than the piston, so that the two lie one below the other.
        TakeOff(new("piston_spring") { HeldBy = ["gas_piston"], View = new(-70, 10) })
            .Key(10, 2, 0, -3).Key(32, 2, -15.6, -3).Key(40, 2, -15.6);

        // The 36 added to each screw's x is the same shift the handle gets below; change both
        // together to keep them in line.
        foreach (var (name, x) in handleScrews)
            TakeOut(new(name) { Fastener = Screw, Layer = Outer, View = new(-70, 15, Near) },
                new(x + 36, 20, 0), side: -3.5f, swing: 90);
        // HeldBy is built from the table of screws, so one added there holds the handle too. It
        // lifts 1 before it goes aside.
        TakeOff(new("carry_handle") { HeldBy = [.. handleScrews.Select(screw => screw.Name)], Layer = Outer, View = new(-70, 15), InFullView = true })
            .Key(8, 0, 1).Key(14, 0, 1, -5).Key(34, 36, 5.2, -5).Key(40, 36, 5.2);

        TakeOut(new("housing_pin_front") { Fastener = Fastener.Pin, Strip = Drill, Layer = Outer, View = new(-70, 10, Near) },
            new(-15.4f, 1.2f, 0), side: -4);
        TakeOut(new("housing_pin_rear") { Fastener = Fastener.Pin, Strip = Drill, Layer = Outer, View = new(-70, 10, Near) },
            new(-17.6f, 1.2f, 0), side: -4);
        // It waits for the magazine and both pins, then drops 7 before it drifts back.
        TakeOff(new("trigger_housing") { HeldBy = ["magazine", "housing_pin_front", "housing_pin_rear"], Strip = Drill, Layer = Outer, IsWhole = true, View = new(-70, 15), InFullView = true })
            .Key(16, 0, -7).Key(40, -6, -14);
        // The hammer pin is held by the housing, so this comes after the housing's row.
        TakeLockApart(small);

        // The short and long forms have the same nodes under other endings. The third argument
        // names the first form's part that each one corresponds to.
        foreach (var (ending, _, _, _) in forms[1..])
        {
            Stays("magazine" + ending, Outer, "magazine");
            Stays("mag_floor" + ending, Outer, "mag_floor");
            Stays("mag_spring" + ending, Inner, "mag_spring");
            Stays("barrel" + ending, Outer, "barrel");
        }
        // AddBarrels builds handguard and piston for the first two forms only, and the long one
        // has the same guard length as the first, so there is no "_long" to name here.
        Stays("handguard_short", Outer, "handguard");
        Stays("gas_piston_short", Inner, "gas_piston");
        Stays("barrel", Outer);
        foreach (string extra in (string[])["rear_sight", "optic", "laser", "foregrip", "side_rail", "bayonet", "bipod", "leg_left", "leg_right"]) Stays(extra, Outer);
    }

    /// <summary>It ends between the housing and the receiver.</summary>
    private void TakeLockApart(string small)
    {
        View left = new(-70, 25), near = new(-70, 25, Near), above = new(-70, 50, Near);
        // Swing 90 turns the pin from across the rifle to lengthwise; the housing's own pins stay
        // across.
        TakeOut(new("hammer_pin") { Fastener = Fastener.Pin, HeldBy = ["trigger_housing"], View = near },
            new(6.5f, -4.6f, 0), side: -4, swing: 90);
        TakeOut(new("hammer") { HeldBy = ["hammer_pin"], View = left },
            new(6, -2.5f, 0), up: 4, side: -4);
        TakeOut(new("hammer_spring") { HeldBy = ["hammer"], View = left, SoundOf = small },
            new(11.2f, -2, 0), up: 4, side: -4);
        // Held by the hammer and not by the housing, so the hammer is out before the trigger's pin
        // can go. The same holds for the auto sear's pin and the ratchet.
        TakeOut(new("trigger_pin") { Fastener = Fastener.Pin, HeldBy = ["hammer"], View = near },
            new(0.4f, -7, 0), side: -4, swing: 90);
        TakeOut(new("trigger") { HeldBy = ["trigger_pin"], IsWhole = true, View = left },
            new(0, -2.8f, 0), up: 5, side: -4);
        TakeOut(new("trigger_spring") { HeldBy = ["trigger"], View = above, SoundOf = small },
            new(2.6f, -4.4f, 0), up: 3, side: -4);
        TakeOut(new("disconnector") { HeldBy = ["trigger"], View = near, SoundOf = small },
            new(-3, -2.8f, 0), up: 3);
        TakeOut(new("disconnector_spring") { HeldBy = ["disconnector"], View = above, SoundOf = small },
            new(-4.5f, -2.8f, 0), up: 3);
        TakeOut(new("auto_sear_pin") { Fastener = Fastener.Pin, HeldBy = ["hammer"], View = near },
            new(6.5f, -6.6f, 0), side: -4, swing: 90);
        TakeOut(new("auto_sear") { HeldBy = ["auto_sear_pin"], View = left, SoundOf = small },
            new(9.7f, -7.6f, 0), up: 4, side: -4);
        TakeOut(new("burst_ratchet") { HeldBy = ["hammer"], View = near, SoundOf = small },
            new(12.2f, -5.4f, 0), up: 4, side: -4);
        // Selector and safety both wait for hammer and trigger, but leave to opposite sides: side
        // -4 here, side 4 with the view from the right below.
        TakeOut(new("selector") { HeldBy = ["hammer", "trigger"], Layer = Outer, View = near, SoundOf = small },
            new(-7, -3.5f, 0), side: -4);
        TakeOut(new("safety") { HeldBy = ["hammer", "trigger"], Layer = Outer, View = new(110, 15, Near), SoundOf = small },
            new(-9.5f, -3.5f, 0), side: 4);
        // These may come off before the housing, and then go along with it.
        TakeOff(new("grip_screw") { Fastener = Screw, Layer = Outer, View = new(110, 15, Near) })
            .Key(5, 0, 0, 1, tilt: 360).Key(9, 0, 0, 3.5).Key(17, 3.5, -4, 3.5, swing: -90).Key(20, 3.5, -4, swing: -90);
        // The grips part to left and right and come back to the same plane, so they stop at
        // different x, -8 and -16, and do not overlap.
        TakeOff(new("grip_left") { HeldBy = ["grip_screw"], Layer = Outer, View = new(-70, 15) })
            .Key(12, 0, 0, -3).Key(32, -8, -2, -3).Key(40, -8, -2);
        TakeOff(new("grip_right") { HeldBy = ["grip_screw"], Layer = Outer, View = new(110, 15) })
            .Key(12, 0, 0, 3).Key(32, -16, -4, 3).Key(40, -16, -4);
        // Already moved once, in the magazine's step; this is its own way out, forward off the
        // housing and then down.
        TakeOff(new("magazine_catch") { HeldBy = ["magazine"], Layer = Outer, View = new(-70, -10, Near), SoundOf = small })
            .Key(8, 0.9).Key(40, 2.2, -4.6);
        TakeOff(new("catch_spring") { HeldBy = ["magazine_catch"], View = new(-70, -10, Nearer), SoundOf = small })
            .Key(8, 1.2).Key(40, 5, -5);
    }
}
