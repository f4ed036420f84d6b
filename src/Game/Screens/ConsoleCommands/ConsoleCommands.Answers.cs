/*
 * Pairs kinds of server request with the code that takes in their answers. The handlers keep one
 * order: first they store what the answer brings in the app's profile, players or items, then they
 * refresh the map or header bar, and log from the stored values. Handlers under OnSuccess don't
 * look at the result code, while TellResult, VersionPublished, AccountSwitched and CodeRedeemed
 * compare it with Done themselves.
 */
using static Lockwork.Game.Screens.AnswerRow;

namespace Lockwork.Game.Screens;

// Answers to console commands.
public sealed partial class ConsoleCommands
{
    /// <summary>
    /// Lambdas here run when an answer is handled, so FindAnsweredItem searches the catalogue as it
    /// is then, not as it was when the table was built.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        OnSuccess(ServerRequestKind.GrantAllItems, answer => ItemsGranted(answer, null)),
        OnSuccess(ServerRequestKind.GrantItem, answer => ItemsGranted(answer, app.Items.FindAnsweredItem(answer))),
        OnSuccess(ServerRequestKind.GrantPoints, PointsGranted),
        OnSuccess(ServerRequestKind.GrantCurrency, PointsGranted),
        On(ServerRequestKind.FinishItem, ItemFinished),
        Nothing(ServerRequestKind.AdminValues),
        OnSuccess(ServerRequestKind.RefillRate, RefillRateArrived),
        On(ServerRequestKind.PublishVersion, VersionPublished),
        Told(ServerRequestKind.ShowItem),
        Told(ServerRequestKind.HideItem),
        On(ServerRequestKind.SwitchAccount, AccountSwitched),
        BackThen(On(ServerRequestKind.RedeemCode, CodeRedeemed)),
        OnSuccess(ServerRequestKind.RedeemBonus, BonusRedeemed),
    ];

    private AnswerRow Told(ServerRequestKind kind) => On(kind, TellResult);

    /// <summary>
    /// Needs an answer that still carries its request, for the kind is read from there. A code
    /// other than Done reads as "refused".
    /// </summary>
    private void TellResult(KeyValueArg answer) =>
        DevConsole.Log($"{answer.Request!.Kind}: {(answer.GetInt(Keys.Result) == AnswerCode.Done ? "done" : "refused")}. {app.LastAnswerText}");

    private void RefillRateArrived(KeyValueArg answer)
    {
        app.Profile.LoadRefillRate(answer);
        DevConsole.Log("Refill rate: " + answer.GetString(Keys.RefillRate));
    }

    private void ItemsGranted(KeyValueArg answer, WeaponModel? item)
    {
        app.Profile.TakeOwnedItems(answer);
        app.Items.LogUsableItems();
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
        // Without an item, as after GrantAllItems, -1 goes in place of an id.
        app.Items.ShowCatalogue(item?.Id ?? -1, atOnce: false, centre: true, remember: true);
        app.Server.RefreshProfile();
    }

    private void PointsGranted(KeyValueArg answer)
    {
        app.Players.TakeCounters(answer);
        app.Bars.BuildHeaderBar();
        DevConsole.Log($"{app.Profile.Points} points, {app.Profile.ThirdCounter} coins, {app.Profile.SecondCounter} tokens");
    }

    private void ItemFinished(KeyValueArg answer)
    {
        app.Items.ApplyItemFlags(answer, verbose: true);
        if (app.Items.FindAnsweredItem(answer) is { } item) app.Items.ShowCatalogue(item.Id, atOnce: false, centre: true, remember: true);
    }

    private void VersionPublished(KeyValueArg answer)
    {
        // The status text changes only once the server has accepted the version; the result is
        // logged either way.
        if (answer.GetInt(Keys.Result) == AnswerCode.Done) DevConsole.Instance.SetStatusText(AppController.AppVersion);
        TellResult(answer);
    }

    private void AccountSwitched(KeyValueArg answer)
    {
        // After a refusal the session stays as it was, and the console stays open to show the
        // reason.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done)
        {
            TellResult(answer);
            return;
        }
        DevConsole.Deactivate();
        app.SignIn.ResetSession(ScreenId.SignInForm, forget: false);
    }

    private void CodeRedeemed(KeyValueArg answer)
    {
        // Logged before the check, so that a refusal is told too.
        TellResult(answer);
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        app.Players.TakeNames(answer);
        app.Profile.TakeOwnedItems(answer);
        // Ids come separated by commas; one that the catalogue doesn't know is logged as its bare
        // number.
        foreach (int id in answer.GetIntList(Keys.Items, ',')) DevConsole.Log(app.Items.GetItem(id)?.ToString() ?? Pairs.Text(id));
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
    }

    private void BonusRedeemed(KeyValueArg answer)
    {
        app.Profile.TakeOwnedItems(answer);
        app.Players.TakeCounters(answer);
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
        app.Bars.BuildHeaderBar();
        DevConsole.Log($"{app.Profile.ThirdCounter} coins, {app.Profile.SecondCounter} tokens");
    }
}
