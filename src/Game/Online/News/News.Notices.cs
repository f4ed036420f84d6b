using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Notices that wait until the map shows, and reminders after long play.
public sealed partial class News
{
    // Seconds: since the last reminder, and of play in all.
    private const int RatingPause = 2700, RatingPlay = 3600, KeepPause = 3300, KeepPlay = 4200;

    /// <summary>Better marks lead to the place where others read them.</summary>
    private const int GoodMark = 3;

    /// <summary>What the player should hear of when there is time.</summary>
    public List<TextEntryRef> Notices { get; } = [];

    public bool HasQueuedMessage(TextEntryKind kind) => Notices.Exists(notice => notice.Kind == kind);

    /// <summary>During the tutorial only what belongs to it is kept, and that the server has yet to hear of runs.</summary>
    public void QueueNotice(TextEntryRef notice)
    {
        bool urgent = notice.Kind is TextEntryKind.StoredResults or TextEntryKind.TutorialHint or >= TextEntryKind.DensityHint;
        if (urgent || !app.Tutorial.IsTutorialRunning) Notices.Add(notice);
    }

    /// <summary>Shows the next of the notices that wait; the others come when the player has closed it.</summary>
    public void ShowQueuedMessages()
    {
        while (Notices.Count > 0)
        {
            TextEntryRef notice = Notices[0];
            Notices.RemoveAt(0);
            if (ShowQueued(notice.Kind)) return;
        }
    }

    /// <summary>False when there is nothing to show after all.</summary>
    private bool ShowQueued(TextEntryKind kind)
    {
        switch (kind)
        {
            case TextEntryKind.StoredResults:
                app.PushScreen(ScreenId.SendingStoredResults);
                if (app.Server.ResendStoredRequests()) return true;
                Gui.CloseBanner();
                app.Back();
                return false;
            case TextEntryKind.Announcements when Announcements.Count == 0:
                return false;
            case TextEntryKind.TutorialHint:
                app.Tutorial.ShowTutorialHint();
                return true;
            // No store waits for a rating of this game.
            case TextEntryKind.RatingRequest:
                return false;
            case TextEntryKind.OpenCatalogue:
                app.Items.OpenCatalogueOrIntro();
                return true;
        }
        ScreenId screen = kind switch
        {
            TextEntryKind.WeekProgress => ScreenId.WeekProgress,
            TextEntryKind.Announcements => ScreenId.PendingNews,
            TextEntryKind.DensityHint => ScreenId.ScreenDensityHint,
            TextEntryKind.TermsOfUse => ScreenId.Terms,
            _ => ScreenId.None,
        };
        if (screen != ScreenId.None) app.PushScreen(screen);
        return true;
    }

    private void StoredResultsSent()
    {
        app.Server.RefreshProfile();
        app.Back();
        app.RebuildMainScreens();
        ShowQueuedMessages();
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>After long play: a word about ratings, or about keeping the profile.</summary>
    public void ScheduleReminders()
    {
        if (app.OfflineMode || app.Tutorial.IsTutorialRunning) return;
        if (AppController.AlwaysRemindsVariable.GetBool() || IsDue(ReminderKeys.RatingDone, RatingPlay, ReminderKeys.RatingTime, RatingPause))
            Schedule(MessageSubId.RatingReminder);
        if (app.Profile.HasFlagG && IsDue(ReminderKeys.KeepProfileRefused, KeepPlay, ReminderKeys.KeepProfileTime, KeepPause))
            Schedule(MessageSubId.KeepProfileReminder);

        bool IsDue(string doneKey, int play, string timeKey, int pause) =>
            Util.GetInt(doneKey) == 0 && app.Profile.PlaySeconds > play && Util.UnixTimeNow() - Util.GetInt(timeKey) > pause;
        void Schedule(MessageSubId reminder) => MessageQueue.Instance.Post(app.MainScreen, 1, reminder, group: MessageQueue.ControllerGroup);
    }

    internal void Remind(string timeKey, ScreenId screen)
    {
        if (app.CurrentScreen is not (ScreenId.ItemPage or ScreenId.Catalogue) || ScreenRenderer.IsTransitionActive) return;
        Util.SetInt(timeKey, (int)Util.UnixTimeNow());
        app.PushScreen(screen);
        DevConsole.LogPlain($"{screen} is shown");
    }

    private void ShowRating(ScreenRow row) =>
        Gui.ShowWidgetDialog(row.Return, row.Escape, row.TitleKey, row.TextKey, new FiveMarkIndicator(app.IconGridAtlas, (int)row.Icon!, 1, Palette.White),
            row.Buttons, row.Green, row.Red);

    private static void MarkRating(int mark)
    {
        FiveMarkIndicator.SetValue(mark);
        Gui.ControlOfCurrentLayer(2)?.SetDisabled(false);
    }

    private void TakeRating()
    {
        int mark = FiveMarkIndicator.Value;
        if (mark < 0) return;
        Util.QueueStat(UsageStatId.Rated + mark);
        Util.SetInt(ReminderKeys.RatingDone, (int)Util.UnixTimeNow());
        app.PushScreen(mark >= GoodMark ? ScreenId.RateInStore : ScreenId.ThanksForRating);
    }

    private static void VisitRatings()
    {
        if (GameDefs.HomePage.Length == 0) return;
        Util.SetInt(ReminderKeys.RatingVisit, (int)Util.UnixTimeNow());
        Util.OpenUrl(GameDefs.HomePage);
    }
}
