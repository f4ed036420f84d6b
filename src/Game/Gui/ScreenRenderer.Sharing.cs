using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Handing pictures and texts to other programs, and the renderer's console commands.
public sealed partial class ScreenRenderer
{
    public static void ShareScreenshotWithText(string text) => throw new NotImplementedException();

    /// <summary>Waits for the file to be written, then shares it.</summary>
    public static void ShareScreenshot(string subject, string path) => throw new NotImplementedException();

    /// <summary>Copies the text, and says so.</summary>
    public static void ShareText(string text) => throw new NotImplementedException();

    public static void RunConsoleCommand(ConsoleCommand command, string[] arguments) => throw new NotImplementedException();
}
