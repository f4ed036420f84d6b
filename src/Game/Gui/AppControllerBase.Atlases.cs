using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// The pictures that all screens share. Null until the controller has made them.
public abstract partial class AppControllerBase
{
    public SpriteAtlas? InterfaceAtlas { get; private set; }
    public SpriteAtlas? CatalogueAtlas { get; protected set; }
    public SpriteAtlas? StripAtlas { get; private set; }
    public SpriteAtlas? SharedAtlas { get; protected set; }
    public SpriteAtlas? SmallCellAtlas { get; private set; }
    public SpriteAtlas? BadgeAtlas { get; private set; }
    public SpriteAtlas? LargeCellAtlas { get; private set; }
    public SpriteAtlas? CardAtlas { get; private set; }

    /// <summary>Icons of dialogs.</summary>
    public SpriteAtlas? IconGridAtlas { get; private set; }
    public SpriteAtlas? ConfigAtlas { get; protected set; }
    public SpriteAtlas? PanelAtlas { get; private set; }

    public int SeparatorSpriteIndex { get; private set; } = -1;

    public void CreateSpriteAtlases() => throw new NotImplementedException();
    public void CreateIconGridAtlas() => throw new NotImplementedException();

    public Texture? LoadTextureFromArchive(int archive, string name) => throw new NotImplementedException();

    /// <summary>Looks in the first loaded archive only.</summary>
    public AudioClip? LoadAudioClipFromArchives(string name) => throw new NotImplementedException();
}
