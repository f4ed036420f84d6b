/*
 * Maps the buttons of failure dialogs to what happens next. A request that got no good answer can
 * be tried again, or the game quits after keeping what must still reach the server. Fatal errors
 * only quit, and trouble with one item or model leads back to its page or the map.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// What went wrong.
public sealed partial class ServerTalk
{
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.TransportFailed, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        new(ScreenId.AnswerRejected, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        new(ScreenId.AnswerChecksFailed, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        Always(ScreenId.FatalError, Quit),
        Always(ScreenId.ErrorAndQuit, Quit),
        Always(ScreenId.NoRoomForCatalogue, Quit),
        // The dialog stays until the catalogue is there.
        new(ScreenId.CatalogueFailed, (0, [Do(app => app.Pictures.TryCatalogueAgain())])),
        Always(ScreenId.ItemLocked, Way.Show(ScreenId.ItemPage)),
        Always(ScreenId.ModelFailed, ToPageOrMap),
        Always(ScreenId.NoRoomForModel, ToPageOrMap),
        Always(ScreenId.ItemNotOffline, ToPageOrMap),
    ];

    private Way TryAgain => Way.Do(TryFailedRequestAgain);

    /// <summary>What matters is kept for the next login.</summary>
    private Way QuitUnanswered => Way.Do(app =>
    {
        // Must run before quitting. KeepUnanswered logs just results and purchases, and skips a
        // request that came from the log.
        if (FailedAnswer?.Request is { } request) KeepUnanswered(request);
        Util.QuitApp();
    });

    private Way ToPageOrMap => Way.Do(ShowPageOrMap);

    /// <summary>Nothing of the way to the model is left behind it.</summary>
    private void ShowPageOrMap()
    {
        while (app.History.Count > 0 && app.CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage)) app.PopScreen();
        // The loop may have stopped on either screen or at an empty history, so the selection
        // decides which one is shown.
        app.ShowScreen(app.Items.GetSelectedItem() != null ? ScreenId.ItemPage : ScreenId.Catalogue, force: true);
    }
}
