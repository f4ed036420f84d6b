/*
 * Plays the range by fixed scripts and stores a picture at each moment worth judging by eye, with
 * two checks on the way. Each test builds a game of its own, which hands over the level and shows
 * the menu; Begin then clicks a row and returns when shots count. Shooter aims and fires with the
 * caught mouse, Strike sends keys. The waits decide what a picture shows.
 */
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>For a person to look at: artifacts/game/range_*.png.</summary>
public class RangePictures
{
    [Fact]
    public void Half_of_a_wide_screen()
    {
        // Here the width decides the scale: Begin takes the smaller of 1060 / 600 and 960 / 780,
        // about 1.23, and clicks row 0 near x 542, y 181.
        using var range = new RangeGame(960, 1060);
        range.Game.TakePicture("range_menu_tall");
        range.Begin(0);
        range.Game.Wait(3);
        range.Game.TakePicture("range_tall");
    }

    [Fact]
    public void The_rifle()
    {
        using var range = new RangeGame(level: RangeGame.SecondLevel);
        range.Game.TakePicture("range_rifle_menu");
        range.Begin(0);
        range.Game.Wait(3);
        range.Game.TakePicture("range_rifle_hip");
        var shooter = new Shooter(range);
        shooter.CatchMouse();
        shooter.RaiseSights();
        shooter.AimAt(Shooter.Standing.First());
        range.Game.TakePicture("range_rifle_aimed");
        // The trigger stays held until Release, so the rifle goes on firing through the picture
        // and the 0.3 s after it; the three hits below need that.
        shooter.Press();
        range.Game.StepDrawn();
        range.Game.TakePicture("range_rifle_shot");
        range.Game.Wait(0.3f);
        shooter.Release();
        Assert.True(LevelManager.hitCount >= 3);
        // The sights are still up, and reloading is done at the hip.
        range.Strike(Key.Z);
        range.Game.Wait(0.7f);
        range.Strike(Key.R);
        range.Game.Wait(0.4f);
        range.Game.TakePicture("range_rifle_reload");
    }

    [Fact]
    public void A_wall()
    {
        using var range = new RangeGame();
        var shooter = new Shooter(range);
        range.Begin(0);
        shooter.CatchMouse();
        shooter.AimAt(new System.Numerics.Vector3(-9.9f, 1.4f, -14));
        shooter.Press();
        shooter.Release();
        range.Game.Wait(0.08f);
        range.Game.TakePicture("range_wall");
        range.Game.Wait(0.3f);
        range.Game.TakePicture("range_wall_later");
    }

    /// <summary>The longest texts, in the smallest window.</summary>
    [Fact]
    public void In_Russian()
    {
        using var range = new RangeGame(800, 600, language: "ru");
        range.Game.TakePicture("range_menu_ru");
        range.Begin(0);
        range.Game.TakePicture("range_begins_ru");
        range.Strike(Key.H);
        range.Game.TakePicture("range_help_ru");
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 600)]
    [InlineData(2560, 1440)]
    public void Menu_and_exercise(int width, int height)
    {
        using var range = new RangeGame(width, height);
        range.Game.TakePicture($"range_menu_{height}");
        range.Begin(3);
        range.Game.TakePicture($"range_begins_{height}");
        range.Game.Wait(9);
        range.Game.TakePicture($"range_hip_{height}");
        var shooter = new Shooter(range);
        shooter.CatchMouse();
        // Last throws on an empty array, so a board must stand after the nine seconds.
        shooter.AimAt(Shooter.Standing.Last());
        // Not through Shooter, whose Press would step a frame of its own: the picture shows the
        // very frame of the shot.
        Host.Input.PressKey(Key.Space);
        range.Game.StepDrawn();
        range.Game.TakePicture($"range_shot_{height}");
        Host.Input.ReleaseKey(Key.Space);
        range.Game.Wait(0.05f);
        range.Game.TakePicture($"range_chips_{height}");
        range.Game.Wait(0.5f);
        range.Strike(Key.Z);
        range.Game.Wait(0.5f);
        range.Game.TakePicture($"range_aimed_{height}");
        shooter.AimAt(Shooter.Standing.Last());
        range.Strike(Key.LeftShift);
        shooter.Press();
        range.Game.StepBy(0.03f);
        range.Game.TakePicture($"range_hit_{height}");
        range.Game.Wait(0.14f);
        range.Game.TakePicture($"range_falls_{height}");
        shooter.Release();
        range.Strike(Key.H);
        range.Game.TakePicture($"range_help_{height}");
        // One shot by Space and one by the mouse, out of 20.
        Assert.Equal(18, LevelManager.ShotsLeft);
        range.Game.Wait(0.3f);
        range.Strike(Key.H);
        range.Strike(Key.Z);
        range.Game.Wait(0.7f);
        range.Strike(Key.R);
        range.Game.Wait(0.4f);
        range.Game.TakePicture($"range_reload_{height}");
    }
}
