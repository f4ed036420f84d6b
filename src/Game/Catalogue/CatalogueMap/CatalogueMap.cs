using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

/// <summary>The catalogue as a map: its tiles and lines, where it lies and how large, and the hand that moves it.</summary>
public sealed partial class CatalogueMap(AppController app)
{
    /// <summary>Of the nearest level there could be; the levels in use begin with half of it.</summary>
    private const int CellWidth = 512, CellHeight = 412;
    private const int NearestLevel = 1, FirstLevel = 2, FarthestLevel = 4;

    private const float ZoomSeconds = 0.25f;

    internal ClickRow[] Clicks => [ClickRow.On(ElementId.ZoomIn, () => ZoomMap(-1)), ClickRow.On(ElementId.ZoomOut, () => ZoomMap(1)), ClickRow.On(ElementId.CentreMap, Centre)];

    /// <summary>Where cell (0, 0) lies on the screen.</summary>
    public Vector2 GetMapOrigin() => origin;

    private Vector2 origin;

    private int zoomFrom = FirstLevel;
    private float zoomProgress;
    private Vector2 zoomStart;
    private Vector2 zoomCentre;

    /// <summary>The cells that the visible tiles cover; of negative size without any.</summary>
    private Rect extent = new(0, 0, -1, -1);

    /// <summary>The same with as much room on every side of the player's first firearm: a small map has that in its middle.</summary>
    private Rect room = new(0, 0, -1, -1);

    /// <summary>1 is the nearest, 4 the farthest.</summary>
    public int MapZoomLevel { get; set; } = FirstLevel;

    /// <summary>The first that has the whole map in sight: beyond it the cards would only shrink to specks.</summary>
    private int FarthestUsefulLevel => Math.Max(FirstLevel, LevelInSight(GetMapViewport()));

    /// <summary>The nearest that has the whole map in sight.</summary>
    private int LevelInSight(in Rect view)
    {
        int level = NearestLevel;
        while (level < FarthestLevel && !FitsInto(view, CellWidth >> level, CellHeight >> level)) level++;
        return level;
    }

    public bool MapZooming { get; private set; }

    /// <summary>For developers: cards show a number. Asked for every card in every frame.</summary>
    internal bool ShowsCardDetails => (cardDetails ??= AppController.CardDetailsVariable).GetBool();

    private ConsoleVariable? cardDetails;

    /// <summary>Special tiles lead from one map to the other.</summary>
    private bool SecondMapShown { get; set; }

    /// <summary>False when it shows already.</summary>
    internal bool ShowSecond(bool second)
    {
        bool changes = second != SecondMapShown;
        SecondMapShown = second;
        return changes;
    }

    /// <summary>How long a length of full size is now, also while the map zooms.</summary>
    public float ZoomedLength(int length) =>
        MapZooming ? Util.Lerp(length >> zoomFrom, length >> MapZoomLevel, Util.EaseInOut(zoomProgress)) : length >> MapZoomLevel;

    /// <summary>A part of full size.</summary>
    /// <param name="level">-1 is the one that shows.</param>
    public float MapScale(int level = -1) => level < 0 && MapZooming ? ZoomedLength(CellWidth) / CellWidth : 1f / (1 << (level < 0 ? MapZoomLevel : level));

    /// <summary>With steps between two levels while the map zooms.</summary>
    public float GetZoomLevel() => MapZooming ? Util.Lerp(zoomFrom, MapZoomLevel, Util.EaseInOut(zoomProgress)) : MapZoomLevel;

    public Rect MapCellRect(float x, float y)
    {
        float width = ZoomedLength(CellWidth), height = ZoomedLength(CellHeight);
        return new(width * x + origin.X, height * y + origin.Y, width, height);
    }

    /// <summary>Where the map is free of bars and panels.</summary>
    public Rect GetMapViewport()
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        if (app.Bars.SidePanelShown) width -= app.Bars.SidePanelWidth;
        return new(0, MainDialogs.HeaderHeight, width, height - MainDialogs.HeaderHeight - MainDialogs.BottomBarHeight);
    }

    /// <summary>All that can be seen of the map, and some room around it.</summary>
    private Rect MapBounds
    {
        get
        {
            if (extent.Width < 0) return extent;
            const int margin = 250;
            float width = ZoomedLength(CellWidth), height = ZoomedLength(CellHeight);
            Rect cells = FitsInto(GetMapViewport(), width, height) ? room : extent;
            return new Rect(origin.X + width * cells.X, origin.Y + height * cells.Y, width * cells.Width, height * cells.Height).InflateBy(margin);
        }
    }

    private bool FitsInto(in Rect view, float cellWidth, float cellHeight) =>
        extent.Width * cellWidth <= view.Width && extent.Height * cellHeight <= view.Height;

    /// <summary>A notch of the wheel, or a button of the bottom bar. Nothing while the map zooms.</summary>
    /// <param name="direction">Above 0 shows more of the map, below 0 less.</param>
    private void ZoomMap(int direction)
    {
        if (MapZooming) return;
        int level = Math.Max(MapZoomLevel + Math.Sign(direction), NearestLevel);
        if (level == MapZoomLevel || level > MapZoomLevel && level > FarthestUsefulLevel) return;
        tween.Complete();
        zoomStart = origin;
        // Where a pan brings things, so that what is in the middle stays there.
        zoomCentre = GetMapViewport().Size / 2;
        (zoomFrom, MapZoomLevel) = (MapZoomLevel, level);
        (MapZooming, zoomProgress) = (true, 0);
        RefreshZoomButtons();
    }

    /// <summary>Grey when there is nothing nearer, or nothing farther.</summary>
    internal void RefreshZoomButtons()
    {
        UiManager.Instance.SetControlEnabled(ElementId.ZoomIn, MapZoomLevel > NearestLevel);
        UiManager.Instance.SetControlEnabled(ElementId.ZoomOut, MapZoomLevel < FarthestUsefulLevel);
    }

    /// <summary>The map's part of each frame: hand and wheel, then the zoom.</summary>
    internal void Step()
    {
        if (app.Items.Catalogue == null) return;
        Settle();
        HandleMapInput();
        UpdateMapWidgets();
    }

    private void UpdateMapWidgets()
    {
        if (!MapZooming) return;
        zoomProgress += Host.Clock.FrameTime / ZoomSeconds;
        if (zoomProgress >= 1) (zoomProgress, MapZooming) = (1, false);
        origin = zoomCentre + (zoomStart - zoomCentre) * ZoomFactor;
        PlaceTiles();
    }

    /// <summary>What the zoom has made of a length so far.</summary>
    private float ZoomFactor => ZoomedLength(CellWidth) / (CellWidth >> zoomFrom);

    /// <summary>To its end at once.</summary>
    private void FinishZoom()
    {
        if (!MapZooming) return;
        zoomProgress = 1;
        UpdateMapWidgets();
    }

    private void MoveMapOrigin(Vector2 by)
    {
        if (by == Vector2.Zero || app.Items.Catalogue == null) return;
        origin += by;
        // The zoom goes on from where the hand has it.
        if (MapZooming) zoomStart += by / ZoomFactor;
        if (near.Count + far.Count == 0) FindNear();
        Move(near, by);
        farBehind += by;
        if (MathF.Abs(farBehind.X) > NearReach || MathF.Abs(farBehind.Y) > NearReach) FindNear();
        UiManager.Instance.Input.InvalidateLayout();
    }

    private static void Move(List<UiControl> controls, Vector2 by)
    {
        foreach (UiControl control in controls)
        {
            control.Rect.X += by.X;
            control.Rect.Y += by.Y;
        }
    }

    private void FindNear()
    {
        Move(far, farBehind);
        ForgetNear();
        Rect reach = new Rect(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight).InflateBy(2 * NearReach);
        foreach (WeaponModel item in items) Add(item.MapTile!);
        foreach (MapLinkWidget link in links) Add(link.OwnerControl);

        void Add(UiControl control) => (Util.RectsOverlap(control.Rect, reach) ? near : far).Add(control);
    }

    private void ForgetNear()
    {
        near.Clear();
        far.Clear();
        farBehind = default;
    }

    private void PlaceTiles()
    {
        ForgetNear();
        foreach (WeaponModel item in items) item.MapTile!.Rect = MapCellRect(item.MapX, item.MapY);
        foreach (MapLinkWidget link in links) link.BuildPath();
        UiManager.Instance.Input.InvalidateLayout();
    }

    /// <summary>On the open map, where there is no tile.</summary>
    internal void Tapped()
    {
        if (app.CurrentScreen == ScreenId.Catalogue && UiManager.Instance.Input.DragDistanceMm < GameDefs.TapThreshold)
            app.Items.ShowCatalogue(-1, atOnce: false, centre: true, remember: true);
    }

    /// <summary>What is in the middle of the map moves into the middle of the view.</summary>
    private void Centre()
    {
        Rect map = GetMapViewport();
        PanMapTo(map.Centre.X, map.Centre.Y, immediate: false);
    }
}
