using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

/// <summary>The materials that were asked for by name, one reference a name.</summary>
public static class MaterialRegistry
{
    private static readonly Dictionary<string, MaterialRef> References = [];

    public static MaterialRef FindOrCreate(string name)
    {
        if (!References.TryGetValue(name, out MaterialRef? reference)) References[name] = reference = new(name);
        return reference;
    }

    internal static void Reset() => References.Clear();
}

/// <summary>A shipped material, loaded when it is first needed. One that can't be loaded isn't tried again.</summary>
public sealed class MaterialRef
{
    private Material? material;

    internal MaterialRef(string name) => Name = name;

    private string Name { get; }

    private bool Failed { get; set; }

    public Material? Get()
    {
        if (material is not null || Failed) return material;
        material = Host.Resources.Material(Name);
        Failed = material is null;
        if (Failed) AppLog.LogError("No material " + Name);
        return material;
    }
}
