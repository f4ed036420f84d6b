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

    /// <summary>The player goes back to the page: what comes now opens nothing.</summary>
    internal void StopWaitingForPictures()
    {
        waitsForPictures = default;
        UiManager.Instance.ClosePopup(force: true);
        app.PopScreen();
    }

    private void OnItemBundleDownloaded(string address, AssetArchive? archive, object? state, string? error)
    {
        (WeaponModel? item, KeyValueArg? answer) = waitsForPictures;
        waitsForPictures = default;
        if (archive != null && ImageStore.Instance is { } store)
        {
            store.ManifestBase = address[..(address.LastIndexOf('/') + 1)];
            if (!store.SetManifestBundle(archive)) AppLog.LogWarning("The pictures for painting come without their list");
        }
        if (item == null || item != app.Items.GetSelectedItem() || app.CurrentScreen != (answer == null ? ScreenId.DownloadingItemPage : ScreenId.LoadingModel)) return;
        if (answer == null)
        {
            UiManager.Instance.ClosePopup(force: true);
            app.PopScreen();
        }
        if (!HasPaintPictures) SayThatPicturesAreMissing(error ?? "");
        else if (answer != null) WhenLoaded(modelOnItsWay = StartModelLoad(item, answer, 0), OnModelBundleLoaded);
        else DownloadItem(ElementId.None, item.Key, SceneActivity.Paint);
    }

    private void SayThatPicturesAreMissing(string error)
    {
        // Behind the notice lies the page, also when a model was to show.
        if (app.CurrentScreen != ScreenId.ItemPage) app.ShowScreen(ScreenId.ItemPage);
        if (app.OfflineMode) app.PushScreen(ScreenId.OnlineOnly, "paint_not_offline");
        else app.PushScreen(ScreenId.ModelFailed, error);
    }
}
