using System.Numerics;

namespace Lockwork.Game.Gui;

/// <summary>A control that a press at this point could be meant for.</summary>
/// <param name="Distance">From the point to the control, 0 inside.</param>
/// <param name="Order">0 for the control drawn last, then counting down the list.</param>
internal readonly record struct TouchCandidate(UiControl Control, float Distance, int Order)
{
    /// <summary>Negative when this one is the likelier.</summary>
    public int CompareTo(in TouchCandidate other, Vector2 point)
    {
        if (Distance == 0 && other.Distance == 0)
        {
            int preferred = IsPreferred.CompareTo(other.IsPreferred);
            if (preferred != 0) return -preferred;
            float area = Area, otherArea = other.Area;
            int nearer = area == otherArea ? FromCentre(point).CompareTo(other.FromCentre(point)) : area.CompareTo(otherArea);
            if (nearer != 0) return nearer;
        }
        int closer = Distance.CompareTo(other.Distance);
        return closer != 0 ? closer : Order.CompareTo(other.Order);
    }

    private bool IsPreferred => Control.Has(ControlFlags.PreferredTarget);

    private float Area => Control.Rect.Width * Control.Rect.Height;

    private float FromCentre(Vector2 point) => Vector2.DistanceSquared(Control.Rect.Centre, point);
}
