namespace Lockwork.Game.Foundation;

/// <summary>How reading or writing a <see cref="SecureBlobFile"/> went.</summary>
public enum SecureBlobResult
{
    Ok = 0,
    NoFile = 1,
    OpenFailed = 2,
    TooShort = 3,
    BadHeader = 4,

    /// <summary>The file ends inside an entry, or holds a key that the set has already.</summary>
    EntryFailed = 5,
    NegativeCount = 6,
    BadMarker = 7,
    BadLength = 8,

    /// <summary>The set was never opened, so it has no file.</summary>
    NoPath = 9,
    CreateFailed = 10,
    SaveFailed = 11,
}
