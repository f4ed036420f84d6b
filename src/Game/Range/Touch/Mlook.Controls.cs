using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// The pad and the buttons. They are made at the first visit and stay for the next ones.
public sealed partial class Mlook
{
    private const string PictureFolder = "mobile/";

    /// <summary>Square, and measured from the left or from the right.</summary>
    private const uint LeftSquare = touch_pad_t.SNAP_LEFT | touch_pad_t.WIDTH_BY_HEIGHT, RightSquare = touch_pad_t.SNAP_RIGHT | touch_pad_t.WIDTH_BY_HEIGHT;

    /// <summary>The same, keeping its lower edge where it has to be smaller.</summary>
    private const uint LowSquare = LeftSquare | touch_pad_t.FIX_BOTTOM;

    /// <summary>Dots per inch for each pixel of height at which the buttons have their own size: 96 on a window 720 high.</summary>
    private const float UsualHeightDpi = 96 / 720f;

    /// <summary>Seconds.</summary>
    private const double LongestClick = 0.3;

    private static readonly ButtonRow[] rows =
    [
        new(BTN.FIRE, new(0.01f, 0.68f, 0.2f, 0.2f), 15, LowSquare, "fire_btn", Key.Space, MouseButton: 0),
        new(BTN.MODE, new(0.15f, 0.72f, 0.15f, 0.15f), 10, LowSquare, "mode_btn", Key.B),
        new(BTN.BREATH, new(0.01f, 0.34f, 0.15f, 0.15f), 10, LeftSquare, "breath_btn", Key.LeftShift),
        new(BTN.ZOOM, new(0.01f, 0.51f, 0.15f, 0.15f), 10, LeftSquare, "zoom_btn", Key.Z, MouseButton: 1),
        new(BTN.MENU, new(0.01f, 0.02f, 0.15f, 0.15f), 10, LeftSquare, "menu_btn", Key.M),
        new(BTN.PAUSE, new(0.98f, 0.32f, 0.15f, 0.15f), 10, RightSquare, "pause", Key.H),
        new(BTN.RELOAD, new(0.98f, 0.52f, 0.15f, 0.15f), 10, RightSquare, "reload_btn", Key.R),
    ];

    private static Texture? touch_pad_tex, sight_tex;

    /// <summary>A mouse with its left button marked, and one with its right button.</summary>
    private static Texture?[] mouse_tex = [];
    private static TextStyle? keyStyle, hintStyle;
    private static string hint = "";
    private static Rect sight_r;
    private static Vector2 laidOutFor;
    private static int touch_pad_update_frame;
    private static Vector2 touch_pad_res, counts;

    /// <summary>Somebody plays with keys or a mouse: the buttons say which key they listen to.</summary>
    private static bool showsKeys;

    /// <summary>The mouse is only free for a moment.</summary>
    private static bool catchesAgain;

    /// <summary>It was caught in the last frame.</summary>
    private static bool wasCaught;

    /// <summary>When a key or the mouse pressed ZOOM and raised the sights, long ago if they were up; null when neither holds it.</summary>
    private static double? zoomHeldSince;

    /// <summary>Of each button, in the player's language.</summary>
    private static readonly string[] keyNames = new string[Enum.GetValues<BTN>().Length];

    public enum BTN { MENU, FIRE, ZOOM, MODE, BREATH, RELOAD, PAUSE }

    public static IEnumerable<Key> ShortcutKeys => rows.Select(row => row.Key);

    /// <summary>The range stands still; only PAUSE can be pressed.</summary>
    public static bool paus { get; set; }

    /// <summary>The shooter wants to aim.</summary>
    public static bool zoom_activated { get; private set; }

    /// <summary>In the frame in which the aim was given up.</summary>
    public static bool zoom_disabled { get; private set; }

    /// <summary>A word below the middle that the mouse can be caught, until it was.</summary>
    public static bool OffersMouse { get; set; }

    public static touch_pad_t? touch_pad { get; private set; }

    public static Dictionary<BTN, touch_btn_t> buttons { get; } = [];

    public static void Reset()
    {
        paus = zoom_activated = zoom_disabled = OffersMouse = showsKeys = catchesAgain = wasCaught = false;
        buttons.Clear();
        touch_pad = null;
        touch_pad_tex = sight_tex = null;
        mouse_tex = [];
        laidOutFor = touch_pad_res = counts = default;
        sight_r = default;
        hint = "";
        touch_pad_update_frame = 0;
        zoomHeldSince = null;
        keyStyle = hintStyle = null;
    }

    public static TOUCH_BTN_STATE get_btn_state(BTN b) => get_btn_state_ex(b, clear: false);

    public static TOUCH_BTN_STATE get_btn_state_ex(BTN b, bool clear) =>
        buttons.TryGetValue(b, out touch_btn_t? button) ? button.get_state(clear) : TOUCH_BTN_STATE.INACTIVE;

    public static void enable_bnt(BTN b, bool e)
    {
        if (buttons.TryGetValue(b, out touch_btn_t? button)) button.enabled = e;
    }

    public static void set_btn_flag(BTN b, uint f, bool s)
    {
        if (buttons.TryGetValue(b, out touch_btn_t? button)) button.set_flag(f, s);
    }

    private static void MakeControls()
    {
        zoom_activated = zoom_disabled = false;
        zoomHeldSince = null;
        hint = UiManager.Instance.Translate("range_catch_mouse");
        foreach (ButtonRow row in rows) keyNames[(int)row.Button] = Topics.NameOf(row.Key);
        if (touch_pad != null)
        {
            foreach (touch_btn_t button in buttons.Values) button.reset();
            touch_pad.let_go();
            return;
        }
        foreach (ButtonRow row in rows) buttons.Add(row.Button, new touch_btn_t(Host.Resources.Texture(PictureFolder + row.Picture, mipmaps: true)));
        touch_pad_tex = Host.Resources.Texture(PictureFolder + "touch_pad", mipmaps: true);
        sight_tex = Host.Resources.Texture(PictureFolder + "sight", mipmaps: true);
        mouse_tex = [Host.Resources.Texture(PictureFolder + "mouse_left", mipmaps: true), Host.Resources.Texture(PictureFolder + "mouse_right", mipmaps: true)];
        touch_pad = new touch_pad_t(default);
        LayOut();
    }

    /// <summary>Sizes follow the window, but a button is never larger than a thumb wants it.</summary>
    private static void LayOut()
    {
        laidOutFor = new Vector2(Host.Display.Width, Host.Display.Height);
        touch_pad!.set_touch_pad_rect(touch_pad_t.make_rect(new(0.7f, 0.7f, 0.3f, 0.3f), 0, 0));
        sight_r = touch_pad_t.make_rect(new(0.5f, 0.5f, 0.05f, 0.05f), 0, touch_pad_t.WIDTH_BY_HEIGHT | touch_pad_t.SNAP_CENTER_X | touch_pad_t.SNAP_CENTER_Y);
        // On a large screen with coarse pixels so few millimetres would be specks beside the figures.
        float growth = MathF.Max(1, Host.Display.Height * UsualHeightDpi / touch_pad_t.ydpi);
        foreach (ButtonRow row in rows) buttons[row.Button].r = touch_pad_t.make_rect(row.Place, row.Millimetres * growth, row.Snap);

        touch_btn_t fire = buttons[BTN.FIRE], zoom = buttons[BTN.ZOOM], breath = buttons[BTN.BREATH], mode = buttons[BTN.MODE];
        float gap = MathF.Min(zoom.r.Width / 2, 0.02f * Host.Display.Height);
        zoom.r = zoom.r with { Y = fire.r.Y - gap - zoom.r.Height };
        breath.r = breath.r with { Y = zoom.r.Y - gap - breath.r.Height };
        mode.r = mode.r with { X = fire.r.Right + gap, Y = fire.r.Bottom - mode.r.Height };
        keyStyle = new TextStyle(KeySize(fire.r), new Color(1, 0.8f, 0), IsBold: true, TextAnchor.MiddleCentre);
        hintStyle = new TextStyle((int)MathF.Round(20 * Host.Display.Height / 600f), Color.White);
    }

    /// <summary>Once a frame, whoever asks first.</summary>
    private static void StepControls()
    {
        if (touch_pad_update_frame == Host.Clock.Frame) return;
        touch_pad_update_frame = Host.Clock.Frame;
        if (laidOutFor != new Vector2(Host.Display.Width, Host.Display.Height)) LayOut();
        zoom_disabled = false;
        InputState input = Host.Input;
        bool isCovered = LevelManager.IsCovered;
        // By Escape, or by another window.
        if (wasCaught && !input.IsCaught) OffersMouse = true;
        if (isCovered || paus) RestMouse();
        else if (LevelManager.actionCounter == RangeState.Menu) input.IsCaught = catchesAgain = false;
        else if (catchesAgain) (input.IsCaught, catchesAgain) = (true, false);
        wasCaught = input.IsCaught;
        if (isCovered)
        {
            LetGo();
            return;
        }
        if (paus) touch_pad!.let_go();
        touch_pad_res = paus ? default : touch_pad!.update() * Host.Clock.FrameTime * UsualRate;
        counts = input.IsCaught ? input.Counts : default;
        foreach (ButtonRow row in rows) Step(row);
        if (paus) return;
        StepAim();
        CatchMouse();
    }

    /// <summary>A finger aims when it lets go. A key or the mouse aims at once, for as long as it is held; after a short press until the next one.</summary>
    private static void StepAim()
    {
        touch_btn_t zoom = buttons[BTN.ZOOM];
        TOUCH_BTN_STATE state = zoom.get_state(clear: false);
        if (state == TOUCH_BTN_STATE.PRESS && !zoom.IsTouched)
        {
            zoomHeldSince = zoom_activated ? double.NegativeInfinity : Host.Clock.Time;
            zoom_activated = true;
            return;
        }
        bool isUp = state is TOUCH_BTN_STATE.UP_INSIDE or TOUCH_BTN_STATE.UP_OUTSIDE;
        // Help or a window may have lain over the range when it was let go.
        if (!isUp && (zoomHeldSince == null || IsZoomHeld())) return;
        bool isClick = isUp && Host.Clock.Time - zoomHeldSince < LongestClick;
        zoomHeldSince = null;
        if (isClick) return;
        zoom_disabled = zoom_activated;
        zoom_activated = !zoom_activated;
    }

    /// <summary>By its key or the mouse.</summary>
    private static bool IsZoomHeld()
    {
        ButtonRow zoom = Array.Find(rows, static row => row.Button == BTN.ZOOM);
        return Host.Input.IsHeld(zoom.Key) || Host.Input.IsHeld(zoom.MouseButton);
    }

    /// <summary>Whoever aimed goes on aiming afterwards.</summary>
    private static void RestMouse()
    {
        catchesAgain |= Host.Input.IsCaught;
        Host.Input.IsCaught = false;
    }

    /// <summary>A window of the game lies over the range: no finger, key or mouse is meant for it.</summary>
    private static void LetGo()
    {
        touch_pad_res = counts = default;
        touch_pad!.let_go();
        foreach (touch_btn_t button in buttons.Values) button.let_go();
    }

    private static void Step(in ButtonRow row)
    {
        InputState input = Host.Input;
        if (paus && row.Button != BTN.PAUSE)
        {
            buttons[row.Button].let_go();
            return;
        }
        bool isMouse = input.IsCaught && row.MouseButton >= 0;
        bool down = input.WentDown(row.Key) || isMouse && input.WentDown(row.MouseButton);
        showsKeys |= down;
        buttons[row.Button].update(down, input.WentUp(row.Key) || row.MouseButton >= 0 && input.WentUp(row.MouseButton));
    }

    /// <summary>A click beside all buttons catches the mouse, and does nothing else.</summary>
    private static void CatchMouse()
    {
        InputState input = Host.Input;
        if (input.WentDown(Key.Escape)) input.IsCaught = false;
        if (input.IsCaught || !input.WentDown(0) || !input.IsMouse || LevelManager.actionCounter == RangeState.Menu) return;
        Vector2 at = touch_pad_t.get_mouse_pos();
        if (touch_pad!.r_abs.Contains(at)) return;
        foreach (touch_btn_t button in buttons.Values)
            if (button.enabled && button.r.Contains(at)) return;
        input.IsCaught = showsKeys = true;
        OffersMouse = false;
    }

    private static void ShowControls(GuiPass gui)
    {
        touch_pad!.render(gui, touch_pad_tex);
        if (!zoom_activated) gui.Picture(sight_r, sight_tex);
        showsKeys |= Host.Input.IsMouse;
        foreach (ButtonRow row in rows)
        {
            touch_btn_t button = buttons[row.Button];
            button.render(gui);
            if (button.enabled) ShowKey(gui, row, button.r, keyStyle!);
        }
        if (OffersMouse && Host.Input.IsMouse && !Host.Input.IsCaught && !paus)
            gui.Label(new Rect(0, Host.Display.Height * 0.74f, Host.Display.Width, hintStyle!.Size * 2), hint, hintStyle);
    }

    /// <summary>The same on a picture of the button, and beside it the mouse if that can press it.</summary>
    public static void ShowKey(GuiPass gui, string picture, Rect place)
    {
        foreach (ButtonRow row in rows)
        {
            if (row.Picture != picture) continue;
            ShowKey(gui, row, place, keyStyle! with { Size = KeySize(place) });
            float size = place.Width * 0.56f;
            if (showsKeys && row.MouseButton >= 0) gui.Picture(new(place.X - size * 1.15f, place.Centre.Y - size / 2, size, size), mouse_tex[row.MouseButton]);
        }
    }

    /// <summary>In the lower right corner; long names need the whole edge.</summary>
    private static void ShowKey(GuiPass gui, in ButtonRow row, Rect place, TextStyle style)
    {
        if (!showsKeys) return;
        string name = keyNames[(int)row.Button];
        float height = style.Size * 1.3f, width = name.Length == 1 ? height : place.Width;
        gui.Label(new Rect(place.Right - width, place.Bottom - height, width, height), name, style);
    }

    private static int KeySize(Rect button) => Math.Max(9, (int)MathF.Round(button.Height * 0.2f));

    /// <param name="Place">In parts of the window.</param>
    /// <param name="Millimetres">Most height.</param>
    /// <param name="MouseButton">That counts while the mouse is caught.</param>
    private readonly record struct ButtonRow(BTN Button, Rect Place, float Millimetres, uint Snap, string Picture, Key Key, int MouseButton = -1);
}
