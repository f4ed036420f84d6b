using System.Globalization;

namespace Lockwork.Engine.Input;

/// <summary>
/// A text field that is being typed into, caret at its end. Return, Escape, Tab, the arrows and keys held with
/// Ctrl don't change it; what they do is up to the game.
/// </summary>
public sealed class TextEntry
{
    internal TextEntry(string text) => Text = text;

    /// <summary>Live; the game may replace it.</summary>
    public string Text
    {
        get;
        set
        {
            field = value;
            IsMarked = false;
        }
    }

    /// <summary>All of it is chosen: what is typed next takes its place.</summary>
    public bool IsMarked { get; set; }

    /// <summary>False once closed, or once another field was opened.</summary>
    public bool Open { get; private set; } = true;

    public void Close() => Open = false;

    internal void Type(string text) => Text = IsMarked ? text : Text + text;

    /// <summary>Takes away the last character as the player sees it, however many codes it is made of, or all that is marked.</summary>
    internal void Backspace()
    {
        if (IsMarked) Text = "";
        int[] starts = StringInfo.ParseCombiningCharacters(Text);
        if (starts.Length > 0) Text = Text[..starts[^1]];
    }
}
