using System.Diagnostics;
using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Bench;

/// <summary>One line of the table: what something costs us, and what it costs the peer.</summary>
/// <param name="Peer">Null where there is nothing to compare with.</param>
/// <param name="Wanted">The highest share of the peer's cost, or without a peer the highest cost, that passes.</param>
internal sealed record Measure(string Name, double Ours, double? Peer, double Wanted, string Unit)
{
    public bool Passed => (Ours / Peer ?? Ours) <= Wanted;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Name,-44}  {Show(Ours),12}  {(Peer is { } peer ? Show(peer) : "-"),12}  {(Ours / Peer is { } ratio ? Number(ratio) : "-"),8}  {Number(Wanted),8}{(Passed ? "" : "  short")}");

    /// <summary>Milliseconds for one call, the best of many rounds: what disturbs a round only makes it longer.</summary>
    public static double Time(int rounds, int calls, Action call)
    {
        double best = double.PositiveInfinity;
        for (int round = 0; round < rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < calls; i++) call();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / calls);
        }
        return best;
    }

    /// <summary>The best of several times in milliseconds for each side, taken in turns: what else the machine does disturbs both alike.</summary>
    public static Measure InTurns(string name, int rounds, Func<double> ours, Func<double> peer, double wanted)
    {
        double ourBest = double.PositiveInfinity, peerBest = double.PositiveInfinity;
        for (int round = 0; round < rounds; round++)
        {
            ourBest = Math.Min(ourBest, ours());
            peerBest = Math.Min(peerBest, peer());
        }
        return new(name, ourBest, peerBest, wanted, "ms");
    }

    /// <summary>What a frame leaves for the garbage collector once the first hundred are over: it should be nothing.</summary>
    public static Measure Garbage(string name, Host host)
    {
        const int frames = 100;
        for (int i = 0; i < frames; i++) host.Step(1 / 60f);
        long before = GC.GetTotalAllocatedBytes(precise: true);
        for (int i = 0; i < frames; i++) host.Step(1 / 60f);
        return new(name, (GC.GetTotalAllocatedBytes(precise: true) - before) / (double)frames, null, 0, "bytes");
    }

    private string Show(double value) => $"{Number(value)} {Unit}";

    private static string Number(double value) => value.ToString("0.#####", CultureInfo.InvariantCulture);
}
