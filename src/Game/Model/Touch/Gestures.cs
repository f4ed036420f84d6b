namespace Lockwork.Game.Model;

/// <summary>What fingers may do to the view.</summary>
[Flags]
public enum Gestures
{
    None = 0,
    Yaw = 1,
    Pitch = 2,
    Pan = 4,
    Pinch = 8,
    All = Yaw | Pitch | Pan | Pinch,
}
