/*
 * Fetches the start-up text from the server, then the archive whose address StartConfiguration
 * holds, as a chain of callbacks. StartConfigDownload leads to OnConfigText, which starts the task
 * LoadConfigArchive, whose download ends in OnConfigBundleLoaded. A step that brings nothing
 * doesn't stop the chain: it still ends in SessionState.ConfigLoaded, with ConfigArchive left as
 * it was.
 */
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// The server's start-up text, and the archive that it names. Without either the game goes on with what it has.
public sealed partial class SignIn
{
    /// <summary>Null when it couldn't be had.</summary>
    public ArchiveIndex? ConfigArchive { get; private set; }

    private void StartConfigDownload()
    {
        AppLog.LogInfo("Asking the server for the configuration");
        app.ShowScreen(ScreenId.LoadingConfiguration);
        string address = app.Server.GetServerBaseUrl() + ServerPaths.Start + ServerPaths.StartClient + AppController.ClientTag + ServerPaths.AndVersion + AppController.AppVersion;
        app.StartTextDownload(address, "The configuration", OnConfigText);
    }

    /// <summary>
    /// The address is read after Take, so that a text that arrived can set it. Without one the
    /// archive is still tried, with the address that StartConfiguration already holds.
    /// </summary>
    private void OnConfigText(string address, string? text, object? state, string? error)
    {
        bool arrived = text != null && StartConfiguration.Take(text);
        app.ShowScreen(ScreenId.LoadingContent);
        app.StartTask(LoadConfigArchive(StartConfiguration.ArchiveAddress));
        AppLog.RecordCheckpoint(arrived ? 2335 : 2315);
    }

    /// <summary>
    /// Runs over several frames, so nothing after a wait may count on the screen or the language
    /// being as before.
    /// </summary>
    private IEnumerable<Wait> LoadConfigArchive(string address)
    {
        app.RewriteUrl(ref address);
        while (!Host.Downloads.Ready) yield return Wait.NextFrame;
        AppLog.RecordCheckpoint(2368);
        UiManager gui = UiManager.Instance;
        gui.SetUiArchiveAddress(StartConfiguration.FontArchive);
        AppLog.RecordCheckpoint(2378);
        // An empty PreviousLanguage skips both the change and the wait for it. Otherwise the
        // archive is asked for only when the language is there.
        if (gui.PreviousLanguage.Length > 0)
        {
            gui.RestorePreviousLanguage();
            AppLog.RecordCheckpoint(2388);
            while (gui.IsUiRequestPending) yield return Wait.NextFrame;
            AppLog.RecordCheckpoint(2392);
            // In the new language.
            app.ShowScreen(ScreenId.LoadingContent, force: true);
        }
        AppLog.RecordCheckpoint(2396);
        app.StartBundleDownload(address, "The configuration archive", OnConfigBundleLoaded);
    }

    private void OnConfigBundleLoaded(string address, AssetArchive? archive, object? state, string? error)
    {
        if (archive != null) ConfigArchive = new ArchiveIndex(ArchiveNames.ConfigurationFolder, archive);
        AppLog.RecordCheckpoint(2406);
        UiManager.Instance.CloseBanner();
        // Comes after ConfigArchive is set, so that whatever this state starts finds the archive,
        // or null if none came.
        SetSessionState(SessionState.ConfigLoaded);
        AppLog.RecordCheckpoint(2409);
    }
}
