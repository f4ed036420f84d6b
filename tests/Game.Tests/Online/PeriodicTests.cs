/*
 * Steps a game against a test server and watches which requests go out, and what the lists and the
 * picker bar do with what they know. The heartbeat test counts requests in the queue second by
 * second, through the two local functions NextBeat and BeatsIn. The other two tests look at a list
 * that is fetched on first demand and at the ranking of related firearms. Each test signs in as a
 * guest first, since all of this happens at the map.
 */
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Online;

/// <summary>What the game asks of its server without being told to.</summary>
public sealed class PeriodicTests
{
    private static AppController App => AppController.Instance!;

    [Fact]
    public void The_server_hears_every_five_minutes_that_somebody_plays_but_no_open_model_is_disturbed()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        // The first beat only gives a starting point, as nobody knows how much of the interval is
        // over after the sign-in. The gap to the next one is the measure.
        double first = NextBeat();
        Assert.InRange(NextBeat() - first, 290, 310);

        Player.OpenModel(game);
        // Ten minutes would hold two beats of five minutes each, so none at all means that they
        // are held back.
        Assert.Equal(0, BeatsIn(600));
        App.Models.LeaveModelView(endTemporaryMode: false);
        // The overdue beat follows within three seconds, and only one, not one for each that was
        // missed. After it the interval starts afresh, so 280 more seconds are silent.
        Assert.Equal(1, BeatsIn(3));
        Assert.Equal(0, BeatsIn(280));

        double NextBeat()
        {
            for (int seconds = 0; BeatsIn(1) == 0; seconds++) Assert.True(seconds < 400, "The server hears nothing.");
            return Host.Clock.Time;
        }

        int BeatsIn(int seconds)
        {
            // The condition below may be asked many times while one request waits, so the ids go
            // into a set and each beat counts once.
            HashSet<int> beats = [];
            for (int passed = 0; passed < seconds; passed++)
            {
                game.StepBy(1);
                game.Await(() =>
                {
                    foreach (WebRequest request in WebRequestQueue.Instance.Requests)
                        if (request.Context?.Kind == ServerRequestKind.Heartbeat) beats.Add(request.Id);
                    return WebRequestQueue.Instance.Requests.Count == 0;
                });
            }
            return beats.Count;
        }
    }

    [Fact]
    public void The_most_opened_firearms_are_fetched_when_a_list_first_wants_them()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        // The first call has nothing to give yet: it returns an empty text and leads to the
        // loading screen. The same call works once the catalogue is back.
        Assert.Equal("", App.Lists.GetListingText());
        Assert.Equal(ScreenId.LoadingList, App.CurrentScreen);
        game.Await(() => App.CurrentScreen == ScreenId.Catalogue);
        Assert.Contains("service_pistol", App.Lists.GetListingText().Split('\n'));
    }

    [Fact]
    public void A_firearm_like_the_current_one_is_offered_and_less_so_when_it_was_just_seen()
    {
        using var server = new TestServer();
        using TestGame game = server.Play();
        Player.SignIn(game);
        App.Items.SelectedItemId = 6;
        WeaponModel other = App.Items.GetItem(1)!;
        App.PickerBar.RankRelatedItems();
        int score = App.PickerBar.RelatedItems.Single(entry => entry.Item == other).Score;
        Assert.DoesNotContain(App.PickerBar.RelatedItems, entry => entry.Item.Id == 6);

        other.PageShownTime = Util.SecondsSinceClockStart();
        App.PickerBar.RankRelatedItems();
        // A page seen just now leaves a quarter of the score. Math.Round takes halves to the even
        // number, so 10 would become 2 and 14 would become 4.
        Assert.Equal((int)Math.Round(score / 4.0), App.PickerBar.RelatedItems.Single(entry => entry.Item == other).Score);
    }
}
