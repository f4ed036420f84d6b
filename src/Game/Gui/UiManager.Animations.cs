using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Fades, moves and pulses of whole layers. The flags say what the id is and what happens at the end.
public sealed partial class UiManager
{
    /// <summary>Null when none fits.</summary>
    public UiControl[]? SelectLayerControls(uint id, TweenFlags flags) => throw new NotImplementedException();

    public void AnimateLayer(uint id, Color target, float seconds, TweenFlags flags, MessageSubId subId = MessageSubId.None, float delay = 0) =>
        throw new NotImplementedException();
    public void AnimateLayerScale(uint id, float target, float seconds, TweenFlags flags, MessageSubId subId = MessageSubId.None, float delay = 0) =>
        throw new NotImplementedException();
    public void StopLayerTweens(uint id, TweenFlags flags) => throw new NotImplementedException();

    /// <summary>One frame of all controls' animations.</summary>
    private void UpdateAnimations() { }
}
