namespace Lockwork.Game.Online;

/// <summary>The player who is signed in.</summary>
public sealed class UserProfile
{
    /// <summary>Null while nobody is.</summary>
    public static UserProfile? Current => null;

    public int AccountTier => 0;
}
