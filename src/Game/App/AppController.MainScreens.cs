namespace Lockwork.Game.App;

// The map and an item's page.
public partial class AppController
{
    internal void BuildCatalogue()
    {
        AppLog.RecordCheckpoint(4015);
        Util.SetInt(ItemStore.ItemPageOpenKey, 0);
        Page.EndTrial();
        // Under the map an item's page would still be found, and hide the buttons that both have.
        if (UiManager.Instance.FindControlOfLayer(LayerId.Page) != null) UiManager.Instance.ClearAllControls();
        Map.BuildItemMap();
        AppLog.RecordCheckpoint(4017);
        UiManager.Instance.CloseLayer(LayerId.ItemPage);
        AppLog.RecordCheckpoint(4019);
        Bars.BuildHeaderBar();
        AppLog.RecordCheckpoint(4023);
        AppLog.RecordCheckpoint(4034);
    }

    internal void BuildItemPage()
    {
        Util.SetInt(ItemStore.ItemPageOpenKey, 1);
        if (Items.GetSelectedItem() == null)
        {
            ShowScreen(ScreenId.Catalogue);
            return;
        }
        Page.ShowItemPage(addToHistory: true);
        AppLog.RecordCheckpoint(4008);
    }
}
