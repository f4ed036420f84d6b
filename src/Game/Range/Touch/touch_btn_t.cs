using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

public enum TOUCH_BTN_STATE { INACTIVE, PRESS, DOWN_INSIDE, DOWN_OUTSIDE, UP_INSIDE, UP_OUTSIDE }

/// <summary>A button of the range, for one finger. A key or a caught mouse counts as a finger of its own.</summary>
public sealed class touch_btn_t(Texture? texture)
{
    /// <summary>The button blinks: it is offered.</summary>
    public const uint F_BLINK = 1;

    private int finger_id = -1;
    private bool isKeyDown;

    /// <summary>By a finger, or by the pointer on its picture.</summary>
    public bool IsTouched => finger_id != -1;

    /// <summary>In pixels from the top left.</summary>
    public Rect r { get; set; }

    public bool enabled { get; set; } = true;
    private TOUCH_BTN_STATE state { get; set; }
    public uint flags { get; private set; }

    /// <param name="clear">Whoever asks next finds nothing.</param>
    public TOUCH_BTN_STATE get_state(bool clear)
    {
        TOUCH_BTN_STATE now = state;
        if (clear) state = TOUCH_BTN_STATE.INACTIVE;
        return now;
    }

    public void set_flag(uint flag, bool on) => flags = on ? flags | flag : flags & ~flag;

    public void reset()
    {
        enabled = true;
        flags = 0;
        let_go();
    }

    /// <summary>Whoever pressed it has to press again.</summary>
    public void let_go()
    {
        finger_id = -1;
        isKeyDown = false;
        state = TOUCH_BTN_STATE.INACTIVE;
    }

    /// <summary>Once a frame.</summary>
    /// <param name="keyDown">A key or mouse button for it went down in this frame.</param>
    public void update(bool keyDown, bool keyUp)
    {
        if (!enabled) return;
        state = TOUCH_BTN_STATE.INACTIVE;
        foreach (Touch touch in Host.Input.Touches) Follow(touch);
        if (keyDown) isKeyDown = true;
        if (isKeyDown && state == TOUCH_BTN_STATE.INACTIVE)
            state = keyDown ? TOUCH_BTN_STATE.PRESS : keyUp ? TOUCH_BTN_STATE.UP_INSIDE : TOUCH_BTN_STATE.DOWN_INSIDE;
        if (keyUp) isKeyDown = false;
    }

    public void render(GuiPass gui)
    {
        if (!enabled || (flags & F_BLINK) != 0 && (int)(2 * Host.Clock.Time) % 2 == 1) return;
        gui.Picture(new Rect(MathF.Round(r.X), MathF.Round(r.Y), MathF.Round(r.Width), MathF.Round(r.Height)), texture);
    }

    private void Follow(in Touch touch)
    {
        Vector2 at = touch_pad_t.ToGui(touch.Position);
        bool isInside = r.Contains(at);
        if (touch.Phase == TouchPhase.Began && finger_id == -1 && isInside && !(touch.Id == 0 && Host.Input.IsCaught))
        {
            finger_id = touch.Id;
            state = TOUCH_BTN_STATE.PRESS;
        }
        else if (touch.Id != finger_id) return;
        else if (touch.Phase == TouchPhase.Stationary) state = isInside ? TOUCH_BTN_STATE.DOWN_INSIDE : TOUCH_BTN_STATE.DOWN_OUTSIDE;
        else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            finger_id = -1;
            state = isInside && touch.Phase == TouchPhase.Ended ? TOUCH_BTN_STATE.UP_INSIDE : TOUCH_BTN_STATE.UP_OUTSIDE;
        }
    }
}
