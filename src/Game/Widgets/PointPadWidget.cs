using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>The pad of the colour picker: the player points at a colour.</summary>
/// <param name="preview">Shows the colour.</param>
public sealed class PointPadWidget(UiControl preview) : UiWidget
{
    /// <summary>Of the pad's picture, which is stretched to the control's height but not to its width.</summary>
    public const int Width = 337, Height = 320;

    /// <summary>The marker's middle.</summary>
    private const int MarkerCentre = 9;
    private const float LeastAlpha = 0.2f;

    /// <summary>Where the marker is, on the picture; null while nothing was picked.</summary>
    public Vector2? Point { get; set; }

    private Color Chosen => preview.Color;

    /// <summary>What was picked on a pad that this one replaces.</summary>
    internal void TakeOver(PointPadWidget before)
    {
        Point = before.Point;
        Choose(before.Chosen);
    }

    public override bool OnPress()
    {
        Pick();
        return true;
    }

    public override void OnDrag(Vector2 delta) => Pick();

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        SpriteAtlas atlas = Gui.GetColorPickerAtlas();
        Color color = OwnerControl.GetColor();
        atlas.DrawSprite(rect, 0, color);
        if (Point is not { } point) return;
        Util.SetClipRect(rect);
        atlas.DrawSpriteAtByName(rect.X + point.X - MarkerCentre, rect.Y + rect.Height * point.Y / Height - MarkerCentre, SpriteNames.ColorMarker, color);
        Util.TakeClipFlag();
    }

    private void Pick()
    {
        Vector2 place = ScreenRenderer.PointerPosition - OwnerControl.Rect.Position;
        int x = Util.Clamp((int)MathF.Round(place.X), 0, Width - 1);
        int y = Util.Clamp((int)MathF.Round(MathF.Round(place.Y) * Height / OwnerControl.Rect.Height), 0, Height - 1);
        Point = new(x, y);

        if (Gui.GetColorPickerAtlas().GetPageTexture(0) is not { } page) return;
        Color picked = Color.FromPacked(page.GetPixel(x, page.Height - 1 - y));
        if (picked.A < LeastAlpha) return;
        Choose(picked);
        Gui.PickerPoints.TryAdd(preview.Color.ToPacked(), Point.Value);
    }

    private void Choose(Color picked)
    {
        preview.Color = picked with { A = 1 };
        Gui.PickerColor = picked with { A = Gui.PickerColor.A };
    }
}
