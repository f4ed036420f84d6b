using System.Numerics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Body = Jitter2.Dynamics.RigidBody;

namespace Lockwork.Engine.Physics;

/// <summary>Lets an object with the colliders on it and below it fall, be pushed and touch others.</summary>
public sealed class RigidBody : Component
{
    private Vector3 velocity;

    /// <summary>Kilograms.</summary>
    [SceneData] public float Mass { get; set; } = 1;

    /// <summary>Goes where its object is put, and pushes others out of its way.</summary>
    [SceneData]
    public bool IsKinematic
    {
        get;
        set
        {
            field = value;
            Host.Physics.Bodies.Changed(this);
        }
    }

    [SceneData] public bool IsTurningFrozen { get; set; }

    /// <summary>So fast that it would pass through things from one step to the next.</summary>
    [SceneData] public bool IsFast { get; set; }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity
    {
        get => Inner != null ? (Vector3)Inner.Velocity : velocity;
        set
        {
            velocity = value;
            if (Inner != null && !IsKinematic) Inner.Velocity = value;
        }
    }

    /// <summary>Null until the first fixed step.</summary>
    internal Body? Inner { get; set; }

    internal HashSet<SceneObject> Ignored { get; } = [];

    /// <summary>For the length of one fixed step.</summary>
    public void Push(Vector3 force, Vector3 point)
    {
        if (IsKinematic) return;
        Vector3 impulse = force * BodyWorld.Step;
        if (Inner != null) Inner.ApplyImpulse(impulse, point, true);
        else velocity += impulse / Mass;
    }

    /// <summary>Pushes away from a point; weaker with the distance, and not at all beyond the radius.</summary>
    public void Explode(float power, Vector3 centre, float radius)
    {
        Vector3 away = Transform.Position - centre;
        float distance = away.Length();
        if (distance < radius) Push((distance > 1e-4f ? away / distance : Vector3.UnitY) * (power * (1 - distance / radius)), Transform.Position);
    }

    /// <summary>Passes through this object, and all that lies below it.</summary>
    public void Ignore(SceneObject other) => Ignored.Add(other);

    protected internal override void OnCreated() => Host.Physics.Bodies.Add(this);

    protected internal override void OnDisabled() => Host.Physics.Bodies.TakeOut(this);

    protected internal override void OnDestroyed() => Host.Physics.Bodies.Remove(this);
}
