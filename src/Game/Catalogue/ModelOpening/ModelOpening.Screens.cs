/*
 * Ties the way from an item's page into the 3D view to the screen system: rows name what draws
 * each screen, where closing a notice leads and which method takes each server answer. An OpenItem
 * answer goes to ModelAnswered, which sets ModelItem before the loading screen reads it for
 * picture and name. ShowModel later sets ModelScene.Instance and shows the scene screen, whose
 * builder hands over to the view's own module.
 */
using Lockwork.Engine.Graphics;
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ScreenRow;

namespace Lockwork.Game.Catalogue;

// From the page to the model.
public sealed partial class ModelOpening
{
    internal ScreenRow[] Screens =>
    [
        Banner(ScreenId.OpeningItem, over: ClearForTutorial) with { TextsOf = ScreenId.Waiting },
        Window(ScreenId.LoadingModel, BuildLoadingScreen),
        Window(ScreenId.Scene, BuildSceneScreen),
        Failure(ScreenId.ModelFailed, "close"),
        Failure(ScreenId.ArchiveFailed, "close") with { TextsOf = ScreenId.ModelFailed },
        Dialog(ScreenId.NoRoomForModel, DialogIcon.StorageFull) with { Buttons = ["close"], Red = 0 },
        Notice(ScreenId.ItemNotOffline, DialogIcon.NoConnection),
    ];

    internal DialogRow[] Dialogs =>
    [
        DialogRow.Always(ScreenId.ModelFailed, ToPageOrMap),
        DialogRow.Always(ScreenId.NoRoomForModel, ToPageOrMap),
        DialogRow.Always(ScreenId.ItemNotOffline, ToPageOrMap),
    ];

    /// <summary>
    /// DownloadItemVariant maps the element to an activity and ignores one it doesn't know, so
    /// another button here needs a case there too.
    /// </summary>
    internal ClickRow[] Clicks => [ClickRow.Each(ElementId.WatchTimedStrip, ElementId.WatchSpeedDrill, DownloadItemVariant)];

    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.OpenItem, ModelAnswered),
        BackThen(On(ServerRequestKind.OpenRange, RangeAnswered)),
        On(ServerRequestKind.Comparison, ComparisonAnswered),
        OnSuccess(ServerRequestKind.PaintJobs, answer => PaintStore.NoteSent(answer)),
        On(ServerRequestKind.SkipPart, TellScene),
        On(ServerRequestKind.ClearSkippedParts, TellScene),
    ];

    private Way ToPageOrMap => Way.Do(ShowPageOrMap);

    /// <summary>Nothing of the way to the model is left behind it.</summary>
    private void ShowPageOrMap()
    {
        while (app.History.Count > 0 && app.CurrentScreen is not (ScreenId.Catalogue or ScreenId.ItemPage)) app.PopScreen();
        // The loop can stop at the catalogue or run the history empty, so the selected item
        // decides which screen shows, not the place where the loop ended.
        app.ShowScreen(app.Items.GetSelectedItem() != null ? ScreenId.ItemPage : ScreenId.Catalogue, force: true);
    }

    /// <summary>
    /// Without an open scene the answer is dropped.
    /// </summary>
    private void TellScene(KeyValueArg answer) => ModelScene.Instance?.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);

    private void ClearForTutorial()
    {
        if (app.Tutorial.IsTutorialRunning) UiManager.Instance.ClearAllControls();
    }

    /// <summary>Shows the screen as soon as an open model is closed.</summary>
    public void ShowScreenWhenFree(ScreenId screen)
    {
        // While a model view is closing, the screen is only noted in PendingScreen, not pushed.
        if (CloseModelViewAction.IsBusy) CloseModelViewAction.PendingScreen = screen;
        else app.PushScreen(screen);
    }

    /// <summary>The firearm on black, its name above, and a line that fills while the model comes.</summary>
    private void BuildLoadingScreen()
    {
        const int widest = 512, titleSpace = 70, lineSpace = 24;
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        gui.CreatePanel(ElementId.Automatic, (0, 0, width, height), Color.Black);
        if (ModelItem is not { } item) return;
        // Fills the page's atlas, not the ItemSprites drawn below; it returns early if that atlas
        // was already filled for this item.
        app.PagePictures.LoadItemAssets(item, forced: false);
        // At 1280 x 720 the picture is 512 x 256 at (384, 232), the name starts at 162 and the
        // line at 512; a width of 400 gives 360 x 180 with 20 left at each side.
        int pictureWidth = Math.Min(widest, width - 40), pictureHeight = pictureWidth / 2;
        int x = (width - pictureWidth) / 2, y = (height - pictureHeight) / 2;
        gui.CreateSizedSpriteByName(ElementId.Automatic, (x, y, pictureWidth, pictureHeight), app.PagePictures.ItemSprites, item.Key);
        gui.CreateLabel(ElementId.Automatic, (0, y - titleSpace, width, 60), UiManager.Finished(item.DisplayName), Palette.White90,
            ControlFlags.Centred | ControlFlags.Huge | ControlFlags.Bold);
        gui.CreateWidgetControl(ElementId.Automatic, (x, y + pictureHeight + lineSpace, pictureWidth, 2), new LoadingLineWidget());
    }

    /// <summary>The model draws itself; this brings what lies over it.</summary>
    private void BuildSceneScreen()
    {
        if (ModelScene.Instance == null) return;
        SettingsModule.ApplyBackground();
        // What lies over the model belongs to its own module.
        UiManager.CurrentModule = ModelScene.GetViewModule();
        // Runs on the module set just above, so the two must keep their order.
        UiManager.CurrentModule.RebuildScreens(reset: true);
    }
}
