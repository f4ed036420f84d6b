namespace Lockwork.Engine.Scenes;

/// <summary>Steps that components have asked for at a later moment of the game.</summary>
internal sealed class DelayedCalls
{
    /// <summary>The next one first; those of one moment in the order in which they were asked for.</summary>
    private readonly List<(Component Caller, Action Step, double Due)> waiting = [];

    public void Add(Component caller, Action step, double due)
    {
        int at = waiting.Count;
        while (at > 0 && waiting[at - 1].Due > due) at--;
        waiting.Insert(at, (caller, step, due));
    }

    /// <param name="step">Null is all that the component waits for.</param>
    public void Cancel(Component caller, Action? step) =>
        waiting.RemoveAll(call => call.Caller == caller && (step == null || call.Step == step));

    public void Run(double now)
    {
        while (waiting.Count > 0 && waiting[0].Due <= now)
        {
            (Component caller, Action step, _) = waiting[0];
            waiting.RemoveAt(0);
            caller.Guard(step);
        }
    }
}
