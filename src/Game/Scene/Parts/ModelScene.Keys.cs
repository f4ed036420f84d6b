using Lockwork.Engine.Input;

namespace Lockwork.Game.Scene;

// Keys that work like the controls over the model.
public partial class ModelScene
{
    private static readonly (Key Key, ElementId Element)[]
        compareKeys = [(Key.P, ElementId.MenuButton)],
        paintKeys = [(Key.O, ElementId.AutoSpin), (Key.P, ElementId.MenuButton)],
        partKeys =
        [
            (Key.X, ElementId.Xray), (Key.Backspace, ElementId.Undo), (Key.F, ElementId.FocusView),
            (Key.H, ElementId.Hint), (Key.Escape, ElementId.ClearSelection), (Key.Space, ElementId.MovePart),
            (Key.P, ElementId.MenuButton), (Key.M, ElementId.ShowRemovable),
        ],
        lookKeys = [(Key.X, ElementId.XrayDepth), (Key.F, ElementId.FocusView), (Key.P, ElementId.MenuButton), (Key.O, ElementId.AutoSpin)],
        operateKeys =
        [
            .. lookKeys, (Key.Space, ElementId.Trigger), (Key.R, ElementId.Reload), (Key.U, ElementId.UnloadRound),
            (Key.Down, ElementId.FirstNudge), (Key.Up, ElementId.FirstNudge + 1), (Key.Left, ElementId.FirstNudge + 2),
            (Key.Right, ElementId.FirstNudge + 3), (Key.A, ElementId.FirstNudge + 4), (Key.Q, ElementId.FirstNudge + 5),
        ],
        challengeKeys = [(Key.X, ElementId.Xray), (Key.F, ElementId.FocusView), (Key.M, ElementId.ShowRemovable), (Key.P, ElementId.MenuButton)],
        drillKeys =
        [
            (Key.Space, ElementId.MovePart), (Key.P, ElementId.MenuButton), (Key.H, ElementId.Hint), (Key.F, ElementId.FocusView),
            (Key.Escape, ElementId.ClearSelection),
        ];

    /// <summary>Those that went down over the firearm. Who closes a window with a key means nothing else by letting it go.</summary>
    private readonly HashSet<Key> heldKeys = [];

    /// <summary>All that players have a control for, in any activity. Only developers nudge a model.</summary>
    public static IEnumerable<Key> ShortcutKeys =>
        new[] { paintKeys, partKeys, operateKeys, challengeKeys, drillKeys }.SelectMany(map => map)
            .Where(line => line.Element is < ElementId.FirstNudge or > ElementId.LastNudge).Select(line => line.Key).Distinct();

    /// <summary>The firearm does something by hand: it has a trigger, not only parts to look at.</summary>
    public bool UsesFullOperateKeys() => (Description.FeatureFlags2 & ModelFeatures2.HasAllKeys) != 0
        || (Description.FeatureFlags2 & ModelFeatures2.HasHoldActions) == 0 && (Description.GroupOne[1] != null || Description.GroupTwo[1] != null);

    private (Key Key, ElementId Element)[] KeyMap() => Activity switch
    {
        SceneActivity.Compare => compareKeys,
        SceneActivity.Paint => paintKeys,
        SceneActivity.StripAndAssemble or SceneActivity.Disassemble or SceneActivity.Assemble => partKeys,
        SceneActivity.Operate => UsesFullOperateKeys() ? operateKeys : lookKeys,
        SceneActivity.Challenge => challengeKeys,
        SceneActivity.TimedStripAndAssemble or SceneActivity.TimingDrill or SceneActivity.SpeedDrill => drillKeys,
        _ => [],
    };

    /// <summary>A key works only while its control is there and nothing lies over the view.</summary>
    private void HandleShortcutKeys()
    {
        if (DevConsole.IsActive || !IsInActivityView() || UiManager.Instance.CurrentLayer != 0)
        {
            // Whatever is let go now isn't heard here, the trigger neither.
            heldKeys.Clear();
            Operation.ReleaseTrigger();
            return;
        }
        foreach ((Key key, ElementId element) in KeyMap())
        {
            if (InputFacade.KeyWentDown(key))
            {
                heldKeys.Add(key);
                Hud.HandleControl(element, ActivationKind.Pressed);
            }
            if (InputFacade.KeyWentUp(key) && heldKeys.Remove(key)) Hud.HandleControl(element, ActivationKind.Clicked);
        }
    }
}
