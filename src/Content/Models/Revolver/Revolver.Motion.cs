using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Up to frame 160 what the revolver does in the hand; the cylinder's turning is the game's. From 200 on it comes apart.</summary>
public sealed partial class Revolver
{
    /// <summary>How far the trigger turns: until it has freed the cylinder, until it holds the cocked hammer, until its arm slips off the dog, and in all.</summary>
    private const double Unlocks = 12, Holds = 22, Slips = 25.3, FullPull = 26.5;

    /// <summary>Where the hammer lies on the firing pin.</summary>
    private const double Struck = -8;

    private void Animate()
    {
        // One pull does it all; or the thumb cocks the hammer, and a short pull lets it go.
        Pull(new((2, 0), (4, Unlocks), (7.6, Slips), (8.2, FullPull), (10.5, FullPull), (14, 0)), slips: 7.6, strikes: 9);
        Pull(new((20, 0), (22.5, Unlocks), (28.4, Holds), (32, Holds), (33, FullPull), (35, FullPull), (39, 0)), slips: 32.75, strikes: 33.6);
        Unlock(2, 4, 7);
        Unlock(20, 22.5, 28);
        Unlock(130, 130.6, 136);
        Load();
        // Another barrel is screwed in.
        foreach (string barrel in (string[])["barrel", "barrel_1"])
            this[barrel].Key(140).Key(150, 9).Key(160);
        TakeApart();
    }

    /// <summary>How far the arm has lifted the hammer: the dog's lower side points to the hammer's pin, so it turns as the arm's end is seen from there.</summary>
    private static double Lifted(double pull)
    {
        const double dog = -30;
        Vector3 end = triggerPin + Turned(armEnd - triggerPin, -pull) - hammerPin;
        return Math.Max(0, double.RadiansToDegrees(Math.Atan2(end.Y, end.X)) - dog);
    }

    /// <summary>How far the trigger's back, a straight edge, pushes the rod that lies against it.</summary>
    private static double ReboundWay(double pull)
    {
        const double behind = 0.62, below = 0.66;
        (double sine, double cosine) = Math.SinCos(double.DegreesToRadians(pull));
        return (behind + below * sine) / cosine - behind;
    }

    /// <summary>How deep the hammer block has sunk when the rebound slide is so far back: fast at first, to be gone before the hammer falls.</summary>
    private static double BlockDrop(double back) => 0.55 * (1 - Math.Pow(1 - back / ReboundWay(FullPull), 2));

    private static Vector3 Turned(Vector3 place, double degrees) => Vector3.Transform(place, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)double.DegreesToRadians(degrees)));

    /// <summary>The trigger takes everything along.</summary>
    /// <param name="slips">The frame in which the hammer is free.</param>
    /// <param name="strikes">The frame in which it reaches the firing pin.</param>
    private void Pull(Way way, double slips, double strikes)
    {
        const double springLength = ReboundBore - ReboundPost, pinSpring = PinSeat - PinCollar;
        this["trigger"].Follow(way, (part, frame, pull) => part.Key(frame, tilt: -pull));
        // It stays upright, and leans on the ratchet.
        this["hand"].Follow(way, (part, frame, pull) => part.Key(frame, tilt: pull * 1.08));
        this["rebound_slide"].Follow(way, (part, frame, pull) => part.Key(frame, -ReboundWay(pull)));
        this["rebound_spring"].Follow(way, (part, frame, pull) => part.Press(frame, (springLength - ReboundWay(pull)) / springLength));
        this["hammer_block"].Follow(way, (part, frame, pull) => part.Key(frame, 0, -BlockDrop(ReboundWay(pull))));

        // On its way back the arm folds the dog away, and the rebound slide lifts the hammer off the pin.
        this["hammer_dog"].Key(strikes).Follow(way, (part, frame, pull) =>
        {
            if (frame > strikes) part.Key(frame, tilt: pull is > 3.5 and < 11.5 ? -20 : 0);
        });
        double Lies(double pull) => Struck * Math.Clamp((ReboundWay(pull) - 0.05) / 0.2, 0, 1);
        Swing(new(
        [
            .. way.Moments.Where(at => at.Frame <= slips).Select(at => (at.Frame, Lifted(at.Value))),
            (slips + (strikes - slips) * 0.6, 24), (strikes, Struck),
            .. way.Moments.Where(at => at.Frame > strikes).Select(at => (at.Frame, Lies(at.Value))),
        ]));
        this["firing_pin"].Key(strikes - 0.12);
        this["firing_pin_spring"].Press(strikes - 0.12);
        foreach ((double frame, double pull) in way.Moments.Where(at => at.Frame > strikes).Prepend((strikes, FullPull)))
        {
            double pressed = PinWay * Math.Clamp((Lies(pull) - Struck * 0.75) / (Struck * 0.25), 0, 1);
            this["firing_pin"].Key(frame, pressed);
            this["firing_pin_spring"].Press(frame, (pinSpring - pressed) / pinSpring);
        }
    }

    /// <summary>The hammer with strut and mainspring.</summary>
    private void Swing(Way way)
    {
        Vector3 rest = hammerPin + strutEye;
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: back));
        this["hammer_strut"].Follow(way, (part, frame, back) => part.Key(frame, Eye(back) - rest, tilt: Lean(Eye(back)) - Lean(rest)));
        this["mainspring"].Follow(way, (part, frame, back) => part.Stretch(frame, springFoot, Collar(Eye(back)), Vector3.Distance(springFoot, Collar(rest))));

        static Vector3 Eye(double back) => hammerPin + Turned(strutEye, back);

        static double Lean(Vector3 eye) => double.RadiansToDegrees(Math.Atan2(springFoot.Y - eye.Y, springFoot.X - eye.X));
    }

    /// <summary>The stop is pressed out of its notch, rides on the cylinder, and snaps into the next one.</summary>
    private void Unlock(double from, double free, double snaps)
    {
        this["cylinder_stop"].Key(from).Key(free, tilt: 9).Key(free + 0.4, tilt: 5.5).Key(snaps, tilt: 5.5).Key(snaps + 0.3);
        this["stop_spring"].Press(from).Press(free, 0.85).Press(free + 0.4, 0.91).Press(snaps, 0.91).Press(snaps + 0.3);
    }

    /// <summary>The thumb draws the bolt back, or the closing crane does.</summary>
    private void PressLatch(double from, double to)
    {
        const double length = BoltRear - BoltSeat;
        foreach (string part in (string[])["latch", "latch_nut", "bolt"]) this[part].Key(from).Key(from + 1, -BoltWay).Key(to - 0.5, -BoltWay).Key(to);
        this["bolt_spring"].Press(from).Press(from + 1, (length - BoltWay) / length).Press(to - 0.5, (length - BoltWay) / length).Press(to);
    }

    /// <summary>The crane swings out, the extractor throws the cases, six rounds go in, and the crane swings back.</summary>
    private void Load()
    {
        const double length = SpringFront - SpringRear, pressed = (length - ExtractorWay) / length;
        PressLatch(40, 44);
        PressLatch(87, 89.5);
        this["crane"].Key(41).Key(47, roll: -92).Key(82, roll: -92).Key(89).Key(90);
        foreach (string part in (string[])["extractor", "extractor_rod"]) this[part].Key(48).Key(51, -ExtractorWay).Key(52, -ExtractorWay).Key(55);
        this["extractor_spring"].Press(48).Press(51, pressed).Press(52, pressed).Press(55);
        // What lies in the chambers is thrown when it is out as far as the extractor takes it.
        for (int i = 1; i <= Chambers; i++)
            foreach (string kind in (string[])["chamber_case", "chamber_round"]) this[$"{kind}{i}"].Key(48).Key(51, -ExtractorWay).Key(53, -ExtractorWay).Key(53.5);
        // The cylinder turns on, so that each chamber is filled while it lies furthest out. Number 6 does so from the start.
        for (int i = 0; i <= Chambers; i++) this["cylinder"].Key(57 + i * 4, roll: i * 60).Key(59 + i * 4, roll: i * 60);
        this["cylinder"].Key(84);
        for (int i = 0; i < Chambers; i++)
        {
            int number = i == 0 ? Chambers : i;
            Vector3 outwards = Vector3.Normalize(ChamberPlace(number) - new Vector3(Base, Axis, 0));
            this[$"chamber_round{number}"].Key(53.98 + i * 4).Key(54 + i * 4, outwards * 3 - new Vector3(4.1f, 0, 0)).Key(55.5 + i * 4, -4.1).Key(57 + i * 4);
        }
    }
}
