namespace Lockwork.Game.Online;

/// <summary>What the game remembers of its two reminders, to rate it and to keep a guest's profile. Times are in Unix seconds.</summary>
public static class ReminderKeys
{
    public const string RatingTime = "rating_reminded";

    /// <summary>0 as long as the player may be asked; -1 never again; else when the game was rated.</summary>
    public const string RatingDone = "rating_done";

    /// <summary>When the player went to the page where others read ratings; absent after the return.</summary>
    public const string RatingVisit = "rating_visit";

    public const string KeepProfileTime = "keep_profile_reminded";

    /// <summary>1: never again.</summary>
    public const string KeepProfileRefused = "keep_profile_refused";
}
