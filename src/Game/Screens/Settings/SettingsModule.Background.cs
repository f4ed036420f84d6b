using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// What is behind the model and under it.
public sealed partial class SettingsModule
{
    private const int FirstPicture = 4, Blue = 6, Grey = 7;

    /// <summary>Of the first modes.</summary>
    private static readonly string[] skies = ["studio", "workshop", "daylight", "night"], pictures = ["cloth", "bench"];

    private static readonly Color blue = new(0, 0, 0.25f), grey = new(0.25f, 0.25f, 0.25f), purple = new(0.25f, 0, 0.25f), xray = new(0, 0, 0.075f);

    /// <summary>Where a sky isn't there, the light of the workbench.</summary>
    private static readonly Color withoutSky = new(0.2f, 0.215f, 0.235f);

    private static BackgroundKind backgroundKind = BackgroundKind.Sky;
    private static Color backgroundColor = withoutSky;

    public static BackgroundKind GetBackgroundKind() => backgroundKind;

    private static uint GetCustomBackgroundColor() => Util.TryParseHex(CustomBackgroundColor.GetString(), out uint color) ? color : 0;

    /// <summary>As it is set. Behind a model that is seen through lies nothing but a dark colour; a live picture stays, for nobody has ended it.</summary>
    public static void ApplyBackground()
    {
        if (ModelScene.Instance is not { } scene || CameraBackdrop.IsLiveCameraPlaying) return;
        if (ViewerCamera.Instance?.Object.Get<Camera>() is not { } camera) return;
        if (scene.HasViewFlag(ViewFlags.Xray))
        {
            CameraBackdrop.Hide();
            (camera.Clear, camera.Background) = (ClearMode.Color, xray);
            return;
        }
        if (scene.Activity == SceneActivity.Compare)
        {
            (camera.Clear, camera.Background) = (ClearMode.Color, Color.Black with { A = 0 });
            return;
        }
        // The console takes any number.
        int mode = Math.Clamp(BackgroundMode.GetInt(), 0, Grey);
        ChooseBackground(mode);
        camera.Depth = CameraDepths.Model;
        // A hidden floor follows when it is shown.
        if (ViewerCamera.Instance?.MirrorFloor is { Active: true } floor) LayFloor(floor);
        if (backgroundKind == BackgroundKind.Picture)
        {
            CameraBackdrop.ShowPicture(pictures[mode - FirstPicture]);
            return;
        }
        CameraBackdrop.Hide();
        if (backgroundKind == BackgroundKind.Sky) ShowSky(skies[mode] + (SkyboxVariant.GetBool() ? AssetNames.SkyDimSuffix : ""));
        (camera.Clear, camera.Background) = backgroundKind == BackgroundKind.Color ? (ClearMode.Color, PlainColor()) : (ClearMode.Sky, withoutSky);
    }

    /// <summary>No model is open any more: what lies behind the other screens is plain.</summary>
    public static void ForgetBackground()
    {
        CameraBackdrop.Hide();
        if (Host.Scene.MainCamera is { } camera) (camera.Clear, camera.Background) = (ClearMode.Color, withoutSky);
    }

    /// <summary>When the game starts.</summary>
    public static void ApplyAtBoot()
    {
        if (BackgroundMode.GetInt() != 0) ApplyBackground();
        Host.Graphics.SmoothEdges = AntiAliasing.GetBool();
    }

    private static void ShowSky(string name)
    {
        Material sky = Host.Scene.Sky ??= Material.Create(ModelShaders.Sky)!;
        if (sky.MainTexture?.Name == name) return;
        sky.MainTexture?.Dispose();
        sky.MainTexture = Host.Resources.Texture(AssetNames.SkyPrefix + name);
        sky.MainTexture?.Name = name;
    }

    private static void ChooseBackground(int mode)
    {
        switch (mode)
        {
            case < FirstPicture: backgroundKind = BackgroundKind.Sky; break;
            case < Blue: backgroundKind = BackgroundKind.Picture; break;
            default: (backgroundKind, backgroundColor) = (BackgroundKind.Color, mode == Blue ? blue : grey); break;
        }
    }

    private static Color PlainColor() => BackgroundColorChoice.GetInt() switch
    {
        1 => Color.FromPacked(GetCustomBackgroundColor()) with { A = 1 },
        2 => purple,
        _ => backgroundColor,
    };
}
