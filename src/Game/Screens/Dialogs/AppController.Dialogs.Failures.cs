/*
 * Rows for the dialogs that report a failure: each pairs button codes with the steps that WaysOf
 * picks and HandleDialogResult runs in order. Failed requests offer another try or an exit, fatal
 * errors end the game, and trouble with an item or its model leads to the item page or the
 * catalogue.
 */
namespace Lockwork.Game.App;

// What went wrong.
public partial class AppController
{
    private static DialogRow[] failureDialogs =>
    [
        new(ScreenId.TransportFailed, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        new(ScreenId.AnswerRejected, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        new(ScreenId.AnswerChecksFailed, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        Always(ScreenId.FatalError, Quit),
        Always(ScreenId.ErrorAndQuit, Quit),
        Always(ScreenId.NoRoomForCatalogue, Quit),
        // The dialog stays until the catalogue is there.
        new(ScreenId.CatalogueFailed, (0, [Do(_ => Util.OpenUrl(GameDefs.HomePage))]), (1, [Do(app => app.TryCatalogueAgain())])),
        Always(ScreenId.ItemLocked, Way.Show(ScreenId.ItemPage)),
        Always(ScreenId.ModelFailed, ToPageOrMap),
        Always(ScreenId.NoRoomForModel, ToPageOrMap),
        Always(ScreenId.ItemNotOffline, ToPageOrMap),
    ];

    private static Way TryAgain => Way.Do(app => app.TryFailedRequestAgain());

    /// <summary>What matters is kept for the next login.</summary>
    private static Way QuitUnanswered => Way.Do(app =>
    {
        // Must come before QuitApp, or the request could be lost with the game; without a failed
        // request there is nothing to keep.
        if (app.FailedAnswer?.Request is { } request) app.KeepUnanswered(request);
        Util.QuitApp();
    });

    private static Way ToPageOrMap => Way.Do(app => app.ShowPageOrMap());

    /// <summary>Nothing of the way to the model is left behind it.</summary>
    private void ShowPageOrMap()
    {
        while (History.Count > 0 && CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage)) PopScreen();
        // The loop may also end on an empty history, so the target is shown by force whatever
        // screen is left.
        ShowScreen(GetSelectedItem() != null ? ScreenId.ItemPage : ScreenId.Catalogue, force: true);
    }
}
