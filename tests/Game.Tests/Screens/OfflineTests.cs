/*
 * Checks what a player meets when the server is gone, and what becomes of requests kept in
 * ServerTalk.RequestLog. The first test restarts the game without a server, so it runs in
 * OfflineMode. The other two only stop the server under a running game: requests are still sent,
 * and the tests hand an answer to HandleMessage themselves where they need one.
 */
namespace Lockwork.Game.Tests.Screens;

/// <summary>The main screens without a server, and what they do with what was kept for it.</summary>
public sealed class OfflineTests
{
    private static AppController App => MapGame.App;

    [Fact]
    public void What_needs_the_server_says_so_in_the_next_frame()
    {
        using var map = new MapGame();
        map.LoseServer();
        TestGame game = map.Game;
        Assert.True(App.OfflineMode);
        foreach (ElementId button in new[] { ElementId.Records, ElementId.PlayerCaption, ElementId.PlayerPicture, ElementId.Quiz, ElementId.Feed, ElementId.Milestones, ElementId.GlobalLeaderboard })
        {
            // A button that the map doesn't show without a server is passed over.
            if (game.Gui.FindControl(button) is not { } control) continue;
            game.Click(control);
            // Nothing waits between the click and this check, so a screen that asked the server
            // first would fail here.
            Assert.True(App.CurrentScreen == ScreenId.OnlineOnly, $"{button} leads to {App.CurrentScreen}");
            game.Wait(0.5f);
            if (button == ElementId.Records) game.TakePicture("offline_notice");
            game.Strike(Engine.Input.Key.Escape);
            game.Wait(0.5f);
            // The next button is looked for on the map, so each round has to end there.
            Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
        }
        // All else is there.
        map.Open(ElementId.Settings, ScreenId.Settings);
    }

    [Fact]
    public void A_kept_request_that_the_server_refuses_lets_the_others_pass()
    {
        using var map = new MapGame();
        map.Server.Stop();
        foreach (string item in new[] { "1", "2", "3" }) App.Server.KeepUnanswered(Request(item, ""));
        // The refused request is a new object with Keys.Logged set, while the kept one had it
        // empty. It is still recognised as the same one.
        App.HandleMessage(MessageId.AnswerRejected, MessageSubId.None, null, 0, new KeyValueArg { Request = Request("1", Keys.Yes) });
        // The refused one goes to the end: 1, 2, 3 becomes 2, 3, 1. Only the first character after
        // the item's key is read, so the items need names of one character.
        Assert.Equal(["2", "3", "1"], ServerTalk.RequestLog!.Items.Select(text => text.Split(Keys.Item + "=")[1][..1]));
        // The refusal must also set the next sending going, not just reorder the list.
        Assert.Contains(WebRequestQueue.Instance.Requests, sent => sent.Url.Contains("/game"));
        _ = map.Game.Errors;
    }

    [Fact]
    public void Kept_requests_wait_on_when_the_server_goes_away_again()
    {
        using var map = new MapGame();
        map.Server.Stop();
        App.Server.KeepUnanswered(Request("1", ""));
        App.Server.KeepUnanswered(Request("2", ""));
        App.News.Notices.Add(new(TextEntryKind.StoredResults, ""));
        App.News.ShowQueuedMessages();
        Assert.Equal(ScreenId.SendingStoredResults, App.CurrentScreen);
        // Taken before the sending fails, to show that a failed attempt neither gives nor takes
        // points.
        int points = App.Profile.Points;
        map.Game.Await(() => WebRequestQueue.Instance.Requests.Count == 0);
        map.Game.Wait(0.5f);
        // Both requests are still kept after the failure, and the player is back on the map with
        // no window open.
        Assert.Equal((ScreenId.Catalogue, 2, points), (App.CurrentScreen, ServerTalk.RequestLog!.Count, App.Profile.Points));
        Assert.Equal(LayerId.Screen, map.Game.Gui.CurrentLayer);

        // Something that says no more than that it was heard.
        var remark = new KeyValueArg { Request = Request("1", Keys.Yes) };
        remark.Set(Keys.Result, "1001");
        App.HandleMessage(MessageId.AnswerAccepted, MessageSubId.None, null, 0, remark);
        // The accepted answer takes only its own request out, so one of the two remains.
        Assert.Equal(1, ServerTalk.RequestLog.Count);
        _ = map.Game.Errors;
    }

    /// <summary>
    /// Keys and values belong together by position: the item first, then the logged mark.
    /// </summary>
    private static ServerRequest Request(string item, string logged) =>
        new(App.MainScreen, ServerRequestKind.ActivityResult, 0, MessageSubId.None, "", [Keys.Item, Keys.Logged], [item, logged]);
}
