using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

// The two lamps, what the shaders of all models share, and the floor that mirrors the model.
public partial class SceneLooks
{
    /// <summary>Colours of the lamps while no temperature is set.</summary>
    private const uint MainLightColor = 0xFFB8EFFF, SecondLightColor = 0xFF70DFFF;

    private const float SecondLightPart = 0.34f;

    /// <summary>How much more a firearm mirrors here than the setting says: about as on the pictures of its page.</summary>
    private const float ShowcaseReflections = 1.25f;

    /// <summary>The floor reaches further than the grid: its edge fades out.</summary>
    private const float FloorScale = 1.6f;

    private bool lightsApplied;
    private float pulsePhase;
    private int pulseFrame = -1;

    /// <summary>0 to 0.7.</summary>
    private float pulse;

    /// <summary>Lights, background and floor, whoever has set them.</summary>
    public static void FollowSettings()
    {
        ApplyLightSettings();
        SettingsModule.ApplyBackground();
        ModelScene.Instance?.Looks.PlaceMirrorFloor();
    }

    /// <summary>Sets the two lights from the settings.</summary>
    public static void ApplyLightSettings()
    {
        Color main = Color.FromPacked(MainLightColor), second = Color.FromPacked(SecondLightColor);
        if (SettingsModule.LightTemperature is var kelvin and > 0)
        {
            second = Util.ColorTemperature(kelvin);
            second = second with { G = MathF.Sqrt(second.G) };
            main = Color.Lerp(second, Color.White, 0.5f);
        }
        ViewerCamera? view = ViewerCamera.Instance;
        Set(view?.MainLight, main, SettingsModule.LightIntensity);
        Set(view?.SecondLight, second, SettingsModule.LightIntensity * SecondLightPart);

        static void Set(Light? light, Color color, float intensity)
        {
            if (light.Exists()) (light.Color, light.Intensity) = (color, intensity);
        }
    }

    /// <summary>Once a frame.</summary>
    internal void Step()
    {
        if (scene.HasViewFlag(ViewFlags.Xray))
        {
            float glow = GetPulse(moving: true) * 0.45f;
            XrayTintMaterial.Color = new(glow + 0.1f, glow + 0.2f, 0);
        }
        if (!lightsApplied) ApplyLightSettings();
        lightsApplied = true;
        ApplySceneLighting();
    }

    /// <summary>Where the lights and the camera are, the engine tells the shaders itself.</summary>
    private void ApplySceneLighting()
    {
        Host.Graphics.SetGlobal(ModelShaders.Reflections, SettingsModule.SceneLightingA * ShowcaseReflections);
        Host.Graphics.SetGlobal(ModelShaders.Rim, SettingsModule.SceneLightingB);
        Host.Graphics.SetGlobal(ModelShaders.Pulse, GetPulse(moving: true));
    }

    /// <summary>A beat that makes marks glow, slower while the firearm is operated.</summary>
    /// <param name="moving">Holds still while parts move.</param>
    private float GetPulse(bool moving)
    {
        if (scene.Activity == SceneActivity.Compare || moving && scene.Moves.MovingParts.Count > 0) return 0.5f;
        if (pulseFrame != Host.Clock.Frame)
        {
            pulseFrame = Host.Clock.Frame;
            pulsePhase += Util.ClockDelta();
            pulse = (MathF.Sin(pulsePhase * (scene.Activity == SceneActivity.Operate ? 3 : 6)) + 1) * 0.35f;
        }
        return pulse;
    }

    /// <summary>Call it when the model or the floor has changed.</summary>
    public void PlaceMirrorFloor()
    {
        if (scene.Camera.ModelBounds == null || SettingsModule.UpdateMirrorFloor(SettingsModule.FloorShown && SettingsModule.FloorReflects) is not { } floor) return;
        scene.Camera.GetFloorPlacement(out float size, out Vector3 centre);
        floor.Transform.LocalScale = new(size * FloorScale, 1, size * FloorScale);
        floor.Transform.Position = centre;
    }
}
