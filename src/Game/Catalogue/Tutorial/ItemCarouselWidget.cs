/*
 * Shows the picture of one tile and slides to another when an arrow, a swipe or a dot asks for it.
 * All three ways end in GoTo, which sets the target and starts the clock; Draw then moves the
 * slide on and settles it. SwipeDirection, from the base class, is 0 at rest and tells the rest of
 * the code whether a slide is under way.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>Firearms to choose from, one large picture at a time, with a text below that tells about each.</summary>
public sealed class ItemCarouselWidget : PagedImageWidget
{
    private const float TurnSeconds = 0.5f;
    private const int DotSize = 24, DotBottom = 26;

    private readonly IReadOnlyList<ItemTileModel> tiles;
    /// <summary>
    /// Equal at rest; during a slide page is the picture that leaves and next the one that comes.
    /// </summary>
    private int page, next;
    private float elapsed;

    public ItemCarouselWidget(IReadOnlyList<ItemTileModel> tiles, int first)
    {
        this.tiles = tiles;
        page = next = first;
        foreach (ItemTileModel tile in tiles) tile.Atlas = OpenPicture(tile.Item);
        Instance = this;
    }

    /// <summary>The newest one.</summary>
    public static ItemCarouselWidget? Instance { get; private set; }

    /// <summary>
    /// Reads next, so a choice made during a slide takes the firearm that the text already
    /// describes.
    /// </summary>
    public WeaponModel CurrentItem => tiles[next].Item;

    public static void ShowPrevious() => Instance?.Turn(-1);

    public static void ShowNext() => Instance?.Turn(1);

    public override bool ClickActivates() => false;

    public override void Draw()
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        Gui.FillRect(rect, OwnerControl.WithControlAlpha(Color.Black));
        float t = 1;
        if (SwipeDirection != 0)
        {
            elapsed += Util.ClockDelta();
            t = Util.EaseInOut(MathF.Min(1, elapsed / TurnSeconds));
            Slide(tiles[page].Atlas, tiles[next].Atlas, 0, 0, t);
            // Only here does a slide end: page catches up with next, and CanPage allows another
            // turn.
            if (elapsed > TurnSeconds) (SwipeDirection, page) = (0, next);
        }
        else if (tiles[page].Atlas is { } atlas) DrawPage(atlas, 0, Color.White);
        Gui.DrawOutline(rect, 1, OwnerControl.WithControlAlpha(Palette.White30));
        DrawPageDots(tiles.Count, null, DotBottom, page, next, t, DotSize);
    }

    internal static void Reset() => Instance = null;

    protected override bool CanPage() => SwipeDirection == 0;

    /// <summary>
    /// A swipe direction of 1 leads to page - 1, and GoTo stores the same direction again.
    /// </summary>
    protected override void OnSwipe() => GoTo(page - SwipeDirection, -SwipeDirection);

    protected override void OnDotTapped(int dot)
    {
        if (CanPage() && dot != Label && dot != page) GoTo(dot, Math.Sign(dot - page));
    }

    private void Turn(int way)
    {
        if (CanPage()) GoTo(page + way, way);
    }

    private void GoTo(int to, int way)
    {
        // Wraps at both ends: with 5 tiles, -1 becomes 4 and 5 becomes 0. The list must not be
        // empty.
        next = (to + tiles.Count) % tiles.Count;
        (elapsed, SwipeDirection) = (0, -way);
        Tutorial.DescribeFirstItem(tiles[next]);
    }

    /// <summary>Two pictures lie one above the other; the upper one shows.</summary>
    private static SpriteAtlas? OpenPicture(WeaponModel item)
    {
        AppController app = AppController.Instance!;
        // Without a texture the tile keeps a null atlas, and at rest Draw leaves the black ground
        // in its place.
        if (ScreenRenderer.LoadTextureFrom(app.Pictures.CatalogueArchive, CatalogueNames.PagePrefix + item.Key + CatalogueNames.SlidesSuffix) is not { } page) return null;
        var atlas = new SpriteAtlas();
        atlas.AddPageWithGrid(page, 0, 0);
        atlas.AddGridFractional(1, 2);
        return atlas;
    }
}
