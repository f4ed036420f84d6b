using System.Numerics;
using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Platform;
using SkiaSharp;

namespace Lockwork.Engine.Graphics;

/// <summary>A picture that can be drawn. Pixels are packed colours with red in the low byte; row 0 is the bottom one.</summary>
public class Texture : IDisposable
{
    /// <summary>Beyond this, a file that promises a picture is refused before memory is taken for it.</summary>
    private const int MostPixelsDecoded = 1 << 26;

    /// <summary>No file packs more pixels into a byte: one that promises more was cut off.</summary>
    private const long MostPixelsInByte = 8 * 1032;

    private uint[]? pixels;
    private uint[]? smaller;
    private bool readable = true;
    private CardTexture? onCard;

    /// <summary>What the card draws with in place of the own pixels, and the part of it that changed; null for all.</summary>
    private uint[]? shown;
    private (int Left, int Bottom, int Right, int Top)? changed;

    /// <param name="mipmaps">Keeps smaller copies, for pictures that are drawn much smaller than they are.</param>
    /// <param name="repeat">Goes on with its other side beyond an edge, instead of stretching the last line.</param>
    public Texture(int width, int height, bool mipmaps = false, bool repeat = false)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        Width = width;
        Height = height;
        Mipmaps = mipmaps;
        Repeat = repeat;
    }

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }
    public bool Mipmaps { get; }
    public bool Repeat { get; set; }

    /// <summary>One white pixel: what drawing uses where there is no texture.</summary>
    public static Texture White => Host.Graphics.White;

    /// <summary>Row after row from the bottom, for reading and writing; call <see cref="Apply"/> to show what was written.</summary>
    public Span<uint> Pixels
    {
        get
        {
            // They may be about to change.
            smaller = null;
            return pixels ??= new uint[Width * Height];
        }
    }

    /// <summary>Number of the frame that last drew it.</summary>
    public int LastDrawn { get; private set; }

    /// <summary>The graphics card still has the old ones.</summary>
    internal bool HasNewPixels { get; private set; }

    internal bool Disposed { get; private set; }

    /// <summary>Bytes that its pixels take.</summary>
    internal long Size => (long)Width * Height * sizeof(uint);

    /// <summary>Bytes that the pixels of a picture file will take; 0 when it is damaged.</summary>
    internal static long SizeOf(ReadOnlySpan<byte> file)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        return codec == null ? 0 : (long)codec.Info.Width * codec.Info.Height * sizeof(uint);
    }

    /// <summary>From the bytes of a PNG, JPEG or BMP file; null when they are damaged, or promise more pixels than allowed.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, bool mipmaps = false, bool repeat = false, int mostPixels = MostPixelsDecoded)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec == null || (long)codec.Info.Width * codec.Info.Height is var size && (size <= 0 || size > mostPixels || size > file.Length * MostPixelsInByte)) return null;
        var texture = new Texture(codec.Info.Width, codec.Info.Height, mipmaps, repeat);
        texture.pixels = GC.AllocateUninitializedArray<uint>(texture.Width * texture.Height);
        unsafe
        {
            // Anything but success is half a picture.
            fixed (uint* first = texture.Pixels)
                if (codec.GetPixels(texture.Layout, (nint)first) != SKCodecResult.Success) return null;
        }
        texture.TurnOver(texture.Pixels);
        if (mipmaps) texture.smaller = SmallerCopies.Of(texture.pixels, texture.Width, texture.Height);
        return texture;
    }

    public uint GetPixel(int x, int y) => Pixels[At(x, y)];

    public void SetPixel(int x, int y, uint color) => Pixels[At(x, y)] = color;

    /// <summary>The colour between pixels, at texture coordinates.</summary>
    public Color Sample(Vector2 uv)
    {
        float x = uv.X * Width - 0.5f, y = uv.Y * Height - 0.5f;
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        float right = x - left, up = y - bottom;
        return Color.Lerp(
            Color.Lerp(Near(left, bottom), Near(left + 1, bottom), right),
            Color.Lerp(Near(left, bottom + 1), Near(left + 1, bottom + 1), right),
            up);

        Color Near(int column, int row) => Color.FromPacked(GetPixel(Inside(column, Width), Inside(row, Height)));

        int Inside(int i, int size) => Repeat ? (i % size + size) % size : Math.Clamp(i, 0, size - 1);
    }

    /// <summary>Hands changed pixels to the graphics card before the next drawing.</summary>
    /// <param name="keepReadable">False gives up the pixels once the card has them, which halves the memory. They can't be changed again.</param>
    public void Apply(bool keepReadable = true)
    {
        readable &= keepReadable;
        HasNewPixels = onCard != null;
        if (shown != null) smaller = null;
        (shown, changed) = (null, null);
    }

    /// <summary>Has the card draw with other pixels than the texture's own, until the next plain <see cref="Apply(bool)"/>.</summary>
    /// <param name="other">As many as there are own ones; they are read when the texture is drawn next.</param>
    /// <param name="width">With the others: the only part that differs from what the card was given last.</param>
    public void Apply(uint[] other, int left, int bottom, int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfNotEqual(other.Length, Width * Height, nameof(other));
        (int Left, int Bottom, int Right, int Top) part = (Math.Max(left, 0), Math.Max(bottom, 0), Math.Min(left + width, Width), Math.Min(bottom + height, Height));
        bool all = shown != other || HasNewPixels && changed == null;
        if (!all && changed is { } before)
            part = (Math.Min(part.Left, before.Left), Math.Min(part.Bottom, before.Bottom), Math.Max(part.Right, before.Right), Math.Max(part.Top, before.Top));
        (shown, changed) = (other, all ? null : part);
        smaller = all && Mipmaps ? SmallerCopies.Of(other, Width, Height) : null;
        HasNewPixels = onCard != null;
    }

    /// <summary>Packed less tightly than usual, which saves more than half of the time.</summary>
    public byte[] EncodePng() => Encode(static picture => picture.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Paeth, 4)));

    /// <param name="quality">1 to 100.</param>
    public byte[] EncodeJpeg(int quality) => Encode(picture => picture.Encode(SKEncodedImageFormat.Jpeg, Math.Clamp(quality, 1, 100)));

    /// <summary>Gives up the pixels too; what still draws it, draws white.</summary>
    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Disposed = true;
        pixels = shown = smaller = null;
        ReleaseFromCard();
    }

    /// <summary>The driver's number for this texture, with the pixels as they were last applied.</summary>
    internal uint OnCard(GraphicsCard card)
    {
        if (Disposed) return White.OnCard(card);
        if (Math.Max(Width, Height) > card.MaxTextureSize)
        {
            if (LastDrawn == 0) Host.Log.Error($"The picture {Name} is larger than this graphics card can show: {Width} x {Height}.");
            LastDrawn = Host.Clock.Frame;
            return White.OnCard(card);
        }
        LastDrawn = Host.Clock.Frame;
        if (onCard?.Card != card)
        {
            onCard = new CardTexture(card);
            HasNewPixels = true;
            changed = null;
        }
        if (HasNewPixels)
        {
            HasNewPixels = false;
            if (changed is { } part) onCard.Change(Width, part.Left, part.Bottom, part.Right - part.Left, part.Top - part.Bottom, shown, Mipmaps);
            else onCard.Fill(Width, Height, shown ?? pixels, Mipmaps, smaller);
            changed = null;
            smaller = null;
            if (!readable) pixels = null;
        }
        onCard.SetRepeat(Repeat);
        return onCard.Id;
    }

    private protected virtual void ReleaseFromCard()
    {
        onCard?.Release();
        onCard = null;
    }

    private SKImageInfo Layout => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    private int At(int x, int y)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)x, (uint)Width, nameof(x));
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)y, (uint)Height, nameof(y));
        return y * Width + x;
    }

    private unsafe byte[] Encode(Func<SKPixmap, SKData?> encode)
    {
        uint[] fromTop = Pixels.ToArray();
        TurnOver(fromTop);
        fixed (uint* first = fromTop)
        {
            using var picture = new SKPixmap(Layout, (nint)first);
            using SKData data = encode(picture) ?? throw new InvalidOperationException($"The picture {Name} can't be encoded.");
            return data.ToArray();
        }
    }

    /// <summary>Files begin with the top row, textures with the bottom one.</summary>
    private void TurnOver(Span<uint> rows)
    {
        var kept = new uint[Width];
        for (int bottom = 0, top = Height - 1; bottom < top; bottom++, top--)
        {
            Span<uint> low = rows.Slice(bottom * Width, Width), high = rows.Slice(top * Width, Width);
            low.CopyTo(kept);
            high.CopyTo(low);
            kept.CopyTo(high);
        }
    }
}
