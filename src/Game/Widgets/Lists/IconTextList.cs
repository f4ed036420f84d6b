/*
 * Puts a sprite before each text, matching Icons to Rows by index. SetItems measures the sprites
 * to widen IconColumn and raise TextHeight, which the base class uses to place texts and size
 * rows; DrawItem then fills the column.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A list of texts with an icon in front of each.</summary>
public class IconTextList : TextList
{
    private const int Inset = 2;

    public IconTextList(List<string> lines, List<AtlasSpriteIndex> icons, ControlFlags flags) => SetIcons(lines, icons, flags);

    /// <summary>One a row; an index below 0 leaves the place empty.</summary>
    public List<AtlasSpriteIndex> Icons { get; private set; } = [];

    public void SetIcons(List<string> lines, List<AtlasSpriteIndex> icons, ControlFlags flags)
    {
        // Must come before SetItems, which measures these icons.
        Icons = icons;
        SetItems(lines, Inset, flags);
    }

    public override void SetItems(List<string> lines, int inset, ControlFlags? flags = null)
    {
        // The base sets TextHeight and IconColumn back to 0, so the icons can only be measured
        // afterwards.
        base.SetItems(lines, inset, flags);
        foreach ((SpriteAtlas? atlas, int index) in Icons)
        {
            if (index < 0 || atlas == null) continue;
            TextHeight = Math.Max(TextHeight, atlas.GetSpriteHeight(index));
            IconColumn = Math.Max(IconColumn, atlas.GetSpriteWidth(index));
        }
        IconColumn++;
        // So that icons and texts meet in the middle of a whole unit.
        TextHeight += TextHeight % 2;
    }

    public override void DrawItem(int row, in Rect rect)
    {
        // A row without an entry in Icons loses its text too; an index below 0 loses only the
        // icon.
        if (row >= Icons.Count) return;
        base.DrawItem(row, rect);
        (SpriteAtlas? atlas, int index) = Icons[row];
        if (index < 0 || atlas == null) return;

        bool selected = row == Selected;
        // Without a tween a selected row is lit at once; with one, only when it is done.
        bool lit = selected && OwnerControl.ColorTween?.State.Done != false;
        float alpha = 2 * (lit ? OwnerControl.GetHighlightColor().A : ColorOf(row).A);
        alpha *= OwnerControl.Has(ControlFlags.LargeRowIcon) ? 1.5f : selected ? 1 : 0.8f;
        // Whole-number division: a row of 25 and an icon of 16 give 9 / 2 = 4.
        float y = rect.Y + (int)(rect.Height - atlas.GetSpriteHeight(index)) / 2;
        atlas.DrawSpriteAt(rect.X, y, index, Color.White with { A = alpha });
    }
}
