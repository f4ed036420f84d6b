using System.Numerics;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

/// <summary>
/// The camera of the 3D view. Each frame it takes the open model's scene a step further, moves as the player's hand wants
/// it, and takes the main light along. It draws the floor behind the model, and outlines over it.
/// </summary>
public sealed partial class ViewerCamera : CameraRenderHook
{
    /// <summary>The light's sliders run from 0 to 100 percent of these.</summary>
    private const float LightRange = 400, AimRange = 5;

    /// <summary>Width by height of a picture that a framed model fits into.</summary>
    private const float LeastAspect = 1.5f;

    /// <summary>Null until the game has started.</summary>
    public static ViewerCamera? Instance { get; private set; }

    /// <summary>Draws the ink lines around parts.</summary>
    public static Material? OutlineMaterial { get; private set; }

    /// <summary>The same for lines that show through whatever is before them.</summary>
    public static Material? HiddenOutlineMaterial { get; private set; }

    /// <summary>For what is chosen, where something else stands before it.</summary>
    public static Material? CoveredMaterial { get; private set; }

    public OrbitTouchCamera Orbit { get; private set; } = null!;

    /// <summary>Placed and aimed from the camera every frame.</summary>
    public Light? MainLight { get; set; }

    public Light? SecondLight { get; set; }

    /// <summary>What stands behind the model; null until something did.</summary>
    public CameraBackdrop? Pictures { get; set; }

    /// <summary>The smooth floor; null until there was one.</summary>
    public SceneObject? MirrorFloor { get; set; }

    // Where the main light is, as seen from the eye, and what it looks at: 1 is the camera's target.
    private float LightSide { get; set; }
    private float LightHeight { get; set; }
    private float LightAim { get; set; } = 1;

    public override int StepOrder => StepOrders.ViewCamera;

    private Material floorMaterial = null!;

    /// <summary>The picture's, when the lens was last fitted to it.</summary>
    private float aspect = LeastAspect;

    /// <summary>Outlines of parts are drawn with this shader from now on.</summary>
    public static void SetShadowShader(string name)
    {
        if (OutlineMaterial?.Shader.Name != name) OutlineMaterial = Material.Create(name);
    }

    protected override void OnStart()
    {
        base.OnStart();
        Instance = this;
        Object.Add<AudioSource>().Volume = SettingsModule.GetSoundVolume();
        Orbit = new OrbitTouchCamera();
        floorMaterial = Material.Create(ModelShaders.FloorGrid)!;
        floorMaterial.MainTexture = FloorLight.Make();
        SetShadowShader(ModelShaders.Outline);
        HiddenOutlineMaterial = Material.Create(ModelShaders.HiddenOutline);
        CoveredMaterial = Material.Create(ModelShaders.Covered)!;
        CoveredMaterial.Color = new(0.05f, 0.6f, 0.3f, 2);
        PrepareShadow();
    }

    protected override void OnDestroyed()
    {
        if (Instance != this) return;
        Instance = null;
        OutlineMaterial = HiddenOutlineMaterial = CoveredMaterial = null;
        GestureAssist = GestureAssistMode.None;
    }

    protected override void OnFrame()
    {
        try
        {
            Orbit.OnFrame();
            ModelScene.Instance?.Tick();
            FitLens();
            HandleInput();
            Orbit.ApplyToTransform(Transform);
            PlaceMainLight();
        }
        catch (Exception e)
        {
            UiManager.Report(231, e);
        }
    }

    /// <summary>The floor is seen through glass, flashes and marks, so it comes before them.</summary>
    protected override void OnSolidDrawn(Camera camera)
    {
        try
        {
            Host.Draw.Use(floorMaterial);
            Orbit.DrawGuides();
            StepShadow();
        }
        catch (Exception e)
        {
            UiManager.Report(391, e);
        }
    }

    protected override void AfterRender()
    {
        base.AfterRender();
        try
        {
            ModelScene.Instance?.Looks.DrawPartOutlines();
        }
        catch (Exception e)
        {
            UiManager.Report(391, e);
        }
    }

    // 0 to 100; 50 is where the eye is.

    public void SetLightSidePercent(float percent) => LightSide = percent * LightRange / 100 - LightRange / 2;
    public void SetLightHeightPercent(float percent) => LightHeight = percent * LightRange / 100 - LightRange / 2;
    public float GetLightSidePercent() => (LightSide + LightRange / 2) * 100 / LightRange;
    public float GetLightHeightPercent() => (LightHeight + LightRange / 2) * 100 / LightRange;

    /// <summary>0 to 100; 20 is the camera's target.</summary>
    public void SetLightAimPercent(float percent) => LightAim = percent * AimRange / 100;
    public float GetLightAimPercent() => LightAim * 100 / AimRange;

    /// <summary>Half a screen is narrow for a firearm: there the view widens until it is as wide as in a whole one.</summary>
    private void FitLens()
    {
        if (Camera is not { Aspect: > 0 and var now } camera || now == aspect) return;
        float widening = MathF.Max(1, LeastAspect / now) / MathF.Max(1, LeastAspect / aspect);
        aspect = now;
        camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(widening * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2)));
    }

    private void PlaceMainLight()
    {
        if (!MainLight.Exists()) return;
        MainLight.Transform.Position = Orbit.OffsetFromEye(-LightSide, LightHeight);
        MainLight.Transform.LookAt(Orbit.PointAhead(LightAim));
    }
}
