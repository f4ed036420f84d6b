namespace Lockwork.Game.Foundation;

/// <summary>How a web address begins.</summary>
public enum UrlSchemeKind
{
    None = 0,
    Secure = 1,
    Plain = 2,
}
