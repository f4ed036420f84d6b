using System.Numerics;

namespace Lockwork.Game.ShootingRange;

/// <summary>Hears of it when a shot or an explosion meets its object, or anything below that.</summary>
public interface IHitReceiver
{
    void ApplyHit(int damage);
}

/// <summary>What a hit does to all that it meets.</summary>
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

    /// <summary>Of a hole or a burst on a surface: its up is the surface's normal.</summary>
    public static Quaternion TurnOn(Vector3 normal)
    {
        Vector3 across = MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY;
        return Transform.LookRotation(Vector3.Cross(across, normal), normal);
    }
}
