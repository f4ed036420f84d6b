namespace Lockwork.Game;

/// <summary>Which camera draws over which: from the lowest number to the highest.</summary>
public static class CameraDepths
{
    public const int Backdrop = 0;
    public const int Model = 20;
    public const int Overlay = 100;
}
