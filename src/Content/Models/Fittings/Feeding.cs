using System.Numerics;
using Lockwork.Content.Modelling;

namespace Lockwork.Content.Models;

/// <summary>
/// The round in the barrel, as one sees it through the steel: fired, it is drawn out as an empty case; then it is the next
/// one, on its way up from the magazine.
/// </summary>
public static class Feeding
{
    /// <summary>Node of the round in the barrel, and of its bullet, which is gone after a shot.</summary>
    public const string Round = "fx_round", Bullet = "fx_bullet";

    /// <param name="chamber">Where its base lies.</param>
    public static Part AddRound(this Part frame, Cartridge cartridge, Vector3 chamber)
    {
        Part round = frame.Add(Round, chamber, cartridge.Case(12).Move(chamber.X, chamber.Y, chamber.Z), 0);
        round.Add(Bullet, chamber, cartridge.Bullet(12).Move(chamber.X, chamber.Y, chamber.Z), 0);
        return round;
    }

    /// <summary>Takes the round out and the next one in, as the bolt goes.</summary>
    /// <param name="bolt">How far it is back.</param>
    /// <param name="change">The frame from which on it is the next round.</param>
    /// <param name="from">Where that round's base waits.</param>
    /// <param name="steepest">Its tilt half way up the ramp, in degrees.</param>
    public static void Feed(this Part round, Way bolt, double change, Vector3 from, double steepest)
    {
        Vector3 way = from - round.Pivot;
        round.Follow(bolt, (part, frame, back) =>
        {
            if (frame < change)
            {
                part.Key(frame, x: -back);
                return;
            }
            // The bolt's face catches up with it and pushes.
            float x = Math.Max(way.X, -(float)back), share = x / way.X;
            float low = share * share * (3 - 2 * share);
            part.Key(frame, new Vector3(x, way.Y * low, way.Z * low), tilt: steepest * Math.Sin(Math.PI * share));
        });
    }

    /// <summary>
    /// The rounds in a magazine rise by one while the next goes into the barrel. Each shot has its own piece of the clip; in
    /// the full piece the barrel takes the first round of a new magazine.
    /// </summary>
    /// <param name="inBarrel">Rounds that have left the magazine before the first shot.</param>
    /// <param name="lift">How far the stack stands higher while nothing runs over it.</param>
    /// <param name="fullStart">After the last shot's piece, which ends with the follower at the top.</param>
    /// <param name="from">When the top round leaves and the others begin to rise, and when they are up, from the start of a piece.</param>
    /// <param name="pose">Is told the frame and how far they have risen.</param>
    public static void Raise(int rounds, int inBarrel, float pitch, float lift, int start, int fullStart, int length, double from, double to, Action<double, float> pose)
    {
        pose(start - 1, 0);
        for (int shot = 0; shot < rounds; shot++) Piece(start + shot * length, shot + inBarrel, Math.Min(shot + inBarrel + 1, rounds));
        pose(start + rounds * length, pitch * rounds);
        Piece(fullStart, 0, 1);
        pose(fullStart + length + 1, 0);

        void Piece(int first, int before, int after)
        {
            pose(first, pitch * before);
            pose(first + from - 1, pitch * before);
            pose(first + from, pitch * before + lift);
            pose(first + to, pitch * after);
            pose(first + length - 0.01, pitch * after);
        }
    }
}
