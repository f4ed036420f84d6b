namespace Lockwork.Game.Gui;

// Texts with tags in them: colours, fonts, links, icons, tables.
public sealed partial class UiManager
{
    /// <summary>Writes the blank that is missing behind a full stop or a comma. "Gmb.H." stays as it is.</summary>
    internal static string SpacePunctuation(string text)
    {
        for (int i = text.Length - 2; i >= 0; i--)
        {
            if (text[i] is not ('.' or ',') || !char.IsUpper(text[i + 1])) continue;
            text = text.Insert(i + 1, " ");
        }
        return text;
    }

    /// <param name="keepWidth">A piece too long for a line doesn't widen the whole text.</param>
    /// <returns>Null when the tags are broken or a font is missing.</returns>
    public RichTextRun[]? LayoutRichText(ControlFlags font, string text, int wrapWidth, out int width, out int height,
        EmptyHandler? style = null, bool keepWidth = false) => throw new NotImplementedException();
}
