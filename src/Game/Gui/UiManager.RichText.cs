namespace Lockwork.Game.Gui;

// Texts with tags in them: colours, fonts, links, icons, tables.
public sealed partial class UiManager
{
    /// <summary>For what players typed, such as their names: brackets in it are shown, and make no tags.</summary>
    public static string EscapeRichText(string typed) => typed.Replace("<", "<<");

    /// <param name="keepWidth">A piece too long for a line doesn't widen the whole text.</param>
    /// <returns>Null when the tags are broken or a font is missing.</returns>
    public RichTextRun[]? LayoutRichText(ControlFlags font, string text, int wrapWidth, out int width, out int height,
        EmptyHandler? style = null, bool keepWidth = false)
    {
        width = height = 0;
        if (RichTextReader.Read(text, font, wrapWidth) is not { } pieces) return null;
        var layout = new RichTextLayout(font, wrapWidth, style);
        if (!layout.Lay(pieces, keepWidth)) return null;
        (width, height) = (layout.Width, layout.Height);
        return [.. layout.Runs];
    }
}
