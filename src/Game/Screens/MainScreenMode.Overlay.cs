/*
 * Gives chosen controls of the main screens their skins and draws what lies above the controls.
 * The skins are static and shared by the controls that GetSkin assigns them to. The overlay needs
 * the controller for its own additions, but the base overlay is drawn without it too.
 */
namespace Lockwork.Game.Screens;

// What is drawn over the controls, and how some of them look.
public sealed partial class MainScreenMode
{
    private static readonly ThemeColorSkin storeSkin = new();
    private static readonly DarkPanelSkin foldSkin = new();
    private static readonly HighlightButtonSkin newsSkin = new(new(0xFF4466FF, 0xFF202040), new(0xFF3FA05A, 0xFF16361F));

    /// <summary>
    /// The ranges compare the numeric values of ElementId, so an element moved or added inside one
    /// changes which controls get the menu skin. Null means no skin from here.
    /// </summary>
    public override ControlSkin? GetSkin(ElementId element) => element switch
    {
        (>= ElementId.ViewStripAndAssemble and <= ElementId.ItemLink) or ElementId.ItemWebPage or ElementId.Buy or ElementId.BuyOtherPrice
            or ElementId.TryItem or ElementId.SearchFromPage or ElementId.BackToCatalogue or (>= ElementId.NewestItems and <= ElementId.ByMaker)
            or ElementId.OwnItems or ElementId.SecondCatalogue or (>= ElementId.WatchTimedStrip and <= ElementId.WatchSpeedDrill)
            or ElementId.WatchDrills or ElementId.PlaySecondCatalogue => MainDialogs.MenuSkin,
        ElementId.StoreFromThirdCounter or ElementId.StoreFromSecondCounter => storeSkin,
        ElementId.FoldBottomBar => foldSkin,
        ElementId.ShareNewsPicture or ElementId.OpenAnnouncedItem => newsSkin,
        _ => null,
    };

    public override void DrawOverlay()
    {
        if (AppController.Instance is { } app)
        {
            if (AppController.ShowScreensVariable.GetBool()) app.DrawScreenNames();
            try
            {
                if (Gui.IsPopupOpen) Gui.SetProgress(100 * app.DownloadProgress);
            }
            catch (Exception e)
            {
                // The exception is reported and goes no further, so the base overlay below is
                // still drawn.
                app.ReportError(1116, e.ToString());
            }
        }
        base.DrawOverlay();
    }
}
