using System.Reflection;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

/// <summary>Every object there is, and the order in which their components take their steps.</summary>
public sealed class Scene
{
    private static readonly Dictionary<Type, Steps> StepsOfTypes = [];

    private readonly List<SceneObject> objects = [];
    private readonly List<Component> components = [];

    // Whoever goes while these are walked through leaves a gap, which is closed afterwards.
    private readonly List<Component?> starting = [];
    private readonly List<Component?> stepping = [];
    private readonly List<Component?> fixedStepping = [];
    private readonly List<Component?> showing = [];
    private readonly List<object> leaving = [];
    private readonly List<Camera> cameras = [];
    private int lastNumber;

    [Flags]
    private enum Steps { None = 0, Frame = 1, Fixed = 2, Gui = 4 }

    /// <summary>The objects without a parent.</summary>
    internal List<SceneObject> Roots { get; } = [];

    /// <summary>All objects, inactive ones too, in the order of their creation.</summary>
    public IReadOnlyList<SceneObject> Objects => objects;

    public IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>The camera that shows the world, as against the one of the GUI. Whoever sets the scene up says which.</summary>
    public Camera? MainCamera { get; set; }

    /// <summary>All around, for cameras that clear to <see cref="ClearMode.Sky"/>; null shows their colour.</summary>
    public Material? Sky { get; set; }

    /// <summary>The camera that is drawing right now.</summary>
    public Camera? CurrentCamera { get; internal set; }

    internal List<MeshRenderer> Renderers { get; } = [];

    internal List<Light> Lights { get; } = [];

    internal TaskList Tasks { get; } = new();

    internal DelayedCalls Calls { get; } = new();

    /// <summary>What levels may hold; the game lists it.</summary>
    public LevelParts LevelParts { get; } = new();

    /// <summary>The level whose objects are being made.</summary>
    internal Level? Filling { get; set; }

    /// <summary>No more objects.</summary>
    internal bool Closing { get; private set; }

    /// <summary>The first object of this name, inactive ones too.</summary>
    public SceneObject? Find(string name)
    {
        foreach (SceneObject o in objects)
            if (o.Name == name) return o;
        return null;
    }

    /// <summary>Adds a level to what is there. Null, a logged line, and nothing is added, when anything in its text is wrong.</summary>
    public Level? Load(AssetArchive archive, string name) => Level.Load(this, archive, name);

    internal void Added(SceneObject o) => objects.Add(o);

    internal void Removed(SceneObject o) => Remove(objects, o, static o => o.Id);

    internal void Added(Component component)
    {
        component.SceneNumber = ++lastNumber;
        component.Started = false;
        components.Add(component);
        starting.Add(component);
        if (component is Camera camera) cameras.Add(camera);
        else if (component is MeshRenderer renderer) Renderers.Add(renderer);
        else if (component is Light light) Lights.Add(light);
    }

    internal void Removed(Component component)
    {
        Remove(components, component, static c => c.SceneNumber);
        if (component is Camera camera)
        {
            cameras.Remove(camera);
            if (MainCamera == camera) MainCamera = null;
        }
        else if (component is MeshRenderer renderer) Remove(Renderers, renderer, static r => r.SceneNumber);
        else if (component is Light light) Lights.Remove(light);
        if (!component.Started)
        {
            LeaveGap(starting);
            return;
        }
        Steps steps = StepsOf(component.GetType());
        if ((steps & Steps.Frame) != 0) LeaveGap(stepping);
        if ((steps & Steps.Fixed) != 0) LeaveGap(fixedStepping);
        if ((steps & Steps.Gui) != 0) LeaveGap(showing);

        void LeaveGap(List<Component?> list)
        {
            int at = list.LastIndexOf(component);
            if (at >= 0) list[at] = null;
        }
    }

    internal void DestroyLater(object thing) => leaving.Add(thing);

    /// <summary>Start steps that are due, then every frame step, then the tasks that waited for this frame.</summary>
    internal void StepFrame()
    {
        StartNewOnes();
        Calls.Run(Host.Clock.Time);
        for (int i = 0; i < stepping.Count; i++)
            if (stepping[i] is { ActiveInScene: true } component) component.Guard(static c => c.OnFrame());
        stepping.RemoveAll(static c => c == null);
        Tasks.Resume(endOfFrame: false);
    }

    internal void StepFixed()
    {
        StartNewOnes();
        for (int i = 0; i < fixedStepping.Count; i++)
            if (fixedStepping[i] is { ActiveInScene: true } component) component.Guard(static c => c.OnFixedStep());
        fixedStepping.RemoveAll(static c => c == null);
    }

    internal void Show(GuiPass gui)
    {
        for (int i = 0; i < showing.Count; i++)
        {
            if (showing[i] is not { ActiveInScene: true } component) continue;
            try
            {
                component.OnGui(gui);
            }
            catch (Exception e)
            {
                component.Report(e);
            }
        }
        showing.RemoveAll(static c => c == null);
    }

    /// <summary>What was destroyed during the frame goes now.</summary>
    internal void EndFrame()
    {
        for (int i = 0; i < leaving.Count; i++)
        {
            if (leaving[i] is SceneObject o) o.DestroyNow();
            else ((Component)leaving[i]).DestroyNow();
        }
        leaving.Clear();
    }

    /// <summary>Pause, focus and quit reach every component.</summary>
    internal void Tell(Action<Component> message)
    {
        foreach (Component component in components.ToArray())
            if (!component.Destroyed) component.Guard(message);
    }

    /// <summary>The end of the host: everything goes, so that clean-ups run.</summary>
    internal void Close()
    {
        Closing = true;
        while (Roots.Count > 0) Roots[^1].DestroyNow();
    }

    private void StartNewOnes()
    {
        for (int i = 0; i < starting.Count; i++)
        {
            if (starting[i] is not { Object.ActiveInScene: true } component) continue;
            starting[i] = null;
            component.Started = true;
            Steps steps = StepsOf(component.GetType());
            if ((steps & Steps.Frame) != 0) Insert(stepping, component);
            if ((steps & Steps.Fixed) != 0) Insert(fixedStepping, component);
            if ((steps & Steps.Gui) != 0) Insert(showing, component);
            component.Guard(static c => c.OnStart());
        }
        starting.RemoveAll(static c => c == null);
    }

    /// <summary>The list is in the order of the numbers. Levels let thousands go at once.</summary>
    private static void Remove<T>(List<T> list, T thing, Func<T, int> numberOf) where T : class
    {
        int number = numberOf(thing), low = 0, high = list.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (numberOf(list[middle]) < number) low = middle + 1;
            else high = middle;
        }
        if (low < list.Count && list[low] == thing) list.RemoveAt(low);
    }

    private static void Insert(List<Component?> list, Component component)
    {
        int at = list.Count;
        while (at > 0 && !(list[at - 1]?.StepOrder <= component.StepOrder)) at--;
        list.Insert(at, component);
    }

    private static Steps StepsOf(Type type)
    {
        lock (StepsOfTypes)
        {
            if (StepsOfTypes.TryGetValue(type, out Steps steps)) return steps;
            steps = (Overrides(nameof(Component.OnFrame)) ? Steps.Frame : 0)
                | (Overrides(nameof(Component.OnFixedStep)) ? Steps.Fixed : 0)
                | (Overrides(nameof(Component.OnGui)) ? Steps.Gui : 0);
            StepsOfTypes.Add(type, steps);
            return steps;
        }

        bool Overrides(string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }
}
