using System.Globalization;

namespace Lockwork.Game.Screens;

/// <summary>A row of an item's ranking, ready to be drawn.</summary>
public sealed class LeaderboardRow
{
    private const int FewestFields = 7;
    private const string Separator = "  ";

    public string RankAndName { get; private set; } = "";
    public string ScoreText { get; private set; } = "";
    public string WhenText { get; private set; } = "";
    public string DetailText { get; private set; } = "";
    private string Note { get; set; } = "";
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
    /// <summary>Without hints and misses.</summary>
    public bool Plain { get; private set; }
    /// <summary>Without hasty taps.</summary>
    public bool HasRegion { get; private set; }

    /// <summary>Unix seconds.</summary>
    public int Stamp { get; private set; }

    /// <summary>Hints and misses.</summary>
    private int Level { get; set; } = 1;
    public int BadgeIndex { get; private set; } = -1;

    /// <summary>Its place in the controller's main atlas; -1 for none.</summary>
    public int BadgeSprite { get; private set; } = -1;

    /// <summary>0, or a code for the first field that is missing or no number; those before it are set.</summary>
    /// <param name="line">Fields between '|'.</param>
    /// <param name="index">From 0 on.</param>
    /// <param name="total">Of all rows that the server has.</param>
    public int Parse(string line, int index, int total)
    {
        string[] fields = line.Split('|');
        Highlighted = false;
        if (fields.Length < FewestFields) return 1;
        RankAndName = string.Create(CultureInfo.InvariantCulture, $"{index + 1}. {fields[0]}");
        if (!Util.TryParseInt(fields[2], out int score)) return 2;
        ScoreText = Util.FormatInt(score);
        if (!Util.TryParseDouble(fields[1], out double stamp)) return 3;
        Stamp = (int)stamp;
        WhenText = WhenOf(stamp);
        Note = fields[4];
        if (Util.TryParseInt(fields[5], out int level)) Level = level;
        if (!Util.TryParseDouble(fields[3], out double seconds)) return 6;
        DetailText = $"{UiManager.Instance.Translate("ranking_time")} {Util.FormatRunTime(seconds)}";
        if (Note != Keys.None) DetailText += $" ({Note})";
        IconName = fields[6].ToLowerInvariant();
        Marked = Field(7) == Keys.Yes;
        Plain = Level == 0 && Note == Keys.None;
        HasRegion = Number(8) >= 0;
        if (total > 0 && Number(9) is { } share && Number(10) is { } place) AddShare(share, place, total);
        if (Number(11) is { } badge) SetBadge(badge);
        Link = Field(12);
        return 0;

        string Field(int i) => i < fields.Length ? fields[i] : "";
        int? Number(int i) => Util.TryParseInt(Field(i), out int number) ? number : null;
    }

    /// <summary>Today's rows say how long ago, others on which day.</summary>
    private static string WhenOf(double stamp)
    {
        if (AppController.Instance is not { Lists.LeaderboardTopic: ItemRequestTopic.Today })
            return Util.FromUnixTime(stamp).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        Util.SplitSeconds(Math.Max(0, Util.UnixTimeNow() - stamp), out _, out int hours, out int minutes, out _, out _);
        return Util.FormatText(UiManager.Instance.Translate(hours == 0 ? "ranking_minutes" : "ranking_hours"), minutes, hours);
    }

    /// <summary>Where the run stands among all, and how many percent it beats.</summary>
    private void AddShare(int share, int place, int total)
    {
        if (place >= 0) DetailText += Separator + (place + 1).ToString(CultureInfo.InvariantCulture);
        if (share > 0) DetailText += $"{Separator}{Math.Round(share * 100 / (2.0 * total)).ToString(CultureInfo.InvariantCulture)}%";
    }

    private void SetBadge(int badge)
    {
        BadgeIndex = badge;
        if (badge >= 0) BadgeSprite = AppController.Instance?.SharedAtlas?.FindSprite(Pairs.Key(SharedSprites.RankPrefix, badge)) ?? -1;
    }
}
