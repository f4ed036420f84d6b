using System.Numerics;
using Lockwork.Content.Modelling;
using static Lockwork.Content.Modelling.Distance;
using static Lockwork.Content.Modelling.Layer;
using static Lockwork.Content.Modelling.Strip;

namespace Lockwork.Content.Models;

public sealed partial class Revolver
{
    /// <summary>
    /// In the end the cylinder with all that belongs to it stands above the frame, the lockwork below the barrel, grips and
    /// latch behind. The player chooses the order, so each part must be out of the way of those that are still on.
    /// </summary>
    private void TakeApart()
    {
        // What is small clicks like the one, what is large like the other.
        const string small = "hammer_block", large = "grip_left";
        Stays("frame", Outer);

        TakeOut(new("grip_screw") { Fastener = Fastener.Screw, Strip = Field, Layer = Outer, View = new(-70, 15, Near) },
            new(-10.4f, 4.4f, 0), side: -4.5f, swing: 90);
        TakeOff(new("grip_left") { HeldBy = ["grip_screw"], Strip = Field, Layer = Outer, View = new(-70, 15) })
            .Key(11, 0, 0, -3).Key(32, -6.8, 0.4, -3, tilt: Lean).Key(40, -6.8, 0.4, 0.8, tilt: Lean);
        TakeOff(new("grip_right") { HeldBy = ["grip_screw"], Strip = Field, Layer = Outer, View = new(110, 15), SoundOf = large })
            .Key(11, 0, 0, 3).Key(32, -11.6, 0.4, 3, tilt: Lean).Key(40, -11.6, 0.4, -0.8, tilt: Lean);

        TakeOut(new("crane_screw") { Fastener = Fastener.Screw, Strip = Field, Layer = Outer, View = new(110, 15, Near) },
            new(6.6f, 3.5f, 0), side: 4, swing: -90);
        TakeOff(new("crane") { HeldBy = ["crane_screw"], Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 20), InFullView = true, Along = ["latch", "latch_nut", "bolt", "bolt_spring"] })
            .Key(1).Key(9, roll: -92).Key(12, roll: -92).Key(17, 2.2, roll: -92).Key(24, 12, 0, -2, roll: -92).Key(31, 13, 8.3, -2).Key(40, 6, 8.3);
        int start = this["crane"].Start;
        PressLatch(start, start + 5);
        TakeOff(new("extractor_rod") { HeldBy = ["crane"], Strip = Field, Layer = Inner, View = new(-70, 20), SoundOf = small })
            .Key(20, 6).Key(30, 6, 2.7).Key(40, -1.4, 2.7);
        TakeOff(new("extractor_spring") { HeldBy = ["extractor_rod"], Strip = Field, Layer = Inner, View = new(-70, 20), SoundOf = small })
            .Key(40, -4.4);
        TakeOff(new("extractor") { HeldBy = ["extractor_spring"], Strip = Field, View = new(-110, 20), SoundOf = small })
            .Key(40, -2);
        TakeOff(new("cylinder") { HeldBy = ["extractor"], Strip = Field, Layer = Outer, IsWhole = true, View = new(-70, 20), SoundOf = large })
            .Key(40, -5.6);

        TakeOut(new("plate_screw_front") { Fastener = Fastener.Screw, HeldBy = ["grip_right"], Strip = Drill, Layer = Outer, View = new(110, 15, Near) },
            new(-8, 6, 0), side: 4, swing: -90);
        TakeOut(new("plate_screw_rear") { Fastener = Fastener.Screw, HeldBy = ["grip_right"], Strip = Drill, Layer = Outer, View = new(110, 15, Near) },
            new(-8, 5.2f, 0), side: 4, swing: -90);
        TakeOut(new("side_plate") { HeldBy = ["crane_screw", "plate_screw_front", "plate_screw_rear"], Strip = Drill, Layer = Outer, View = new(110, 15), SoundOf = large },
            new(-11, 13, 0), side: 4);

        TakeOut(new("hammer_block") { HeldBy = ["side_plate"], View = new(110, 15) },
            new(8.4f, -5, 0), side: 4, tilt: 90);
        TakeOff(new("mainspring") { HeldBy = ["grip_left", "grip_right", "side_plate"], View = new(110, 5), SoundOf = small });
        RemoveMainspring();
        TakeOut(new("hammer_strut") { HeldBy = ["mainspring"], View = new(110, 15, Near), SoundOf = small },
            new(12.6f, -3.9f, 0), side: 4, tilt: 109);
        TakeOut(new("hammer") { HeldBy = ["hammer_strut", "hammer_block"], View = new(110, 15), SoundOf = small },
            new(8.3f, -2.2f, 0), side: 4);
        TakeOut(new("dog_pin") { Fastener = Fastener.Pin, HeldBy = ["hammer"], View = new(-70, 20, Nearer) },
            new(10.4f, -2.6f, 0), side: -2, swing: 90);
        TakeOut(new("hammer_dog") { HeldBy = ["dog_pin"], View = new(-70, 20, Nearer), SoundOf = small },
            new(10.2f, -1, 0), forward: 1.2f, side: -2);
        TakeOut(new("dog_spring") { HeldBy = ["hammer_dog"], View = new(-70, 20, Nearer), SoundOf = small },
            new(10.2f, 0.2f, 0), forward: 1.2f, side: -2);
        TakeOut(new("rebound_slide") { HeldBy = ["hammer"], View = new(110, 15), SoundOf = small },
            new(14.2f, -2.3f, 0), side: 4);
        TakeOff(new("rebound_spring") { HeldBy = ["rebound_slide"], View = new(-70, 20, Near), SoundOf = small })
            .Key(20, -1.6).Key(40, -1.6, 0.9);
        TakeOut(new("trigger") { HeldBy = ["rebound_slide"], View = new(110, 15), SoundOf = small, Along = ["hand"] },
            new(14.6f, 1.6f, 0), side: 4);
        // The hand folds back out of its slit.
        start = this["trigger"].Start;
        this["hand"].Key(start).Key(start + 8, tilt: 82).Key(start + 30, tilt: 82).Key(start + 38);
        TakeOut(new("hand") { HeldBy = ["trigger"], View = new(-70, 20, Near), SoundOf = small },
            new(17, 0, 0), side: -2);
        TakeOut(new("hand_spring") { HeldBy = ["hand"], View = new(-70, 20, Nearer), SoundOf = small },
            new(18, 0, 0), side: -2);
        TakeOut(new("cylinder_stop") { HeldBy = ["trigger"], View = new(110, 15, Near), SoundOf = small },
            new(17.8f, -2.6f, 0), side: 4);
        TakeOut(new("stop_spring") { HeldBy = ["cylinder_stop"], View = new(110, 15, Nearer), SoundOf = small },
            new(18.8f, -2.6f, 0), side: 4);

        TakeOut(new("latch_nut") { Fastener = Fastener.Screw, HeldBy = ["side_plate"], Layer = Outer, View = new(-70, 15, Near) },
            new(-8.2f, 8.4f, 0), side: -4, swing: 90);
        TakeOut(new("latch") { HeldBy = ["latch_nut"], Layer = Outer, View = new(-70, 15, Near), SoundOf = small },
            new(-6, 8.4f, 0), side: -4);
        TakeOut(new("bolt") { HeldBy = ["latch", "side_plate"], View = new(110, 15, Near), SoundOf = small, Along = ["bolt_spring"] },
            new(-6, 7.2f, 0), forward: -BoltWay, side: 4);
        start = this["bolt"].Start;
        this["bolt_spring"].Press(start).Press(start + 3, 0.5).Press(start + 10, 0.5).Press(start + 13);
        TakeOut(new("bolt_spring") { HeldBy = ["bolt"], View = new(110, 15, Nearer), SoundOf = small },
            new(-7.8f, 7.2f, 0), side: 4);

        Part cap = TakeOff(new("pin_cap") { Fastener = Fastener.Screw, HeldBy = ["hammer"], View = new(-110, 20, Near) });
        for (int i = 1; i <= 6; i++) cap.Key(i, -0.25 * i, roll: -120 * i);
        cap.Key(12, -1.6, 3.7).Key(20, -0.8, 3.7);
        TakeOff(new("firing_pin") { HeldBy = ["pin_cap"], View = new(-110, 20, Near), SoundOf = small })
            .Key(16, -1.9).Key(26, -1.9, 3.7).Key(40, 1.2, 3.7);
        TakeOff(new("firing_pin_spring") { HeldBy = ["firing_pin"], View = new(-70, 20, Nearer), SoundOf = small })
            .Key(16, 1).Key(40, 1.4);

        TakeOut(new("sight_screw") { Fastener = Fastener.Screw, Layer = Outer, View = new(-70, 40, Near) },
            new(7.8f, 10.2f, 0), up: 1.5f, side: -3);
        TakeOut(new("rear_sight") { HeldBy = ["sight_screw"], Layer = Outer, View = new(-70, 30, Near), SoundOf = small },
            new(5.6f, 10.2f, 0), up: 1.5f, side: -3);

        Stays("barrel", Outer);
        Stays("crane_pin", Inner);
        Stays("barrel_1", Outer, "barrel");
    }

    /// <summary>Pressed off the strut's rod, it comes out to the right, and lies down below the barrel.</summary>
    private void RemoveMainspring()
    {
        Part spring = this["mainspring"];
        int start = spring.Start;
        Vector3 head = Collar(hammerPin + strutEye), free = Vector3.Lerp(springFoot, head, 0.78f), side = new(0, 0, 4), foot = new(12, -5.2f, 0);
        float length = Vector3.Distance(springFoot, head);
        spring.Stretch(start + 8, springFoot, free, length).Stretch(start + 16, springFoot + side, free + side, length).Stretch(start + 19, springFoot + side, head + side, length)
            .Stretch(start + 33, foot + side, foot + side + new Vector3(length, 0, 0), length).Stretch(start + 40, foot, foot + new Vector3(length, 0, 0), length);
    }
}
