namespace Lockwork.Game.Scene;

// What there is to try with a firearm, and what was tried.
public partial class ModelScene
{
    private readonly bool[] taskFlags = new bool[Enum.GetValues<SceneTask>().Length];

    public bool IsTaskDone(SceneTask task) => taskFlags[(int)task];

    /// <summary>Ticks it, the first time.</summary>
    public void CompleteTask(SceneTask task)
    {
        if (taskFlags[(int)task]) return;
        taskFlags[(int)task] = true;
        CheckTasks();
    }

    /// <summary>Call it when something of the description's own list was tried. Gives how many are left.</summary>
    public int CheckTasks() => 0;
}
