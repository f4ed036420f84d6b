using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Online;

public sealed partial class News
{
    internal ClickRow[] Clicks =>
    [
        WithServer(On(ElementId.Feed, OpenFeed)),
        On(ElementId.OpenAnnouncedItem, OpenAnnouncedItem),
        On(ElementId.BlinkItemCards, StartCardBlink),
    ];
}
