namespace Lockwork.Game.Widgets;

/// <summary>The page that lists the catalogue's items.</summary>
public static class CatalogueSearchPage
{
    /// <summary>What the items are grouped or sorted by.</summary>
    public static ElementId CurrentMode => ElementId.None;
}
