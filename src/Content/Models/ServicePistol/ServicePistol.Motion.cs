using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// One clip holds all movements, each in its own frames: up to frame 99 what the pistol does in the hand, each ending
/// at rest; then how the rounds rise; and from 200 on how it comes apart, where every part stays where its move ends.
/// </summary>
public sealed partial class ServicePistol
{
    /// <summary>How far the hammer lies back when the slide is so far back.</summary>
    private static readonly Way pressed = new((0, Fallen), (0.3, 31), (0.7, 41), (1, 48), (1.3, 54), (2, 61), (Stroke, 61));

    private void Animate()
    {
        Fire();
        ChangeMagazine();
        // By hand, which draws slowly and lets go.
        MoveSlide(new((66, 0), (77, Stroke), (79, Stroke), (85, 0)), caseGone: 74, cockedFrom: 66);
        this["safety"].Key(92).Key(98, tilt: -16).Key(99, tilt: -16).Key(100);
        magazine.Raise(this["magazine"], start: 100, fullStart: 184, length: 12, from: 5, to: 6);
        TakeApart();
    }

    /// <summary>The trigger's bar turns the sear, the hammer falls on the pin, and the slide runs back.</summary>
    private void Fire()
    {
        this["trigger"].Key(2).Key(3, tilt: -13).Key(9, tilt: -13).Key(13);
        this["trigger_bar"].Key(2).Key(3, 0.07).Key(9, 0.07).Key(13);
        this["sear"].Key(2).Key(2.5, tilt: 9).Key(5, tilt: 9).Key(5.5);
        this["hammer"].Key(2).Key(2.5).Key(3, tilt: Fallen - Cocked);
        this["firing_pin"].Key(2.9).Key(3, 0.15).Key(3.5);
        MoveSlide(new((3, 0), (4, 0.4f), (5, 2), (7, Stroke), (8, Stroke), (13, 0)), caseGone: 6, cockedFrom: 7);
    }

    /// <summary>The magazine falls out of sight, and a full one comes up.</summary>
    private void ChangeMagazine()
    {
        foreach (var (frame, way) in ((int, float)[])[(20, 0), (23, 1.2f), (27, 6), (32, 17), (39, 42), (41, 42), (47, 17), (52, 5), (56, 1), (58, 0)])
            this["magazine"].Key(frame, magazine.Along(0, -way));
    }

    /// <summary>Runs the slide back, with all that goes along, is pressed or lies in its way.</summary>
    /// <param name="caseGone">The frame in which the case flies.</param>
    /// <param name="cockedFrom">The frame from which on the sear holds the hammer.</param>
    private void MoveSlide(Way way, double caseGone, double cockedFrom)
    {
        const double free = 0.4, tilt = 1.8;
        this["slide"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        // A little way the barrel goes along; then its end drops, and it stays.
        this["barrel"].Follow(way, (part, frame, back) => part.Key(frame, Math.Max(0, back - free), tilt: Math.Clamp(back / free - 1, 0, 1) * tilt));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Key(frame, back));
        this["recoil_coil"].Follow(way, (part, frame, back) => part.Press(frame, (SpringLength - back) / SpringLength));
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: Math.Max(pressed.At(back), frame < cockedFrom ? Fallen : Cocked) - Cocked));
        this[Feeding.Round].Feed(way, change: caseGone + 2, magazine.FeedPlace, steepest: 14);
    }

    /// <summary>
    /// In the end all parts stand beside each other as seen from the left: grips, slide over frame, magazine. The player chooses
    /// the order, so where a part stands it must be out of the way of those that are still on.
    /// </summary>
    private void TakeApart()
    {
        this["magazine"].Key(200).Key(214, magazine.Along(0, -12)).Key(226, -10.5, -9, tilt: Lean).Key(240, -9.8, 5.9, tilt: Lean);
        this["slide"].Key(250).Key(267, 11).Key(278, 11, 7.7).Key(290, 0, 7.7);
        this["recoil_spring"].Key(300).Key(340, 0, -5.9);
        this["barrel"].Key(350).Key(358, tilt: 13.5).Key(365, -0.7, -0.1, tilt: 13.5).Key(374, -0.7, -2.4, tilt: 5).Key(390, 0, -4.1);
        this["firing_pin"].Key(400).Key(418, -7.6).Key(425, -7.6, -2).Key(440, -1.3, -4.1);
        this["mag_floor"].Key(450).Key(465, magazine.Along(-4.5f, 0)).Key(478, magazine.Along(-4.5f, -6.1f)).Key(490, magazine.Along(-0.2f, -6.1f));
        this["mag_spring"].Key(500).Key(540, magazine.Along(0, -4.5f));
        this["grip_left"].Key(550).Key(561, 0, 0, -3).Key(582, 18, -0.3, -3, tilt: Lean).Key(590, 19.2, -0.3, 1.3, tilt: Lean);
        this["grip_right"].Key(600).Key(611, 0, 0, 3).Key(640, 19.6, 9.3, 0.8, tilt: Lean);
    }
}
