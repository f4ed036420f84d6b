namespace Lockwork.Game.Foundation;

/// <summary>How servers lay out the archives that the game downloads.</summary>
public static class ArchiveNames
{
    /// <summary>Every archive's address holds this.</summary>
    public const string Folder = "/archives/";

    public const string Extension = ".zip";

    /// <summary>An archive's address and this give the file with its version: 32 hexadecimal digits, and nothing else.</summary>
    public const string VersionSuffix = ".version";

    /// <summary>The tracks of a music archive are called by their numbers.</summary>
    public const string FirstTrack = "1";
}
