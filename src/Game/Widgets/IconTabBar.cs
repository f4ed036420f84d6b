using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Some icons of an atlas side by side; a tap chooses one.</summary>
/// <param name="icons">Sprites, which are also what each stands for.</param>
/// <param name="offset">Free space before the first.</param>
public sealed class IconTabBar(SpriteAtlas atlas, int[] icons, int offset) : IconBarBase
{
    private const int Margin = 3, Gap = 4;

    /// <summary>Where each was last drawn.</summary>
    private readonly Rect[] places = new Rect[icons.Length];

    public override int GetHeight() => icons.Length == 0 ? 2 * Margin : icons.Max(atlas.GetSpriteHeight) + 2 * Margin;

    public override void OnPointer(Vector2 place)
    {
        int icon = Array.FindIndex(places, rect => rect.Contains(place));
        if (icon >= 0) Owner.CurrentIndex = icons[icon];
    }

    public override void Draw(in Rect rect, bool selected)
    {
        float alpha = Owner.OwnerControl.GetColor().A, x = (int)rect.X + Margin + offset;
        for (int i = 0; i < icons.Length; i++)
        {
            bool chosen = icons[i] == Owner.CurrentIndex;
            atlas.GetSpriteSize(icons[i], out int width, out int height);
            places[i] = new(x, (int)rect.Y + Margin, width, height);
            atlas.DrawSpriteAt(x, places[i].Y, icons[i], Color.White with { A = MathF.Min((chosen ? 2 : 1.75f) * alpha, 1) });
            if (chosen) UiManager.Instance.DrawOutline(places[i].InflateBy(4), 1, Color.White with { A = MathF.Min(1.5f * alpha, 1) });
            x += width + Gap;
        }
    }
}
