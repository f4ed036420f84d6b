namespace Lockwork.Game.Foundation;

/// <summary>What a console variable holds.</summary>
public enum ConsoleVariableType
{
    None = 0,
    Text = 1,
    /// <summary>Also read as on or off.</summary>
    Int = 2,
    Float = 3,
    Color = 4,
    Float2 = 5,
    Float3 = 6,
    Float4 = 7,
}
