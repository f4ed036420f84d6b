using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// Small named pictures that stand beside texts: flags of players and countries, signs of lists.
public sealed partial class SettingsModule
{
    private static SpriteAtlas? smallIcons, largeIcons;

    /// <summary>By country code.</summary>
    public static SpriteAtlas? FlagAtlas { get; private set; }

    public static void LoadUiAtlases()
    {
        FlagAtlas = SpriteAtlas.Open(GridPage.Flags, lazy: false);
        bool dense = ScreenRenderer.IsDoubleDensity;
        smallIcons = OpenIcons(AssetNames.SmallIcons, 1, dense ? 6 : 2);
        largeIcons = OpenIcons(AssetNames.LargeIcons, dense ? 2 : 1, dense ? 12 : 6);
    }

    /// <summary>A named icon for a text of this height.</summary>
    /// <param name="height">Becomes the icon's own where it is drawn at its size.</param>
    /// <param name="offsetY">How far below the text's top it begins.</param>
    public static bool ResolveIcon(string? name, ref float height, out SpriteAtlas? atlas, out int index, out float width, out float offsetY,
        IconAlign align = IconAlign.None)
    {
        (atlas, index, width, offsetY) = (null, -1, 0, 0);
        if (string.IsNullOrEmpty(name) || smallIcons is not { } small || largeIcons is not { } large) return false;
        int inSmall = small.FindSprite(name), inLarge = large.FindSprite(name);
        if (inSmall < 0 || inLarge < 0) return false;
        int ownHeight = small.GetSpriteHeight(inSmall);
        if (height < ownHeight || ScreenRenderer.IsDoubleDensity)
        {
            (atlas, index) = (large, inLarge);
            width = height * large.GetSpriteWidth(inLarge) / large.GetSpriteHeight(inLarge);
            return true;
        }
        offsetY = align switch
        {
            IconAlign.Centre => MathF.Round((height - ownHeight) / 2),
            IconAlign.Right => height - ownHeight,
            _ => 0,
        };
        (atlas, index, width, height) = (small, inSmall, small.GetSpriteWidth(inSmall), ownHeight);
        return true;
    }

    /// <summary>False when there is no such icon.</summary>
    public static bool DrawIcon(string? name, float x, float y, float size, Color color, IconAlign align = IconAlign.None)
    {
        if (!ResolveIcon(name, ref size, out SpriteAtlas? atlas, out int index, out float width, out float offsetY, align)) return false;
        atlas!.DrawSprite(new(x, y + offsetY, width, size), index, color);
        return true;
    }

    /// <param name="insetX">Pixels that the page leaves free on both sides of each icon.</param>
    private static SpriteAtlas OpenIcons(string page, float insetX, float insetY)
    {
        var atlas = new SpriteAtlas(page, -1, -1, lazy: false);
        atlas.LoadDescription(page, insetX, insetY);
        return atlas;
    }
}
