namespace Lockwork.Game.Online.Wire;

/// <summary>How the game reaches its server, and how the two know each other.</summary>
/// <param name="Address">With its scheme, without a slash at the end.</param>
/// <param name="SigningText">Both sign with it. Made at the server's first start.</param>
/// <param name="Certificate">Base64. The game checks answers with its key.</param>
public sealed record ServerAccess(string Address, string SigningText, string Certificate);
