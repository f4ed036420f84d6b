using System.Numerics;
using System.Runtime.Intrinsics;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>A colour in 64 bits, each channel from 0 to just below 4, so that colours can brighten.</summary>
internal readonly record struct PackedTint
{
    /// <summary>What stands for 1; the shaders divide by it.</summary>
    private const float One = 16384;

    private readonly uint redGreen;
    private readonly uint blueAlpha;

    public PackedTint(Color color) : this(color.ToVector4()) { }

    public PackedTint(Vector4 color)
    {
        Vector4 scaled = Vector4.Clamp(color * One, Vector4.Zero, new Vector4(ushort.MaxValue)) + new Vector4(0.5f);
        Vector128<uint> channels = Vector128.ConvertToInt32(scaled.AsVector128()).AsUInt32();
        redGreen = channels[0] | channels[1] << 16;
        blueAlpha = channels[2] | channels[3] << 16;
    }

    public static PackedTint White { get; } = new(Vector4.One);
}
