/*
 * Checks that what a player earns stays with the server where it was earned. One settings store
 * and one folder are used at a home server and at a friend's, and the test goes back and forth
 * between them twice. Points, stars and a kept paint design have to be missing at the friend's and
 * whole again at home. Kept and App read the game that is running, so they are asked only inside a
 * TestGame block.
 */
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>Somebody plays alone, and now and then at the server of a friend.</summary>
public sealed class OtherServerTests
{
    private const string Design = "{}";

    private static AppController App => AppController.Instance!;

    /// <summary>The stars that the player gave, as numbers of firearms.</summary>
    private static string Kept() => string.Join(' ', WeaponModel.GetFlaggedIds());

    [Fact]
    public void Who_plays_elsewhere_finds_everything_again_at_home()
    {
        var settings = new SettingsStore();
        using TestServer home = new(), friend = new();
        using (TestGame game = home.Play(settings))
        {
            Player.SignIn(game);
            App.Results.SendResult(ServerRequestKind.ActivityResult, [Keys.Item, Keys.Activity], ["6", "strip"]);
            game.Await(() => App.Profile.Points == 20);
            game.Gui.RememberLogin("Anna", "");
            App.Items.GetItem(1)!.ToggleFlagged();
            Assert.Equal("1", Kept());
            PaintStore.Keep(Player.ServicePistol, Design);
        }
        for (int visit = 0; visit < 2; visit++)
        {
            // Folder and settings are those of home, only server and clock are the friend's, so
            // nothing but the server can keep the two apart.
            using (TestGame game = new(settings: settings, server: friend.Start, clock: friend.Clock, folder: home.Folder))
            {
                // Only the first visit makes a guest. On the second the map has to come without
                // any sign-in.
                if (visit == 0)
                {
                    game.Await(() => App.CurrentScreen == ScreenId.ChooseSignIn);
                    game.Wait(0.5f);
                    Player.Press(game, "Account");
                    game.Await(() => App.CurrentScreen == ScreenId.SignInForm);
                    game.Wait(0.5f);
                    // At home the name Anna was remembered; here the form must not offer it.
                    Assert.Equal("", game.Gui.GetControlText(ElementId.SignInName));
                    Player.Press(game, "Cancel");
                    game.Wait(0.5f);
                    Player.Press(game, "As a guest");
                }
                Player.AwaitMap(game);
                Assert.Equal((0, "", ""), (App.Profile.Points, Kept(), PaintStore.Choose(Player.ServicePistol, "", out _)));
            }
            using (TestGame game = home.Play(settings))
            {
                Player.AwaitMap(game);
                Assert.Equal((20, "1", Design), (App.Profile.Points, Kept(), PaintStore.Choose(Player.ServicePistol, "", out _)));
            }
        }
        // Two visits and still one account each: coming back made no second guest.
        Assert.Equal((1, 1), (home.Count("SELECT count(*) FROM account"), friend.Count("SELECT count(*) FROM account")));
    }
}
