using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.App;

// What the controller does in each frame, in this order, and when the game pauses or ends.
public partial class AppController
{
    /// <summary>Seconds between two looks at what waits to be announced.</summary>
    private const float AnnouncementPause = 1;

    /// <summary>Seconds; nobody writes a rating faster.</summary>
    private const int RatingVisitTime = 10;

    protected override void OnFrame()
    {
        try
        {
            RunFrame();
        }
        catch (Exception e)
        {
            ReportError(2827, e.ToString());
        }
    }

    protected override void OnPause(bool paused)
    {
        if (paused) Util.FlushStats();
        else SessionTimer();
    }

    protected override void OnQuit()
    {
        Util.FlushStats();
        Server.FinishRequests();
    }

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

    private void RunFrame()
    {
        if (CurrentScreen == ScreenId.ItemPage && Slides.TemporaryMode != TemporaryMode.None && InputFacade.ButtonWentDown(0)) Slides.EndTemporaryMode();
        if (!SignIn.Step()) return;
        Map.Step();
        // No answer, timer or notice opens a screen meanwhile.
        if (Gui.IsDialogFadingOut) return;
        WebRequestQueue.Instance.Poll();
        if (CurrentScreen != ScreenId.Scene) StepMainScreens();
        Server.Heartbeat();
    }

    private void StepMainScreens()
    {
        if (CurrentScreen != ScreenId.Range)
        {
            MessageQueue.Instance.Tick(Util.ClockDelta(), MessageQueue.ControllerGroup);
            Bars.UpdateItemCountdownText();
        }
        if (CurrentScreen == ScreenId.Range && Host.Settings.GetInt(RangeKeys.Ended) == 1) Range.SubmitLevelResult();
        bool reading = CurrentScreen == ScreenId.ItemPage && Page.PanelsShown;
        if (CurrentScreen is ScreenId.Catalogue or ScreenId.DailyPairs or ScreenId.ItemPage && !reading && !ScreenRenderer.IsTransitionActive)
        {
            ScreenCountdown -= Util.ClockDelta();
            if (ScreenCountdown < 0)
            {
                ScreenCountdown = AnnouncementPause;
                AnnounceNext();
            }
        }
        if (CurrentScreen == ScreenId.UsableItems) Batch.StepOfflineBatch();
        if (CurrentScreen == ScreenId.ItemHistory && !DevConsole.IsActive) MoveThroughHistory();
    }

    /// <summary>The window of recent pages has no text field that would pass the arrow keys on.</summary>
    private static void MoveThroughHistory()
    {
        if (InputFacade.KeyWentDown(Key.Up)) CatalogueSearchPage.Instance.MoveSelection(-1);
        if (InputFacade.KeyWentDown(Key.Down)) CatalogueSearchPage.Instance.MoveSelection(1);
    }

    /// <summary>One thing at a time, the best first.</summary>
    private void AnnounceNext()
    {
        SignIn.SayThatNothingIsKept();
        PagePictures.TellFailure();
        if (Results.PendingAchievements != 0)
        {
            DevConsole.LogPlain($"Achievements to announce: {Results.PendingAchievements:X}");
            PushScreen(ScreenId.Achievement);
        }
        else if (News.Notices.Count == 0 && Results.TakePromotion()) PushScreen(ScreenId.LevelReached);
        else if (News.Notices.Count > 0 && CurrentScreen is ScreenId.ItemPage or ScreenId.Catalogue) News.ShowQueuedMessages();
        else if (OfflineMode) Server.TryToReturn();
        else if (!Profile.HasFlag('0')) PushScreen(ScreenId.FirstNotice);
    }
}
