namespace Lockwork.Game.Online;

/// <summary>What a button below a piece of news does.</summary>
public enum NewsButton
{
    Action = 1,
    Next = 2,
    Close = 3,
}
