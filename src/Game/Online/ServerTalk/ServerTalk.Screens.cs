using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// What went wrong, and playing without the server.
public sealed partial class ServerTalk
{
    internal ScreenRow[] Screens =>
    [
        Unanswered(ScreenId.TransportFailed),
        Unanswered(ScreenId.AnswerRejected),
        Unanswered(ScreenId.AnswerChecksFailed),
        Failure(ScreenId.FatalError, "quit"),
        Failure(ScreenId.ErrorAndQuit, "quit") with { Values = () => [app.LastAnswerText] },

        Notice(ScreenId.OfflineStarted, DialogIcon.NoConnection),
        Notice(ScreenId.OfflineExplained, DialogIcon.NoConnection) with { Buttons = ["ok", "quit"], Red = 1, TextsOf = ScreenId.OfflineStarted },
        Dialog(ScreenId.OfflineWithoutLogin) with { Buttons = ["ok", "quit"], Escape = 0, Green = 0, Red = 1 },
        Dialog(ScreenId.OnlineAgain) with { Green = 0 },
        Notice(ScreenId.OnlineOnly, DialogIcon.NoConnection) with { TextIsArgument = true },
        Notice(ScreenId.DownloadOffline, DialogIcon.NoConnection),
        Banner(ScreenId.SendingStoredResults),
        Banner(ScreenId.SendingValues),
    ];

    /// <summary>The first text is the request's name, which tells a player nothing.</summary>
    private static ScreenRow Unanswered(ScreenId screen) => new(screen, static (app, row, texts) => ShowDialog(app, row, new(texts.Second, "")))
    {
        Icon = DialogIcon.Warning,
        Buttons = ["try_again", "quit"],
        Escape = 1,
        Green = 0,
        Red = 1,
    };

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
        if (FailedAnswer?.Request is { } request) KeepUnanswered(request);
        Util.QuitApp();
    });

    private Way ToPageOrMap => Way.Do(ShowPageOrMap);

    /// <summary>Nothing of the way to the model is left behind it.</summary>
    private void ShowPageOrMap()
    {
        while (app.History.Count > 0 && app.CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage)) app.PopScreen();
        app.ShowScreen(app.Items.GetSelectedItem() != null ? ScreenId.ItemPage : ScreenId.Catalogue, force: true);
    }
}
