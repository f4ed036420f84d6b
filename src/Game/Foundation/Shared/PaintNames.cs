namespace Lockwork.Game.Foundation;

/// <summary>What the list of the pictures for painting calls its members. Each group of a list has a sheet of small pictures and an archive of its own.</summary>
public static class PaintNames
{
    /// <summary>The list's own name in its archive.</summary>
    public const string Manifest = "manifest";

    /// <summary>Signs that are projected, and patterns that cover whole parts.</summary>
    public const string Decals = "decals", Patterns = "patterns";

    /// <summary>Of a list: its groups by name, each with its version and what it holds.</summary>
    public const string Groups = "assets", Version = "version", Items = "items";

    /// <summary>Of an item: its file, and where it has one, its own colour from 0 to 255.</summary>
    public const string ItemName = "name", ItemColour = "colour";
}
