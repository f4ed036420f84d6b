using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>A thin line that fills while a model is on its way.</summary>
internal sealed class LoadingLineWidget : UiWidget
{
    /// <summary>Of the whole way; the rest is the model being set up.</summary>
    private const float DownloadShare = 0.8f;
    private const float FollowPerSecond = 6;

    private float shown;

    public override void Draw()
    {
        float target = AppController.Instance is { DownloadProgress: > 0 and var loaded } ? loaded * DownloadShare : DownloadShare;
        // It never goes back, and never jumps.
        shown = MathF.Max(shown, shown + (target - shown) * MathF.Min(1, FollowPerSecond * Util.ClockDelta()));
        ref readonly Rect rect = ref OwnerControl.Rect;
        Gui.FillRect(rect, Palette.White15);
        Gui.FillRect(rect with { Width = rect.Width * shown }, Palette.Amber);
    }
}
