/*
 * Works out each item's state from what the player can use, lets the states spread along the map's
 * links, and derives from them which tiles and lines show and how far the map extends.
 * RefreshCatalogueStates runs these steps in order, as each reads what the one before left in the
 * items. Unlocks come back through the same refresh.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// What of the map the player sees already, and what can be used.
public sealed partial class CatalogueMap
{
    /// <summary>Finds out which items show and which can be used.</summary>
    public void RefreshCatalogueStates(bool refreshWidgets)
    {
        if (app.Items.Catalogue == null) return;
        ItemState other = (app.VisitedProfile ?? app.Profile).HasFlagM ? ItemState.Open : ItemState.Unknown;
        var open = new Queue<WeaponModel>(app.Items.Catalogue.Count);
        foreach (WeaponModel item in app.Items.Catalogue.Values)
        {
            item.ForgetBundle();
            if (item.IsUnavailable)
            {
                // Null keeps the item out of the links: LinkBothWays passes over it.
                item.LinkedItems = null;
                continue;
            }
            item.State = app.Items.CanUseItem(ownProfileOnly: false, item.Id, allowUnlockSwitch: true, force: false) ? ItemState.Usable : other;
            (item.LinkedItems ??= []).Clear();
            open.Enqueue(item);
        }
        // Waits until all lists are emptied, since each link also fills the other item's list.
        foreach (WeaponModel item in open) LinkBothWays(item);
        while (open.TryDequeue(out WeaponModel? item)) item.PropagateState(open);
        ShowRevealedItems();
        if (refreshWidgets) PlaceTiles();
        // Locks and prices follow from these states.
        app.Page.BuildAnew();
    }

    private void LinkBothWays(WeaponModel item)
    {
        foreach (int id in item.MapLinks)
        {
            if (app.Items.GetItem(id) is not { LinkedItems: not null } other) continue;
            item.LinkedItems!.Add(other);
            other.LinkedItems.Add(item);
        }
    }

    private void ShowRevealedItems()
    {
        bool all = ShowAllTilesSwitch.IsNonZero();
        // A negative width means that nothing shows yet; SpringBack then leaves the map alone.
        extent = new(0, 0, -1, -1);
        foreach (WeaponModel item in items)
        {
            item.MapTile!.Visible = all || item.IsRevealed;
            if (item.MapTile.Visible) Util.UnionRect(ref extent, new Rect(item.MapX, item.MapY, 1, 1));
        }
        room = extent;
        // Adds the extent mirrored through the own item's cell, which puts that item in the
        // middle: columns 0 to 10 with the item at 2 give -5 to 10, around 2.5.
        if (app.Items.GetItem(app.Profile.CurrentItemId) is { MapTile.Visible: true } own)
            Util.UnionRect(ref room, new Rect(2 * own.MapX + 1 - extent.Right, 2 * own.MapY + 1 - extent.Bottom, extent.Width, extent.Height));
        foreach (MapLinkWidget link in links) link.OwnerControl.Visible = link.IsLinkShown;
        RefreshZoomButtons();
        UiManager.Instance.Input.InvalidateLayout();
    }

    /// <summary>A result can open further items.</summary>
    public void ApplyItemUnlockChanges(string changes, KeyValueArg answer)
    {
        // Only the first word of each part between semicolons is compared.
        if (!Array.Exists(changes.Split(';'), change => change.Trim().Split(' ')[0] == Keys.Unlock)) return;
        app.Profile.TakeOwnedItems(answer);
        app.Server.RefreshProfile();
        RefreshCatalogueStates(refreshWidgets: true);
    }
}
