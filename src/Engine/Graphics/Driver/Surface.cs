using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics.Driver;

/// <summary>
/// What cameras draw into. Scenes get several samples a pixel, for smooth edges, and a depth buffer; what only
/// goes over the finished picture does without, at a fraction of the cost. The picture follows from one
/// to the other as needed.
/// </summary>
internal sealed class Surface : CardObject
{
    private const int WantedSamples = 4;

    private readonly uint plain;
    private readonly uint plainColor;
    private readonly uint smooth;
    private readonly uint smoothColor;
    private readonly uint depth;
    private bool smoothIsNewer;

    /// <param name="texture">Receives the picture; 0 keeps it on the surface.</param>
    public Surface(GraphicsCard card, int width, int height, bool smoothEdges = true, uint texture = 0) : base(card)
    {
        (Width, Height) = (width, height);
        GL gl = card.Gl;
        int samples = smoothEdges ? Math.Min(WantedSamples, card.MaxSamples) : 0;

        plain = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, plain);
        if (texture != 0)
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        else plainColor = AddBuffer(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, 0);

        smooth = plain;
        if (samples > 1)
        {
            smooth = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, smooth);
            smoothColor = AddBuffer(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, samples);
        }
        depth = AddBuffer(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24, samples);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>The framebuffer that holds the picture after <see cref="UsePlain"/>.</summary>
    public uint Framebuffer => plain;

    /// <summary>Draws with smooth edges and depth from now on.</summary>
    /// <param name="keep">What was drawn so far still counts.</param>
    public void UseSmooth(bool keep)
    {
        if (smooth == plain)
        {
            Bind(plain);
            return;
        }
        if (keep && !smoothIsNewer) Copy(plain, smooth);
        smoothIsNewer = true;
        Bind(smooth);
    }

    /// <summary>Draws over the picture from now on, or reads it.</summary>
    public void UsePlain()
    {
        if (smoothIsNewer) Copy(smooth, plain);
        smoothIsNewer = false;
        Bind(plain);
    }

    public override void Delete()
    {
        GL gl = Card.Gl;
        gl.DeleteFramebuffer(plain);
        if (smooth != plain) gl.DeleteFramebuffer(smooth);
        // Deleting number 0 does nothing.
        gl.DeleteRenderbuffer(plainColor);
        gl.DeleteRenderbuffer(smoothColor);
        gl.DeleteRenderbuffer(depth);
    }

    private void Bind(uint framebuffer) => Card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);

    private void Copy(uint from, uint to)
    {
        GL gl = Card.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private uint AddBuffer(FramebufferAttachment place, InternalFormat format, int samples)
    {
        GL gl = Card.Gl;
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
