namespace Lockwork.Game.Model;

/// <summary>Decides what a tap means among all that lies around it. This one lets nothing be picked.</summary>
public class RaycastHitFilter
{
    /// <summary>What a hit on this object stands for; null for nothing.</summary>
    public virtual SceneObject? MapHit(SceneObject hit) => null;

    /// <summary>Negative when the first is the better one.</summary>
    public virtual int Compare(TouchHit a, TouchHit b) => 0;

    /// <param name="thing">What the hit stands for.</param>
    /// <param name="distance">Lower it to prefer the thing.</param>
    public virtual bool Accept(SceneObject thing, SceneObject hit, ref float distance) => false;
}
