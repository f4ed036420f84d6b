using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

/// <summary>Something that an object can do. The scene calls the steps below; each may be left out.</summary>
public abstract class Component
{
    private SceneObject? owner;
    private List<Routine>? tasks;

    public SceneObject Object => owner ?? throw new InvalidOperationException("The component has no object yet.");

    public Transform Transform => Object.Transform;

    /// <summary>The component's own switch; see <see cref="ActiveInScene"/>.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!Destroyed && owner is { ActiveInScene: true }) TellActivity(value);
        }
    } = true;

    /// <summary>Switched on itself, as are its object and everything above that.</summary>
    public bool ActiveInScene => Enabled && !Destroyed && Object.ActiveInScene;

    public bool Destroyed { get; private set; }

    /// <summary>Rises in the order in which the scene was told of its components.</summary>
    internal int SceneNumber { get; set; }

    /// <summary>The scene has taken it from those that wait for their start step.</summary>
    internal bool Started { get; set; }

    /// <summary>Components with a lower number take their frame step first, whatever the order in which they were added.</summary>
    public virtual int StepOrder => 0;

    /// <summary>Runs a routine a piece at a time, from one frame to the next, until it ends, is stopped or its component goes.</summary>
    public Routine StartTask(IEnumerable<Wait> routine)
    {
        var task = new Routine(routine, GetType().Name);
        if (Destroyed)
        {
            task.Stop();
            return task;
        }
        tasks ??= [];
        tasks.RemoveAll(t => !t.Running);
        tasks.Add(task);
        Object.Scene.Tasks.Start(task);
        return task;
    }

    /// <summary>Takes a step after so many scaled seconds, unless the component is gone by then. The same step may wait several times.</summary>
    public void CallLater(Action step, float seconds)
    {
        if (!Destroyed) Object.Scene.Calls.Add(this, step, Host.Clock.Time + seconds);
    }

    /// <summary>Forgets one step that waits, or all of them.</summary>
    public void CancelCalls(Action? step = null) => Object.Scene.Calls.Cancel(this, step);

    /// <summary>Goes away alone, at the end of the frame; its object stays.</summary>
    public void Destroy()
    {
        if (!Destroyed) Object.Scene.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (Destroyed) return;
        bool wasActive = ActiveInScene;
        // It is gone before it hears of it: whatever its last steps destroy, nothing comes back to it.
        Destroyed = true;
        Object.Detach(this);
        Object.Scene.Removed(this);
        if (wasActive) TellActivity(false);
        Guard(static c => c.OnDestroyed());
        foreach (Routine task in tasks?.ToArray() ?? []) task.Stop();
        Object.Scene.Calls.Cancel(this, null);
    }

    /// <summary>Runs inside the call that adds the component.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Runs once, before the first frame step, when the object is active.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnFrame() { }

    /// <summary>Every 0.02 s of game time.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>Called beside a rigid body, and beside a collider without one.</summary>
    protected internal virtual void OnContact(Contact contact) { }

    /// <summary>Called on the components beside a camera, each frame.</summary>
    protected internal virtual void OnBeforeRender(Camera camera) { }

    /// <summary>The camera has drawn all that is solid; what one sees through comes next, and shows what is drawn now.</summary>
    protected internal virtual void OnSolidDrawn(Camera camera) { }

    /// <inheritdoc cref="OnBeforeRender"/>
    protected internal virtual void OnAfterRender(Camera camera) { }

    /// <summary>A camera is about to draw the renderer beside this component.</summary>
    protected internal virtual void OnWillBeDrawn(Camera camera) { }

    /// <summary>Draws, and reads buttons, in one go, above what the cameras have drawn.</summary>
    protected internal virtual void OnGui(GuiPass gui) { }

    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnFocus(bool focused) { }

    protected internal virtual void OnQuit() { }

    /// <summary>Switched on again: the component, its object or something above that.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>One of them was switched off, or the component is going.</summary>
    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>
    /// After a copy was made: parts with what the template still uses. Fields that hold objects and components point to their
    /// twins already, as do the arrays and lists in them.
    /// </summary>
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
            Report(e);
        }
    }

    /// <inheritdoc cref="Guard(Action{Component})"/>
    internal void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Report(e);
        }
    }

    internal void Report(Exception e) => Host.Log.Error($"{GetType().Name} on {owner?.Name}: {e}", owner);
}
