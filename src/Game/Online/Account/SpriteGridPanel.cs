/*
 * Lays reward sprites out two to a row, spaced by the first sprite's size; without an atlas or
 * sprites the panel isn't shown.
 */
namespace Lockwork.Game.Online;

/// <summary>Pictures of rewards beside a dialog's text, in two columns.</summary>
internal sealed class SpriteGridPanel(SpriteAtlas? atlas, List<int> sprites) : LayoutItem
{
    private const int Gap = 4, Columns = 2;

    private int SpriteWidth => sprites.Count > 0 ? atlas!.GetSpriteWidth(sprites[0]) : 0;
    private int SpriteHeight => sprites.Count > 0 ? atlas!.GetSpriteHeight(sprites[0]) : 0;

    public override bool IsShown() => atlas != null && sprites.Count > 0;

    /// <summary>
    /// A lone sprite needs one column and no gap.
    /// </summary>
    public override int GetWidth() => sprites.Count == 1 ? SpriteWidth + 10 : Columns * SpriteWidth + Gap + 10;

    /// <summary>
    /// Rounds up to whole rows: three sprites give (3 + 1) / 2 = 2.
    /// </summary>
    public override int GetHeight() => (sprites.Count + 1) / Columns * (SpriteHeight + Gap) + 16;

    public override void Build(LayerId layer)
    {
        for (int i = 0; i < sprites.Count; i++)
            UiManager.Instance.CreateSprite(ElementId.Automatic, i % Columns * (SpriteWidth + Gap), i / Columns * (SpriteHeight + Gap), atlas, sprites[i], layer: layer);
    }
}
