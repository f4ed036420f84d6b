/*
 * Draws one card of the row and turns a click on it into the answer of the dialog. Draw moves the
 * frame's fade a little on each call, so the effect depends on being drawn again and again.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>One of several firearms that the player may choose; a frame fades in around the one under the pointer.</summary>
public sealed class AnimatedItemRowWidget(WeaponModel item) : UiWidget
{
    private float fade;

    public override bool WantsHighlight() => true;

    public override bool ClickActivates()
    {
        // The answer is the card's index in the row: FirstItemTile + 2 gives 2.
        Gui.FinishDialog(OwnerControl, animate: true, OwnerControl.ElementId - ElementId.FirstItemTile);
        return false;
    }

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        float step = 2 * Util.ClockDelta(), alpha = OwnerControl.GetColor().A;
        // At 2 per second the frame needs half a second to appear or go; the clamp lets it turn
        // back midway without a jump.
        fade = Util.Clamp(fade + (Util.PointerInRect(rect) ? step : -step), 0, 1);
        ItemGroup.DrawItemCell(item, (int)rect.X, (int)rect.Y, grey: false, alpha: 2 * alpha, badge: false, progress: false);
        if (fade <= 0 || (AppController.Instance!.Pictures.GlowCornerTexture ?? ScreenRenderer.CornerTexture) is not { } corners) return;
        Rect frame = rect.InflateBy(8);
        ScreenRenderer.DrawRoundedRect(frame with { Y = frame.Y + 1 }, corners, Palette.Yellow.WithAlphaScale(alpha * fade), 10, RectPieces.Border);
    }
}
