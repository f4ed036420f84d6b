using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// What map and pages are drawn with besides the items' own pictures.
public sealed partial class GamePictures
{
    /// <summary>Lines on the map: between what the player knows, and on to what can only be guessed.</summary>
    public Texture? OpenLinkTexture { get; private set; }
    public Texture? OnwardLinkTexture { get; private set; }

    /// <summary>Corners of the chosen card's frame: a line of light with its glow.</summary>
    public Texture? GlowCornerTexture { get; private set; }

    /// <summary>Corners of what lies under dots and labels on pictures.</summary>
    public Texture? DarkCornerTexture { get; private set; }

    /// <summary>Lies over the strip behind an item's name.</summary>
    public Texture? BannerShadeTexture { get; private set; }

    /// <summary>Kinds of firearms, by their numbers.</summary>
    public SpriteAtlas? CategoryAtlas { get; private set; }

    private SpriteAtlas? cardPages;

    /// <summary>Lying and standing, by the number of steps; 0 until it was looked for, else one more than the sprite's number.</summary>
    private readonly int[,] progressSprites = new int[2, 32];

    /// <summary>Of <see cref="SharedAtlas"/>: a bar with so many steps.</summary>
    internal int ProgressSprite(bool lying, int steps)
    {
        ref int known = ref progressSprites[lying ? 0 : 1, steps];
        if (known == 0) known = (app.SharedAtlas?.FindSprite(Pairs.Key(lying ? SharedSprites.ProgressLying : SharedSprites.ProgressStanding, steps)) ?? -1) + 1;
        return known - 1;
    }

    /// <summary>The page with an item's small thumbnail, and its place there. The page comes when it is drawn.</summary>
    internal (LazyTexture Page, Rect Place)? FindCardPicture(string name) =>
        cardPages?.FindFrame(name) is { } frame ? (LazyTexture.FindOrCreate(cardPages.GetPageName(frame.Page), CatalogueArchive), frame.Uv) : null;

    private void LoadCataloguePictures()
    {
        OpenLinkTexture = ScreenRenderer.LoadTexture(AssetNames.OpenLink);
        OnwardLinkTexture = ScreenRenderer.LoadTexture(AssetNames.OnwardLink);
        GlowCornerTexture = ScreenRenderer.LoadTexture(AssetNames.GlowCorners);
        DarkCornerTexture = ScreenRenderer.LoadTexture(AssetNames.DarkCorners);
        BannerShadeTexture = ScreenRenderer.LoadTexture(AssetNames.BannerShade);
        CategoryAtlas = SpriteAtlas.Open(GridPage.Categories, lazy: false);
    }
}
