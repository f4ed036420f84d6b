namespace Lockwork.Game;

/// <summary>Who takes its step first in a frame; everything else follows at 0.</summary>
public static class StepOrders
{
    public const int Controller = -30;
    public const int Gui = -20;
    public const int ViewCamera = -10;
}
