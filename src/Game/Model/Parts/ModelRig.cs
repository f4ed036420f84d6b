namespace Lockwork.Game.Model;

/// <summary>An open model: finds its pieces, shows and marks them in groups, and moves them along its one clip.</summary>
public abstract partial class ModelRig : Component
{
    /// <summary>The index of what <see cref="FindNodeRenderer"/> found last; -1 when it found nothing.</summary>
    public int FoundIndex { get; private set; } = -1;

    /// <summary>Every mesh of the model.</summary>
    public MeshRenderer[] Renderers { get; private set; } = [];

    /// <summary>Empty until the parts are set up; so are the nodes.</summary>
    public ModelPart[] Parts { get; protected set; } = [];

    public ModelNode[] Nodes { get; protected set; } = [];

    /// <summary>The piece that carries the others.</summary>
    public MeshRenderer? RootRenderer { get; protected set; }

    public AnimationSet Animations { get; } = new();

    /// <summary>The console can have every picked object named.</summary>
    public ConsoleVariable? PickDebugSwitch { get; private set; }

    private ConsoleVariable? runDebugSwitch;

    public void InitRenderers()
    {
        Animations.Init(this);
        PickDebugSwitch = DevConsole.RegisterVariable("pick_names", ConsoleVariableType.Int, "0");
        runDebugSwitch = DevConsole.RegisterVariable("show_runs", ConsoleVariableType.Int, "0");
        Renderers = [.. Object.FindAll<MeshRenderer>()];
    }

    /// <summary>By the first word of its name, letter case aside. Names aren't unique: see <see cref="NodesNamed"/>.</summary>
    /// <param name="start">The index from which on to look.</param>
    public MeshRenderer? FindNodeRenderer(string name, int start = 0, bool logMiss = false)
    {
        int count = Nodes.Length > 0 ? Nodes.Length : Renderers.Length;
        for (int i = start; i < count; i++)
        {
            // Before there are nodes the full names count.
            string candidate = Nodes.Length > 0 ? Nodes[i].NodeName : Renderers[i].Object.Name;
            if (!candidate.Equals(name, StringComparison.OrdinalIgnoreCase)) continue;
            FoundIndex = i;
            return Nodes.Length > 0 ? Nodes[i].Renderer : Renderers[i];
        }
        if (start == 0 && logMiss) AppLog.LogError("The model has no node " + name);
        FoundIndex = -1;
        return null;
    }

    /// <summary>All nodes of a name. Other searches may go on meanwhile.</summary>
    public IEnumerable<ModelNode> NodesNamed(string name) =>
        Nodes.Where(node => node.IsNamed(name));

    /// <summary>Names from below the model down, joined by '|'; letter case counts, and only the first word of an object's name.</summary>
    public MeshRenderer? FindRendererByPath(string path)
    {
        SceneObject thing = Object;
        foreach (string name in path.Split('|'))
        {
            if (thing.Children.FirstOrDefault(child => Util.FirstWord(child.Name) == name) is not { } next)
            {
                string present = string.Join(", ", thing.Children.Select(child => child.Name));
                AppLog.LogError($"The model has no part {path}: nothing is named \"{name}\" among {present}");
                return null;
            }
            thing = next;
        }
        return thing.Get<MeshRenderer>();
    }

    /// <summary>A node may be several parts, one for each of its rows.</summary>
    public MeshRenderer? FindRendererByPartId(int id)
    {
        foreach (MeshRenderer renderer in Renderers)
        {
            IReadOnlyList<Component> components = renderer.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is ModelPart part && part.Id == id) return renderer;
        }
        return null;
    }

    /// <summary>One that was made after the model was set up. It is hidden until something shows it, and answers taps like the others.</summary>
    public virtual void AddNode(ModelNode node)
    {
        Nodes = [.. Nodes, node];
        Renderers = [.. Renderers, node.Renderer];
        node.SetVisible(false);
    }

    // Groups: each gives the number of nodes that it met.

    public int SetNodesVisible(string name, bool visible)
    {
        ModelNode.VisibilityChanges = 0;
        int count = 0;
        foreach (ModelNode node in Nodes)
        {
            if (!node.IsNamed(name)) continue;
            node.SetVisible(visible);
            count++;
        }
        return count;
    }

    /// <summary>Shows what is hidden and hides what is shown.</summary>
    /// <param name="show">Only shows.</param>
    public int ToggleNodesByName(string name, bool show) =>
        ForEach(NodesNamed(name), node => node.SetVisible(show || !node.Object.Active));

    public void SetVisibleByNamePrefix(string prefix, bool visible) =>
        ForEach(Nodes.Where(node => node.Object.Name.StartsWith(prefix, StringComparison.Ordinal)), node => node.SetVisible(visible));

    /// <param name="recursive">What lies below the nodes counts too.</param>
    public int SetFlagOnNodes(string name, NodeFlags flag, bool on, bool recursive) =>
        NodesNamed(name).Sum(node => node.SetStateFlag(flag, on, recursive));

    /// <param name="contains">Anywhere in the object's name; else at its start.</param>
    public int SetFlagByName(string text, NodeFlags flag, bool on, bool contains) => ForEach(
        Renderers.Where(renderer => contains ? renderer.Object.Name.Contains(text) : renderer.Object.Name.StartsWith(text, StringComparison.Ordinal))
            .Select(renderer => renderer.Object.Get<ModelNode>()).OfType<ModelNode>(),
        node => node.SetStateFlag(flag, on));

    /// <param name="mask">Only nodes with any of these flags; null for all.</param>
    public void SetFlagOnAllNodes(NodeFlags flag, bool on, NodeFlags? mask = null) =>
        ForEach(Nodes.Where(node => mask is not { } flags || node.HasStateFlag(flags)), node => node.SetStateFlag(flag, on));

    /// <summary>The model is closed; its objects go next.</summary>
    public virtual void Release()
    {
        foreach (ModelNode node in Nodes) node.Release();
        Animations.Release();
        Runs.Clear();
        CurrentRun = null;
        MessageTarget = null;
        RootRenderer = null;
        (Parts, Nodes, Renderers) = ([], [], []);
    }

    private static int ForEach(IEnumerable<ModelNode> nodes, Action<ModelNode> change)
    {
        int count = 0;
        foreach (ModelNode node in nodes)
        {
            change(node);
            count++;
        }
        return count;
    }
}
