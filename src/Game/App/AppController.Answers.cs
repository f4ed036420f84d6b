namespace Lockwork.Game.App;

// What the server's answers do: first what they have in common, and by their kind the rest.
public partial class AppController
{
    /// <summary>Codes that end the session, and one that only the log is interested in.</summary>
    private const int SessionOver = 1000, Remark = 1001;

    /// <summary>Every kind with an answer of its own.</summary>
    internal Dictionary<ServerRequestKind, AnswerRow> Answers => field ??=
        new AnswerRow[][] { Account.Answers, Models.Answers, Tutorial.Answers, Players.Answers, SignIn.Answers, Buying.Answers, Page.Answers, Items.Answers, DailyPairs.Answers, Results.Answers, Lists.Answers, News.Answers, Quiz.Answers, Commands.Answers }
            .SelectMany(rows => rows).ToDictionary(row => row.Kind);

    /// <summary>What the server said in words, in its last answer that the player waited for.</summary>
    public string LastAnswerText { get; private set; } = "";

    /// <summary>The server may say why it refuses.</summary>
    internal void TellRefusal()
    {
        if (LastAnswerText.Length > 0) ShowNotice(LayerId.PointsToast, LastAnswerText);
    }

    /// <summary>Set by login answers: the player's answers may be logged.</summary>
    private ProtectedInt DiagnosticsFlag { get; } = new(0);

    private void AnswerAccepted(KeyValueArg answer)
    {
        ServerRequest request = answer.Request!;
        int code = answer.GetInt(Keys.Result);
        bool login = IsLogin(request.Kind), stored = request.GetValue(Keys.Logged).Length > 0, quiet = ServerTalk.IsQuietRequestKind(request.Kind);
        // A window may still show it.
        if (!quiet) LastAnswerText = answer.GetString(Keys.Message);

        // After a login the banner stays until the catalogue is there.
        bool goesOn = CurrentScreen == ScreenId.LoadingCatalogue || login && code == AnswerCode.Done && Items.Catalogue == null;
        if (!stored && !goesOn && !quiet && !request.InBackground) Gui.CloseBanner();

        if (login) DiagnosticsFlag.Set(answer.GetInt(Keys.Diagnostics));
        LogAnswer(request.Kind, code, answer);
        if (EndsHere(code, login, request))
        {
            // What comes behind it mustn't wait for ever.
            if (stored && code == Remark) Server.StoredRequestAnswered();
            return;
        }

        Players.ApplyProfileNames(answer);
        try
        {
            if (Answers.TryGetValue(request.Kind, out AnswerRow? row)) row.Apply(this, answer);
        }
        catch (Exception e)
        {
            ReportError(8501, $"{(int)request.Kind}: {e}");
        }
        Results.ApplyLevel(answer);
        Results.ApplyAchievements(answer);
        PlatformServices.Instance?.OnServerAnswer(answer);
        if (stored) Server.StoredRequestAnswered();
        else if (!answer.FromCache) Server.ServerAnswered(request);
    }

    /// <summary>The session may be over, or the code says nothing to the game.</summary>
    private bool EndsHere(int code, bool login, ServerRequest request)
    {
        switch (code)
        {
            case AnswerCode.SignedOut when !login:
                // The next session tells the server of a run that came too late for this one.
                Server.KeepUnanswered(request);
                SignIn.ResetSession(ScreenId.SignedInElsewhere, forget: true);
                return true;
            case SessionOver:
                SignIn.ResetSession(ScreenId.SessionEnded, forget: true);
                return true;
            default:
                return code == Remark;
        }
    }

    private void LogAnswer(ServerRequestKind kind, int code, KeyValueArg answer)
    {
        bool refused = code is not (AnswerCode.Done or AnswerCode.NotUsable);
        bool wanted = DiagnosticsFlag.IsNonZero() && LogAnswersVariable.GetBool()
            && kind is not (ServerRequestKind.Heartbeat or ServerRequestKind.ActionFinished or ServerRequestKind.ActionStarted);
        if (!refused && !wanted) return;
        DevConsole.LogPlain($"The answer to {kind}: {code} {answer.GetString(Keys.Message)}");
        answer.Dump();
    }

    internal static bool IsLogin(ServerRequestKind kind) =>
        kind is ServerRequestKind.AccountLogin or ServerRequestKind.GameServicesLogin or ServerRequestKind.StoredLogin;
}
