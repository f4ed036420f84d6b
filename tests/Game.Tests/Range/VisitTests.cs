/*
 * Plays visits to the shooting range from entering to leaving and checks what they show, store and
 * leave behind. Each test makes a RangeGame of its own, acts through keys, clicks and touches, and
 * reads the outcome from the static state of LevelManager, Mlook and Host. Exercises are started
 * with Begin, and M leads back to the menu, from which Escape ends the visit. SwitchHelp, Escape
 * and Leave hold the waits that such input needs, so tests should use them rather than press those
 * keys without a pause.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Range;

public class VisitTests
{
    /// <summary>In and out, with an exercise begun each time: nothing stays behind, and a firearm looks as it does in a game that was never here.</summary>
    [Fact]
    public void Ten_visits_leave_nothing_behind()
    {
        uint[] fresh;
        // The picture to compare with comes from a game that is closed again before the range
        // opens.
        using (var game = new TestGame()) fresh = Firearm(game);
        using var range = new RangeGame();
        (int Objects, int Textures, int Sounds, object? Sky, object Ambient, float Scale) first = default;
        for (int i = 0; i < 10; i++)
        {
            // The constructor of RangeGame has entered already, so the first round must not do it
            // again.
            if (i > 0) range.Enter();
            Assert.NotNull(Host.Scene.Sky);
            // Goes through the four rows in turn: in ten visits rows 0 and 1 are begun three
            // times, rows 2 and 3 twice.
            range.Begin(i % 4);
            range.Strike(Key.Space);
            range.Game.StepDrawn();
            range.Strike(Key.H);
            // Help stands the clock still. After leaving, the scale must be back at 1, which is
            // checked below the loop.
            Assert.Equal(0, Host.Clock.Scale);
            range.Game.Wait(0.5f);
            range.Strike(Key.H);
            range.Strike(Key.M);
            Leave(range);
            // Measured after the first visit and not before it, so what is loaded once and then
            // kept doesn't count as left behind. Only a difference between the first and the tenth
            // visit fails the test.
            if (i == 0) first = State();
        }
        Assert.Equal(first, State());
        Assert.Equal((null, 1), (first.Sky, first.Scale));
        Assert.Equal(fresh, Firearm(range.Game));

        (int, int, int, object?, object, float) State()
        {
            // Objects that nobody holds any more are finalized first and a frame is drawn after
            // that, so that what they held can be released before anything is counted.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            range.Game.StepDrawn();
            // What was stopped fades for a moment.
            range.Game.Await(() => range.Sounds.Length == 0);
            return (Host.Scene.Objects.Count, TextureCount(), range.Sounds.Length, Host.Scene.Sky, Host.Graphics.Ambient, Host.Clock.Scale);
        }

        static uint[] Firearm(TestGame game)
        {
            PistolView.Open(game);
            using Texture picture = game.Look();
            // Takes 400 pixels from the middles of a grid of 20 by 20 cells, each 64 by 36: i = 0
            // reads (32, 18) and i = 399 reads (1248, 702), which spans 1280 by 720.
            return [.. Enumerable.Range(0, 400).Select(i => picture.GetPixel(i % 20 * 64 + 32, i / 20 * 36 + 18))];
        }
    }

    /// <summary>On the graphics card.</summary>
    private static unsafe int TextureCount()
    {
        // Asks the driver itself, so textures that no object refers to any more are counted too.
        // The function answers 1 or 0, and the sum is the count. Names from 1 to 19,999 are tried;
        // 0 is never a texture, and a higher name would be missed. It needs the graphics context
        // to be current on this thread.
        var isTexture = (delegate* unmanaged<uint, byte>)SDL.SDL3.SDL_GL_GetProcAddress("glIsTexture");
        int count = 0;
        for (uint i = 1; i < 20_000; i++) count += isTexture(i);
        return count;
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
        // Results has one flag for each row, and only row 0 had its achivFlag set. The score is
        // the sum of the best results, 120 + 30 = 150.
        Assert.Equal("1,0,0,0", settings.GetText(RangeKeys.Results));
        Assert.Equal((150, 1), (settings.GetInt(RangeKeys.Score), settings.GetInt(RangeKeys.Ended)));
        Assert.Equal((5, 6), (settings.GetFloat(RangeKeys.Sensitivity), settings.GetFloat(RangeKeys.AimedSensitivity)));
    }

    /// <summary>
    /// Adding RussianFrom to a row's index leads to its Russian text in the same table. The pattern
    /// finds an empty text, a full stop or colon with no space after it, two spaces in a row, and a
    /// small Latin letter beside a Cyrillic one, which the eye may not tell apart.
    /// </summary>
    [Theory]
    [InlineData("en", 0)]
    [InlineData("ru", TargertInfo.RussianFrom)]
    public void The_menu_says_in_clean_sentences_what_an_exercise_asks_for(string language, int from)
    {
        using var range = new RangeGame(language: language);
        // No space forgotten or doubled, and no word of two alphabets.
        Assert.All(range.Manager.info_index, index => Assert.DoesNotMatch(@"^$|[.:]\S|  |[a-z][а-я]|[а-я][a-z]", TargertInfo.buttonInfo[index + from]));
    }

    [Fact]
    public void Who_aims_as_slowly_as_can_be_finds_both_sliders_as_he_left_them()
    {
        var settings = new SettingsStore();
        settings.Set(RangeKeys.Sensitivity, 8f);
        // Zero is a choice like any other. If it were taken for a missing value, the usual 3 would
        // come back.
        settings.Set(RangeKeys.AimedSensitivity, 0f);
        using var range = new RangeGame(settings: settings);
        Assert.Equal((8, 0), (LevelManager.mouseSens, LevelManager.mouseSens2));
    }

    [Fact]
    public void Who_turns_as_slowly_as_can_be_still_turns()
    {
        using var range = new RangeGame();
        // The place is given in units of 1.2 pixels, across from the right edge: 1280 - 210 * 1.2
        // = 1028 and 352 * 1.2 = 422.4.
        range.Click(1280 - 210 * 1.2f, 352 * 1.2f);
        Assert.Equal(1, LevelManager.mouseSens);
    }

    /// <summary>Menu, buttons and pad lie where they are seen, also after the window has got another size.</summary>
    [Fact]
    public void Sizes_follow_the_window()
    {
        using var range = new RangeGame();
        range.Begin(0);
        range.Game.Resize(800, 600);
        Fingers finger = new(range);
        finger.Strike(Mlook.BTN.FIRE);
        // The exercise begins with 30 shots, so 29 means that the finger found the fire button at
        // its place in the new size.
        Assert.Equal(29, LevelManager.ShotsLeft);
        Assert.Equal((420, 800), (Mlook.touch_pad!.r_abs.Y, Mlook.touch_pad.r_abs.Right));
        range.Strike(Key.M);
        range.Begin(1);
    }

    /// <summary>Help takes the mouse for a moment, and gives it back.</summary>
    [Fact]
    public void Who_aims_goes_on_aiming_after_help()
    {
        using var range = new RangeGame();
        range.Begin(0);
        // The mouse has to be caught before help opens, or there would be nothing to give back
        // afterwards.
        new Shooter(range).CatchMouse();
        range.Strike(Key.H);
        Assert.False(Host.Input.IsCaught);
        range.Game.Wait(0.3f);
        // The press that closes it fires nothing.
        Host.Input.PressButton(0);
        range.Game.Step(2);
        Host.Input.ReleaseButton(0);
        range.Game.Step(2);
        Assert.Equal((true, false, 30), (Host.Input.IsCaught, Mlook.paus, LevelManager.ShotsLeft));
        range.Game.Wait(0.3f);
        range.Strike(Key.H);
        Assert.True(Mlook.paus);
        range.Game.Wait(0.3f);
        // With help open, Escape only closes help: the mouse stays caught and the exercise goes
        // on.
        range.Strike(Key.Escape);
        Assert.Equal((true, false, RangeState.Running), (Host.Input.IsCaught, Mlook.paus, LevelManager.actionCounter));
    }

    [Fact]
    public void The_mouse_aims_while_its_button_is_held_and_after_a_click_until_the_next()
    {
        using var range = new RangeGame();
        range.Begin(1);
        Shooter shooter = new(range);
        shooter.CatchMouse();
        range.Game.Press(1);
        Assert.True(Mlook.zoom_activated);
        range.Game.Wait(0.5f);
        Assert.Equal(WeaponState.Aimed, range.Weapon.actionCounter);
        range.Game.Release(1);
        Assert.Equal((false, WeaponState.Ready), (Mlook.zoom_activated, range.Weapon.actionCounter));
        range.Game.Wait(0.5f);
        // A short click switches instead of holding: after the first the sights stay up with the
        // button released, and the second brings them down.
        foreach (bool isAimed in (ReadOnlySpan<bool>)[true, false])
        {
            shooter.Strike(Mlook.BTN.ZOOM);
            range.Game.Wait(0.5f);
            Assert.Equal(isAimed, Mlook.zoom_activated);
        }
    }

    /// <summary>Let go while help lies over the range, or afterwards: nobody holds the sights up any more. A click's stay.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Sights_that_were_held_up_come_down_after_help_too(bool duringHelp)
    {
        using var range = new RangeGame();
        range.Begin(0);
        Shooter shooter = new(range);
        shooter.CatchMouse();
        range.Game.Press(1);
        range.Game.Wait(0.5f);
        SwitchHelp(range);
        // Released under help, the button gives no event to the exercise, yet the sights must be
        // down as soon as help closes. Held throughout, they stay up until the release that
        // follows.
        if (duringHelp) range.Game.Release(1);
        SwitchHelp(range);
        Assert.Equal((!duringHelp, duringHelp ? WeaponState.Ready : WeaponState.Aimed), (Mlook.zoom_activated, range.Weapon.actionCounter));
        if (!duringHelp) range.Game.Release(1);
        Assert.Equal((false, WeaponState.Ready), (Mlook.zoom_activated, range.Weapon.actionCounter));

        range.Game.Wait(0.5f);
        // No button is held when help opens this time, so closing it must leave the sights up.
        shooter.Strike(Mlook.BTN.ZOOM);
        SwitchHelp(range);
        SwitchHelp(range);
        Assert.True(Mlook.zoom_activated);
    }

    /// <summary>A finger that leaves the pad while help lies over it doesn't keep it from the next one.</summary>
    [Fact]
    public void The_pad_is_free_after_help()
    {
        using var range = new RangeGame();
        range.Begin(0);
        SceneObject body = RangeGame.Find("Rig");
        Host.Input.PressTouch(3, new Vector2(1000, 120));
        range.Game.Step(2);
        SwitchHelp(range);
        Host.Input.ReleaseTouch(3);
        SwitchHelp(range);
        float yaw = body.Transform.EulerAngles.Y;
        // Touching the pad 200 pixels from where the last finger lay must not turn the view by
        // itself; only movement after the touch may.
        Host.Input.PressTouch(4, new Vector2(1200, 120));
        range.Game.Wait(0.3f);
        Assert.Equal(yaw, body.Transform.EulerAngles.Y);
        // Eleven frames move the finger one pixel each, from 1201 to 1211.
        for (int i = 1; i < 12; i++)
        {
            Host.Input.MoveTouch(4, new Vector2(1200 + i, 120));
            range.Game.Step();
        }
        Assert.True(body.Transform.EulerAngles.Y > yaw + 1, "The finger went to the right, the view didn't.");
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
            Assert.Equal(RangeState.Running, LevelManager.actionCounter);
            range.Strike(Key.M);
            Assert.Equal((RangeState.Menu, 0), (LevelManager.actionCounter, range.Manager.Rows[1].Best));
        }
        // All three beginnings of the row are used up, so a click in the menu must not start
        // anything.
        range.Click(940, 312);
        range.Game.Wait(0.5f);
        Assert.Equal(RangeState.Menu, LevelManager.actionCounter);
    }

    /// <summary>It may come in a moment that takes none yet.</summary>
    [Fact]
    public void A_short_press_of_Escape_leaves_the_menu()
    {
        using var range = new RangeGame();
        // The key is down only briefly here, whereas the helper Escape holds it for 1.1 s. No
        // store was passed in, so the result is read from Host.Settings.
        range.Strike(Key.Escape);
        range.Game.Wait(0.3f);
        Assert.Equal(1, Host.Settings.GetInt(RangeKeys.Ended));
    }

    /// <summary>Such as that the quiz has new questions.</summary>
    [Fact]
    public void A_notice_can_come_here_too()
    {
        using var range = new RangeGame();
        AppController.ShowNotice(LayerId.PointsToast, "New questions");
        range.Game.Wait(0.5f);
        Assert.NotNull(range.Game.Gui.FindControl(ElementId.CloseToast));
    }

    /// <summary>In whichever exercise, and again when another window has taken it.</summary>
    [Fact]
    public void The_mouse_is_offered_until_it_is_caught()
    {
        using var range = new RangeGame();
        range.Begin(1);
        Assert.True(Mlook.OffersMouse);
        new Shooter(range).CatchMouse();
        Assert.False(Mlook.OffersMouse);
        // Plays the part of another window that takes the mouse. Mlook needs a step to notice it.
        Host.Input.IsCaught = false;
        range.Game.Step();
        Assert.True(Mlook.OffersMouse);
    }

    /// <summary>
    /// The wait keeps two switches apart when a test calls this twice in a row, and the step
    /// afterwards lets the change take effect.
    /// </summary>
    private static void SwitchHelp(RangeGame range)
    {
        range.Game.Wait(0.3f);
        range.Strike(Key.H);
        range.Game.Step();
    }

    /// <summary>
    /// Holds the key for more than a second of game time. In an exercise that only lets the mouse
    /// go; in the menu it ends the visit.
    /// </summary>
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
        // Ends the visit only from the menu, so whoever calls this during an exercise has to
        // strike M first.
        Escape(range);
        AppController.Instance!.Range.SubmitLevelResult();
        range.Game.Step(3);
    }
}
