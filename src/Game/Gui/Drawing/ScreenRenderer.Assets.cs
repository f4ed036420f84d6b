using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// Pictures and texts by name, from an archive or from what ships with the game.
public sealed partial class ScreenRenderer
{
    /// <summary>Where the loaders look when told nothing else. Set for the length of a load, then cleared.</summary>
    public static ArchiveIndex? DefaultArchive { get; set; }

    public static Texture? CardTexture { get; private set; }

    /// <summary>A quarter of a circle in each quarter, for rounded rectangles.</summary>
    public static Texture? CornerTexture { get; private set; }
    public static Texture? PageDotTexture { get; private set; }
    public static Texture? PageDotFrameTexture { get; private set; }

    /// <summary>The ring that closes during a long press.</summary>
    public static Texture? ViewModuleTexture { get; private set; }

    /// <summary>Stands in for a picture that couldn't be loaded.</summary>
    public static Texture? MissingPageTexture { get; private set; }
    public static Texture? NewsPlaceholderTexture { get; private set; }

    /// <summary>An archive that lacks the text gives null, whatever ships with the game.</summary>
    public static string? LoadTextAsset(string name, ArchiveIndex? archive = null) =>
        (archive ?? DefaultArchive) is { } index ? index.LoadTextAsset(name) : Host.Resources.Text(name);

    /// <summary>On a dense display the twin of double density, when there is one.</summary>
    public static Texture? LoadTexture(string name, ArchiveIndex? archive = null)
    {
        if (!IsDoubleDensity || IsDoubleName(name) || LoadTextureDirect(AssetNames.DoublePrefix + name, archive) is not { } twin)
            return LoadTextureDirect(name, archive);
        // An archive gives the same texture again.
        if (!IsDouble(twin)) twin.Name += AssetNames.DoubleSuffix;
        return twin;
    }

    /// <summary>The name of the twin that <see cref="LoadTexture"/> would take, else the name itself.</summary>
    public static string DensestName(string name, ArchiveIndex? archive)
    {
        if (!IsDoubleDensity || IsDoubleName(name)) return name;
        string twin = AssetNames.DoublePrefix + name;
        return archive?.Has(twin, AssetKind.Texture) ?? Host.Resources.Has(twin) ? twin : name;
    }

    /// <inheritdoc cref="LoadFrom"/>
    public static Texture? LoadTextureFrom(ArchiveIndex? archive, string name) => LoadFrom(archive, () => LoadTexture(name));

    /// <summary>From this archive, or from the shipped files when null, whatever else is being loaded at the moment.</summary>
    public static T LoadFrom<T>(ArchiveIndex? archive, Func<T> load)
    {
        ArchiveIndex? current = DefaultArchive;
        DefaultArchive = archive;
        try
        {
            return load();
        }
        finally
        {
            DefaultArchive = current;
        }
    }

    private static Texture? LoadTextureDirect(string name, ArchiveIndex? archive = null)
    {
        Texture? texture = (archive ?? DefaultArchive) is { } index ? index.LoadTexture(name) : Host.Resources.Texture(name);
        if (texture == null && !IsDoubleName(name)) DevConsole.PrintForced("There is no picture " + name);
        return texture;
    }

    /// <summary>Asks without a word, for pictures that may be missing.</summary>
    public static bool HasTexture(string name, ArchiveIndex? archive = null)
    {
        archive ??= DefaultArchive;
        return Has(name) || IsDoubleDensity && Has(AssetNames.DoublePrefix + name);

        bool Has(string name) => archive?.Has(name, AssetKind.Texture) ?? Host.Resources.Has(name);
    }

    /// <summary>Whether it has two pixels for each GUI unit.</summary>
    public static bool IsDouble(Texture texture) => texture.Name.LastIndexOf(AssetNames.DoubleSuffix, StringComparison.Ordinal) > 0;

    /// <summary>In GUI units.</summary>
    public static Vector2 SizeOf(Texture texture) => new Vector2(texture.Width, texture.Height) / (IsDouble(texture) ? 2 : 1);

    private static bool IsDoubleName(string name) => name.StartsWith(AssetNames.DoublePrefix, StringComparison.Ordinal);

    private static void LoadSharedTextures()
    {
        DefaultArchive = null;
        CardTexture = LoadTexture(AssetNames.CardTexture);
        CornerTexture = LoadTexture(AssetNames.Corners);
        PageDotTexture = LoadTexture(AssetNames.PageDot);
        PageDotFrameTexture = LoadTexture(AssetNames.PageDotFrame);
        ViewModuleTexture = LoadTexture(AssetNames.ViewRing);
        MissingPageTexture = LoadTexture(AssetNames.MissingPage);
        NewsPlaceholderTexture = LoadTexture(AssetNames.NewsPlaceholder);
    }
}
