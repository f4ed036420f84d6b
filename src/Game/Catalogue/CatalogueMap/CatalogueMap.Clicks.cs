/*
 * Ties the zoom and centre buttons to the map; a negative step zooms in.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Catalogue;

public sealed partial class CatalogueMap
{
    internal ClickRow[] Clicks =>
    [
        On(ElementId.ZoomIn, () => ZoomMap(-1)),
        On(ElementId.ZoomOut, () => ZoomMap(1)),
        On(ElementId.CentreMap, Centre),
    ];
}
