using System.Globalization;

namespace Lockwork.Game.Screens;

// What happens after a while: reminders, and the slide show that goes from item to item.
public sealed partial class Slideshow
{
    /// <summary>Set in the slide show's dialog: each item comes with another background.</summary>
    private const string SlideshowBackgroundsKey = "slideshow_backgrounds";

    private const string TutorialTexts = "tutorial_";

    /// <summary>Of the slide show: pages shown so far.</summary>
    public int SlideshowCount { get; set; }

    /// <summary>The next step of the slide show of item pages.</summary>
    private void AdvanceSlideshow()
    {
        bool pageIsThere = app.CurrentScreen == ScreenId.ItemPage && !ScreenRenderer.IsTransitionActive;
        switch (TemporaryMode)
        {
            case TemporaryMode.Closed when pageIsThere:
                TemporaryMode = TemporaryMode.PageShown;
                ShowNextSimilarItem();
                ScheduleCheckTimer(0.5f);
                break;
            case TemporaryMode.Closed:
                ScheduleCheckTimer(0.1f);
                break;
            case TemporaryMode.PageShown when pageIsThere:
                SlideshowCount++;
                AppController.ShowNotice(LayerId.GestureHint, Util.FormatText(Gui.Translate("slideshow_count"), SlideshowCount, SimilarItemIds?.Count ?? 0));
                TemporaryMode = TemporaryMode.NextModel;
                ScheduleCheckTimer(3);
                break;
            case TemporaryMode.PageShown:
                ScheduleCheckTimer(0.5f);
                break;
            // Something may have come between, such as an achievement.
            case TemporaryMode.NextModel when !pageIsThere || Gui.CurrentLayer != 0:
                ScheduleCheckTimer(0.5f);
                break;
            case TemporaryMode.NextModel:
                if (Util.GetInt(SlideshowBackgroundsKey) == 1) ChangeBackgroundAtRandom();
                TemporaryMode = TemporaryMode.Opening;
                app.Models.DownloadItemVariant(ElementId.WatchSpinningDrill);
                break;
        }
    }

    /// <summary>Only for the show: what is stored stays the player's own, also when the game ends meanwhile.</summary>
    private static void ChangeBackgroundAtRandom()
    {
        int next = (SettingsModule.BackgroundMode.GetInt() + Util.RandomBelow(4) + 1) % GridPage.Backgrounds.Cells.Length;
        SettingsModule.BackgroundMode.SetFromText(next.ToString(CultureInfo.InvariantCulture), store: false);
        SettingsModule.SkyboxVariant.SetFromText(Util.RandomBelow(100) <= 50 ? ConsoleVariable.Off : ConsoleVariable.On, store: false);
    }

    internal void TimerFired(MessageSubId timer)
    {
        AppLog.RecordCheckpoint(7159);
        switch (timer)
        {
            case MessageSubId.Introduction: ShowTutorialDialog(); break;
            case MessageSubId.RevealAnswer: app.Quiz.RevealCorrectChoice(); break;
            case MessageSubId.Slideshow: AdvanceSlideshow(); break;
            case MessageSubId.RatingReminder: Remind(ReminderKeys.RatingTime, ScreenId.Rating); break;
            case MessageSubId.KeepProfileReminder: Remind(ReminderKeys.KeepProfileTime, ScreenId.KeepProfileReminder); break;
        }
    }

    private void Remind(string timeKey, ScreenId screen)
    {
        if (app.CurrentScreen is not (ScreenId.ItemPage or ScreenId.Catalogue) || ScreenRenderer.IsTransitionActive) return;
        Util.SetInt(timeKey, (int)Util.UnixTimeNow());
        app.PushScreen(screen);
        DevConsole.LogPlain($"{screen} is shown");
    }

    private void ShowTutorialDialog()
    {
        // Something more urgent may have come between.
        if (app.CurrentScreen != ScreenId.TutorialHint) return;
        Gui.ShowNamedSpriteDialog(0, 0, UiManager.Finished(app.Tutorial.GetTutorialStepText()), Pairs.Key(TutorialTexts, app.Tutorial.Step),
            app.InterfaceAtlas, SpriteNames.Mouse, ["continue"], green: 0);
    }
}
