namespace Lockwork.Game.Foundation;

/// <summary>How an animation runs, which controls of the GUI it is for, and what becomes of them at its end.</summary>
[Flags]
public enum TweenFlags : uint
{
    None = 0,

    /// <summary>The id is an animation group.</summary>
    ByGroup = 0x1,
    /// <summary>The id is a layer; without this and <see cref="ByGroup"/> it is an element.</summary>
    ByLayer = 0x2,
    /// <summary>The target is counted from the present value.</summary>
    Relative = 0x4,
    EaseInOut = 0x8,
    RemoveAtEnd = 0x10,
    /// <summary>Runs from the target to the value that there is.</summary>
    Reverse = 0x20,
    /// <summary>Tells its sub-id at the end.</summary>
    Notify = 0x40,
    /// <summary>Keeps each control's own colour and multiplies its alpha.</summary>
    OwnColor = 0x200,
    /// <summary>Set while there is a delay.</summary>
    Delayed = 0x800,
    HideAtEnd = 0x1000,
    /// <summary>Set while there is a tag.</summary>
    Tagged = 0x2000,
    ThereAndBack = 0x4000,
    /// <summary>Spends the first fifth on running from the end to the start.</summary>
    RunUp = 0x8000,
    ShowFirst = 0x80000,
    ToSavedAlpha = 0x100000,
    SaveAlpha = 0x200000,
}
