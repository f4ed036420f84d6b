namespace Lockwork.Engine.Platform;

/// <summary>There is no screen to open a window on, or it can't draw in 3D. The message tells the player.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
