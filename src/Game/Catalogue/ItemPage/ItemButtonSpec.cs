namespace Lockwork.Game.Catalogue;

/// <summary>A way to open a firearm's model: what must have been reached for it, and what it can bring.</summary>
/// <param name="RequiredBit">Number of a statistic; -1 is always open.</param>
/// <param name="GrantedBit">-1 brings none.</param>
public readonly record struct ItemButtonSpec(ElementId Element, int RequiredBit, int GrantedBit)
{
    /// <summary>The key of the button's caption.</summary>
    public string Caption => Element == ElementId.ItemWebPage ? "page_web" : "view_" + GameDefs.ElementTextKey(Element);
}
