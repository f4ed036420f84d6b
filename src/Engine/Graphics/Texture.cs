using System.Numerics;

namespace Lockwork.Engine.Graphics;

/// <summary>A picture that can be drawn. Pixels are packed colours with red in the low byte; row 0 is the bottom one.</summary>
public class Texture : IDisposable
{
    /// <param name="mipmaps">Keeps smaller copies, for pictures that are drawn much smaller than they are.</param>
    /// <param name="repeat">Goes on with its other side beyond an edge, instead of stretching the last line.</param>
    public Texture(int width, int height, bool mipmaps = false, bool repeat = false) => throw new NotImplementedException();

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }
    public bool Mipmaps { get; }
    public bool Repeat { get; set; }

    /// <summary>One white pixel: what drawing uses where there is no texture.</summary>
    public static Texture White => throw new NotImplementedException();

    /// <summary>From the bytes of a PNG, JPEG or BMP file; null when they are damaged.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, bool mipmaps = false, bool repeat = false) => throw new NotImplementedException();

    /// <summary>Row after row from the bottom, for reading and writing; call <see cref="Apply"/> to show what was written.</summary>
    public Span<uint> Pixels => throw new NotImplementedException();

    public uint GetPixel(int x, int y) => throw new NotImplementedException();
    public void SetPixel(int x, int y, uint color) => throw new NotImplementedException();

    /// <summary>The colour between pixels, at texture coordinates.</summary>
    public Color Sample(Vector2 uv) => throw new NotImplementedException();

    /// <summary>Hands changed pixels to the graphics card before the next drawing.</summary>
    public void Apply() => throw new NotImplementedException();

    public byte[] EncodePng() => throw new NotImplementedException();

    /// <param name="quality">1 to 100.</param>
    public byte[] EncodeJpeg(int quality) => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
