namespace Lockwork.Game.Scene;

/// <summary>Hints that the player gets once, when a gesture goes wrong.</summary>
[Flags]
public enum GestureHints { None = 0, LongPress = 4 }
