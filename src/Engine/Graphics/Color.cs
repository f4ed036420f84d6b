using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A colour of four floats, 0 to 1, alpha not multiplied in. Values above 1 are allowed and brighten.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From 32 bits with red in the low byte and alpha in the high one.</summary>
    public static Color FromPacked(uint packed) => new(
        (packed & 0xFF) / 255f,
        (packed >> 8 & 0xFF) / 255f,
        (packed >> 16 & 0xFF) / 255f,
        (packed >> 24) / 255f);

    /// <summary>As 32 bits with red in the low byte; each channel truncated and kept within its byte.</summary>
    public uint ToPacked() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Color FromVector4(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    public Vector4 ToVector4() => new(R, G, B, A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t) => new(
        a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    private static uint Byte(float channel) => (uint)Math.Clamp((int)(channel * 255), 0, 255);
}
