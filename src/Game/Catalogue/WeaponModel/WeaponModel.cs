using System.Numerics;

namespace Lockwork.Game.Catalogue;

/// <summary>A firearm of the catalogue: what its text says, what the server adds, and how far the player has come with it.</summary>
public sealed partial class WeaponModel(string key, string pictureName = "", ItemAccess access = ItemAccess.None)
{
    /// <summary>From here on ids stand for tiles that lead somewhere, not for firearms.</summary>
    public const int FirstSpecialId = LevelProgress.FirstSpecialItem;

    /// <summary>What the tutorial points at; null when it points at nothing on the map.</summary>
    public static WeaponModel? HintedItem { get; set; }

    /// <summary>Lower case. Archives and pictures are found by it.</summary>
    public string Key { get; } = key;

    public int Id { get; set; }

    /// <summary>Its place in the catalogue.</summary>
    public int Order { get; set; }

    /// <summary>What the item's text says; null when there was none.</summary>
    private KeyValueConfig? Info { get; set; }

    public ItemAccess AccessFlags { get; set; } = access;
    public ItemTypes TypeBits { get; private set; }

    // Texts, empty where the item's text says nothing.

    /// <summary>The group's picture, which lies under the thumbnail.</summary>
    public string PictureName { get; private set; } = pictureName;
    public string DisplayName { get; set; } = "";

    /// <summary>The short name, as cards show it.</summary>
    public string Caption { get; set; } = "";

    /// <summary>Name and caption in the alphabet that the search understands in every language.</summary>
    public string MatchName { get; private set; } = "";
    public string MatchCaption { get; private set; } = "";

    /// <summary>A name, or name|web address.</summary>
    public string NameText { get; private set; } = "";
    public string Title { get; private set; } = "";
    public string Description { get; private set; } = "";

    /// <summary>The short text on the item's page.</summary>
    public string SecondDescription { get; private set; } = "";
    public string Link { get; private set; } = "";
    /// <summary>Where a museum shows one: a web address, or a page of the game's own site.</summary>
    public string PageTextA { get; private set; } = "";

    /// <summary>The same for who made it.</summary>
    public string PageTextB { get; private set; } = "";

    /// <summary>A third address, which no page shows.</summary>
    public string PageTextC { get; set; } = "";
    public string ExtraText { get; private set; } = "";
    public string[]? ExtraList { get; set; }

    /// <summary>Sorts like the date that it names.</summary>
    public string DateText { get; private set; } = "";

    /// <summary>Labels and values of the table of facts.</summary>
    public List<StringPair>? StatPairs { get; private set; }

    // What lists group and sort by

    public int Year { get; set; }
    public int RangeValue { get; set; }

    /// <summary>The number on the range badge.</summary>
    public int BadgeNumber { get; private set; }
    public ItemConfigKind ConfigKind { get; set; }

    /// <summary>Null when the item's text names none that is known.</summary>
    public List<AMMO_TYPE>? Calibres { get; private set; }

    /// <summary>The groups that the item belongs to, the main one first.</summary>
    public ItemSection[] Sections { get; private set; } = [];
    public string MainGroup { get; private set; } = "";

    // What the server says

    /// <summary>Bit i is set when statistic i has been reached.</summary>
    public uint ProgressBits { get; set; }

    /// <summary>By the number of the statistic; null until the server has sent them.</summary>
    public string?[]? StatTexts { get; set; }
    public string[] ServerTexts { get; } = ["", "", ""];
    public string[] AnswerTexts { get; } = ["", "", ""];

    /// <summary>The usual price: coins, tokens, friends. Null while it is not for sale.</summary>
    public IntTripleSpec? SpecA { get; set; }

    /// <summary>Another way to pay; null where there is none.</summary>
    public IntTripleSpec? SpecB { get; set; }

    /// <summary>The best runs of all players.</summary>
    public ConfigEntry?[] Entries { get; } = new ConfigEntry?[3];
    public ProtectedInt Counter { get; } = new(0);

    /// <summary>Goes from the answer that opens the model to its scene.</summary>
    public int ModelValue { get; set; }

    // The catalogue map

    public ItemState State { get; set; } = ItemState.Hidden;

    /// <summary>Null while the map doesn't show the item.</summary>
    public UiControl? MapTile { get; set; }

    /// <summary>In cells.</summary>
    public float MapX { get; set; }
    public float MapY { get; set; }

    /// <summary>The item has a place, from the layout or by chance.</summary>
    public bool MapPlaced { get; set; }

    /// <summary>Kept by the map's table of cells.</summary>
    internal WeaponModel? NextInCell { get; set; }

    /// <summary>Ids of the items that a line leads to.</summary>
    public List<int> MapLinks { get; set; } = [];

    /// <summary>Both ways, as when the map's states were last found; null for items that don't count there.</summary>
    public List<WeaponModel>? LinkedItems { get; set; }

    // Pictures: sprites of the controller's atlases, -1 when there is none.

    private LazyTexture? Thumbnail { get; set; }

    /// <summary>Of the firearm on the card, in parts of the card's width from its upper left corner.</summary>
    public Vector2 PictureMiddle { get; private set; }

    /// <summary>The same once more on a page with many others, and its place there.</summary>
    public (LazyTexture Page, Engine.Graphics.Rect Place)? SmallThumbnail { get; private set; }

    /// <summary>The group's picture.</summary>
    public int PictureSprite { get; private set; } = -1;
    public int IconSprite { get; set; } = -1;

    /// <summary>The small thumbnail.</summary>
    public int MarkSprite { get; set; } = -1;

    /// <summary>Laid-out texts, kept by whoever paints them.</summary>
    public TextBlock?[] TextCache { get; } = new TextBlock?[(int)ItemText.Count];

    /// <summary>The player has marked it with a star.</summary>
    public bool Flagged { get; set; }

    /// <summary>When the statistics were asked for, in seconds of the program's clock.</summary>
    public double RequestTime { get; set; }
    public double PageShownTime { get; set; }

    // Questions

    public bool IsBrowsable => Has(ItemTypes.Browsable);
    public bool IsAltCatalogue => Has(ItemTypes.SecondMap);

    /// <summary>A group of the item's info that steers nothing so far.</summary>
    public bool HasInfoFlag08 => Has(ItemTypes.Flag08);

    /// <summary>For the shooting range.</summary>
    public bool IsFree => Has(ItemTypes.Free);
    public bool IsBrowsableOrFree => Has(ItemTypes.Browsable | ItemTypes.Free);

    /// <summary>It can't be loaded and fired.</summary>
    public bool HasInfoFlag20 => Has(ItemTypes.NoOperating);

    /// <summary>It ships with the game and is nothing to collect.</summary>
    public bool HasInfoFlag40 => Has(ItemTypes.BuiltIn);

    /// <summary>Another such group.</summary>
    public bool HasInfoFlag80 => Has(ItemTypes.Flag80);
    public bool IsSpecialItem => Has(ItemTypes.Special);

    /// <summary>Only for who has it.</summary>
    public bool RequiresOwnership => (AccessFlags & ItemAccess.Owners) != 0;

    /// <summary>Only for testers.</summary>
    public bool IsHidden => (AccessFlags & ItemAccess.Testers) != 0;
    public bool IsListedByServer => (AccessFlags & ItemAccess.Listed) != 0;

    /// <summary>This player doesn't get to see it.</summary>
    public bool IsUnavailable => AppController.Instance is { Profile: var player }
        && (RequiresOwnership && !player.HasListedId(Id) || IsHidden && !player.HasFlagT);

    public bool IsAccessible => State > ItemState.Locked;
    public bool IsRevealed => State > ItemState.Hidden;

    /// <summary>What the items beside it are at least.</summary>
    private ItemState LinkedState => State > ItemState.Hidden ? State - 1 : State;

    public float PriceFactor => IsAccessible ? 1 : AppController.Instance?.Buying.PriceFactor ?? 1;

    /// <summary>Its model can be opened without the network. Cards ask every frame, so the answer stands until the map's states are found anew.</summary>
    public bool IsBundleCached => onDisk ??= AskForBundle();

    private bool? onDisk;

    public bool HasSpecs => SpecA is { IsEmpty: false } || SpecB is { IsEmpty: false };

    public void SetListedByServer() => AccessFlags |= ItemAccess.Listed;

    public void ForgetBundle() => onDisk = null;

    private bool AskForBundle()
    {
        string name = Key;
        return AppController.Instance?.GetCachedBundleVersion(ref name).Length > 0;
    }

    public void ClearSpecs() => SpecA = SpecB = null;

    public bool InSection(ItemSection section) => Array.IndexOf(Sections, section) >= 0;

    public bool InSectionNamed(string name) => Array.Exists(Sections, section => section.Key == name);

    public override string ToString() => $"{Id} {Key}";

    private bool Has(ItemTypes types) => (TypeBits & types) != 0;
}
