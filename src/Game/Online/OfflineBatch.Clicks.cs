/*
 * Sends a click on the batch's cancel button to the app's EscapePressed.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Online;

public sealed partial class OfflineBatch
{
    internal ClickRow[] Clicks =>
    [
        On(ElementId.CancelBatch, app => app.EscapePressed()),
    ];
}
