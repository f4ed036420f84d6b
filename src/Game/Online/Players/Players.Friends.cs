/*
 * Keeps the friend list in step with the server, which has to agree before an entry is added or
 * removed. A typed name goes from FriendNameEntered to the server and comes back in FriendAdded.
 * Removal starts at AskToRemoveFriend, goes on in RemoveVisitedFriend once the player has
 * confirmed, and ends in FriendRemoved. Whole lists arrive in FriendsArrived.
 */
namespace Lockwork.Game.Online;

// Friends: adding one by name, and removing the one who is visited.
public sealed partial class Players
{
    private void ShowFriendForm()
    {
        // With a platform the game's own window isn't built: the screen that was to hold it is
        // popped and the platform is called instead.
        if (PlatformServices.Instance is { } platform)
        {
            app.PopScreen();
            platform.OnOptionalScreen();
            return;
        }
        Gui.ShowInputDialog(0, 1, "add_friend_title", "add_friend_text", ["add_friend", "cancel"], LayerId.AddFriend);
    }

    /// <summary>What was typed into the window for a friend's name.</summary>
    internal void FriendNameEntered(int button, string name)
    {
        if (app.CurrentScreen != ScreenId.AddFriend) return;
        // Before the button is looked at, so that cancelling closes the window too.
        app.Back();
        if (button != 0) return;
        app.PushScreen(ScreenId.AddingFriend, name);
        app.Server.PostServerRequest(ServerRequestKind.AddFriend, (Keys.Name, name), (Keys.Once, Results.NewOnce()));
    }

    private void FriendAdded(KeyValueArg answer)
    {
        // The server's spelling of the name wins; without one, the name sent with the request is
        // shown.
        string name = answer.GetString(Keys.Name, answer.Request!.GetValue(Keys.Name));
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                app.Profile.AddFriend(answer, name);
                // Before the push: ShowFriends rebuilds the bar only while the catalogue is the
                // current screen, which it no longer is under a notice.
                ShowFriends();
                app.PushScreen(ScreenId.FriendAdded, name);
                break;
            case 1: app.PushScreen(ScreenId.FriendUnknown, name); break;
            case 2: app.PushScreen(ScreenId.FriendAlreadyThere, name); break;
        }
    }

    private void FriendRemoved(KeyValueArg answer)
    {
        // The id in the answer comes first, then the one that was asked for, then -1 if that can't
        // be read.
        if (!Util.TryParseInt(answer.Request!.GetValue(Keys.Id), out int id)) id = -1;
        id = answer.GetInt(Keys.Id, id);
        // Looked up before RemoveFriend, after which the profile has no entry to take the name
        // from.
        string name = answer.GetString(Keys.Name, app.Profile.FindPlayerById(id)?.Name ?? "");
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                app.Profile.RemoveFriend(id);
                ShowFriends();
                app.PushScreen(ScreenId.FriendRemoved, name);
                break;
            case 1: app.PushScreen(ScreenId.FriendNotRemoved, name); break;
        }
    }

    private void FriendsArrived(KeyValueArg answer)
    {
        // An answer without a list leaves the present one as it is.
        if (answer.Contains(Keys.Friends)) app.Profile.LoadFriendList(answer);
        ShowFriends();
        // These answers have no BackThen in their rows, so the screen is left here: for a
        // requested list, unless Stay is 1, and not for an update.
        if (answer.Request!.Kind == ServerRequestKind.FriendList && answer.GetInt(Keys.Stay) != 1) app.Back();
    }

    private void ShowFriends()
    {
        if (app.CurrentScreen == ScreenId.Catalogue) app.Bars.BuildBottomBar();
    }

    private void AskToRemoveFriend()
    {
        if (app.Profile.FindPlayerById(app.VisitedPlayerId) is { } friend) app.PushScreen(ScreenId.ConfirmRemoveFriend, friend.Name);
    }

    private void RemoveVisitedFriend()
    {
        // Looked up again, since the confirming dialog hands over no id; if the player isn't
        // found, nothing is sent.
        if (app.Profile.FindPlayerById(app.VisitedPlayerId) is not { } friend) return;
        app.PushScreen(ScreenId.RemovingFriend, friend.Name);
        app.Server.PostServerRequest(ServerRequestKind.RemoveFriend, (Keys.Id, Pairs.Text(friend.Id)), (Keys.Once, Results.NewOnce()));
    }
}
