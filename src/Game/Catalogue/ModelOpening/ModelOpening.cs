using System.Numerics;
using Lockwork.Engine.Assets;

namespace Lockwork.Game.Catalogue;

/// <summary>Opens a firearm in the 3D view, and leads back from there.</summary>
public sealed partial class ModelOpening(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    /// <summary>Frames after which a model that isn't set up never will be.</summary>
    private const int MostSetUpFrames = 60;

    private static readonly string[] activityTexts = ["_text1", "_text2", "_text3", "_text4", "_text5"];

    /// <summary>The item whose model is open, or on its way.</summary>
    public WeaponModel? ModelItem { get; private set; }

    /// <summary>What the player wants to do with it.</summary>
    private SceneActivity OpenActivity { get; set; }

    /// <summary>What is performed while the player watches.</summary>
    private SceneActivity OpenChallengeKind { get; set; }

    /// <summary>What the server said when the open model was asked for; null before the first.</summary>
    public KeyValueArg? OpenItemAnswer { get; set; }

    /// <summary>When it said so, in Unix seconds.</summary>
    public int OpenItemValue { get; set; }

    /// <summary>What the player has painted on it; empty without any.</summary>
    public string OpenItemImageKey { get; private set; } = "";
    public bool OpenItemFlag { get; private set; }

    /// <summary>Goes back to the server with what is done with the model.</summary>
    public ProtectedString OpenItemStamp { get; private set; } = new("");

    /// <summary>In seconds of the program's clock.</summary>
    private double ModelOpenedAt { get; set; }

    /// <summary>Asks the server for a model. Nothing while one is on its way.</summary>
    /// <param name="element">The control that asked, or None.</param>
    /// <param name="watch">The scene performs the activity by itself.</param>
    /// <param name="spinning">The variant of it in which the model turns.</param>
    public void DownloadItem(ElementId element, string key, SceneActivity activity, bool watch = false, bool spinning = false)
    {
        if (app.CurrentScreen is ScreenId.OpeningItem or ScreenId.LoadingModel) return;
        if (element != ElementId.None)
        {
            if (!app.Buying.CheckControlAllowed(element)) return;
            if (element == ElementId.ViewPaint && !HasPaintPictures)
            {
                app.PushScreen(ScreenId.DownloadingItemPage);
                FetchPaintPictures(null);
                return;
            }
        }
        UiManager gui = UiManager.Instance;
        if (gui.CurrentLayer == LayerId.WatchDrills) ModeMenuPage.CloseCurrentLayer();
        app.ShowScreen(ScreenId.OpeningItem);
        OpenActivity = watch ? SceneActivity.Challenge : activity;
        if (watch) OpenChallengeKind = activity;
        ModelScene.SpinningChallenge = spinning;
        string view = GameDefs.SceneActivityName(OpenActivity), texts = app.Items.FindItemByName(key) is { StatTexts: null } ? Keys.SendTexts : Keys.HaveTexts;
        app.Server.PostServerRequest(ServerRequestKind.OpenItem, (Keys.Item, key), (Keys.View, view), (Keys.Texts, texts));
    }

    /// <summary>The buttons of those activities that can be watched.</summary>
    public void DownloadItemVariant(ElementId element)
    {
        if (app.Items.GetSelectedItem() is not { } item) return;
        SceneActivity activity = element switch
        {
            ElementId.WatchTimedStrip => SceneActivity.TimedStripAndAssemble,
            ElementId.WatchTimingDrill => SceneActivity.TimingDrill,
            ElementId.WatchSpeedDrill or ElementId.WatchSpinningDrill => SceneActivity.SpeedDrill,
            _ => SceneActivity.None,
        };
        // The slide show asks again without its button.
        ElementId asking = UiManager.Instance.FindControl(element) == null ? ElementId.None : element;
        if (activity != SceneActivity.None) DownloadItem(asking, item.Key, activity, watch: true, spinning: element == ElementId.WatchSpinningDrill);
    }

    private void OpenModel(ModelLoadRequest request)
    {
        ModelScene scene = InstantiateItemModel(request, "");
        scene.StartActivity = OpenActivity;
        ModelScene.ChallengeKind = OpenChallengeKind;
        app.StartTask(ShowModel(scene));
    }

    /// <summary>The loading picture stays until the model is whole, and has been drawn once behind it.</summary>
    private IEnumerable<Wait> ShowModel(ModelScene scene)
    {
        ModelScene.Instance = scene;
        AppLog.RecordCheckpoint(8687);
        for (int i = 0; i < MostSetUpFrames && !scene.IsSetUp; i++) yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        // The player may have been signed out meanwhile.
        if (ModelScene.Instance != scene) yield break;
        if (!scene.IsSetUp)
        {
            DestroyModels();
            // The next model's sounds would be looked for in them.
            UnloadArchives();
            app.ShowScreen(ScreenId.ModelFailed);
            yield break;
        }
        if (scene.ComparisonPartner == null)
            app.Server.PostServerRequest(ServerRequestKind.ModelOpened, (Keys.Item, scene.ModelKey), (Keys.View, GameDefs.SceneActivityName(OpenActivity)));
        ModelOpenedAt = Util.SecondsSinceClockStart();
        UiManager.CurrentModule = ModelScene.GetViewModule();
        app.ShowScreen(ScreenId.Scene);
        if (scene.ComparisonPartner != null) SayWhatToCompare();
        AppLog.RecordCheckpoint(8691);
    }

    /// <param name="suffix">Tells apart what the answer says of two models.</param>
    private ModelScene InstantiateItemModel(ModelLoadRequest request, string suffix)
    {
        (WeaponModel item, KeyValueArg answer, AssetArchive archive) = (request.Item, request.Payload, request.InnerArchive!);
        string key = item.Key;
        SceneObject model = request.Model!.Place(key);
        foreach (Camera camera in model.FindAll<Camera>()) camera.Enabled = false;
        AppLog.RecordCheckpoint(9794);
        model.Transform.Position = new Vector3(0, SceneCamera.ParkedHeight, 0);
        ModelScene scene = model.Add<ModelScene>();
        scene.ModelKey = key;
        (scene.ItemName, scene.ItemSecondName, scene.ItemId) = (item.DisplayName, item.Caption, item.Id);
        scene.ItemProgressBit2 = item.HasProgressBit(Statistic.Operated);
        scene.ArchiveIndex = app.LoadedArchives.IndexOf(archive);
        scene.VariantSuffix = suffix;
        scene.EdgePackAsset = archive.Bytes(key + ModelNames.EdgesSuffix);
        scene.ActivityTextAsset = archive.Text(key + "_activity");
        for (int i = 0; i < activityTexts.Length; i++) scene.ActivityScripts[i] = archive.Text(key + activityTexts[i]);
        scene.PartListText = answer.GetString(Keys.Stretched + suffix) is { Length: > 0 } stretched ? stretched : archive.Text(key + ModelNames.StretchedSuffix) ?? "";
        scene.AnswerDescriptionText = answer.GetString(Keys.Description + suffix);
        AppLog.RecordCheckpoint(9842);
        return scene;
    }

    private void ModelAnswered(KeyValueArg answer)
    {
        int code = answer.GetInt(Keys.Result);
        if (answer.Request!.GetValue(Keys.View) == Keys.StoreOnly)
        {
            if (code == AnswerCode.Done) app.Batch.ApplyItemBundleAnswer(answer);
            else
            {
                DevConsole.LogPlain($"A model can't be stored: {app.LastAnswerText}");
                app.Batch.ContinueBatch();
            }
            return;
        }
        switch (code)
        {
            case AnswerCode.Done when answer.Contains(Keys.Archive) && app.Items.GetSelectedItem() is { } item:
                ModelItem = item;
                ScreenRenderer.StartTransition(new OpenItemReplyAction(answer));
                break;
            case ItemIsLocked:
                app.ShowScreen(ScreenId.ItemLocked);
                break;
            case AnswerCode.GameTooOld:
                app.SignIn.RefuseOldVersion(answer);
                break;
            case AnswerCode.NotUsable:
                app.ShowScreen(ScreenId.ItemPage);
                app.PushScreen(ScreenId.ItemNotOffline, app.Items.GetSelectedItem()?.DisplayName ?? "");
                break;
            default:
                app.PushScreen(ScreenId.ModelFailed, app.LastAnswerText);
                break;
        }
    }

    private void RangeAnswered(KeyValueArg answer)
    {
        int code = answer.GetInt(Keys.Result);
        if (code == AnswerCode.NotUsable) app.PushScreen(ScreenId.RangeNotOffline, app.Items.GetSelectedItem()?.DisplayName ?? "");
        else if (code != AnswerCode.Done || !answer.Contains(Keys.Archive)) app.PushScreen(ScreenId.RangeRefused, app.LastAnswerText);
        else
        {
            app.PushScreen(ScreenId.LoadingRange);
            OpenItemStamp.Set(answer.GetString(Keys.Key));
            app.Items.ApplyItemStats(answer);
            app.StartBundleDownload(answer.GetString(Keys.Archive), "range", app.Range.OnSceneBundleLoaded);
        }
    }

    private void ComparisonAnswered(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || !answer.Contains(Keys.Quiz))
        {
            Gui.CloseBanner();
            app.ShowScreen(ScreenId.ModelFailed, app.LastAnswerText);
            return;
        }
        Gui.ClearAllControls();
        Util.QueueStat(UsageStatId.ComparisonStarted);
        StartComparison(answer);
    }

    /// <summary>Why a model doesn't open.</summary>
    private const int ItemIsLocked = 2;
}
