namespace Lockwork.Game.Foundation;

/// <summary>The buttons at the console's right side, from the top down.</summary>
internal enum ConsoleButton
{
    Close,
    HistoryBack,
    HistoryForward,
    Clear,
}
