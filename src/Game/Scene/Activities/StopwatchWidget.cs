/*
 * Draws a time as digits in fixed columns. Draw splits Seconds into pairs, Two splits a pair into
 * digits, and Put draws each character and moves x on. Text blocks and the digit width are made on
 * first use and kept.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Scene;

/// <summary>A running time. Each digit has its own column: nothing trembles, and nothing is laid out anew in each frame.</summary>
internal sealed class StopwatchWidget(ControlFlags look) : UiWidget
{
    private const char Point = '.', Colon = ':';

    /// <summary>
    /// Indexed by character minus '.', which covers the digits as well, since they lie between '.'
    /// and ':'.
    /// </summary>
    private readonly TextBlock?[] characters = new TextBlock?[Colon - Point + 1];

    private float digitWidth;

    public double Seconds { get; set; }

    /// <summary>Up to an hour.</summary>
    public float Width => WidthOf(6, colons: 2);

    public override void Draw()
    {
        Util.SplitSeconds(Seconds, out int days, out int hours, out int minutes, out int seconds, out int rest);
        float x = OwnerControl.Rect.X;
        // Days are folded into hours, so 2 days and 3 hours show 51. The cap at 99 matters: Two
        // handles only 0 to 99, and larger numbers would give characters that aren't digits.
        if (days + hours > 0) Two(ref x, Math.Min(24 * days + hours, 99), Colon);
        Two(ref x, minutes, Colon);
        Two(ref x, seconds, Point);
        Two(ref x, rest);
    }

    private void Two(ref float x, int number, char end = '\0')
    {
        Put(ref x, (char)('0' + number / 10));
        Put(ref x, (char)('0' + number % 10));
        if (end != 0) Put(ref x, end);
    }

    private void Put(ref float x, char character)
    {
        ref TextBlock? block = ref characters[character - Point];
        if (block == null) Gui.UpdateTextBlock(ref block, character.ToString(), look);
        float width = character is Colon or Point ? ColonWidth : DigitWidth;
        Gui.DrawTextBlockInRect(OwnerControl.Rect with { X = x, Width = width }, block, OwnerControl.Color, look);
        x += width;
    }

    private float WidthOf(int digits, int colons) => digits * DigitWidth + colons * ColonWidth;

    /// <summary>
    /// Zero means not measured yet.
    /// </summary>
    private float DigitWidth => digitWidth != 0 ? digitWidth : digitWidth = Gui.MeasureText(look, "0").X;
    private float ColonWidth => DigitWidth / 2;
}
