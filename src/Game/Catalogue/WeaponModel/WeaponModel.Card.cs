using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

// Draws the item as a card: the kind's lit ground, the firearm on it, its name, and how far the player has come.
public sealed partial class WeaponModel
{
    /// <summary>Units of the card's own: it is 512 wide, the ground lies within.</summary>
    private const float CardSize = 512, GroundX = 64, GroundY = 48, GroundWidth = 432, GroundHeight = 318;

    /// <summary>Of a card: all of the firearm with its soft edges. What lies around it is clear, and takes the graphics card as long.</summary>
    private static readonly Rect seen = new(60 / CardSize, 44 / CardSize, 440 / CardSize, 326 / CardSize);

    /// <summary>From the right edge to the mark of a model on disk, at its scale.</summary>
    private const int StoredRoom = 20;

    /// <summary>Beyond this map level there are no captions.</summary>
    internal const int MostDetail = 3;

    internal const int ToSecondMap = FirstSpecialId, ToFirstMap = FirstSpecialId + 1;

    /// <summary>The ground under a thumbnail is a little darker than it was drawn.</summary>
    private static readonly Color groundTint = new(0.75f, 0.75f, 0.75f, 0.9f);

    /// <summary>Of the firearm, of the ground, and whether both are grey; by what the map lets one do, the last for finished ones.</summary>
    private static readonly (Color Picture, Color Ground, bool Grey)[] looks =
    [
        (new(1, 0, 0), new(1, 0, 0), false),
        (new(0.1f, 0.1f, 0.1f, 0.2f), new(0.2f, 0.2f, 0.2f, 0.1f), true),
        (new(0.01f, 0.01f, 0.01f, 0.5f), new(0.5f, 0.5f, 0.5f, 0.7f), true),
        (new(1, 1, 1, 0.9f), new(0.7f, 0.7f, 0.7f, 0.7f), true),
        (Color.White, Color.White, false),
        (Color.White, Color.White, false),
    ];

    /// <param name="selected">With a lit frame.</param>
    /// <param name="rect">512 units of the card are as wide as this.</param>
    /// <param name="detail">The map's level: from 4 on there is no caption.</param>
    /// <param name="extras">Caption, and the mark of a model on disk.</param>
    /// <param name="shadow">For cards that don't lie on the map.</param>
    /// <param name="parts">Many cards are drawn part by part: that takes the graphics card far less time.</param>
    public void DrawCard(bool selected, Rect rect, int detail, CardDrawMode mode, bool extras = true, float alpha = 1,
        bool shadow = false, bool rangeBadge = true, CardParts parts = CardParts.All)
    {
        AppLog.RecordCheckpoint(1374);
        AppController app = AppController.Instance!;
        float unit = rect.Width / CardSize;
        Rect ground = new(rect.X + GroundX * unit, rect.Y + GroundY * unit, GroundWidth * unit, GroundHeight * unit);
        Rect square = rect with { Height = rect.Width };
        bool visiting = mode == CardDrawMode.MapTile && app.VisitedPlayerId >= 0 && State == ItemState.Usable;
        int look = LookOf(mode, visiting);
        (Color picture, Color frame, bool grey) = looks[look];
        float barGap = ground.Width;
        if (selected && mode != CardDrawMode.Dimmed && State >= ItemState.Open) barGap += DrawFrame(app, ground, parts);
        if (mode == CardDrawMode.Dimmed) picture = new(0.5f, 0.5f, 0.5f);
        (Texture? thumbnail, Rect part) = ThumbnailFor(rect.Width);
        if (!ScreenRenderer.IsDoubleDensity) (square, ground) = (square.RoundRect(), ground.RoundRect());
        if (!HasInfoFlag40) (square, part) = (Seen(square, seen.Y), Seen(part, 1 - seen.Bottom));
        AppLog.RecordCheckpoint(1424);

        Material? material = grey ? ScreenRenderer.CardMaterial : null;
        if ((parts & CardParts.Ground) != 0)
        {
            if (shadow && mode == CardDrawMode.Card) DrawShadow(app, ground, square, thumbnail, part, alpha);
            Color groundColor = thumbnail == null ? Color.White with { A = alpha } : frame * groundTint;
            if (mode != CardDrawMode.Dimmed) app.Pictures.GroupAtlas?.DrawSprite(ground, PictureSprite, thumbnail == null ? groundColor : groundColor.WithAlphaScale(alpha), material);
        }
        if (thumbnail != null && (parts & CardParts.Picture) != 0) ScreenRenderer.DrawQuad(square, part, material, thumbnail, picture.WithAlphaScale(alpha));
        AppLog.RecordCheckpoint(1481);

        if (detail <= MostDetail && (look > 2 || visiting)) DrawDetails(app, ground, detail, mode, extras, alpha, selected, look, visiting, barGap, parts);
        if ((parts & CardParts.Signs) == 0) return;
        DrawWayToOtherMap(app, square);
        if (mode == CardDrawMode.MapTile && this == HintedItem) app.Tutorial.DrawGuideArrowLeft(ground.X - 5, ground.Y + ground.Height / 2);
        if (rangeBadge && (mode == CardDrawMode.Card || detail == 1 && !app.Map.MapZooming && mode != CardDrawMode.Dimmed))
            DrawRangeBadge(ground.X + 2, ground.Y + 2, alpha);
        if (mode == CardDrawMode.MapTile && Flagged) DrawStar(app, ground);
        if (mode == CardDrawMode.MapTile && app.Map.ShowsCardDetails) DrawDeveloperNumber(app, ground);
        AppLog.RecordCheckpoint(1559);
    }

    /// <param name="y">Places on pictures count from below.</param>
    private static Rect Seen(in Rect whole, float y) =>
        new(whole.X + seen.X * whole.Width, whole.Y + y * whole.Height, seen.Width * whole.Width, seen.Height * whole.Height);

    /// <summary>From afar, cards share a few pages; so they do until the own picture is there.</summary>
    private (Texture? Picture, Rect Part) ThumbnailFor(float width)
    {
        const float smallWidth = 128;
        Texture? own = width > smallWidth || SmallThumbnail == null ? Thumbnail?.GetTexture() : null;
        return own == null && SmallThumbnail is { } small ? (small.Page.GetTexture(), small.Place) : (own, new(0, 0, 1, 1));
    }

    /// <summary>Of the marks on a card, as the map is zoomed.</summary>
    private static float MarkScale() => 2 * AppController.Instance!.Map.MapScale();

    /// <summary>Something beside the card that shows at any size.</summary>
    internal bool HasFarSigns => Flagged || this == HintedItem || Id >= FirstSpecialId || AppController.Instance!.Map.ShowsCardDetails;

    private static void DrawStar(AppController app, in Rect ground)
    {
        float scale = 1.5f * app.Map.MapScale();
        app.InterfaceAtlas?.DrawSpriteAtByName(ground.X - 30 * scale, ground.Y - 30 * scale, SpriteNames.Favourite, Color.White, 2 * scale);
    }

    private int LookOf(CardDrawMode mode, bool visiting) => mode switch
    {
        CardDrawMode.Dimmed => (int)ItemState.Locked,
        CardDrawMode.Card => (int)ItemState.Usable,
        _ when visiting => (int)ItemState.Open,
        _ when State == ItemState.Usable && Id < FirstSpecialId && HasProgressBit(Statistic.Complete) => (int)ItemState.Usable + 1,
        _ => (int)State,
    };

    /// <summary>Around the ground. Returns how much farther the bar beside it is.</summary>
    private static float DrawFrame(AppController app, Rect ground, CardParts parts)
    {
        float line = app.Map.ZoomedLength(16);
        Util.InflateRef(ref ground, 4 * line);
        Rect frame = ScreenRenderer.IsDoubleDensity ? ground : ground.RoundRect();
        if ((parts & CardParts.Ground) != 0 && (app.Pictures.GlowCornerTexture ?? ScreenRenderer.CornerTexture) is { } corners)
            ScreenRenderer.DrawRoundedRect(frame, corners, app.VisitedPlayerId < 0 ? Palette.Amber : Palette.Azure, 4 * line, RectPieces.Border);
        return 2 * line;
    }

    private void DrawShadow(AppController app, Rect ground, Rect square, Texture? thumbnail, in Rect part, float alpha)
    {
        const int offset = 6;
        Color color = GameDefs.ShadowColor.WithAlphaScale(alpha);
        app.Pictures.GroupAtlas?.DrawSprite(ground with { X = ground.X + offset, Y = ground.Y + offset }, PictureSprite, color);
        if (thumbnail != null) ScreenRenderer.DrawQuad(square with { X = square.X + offset, Y = square.Y + offset }, part, null, thumbnail, color);
    }

    private void DrawDetails(AppController app, in Rect ground, int detail, CardDrawMode mode, bool extras, float alpha,
        bool selected, int look, bool visiting, float barGap, CardParts parts)
    {
        bool still = mode == CardDrawMode.Card || !app.Map.MapZooming;
        if (still && (parts & CardParts.Signs) != 0)
        {
            float scale = MarkScale();
            if (extras && IsBundleCached)
                app.InterfaceAtlas?.DrawSpriteAtByName(ground.Right - StoredRoom * scale, ground.Bottom - 25 * scale, SpriteNames.Stored,
                    Color.White with { A = (look < 4 ? 0.4f : 0.8f) * alpha }, scale);
            if (app.Profile.InIdList(Id))
                app.InterfaceAtlas?.DrawSpriteAtByName(ground.X + 8 * scale, ground.Y - (selected ? 42 : 26) * scale, SpriteNames.Marked, Palette.Amber, scale);
        }
        if (still && extras && Caption.Length > 0 && (parts & CardParts.Caption) != 0) DrawCaption(ground, detail, mode);
        if ((parts & CardParts.Progress) != 0 && Id < FirstSpecialId && mode != CardDrawMode.Card && (look >= 4 || visiting))
            DrawProgressBar((ground.X + barGap + 3, ground.Y, MathF.Max(ground.Height / 10, 7), ground.Height), look >= 4, 1);
    }

    /// <summary>A block a step, lying or standing, as the rectangle is.</summary>
    /// <param name="full">In the colours of an item that can be used.</param>
    public void DrawProgressBar(Rect rect, bool full, float alpha)
    {
        int done = CountProgress(out int total);
        if (done == 0 || AppController.Instance?.SharedAtlas is not { } atlas) return;
        if (!ScreenRenderer.IsDoubleDensity) (rect.X, rect.Y) = (MathF.Round(rect.X), MathF.Round(rect.Y));
        bool lying = rect.Width >= rect.Height;
        int sprite = AppController.Instance.Pictures.ProgressSprite(lying, total);
        if (!atlas.GetSpriteSize(sprite, out int width, out int height)) return;
        float scaleY = rect.Height / height, scaleX = lying ? rect.Width / width : scaleY;
        if (HasProgressBit(Statistic.Complete))
        {
            Color color = full ? Palette.Amber with { A = 0.8f * alpha } : Color.White with { A = 0.4f * alpha };
            atlas.DrawSprite((rect.X, rect.Y, width * scaleX, height * scaleY), sprite, color);
            return;
        }
        Color reached = (full ? Palette.Green : Color.White) with { A = (full ? 0.6f : 0.35f) * alpha };
        float part = (float)done / total, rest = 1 - part;
        // What was reached lies at the right, or at the bottom.
        float barWidth = width * scaleX, barHeight = height * scaleY;
        if (lying)
        {
            atlas.DrawSpritePart((rect.X, rect.Y, barWidth * rest, barHeight), sprite, (0, 0, rest, 1), reached with { A = 0.2f * alpha });
            atlas.DrawSpritePart((rect.X + barWidth * rest, rect.Y, barWidth * part, barHeight), sprite, (rest, 0, part, 1), reached);
        }
        else
        {
            atlas.DrawSpritePart((rect.X, rect.Y, barWidth, barHeight * rest), sprite, (0, part, 1, rest), reached with { A = 0.2f * alpha });
            atlas.DrawSpritePart((rect.X, rect.Y + barHeight * rest, barWidth, barHeight * part), sprite, (0, 0, 1, part), reached);
        }
    }
}
