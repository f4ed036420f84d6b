using System.Globalization;

namespace Lockwork.Game.Screens;

/// <summary>A row of the list of the best players.</summary>
public sealed class DatedRecord
{
    private const int LeastFields = 6;
    private const string DateFormat = "yyyy-MM-dd";

    /// <summary>The player's own.</summary>
    public bool Flag { get; private set; }

    /// <summary>The player's rank; -1 for none.</summary>
    public int IconIndex { get; private set; } = -1;

    /// <summary>The rank's sign, on the shared page; -1 for none.</summary>
    public int Sprite { get; private set; } = -1;

    /// <summary>With the place in front.</summary>
    public string DisplayName { get; private set; } = "";
    public string ScoreText { get; private set; } = "";

    /// <summary>A named icon, lower case.</summary>
    public string Key { get; private set; } = "";
    public string Text { get; private set; } = "";
    public string DateText { get; private set; } = "";
    public string Extra { get; private set; } = "";

    // Laid out by whoever draws the row.
    public TextBlock? NameBlock { get; set; }
    public TextBlock? ScoreBlock { get; set; }
    public TextBlock? TextBlock { get; set; }
    public TextBlock? DateBlock { get; set; }

    /// <summary>Name, score, icon, text, time and date, then perhaps a mark, a rank and one more text. 0, or the code of the fault.</summary>
    /// <param name="place">From 1 on.</param>
    /// <param name="withDate">The time counts, else the date as it is written.</param>
    public int Parse(string line, int place, bool withDate)
    {
        string[] fields = line.Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (fields.Length < LeastFields) return 1;
        if (!Util.TryParseInt(fields[1], out int score)) return 2;
        DisplayName = string.Create(CultureInfo.InvariantCulture, $"{place}. {fields[0]}");
        ScoreText = score <= 0 ? Keys.None : Util.FormatInt(score);
        Key = fields[2].ToLowerInvariant();
        Text = fields[3] == Keys.None ? "" : fields[3];
        DateText = withDate ? DateOf(fields[4]) : fields[5] == Keys.None ? "" : fields[5];
        Flag = fields.Length > 6 && fields[6] == Keys.Yes;
        if (fields.Length > 7 && Util.TryParseInt(fields[7], out int icon) && icon >= 0)
        {
            IconIndex = icon;
            Sprite = AppController.Instance?.SharedAtlas?.FindSprite(SharedSprites.RankPrefix + icon.ToString(CultureInfo.InvariantCulture)) ?? -1;
        }
        if (fields.Length > 8 && fields[8] != Keys.None) Extra = fields[8];
        return 0;
    }

    private static string DateOf(string unixSeconds) =>
        DateTime.UnixEpoch.AddSeconds(Math.Clamp(Util.ParseDouble(unixSeconds), 0, int.MaxValue)).ToString(DateFormat, CultureInfo.InvariantCulture);
}
