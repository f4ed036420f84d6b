using System.Globalization;

namespace Lockwork.Game.Scene;

// How many rounds there are, and what shows of them.
public partial class ModelScene
{
    /// <summary>From so many on they never end.</summary>
    public const int Unlimited = 1000;

    /// <summary>Of the magazine that is in: a newly chosen one comes a moment later.</summary>
    private int magazineSize;

    public int Rounds { get; set; }

    public void FillMagazine()
    {
        (int rounds, int size, PartPoseRecord chambers) = (Rounds, magazineSize, FirearmState);
        AddPartState(() => (Rounds, magazineSize, FirearmState) = (rounds, size, chambers));
        Rounds = magazineSize = Description.GetCapacity();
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

    public void UpdateRoundsLabel() => UiManager.Instance.FindControl(ElementId.RoundsLabel)?.SetText(GetRoundsText(Rounds, magazineSize));

    /// <summary>For the label.</summary>
    public string GetRoundsText(int rounds, int capacity)
    {
        UiManager gui = UiManager.Instance;
        string count = capacity >= Unlimited ? gui.Translate("rounds_unlimited") : string.Create(CultureInfo.InvariantCulture, $"{rounds} / {capacity}");
        return $"{Pad}{gui.Translate("rounds")} {count}{Pad}";
    }
}
