using Lockwork.Game.App;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Following links, and fetching the letters that other languages need.
public sealed partial class UiManager
{
    /// <summary>A link that begins so holds commands for the developer console. Four letters.</summary>
    public const string ConsoleLink = "run:";

    /// <summary>A link that begins so is for the game itself, such as "game:open:service_pistol".</summary>
    public const string CommandLink = "game:";

    private const string FontArchiveLabel = "letters";

    public string UiArchiveAddress { get; private set; } = "";
    public bool IsUiRequestPending { get; private set; }

    /// <param name="trusted">The text ships with the game, so the link may run console commands.</param>
    public void OpenLink(ElementId element, string link, bool trusted = false)
    {
        if (link.StartsWith(ConsoleLink, StringComparison.Ordinal))
        {
            // The colon finds the command whatever group of commands is open.
            if (trusted) DevConsole.Instance.SubmitLines(":" + link[ConsoleLink.Length..]);
            else AppLog.LogWarning("Refused a console command from a text that doesn't ship with the game.");
            return;
        }
        bool isCommand = link.StartsWith(CommandLink, StringComparison.Ordinal);
        MessageId message = isCommand ? MessageId.CommandLinkClicked : MessageId.LinkClicked;
        if (CurrentModule != null) CurrentModule.HandleMessage(message, MessageSubId.None, null, (int)element, new TextArg(link));
        else if (!isCommand) Util.OpenUrl(link);
    }

    /// <summary>The first word is the address; without one nothing changes.</summary>
    public void SetUiArchiveAddress(string text)
    {
        if (text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries) is [string address, ..]) UiArchiveAddress = address;
    }

    /// <summary>Fetches the letters of a language, and changes to it when they are there.</summary>
    /// <returns>False when nothing was started.</returns>
    public bool SendUiRequest(string code, string secondCode, bool rebuild, uint flags)
    {
        if (UiArchiveAddress.Length == 0 || AppController.Instance is not { } controller) return false;
        bool started = controller.StartBundleDownload(UiArchiveAddress, FontArchiveLabel, OnAlternateFontsLoaded,
            new UiRequest(code, secondCode, rebuild, flags), ShowDownloadBanner) != null;
        IsUiRequestPending |= started;
        return started;
    }
}
