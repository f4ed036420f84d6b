namespace Lockwork.Game.App;

// Switches for developers, in the console from the first picture on.
public partial class AppController
{
    /// <summary>Writes what servers answer to the console.</summary>
    private static ConsoleVariable LogAnswersVariable => Switch("log_answers");

    /// <summary>After each model the player is reminded, however short the play was.</summary>
    public static ConsoleVariable AlwaysRemindsVariable => Switch("remind_always");

    /// <summary>Lists the open screens in the corner.</summary>
    public static ConsoleVariable ShowScreensVariable => Switch("show_screens");

    /// <summary>Cards of the map tell their number and place.</summary>
    public static ConsoleVariable CardDetailsVariable => Switch("card_details");

    private static void RegisterVariables() =>
        _ = (LogAnswersVariable, AlwaysRemindsVariable, ShowScreensVariable, CardDetailsVariable);

    private static ConsoleVariable Switch(string key) => DevConsole.RegisterVariable(key, ConsoleVariableType.Int, ConsoleVariable.Off);

    /// <summary>The open screens by name, the current one first.</summary>
    internal void DrawScreenNames()
    {
        Gui.DrawText(new(2, 0, 400, 20), CurrentScreen.ToString(), Palette.Yellow, ControlFlags.Shadow);
        for (int i = History.Count - 1, y = 20; i >= 0; i--, y += 20)
            Gui.DrawText(new(2, y, 400, 20), History[i].ToString(), Palette.Yellow, ControlFlags.Shadow);
    }
}
