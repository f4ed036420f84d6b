namespace Lockwork.Server;

/// <summary>What all answers draw on.</summary>
internal sealed record Services(Database Database, SentFiles Files, TimeProvider Clock)
{
    /// <summary>At which the game asks; known once the server listens.</summary>
    public string Address { get; set; } = "";

    public FreshPlayer Fresh { get; init; } = FreshPlayer.Usual;

    public SignInLimit SignInLimit { get; } = new(Clock);

    public SlowWork SlowWork { get; } = new();

    /// <summary>All players by their points, of all time and of a month.</summary>
    public KeptList<RankedPlayer> BestOfAll { get; } = new(Clock);
    public KeptList<RankedPlayer> BestLately { get; } = new(Clock);

    public string ArchiveAddress(string name) => Address + ArchiveNames.Folder + name + ArchiveNames.Extension;
}
