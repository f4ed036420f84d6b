/*
 * Keeps one driver texture: fills it whole, changes a part of it, and sets its filters and
 * wrapping. Every method that sends something first calls EditTexture, which binds the texture on
 * a unit beyond those used for drawing. Send and Set name no texture and reach whatever is bound
 * there, so they must come after it.
 */
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>The card's copy of a texture.</summary>
internal sealed unsafe class CardTexture : CardObject
{
    /// <summary>
    /// Null until the first SetRepeat, so that the first call reaches the driver whichever mode it
    /// asks for.
    /// </summary>
    private bool? repeats;

    public CardTexture(GraphicsCard card) : base(card) => Id = card.Gl.GenTexture();

    public uint Id { get; }

    /// <summary>No pixels only makes room, for a camera to draw into.</summary>
    /// <param name="smaller">Where it has mipmaps; the driver makes them when there are none.</param>
    public void Fill(int width, int height, ReadOnlySpan<uint> pixels, bool mipmaps, ReadOnlySpan<uint> smaller)
    {
        Card.EditTexture(Id);
        Send(0, width, height, pixels);
        if (pixels.IsEmpty) Card.NoteMemory(width, height);
        if (mipmaps && smaller.IsEmpty) Card.Gl.GenerateMipmap(TextureTarget.Texture2D);
        (int w, int h) = (width, height);
        // The smaller copies lie back to back, largest first. Each turn cuts one level off the
        // front until nothing is left; a span that ends inside a level makes the slice throw.
        for (int level = 1; !smaller.IsEmpty; level++)
        {
            (w, h) = SmallerCopies.Below(w, h);
            Send(level, w, h, smaller[..(w * h)]);
            smaller = smaller[(w * h)..];
        }
        // Level 0 alone must count as complete when there are no others; 1000 leaves room for any
        // real chain.
        Set(TextureParameterName.TextureMaxLevel, mipmaps ? 1000 : 0);
        // A single pixel has no neighbours to mix in.
        bool single = width * height == 1;
        Set(TextureParameterName.TextureMinFilter, (int)(mipmaps ? TextureMinFilter.LinearMipmapLinear : single ? TextureMinFilter.Nearest : TextureMinFilter.Linear));
        Set(TextureParameterName.TextureMagFilter, (int)(single ? TextureMagFilter.Nearest : TextureMagFilter.Linear));
        if (mipmaps && Card.Anisotropy > 1)
            Card.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxAnisotropy, Card.Anisotropy);
    }

    /// <summary>A part of it, from pixels as wide as all of it.</summary>
    public void Change(int rowLength, int left, int bottom, int width, int height, ReadOnlySpan<uint> pixels, bool mipmaps)
    {
        // An empty part leaves before the slice below, whose start could lie past the end.
        if (width <= 0 || height <= 0) return;
        GL gl = Card.Gl;
        Card.EditTexture(Id);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, rowLength);
        // The first pixel wanted: with rows of 8, bottom 2 and left 3 it is number 19.
        fixed (uint* first = pixels[(bottom * rowLength + left)..])
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, left, bottom, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        // Send counts on rows without gaps, so the row length must not stay set.
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        if (mipmaps) gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    public void SetRepeat(bool repeat)
    {
        if (repeats == repeat) return;
        repeats = repeat;
        Card.EditTexture(Id);
        int mode = (int)(repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapS, mode);
        Set(TextureParameterName.TextureWrapT, mode);
    }

    public override void Delete()
    {
        // Otherwise a new texture given the same number would seem bound already, and BindTexture
        // would skip it.
        Card.ForgetTexture(Id);
        Card.Gl.DeleteTexture(Id);
    }

    private void Send(int level, int width, int height, ReadOnlySpan<uint> pixels)
    {
        // An empty span gives a null pointer, for which the driver makes room without filling it.
        fixed (uint* first = pixels)
            Card.Gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, first);
    }

    private void Set(TextureParameterName name, int value) => Card.Gl.TexParameter(TextureTarget.Texture2D, name, value);
}
