/*
 * Draws a column of boxes, one for each row of related items, and fills each by how much of that
 * row the first tile shows. A press sends all tiles to the chosen row. It keeps no state: rows
 * come from the picker bar, and the first tile speaks for the others.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>Says which row of similar firearms shows; a press brings another one.</summary>
public sealed class RowPickerWidget : UiWidget
{
    private static AppController App => AppController.Instance!;

    private static int Rows => App.PickerBar.RelatedColumns > 0 ? App.PickerBar.RelatedCount / App.PickerBar.RelatedColumns : 0;

    private static BlinkingTitleWidget? FirstTile => Gui.FindControl(ElementId.FirstItemCard)?.Widget as BlinkingTitleWidget;

    /// <summary>
    /// One unit of each row's share is the gap: 5 rows in a height of 80 are 15 high and 16 apart.
    /// </summary>
    private float RowHeight => (int)(OwnerControl.Rect.Height / Rows) - 1;

    public override void Draw()
    {
        if (Rows < 2 || FirstTile is not { } tile) return;
        for (int i = 0; i < Rows; i++)
        {
            Rect row = PlaceOf(i);
            Gui.DrawOutline(row, 1, OwnerControl.WithControlAlpha(Palette.White35));
            float shown = tile.ShareOf(i * App.PickerBar.RelatedColumns);
            if (shown > 0) Gui.FillRect(row, OwnerControl.WithControlAlpha(Palette.White35.WithAlphaScale(shown)));
        }
    }

    public override bool OnPress()
    {
        if (Rows < 2) return false;
        // With rows 16 apart, a press 40 below the first box picks row 2; with 4 columns the tiles
        // then go to items 8 to 11. The clamp catches presses in the margins.
        int row = Math.Clamp((int)((ScreenRenderer.PointerPosition.Y - PlaceOf(0).Y) / (RowHeight + 1)), 0, Rows - 1);
        for (int i = 0; Gui.FindControl(ElementId.FirstItemCard + i)?.Widget is BlinkingTitleWidget tile; i++) tile.GoTo(row * App.PickerBar.RelatedColumns + i, i);
        return true;
    }

    private Rect PlaceOf(int row)
    {
        Rect rect = OwnerControl.Rect;
        float height = RowHeight, top = rect.Y + (rect.Height - Rows * (height + 1)) / 2;
        return new(rect.X, top + row * (height + 1), rect.Width, height);
    }
}
