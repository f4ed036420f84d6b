namespace Lockwork.Game.Foundation;

/// <summary>What the x of a toast means.</summary>
public enum HorizontalAnchor
{
    Left = -1,
    Centre = 0,
    Right = 1,
}
