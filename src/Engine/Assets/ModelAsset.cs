using Lockwork.Engine.Animation;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Assets;

/// <summary>A model read from a file, ready to be placed in the scene any number of times.</summary>
public sealed class ModelAsset
{
    internal ModelAsset() { }

    public string Name { get; internal init; } = "";

    public IReadOnlyList<AnimationClip> Clips { get; internal init; } = [];

    /// <summary>Reads a glTF binary file. May run on any thread; null when the file is damaged.</summary>
    public static ModelAsset? Read(ReadOnlyMemory<byte> file, string name) => throw new NotImplementedException();

    /// <summary>A new object tree with renderers, and a player with all clips on its root. Meshes and materials are shared.</summary>
    public SceneObject Place(string name, SceneObject? parent = null) => throw new NotImplementedException();
}
