namespace Lockwork.Game.Model;

/// <summary>The tasks that the scene steps in each frame until they are done.</summary>
public sealed class NamedFlagList
{
    private readonly List<FrameTask> tasks = [];

    public static NamedFlagList Instance { get; } = new();

    public void Add(FrameTask task) => tasks.Add(task);

    public void Remove(FrameTask task) => tasks.Remove(task);

    public FrameTask? Find(string name) => tasks.Find(task => task.Name == name);

    public void StepAll()
    {
        // A task may start others, or end all of them with the activity that they belong to.
        for (int i = 0; i < tasks.Count;)
        {
            FrameTask task = tasks[i];
            if (task.Step()) tasks.Remove(task);
            if (i < tasks.Count && tasks[i] == task) i++;
        }
    }

    public void Clear() => tasks.Clear();
}
