/*
 * Downloads the picture bundles that zones ask for and repaints those zones once each bundle is
 * there. FetchMissingPictures starts at most one task, which works through the store's
 * RequestedArchives one path at a time. PaintWanted skips zones whose picture is missing, so
 * PaintWith must queue their textures again afterwards.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

// The pictures to paint with come group by group, once somebody needs one.
public sealed partial class PaintWorkshop
{
    /// <summary>Seconds until a server that had none is asked again.</summary>
    private const double FetchPause = 10;

    /// <summary>
    /// Stays 0 until a fetch fails, so the first one needn't wait; a failure at 50 s holds the next
    /// back until 60 s.
    /// </summary>
    private double nextFetch;
    private bool isFetching, missingTold;

    /// <summary>
    /// False for a zone without a decal name, and also while there is no ImageStore, since null ==
    /// false doesn't hold.
    /// </summary>
    private static bool LacksPicture(ColorZone zone) => zone.GetDecalName() is { } path && ImageStore.Instance?.IsBundleLoaded(path) == false;

    /// <summary>What the rectangle, the chooser or a zone have asked for.</summary>
    private void FetchMissingPictures()
    {
        if (!isFetching && AppController.Instance is { } app && ImageStore.Instance is { ManifestState: ManifestState.Ready, RequestedArchives.Count: > 0 } store
            && Host.Clock.RealTime >= nextFetch) StartTask(DownloadDecalBundlesTask(app, store));
    }

    private IEnumerable<Wait> DownloadDecalBundlesTask(AppController app, ImageStore store)
    {
        isFetching = true;
        try
        {
            // A path leaves the list only once its bundle is loaded, so a failed one stays first
            // and is tried again after the pause.
            while (store.RequestedArchives.FirstOrDefault() is { } path)
            {
                if (store.ResolveBundleAsset(path, out string address, out _))
                {
                    bool answered = false;
                    Routine? download = app.StartBundleDownload(address, "Pictures of " + path, (_, archive, _, _) =>
                    {
                        answered = true;
                        if (archive != null) store.AddBundle(path, archive);
                    }, queued: true);
                    double patience = Host.Clock.RealTime + Patience;
                    yield return Wait.Until(() => IsOver() || Host.Clock.RealTime > patience);
                    if (!IsOver())
                    {
                        Tell("paint_fetching");
                        yield return Wait.Until(IsOver);
                        UiManager.Instance.CloseToast(LayerId.GestureHint);
                    }

                    // Also true when no download was started or it stopped without calling back;
                    // otherwise the wait would never end.
                    bool IsOver() => answered || download is not { Running: true };
                }
                // Reached as well when no address was found, which counts as a failure like any
                // other.
                if (!store.IsBundleLoaded(path))
                {
                    nextFetch = Host.Clock.RealTime + FetchPause;
                    if (!missingTold) Tell("paint_pictures_missing");
                    missingTold = true;
                    yield break;
                }
                missingTold = false;
                store.RequestedArchives.Remove(path);
                PaintWith(path);
            }
        }
        finally
        {
            isFetching = false;
        }
    }

    /// <summary>The zones that have waited for it.</summary>
    private void PaintWith(string path)
    {
        List<Texture> textures = [];
        foreach (ColorZone zone in zones)
            if (zone.GetDecalName() == path) zone.CollectTextures(textures);
        // Nothing is repainted if no zone uses the picture, as when only the chooser wanted it.
        if (textures.Count > 0) RepaintTextures(textures);
    }

    /// <summary>A notice at the top, for a while.</summary>
    internal static void Tell(string key) => UiManager.Instance.ShowToast(UiManager.Instance.Translate(key), HorizontalAnchor.Centre, -1, 30,
        ScreenRenderer.ScreenWidth / 2, ControlFlags.Shadow, 10, LayerId.GestureHint, 20, 10, ToastMode.Replace);
}
