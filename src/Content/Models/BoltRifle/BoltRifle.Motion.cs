using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A shot only drops the striker; the hand does the rest. From frame 400 on the rifle comes apart.</summary>
public sealed partial class BoltRifle
{
    /// <summary>How far the striker flies, how far the bolt's notch draws it back, and how far the bolt turns.</summary>
    private const double Flight = 0.7, Drawn = -0.12, Turn = 60;

    private void Animate()
    {
        this["trigger"].Key(2).Key(2.6, tilt: -10).Key(10, tilt: -10).Key(14);
        this["sear"].Key(2).Key(2.6, tilt: 8).Key(10, tilt: 8).Key(14);
        MoveStriker((2.6, 0), (3, Flight), (18, Flight), (23, Drawn), (38.6, Drawn), (40, 0));
        Work(18);
        MoveStriker((50, 0), (55, Drawn), (70.6, Drawn), (72, 0));
        Work(50);
        foreach (var (frame, way) in ((int, float)[])[(80, 0), (83, 1), (88, 8), (95, 30), (99, 44), (101, 44), (106, 26), (113, 6), (117, 1), (119, 0)])
            this["magazine"].Key(frame, 0, -way);
        MoveStriker((122, 0), (127, Drawn), (142.6, Drawn), (144, 0));
        Work(122);
        magazine.Raise(this["magazine"], "", start: 300, fullStart: 372, length: 12, from: 3, to: 5);

        this["safety"].Key(152).Key(156, tilt: -40).Key(159, tilt: -40).Key(160);
        this["scope"].Key(162).Key(168, 0, 6).Key(169, 0, 6).Key(169.5);
        foreach (var (name, start, from) in ((string, int, Vector3)[])[("rear_sight", 170, new(0, 3, 0)), ("front_sight", 170, new(5, 0, 0)), ("suppressor", 200, new(24, 0, 0)),
            ("brake", 212, new(7, 0, 0)), ("sling", 224, new(0, -6, 0))])
            this[name].Key(start - 0.02).Key(start, from, roll: name is "suppressor" or "brake" ? 300 : 0).Key(start + 4, from * 0.15f, roll: name is "suppressor" or "brake" ? 180 : 0)
                .Key(start + 8).Key(start + 9);
        foreach (int side in (int[])[1, -1]) this[side > 0 ? "leg_right" : "leg_left"].Key(182).Key(190, tilt: -92, roll: side * -13).Key(192, tilt: -92, roll: side * -13).Key(193);
        TakeApart();
    }

    /// <summary>Handle up, back, forward, handle down.</summary>
    private void Work(double start)
    {
        this["bolt"].Key(start).Key(start + 5, roll: -Turn).Key(start + 13, -Stroke, roll: -Turn).Key(start + 14, -Stroke, roll: -Turn).Key(start + 22, roll: -Turn).Key(start + 27).Key(start + 28);
        // Only the bolt's body turns.
        this["bolt_shroud"].Key(start).Key(start + 5, roll: Turn).Key(start + 22, roll: Turn).Key(start + 27).Key(start + 28);
        this[Feeding.Round].Feed(new((start + 5, 0), (start + 13, Stroke), (start + 14, Stroke), (start + 22, 0)), change: start + 12, magazine.FeedPlace, steepest: 6);
    }

    /// <summary>Its spring follows. As the bolt turns about it, it stays upright.</summary>
    private void MoveStriker(params (double Frame, double Way)[] steps)
    {
        double first = steps[0].Frame, start = first < 10 ? 18 : first;
        var turn = new Way((start, 0), (start + 5, Turn), (start + 22, Turn), (start + 27, 0));
        var way = new Way(steps);
        double end = first < 10 ? 46 : start + 28;
        for (double frame = first; frame <= end; frame += 0.2)
        {
            double forward = way.At(frame);
            this["striker"].Key(frame, forward, roll: turn.At(frame));
            this["striker_spring"].Press(frame, (StrikerSpring + forward) / StrikerSpring);
        }
    }

    private void TakeApart()
    {
        this["magazine"].Key(400).Key(440, 0, -16);
        this["bolt"].Key(450).Key(455, roll: -Turn).Key(468, -18.2, roll: -Turn).Key(478, -18.2, 13, roll: -Turn).Key(484, -18, 14).Key(490, -18, 14);
        this["bolt_shroud"].Key(450).Key(455, roll: Turn).Key(478, roll: Turn).Key(484).Key(500).Key(520, -7).Key(540, -8, -3.5);
        this["striker"].Key(450).Key(455, roll: Turn).Key(478, roll: Turn).Key(484);
        this["striker_spring"].Key(550).Key(570, -17).Key(580, -17, 3.5).Key(590, 0, 3.5);
        this["striker"].Key(600).Key(620, -18).Key(630, -18, 6).Key(640, 2, 6);
        this["scope"].Key(650).Key(690, 24, 8);
        this["bipod"].Key(700).Key(740, 6, -7);
        this["trigger_guard"].Key(750).Key(760, 0, -3).Key(770, 0, -3, 8).Key(784, 26, -13.2, 8).Key(790, 26, -13.2);
        this["stock"].Key(800).Key(840, 0, -11);
        this["butt_pad"].Key(850).Key(890, -3.5);
        this["trigger_group"].Key(900).Key(940, 0, -4);
        this["cheek_rest"].Key(950).Key(970, 0, 6).Key(990, -16, 3);
    }
}
