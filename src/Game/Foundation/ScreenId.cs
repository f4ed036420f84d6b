namespace Lockwork.Game.Foundation;

/// <summary>A screen or dialog of the main application.</summary>
public enum ScreenId
{
    None = 0,
    Catalogue = 20,
    ItemPage = 129,
}
