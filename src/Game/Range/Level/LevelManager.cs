using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>Leads through a visit to the range: menu, exercises, what they brought, and the way out.</summary>
public sealed partial class LevelManager : Component
{
    /// <summary>Rows of the menu.</summary>
    private const int RowCount = 4;

    private const float FirstSensitivity = 5, LeastSensitivity = 1, FirstAimedSensitivity = 3;

    private readonly ExerciseRow[] rows = new ExerciseRow[RowCount];
    private float buttonDelley;
    private bool isLeaving;
    private string langvage = "", weaponTitle = "";

    public static RangeState actionCounter { get; set; }

    /// <summary>Points of the last hit.</summary>
    public static int hitPoint { get; set; }

    /// <summary>Rounds in the weapon.</summary>
    public static int caseCount { get; set; }

    /// <summary>Hits of this exercise that counted.</summary>
    public static int hitCount { get; private set; }

    /// <summary>1 single shots, 2 automatic fire.</summary>
    public static int fireTip { get; set; } = 1;

    public static float mouseSens { get; private set; }
    public static float mouseSens2 { get; private set; }

    /// <summary>-1 turns up and down over.</summary>
    public static float invFlag { get; private set; } = 1;

    // Masked, so that nobody finds the score by looking for its number in the memory.
    private static int scoreVal, caseVal, scoreKey1, scoreKey2;

    public static int Score
    {
        get => scoreVal ^ scoreKey1;
        set => scoreVal = value ^ scoreKey1;
    }

    /// <summary>What the exercise still allows.</summary>
    public static int ShotsLeft
    {
        get => caseVal ^ scoreKey2;
        set => caseVal = value ^ scoreKey2;
    }

    /// <summary>The exercises, in the order of the menu.</summary>
    [SceneData] public List<Template> Target { get; set; } = [];

    /// <summary>Shots that each allows.</summary>
    [SceneData] public List<int> TarHitCouter { get; set; } = [];

    /// <summary>The weapon, with the shooter who holds it.</summary>
    [SceneData] public Template? FPCweapon { get; set; }

    /// <summary>Which entry of <see cref="TargertInfo"/> tells about each.</summary>
    [SceneData] public List<int> info_index { get; set; } = [0, 1, 2, 3];

    /// <summary>The score that earns each achievement.</summary>
    [SceneData] public List<int> achivPoint { get; set; } = [100, 100, 100, 100];

    /// <summary>1 for a weapon that can fire by itself.</summary>
    [SceneData] public int weaponK { get; set; }

    /// <summary>The key of the firearm, whose name stands in the menu.</summary>
    [SceneData] public string gunName { get; set; } = "";

    [SceneData] public SceneObject? cameraMain { get; set; }
    [SceneData] public SceneObject? Listn { get; set; }
    [SceneData] public AudioSource? dinamic { get; set; }
    [SceneData] public AudioSource? dinamic2 { get; set; }
    [SceneData] public AudioClip? finishSiren { get; set; }

    /// <summary>Which row is being shot, from 0.</summary>
    private int targetIndex { get; set; }

    public IReadOnlyList<ExerciseRow> Rows => rows;

    /// <summary>The results are written; nothing is drawn any more.</summary>
    private bool is_unloaded { get; set; }

    public override int StepOrder => StepOrders.RangeLevel;

    /// <summary>Something of the game lies over the range: its buttons and keys rest.</summary>
    public static bool IsCovered => DevConsole.IsActive || UiManager.Instance is { CurrentLayer: not 0 };

    /// <summary>As the player has set it, 0 to 1.</summary>
    public static float SoundVolume => Host.Settings.GetFloat(RangeKeys.Sound);

    public static void Reset()
    {
        actionCounter = RangeState.Menu;
        hitPoint = caseCount = hitCount = scoreVal = caseVal = scoreKey1 = scoreKey2 = 0;
        fireTip = 1;
        mouseSens = mouseSens2 = 0;
        invFlag = 1;
    }

    /// <summary>A hit that counts.</summary>
    public static void AddHit(int points)
    {
        hitPoint = points;
        Score += points;
        hitCount++;
    }

    protected override void OnCreated()
    {
        Reset();
        Mlook.OffersMouse = true;
        Listn?.Active = false;
        (scoreKey1, scoreKey2) = (Random.Shared.Next(100), Random.Shared.Next(100));
        int scoreKey3 = Random.Shared.Next(100);
        (Score, ShotsLeft) = (0, 0);
        for (int i = 0; i < RowCount; i++) rows[i] = new ExerciseRow(scoreKey3, scoreKey1, best: 0, starts: 0);
        mouseSens = Host.Settings.GetFloat(RangeKeys.Sensitivity);
        // With none the view wouldn't turn at all. While aiming, 0 is the slowest.
        if (mouseSens == 0) mouseSens = FirstSensitivity;
        mouseSens2 = Host.Settings.GetFloat(RangeKeys.AimedSensitivity, FirstAimedSensitivity);
    }

    protected override void OnStart()
    {
        ShowMenu(true);
        langvage = Host.Settings.GetText(RangeKeys.Language);
        weaponTitle = AppController.Instance?.Items.FindItemByName(gunName)?.DisplayName ?? Util.Titleize(gunName)!;
        StoreResults();
        TakeLight();
        if (Host.Settings.GetText(RangeKeys.Version) == "") return;
        dinamic?.Volume = Host.Settings.GetFloat(RangeKeys.Music);
        dinamic2?.Volume = SoundVolume;
    }

    protected override void OnFrame()
    {
        if ((buttonDelley += Host.Clock.FrameTime) > 1) buttonDelley = 0;
        Timer();
        if (actionCounter == RangeState.Running && ShotsLeft <= 0) EndExercise();
        if (actionCounter == RangeState.Running && Mlook.get_btn_state(Mlook.BTN.MENU) == TOUCH_BTN_STATE.PRESS) AbandonExercise();
        // The press that let the mouse go, or closed a window, isn't meant for the range.
        if (Host.Input.WentDown(Key.Escape)) isLeaving = !IsCovered;
        isLeaving &= actionCounter == RangeState.Menu;
        if (isLeaving && buttonDelley > 0.2f && !is_unloaded) UnloadRange();
    }

    protected override void OnDestroyed()
    {
        GiveLightBack();
        actionCounter = RangeState.Menu;
        Host.Clock.Scale = 1;
        Mlook.paus = false;
    }

    protected override void OnGui(GuiPass gui)
    {
        if (is_unloaded) return;
        gui.IsResting = IsCovered;
        PrepareStyles();
        if (actionCounter == RangeState.Menu) ShowMenuPage(gui);
        else
        {
            ShowFigures(gui);
            ShowHelp(gui);
        }
    }

    private bool IsRussian => langvage == "ru";
}
