using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Sprites side by side. Those that don't fit are reached by scrolling to the side; arrows say that there are more.</summary>
public sealed class SpriteStrip : ScrollPanel
{
    private const float GlideSeconds = 1;
    private const int ArrowBand = 18, ArrowWidth = 16;

    private SpriteRef[] sprites = [];
    private int totalWidth;
    private float glideFrom;
    private float glideTarget;
    private float glideTime = GlideSeconds;

    /// <summary>A strip shorter than its control makes it narrower, about the same middle.</summary>
    public void SetSprites(SpriteRef[] sprites)
    {
        this.sprites = sprites;
        Horizontal = true;
        totalWidth = sprites.Sum(sprite => sprite.Width);
        ref Rect rect = ref OwnerControl.Rect;
        if (totalWidth >= rect.Width) return;
        rect.X += (rect.Width - totalWidth) / 2;
        rect.Width = totalWidth;
    }

    public override int ContentSize() => totalWidth;

    /// <summary>The player's hand is stronger than the glide.</summary>
    public override bool OnPress()
    {
        glideTime = GlideSeconds;
        return base.OnPress();
    }

    /// <summary>Glides until the sprite is in the middle, or as near to it as the strip reaches.</summary>
    public void ScrollToSprite(int index)
    {
        float middle = sprites.Take(index).Sum(sprite => sprite.Width) + sprites[index].Width / 2;
        glideFrom = Offset;
        glideTarget = Util.Clamp(middle - OwnerControl.Rect.Width / 2, 0, totalWidth - OwnerControl.Rect.Width);
        glideTime = 0;
    }

    /// <summary>Tells the control's owner which sprite it was.</summary>
    public override void OnTap(int x, int y)
    {
        int place = x + (int)Offset;
        for (int i = 0; i < sprites.Length; i++)
        {
            if (place < sprites[i].Width)
            {
                OwnerControl.Owner?.HandleMessage(MessageId.StripSpriteTapped, default, null, 0, new WidgetEventArg(OwnerControl, i));
                return;
            }
            place -= sprites[i].Width;
        }
    }

    public override void Draw()
    {
        if (glideTime < GlideSeconds) Glide();
        UpdateInertia();
        ref readonly Rect rect = ref OwnerControl.Rect;
        int x = (int)(rect.X - Offset), next = 0;
        bool cutLeft = false;
        Util.SetClipRect(rect);
        for (; next < sprites.Length && x <= (int)rect.Right; next++)
        {
            // A cell shows its atlas's first sprite.
            SpriteRef sprite = sprites[next];
            int right = x + (sprite with { Index = 0 }).Width;
            if (right > rect.X) sprite.Atlas.DrawSpriteAt(x, rect.Y, 0, sprite.Color, sprite.Scale);
            else cutLeft = true;
            x = right;
        }
        if (cutLeft) DrawArrow(rect.X, rect.X, 0);
        if (next < sprites.Length) DrawArrow(rect.Right - ArrowBand, rect.Right - ArrowWidth, 1);
        Util.TakeClipFlag();
    }

    private void Glide()
    {
        glideTime += Util.ClockDelta();
        Offset = glideTime < GlideSeconds ? Util.Lerp(glideFrom, glideTarget, Util.EaseInOut(glideTime)) : glideTarget;
    }

    private void DrawArrow(float bandX, float arrowX, int sprite)
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        Gui.FillRectXYWH(bandX, rect.Y, ArrowBand, rect.Height, Palette.Black60);
        AppController.Instance?.StripAtlas?.DrawSpriteAt(arrowX, rect.Y, sprite, Color.White);
    }
}
