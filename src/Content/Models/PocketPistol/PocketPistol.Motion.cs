using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>Up to frame 99 what the pistol does in the hand; then how the rounds rise; from 200 on how it comes apart.</summary>
public sealed partial class PocketPistol
{
    private void Animate()
    {
        this["trigger"].Key(2).Key(3, tilt: -12).Key(9, tilt: -12).Key(13);
        this["trigger_bar"].Key(2).Key(3, 0.08).Key(9, 0.08).Key(13);
        this["sear"].Key(2).Key(2.6, tilt: -16).Key(5, tilt: -16).Key(6);
        MoveSlide(new((2.6, 0), (3, 0), (4, 0.5), (5, 1.6), (7, Stroke), (8, Stroke), (13, 0)), caseGone: 5, fired: true);

        foreach (var (frame, way) in ((int, float)[])[(20, 0), (23, 1), (27, 5), (32, 14), (39, 34), (41, 34), (47, 14), (52, 4), (56, 1), (58, 0)])
            this["magazine"].Key(frame, magazine.Along(0, -way));

        // By hand, which draws slowly and lets go.
        MoveSlide(new((66, 0), (77, Stroke), (79, Stroke), (85, 0)), caseGone: 72, fired: false);
        this["safety"].Key(92).Key(97, tilt: 24).Key(99, tilt: 24).Key(100);
        magazine.Raise(this["magazine"], start: 100, fullStart: 173, length: 12, from: 6, to: 10);
        TakeApart();
    }

    private void MoveSlide(Way way, double caseGone, bool fired)
    {
        this["slide"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
        // The sear holds the lug: the slide leaves the striker behind, until it has come to its stop and rides along.
        double Forward(double frame, double back) => fired && frame is > 2.9 and < 8 ? StrikerWay : Math.Min(back, StrikerWay);
        this["striker"].Follow(way, (part, frame, back) => part.Key(frame, Forward(frame, back)));
        this["striker_coil"].Follow(way, (part, frame, back) => part.Press(frame, (StrikerSpring + Forward(frame, back)) / StrikerSpring));
        this[Feeding.Round].Feed(way, change: caseGone + 2, magazine.FeedPlace, steepest: 13);
    }

    /// <summary>In the end all parts stand beside each other as seen from the left, and none was in another's way.</summary>
    private void TakeApart()
    {
        this["magazine"].Key(200).Key(214, magazine.Along(0, -9.5f)).Key(226, -9, -7, tilt: Lean).Key(240, -8.2, 4.6, tilt: Lean);
        this["mag_floor"].Key(250).Key(262, magazine.Along(-3.6f, 0)).Key(274, magazine.Along(-3.6f, -4.6f)).Key(290, magazine.Along(-0.2f, -4.6f));
        this["mag_spring"].Key(300).Key(340, magazine.Along(0, -3.4f));

        // Lever down, slide back, up at its back end, and forward off the barrel.
        this["safety"].Key(350).Key(356, tilt: -80).Key(384, tilt: -80).Key(390);
        this["slide"].Key(350).Key(356).Key(362, -3.2).Key(368, -3.2, 0.12, tilt: -18).Key(380, 2.8, 0.12, tilt: -18).Key(384, 5, 0.6, tilt: -18).Key(390, 5, 6.6).Key(400, 0, 6.6);
        const double pressed = (RecoilSpring - 3.4) / RecoilSpring;
        this["recoil_spring"].Press(350).Press(356).Press(362, pressed).Press(368, pressed).Press(378);
        this["recoil_spring"].Key(410).Key(426, 8).Key(434, 8, 3.6).Key(450, 2, 3.4);
        this["striker_spring"].Key(460).Key(474, -3).Key(484, -3, -3.2).Key(500, 0.5, -3.2);
        this["striker"].Key(510).Key(522, -5.8).Key(530, -5.8, -1.6).Key(542, 3.2, -1.6).Key(550, 3.2, -3.2);
        this["grip_left"].Key(560).Key(570, 0, 0, -2.5).Key(592, 12.5, 0, -2.5, tilt: Lean).Key(600, 13.5, 0, 0.9, tilt: Lean);
        this["grip_right"].Key(610).Key(620, 0, 0, 2.5).Key(650, 13.5, 6.9, 0.4, tilt: Lean);
    }
}
