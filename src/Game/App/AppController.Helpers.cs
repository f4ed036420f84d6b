namespace Lockwork.Game.App;

// Small things that screens and widgets ask for.
public partial class AppController
{
    /// <summary>Seconds; nobody writes a rating faster.</summary>
    private const int RatingVisitTime = 10;

    /// <summary>In the catalogue's order; none until that is loaded.</summary>
    private IEnumerable<WeaponModel> AllItems => Catalogue is { } items ? items.Values : [];

    /// <summary>The n-th item of the catalogue, from 0 on.</summary>
    public WeaponModel? ItemAtPosition(int n) => AllItems.ElementAtOrDefault(n);

    public bool HasNoPendingTimer() => SecondsUntilRefill() < 0;

    public bool HasQueuedMessage(TextEntryKind kind) => Notices.Exists(notice => notice.Kind == kind);

    /// <summary>The player comes back to the game's window. Whoever was away for a while has rated the game.</summary>
    private static void SessionTimer()
    {
        int left = Util.GetInt(ReminderKeys.RatingVisit, -1);
        if (left < 0) return;
        Util.DeleteKey(ReminderKeys.RatingVisit);
        if ((int)Util.UnixTimeNow() - left <= RatingVisitTime) return;
        Util.QueueStat(UsageStatId.ReturnedFromRating);
        DevConsole.LogPlain("Back from the ratings");
    }
}
