using System.Globalization;
using System.Numerics;

namespace Lockwork.Game.Model;

/// <summary>A view of the model to return to. Its text is stored with paint jobs.</summary>
public sealed class ViewPose
{
    public Vector3 Target;

    // Degrees.
    public float Yaw, Pitch;
    public float Distance = 10;

    private static OrbitCamera? Current => ViewerCamera.Instance?.Orbit;

    public static ViewPose FromCamera(OrbitCamera camera)
    {
        var pose = new ViewPose();
        pose.CopyFrom(camera);
        return pose;
    }

    public void CopyFrom(OrbitCamera camera) =>
        (Target, Yaw, Pitch, Distance) = (camera.Target, camera.Yaw, camera.Pitch, camera.Distance);

    /// <summary>From the 3D view, as it is now.</summary>
    public void CaptureCurrent()
    {
        if (Current is { } camera) CopyFrom(camera);
    }

    public void ApplyCurrent() => Current?.SetPose(this);

    public void MoveCurrentTo(float duration) => Current?.TweenToPose(this, duration);

    /// <summary>Six numbers with a blank between them: yaw, pitch, distance, target.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Yaw} {Pitch} {Distance} {Util.Vector3ToText(Target)}");

    /// <summary>Reads the text back, number by number up to the first that is none. More than six are fine.</summary>
    public bool Parse(string text)
    {
        string[] fields = text.Split(Util.FieldSeparator);
        return fields.Length >= 6
            && Read(0, ref Yaw) && Read(1, ref Pitch) && Read(2, ref Distance)
            && Read(3, ref Target.X) && Read(4, ref Target.Y) && Read(5, ref Target.Z);

        // From an infinite place no view would come back.
        bool Read(int field, ref float value)
        {
            if (!Util.TryParseFloat(fields[field], out float number) || !float.IsFinite(number)) return false;
            value = number;
            return true;
        }
    }
}
