namespace Lockwork.Game.Foundation;

/// <summary>How the text of a catalogue item is written, a line of "key = value" for each. A language code may follow a key.</summary>
public static class ItemKeys
{
    public const string Id = "id", Type = "type", Picture = "picture", Kind = "kind", Groups = "groups";
    public const string Name = "name", Caption = "caption", Description = "desc", SecondDescription = "desc2", Link = "link";

    /// <summary>Name and caption in the other alphabet, for the search.</summary>
    public const string MatchName = "match_name", MatchCaption = "match_caption";

    /// <summary>The maker, or maker|web address.</summary>
    public const string NameText = "nametext";
    public const string Title = "title", PageA = "page_a", PageB = "page_b", PageC = "page_c", Extra = "extra", List = "list";

    /// <summary>Names of cartridges, with commas between.</summary>
    public const string Calibres = "calibre";

    /// <summary>With 0 to 9 behind it: label|value.</summary>
    public const string Fact = "stat";
    public const string Year = "year";

    /// <summary>Year, month and day, with blanks between.</summary>
    public const string Date = "date";
    public const string Range = "range", Badge = "badge";

    /// <summary>Where the middle of the firearm lies on its thumbnail, in parts from the upper left. The build measures it.</summary>
    public const string Middle = "middle";

    // Words of the type: who gets to see the item.
    public const string Owners = "owner", Testers = "tester";

    /// <summary>A group that holds this makes the item a firearm to take apart. It must come first.</summary>
    public const string BrowsableGroup = "model/";
    public const string RangeGroup = "range", NoOperatingGroup = "no_operating", BuiltInGroup = "built_in";

    /// <summary>Of items that name none.</summary>
    public const string DefaultGroup = "other";

    public static readonly char[] GroupSeparators = [';', ',', '|'];

    /// <summary>The languages in which the plain names are written; the others have names of their own for the search.</summary>
    public static readonly string[] BaseNameLanguages = ["en", "ru"];
}
