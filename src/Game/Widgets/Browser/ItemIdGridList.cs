/*
 * Lays out a fixed array of item ids as rows of cards, with the number of columns worked out once
 * on registration from the owner's width and used again by each DrawItem to find its ids.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>Cards of firearms side by side, as many as the list is wide.</summary>
public sealed class ItemIdGridList(int[] ids) : ListBox
{
    private const int LeastPitch = 128, Height = 86;

    private int columns;

    public override void OnRegistered()
    {
        base.OnRegistered();
        columns = (int)OwnerControl.Rect.Width / LeastPitch;
        // Rounds up, so 7 ids in 3 columns take 3 rows. A control narrower than 128 has no columns
        // and no rows, which keeps DrawItem from dividing by zero.
        Count = columns == 0 ? 0 : (ids.Length + columns - 1) / columns;
        DrawBackground = false;
        ScrollbarShiftX++;
    }

    public override int ItemHeight(int row) => Height;

    public override void Draw()
    {
        Gui.DrawOutline(OwnerControl.Rect, 1, OwnerControl.WithControlAlpha(Palette.White30));
        base.Draw();
    }

    public override void DrawItem(int row, in Rect rect)
    {
        // Negative when columns are narrower than CardPitch: 3 columns in 400 give -50 / 3 = -16,
        // and the cards stand 134 apart.
        int spare = ((int)rect.Width - columns * ItemGroup.CardPitch) / columns;
        float alpha = 1.2f * OwnerControl.GetColor().A;
        // An id without an item leaves its place empty; the later cards don't move up.
        for (int column = 0, i = row * columns; column < columns && i < ids.Length; column++, i++)
            if (AppController.Instance?.Items.GetItem(ids[i]) is { } item)
                ItemGroup.DrawItemCell(item, (int)rect.X + 3 + spare / 2 + column * (ItemGroup.CardPitch + spare), (int)rect.Y + 2, grey: false, alpha: alpha, progress: false);
    }
}
