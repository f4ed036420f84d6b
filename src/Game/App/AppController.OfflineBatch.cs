namespace Lockwork.Game.App;

// Fetches every item that the player may use, one after the other, for play without a server.
public partial class AppController
{
    private int batchNext, batchDone, batchTotal;
    private bool batchRuns;

    /// <summary>The item before has arrived, and the next may be asked for.</summary>
    public bool BatchStepDue { get; set; }

    /// <param name="total">As many items will be fetched.</param>
    public void StartBatch(int total)
    {
        (batchNext, batchDone, batchTotal, batchRuns) = (0, 0, total, true);
        PushScreen(ScreenId.UsableItems);
        BatchStepDue = true;
    }

    /// <summary>No further item is asked for.</summary>
    public void CancelBatch()
    {
        if (batchRuns) FinishBatch();
    }

    /// <summary>Not for the range, not with the game, and the player's own.</summary>
    public bool IsForBatch(WeaponModel item) =>
        !item.IsFree && !item.HasInfoFlag40 && !item.IsUnavailable && CanUseItem(ownProfileOnly: true, item.Id, allowUnlockSwitch: true, force: true);

    /// <param name="variant">0 and 1 say what is fetched of each item; -1 its model.</param>
    public void ShowBatchProgress(int variant)
    {
        UiManager gui = UiManager.Instance;
        string key = variant switch { 0 => "batch_pages", 1 => "batch_pictures", _ => "batch_models" };
        string title = Util.FormatText(gui.Translate(key), batchDone, batchTotal);
        gui.ShowProgressPopup(UiManager.Finished(title), ItemAtPosition(batchNext - 1)?.DisplayName ?? "", "cancel", ElementId.CancelBatch);
    }

    private void StepOfflineBatch()
    {
        if (!batchRuns || !BatchStepDue) return;
        BatchStepDue = false;
        while (ItemAtPosition(batchNext) is { } item)
        {
            batchNext++;
            if (!IsForBatch(item)) continue;
            batchDone++;
            ShowBatch();
            DevConsole.LogPlain($"Fetching {item.Key}, {batchDone} of {batchTotal}");
            PostServerRequest(ServerRequestKind.OpenItem, [Keys.Item, Keys.View], [item.Key, Keys.StoreOnly]);
            return;
        }
        FinishBatch();
    }

    private void FinishBatch()
    {
        batchRuns = false;
        ResponseCache?.Save();
        ShowBatch();
    }

    /// <summary>What is being fetched, then how many items there are now.</summary>
    internal void ShowBatch()
    {
        UiManager gui = UiManager.Instance;
        gui.ClosePopup(force: true);
        if (batchRuns)
        {
            if (batchDone > 0) ShowBatchProgress(-1);
            return;
        }
        string text = Util.FormatText(gui.Translate("batch_done_text"), batchDone);
        gui.ShowSpriteDialog(0, 0, "batch_done_title", UiManager.Finished(text), IconGridAtlas, (int)DialogIcon.Success, ["ok"]);
    }
}
