namespace Lockwork.Game.Foundation;

/// <summary>How far a long press on a part has come.</summary>
public enum LongPressState
{
    Idle = 0,
    Pressed = 1,
    /// <summary>A part under the finger was picked and its ring is drawn.</summary>
    TargetShown = 2,
    Used = 3,
    Cancelled = 4,
}
