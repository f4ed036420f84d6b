using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

/// <summary>Something that an object can do. The scene calls the steps below; each may be left out.</summary>
public abstract class Component
{
    private SceneObject? owner;
    private List<FrameTask>? tasks;

    public SceneObject Object => owner ?? throw new InvalidOperationException("The component has no object yet.");

    public Transform Transform => Object.Transform;

    public bool Enabled { get; set; } = true;

    public bool Destroyed { get; private set; }

    /// <summary>Components with a lower number take their frame step first, whatever the order in which they were added.</summary>
    public virtual int StepOrder => 0;

    internal bool Started { get; set; }

    /// <summary>Runs a routine a piece at a time, from one frame to the next, until it ends, is stopped or its component goes.</summary>
    public FrameTask StartTask(IEnumerable<Wait> routine)
    {
        var task = new FrameTask(routine, GetType().Name);
        tasks ??= [];
        tasks.RemoveAll(t => !t.Running);
        tasks.Add(task);
        Object.Scene.Tasks.Start(task);
        return task;
    }

    /// <summary>Goes away alone, at the end of the frame; its object stays.</summary>
    public void Destroy()
    {
        if (!Destroyed) Object.Scene.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (Destroyed) return;
        Guard(static c => c.OnDisabled());
        Guard(static c => c.OnDestroyed());
        Destroyed = true;
        if (tasks != null)
            foreach (FrameTask task in tasks) task.Stop();
        Object.Detach(this);
        Object.Scene.Removed(this);
    }

    /// <summary>Runs inside the call that adds the component.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Runs once, before the first frame step, when the object is active.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnFrame() { }

    /// <summary>Every 0.02 s of game time.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>Called on the components beside a camera, each frame.</summary>
    protected internal virtual void OnBeforeRender(Camera camera) { }

    /// <inheritdoc cref="OnBeforeRender"/>
    protected internal virtual void OnAfterRender(Camera camera) { }

    /// <summary>A camera is about to draw the renderer beside this component.</summary>
    protected internal virtual void OnWillBeDrawn(Camera camera) { }

    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnFocus(bool focused) { }

    protected internal virtual void OnQuit() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>The object or something above it was switched off, or the component is going.</summary>
    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>After a copy was made: swaps what points into the template for its twin in the copy.</summary>
    protected internal virtual void OnCopied(CopyMap map) { }

    internal void Attach(SceneObject to)
    {
        if (owner != null) throw new InvalidOperationException("The component has an object already.");
        owner = to;
    }

    internal Component CopyTo(SceneObject to)
    {
        var copy = (Component)MemberwiseClone();
        copy.owner = to;
        copy.tasks = null;
        copy.Started = false;
        return copy;
    }

    internal void TellActivity(bool on)
    {
        if (on) Guard(static c => c.OnEnabled());
        else Guard(static c => c.OnDisabled());
    }

    /// <summary>Calls a step; an exception ends that step alone and is logged.</summary>
    internal void Guard(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception e)
        {
            Host.Log.Error($"{GetType().Name} on {owner?.Name}: {e}", owner);
        }
    }
}
