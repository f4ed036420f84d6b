namespace Lockwork.Game.Catalogue;

/// <summary>Firearms that have something in common with the one whose page is open.</summary>
public sealed class ItemPageSection(string caption, ElementId element, List<int> thumbnails, SpriteAtlas? atlas, string? icon)
{
    /// <summary>The small thumbnails of the others, in the order of the catalogue.</summary>
    public List<int> Thumbnails { get; } = thumbnails;
    public string Caption { get; } = caption;
    public ElementId ElementId { get; } = element;
    public int IconSprite { get; } = icon == null ? -1 : atlas?.FindSprite(icon) ?? -1;

    /// <summary>Null when there is no icon.</summary>
    public SpriteAtlas? Atlas => IconSprite < 0 ? null : atlas;

    /// <summary>The one that stands for all.</summary>
    public int ShownThumbnail { get; private set; } = -1;

    public void PickThumbnail() => ShownThumbnail = Thumbnails[Util.RandomInt() % Thumbnails.Count];
}
