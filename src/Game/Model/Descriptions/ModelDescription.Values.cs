using System.Numerics;

namespace Lockwork.Game.Model;

// Values by their keys, with what a missing one gives.
public sealed partial class ModelDescription
{
    private int Int(string key, int missing = 0)
    {
        config.TryGetInt(key, ref missing);
        return missing;
    }

    private float Float(string key, float missing = 0)
    {
        config.TryGetFloat(key, ref missing);
        return Limit(missing);
    }

    private uint Hex(string key)
    {
        uint value = 0;
        config.TryGetHex(key, ref value);
        return value;
    }

    private Vector3 Vector(string key, Vector3 missing)
    {
        config.TryGetVector3(key, ref missing);
        return Vector3.Clamp(missing, new(-Most), new(Most));
    }

    private void ReadFloats(string key, float[] values)
    {
        config.TryGetFloats(key, values);
        foreach (ref float value in values.AsSpan()) value = Limit(value);
    }

    private static float Limit(float value) => Math.Clamp(value, -Most, Most);

    private string Text(string key) => config.TryGetString(key, out string text) ? text : "";
}
