/*
 * Fills a catalogue item from its text asset: LoadInfo parses the asset into Info, and the Read
 * helpers then take single values from it. Plain values come first, then the groups with their
 * type bits, then the texts in the player's language, and last the pictures, since each stage uses
 * what earlier ones have set. LoadTexts can run again on its own, because Info is kept. The Read
 * helpers need Info to be set; LoadTexts checks this itself and does nothing without it.
 */
using System.Globalization;
using System.Numerics;

namespace Lockwork.Game.Catalogue;

// Reads the item's text.
public sealed partial class WeaponModel
{
    /// <summary>
    /// Facts are numbered from 0, so keys ending in 0 to 9 are tried.
    /// </summary>
    private const int MostFacts = 10;

    /// <summary>The item whose views are something else than a firearm's.</summary>
    private const string SpecialKey = "special_item";

    /// <summary>The words of the two flags that steer nothing so far.</summary>
    private const string Group08 = "flag_08", Group80 = "flag_80";

    /// <summary>
    /// ApplyGroup compares these names whole, and an item in several groups gathers the bits of
    /// each.
    /// </summary>
    private static readonly (string Group, ItemTypes Type)[] groupTypes =
    [
        (ItemKeys.RangeGroup, ItemTypes.Free), (ItemKeys.NoOperatingGroup, ItemTypes.NoOperating), (Group08, ItemTypes.Flag08),
        (Group80, ItemTypes.Flag80), (ItemKeys.BuiltInGroup, ItemTypes.BuiltIn),
    ];

    /// <summary>From the archive that is being loaded. Without a text the item stays empty.</summary>
    public void LoadInfo()
    {
        if (ScreenRenderer.LoadTextAsset(CatalogueNames.InfoPrefix + Key) is not { } text)
        {
            DevConsole.Log("The catalogue has no text for " + Key);
            return;
        }
        Info = new KeyValueConfig(text);
        string type = Read(ItemKeys.Type);
        // Both words may stand in one type text, and then both flags are set.
        if (type.Contains(ItemKeys.Owners)) AccessFlags |= ItemAccess.Owners;
        if (type.Contains(ItemKeys.Testers)) AccessFlags |= ItemAccess.Testers;
        // Without an entry the picture name that the item already has is kept.
        PictureName = Read(ItemKeys.Picture, PictureName);
        PageTextA = Read(ItemKeys.PageA);
        PageTextB = Read(ItemKeys.PageB);
        PageTextC = Read(ItemKeys.PageC);
        NameText = Read(ItemKeys.NameText);
        Title = Read(ItemKeys.Title);
        ReadCalibres();
        if (Info.TryGetString(ItemKeys.Kind, out string kind)) ConfigKind = GameDefs.ItemConfigKindByName(kind);
        // Must be read before JoinGroups, as ApplyGroup compares Id with FirstSpecialId.
        Id = ReadNumber(ItemKeys.Id);
        Year = ReadNumber(ItemKeys.Year);
        DateText = SortableDate(Read(ItemKeys.Date));
        RangeValue = ReadNumber(ItemKeys.Range);
        BadgeNumber = ReadNumber(ItemKeys.Badge);
        if (Key == SpecialKey)
        {
            TypeBits |= ItemTypes.Special;
            PictureName = SpecialKey;
        }
        // Comes before the texts and pictures: the type bits set here decide about warnings and
        // about the thumbnail's name.
        JoinGroups();
        LoadTexts();
        if (IsBrowsable && Year == 0) AppLog.LogWarning(Key + " has no year");
        if (Info.TryGetString(ItemKeys.List, out string list)) ExtraList = list.Split(',');
        FindPictures();
    }

    /// <summary>Needed anew after a change of language.</summary>
    public void LoadTexts()
    {
        if (Info == null) return;
        ExtraText = Read(ItemKeys.Extra);
        DisplayName = ReadLocalized(ItemKeys.Name);
        Caption = ReadLocalized(ItemKeys.Caption);
        MatchName = Read(UsesBaseNames ? ItemKeys.Name : ItemKeys.MatchName);
        MatchCaption = Read(UsesBaseNames ? ItemKeys.Caption : ItemKeys.MatchCaption);
        Link = ReadLocalized(ItemKeys.Link);
        Description = ReadLocalized(ItemKeys.Description);
        SecondDescription = ReadLocalized(ItemKeys.SecondDescription);
        if (IsBrowsable && Description.Length == 0) AppLog.LogWarning(Key + " has no description");
        ReadFacts();
        // Cached text blocks are made once and then reused, so without this the cards would go on
        // showing the old wording.
        Array.Clear(TextCache);
        // With this flag the name and caption just read are themselves keys for the translator.
        if (!HasInfoFlag40) return;
        DisplayName = UiManager.Instance.Translate(DisplayName);
        Caption = UiManager.Instance.Translate(Caption);
    }

    private string Read(string key, string missing = "") => Info!.TryGetString(key, out string value) ? value : missing;

    private string ReadLocalized(string key) => Info!.TryGetLocalized(key, out string value) ? value : "";

    /// <summary>
    /// A missing entry gives 0, which LoadInfo takes as "no year".
    /// </summary>
    private int ReadNumber(string key)
    {
        int number = 0;
        Info!.TryGetInt(key, ref number);
        return number;
    }

    /// <summary>
    /// Calibres stays null until a known name turns up; unknown names are reported and skipped.
    /// </summary>
    private void ReadCalibres()
    {
        foreach (string name in Read(ItemKeys.Calibres).Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (KR_Ammo.parse_type(name) is not AMMO_TYPE.None and var type) (Calibres ??= []).Add(type);
            else DevConsole.PrintForced($"Nobody knows the cartridge {name} of {Key}");
        }
    }

    /// <summary>Labels and values are in the player's language.</summary>
    private void ReadFacts()
    {
        // Starting afresh keeps a change of language from adding the facts a second time.
        StatPairs = null;
        for (int i = 0; i < MostFacts; i++)
        {
            string[] parts = ReadLocalized(ItemKeys.Fact + i.ToString(CultureInfo.InvariantCulture)).Split('|', StringSplitOptions.RemoveEmptyEntries);
            // "Weight|3 kg" gives the pair Weight and 3 kg. Further pieces are ignored, and a fact
            // lacking label or value is skipped without ending the loop.
            if (parts.Length >= 2 && parts[0].Trim() is { Length: > 0 } label && parts[1].Trim() is { Length: > 0 } value)
                (StatPairs ??= []).Add(new(label, value));
        }
    }

    /// <summary>Three numbers become a text that sorts like the day; anything else stays as it is written.</summary>
    private static string SortableDate(string text)
    {
        string[] parts = text.Split(' ');
        return parts.Length < 3 ? text
            : string.Create(CultureInfo.InvariantCulture, $"{Util.ParseInt(parts[0]):0000}-{Util.ParseInt(parts[1]):00}-{Util.ParseInt(parts[2]):00}");
    }

    private void JoinGroups()
    {
        string[] names = Read(ItemKeys.Groups).Split(ItemKeys.GroupSeparators, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // Guarantees at least one name, so that names[0] exists and the item lands in some
        // section.
        if (names.Length == 0) names = [ItemKeys.DefaultGroup];
        MainGroup = names[0];
        Sections = new ItemSection[names.Length];
        for (int i = 0; i < names.Length; i++)
        {
            Sections[i] = AppController.Instance!.Items.FindItemGroup(names[i], create: true)!;
            Sections[i].Add(this);
            ApplyGroup(names[i]);
        }
    }

    private void ApplyGroup(string name)
    {
        // Set before the next line, which asks IsBrowsable. These two tests look for a part of the
        // name, unlike the table below.
        if (name.Contains(ItemKeys.BrowsableGroup)) TypeBits |= ItemTypes.Browsable;
        if (!name.Contains(ItemKeys.RangeGroup) && !IsBrowsable && Id != FirstSpecialId) TypeBits |= ItemTypes.SecondMap;
        foreach ((string group, ItemTypes type) in groupTypes)
            if (name == group) TypeBits |= type;
    }

    private void FindPictures()
    {
        string name = CatalogueNames.ThumbnailPrefix + (IsFree ? CatalogueNames.RangePrefix : "") + Key;
        ArchiveIndex? archive = HasInfoFlag40 ? null : ScreenRenderer.DefaultArchive;
        // Null when there is no such texture; ThumbnailFor then has only the small picture to
        // offer, if there is one.
        Thumbnail = ScreenRenderer.HasTexture(name, archive) ? LazyTexture.FindOrCreate(name, archive) : null;
        AppController app = AppController.Instance!;
        SmallThumbnail = HasInfoFlag40 ? null : app.Pictures.FindCardPicture(Key);
        // -1 stands for no sprite when the atlas isn't there.
        IconSprite = app.PagePictures.BadgeSprites?.FindSprite(Key + CatalogueNames.IconSuffix) ?? -1;
        MarkSprite = app.CatalogueAtlas?.FindSprite(Key) ?? -1;
        PictureSprite = app.Pictures.FindAtlasSprite(PictureName);
        // The middle of the card's ground as a fraction of the card's width: (64 + 216) / 512 is
        // about 0.547 across, (48 + 159) / 512 about 0.404 down. An entry in the text replaces it.
        Vector2 middle = new Vector2(GroundX + GroundWidth / 2, GroundY + GroundHeight / 2) / CardSize;
        Info!.TryGetVector2(ItemKeys.Middle, ref middle);
        PictureMiddle = middle;
    }
}
