using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// From the answer to the model: its archive is fetched, unscrambled and read, all beside the game.
public sealed partial class ModelOpening
{
    /// <summary>Begun as soon as the answer was there, while the screen still fades.</summary>
    private ModelLoadRequest? modelOnItsWay;

    /// <summary>What the answer says of a model is fetched at once; the loading screen takes over what is there by then.</summary>
    public void FetchModel(KeyValueArg answer)
    {
        AbandonModel();
        if (answer.Request?.Kind != ServerRequestKind.OpenItem || app.Items.GetSelectedItem() is not { } item || NeedsPaintPictures(answer)) return;
        modelOnItsWay = StartModelLoad(item, answer, 0);
    }

    /// <summary>Behind the loading screen.</summary>
    public void ApplyOpenItemResponse(KeyValueArg answer)
    {
        if (answer.Request?.Kind != ServerRequestKind.OpenItem || app.Items.GetSelectedItem() is not { } item) return;
        ModelItem = item;
        app.ShowScreen(ScreenId.LoadingModel);
        OpenItemStamp = new ProtectedString(answer.GetString(Keys.Stamp));
        OpenItemFlag = answer.GetInt(Keys.Open) > 0;
        OpenItemImageKey = answer.GetString(Keys.Paint);
        if (app.Items.FindItemByName(answer.GetString(Keys.Item)) is { } opened) opened.ModelValue = answer.GetInt(Keys.Moves);
        OpenItemValue = answer.GetInt(Keys.Time);
        OpenItemAnswer = answer;
        if (answer.GetInt(Keys.Statistics) == 1) app.Items.ApplyItemStats(answer);
        if (NeedsPaintPictures(answer)) FetchPaintPictures(answer);
        else
        {
            if (modelOnItsWay?.Payload != answer) modelOnItsWay = StartModelLoad(item, answer, 0);
            WhenLoaded(modelOnItsWay, OnModelBundleLoaded);
        }
    }

    private static void WhenLoaded(ModelLoadRequest request, ModelLoadedCallback callback)
    {
        if (request.Done) callback(request);
        else request.Callback = callback;
    }

    /// <summary>What nobody waits for any more is let go as soon as it is there.</summary>
    internal void AbandonModel()
    {
        modelOnItsWay?.Abandoned = true;
        if (modelOnItsWay is { Done: true }) Forget(modelOnItsWay);
        modelOnItsWay = null;
    }

    private void Forget(ModelLoadRequest request)
    {
        if (request.InnerArchive is not { } archive) return;
        app.LoadedArchives.Remove(archive);
        archive.Unload();
        request.InnerArchive = null;
    }

    private ModelLoadRequest StartModelLoad(WeaponModel item, KeyValueArg answer, int index)
    {
        var request = new ModelLoadRequest(item, index, answer);
        app.StartTask(LoadModel(request));
        return request;
    }

    /// <summary>Whatever happens, it ends, and tells so.</summary>
    private IEnumerable<Wait> LoadModel(ModelLoadRequest request)
    {
        string number = request.Index > 0 ? $"{request.Index}" : "", address = request.Payload.GetString(Keys.Archive + number);
        AssetArchive? outer = null;
        // Somebody else may have asked for the same archive, such as the offline batch.
        while (app.IsDownloadActive(address)) yield return Wait.NextFrame;
        bool answered = false;
        Routine? download = app.StartBundleDownload(address, "The model of " + request.Item.Key, (_, archive, _, error) =>
        {
            (outer, answered) = (archive, true);
            request.ErrorText = error ?? "";
        }, request, OnDownloadStatus, verbose: true);
        yield return Wait.Until(() => answered || download is not { Running: true });
        if (!request.Abandoned) UiManager.Instance.ClosePopup(force: true);

        if (outer != null)
        {
            Task<AssetArchive?> reading = Task.Run(() => Unwrap(outer, request.Item.Key, request.Payload.GetString(Keys.Seed + number)));
            // Mostly it is done before anybody would have read a notice.
            double patience = Host.Clock.Time + 1;
            yield return Wait.Until(() => reading.IsCompleted || Host.Clock.Time > patience);
            ProgressNotice? notice = null;
            while (!reading.IsCompleted)
            {
                if (!request.Abandoned) (notice ??= new("model_unpacking", "", 0.1)).Update();
                yield return Wait.NextFrame;
            }
            // Else the banner is gone, or somebody else's.
            if (notice != null && !request.Abandoned) UiManager.Instance.CloseBanner();
            request.InnerArchive = reading.IsCompletedSuccessfully ? reading.Result : null;
            request.Model = request.InnerArchive?.FirstModel();
            if (request.Model == null) Refuse(request, address, outer);
            else app.LoadedArchives.Add(request.InnerArchive!);
            outer.Unload();
        }
        request.Done = true;
        if (request.Abandoned) Forget(request);
        else request.Callback?.Invoke(request);
    }

    /// <summary>The archive as the server packed it, out of the scrambled one.</summary>
    private static async Task<AssetArchive?> Unwrap(AssetArchive outer, string key, string seed)
    {
        if (outer.Bytes(key) is not { } scrambled || ServerLink.Instance?.Access is not { } access) return null;
        byte[] bytes = [.. scrambled];
        Util.XorBytes(bytes, Util.Md5Hex(seed + access.SigningText));
        return await AssetArchive.Load(bytes);
    }

    private static void Refuse(ModelLoadRequest request, string address, AssetArchive outer)
    {
        DevConsole.PrintForced($"There is no model of {request.Item.Key} in {address}, but {string.Join(", ", outer.AssetNames)}");
        request.InnerArchive?.Unload();
        request.InnerArchive = null;
    }

    /// <summary>Says what is going on, and refuses what can't be had without a server.</summary>
    private bool OnDownloadStatus(string address, BundleCacheStatus status, object? state)
    {
        if (status == BundleCacheStatus.Cached || !app.OfflineMode) return true;
        app.ShowScreen(ScreenId.DownloadOffline);
        return false;
    }

    private void OnModelBundleLoaded(ModelLoadRequest request)
    {
        modelOnItsWay = null;
        if (request.Model == null) ShowModelFailed(request);
        else OpenModel(request);
    }

    private void ShowModelFailed(ModelLoadRequest request)
    {
        if (app.OfflineMode) app.ShowScreen(ScreenId.ItemNotOffline, request.Item.DisplayName);
        else if (Util.IsDiskFull(request.ErrorText)) app.ShowScreen(ScreenId.NoRoomForModel);
        else app.ShowScreen(ScreenId.ModelFailed, request.ErrorText);
    }
}
