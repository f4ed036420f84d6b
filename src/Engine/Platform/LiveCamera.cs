using Lockwork.Engine.Graphics;
using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>What the machine's camera sees. Its pictures are fetched beside the game, and only the newest one counts.</summary>
public sealed unsafe class LiveCamera : IDisposable
{
    private readonly SDL_Camera* device;
    private readonly Lock gate = new();
    private uint[] newest = [];
    private (int Width, int Height) size;
    private bool isFresh;
    private volatile bool isClosing;

    private LiveCamera(SDL_Camera* device)
    {
        this.device = device;
        new Thread(Read) { IsBackground = true, Name = "Live camera" }.Start();
    }

    /// <summary>Null until the first picture has come.</summary>
    public Texture? Picture { get; private set; }

    /// <summary>Null while the system still asks the player.</summary>
    public bool? IsAllowed => SDL_GetCameraPermissionState(device) switch
    {
        SDL_CameraPermissionState.SDL_CAMERA_PERMISSION_STATE_APPROVED => true,
        SDL_CameraPermissionState.SDL_CAMERA_PERMISSION_STATE_DENIED => false,
        _ => null,
    };

    /// <summary>The nearest that the camera can do. Null where there is none.</summary>
    public static LiveCamera? Open(int width, int height, int rate)
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_CAMERA) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA)) return null;
        SDL_Camera* device = null;
        using (SDLArray<SDL_CameraID>? all = SDL_GetCameras())
        {
            SDL_CameraSpec wanted = new()
            {
                format = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, width = width, height = height, framerate_numerator = rate, framerate_denominator = 1,
            };
            if (all is { Count: > 0 }) device = SDL_OpenCamera(all[0], &wanted);
        }
        return device != null ? new LiveCamera(device) : null;
    }

    /// <summary>Once a frame: shows the newest picture.</summary>
    public void Update()
    {
        lock (gate)
        {
            if (!isFresh) return;
            isFresh = false;
            if (Picture == null || (Picture.Width, Picture.Height) != size)
            {
                Picture?.Dispose();
                Picture = new Texture(size.Width, size.Height) { Name = "live camera" };
            }
            newest.AsSpan(0, size.Width * size.Height).CopyTo(Picture.Pixels);
        }
        Picture.Apply();
    }

    /// <summary>The device is closed beside the game: one that sends no pictures any more takes its time.</summary>
    public void Dispose()
    {
        isClosing = true;
        Picture?.Dispose();
        Picture = null;
    }

    private void Read()
    {
        while (!isClosing)
        {
            ulong time;
            SDL_Surface* frame = SDL_AcquireCameraFrame(device, &time);
            if (frame == null)
            {
                Thread.Sleep(5);
                continue;
            }
            Take(frame);
            SDL_ReleaseCameraFrame(device, frame);
        }
        SDL_CloseCamera(device);
    }

    private void Take(SDL_Surface* frame)
    {
        SDL_Surface* own = frame->format == SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 ? frame : SDL_ConvertSurface(frame, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        if (own == null) return;
        lock (gate)
        {
            size = (own->w, own->h);
            if (newest.Length < own->w * own->h) newest = new uint[own->w * own->h];
            // Textures begin at the bottom.
            for (int y = 0; y < own->h; y++)
                new ReadOnlySpan<uint>((byte*)own->pixels + y * own->pitch, own->w).CopyTo(newest.AsSpan((own->h - 1 - y) * own->w));
            isFresh = true;
        }
        if (own != frame) SDL_DestroySurface(own);
    }
}
