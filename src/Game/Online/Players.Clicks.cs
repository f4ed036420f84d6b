/*
 * Three controls ask the server for a profile; removing a friend opens a confirmation before
 * anything is sent.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Online;

public sealed partial class Players
{
    internal ClickRow[] Clicks =>
    [
        WithServer(On(ElementId.PlayerCaption, RequestProfile)),
        WithServer(On(ElementId.PlayerPicture, RequestProfile)),
        WithServer(On(ElementId.Profile, RequestProfile)),
        On(ElementId.RemoveFriend, AskToRemoveFriend),
    ];
}
