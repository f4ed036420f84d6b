namespace Lockwork.Game.Model;

/// <summary>What the scene remembers about a node. Texts of a model switch some of these by name; see <c>Words.NodeFlags</c>.</summary>
[Flags]
public enum NodeFlags : uint
{
    None = 0,
    TextureScrolls = 0x1,

    /// <summary>The current part, or one that goes with it: it looks different.</summary>
    Highlighted = 0x8,

    /// <summary>Never shown, and no part that counts.</summary>
    Private = 0x10,

    /// <summary>Moves by itself: animations of what it lies under leave it and everything below it alone.</summary>
    OwnBranch = 0x800,

    /// <summary>Animations of what it lies under leave it alone, but not what is below it.</summary>
    Unmixed = 0x1000,

    // Rounds in a magazine.
    HiddenAtRest = 0x10000,
    HiddenWhenLoaded = 0x20000,

    // Seen through in x-ray view, from the outermost layer to the innermost.
    XrayLayer1 = 0x400000,
    XrayLayer2 = 0x800000,
    XrayLayer3 = 0x1000000,
    XrayLayer4 = 0x2000000,

    /// <summary>Another form of the node whose name it has but for the ending.</summary>
    Variant = 0x4000000,

    /// <summary>Set by a letter of the part rows; nothing asks for it.</summary>
    Mark = 0x10000000,

    /// <summary>Never seen through, and hidden until something shows it.</summary>
    AlwaysSolid = 0x20000000,

    /// <summary>All its materials are marks, which neither x-ray view nor the model's shadow shows.</summary>
    Marker = 0x40000000,

    /// <summary>Fire or smoke: can't be touched and has no size.</summary>
    Untouchable = 0x80000000,
}

/// <summary>Who hides a node. It shows only when nobody does.</summary>
[Flags]
public enum HideReasons : uint
{
    None = 0,

    /// <summary>The model's rules, and the scene itself when it sets the model up.</summary>
    Scene = 1,

    /// <summary>The number of rounds.</summary>
    Rounds = 2,

    Xray = 4,

    /// <summary>Blocks are built in place of the firearm.</summary>
    Cubes = 8,
}

/// <summary>Which of its looks a node has on.</summary>
public enum MaterialMode : uint
{
    Own = 1,
    SeeThrough = 2,
    HighlightedSeeThrough = 4,
    PaintPreview = 8,
}

/// <summary>How a node is outlined.</summary>
[Flags]
public enum EdgeBits : uint
{
    None = 0,
    Pulsing = 1,
    Selected = 2,
}
