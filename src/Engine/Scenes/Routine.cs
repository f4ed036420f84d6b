using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

/// <summary>A routine that runs a piece at a time. Stopping it runs its clean-up, as its end does.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> routine;
    private readonly string owner;
    private Wait wait;
    private int lastFrame = -1;
    private bool inside;

    internal Routine(IEnumerable<Wait> routine, string owner)
    {
        this.routine = routine.GetEnumerator();
        this.owner = owner;
    }

    public bool Running { get; private set; } = true;

    public void Stop()
    {
        if (!Running) return;
        Running = false;
        // A routine that stops itself is cleaned up when its piece has ended.
        if (!inside) CleanUp();
    }

    internal bool IsAtEndOfFrame => Running && wait.AtEndOfFrame;

    internal void Resume(bool endOfFrame)
    {
        if (!Running || wait.AtEndOfFrame != endOfFrame) return;
        // Started in this very frame, it has had its piece.
        if (!endOfFrame && lastFrame == Host.Clock.Frame) return;
        inside = true;
        try
        {
            if (!wait.IsOver) return;
            lastFrame = Host.Clock.Frame;
            do
            {
                if (routine.MoveNext()) wait = routine.Current;
                else Running = false;
            }
            while (Running && wait.IsNone);
        }
        catch (Exception e)
        {
            Running = false;
            Host.Log.Error($"A task of {owner}: {e}");
        }
        finally
        {
            inside = false;
            if (!Running) CleanUp();
        }
    }

    private void CleanUp()
    {
        try
        {
            routine.Dispose();
        }
        catch (Exception e)
        {
            Host.Log.Error($"The end of a task of {owner}: {e}");
        }
    }
}

/// <summary>The running tasks of a scene, in the order in which they were started.</summary>
internal sealed class TaskList
{
    private readonly List<Routine> tasks = [];

    public bool AnyAtEndOfFrame
    {
        get
        {
            foreach (Routine task in tasks)
                if (task.IsAtEndOfFrame) return true;
            return false;
        }
    }

    /// <summary>The first piece runs at once, inside the call.</summary>
    public void Start(Routine task)
    {
        task.Resume(false);
        if (task.Running) tasks.Add(task);
    }

    public void Resume(bool endOfFrame)
    {
        // Tasks started on the way wait for the next round.
        int count = tasks.Count;
        for (int i = 0; i < count; i++) tasks[i].Resume(endOfFrame);
        tasks.RemoveAll(static t => !t.Running);
    }
}
