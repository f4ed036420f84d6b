namespace Lockwork.Game.Online.Wire;

/// <summary>How far a player has come: a rank needs points and firearms that were taken apart.</summary>
public readonly record struct Ranks(int Rank, int StartPoints, int PointsToNext, int FirearmsToNext)
{
    /// <summary>What each rank needs; both must be reached.</summary>
    public static readonly int[] Points = [0, 100, 300, 600, 1000, 1600, 2400, 3400, 4600, 6000];

    /// <inheritdoc cref="Points"/>
    public static readonly int[] Firearms = [0, 0, 1, 2, 3, 4, 5, 6, 7, 8];

    public static Ranks Of(int points, int firearms)
    {
        int rank = 0, last = Points.Length - 1;
        while (rank < last && points >= Points[rank + 1] && firearms >= Firearms[rank + 1]) rank++;
        int next = Math.Min(rank + 1, last);
        return new(rank, Points[rank], Math.Max(0, Points[next] - points), Math.Max(0, Firearms[next] - firearms));
    }

    /// <summary>Whether a firearm counts: it was stripped, or taken apart and put together again.</summary>
    /// <param name="progress">What was reached with it, a bit for each statistic.</param>
    public static bool Counts(uint progress) => (progress & Stripped) != 0 || (progress & Both) == Both;

    /// <summary>One of these is enough, or both of the others.</summary>
    public const uint Stripped = 1 << Statistic.TimedStrip | 1 << Statistic.Stripped, Both = 1 << Statistic.Disassembled | 1 << Statistic.Assembled;

    /// <summary>The four keys of an answer.</summary>
    public void Write(IDictionary<string, string> answer)
    {
        answer.Put(Keys.Rank, Rank);
        answer.Put(Keys.RankStart, StartPoints);
        answer.Put(Keys.RankPoints, PointsToNext);
        answer.Put(Keys.RankFirearms, FirearmsToNext);
    }
}
