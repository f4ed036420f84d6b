/*
 * Lays out how the submachine gun comes apart: for each part what must be off before it, how it is
 * looked at, and the path to the place where it comes to lie. TakeApart starts with the magazine
 * and the parts behind the bolt, then calls one method for each remaining group. HeldBy links
 * parts into chains, such as end_cap, recoil_spring, bolt_handle, bolt, and the names in it belong
 * to parts introduced further up. Paths are lists of keys, each a time and an offset from the
 * part's seat, so a new key must repeat whatever shift or turn is to last.
 */
using System.Numerics;
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

/// <summary>
/// In the end the receiver lies in the middle. Above it the stock and what ran in it, before it the barrel; below it the
/// housing, with the lock between them, and the magazine.
/// </summary>
public sealed partial class SubmachineGun
{
    /// <summary>
    /// 110 lies 180 degrees round from -70, so right looks at the side that the other three don't
    /// show.
    /// </summary>
    private static readonly View left = new(-70, 15), near = new(-70, 20, Near), nearer = new(-70, 20, Nearer), right = new(110, 15, Near);

    /// <summary>Small parts click like this one, larger ones like the other.</summary>
    private const string Small = "extractor", Large = "end_cap";

    /// <summary>
    /// Paths written with TakeOff count their times from the part's own start and end at 40, or at
    /// 20 for pins and screws. Keep to these ends when adding a part.
    /// </summary>
    private void TakeApart()
    {
        Stays("receiver", Outer);
        // It drops 18.5 first, and only then moves aside to -8, travels to its place there and
        // returns to the middle plane with the last key.
        TakeOff(new("magazine") { Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 15, Far), InFullView = true, Along = ["magazine_catch"] })
            .Key(1).Key(14, 1.5, -18.5).Key(20, 3, -19, -8).Key(34, 14, -6, -8).Key(40, 14, -6);
        // Start is read back from the magazine, so this has to follow its TakeOff.
        PressCatch(this["magazine"].Start, this["magazine"].Start + 6);
        TakeOff(new("end_cap") { Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 15, Far), InFullView = true, Along = ["cap_catch"], SoundOf = Large })
            .Key(4).Key(16, -5.7).Key(40, -5.7, 13);
        int start = this["end_cap"].Start;
        // The catch is tilted by 3, before the cap leaves its seat at 4, and swings back between
        // 12 and 16. It is keyed within the cap's time, which is why the cap names it in Along.
        this["cap_catch"].Key(start).Key(start + 3, tilt: 14).Key(start + 12, tilt: 14).Key(start + 16);
        TakeOff(new("recoil_spring") { HeldBy = ["end_cap"], Strip = Field, Layer = Inner, View = left, SoundOf = Small })
            .Key(14, -15).Key(19, -15, 0, -6).Key(34, -2, 9.6, -6).Key(40, -2, 9.6);
        // Drawn out sideways by 3.2 before it rises, and turned by 90 only on the last stretch,
        // when it is already clear.
        TakeOff(new("bolt_handle") { HeldBy = ["recoil_spring"], Strip = Field, Layer = Outer, View = left, SoundOf = Small })
            .Key(14, 0, 0, -3.2).Key(26, 0, 3.6, -3.2).Key(40, 2, 3.6, swing: 90);
        TakeOff(new("bolt") { HeldBy = ["bolt_handle"], Strip = Field, Layer = Inner, IsWhole = true, View = left, InFullView = true, SoundOf = Large })
            .Key(16, -21).Key(21, -21, 0, -7).Key(34, -8, 6.4, -7).Key(40, -8, 6.4);
        TakeOff(new("guide_rod") { HeldBy = ["end_cap"], Layer = Innermost, View = left, SoundOf = Small })
            .Key(40, 6);
        TakeBoltApart();

        TakeOff(new("mag_floor") { HeldBy = ["magazine"], Strip = Drill, Layer = Outer, View = new(-70, -12), SoundOf = Small })
            .Key(10, magazine.AlongFoot(0, -1.5f)).Key(40, magazine.AlongFoot(-5.5f, 0));
        // AlongFoot places the spring along the leaning magazine, and the added vector moves it
        // sideways. The first two offsets differ by just that -4, so it is fully drawn before it
        // goes aside.
        TakeOff(new("mag_spring") { HeldBy = ["mag_floor"], Strip = Drill, Layer = Inner, View = new(-70, -12), SoundOf = Small })
            .Key(14, magazine.AlongFoot(0, -4.5f)).Key(20, magazine.AlongFoot(0, -4.5f) + new Vector3(0, 0, -4)).Key(32, -5, 3, -4).Key(40, -5, 3);
        TakeOff(new("follower") { HeldBy = ["mag_spring"], Strip = Drill, IsWhole = true, View = new(-70, -12), SoundOf = Small })
            .Key(14, tilt: 2.3).Key(20, 0, 0, -4, tilt: 2.3).Key(33, 5.5, 0, -4).Key(40, 5.5);

        // The lock comes after the housing because its first pin is held by trigger_housing; the
        // stock relies on end_cap, taken off above.
        TakeBarrelOff();
        TakeStockApart();
        TakeCoverOff();
        TakeHousingOff();
        TakeLockApart();

        // Lifted 0.65 off its seat, it runs back 19 at that height, the way the bolt went, and
        // turns aside only then. Being held by the bolt also means that the end cap is gone by
        // now.
        TakeOff(new("ejector") { HeldBy = ["bolt"], View = right, SoundOf = Small })
            .Key(6, 0, 0.65, -0.25).Key(20, -19, 0.65, -0.25).Key(24, -19, 0.65, -6).Key(35, 3, 5.4, -6).Key(40, 3, 5.4);
        // Between guard and well; it may come out before the housing, and then goes along with it.
        TakeOff(new("magazine_catch") { HeldBy = ["magazine"], Layer = Outer, View = new(-70, -10, Near), SoundOf = Small })
            .Key(8, 0.9).Key(40, 2.2, -5);
        // It stays on the receiver for good, though it moves while the cap comes off.
        Stays("cap_catch", Outer);
        Stays("suppressor", Outer);
    }

    /// <summary>Beside the bolt, as it lies then.</summary>
    private void TakeBoltApart()
    {
        // The offsets add to where the bolt lies: with the bolt at (-8, 6.4), a last key of (3.5,
        // 0.8) ends at (-4.5, 7.2).
        TakeOff(new("extractor_pin") { Fastener = Fastener.Pin, HeldBy = ["bolt"], View = new(110, 30, Nearer) })
            .Key(6, 0, 2).Key(9, 0, 2, 3).Key(16, 3.5, 0.8, 3).Key(20, 3.5, 0.8);
        TakeOff(new("extractor") { HeldBy = ["extractor_pin"], View = right })
            .Key(10, 0, 0, 2.5).Key(32, 4.5, -0.6, 2.5).Key(40, 4.5, -0.6);
        TakeOff(new("extractor_spring") { HeldBy = ["extractor"], View = new(110, 15, Nearer), SoundOf = Small })
            .Key(10, 0, 0, 2.5).Key(32, 7, 0.8, 2.5).Key(40, 7, 0.8);
    }

    /// <summary>To the front. The nut stays around the jacket.</summary>
    private void TakeBarrelOff()
    {
        Part nut = TakeOff(new("barrel_nut") { Strip = Drill, Layer = Outer, View = near, Along = ["nut_catch", "catch_coil"], SoundOf = Large });
        // Each third of a turn brings the nut 0.14 forward, so two full turns bring it 0.84 by
        // time 22.
        for (int i = 1; i <= 6; i++) nut.Key(4 + i * 3, 0.14 * i, roll: -120 * i);
        // The roll is repeated, or the nut would turn back while it slides. At 5.5 its front edge,
        // 17.1 when seated, reaches 22.6 and stays behind the front sight, which begins at 24.9.
        nut.Key(40, 5.5, roll: -720);
        int start = nut.Start;
        // The catch is drawn back before the nut starts to turn at 4 and held until 20. These keys
        // add the nut's start themselves, and stand before the catch's own TakeOut below.
        this["nut_catch"].Key(start).Key(start + 3, -CatchWay).Key(start + 20, -CatchWay).Key(start + 28);
        // Same times as the catch, so that the coil stays in touch with it. The value is the
        // length left: a way of a quarter of the coil would give 0.75.
        this["catch_coil"].Press(start).Press(start + 3, 1 - CatchWay / CatchCoil).Press(start + 20, 1 - CatchWay / CatchCoil).Press(start + 28);
        // Forward 15 before it rises: its rear edge goes from 16.43 to 31.43, past the barrel's
        // thread, which ends at 30.32. Rising earlier would take it through the barrel.
        TakeOff(new("barrel_jacket") { HeldBy = ["barrel_nut"], Strip = Drill, Layer = Outer, IsWhole = true, View = left, InFullView = true, SoundOf = Large })
            .Key(18, 15).Key(26, 15, 6.5).Key(40, 9, 6.5);
        TakeOff(new("barrel") { HeldBy = ["barrel_jacket"], Strip = Drill, Layer = Inner, View = left, InFullView = true, SoundOf = Large })
            .Key(40, 12);
        TakeOut(new("nut_catch") { HeldBy = ["barrel_nut"], Layer = Outer, View = near, SoundOf = Small }, new(18.5f, 9.6f, 0), up: 1.5f);
        TakeOut(new("catch_coil") { HeldBy = ["nut_catch"], View = nearer, SoundOf = Small }, new(18.6f, 8.2f, 0), up: 1.5f);
    }

    /// <summary>Above, where the cap went with it.</summary>
    private void TakeStockApart()
    {
        TakeOff(new("hinge_pin") { Fastener = Fastener.Pin, HeldBy = ["end_cap"], Layer = Outer, View = near })
            .Key(9, 0, 4).Key(20, 3, 4);
        TakeOff(new("stock") { HeldBy = ["hinge_pin"], Layer = Outer, IsWhole = true, View = left, InFullView = true, SoundOf = Large, Along = ["stock_button", "button_spring"] })
            .Key(3).Key(40, -5);
        // Pressed from the start, while the stock rests until 3, and let go once the stock is well
        // on its way.
        PressButton(this["stock"].Start, this["stock"].Start + 22);
        TakeOff(new("stock_button") { HeldBy = ["stock"], Layer = Outer, View = right, SoundOf = Small })
            .Key(12, 0, 0, 2).Key(32, 3, 1, 2, swing: 90).Key(40, 3, 1, -0.5, swing: 90);
        // Same times and turn as the button, but it ends 2.2 lower, so the two lie one above the
        // other.
        TakeOff(new("button_spring") { HeldBy = ["stock_button"], View = new(110, 15, Nearer), SoundOf = Small })
            .Key(12, 0, 0, 2).Key(32, 3, -1.2, 2, swing: 90).Key(40, 3, -1.2, -0.5, swing: 90);
    }

    /// <summary>
    /// The pin leaves lengthwise, then the cover, then its spring. The pin is held by nothing, so
    /// this chain doesn't wait for any other group.
    /// </summary>
    private void TakeCoverOff()
    {
        TakeOff(new("cover_pin") { Fastener = Fastener.Pin, Layer = Outer, View = right })
            .Key(8, -6.5).Key(11, -6.5, 0, 3).Key(17, 6.5, 10, 3).Key(20, 6.5, 10, -1.9);
        TakeOut(new("dust_cover") { HeldBy = ["cover_pin"], Layer = Outer, View = new(110, 15), SoundOf = Small }, new(14, 12.2f, 0), side: 4);
        TakeOut(new("cover_spring") { HeldBy = ["dust_cover"], View = right, SoundOf = Small }, new(13, 9.2f, 0), side: 4);
    }

    /// <summary>The pin behind lets it sink, then its front leaves the hook.</summary>
    private void TakeHousingOff()
    {
        TakeOut(new("housing_pin") { Fastener = Fastener.Pin, Strip = Drill, Layer = Outer, View = right }, new(14, 1, 0), side: 4, swing: 90);
        // It sinks 0.71 with a tilt of 4, then moves back 0.8 at that tilt to free the front, and
        // only then drops. Both the magazine and the pin have to be out first.
        TakeOff(new("trigger_housing") { HeldBy = ["magazine", "housing_pin"], Strip = Drill, Layer = Outer, IsWhole = true, View = left, InFullView = true, SoundOf = Large })
            .Key(6, 0.04, -0.71, tilt: 4).Key(10, -0.8, -0.71, tilt: 4).Key(20, -0.8, -7).Key(40, -3, -12.5);

        // These may come off before the housing, and then go along with it.
        foreach (var (name, side, down) in ((string, int, float)[])[("grip_screw_left", -1, -4.2f), ("grip_screw_right", 1, -5.4f)])
            TakeOff(new(name) { Fastener = Fastener.Screw, Layer = Outer, View = new(20 + side * 90, 15, Near) })
                .Key(3, 0, 0, side * 0.5, tilt: side * 360).Key(6, 0, 0, side, tilt: side * 720).Key(9, 0, 0, side * 3.5, tilt: side * 720)
                .Key(17, 4, down, side * 3.5, tilt: side * 720, swing: -90 * side).Key(20, 4, down, -side, tilt: side * 720, swing: -90 * side);
        TakeOff(new("grip_left") { HeldBy = ["grip_screw_left"], Layer = Outer, View = left })
            .Key(12, 0, 0, -3).Key(32, -7, -1, -3).Key(40, -7, -1);
        // Both grips end in the middle plane at the same height, so this one goes 6.6 further back
        // to lie clear of the left one.
        TakeOff(new("grip_right") { HeldBy = ["grip_screw_right"], Layer = Outer, View = new(110, 15) })
            .Key(12, 0, 0, 3).Key(32, -13.6, -1, 3).Key(40, -13.6, -1);
    }

    /// <summary>Up out of the housing, and between it and the receiver.</summary>
    private void TakeLockApart()
    {
        // TakeOut is given the place where a part ends, not an offset from its seat. The pins and
        // the safety only go sideways, while the trigger, the sear and their springs are also
        // lifted by up.
        TakeOut(new("trigger_pin") { Fastener = Fastener.Pin, HeldBy = ["trigger_housing"], View = near }, new(2, -7, 0), side: -4, swing: 90);
        TakeOut(new("trigger") { HeldBy = ["trigger_pin"], View = left, SoundOf = Small }, new(0, -3, 0), up: 5, side: -4);
        TakeOut(new("trigger_spring") { HeldBy = ["trigger"], View = nearer, SoundOf = Small }, new(3, -3.4f, 0), up: 3, side: -4);
        TakeOut(new("sear_pin") { Fastener = Fastener.Pin, HeldBy = ["trigger"], View = near }, new(6, -7, 0), side: -4, swing: 90);
        TakeOut(new("sear") { HeldBy = ["sear_pin"], View = left, SoundOf = Small }, new(9, -3.2f, 0), up: 4, side: -4);
        TakeOut(new("sear_spring") { HeldBy = ["sear"], View = nearer, SoundOf = Small }, new(12.5f, -3.6f, 0), up: 4, side: -4);
        TakeOut(new("safety") { HeldBy = ["sear"], Layer = Outer, View = near, SoundOf = Small }, new(-5, -3.2f, 0), side: -4, swing: 90);
    }
}
