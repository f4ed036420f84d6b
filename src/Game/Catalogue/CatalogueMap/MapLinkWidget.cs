using System.Numerics;
using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>
/// The line between two firearms on the map: straight, or with one round corner, around other firearms where it can be.
/// Its colour tells how far the player has come with the two.
/// </summary>
public sealed class MapLinkWidget(WeaponModel from, WeaponModel to) : UiWidget
{
    /// <summary>On a card's edge: the first, the middle and the last of its anchors along each axis.</summary>
    private const int First = 0, Middle = 2, Last = 4;

    /// <summary>Units at full size.</summary>
    private const int LineWidth = 10, CornerRadius = 50;

    // By the state of the item that is further on.
    private static readonly Color[] progressColors =
        [new(1, 0, 0), new(1, 0.75f, 0.25f, 0.4f), new(1, 0.75f, 0.25f, 0.6f), new(1, 0.75f, 0.25f, 0.8f), new(1, 0.75f, 0.25f)];
    private static readonly Color[] neutralColors = [Palette.White40, Palette.White20, Palette.White30, Palette.White40, Palette.White40];

    /// <summary>Many lines have the same shape.</summary>
    private static readonly Dictionary<Shape, QuadMeshDrawer> meshes = [];

    private static readonly List<Vector2> points = [];

    /// <summary>Null until the line first shows: it changes only with the layout, which makes new widgets.</summary>
    private Route? route;
    private QuadMeshDrawer? mesh;
    private int builtLevel;

    private static AppController Controller => AppController.Instance!;

    /// <summary>One of the two can at least be guessed.</summary>
    public bool IsLinkShown => from.State >= ItemState.Locked || to.State >= ItemState.Locked;

    public bool Joins(WeaponModel one, WeaponModel other) => from == one && to == other;

    /// <summary>Lays the line between where the two tiles are now.</summary>
    public void BuildPath()
    {
        if (!IsLinkShown) return;
        route ??= ChooseRoute();
        (Vector2 start, Vector2 end) = Ends;
        Vector2 corner = Vector2.Min(start, end), size = Vector2.Abs(start - end);
        OwnerControl.Rect = new(corner.X, corner.Y, size.X, size.Y);
        if (!Controller.Map.MapZooming) mesh = null;
    }

    public override void Draw()
    {
        if (route == null) BuildPath();
        // Only what is seen gets a mesh.
        mesh ??= FindMesh();
        bool bothSeen = from.IsRevealed && to.IsRevealed;
        int state = (int)(from.State > to.State ? from.State : to.State);
        Color color = (Controller.VisitedPlayerId < 0 ? progressColors : neutralColors)[state];
        // A line that the zoom found is stretched until that has ended.
        float scale = Controller.Map.MapScale() / Controller.Map.MapScale(builtLevel);
        Matrix4x4 place = Matrix4x4.CreateScale(scale, scale, 1);
        place.Translation = ScreenRenderer.GuiToWorld(OwnerControl.Rect.X, OwnerControl.Rect.Y);
        mesh.DrawTransformedTextured(place, color, bothSeen ? Controller.Pictures.OpenLinkTexture : Controller.Pictures.OnwardLinkTexture);
    }

    /// <summary>A new game in the same process has other graphics.</summary>
    internal static void Reset() => meshes.Clear();

    private (Vector2 Start, Vector2 End) Ends =>
        (AnchorOf(from, route!.Value.FromColumn, route.Value.FromRow), AnchorOf(to, route.Value.ToColumn, route.Value.ToRow));

    /// <summary>A unit beneath the card, or rounding would leave a gap at its edge.</summary>
    private static Vector2 AnchorOf(WeaponModel item, int column, int row)
    {
        return item.MapCellPosition(column, row) + new Vector2(Inwards(column), Inwards(row));

        static int Inwards(int anchor) => anchor == First ? 1 : anchor == Last ? -1 : 0;
    }

    // The way

    private Route ChooseRoute()
    {
        float dx = to.MapX - from.MapX, dy = to.MapY - from.MapY;
        if (dy == 0) return dx >= 0 ? new(Last, Middle, First, Middle) : new(First, Middle, Last, Middle);
        if (dx == 0) return dy < 0 ? new(Middle, First, Middle, Last) : new(Middle, Last, Middle, First);
        // Up or down first, then across; else the other way round. Lines that share an edge leave it at different places.
        bool right = dx > 0, down = dy > 0;
        Route upright = new(right ? 3 : 1, down ? Last : First, right ? First : Last, down ? 1 : 3, LineShape.UprightFirst);
        Route lying = new(right ? Last : First, down ? 3 : 1, right ? 1 : 3, down ? First : Last, LineShape.LyingFirst);
        return IsFree(upright.Shape) ? upright : lying;
    }

    /// <summary>No other firearm lies in the way.</summary>
    private bool IsFree(LineShape shape)
    {
        Vector2 start = new(from.MapX, from.MapY), end = new(to.MapX, to.MapY);
        Vector2 turn = shape == LineShape.LyingFirst ? new(end.X, start.Y) : new(start.X, end.Y);
        return IsFree(turn) && IsLegFree(start, turn) && IsLegFree(turn, end);
    }

    private bool IsLegFree(Vector2 at, Vector2 end)
    {
        for (Vector2 step = Direction(end - at); Vector2.Distance(at, end) >= 1;)
            if (!IsFree(at += step)) return false;
        return true;
    }

    private bool IsFree(Vector2 cell) =>
        Controller.Map.FindItemAtMapCell(cell.X, cell.Y, from, from.IsAltCatalogue) is not { } other || other == to;

    private static Vector2 Direction(Vector2 way) => new(MathF.Sign(way.X), MathF.Sign(way.Y));

    // The band

    private QuadMeshDrawer FindMesh()
    {
        builtLevel = Controller.Map.MapZoomLevel;
        (Vector2 start, Vector2 end) = Ends;
        Vector2 corner = Vector2.Min(start, end);
        bool towardsFrom = to.State <= ItemState.Hidden;
        // Tenths of a unit: what rounding leaves of a place must make no shape of its own.
        var shape = new Shape(route!.Value.Shape, (int)MathF.Round((end.X - start.X) * 10), (int)MathF.Round((end.Y - start.Y) * 10), builtLevel, towardsFrom);
        if (meshes.TryGetValue(shape, out QuadMeshDrawer? known)) return known;
        float scale = Controller.Map.MapScale();
        points.Clear();
        points.Add(start - corner);
        AddCorner(start - corner, end - corner, CornerRadius * scale, Math.Max((int)(16 * scale), 4));
        points.Add(end - corner);
        return meshes[shape] = ScreenRenderer.BuildPolylineMesh(CollectionsMarshal.AsSpan(points), MathF.Max(LineWidth * scale, 2) / 2, closed: false,
            towardsFrom ? 1 : 0, towardsFrom ? 0 : 1);
    }

    /// <summary>A quarter of a circle where the line turns.</summary>
    private void AddCorner(Vector2 start, Vector2 end, float radius, int count)
    {
        if (route!.Value.Shape == LineShape.Straight) return;
        bool lyingFirst = route.Value.Shape == LineShape.LyingFirst;
        var turn = lyingFirst ? new Vector2(end.X, start.Y) : new Vector2(start.X, end.Y);
        Vector2 back = Direction(start - turn) * radius, on = Direction(end - turn) * radius;
        for (int i = 0; i < count; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI / 2 * i / (count - 1));
            points.Add(turn + back * (1 - sine) + on * (1 - cosine));
        }
    }

    private enum LineShape { Straight, LyingFirst, UprightFirst }

    /// <summary>Where the line leaves one card and reaches the other; columns and rows of anchors from 0 to 4.</summary>
    private readonly record struct Route(int FromColumn, int FromRow, int ToColumn, int ToRow, LineShape Shape = LineShape.Straight);

    private readonly record struct Shape(LineShape Line, int Width, int Height, int Level, bool TowardsFrom);
}
