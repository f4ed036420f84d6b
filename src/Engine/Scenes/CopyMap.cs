using System.Collections;
using System.Reflection;

namespace Lockwork.Engine.Scenes;

/// <summary>Which object or component of a copy stands for which one of its template.</summary>
public sealed class CopyMap
{
    private static readonly Dictionary<Type, FieldInfo[]> FieldsOfTypes = [];

    private readonly Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);

    /// <summary>The twin in the copy, or the same thing again when it lies outside the template.</summary>
    public T Twin<T>(T original) where T : class? =>
        original != null && twins.TryGetValue(original, out object? twin) ? (T)twin : original;

    /// <summary>A deep copy: objects and components are new and know each other, meshes and materials are shared.</summary>
    public static SceneObject Copy(SceneObject template, SceneObject? parent = null)
    {
        var map = new CopyMap();
        SceneObject copy = map.CopyObject(template, parent);
        List<Component> components = copy.FindAll<Component>();
        foreach (Component component in components)
        {
            map.Redirect(component);
            component.OnCopied(map);
            component.Object.Scene.Added(component);
        }
        foreach (Component component in components)
            if (!component.Destroyed) component.Guard(static c => c.OnCreated());
        return copy;
    }

    private SceneObject CopyObject(SceneObject from, SceneObject? parent)
    {
        // Before the copy may become one of them.
        SceneObject[] children = [.. from.Children];
        var to = new SceneObject(from.Name, parent) { Active = from.Active, Layer = from.Layer, Tag = from.Tag };
        to.Transform.SetLocal(from.Transform.LocalPosition, from.Transform.LocalRotation, from.Transform.LocalScale);
        twins.Add(from, to);
        twins.Add(from.Transform, to.Transform);
        foreach (Component component in from.Components)
        {
            Component twin = component.CopyTo(to);
            to.Insert(twin);
            twins.Add(component, twin);
        }
        foreach (SceneObject child in children) CopyObject(child, to);
        return to;
    }

    /// <summary>Points the fields of a copied component to the copy, and gives it arrays and lists of its own.</summary>
    private void Redirect(Component component)
    {
        foreach (FieldInfo field in FieldsOf(component.GetType()))
        {
            object? old = field.GetValue(component);
            object? own = old is IList list ? CopyList(list) : Twin(old);
            if (own != old) field.SetValue(component, own);
        }
    }

    private IList CopyList(IList from)
    {
        Type type = from.GetType();
        if (type.IsArray) from = (IList)((Array)from).Clone();
        else if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) from = (IList)Activator.CreateInstance(type, from)!;
        else return from;
        if (from is IEnumerable<object>)
            for (int i = 0; i < from.Count; i++) from[i] = Twin(from[i]);
        return from;
    }

    /// <summary>Those that can point somewhere, without what every component has.</summary>
    private static FieldInfo[] FieldsOf(Type type)
    {
        lock (FieldsOfTypes)
        {
            if (FieldsOfTypes.TryGetValue(type, out FieldInfo[]? fields)) return fields;
            var found = new List<FieldInfo>();
            for (Type t = type; t != typeof(Component); t = t.BaseType!)
                found.AddRange(t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
            return FieldsOfTypes[type] = [.. found.Where(f => !f.FieldType.IsValueType && f.FieldType != typeof(string))];
        }
    }
}
