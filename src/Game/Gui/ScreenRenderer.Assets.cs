using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Pictures and texts by name, from an archive or from what ships with the game.
public sealed partial class ScreenRenderer
{
    /// <summary>Where the loaders look when told nothing else. Set for the length of a load, then cleared.</summary>
    public static ArchiveIndex? DefaultArchive { get; set; }

    public static Texture? CardTexture => throw new NotImplementedException();

    /// <summary>A quarter of a circle in each quarter, for rounded rectangles.</summary>
    public static Texture? CornerTexture => throw new NotImplementedException();
    public static Texture? PageDotTexture => throw new NotImplementedException();
    public static Texture? PageDotFrameTexture => throw new NotImplementedException();

    /// <summary>The ring that closes during a long press.</summary>
    public static Texture? ViewModuleTexture => throw new NotImplementedException();

    /// <summary>Stands in for a picture that couldn't be loaded.</summary>
    public static Texture? MissingPageTexture => throw new NotImplementedException();
    public static Texture? NewsPlaceholderTexture => throw new NotImplementedException();

    public static string? LoadTextAsset(string name, ArchiveIndex? archive = null) => throw new NotImplementedException();

    /// <summary>On a dense display the twin of double density, when there is one.</summary>
    public static Texture? LoadTexture(string name, ArchiveIndex? archive = null) => throw new NotImplementedException();

    public static Texture? LoadTextureDirect(string name, ArchiveIndex? archive = null) => throw new NotImplementedException();
}
