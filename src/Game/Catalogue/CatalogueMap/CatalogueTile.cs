using System.Numerics;
using Lockwork.Engine.Input;

namespace Lockwork.Game.Catalogue;

/// <summary>A firearm on the map. A click opens its page; a drag moves the map, not the tile.</summary>
public sealed class CatalogueTile(WeaponModel item) : UiWidget
{
    private bool pressed;

    /// <summary>Where the item lay before a developer began to drag it; null while nobody does.</summary>
    private Vector2? draggedFrom;

    private static AppController Controller => AppController.Instance!;

    /// <summary>All that are in sight are drawn together.</summary>
    public override void Draw() => MapCardsWidget.Add(item);

    public override bool OnPress()
    {
        pressed = Gui.Input.PressedThisFrame;
        return !pressed && Controller.Map.IsMapEditable && Edit();
    }

    /// <summary>With the second button: Shift joins the item with the chosen one, S changes their places, else it can be dragged.</summary>
    private bool Edit()
    {
        DevConsole.PrintForced(item.Key);
        WeaponModel? chosen = Controller.Items.GetSelectedItem();
        bool joins = InputFacade.IsKeyHeld(Key.LeftShift) || InputFacade.IsKeyHeld(Key.RightShift);
        if (joins || InputFacade.IsKeyHeld(Key.S))
        {
            if (chosen == null || chosen == item) AppLog.LogError("Choose another item first");
            else if (joins) Controller.Map.ToggleMapLink(item, chosen);
            else Controller.Map.SwapItems(item, chosen);
            return false;
        }
        Controller.Items.ShowCatalogue(item.Id, atOnce: true, centre: false, remember: false);
        draggedFrom = new(item.MapX, item.MapY);
        return true;
    }

    public override void OnDrag(Vector2 delta)
    {
        if (draggedFrom != null) Controller.Map.DragItem(item, ScreenRenderer.PointerPosition);
    }

    private void Drop(Vector2 from)
    {
        draggedFrom = null;
        if (Controller.Map.FindItemAtMapCell(item.MapX, item.MapY, item, item.IsAltCatalogue) != null) Controller.Map.PlaceItemAt(item, from.X, from.Y);
        else if (from != new Vector2(item.MapX, item.MapY)) Controller.Map.TakeEditedMap();
    }

    public override void OnRelease()
    {
        if (draggedFrom is { } from) Drop(from);
        if (!pressed || Gui.Input.DragDistanceMm >= GameDefs.TapThreshold || Controller.Map.StoppedByPress) return;
        if (!item.IsAccessible)
        {
            if (Controller.VisitedPlayerId < 0) SayFarOff();
            return;
        }
        switch (item.Id)
        {
            case WeaponModel.ToSecondMap or WeaponModel.ToFirstMap:
                ScreenRenderer.StartTransition(new CatalogueTileAction(item.Id == WeaponModel.ToSecondMap));
                break;
            case < WeaponModel.FirstSpecialId:
                Controller.Items.SelectItemFromMap(item.Id);
                break;
        }
    }

    /// <summary>Above the bottom bar: the tutorial's hint has the upper corner.</summary>
    private static void SayFarOff()
    {
        const int fromBottom = 90;
        Gui.ShowToast(Gui.Translate("item_far_off"), HorizontalAnchor.Centre, -1, ScreenRenderer.ScreenHeight - fromBottom, ScreenRenderer.ScreenWidth / 2,
            ControlFlags.Shadow, seconds: 4, LayerId.GestureHint, marginX: 20, marginY: 10, ToastMode.Replace);
    }
}

/// <summary>To the other of the two maps.</summary>
public sealed class CatalogueTileAction(bool second) : ScreenAction
{
    public override void RunAction()
    {
        Controller.Map.ShowSecond(second);
        if (second) Util.QueueStat(UsageStatId.SecondMapOpened);
        Controller.Items.ShowCatalogue(-1, atOnce: true, centre: false, remember: false);
        Controller.MainScreen.RebuildScreens(reset: true);
    }
}
