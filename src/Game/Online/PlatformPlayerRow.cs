namespace Lockwork.Game.Online;

/// <summary>A player that the platform knows.</summary>
public readonly record struct PlatformPlayerRow(string Key, string Name, string PictureUrl);
