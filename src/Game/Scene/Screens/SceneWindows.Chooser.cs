namespace Lockwork.Game.Scene;

// What can be done with the model, when it was opened for nothing in particular.
public partial class SceneWindows
{
    internal const string ProgressKey = "scene_progress_";

    /// <summary>Activities that are reached one after the other.</summary>
    private const int GatedOptions = 6;
    private const int OperateOption = 3, PaintOption = 7, SettingsOption = 9, InformationOption = 8;

    private static readonly SceneActivity[] optionActivities =
    [
        SceneActivity.StripAndAssemble, SceneActivity.Disassemble, SceneActivity.Assemble, SceneActivity.Operate,
        SceneActivity.TimedStripAndAssemble, SceneActivity.TimingDrill, SceneActivity.SpeedDrill, SceneActivity.Paint,
    ];

    private int chosenItem;

    /// <summary>The highest option that was reached with this model.</summary>
    private int GetProgressLevel() => Util.GetInt(ProgressKey + scene.ModelKey);

    /// <summary>Nothing else waits for the result but this model.</summary>
    internal static bool IsNoRangeLoaded() => AppController.Instance is { Range.LevelSceneName.Length: 0 };

    private bool HasOperateOption() => scene.UsesFullOperateKeys() || Array.Exists(scene.Description.Slots, slot => slot is { Disabled: false });

    private void BuildChooser()
    {
        UiManager gui = UiManager.Instance;
        gui.ClearAllControls();
        List<string> options = [.. optionActivities.Select(CaptionKeyOf), "about_list", "settings"];
        if (!HasOperateOption()) options.RemoveAt(OperateOption);
        gui.ShowChoiceDialog(-1, -1, UiManager.Finished(scene.TitleText), [.. options], LayerId.ActivityChooser);
        for (int i = GetProgressLevel() + 1; i <= GatedOptions; i++)
            if (gui.ControlOfCurrentLayer(i) is { } button) button.Color = button.Color with { A = 0.5f };
    }

    internal void ChooseActivity(int option)
    {
        if (!HasOperateOption() && option >= OperateOption) option++;
        chosenItem = option;
        if (option == InformationOption || option == SettingsOption)
        {
            scene.PushScreen();
            ShowScreen(option == SettingsOption ? SceneScreen.SettingsPage : SceneScreen.ChooserInformation);
            return;
        }
        if (option <= GatedOptions && GetProgressLevel() < option)
        {
            scene.PushScreen();
            ShowScreen(SceneScreen.ActivityLocked);
            return;
        }
        BeginActivity(optionActivities[option]);
        if (option < PaintOption) ShowFirstUseHelp();
    }

    internal void BeginActivity(SceneActivity activity)
    {
        UiManager.Instance.ClearAllControls();
        scene.Activity = activity;
        scene.CurrentScreen = activity == SceneActivity.Assemble ? SceneScreen.AssembleView : SceneScreen.TakeApartView;
        scene.ResetActivity();
        BuildScreen(scene.CurrentScreen);
    }

    /// <summary>The next activity can be chosen from now on.</summary>
    private void StoreProgress()
    {
        int next = Array.IndexOf(optionActivities, scene.Activity) + 1;
        if (GetProgressLevel() < next) Util.SetInt(ProgressKey + scene.ModelKey, next);
    }

    private void ReturnToChooser()
    {
        scene.StackDepth = 1;
        UiManager.Instance.ClearAllControls();
        scene.Activity = SceneActivity.FreeView;
        scene.CurrentScreen = SceneScreen.ActivityChooser;
        scene.ResetActivity();
        BuildScreen(scene.CurrentScreen);
    }

    private string LockedText() => Util.FormatText(UiManager.Instance.Translate("activity_locked"),
        UiManager.Instance.Translate(CaptionKeyOf(optionActivities[Math.Clamp(chosenItem - 1, 0, GatedOptions)])));
}
