/*
 * Answers to console commands change the player's items, points or account and then report in the
 * developer console. developerAnswers pairs each request kind with a handler, and commands that
 * need only a log line share TellResult through Told. The granting handlers first write the
 * answer's values to the profile and then rebuild what shows them, so the order of their calls
 * matters.
 */
namespace Lockwork.Game.App;

// Answers to console commands.
public partial class AppController
{
    /// <summary>
    /// The property builds a new array at each read. The row's lambda is static and gets the
    /// controller as its argument. ItemsGranted, PointsGranted and BonusRedeemed don't look at the
    /// result themselves, so their rows need OnSuccess rather than On.
    /// </summary>
    private static AnswerRow[] developerAnswers =>
    [
        OnSuccess(ServerRequestKind.GrantAllItems, (app, answer) => app.ItemsGranted(answer, null)),
        OnSuccess(ServerRequestKind.GrantItem, (app, answer) => app.ItemsGranted(answer, app.FindAnsweredItem(answer))),
        OnSuccess(ServerRequestKind.GrantPoints, (app, answer) => app.PointsGranted(answer)),
        OnSuccess(ServerRequestKind.GrantCurrency, (app, answer) => app.PointsGranted(answer)),
        On(ServerRequestKind.FinishItem, (app, answer) => app.ItemFinished(answer)),
        Nothing(ServerRequestKind.AdminValues),
        On(ServerRequestKind.PublishVersion, (app, answer) => app.VersionPublished(answer)),
        Told(ServerRequestKind.ShowItem),
        Told(ServerRequestKind.HideItem),
        On(ServerRequestKind.SwitchAccount, (app, answer) => app.AccountSwitched(answer)),
        BackThen(On(ServerRequestKind.RedeemCode, (app, answer) => app.CodeRedeemed(answer))),
        OnSuccess(ServerRequestKind.RedeemBonus, (app, answer) => app.BonusRedeemed(answer)),
    ];

    private static AnswerRow Told(ServerRequestKind kind) => On(kind, (app, answer) => app.TellResult(answer));

    /// <summary>
    /// Needs an answer that still carries its request. A refused ShowItem logs "ShowItem: refused."
    /// and then the server's words.
    /// </summary>
    private void TellResult(KeyValueArg answer) =>
        DevConsole.Log($"{answer.Request!.Kind}: {(answer.GetInt(Keys.Result) == AnswerCode.Done ? "done" : "refused")}. {LastAnswerText}");

    /// <summary>
    /// A null item means that there is none to single out: the catalogue then gets -1 instead of an
    /// id.
    /// </summary>
    private void ItemsGranted(KeyValueArg answer, WeaponModel? item)
    {
        TakeOwnedItems(answer);
        LogUsableItems();
        RefreshCatalogueStates(refreshWidgets: true);
        ShowCatalogue(item?.Id ?? -1, pan: false, centre: true, flag: true);
        RefreshProfile();
    }

    private void PointsGranted(KeyValueArg answer)
    {
        // An answer without a score leaves the points as they are.
        Profile.Points = answer.GetInt(Keys.Score, Profile.Points);
        TakeCounters(answer);
        BuildHeaderBar();
        DevConsole.Log($"{Profile.Points} points, {Profile.ThirdCounter} coins, {Profile.SecondCounter} tokens");
    }

    private void ItemFinished(KeyValueArg answer)
    {
        ApplyItemFlags(answer, verbose: true);
        // An item that can't be found leaves the catalogue where it is.
        if (FindAnsweredItem(answer) is { } item) ShowCatalogue(item.Id, pan: false, centre: true, flag: true);
    }

    private void VersionPublished(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) == AnswerCode.Done) DevConsole.Instance.SetStatusText(AppVersion);
        TellResult(answer);
    }

    private void AccountSwitched(KeyValueArg answer)
    {
        // A refusal is only logged; the session and the open console stay.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            TellResult(answer);
            return;
        }
        DevConsole.Deactivate();
        ResetSession(ScreenId.SignInForm, forget: false);
    }

    private void CodeRedeemed(KeyValueArg answer)
    {
        // Logged ahead of the check, so that a refusal is told too.
        TellResult(answer);
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        TakeNames(answer);
        TakeOwnedItems(answer);
        // The ids are separated by commas; one that GetItem doesn't know is logged as a bare id.
        foreach (int id in answer.GetIntList(Keys.Items, ',')) DevConsole.Log(GetItem(id)?.ToString() ?? Pairs.Text(id));
        RefreshCatalogueStates(refreshWidgets: true);
    }

    private void BonusRedeemed(KeyValueArg answer)
    {
        // Items and counters come first, because the header bar and the log line below show the
        // new values.
        TakeOwnedItems(answer);
        TakeCounters(answer);
        RefreshCatalogueStates(refreshWidgets: true);
        BuildHeaderBar();
        DevConsole.Log($"{Profile.ThirdCounter} coins, {Profile.SecondCounter} tokens");
    }
}
