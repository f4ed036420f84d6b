using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Platform;

/// <summary>A player as the platform knows him.</summary>
public sealed class SocialUser(string id, string name)
{
    public string Id { get; } = id;
    public string Name { get; } = name;

    /// <summary>Null until it has arrived.</summary>
    public Texture? Picture { get; set; }
}

/// <summary>Where players have friends, achievements and rankings besides the game's own. No desktop has one.</summary>
public abstract class SocialPlatform
{
    public abstract SocialUser LocalUser { get; }

    /// <summary>Empty until they were loaded.</summary>
    public abstract IReadOnlyList<SocialUser> Friends { get; }

    // What takes its time tells later whether it worked, between two frames.

    public abstract void SignIn(Action<bool> done);
    public abstract void LoadFriends(Action<bool> done);

    /// <param name="done">Gets what is there by id, and whether the player has it; null after a failure.</param>
    public abstract void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> done);

    /// <param name="percent">100 is achieved.</param>
    public abstract void ReportProgress(string achievement, double percent, Action<bool> done);
    public abstract void ReportScore(long score, string board, Action<bool> done);

    public abstract void ShowAchievements();
    public abstract void ShowBoard();
}
