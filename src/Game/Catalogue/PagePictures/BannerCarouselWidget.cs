using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

/// <summary>The pictures of an item's page. They change by themselves, and go on where they were when the page is built anew.</summary>
public sealed class BannerCarouselWidget : PagedImageWidget
{
    private const float ShowSeconds = 7, TurnSeconds = 0.5f;
    private const int DotSize = 24, DotBottom = 36;

    /// <summary>Fewer pictures don't start to change when the long texts open.</summary>
    private const int LeastForAutoPlay = 5;

    private static Turn turn;
    private static int ownerId = -1, page, next;

    /// <summary>Seconds in the present state.</summary>
    private static float elapsed;

    private Rect leftArrow, rightArrow;

    /// <summary>The arrow under the pointer: -1 is the left one, 1 the right one.</summary>
    private int hover;

    public BannerCarouselWidget(int owner)
    {
        if (owner == ownerId) return;
        ResetState();
        ownerId = owner;
    }

    private static SpriteAtlas? Atlas => AppController.Instance?.PagePictures.ItemPageAtlas;

    /// <summary>The picture that shows.</summary>
    public static int CurrentPage => page;

    /// <summary>Begins to change when there is much to see.</summary>
    public static void StartAutoPlay()
    {
        if (page == 0 && turn == Turn.None && Atlas?.SpriteCount >= LeastForAutoPlay) TurnTo(1, Turn.Fade);
    }

    /// <summary>From the first picture on.</summary>
    public static void ResetState()
    {
        turn = Turn.None;
        (elapsed, ownerId, page, next) = (0, -1, 0, 0);
    }

    public override void OnRegistered()
    {
        if (AppController.Instance?.StripAtlas is not { } arrows) return;
        const int inset = 10;
        Rect area = OwnerControl.Rect;
        int width = arrows.GetSpriteWidth(0), height = arrows.GetSpriteHeight(0);
        leftArrow = new(area.X + inset, area.Y + (area.Height - height) / 2, width, height);
        rightArrow = leftArrow with { X = area.Right - width - inset };
        elapsed = 0;
        turn = Turn.None;
    }

    /// <summary>On a low screen the page's buttons reach down to where the left one lies.</summary>
    public void KeepArrowsBelow(float y) => leftArrow.Y = rightArrow.Y = MathF.Max(leftArrow.Y, y + 4);

    public override bool WantsHighlight() => hover != 0;

    public override void OnRelease()
    {
        if (hover == 0 || Gui.Input.DragDistanceMm >= GameDefs.TapThreshold || !CanPage()) return;
        SwipeDirection = -hover;
        OnSwipe();
    }

    protected override bool CanPage() => turn == Turn.None;

    protected override void OnSwipe() => TurnTo(page - SwipeDirection, Turn.Slide);

    protected override void OnDotTapped(int dot)
    {
        if (Gui.CurrentLayer != 0) return;
        if (dot == Label)
        {
            Util.QueueStat(UsageStatId.CarouselOpened);
            AppController.Instance!.PagePictures.StartItemPageDownload();
        }
        else if (dot != page && CanPage()) TurnTo(dot, Turn.Fade);
    }

    public override void Draw()
    {
        if (Atlas is not { } atlas || AppController.Instance is not { } controller) return;
        FindHover(controller.Page.PanelsShown);
        // The first picture also waits behind open texts, so that the page comes to life.
        if (page == 0 || Gui.CurrentLayer == 0 && !controller.Page.PanelsShown) elapsed += Util.ClockDelta();
        float t = turn == Turn.None ? 0 : Util.EaseInOut(MathF.Min(1, elapsed / TurnSeconds));
        if (turn == Turn.Slide) Slide(atlas, atlas, page, next, t);
        else if (turn == Turn.Fade) CrossFade(atlas, atlas, page, next, t);
        else DrawPage(atlas, page, Color.White);
        Step(atlas.SpriteCount);
        if (atlas.SpriteCount > 1) DrawArrows(controller);
        if (ScreenRenderer.SizeClass > ScreenSizeClass.Phone)
            DrawPageDots(atlas.SpriteCount, controller.PagePictures.ItemPageLoaded ? null : "page_more_pictures", DotBottom, page, turn == Turn.None ? page : next, t, DotSize);
        controller.Tutorial.DrawPageHint();
    }

    private static void Step(int count)
    {
        if (turn == Turn.None)
        {
            if (elapsed > ShowSeconds && count > 1) TurnTo(page + 1, Turn.Fade);
        }
        else if (elapsed > TurnSeconds)
        {
            (page, elapsed) = (next, 0);
            turn = Turn.None;
        }
    }

    private static void TurnTo(int to, Turn how)
    {
        int count = Atlas?.SpriteCount ?? 0;
        if (count < 2) return;
        next = to >= count ? 0 : to < 0 ? count - 1 : to;
        (turn, elapsed) = (how, 0);
    }

    private void FindHover(bool covered)
    {
        int reach = 2 * ScreenRenderer.ThreeMillimetreUnits;
        var pointer = ScreenRenderer.PointerPosition;
        hover = covered ? 0 : leftArrow.InflateBy(reach).Contains(pointer) ? -1 : rightArrow.InflateBy(reach).Contains(pointer) ? 1 : 0;
    }

    private void DrawArrows(AppController controller)
    {
        controller.StripAtlas?.DrawSprite(leftArrow, 0, OwnerControl.WithControlAlpha(hover < 0 ? Palette.White90 : Palette.White60));
        controller.StripAtlas?.DrawSprite(rightArrow, 1, OwnerControl.WithControlAlpha(hover > 0 ? Palette.White90 : Palette.White60));
    }

    private enum Turn { None, Fade, Slide }
}
