namespace Lockwork.Game.Foundation;

/// <summary>Names of the shipped firearm model: its files, and what its nodes, clip and pictures are called.</summary>
public static class ModelNames
{
    public const string Folder = "models/";
    public const string ServicePistol = "service_pistol";

    /// <summary>Endings of the files beside a model: its part rows, its description, the ink lines of its parts, and the paths of nodes that change their length.</summary>
    public const string RowsSuffix = "_rows", DescriptionSuffix = "_description", EdgesSuffix = "_edges", StretchedSuffix = "_stretched";

    /// <summary>The clip that holds every movement of a model.</summary>
    public const string Clip = "movements";

    /// <summary>Endings of the meshes that show where a part goes when it is put on or taken off.</summary>
    public const string OnSuffix = "_on", OffSuffix = "_off";

    /// <summary>Ending of a node that is another form of the one without it.</summary>
    public const string VariantSuffix = "_var";

    /// <summary>Beginnings of nodes that are there for effect, and of spare ones that move by themselves.</summary>
    public const string EffectPrefix = "fx_", SparePrefix = "spare";

    /// <summary>Nodes whose names begin so are hidden until something shows them.</summary>
    public static readonly string[] HiddenPrefixes = [EffectPrefix, "casing", SparePrefix];

    /// <summary>Signs that belong to the presentation before taking apart.</summary>
    public const string MarkerPrefix = "intro_";

    /// <summary>What turns from chamber to chamber.</summary>
    public const string Cylinder = "cylinder";

    /// <summary>With 1 to 12 behind them: the empty case and the round in each chamber.</summary>
    public const string ChamberCase = "chamber_case", ChamberRound = "chamber_round";
    public const int MostChambers = 12;

    /// <summary>Beginning of the names of copies that a shot flings ahead.</summary>
    public const string FlungPrefix = "flung ";

    /// <summary>What flies out: an empty case, and a whole round.</summary>
    public const string Casing = "casing", CasingRound = "casing_round";

    /// <summary>Sets of which one member shows at a time: the first has the bare name, the others a line and their number behind it.</summary>
    public const string BarrelSet = "barrel", OpticSet = "optic";

    /// <summary>Ending of the flash of a muzzle with a compensator on it. A barrel's own flash has the barrel's number.</summary>
    public const string CompensatedSuffix = "_brake";

    /// <summary>A strip whose picture runs along for a moment.</summary>
    public const string ScrollStrip = "scroll_strip";

    /// <summary>Main textures of fire and smoke; a node that wears one can't be touched and has no size.</summary>
    public const string FlashTexture = "muzzle_flash", SmokeTexture = "muzzle_smoke";
}
