using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>Players with an account each, on one server.</summary>
public sealed class AccountTests
{
    private const string Password = "secret one";

    private static AppController App => AppController.Instance!;

    [Fact]
    public void A_new_account_signs_in_with_its_password_alone_and_so_does_the_next_start()
    {
        var settings = new SettingsStore();
        using var server = new TestServer();
        using (TestGame game = server.Play(settings))
        {
            Player.ChooseHow(game);
            Player.Press(game, "Account");
            game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
            game.Wait(0.5f);
            Player.Press(game, "New account");
            game.Await(() => App.CurrentScreen == ScreenId.AccountForm);
            game.Wait(0.5f);
            foreach (string text in (string[])["Anna", "anna@example.org", Password, Password])
            {
                game.Type(text);
                game.Strike(Key.Tab);
            }
            Player.Press(game, "Make account");
            game.Await(() => App.CurrentScreen == ScreenId.AccountCreated);
            // 'No news by mail' is checked until the player wants them.
            Assert.False(App.Account.Consent);
            game.Wait(0.5f);
            game.Strike(Key.Return);
            SignIn(game);
        }
        using (TestGame game = server.Play(settings)) SignIn(game);
    }

    [Fact]
    public void Only_a_friend_can_be_removed_and_only_once()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        server.Change("""
            INSERT INTO account (login, salt, hash, rounds, name, letters, tutorial, current_item, owned, created, seen, score)
            SELECT 'boris', salt, hash, rounds, 'Boris', '0', tutorial, current_item, owned, created, seen, 1234 FROM account
            """);
        game.Click(ElementId.AddFriend);
        game.Wait(0.5f);
        game.Type("boris");
        game.Strike(Key.Return);
        foreach (ScreenId screen in (ReadOnlySpan<ScreenId>)[ScreenId.FriendAdded, ScreenId.Achievement])
        {
            game.Await(() => App.CurrentScreen == screen);
            game.Wait(0.5f);
            game.Strike(Key.Return);
        }
        game.Wait(0.5f);
        Assert.Equal("1,234", App.Profile.Players.Single().ScoreText);
        App.Server.PostServerRequest(ServerRequestKind.VisitPlayer, (Keys.Id, "2"));
        game.Await(() => App.VisitedPlayerId == 2);
        // What he has reached isn't kept as the player's own.
        uint own = ServerTalk.ProfileStore!.GetUInt("done6");
        App.Items.GetItem(Player.ServicePistol)!.ProgressBits = own | 1;
        App.Server.RefreshProfile();
        Assert.Equal(own, ServerTalk.ProfileStore.GetUInt("done6"));
        game.Wait(1);
        game.TakePicture("account_friend_visited");
        game.Click(ElementId.RemoveFriend);
        game.Wait(0.5f);
        Player.Press(game, "Remove");
        game.Await(() => App.CurrentScreen == ScreenId.FriendRemoved);
        game.Wait(0.5f);
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.Null(game.Gui.FindControl(ElementId.RemoveFriend));
    }

    [Fact]
    public void A_guest_is_offered_an_account_and_what_a_vote_costs_shows_on_the_map_alone()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        InfoTopicsPage.ShowTopic(ElementId.NewsTopic);
        game.Click(ElementId.Information);
        game.Await(() => App.CurrentScreen == ScreenId.Information && game.Gui.FindControl(ElementId.ConnectServices) != null);
        game.Wait(0.5f);
        App.Bars.RefreshProfileCaption();
        int page = game.Gui.Controls.FindLastIndex(control => control.LayerId == LayerId.Topics);
        Assert.True(game.Gui.Controls.IndexOf(game.Find(ElementId.PlayerCaptionEnd)) < page, "The player's points lie on the page.");
        game.Click(ElementId.ConnectServices);
        game.Await(() => App.CurrentScreen == ScreenId.KeepProfile);
    }

    /// <summary>The name is there.</summary>
    private static void SignIn(TestGame game)
    {
        game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
        game.Wait(0.5f);
        game.Type(Password);
        game.Strike(Key.Return);
        Player.AwaitMap(game);
        Assert.Equal("Anna", App.Profile.DisplayName);
    }
}
