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

    private readonly uint plainColor;
    private readonly int samples;
    private uint? smooth;
    private uint smoothColor;
    private uint depth;
    private bool smoothIsNewer;
    private bool isEmpty;
    private bool depthIsOld;
    private bool hurries;

    private Surface(GraphicsCard card, int width, int height, uint framebuffer, uint plainColor, int samples) : base(card)
    {
        (Width, Height) = (width, height);
        Framebuffer = framebuffer;
        this.plainColor = plainColor;
        this.samples = samples;
    }

    private int Width { get; }
    private int Height { get; }

    public Rect Area => new(0, 0, Width, Height);

    private bool HasSmoothEdges => samples > 1 && !hurries;

    /// <summary>The window is larger, and stays black around the picture.</summary>
    public bool HasMargin { get; private set; }

    /// <summary>Holds the picture after <see cref="UsePlain"/>; 0 is the window itself.</summary>
    private uint Framebuffer { get; }

    /// <summary>The window's lower left part, so that nothing has to be copied to it.</summary>
    public static Surface OfWindow(GraphicsCard card, int width, int height, bool smoothEdges) =>
        new(card, width, height, framebuffer: 0, plainColor: 0, smoothEdges ? SamplesOn(card) : 0);

    /// <summary>For a picture that is copied to the window, or only read.</summary>
    public static Surface OfItsOwn(GraphicsCard card, int width, int height, bool smoothEdges)
    {
        uint framebuffer = card.Gl.GenFramebuffer();
        card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        uint color = AddBuffer(card, FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, width, height, samples: 0);
        return new Surface(card, width, height, framebuffer, color, smoothEdges ? SamplesOn(card) : 0);
    }

    /// <param name="smoothEdges">False saves the samples.</param>
    public static Surface OfTexture(GraphicsCard card, int width, int height, uint texture, bool smoothEdges)
    {
        uint framebuffer = card.Gl.GenFramebuffer();
        card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        card.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        return new Surface(card, width, height, framebuffer, plainColor: 0, smoothEdges ? SamplesOn(card) : 0);
    }

    /// <summary>Black, unless the first camera covers all of it anyway.</summary>
    /// <param name="hurries">Plain edges have to do in this frame; for the window only, which brings depth of its own.</param>
    public void BeginFrame(bool hasMargin, bool hurries)
    {
        HasMargin = hasMargin;
        this.hurries = hurries;
        smoothIsNewer = false;
        isEmpty = depthIsOld = true;
        if (hasMargin) UsePlain();
    }

    /// <summary>Draws with smooth edges and depth from now on.</summary>
    /// <param name="keep">What was drawn so far still counts.</param>
    /// <param name="keepDepth">So does how far away it was.</param>
    public void UseSmooth(bool keep, bool keepDepth)
    {
        Card.SetArea(Area, clip: false);
        uint target = hurries ? Framebuffer : smooth ??= MakeSmooth();
        if (keep && !isEmpty && !smoothIsNewer && HasSmoothEdges) Copy(Framebuffer, target);
        Bind(target);
        if (keep && isEmpty) Card.Clear(Color.Black);
        if (keepDepth && depthIsOld) Card.ClearDepth();
        isEmpty = depthIsOld = false;
        smoothIsNewer = HasSmoothEdges;
    }

    /// <summary>For a camera that has nothing to draw with it, but clears it for the next one.</summary>
    public void ForgetDepth() => depthIsOld = true;

    /// <summary>Draws over the picture from now on, or reads it.</summary>
    public void UsePlain()
    {
        Card.SetArea(Area, clip: false);
        if (smoothIsNewer) Copy(smooth!.Value, Framebuffer);
        Bind(Framebuffer);
        if (isEmpty) Card.Clear(Color.Black);
        isEmpty = smoothIsNewer = false;
    }

    /// <summary>After <see cref="UsePlain"/>: as much of the picture as the window can hold, unless it is there already.</summary>
    public void CopyToWindow()
    {
        if (Framebuffer != 0) Copy(Framebuffer, 0);
    }

    public override void Delete()
    {
        // Deleting number 0 does nothing.
        GL gl = Card.Gl;
        gl.DeleteFramebuffer(Framebuffer);
        if (samples > 1) gl.DeleteFramebuffer(smooth ?? 0);
        gl.DeleteRenderbuffer(plainColor);
        gl.DeleteRenderbuffer(smoothColor);
        gl.DeleteRenderbuffer(depth);
    }

    private static int SamplesOn(GraphicsCard card) => Math.Min(WantedSamples, card.MaxSamples);

    /// <summary>Only for the first scene: they are large, and take longer to make than a whole picture of the GUI.</summary>
    private uint MakeSmooth()
    {
        uint framebuffer = HasSmoothEdges ? Card.Gl.GenFramebuffer() : Framebuffer;
        Bind(framebuffer);
        if (HasSmoothEdges) smoothColor = AddBuffer(Card, FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8, Width, Height, samples);
        // The window brings its own.
        if (framebuffer != 0) depth = AddBuffer(Card, FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24, Width, Height, samples);
        return framebuffer;
    }

    private void Bind(uint framebuffer) => Card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);

    private void Copy(uint from, uint to)
    {
        GL gl = Card.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private static uint AddBuffer(GraphicsCard card, FramebufferAttachment place, InternalFormat format, int width, int height, int samples)
    {
        GL gl = card.Gl;
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        card.NoteMemory(width, height, samples);
        return buffer;
    }
}
