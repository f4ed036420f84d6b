using System.Globalization;

namespace Lockwork.Game.Scene;

// How many rounds there are, and what shows of them.
public partial class ModelScene
{
    /// <summary>From so many on they never end.</summary>
    public const int Unlimited = 1000;

    public int Rounds { get; set; }

    public void FillMagazine()
    {
        Rounds = Description.GetCapacity();
        FirearmState = FirearmState with { Mask = uint.MaxValue };
        RefreshHud();
    }

    /// <summary>Shows and hides what depends on the number of rounds.</summary>
    public void UpdateRoundNodes()
    {
        if (Activity != SceneActivity.Operate) return;
        bool looksInside = (HasViewFlag(ViewFlags.Xray) || InspectStack.Count > 0) && !RuleShowSwitch;
        bool allShow = Rounds == 0 || looksInside || HasViewFlag(ViewFlags.Inspect | ViewFlags.Cutaway)
            || IsFeatureActiveOrRunning(ActionFlags.RoundsStay, orRunning: true);
        foreach (ModelNode node in Nodes)
        {
            if (!node.HasStateFlag(NodeFlags.HiddenAtRest | NodeFlags.HiddenWhenLoaded)) continue;
            bool hide = !allShow && (node.HasStateFlag(NodeFlags.HiddenWhenLoaded) || Runs.Count == 0);
            ShowPartTree(node.Object, hide, HideReasons.Rounds, recursive: true);
        }
    }

    public void UpdateRoundsLabel() => UiManager.Instance.FindControl(ElementId.RoundsLabel)?.SetText(GetRoundsText(Rounds));

    /// <summary>For the label.</summary>
    public string GetRoundsText(int rounds)
    {
        UiManager gui = UiManager.Instance;
        int capacity = Description.GetCapacity();
        string count = capacity >= Unlimited ? gui.Translate("rounds_unlimited") : string.Create(CultureInfo.InvariantCulture, $"{rounds} / {capacity}");
        return $"{Pad}{gui.Translate("rounds")} {count}{Pad}";
    }
}
