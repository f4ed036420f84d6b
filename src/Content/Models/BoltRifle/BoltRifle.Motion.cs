using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>A shot only drops the striker; the hand does the rest. From frame 400 on the rifle comes apart.</summary>
public sealed partial class BoltRifle
{
    /// <summary>How far the striker flies, and how far the bolt's cam draws it back.</summary>
    private const double Flight = 0.7, Drawn = -0.12;

    private void Animate()
    {
        // The edge slips from under the sear, and can't come back before that has risen.
        this["trigger"].Key(2).Key(2.6, tilt: -14).Key(9, tilt: -14).Key(11, tilt: -8).Key(22.5, tilt: -8).Key(22.9);
        this["trigger_spring"].Press(2).Press(2.6, 0.97).Press(22.5, 0.98).Press(22.9);
        this["sear"].Key(2.5).Key(2.7, tilt: 3.8).Key(22.1, tilt: 3.8).Key(22.5);
        this["sear_spring"].Press(2.5).Press(2.7, 0.5).Press(22.1, 0.5).Press(22.5);
        MoveStriker(2.6, 0);
        MoveStriker(3, Flight);
        Work(18, Flight);
        Work(50);
        foreach (var (frame, way) in ((int, float)[])[(80, 0), (83, 1), (88, 8), (95, 30), (99, 44), (101, 44), (106, 26), (113, 6), (117, 1), (119, 0)])
            this["magazine"].Key(frame, 0, -way);
        Work(122);
        magazine.Raise(this["magazine"], "", start: 300, fullStart: 372, length: 12, from: 3, to: 5);

        this["safety"].Key(152).Key(156, tilt: 45).Key(159, tilt: 45).Key(160);
        this["sear"].Key(152).Key(154).Key(156, tilt: -1).Key(159, tilt: -1).Key(160);
        PutOn();
        TakeApart();
    }

    /// <summary>Handle up, back, forward, handle down.</summary>
    /// <param name="striker">How far forward it stands before: all the way after a shot, else the sear holds it.</param>
    private void Work(double start, double striker = 0)
    {
        this["bolt"].Key(start).Key(start + 5, roll: -Turn).Key(start + 13, -Stroke, roll: -Turn).Key(start + 14, -Stroke, roll: -Turn).Key(start + 22, roll: -Turn).Key(start + 27).Key(start + 28);
        // Only the bolt's body turns. Its cam draws the striker back, and in the end leaves it to the sear.
        Way turn = new((start, 0), (start + 5, Turn), (start + 22, Turn), (start + 27, 0)),
            way = new((start, striker), (striker > 0 ? start + 5 : start + 1, Drawn), (start + 22, Drawn), (start + 23, 0));
        foreach (int after in (int[])[0, 1, 5, 22, 23, 27, 28])
        {
            double frame = start + after;
            this["bolt_shroud"].Key(frame, roll: turn.At(frame));
            MoveStriker(frame, way.At(frame), turn.At(frame));
        }
        this[Feeding.Round].Feed(new((start + 5, 0), (start + 13, Stroke), (start + 14, Stroke), (start + 22, 0)), change: start + 12, magazine.FeedPlace, steepest: 6);
        // The case is gone: nothing holds the ejector back until the next round lies before it.
        Vector3 free = new(0.2f, 0, 0);
        this["ejector"].Key(start + 10.5).Key(start + 10.8, free).Key(start + 16, free).Key(start + 17);
        this["ejector_spring"].Press(start + 10.5).Press(start + 10.8, 1.27).Press(start + 16, 1.27).Press(start + 17);
    }

    private void MoveStriker(double frame, double forward, double roll = 0)
    {
        const float spring = SpringFront - SpringRear;
        this["striker"].Key(frame, forward, roll: roll);
        this["striker_spring"].Press(frame, (spring + forward) / spring);
    }

    /// <summary>What can be put on comes from a side, and so stays in its place.</summary>
    private void PutOn()
    {
        foreach (string part in OnScope) this[part].Key(162).Key(168, 0, 6).Key(169, 0, 6).Key(169.5);
        foreach (var (name, start, from) in ((string, int, Vector3)[])[("rear_sight", 170, new(0, 3, 0)), ("front_sight", 170, new(5, 0, 0)), ("suppressor", 200, new(24, 0, 0)),
            ("brake", 212, new(7, 0, 0)), ("sling", 224, new(0, -6, 0))])
        {
            bool turns = name is "suppressor" or "brake";
            this[name].Key(start - 0.02).Key(start, from, roll: turns ? 300 : 0).Key(start + 4, from * 0.15f, roll: turns ? 180 : 0).Key(start + 8).Key(start + 9);
        }
        foreach (int side in (int[])[1, -1]) this[side > 0 ? "leg_right" : "leg_left"].Key(182).Key(190, tilt: -92, roll: side * -13).Key(192, tilt: -92, roll: side * -13).Key(193);
    }

    /// <summary>The scope with all that holds it.</summary>
    private static string[] OnScope => ["scope", "ring_seats", "ring_screws", .. rings.Select(ring => ring.Name)];
}
