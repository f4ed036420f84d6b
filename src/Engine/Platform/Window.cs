using Lockwork.Engine.Graphics.Driver;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>The native window with its OpenGL 3.3 context. Offscreen it is only as large as the driver allows.</summary>
internal sealed unsafe partial class Window : IDisposable
{
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;

    public Window(HostOptions options)
    {
        using var memory = new DriverMemory(options);
        if (options.Offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_APP_NAME, options.Title);
        SDL_SetHint(SDL_HINT_APP_ID, options.Title);
        // Ctrl+C and the like reach the host by .NET; fingers come as touches, not once more as a mouse.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        try
        {
            if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw Missing("there is no display");
            Offscreen = SDL_GetCurrentVideoDriver() == "offscreen";

            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
            // Some drivers give no more than they are asked for, and at 16 bits near surfaces show through each other.
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
            const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
                | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
            (int width, int height) = Offscreen ? (options.Width, options.Height) : FitDesktop(options.Width, options.Height);
            window = SDL_CreateWindow(options.Title, width, height, flags);
            if (window == null) throw Missing("the display has no OpenGL");
            if (!Offscreen)
            {
                (width, height) = FitDesktop(SmallestWidth, SmallestHeight);
                SDL_SetWindowMinimumSize(window, width, height);
            }
            context = SDL_GL_CreateContext(window);
            if (context == null) throw Missing("the display has no OpenGL 3.3");

            Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public GL Gl { get; } = null!;

    /// <summary>There is no screen: the size is whatever the game wants.</summary>
    public bool Offscreen { get; }

    /// <summary>Physical pixels for one of the desktop's own.</summary>
    public float ContentScale => SDL_GetWindowDisplayScale(window) is var scale and > 0 ? scale : 1;

    /// <summary>What the desktop shows for the window in its lists.</summary>
    public void SetIcon(Graphics.Texture icon)
    {
        uint[] fromTop = new uint[icon.Width * icon.Height];
        for (int row = 0; row < icon.Height; row++)
            icon.Pixels.Slice((icon.Height - 1 - row) * icon.Width, icon.Width).CopyTo(fromTop.AsSpan(row * icon.Width));
        fixed (uint* first = fromTop)
        {
            SDL_Surface* picture = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, (nint)first, icon.Width * sizeof(uint));
            SDL_SetWindowIcon(window, picture);
            SDL_DestroySurface(picture);
        }
    }

    public void SetVSync(int refreshes) => SDL_GL_SetSwapInterval(refreshes);

    public void Show(Surface picture)
    {
        picture.CopyToWindow();
        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        Gl?.Dispose();
        if (context != null) SDL_GL_DestroyContext(context);
        if (window != null) SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
    }

    private static NoDisplayException Missing(string what) => new($"Can't open a window: {what} ({SDL_GetError()}).");
}
