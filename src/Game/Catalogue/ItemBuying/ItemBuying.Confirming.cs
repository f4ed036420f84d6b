namespace Lockwork.Game.Catalogue;

// Some controls cost something, and ask before they act.
public sealed partial class ItemBuying
{
    /// <summary>The player has agreed: the next try acts.</summary>
    public bool ConfirmedOnce { get; set; }

    /// <summary>The control that asks.</summary>
    public ElementId PendingElement { get; set; } = ElementId.None;

    /// <summary>What it costs.</summary>
    private int PendingCost { get; set; }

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
}
