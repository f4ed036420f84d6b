using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>The scene that the game boots in: two cameras, two lights, and a place for sounds.</summary>
public static class BootScene
{
    public const string OverlayCamera = "Overlay camera";
    public const string ModelView = "Model view";
    public const string MainLight = "Main light";
    public const string SecondLight = "Second light";
    public const string SoundHolder = "Sounds";

    /// <summary>Narrow enough that a firearm looks as straight as it is.</summary>
    private const float FieldOfView = 40;

    private static readonly Color background = new(0.2f, 0.215f, 0.235f);

    /// <summary>Starts the game in a host that has just been made. The first frame shows it.</summary>
    /// <param name="server">Starts the game's server. Without one the game stays at its logo.</param>
    public static void Start(Func<ServerAccess>? server = null)
    {
        StaticState.Init();
        Build();
        if (server != null) new SceneObject("Server").Add(new ServerLink(server));
        new SceneObject("Boot").Add<TOV>();
    }

    /// <summary>The objects alone.</summary>
    internal static void Build()
    {
        new SceneObject(OverlayCamera).Add<Camera>();
        AddModelView();
        AddLight(MainLight, new(40, -30, 0), 1);
        AddLight(SecondLight, new(-20, 140, 0), 0.4f);
        new SceneObject(SoundHolder).Add<AudioSource>();
    }

    /// <summary>Clears the picture in every frame, also while no model is open.</summary>
    private static void AddModelView()
    {
        var view = new SceneObject(ModelView);
        view.Add<AudioListener>();
        var camera = view.Add<Camera>();
        camera.Depth = CameraDepths.Model;
        camera.Background = background;
        camera.FieldOfView = FieldOfView;
        Host.Scene.MainCamera = camera;
    }

    private static void AddLight(string name, System.Numerics.Vector3 angles, float intensity)
    {
        var light = new SceneObject(name);
        light.Transform.EulerAngles = angles;
        light.Add<Light>().Intensity = intensity;
    }
}
