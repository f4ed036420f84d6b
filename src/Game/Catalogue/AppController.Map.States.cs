/*
 * Gives each available item a starting state, joins neighbours in both directions, then lets
 * states spread along those links through a queue. The tiles, links and map bounds shown follow
 * from the result, so they are updated last. An answer that unlocks something runs it all again.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// What of the map the player sees already, and what can be used.
public partial class AppController
{
    /// <summary>Finds out which items show and which can be used.</summary>
    public void RefreshCatalogueStates(bool refreshWidgets)
    {
        if (Catalogue == null) return;
        ItemState other = (VisitedProfile ?? Profile).HasFlagM ? ItemState.Open : ItemState.Unknown;
        var open = new Queue<WeaponModel>(Catalogue.Count);
        foreach (WeaponModel item in Catalogue.Values)
        {
            item.ForgetBundle();
            if (item.IsUnavailable)
            {
                // Null keeps the item out of the links: LinkBothWays skips such neighbours. Its
                // state stays as it was.
                item.LinkedItems = null;
                continue;
            }
            item.State = CanUseItem(ownProfileOnly: false, item.Id, allowUnlockSwitch: true, force: false) ? ItemState.Usable : other;
            (item.LinkedItems ??= []).Clear();
            open.Enqueue(item);
        }
        // Needs a loop of its own: linking also writes to the neighbour's list, which a later
        // Clear would empty.
        foreach (WeaponModel item in open) LinkBothWays(item);
        while (open.TryDequeue(out WeaponModel? item)) item.PropagateState(open);
        ShowRevealedItems();
        if (refreshWidgets) PlaceTiles();
        // The page shows locks and prices by these states.
        PageItemId = -1;
    }

    private void LinkBothWays(WeaponModel item)
    {
        foreach (int id in item.MapLinks)
        {
            if (GetItem(id) is not { LinkedItems: not null } other) continue;
            item.LinkedItems!.Add(other);
            other.LinkedItems.Add(item);
        }
    }

    private void ShowRevealedItems()
    {
        bool all = ShowAllTilesSwitch.IsNonZero();
        mapExtent = new(0, 0, -1, -1);
        foreach (WeaponModel item in mapItems)
        {
            item.MapTile!.Visible = all || item.IsRevealed;
            if (item.MapTile.Visible) Util.UnionRect(ref mapExtent, new Rect(item.MapX, item.MapY, 1, 1));
        }
        mapRoom = mapExtent;
        // Adds the extent mirrored about the own tile, which puts that tile in the middle. With
        // MapX 2 and an extent from 0 to 10, the mirror runs from -5 to 5, and the union from -5
        // to 10 has its middle at 2.5.
        if (GetItem(Profile.CurrentItemId) is { MapTile.Visible: true } own)
            Util.UnionRect(ref mapRoom, new Rect(2 * own.MapX + 1 - mapExtent.Right, 2 * own.MapY + 1 - mapExtent.Bottom, mapExtent.Width, mapExtent.Height));
        foreach (MapLinkWidget link in mapLinks) link.OwnerControl.Visible = link.IsLinkShown;
        RefreshZoomButtons();
        UiManager.Instance.InvalidateLayout();
    }

    /// <summary>A result can open further items.</summary>
    public void ApplyItemUnlockChanges(string changes, KeyValueArg answer)
    {
        // Only the first word of each part between semicolons counts; without an unlock nothing is
        // refreshed.
        if (!Array.Exists(changes.Split(';'), change => change.Trim().Split(' ')[0] == Keys.Unlock)) return;
        if (answer.GetHexBytes(Keys.Owned) is { } owned) Profile.UnlockedItems = owned;
        RefreshProfile();
        RefreshCatalogueStates(refreshWidgets: true);
    }
}
