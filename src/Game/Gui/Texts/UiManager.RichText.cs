namespace Lockwork.Game.Gui;

// Texts with tags in them: colours, fonts, links, icons, tables. And where their links lead.
public sealed partial class UiManager
{
    /// <summary>A link that begins so holds commands for the developer console. Four letters.</summary>
    private const string ConsoleLink = "run:";

    /// <summary>A link that begins so is for the game itself, such as "game:open:service_pistol".</summary>
    public const string CommandLink = "game:";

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

    /// <param name="trusted">The text ships with the game, so the link may run console commands.</param>
    public void OpenLink(ElementId element, string link, bool trusted = false)
    {
        if (link.StartsWith(ConsoleLink, StringComparison.Ordinal))
        {
            if (trusted) DevConsole.Instance.SubmitLines(link[ConsoleLink.Length..]);
            else AppLog.LogWarning("Refused a console command from a text that doesn't ship with the game.");
            return;
        }
        bool isCommand = link.StartsWith(CommandLink, StringComparison.Ordinal);
        MessageId message = isCommand ? MessageId.CommandLinkClicked : MessageId.LinkClicked;
        if (CurrentModule != null) CurrentModule.HandleMessage(message, MessageSubId.None, null, (int)element, new TextArg(link));
        else if (!isCommand) Util.OpenUrl(link);
    }
}
