/*
 * Plays the shipped range with simulated mouse, keys and fingers and checks points, rounds, time
 * and sway. A RangeGame sets the level up and Begin starts an exercise; Shooter and Fingers play
 * whole ones with a given error of aim, while the other tests press single keys or touches. State
 * is read from static members of LevelManager, T_SET_MANAGER and Mlook, so it belongs to the range
 * that is running. Input takes effect only as the game steps, which is why a wait follows each
 * press.
 */
using System.Numerics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

public class ExerciseTests
{
    /// <summary>Half a degree is a good hand: about as wide as the ten of the farthest board.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_exercise_gives_its_achievement_to_a_good_hand(bool byFinger)
    {
        using var range = new RangeGame();
        Shooter shooter = byFinger ? new Fingers(range, error: 0.5f) : new Shooter(range, error: 0.5f);
        for (int row = 0; row < 4; row++)
        {
            int best = shooter.PlayToTheEnd(row);
            Assert.True(best >= 100, $"Exercise {row + 1} gave {best} points.");
            Assert.Equal(1, range.Manager.Rows[row].achivFlag);
            // The shooter's rig is gone after the exercise, so the next row starts with a new one.
            Assert.Null(Host.Scene.Find("Rig"));
        }
        Assert.Equal(byFinger, !Host.Input.IsMouse);
    }

    [Fact]
    public void A_beginner_scores()
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range, error: 1.5f);
        for (int row = 0; row < 4; row++) Assert.True(shooter.PlayToTheEnd(row) > 0, $"Exercise {row + 1} gave nothing.");
    }

    [Fact]
    public void An_empty_pistol_clicks_and_is_loaded_again()
    {
        using var range = new RangeGame();
        range.Begin(0);
        for (int i = 0; i < 8; i++) Shoot();
        // The eighth press counts nothing.
        Assert.Equal((23, 0), (LevelManager.ShotsLeft, LevelManager.caseCount));
        float seconds = T_SET_MANAGER.timeLeft;
        range.Game.Wait(0.3f);
        // The time runs upwards, in spite of its name, and an empty pistol doesn't stop it.
        Assert.Equal(seconds + 0.3f, T_SET_MANAGER.timeLeft, 0.05f);
        range.Strike(Key.R);
        range.Game.Wait(0.4f);
        // A press doesn't break a reload off.
        Shoot();
        Assert.Equal(23, LevelManager.ShotsLeft);
        range.Game.Wait(1.6f);
        Assert.Equal(7, LevelManager.caseCount);
        for (int i = 0; i < 4; i++) Shoot();
        range.Strike(Key.R);
        range.Game.Wait(1.6f);
        // Four of the 7 were fired, so 23 - 4 = 19 are left. Loaded with rounds still in it, the
        // pistol holds 8, one more than after it was empty.
        Assert.Equal((19, 8), (LevelManager.ShotsLeft, LevelManager.caseCount));

        void Shoot()
        {
            range.Strike(Key.Space);
            range.Game.Wait(0.4f);
        }
    }

    /// <summary>After two steady seconds the hands sway, and take the bullet along; a held breath steadies them.</summary>
    [Fact]
    public void Hands_sway_until_a_breath_is_held()
    {
        using var range = new RangeGame();
        range.Begin(0);
        SceneObject hands = RangeGame.Find("Hands"), emitter = RangeGame.Find("RayBase");
        range.Strike(Key.Z);
        range.Game.Wait(2.5f);
        // Taken at the end of the steady time, to show later that the emitter, and so the bullet,
        // moves with the hands.
        Vector3 ahead = emitter.Transform.Forward;
        range.Game.Wait(10);
        Assert.True(Lean() > 0.1f, $"They lean by {Lean()} degrees.");
        Assert.NotEqual(ahead, emitter.Transform.Forward);
        range.Strike(Key.LeftShift);
        range.Game.Wait(0.5f);
        Assert.Equal(0, Lean());

        // The W of a rotation is the cosine of half its angle. Rounding can lift it just above 1,
        // where Acos gives NaN, hence the Min; hands at rest have W = 1 and lean by 0.
        float Lean() => 2 * MathF.Acos(MathF.Min(1, hands.Transform.LocalRotation.W)) * 180 / MathF.PI;
    }

    /// <summary>Ten boards: within 20 seconds 20 points, then 15 and 10, and nothing after 40. They come one by one.</summary>
    [Theory]
    [InlineData(20, 20)]
    [InlineData(25, 15)]
    [InlineData(40.4f, 10)]
    [InlineData(41, 0)]
    public void A_quick_end_is_rewarded(float seconds, int points)
    {
        using var range = new RangeGame();
        range.Begin(2);
        range.Game.WaitUntil(() => T_SET_MANAGER.actionCounter == SetState.GoesOn);
        // With no rounds left the exercise ends at once, and the time set below decides the bonus.
        LevelManager.ShotsLeft = 0;
        T_SET_MANAGER.timeLeft = seconds;
        range.Game.Step(3);
        Assert.Equal((SetState.CountingBonus, points), (T_SET_MANAGER.actionCounter, T_SET_MANAGER.timeItog));
        // The bonus is added bit by bit, so the score is still behind after three steps. Where it
        // is 0, Max makes the check 0 < 1.
        Assert.True(LevelManager.Score < Math.Max(points, 1));
        range.Game.Wait(1);
        Assert.Equal(points, LevelManager.Score);
    }

    /// <summary>Nothing for the garbage collector while somebody aims: it would cost the frame in which he fires.</summary>
    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        using var range = new RangeGame();
        range.Begin(0);
        range.Strike(Key.Space);
        range.Game.Wait(3);
        // With the picture, and so with the figures and buttons.
        for (int i = 0; i < 5; i++) range.Game.StepDrawn();
        // Taken after some drawn frames, so that what is allocated only on first use isn't
        // counted.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++) range.Game.StepDrawn();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>With fingers alone, and with help in between, during which the range stands still.</summary>
    [Fact]
    public void Fingers_turn_fire_and_ask_for_help()
    {
        using var range = new RangeGame();
        range.Begin(0);
        SceneObject body = RangeGame.Find("Rig");
        float yaw = body.Transform.EulerAngles.Y;
        Host.Input.PressTouch(3, Pixel(1000, 600));
        range.Game.Wait(0.3f);
        // Eleven moves of one pixel, one in each step: the finger has a speed, not just a new
        // place.
        for (int i = 1; i < 12; i++)
        {
            Host.Input.MoveTouch(3, Pixel(1000 + i, 600));
            range.Game.Step();
        }
        Assert.True(body.Transform.EulerAngles.Y > yaw + 1, "The finger went to the right, the view didn't.");
        // The other hand fires meanwhile.
        Tap(4, Pixel(41, 605));
        Assert.Equal(29, LevelManager.ShotsLeft);
        Host.Input.ReleaseTouch(3);

        Tap(5, Pixel(1235, 249));
        Assert.True(Mlook.paus);
        double time = Host.Clock.Time;
        Tap(4, Pixel(41, 605));
        range.Game.Wait(0.5f);
        // The clock shows the same time after more than half a second, and the tap on fire cost no
        // round.
        Assert.Equal((29, time), (LevelManager.ShotsLeft, Host.Clock.Time));
        Tap(5, Pixel(1235, 249));
        Assert.False(Mlook.paus);
        Tap(4, Pixel(41, 605));
        Assert.Equal(28, LevelManager.ShotsLeft);
        Assert.False(Host.Input.IsCaught);

        void Tap(int finger, Vector2 at)
        {
            Host.Input.PressTouch(finger, at);
            range.Game.Step(2);
            Host.Input.ReleaseTouch(finger);
            range.Game.Wait(0.4f);
        }

        // Touches count their height from the bottom, the places here from the top: on a screen
        // 720 high, 600 becomes 120.
        static Vector2 Pixel(float x, float y) => new(x, Host.Display.Height - y);
    }
}
