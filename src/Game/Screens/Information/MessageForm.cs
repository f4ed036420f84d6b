namespace Lockwork.Game.Screens;

/// <summary>What a letter to the makers begins with.</summary>
public enum MessageForm
{
    Empty = 0,
    Fault = 1,
    Rating = 2,
    Idea = 3,
    DeleteAccount = 4,
}
