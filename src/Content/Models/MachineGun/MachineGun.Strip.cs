/*
 * Sets the steps in which the machine gun is taken apart, from the belt down to the pins inside
 * the lock. Each step names a part, the parts that hold it and the view, then keys its path.
 * TakeApart runs the field strip first and leaves the carrier, bolt, lock and cover to helpers.
 * The moving parts reuse the motions of firing, TurnBolt, SwingLever, LowerSear and MoveCover, so
 * both must agree on part names and travel. Each name in HeldBy has its own step in an earlier
 * call; keep that order when adding one.
 */
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>
/// In the end the receiver lies in the middle. Above it barrel and cover, with what feeds the belt, and over them piston
/// and bolt; below it belt, housing and stock, with the lock between.
/// </summary>
public sealed partial class MachineGun
{
    /// <summary>
    /// The first angle picks the side: -70 for parts that leave to the left, and 110, half a turn
    /// on, for those that leave to the right.
    /// </summary>
    private static readonly View left = new(-70, 15), near = new(-70, 25, Near), right = new(110, 15, Near);

    /// <summary>Small parts click like the first of these, large ones sound like the second.</summary>
    private const string Small = "extractor", Large = "barrel";

    /// <summary>
    /// Keys chained to a step count from that step's start, while motions of other parts add start
    /// themselves: the piston's key at 4 meets the bolt's at start + 4. Offsets are x along the
    /// barrel, y up and z to the right. Parts drawn out sideways come back to z = 0 at the end, so
    /// that the layout lies in one plane.
    /// </summary>
    private void TakeApart()
    {
        Stays("receiver", Outer);
        // The belt rests for ten frames while the cover opens, then rises 2 before it goes left,
        // away from the tray.
        TakeOff(new("belt") { Strip = Field, Layer = Outer, View = left, InFullView = true, Along = ["top_cover", "cover_spring"] })
            .Key(10).Key(16, 0, 2).Key(20, 0, 2, -8).Key(32, 14, -12, -8).Key(40, 14, -12);
        // Start is read only after TakeOff has made the step.
        int start = this["belt"].Start;
        MoveCover((start, 0), (start + 10, CoverOpen), (start + 30, CoverOpen), (start + 40, 0));
        TakeOff(new("belt_box") { HeldBy = ["belt"], Strip = Field, Layer = Outer, View = left, SoundOf = "belt_box" })
            .Key(8, 0, 0, -2).Key(40, 0, -8);
        // It rests for four frames, since the latch must first turn by LatchUp; only then does it
        // slide forward out of the block.
        TakeOff(new("barrel") { Strip = Field, Layer = Outer, IsWhole = true, InFullView = true, Along = ["barrel_latch"], SoundOf = "barrel" })
            .Key(4).Key(14, 2.9).Key(40, 7, 8);
        start = this["barrel"].Start;
        this["barrel_latch"].Key(start).Key(start + 4, tilt: LatchUp).Key(start + 15, tilt: LatchUp).Key(start + 20);

        // Straight back first: its plate reaches to -14.3, inside the receiver that ends at -14.9,
        // so it cannot drop at once.
        TakeOff(new("stock") { Strip = Field, Layer = Outer, IsWhole = true, InFullView = true, SoundOf = Large })
            .Key(20, -16).Key(40, -13, -14);
        // The carrier's bore for the spring ends at 4.75, so 21 back puts the front end at -16.25
        // or further, behind the receiver, before it rises.
        TakeOff(new("recoil_spring") { HeldBy = ["stock"], Strip = Field, Layer = Inner, IsWhole = true, View = left, SoundOf = "piston" })
            .Key(18, -21).Key(30, -21, 14).Key(40, -18, 14);
        TakePistonOff();
        TakeOff(new("bolt") { HeldBy = ["piston"], Strip = Field, Layer = Inner, IsWhole = true, View = left, SoundOf = "piston" })
            .Key(40, 0, 4.5);

        // The buffer belongs to the stock, so its path adds to the stock's. It goes forward
        // because the tube in the wood opens only there.
        TakeOff(new("buffer") { HeldBy = ["stock"], View = left, SoundOf = Large })
            .Key(16, 6.4).Key(40, 8, 6.5);
        TakeOff(new("spring_rod") { HeldBy = ["recoil_spring"], View = left, SoundOf = Small })
            .Key(18, -9).Key(24, -9, -1.6).Key(40, -2, -1.6);
        TakeBoltApart();

        TakeOff(new("butt_pad") { HeldBy = ["stock"], Strip = Drill, Layer = Outer, View = left, SoundOf = Large })
            .Key(40, -3.5);
        TakeOut(new("housing_pin") { Fastener = Fastener.Pin, Strip = Drill, Layer = Outer, View = right }, new(17, -1, 0), side: 4);
        // Straight down first, because the sear goes along and its noses reach up to 3.3, well
        // inside the receiver.
        TakeOff(new("trigger_housing") { HeldBy = ["housing_pin"], Strip = Drill, Layer = Outer, IsWhole = true, View = left, InFullView = true, SoundOf = Large })
            .Key(14, 0, -7).Key(40, -4, -8);
        TakeLockApart();
        TakeCoverApart();

        // The handle must run the whole stroke back to the wide end of its slot before it can come
        // out to the right.
        TakeOff(new("charging_handle") { HeldBy = ["piston"], Layer = Outer, View = right, SoundOf = Small })
            .Key(14, -Stroke).Key(20, -Stroke, 0, 3).Key(34, -32, 7, 3).Key(40, -32, 7);
        // One full turn over 1.2 of travel unscrews it. The roll stays at 360 afterwards, or the
        // ring would spin back on its way out.
        TakeOff(new("gas_ring") { HeldBy = ["barrel"], Layer = Outer, View = left, SoundOf = Small })
            .Key(6, 0.6, roll: 180).Key(10, 1.2, roll: 360).Key(40, 14, 2.5, roll: 360);
        TakeOff(new("gas_cylinder") { HeldBy = ["barrel", "gas_ring"], Layer = Outer, View = left, SoundOf = Large })
            .Key(16, 8).Key(40, 8, 2.5);
        TakeOff(new("bipod") { HeldBy = ["barrel"], Strip = Drill, Layer = Outer, IsWhole = true, View = left, SoundOf = Large })
            .Key(12, 0, -3).Key(40, 7, -3);

        TakeOff(new("barrel_latch") { HeldBy = ["barrel"], Layer = Outer, View = near, SoundOf = Small })
            .Key(10, 0, 0, -2).Key(32, 6, 5, -2).Key(40, 6, 5);
        // Both lie on the barrel, and so beside it.
        TakeOff(new("handle_pin") { Fastener = Fastener.Pin, HeldBy = ["barrel"], Layer = Outer, View = near })
            .Key(6, -2.2).Key(20, -3.5, 2.5);
        TakeOff(new("handle") { HeldBy = ["handle_pin"], Layer = Outer, IsWhole = true, View = left, SoundOf = Large })
            .Key(40, 0, 4);
        TakeOff(new("sight_leaf") { Layer = Outer, View = near, SoundOf = Small })
            .Key(40, -2, 4);
        // The axle passes through both ears. Its left end at -1.05 comes to 1.95 after moving 3 to
        // the right, past the right ear's outer face at 0.95.
        TakeOff(new("sight_drum") { Layer = Outer, View = right, SoundOf = Small })
            .Key(12, 0, 0, 3).Key(32, -6.5, 1.5, 3).Key(40, -6.5, 1.5);

        // These have no step of their own. The last two are tied to barrel and handle, with which
        // they also share their keys in Animate.
        Stays("leg_left", Outer);
        Stays("leg_right", Outer);
        Stays("barrel_1", Outer, "barrel");
        Stays("handle_1", Outer, "handle");
    }

    /// <summary>Out behind, and over the firearm. On its way the carrier runs over the sear, and swings the feed lever.</summary>
    private void TakePistonOff()
    {
        // Along lists the parts that TurnBolt, SwingLever and LowerSear move during this step. If
        // one of those methods gains a part, add it here too.
        Part piston = TakeOff(new("piston") { HeldBy = ["recoil_spring"], Strip = Field, Layer = Inner, IsWhole = true, InFullView = true,
            Along = ["bolt", "firing_pin", "sear", "sear_spring", "feed_lever", "feed_slide", "feed_pawl_rear", "feed_pawl_front", "pawl_spring"], SoundOf = "piston" });
        int start = piston.Start;
        // The rod's tip at 45 comes to -16 after 61 back, just behind the receiver's end at -14.9;
        // only then may the carrier go aside and up.
        piston.Key(4, -Stroke).Key(15, -61).Key(18, -61, 0, 5).Key(25, -61, 22.5, 5).Key(36, 17, 22.5, 5).Key(40, 17, 22.5);
        // The bolt stays unlocked while the carrier is drawn out, and turns back to its shut place
        // on it during the last run forward.
        TurnBolt(new((start, 0), (start + 4, Stroke), (start + 30, Stroke), (start + 36, 0)));
        // Where the belt is still in, the pawls ride over it.
        SwingLever(new((start, 0), (start + 4, Stroke), (start + 18, Stroke), (start + 26, 0)), takesBelt: false);
        // The way stops at 11 although the carrier goes on to Stroke: there overSear still gives
        // SearDown, while further back it would let the sear rise under the carrier.
        foreach (var (frame, back) in new Way((start, 0), (start + 4, 11)).Moments) LowerSear(frame, overSear.At(back));
        // Held down until the carrier is out at frame 15, then let up over three frames.
        LowerSear(start + 15, SearDown);
        LowerSear(start + 18, 0);
    }

    /// <summary>Around the bolt, as it lies then.</summary>
    private void TakeBoltApart()
    {
        // The tip at 14.2 comes to 3.7, behind the bolt's rear face at 5, so the pin is clear of
        // its bore.
        TakeOff(new("firing_pin") { HeldBy = ["bolt"], Layer = Innermost, View = left, SoundOf = Small })
            .Key(18, -10.5).Key(40, -11);
        TakeOff(new("extractor_pin") { Fastener = Fastener.Pin, HeldBy = ["bolt"], View = new(110, 30, Nearer) })
            .Key(6, 0, 1.8).Key(9, 0, 1.8, 3).Key(16, 9, 0.4, 3).Key(20, 9, 0.4);
        TakeOff(new("extractor") { HeldBy = ["extractor_pin"], View = right, SoundOf = Small })
            .Key(10, 0, 0, 2.5).Key(32, 5, 0.4, 2.5).Key(40, 5, 0.4);
        TakeOff(new("extractor_spring") { HeldBy = ["extractor"], View = new(110, 15, Nearer), SoundOf = Small })
            .Key(10, 0, 0, 2.5).Key(32, 11.5, 0.4, 2.5).Key(40, 11.5, 0.4);
        TakeOff(new("ejector") { HeldBy = ["bolt"], View = near, SoundOf = Small })
            .Key(10, 2.6).Key(32, 5, -1.4).Key(40, 5, -1.4);
    }

    /// <summary>Between the housing and the receiver.</summary>
    private void TakeLockApart()
    {
        // The grips may come off before the housing, and then go along with it.
        TakeOff(new("grip_left") { Layer = Outer, View = left, SoundOf = Large })
            .Key(12, 0, 0, -3).Key(32, -7.5, -4, -3).Key(40, -7.5, -4);
        // Further back than the left grip, -14 against -7.5, as both end in the same plane and
        // would otherwise cover each other.
        TakeOff(new("grip_right") { Layer = Outer, View = new(110, 15), SoundOf = Large })
            .Key(12, 0, 0, 3).Key(32, -14, -4, 3).Key(40, -14, -4);
        // From here each part waits for the one before: pin, trigger, sear pin, sear. The sear
        // then frees both its spring and the safety.
        TakeOut(new("trigger_pin") { Fastener = Fastener.Pin, HeldBy = ["trigger_housing"], View = near }, new(1.5f, -3, 0), side: -4, swing: 90);
        TakeOut(new("trigger") { HeldBy = ["trigger_pin"], View = near, SoundOf = Small }, new(-1.5f, -0.6f, 0), up: 5, side: -4);
        TakeOut(new("sear_pin") { Fastener = Fastener.Pin, HeldBy = ["trigger"], View = near }, new(4.8f, -3, 0), side: -4, swing: 90);
        TakeOut(new("sear") { HeldBy = ["sear_pin"], View = near, SoundOf = Small }, new(-7, -1.2f, 0), up: 4, side: -4);
        TakeOut(new("sear_spring") { HeldBy = ["sear"], View = new(-70, 50, Near), SoundOf = Small }, new(-11, -4.2f, 0), up: 4, side: -4);
        TakeOut(new("safety") { HeldBy = ["sear"], Layer = Outer, View = right, SoundOf = Small }, new(-6, -3.8f, 0), side: 4, swing: 90);
    }

    /// <summary>Above the cover, as it lies then.</summary>
    private void TakeCoverApart()
    {
        // The negative second angle looks up from beneath, where the pawls come out.
        View below = new(-70, -15, Near);
        TakeOut(new("cover_pin") { Fastener = Fastener.Pin, HeldBy = ["belt"], Strip = Drill, Layer = Outer, View = near }, new(17.8f, 10.5f, 0), side: 4);
        TakeOff(new("top_cover") { HeldBy = ["cover_pin"], Strip = Drill, Layer = Outer, IsWhole = true, View = left, InFullView = true })
            .Key(40, 0, 9);
        TakeOff(new("cover_spring") { HeldBy = ["top_cover"], View = near, SoundOf = Small })
            .Key(10, 0, 1).Key(40, 2.5, 5.5);
        TakeOff(new("lever_pin") { Fastener = Fastener.Pin, HeldBy = ["top_cover"], View = near })
            .Key(6, 0, 1.8).Key(15, -3.5, 4).Key(20, -3.5, 4);
        // The cover is closed above, so the lever drops out below, passes it on the left and then
        // rises over it. The slide takes the same way but ends 5 further forward.
        TakeOff(new("feed_lever") { HeldBy = ["lever_pin"], View = new(-70, -15, Far), SoundOf = Small })
            .Key(10, 0, -3).Key(16, 0, -3, -5).Key(33, 0, 4, -5).Key(40, 0, 4);
        TakeOff(new("feed_slide") { HeldBy = ["feed_lever"], IsWhole = true, View = new(-70, -15, Far), SoundOf = Small })
            .Key(10, 0, -3).Key(16, 0, -3, -5).Key(33, 5, 4, -5).Key(40, 5, 4);
        TakeOff(new("feed_pawl_rear") { HeldBy = ["feed_slide"], View = below, SoundOf = Small })
            .Key(10, 0, -1.5).Key(40, 0.5, -1.7);
        TakeOff(new("feed_pawl_front") { HeldBy = ["feed_slide"], View = below, SoundOf = Small })
            .Key(10, 0, -1.5).Key(40, 2.5, -1.7);
        // It needs both pawls gone, so either may be taken first.
        TakeOff(new("pawl_spring") { HeldBy = ["feed_pawl_rear", "feed_pawl_front"], View = below, SoundOf = Small })
            .Key(10, 0, -1.5).Key(40, 0.3, 1.6);
        TakeOff(new("feed_tray") { HeldBy = ["top_cover"], IsWhole = true, View = left, SoundOf = Large })
            .Key(40, 0, 4.6);
        TakeOff(new("holding_pawl") { HeldBy = ["feed_tray"], View = near, SoundOf = Small })
            .Key(10, 0, 1).Key(40, -3.5, 0.5);
    }
}
