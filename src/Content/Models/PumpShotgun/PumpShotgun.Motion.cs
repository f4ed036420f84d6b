using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// A shot only drops the hammer; the forend does the rest. Frames up to 299 belong to the hands, those from 300 on to
/// taking apart.
/// </summary>
public sealed partial class PumpShotgun
{
    /// <summary>How far the bolt has pushed the hammer down, by how far the forend is back.</summary>
    private static readonly Way pressed = new((0, 0), (0.5, 0), (0.8, 8), (1.5, 26), (2.3, 43), (3.1, 65), (3.8, 76), (5, 80), (Stroke, 80));

    /// <summary>Height and tilt of a round on its way from the lifter into the barrel, by how far its base has come.</summary>
    private static readonly Way rise = new((5.46, 4), (6.5, 4.75), (7.5, 5.6), (8.6, 6.25), (9.4, Bore)), level = new((5.46, 19), (6.5, 14), (7.5, 8), (8.6, 2.5), (9.4, 0));

    private void Animate()
    {
        this["trigger"].Key(2).Key(3, tilt: -14).Key(10, tilt: -14).Key(14);
        this["sear"].Key(2).Key(2.5, tilt: -9).Key(10, tilt: -9).Key(14);
        this["hammer"].Key(2.5).Key(3, tilt: -Cocked).Key(18, tilt: -Cocked);
        this["firing_pin"].Key(2.9).Key(3, 0.2).Key(4, 0.2).Key(5);
        Pump(18, hammerDown: true);
        Pump(50, hammerDown: false);
        Load();
        Pump(130, hammerDown: false);

        // A look into the barrel, the safety, and what can be changed.
        MoveForend(new((166, 0), (170, 1.6), (172, 1.6), (176, 0)), hammerDown: false);
        this["safety"].Key(180).Key(184, 0, 0, 0.26).Key(187, 0, 0, 0.26).Key(188);
        this["light"].Key(189.98).Key(190, 4, -3).Key(196, 4).Key(199).Key(200);
        this["heat_shield"].Key(209.98).Key(210, 0, 6).Key(220).Key(221);
        this["stock"].Key(230).Key(238, -9).Key(244, -9).Key(245);
        this["pistol_grip"].Key(236.98).Key(237, -7).Key(246).Key(247);

        // Rounds in the tube, for each shot its own piece.
        for (int shot = 0; shot < Rounds; shot++) FillTube(250 + shot * 6, Rounds - 1 - shot, Math.Max(0, Rounds - 2 - shot));
        FillTube(286, Rounds, Rounds - 1);
        PushFollower(249, 0);
        PushFollower(293, 0);
        TakeApart();
    }

    /// <summary>Draws the forend back and pushes it home.</summary>
    private void Pump(double start, bool hammerDown)
    {
        MoveForend(new((start, 0), (start + 12, Stroke), (start + 14, Stroke), (start + 26, 0)), hammerDown);

        // The case comes along until it flies; then the next round leaves the tube for the lifter, is raised, and goes into the barrel.
        Vector3 chamber = this[Feeding.Round].Pivot, shelf = new(5.5f, Tube, 0);
        Part round = this[Feeding.Round].Key(start).Key(start + 0.65).Key(start + 9.2, -6.5)
            .Key(start + 10, new Vector3(FollowerX, Tube, 0) - chamber).Key(start + 13.5, shelf - chamber).Key(start + 14.5, shelf - chamber);
        round.Follow(new((start + 17, 0), (start + 26, 1)), (part, frame, _) =>
        {
            // The bolt's face pushes it, once it has come up to it.
            double face = chamber.X - Math.Max(0, Stroke * (start + 26 - frame) / 12 - 0.5), x = Math.Clamp(face, 5.46, chamber.X);
            part.Key(frame, new Vector3((float)x, (float)rise.At(x), 0) - chamber, level.At(x));
        });
        this["lifter"].Key(start).Key(start + 14.5).Key(start + 17, tilt: 19).Key(start + 22, tilt: 19).Key(start + 24.5);
    }

    private void MoveForend(Way way, bool hammerDown)
    {
        const double free = 0.5;
        this["forend"].Follow(way, (part, frame, back) => part.Key(frame, -back));
        // First the locking block is drawn out of the roof, then the bolt goes.
        this["bolt"].Follow(way, (part, frame, back) => part.Key(frame, -Math.Max(0, back - free)));
        this["locking_block"].Follow(way, (part, frame, back) => part.Key(frame, 0, -Math.Min(back, free)));
        bool cocked = !hammerDown;
        this["hammer"].Follow(way, (part, frame, back) =>
        {
            cocked |= back > 5;
            part.Key(frame, tilt: Math.Max(pressed.At(back), cocked ? Cocked : 0) - Cocked);
        });
    }

    /// <summary>Five rounds go in from below, past the lifter and up the tube, each at its own time. Each pushes on those before it.</summary>
    private void Load()
    {
        for (int i = 2; i <= Rounds + 1; i++)
        {
            double start = 80 + (i - 2) * 10;
            Part round = this[$"fx_load{i}"];
            round.Key(start - 0.02).Key(start, -1.5, -6).Key(start + 4, -0.4).Key(start + 8, 5.9).Key(start + 9, 5.9).Key(start + 9.5);
            PushFollower(start + 4.35, i - 2);
            PushFollower(start + 8, i - 1);
        }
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
        float way = rounds * RoundPitch, rest = TubeEnd - 0.1f - FollowerX - 0.4f;
        this["follower"].Key(frame, way);
        this["magazine_spring"].Press(frame, (rest - way) / rest);
    }

    private void TakeApart()
    {
        this["magazine_cap"].Key(300).Key(310, 2, roll: 300).Key(318, 8, roll: 300).Key(330, 8, -7).Key(340, 5, -7);
        this["barrel"].Key(350).Key(368, 17).Key(380, 17, 10).Key(390, 2, 10);
        this["magazine_spring"].Key(400).Key(424, 36).Key(434, 36, 19).Key(440, 12, 19);
        this["follower"].Key(450).Key(474, 40).Key(484, 40, -7).Key(490, 29, -7);
        this["trigger_group"].Key(500).Key(512, 0, -5).Key(540, 0, -8.5);
        this["hammer"].Key(550).Key(562, 0, 3.4).Key(574, 12.5, 3.4).Key(590, 12.5, 0.5);
        this["lifter"].Key(600).Key(609, 0, 2.5).Key(615, 0, 2.5, 3.5).Key(632, 17, -0.5, 3.5).Key(640, 17, -0.5);
        this["forend"].Key(650).Key(668, 33).Key(674, 33, 0, 5).Key(684, 8, -16, 5).Key(690, 8, -16);
        this["bolt"].Key(700).Key(706, 0, -3.5).Key(712, 0, -6.2).Key(734, 26, -6.2).Key(740, 26, -8.5);
        this["firing_pin"].Key(750).Key(774, -9).Key(784, -9, -2.2).Key(790, 0, -2.2);
        this["stock"].Key(800).Key(840, -7);
        this["butt_pad"].Key(850).Key(890, -3.5);
    }
}
