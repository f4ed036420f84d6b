using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Online;

public sealed partial class Account
{
    internal ClickRow[] Clicks =>
    [
        On(ElementId.ConnectServices, AskForAccount),
    ];
}
