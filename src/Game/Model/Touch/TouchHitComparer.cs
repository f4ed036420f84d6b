namespace Lockwork.Game.Model;

/// <summary>The best hit first: what the filter leaves open is decided by what lies nearer to the tap.</summary>
public sealed class TouchHitComparer(RaycastHitFilter filter) : IComparer<TouchHit>
{
    public int Compare(TouchHit? a, TouchHit? b)
    {
        int order = filter.Compare(a!, b!);
        return order != 0 ? order : a!.Offset.LengthSquared().CompareTo(b!.Offset.LengthSquared());
    }
}
