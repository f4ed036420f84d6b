using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.App;

// Clicks inside dialogs and windows, and on the camera that shares a picture.
public partial class AppController
{
    private ClickRow[] windowClicks =>
    [
        On(ElementId.ShareScreenshot, SharePicture),
        On(ElementId.Share, _ => PlatformServices.Instance?.StartAction(ElementId.Share, 0)),
        // Of a window that waits: as Escape.
        On(ElementId.CancelBatch, EscapePressed),
        On(ElementId.SignInLanguage, _ => Gui.FinishDialog(null, animate: true, LanguageCode)),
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
}
