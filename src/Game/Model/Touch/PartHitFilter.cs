namespace Lockwork.Game.Model;

/// <summary>
/// Prefers parts that can move now, or things that work while the firearm is operated. Where there are none, repeated
/// taps go through what lies one behind the other.
/// </summary>
public sealed class PartHitFilter : RaycastHitFilter
{
    public static PartHitFilter Instance { get; } = new();

    public override SceneObject? MapHit(SceneObject hit) => ModelPart.ResolvePickTarget(hit);

    public override bool Accept(SceneObject thing, SceneObject hit, ref float distance)
    {
        if (ModelScene.Instance is not { } scene) return false;
        if (scene.Activity == SceneActivity.Operate)
            return scene.HasViewFlag(ViewFlags.Inspect) || thing.Get<ModelNode>()?.GetInheritedTag() != null;
        if (!ModelPart.CanDetach(thing)) return false;
        bool preferred = thing == scene.Selection.CurrentPartObject || hit != thing && hit.Get<PartHighlight>() != null;
        if (preferred) distance = 0;
        return true;
    }

    public override int Compare(TouchHit a, TouchHit b)
    {
        if (a.Accepted != b.Accepted) return a.Accepted ? -1 : 1;
        if (a.Accepted) return a.Distance.CompareTo(b.Distance);
        if (ModelScene.Instance?.Activity == SceneActivity.TimingDrill) return 0;
        return LastPickFrame(a).CompareTo(LastPickFrame(b));
    }

    private static int LastPickFrame(TouchHit hit) => hit.Object.Get<ModelPart>()?.LastPickFrame ?? 0;
}
