/*
 * Starts the game in OnCreated, as one fixed sequence. The screen renderer comes first, then the
 * boot atlas, then the viewer camera with its lights, and only then the image store, the UI
 * manager, the controller and the notifications. Numbered checkpoints are logged between the
 * steps, so the last number tells how far a start got.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>
/// Boots the game: added to the boot object, it makes everything that lives until the end, in the order in which the
/// parts need each other.
/// </summary>
public sealed class TOV : Component
{
    public static TOV? Instance { get; private set; }

    /// <summary>The logo and its strip: the first pictures there are.</summary>
    public static SpriteAtlas BootAtlas { get; private set; } = null!;

    protected override void OnCreated()
    {
        Instance = this;
        SceneObject overlay = Find(BootScene.OverlayCamera);
        AppLog.Checkpoint(53);
        overlay.Add<ScreenRenderer>();
        AppLog.Checkpoint(54);
        LoadBootPictures();
        AimCamera();
        Object.Add<ImageStore>();
        AppLog.Checkpoint(64);
        Object.Add<UiManager>();
        AppLog.Checkpoint(65);
        Object.Add<AppController>();
        AppLog.Checkpoint(66);
        Object.Add<NotificationService>();
        AppLog.Checkpoint(68);
    }

    protected override void OnDestroyed()
    {
        // A newer instance may have taken the place already; then it stays.
        if (Instance == this) Instance = null;
    }

    private static void LoadBootPictures()
    {
        SpritePage page = SpritePage.Boot;
        BootAtlas = new SpriteAtlas(page.Name, page.Width, page.Height, lazy: false);
        int step = 55;
        AppLog.Checkpoint(step);
        // With three sprites the numbers end at 58, just below the 59 of AimCamera; a fourth would
        // log 59 twice.
        foreach (SpritePlace place in page.Sprites)
        {
            BootAtlas.AddSprite(place);
            AppLog.Checkpoint(++step);
        }
    }

    private static void AimCamera()
    {
        SceneObject view = Find(BootScene.ModelView);
        AppLog.Checkpoint(59);
        var camera = view.Add<ViewerCamera>();
        AppLog.Checkpoint(60);
        // Unlike the view, for which Find throws, the lights may be missing and are null then.
        camera.MainLight = Host.Scene.Find(BootScene.MainLight)?.Get<Light>();
        AppLog.Checkpoint(61);
        camera.SecondLight = Host.Scene.Find(BootScene.SecondLight)?.Get<Light>();
        AppLog.Checkpoint(62);
        if (camera.MainLight == null) AppLog.LogError("The scene has no main light");
        AppLog.Checkpoint(63);
    }

    private static SceneObject Find(string name) =>
        Host.Scene.Find(name) ?? throw new InvalidOperationException($"The scene has no {name}.");
}
