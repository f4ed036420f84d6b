using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>Darkens the screen behind the open dialog, fading in and out.</summary>
public static class ModalOverlay
{
    private const float ChangePerSecond = 4;
    private const float Darkness = 0.7f;
    private const int Margin = 4;

    private static UiControl? target;
    private static float alpha;
    private static bool drawn;

    /// <summary>Dark whatever is open.</summary>
    public static bool Active { get; set; }

    /// <summary>The open layer wants what is behind it dark.</summary>
    public static bool LayerOverlay { get; set; }

    /// <summary>No darkness for the rest of this frame.</summary>
    public static void Suppress() => drawn = true;

    /// <summary>Finds the control that the darkness belongs behind.</summary>
    internal static void BeginFrame(UiManager gui)
    {
        drawn = false;
        target = null;
        if (gui.CurrentLayer == 0) return;
        if (LayerOverlay) target = FirstToStay(gui, gui.CurrentLayer);
        if (target != null) return;
        // From the nearest layer to the deepest, which wins.
        foreach (LayerEntry below in gui.LayerStack)
            if (below.Overlay) target = FirstToStay(gui, below.Layer) ?? target;
    }

    internal static void BeforeControl(UiControl control)
    {
        if (drawn || control != target) return;
        Draw();
        drawn = true;
    }

    internal static void EndFrame()
    {
        if (!drawn && alpha > 0) Draw();
    }

    /// <summary>A new game in the same process starts bright.</summary>
    internal static void Reset()
    {
        target = null;
        alpha = 0;
        drawn = Active = LayerOverlay = false;
    }

    private static UiControl? FirstToStay(UiManager gui, LayerId layer) =>
        gui.FindControlOfLayer(layer) is { } first && !first.IsFadingOut() ? first : null;

    private static void Draw()
    {
        float change = ChangePerSecond * Host.Clock.FrameTime;
        alpha = Math.Clamp(alpha + (Active || target != null ? change : -change), 0, 1);
        UiManager.Instance.FillRectXYWH(-Margin, -Margin, ScreenRenderer.ScreenWidth + 2 * Margin, ScreenRenderer.ScreenHeight + 2 * Margin,
            Color.Black with { A = Darkness * alpha });
    }
}
