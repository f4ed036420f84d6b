/*
 * Shows a fixed set of topic lines as a list that is only read. Registration translates each line
 * and lays out its text blocks, and drawing then takes them by row number, so both arrays keep the
 * same order. A row is either a heading at the left margin or a line whose text stands behind a
 * column for its key or picture.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Explains something line by line.</summary>
public sealed class TopicList(TopicLine[] lines, int rowHeight, int markWidth) : ListBox
{
    private const int MostPlate = 44, SignSize = 26, LineHeight = 19, Margin = 18;

    /// <summary>
    /// Runs parallel to lines. A null block stands for a part that the row doesn't have, and
    /// DrawItem picks its layout by that.
    /// </summary>
    private readonly (TextBlock? Mark, TextBlock? Title, TextBlock? Text)[] blocks = new (TextBlock?, TextBlock?, TextBlock?)[lines.Length];

    /// <summary>The list shows from its first line on.</summary>
    public override void OnRegistered()
    {
        base.OnRegistered();
        DrawBackground = false;
        for (int i = 0; i < lines.Length; i++)
        {
            (string title, string text) = Gui.Translate(lines[i].Text).Split('|') is [var first, var second] ? (first, second) : (Gui.Translate(lines[i].Text), "");
            // A title with text below it is bold even beside a key. Only a text with exactly one
            // '|' is parted; any other stays whole as the title.
            bool heading = text.Length > 0 || lines[i].Mark.Length == 0;
            blocks[i] = (Gui.CreateTextBlock(lines[i].Mark, ControlFlags.Bold), Gui.CreateTextBlock(title, heading ? ControlFlags.Bold : ControlFlags.None),
                Gui.CreateTextBlock(text, ControlFlags.None));
        }
        Count = lines.Length;
    }

    public override int ItemHeight(int row) => rowHeight;

    public override void DrawItem(int row, in Rect rect)
    {
        TopicLine line = lines[row];
        (TextBlock? mark, TextBlock? title, TextBlock? text) = blocks[row];
        bool isHeading = line.Sprite.Length == 0 && mark == null;
        // The rule starts where the row's text starts, yet ends Margin short of the right edge in
        // both cases, because markWidth is also taken off its width.
        if (row > 0) Gui.FillRectXYWH(rect.X + (isHeading ? Margin : Margin + markWidth), rect.Y, rect.Width - 2 * Margin - (isHeading ? 0 : markWidth), 1, Palette.White05);
        if (line.Sprite.Length > 0) DrawPlate(line.Sprite, rect);
        Gui.DrawTextBlockInRect(rect with { X = rect.X + Margin, Width = markWidth - 12 }, mark, Palette.Amber90, ControlFlags.Middle | ControlFlags.Shadow);
        // One or two lines are centred as a block: in a row 52 high, two lines take 38 and start 7
        // down, one line starts 16 down. The cast drops the half.
        float x = rect.X + Margin + (isHeading ? 0 : markWidth), height = text == null ? LineHeight : 2 * LineHeight, y = rect.Y + (int)((rect.Height - height) / 2);
        Gui.DrawTextBlockAt(x, y, title, text != null || isHeading ? Palette.White90 : Palette.White75, ControlFlags.Shadow);
        Gui.DrawTextBlockAt(x, y + LineHeight, text, Palette.White65, ControlFlags.Shadow);
    }

    /// <summary>
    /// Clearing the choice at once keeps a tapped row from staying marked.
    /// </summary>
    public override void OnSelect() => Selected = -1;

    private static void DrawPlate(string sprite, in Rect rect)
    {
        if (AppController.Instance is not { SharedAtlas: { } signs } app) return;
        float size = MathF.Min(MostPlate, rect.Height - 8);
        var plate = new Rect(rect.X + Margin, rect.Y + (int)((rect.Height - size) / 2), size, size);
        Gui.FillRect(plate, Palette.White05);
        Gui.DrawOutline(plate, 1, Palette.White25);
        signs.DrawSpriteByName(plate.InflateBy(SignSize - size), sprite, Palette.Amber);
    }
}
