namespace Lockwork.Game.Foundation;

/// <summary>Where the shipped resources lie, by the names that both the game and the program that makes them use.</summary>
public static class AssetNames
{
    /// <summary>Folder in front of a load name for its twin at double density.</summary>
    public const string DoublePrefix = "2x/";

    /// <summary>Ending of a loaded texture's name when it is a double-density twin; always 3 characters.</summary>
    public const string DoubleSuffix = "@2x";
}
