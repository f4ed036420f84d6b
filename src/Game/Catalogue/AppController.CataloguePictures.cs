using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// What map and pages are drawn with besides the items' own pictures.
public partial class AppController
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
