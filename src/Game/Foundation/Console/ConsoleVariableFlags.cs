namespace Lockwork.Game.Foundation;

[Flags]
public enum ConsoleVariableFlags
{
    None = 0,
    /// <summary>The game has fixed the value: the console neither shows nor sets it.</summary>
    Overridden = 1,
    /// <summary>The console doesn't suggest it.</summary>
    Hidden = 2,
    /// <summary>Belongs to the scene of a model, whose description may set it too.</summary>
    SetByContent = 4,
}
