namespace Lockwork.Game.Online;

/// <summary>A text whose plain form never stays in memory. One that was never set reads as empty.</summary>
public sealed class ProtectedString
{
    private ProtectedInt[] held = [];

    public ProtectedString() { }

    public ProtectedString(string text) => Set(text);

    public string Get() => string.Concat(held.Select(letter => (char)letter.Get()));

    public void Set(string text) => held = [.. text.Select(letter => new ProtectedInt(letter))];

    /// <summary>Asked for in many frames, so it leaves nothing behind.</summary>
    public bool Contains(char letter)
    {
        foreach (ProtectedInt other in held)
            if (other.Equals(letter)) return true;
        return false;
    }
}
