namespace Lockwork.Game.Catalogue;

// Some views cost something, and ask before they open.
public sealed partial class ItemBuying
{
    /// <summary>The player has agreed: the next try acts.</summary>
    public bool ConfirmedOnce { get; set; }

    /// <summary>The control that asks.</summary>
    public ElementId PendingElement { get; private set; } = ElementId.None;

    /// <summary>What it costs.</summary>
    private int PendingCost { get; set; }

    /// <summary>What the control does that asks first.</summary>
    private string PendingElementText() => UiManager.Instance.FindControl(PendingElement)?.Text ?? "";

    /// <summary>False for a control that isn't there, or that has to ask first.</summary>
    public bool CheckControlAllowed(ElementId element)
    {
        if (UiManager.Instance.FindControl(element) is not { } control) return false;
        var marks = (MenuRowMarks)control.UserFlags;
        if ((marks & MenuRowMarks.Locked) == 0)
        {
            control.UserFlags = (uint)(marks & ~MenuRowMarks.Guide);
            return true;
        }
        if (ConfirmedOnce)
        {
            ConfirmedOnce = false;
            return true;
        }
        PendingElement = element;
        PendingCost = Tuning.AllViewsPrice;
        app.PushScreen(app.Items.GetSelectedItem()?.IsBrowsableOrFree == true ? ScreenId.ConfirmFreeUnlock : ScreenId.ConfirmPaidUnlock);
        return false;
    }

    private void ActivatePendingControl()
    {
        if (Gui.FindControl(PendingElement) is { } control) control.UserFlags &= ~(uint)MenuRowMarks.Locked;
        app.Click(PendingElement);
    }

    /// <summary>The view that had to be paid for first.</summary>
    private void BuyPendingUnlock()
    {
        if (app.Items.GetSelectedItem() is not { } item) return;
        if (app.Profile.ThirdCounter < PendingCost)
        {
            app.PushScreen(ScreenId.CantAfford);
            return;
        }
        string[] keys = [Keys.Item, Keys.Id, Keys.Once], values = [Pairs.Text(item.Id), PlatformServices.PlayerId, Results.NewOnce()];
        if (!app.OfflineMode)
        {
            app.PushScreen(ScreenId.BuyingUnlock);
            app.Server.PostServerRequest(ServerRequestKind.BuyUnlock, keys, values);
            return;
        }
        app.Server.LogOfflineRequest(ServerRequestKind.BuyUnlock, keys, values);
        app.Profile.Gain(-PendingCost, 0);
        item.ProgressBits |= 1u << Statistic.Unlocked;
        app.Bars.RefreshProfileCaption();
        app.Server.RefreshProfile();
        ShowUnlocked(item);
    }

    private void UnlockBought(KeyValueArg answer)
    {
        bool stored = answer.Request!.GetValue(Keys.Logged).Length > 0;
        if (!stored) app.Back();
        app.Players.TakeCounters(answer);
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || app.Items.FindAnsweredItem(answer) is not { } item)
        {
            if (!stored) app.TellRefusal();
            return;
        }
        item.ProgressBits = answer.GetUInt(Keys.Bits, item.ProgressBits);
        if (!stored) ShowUnlocked(item);
    }

    /// <summary>The item's page anew, where the view that the player wanted opens now.</summary>
    private void ShowUnlocked(WeaponModel item)
    {
        Gui.ClearAllControls();
        app.Items.SelectItem(item.Id, immediate: false, centreOnMap: true, record: true, leadsToList: false);
        ShowScreenAction.RunPendingControl = true;
    }
}
