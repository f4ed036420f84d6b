namespace Lockwork.Game.Model;

/// <summary>Everything that flies off the open model at the moment.</summary>
public sealed class MeshGhostRegistry
{
    private readonly List<MeshGhost> ghosts = [];

    public static MeshGhostRegistry Instance { get; } = new();

    public IReadOnlyList<MeshGhost> Ghosts => ghosts;

    /// <summary>Of a tilted model the ghost's start and flight are given in the model's own space.</summary>
    public void Add(MeshGhost ghost)
    {
        if (ModelScene.Instance is { } scene && scene.Transform.EulerAngles.X != 0)
        {
            ghost.StartPoint = scene.Transform.PointToWorld(ghost.StartPoint);
            ghost.Velocity = scene.Transform.DirectionToWorld(ghost.Velocity);
        }
        ghosts.Add(ghost);
    }

    public MeshGhost? Find(string name) => ghosts.Find(ghost => ghost.Name == name);

    public void SetStateByPrefix(string prefix, bool visible)
    {
        foreach (MeshGhost ghost in ghosts)
            if (ghost.Name.StartsWith(prefix, StringComparison.Ordinal)) ghost.Visible = visible;
    }

    /// <param name="time">By the scene's clock.</param>
    public void DrawAll(bool removeFinished, double time)
    {
        for (int i = 0; i < ghosts.Count;)
        {
            if (ghosts[i].Draw(time) && removeFinished) ghosts.RemoveAt(i);
            else i++;
        }
    }

    public void Clear() => ghosts.Clear();
}
