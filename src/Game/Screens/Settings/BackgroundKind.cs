namespace Lockwork.Game.Screens;

/// <summary>What is behind the model.</summary>
public enum BackgroundKind
{
    Color = 0,
    /// <summary>A picture that stands still, on the camera backdrop.</summary>
    Picture = 1,
    /// <summary>Surroundings that turn with the view.</summary>
    Sky = 2,
}
