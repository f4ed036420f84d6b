using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

/// <summary>A picture behind the model: cloth, a bench, or what the machine's camera sees, so that the firearm stands in the room.</summary>
public sealed class CameraBackdrop
{
    private const int Rate = 60;

    private readonly Camera eye;
    private readonly Material material = Material.Create("gui/textured")!;
    private LiveCamera? live;
    private Texture? picture;

    private CameraBackdrop()
    {
        eye = new SceneObject("Backdrop camera").Add<Camera>();
        eye.Depth = CameraDepths.Backdrop;
        eye.Layers = 0;
        eye.Object.Add<CameraRenderHook>().Backdrop = this;
    }

    public static bool IsLiveCameraPlaying => Instance?.live?.IsAllowed == true;

    /// <summary>Null while the system still asks the player; also where nothing was opened.</summary>
    public static bool? IsLiveCameraAllowed => Instance?.live?.IsAllowed;

    /// <summary>Belongs to the 3D view, and goes with it.</summary>
    private static CameraBackdrop? Instance
    {
        get => ViewerCamera.Instance?.Pictures;
        set => ViewerCamera.Instance?.Pictures = value;
    }

    /// <summary>Switches the live camera. False when there is none.</summary>
    public static bool SetBackdropEnabled(bool on)
    {
        if (on == (Instance?.live != null)) return true;
        if (!on)
        {
            Instance!.CloseLive();
            SettingsModule.ApplyBackground();
            ModelScene.Instance?.Looks.PlaceMirrorFloor();
            return true;
        }
        (int width, int height) = WantedSize();
        if (LiveCamera.Open(width, height, Rate) is not { } camera) return false;
        DevConsole.LogPlain($"The live camera is opened for {width} x {height}");
        SettingsModule.UpdateMirrorFloor(on: false);
        SetBackdropTexture(null);
        Instance!.live = camera;
        return true;
    }

    /// <summary>One of those that come with the game.</summary>
    public static void ShowPicture(string name)
    {
        Texture? texture = Instance?.picture is { } shown && shown.Name == name ? shown : Host.Resources.Texture(AssetNames.BackdropPrefix + name);
        SetBackdropTexture(texture);
    }

    private static void SetBackdropTexture(Texture? texture)
    {
        CameraBackdrop backdrop = Instance ??= new CameraBackdrop();
        backdrop.CloseLive();
        if (backdrop.picture != texture) backdrop.picture?.Dispose();
        backdrop.picture = texture;
        backdrop.eye.Object.Active = true;
        Host.Scene.MainCamera?.Clear = ClearMode.DepthOnly;
    }

    public static void Hide()
    {
        Instance?.CloseLive();
        Instance?.eye.Object.Active = false;
    }

    /// <summary>Before the model's camera draws.</summary>
    public void FollowMainCamera() => live?.Update();

    /// <summary>Fills the screen, and is cut where it is too wide or too high.</summary>
    public void DrawBackdrop()
    {
        if ((live?.Picture ?? picture) is not { } texture) return;
        float screen = eye.Aspect, own = (float)texture.Width / texture.Height;
        Vector2 half = own > screen ? new(screen / own / 2, 0.5f) : new(0.5f, own / screen / 2);
        material.MainTexture = texture;
        Drawing draw = Host.Draw;
        draw.Push();
        draw.LoadUnitSquare();
        draw.Use(material);
        draw.Begin(Shape.Quads);
        draw.Color(Color.White);
        Corner(0, 0);
        Corner(0, 1);
        Corner(1, 1);
        Corner(1, 0);
        draw.End();
        draw.Pop();

        void Corner(int x, int y)
        {
            draw.TexCoord(0.5f + (2 * x - 1) * half.X, 0.5f + (2 * y - 1) * half.Y);
            draw.Vertex(new(x, y, 0));
        }
    }

    /// <summary>Of the setting, written 1280x720; else the screen's.</summary>
    private static (int Width, int Height) WantedSize()
    {
        string[] numbers = SettingsModule.WebcamResolution.GetString().Split('x');
        return numbers.Length == 2 && int.TryParse(numbers[0], out int width) && int.TryParse(numbers[1], out int height) && width > 0 && height > 0
            ? (width, height)
            : (Host.Display.Width, Host.Display.Height);
    }

    private void CloseLive()
    {
        live?.Dispose();
        live = null;
    }
}
