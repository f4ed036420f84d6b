using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>Somebody who shoots with the mouse, more or less well.</summary>
/// <param name="error">Degrees by which he aims beside the middle at most, on each axis.</param>
internal sealed class Shooter(RangeGame range, float error = 0, int seed = 1)
{
    private readonly Random random = new(seed);

    private static SceneObject Head => RangeGame.Find("Head");

    /// <summary>Boards that stand and can be shot at, the nearest to the left first.</summary>
    public static Target[] Standing => [.. Host.Scene.Objects.Where(o => o.Name.Length == 1 && o.ActiveInScene).Select(o => o.Get<Target>()).OfType<Target>().Where(target => target.funcKey == 1)];

    public void CatchMouse()
    {
        range.Click(Host.Display.Width / 2f, Host.Display.Height * 0.3f);
        Assert.True(Host.Input.IsCaught);
    }

    /// <summary>The right button, and the time until the sights are up.</summary>
    public void RaiseSights()
    {
        if (Mlook.zoom_activated) return;
        Host.Input.PressButton(1);
        range.Game.Step();
        Host.Input.ReleaseButton(1);
        range.Game.Wait(0.6f);
    }

    /// <summary>Moves the mouse until the place is where the eye looks.</summary>
    public void AimAt(Vector3 place)
    {
        for (int i = 0; i < 60; i++)
        {
            Vector3 way = Head.Transform.DirectionToLocal(Vector3.Normalize(place - Head.Transform.Position));
            float step = 0.02f * Head.Get<Mlook>()!.sensitivityY, degree = 180 / MathF.PI;
            var counts = new Vector2(MathF.Round(MathF.Atan2(way.X, way.Z) * degree / step), MathF.Round(-MathF.Asin(way.Y) * degree / step));
            if (counts == default) return;
            Host.Input.MoveCaught(counts);
            range.Game.Step();
        }
    }

    public void AimAt(Target target)
    {
        Vector3 middle = target.Transform.Position + new Vector3(0, 1.2f, 0);
        float far = (middle - Head.Transform.Position).Length() * MathF.PI / 180 * error;
        AimAt(middle + new Vector3(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, 0) * far);
    }

    /// <summary>The left button; the frame of the press has passed then.</summary>
    public void Press()
    {
        Host.Input.PressButton(0);
        range.Game.Step();
    }

    public void Release()
    {
        Host.Input.ReleaseButton(0);
        range.Game.Step();
    }

    /// <summary>Until the shots are used up. Gives the score as the menu keeps it.</summary>
    public int PlayToTheEnd(int row)
    {
        range.Begin(row);
        CatchMouse();
        for (int i = 0; LevelManager.actionCounter == LevelManager.Running; i++)
        {
            Assert.True(i < 20_000, "The exercise doesn't end.");
            if (NeedsReload(row))
            {
                range.Strike(Key.R);
                range.Game.Wait(0.1f);
            }
            else if (range.Weapon.actionCounter != 6 && Standing is [var target, ..])
            {
                RaiseSights();
                AimAt(target);
                range.Strike(Key.LeftShift);
                Press();
                Release();
                range.Game.Wait(0.35f);
            }
            else range.Game.Step(5);
        }
        int score = LevelManager.Score;
        range.Game.WaitUntil(() => LevelManager.actionCounter == LevelManager.Menu);
        return range.Manager.Rows[row].Best;
    }

    /// <summary>When it is empty; groups of five need as many rounds.</summary>
    private bool NeedsReload(int row)
    {
        if (range.Weapon.actionCounter == 6) return false;
        if (row == 3 && LevelManager.caseCount < 5 && Standing.Length == 0 && Mlook.zoom_activated)
        {
            // Reloading is done at the hip.
            Host.Input.PressButton(1);
            range.Game.Step();
            Host.Input.ReleaseButton(1);
            range.Game.Wait(0.6f);
        }
        return LevelManager.caseCount == 0 || row == 3 && LevelManager.caseCount < 5 && Standing.Length == 0;
    }
}
