using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// The pictures that all screens share. Null until the controller has made them.
public abstract partial class AppControllerBase
{
    public SpriteAtlas? InterfaceAtlas { get; private set; }
    public SpriteAtlas? CatalogueAtlas { get; internal set; }
    public SpriteAtlas? StripAtlas { get; private set; }
    public SpriteAtlas? SharedAtlas { get; internal set; }
    public SpriteAtlas? SmallCellAtlas { get; private set; }
    public SpriteAtlas? BadgeAtlas { get; private set; }
    public SpriteAtlas? LargeCellAtlas { get; private set; }
    public SpriteAtlas? CardAtlas { get; private set; }

    /// <summary>Icons of dialogs.</summary>
    public SpriteAtlas? IconGridAtlas { get; private set; }
    public SpriteAtlas? ConfigAtlas { get; internal set; }
    public SpriteAtlas? PanelAtlas { get; private set; }

    /// <summary>In the interface atlas: the line between buttons.</summary>
    public int SeparatorSpriteIndex { get; private set; } = -1;

    public void CreateSpriteAtlases()
    {
        PanelAtlas = SpriteAtlas.Open(SpritePage.Panels, lazy: true);
        SmallCellAtlas = SpriteAtlas.Open(GridPage.Backgrounds, lazy: false);
        StripAtlas = SpriteAtlas.Open(GridPage.Strips, lazy: false);
        LargeCellAtlas = SpriteAtlas.Open(GridPage.Tiles, lazy: true);
        InterfaceAtlas = SpriteAtlas.Open(SpritePage.Interface, lazy: false);
        SeparatorSpriteIndex = InterfaceAtlas.FindSprite(SpriteNames.Separator);
        BadgeAtlas = SpriteAtlas.Open(SpritePage.Badges, lazy: true);
        CardAtlas = SpriteAtlas.Open(GridPage.Cards, lazy: true);
    }

    public void CreateIconGridAtlas() => IconGridAtlas = SpriteAtlas.Open(GridPage.DialogIcons, lazy: true);

    public Texture? LoadTextureFromArchive(int archive, string name) =>
        archive >= 0 && archive < LoadedArchives.Count ? LoadedArchives[archive].Texture(name) : null;

    /// <summary>Looks in the first loaded archive only.</summary>
    public AudioClip? LoadAudioClipFromArchives(string name) => LoadedArchives.Count > 0 ? LoadedArchives[0].Clip(name) : null;
}
