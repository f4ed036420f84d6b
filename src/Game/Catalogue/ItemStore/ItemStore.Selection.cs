using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// The item that the player has chosen, on the map and on its page. The next start begins with it.
public sealed partial class ItemStore
{
    internal const string LastItemKey = "last_item", ItemPageOpenKey = "item_page_open";

    /// <summary>Added to an item's id in the usage statistics.</summary>
    internal const int OpenedItemStat = 10000;

    /// <summary>In place of another player's id.</summary>
    private const string OwnProfile = "-1";

    /// <summary>-1 while none was chosen.</summary>
    public int SelectedItemId { get; set; } = -1;

    /// <summary>Waits for the own profile to come back.</summary>
    private AfterLoginAction? PendingProfileAction { get; set; }

    /// <summary>The frame in which a level of the shooting range was left: its last press must not choose an item.</summary>
    private int LevelLeftFrame { get; set; } = -1;

    internal void LevelLeft() => LevelLeftFrame = Host.Clock.Frame;

    internal void SelectNone() => SelectedItemId = -1;

    internal void SelectAndRemember(int itemId)
    {
        SelectedItemId = itemId;
        RememberLastItem(itemId);
    }

    public WeaponModel? GetSelectedItem() => GetItem(SelectedItemId);

    public void SetHintedItem(int id) => WeaponModel.HintedItem = GetItem(id);

    /// <summary>Opens the page of an item.</summary>
    /// <param name="immediate">Without a fade.</param>
    /// <param name="record">The next start opens it again.</param>
    /// <param name="leadsToList">The way home leads on to the list of all items.</param>
    public void SelectItem(int itemId, bool immediate, bool centreOnMap, bool record, bool leadsToList)
    {
        if (LevelLeftFrame == Host.Clock.Frame) return;
        try
        {
            AppLog.RecordCheckpoint(11376);
            if (record && app.VisitedPlayerId < 0) RememberLastItem(itemId);
            if (itemId < 0) return;
            WeaponModel item = GetItem(itemId) ?? throw new InvalidOperationException($"No item has the id {itemId}.");
            SelectedItemId = itemId;
            app.Map.ShowSecond(item.IsAltCatalogue);
            if (centreOnMap) CentreMapOn(item, immediate);
            app.Page.BeginWithPictures();
            AppLog.RecordCheckpoint(11395);
            if (immediate) app.ShowScreen(ScreenId.ItemPage, force: true);
            else app.ShowScreenWithTransition(ScreenId.ItemPage, force: true);
            HomeScreenAction.PushAfterHome = leadsToList;
            AppLog.RecordCheckpoint(11405);
        }
        catch (Exception e)
        {
            UiManager.Report(11410, e);
        }
    }

    /// <summary>Opens an item's page behind a fade.</summary>
    /// <param name="share">Offers to share it then.</param>
    public void QueueOpenItem(int itemId, bool share)
    {
        if (GetItem(itemId) == null) return;
        SelectedItemId = itemId;
        app.Map.RefreshCatalogueStates(refreshWidgets: true);
        ScreenRenderer.StartTransition(new ControllerAction(itemId, advance: itemId == Tutorial.Item && app.Tutorial.Step == Tutorial.BuyStep, share));
    }

    /// <summary>A tile was clicked. On somebody else's map the own collection comes back first.</summary>
    public void SelectItemFromMap(int itemId)
    {
        if (app.VisitedPlayerId < 0) SelectItem(itemId, immediate: false, centreOnMap: true, record: true, leadsToList: false);
        else ReturnToOwnProfile(new ShowCatalogueAction(itemId));
    }

    public void ReturnToOwnProfile(AfterLoginAction? action)
    {
        PendingProfileAction = action;
        app.PushScreen(ScreenId.ReturningToOwnProfile);
        app.Server.PostServerRequest(ServerRequestKind.VisitPlayer, (Keys.Id, OwnProfile));
    }

    /// <summary>The collection that was asked for shows.</summary>
    internal void ProfileShown()
    {
        AfterLoginAction? action = PendingProfileAction;
        PendingProfileAction = null;
        action?.Run();
    }

    /// <summary>Moves the map to an item, or shows the map when there is no such item.</summary>
    /// <param name="atOnce">Without a glide.</param>
    /// <param name="remember">Without an item the next start opens none.</param>
    public void ShowCatalogue(int itemId, bool atOnce, bool centre, bool remember)
    {
        if (LevelLeftFrame == Host.Clock.Frame) return;
        try
        {
            SelectedItemId = itemId;
            if (remember && itemId <= 0 && app.VisitedPlayerId < 0) RememberLastItem(itemId);
            if (itemId < 0 || GetItem(itemId) is not { } item)
            {
                app.ShowScreen(ScreenId.Catalogue);
                return;
            }
            if (app.Map.ShowSecond(item.IsAltCatalogue)) app.MainScreen.RebuildScreens(reset: true);
            if (centre) CentreMapOn(item, atOnce);
        }
        catch (Exception e)
        {
            UiManager.Report(11370, e);
        }
    }

    /// <summary>On the map, also from another firearm's page.</summary>
    public void ShowProfileItem()
    {
        if (app.CurrentScreen == ScreenId.ItemPage) app.ShowScreen(ScreenId.Catalogue);
        ShowCatalogue(app.Profile.CurrentItemId, atOnce: true, centre: true, remember: true);
    }

    public void OpenCatalogueOrIntro()
    {
        if (app.Account.HasFirstItemToChoose || app.Tutorial.Step == 0 && app.Profile.CurrentItemId == 0)
        {
            app.PushScreen(ScreenId.ChooseFirstItem);
            return;
        }
        ShowCatalogue(app.Profile.CurrentItemId, atOnce: true, centre: true, remember: true);
        app.Results.StartTutorialItem();
    }

    /// <param name="itemId">0 or below: the next start opens none.</param>
    public void RememberLastItem(int itemId)
    {
        if (itemId > 0 && itemId != Util.GetInt(LastItemKey)) Util.QueueStat((UsageStatId)(itemId + OpenedItemStat));
        Util.SetInt(LastItemKey, itemId);
    }

    internal void CentreMapOn(WeaponModel item, bool immediate)
    {
        if (item is { IsAccessible: true, MapTile: not null }) app.Map.PanMapTo(item, immediate);
    }
}
