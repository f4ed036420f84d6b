/*
 * Ties the main screens to the methods of app, app.Models and SettingsModule that build them, with
 * a banner while an item opens.
 */
namespace Lockwork.Game.App;

// The map, an item's page, and the way to its model and back.
public static partial class ScreenTable
{
    private static ScreenRow[] MainRows =>
    [
        Window(ScreenId.Catalogue, app => app.BuildCatalogue()),
        Window(ScreenId.ItemPage, app => app.BuildItemPage()),
        OneMoment(ScreenId.OpeningItem) with { Build = ShowOpeningBanner },
        Window(ScreenId.LoadingModel, app => app.Models.BuildLoadingScreen()),
        Window(ScreenId.Scene, app => app.Models.BuildSceneScreen()),
        Window(ScreenId.Settings, _ => SettingsModule.BuildPages()),
        Dialog(ScreenId.ConfirmQuit, DialogIcon.Exit) with { Buttons = ["quit", "cancel"], Escape = 1, Green = 1, Red = 0 },
    ];

    private static void ShowOpeningBanner(AppController app, ScreenRow row, ScreenTexts texts)
    {
        // Only a running tutorial has its controls cleared here, and that comes before the banner,
        // which would otherwise be cleared with them.
        if (app.Tutorial.IsTutorialRunning) Gui.ClearAllControls();
        ShowBanner(app, row, texts);
    }
}
