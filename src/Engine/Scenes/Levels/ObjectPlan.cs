using System.Numerics;
using System.Reflection;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Scenes;

/// <summary>How one object of a level is made: everything that its lines say, looked up once.</summary>
internal sealed class ObjectPlan(string name)
{
    public string Name => name;
    public ModelAsset? Model { get; set; }

    /// <summary>It is another one of these, with the changes that stand here.</summary>
    public Template? CopyOf { get; set; }

    public Vector3? At { get; set; }
    public Vector3? Turn { get; set; }
    public Vector3? Size { get; set; }
    public int? Layer { get; set; }
    public string? Tag { get; set; }
    public bool IsOff { get; set; }

    /// <summary>Multiplies the colours of what the object shows.</summary>
    public Color? Light { get; set; }

    public List<ComponentPlan> Components { get; } = [];

    /// <summary>Changes to components that the object has already.</summary>
    public List<(Type Type, SettingPlan Setting)> Changes { get; } = [];

    /// <summary>New objects below it.</summary>
    public List<ObjectPlan> Children { get; } = [];

    /// <summary>Nodes that its model brought, by the places of the children that lead to them.</summary>
    public List<(int[] Way, ObjectPlan Plan)> Nodes { get; } = [];
}

internal sealed record ComponentPlan(Type Type, Func<Component> Make, List<SettingPlan> Settings);

/// <param name="Value">Finished, or what is looked up anew for each copy: a <see cref="Reference"/> or an array of them.</param>
internal sealed record SettingPlan(MemberInfo Member, object? Value);

/// <summary>An object of the level, or a component of one.</summary>
internal sealed record Reference(int Line, string Name, Type Type);
