/*
 * Draws a section's tab from back to front: fill and outline, a faint thumbnail, the small icon in
 * the corner, then the caption. The section comes from the button's Tag, which must be set;
 * without it nothing is drawn, not even the caption.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>Buttons of an item's page that stand for many firearms: one of them shows behind the caption.</summary>
public sealed class PictureTileSkin : ControlSkin
{
    private const float PictureScale = 0.75f, Brighter = 1.5f;

    public override void DrawButton(ControlState state, UiControl control)
    {
        if (AppController.Instance is not { } controller || control.Tag is not ItemPageSection section) return;
        // Any state but the normal one makes the fill, outline and thumbnail half as strong again.
        float light = state == ControlState.Normal ? 1 : Brighter;
        ref readonly Rect rect = ref control.Rect;
        Gui.FillRect(rect, control.WithControlAlpha(Palette.White10.WithAlphaScale(light)));
        Gui.DrawOutline(rect, 1, control.WithControlAlpha(Palette.White10.WithAlphaScale(light)));
        // The size is asked first because the aspect needs it; when the atlas can't give one, the
        // tab simply has no thumbnail.
        if (controller.CatalogueAtlas is { } pictures && pictures.GetSpriteSize(section.ShownThumbnail, out int width, out int height))
            pictures.DrawSprite(rect.ScaleRectCentered(PictureScale).FitAspect((float)width / height), section.ShownThumbnail,
                control.WithControlAlpha(Palette.White20.WithAlphaScale(light)));
        section.Atlas?.DrawSpriteAt(rect.X + 1, rect.Y + 1, section.IconSprite, control.WithControlAlpha(Palette.White50));
        Gui.DrawTextBlockInRect(rect, control.TextBlock, control.WithControlAlpha(state == ControlState.Normal ? Palette.White65 : Palette.White), control.Flags);
    }
}
