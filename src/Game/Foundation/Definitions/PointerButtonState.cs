namespace Lockwork.Game.Foundation;

/// <summary>What one pointer button did this frame.</summary>
public enum PointerButtonState
{
    Up = 0,
    Pressed = 1,
    Released = 2,
    Held = 3,
}
