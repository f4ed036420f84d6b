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

    private void TellScene(KeyValueArg answer) => ModelScene.Instance?.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);

    private void ClearForTutorial()
    {
        if (app.Tutorial.IsTutorialRunning) UiManager.Instance.ClearAllControls();
    }
}
