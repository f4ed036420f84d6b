namespace Lockwork.Game.Widgets;

/// <summary>A key of the <see cref="OnScreenKeyboard"/>, and what it types.</summary>
/// <param name="WidthFactor">In widths of a letter's key.</param>
/// <param name="Labels">As it is, with shift, and in place of letters; keys without letters have one.</param>
public sealed record KeyboardKey(ElementId Id, float WidthFactor, params string[] Labels)
{
    public const ElementId First = (ElementId)591, Alternate = (ElementId)611, Shift = (ElementId)621, Backspace = (ElementId)629, Return = (ElementId)634;

    /// <summary>Letters, and the signs that take their places.</summary>
    private const string Upper = "qwertyuiop", Middle = "asdfghjkl", Lower = "zxcvbnm", UpperSigns = "[]{}#%^*+=", MiddleSigns = "_\\|~<>$&@", LowerSigns = "?!'\":;/";

    /// <summary>Null while the keyboard is hidden.</summary>
    public UiControl? Control { get; set; }

    public string GetLabel(bool shift, bool alternate) => Labels[Labels.Length == 1 ? 0 : alternate ? 2 : shift ? 1 : 0];

    public static KeyboardKey[][] Rows()
    {
        ElementId next = First;
        return
        [
            [.. "1234567890".Select(digit => Key(1, $"{digit}"))],
            Letters(Upper, UpperSigns),
            [Key(1, "#+="), .. Letters(Middle, MiddleSigns)],
            [Key(1.5f, "Shift"), .. Letters(Lower, LowerSigns), Key(1.5f, "Del")],
            [Key(1.5f, "-"), Key(1, ","), Key(5, " "), Key(1, "."), Key(1.5f, "Enter")],
        ];

        KeyboardKey Key(float width, params string[] labels) => new(next++, width, labels);

        KeyboardKey[] Letters(string letters, string signs) =>
            [.. letters.Zip(signs, (letter, sign) => Key(1, $"{letter}", $"{char.ToUpperInvariant(letter)}", $"{sign}"))];
    }
}
