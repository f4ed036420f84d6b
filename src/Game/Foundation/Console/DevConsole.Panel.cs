/*
 * Paints the open console and tells which button lies under a point. DrawPanel paints the fills
 * first, then the input line, the log lines, the scroll bar, the guides and the buttons, so later
 * parts cover earlier ones. It reads state that the rest of the class keeps: the lines, the scroll
 * position, the typed text, the suggestion and the found lines. Drawing also changes state,
 * because LaidOut swaps blocks in the list and the input line runs the cursor's blinking. Sizes
 * are worked out from the screen at each use, so the panel follows a resized window.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

// The open console: lines above, the input line below them, and buttons for whoever has no keyboard at hand.
public sealed partial class DevConsole
{
    private const int LineHeight = 18, Margin = 6;
    /// <summary>
    /// Half of ScrollBarEnds, 13, stays free at either end of the track; the arrowheads lie within
    /// the outer 10.
    /// </summary>
    private const int ScrollBarWidth = 6, ScrollBarEnds = 26;
    private const string Prompt = "> ", Cursor = "_";

    /// <summary>Seconds that the cursor shows, and doesn't.</summary>
    private const double BlinkInterval = 0.35;

    private static readonly Color panelColor = new(0.25f, 0, 0, 0.85f), inputColor = new(0.5f, 0, 0, 0.95f);
    private static readonly Color markColor = new(1, 0.9216f, 0.0157f);
    private static readonly Color warmButton = new(1, 0.8f, 0.8f, 0.75f), greenButton = new(0.8f, 1, 0.8f, 0.75f);

    /// <summary>
    /// The order here is only that of drawing and hit testing. A button's place comes from its enum
    /// number, in RectOf.
    /// </summary>
    private static readonly (ConsoleButton Button, string Caption, Color Color)[] buttons =
    [
        (ConsoleButton.Close, "Close", warmButton),
        (ConsoleButton.HistoryBack, "Back", greenButton),
        (ConsoleButton.HistoryForward, "Forward", greenButton),
        (ConsoleButton.Clear, "Clear", warmButton),
    ];

    private bool cursorOn = true;
    private double blinkTime;
    private string statusText = "";
    /// <summary>
    /// Kept between frames and handed to the Gui by reference; while it is null the status takes no
    /// width.
    /// </summary>
    private TextBlock? statusBlock;

    /// <summary>
    /// At a screen height of 800 this is 600, which holds 33 rows of 18. DrawPanel fills just those
    /// 594, so the input line starts at 594 and no partial row is left above it.
    /// </summary>
    private static int PanelHeight => (int)(ScreenRenderer.ScreenHeight * 0.75f);
    private static int VisibleLineCount => PanelHeight / LineHeight;

    /// <summary>At the right end of the input line.</summary>
    public void SetStatusText(string text) => statusText = text;

    /// <summary>
    /// Drawing and hit testing both take their rectangle from here, so they can't drift apart. On a
    /// screen of 1000 x 600 the width is 80, the step 60 and the height 45, which leaves a gap of
    /// 15 between buttons; on 320 x 240 they shrink to 64, 30 and 23.
    /// </summary>
    private static Rect RectOf(ConsoleButton button)
    {
        int width = Math.Min(80, ScreenRenderer.ScreenWidth / 5), step = Math.Min(60, ScreenRenderer.ScreenHeight / 8);
        return new(ScreenRenderer.ScreenWidth - width - 15, (int)button * step, width, step - step / 4);
    }

    private static ConsoleButton? ButtonAt(Vector2 point)
    {
        foreach ((ConsoleButton button, _, _) in buttons)
            if (RectOf(button).Contains(point)) return button;
        return null;
    }

    /// <summary>On it or just beside it.</summary>
    private static bool IsAtInputLine(Vector2 point) => Util.InRange(point.Y - PanelHeight, -20, 38);

    private void DrawPanel()
    {
        int width = ScreenRenderer.ScreenWidth, height = VisibleLineCount * LineHeight;
        Gui.FillRectXYWH(0, 0, width, height, panelColor);
        Gui.FillRectXYWH(0, height, width, LineHeight, inputColor);
        DrawInputLine(width, height);
        DrawLines(height);
        if (lines.Count > VisibleLineCount) DrawScrollBar(width - 10, height);
        DrawGuides();
        foreach ((ConsoleButton button, string caption, Color color) in buttons) DrawButton(button, caption, color);
    }

    private void DrawInputLine(int width, int top)
    {
        double now = Util.SecondsSinceClockStart();
        // Flips once at most per drawing and counts on from now, so after a long pause the cursor
        // doesn't flicker to catch up.
        if (now - blinkTime > BlinkInterval) (cursorOn, blinkTime) = (!cursorOn, now);

        Gui.UpdateTextBlock(ref statusBlock, statusText, ControlFlags.None);
        // The status is set against the right edge, and what it takes is lost to the typed text.
        int right = width - Margin - (statusBlock?.Width ?? 0);
        Gui.DrawTextBlockAt(right, top, statusBlock, Palette.Yellow75, ControlFlags.None);

        int left = Gui.DrawTextAt(Margin, top, currentGroup, Palette.Yellow, ControlFlags.None);
        left = Gui.DrawTextAt(left, top, Prompt, Palette.Yellow, ControlFlags.None);
        var line = new Rect(left, top, right - Margin - left, LineHeight);
        // Drawn in the same rectangle before the typed text, so that the text lands on top of it.
        // A suggestion that doesn't fit is left out whole.
        if (suggestion.Length > 0 && Gui.MeasureText(ControlFlags.None, suggestion).X < line.Width)
            Gui.DrawTextLine(line, suggestion, Palette.Yellow50, ControlFlags.None);
        Vector2 end = Gui.DrawTextLine(line, InputText, Palette.Yellow, ControlFlags.None);
        if (cursorOn) Gui.DrawTextAt(end.X, end.Y, Cursor, Palette.Yellow, ControlFlags.None);
    }

    /// <summary>The newest at the bottom.</summary>
    private void DrawLines(int height)
    {
        // The scroll position counts lines upwards from the newest, and its fraction is dropped.
        // With 100 lines and a position of 10, row 1, just above the input line, shows index 89;
        // the loop ends early once it has passed index 0.
        int newest = lines.Count - 1 - (int)ScrollPosition;
        // They end where the buttons begin.
        int width = (int)RectOf(ConsoleButton.Close).X - 2 * Margin;
        for (int row = 1; row <= VisibleLineCount && newest - row + 1 >= 0; row++)
        {
            int index = newest - row + 1, top = height - LineHeight * row;
            // Tested afresh for each visible row, not looked up in foundLines, so lines logged
            // after the search light up too. The fill comes first, to lie behind the text.
            if (IsFound(lines[index])) Gui.FillRectXYWH(0, top, width + Margin, LineHeight, Palette.Amber30);
            TextBlock line = LaidOut(index, width);
            Gui.DrawTextBlockInRect(new(Margin, top, line.Width, LineHeight), line, ColorOf(line), ControlFlags.None);
        }
    }

    /// <summary>What is logged in a faint colour is faint here too, but not too faint to be read.</summary>
    private static Color ColorOf(TextBlock line)
    {
        if (line.ColorCode == 0) return Palette.Yellow75;
        var color = Color.FromPacked(line.ColorCode);
        // Moves the opacity halfway towards full: 0.5 becomes 0.75, and even 0 becomes 0.5.
        return color with { A = (1 + color.A) / 2 };
    }

    /// <summary>A line is laid out when it first comes into sight, and again when the window's width has changed.</summary>
    private TextBlock LaidOut(int index, int width)
    {
        TextBlock line = lines[index];
        // When no block can be made the old one is returned and stays in the list, so the next
        // drawing tries again.
        if (line.WrapWidth == width || Gui.CreateTextBlock(line.Text, ControlFlags.None, width, line.ColorCode) is not { } block) return line;
        // Whole, also where it is cut on the screen: searches look through it.
        block.Text = line.Text;
        // The old block goes only after its text has been taken over, and its slot is refilled at
        // once, so the list keeps no disposed block here.
        line.Dispose();
        return lines[index] = block;
    }

    private void DrawScrollBar(int x, int height)
    {
        Color color = GameDefs.AccentColor;
        float length = height - ScrollBarEnds, perLine = length / lines.Count, top = ScrollBarEnds / 2;
        float thumb = VisibleLineCount * perLine;
        // Position 0 puts the thumb at the bottom. The limit keeps it from leaving the track at
        // the top when the position runs past the oldest line.
        float offset = MathF.Max(0, length - thumb - ScrollPosition * perLine);
        Gui.FillRectXYWH(x, top + offset, ScrollBarWidth, thumb, color);
        Gui.FillTriangle(new(x - 1, 10), new(x + 3, 2), new(x + 7, 10), color);
        Gui.FillTriangle(new(x - 1, height - 10), new(x + 3, height - 2), new(x + 7, height - 10), color);
        // Marks count from the top, oldest first, and come last so that the thumb doesn't hide
        // them.
        foreach (int index in foundLines) Gui.FillRectXYWH(x, top + index * perLine, ScrollBarWidth, 2, markColor);
    }

    /// <summary>Two lines across the whole screen, to see whether things stand in line.</summary>
    private void DrawGuides()
    {
        int x = guideX.GetInt(), y = guideY.GetInt();
        // Both must be above 0; either one at 0 hides the pair.
        if (x <= 0 || y <= 0) return;
        Gui.FillRectXYWH(x, 0, 2, ScreenRenderer.ScreenHeight, markColor);
        Gui.FillRectXYWH(0, y, ScreenRenderer.ScreenWidth, 2, markColor);
    }

    private void DrawButton(ConsoleButton button, string caption, Color color)
    {
        bool works = button switch
        {
            ConsoleButton.HistoryBack => CanHistoryBack,
            ConsoleButton.HistoryForward => CanHistoryForward,
            _ => true,
        };
        float strength = works ? 1 : 0.5f;
        Rect rect = RectOf(button);
        // Only a button that works answers to the pointer, by turning opaque; one that doesn't
        // stays faded under it too.
        Color fill = works && Util.PointerInRectHalfOpen(rect) ? color with { A = 1 } : color.WithAlphaScale(strength);
        Gui.FillAndDrawText(caption, ControlFlags.None, rect, Color.Black with { A = strength }, fill);
        Gui.DrawBevelBox(rect, 1, 0.4f * strength);
    }
}
