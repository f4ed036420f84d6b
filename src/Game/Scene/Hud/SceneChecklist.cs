using System.Text;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Scene;

/// <summary>How far the player has come with what there is to try.</summary>
public enum ChecklistState
{
    Open = 0,
    Done = 1,

    /// <summary>The player has heard of it.</summary>
    Announced = 2,
}

/// <summary>What there is to try with a firearm, and what was tried.</summary>
public sealed class SceneChecklist(ModelScene scene)
{
    private const string DoneMark = "\u2713  ", OpenMark = "\u2022  ";

    private const int ListPadding = 4;

    /// <summary>In a narrower window the list would cover the muzzle: there it is one line, which opens.</summary>
    private const int RoomForList = 1000;

    private static readonly SceneTask[] taskOrder =
    [
        SceneTask.Fire, SceneTask.FireAutomatic, SceneTask.CycleByHand, SceneTask.FireBurst, SceneTask.TakeRoundOut, SceneTask.FireLastRound,
        SceneTask.Reload, SceneTask.SpinCylinder, SceneTask.CockHammer, SceneTask.Hold, SceneTask.Release,
    ];

    /// <summary>In the order of the tasks' numbers.</summary>
    private static readonly string[] taskKeys =
    [
        "task_fire", "task_fire_automatic", "task_fire_burst", "task_take_round_out", "task_cycle", "task_reload", "task_spin_cylinder",
        "task_cock", "task_fire_last", "task_hold", "task_release", "task_xray", "task_cutaway", "task_fire_slowly",
    ];

    /// <summary>Seconds that the player waits for the last case to come down: in the slowest motion it takes most of a minute.</summary>
    private const double LongestFall = 8;

    private readonly bool[] taskFlags = new bool[Enum.GetValues<SceneTask>().Length];

    /// <summary>Tasks that this firearm has.</summary>
    private readonly bool[] taskApplies = new bool[Enum.GetValues<SceneTask>().Length];

    public ChecklistState ChecklistState { get; private set; }

    /// <summary>The server knows of it.</summary>
    private bool ChecklistReported { get; set; }

    /// <summary>Real time; null while one is going on.</summary>
    private double? actionEnded;

    /// <summary>An activity begins.</summary>
    internal void Reopen() => ChecklistState = ChecklistState.Open;

    public bool IsTaskDone(SceneTask task) => taskFlags[(int)task];

    /// <summary>Ticks it, the first time.</summary>
    public void CompleteTask(SceneTask task)
    {
        if (scene.Activity != SceneActivity.Operate || taskFlags[(int)task]) return;
        taskFlags[(int)task] = true;
        CheckTasks();
    }

    /// <summary>Call it when something of the description's own list was tried. Gives how many are left.</summary>
    public int CheckTasks()
    {
        if (ChecklistState != ChecklistState.Open || scene.Activity != SceneActivity.Operate) return 0;
        int open = CountOpenTasks();
        if (open == 0)
        {
            ChecklistState = ChecklistState.Done;
            Report();
        }
        RefreshChecklist();
        return open;
    }

    /// <summary>Writes the list on the view, as long as something is left of it. A phone, a small window and the photo studio have room for the numbers alone.</summary>
    internal void RefreshChecklist()
    {
        UiManager gui = UiManager.Instance;
        if (scene.Activity != SceneActivity.Operate || CubeBuilder.Instance != null || gui.CountControlsOfLayer(LayerId.SceneHud) == 0 || scene.Backdrop.IsBare) return;
        gui.RemoveControlTree(ElementId.Checklist);
        if (ChecklistState != ChecklistState.Announced)
        {
            List<string> lines = [.. BuildChecklistText().Split('\n')];
            if (ScreenRenderer.ScreenWidth < RoomForList || SettingsModule.ShowsCaptureFrame || ScreenRenderer.IsDoubleDensity && ScreenRenderer.SizeClass < ScreenSizeClass.Desktop) ShowTaskCount(lines);
            else ShowTasks(lines);
        }
        scene.Hud.PlaceGestureButtons();
    }

    private static void ShowTaskCount(List<string> lines)
    {
        int done = lines.Count(IsDone), all = done + lines.Count(IsOpen);
        UiManager.Instance.CreateLabel(ElementId.Checklist, 0, 0, $"{SceneHud.Pad}{UiManager.Instance.Translate("checklist_short")} {done} / {all}{SceneHud.Pad}", SceneHud.ActiveColor,
            SceneHud.LabelLook & ~ControlFlags.Centred | ControlFlags.Highlightable, LayerId.SceneHud).HighlightColor = Palette.White;
    }

    /// <summary>The list never reaches further down than the bar of buttons, nor into those of features: what was done gives way first, and a number says how much else waits.</summary>
    private void ShowTasks(List<string> lines)
    {
        UiManager gui = UiManager.Instance;
        float bottom = MathF.Min(scene.Hud.BarBottom, FirearmFeatures.ButtonsCorner().Y);
        int open = lines.Count(IsOpen);
        while (lines.Count > 0)
        {
            int hidden = open - lines.Count(IsOpen);
            string text = string.Join('\n', lines) + (hidden > 0 ? $"\n+ {Util.FormatInt(hidden)}" : "");
            UiControl list = gui.CreateTextBox(ElementId.Checklist, 0, 0, 1000, ListPadding, ListPadding, UiManager.Finished(text), SceneHud.ActiveColor,
                background: false, shadow: true, layer: LayerId.SceneHud);
            if (list.Rect.Bottom <= bottom || lines.Count == 1)
            {
                // In a small window the firearm lies behind it.
                gui.CreatePanel(ElementId.Automatic, list.Rect, Palette.Black60, layer: LayerId.SceneHud).ParentElement = ElementId.Checklist;
                gui.BringToFront(list);
                return;
            }
            gui.RemoveControlTree(ElementId.Checklist);
            int last = lines.FindLastIndex(IsDone);
            lines.RemoveAt(last >= 0 ? last : lines.Count - 1);
            for (int i = lines.Count - 1; i >= 0; i--)
                if (IsHeading(lines[i]) && (i == lines.Count - 1 || IsHeading(lines[i + 1]))) lines.RemoveAt(i);
        }
    }

    private static bool IsDone(string line) => line.StartsWith(DoneMark, StringComparison.Ordinal);

    private static bool IsOpen(string line) => line.StartsWith(OpenMark, StringComparison.Ordinal);

    private static bool IsHeading(string line) => !IsDone(line) && !IsOpen(line);

    /// <summary>At once, the first time: whoever leaves during the last action loses nothing.</summary>
    private void Report()
    {
        if (ChecklistReported) return;
        ChecklistReported = true;
        AppController.Instance?.Results.GrantCurrentItem();
    }

    /// <summary>When all was tried, the last action has ended and its case is down, the player hears of it.</summary>
    internal void Announce()
    {
        if (scene.Activity != SceneActivity.Operate || scene.Runs.Count > 0)
        {
            actionEnded = null;
            return;
        }
        actionEnded ??= Host.Clock.RealTime;
        bool isCaseDown = MeshGhostRegistry.Instance.Ghosts.Count == 0 || Host.Clock.RealTime - actionEnded > LongestFall;
        if (!isCaseDown || scene.IsPaused()) return;
        if (ChecklistState == ChecklistState.Done)
        {
            ChecklistState = ChecklistState.Announced;
            RefreshChecklist();
        }
        AppController.Instance?.Results.TellChecklist();
    }

    private int CountOpenTasks()
    {
        int open = scene.Description.CountOpenStates();
        for (int i = 0; i < taskFlags.Length; i++)
            if (taskApplies[i] && !taskFlags[i]) open++;
        return open;
    }

    /// <summary>Only what this firearm can do stands on the list.</summary>
    internal void Prepare()
    {
        Array.Clear(taskFlags);
        ModelFeatures features = scene.Description.FeatureFlags;
        ModelFeatures2 features2 = scene.Description.FeatureFlags2;
        bool fires = scene.UsesFullOperateKeys(), chambers = scene.Description.CyclesChambers, repeats = (features & ModelFeatures.RepeatsShots) != 0;
        bool bursts = (features & ModelFeatures.FiresBursts) != 0;
        Set(SceneTask.Fire, fires && scene.Description.GroupOne.IsValid);
        Set(SceneTask.FireAutomatic, fires && (features & ModelFeatures.HasFireMode) != 0 && (features2 & ModelFeatures2.FireModeKnown) == 0
            && !(bursts && scene.Description.SettingD == 2));
        Set(SceneTask.FireBurst, fires && bursts);
        Set(SceneTask.TakeRoundOut, fires && scene.Description.ExtraActionThree != null);
        Set(SceneTask.CycleByHand, fires && scene.Description.ExtraActionFour != null);
        Set(SceneTask.Reload, fires && !repeats);
        Set(SceneTask.FireLastRound, fires && !repeats && !chambers && scene.Description.GetCapacity() > 1);
        Set(SceneTask.SpinCylinder, fires && chambers && (features2 & ModelFeatures2.NoSpinButton) == 0);
        Set(SceneTask.CockHammer, fires && chambers && (features2 & ModelFeatures2.NoCockButton) == 0);
        Set(SceneTask.Hold, (features2 & ModelFeatures2.HasHoldActions) != 0);
        Set(SceneTask.Release, (features2 & ModelFeatures2.HasHoldActions) != 0);
        Set(SceneTask.StepXray, true);
        Set(SceneTask.Cutaway, scene.VariantNodeCount > 0);
        Set(SceneTask.FireSlowly, fires);

        void Set(SceneTask task, bool applies) => taskApplies[(int)task] = applies;
    }

    /// <summary>A line for each thing, with a tick before what was done.</summary>
    internal string BuildChecklistText()
    {
        var text = new StringBuilder();
        foreach (SceneTask task in taskOrder) AppendTask(text, task);
        foreach (StateLine line in scene.Description.DescribeStates()) AppendInfoLine(text, line.Caption, line.Done, line.IsHeading);
        AppendTask(text, SceneTask.StepXray);
        AppendTask(text, SceneTask.Cutaway);
        AppendTask(text, SceneTask.FireSlowly);
        return text.ToString();
    }

    private void AppendTask(StringBuilder text, SceneTask task)
    {
        if (taskApplies[(int)task]) AppendInfoLine(text, UiManager.Instance.Translate(taskKeys[(int)task]), taskFlags[(int)task]);
    }

    /// <summary>A caption without words adds no line.</summary>
    private static void AppendInfoLine(StringBuilder text, string caption, bool done, bool isHeading = false)
    {
        if (caption.Length == 0) return;
        if (text.Length > 0) text.Append('\n');
        if (!isHeading) text.Append(done ? DoneMark : OpenMark);
        text.Append(char.ToUpper(caption[0], System.Globalization.CultureInfo.InvariantCulture)).Append(caption.AsSpan(1));
    }
}
