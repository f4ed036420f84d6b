namespace Lockwork.Game.Online;

/// <summary>Fetches every usable firearm for play without a server.</summary>
public sealed partial class OfflineBatch(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private int batchNext, batchDone, batchArrived, batchTotal;
    private bool batchCancelled, batchEnded;

    /// <summary>The item before has arrived, and the next may be asked for.</summary>
    private bool BatchStepDue { get; set; }

    /// <param name="total">As many items will be fetched.</param>
    public void StartBatch(int total)
    {
        (batchNext, batchDone, batchArrived, batchTotal, batchCancelled, batchEnded) = (0, 0, 0, total, false, false);
        app.PushScreen(ScreenId.UsableItems);
        BatchStepDue = true;
    }

    /// <summary>No further item is asked for.</summary>
    public void CancelBatch() => batchCancelled = BatchStepDue = true;

    /// <summary>All that could be opened with a server, but for the range.</summary>
    public bool IsForBatch(WeaponModel item) =>
        !item.IsFree && !item.HasInfoFlag40 && !item.IsUnavailable && app.Items.CanUseItem(ownProfileOnly: true, item.Id, allowUnlockSwitch: true, force: true);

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
            app.Server.PostServerRequest(ServerRequestKind.OpenItem, [Keys.Item, Keys.View, Keys.Texts], [item.Key, Keys.StoreOnly, Keys.SendTexts]);
            return;
        }
        FinishBatch();
    }

    private void FinishBatch()
    {
        UiManager.Instance.ClosePopup(force: true);
        ServerTalk.ResponseCache?.Save();
        batchEnded = true;
        app.ShowScreen(ScreenId.UsableItems, force: true);
    }
}
