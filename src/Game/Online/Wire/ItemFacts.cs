namespace Lockwork.Game.Online.Wire;

/// <summary>What the rules of results must know of a catalogue item.</summary>
/// <param name="IsFree">It belongs to the range.</param>
/// <param name="NoOperating">It can't be operated or stripped.</param>
/// <param name="Moves">How many moves a timed run takes; 0 when unknown.</param>
/// <param name="Targets">Three times for a timed run, such as "1:20", the longest first.</param>
/// <param name="Rewards">By statistic: what reaching it brings, as "points" or "points,tokens".</param>
public sealed record ItemFacts(int Id, bool IsFree, bool NoOperating, int Moves, string[] Targets, string[] Rewards);
