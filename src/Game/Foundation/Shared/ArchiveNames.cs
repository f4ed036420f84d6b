namespace Lockwork.Game.Foundation;

/// <summary>How servers lay out the archives that the game downloads.</summary>
public static class ArchiveNames
{
    /// <summary>Every archive's address holds this.</summary>
    public const string Folder = "/archives/";

    public const string Extension = ".zip";

    /// <summary>An archive's address and this give the file with its version: 32 hexadecimal digits, and nothing else.</summary>
    public const string VersionSuffix = ".version";

    /// <summary>So many archives of music there are: first one with all pieces, then one for each, with its number behind the name.</summary>
    public const int MusicArchives = 3;

    /// <summary>The tracks of a music archive are called by their numbers.</summary>
    public const string FirstTrack = "1";

    // What the archives are called, without address and ending. A firearm's own archive has its key; no key equals one of these.
    public const string Configuration = "configuration";
    public const string Letters = "fonts";
    public const string Language = "language";
    public const string Catalogue = "catalogue";
    public const string Atlas = "atlas";
    public const string Music = "music";
    public const string Image = "image";

    /// <summary>With three digits behind it: more pictures and the long texts of ten firearms.</summary>
    public const string PagePrefix = "page_";

    // The folder in which an archive keeps its assets.
    public const string ConfigurationFolder = "config";

    /// <summary>In the configuration archive: lines with a text key, a picture and another key in quotes; the pictures have a prefix.</summary>
    public const string ConfigurationPictures = "pictures", ConfigurationPicturePrefix = "pic_";

    public const string LetterFolder = "letters";
    public const string LanguageFolder = "text";
    public const string CatalogueFolder = "catalogue";
    public const string AtlasFolder = "atlas";
}
