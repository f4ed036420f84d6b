/*
 * Draws text rows with a check mark at the right edge. TextList splits a line such as "Sound#1"
 * into the text "Sound" and the Value 1; DrawItem lets it draw the text, then adds the mark.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A list of texts; rows whose number isn't 0 have a check mark.</summary>
public sealed class CheckList : TextList
{
    private const int Inset = 2;
    private const float MarkScale = 0.75f;

    public CheckList(List<string> lines, ControlFlags flags) => SetItems(lines, Inset, flags);

    protected override bool HasBar => true;

    public override void DrawItem(int row, in Rect rect)
    {
        base.DrawItem(row, rect);
        if (Rows[row].Value == 0 || AppController.Instance?.InterfaceAtlas is not { } signs) return;
        int check = signs.FindSprite(SpriteNames.Check);
        // ScrollbarShown still tells of the previous frame here, as the bar is drawn after the
        // rows.
        float width = MarkScale * signs.GetSpriteWidth(check), height = MarkScale * signs.GetSpriteHeight(check), bar = ScrollbarShown ? ScrollbarWidth + 2 : 0;
        Color color = row == Selected ? OwnerControl.WithControlAlpha(OwnerControl.GetHighlightColor()) : ColorOf(row);
        signs.DrawSpriteAt(rect.Right - width - bar, (int)(rect.Y + (rect.Height - height) / 2), check, color, MarkScale);
    }
}
