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
        // All of them first: what is taken back after a failure must no longer hold what belongs to the template.
        foreach (Component component in components) map.Redirect(component);
        try
        {
            foreach (Component component in components)
            {
                component.OnCopied(map);
                component.Object.Scene.Added(component);
            }
        }
        catch
        {
            copy.DestroyNow();
            throw;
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
            object? own = old switch
            {
                IList list => CopyList(list),
                IDictionary table when IsPlain(table, typeof(Dictionary<,>)) => CopyTable(table),
                IEnumerable set when IsPlain(set, typeof(HashSet<>)) => CopySet(set),
                _ => Twin(old),
            };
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

    private static bool IsPlain(object thing, Type kind) => thing.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == kind;

    private IDictionary CopyTable(IDictionary from)
    {
        var to = (IDictionary)Activator.CreateInstance(from.GetType(), from.GetType().GetProperty("Comparer")!.GetValue(from))!;
        foreach (DictionaryEntry entry in from) to.Add(Twin(entry.Key), Twin(entry.Value));
        return to;
    }

    private object CopySet(IEnumerable from)
    {
        Type type = from.GetType();
        Array items = from.Cast<object?>().Select(Twin).ToArray();
        Array own = Array.CreateInstance(type.GetGenericArguments()[0], items.Length);
        for (int i = 0; i < items.Length; i++) own.SetValue(items.GetValue(i), i);
        return Activator.CreateInstance(type, own, type.GetProperty("Comparer")!.GetValue(from))!;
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
