using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Which controls lie under the pointer, or so near that a finger may have meant them.
public sealed partial class GuiInput
{
    /// <summary>The best one first.</summary>
    private readonly List<TouchCandidate> candidates = [];

    /// <summary>Those that know that they are candidates, in any order.</summary>
    private readonly List<UiControl> hovered = [];

    /// <summary>Where the pointer was when the candidates were found; null when they must be found anew.</summary>
    private Vector2? hitTestPoint;

    /// <summary>The best one to press.</summary>
    public UiControl? TopCandidate { get; internal set; }

    /// <summary>After a change of what is where: the next input step looks again.</summary>
    public void InvalidateLayout()
    {
        hitTestPoint = null;
        candidates.Clear();
    }

    /// <summary>Finds the controls under the pointer, unless nothing has moved.</summary>
    public void UpdateHitCandidates()
    {
        Vector2 point = ScreenRenderer.PointerPosition;
        if (point == hitTestPoint) return;
        hitTestPoint = point;
        candidates.Clear();
        foreach (UiControl control in hovered) control.HoverIndex = -1;
        hovered.Clear();
        int order = 0;
        bool covered = !InputEnabled;
        for (int i = gui.Controls.Count - 1; i >= 0 && !covered; i--, order++)
        {
            UiControl control = gui.Controls[i];
            if (!IsFar(control, point) && IsWithinReach(control)) covered = Consider(control, point, order);
        }
        for (int i = 0; i < candidates.Count; i++)
        {
            candidates[i].Control.HoverIndex = i;
            hovered.Add(candidates[i].Control);
        }
        TopCandidate = candidates.Count > 0 ? candidates[0].Control : null;
    }

    /// <summary>Whether a press would choose it: small texts have room for a finger around them, and share some of it.</summary>
    internal bool IsFirstUnderPointer(UiControl control)
    {
        foreach (UiControl other in hovered)
            if (other.IsUnderPointer() && other.HoverIndex < control.HoverIndex && other.IsHighlightable()) return false;
        return true;
    }

    /// <summary>So are most tiles of a large map: asked first, as it costs least.</summary>
    private static bool IsFar(UiControl control, Vector2 point)
    {
        ref readonly Rect rect = ref control.Rect;
        float reach = ScreenRenderer.TapTolerance + 2 * control.LineWidth;
        return (point.X < rect.X - reach || point.X > rect.Right + reach || point.Y < rect.Y - reach || point.Y > rect.Bottom + reach)
            && !control.Has(ControlFlags.AlwaysHit);
    }

    private bool IsWithinReach(UiControl control) =>
        (IsOnCurrentLayer(control) || control.Has(ControlFlags.AboveLayers)) && control.IsVisible() && control.IsEnabled();

    internal bool IsOnCurrentLayer(UiControl control) => gui.CurrentLayer == 0 || control.LayerId == gui.CurrentLayer;

    /// <returns>True when nothing beneath the control can be reached.</returns>
    private bool Consider(UiControl control, Vector2 point, int order)
    {
        bool shield = control.Has(ControlFlags.InputShield);
        if (!shield && !control.IsInteractive()) return false;
        Rect area = control.LineWidth > 0 ? control.Rect.Inflate(2 * control.LineWidth, 2 * control.LineWidth) : control.Rect;
        float distance = control.Has(ControlFlags.AlwaysHit) ? 0 : Util.DistanceToRect(area, point);
        if (shield) return distance == 0;
        if (distance <= ScreenRenderer.TapTolerance) Insert(new TouchCandidate(control, distance, order), point);
        return false;
    }

    private void Insert(in TouchCandidate candidate, Vector2 point)
    {
        int at = candidates.Count;
        while (at > 0 && candidate.CompareTo(candidates[at - 1], point) < 0) at--;
        candidates.Insert(at, candidate);
    }
}
