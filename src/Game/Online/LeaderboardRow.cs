namespace Lockwork.Game.Online;

/// <summary>A row of an item's ranking, ready to be drawn.</summary>
public sealed class LeaderboardRow
{
    public string RankAndName { get; private set; } = "";
    public string ScoreText { get; private set; } = "";
    public string WhenText { get; private set; } = "";
    public string DetailText { get; private set; } = "";
    public string Note { get; private set; } = "";
    public string IconName { get; private set; } = "";
    public string Link { get; private set; } = "";

    // Laid out by whoever draws the row.
    public TextBlock? RankAndNameBlock { get; set; }
    public TextBlock? ScoreBlock { get; set; }
    public TextBlock? WhenBlock { get; set; }
    public TextBlock? DetailBlock { get; set; }

    /// <summary>The player's own.</summary>
    public bool Marked { get; private set; }
    /// <summary>The newest of the player's own.</summary>
    public bool Highlighted { get; set; }
    public bool Plain { get; private set; }
    public bool HasRegion { get; private set; }

    /// <summary>Unix seconds.</summary>
    public int Stamp { get; private set; }
    public int Level { get; private set; } = 1;
    public int BadgeIndex { get; private set; } = -1;

    /// <summary>Its place in the controller's main atlas; -1 for none.</summary>
    public int BadgeSprite { get; private set; } = -1;

    /// <summary>0, or a code for the first field that is missing or no number.</summary>
    /// <param name="index">From 0 on.</param>
    /// <param name="total">Of all rows that the server has.</param>
    public int Parse(string line, int index, int total) => 1;
}
