using Lockwork.Engine.Assets;

namespace Lockwork.Game.Catalogue;

public delegate void ModelLoadedCallback(ModelLoadRequest request);

/// <summary>A model on its way from the server, or from the disk, to the scene.</summary>
/// <param name="index">0 for a single model, 1 and 2 for those of a comparison.</param>
/// <param name="payload">The answer that opened it.</param>
public sealed class ModelLoadRequest(WeaponModel item, int index, KeyValueArg payload)
{
    public WeaponModel Item { get; } = item;
    public int Index { get; } = index;
    public KeyValueArg Payload { get; } = payload;

    /// <summary>With the model and all that belongs to it; null when anything went wrong.</summary>
    public AssetArchive? InnerArchive { get; set; }
    public ModelAsset? Model { get; set; }

    /// <summary>Of the download.</summary>
    public string ErrorText { get; set; } = "";

    /// <summary>Called once, whether it worked or not; null when nobody waits yet.</summary>
    public ModelLoadedCallback? Callback { get; set; }

    /// <summary>Loading has ended, well or badly.</summary>
    public bool Done { get; set; }

    /// <summary>Nobody wants it any more.</summary>
    public bool Abandoned { get; set; }
}
