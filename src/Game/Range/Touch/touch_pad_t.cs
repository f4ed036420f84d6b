using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

// Not named like the folder: that name would hide System.Range in all of the game.
namespace Lockwork.Game.ShootingRange;

/// <summary>Turns the shooter's view by a finger in the lower right corner; its tuning can be tried from the console.</summary>
public sealed class touch_pad_t
{
    private const float DEF_MIN_VELOCITY = 1, DEF_ACCEL_HORIZ = 50, DEF_ACCEL_FACTOR = 0.3f, DEF_SLOW_DELAY = 0.25f;

    /// <summary>How <see cref="make_rect"/> understands a rectangle.</summary>
    public const uint SNAP_LEFT = 1, SNAP_RIGHT = 2, SNAP_TOP = 4, SNAP_BOTTOM = 8, WIDTH_BY_HEIGHT = 16, SNAP_CENTER_X = 32, SNAP_CENTER_Y = 64, FIX_BOTTOM = 128;

    private const float MillimetresPerInch = 25.4f;

    private int finger_id = -1;
    private Vector2 last_pos;
    private double touch_time;

    public touch_pad_t(Rect rect)
    {
        me = this;
        r_abs = rect;
        ReadOnlySpan<float> defaults = [DEF_MIN_VELOCITY, DEF_ACCEL_HORIZ, DEF_ACCEL_FACTOR, DEF_SLOW_DELAY];
        Span<float> values = stackalloc float[4];
        for (int i = 0; i < values.Length; i++) values[i] = Host.Settings.GetFloat(RangeKeys.TouchPad[i], defaults[i]);
        (min_velocity, accel_horiz, accel_factor, slow_delay) = (values[0], values[1], values[2], values[3]);
        if (xdpi < 0) initialize_screen();
    }

    /// <summary>The last one made; null until the range was entered once.</summary>
    public static touch_pad_t? me { get; private set; }

    /// <summary>For whoever makes one of his own.</summary>
    public static bridge_t? bridge { get; set; }

    /// <summary>Below 0 until measured.</summary>
    public static float xdpi { get; private set; }

    /// <inheritdoc cref="xdpi"/>
    public static float ydpi { get; private set; }

    /// <summary>Millimetres a second below which nothing turns yet.</summary>
    public float min_velocity { get; private set; }

    /// <summary>The speed, in millimetres a second, that stays as it is.</summary>
    public float accel_horiz { get; private set; }

    /// <summary>0 to 1: how much more a faster finger turns.</summary>
    public float accel_factor { get; private set; }

    /// <summary>Seconds after the press in which the speed grows to its full value.</summary>
    public float slow_delay { get; private set; }

    /// <summary>In pixels from the top left.</summary>
    public Rect r_abs { get; private set; }

    public static void Reset()
    {
        me = null;
        bridge = null;
        xdpi = ydpi = -1;
    }

    private static void initialize_screen()
    {
        Log($"touch_pad_t.initialize_screen()");
        float across = Host.Display.Dpi, up = across;
        Log($"device res: {across}x{up}");
        if (bridge != null)
        {
            bridge.override_dpi(ref across, ref up);
            Log($"overriden res: {across}x{up}");
        }
        (xdpi, ydpi) = (across, up);
        Log($"final res: {xdpi}x{ydpi}");
    }

    public static Rect make_rect(Rect relative, float max_height_mm, uint snap)
    {
        if (xdpi < 0) initialize_screen();
        float width = Host.Display.Width, height = Host.Display.Height;
        float x = relative.X * width, y = relative.Y * height, w = relative.Width * width, h = relative.Height * height;
        if (max_height_mm > 0)
        {
            float most = mm_to_pixels_y(max_height_mm);
            Log($"Restricting size. max_height_mm={max_height_mm} r.height={h} max_h={most}");
            if (h > most)
            {
                w *= most / h;
                if (Has(FIX_BOTTOM)) y += h - most;
                h = most;
            }
        }
        if (Has(WIDTH_BY_HEIGHT)) w = h;
        if (Has(SNAP_CENTER_X)) x -= w / 2;
        if (Has(SNAP_CENTER_Y)) y -= h / 2;
        if (Has(SNAP_RIGHT)) x -= w;
        if (Has(SNAP_BOTTOM)) y -= h;
        return new Rect(x, y, w, h);

        bool Has(uint flag) => (snap & flag) != 0;
    }

    private static Vector2 pixels_to_mm(Vector2 v) => new(v.X * MillimetresPerInch / xdpi, v.Y * MillimetresPerInch / ydpi);

    private static float mm_to_pixels_y(float mm) => ydpi * mm / MillimetresPerInch;

    /// <summary>From the engine's pixels, y up.</summary>
    public static Vector2 ToGui(Vector2 pixel) => pixel with { Y = Host.Display.Height - pixel.Y };

    public static Vector2 get_mouse_pos() => ToGui(Host.Input.Pointer);

    private static void echo(string text) => bridge?.echo(text);

    public void set_params(float mv, float ah, float af, float sd)
    {
        (min_velocity, accel_horiz, accel_factor, slow_delay) = (mv, ah, af, sd);
        ReadOnlySpan<float> values = [mv, ah, af, sd];
        for (int i = 0; i < values.Length; i++) Host.Settings.Set(RangeKeys.TouchPad[i], values[i]);
    }

    public Rect get_rect_rel() => new(r_abs.X / Host.Display.Width, r_abs.Y / Host.Display.Height, r_abs.Width / Host.Display.Width, r_abs.Height / Host.Display.Height);

    public void set_touch_pad_rect(Rect rect) => r_abs = rect;

    public void let_go() => finger_id = -1;

    /// <summary>Once a frame: how the finger turns the view, against its own movement.</summary>
    public Vector2 update()
    {
        Vector2 place = default;
        foreach (Touch touch in Host.Input.Touches)
        {
            Vector2 at = ToGui(touch.Position);
            if (touch.Phase == TouchPhase.Began && finger_id == -1 && r_abs.Contains(at) && !(touch.Id == 0 && Host.Input.IsCaught))
            {
                finger_id = touch.Id;
                place = last_pos = pixels_to_mm(at);
                touch_time = Host.Clock.Time;
            }
            else if (touch.Id != finger_id) continue;
            else if (touch.Phase == TouchPhase.Moved) place = pixels_to_mm(at);
            else if (touch.Phase == TouchPhase.Stationary) return default;
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            {
                finger_id = -1;
                last_pos = default;
            }
        }
        // Without time there is no speed.
        if (finger_id == -1 || Host.Clock.FrameTime <= 0) return default;
        return Turn(place);
    }

    /// <summary>In the immediate GUI.</summary>
    public void render(GuiPass gui, Texture? texture) => gui.Picture(r_abs, texture);

    private static void Log(FormattableString text)
    {
        string line = FormattableString.Invariant(text);
        TOVBridge.echo(line);
        echo(line);
    }

    private Vector2 Turn(Vector2 place)
    {
        Vector2 moved = place - last_pos;
        float speed = moved.Length() / Host.Clock.FrameTime;
        // What was too slow adds up until it isn't.
        if (speed < min_velocity) return default;
        speed *= MathF.Min((float)(Host.Clock.Time - touch_time) / slow_delay, 1);
        float part = speed / accel_horiz;
        last_pos = place;
        if (moved.Length() <= 1e-5f) return default;
        return Vector2.Normalize(moved) * -accel_horiz * (part * (1 - accel_factor) + accel_factor * part * part);
    }
}
