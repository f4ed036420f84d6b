namespace Lockwork.Game;

/// <summary>Who takes its step first in a frame; everything else follows at 0.</summary>
public static class StepOrders
{
    public const int Controller = -30;
    public const int Gui = -20;
    public const int ViewCamera = -10;

    // A press, the shot, the hit and the board that hears of it, all in one frame; clips that they start pose after them.
    public const int RangeView = -9;
    public const int RangeWeapon = -8;
    public const int RangeLevel = -7;
    public const int RangeShot = -6;
    public const int RangeTarget = -5;
}
