using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// The catalogue map: its tiles, and the lines between them.
public sealed partial class CatalogueMap
{
    private static readonly char[] layoutLines = ['\n', '\r', '|'], layoutBlanks = [' ', '\t'];

    /// <summary>Those of the shown map that have a tile.</summary>
    private readonly List<WeaponModel> items = [];
    private readonly List<MapLinkWidget> links = [];

    /// <summary>How far, along each axis, a map may move until what was out of sight has to follow.</summary>
    private const int NearReach = 512;

    /// <summary>Tiles and lines in sight or near it: of a large map, a drag moves only these. Empty until the first one.</summary>
    private readonly List<UiControl> near = [];

    /// <summary>All others, and how far they lie behind.</summary>
    private readonly List<UiControl> far = [];
    private Vector2 farBehind;

    /// <summary>The player's first firearm when the lines were made: another one changes places with it.</summary>
    private int linkedHome;

    /// <summary>The player's first firearm, and the map, when all items were placed: they stay there as long as both do.</summary>
    private (int, bool)? placedFor;

    /// <summary>Of the first and of the second map.</summary>
    private readonly MapCells[] cells = [new(), new()];

    /// <summary>Where the items lie and which are joined, as the archive says; null until the first map.</summary>
    private List<(WeaponModel Item, Vector2 Place, List<int>? Links)>? layout;

    /// <summary>The map has yet to be moved to where it begins, which takes the bars and panels around it.</summary>
    private bool unsettled;

    /// <summary>The same map as before, in a window of another size or another language.</summary>
    private bool keepsPlace;

    /// <summary>Where it was last settled, in a window of which width and height, and which of the two it was.</summary>
    private (Rect View, (int, int) Window, bool Second) settled;

    /// <summary>A developer sees every tile.</summary>
    public ProtectedInt ShowAllTilesSwitch { get; } = new(0);

    private MapCells ShownCells => cells[SecondMapShown ? 1 : 0];

    public WeaponModel? FindItemAtMapCell(float x, float y, WeaponModel? except, bool secondMap) => cells[secondMap ? 1 : 0].Find(x, y, 0.5f, except);

    /// <summary>Makes the tiles, unless they are there.</summary>
    public void BuildItemMap()
    {
        UiManager gui = UiManager.Instance;
        AppLog.RecordCheckpoint(10265);
        if (app.Items.Catalogue == null || items.Count > 0 && items[0].MapTile!.Listed) return;
        gui.CloseLayer(LayerId.Map);
        gui.CreateWidgetControl(ElementId.Automatic, (0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight), new MapGroundWidget(), layer: LayerId.Map);
        PlaceItems();
        AppLog.RecordCheckpoint(10287);
        MakeTiles();
        AppLog.RecordCheckpoint(10307);
        BuildItemMapTiles();
        foreach (WeaponModel item in items) gui.RegisterControl(item.MapTile!);
        gui.CreateWidgetControl(ElementId.Automatic, (0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight), new MapCardsWidget(), layer: LayerId.Map);
        AppLog.RecordCheckpoint(10326);
        RefreshCatalogueStates(refreshWidgets: true);
        unsettled = true;
        keepsPlace = MainScreenMode.IsRebuilding && settled.View.Width > 0 && settled.Second == SecondMapShown;
        AppLog.RecordCheckpoint(10341);
    }

    /// <summary>Moves a map that was just made to where it begins; needs bars and panels around it.</summary>
    private void Settle()
    {
        if (!unsettled || app.IsScreenInHistory(ScreenId.ItemPage)) return;
        unsettled = false;
        Rect view = GetMapViewport(), before = settled.View;
        int inSight = LevelInSight(view), level = Math.Min(MapZoomLevel, FarthestUsefulLevel);
        // A small map fills the room at first sight, and goes on doing so when the window gets another size.
        (int, int) window = (ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight);
        bool filled = before.Width > 0 && settled.Window != window && MapZoomLevel == LevelInSight(before) && MapZoomLevel != inSight;
        if (filled) (keepsPlace, level) = (false, inSight);
        else if (before.Width == 0 && app.VisitedPlayerId < 0) level = Math.Min(level, inSight);
        if (!keepsPlace && MapZoomLevel != level)
        {
            MapZoomLevel = level;
            PlaceTiles();
        }
        RefreshZoomButtons();
        settled = (view, window, SecondMapShown);
        WeaponModel? item = WeaponModel.HintedItem ?? app.Items.GetSelectedItem() ?? app.Items.GetItem(app.Profile.CurrentItemId);
        // What was in the middle stays there.
        if (keepsPlace) MoveMapOrigin((view.Size - before.Size) / 2);
        else if (item is { IsAccessible: true, MapTile: not null }) PanMapTo(item, immediate: true);
        else PanMapTo(MapBounds.Centre.X, MapBounds.Centre.Y, immediate: true);
    }

    /// <summary>For the collection that shows from now on. Somebody else's is seen from afar at first.</summary>
    internal void BeginAnew()
    {
        FinishZoom();
        MapZoomLevel = app.VisitedPlayerId < 0 ? FirstLevel : FarthestLevel;
        RefreshCatalogueStates(refreshWidgets: true);
        (unsettled, keepsPlace, settled) = (true, false, default);
    }

    /// <summary>For the next player.</summary>
    internal void ShowFirst()
    {
        (SecondMapShown, MapZoomLevel, settled) = (false, FirstLevel, default);
        ShowAllTilesSwitch.Set(0);
    }

    /// <summary>For another catalogue, or none.</summary>
    internal void Forget()
    {
        UiManager.Instance.CloseLayer(LayerId.Map);
        items.Clear();
        links.Clear();
        ForgetNear();
        layout = null;
        placedFor = null;
        foreach (MapCells cells in cells) cells.Forget();
        extent = room = new(0, 0, -1, -1);
    }

    /// <summary>By the layout; what it leaves out finds the nearest free cell.</summary>
    private void PlaceItems()
    {
        (int, bool) now = (app.Profile.CurrentItemId, SecondMapShown);
        if (placedFor == now) return;
        placedFor = now;
        foreach (WeaponModel item in app.Items.Catalogue!.Values)
        {
            item.MapPlaced = false;
            item.MapLinks.Clear();
        }
        foreach (MapCells cells in cells) cells.Clear();
        foreach ((WeaponModel item, Vector2 place, List<int>? links) in layout ??= ReadLayout())
        {
            (item.MapX, item.MapY, item.MapPlaced) = (place.X, place.Y, true);
            if (links != null) item.MapLinks.AddRange(links);
        }
        SwapHomeItem();
        foreach (WeaponModel item in app.Items.Catalogue.Values)
            if (item.MapPlaced) cells[item.IsAltCatalogue ? 1 : 0].Add(item);
        foreach (WeaponModel item in app.Items.Catalogue.Values)
        {
            if (item.MapPlaced || item.IsAltCatalogue != SecondMapShown) continue;
            (item.MapX, item.MapY) = ShownCells.FindFree();
            item.MapPlaced = true;
            ShownCells.Add(item);
        }
    }

    /// <summary>A line is an item's id, its column and row, then the items that lines lead to.</summary>
    private List<(WeaponModel, Vector2, List<int>?)> ReadLayout()
    {
        // Far enough for any catalogue, and near enough for numbers that can still be told apart.
        const float farthest = 1000;
        var layout = new List<(WeaponModel, Vector2, List<int>?)>();
        foreach (string line in app.Pictures.CatalogueArchive?.LoadTextAsset(CatalogueNames.Map)?.Split(layoutLines, StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            string[] words = line.Split(layoutBlanks, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 3 || !Util.TryParseInt(words[0], out int id) || app.Items.GetAnyItem(id) is not { } item
                || !Util.TryParseFloat(words[1], out float x) || !Util.TryParseFloat(words[2], out float y)
                || !(MathF.Abs(x) < farthest && MathF.Abs(y) < farthest)) continue;
            List<int>? links = words.Length > 3 ? Util.ParseIntList(words[3])?.ToList() : null;
            links?.RemoveAll(link => link == id);
            layout.Add((item, new(x, y), links));
        }
        return layout;
    }

    private void SwapHomeItem()
    {
        int own = app.Profile.CurrentItemId;
        if (SecondMapShown || own == Beginning.HomeItem) return;
        if (app.Items.GetItem(own) is { MapPlaced: true, IsAltCatalogue: false } first && app.Items.GetItem(Beginning.HomeItem) is { MapPlaced: true, IsAltCatalogue: false } home)
            SwapItemPositions(first, home);
    }

    /// <summary>Two items change places, with all lines that lead to them.</summary>
    private void SwapItemPositions(WeaponModel a, WeaponModel b)
    {
        (a.MapX, a.MapY, b.MapX, b.MapY) = (b.MapX, b.MapY, a.MapX, a.MapY);
        (a.MapLinks, b.MapLinks) = (b.MapLinks, a.MapLinks);
        foreach (WeaponModel item in app.Items.Catalogue!.Values) item.SwapMapLinks(a.Id, b.Id);
    }

    private void MakeTiles()
    {
        items.Clear();
        foreach (WeaponModel item in app.Items.Catalogue!.Values)
        {
            if (item.IsAltCatalogue != SecondMapShown || item.IsUnavailable)
            {
                item.MapTile = null;
                continue;
            }
            // Thousands of them are quicker used again than made anew.
            UiControl tile = item.MapTile ??= NewTile(item);
            (tile.Flags, tile.LockCount) = (ControlFlags.TakesPress, 0);
            items.Add(item);
        }
    }

    private static UiControl NewTile(WeaponModel item)
    {
        var tile = new UiControl(ControlKind.Widget, ElementId.Automatic, default, "", ControlFlags.TakesPress, LayerId.Map);
        tile.Attach(new CatalogueTile(item));
        return tile;
    }

    /// <summary>The lines between the tiles, which lie beneath them.</summary>
    /// <param name="moved">Something lies elsewhere now: all lines look for their ways anew.</param>
    private void BuildItemMapTiles(bool moved = false)
    {
        UiManager gui = UiManager.Instance;
        foreach (MapLinkWidget link in links) gui.RemoveFromList(link.OwnerControl);
        // Mostly the same ones as last time, in the same order.
        MapLinkWidget[] before = moved || linkedHome != app.Profile.CurrentItemId ? [] : [.. links];
        linkedHome = app.Profile.CurrentItemId;
        links.Clear();
        ForgetNear();
        foreach (WeaponModel item in items)
        {
            foreach (int id in item.MapLinks)
            {
                if (app.Items.GetItem(id) is not { MapTile: not null } other) continue;
                MapLinkWidget? link = before.ElementAtOrDefault(links.Count);
                if (link?.Joins(item, other) == true)
                {
                    (link.OwnerControl.Flags, link.OwnerControl.LockCount) = (ControlFlags.None, 0);
                    gui.RegisterControl(link.OwnerControl);
                }
                else gui.CreateWidgetControl(ElementId.Automatic, (0, 0, 1, 1), link = new MapLinkWidget(item, other), layer: LayerId.Map);
                if (item.MapTile!.Listed) gui.SendToBack(link.OwnerControl);
                links.Add(link);
            }
        }
    }
}
