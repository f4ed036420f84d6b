using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// One clip holds all movements, each in its own frames: up to frame 299 what the pistol does in the hand, with the rounds
/// that rise from 100 on; then how it comes apart, where every part stays where its move ends.
/// </summary>
public sealed partial class ServicePistol
{
    /// <summary>How far the hammer lies back when it was let down.</summary>
    private const double Down = 24;

    /// <summary>How far the hammer lies back when the slide is so far back.</summary>
    private static readonly Way pressed = new((0, Fallen), (0.3, 31), (0.7, 41), (1, 48), (1.3, 56), (1.7, 61), (Stroke, 61));

    private void Animate()
    {
        this["trigger"].Key(2).Key(3, tilt: -13).Key(9, tilt: -13).Key(13);
        Fire(3);
        ChangeMagazine();
        // By hand, which draws slowly and lets go.
        MoveSlide(new((66, 0), (77, Stroke), (79, Stroke), (85, 0)), caseGone: 74, cockedFrom: 66);
        this["safety"].Key(92).Key(98, tilt: -16).Key(99, tilt: -16).Key(100);
        PutOn();
        LetHammerDown();
        magazine.Raise(this["magazine"], start: 100, fullStart: 185, length: 12, from: 6, to: 10);
        TakeApart();
    }

    /// <summary>The trigger's bar turns the sear, the hammer falls on the pin, and the slide runs back.</summary>
    /// <param name="at">The frame in which it falls.</param>
    private void Fire(double at)
    {
        this["trigger_bar"].Key(at - 1).Key(at, 0.07).Key(at + 6, 0.07).Key(at + 10);
        this["sear"].Key(at - 1).Key(at - 0.5, tilt: 9).Key(at + 2, tilt: 9).Key(at + 2.5);
        this["hammer"].Key(at - 0.5).Key(at, tilt: Fallen - Cocked);
        this["firing_pin"].Key(at - 0.1).Key(at, 0.15).Key(at + 0.5);
        MoveSlide(new((at, 0), (at + 1, 0.4f), (at + 2, 2), (at + 4, Stroke), (at + 5, Stroke), (at + 10, 0)), caseGone: at + 3, cockedFrom: at + 4);
    }

    private void PutOn()
    {
        this["suppressor"].Key(199.98).Key(200, 13, roll: 300).Key(205, 1.5, roll: 180).Key(209).Key(210);
        this["light"].Key(211.98).Key(212, 5, -0.05).Key(219).Key(221);
    }

    /// <summary>Pressed below 'fire', the safety's lever lets the hammer down; the next pull of the trigger, or the slide, has to cock it.</summary>
    private void LetHammerDown()
    {
        this["safety"].Key(224).Key(226.5, tilt: 13).Key(231, tilt: 13).Key(234).Key(235);
        this["hammer"].Key(226.5).Key(228, tilt: Down - Cocked).Key(236, tilt: Down - Cocked).Key(242.4);
        this["trigger"].Key(236).Key(243, tilt: -13).Key(249, tilt: -13).Key(253);
        Fire(243);
        this["hammer"].Key(254).Key(255.9).Key(256, tilt: Down - Cocked);
        MoveSlide(new((256, 0), (267, Stroke), (269, Stroke), (275, 0)), caseGone: 264, cockedFrom: 266, lowest: Down);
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
    /// <param name="lowest">Where the hammer lies until then, unless the slide presses it further.</param>
    private void MoveSlide(Way way, double caseGone, double cockedFrom, double lowest = Fallen)
    {
        const double free = 0.4, tilt = 1.8;
        this["slide"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        // A little way the barrel goes along; then its end drops, and it stays.
        this["barrel"].Follow(way, (part, frame, back) => part.Key(frame, Math.Max(0, back - free), tilt: Math.Clamp(back / free - 1, 0, 1) * tilt));
        this["recoil_spring"].Follow(way, (part, frame, back) => part.Key(frame, back));
        this["recoil_coil"].Follow(way, (part, frame, back) => part.Press(frame, (SpringLength - back) / SpringLength));
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: Math.Max(pressed.At(back), frame < cockedFrom ? lowest : Cocked) - Cocked));
        this[Feeding.Round].Feed(way, change: caseGone + 2, magazine.FeedPlace, steepest: 14);
    }

    /// <summary>
    /// In the end all parts stand beside each other as seen from the left: grips, slide over frame, magazine. The player chooses
    /// the order, so where a part stands it must be out of the way of those that are still on.
    /// </summary>
    private void TakeApart()
    {
        this["magazine"].Key(300).Key(314, magazine.Along(0, -12)).Key(326, -10.5, -9, tilt: Lean).Key(340, -9.8, 5.9, tilt: Lean);
        this["slide"].Key(350).Key(367, 11).Key(378, 11, 7.7).Key(390, 0, 7.7);
        this["recoil_spring"].Key(400).Key(440, 0, -5.9);
        this["barrel"].Key(450).Key(458, tilt: 13.5).Key(465, -0.7, -0.1, tilt: 13.5).Key(474, -0.7, -2.4, tilt: 5).Key(490, 0, -4.1);
        this["firing_pin"].Key(500).Key(518, -7.6).Key(525, -7.6, -2).Key(540, -1.3, -4.1);
        this["mag_floor"].Key(550).Key(565, magazine.Along(-4.5f, 0)).Key(578, magazine.Along(-4.5f, -6.1f)).Key(590, magazine.Along(-0.2f, -6.1f));
        this["mag_spring"].Key(600).Key(640, magazine.Along(0, -4.5f));
        this["grip_left"].Key(650).Key(661, 0, 0, -3).Key(682, 18, -0.3, -3, tilt: Lean).Key(690, 19.2, -0.3, 1.3, tilt: Lean);
        this["grip_right"].Key(700).Key(711, 0, 0, 3).Key(740, 19.6, 9.3, 0.8, tilt: Lean);
    }
}
