namespace Lockwork.Game.Catalogue;

/// <summary>A firearm on the map. A click opens its page; a drag moves the map, not the tile.</summary>
public sealed class CatalogueTile(WeaponModel item) : UiWidget
{
    private const int ToSecondMap = 1000, ToFirstMap = 1001;

    private bool pressed;

    private static AppController Controller => AppController.Instance!;

    /// <summary>All that are in sight are drawn together.</summary>
    public override void Draw() => MapCardsWidget.Add(item);

    public override bool OnPress()
    {
        pressed = Gui.PressedThisFrame;
        return false;
    }

    public override void OnRelease()
    {
        if (!pressed || Gui.DragDistanceMm >= GameDefs.TapThreshold || !item.IsAccessible || Controller.PressStoppedMap) return;
        switch (item.Id)
        {
            case ToSecondMap or ToFirstMap:
                ScreenRenderer.StartTransition(new CatalogueTileAction(item.Id == ToSecondMap));
                break;
            case < WeaponModel.FirstSpecialId:
                Controller.SelectItemFromMap(item.Id);
                break;
        }
    }
}

/// <summary>To the other of the two maps.</summary>
public sealed class CatalogueTileAction(bool second) : ScreenAction
{
    public override void RunAction()
    {
        Controller.SecondMapShown = second;
        if (second) Util.QueueStat(UsageStatId.SecondMapOpened);
        Controller.ShowCatalogue(-1, pan: true, centre: false, flag: false);
        Controller.MainScreen.RebuildScreens(reset: true);
    }
}
