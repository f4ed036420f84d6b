namespace Lockwork.Game.Screens;

/// <summary>A density of the picture, in dots per inch, that the player can choose.</summary>
internal sealed record DensityPreset(string Caption, int Dpi);
