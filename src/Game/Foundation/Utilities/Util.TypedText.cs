namespace Lockwork.Game.Foundation;

// What the keyboard on screen types, control characters included: 8 deletes, 13 ends.
public static partial class Util
{
    /// <summary>Whoever reads it empties it.</summary>
    public static string TypedText { get; set; } = "";

    public static void AppendTypedText(string text) => TypedText += text;

    public static void AppendTypedChar(char character) => TypedText += character;
}
