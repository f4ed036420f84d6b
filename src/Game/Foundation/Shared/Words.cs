namespace Lockwork.Game.Foundation;

/// <summary>
/// Words for numbers: they go to the server, into settings and into model descriptions, and are parts of text keys.
/// Each table is in the order of its enumeration, from 0 on.
/// </summary>
public static class Words
{
    public static readonly string[] Activities =
    [
        "none", "view", "timedstrip", "challenge", "strip", "operate",
        "disassemble", "assemble", "timing", "speed", "paint", "compare",
    ];

    /// <summary>What a rule of a model description does.</summary>
    public static readonly string[] RuleActions =
    [
        "none", "show", "showfwd", "showback", "showfree", "roundsmax", "roundsmin",
        "rounds1", "rounds2", "rounds3", "rounds4", "rounds5", "rounds6", "rounds7", "rounds8",
        "rounds9", "rounds10", "rounds11", "rounds12", "rounds13", "rounds14", "rounds15", "rounds16",
        "rounds17", "rounds18", "rounds19", "rounds20", "rounds21", "rounds22", "rounds23", "rounds24",
        "rounds25", "rounds26", "rounds27", "rounds28", "rounds29", "rounds30", "rounds31", "rounds32",
        "notfull", "switch", "switchfwd", "switchback", "firstvariant", "switchtoggle", "switchshow",
        "showmarkers", "hidemarkers", "nextset",
        "sound", "soundfwd", "soundback", "shot", "shotquiet", "clickfwd", "clickback",
        "flash", "keyword", "cycle", "turn", "eject", "eject2", "ejectsteady", "eject2steady", "poseslide",
        "texture", "spin", "spare1", "scroll", "mesh", "meshtoggle", "meshfwd", "meshback", "randomsound",
        "colour", "join", "leave", "nextset2", "spare2", "material", "xray", "fling", "scrollstrip",
        "mode", "tag", "console", "hideflash", "tagfwd", "tagback", "link", "set",
        "cyclefwd", "cycleback", "consolefwd", "consoleback",
    ];

    /// <summary>
    /// What can be switched on a firearm: names in its description, and tags of the parts that answer a tap. Each has the
    /// bit that says that a model has it, and the one that is set while it is on; 0 where none is needed.
    /// </summary>
    public static readonly (string Word, uint Has, uint IsOn)[] FeatureBits =
    [
        ("safety", 0x8, 0x100000),
        ("sights", 0x20, 0x200000),
        ("suppressor", 0x40, 0x20000),
        ("mode", 0x80, 0x80000),
        ("stock", 0x4000, 0x400000),
        ("dustcover", 0x20000, 0x400),
        ("bipod", 0x10000, 0x1000000),
        ("handle", 0x8000, 0x800000),
        ("compensator", 0x400000, 0x10000),
        ("scope", 0x1000000, 0x2000000),
        ("light", 0x4000000, 0x4000000),
        ("barrel", 0x8000000, 0x8000000),
        ("bayonet", 0x10000000, 0x10000000),
        ("burst", 0x20000000, 0x20000000),
        ("single", 0, 0),
        ("repeat", 0, 0),
        ("topcover", 0x40000000, 0x40000000),
        ("auto", 0, 0),
        ("rest", 0, 0),
        ("grip", 0x80000000, 0x80000000),
        ("laser", 0x2000000, 0x80),
        ("optic", 0x40000, 0x40),
        ("handguard", 0x1, 0x20),
        ("rail", 0x800000, 0x200),
        ("decocker", 0x80000, 0x800),
        ("sling", 0x2000, 0x100),
        ("manual", 0x2, 0x8),
    ];

    public static readonly string[] Features = [.. FeatureBits.Select(feature => feature.Word)];

    /// <summary>What the texts of a model's activities can switch on a node.</summary>
    public static readonly (string Word, uint Bit)[] NodeFlags =
    [
        ("XRAY2", 0x800000),
        ("SOLID", 0x20000000),
        ("HIGHLIGHT", 0x8),
        ("HIDDEN_AT_REST", 0x10000),
        ("XRAY3", 0x1000000),
        ("OWN_BRANCH", 0x800),
        ("MARK1", 0x10000000),
        ("UNBOUNDED", 0x80000000),
        ("HIDDEN_LOADED", 0x20000),
        ("UNMIXED", 0x1000),
        ("PRIVATE", 0x10),
        ("XRAY1", 0x400000),
        ("XRAY4", 0x2000000),
        ("MARK2", 0x40000),
    ];

    /// <summary>What can be reached with one catalogue item.</summary>
    public static readonly string[] Statistics =
    [
        "disassembled", "assembled", "operated", "timedstrip", "nohints", "record", "time1", "time2", "time3",
        "timing", "nomistakes", "dayrecord", "complete", "stripped", "unlocked",
        "exercise1", "exercise2", "exercise3", "exercise4", "speed", "partsinflight", "quickhands",
        "special1", "special2", "special3", "special4",
    ];

    public static readonly string[] Achievements =
    [
        "supporter", "allrounder", "nohints", "nomistakes",
        "firstmodel", "fivemodels", "sixmodels", "sevenmodels", "allmodels",
        "points1000", "points10000", "points100000", "week", "month",
        "firstfriend", "tenfriends", "answers10", "answers20", "answers50",
        "firstdesign", "publisheddesign", "populardesign", "firstcomparison", "allpairs", "nolifelost",
        "timing", "timingmaster", "firstexercise", "perfectexercise", "allexercises",
        "disassembled", "assembled", "operated", "stripped", "timedstrip",
        "completemodel", "partsinflight", "completemodels4", "quickhands",
        "firstplace", "topten", "bestoftheday", "level5", "highestlevel",
    ];

    /// <summary>Modes of the pages that remember theirs, and what the online gallery is sorted and filtered by.</summary>
    public static readonly (int Id, string Word)[] Elements =
    [
        (279, "search"),
        (282, "newest"), (283, "popular"), (284, "range"), (285, "byname"), (286, "byrange"), (287, "bysection"),
        (288, "byperiod"), (289, "bycountry"), (290, "bymaker"), (291, "bycalibre"), (292, "byenergy"),
        (293, "own"), (294, "second"), (300, "favourites"),
        (407, "designs_newest"), (408, "designs_best"), (409, "designs_mostused"), (410, "designs_all"), (411, "designs_own"),
        (467, "store1"), (468, "store2"), (469, "store3"), (470, "store4"), (471, "store5"),
        (472, "store6"), (473, "store7"), (474, "store8"), (475, "store9"),
        (483, "privacy"), (484, "news"), (485, "guide"), (486, "milestones"), (487, "suggestions"),
        (488, "message"), (489, "about"), (490, "credits"), (491, "licences"), (492, "support"), (512, "help"), (514, "keys"),
    ];

    // What lists are asked for.
    public static readonly string[] ListScopes = ["alltime", "month", "platform", "countries", "country"];
    public static readonly string[] ListFilters = ["everybody", "friends"];
    public static readonly string[] ItemTopics = ["alltime", "month", "week", "today", "own", "friends"];
    public static readonly string[] ItemChoices = ["all", "clean", "calm"];

    // What is stored or logged.
    public static readonly string[] VariableTypes = ["none", "text", "int", "float", "color", "float2", "float3", "float4"];
    public static readonly string?[] TextEntries = ["none", "results", "week", "news", "hint", null, null, "terms", "catalogue"];
    public static readonly string[] FontSets = ["none", "small", "large"];
    public static readonly string[] SizeClasses = ["unknown", "phone", "largephone", "tablet", "desktop", "wall"];
    public static readonly string[] ItemKinds = ["none", "sporting", "service"];
    public static readonly string[] UrlSchemes = ["", "https", "http"];

    /// <summary>Groups of names that come with the login answer; the first has none.</summary>
    public static readonly string[] NameGroups = ["none", "pistol", "revolver", "rifle", "shotgun", "machinegun", "launcher"];
}
