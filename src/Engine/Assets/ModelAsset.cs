using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Assets;

/// <summary>A model read from a file, ready to be placed in the scene any number of times.</summary>
public sealed class ModelAsset
{
    internal ModelAsset() { }

    public string Name { get; internal init; } = "";

    public IReadOnlyList<AnimationClip> Clips { get; internal init; } = [];

    internal Node Root { get; init; } = new("");
    internal Texture[] Textures { get; init; } = [];
    internal Material[] Materials { get; init; } = [];

    /// <summary>Reads a glTF binary file. May run on any thread; null when the file is damaged.</summary>
    public static ModelAsset? Read(ReadOnlyMemory<byte> file, string name)
    {
        try
        {
            return new GltfReader(file, name).Read();
        }
        catch (Exception e)
        {
            // A damaged file fails anywhere in the reader, in many ways.
            Host.Log.Error($"The model {name} is damaged: {e.Message}");
            return null;
        }
    }

    /// <summary>A new object tree with renderers, and a player with all clips on its root. Meshes and materials are shared.</summary>
    public SceneObject Place(string name, SceneObject? parent = null)
    {
        SceneObject root = Place(Root, name, parent);
        var player = root.Add<AnimationPlayer>();
        foreach (AnimationClip clip in Clips) player.Add(clip, clip.Name);
        return root;
    }

    /// <summary>Frees meshes and textures; what was placed draws no more.</summary>
    internal void Free()
    {
        Free(Root);
        foreach (Texture texture in Textures) texture.Dispose();

        static void Free(Node node)
        {
            node.Mesh?.Dispose();
            foreach (Node child in node.Children) Free(child);
        }
    }

    private SceneObject Place(Node node, string name, SceneObject? parent)
    {
        var placed = new SceneObject(name, parent);
        placed.Transform.SetLocal(node.Position, node.Rotation, node.Scale);
        if (node.Mesh != null)
        {
            var renderer = placed.Add<MeshRenderer>();
            renderer.Mesh = node.Mesh;
            renderer.SharedMaterials = [.. node.Materials];
        }
        foreach (Node child in node.Children) Place(child, child.Name, placed);
        return placed;
    }

    /// <summary>One object of the tree.</summary>
    internal sealed record Node(string Name)
    {
        public Vector3 Position { get; init; }
        public Quaternion Rotation { get; init; } = Quaternion.Identity;
        public Vector3 Scale { get; init; } = Vector3.One;
        public Mesh? Mesh { get; init; }

        /// <summary>One for each sub-mesh.</summary>
        public Material[] Materials { get; init; } = [];

        public Node[] Children { get; init; } = [];
    }
}
