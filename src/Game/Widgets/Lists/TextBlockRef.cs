namespace Lockwork.Game.Widgets;

/// <summary>A row of a text list: its text, laid out when it is first drawn, and a number that comes with it.</summary>
/// <param name="font">Flags that choose it.</param>
/// <param name="width">Above 0 cuts the text to it.</param>
public sealed class TextBlockRef(string text, ControlFlags font, int value, int width = 0)
{
    public string Text { get; } = text;
    public int Value { get; } = value;
    public TextBlock? Block => field ??= UiManager.Instance.CreateTextBlock(Text, font, width);
}
