using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A shot begins and ends with the bolt held back; before the first one, it is drawn there. From frame 700 on the firearm
/// comes apart.
/// </summary>
public sealed partial class SubmachineGun
{
    /// <summary>The cover hangs a little away from the receiver.</summary>
    private const float CoverOpen = 150;

    /// <summary>How far the sear must turn out of the bolt's way, and how far it does as the bolt runs over it.</summary>
    private const double SearDown = 8.7;

    private static readonly Way overSear = new((0, 0), (5.2, 0), (5.7, SearDown), (7.65, SearDown), (Held, 0), (Stroke, 0));

    private void Animate()
    {
        Part trigger = this["trigger"], sear = this["sear"];
        trigger.Key(2).Key(2.4, tilt: -12).Key(12.2, tilt: -12).Key(12.9).Key(14);
        sear.Key(2).Key(2.4, tilt: SearDown).Key(12.4, tilt: SearDown).Key(13.4);
        RunBolt(new((1, 0), (1.9, Held), (2.4, Held), (7, 0), (8, 0), (13.4, Stroke), (14, Held)));
        Part round = this[Feeding.Round].Key(2.3);
        round.Feed(new((2.4, Held), (7, 0)), change: 0, magazine.FeedPlace, steepest: 7);
        round.Feed(new((8, 0), (13.4, Stroke)), change: 99, magazine.FeedPlace, steepest: 0);
        round.Key(15);

        RunBolt(new((20, 0), (28, Stroke), (30, Held)));
        sear.Follow(new((20, 0), (28, Stroke), (30, Held)), (part, frame, back) => part.Key(frame, tilt: overSear.At(back)));
        RunBolt(new((32, Held), (36, 0)));

        foreach (var (frame, way) in ((int, float)[])[(40, 0), (43, 1), (48, 14), (56, 55), (60, 60), (61, 60), (66, 40), (74, 8), (78, 1), (80, 0)])
            this["magazine"].Key(frame, way * 0.08, -way);
        magazine.Raise(this["magazine"], "", start: 300, fullStart: 661, length: 12, from: 4, to: 6);

        this["safety"].Key(86).Key(90, tilt: 40).Key(92, tilt: 40).Key(93);
        this["stock"].Key(100).Key(109, swing: -90).Key(118, swing: -180).Key(120, swing: -180).Key(121);
        this["dust_cover"].Key(126).Key(134, roll: -CoverOpen).Key(135, roll: -CoverOpen).Key(136);
        this["suppressor"].Key(139.98).Key(140, 19, roll: 300).Key(144, 2, roll: 180).Key(149).Key(150);
        TakeApart();
    }

    private void RunBolt(Way way)
    {
        this["bolt"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
    }

    private void TakeApart()
    {
        this["magazine"].Key(700).Key(740, 1, -13);
        this["end_cap"].Key(750).Key(764, -5).Key(790, -4, -13);
        this["stock"].Key(800).Key(840, -4);
        this["recoil_spring"].Key(850).Key(866, -15).Key(874, -15, 6).Key(890, 0, 6);
        this["bolt_handle"].Key(900).Key(914, 0, 0, -3).Key(926, 0, 5, -3).Key(940, 2, 5);
        this["bolt"].Key(950).Key(968, -22).Key(978, -22, 9).Key(990, -6, 9);
        this["barrel_jacket"].Key(1000).Key(1022, 17).Key(1040, 15, 7);
        this["barrel"].Key(1050).Key(1090, 10);
        this["trigger_housing"].Key(1100).Key(1140, 0, -6);
    }
}
