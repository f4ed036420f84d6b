/*
 * Takes the boot from the logo to where signing in can begin, as a chain of callbacks. Step calls
 * StartConfigDownload and then idles in LoadingConfig, while OnConfigText, the LoadConfigArchive
 * task and OnConfigBundleLoaded follow one another; the last sets ConfigLoaded. On its next pass
 * Step moves the state on and runs CompleteBoot. A link that didn't start the next one would leave
 * the game waiting in LoadingConfig.
 */
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// The server's start-up text, and the archive that it names. Without either the game goes on with what it has.
public sealed partial class SignIn
{
    private static readonly Color logoGround = new(0.06f, 0.068f, 0.08f);

    /// <summary>1 to 3 are for the captions of the map's cards, from the largest to the smallest.</summary>
    private BitmapFont?[] Fonts { get; } = new BitmapFont?[5];

    /// <summary>Null when it couldn't be had.</summary>
    public ArchiveIndex? ConfigArchive { get; private set; }

    /// <summary>In the middle of the window; with a server above it, so that a banner fits below.</summary>
    private void ShowLogo()
    {
        UiManager gui = UiManager.Instance;
        SpriteAtlas atlas = TOV.BootAtlas;
        // A control drawn from the boot atlas means that the logo is already up, so a second call
        // adds nothing.
        if (gui.Controls.Exists(control => control.Atlas == atlas)) return;
        // Nearly as dark as the picture that follows.
        Host.Scene.MainCamera?.Background = logoGround;
        atlas.GetSpriteSizeByName(SpriteNames.Logo, out int width, out int height);
        int x = (ScreenRenderer.ScreenWidth - width) / 2, y = (ScreenRenderer.ScreenHeight - height) / 2;
        // With a window 800 high and a logo of 200, y goes from 300 to 300 - 100 - 40 = 160; in a
        // low window it stops at 0.
        if (ServerLink.Instance != null) y = Math.Max(0, y - height / 2 - 40);
        gui.CreateSpriteByName(ElementId.Automatic, x, y, atlas, SpriteNames.Logo);
        gui.CreateSpriteByName(ElementId.Automatic, x, y + height, atlas, SpriteNames.LogoStrip);
    }

    private void StartConfigDownload()
    {
        AppLog.LogInfo("Asking the server for the configuration");
        app.ShowScreen(ScreenId.LoadingConfiguration);
        string address = app.Server.GetServerBaseUrl() + ServerPaths.Start + ServerPaths.StartClient + AppController.ClientTag + ServerPaths.AndVersion + AppController.AppVersion;
        app.StartTextDownload(address, "The configuration", OnConfigText);
    }

    /// <summary>
    /// A null text is never parsed, and neither that nor a refused one ends the chain: the archive
    /// is then asked for at the address that StartConfiguration holds anyway. The checkpoint tells
    /// the two outcomes apart.
    /// </summary>
    private void OnConfigText(string address, string? text, object? state, string? error)
    {
        bool arrived = text != null && StartConfiguration.Take(text);
        app.ShowScreen(ScreenId.LoadingContent);
        app.StartTask(LoadConfigArchive(StartConfiguration.ArchiveAddress));
        AppLog.RecordCheckpoint(arrived ? 2335 : 2315);
    }

    private IEnumerable<Wait> LoadConfigArchive(string address)
    {
        app.RewriteUrl(ref address);
        AppLog.RecordCheckpoint(2368);
        UiManager gui = UiManager.Instance;
        gui.SetUiArchiveAddress(StartConfiguration.FontArchive);
        AppLog.RecordCheckpoint(2378);
        // The archive waits until the request for the language is over, frame by frame. The screen
        // is already LoadingContent, hence the force to draw it again.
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
        // Without an archive ConfigArchive keeps its value, and the state still moves on, so a
        // failed download can't hold up the start.
        if (archive != null) ConfigArchive = new ArchiveIndex(ArchiveNames.ConfigurationFolder, archive);
        AppLog.RecordCheckpoint(2406);
        UiManager.Instance.CloseBanner();
        SetSessionState(SessionState.ConfigLoaded);
        AppLog.RecordCheckpoint(2409);
    }

    private void CompleteBoot()
    {
        DevConsole.LogPlain("The start is nearly done");
        // The first dialogs have the logo around them.
        UiManager.Instance.ClearAllControls();
        app.Pictures.LoadUiResources();
        UiManager.CurrentModule = app.MainScreen;
        // An error screen stays as it is: fonts, console commands and settings are skipped, and
        // Step doesn't count down to signing in behind it.
        if (app.CurrentScreen is ScreenId.FatalError or ScreenId.ErrorAndQuit) return;
        LoadFonts();
        app.Commands.RegisterConsoleCommands();
        app.Commands.UpdateConsoleFlags();
        SettingsModule.ApplyAtBoot();
        DevConsole.LogPlain("The start is done");
    }

    /// <summary>
    /// Fills places 1 to 3; 0 and 4 stay null here, so readers must allow for that.
    /// </summary>
    private void LoadFonts()
    {
        UiManager gui = UiManager.Instance;
        Fonts[1] = gui.GetFont(ControlFlags.Large | ControlFlags.Small | ControlFlags.Bold);
        Fonts[2] = gui.GetFont(ControlFlags.Tiny | ControlFlags.Small | ControlFlags.Bold);
        Fonts[3] = gui.GetFont(ControlFlags.Tiny);
    }
}
