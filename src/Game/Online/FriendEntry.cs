namespace Lockwork.Game.Online;

/// <summary>A friend on the platform where the game is played.</summary>
public readonly record struct FriendEntry(string FriendId, string FriendName);
