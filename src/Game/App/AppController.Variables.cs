namespace Lockwork.Game.App;

// Switches for developers, in the console from the first picture on.
public partial class AppController
{
    /// <summary>Writes what servers answer to the console.</summary>
    public static ConsoleVariable LogAnswersVariable => Switch("log_answers");

    /// <summary>After each model the player is reminded, however short the play was.</summary>
    public static ConsoleVariable AlwaysRemindsVariable => Switch("remind_always");

    /// <summary>Lists the open screens in the corner.</summary>
    public static ConsoleVariable ShowScreensVariable => Switch("show_screens");

    /// <summary>Cards of the map tell their number and place.</summary>
    public static ConsoleVariable CardDetailsVariable => Switch("card_details");

    private static void RegisterVariables() =>
        _ = (LogAnswersVariable, AlwaysRemindsVariable, ShowScreensVariable, CardDetailsVariable);

    private static ConsoleVariable Switch(string key) => DevConsole.RegisterVariable(key, ConsoleVariableType.Int, ConsoleVariable.Off);
}
