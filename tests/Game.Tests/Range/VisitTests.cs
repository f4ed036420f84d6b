using System.IO.Compression;
using System.Text;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

public class VisitTests
{
    /// <summary>In and out, with an exercise begun each time: nothing stays behind, and the view of the model is as it was.</summary>
    [Fact]
    public void Visits_leave_nothing_behind()
    {
        using var range = new RangeGame();
        Leave(range);
        (int Objects, object? Sky, object Ambient) before = State();
        for (int i = 0; i < 3; i++)
        {
            range.Enter();
            Assert.NotNull(Host.Scene.Sky);
            range.Begin(i);
            range.Strike(Key.Space);
            range.Strike(Key.H);
            Assert.Equal(0, Host.Clock.Scale);
            range.Game.Wait(0.5f);
            range.Strike(Key.H);
            range.Strike(Key.M);
            Leave(range);
            Assert.Equal(before, State());
            Assert.Equal(1, Host.Clock.Scale);
            Assert.True(Host.Scene.MainCamera!.Object.ActiveInScene);
        }

        static (int, object?, object) State() => (Host.Scene.Objects.Count, Host.Scene.Sky, Host.Graphics.Ambient);
    }

    [Fact]
    public void Leaving_writes_what_was_reached()
    {
        var settings = new SettingsStore();
        using var range = new RangeGame(settings: settings);
        Assert.Equal((5, 3), (LevelManager.mouseSens, LevelManager.mouseSens2));
        range.Manager.Rows[0].Best = 120;
        range.Manager.Rows[0].achivFlag = 1;
        range.Manager.Rows[3].Best = 30;
        // The sensitivity while aiming, at its highest.
        range.Click(1280 - 36 * 1.2f, 467 * 1.2f);
        Assert.Equal(6, LevelManager.mouseSens2);
        Escape(range);
        Assert.Equal("1,0,0,0", settings.GetText(RangeKeys.Results));
        Assert.Equal((150, 1), (settings.GetInt(RangeKeys.Score), settings.GetInt(RangeKeys.Ended)));
        Assert.Equal((5, 6), (settings.GetFloat(RangeKeys.Sensitivity), settings.GetFloat(RangeKeys.AimedSensitivity)));
    }

    /// <summary>Escape lets the mouse go, and never leaves an exercise. A row can be begun three times.</summary>
    [Fact]
    public void Escape_and_the_menu_stop_where_they_should()
    {
        using var range = new RangeGame();
        for (int i = 0; i < 3; i++)
        {
            range.Begin(1);
            range.Click(640, 200);
            Assert.True(Host.Input.IsCaught);
            Escape(range);
            Assert.False(Host.Input.IsCaught);
            Assert.Equal(LevelManager.Running, LevelManager.actionCounter);
            range.Strike(Key.M);
            Assert.Equal((LevelManager.Menu, 0), (LevelManager.actionCounter, range.Manager.Rows[1].Best));
        }
        range.Click(940, 312);
        range.Game.Wait(0.5f);
        Assert.Equal(LevelManager.Menu, LevelManager.actionCounter);
    }

    [Theory]
    [InlineData("", "isn't a level of version")]
    [InlineData("scene 1\nobject A\n  + Nonsense\n", "line 3: there is no component Nonsense")]
    [InlineData("scene 1\nobject A\n  + Camera\n    target = 1\n", "line 4: Camera has no target")]
    public void A_damaged_level_says_where_and_stays_closed(string text, string complaint)
    {
        using var game = new TestGame();
        int objects = Host.Scene.Objects.Count;
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        using (Stream file = zip.CreateEntry("range01.scene").Open()) file.Write(Encoding.UTF8.GetBytes(text));
        RangeGame.Hand(bytes.ToArray());
        game.Step(2);
        Assert.Equal(ScreenId.RangeFailed, AppController.Instance!.CurrentScreen);
        Assert.Equal(objects, Host.Scene.Objects.Count);
        Assert.True(Host.Scene.MainCamera!.Object.Active);
        Assert.Contains(complaint, Assert.Single(game.Errors));
    }

    private static void Escape(RangeGame range)
    {
        Host.Input.PressKey(Key.Escape);
        range.Game.Wait(1.1f);
        Host.Input.ReleaseKey(Key.Escape);
        range.Game.Step(2);
    }

    /// <summary>As the game does it once the range has ended.</summary>
    private static void Leave(RangeGame range)
    {
        Escape(range);
        AppController.Instance!.RestoreSceneLights();
        range.Game.Step(3);
    }
}
