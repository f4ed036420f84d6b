namespace Lockwork.Server;

/// <summary>What all answers draw on.</summary>
internal sealed record Services(Database Database, SentFiles Files, TimeProvider Clock)
{
    /// <summary>At which the game asks; known once the server listens.</summary>
    public string Address { get; set; } = "";

    public FreshPlayer Fresh { get; init; } = FreshPlayer.Usual;

    public SignInLimit SignInLimit { get; } = new(Clock, freeTries: 5);

    /// <summary>For guests that are made, by the address of who asks.</summary>
    public SignInLimit Newcomers { get; } = new(Clock, freeTries: 1000);

    /// <summary>Packing and pictures. Most cores stay free: a question goes through several threads, and each would wait for one.</summary>
    public SlowWork SlowWork { get; } = new(Math.Max(1, Environment.ProcessorCount / 4));

    /// <summary>Whoever signs in where he has played doesn't wait for strangers who guess.</summary>
    public SlowWork PlayersPasswords { get; } = new(1);
    public SlowWork StrangersPasswords { get; } = new(1);

    /// <summary>All players by their points, of all time and of a month.</summary>
    public KeptList<RankedPlayer> BestOfAll { get; } = new(Clock);
    public KeptList<RankedPlayer> BestLately { get; } = new(Clock);

    public string ArchiveAddress(string name) => Address + ArchiveNames.Folder + name + ArchiveNames.Extension;
}
