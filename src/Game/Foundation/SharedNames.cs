namespace Lockwork.Game.Foundation;

/// <summary>Where the shipped resources lie, by the names that both the game and the program that makes them use.</summary>
public static class AssetNames
{
    /// <summary>Folder in front of a load name for its twin at double density.</summary>
    public const string DoublePrefix = "2x/";

    /// <summary>Ending of a loaded texture's name when it is a double-density twin; always 3 characters.</summary>
    public const string DoubleSuffix = "@2x";
}

/// <summary>Names of the shipped firearm model: its files, and what its nodes, clip and pictures are called.</summary>
public static class ModelNames
{
    public const string Folder = "models/";
    public const string ServicePistol = "service_pistol";

    /// <summary>Endings of the files beside a model: its part rows, its description, the ink lines of its parts.</summary>
    public const string RowsSuffix = "_rows", DescriptionSuffix = "_description", EdgesSuffix = "_edges";

    /// <summary>The clip that holds every movement of a model.</summary>
    public const string Clip = "movements";

    /// <summary>Endings of the meshes that show where a part goes when it is put on or taken off.</summary>
    public const string OnSuffix = "_on", OffSuffix = "_off";

    /// <summary>Nodes whose names begin so are hidden until something shows them.</summary>
    public static readonly string[] HiddenPrefixes = ["fx_", "casing", "spare"];

    /// <summary>Main textures of fire and smoke; a node that wears one can't be touched and has no size.</summary>
    public const string FlashTexture = "muzzle_flash", SmokeTexture = "muzzle_smoke";
}
