using System.Globalization;

namespace Lockwork.Game.Scene;

// How many rounds there are, and what shows of them.
public partial class FirearmOperation
{
    /// <summary>From so many on they never end.</summary>
    public const int Unlimited = 1000;

    /// <summary>Of the magazine that is in: a newly chosen one comes a moment later.</summary>
    private int magazineSize;

    public int Rounds { get; set; }

    public void FillMagazine()
    {
        (int rounds, int size) = (Rounds, magazineSize);
        scene.Slider.AddPartState(() => (Rounds, magazineSize) = (rounds, size));
        Rounds = magazineSize = scene.Description.GetCapacity();
        scene.Cylinder.FillChambers();
        scene.Hud.RefreshHud();
    }

    /// <param name="count">Below 0 they come back.</param>
    internal void TakeRounds(int count)
    {
        Rounds -= count;
        UpdateRoundsLabel();
    }

    /// <summary>Shows and hides what depends on the number of rounds.</summary>
    public void UpdateRoundNodes()
    {
        if (scene.Activity != SceneActivity.Operate) return;
        bool looksInside = (scene.HasViewFlag(ViewFlags.Xray) || scene.Looks.InspectStack.Count > 0) && !scene.Rules.RuleShowSwitch;
        bool allShow = Rounds == 0 || looksInside || scene.HasViewFlag(ViewFlags.Inspect | ViewFlags.Cutaway)
            || scene.Features.IsFeatureActiveOrRunning(ActionFlags.RoundsStay, orRunning: true);
        foreach (ModelNode node in scene.Nodes)
        {
            if (!node.HasStateFlag(NodeFlags.HiddenAtRest | NodeFlags.HiddenWhenLoaded)) continue;
            bool hide = !allShow && (node.HasStateFlag(NodeFlags.HiddenWhenLoaded) || scene.Runs.Count == 0);
            SceneLooks.ShowPartTree(node.Object, hide, HideReasons.Rounds, recursive: true);
        }
    }

    public void UpdateRoundsLabel() => UiManager.Instance.FindControl(ElementId.RoundsLabel)?.SetText(GetRoundsText(Rounds, magazineSize));

    /// <summary>For the label.</summary>
    public string GetRoundsText(int rounds, int capacity)
    {
        UiManager gui = UiManager.Instance;
        string count = capacity >= Unlimited ? gui.Translate("rounds_unlimited") : string.Create(CultureInfo.InvariantCulture, $"{rounds} / {capacity}");
        return $"{SceneHud.Pad}{gui.Translate("rounds")} {count}{SceneHud.Pad}";
    }
}
