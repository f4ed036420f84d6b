namespace Lockwork.Game.ShootingRange;

/// <summary>Hears of it when a shot or an explosion meets its object, or anything below that.</summary>
public interface IHitReceiver
{
    void ApplyHit(int damage);
}

public static class Hits
{
    private static readonly List<IHitReceiver> receivers = [];

    /// <summary>Tells everybody on the object and on all above it.</summary>
    public static void Send(SceneObject hit, int damage)
    {
        receivers.Clear();
        for (SceneObject? thing = hit; thing != null; thing = thing.Parent)
            foreach (Component component in thing.Components)
                if (component is IHitReceiver receiver) receivers.Add(receiver);
        // Some of them destroy what they lie on.
        foreach (IHitReceiver receiver in receivers) receiver.ApplyHit(damage);
        receivers.Clear();
    }
}
