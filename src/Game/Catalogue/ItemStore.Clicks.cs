/*
 * Ties a click on the CountUsableItems element to its method.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Catalogue;

public sealed partial class ItemStore
{
    internal ClickRow[] Clicks =>
    [
        On(ElementId.CountUsableItems, CountUsableItems),
    ];
}
