namespace Lockwork.Game.Online;

/// <summary>Two items that the player compares on a day of this week, by id.</summary>
public readonly record struct ProfilePair(int First, int Second);
