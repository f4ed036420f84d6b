using Lockwork.Engine.Assets;

namespace Lockwork.Game.Catalogue;

// The pictures that designs are painted with: a painted model, and the view that paints, need them before they show.
public sealed partial class ModelOpening
{
    private static bool HasPaintPictures => ImageStore.Instance is { HasManifestBundle: true };

    /// <summary>Who asked last: while they are on their way the player may have wanted something else.</summary>
    private (WeaponModel? Item, KeyValueArg? Answer) waitsForPictures;

    /// <summary>A server without them has the model shown unpainted.</summary>
    private bool NeedsPaintPictures(KeyValueArg answer) => !HasPaintPictures && app.Pictures.ImageArchiveAddress.Length > 0
        && app.Items.GetSelectedItem() is { } item && PaintStore.Choose(item.Id, answer.GetString(Keys.Paint), out _).Length > 0;

    /// <param name="answer">The model that waits for them; null when the paint view does.</param>
    private void FetchPaintPictures(KeyValueArg? answer)
    {
        waitsForPictures = (app.Items.GetSelectedItem(), answer);
        if (app.Pictures.ImageArchiveAddress.Length == 0) OnItemBundleDownloaded("", null, null, "");
        else app.StartBundleDownload(app.Pictures.ImageArchiveAddress, "The pictures for painting", OnItemBundleDownloaded, null, OnDownloadStatus, verbose: true);
    }

    private void OnItemBundleDownloaded(string address, AssetArchive? archive, object? state, string? error)
    {
        bool isAwaited = app.Items.GetSelectedItem() == waitsForPictures.Item && (waitsForPictures.Answer != null || app.CurrentScreen != ScreenId.Scene);
        if (isAwaited) UiManager.Instance.CloseBanner();
        if (archive == null || ImageStore.Instance is not { } store)
        {
            if (!isAwaited) return;
            if (app.OfflineMode) app.ShowScreen(ScreenId.ItemNotOffline, app.Items.GetSelectedItem()?.DisplayName ?? "");
            else app.ShowScreen(ScreenId.ModelFailed, error ?? "");
            return;
        }
        store.ManifestBase = address[..(address.LastIndexOf('/') + 1)];
        if (!store.SetManifestBundle(archive)) AppLog.LogWarning("The pictures for painting come without their list");
        if (!isAwaited || waitsForPictures.Item is not { } item) return;
        if (waitsForPictures.Answer is { } answer) WhenLoaded(modelOnItsWay = StartModelLoad(item, answer, 0), OnModelBundleLoaded);
        else DownloadItem(ElementId.None, item.Key, SceneActivity.Paint);
    }
}
