/*
 * Overrides three handlers of UiWidget: for a press, a drag that comes as a delta, and a release.
 */
using System.Numerics;

namespace Lockwork.Game.Gui;

/// <summary>Lets the player drag a slider.</summary>
public sealed class SliderWidget : UiWidget
{
    public override bool OnPress() => throw new NotImplementedException();

    public override void OnDrag(Vector2 delta) => throw new NotImplementedException();

    public override void OnRelease() => throw new NotImplementedException();
}
