namespace Lockwork.Game.Foundation;

/// <summary>What the shipped sounds are called; each file is the folder, the name and ".wav".</summary>
public static class SoundNames
{
    public const string Folder = "sounds/";

    /// <summary>Ending of a sound's twin for slow motion: half as fast and an octave lower.</summary>
    public const string SlowSuffix = "_slow";

    // Of firearms in general; each has further ones, which its description names.
    public const string Click = "click";
    public const string Shot = "shot1";
    public const string DryClick = "dry_click";

    // Answers of the game.
    public const string Success = "success";
    public const string Failure = "failure";
    public const string Hit = "hit";
    public const string Miss = "miss";
    public const string Reward = "reward";

    /// <summary>One of a list is played at random: for buttons, light taps, parts picked up, parts put in place, and notices.</summary>
    public static readonly string[] Presses = ["press1", "press2"], Taps = ["tap1", "tap2", "tap3"], Parts = ["part1", "part2", "part3"],
        Places = ["place1", "place2"], Notices = ["notice1", "notice2"];
}
