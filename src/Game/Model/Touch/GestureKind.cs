namespace Lockwork.Game.Model;

/// <summary>What one or two fingers do to the view.</summary>
public enum GestureKind
{
    None = 0,

    /// <summary>Two fingers that do nothing one could name.</summary>
    Unclear = 1,

    /// <summary>One finger drags.</summary>
    Turn = 2,

    /// <summary>Both fingers go the same way.</summary>
    Pan = 4,

    /// <summary>Apart or together, along the line between them.</summary>
    Pinch = 8,

    /// <summary>Across that line, against each other.</summary>
    Twist = 16,

    // One goes across the line while the other rests.
    FirstPivots = 32,
    SecondPivots = 64,

    /// <summary>Neither has moved far enough yet.</summary>
    Still = 512,
}
