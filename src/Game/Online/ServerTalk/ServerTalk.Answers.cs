namespace Lockwork.Game.Online;

// Requests without a good answer, and those that were stored until there is a server again.
public sealed partial class ServerTalk
{
    /// <summary>So many at the end of the log were refused since the login; they wait for the next one.</summary>
    private int refusedRequests;

    /// <summary>The answer that failed last; another try sends its request again.</summary>
    public KeyValueArg? FailedAnswer { get; private set; }

    /// <summary>The screen that was shown then.</summary>
    private ScreenId FailedAnswerScreen { get; set; }

    private bool TellsOfFailure => app.CurrentScreen is ScreenId.TransportFailed or ScreenId.AnswerRejected or ScreenId.AnswerChecksFailed;

    /// <summary>Sends the oldest stored request again; true while one is under way.</summary>
    public bool ResendStoredRequests()
    {
        if (app.OfflineMode || RequestLog is not { } log) return false;
        while (log.Count > refusedRequests)
        {
            // It stays until its answer arrives.
            if (SendRequestFromText(app.MainScreen, log.GetAt(0))) return true;
            log.RemoveAt(0);
            log.Write();
        }
        return false;
    }

    internal void StoredRequestAnswered()
    {
        if (RequestLog is not { Count: > 0 } log) return;
        log.RemoveAt(0);
        log.Write();
        SendNextStored();
    }

    /// <summary>The server doesn't want it: those behind it come first.</summary>
    private void StoredRequestRefused()
    {
        if (RequestLog is not { Count: > 0 } log) return;
        string text = log.GetAt(0);
        log.RemoveAt(0);
        log.Add(text);
        log.Write();
        refusedRequests++;
        SendNextStored();
    }

    /// <summary>No answer: they stay in the log for the next login.</summary>
    private void LeaveStoredRequests()
    {
        if (app.CurrentScreen == ScreenId.SendingStoredResults) app.Back();
        TellThatResultWaits();
        app.News.ShowQueuedMessages();
    }

    private void TellThatResultWaits()
    {
        isResultWaiting = true;
        Gui.ShowToast(Gui.Translate("result_waits"), HorizontalAnchor.Centre, -1, 40, ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow, 8, LayerId.SceneHint, 20, 10);
    }

    private void SendNextStored()
    {
        if (!ResendStoredRequests()) PostServerRequest(ServerRequestKind.StoredResultsSent);
    }

    /// <param name="reason">Rejected, damaged, or without any answer.</param>
    internal void AnswerFailed(MessageId reason, KeyValueArg answer)
    {
        ServerRequest request = answer.Request!;
        if (request.Kind == ServerRequestKind.NewGuest) SignIn.ForgetStoredLogin();
        // Its banner stays until the catalogue is there, as after a login.
        if (reason == MessageId.TransportFailed && AppController.IsLogin(request.Kind) && StartOffline(request)) return;
        if (IsQuietRequestKind(request.Kind) || request.GetValue(Keys.View) == Keys.StoreOnly && !app.Batch.IsRunning)
        {
            DevConsole.LogPlain($"{request.Kind}: {reason}");
            if (request.Kind == ServerRequestKind.ItemRecords) app.PickerBar.StopWaitingForBestRuns();
            return;
        }
        bool isBeside = request.InBackground && (Gui.HasBanner || TellsOfFailure || app.CurrentScreen is ScreenId.LoadingModel or ScreenId.LoadingRange);
        if (!isBeside) Gui.CloseBanner();
        if (request.GetValue(Keys.Logged).Length > 0)
        {
            if (reason == MessageId.TransportFailed) LeaveStoredRequests();
            else StoredRequestRefused();
            return;
        }
        if (reason == MessageId.TransportFailed && request.Kind is ServerRequestKind.ActivityResult or ServerRequestKind.RangeResult or ServerRequestKind.ChecklistResult)
        {
            // It waits for the server, and the player doesn't.
            app.Results.CountWithoutServer(request.Kind, request.Keys, request.Values);
            TellThatResultWaits();
            return;
        }
        if (isBeside)
        {
            // What the player waits for tells him as well, and only that is tried again.
            DevConsole.LogPlain($"{request.Kind}, beside another question: {reason}");
            return;
        }
        ScreenId screen = reason switch
        {
            MessageId.AnswerRejected => ScreenId.AnswerRejected,
            MessageId.AnswerChecksFailed => ScreenId.AnswerChecksFailed,
            _ => ScreenId.TransportFailed,
        };
        // A second failure over the first one's screen leads back to where the player was.
        if (!TellsOfFailure) FailedAnswerScreen = app.CurrentScreen;
        FailedAnswer = answer;
        app.ShowScreen(screen, request.Kind.ToString(), answer.ErrorText, force: true);
    }

    /// <summary>Who has signed in here before can play without a server. False when nothing serves for that.</summary>
    private bool StartOffline(ServerRequest login)
    {
        if (app.OfflineMode)
        {
            Gui.CloseBanner();
            app.ShowScreen(ScreenId.OfflineWithoutLogin);
            return true;
        }
        MessageId result = ReadStoredAnswer(login, out KeyValueArg stored);
        if (result != MessageId.AnswerAccepted)
        {
            if (login.Kind != ServerRequestKind.AccountLogin) return false;
            Gui.CloseBanner();
            app.SignIn.RefuseOffline(isKnown: result == MessageId.AnswerRejected);
            return true;
        }
        app.OfflineMode = true;
        (unansweredLogin, triedAt) = (login, Util.SecondsSinceClockStart());
        app.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, stored);
        return true;
    }

    /// <summary>Once more what has failed, from the screen where it began.</summary>
    private void TryFailedRequestAgain()
    {
        if (FailedAnswer?.Request is not { } request)
        {
            app.Back();
            return;
        }
        DevConsole.LogPlain($"Trying {request.Kind} again from {FailedAnswerScreen}");
        app.ShowScreen(FailedAnswerScreen);
        SendServerRequest(request.Handler, request.Kind, request.Keys, request.Values, request.Tag);
    }
}
