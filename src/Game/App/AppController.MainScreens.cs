using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.App;

// The map, an item's page, and the screens of no topic.
public partial class AppController
{
    private ScreenRow[] mainScreens =>
    [
        Window(ScreenId.Catalogue, BuildCatalogue),
        Window(ScreenId.ItemPage, BuildItemPage),
        Window(ScreenId.Information, () => InfoTopicsPage.Instance.Build()),
        Window(ScreenId.Settings, () => SettingsModule.BuildPages()),
        Banner(ScreenId.Waiting),
        Dialog(ScreenId.FontsFailed, DialogIcon.NoConnection),

        // Nothing opens these numbers. They are here so that whatever comes shows something.
        .. new[] { 79, 112, 121, 122, 123, 141, 218, 219 }.Select(number => Banner((ScreenId)number) with { TextsOf = ScreenId.Waiting }),
        .. new[] { 40, 43, 60, 91, 117, 118, 119, 120, 127, 133, 135, 180, 193, 221, 243, 244 }
            .Select(number => Dialog((ScreenId)number) with { TextsOf = ScreenId.AnswerRejected }),
    ];

    private void BuildCatalogue()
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

    private void BuildItemPage()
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
