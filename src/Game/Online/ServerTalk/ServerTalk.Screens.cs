/*
 * Describes how the screens for failed requests and for playing offline look, and what their
 * buttons do. Screens holds the look: texts, icons, and which button Escape stands for. Dialogs
 * holds the actions, matched by screen and by the button's index, so a change to the order of
 * Buttons needs the same change there.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Online;

// What went wrong, and playing without the server.
public sealed partial class ServerTalk
{
    /// <summary>
    /// Values is a function, so the last answer's text is read when it is called, not when this
    /// table is built.
    /// </summary>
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
        // The numbers are indexes into Buttons: Escape gives 1, "quit", which runs QuitUnanswered.
        Icon = DialogIcon.Warning,
        Buttons = ["try_again", "quit"],
        Escape = 1,
        Green = 0,
        Red = 1,
    };

    /// <summary>
    /// For the two offline screens only button 1, "quit", has an action here: it goes back first,
    /// then quits.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.TransportFailed, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        new(ScreenId.AnswerRejected, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        new(ScreenId.AnswerChecksFailed, (0, [TryAgain]), (DialogRow.Any, [QuitUnanswered])),
        Always(ScreenId.FatalError, Quit),
        Always(ScreenId.ErrorAndQuit, Quit),
        new(ScreenId.OfflineExplained, (1, [Way.Back, Quit])),
        new(ScreenId.OfflineWithoutLogin, (1, [Way.Back, Quit])),
    ];

    private Way TryAgain => Way.Do(TryFailedRequestAgain);

    /// <summary>What matters is kept for the next login.</summary>
    private Way QuitUnanswered => Way.Do(app =>
    {
        // A BuyUnlock without an answer goes into RequestLog, while a Heartbeat is dropped.
        if (FailedAnswer?.Request is { } request) KeepUnanswered(request);
        Util.QuitApp();
    });
}
