/*
 * Sorts by falling score, as y is compared with x, then by name whatever the player's culture;
 * null comes after every player.
 */
using System.Globalization;

namespace Lockwork.Game.Online;

/// <summary>The best players first, equals by name.</summary>
public sealed class PlayerNameComparer : IComparer<PlayerEntry>
{
    public int Compare(PlayerEntry? x, PlayerEntry? y)
    {
        if (x is null || y is null) return (x is null).CompareTo(y is null);
        int order = y.Score.CompareTo(x.Score);
        return order != 0 ? order : CultureInfo.InvariantCulture.CompareInfo.Compare(x.Name, y.Name);
    }
}
