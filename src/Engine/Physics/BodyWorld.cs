using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Scenes;
using Body = Jitter2.Dynamics.RigidBody;

namespace Lockwork.Engine.Physics;

/// <summary>Moves the rigid bodies. It sleeps while none of them can move by itself.</summary>
internal sealed class BodyWorld(List<Collider> colliders) : IBroadPhaseFilter
{
    /// <summary>Seconds.</summary>
    public const float Step = 0.02f;

    private readonly List<RigidBody> bodies = [];

    /// <summary>Colliders that never move, each as a body of its own.</summary>
    private readonly Dictionary<Collider, Body> still = [];
    private readonly List<(SceneObject A, SceneObject B, Vector3 Point, Vector3 Normal)> contacts = [];
    private World? world;

    public void Add(RigidBody body) => bodies.Add(body);

    public void Remove(RigidBody body)
    {
        bodies.Remove(body);
        TakeOut(body);
    }

    /// <summary>It was switched off: it is in nobody's way, and stands still when it comes back.</summary>
    public void TakeOut(RigidBody body)
    {
        if (body.Inner == null) return;
        world!.Remove(body.Inner);
        body.Inner = null;
        body.Velocity = default;
    }

    /// <inheritdoc cref="TakeOut"/>
    public void TakeOut(Collider collider)
    {
        if (still.Remove(collider, out Body? body)) world!.Remove(body);
    }

    /// <summary>It moves in another way from now on.</summary>
    public void Changed(RigidBody body)
    {
        if (body.Inner == null) return;
        SetMotion(body, body.Inner);
        if (body.IsKinematic) body.Inner.Velocity = default;
    }

    public void StepFixed()
    {
        if (!bodies.Exists(static body => !body.IsKinematic && body.ActiveInScene)) return;
        world ??= new World { BroadPhaseFilter = this };
        Follow();
        world.Step(Step, multiThread: false);
        foreach (RigidBody body in bodies)
        {
            if (body.IsKinematic || body.Inner == null) continue;
            body.Transform.Position = body.Inner.Position;
            if (!body.IsTurningFrozen) body.Transform.Rotation = Turned(body.Inner.Orientation);
        }
        Tell();
    }

    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        if (a is not RigidBodyShape { RigidBody: { } first } || b is not RigidBodyShape { RigidBody: { } second } || first == second) return false;
        return !Ignores(first, second) && !Ignores(second, first);

        static bool Ignores(Body one, Body other)
        {
            if (one.Tag is not SceneObject own || own.Get<RigidBody>() is not { Ignored.Count: > 0 } body) return false;
            for (var thing = other.Tag as SceneObject; thing != null; thing = thing.Parent)
                if (body.Ignored.Contains(thing)) return true;
            return false;
        }
    }

    /// <summary>New bodies come in, and those that others move are put where they are now.</summary>
    private void Follow()
    {
        foreach (Collider collider in colliders)
        {
            if (still.ContainsKey(collider) || !collider.ActiveInScene || collider.Object.FindUp<RigidBody>() != null) continue;
            Body body = Make(collider.Object, [collider], isStill: true);
            body.MotionType = MotionType.Static;
            still.Add(collider, body);
        }
        foreach (RigidBody body in bodies)
        {
            if (!body.ActiveInScene) continue;
            if (body.Inner == null) Make(body);
            else if (body.IsKinematic)
            {
                body.Inner.Position = body.Transform.Position;
                body.Inner.Orientation = Turned(body.Transform.Rotation);
            }
        }
    }

    private void Make(RigidBody body)
    {
        Vector3 velocity = body.Velocity;
        Body inner = Make(body.Object, body.Object.FindAll<Collider>(includeInactive: false), isStill: false);
        SetMotion(body, inner);
        if (!body.IsKinematic) inner.Velocity = velocity;
        inner.EnableCcd = body.IsFast;
        inner.BeginCollide += Note;
        body.Inner = inner;
    }

    private static void SetMotion(RigidBody body, Body inner)
    {
        inner.MotionType = body.IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (!body.IsKinematic && inner.Shapes.Count > 0) inner.SetMassInertia(body.Mass);
    }

    /// <summary>Each collider as the box around it, as large as it is in the world now; what never moves by its own triangles.</summary>
    private Body Make(SceneObject thing, List<Collider> parts, bool isStill)
    {
        Body body = world!.CreateRigidBody();
        body.Tag = thing;
        body.Position = thing.Transform.Position;
        body.Orientation = Turned(thing.Transform.Rotation);
        Matrix4x4 fromWorld = Matrix4x4.CreateTranslation(-thing.Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(thing.Transform.Rotation));
        foreach (Collider part in parts)
        {
            if (isStill && part is MeshCollider { Mesh: { Readable: true } mesh })
            {
                AddTriangles(body, mesh, part.Transform.LocalToWorld * fromWorld);
                continue;
            }
            Bounds box = part.LocalBounds.Transform(part.Transform.LocalToWorld * fromWorld);
            Vector3 size = Vector3.Max(box.Size, new Vector3(0.01f));
            body.AddShape(new TransformedShape(new BoxShape(size.X, size.Y, size.Z), box.Centre));
        }
        return body;
    }

    private static void AddTriangles(Body body, Mesh mesh, in Matrix4x4 place)
    {
        var corners = new JVector[mesh.VertexCount];
        for (int i = 0; i < corners.Length; i++) corners[i] = Vector3.Transform(mesh.Vertices[i], place);
        var triangles = new TriangleMesh(corners, mesh.Triangles, true);
        body.AddShapes(TriangleShape.CreateAllShapes(triangles));
    }

    /// <summary>Inside the step: who hears of it may destroy bodies, and has to wait.</summary>
    private void Note(Arbiter arbiter)
    {
        ref ContactData data = ref arbiter.Handle.Data;
        Vector3 point = arbiter.Body1.Position + data.Contact0.RelativePosition1;
        contacts.Add(((SceneObject)arbiter.Body1.Tag!, (SceneObject)arbiter.Body2.Tag!, point, data.Contact0.Normal));
    }

    private void Tell()
    {
        for (int i = 0; i < contacts.Count; i++)
        {
            (SceneObject a, SceneObject b, Vector3 point, Vector3 normal) = contacts[i];
            // Both bodies note it.
            if (contacts.FindIndex(c => c.A == a && c.B == b || c.A == b && c.B == a) < i) continue;
            Tell(a, b, point, normal);
            Tell(b, a, point, normal);
        }
        contacts.Clear();
    }

    private static void Tell(SceneObject thing, SceneObject other, Vector3 point, Vector3 normal)
    {
        if (thing.Destroyed) return;
        if (Vector3.Dot(normal, thing.Transform.Position - point) < 0) normal = -normal;
        var contact = new Contact(other, point, normal);
        foreach (Component component in thing.Components.ToArray())
            if (component.ActiveInScene) component.Guard(c => c.OnContact(contact));
    }

    private static JQuaternion Turned(Quaternion q) => new(q.X, q.Y, q.Z, q.W);

    private static Quaternion Turned(JQuaternion q) => new(q.X, q.Y, q.Z, q.W);
}
