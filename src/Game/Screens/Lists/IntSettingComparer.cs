/*
 * Sorts feed rows by falling Order: 200 goes before 100, and a null row counts as 0.
 */
namespace Lockwork.Game.Screens;

/// <summary>The newest first.</summary>
public sealed class IntSettingComparer : IComparer<ConfigListItem>
{
    public static readonly IntSettingComparer Instance = new();

    public int Compare(ConfigListItem? a, ConfigListItem? b) => (b?.Order ?? 0).CompareTo(a?.Order ?? 0);
}
