using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// Up to frame 299 what the rifle does in the hand and what can be put on it; then how the rounds rise, for the longest
/// of its magazines; from 900 on how it comes apart.
/// </summary>
public sealed partial class AssaultRifle
{
    private const int FirstPiece = 300, PieceLength = 12, FullPiece = FirstPiece + 45 * PieceLength + 1;

    /// <summary>How far the carrier has pressed the hammer down when it is so far back.</summary>
    private static readonly Way pressed = new((0, 0), (0.7, 10), (1.4, 41), (2.2, 76), (2.6, 91), (3.6, 92), (Stroke, 92));

    private void Animate()
    {
        this["trigger"].Key(2).Key(2.6, tilt: -12).Key(10, tilt: -12).Key(13);
        this["hammer"].Key(2.6).Key(3, tilt: -Cocked);
        this["firing_pin"].Key(2.95).Key(3, 0.13).Key(3.6);
        foreach (string piston in (string[])["gas_piston", "gas_piston_short"]) this[piston].Key(3).Key(4, -1.2).Key(6);
        RunCarrier(new((3, 0), (4, 1.2), (8, Stroke), (13, 0)), caseGone: 7, cockedFrom: 7);

        foreach (var (ending, _, _, magazine) in forms)
        {
            // It rocks forward as it comes out.
            Part body = this["magazine" + ending].Key(20).Key(23, 0.6, -0.8, tilt: 7).Key(28, 2, -8, tilt: 9).Key(39, 3, -60, tilt: 9).Key(41, 3, -60, tilt: 9)
                .Key(50, 1.5, -10, tilt: 8).Key(55, 0.6, -0.8, tilt: 7).Key(58).Key(59);
            magazine.Raise(body, ending, FirstPiece, FullPiece, PieceLength, from: 5, to: 6);
        }
        // By hand, with the handle on the left.
        RunCarrier(new((66, 0), (77, Stroke), (79, Stroke), (83, 0)), caseGone: 75, cockedFrom: 66);

        SwitchModes();
        PutOn();
        TakeApart();
    }

    private void RunCarrier(Way way, double caseGone, double cockedFrom)
    {
        // Over the first centimetre the carrier turns the bolt; then it takes it along.
        const double free = 1, turn = 30;
        this["bolt_carrier"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        this["bolt"].Follow(way, (part, frame, back) => part.Key(frame, Math.Min(back, free), roll: Math.Min(back, free) * turn));
        this["recoil_coil"].Follow(way, (part, frame, back) => part.Press(frame, (RecoilSpring - back) / RecoilSpring));
        this["hammer"].Follow(way, (part, frame, back) => part.Key(frame, tilt: Math.Max(pressed.At(back), frame < cockedFrom ? 0 : Cocked) - Cocked));
        this[Feeding.Round].Feed(way, change: caseGone + 1, forms[0].Magazine.FeedPlace, steepest: 9);
    }

    /// <summary>The lever points to single shots at first, then to bursts, then to automatic fire; up to safe.</summary>
    private void SwitchModes()
    {
        this["selector"].Key(100).Key(103, tilt: -35).Key(104, tilt: -35).Key(107, tilt: -70).Key(108, tilt: -70).Key(111).Key(112);
        this["safety"].Key(112).Key(115, tilt: 35).Key(117, tilt: 35).Key(118);
        this["burst_ratchet"].Key(120).Key(132, tilt: -60).Key(144, tilt: -120).Key(156, tilt: -180).Key(157);
    }

    /// <summary>What can be put on comes from a side, and so stays in its place.</summary>
    private void PutOn()
    {
        this["carry_handle"].Key(160).Key(165, 0, 5).Key(166, 0, 5).Key(166.5);
        this["rear_sight"].Key(169.98).Key(170, tilt: 80).Key(174).Key(176);
        foreach (var (name, start, from) in ((string, int, Vector3)[])[("optic", 180, new(0, 4, 0)), ("laser", 190, new(0, -4, 0)), ("foregrip", 200, new(0, -5, 0)),
            ("side_rail", 210, new(0, 0, 4)), ("bayonet", 220, new(7, 0, 0)), ("bipod", 230, new(0, -4, 0))])
            this[name].Key(start - 0.02).Key(start, from).Key(start + 4).Key(start + 6);
        // The legs lie along the barrel, then swing down and apart.
        foreach (int side in (int[])[1, -1]) this[side > 0 ? "leg_right" : "leg_left"].Key(229.98).Key(230, tilt: -90).Key(234, tilt: -90).Key(239).Key(240);
        foreach (string handguard in (string[])["handguard", "handguard_short"]) this[handguard].Key(250).Key(253, 0, -1).Key(256);
    }

    private void TakeApart()
    {
        this["magazine"].Key(900).Key(908, 0.6, -0.8, tilt: 7).Key(922, 4, -20, tilt: 9).Key(940, 6, -15);
        this["stock"].Key(950).Key(964, -6).Key(990, -3, 14.5);
        this["butt_pad"].Key(1000).Key(1040, -3);
        this["end_plate"].Key(1050).Key(1066, -25).Key(1072, -25, 0, 5).Key(1082, -2, 13, 5).Key(1090, -2, 13);
        this["charging_handle"].Key(1100).Key(1110, 0, 0, -3).Key(1132, 10, 8, -3).Key(1140, 10, 8);
        this["bolt_carrier"].Key(1150).Key(1166, -28).Key(1172, -28, 0, 5).Key(1182, 14, 13, 5).Key(1190, 14, 13);
        // The carrier presses the hammer down as it passes.
        this["hammer"].Key(1150).Key(1152, tilt: 5).Key(1162, tilt: 5).Key(1164);
        this["firing_pin"].Key(1200).Key(1216, -13).Key(1226, -13, 4.5).Key(1240, 10, 4.5);
        this["bolt"].Key(1250).Key(1260, 6).Key(1290, 8);
        this["carry_handle"].Key(1300).Key(1310, 0, 4).Key(1316, 0, 4, 4).Key(1334, 46, 4.5, 4).Key(1340, 46, 4.5);
        this["handguard"].Key(1350).Key(1390, 0, -9);
        this["gas_piston"].Key(1400).Key(1420, 30).Key(1426, 30, 0, 4).Key(1436, 14, -5, 4).Key(1440, 14, -5);
        this["trigger_housing"].Key(1450).Key(1464, 0, -6).Key(1490, -6, -14);
        this["hammer"].Key(1500).Key(1510, 0, 3).Key(1540, 8, 1.5);
        this["trigger"].Key(1550).Key(1560, 0, 5).Key(1567, 0, 5, 3).Key(1584, 15, 1.5, 3).Key(1590, 15, 1.5);
    }
}
