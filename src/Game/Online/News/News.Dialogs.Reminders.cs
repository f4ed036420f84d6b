/*
 * Says what follows each button in the dialogs that ask for a rating or remind guests of their
 * profile. Steps run after Way.Back, so a dialog that TakeRating pushes isn't closed by it. What
 * the player decided is kept in the settings under ReminderKeys.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// The game asks for a rating, and reminds guests to keep their profile.
public sealed partial class News
{
    /// <summary>Better marks lead to the place where others read them.</summary>
    private const int GoodMark = 3;

    internal DialogRow[] ReminderDialogs =>
    [
        new(ScreenId.Rating,
            (0, [Way.Back, Do(_ => Util.SetInt(ReminderKeys.RatingDone, -1)), Count(UsageStatId.RatingNever)]),
            (1, [Way.Back, Count(UsageStatId.RatingLater)]),
            (2, [Way.Back, Do(TakeRating)])),
        Always(ScreenId.ThanksForRating, Way.Pop, WriteToUs(MessageForm.Rating)),
        Always(ScreenId.RateInStore, Way.Back, Do(_ => VisitRatings())),
        new(ScreenId.KeepProfileReminder,
            (0, [Way.Back, Do(_ => Util.SetInt(ReminderKeys.KeepProfileRefused, 1)), Count(UsageStatId.KeepProfileNever)]),
            (1, [Way.Back, Count(UsageStatId.KeepProfileLater)]),
            (2, [Way.Back, Way.Push(ScreenId.KeepProfile)])),
    ];

    private static void VisitRatings()
    {
        // Without a page to open, no visit is noted either.
        if (GameDefs.HomePage.Length == 0) return;
        Util.SetInt(ReminderKeys.RatingVisit, (int)Util.UnixTimeNow());
        Util.OpenUrl(GameDefs.HomePage);
    }

    private void TakeRating()
    {
        int mark = FiveMarkIndicator.Value;
        // No mark chosen yet: nothing is stored or counted.
        if (mark < 0) return;
        Util.QueueStat(UsageStatId.Rated + mark);
        // A time here means rated, while the refusing button stores -1 under the same key.
        Util.SetInt(ReminderKeys.RatingDone, (int)Util.UnixTimeNow());
        // Marks count from 0, so 3, the fourth, leads to the store and 2 to the thanks.
        app.PushScreen(mark >= GoodMark ? ScreenId.RateInStore : ScreenId.ThanksForRating);
    }
}
