using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A shot begins and ends with the bolt held back; before the first one, it is drawn there. After that the firearm comes
/// apart.
/// </summary>
public sealed partial class SubmachineGun
{
    /// <summary>The cover hangs a little away from the receiver.</summary>
    private const float CoverOpen = 150;

    /// <summary>How far the sear is pressed down as the bolt runs over it.</summary>
    private static readonly Way overSear = new((0, 0), (5.2, 0), (5.7, SearDown), (7.65, SearDown), (Held, 0), (Stroke, 0));

    private void Animate()
    {
        // While it fires on, the finger never lets go.
        foreach (var (frame, pulled) in ((double, int)[])[(2, 0), (2.02, 1), (13.98, 1), (14, 0)])
        {
            PullTrigger(frame, 12 * pulled);
            LowerSear(frame, SearDown * pulled);
        }
        RunBolt(new((1, 0), (1.9, Held), (2.4, Held), (7, 0), (8, 0), (13.4, Stroke), (14, Held)));
        // The claw snaps over the round's rim.
        this["extractor"].Key(6.5).Key(6.8, swing: -5).Key(7);
        Part round = this[Feeding.Round].Key(2.3);
        // The magazine's spring lifts it into the way of the bolt.
        Vector3 lift = new(0, 0.42f, 0);
        round.Feed(new((2.4, Held), (7, 0)), change: 0, magazine.FeedPlace + lift, steepest: 7);
        foreach ((float frame, Pose pose) in round.Keys.Where(key => key.Key is > 2.3f and < 4).ToArray())
            round.Keys[frame] = pose with { Move = pose.Move - lift * Math.Min(1, 4 - frame) };
        round.Feed(new((8, 0), (13.4, Stroke)), change: 99, magazine.FeedPlace, steepest: 0);
        round.Key(15);

        Way drawn = new((20, 0), (28, Stroke), (30, Held));
        RunBolt(drawn);
        foreach (var (frame, back) in drawn.Moments) LowerSear(frame, overSear.At(back));
        RunBolt(new((32, Held), (36, 0)));

        foreach (var (frame, way) in ((int, float)[])[(40, 0), (41, 0), (43, 1), (48, 14), (56, 55), (60, 60), (61, 60), (66, 40), (74, 8), (78, 1), (80, 0)])
            this["magazine"].Key(frame, way * 0.08, -way);
        magazine.Raise(this["magazine"], "", start: 300, fullStart: 661, length: 12, from: 4, to: 6);
        PressCatch(40, 46);
        PressCatch(74, 79);

        // Half a turn, past its lowest place.
        this["safety"].Key(86).Key(88, tilt: -90).Key(90, tilt: -180).Key(92, tilt: -180).Key(92.5, tilt: -90).Key(93);
        this["stock"].Key(100).Key(103).Key(111, swing: -90).Key(118, swing: -180).Key(120, swing: -180).Key(121);
        PressButton(100, 106);
        this["dust_cover"].Key(126).Key(134, roll: -CoverOpen).Key(135, roll: -CoverOpen).Key(136);
        this["cover_spring"].Key(126).Key(134, roll: -CoverOpen / 2).Key(135, roll: -CoverOpen / 2).Key(136);
        this["suppressor"].Key(139.98).Key(140, 19, roll: 300).Key(144, 2, roll: 180).Key(149).Key(150);
    }

    private void RunBolt(Way way)
    {
        this["bolt"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
    }

    private void PullTrigger(double frame, double degrees)
    {
        this["trigger"].Key(frame, tilt: -degrees);
        double sunk = Math.Sin(double.DegreesToRadians(degrees)) * (2.35 - TriggerPin.X);
        this["trigger_spring"].Press(frame, 1 - sunk / TriggerSpring);
    }

    private void LowerSear(double frame, double degrees)
    {
        this["sear"].Key(frame, tilt: degrees);
        double sunk = Math.Tan(double.DegreesToRadians(degrees)) * (searPin.X - SearSpringX);
        this["sear_spring"].Press(frame, 1 - sunk / SearSpring);
    }

    /// <summary>A finger presses its lower end, or the magazine that comes in its tooth.</summary>
    private void PressCatch(double from, double to) => this["magazine_catch"].Key(from).Key(from + 1, tilt: 6).Key(to, tilt: 6).Key(to + 0.8);

    private void PressButton(double from, double to)
    {
        this["stock_button"].Key(from).Key(from + 2, 0, 0, -ButtonWay).Key(to, 0, 0, -ButtonWay).Key(to + 3);
        this["button_spring"].Press(from).Press(from + 2, 1 - ButtonWay / ButtonSpring).Press(to, 1 - ButtonWay / ButtonSpring).Press(to + 3);
    }
}
