using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.App;

// Clicks inside dialogs and windows, and on the camera that shares a picture.
public partial class AppController
{
    private ClickRow[] windowClicks =>
    [
        On(ElementId.ShareScreenshot, SharePicture),
        On(ElementId.Share, _ => PlatformServices.Instance?.StartAction(ElementId.Share, 0)),
        On(ElementId.PopupLink, ShowNextTip),
        // Of a window that waits: as Escape.
        On(ElementId.CancelBatch, EscapePressed),
        On(ElementId.SignInLanguage, _ => Gui.FinishDialog(null, animate: true, LanguageCode)),
        Each(ElementId.MilestoneForPoints, ElementId.Milestone1000, ClaimMilestone),
        Each(ElementId.FirstRatingMark, ElementId.LastRatingMark, (_, id) => MarkRating(id - ElementId.FirstRatingMark)),
        On(ElementId.PreviousTile, _ => ItemCarouselWidget.ShowPrevious()),
        On(ElementId.NextTile, _ => ItemCarouselWidget.ShowNext()),
    ];

    /// <summary>With a few words about what the picture shows.</summary>
    private void SharePicture()
    {
        string title = Items.GetSelectedItem()?.DisplayName ?? "";
        ScreenRenderer.ShareScreenshotWithText(CurrentScreen switch
        {
            ScreenId.Catalogue or ScreenId.Browser => Gui.Translate("share_catalogue"),
            ScreenId.Profile => Gui.Translate("share_profile"),
            ScreenId.Records => Gui.Translate("share_records"),
            ScreenId.Information => Gui.Translate("share_game"),
            ScreenId.Leaderboard => $"{title}: {Gui.Translate("share_best_runs")}",
            ScreenId.ItemPage => title,
            _ => "",
        });
    }

    private void ShowNextTip()
    {
        if (News.NextTip() is { } tip) Gui.SetPopupMessage(tip);
    }

    private void ClaimMilestone(ElementId button)
    {
        if (!MainDialogs.ClaimMilestone(button)) PushScreen(ScreenId.TooLittleCurrency, "too_little_for_vote");
    }

    private static void MarkRating(int mark)
    {
        FiveMarkIndicator.SetValue(mark);
        Gui.ControlOfCurrentLayer(2)?.SetDisabled(false);
    }
}
