namespace Lockwork.Engine.Input;

/// <summary>Which buttons or keys are held, and which of them changed in this frame.</summary>
internal sealed class Switches
{
    private readonly HashSet<int> held = [];
    private readonly HashSet<int> down = [];
    private readonly HashSet<int> up = [];

    public bool AnyChanged => down.Count + up.Count > 0;
    public bool AnyPressed => down.Count > 0;

    public bool IsHeld(int id) => held.Contains(id);
    public bool WentDown(int id) => down.Contains(id);
    public bool WentUp(int id) => up.Contains(id);
    public bool Changed(int id) => WentDown(id) || WentUp(id);

    public void BeginFrame()
    {
        down.Clear();
        up.Clear();
    }

    public void Press(int id)
    {
        if (held.Add(id)) down.Add(id);
    }

    public void Release(int id)
    {
        if (held.Remove(id)) up.Add(id);
    }

    /// <summary>No longer held, without having gone up.</summary>
    public void Forget(int id) => held.Remove(id);
}
