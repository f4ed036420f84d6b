using System.Numerics;

namespace Lockwork.Engine.Scenes;

/// <summary>Where an object is, how it is turned and how large it is. Left-handed: x right, y up, z forward.</summary>
public sealed class Transform
{
    private const float Degree = MathF.PI / 180;

    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 localToWorld = Matrix4x4.Identity;
    private bool stale = true;

    /// <summary>The way back, made when first asked for in a pose: rays ask again and again.</summary>
    private Matrix4x4 worldToLocal;
    private bool hasWorldToLocal, isFlat;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    /// <summary>Set by every write, an animation's included; whoever reads it clears it.</summary>
    public bool Changed { get; set; } = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } p ? Vector3.Transform(value, p.WorldToLocal) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } p ? Quaternion.Normalize(p.Rotation * localRotation) : localRotation;
        set => LocalRotation = Parent is { } p ? Quaternion.Normalize(Quaternion.Inverse(p.Rotation) * value) : value;
    }

    /// <summary>The size in the world; only near the truth below turned parents that are stretched.</summary>
    public Vector3 WorldScale
    {
        get
        {
            Matrix4x4 turned = LocalToWorld * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rotation));
            return new Vector3(turned.M11, turned.M22, turned.M33);
        }
    }

    /// <summary>Degrees, 0 to 360, applied z, then x, then y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => ToEuler(localRotation);
        set => LocalRotation = FromEuler(value);
    }

    /// <inheritdoc cref="LocalEulerAngles"/>
    public Vector3 EulerAngles
    {
        get => ToEuler(Rotation);
        set => Rotation = FromEuler(value);
    }

    public Vector3 Right => DirectionToWorld(Vector3.UnitX);
    public Vector3 Up => DirectionToWorld(Vector3.UnitY);
    public Vector3 Forward => DirectionToWorld(Vector3.UnitZ);

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (stale)
            {
                Matrix4x4 local = Matrix4x4.CreateFromQuaternion(localRotation);
                local.M11 *= localScale.X; local.M12 *= localScale.X; local.M13 *= localScale.X;
                local.M21 *= localScale.Y; local.M22 *= localScale.Y; local.M23 *= localScale.Y;
                local.M31 *= localScale.Z; local.M32 *= localScale.Z; local.M33 *= localScale.Z;
                local.Translation = localPosition;
                localToWorld = Parent is { } p ? local * p.LocalToWorld : local;
                stale = false;
                hasWorldToLocal = false;
            }
            return ref localToWorld;
        }
    }

    private Matrix4x4 WorldToLocal => TryGetWorldToLocal(out Matrix4x4 toLocal) ? toLocal : Matrix4x4.Identity;

    private Transform? Parent => Object.Parent?.Transform;

    public static Quaternion FromEuler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    private static Vector3 ToEuler(Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        // Looking straight up or down, y and z turn about the same line: all of it is given to y.
        Vector3 radians = MathF.Abs(sinX) > 0.999999f
            ? new(MathF.CopySign(MathF.PI / 2, sinX), 2 * MathF.Atan2(q.Y, q.W), 0)
            : new(
                MathF.Asin(sinX),
                MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)));
        return new(Positive(radians.X), Positive(radians.Y), Positive(radians.Z));

        static float Positive(float angle)
        {
            float degrees = angle / Degree % 360;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    /// <summary>The rotation that turns z along the direction and y as near to up as that allows.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        Vector3 z = Vector3.Normalize(forward);
        Vector3 x = Vector3.Cross(up, z);
        x = x.LengthSquared() > 1e-12f ? Vector3.Normalize(x) : Vector3.Normalize(Vector3.Cross(AnythingBut(z), z));
        Vector3 y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));

        static Vector3 AnythingBut(Vector3 v) => MathF.Abs(v.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX;
    }

    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        localPosition = position;
        localRotation = rotation;
        localScale = scale;
        MarkMoved();
    }

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    private void LookAt(Vector3 target, Vector3 up)
    {
        Vector3 direction = target - Position;
        if (direction.LengthSquared() > 1e-12f) LocalRotation = LookRotation(DirectionToParent(direction), DirectionToParent(up));
    }

    /// <summary>Turns about one of the object's own axes.</summary>
    public void Rotate(Vector3 localAxis, float degrees) =>
        LocalRotation = Quaternion.Normalize(localRotation * Quaternion.CreateFromAxisAngle(localAxis, degrees * Degree));

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, LocalToWorld);
    public Vector3 PointToLocal(Vector3 point) => Vector3.Transform(point, WorldToLocal);

    /// <summary>Turned, and mirrored where what it lies under is, but not stretched.</summary>
    public Vector3 DirectionToWorld(Vector3 direction)
    {
        direction = Vector3.Transform(direction, localRotation);
        for (Transform? p = Parent; p != null; p = p.Parent) direction = Vector3.Transform(direction * p.Signs, p.localRotation);
        return direction;
    }

    /// <inheritdoc cref="DirectionToWorld"/>
    public Vector3 DirectionToLocal(Vector3 direction) => Vector3.Transform(DirectionToParent(direction), Quaternion.Inverse(localRotation));

    /// <summary>-1 along each axis that is mirrored.</summary>
    private Vector3 Signs => new(MathF.CopySign(1, localScale.X), MathF.CopySign(1, localScale.Y), MathF.CopySign(1, localScale.Z));

    private Vector3 DirectionToParent(Vector3 direction) => Parent is { } p ? p.DirectionToLocal(direction) * p.Signs : direction;

    /// <summary>False for an object that is flattened to nothing.</summary>
    internal bool TryGetWorldToLocal(out Matrix4x4 toLocal)
    {
        ref readonly Matrix4x4 toWorld = ref LocalToWorld;
        if (!hasWorldToLocal)
        {
            isFlat = !Matrix4x4.Invert(toWorld, out worldToLocal);
            hasWorldToLocal = true;
        }
        toLocal = worldToLocal;
        return !isFlat;
    }

    internal void MarkMoved()
    {
        Changed = true;
        MarkStale();
    }

    private void MarkStale()
    {
        if (stale) return;
        stale = true;
        IReadOnlyList<SceneObject> children = Object.Children;
        for (int i = 0; i < children.Count; i++) children[i].Transform.MarkStale();
    }
}
