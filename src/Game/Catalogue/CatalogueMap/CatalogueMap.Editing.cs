using System.Globalization;
using System.Numerics;
using System.Text;

namespace Lockwork.Game.Catalogue;

// A developer arranges the map with the second mouse button, and takes the result from a file.
public sealed partial class CatalogueMap
{
    private const string LayoutFile = "map.txt";

    public bool IsMapEditable => app.IsDeveloperMode() && app.VisitedPlayerId < 0;

    /// <summary>The item goes where the pointer has its middle, on a quarter of a cell. False when it lies there already.</summary>
    internal bool DragItem(WeaponModel item, Vector2 pointer)
    {
        Vector2 size = new(ZoomedLength(CellWidth), ZoomedLength(CellHeight));
        Vector2 cell = (pointer - size / 2 - origin) / size * 4;
        return PlaceItemAt(item, MathF.Round(cell.X) / 4, MathF.Round(cell.Y) / 4);
    }

    internal bool PlaceItemAt(WeaponModel item, float x, float y)
    {
        if (item.MapX == x && item.MapY == y) return false;
        ShownCells.Remove(item);
        (item.MapX, item.MapY) = (x, y);
        ShownCells.Add(item);
        PlaceTiles();
        return true;
    }

    /// <summary>Draws a line between two items, or takes it away, whichever of the two it belongs to.</summary>
    internal void ToggleMapLink(WeaponModel item, WeaponModel other)
    {
        if (!item.MapLinks.Remove(other.Id) && !other.MapLinks.Remove(item.Id)) item.MapLinks.Add(other.Id);
        TakeEditedMap();
    }

    internal void SwapItems(WeaponModel item, WeaponModel other)
    {
        ShownCells.Remove(item);
        ShownCells.Remove(other);
        SwapItemPositions(item, other);
        ShownCells.Add(item);
        ShownCells.Add(other);
        TakeEditedMap();
    }

    internal void TakeEditedMap()
    {
        DumpCatalogueMap();
        BuildItemMapTiles(moved: true);
        RefreshCatalogueStates(refreshWidgets: true);
    }

    /// <summary>Writes the layout as the archive has it.</summary>
    private void DumpCatalogueMap()
    {
        if (app.Profile.CurrentItemId != Beginning.HomeItem)
        {
            DevConsole.PrintForced("Only players whose first item is the map's home see the layout as it is");
            return;
        }
        var text = new StringBuilder();
        foreach (WeaponModel item in app.Items.Catalogue!.Values)
            text.Append(CultureInfo.InvariantCulture, $"{item.Id} {item.MapX} {item.MapY} {string.Join(',', item.MapLinks)}\n");
        // The next map is built from it.
        layout = [.. app.Items.Catalogue.Values.Where(static item => item.MapPlaced).Select(static item => (item, new Vector2(item.MapX, item.MapY), (List<int>?)[.. item.MapLinks]))];
        try
        {
            DevConsole.PrintForced("The layout lies in " + Util.WriteTextFile(LayoutFile, text.ToString()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            app.ReportError(2244, e.Message);
        }
    }
}
