using System.Numerics;

namespace Lockwork.Game.Gui;

/// <summary>Makes the camera beside it the one that shows the GUI over everything else, and draws for the GUI.</summary>
public sealed partial class ScreenRenderer : Component
{
    /// <summary>Null before the boot made it.</summary>
    private static ScreenRenderer? Instance { get; set; }

    /// <summary>Owns the renderer's console commands.</summary>
    public static CommandModule Module { get; } = new ScreenRendererModule();

    public static Camera? GuiCamera { get; private set; }

    protected override void OnCreated()
    {
        Instance = this;
        GuiCamera = Object.Get<Camera>();
        MeasureDisplay();
        ApplyStoredResolution();
        ChooseScale();
        LieOverEverything();
        ApplyScreenSize(refresh: false, force: true);
        MakeMaterials();
        MakeQuads();
        LoadSharedTextures();
        RegisterCommands();
        AppLog.Checkpoint(596);
        SettingsModule.LoadUiAtlases();
        AppLog.Checkpoint(602);
    }

    protected override void OnBeforeRender(Camera camera)
    {
        try
        {
            Util.GameClockTick();
            if (showDisplayStats) DevConsole.Watch("display", DisplayStats.ToString());
            ApplyScreenSize(refresh: true);
            StepLayout();
            DisplayStats.Reset();
        }
        catch (Exception e)
        {
            UiManager.Report(813, e);
        }
    }

    protected override void OnAfterRender(Camera camera)
    {
        try
        {
            UiManager.Running?.RenderControls();
        }
        catch (Exception e)
        {
            UiManager.Report(874, e);
        }
        // A painter that failed may have left things as it wanted them, and the change that leads away from it must go on.
        PutDrawingBack();
        StepTransition();
    }

    protected override void OnDestroyed()
    {
        if (Instance != this) return;
        Instance = null;
        GuiCamera = null;
        ForgetDisplay();
        ForgetTransition();
        ForgetMeshes();
    }

    private static void LieOverEverything()
    {
        if (GuiCamera is not { } camera) return;
        camera.Transform.Position = new(0, 0, -1);
        camera.Transform.Rotation = Quaternion.Identity;
        camera.Clear = ClearMode.Nothing;
        camera.Layers = 0;
        camera.Depth = CameraDepths.Overlay;
        camera.Orthographic = true;
    }
}
