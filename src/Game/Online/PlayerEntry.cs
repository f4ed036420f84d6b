namespace Lockwork.Game.Online;

/// <summary>A friend, or another player in a list.</summary>
public sealed class PlayerEntry(int id, string name, string pictureUrl, int score, string number, int value, string iconName, int extra, string key)
{
    private const int LongestName = 10;
    private const int UnknownNumber = 999;
    private const char Abbreviated = '.';

    public int Number { get; } = Util.TryParseInt(number, out int parsed) ? parsed : UnknownNumber;

    /// <summary>Lists are sorted by it; below 0 for players without one.</summary>
    public int Score { get; } = score;
    public int Extra { get; } = extra;
    public int Id { get; } = id;
    public int Value { get; } = value;

    // Laid out by whoever draws the row.
    public TextBlock? NameBlock { get; set; }

    /// <summary>A long one is cut to initials and the last word.</summary>
    public string Name { get; } = Shorten(name);
    public string PictureUrl { get; } = pictureUrl;
    public string ScoreText { get; } = Util.FormatPositive(score);

    /// <summary>Names the player on the platform where both play.</summary>
    public string Key { get; } = key;
    public string IconName { get; } = iconName.ToLowerInvariant();

    private static string Shorten(string name)
    {
        if (name.Length <= LongestName) return name;
        string[] words = name.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0) return name;
        return string.Concat(words[..^1].Select(word => $"{word[0]}{Abbreviated} ")) + words[^1];
    }
}
