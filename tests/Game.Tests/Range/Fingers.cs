using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>Somebody who has no mouse and no keys: one finger on the pad, another one for the buttons.</summary>
internal sealed class Fingers(RangeGame range, float error = 0) : Shooter(range, error)
{
    private const int OnPad = 3, OnButtons = 4;

    private Vector2 place;

    protected override void Begin(int row)
    {
        Range.Begin(row, byFinger: true);
        PutDown();
    }

    protected override void Press(Mlook.BTN button)
    {
        Host.Input.PressTouch(OnButtons, Pixel(Mlook.buttons[button].r.Centre));
        Range.Game.Step();
    }

    protected override void Release(Mlook.BTN button)
    {
        Host.Input.ReleaseTouch(OnButtons);
        Range.Game.Step();
    }

    /// <summary>As fast as the way is long: a finger turns the view by its speed.</summary>
    protected override bool Turn(Vector2 degrees)
    {
        float left = degrees.Length();
        if (left < 0.05f) return false;
        if (!new Rect(0, 0, Host.Display.Width, Host.Display.Height).Contains(place)) PutDown();
        float wanted = MathF.Min(left, 3) / (0.01f * Head.Get<Mlook>()!.sensitivityY);
        // The pad's curve, backwards: 50 (0.7 u + 0.3 u²).
        float speed = 50 * (MathF.Sqrt(1225 + 60 * wanted) - 35) / 30;
        place += degrees / left * speed / 60 * touch_pad_t.xdpi / 25.4f;
        Host.Input.MoveTouch(OnPad, Pixel(place));
        Range.Game.Step();
        return true;
    }

    /// <summary>Anew in the middle of the pad. It takes a moment until the pad follows at full speed.</summary>
    private void PutDown()
    {
        Host.Input.ReleaseTouch(OnPad);
        Range.Game.Step(2);
        place = Mlook.touch_pad!.r_abs.Centre;
        Host.Input.PressTouch(OnPad, Pixel(place));
        Range.Game.Wait(0.3f);
    }

    private static Vector2 Pixel(Vector2 gui) => gui with { Y = Host.Display.Height - gui.Y };
}
