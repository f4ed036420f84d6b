using System.Numerics;

namespace Lockwork.Game.Foundation;

public enum TweenKind
{
    None = 0,
    Vector4 = 1,
    Vector3 = 2,
    Vector2 = 3,
    Float = 4,
    PackedColor = 5,
    Rotation = 6,
}

/// <summary>One value of every kind; only the tween's own kind counts.</summary>
public struct TweenValue
{
    /// <summary>Also a colour, or a rotation.</summary>
    public Vector4 Vec4;
    public Vector3 Vec3;
    public Vector2 Vec2;
    public float Number;
    public uint Packed;
}

/// <summary>How far a tween has come.</summary>
public sealed class TweenState
{
    public TweenValue From;
    public TweenValue To;
    public TweenValue Current;

    /// <summary>What the owner tells when the run has ended.</summary>
    public MessageSubId SubId = MessageSubId.None;

    /// <summary>Seconds since the delay ended.</summary>
    public float Elapsed;
    public float Duration;
    public TweenKind Kind;
    public TweenFlags Flags;
    public bool Done = true;

    internal TweenState Copy() => (TweenState)MemberwiseClone();
}

/// <summary>Takes a value from a start to an end. Its owner moves it on and reads it back.</summary>
public sealed class Tween(TweenFlags flags = TweenFlags.None)
{
    private const float RunUpPart = 0.2f;

    public TweenState State { get; private set; } = new() { Flags = flags };

    /// <summary>The owner's own; see <see cref="SetTag"/>.</summary>
    public long Tag { get; private set; }

    /// <summary>The owner's own: the GUI keeps the number of a dialog's button here.</summary>
    public int ResultValue { get; set; }

    private float DelayLeft { get; set; }

    /// <summary>Seconds, without the delay.</summary>
    public float TimeLeft => State.Done ? 0 : State.Duration - State.Elapsed;

    public void StartVector4(Vector4 from, Vector4 to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None)
    {
        State.From.Vec4 = from;
        State.To.Vec4 = to;
        Start(TweenKind.Vector4, duration, delay, subId);
    }

    public void StartVector3(Vector3 from, Vector3 to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None)
    {
        State.From.Vec3 = from;
        State.To.Vec3 = to;
        Start(TweenKind.Vector3, duration, delay, subId);
    }

    public void StartVector2(Vector2 from, Vector2 to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None)
    {
        State.From.Vec2 = from;
        State.To.Vec2 = to;
        Start(TweenKind.Vector2, duration, delay, subId);
    }

    public void StartFloats(float from, float to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None)
    {
        State.From.Number = from;
        State.To.Number = to;
        Start(TweenKind.Float, duration, delay, subId);
    }

    /// <summary>From where the value is now.</summary>
    public void StartFloat(float to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None) =>
        StartFloats(GetFloat(), to, duration, delay, subId);

    public void StartPacked(uint from, uint to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None)
    {
        State.From.Packed = from;
        State.To.Packed = to;
        Start(TweenKind.PackedColor, duration, delay, subId);
    }

    public void StartRotation(Quaternion from, Quaternion to, float duration, float delay = 0, MessageSubId subId = MessageSubId.None)
    {
        State.From.Vec4 = from.AsVector4();
        State.To.Vec4 = to.AsVector4();
        Start(TweenKind.Rotation, duration, delay, subId);
    }

    public void SetVector4(Vector4 value)
    {
        SetKind(TweenKind.Vector4);
        State.Current.Vec4 = value;
    }

    public void SetVector3(Vector3 value)
    {
        SetKind(TweenKind.Vector3);
        State.Current.Vec3 = value;
    }

    public void SetVector2(Vector2 value)
    {
        SetKind(TweenKind.Vector2);
        State.Current.Vec2 = value;
    }

    public void SetFloat(float value)
    {
        SetKind(TweenKind.Float);
        State.Current.Number = value;
    }

    /// <summary>Ends any run and leaves the value as it is.</summary>
    private void SetKind(TweenKind kind)
    {
        State.Done = true;
        State.Duration = State.Elapsed = 0;
        State.Kind = kind;
    }

    public Vector4 GetVector4() => State.Current.Vec4;
    public Quaternion GetRotation() => State.Current.Vec4.AsQuaternion();
    public Vector3 GetVector3() => State.Current.Vec3;
    public Vector2 GetVector2() => State.Current.Vec2;
    public float GetFloat() => State.Current.Number;
    public uint GetPacked() => State.Current.Packed;

    /// <summary>Moves on by so many seconds; true once the run has ended.</summary>
    public bool Advance(float seconds)
    {
        if (State.Done) return true;
        float progress = 0;
        if (DelayLeft > 0) DelayLeft -= seconds;
        else
        {
            State.Elapsed += seconds;
            State.Done = State.Elapsed > State.Duration;
            State.Elapsed = MathF.Min(State.Elapsed, State.Duration);
            progress = State.Duration > 0 ? State.Elapsed / State.Duration : 1;
        }
        SetCurrent(ShapeProgress(progress));
        return State.Done;
    }

    /// <summary>Ends the run; the value stays where it is.</summary>
    public void Complete()
    {
        if (State.Done) return;
        State.Done = true;
        State.Elapsed = State.Duration;
    }

    /// <summary>Keeps quiet about this sub-id at the end.</summary>
    public void ClearSubId(MessageSubId subId)
    {
        if (State.SubId == subId) State.SubId = MessageSubId.None;
    }

    public void SetTag(long tag)
    {
        Tag = tag;
        SetFlag(TweenFlags.Tagged, tag != 0);
    }

    public bool Has(TweenFlags flag) => (State.Flags & flag) != 0;

    public void SetFlag(TweenFlags flag, bool on) => State.Flags = on ? State.Flags | flag : State.Flags & ~flag;

    public Tween Clone()
    {
        var copy = (Tween)MemberwiseClone();
        copy.State = State.Copy();
        return copy;
    }

    private void Start(TweenKind kind, float duration, float delay, MessageSubId subId)
    {
        State.Done = false;
        State.Kind = kind;
        State.Duration = duration;
        State.SubId = subId;
        State.Elapsed = 0;
        DelayLeft = delay;
        SetFlag(TweenFlags.Delayed, delay > 0);
        Advance(0);
    }

    private float ShapeProgress(float progress)
    {
        if (Has(TweenFlags.ThereAndBack)) progress = Util.Triangle(progress);
        if (Has(TweenFlags.RunUp))
            progress = progress < RunUpPart ? 1 - progress / RunUpPart : (progress - RunUpPart) / (1 - RunUpPart);
        if (Has(TweenFlags.Reverse)) progress = 1 - progress;
        return Has(TweenFlags.EaseInOut) ? Util.EaseInOut(progress) : progress;
    }

    private void SetCurrent(float progress)
    {
        float inside = Math.Clamp(progress, 0, 1);
        switch (State.Kind)
        {
            case TweenKind.Vector4:
                State.Current.Vec4 = Vector4.Lerp(State.From.Vec4, State.To.Vec4, inside);
                break;
            case TweenKind.Vector3:
                State.Current.Vec3 = Vector3.Lerp(State.From.Vec3, State.To.Vec3, inside);
                break;
            case TweenKind.Vector2:
                State.Current.Vec2 = Vector2.Lerp(State.From.Vec2, State.To.Vec2, inside);
                break;
            case TweenKind.Float:
                State.Current.Number = Util.Lerp(State.From.Number, State.To.Number, progress);
                break;
            case TweenKind.PackedColor:
                State.Current.Packed = Util.LerpPacked(State.From.Packed, State.To.Packed, progress);
                break;
            case TweenKind.Rotation:
                State.Current.Vec4 = Quaternion.Slerp(State.From.Vec4.AsQuaternion(), State.To.Vec4.AsQuaternion(), progress).AsVector4();
                break;
        }
    }
}
