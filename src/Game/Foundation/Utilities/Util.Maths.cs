using System.Numerics;

namespace Lockwork.Game.Foundation;

// Numbers, easing, bits and angles.
public static partial class Util
{
    /// <summary>Unlike <see cref="Math.Clamp(int, int, int)"/> it takes a minimum above the maximum: a value below the minimum gives the minimum.</summary>
    public static T Clamp<T>(T x, T min, T max) where T : INumber<T> => x < min ? min : x > max ? max : x;

    public static void ClampRef<T>(ref T x, T min, T max) where T : INumber<T> => x = Clamp(x, min, max);

    public static void RaiseTo<T>(ref T x, T atLeast) where T : INumber<T>
    {
        if (atLeast > x) x = atLeast;
    }

    public static void LowerTo<T>(ref T x, T atMost) where T : INumber<T>
    {
        if (atMost < x) x = atMost;
    }

    public static T Min3<T>(T a, T b, T c) where T : INumber<T> => T.Min(a, T.Min(b, c));

    public static T Max3<T>(T a, T b, T c) where T : INumber<T> => T.Max(a, T.Max(b, c));

    /// <summary>Both ends count as inside.</summary>
    public static bool InRange<T>(T x, T min, T max) where T : INumber<T> => min <= x && x <= max;

    public static bool OutOfRange<T>(T x, T min, T max) where T : INumber<T> => x < min || x > max;

    private static bool WithinAbs<T>(T x, T limit) where T : INumber<T> => -limit <= x && x <= limit;

    public static bool NearlyEqual<T>(T a, T b, T tolerance) where T : INumber<T> => WithinAbs(a - b, tolerance);

    /// <summary>The one that lies nearer to 0, with its own sign.</summary>
    public static float MinAbs(float a, float b) => MathF.Abs(b) < MathF.Abs(a) ? b : a;

    /// <summary>Whether two values point the same way and differ in size by less than the tolerance, as a part of the larger. 0 counts as positive.</summary>
    public static bool SameSignRatio(float a, float b, float tolerance)
    {
        if (a < 0 != b < 0) return false;
        float larger = MathF.Max(MathF.Abs(a), MathF.Abs(b));
        float smaller = MathF.Min(MathF.Abs(a), MathF.Abs(b));
        return larger <= 0.0001f || 1 - smaller / larger < tolerance;
    }

    /// <summary>t may lie outside 0 to 1.</summary>
    public static float Lerp(float a, float b, float t) => b * t + (1 - t) * a;

    /// <summary>From a over b, reached at one half, to c.</summary>
    public static float Lerp3(float a, float b, float c, float t) =>
        t < 0.5f ? Lerp(a, b, 2 * t) : Lerp(b, c, 2 * t - 1);

    /// <summary>Starts and ends slowly; t is kept within 0 to 1.</summary>
    public static float EaseInOut(float t)
    {
        if (t < 0) return 0;
        if (t < 0.5f) return 2 * t * t;
        float rest = 1 - MathF.Min(t, 1);
        return 1 - 2 * rest * rest;
    }

    /// <summary>A value that runs evenly from a to b, eased at both ends.</summary>
    public static float EaseBetween(float x, float a, float b)
    {
        if (WithinAbs(b - a, 0.000001f)) return x;
        Assert(InRange(x, a, b) || InRange(x, b, a));
        return a + (b - a) * EaseInOut((x - a) / (b - a));
    }

    /// <summary>Up from 0 to 1 at one half, and down again.</summary>
    public static float Triangle(float t) => 2 * t > 1 ? 2 - 2 * t : 2 * t;

    /// <summary>The nearest multiple of n; a tie goes to the even one.</summary>
    public static int DivideRound(float x, int n) => n * (int)Math.Round((double)x / n);

    /// <summary>Half and more go up, for positive values; of negative ones only the fraction is dropped.</summary>
    public static int RoundHalfUp(float x)
    {
        int whole = (int)x;
        return x - whole >= 0.5f ? whole + 1 : whole;
    }

    public static void SetBits<T>(ref T flags, T mask, bool on) where T : IBinaryInteger<T> =>
        flags = on ? flags | mask : flags & ~mask;

    /// <summary>Sets all bits of the mask unless all are set already; then clears them.</summary>
    public static void ToggleBits<T>(ref T flags, T mask) where T : IBinaryInteger<T> =>
        SetBits(ref flags, mask, (flags & mask) != mask);

    public static long MakeLong(int high, int low) => (long)high << 32 | (uint)low;

    public static void SplitLong(long value, out int high, out int low)
    {
        high = (int)(value >> 32);
        low = (int)value;
    }

    private const int PackedBias = 0xFFFFF;
    private const ulong PackedField = 0x1FFFFF;

    /// <summary>Three numbers of -1048575 to 1048576 as one key.</summary>
    public static ulong PackXYZ(int x, int y, int z) =>
        PackXYZUnsigned((uint)(x + PackedBias), (uint)(y + PackedBias), (uint)(z + PackedBias));

    public static void UnpackXYZ(ulong packed, out int x, out int y, out int z)
    {
        UnpackXYZUnsigned(packed, out uint ux, out uint uy, out uint uz);
        x = (int)ux - PackedBias;
        y = (int)uy - PackedBias;
        z = (int)uz - PackedBias;
    }

    /// <summary>Three numbers of 21 bits as one key.</summary>
    private static ulong PackXYZUnsigned(uint x, uint y, uint z) =>
        (x & PackedField) << 42 | (y & PackedField) << 21 | z & PackedField;

    private static void UnpackXYZUnsigned(ulong packed, out uint x, out uint y, out uint z)
    {
        x = (uint)(packed >> 42 & PackedField);
        y = (uint)(packed >> 21 & PackedField);
        z = (uint)(packed & PackedField);
    }

    /// <summary>Into -180 to 180 degrees.</summary>
    public static float WrapAngle180(float angle) => Wrap(angle, -180, 180);

    /// <summary>Into 0 to 360 degrees; 360 itself stays.</summary>
    public static float WrapAngle360(float angle) => Wrap(angle, 0, 360);

    /// <summary>Into -360 to 360 degrees, so that small turns keep their sense.</summary>
    public static float WrapAngle(float angle) => Wrap(angle, -360, 360);

    // Whole turns are taken off one by one, which keeps small angles exact. Far out a step may be
    // lost in the rounding and the loop would never end: such angles lose their turns at once.
    private static float Wrap(float angle, float min, float max)
    {
        if (!float.IsFinite(angle)) return 0;
        if (MathF.Abs(angle) > 36_000) angle %= 360;
        while (angle > max) angle -= 360;
        while (angle < min) angle += 360;
        return angle;
    }

    /// <summary>Brings two angles within half a turn of each other by whole turns: gives the new a, and changes b only where it must.</summary>
    public static float NearestAngle(float a, ref float b)
    {
        if (MathF.Abs(a - b) <= 180) return a;
        a = WrapAngle180(a);
        b = WrapAngle180(b);
        if (MathF.Abs(a - b) <= 180) return a;
        b = WrapAngle360(b);
        return WrapAngle360(a);
    }

    /// <summary>-180 to 180 degrees as 0 to 100.</summary>
    public static float AngleToPercent(float angle) => (angle + 180) * 100 / 360;

    public static float PercentToAngle(float percent) => (percent - 50) * 180 / 50;
}
