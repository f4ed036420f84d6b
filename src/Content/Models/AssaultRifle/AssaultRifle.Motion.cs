using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// Up to frame 299 what the rifle does in the hand and what can be put on it; then how the rounds rise, for the longest
/// of its magazines; after that how it comes apart.
/// </summary>
public sealed partial class AssaultRifle
{
    private const int FirstPiece = 300, PieceLength = 12, FullPiece = FirstPiece + 45 * PieceLength + 1;

    /// <summary>How far the carrier has pressed the hammer down when it is so far back.</summary>
    private static readonly Way pressed = new((0, 0), (0.2, 6), (0.5, 16.5), (1, 33), (1.4, 46.5), (1.8, 60), (2, 65), (2.2, 73), (2.4, 84), (2.6, 91), (Stroke, 91));

    private void Animate()
    {
        Fire(3, firesOn: false);
        Fire(263, firesOn: true);
        foreach (var (ending, _, _, magazine) in forms)
        {
            // It rocks forward as it comes out.
            Part body = this["magazine" + ending];
            body.Key(20).Key(23, Rocked(body, 4), tilt: 4).Key(28, Rocked(body, 7) + new Vector3(0.5f, -8, 0), tilt: 7).Key(39, 3, -60, tilt: 9).Key(41, 3, -60, tilt: 9)
                .Key(50, Rocked(body, 7) + new Vector3(0.5f, -8, 0), tilt: 7).Key(55, Rocked(body, 4), tilt: 4).Key(58).Key(59);
            magazine.Raise(body, ending, FirstPiece, FullPiece, PieceLength, from: 5, to: 6);
        }
        PressCatch(20, 25);
        PressCatch(53.5, 57.5);
        // By hand, with the handle on the left.
        RunCarrier(new((66, 0), (77, Stroke), (79, Stroke), (83, 0)), caseGone: 75);

        SwitchModes();
        PutOn();
        TurnSpring();
        TakeApart();
    }

    /// <summary>Where a magazine comes to when it swings about the upper end of its front.</summary>
    private static Vector3 Rocked(Part magazine, float degrees)
    {
        Vector3 arm = magazine.Pivot - new Vector3(12, 4.1f, 0);
        return Vector3.Transform(arm, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees))) - arm;
    }

    /// <summary>The trigger lets go of the hammer; gas throws the piston back, and that the carrier.</summary>
    /// <param name="at">The frame in which the hammer strikes.</param>
    /// <param name="firesOn">The selector keeps the disconnector off the hammer: the auto sear catches it, until the carrier is home.</param>
    private void Fire(double at, bool firesOn)
    {
        // While it fires on, the finger never lets go.
        (double pulls, double pulled, double lets, double rests) = firesOn ? (at - 1, at - 0.98, at + 10.98, at + 11) : (at - 1, at - 0.4, at + 9.8, at + 10.9);
        this["trigger"].Key(pulls).Key(pulled, tilt: -12).Key(lets, tilt: -12).Key(rests).Key(at + 11);
        this["trigger_spring"].Press(pulls).Press(pulled, 0.42).Press(lets, 0.42).Press(rests).Press(at + 11);
        this["hammer"].Key(at - 0.4).Key(at, tilt: -Cocked - 2);
        this["firing_pin"].Key(at - 0.05).Key(at, 0.1).Key(at + 0.3);
        foreach (string piston in (string[])["gas_piston", "gas_piston_short"]) this[piston].Key(at).Key(at + 1, -1.2).Key(at + 3);
        const float spring = PistonCollar - 14.55f;
        this["piston_spring"].Press(at).Press(at + 1, (spring - 1.2) / spring).Press(at + 3);
        Way way = new((at, 0), (at + 1, 1.2), (at + 5, Stroke), (at + 10, 0));
        RunCarrier(way, caseGone: at + 4, caughtFrom: at + 2.4);
        this["hammer"].Key(at + 10, tilt: Caught - Cocked).Key(at + 10.9).Key(at + 11);

        Part disconnector = this["disconnector"], coil = this["disconnector_spring"];
        if (firesOn)
        {
            // Its tail can't rise: it stays as it is while the trigger turns.
            disconnector.Key(pulls).Key(pulled, tilt: 12).Key(lets, tilt: 12).Key(rests);
            coil.Press(pulls).Press(pulled, 0.35).Press(lets, 0.35).Press(rests);
            this["auto_sear"].Follow(way, (part, frame, back) => part.Key(frame, tilt: frame < at + 2 ? 0 : Math.Min(back * 26, 12)));
            return;
        }
        // The hammer's lip pushes it back in passing.
        disconnector.Key(at + 1.3).Key(at + 1.8, tilt: 13).Key(at + 2.3);
        coil.Press(at + 1.3).Press(at + 1.8, 0.35).Press(at + 2.3);
    }

    /// <param name="caughtFrom">The frame from which on the disconnector or the auto sear holds the hammer; by hand it stays on the trigger.</param>
    private void RunCarrier(Way way, double caseGone, double? caughtFrom = null)
    {
        // Over the first centimetre the carrier turns the bolt; then it takes it along.
        const double free = 1, turn = 30;
        this["bolt_carrier"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        foreach (string turning in (string[])["bolt", "cam_pin"])
            this[turning].Follow(way, (part, frame, back) => part.Key(frame, Math.Min(back, free), roll: Math.Min(back, free) * turn));
        // It stands out of the bolt's face once nothing lies before it.
        this["ejector"].Follow(way, (part, frame, back) => part.Key(frame, frame >= caseGone && back > 5 ? 0.2 : 0));
        this["recoil_coil"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
        double held = caughtFrom == null ? Cocked : Caught;
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: Math.Max(pressed.At(back), frame < (caughtFrom ?? 0) ? -2 : held) - Cocked));
        this[Feeding.Round].Feed(way, change: caseGone + 1, forms[0].Magazine.FeedPlace, steepest: 9);
    }

    /// <summary>A finger presses the paddle, or the magazine that comes in.</summary>
    private void PressCatch(double from, double to)
    {
        this["magazine_catch"].Key(from).Key(from + 1, tilt: 12).Key(to, tilt: 12).Key(to + 0.8);
        this["catch_spring"].Press(from).Press(from + 1, 0.55).Press(to, 0.55).Press(to + 0.8);
    }

    /// <summary>The coils turn with the hammer, their legs stay where they stand.</summary>
    private void TurnSpring()
    {
        Part spring = this["hammer_spring"], legs = this["hammer_spring_legs"];
        foreach ((float frame, Pose pose) in this["hammer"].Keys)
        {
            spring.Keys[frame] = pose;
            legs.Keys[frame] = pose with { Turn = Quaternion.Conjugate(pose.Turn) };
        }
    }

    /// <summary>The lever points to single shots at first, then to bursts, then to automatic fire; the right one goes to safe.</summary>
    private void SwitchModes()
    {
        this["selector"].Key(100).Key(103, tilt: -30).Key(104, tilt: -30).Key(107, tilt: -60).Key(108, tilt: -60).Key(111).Key(112);
        this["safety"].Key(112).Key(115, tilt: 40).Key(117, tilt: 40).Key(118);
        this["burst_ratchet"].Key(120).Key(132, tilt: -60).Key(144, tilt: -120).Key(156, tilt: -180).Key(157);
    }

    /// <summary>What can be put on comes from a side, and so stays in its place.</summary>
    private void PutOn()
    {
        foreach (string part in (string[])["carry_handle", .. handleScrews.Select(screw => screw.Name)]) this[part].Key(160).Key(165, 0, 5).Key(166, 0, 5).Key(166.5);
        this["rear_sight"].Key(169.98).Key(170, tilt: 80).Key(174).Key(176);
        foreach (var (name, start, from) in ((string, int, Vector3)[])[("optic", 180, new(0, 4, 0)), ("laser", 190, new(0, -4, 0)), ("foregrip", 200, new(0, -5, 0)),
            ("side_rail", 210, new(0, 0, 4)), ("bayonet", 220, new(7, 0, 0)), ("bipod", 230, new(0, -4, 0))])
            this[name].Key(start - 0.02).Key(start, from).Key(start + 4).Key(start + 6);
        // The legs lie along the barrel, then swing down and apart.
        foreach (int side in (int[])[1, -1]) this[side > 0 ? "leg_right" : "leg_left"].Key(229.98).Key(230, tilt: -90).Key(234, tilt: -90).Key(239).Key(240);
        foreach (string handguard in (string[])["handguard", "handguard_short"]) this[handguard].Key(250).Key(253, 0, -1).Key(256);
    }
}
