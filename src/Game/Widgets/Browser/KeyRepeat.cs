using Lockwork.Engine.Input;

namespace Lockwork.Game.Widgets;

/// <summary>A held key: it acts at once, again after a moment, and then quickly for as long as it is held.</summary>
public sealed class KeyRepeat(Key key)
{
    private bool held, repeated;
    private float countdown;

    /// <summary>Asked once a frame; true when the key acts.</summary>
    public bool Poll()
    {
        if (DevConsole.IsActive) return false;
        if (!InputFacade.IsKeyHeld(key)) return held = false;
        if (!held) (held, repeated, countdown) = (true, false, 0);
        else countdown -= Util.ClockDelta();
        if (countdown > 0) return false;
        // What a slow frame has taken too much comes off the next wait.
        countdown = MathF.Max(0, countdown + (repeated ? GameDefs.KeyRepeatInterval : GameDefs.KeyRepeatDelay));
        return repeated = true;
    }
}
