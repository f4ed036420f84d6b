namespace Lockwork.Game.Model;

/// <summary>How a part behaves. Most bits are letters of its row; see <see cref="ModelPart.ParseFlags"/>.</summary>
[Flags]
public enum PartFlags : uint
{
    None = 0,

    /// <summary>It is off the model.</summary>
    Moved = 0x1,

    /// <summary>A tap on what belongs to it may select it in their place.</summary>
    GroupOwner = 0x2,

    // What the camera does while it comes off.
    TakeOffCameraRests = 0x4,
    TakeOffCameraFollows = 0x8,
    TakeOffCameraLooks = 0x10,

    HasTakeApartAngles = 0x20,
    HasAssembleAngles = 0x40,
    LetterF = 0x80,

    // What the camera does while it goes on; it looks when none is set.
    PutOnCameraRests = 0x100,
    PutOnCameraFollows = 0x200,
    PutOnCameraLooks = 0x400,

    /// <summary>The row left it open what the camera does while the part comes off.</summary>
    DefaultCamera = 0x800,

    /// <summary>Moves by itself when the firearm is operated.</summary>
    OwnBranch = 0x1000,

    // How far the camera stands while it comes off, as against other parts.
    TakeApartFar = 0x2000,
    TakeApartFarther = 0x4000,
    TakeApartNear = 0x8000,
    TakeApartNearer = 0x10000,
    TakeApartNearest = 0x20000,

    /// <summary>A fixed piece of what it lies under: a tap on it means that.</summary>
    Attached = 0x40000,

    HasOrder = 0x80000,

    /// <summary>Marked together with its group.</summary>
    MarksGroup = 0x100000,

    /// <summary>Can't move while what it lies under is off.</summary>
    FollowsParent = 0x200000,

    /// <summary>A tap on it means the part that owns its group.</summary>
    GroupMember = 0x400000,

    /// <summary>The camera also takes in the place where it goes.</summary>
    FramesHighlight = 0x800000,

    LetterC = 0x2000000,

    // How far the camera stands while it goes on.
    AssembleFar = 0x4000000,
    AssembleFarther = 0x8000000,
    AssembleNear = 0x10000000,
    AssembleNearer = 0x20000000,
    AssembleNearest = 0x40000000,
}

/// <summary>More of the same.</summary>
[Flags]
public enum PartFlags2 : uint
{
    None = 0,

    /// <summary>Other parts start and end their moves slowly.</summary>
    EvenPace = 0x1,

    /// <summary>The camera takes in this part alone, not everything that is marked.</summary>
    FramesAlone = 0x2,

    LetterGreater = 0x4,

    /// <summary>Nothing to see of its own.</summary>
    EmptyGroup = 0x8,

    /// <summary>Not in the outermost layer of the x-ray view.</summary>
    NotInXray = 0x10,

    LetterT = 0x20,
    LetterQuestion = 0x40,
    LetterO = 0x80,
    LetterStar = 0x100,

    /// <summary>May be proposed as the next part.</summary>
    Proposable = 0x200,

    /// <summary>The camera takes in only the place where it goes.</summary>
    FramesOnlyHighlight = 0x400,

    /// <summary>What lies below it shares its layers of the x-ray view.</summary>
    SharesXray = 0x800,

    /// <summary>Comes off in the field strip.</summary>
    FieldStrip = 0x1000,

    /// <summary>Comes off in the drills, with the parts of the field strip.</summary>
    DrillStrip = 0x2000,
}
