namespace Lockwork.Game.Foundation;

// Where the game can be had: lines under a shared picture.
public static partial class GameDefs
{
    /// <summary>The game's own site. It has none yet: what would lead there is no link.</summary>
    public const string HomePage = "";

    /// <summary>A page of that site; empty without one.</summary>
    public static string HomePageOf(string page) => HomePage.Length == 0 ? "" : HomePage + page;

    /// <summary>A minus in front: only players on that platform see the line.</summary>
    public static readonly (string Platform, string Address)[] PlatformList =
    [
        ("Windows", "https://lockwork.example/windows"),
        ("macOS", "https://lockwork.example/macos"),
        ("Linux", "https://lockwork.example/linux"),
        ("-Linux packages", "https://lockwork.example/packages"),
        ("Android", "https://lockwork.example/android"),
        ("iOS", "https://lockwork.example/ios"),
        ("Web", "https://lockwork.example/play"),
    ];

    /// <summary>Up to so many lines, those of the running platform first.</summary>
    public static string PlatformLine(int count) => PlatformLine(count, Util.PlatformName());

    internal static string PlatformLine(int count, string tag)
    {
        var text = new System.Text.StringBuilder();
        foreach (bool own in (ReadOnlySpan<bool>)[true, false])
            foreach ((string platform, string address) in PlatformList)
            {
                if (platform.Contains(tag, StringComparison.Ordinal) != own || !own && platform[0] == '-') continue;
                if (count-- <= 0) return text.ToString();
                text.Append(platform.TrimStart('-')).Append(": ").Append(address).Append('\n');
            }
        return text.ToString();
    }
}
