namespace Lockwork.Game.Online;

// The notices that wait until the map shows, and what answers do to the screens.
public sealed partial class News
{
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
}
