namespace Lockwork.Game.Foundation;

/// <summary>How large the screen is to the eye, whatever its number of pixels.</summary>
public enum ScreenSizeClass
{
    Unknown = 0,
    Phone = 1,
    LargePhone = 2,
    Tablet = 3,
    Desktop = 4,
    Wall = 5,
}
