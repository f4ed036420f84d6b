namespace Lockwork.Game.Online;

// The server answers again: who plays without it comes back by himself, and it hears what it has missed.
public sealed partial class ServerTalk
{
    /// <summary>Seconds between two tries to sign in again.</summary>
    private const double ReturnPause = 30;

    /// <summary>What the player signed in with when nobody answered, and when that was tried last.</summary>
    private ServerRequest? unansweredLogin;
    private double triedAt;

    /// <summary>The last try had an answer, and the player hasn't had time for it yet.</summary>
    private KeyValueArg? lateAnswer;

    /// <summary>A result of this session is still here, though the player has seen what it brings.</summary>
    private bool isResultWaiting;

    /// <summary>Called once a second. Signing in shows the map or a page anew, so it waits until the player looks at one.</summary>
    internal void TryToReturn()
    {
        if (app.CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage) || unansweredLogin is not { } login || ServerLink.Instance is not { } link) return;
        double now = Util.SecondsSinceClockStart();
        if (now - triedAt < ReturnPause)
        {
            if (lateAnswer is { } answer) Return(answer);
            return;
        }
        // A session that was begun long ago may have ended.
        lateAnswer = null;
        triedAt = now;
        link.TryAgain();
        app.StartTask(SendOnceStarted(login with { Handler = new ReturnModule(this, login) }, link));
    }

    /// <summary>As if the player had signed in now.</summary>
    private void Return(KeyValueArg answer)
    {
        (unansweredLogin, lateAnswer) = (null, null);
        // Another password, perhaps: the next start asks for it.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        app.OfflineMode = false;
        // Those that were kept lack the player's best scores.
        foreach (WeaponModel item in app.Items.AllItems) item.StatTexts = null;
        app.ShowScreen(ScreenId.LoginBanner);
        app.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);
        if (RequestLog is { Count: > 0 }) app.PushScreen(ScreenId.OnlineAgain);
    }

    /// <summary>After a good answer: what was kept until then goes, and results that had none are sent when there is time.</summary>
    internal void ServerAnswered(ServerRequest request)
    {
        if (RequestLog is { } log && log.Items.RemoveAll(kept => IsMarked(kept, request.GetValue(Keys.Once))) > 0) log.Write();
        if (!isResultWaiting) return;
        isResultWaiting = false;
        app.News.QueueNotice(new(TextEntryKind.StoredResults, ""));
    }

    /// <summary>Hears whether the server is there again. Of a failure nobody needs to know.</summary>
    private sealed class ReturnModule(ServerTalk talk, ServerRequest login) : CommandModule
    {
        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            // Somebody else may have signed in since.
            if (id == MessageId.AnswerAccepted && login == talk.unansweredLogin) talk.lateAnswer = (KeyValueArg)arg!;
            return 0;
        }
    }
}
