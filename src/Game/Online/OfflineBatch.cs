using Lockwork.Engine.Assets;
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Online;

/// <summary>Fetches every firearm that could be opened, for play without a server.</summary>
public sealed class OfflineBatch(AppController app)
{
    private const int AnswersToSave = 20;

    internal ScreenRow[] Screens => [Window(ScreenId.UsableItems, ShowBatch)];

    private int batchNext, batchDone, batchArrived, batchTotal;
    private bool batchCancelled, batchEnded;

    /// <summary>Since the game began.</summary>
    private int answeredItems;

    /// <summary>The item before has arrived, and the next may be asked for.</summary>
    private bool BatchStepDue { get; set; }

    /// <summary>The player waits for it, and hasn't cancelled it.</summary>
    internal bool IsRunning => app.CurrentScreen == ScreenId.UsableItems && !batchEnded;

    /// <summary>All that could be opened with a server, but for the range.</summary>
    public bool IsForBatch(WeaponModel item) =>
        !item.IsFree && !item.HasInfoFlag40 && !item.IsUnavailable && app.Items.CanUseItem(ownProfileOnly: true, item.Id, allowUnlockSwitch: true, force: true);

    /// <param name="total">As many items will be fetched.</param>
    public void StartBatch(int total)
    {
        (batchNext, batchDone, batchArrived, batchTotal, batchCancelled, batchEnded) = (0, 0, 0, total, false, false);
        app.PushScreen(ScreenId.UsableItems);
        BatchStepDue = true;
    }

    /// <summary>No further item is asked for.</summary>
    public void CancelBatch() => batchCancelled = BatchStepDue = true;

    internal void StepOfflineBatch()
    {
        if (batchEnded || !BatchStepDue) return;
        BatchStepDue = false;
        while (!batchCancelled && app.Items.ItemAtPosition(batchNext) is { } item)
        {
            batchNext++;
            if (!IsForBatch(item)) continue;
            batchDone++;
            ShowBatchProgress();
            DevConsole.LogPlain($"Fetching {item.Key}, {batchDone} of {batchTotal}");
            app.Server.PostServerRequest(ServerRequestKind.OpenItem, (Keys.Item, item.Key), (Keys.View, Keys.StoreOnly), (Keys.Texts, Keys.SendTexts));
            return;
        }
        FinishBatch();
    }

    /// <summary>The model is fetched, to be there without a server.</summary>
    public void ApplyItemBundleAnswer(KeyValueArg answer)
    {
        DevConsole.LogPlain("Fetching " + answer.GetString(Keys.Item));
        if (app.Items.FindAnsweredItem(answer) is { } item && answer.Contains(Keys.ItemTotal)) item.Counter.Set(answer.GetInt(Keys.ItemTotal));
        if (answer.GetInt(Keys.Statistics) == 1) app.Items.ApplyItemStats(answer);
        if (app.StartBundleDownload(answer.GetString(Keys.Archive), "model", OnStoredModelLoaded, answer) == null) ContinueBatch();
        if (++answeredItems % AnswersToSave == 0) ServerTalk.ResponseCache?.Save();
    }

    /// <summary>A model is there for play without a server; the next one may follow.</summary>
    private void OnStoredModelLoaded(string address, Engine.Assets.AssetArchive? archive, object? state, string? error)
    {
        if (archive == null) DevConsole.LogPlain($"{address} didn't arrive: {error}");
        else
        {
            batchArrived++;
            // It is on the disk now, which is all that was wanted.
            archive.Unload();
        }
        ContinueBatch();
    }

    /// <summary>While the player waits for all models, the next one is asked for.</summary>
    internal void ContinueBatch() => BatchStepDue = app.CurrentScreen == ScreenId.UsableItems;

    private void FinishBatch()
    {
        UiManager.Instance.ClosePopup(force: true);
        ServerTalk.ResponseCache?.Save();
        batchEnded = true;
        app.ShowScreen(ScreenId.UsableItems, force: true);
    }

    /// <summary>Which item is on its way, and in the end how many have arrived.</summary>
    private void ShowBatch()
    {
        if (batchEnded) ShowBatchEnd();
        else if (batchNext > 0) ShowBatchProgress();
    }

    private void ShowBatchProgress()
    {
        UiManager gui = UiManager.Instance;
        gui.ClosePopup(force: true);
        string title = Util.FormatText(gui.Translate("batch_models"), batchDone, batchTotal);
        gui.ShowProgressPopup(UiManager.Finished(title), app.Items.ItemAtPosition(batchNext - 1)?.DisplayName ?? "", "cancel", ElementId.CancelBatch);
    }

    private void ShowBatchEnd()
    {
        UiManager gui = UiManager.Instance;
        string text = Util.FormatText(gui.Translate("batch_done_text"), batchArrived);
        gui.ShowSpriteDialog(0, 0, "batch_done_title", UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Success, ["ok"]);
    }
}
