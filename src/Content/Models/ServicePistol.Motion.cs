using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// One clip holds all movements, each in its own frames: up to frame 99 what the pistol does in the hand, each ending
/// at rest, and from 100 on how it comes apart, where every part stays where its move ends.
/// </summary>
public sealed partial class ServicePistol
{
    public const int Frames = 560, FrameRate = 25;

    private void Animate()
    {
        Fire();
        ChangeMagazine();
        MoveSlide((66, 0), (77, Stroke), (79, Stroke), (85, 0));
        this["safety"].Key(92).Key(98, tilt: -16).Key(99, tilt: -16).Key(100);
        TakeApart();
    }

    /// <summary>The hammer falls at once; then the slide runs back over it, cocks it and returns.</summary>
    private void Fire()
    {
        this["trigger"].Key(2).Key(3, tilt: -13).Key(9, tilt: -13).Key(13);
        this["hammer"].Key(2).Key(3, tilt: Fallen - Cocked).Key(4);
        MoveSlide((3, 0), (4, 0.4f), (5, 2), (7, Stroke), (8, Stroke), (13, 0));
    }

    /// <summary>The magazine falls out of sight, and a full one comes up.</summary>
    private void ChangeMagazine()
    {
        foreach (var (frame, way) in ((int, float)[])[(20, 0), (23, 1.2f), (27, 6), (32, 17), (39, 42), (41, 42), (47, 17), (52, 5), (56, 1), (58, 0)])
            this["magazine"].Key(frame, AlongGrip(0, -way));
    }

    /// <summary>Runs the slide back. Barrel and spring move against it, so they stay where they are.</summary>
    private void MoveSlide(params (int Frame, float Back)[] steps)
    {
        foreach (var (frame, back) in steps)
        {
            this["slide"].Key(frame, -back);
            this["barrel"].Key(frame, back);
            this["recoil_spring"].Key(frame, back);
        }
    }

    /// <summary>
    /// In the end all parts stand beside each other as seen from the left: grips, slide over frame, magazine. The player chooses
    /// the order, so where a part stands it must be out of the way of those that are still on.
    /// </summary>
    private void TakeApart()
    {
        this["magazine"].Key(100).Key(114, AlongGrip(0, -12)).Key(126, -10.5, -9, tilt: Lean).Key(140, -9.8, 5.9, tilt: Lean);
        this["slide"].Key(150).Key(167, 11).Key(178, 11, 7.7).Key(190, 0, 7.7);
        this["recoil_spring"].Key(200).Key(240, 0, -5.9);
        this["barrel"].Key(250).Key(258, tilt: 9).Key(265, -0.7, -0.1, tilt: 9).Key(274, -0.7, -2.4, tilt: 5).Key(290, 0, -4.1);
        this["firing_pin"].Key(300).Key(318, -7.6).Key(325, -7.6, -2).Key(340, -1.3, -4.1);
        this["mag_floor"].Key(350).Key(365, AlongGrip(-4.5f, 0)).Key(378, AlongGrip(-4.5f, -6.1f)).Key(390, AlongGrip(-0.2f, -6.1f));
        this["mag_spring"].Key(400).Key(440, AlongGrip(0, -4.5f));
        this["grip_left"].Key(450).Key(461, 0, 0, -3).Key(482, 18, -0.3, -3, tilt: Lean).Key(490, 19.2, -0.3, 1.3, tilt: Lean);
        this["grip_right"].Key(500).Key(511, 0, 0, 3).Key(540, 19.6, 9.3, 0.8, tilt: Lean);
    }
}
