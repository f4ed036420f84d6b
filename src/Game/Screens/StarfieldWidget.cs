/*
 * Paints its control nearly black and draws the shared stars over it, clipped because a star's
 * square can reach past the edge.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A quiet piece of night.</summary>
internal sealed class StarfieldWidget : UiWidget
{
    private static readonly Color night = new(0.02f, 0.03f, 0.04f);

    public override void Draw()
    {
        Gui.FillRect(OwnerControl.Rect, night);
        Util.SetClipRect(OwnerControl.Rect);
        StarfieldEffect.Draw(OwnerControl.Rect, Palette.White50);
        Util.TakeClipFlag();
    }
}
