using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// The pictures of the main screens. Null until the configuration has arrived.
public partial class AppController
{
    /// <summary>Amber: here you are, or this way.</summary>
    public static readonly Color AccentColor = new(1, 0.8f, 0);

    public static readonly Color SoftWhite = new(1, 1, 1, 0.8f);

    /// <summary>The ways to sign in, and rewards.</summary>
    public SpriteAtlas? SignInAtlas { get; private set; }

    /// <summary>Pictures of groups of items.</summary>
    public SpriteAtlas? GroupAtlas { get; private set; }

    /// <summary>Wide strips behind the names of groups.</summary>
    public SpriteAtlas? BannerAtlas { get; private set; }

    /// <summary>0 points left, 1 down.</summary>
    public SpriteAtlas? GuideArrowAtlas { get; private set; }

    /// <summary>A picture for each achievement, and the pieces of a bar.</summary>
    public SpriteAtlas? ButtonAtlas { get; private set; }

    /// <summary>The icons of an item's statistics, each at five sizes.</summary>
    public SpriteAtlas?[] IconAtlases { get; } = new SpriteAtlas?[2];

    /// <summary>The first sprite of each size, from the largest to the smallest.</summary>
    public int[] IconSizeBases { get; } = new int[5];

    /// <summary>-1 for an unknown picture.</summary>
    public int FindAtlasSprite(string name) => GroupAtlas?.FindSprite(name) ?? -1;

    /// <summary>Chooses the icons that are drawn sharp at this size. Add an icon's number to the answer.</summary>
    public int PickAtlasForSize(float size, out float scale)
    {
        scale = 1;
        return IconSizeBases[0];
    }
}
