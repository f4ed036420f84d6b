namespace Lockwork.Game.Foundation;

/// <summary>How the letters of a font look.</summary>
public enum FontStyle { Regular, SemiBold, Italic }
