/*
 * Draws one row of the gallery's list and lets the pointer choose a design in it. The strip shows
 * up to `columns` entries, counted from `first`, of a list that it only reads. Draw keeps the
 * rectangle it was given and OnPointer measures against it, so a pointer is matched with the place
 * of the last drawing. The choice itself lies with the Owner, as an index into the whole list.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>A row of designs in the gallery: their pictures, how they were rated, and what they are called.</summary>
public sealed class GalleryStrip(List<GalleryEntry> entries, int first, int columns) : IconBarBase
{
    public const int Cell = 132;

    private const int Picture = 128, Bar = 16, MostStars = 5;

    private Rect place;

    public override int GetHeight() => Cell;

    public override void OnPointer(Vector2 pointer)
    {
        // Columns lie side by side, Cell wide: with first at 8 and the pointer 300 from the left
        // edge, 300 / 132 is cut to 2, which makes entry 10.
        int index = first + (int)((pointer.X - place.X) / Cell);
        // The cast cuts towards zero, so a pointer just left of the strip would give column 0 as
        // well; the test of the edge keeps it out. The smaller bound does the same for the empty
        // columns of a last row.
        if (pointer.X >= place.X && index < Math.Min(first + columns, entries.Count)) Owner.CurrentIndex = index;
    }

    public override void Draw(in Rect rect, bool selected)
    {
        place = rect;
        UiManager gui = UiManager.Instance;
        float alpha = Owner.OwnerControl.GetColor().A;
        for (int i = first; i < Math.Min(first + columns, entries.Count); i++)
        {
            GalleryEntry entry = entries[i];
            // A margin of 2 on either side: 2 + 128 + 2 fill the Cell.
            var picture = new Rect(rect.X + (i - first) * Cell + 2, rect.Y + 2, Picture, Picture);
            ImageStore.DrawImage(entry.PictureKey, picture, ImageStore.Instance?.GetDefaultTexture(), Palette.White.WithAlphaScale(alpha));
            Rect name = picture with { Y = picture.Bottom - Bar, Height = Bar };
            gui.FillRect(name, Palette.Black60.WithAlphaScale(alpha));
            gui.DrawTextBlockInRect(name, entry.NameBlock, Palette.White90.WithAlphaScale(alpha), ControlFlags.Small | ControlFlags.Centred);
            if (entry.VoteCount > 0) DrawRating(entry, picture with { Height = Bar }, alpha);
            if (i == Owner.CurrentIndex) gui.DrawOutline(picture, 2, Palette.Amber.WithAlphaScale(alpha));
        }
    }

    private static void DrawRating(GalleryEntry entry, Rect bar, float alpha)
    {
        UiManager gui = UiManager.Instance;
        gui.FillRect(bar, Palette.Black60.WithAlphaScale(alpha));
        for (int star = 0; star < MostStars; star++)
            AppController.Instance?.SharedAtlas?.DrawSpriteAtByName(bar.X + 4 + star * 12, bar.Y + 2, SharedSprites.RatingStar,
                (star < entry.Stars ? Palette.Amber : Palette.White25).WithAlphaScale(alpha));
        gui.DrawTextBlockInRect(bar with { Width = bar.Width - 4 }, entry.CountBlock, Palette.White70.WithAlphaScale(alpha), ControlFlags.Small | ControlFlags.Right | ControlFlags.Middle);
    }
}
