namespace Lockwork.Game.Screens;

/// <summary>Where an icon stands that is smaller than its place.</summary>
public enum IconAlign
{
    None = 0,
    Centre = 1,
    Right = 2,
}
