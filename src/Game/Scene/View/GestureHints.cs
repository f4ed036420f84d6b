namespace Lockwork.Game.Scene;

/// <summary>What the game has told a player about the use of hands, once each.</summary>
[Flags]
public enum GestureHints { None = 0, Pan = 1, Zoom = 2, LongPress = 4, BackdropFire = 8 }
