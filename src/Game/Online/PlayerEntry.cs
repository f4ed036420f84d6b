namespace Lockwork.Game.Online;

/// <summary>A friend, or another player in a list.</summary>
public sealed class PlayerEntry(int id, string name, string pictureUrl, int score, string number, int extra, string key)
{
    private const int LongestName = 10;
    private const char Abbreviated = '.';

    /// <summary>The sprite of the rank; without one just a player.</summary>
    public string Sign { get; } = Util.TryParseInt(number, out int rank) ? Pairs.Key(SharedSprites.RankPrefix, rank) : SharedSprites.Player;

    /// <summary>Lists are sorted by it; below 0 for players without one.</summary>
    public int Score { get; } = score;
    public int Extra { get; } = extra;
    public int Id { get; } = id;

    /// <summary>A long one is cut to initials and the last word.</summary>
    public string Name { get; } = Shorten(name);
    public string PictureUrl { get; } = pictureUrl;
    public string ScoreText { get; } = score < 0 ? "" : Util.FormatInt(score);

    /// <summary>Names the player on the platform where both play.</summary>
    public string Key { get; } = key;

    private static string Shorten(string name)
    {
        if (name.Length <= LongestName) return name;
        string[] words = name.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0) return name;
        return string.Concat(words[..^1].Select(word => $"{word[0]}{Abbreviated} ")) + words[^1];
    }
}
