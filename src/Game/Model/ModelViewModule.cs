using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

/// <summary>Owns the controls over the 3D view and hands on to the open model's scene what happens to them.</summary>
public sealed partial class ModelViewModule : CommandModule
{
    private const int CaptureHeight = 512;

    private static ModelScene? Scene => ModelScene.Instance;

    public override bool PrefersSoundVariant() => Scene?.IsSlowMotionFiring() == true;

    public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) =>
        Scene?.HandleMessage(id, subId, sender, value, arg) ?? 0;

    public override bool AllowsFindShortcut() => Scene?.CurrentScreen is SceneScreen.TakeApartView or SceneScreen.AssembleView;

    public override void ControlActivated(ElementId element, ActivationKind kind) =>
        Scene?.Hud.HandleControl(element, kind);

    public override void ExecuteCommand(ConsoleCommand command, string[] arguments) => Scene?.ExecuteConsoleCommand(command, arguments);

    public override ControlSkin? GetSkin(ElementId element) =>
        element is ElementId.VoteUp or ElementId.VoteDown or ElementId.ReportDesign && Scene?.PaintScreen is { } paint
            ? paint.Skin
            : Scene?.ButtonSkin;

    public override void RebuildScreens(bool reset)
    {
        if (Scene is not { } scene) return;
        AppController? covering = reset && AppController.Instance is { HasWindowOverModel: true } app ? app : null;
        IsRebuilding = reset;
        bool animates = Gui.AnimateDialogs;
        // What stood there stands there at once. Fading in would also take back the colour that was just picked.
        if (reset) Gui.AnimateDialogs = false;
        try
        {
            if (reset)
            {
                Gui.ClearAllControls();
                // The settings' window covers the others.
                if (scene.CurrentScreen != SceneScreen.SettingsPage)
                    for (int i = 0; i < scene.StackDepth; i++) scene.Windows.BuildScreen(scene.ScreenStack[i], "");
            }
            scene.Windows.BuildScreen(scene.CurrentScreen, "");
            covering?.RebuildOpenScreens(reset: false);
        }
        finally
        {
            IsRebuilding = false;
            Gui.AnimateDialogs = animates;
        }
        if (scene.Activity == SceneActivity.Compare) scene.Comparison?.FitCamera();
    }

    public override void DrawOverlay()
    {
        if (DevConsole.DebugKeysEnabled) DrawScreenNumbers();
        if (SettingsModule.ShowsCaptureFrame && SceneLooks.CaptureWidth > 0) DrawCaptureFrame();
        if (Gui.IsPopupOpen && AppController.Instance is { } controller) Gui.SetProgress(controller.DownloadProgress * 100);
        DrawLongPressRing();
    }

    /// <summary>For developers: the current screen, and below it the way back.</summary>
    private static void DrawScreenNumbers()
    {
        if (Scene is not { } scene) return;
        Draw(scene.CurrentScreen, 0);
        for (int i = scene.StackDepth - 1, y = 20; i >= 0; i--, y += 20) Draw(scene.ScreenStack[i], y);

        static void Draw(SceneScreen screen, int y) => Gui.DrawText(
            new(2, y, 100, 20), ((int)screen).ToString(CultureInfo.InvariantCulture), Palette.White75, ControlFlags.Shadow);
    }

    /// <summary>Around the middle of the screen. Pictures are measured in pixels, whatever the display.</summary>
    private static void DrawCaptureFrame()
    {
        float scale = ScreenRenderer.UiScale, width = SceneLooks.CaptureWidth / scale + 2, height = CaptureHeight / scale + 2;
        Gui.DrawOutlineXYWH((ScreenRenderer.ScreenWidth - width) / 2, (ScreenRenderer.ScreenHeight - height) / 2, width, height, 1, Palette.White50);
    }
}
