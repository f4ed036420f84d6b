using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

/// <summary>A named thing in the scene: a place in space, children, and the components that make it do something.</summary>
public sealed class SceneObject
{
    private static int lastId;

    private readonly List<SceneObject> children = [];

    /// <summary>Replaced at each change: a component's step may add and remove others while somebody walks through them.</summary>
    private Component[] components = [];
    private SceneObject? parent;
    private bool active = true;

    /// <summary>Its children and components are going one by one.</summary>
    private bool leaving;

    public SceneObject(string name, SceneObject? parent = null)
    {
        if (Host.Scene.Closing) throw new InvalidOperationException($"{name} comes too late: the scene is closing.");
        Name = name;
        Id = Interlocked.Increment(ref lastId);
        Transform = new Transform(this);
        Scene = Host.Scene;
        Level = parent?.Level ?? Scene.Filling;
        if (parent != null) Parent = parent;
        else Scene.Roots.Add(this);
        Scene.Added(this);
    }

    /// <summary>Not unique; may hold blanks.</summary>
    public string Name { get; set; }

    public int Id { get; }

    public Transform Transform { get; }

    public Scene Scene { get; }

    /// <summary>0 to 31; cameras and rays choose by it.</summary>
    public int Layer { get; set; }

    public string Tag { get; set; } = "";

    public bool Destroyed { get; private set; }

    /// <summary>Goes with this level, wherever it lies by then.</summary>
    internal Level? Level { get; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>Setting it keeps the local pose, so the object moves along with its new parent.</summary>
    public SceneObject? Parent
    {
        get => parent;
        set
        {
            if (value == parent && (value != null || Scene.Roots.Contains(this))) return;
            if (value != null && value.IsUnder(this)) throw new ArgumentException("An object can't lie under itself.");
            ObjectDisposedException.ThrowIf(Destroyed, this);
            ObjectDisposedException.ThrowIf(value is { leaving: true }, value!);
            bool before = ActiveInScene;
            (parent?.children ?? Scene.Roots).Remove(this);
            parent = value;
            (parent?.children ?? Scene.Roots).Add(this);
            Transform.MarkMoved();
            if (before != ActiveInScene) TellActivity(!before);
        }
    }

    /// <summary>The object's own switch; see <see cref="ActiveInScene"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            bool before = ActiveInScene;
            active = value;
            if (before != ActiveInScene) TellActivity(!before);
        }
    }

    /// <summary>True when the object and everything above it is switched on.</summary>
    public bool ActiveInScene
    {
        get
        {
            for (SceneObject? o = this; o != null; o = o.parent)
                if (!o.active) return false;
            return !Destroyed;
        }
    }

    /// <summary>Hangs the object elsewhere, without moving, turning or stretching it in the world.</summary>
    public void MoveUnder(SceneObject? newParent)
    {
        (Vector3 position, Quaternion rotation, Vector3 size) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        Parent = newParent;
        Transform.LocalScale = size / (newParent?.Transform.WorldScale ?? Vector3.One);
        Transform.Position = position;
        Transform.Rotation = rotation;
    }

    /// <summary>Adds a component; its constructor and creation step have run when this returns, its start step has not.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        ObjectDisposedException.ThrowIf(Destroyed, this);
        component.Attach(this);
        Insert(component);
        Scene.Added(component);
        component.Guard(static c => c.OnCreated());
        return component;
    }

    /// <summary>The first component of this type, or of one derived from it, on this object alone.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component c in components)
            if (c is T found) return found;
        return null;
    }

    /// <summary>The first match on the object itself, then on what lies below it, depth first.</summary>
    public T? Find<T>(bool includeInactive = true) where T : class
    {
        if (!includeInactive && !active) return null;
        if (Get<T>() is { } own) return own;
        foreach (SceneObject child in children)
            if (child.Find<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The nearest match on the object itself or on what it lies under.</summary>
    public T? FindUp<T>() where T : class
    {
        for (SceneObject? o = this; o != null; o = o.parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Every match on the object and below it, depth first, parents before children.</summary>
    public List<T> FindAll<T>(bool includeInactive = true) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    /// <summary>Goes away at the end of the frame, with its components and children.</summary>
    public void Destroy()
    {
        if (!Destroyed) Scene.DestroyLater(this);
    }

    public void DestroyNow()
    {
        leaving = true;
        while (children.Count > 0) children[^1].DestroyNow();
        while (components.Length > 0) components[^1].DestroyNow();
        // The last step of one of them may have been to destroy the object.
        if (Destroyed) return;
        Destroyed = true;
        LeaveSiblings();
        Scene.Removed(this);
    }

    /// <summary>Where thousands go at once, each is the first or the last: it is looked for from both ends.</summary>
    private void LeaveSiblings()
    {
        List<SceneObject> siblings = parent?.children ?? Scene.Roots;
        int first = 0, last = siblings.Count - 1;
        while (first < last && siblings[first] != this && siblings[last] != this) (first, last) = (first + 1, last - 1);
        siblings.RemoveAt(siblings[first] == this ? first : last);
    }

    internal void Insert(Component component) => components = [.. components, component];

    internal void Detach(Component component) => components = [.. components.Where(c => c != component)];

    private bool IsUnder(SceneObject other)
    {
        for (SceneObject? o = this; o != null; o = o.parent)
            if (o == other) return true;
        return false;
    }

    private void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !active) return;
        foreach (Component c in components)
            if (c is T match) found.Add(match);
        foreach (SceneObject child in children) child.Collect(found, includeInactive);
    }

    /// <summary>One that hears of it may switch the object back: the others have heard of that already, and nothing of this.</summary>
    private void TellActivity(bool on)
    {
        foreach (Component component in components)
        {
            if (ActiveInScene != on) return;
            if (component is { Enabled: true, Destroyed: false }) component.TellActivity(on);
        }
        foreach (SceneObject child in children.ToArray())
        {
            if (ActiveInScene != on) return;
            if (child is { active: true, Destroyed: false }) child.TellActivity(on);
        }
    }
}

public static class Existence
{
    /// <summary>False for null and for an object that was destroyed, to which references may remain.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? thing) => thing is { Destroyed: false };

    /// <inheritdoc cref="Exists(SceneObject)"/>
    public static bool Exists([NotNullWhen(true)] this Component? thing) => thing is { Destroyed: false };

    /// <summary>False for null and for a texture that was disposed of, such as with its archive.</summary>
    public static bool Exists([NotNullWhen(true)] this Texture? texture) => texture is { Disposed: false };
}
