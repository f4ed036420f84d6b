namespace Lockwork.Engine.Scenes;

/// <summary>Which object or component of a copy stands for which one of its template.</summary>
public sealed class CopyMap
{
    private readonly Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);

    /// <summary>The twin in the copy, or the same thing again when it lies outside the template.</summary>
    public T Twin<T>(T original) where T : class? =>
        original != null && twins.TryGetValue(original, out object? twin) ? (T)twin : original;

    /// <summary>A deep copy: objects and components are new, meshes and materials shared.</summary>
    public static SceneObject Copy(SceneObject template, SceneObject? parent = null)
    {
        var map = new CopyMap();
        SceneObject copy = map.CopyObject(template, parent);
        var components = copy.FindAll<Component>();
        foreach (Component component in components) component.OnCopied(map);
        foreach (Component component in components)
        {
            component.Object.Scene.Added(component);
            component.Guard(static c => c.OnCreated());
        }
        return copy;
    }

    private SceneObject CopyObject(SceneObject from, SceneObject? parent)
    {
        var to = new SceneObject(from.Name, parent) { Active = from.Active, Layer = from.Layer, Tag = from.Tag };
        to.Transform.SetLocal(from.Transform.LocalPosition, from.Transform.LocalRotation, from.Transform.LocalScale);
        twins.Add(from, to);
        twins.Add(from.Transform, to.Transform);
        foreach (Component component in from.Components)
        {
            Component twin = component.CopyTo(to);
            to.InsertComponent(twin);
            twins.Add(component, twin);
        }
        foreach (SceneObject child in from.Children) CopyObject(child, to);
        return to;
    }
}
