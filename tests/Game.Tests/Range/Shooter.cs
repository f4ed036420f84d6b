using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>Somebody who shoots with the mouse, more or less well.</summary>
/// <param name="error">Degrees by which he aims beside the middle at most, on each axis.</param>
internal class Shooter(RangeGame range, float error = 0, int seed = 1)
{
    protected const float Degree = 180 / MathF.PI;

    private readonly Random random = new(seed);

    protected RangeGame Range => range;

    protected static SceneObject Head => RangeGame.Find("Head");

    /// <summary>Boards that stand and can be shot at, the nearest to the left first.</summary>
    public static Target[] Standing => [.. Boards.Where(target => target.funcKey == 1)];

    /// <summary>All of the exercise.</summary>
    public static Target[] Boards => [.. Host.Scene.Objects.Where(o => o.Name.Length == 1 && o.ActiveInScene).Select(o => o.Get<Target>()).OfType<Target>()];

    public void CatchMouse()
    {
        range.Click(Host.Display.Width / 2f, Host.Display.Height * 0.3f);
        Assert.True(Host.Input.IsCaught);
    }

    /// <summary>ZOOM, and the time until the sights are up.</summary>
    public void RaiseSights()
    {
        if (Mlook.zoom_activated) return;
        Strike(Mlook.BTN.ZOOM);
        range.Game.Wait(0.6f);
    }

    /// <summary>Turns until the place is where the eye looks.</summary>
    public void AimAt(Vector3 place)
    {
        for (int i = 0; i < 400; i++)
        {
            Vector3 way = Head.Transform.DirectionToLocal(Vector3.Normalize(place - Head.Transform.Position));
            if (!Turn(new Vector2(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y)) * Degree)) return;
        }
    }

    public void AimAt(Target target)
    {
        Vector3 middle = target.Transform.Position + new Vector3(0, 1.2f, 0);
        float far = (middle - Head.Transform.Position).Length() * MathF.PI / 180 * error;
        AimAt(middle + new Vector3(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, 0) * far);
    }

    /// <summary>FIRE; the frame of the press has passed then.</summary>
    public void Press() => Press(Mlook.BTN.FIRE);

    public void Release() => Release(Mlook.BTN.FIRE);

    public void Strike(Mlook.BTN button)
    {
        Press(button);
        Release(button);
    }

    /// <summary>Until the shots are used up. Gives the best score as the menu keeps it.</summary>
    public int PlayToTheEnd(int row)
    {
        Begin(row);
        for (int i = 0; LevelManager.actionCounter == RangeState.Running; i++)
        {
            Assert.True(i < 20_000, "The exercise doesn't end.");
            if (NeedsReload(row))
            {
                Strike(Mlook.BTN.RELOAD);
                range.Game.Wait(0.1f);
            }
            else if (range.Weapon.actionCounter != WeaponState.Reloading && Standing is [var target, ..])
            {
                RaiseSights();
                AimAt(target);
                Strike(Mlook.BTN.BREATH);
                Press();
                // A weapon that fires by itself wants to be held.
                if (LevelManager.fireTip == 2) range.Game.Wait(0.1f);
                Release();
                range.Game.Wait(0.35f);
            }
            else range.Game.Step(5);
        }
        range.Game.WaitUntil(() => LevelManager.actionCounter == RangeState.Menu);
        return range.Manager.Rows[row].Best;
    }

    protected virtual void Begin(int row)
    {
        range.Begin(row);
        CatchMouse();
    }

    protected virtual void Press(Mlook.BTN button)
    {
        if (button is Mlook.BTN.FIRE or Mlook.BTN.ZOOM) Host.Input.PressButton(button == Mlook.BTN.FIRE ? 0 : 1);
        else Host.Input.PressKey(KeyOf(button));
        range.Game.Step();
    }

    protected virtual void Release(Mlook.BTN button)
    {
        if (button is Mlook.BTN.FIRE or Mlook.BTN.ZOOM) Host.Input.ReleaseButton(button == Mlook.BTN.FIRE ? 0 : 1);
        else Host.Input.ReleaseKey(KeyOf(button));
        range.Game.Step();
    }

    /// <summary>One frame on the way; false when he is there.</summary>
    /// <param name="degrees">To the right and down.</param>
    protected virtual bool Turn(Vector2 degrees)
    {
        float step = 0.02f * Head.Get<Mlook>()!.sensitivityY;
        var counts = new Vector2(MathF.Round(degrees.X / step), MathF.Round(degrees.Y / step));
        if (counts == default) return false;
        Host.Input.MoveCaught(counts);
        range.Game.Step();
        return true;
    }

    private static Key KeyOf(Mlook.BTN button) => button == Mlook.BTN.BREATH ? Key.LeftShift : Key.R;

    /// <summary>When it is empty; groups of five need as many rounds.</summary>
    private bool NeedsReload(int row)
    {
        if (range.Weapon.actionCounter == WeaponState.Reloading) return false;
        bool needsFive = row == 3 && LevelManager.caseCount < 5 && Standing.Length == 0;
        if (needsFive && Mlook.zoom_activated)
        {
            // Reloading is done at the hip.
            Strike(Mlook.BTN.ZOOM);
            range.Game.Wait(0.6f);
        }
        return LevelManager.caseCount == 0 || needsFive;
    }
}
