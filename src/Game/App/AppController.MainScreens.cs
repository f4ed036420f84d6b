using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// The map, an item's page, and what lies between a page and its model.
public partial class AppController
{
    private const string ItemPageShownKey = "item_page_shown";

    internal void BuildCatalogue()
    {
        AppLog.RecordCheckpoint(4015);
        Util.SetInt(ItemPageShownKey, 0);
        BuildItemMap();
        AppLog.RecordCheckpoint(4017);
        UiManager.Instance.CloseLayer(LayerId.ItemPage);
        AppLog.RecordCheckpoint(4019);
        BuildHeaderBar();
        AppLog.RecordCheckpoint(4023);
        AppLog.RecordCheckpoint(4034);
    }

    internal void BuildItemPage()
    {
        Util.SetInt(ItemPageShownKey, 1);
        if (GetSelectedItem() == null)
        {
            ShowScreen(ScreenId.Catalogue);
            return;
        }
        ShowItemPage(addToHistory: true);
        AppLog.RecordCheckpoint(4008);
    }

    /// <summary>The firearm's picture, its name above.</summary>
    internal void BuildLoadingScreen()
    {
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        LoadItemAssets(ModelItem, forced: false);
        if (ModelItem is not { } item) return;
        gui.CreateLabel(ElementId.Automatic, (0, 40, ScreenRenderer.ScreenWidth, 60), UiManager.Finished(item.GetTitle()), Color.White,
            ControlFlags.Centred | ControlFlags.Huge | ControlFlags.Bold);
    }

    /// <summary>The model draws itself; this brings what lies over it.</summary>
    internal void BuildSceneScreen()
    {
    }
}
