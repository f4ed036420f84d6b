using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Shows one picture of a series, and turns to another when the player swipes or presses one of the dots below.</summary>
public abstract class PagedImageWidget : UiWidget
{
    /// <summary>In place of a dot's number.</summary>
    protected const int Label = -1;

    private const int NoDot = -2;
    private const float SwipeMillimetres = 10;
    private const ControlFlags LabelFont = ControlFlags.Bold;

    private static readonly Color dotColor = new(0.75f, 0.75f, 0.75f), barColor = dotColor with { A = 0.75f };

    private Vector2 dragSum;

    // Of the dots as they were last drawn.
    private Rect dots;
    private int dotCount, dotSize;

    /// <summary>1 after a swipe to the right, -1 after one to the left.</summary>
    protected int SwipeDirection { get; set; }

    protected virtual void OnSwipe() { }
    protected virtual bool CanPage() => true;

    /// <param name="dot">From 0 on, or <see cref="Label"/>.</param>
    protected virtual void OnDotTapped(int dot) { }

    public override bool OnPress()
    {
        dragSum = Vector2.Zero;
        if (DotAt(ScreenRenderer.PointerPosition) is > NoDot and var dot) OnDotTapped(dot);
        return true;
    }

    public override void OnDrag(Vector2 delta)
    {
        if (!CanPage()) return;
        dragSum += delta;
        if (MathF.Abs(ScreenRenderer.UnitsToMillimetres(dragSum.X)) < SwipeMillimetres) return;
        SwipeDirection = dragSum.X >= 0 ? 1 : -1;
        OnSwipe();
        dragSum = Vector2.Zero;
    }

    /// <summary>Fitted into the control: never distorted, and cut where it is too much.</summary>
    /// <param name="offset">To the right, as a part of the width; what leaves the control is cut off.</param>
    protected void DrawPage(SpriteAtlas atlas, int sprite, Color color, float offset = 0)
    {
        if (!atlas.GetSpriteSize(sprite, out int width, out int height)) return;
        Rect place = OwnerControl.Rect, part;
        float shape = (float)width / height, room = place.Width / place.Height;
        if (room > shape)
        {
            float band = shape / room;
            part = new(0, 0.8f * (1 - band), 1, band);
        }
        else
        {
            // A picture that would leave much of a high place empty is cut at its sides.
            const float least = 0.8f;
            float filled = MathF.Max(room / shape, least), band = room / filled / shape;
            place = new(place.X, place.Bottom - filled * place.Height, place.Width, filled * place.Height);
            part = new((1 - band) / 2, 0, band, 1);
        }
        // A hair less, or its neighbours on the page show at the edges.
        part = part.ScaleRectCentered(0.999f);
        if (offset > 0)
        {
            place = place with { X = place.X + place.Width * offset, Width = place.Width * (1 - offset) };
            part.Width *= 1 - offset;
        }
        else if (offset < 0)
        {
            place.Width *= 1 + offset;
            part = part with { X = part.X - offset * part.Width, Width = part.Width * (1 + offset) };
        }
        atlas.DrawSpritePart(place, sprite, part, OwnerControl.WithControlAlpha(color));
    }

    protected void CrossFade(SpriteAtlas from, SpriteAtlas to, int page, int next, float t)
    {
        DrawPage(from, page, Color.White with { A = 1 - t });
        DrawPage(to, next, Color.White with { A = t });
    }

    /// <summary>The next one comes in from where the swipe went to. A picture that is missing is left out.</summary>
    protected void Slide(SpriteAtlas? from, SpriteAtlas? to, int page, int next, float t)
    {
        if (from != null) DrawPage(from, page, Color.White with { A = 1 - t });
        if (to != null) DrawPage(to, next, Color.White with { A = t }, SwipeDirection <= 0 ? 1 - t : t - 1);
    }

    /// <param name="label">The key of a text behind the dots; null for none.</param>
    /// <param name="bottom">From the control's lower edge to the upper edge of the dots.</param>
    /// <param name="t">How far the page has turned.</param>
    protected void DrawPageDots(int count, string? label, int bottom, int page, int next, float t, int size)
    {
        Rect area = OwnerControl.Rect;
        TextBlock? text = label == null ? null : Gui.GetCachedTextBlock(label, LabelFont);
        float width = count * size + (text == null ? 0 : text.Width + 10);
        dots = new((int)(area.X + (area.Width - width) / 2), (int)(area.Bottom - bottom), width, size);
        (dotCount, dotSize) = (count, size);
        if ((AppController.Instance?.Pictures.DarkCornerTexture ?? ScreenRenderer.CornerTexture) is { } corners)
            ScreenRenderer.DrawRoundedRect(dots.Inflate(15, 7), corners, OwnerControl.WithControlAlpha(barColor), 15);
        Color color = OwnerControl.WithControlAlpha(dotColor);
        for (int i = 0; i < count; i++)
        {
            Rect dot = new Rect(dots.X + i * size, dots.Y, size, size).InflateBy(-10);
            float chosen = page == next ? i == page ? 1 : 0 : i == page ? 1 - t : i == next ? t : 0;
            ScreenRenderer.DrawTexture(dot, null, ScreenRenderer.PageDotTexture, color);
            if (chosen > 0) ScreenRenderer.DrawTexture(dot, null, ScreenRenderer.PageDotFrameTexture, color.WithAlphaScale(chosen));
        }
        Gui.DrawTextBlockInRect(new(dots.X + count * size + 5, dots.Y - 1, text?.Width ?? 0, size), text, color, LabelFont | ControlFlags.Middle);
    }

    private int DotAt(Vector2 point)
    {
        if (!dots.Contains(point)) return NoDot;
        int dot = (int)((point.X - dots.X) / dotSize);
        return dot < dotCount ? dot : Label;
    }
}
