using Lockwork.Game.Gui;

namespace Lockwork.Game.Widgets;

/// <summary>Shows a marked-up text, scrolls it, and follows its links.</summary>
public sealed class RichTextWidget : UiWidget
{
    /// <summary>Of the text as laid out.</summary>
    public int ContentHeight => throw new NotImplementedException();

    /// <param name="trusted">The text ships with the game, so its links may run console commands.</param>
    public void SetText(string text, EmptyHandler? style = null, bool trusted = false) => throw new NotImplementedException();
}
