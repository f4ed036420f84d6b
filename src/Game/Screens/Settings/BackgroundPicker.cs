/*
 * Shows the backgrounds in a grid of two columns and keeps the index of the chosen one in
 * Selected. PlaceOf turns an index into a rectangle for both drawing and clicks, so a picture can
 * be hit exactly where it is seen. The same index picks the sprite from the atlas.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Small pictures of all backgrounds, one of them chosen.</summary>
public sealed class BackgroundPicker : UiWidget
{
    private const int Columns = 2, Width = 50, Height = 30, StepX = 54, StepY = 36, Inset = 7;

    private static SpriteAtlas? Pictures => AppController.Instance?.SmallCellAtlas;

    public int Selected { get; set; }

    public override bool ClickActivates() => false;

    public override void OnRelease()
    {
        Vector2 pointer = ScreenRenderer.PointerPosition;
        // A click between the pictures hits none of them and leaves the choice as it was.
        for (int i = 0; i < GridPage.Backgrounds.Cells.Length; i++)
        {
            if (!PlaceOf(i).Contains(pointer)) continue;
            Selected = i;
            Gui.Sounds.PlayClickSound();
        }
    }

    /// <summary>
    /// A step in y moves by a whole row. With 6 cells, 1 down from 5 would be 7 and is held at 5.
    /// </summary>
    public override void OnArrow(int x, int y) => Selected = Math.Clamp(Selected + x + Columns * y, 0, GridPage.Backgrounds.Cells.Length - 1);

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        Gui.FillRect(rect, OwnerControl.WithControlAlpha(Palette.Black50));
        Gui.DrawOutline(rect, 1, OwnerControl.WithControlAlpha(Palette.White15));
        for (int i = 0; i < GridPage.Backgrounds.Cells.Length; i++)
        {
            Rect place = PlaceOf(i);
            bool hot = OwnerControl.IsUnderPointer() && place.Contains(ScreenRenderer.PointerPosition);
            Pictures?.DrawSprite(place, i, OwnerControl.WithControlAlpha(i == Selected || hot ? Palette.White : Palette.White85));
            if (i == Selected) Gui.DrawOutline(place.InflateBy(4), 1, OwnerControl.WithControlAlpha(Palette.White));
        }
    }

    /// <summary>
    /// Index 3 is in column 1 of row 1, so it starts 61 to the right and 43 down.
    /// </summary>
    private Rect PlaceOf(int background) => new(
        OwnerControl.Rect.X + Inset + background % Columns * StepX, OwnerControl.Rect.Y + Inset + background / Columns * StepY, Width, Height);
}
