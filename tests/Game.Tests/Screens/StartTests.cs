/*
 * Plays the start of the game against a TestServer, from the choice of a language through the ways
 * to sign in up to the map. ChooseLanguage brings a fresh game to ChooseSignIn, and the tests go
 * their own ways from there; only the one for the ranking begins on the map. The server is
 * declared before the game, so that the game is disposed first and has its server to the end.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Screens;

/// <summary>From the first notice to the map, with its wrong turnings.</summary>
public sealed class StartTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_new_player_comes_to_the_map()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        ChooseLanguage(game);
        // The first of the ways to sign in; it needs no name and no password.
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        // Waits for the screen and not for a fixed time, since the server has to answer first.
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        game.Wait(0.5f);
        // Nothing may lie over the map and no further screen may be waiting.
        Assert.Equal((0u, ScreenId.None), ((uint)game.Gui.CurrentLayer, App.PeekScreen()));
        foreach (ElementId button in new[]
            { ElementId.Quit, ElementId.Settings, ElementId.Information, ElementId.Records, ElementId.PlayerCaption, ElementId.AddFriend, ElementId.ZoomIn })
            Assert.True(game.Find(button).IsVisible(), button.ToString());
        game.TakePicture("map");
    }

    [Fact]
    public void The_world_ranking_is_a_button_of_the_map()
    {
        using var map = new MapGame();
        map.Open(ElementId.GlobalLeaderboard, ScreenId.Records);
        Assert.NotNull(map.Game.Gui.FindControl(ElementId.RecordsList));
    }

    [Fact]
    public void A_wrong_password_leads_back_to_the_form_and_from_there_to_the_other_ways()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        ChooseLanguage(game);
        // The second way opens the form, with the name ready to be typed; Tab then leads to the
        // password.
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
        game.Wait(0.5f);
        game.Type("somebody");
        game.Strike(Key.Tab);
        game.Type("a guess");
        game.Strike(Key.Return);
        game.Await(() => App.CurrentScreen == ScreenId.LoginRefused);
        game.Wait(0.5f);
        game.TakePicture("start_refused");
        game.Strike(Key.Return);
        game.Wait(0.5f);
        // The name stays, so that the player needn't type it again, but the password is emptied.
        Assert.Equal((ScreenId.SignInForm, "somebody", ""),
            (App.CurrentScreen, game.Gui.GetControlText(ElementId.SignInName), game.Gui.GetControlText(ElementId.SignInPassword)));
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        // A refused attempt must leave no stored way to sign in, or the next start would try it
        // again.
        Assert.Equal((ScreenId.ChooseSignIn, ""), (App.CurrentScreen, SignInMethods.Stored));
        Assert.NotEqual(0u, (uint)game.Gui.CurrentLayer);
    }

    [Fact]
    public void Whoever_has_an_old_game_reads_which_one_the_server_wants()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        ChooseLanguage(game);
        // The answer is made by hand and given to the controller directly, as if the server had
        // refused a login with result 3 and named 2.5 as the newest game. Request tells the
        // controller which question it belongs to.
        var answer = new KeyValueArg([Keys.Result, Keys.Newest], ["3", "2.5"]) { Request = new(App.MainScreen, ServerRequestKind.AccountLogin, 0, MessageSubId.None, "", [], []) };
        App.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, answer);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.LoginRefused, App.CurrentScreen);
        Assert.Contains(game.Gui.Controls, control => control.Text.Contains("2.5"));
    }

    [Fact]
    public void Escape_offers_to_leave_and_staying_shows_the_choice_again()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        ChooseLanguage(game);
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.ConfirmQuit, App.CurrentScreen);
        // A second Escape means staying, not leaving.
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.ChooseSignIn, App.CurrentScreen);
        // The buttons 0, 1 and 2 must all be there again, not just the screen's name.
        Assert.Equal(3, Enumerable.Range(0, 3).Count(i => game.Gui.ControlOfCurrentLayer(i) != null));
    }

    [Fact]
    public void The_flag_leads_back_to_the_languages_and_another_one_changes_every_text()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        ChooseLanguage(game);
        game.Click(ElementId.SignInLanguage);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.FirstRun, App.CurrentScreen);
        game.Strike(Key.Down);
        // A little below the middle of the list; Return then confirms the language marked there.
        game.Click(game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Rect.Centre + new System.Numerics.Vector2(0, 12));
        game.Strike(Key.Return);
        game.Wait(0.5f);
        game.TakePicture("start_russian");
        Assert.Equal(("ru", ScreenId.ChooseSignIn), (game.Gui.LanguageCode, App.CurrentScreen));
    }

    /// <summary>
    /// Takes the language that is offered first. The waits let the windows come up before a key is
    /// struck, and the assertion stops a test that would go on from the wrong screen.
    /// </summary>
    private static void ChooseLanguage(TestGame game)
    {
        game.Await(() => App.CurrentScreen == ScreenId.FirstRun);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Equal(ScreenId.ChooseSignIn, App.CurrentScreen);
    }
}
