/*
 * Registers component types under their short names and finds, by reflection, the members marked
 * with SceneDataAttribute. LevelReader asks Find and Setting while it reads, and LevelBuilder
 * later writes the finished values through Set. A type has to be added before a text that names it
 * is read.
 */
using System.Reflection;

namespace Lockwork.Engine.Scenes;

/// <summary>The components that a level's text may name, and what it may set on them.</summary>
public sealed class LevelParts
{
    private readonly Dictionary<string, (Func<Component> Make, Type Type)> known = [];
    private readonly Dictionary<Type, Dictionary<string, MemberInfo>> settings = [];

    /// <summary>
    /// A second type of the same short name replaces the first. Unlike settings, these names are
    /// matched with their letter case.
    /// </summary>
    public void Add<T>() where T : Component, new() => known[typeof(T).Name] = (static () => new T(), typeof(T));

    internal (Func<Component> Make, Type Type) Find(SceneLine line, string name) =>
        known.TryGetValue(name, out var found) ? found : throw new SceneError(line.Number, $"there is no component {name}");

    /// <summary>Letter case doesn't count.</summary>
    internal MemberInfo Setting(SceneLine line, Type type, string name)
    {
        // The members are gathered at the first question about a type and kept. TryAdd keeps the
        // first where names differ only in case.
        if (!settings.TryGetValue(type, out Dictionary<string, MemberInfo>? own))
        {
            own = new(StringComparer.OrdinalIgnoreCase);
            foreach (MemberInfo member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance))
                if (member.IsDefined(typeof(SceneDataAttribute))) own.TryAdd(member.Name, member);
            settings.Add(type, own);
        }
        return own.TryGetValue(name, out MemberInfo? found) ? found : throw new SceneError(line.Number, $"{type.Name} has no {name} that a level could set");
    }

    /// <summary>
    /// The cast holds because the attribute can only stand on fields and properties.
    /// </summary>
    internal static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>
    /// Nothing is converted here, so the value must already have the type that TypeOf gave.
    /// </summary>
    internal static void Set(Component component, MemberInfo member, object? value)
    {
        if (member is FieldInfo field) field.SetValue(component, value);
        else ((PropertyInfo)member).SetValue(component, value);
    }
}
