using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Fades, moves and pulses of whole layers. The flags say what the id is and what happens at the end.
public sealed partial class UiManager
{
    /// <summary>Null when none fits.</summary>
    private UiControl[]? SelectLayerControls(uint id, TweenFlags flags)
    {
        UiControl[] found =
        [
            .. Controls.Where(control =>
                (flags & TweenFlags.ByGroup) != 0 ? control.AnimationGroup == id
                : (flags & TweenFlags.ByLayer) != 0 ? (uint)control.LayerId == id
                : (uint)control.ElementId == id),
        ];
        return found.Length > 0 ? found : null;
    }

    /// <summary>The layer's controls come down to their places while they fade in.</summary>
    public void SlideInLayer(LayerId layer, float seconds)
    {
        const TweenFlags entrance = TweenFlags.ByLayer | TweenFlags.EaseInOut | TweenFlags.Reverse;
        AnimateLayerMoveFrom((uint)layer, 0, -50, seconds, entrance | TweenFlags.Relative);
        AnimateLayer((uint)layer, Color.White with { A = 0 }, seconds, entrance | TweenFlags.OwnColor);
    }

    /// <summary>Moves controls to a place, or by a distance; backwards, from there.</summary>
    public void AnimateLayerMoveFrom(uint id, float x, float y, float seconds, TweenFlags flags, MessageSubId subId = MessageSubId.None, float delay = 0)
    {
        foreach (UiControl control in SelectLayerControls(id, flags) ?? [])
        {
            Vector2 from = control.Rect.Position, target = new(x, y);
            control.MoveTween = new Tween(flags);
            control.MoveTween.StartVector2(from, (flags & TweenFlags.Relative) != 0 ? from + target : target, seconds, delay, subId);
            if (delay <= 0) ApplyPlace(control, control.MoveTween);
            // One of the group tells the end.
            flags &= ~TweenFlags.Notify;
        }
        Input.InvalidateLayout();
    }

    /// <summary>Changes colours. Each control goes from its own to the target; backwards, from the target to its own.</summary>
    /// <param name="subId">Told when the first of the controls has arrived, if the flags ask for it.</param>
    public void AnimateLayer(uint id, Color target, float seconds, TweenFlags flags, MessageSubId subId = MessageSubId.None, float delay = 0)
    {
        foreach (UiControl control in SelectLayerControls(id, flags) ?? [])
        {
            if ((flags & TweenFlags.ShowFirst) != 0) control.SetVisible(true);
            Color own = control.GetColor();
            if ((flags & TweenFlags.SaveAlpha) != 0) control.SavedAlpha = own.A;
            Color to = (flags & TweenFlags.OwnColor) != 0 ? own.WithAlphaScale(target.A) : target;
            if ((flags & TweenFlags.ToSavedAlpha) != 0) to = to with { A = control.SavedAlpha };

            control.ColorTween = new Tween(flags);
            control.ColorTween.StartVector4(own.ToVector4(), to.ToVector4(), seconds, delay, subId);
            ApplyColor(control, control.ColorTween);
            // One of the group tells the end.
            flags &= ~TweenFlags.Notify;
        }
    }

    /// <summary>Changes how large sprites are, as <see cref="AnimateLayer"/> changes colours.</summary>
    public void AnimateLayerScale(uint id, float target, float seconds, TweenFlags flags, MessageSubId subId = MessageSubId.None, float delay = 0)
    {
        foreach (UiControl control in SelectLayerControls(id, flags) ?? [])
        {
            float own = control.SpriteScale;
            control.ScaleTween = new Tween(flags);
            control.ScaleTween.StartFloats(own, (flags & TweenFlags.Relative) != 0 ? own + target : target, seconds, delay, subId);
            ApplyScale(control, control.ScaleTween);
            flags &= ~TweenFlags.Notify;
        }
    }

    /// <summary>The colours stay as they are at this moment.</summary>
    public void StopLayerTweens(uint id, TweenFlags flags)
    {
        foreach (UiControl control in SelectLayerControls(id, flags) ?? []) control.ColorTween = null;
    }

    /// <summary>False when no animation has run since the last look: then thousands of controls needn't be asked.</summary>
    internal bool Animates { get; set; }

    /// <summary>One frame of all controls' animations.</summary>
    internal void UpdateAnimations()
    {
        if (!Animates) return;
        Animates = false;
        bool moved = false;
        for (int i = 0; i < Controls.Count; i++)
        {
            UiControl control = Controls[i];
            if (control is { MoveTween: null, ColorTween: null, ScaleTween: null }) continue;
            bool gone = Advance(control, control.MoveTween, ApplyPlace, ref moved)
                || Advance(control, control.ColorTween, ApplyColor, ref moved)
                || Advance(control, control.ScaleTween, ApplyScale, ref moved);
            if (gone) i--;
        }
        if (!moved) return;
        Input.InvalidateLayout();
        Input.UpdateHitCandidates();
    }

    /// <returns>True when the control has gone with the end of its animation.</returns>
    private bool Advance(UiControl control, Tween? tween, Action<UiControl, Tween> apply, ref bool moved)
    {
        if (tween is not { State.Done: false }) return false;
        Animates = true;
        tween.Advance(Util.ClockDelta());
        apply(control, tween);
        moved = true;
        return OnControlTweenFinished(control, tween);
    }

    /// <summary>After a step of one of a control's animations. True when the control is gone.</summary>
    private bool OnControlTweenFinished(UiControl control, Tween tween)
    {
        if (!tween.State.Done) return false;
        if (tween.Has(TweenFlags.HideAtEnd)) control.SetVisible(false);
        if (tween.Has(TweenFlags.RemoveAtEnd))
        {
            RemoveControlAndChildren(control);
            return true;
        }
        MessageSubId told = tween.State.SubId;
        if (!tween.Has(TweenFlags.Notify) || told == MessageSubId.None) return false;
        ClearTweenEvent(told);
        if (told != MessageSubId.DialogFadedOut) CurrentModule?.HandleMessage(MessageId.ControlTweenEnded, told, null, (int)control.ElementId, null);
        else if (!FinishByKind(control, animate: false, tween.ResultValue)) CloseModalLayer(control.LayerId);
        return !control.Listed;
    }

    private static void ApplyPlace(UiControl control, Tween tween)
    {
        control.Rect.X = tween.GetVector2().X;
        control.Rect.Y = tween.GetVector2().Y;
    }

    private static void ApplyColor(UiControl control, Tween tween)
    {
        control.ColorVariable = null;
        control.Color = Color.FromVector4(tween.GetVector4());
    }

    private static void ApplyScale(UiControl control, Tween tween) => control.SpriteScale = tween.GetFloat();
}
