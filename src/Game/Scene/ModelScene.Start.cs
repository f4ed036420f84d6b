using Lockwork.Engine.Animation;

namespace Lockwork.Game.Scene;

// The first moment of an open model, its pause and its end.
public partial class ModelScene
{
    /// <summary>The model's name, over menus and notices, in the language of now.</summary>
    public string TitleText => AppController.Instance?.Items.GetItem(ItemId)?.DisplayName ?? ItemName;

    /// <summary>The start has come to its end; before, no frame is stepped.</summary>
    public bool IsStarted { get; private set; }

    /// <summary>Stands still as it is.</summary>
    private bool Halted { get; set; }

    /// <summary>The next frame begins the activity that the model was opened for.</summary>
    public bool EnterPending { get; private set; } = true;

    /// <summary>Its captions are white: yellow says that something is on.</summary>
    public GradientButtonSkin ButtonSkin { get; } = new() { TextColor = 0xFFEBEBEB };

    /// <summary>What is painted on the model; null in comparisons.</summary>
    public PaintWorkshop? Workshop { get; private set; }

    /// <inheritdoc cref="Workshop"/>
    public PaintWorkshopScreen? PaintScreen { get; private set; }

    /// <summary>A strip whose picture can run along; null when the model has none.</summary>
    public MeshRenderer? ScrollRenderer { get; internal set; }

    protected override void OnStart()
    {
        try
        {
            StartUp();
        }
        catch (Exception e)
        {
            UiManager.Report(654, e);
        }
    }

    /// <summary>Whoever leaves the window finds the menu open, and parts where they were; or what lay over them already.</summary>
    protected override void OnPause(bool paused)
    {
        if (!paused || IsPaused() || UiManager.Instance.CurrentLayer != 0 || Activity is SceneActivity.Challenge or SceneActivity.Paint) return;
        Windows.OpenStartMenu();
    }

    /// <summary>The model is closed; its objects go next.</summary>
    public override void Release()
    {
        base.Release();
        Workshop?.UploadJobs();
        Looks.ReleasePaintTextures();
        Backdrop.Forget();
        Moves.Reset();
        Looks.OutlinedNodes.Clear();
        // What was to come later would meet the next model.
        MessageQueue.Instance.CancelGroups(MessageQueue.SceneGroup | MessageQueue.SceneDialogGroup);
        NamedFlagList.Instance.Clear();
        SceneTaps.LastPickHit = default;
        Operation.Forget();
        PaintScreen = null;
        Workshop = null;
        SettingsModule.UpdateMirrorFloor(on: false);
        SettingsModule.ForgetBackground();
        if (ComparisonPartner is not { } partner) return;
        ComparisonPartner = null;
        partner.Release();
    }

    private void StartUp()
    {
        // Of a press on the model before.
        SceneTaps.Forget();
        Initialize();
        Activity = SceneActivity.FreeView;
        Object.Get<AnimationPlayer>()?.Stop();
        ScrollRenderer = FindNodeRenderer(ModelNames.ScrollStrip);
        if (ScrollRenderer != null) ScrollRenderer.Object.Active = false;
        SetupModel();
        RegisterCommands();
        if (StartActivity != SceneActivity.Compare) OpenWorkshop();
        IsStarted = true;
    }

    private void OpenWorkshop()
    {
        Workshop = Object.Add<PaintWorkshop>();
        PaintScreen = Object.Add<PaintWorkshopScreen>();
        Workshop.Scene = PaintScreen.Scene = this;
        PaintWorkshopCommands.Register();
        Workshop.LoadJobs(AppController.Instance?.Models.OpenItemImageKey ?? "");
    }
}
