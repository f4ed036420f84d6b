using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

/// <summary>The pictures and archives that the main screens draw from.</summary>
public sealed partial class GamePictures(AppController app)
{
    /// <summary>Amber: here you are, or this way.</summary>
    public static readonly Color AccentColor = new(1, 0.8f, 0);

    public static readonly Color SoftWhite = new(1, 1, 1, 0.8f);

    private const int StatisticPageSize = 512, StatisticColumns = 7, StatisticRows = 3;

    /// <summary>Where the same icons begin at each of their sizes, and how large they are there.</summary>
    private static readonly (float X, float Y, float Size)[] statisticGrids = [(0, 0, 70), (0, 212, 52.5f), (0, 372, 35), (248, 372, 21), (372, 212, 17.5f)];

    /// <summary>The largest share of full size for which each grid is taken, from the second on.</summary>
    private static readonly float[] gridLimits = [0.75f, 0.5f, 0.3f, 0.25f];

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
    public int[] IconSizeBases { get; } = new int[statisticGrids.Length];

    /// <summary>Of a group; -1 for an unknown picture.</summary>
    public int FindAtlasSprite(string name) => GroupAtlas?.FindSprite(name) ?? -1;

    /// <summary>Chooses the icons that look sharp at this size. Add an icon's number to the answer.</summary>
    /// <param name="scale">Brings them to that size.</param>
    public int PickAtlasForSize(float size, out float scale)
    {
        float share = size / statisticGrids[0].Size;
        int grid = 0;
        while (grid < gridLimits.Length && share <= gridLimits[grid]) grid++;
        int first = IconSizeBases[grid];
        scale = size / (IconAtlases[0]?.GetSprite(first)?.Width ?? size);
        return first;
    }

    /// <summary>Decides how to sign in as soon as the pictures for that are there: the rest can be loaded behind a banner.</summary>
    internal void LoadUiResources()
    {
        DevConsole.LogPlain("Loading the interface's pictures");
        SignInAtlas = SpriteAtlas.Open(SpritePage.SignIn, lazy: false);
        app.SignIn.DecideHowToSignIn();
        LoadSharedPictures();
        DevConsole.LogPlain("The interface's pictures are there");
    }

    /// <summary>Those that only the screens after signing in need.</summary>
    internal void LoadSharedPictures()
    {
        app.SharedAtlas = new SpriteAtlas(AssetNames.SharedPage + "*", -1, -1, lazy: false);
        GroupAtlas = SpriteAtlas.Open(GridPage.Groups, lazy: true);
        BannerAtlas = SpriteAtlas.Open(GridPage.Banners, lazy: true);
        GuideArrowAtlas = SpriteAtlas.Open(SpritePage.GuideArrows, lazy: false);
        ButtonAtlas = OpenAchievements();
        for (int i = 0; i < IconAtlases.Length; i++) IconAtlases[i] = OpenStatistics(i);
    }

    private SpriteAtlas OpenStatistics(int page)
    {
        var atlas = new SpriteAtlas(AssetNames.StatisticPrefix + page, StatisticPageSize, StatisticPageSize, lazy: false);
        for (int i = 0; i < statisticGrids.Length; i++)
        {
            (float x, float y, float size) = statisticGrids[i];
            int first = atlas.AddGridPixels(x, y, size, size, StatisticColumns, StatisticRows);
            if (page == 0) IconSizeBases[i] = first;
        }
        return atlas;
    }

    private static SpriteAtlas OpenAchievements()
    {
        const int size = 1024, cell = 128;
        const float barX = 958, barY = 642, barHeight = 64;
        var atlas = new SpriteAtlas(AssetNames.AchievementPage, size, size, lazy: true);
        atlas.AddGrid(cell, cell);
        atlas.AddSprite(barX, barY, 64, barHeight, "bar");
        atlas.AddSprite(barX, barY, 16, barHeight, "bar_left");
        atlas.AddSprite(barX + 16, barY, 32, barHeight, "bar_middle");
        atlas.AddSprite(barX + 48, barY, 16, barHeight, "bar_right");
        return atlas;
    }

    internal static bool LargePictures => ScreenRenderer.SizeClass >= ScreenSizeClass.LargePhone;

    /// <summary>Registers a picture; one without a scheme lies on the game's server.</summary>
    public void OpenInImageStore(string address) => ImageStore.RegisterImageUrl(PictureAddress(address), highResolution: false);

    /// <summary>Of a picture that is named without its place: it lies on the game's server.</summary>
    public string PictureAddress(string name) =>
        Util.UrlSchemeOf(name) == UrlSchemeKind.None ? app.Server.GetServerBaseUrl() + ServerPaths.Pictures + Uri.EscapeDataString(name) : name;
}
