namespace Lockwork.Game.Online;

/// <summary>Somebody whom the platform knows.</summary>
/// <param name="Key">Names the player there.</param>
public readonly record struct PlatformPlayerRow(string Key, string Name, string PictureUrl);
