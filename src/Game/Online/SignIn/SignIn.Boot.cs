namespace Lockwork.Game.Online;

// What is made once, when the server's configuration has arrived or can't be had.
public sealed partial class SignIn
{
    /// <summary>1 to 3 are for the captions of the map's cards, from the largest to the smallest.</summary>
    public BitmapFont?[] Fonts { get; } = new BitmapFont?[5];

    private void CompleteBoot()
    {
        DevConsole.LogPlain("The start is nearly done");
        // The first dialogs have the logo around them.
        UiManager.Instance.ClearAllControls();
        app.Pictures.LoadUiResources();
        UiManager.CurrentModule = app.MainScreen;
        if (app.CurrentScreen is ScreenId.FatalError or ScreenId.ErrorAndQuit) return;
        LoadFonts();
        app.Commands.RegisterConsoleCommands();
        app.Commands.UpdateConsoleFlags();
        SettingsModule.ApplyAtBoot();
        DevConsole.LogPlain("The start is done");
    }

    private void LoadFonts()
    {
        UiManager gui = UiManager.Instance;
        Fonts[1] = gui.GetFont(ControlFlags.Large | ControlFlags.Small | ControlFlags.Bold);
        Fonts[2] = gui.GetFont(ControlFlags.Tiny | ControlFlags.Small | ControlFlags.Bold);
        Fonts[3] = gui.GetFont(ControlFlags.Tiny);
    }
}
