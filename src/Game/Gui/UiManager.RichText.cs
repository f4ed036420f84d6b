namespace Lockwork.Game.Gui;

// Texts with tags in them: colours, fonts, links, icons, tables.
public sealed partial class UiManager
{
    /// <param name="keepWidth">A piece too long for a line doesn't widen the whole text.</param>
    /// <returns>Null when the tags are broken or a font is missing.</returns>
    public RichTextRun[]? LayoutRichText(ControlFlags font, string text, int wrapWidth, out int width, out int height,
        EmptyHandler? style = null, bool keepWidth = false) => throw new NotImplementedException();
}
