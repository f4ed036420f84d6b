namespace Lockwork.Server;

/// <summary>A row of the list of players.</summary>
/// <param name="Score">In the time that the list is about.</param>
internal sealed record RankedPlayer(long Id, string Name, long Score, long Seen, string Rank);
