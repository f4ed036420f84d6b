using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A shot only drops the hammer; the forend does the rest. Frames up to 299 belong to the hands, those from 300 on to
/// taking apart.
/// </summary>
public sealed partial class PumpShotgun
{
    /// <summary>How far the sear's nose sinks, the trigger turns, and the release lever lets the forend go.</summary>
    private const double SearDown = -10.5, Pulled = -9, Released = -1.7;

    /// <summary>By how far the forend is back: how far the bolt has pushed the hammer down, and folded the lifter's dog.</summary>
    private static readonly Way pressed = new((0, 0), (0.5, 0), (0.7, 4), (1, 12), (1.5, 24), (2, 34), (2.5, 46), (2.8, 55), (3, 62.5), (3.2, 67), (3.5, 71.5), (4, 75), (4.5, 78), (Stroke, 78)),
        folded = new((0, 0), (0.9, 0), (1.3, 25), (1.8, 45), (7.7, 45), (8.1, 0), (Stroke, 0));

    /// <summary>On its way home: the bolt's runner presses the dog down, which raises the lifter, until it has passed.</summary>
    private static readonly Way lifted = new((0, 0), (0.8, 0), (1.4, 19), (7.2, 19), (7.9, 0), (Stroke, 0));

    /// <summary>At the end of the forend's way one shell stop goes into its wall, and the other one comes out.</summary>
    private static readonly Way stops = new((0, 0), (8.4, 0), (8.8, StopSwing), (Stroke, StopSwing));

    /// <summary>Height and tilt of a round on its way from the lifter into the barrel, by how far its base has come.</summary>
    private static readonly Way rise = new((5.46, 4.06), (6.5, 4.75), (7.5, 5.6), (8.6, 6.25), (9.4, Bore)), level = new((5.46, 19), (6.5, 14), (7.5, 8), (8.6, 2.5), (9.4, 0));

    private void Animate()
    {
        this["trigger"].Key(2).Key(2.5, tilt: Pulled).Key(10, tilt: Pulled).Key(14);
        this["sear"].Key(2).Key(2.5, tilt: SearDown);
        this["sear_spring"].Press(2).Press(2.5, 0.85, new(0, -0.13f, 0)).Press(10, 0.85, new(0, -0.13f, 0)).Press(14, 0.45);
        for (int i = 0; i <= 5; i++) this["hammer"].Key(2.5 + i * 0.1, tilt: -Cocked * i / 5);
        // As it comes up, its stud presses the lever down.
        ReleaseForend(2.9, 0);
        ReleaseForend(3, 1);
        this["firing_pin"].Key(2.95).Key(3, 0.2).Key(4, 0.2).Key(5);
        this["pin_spring"].Press(2.95).Press(3, 1 - 0.2 / PinSpring).Press(4, 1 - 0.2 / PinSpring).Press(5);
        Pump(18, hammerDown: true);
        Pump(50, hammerDown: false);
        Load();
        Pump(130, hammerDown: false);

        // A look into the barrel, the safety, and what can be changed.
        MoveForend(new((166, 0), (167, 0), (170, 1.6), (172, 1.6), (176, 0)), hammerDown: false);
        this["safety"].Key(180).Key(184, 0, 0, 0.4).Key(187, 0, 0, 0.4).Key(188);
        this["light"].Key(189.98).Key(190, 4, -3).Key(196, 4).Key(199).Key(200);
        this["heat_shield"].Key(209.98).Key(210, 0, 6).Key(220).Key(221);
        this["stock"].Key(230).Key(238, -9).Key(244, -9).Key(245);
        this["pistol_grip"].Key(236.98).Key(237, -7).Key(246).Key(247);

        // Rounds in the tube, for each shot its own piece.
        for (int shot = 0; shot < Rounds; shot++) FillTube(250 + shot * 6, Rounds - 1 - shot, Math.Max(0, Rounds - 2 - shot));
        FillTube(286, Rounds, Rounds - 1);
        PushFollower(249, 0);
        PushFollower(293, 0);
        FollowHammer();
        TakeApart();
    }

    /// <summary>Draws the forend back and pushes it home.</summary>
    private void Pump(double start, bool hammerDown)
    {
        // While the hammer is cocked, a finger has to press the release lever first.
        Way way = new((start, 0), (start + (hammerDown ? 0.1 : 1), 0), (start + 12, Stroke), (start + 14, Stroke), (start + 26, 0));
        MoveForend(way, hammerDown);

        // The case comes along until it flies; then the next round leaves the tube for the lifter, is raised, and goes into the barrel.
        Vector3 chamber = this[Feeding.Round].Pivot, shelf = new(5.5f, Tube, 0);
        Part round = this[Feeding.Round];
        foreach (var (frame, back) in way.Moments.Where(moment => moment.Frame < start + 9.3)) round.Key(frame, -Math.Max(0, back - Unlock));
        round.Key(start + 10, new Vector3(FollowerX, Tube, 0) - chamber).Key(start + 11.4, new Vector3(FollowerX, Tube, 0) - chamber).Key(start + 13.6, shelf - chamber).Key(start + 14.5, shelf - chamber);
        round.Follow(new((start + 16.5, 0), (start + 26, 1)), (part, frame, _) =>
        {
            // The bolt's face pushes it, once it has come up to it.
            double face = chamber.X - Math.Max(0, way.At(frame) - Unlock), x = Math.Clamp(face, 5.46, chamber.X);
            part.Key(frame, new Vector3((float)x, (float)rise.At(x), 0) - chamber, level.At(x));
        });
    }

    /// <summary>All that moves with the forend.</summary>
    private void MoveForend(Way way, bool hammerDown)
    {
        bool cocked = !hammerDown, goesHome = false;
        (double first, double last) = (way.Moments.First().Frame, way.Moments.Last().Frame);
        foreach (var (frame, back) in way.Moments)
        {
            cocked |= back > 5;
            goesHome |= back > Stroke - 0.01;
            double free = Math.Min(back, Unlock), hammer = Math.Max(pressed.At(back), cocked ? Cocked : 0);
            this["forend"].Key(frame, -back);
            this["bolt"].Key(frame, free - back);
            // First the slide draws the locking block out of the roof, then it takes the bolt along.
            this["bolt_slide"].Key(frame, -free);
            this["locking_block"].Key(frame, 0, -free);
            // The claw snaps over the rim at the end.
            this["extractor"].Key(frame, swing: goesHome && back is > 0.5 and < 1 ? -2 : 0);
            this["hammer"].Key(frame, tilt: hammer - Cocked);
            bool held = hammer >= Cocked;
            this["sear"].Key(frame, tilt: held ? 0 : SearDown);
            this["sear_spring"].Press(frame, held ? 1 : 0.45);
            // Its nose snaps up behind the bar as soon as that is home.
            ReleaseForend(frame, cocked && (frame == first || frame == last) ? 0 : 1);
            this["lifter"].Key(frame, tilt: goesHome ? lifted.At(back) : 0);
            this["lifter_dog"].Key(frame, tilt: goesHome ? 0 : folded.At(back));
            this["shell_stop_right"].Key(frame, swing: -stops.At(back));
            this["shell_stop_left"].Key(frame, swing: -stops.At(back));
        }
    }

    /// <param name="free">1 when the lever's nose is out of the bar's way.</param>
    private void ReleaseForend(double frame, double free)
    {
        this["release_lever"].Key(frame, tilt: Released * free);
        this["release_spring"].Press(frame, 1 - 0.13 * free);
    }

    /// <summary>The plunger leans on the hammer's back, and the spring stands between it and the housing.</summary>
    private void FollowHammer()
    {
        Part plunger = this["hammer_plunger"], spring = this["hammer_spring"];
        Vector3 rest = PushedBy(Cocked);
        float length = Vector3.Distance(rest, springSeat) - Collar;
        foreach ((float frame, Pose pose) in this["hammer"].Keys)
        {
            Vector3 ball = hammerPin + Vector3.Transform(rest - hammerPin, pose.Turn), way = ball - springSeat;
            plunger.Key(frame, ball - rest, tilt: LeanOf(way) - LeanOf(rest - springSeat));
            spring.Stretch(frame, springSeat, ball - Vector3.Normalize(way) * Collar, length);
        }
    }

    /// <summary>Five rounds go in from below, past the lifter and up the tube, each at its own time. Each pushes on those before it.</summary>
    private void Load()
    {
        this["lifter"].Key(80).Key(81.5, tilt: 19);
        for (int i = 2; i <= Rounds + 1; i++)
        {
            double start = 80 + (i - 2) * 10;
            Part round = this[$"fx_load{i}"];
            round.Key(start - 0.02).Key(start, -1.5, -6).Key(start + 4, -0.4).Key(start + 8, 5.9).Key(start + 9, 5.9).Key(start + 9.5);
            // The stop clicks behind its rim.
            this["shell_stop_right"].Key(start + 4).Key(start + 4.6, swing: -StopSwing).Key(start + 7.9, swing: -StopSwing).Key(start + 8.3);
            PushFollower(start + 4.35, i - 2);
            PushFollower(start + 8, i - 1);
        }
        // Only the last one is followed by the forend.
        this["lifter"].Key(118.5, tilt: 19).Key(119.9).Key(120).Key(121, tilt: 19).Key(128, tilt: 19).Key(129.5);
        // Pumped, the last one leaves for the barrel.
        PushFollower(142, Rounds);
        PushFollower(146, Rounds - 1);
        PushFollower(160, Rounds - 1);
    }

    private void FillTube(double start, int before, int after)
    {
        PushFollower(start, before);
        PushFollower(start + 1, before);
        PushFollower(start + 3, after);
        PushFollower(start + 6, after);
    }

    /// <param name="rounds">That lie in the tube then.</param>
    private void PushFollower(double frame, int rounds)
    {
        float way = rounds * RoundPitch, rest = SpringEnd - FollowerX - 0.4f;
        this["follower"].Key(frame, way);
        this["magazine_spring"].Press(frame, (rest - way) / rest);
    }
}
