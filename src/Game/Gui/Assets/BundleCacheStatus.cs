namespace Lockwork.Game.Gui;

/// <summary>What is known of an archive just before it is downloaded.</summary>
public enum BundleCacheStatus
{
    Missing = 0,
    /// <summary>This very version is on disk.</summary>
    Cached = 1,
    /// <summary>An older version is.</summary>
    Outdated = 2,
    /// <summary>It has no version, so it can't be kept.</summary>
    Unversioned = 3,
}
