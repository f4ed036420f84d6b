/*
 * Holds an OpenGL framebuffer with a color and a depth-stencil renderbuffer; the constructor only
 * makes the names, and Resize must run before anything can be drawn into it.
 */
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Platform;

/// <summary>What the cameras draw into: as large as the display says, whatever the window can show of it.</summary>
internal sealed class Picture : IDisposable
{
    private readonly GL gl;
    private readonly uint color;
    private readonly uint depth;

    public Picture(GL gl)
    {
        this.gl = gl;
        Framebuffer = gl.GenFramebuffer();
        color = gl.GenRenderbuffer();
        depth = gl.GenRenderbuffer();
    }

    public uint Framebuffer { get; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    public void Resize(int width, int height)
    {
        // Both start at 0, so the first real size gets through and gives the buffers their
        // storage.
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        // Attach works on the framebuffer bound here, which stays bound afterwards.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        Attach(color, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
        // One buffer serves both: 24 bits of depth and 8 of stencil per pixel.
        Attach(depth, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteRenderbuffer(color);
        gl.DeleteRenderbuffer(depth);
    }

    private void Attach(uint buffer, InternalFormat format, FramebufferAttachment place)
    {
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        // New storage drops the old contents, so the picture must be drawn again.
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
    }
}
