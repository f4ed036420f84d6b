using Lockwork.Engine.Assets;

namespace Lockwork.Game.App;

// Hands the screen over to a level of the shooting range.
public partial class AppController
{
    public string LevelSceneName { get; private set; } = "";

    /// <summary>In Unix seconds.</summary>
    public double LevelStartTime { get; private set; }

    /// <summary>The archive of a level has arrived, or hasn't.</summary>
    public void OnSceneBundleLoaded(string address, AssetArchive? archive, object? state, string? error) { }

    /// <summary>After a level.</summary>
    public void RestoreSceneLights() { }
}
