using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>The window's size, and whether it fills the screen.</summary>
internal sealed unsafe partial class Window
{
    /// <summary>Less than this cuts pages off. Like the starting size, as it would be on a desktop at 100 %.</summary>
    private const int SmallestWidth = 960, SmallestHeight = 540;

    /// <summary>For the title bar and the borders around the window.</summary>
    private const int FrameHeight = 40, FrameWidth = 10;

    public bool FullScreen { get; private set; }

    /// <summary>Nobody sees the picture.</summary>
    public bool Minimised => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Pictures a second that the screen shows.</summary>
    public float RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    public (int Width, int Height) PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>As the player left it, in the desktop's own units. Null while the screen decides it.</summary>
    public (int Width, int Height)? OwnSize
    {
        get
        {
            const SDL_WindowFlags decided = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;
            int width, height;
            return (SDL_GetWindowFlags(window) & decided) == 0 && SDL_GetWindowSize(window, &width, &height) ? (width, height) : null;
        }
    }

    /// <summary>The sizes that the window's screen offers, the largest first.</summary>
    public List<(int Width, int Height, float Rate)> Modes
    {
        get
        {
            var modes = new List<(int, int, float)>();
            using SDLPointerArray<SDL_DisplayMode>? found = SDL_GetFullscreenDisplayModes(SDL_GetDisplayForWindow(window));
            if (found == null) return modes;
            foreach (SDL_DisplayMode mode in found) modes.Add((mode.w, mode.h, mode.refresh_rate));
            return modes;
        }
    }

    /// <summary>Gives back the size that it had once, as far as the screen has room for it now.</summary>
    public void Restore(int width, int height)
    {
        if (RoomOn(SDL_GetDisplayForWindow(window)) is not { } room) return;
        (width, height) = (Math.Min(width, room.w), Math.Min(height, room.h));
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2);
        SDL_SyncWindow(window);
    }

    /// <summary>False when the system refuses; the window is then as it was.</summary>
    public bool Resize(int width, int height, bool fullScreen)
    {
        if (!fullScreen)
        {
            if (!SwitchFullScreen(false)) return false;
            float density = SDL_GetWindowPixelDensity(window);
            return SDL_SetWindowSize(window, (int)(width / density), (int)(height / density)) && SDL_SyncWindow(window);
        }
        SDL_DisplayMode mode;
        return SDL_GetClosestFullscreenDisplayMode(SDL_GetDisplayForWindow(window), width, height, 0, true, &mode)
            && SDL_SetWindowFullscreenMode(window, &mode)
            && SwitchFullScreen(true);
    }

    /// <summary>As large to the eye on a dense desktop as on others, but no larger than the free part of the screen.</summary>
    private static (int Width, int Height) FitDesktop(int width, int height)
    {
        SDL_DisplayID screen = SDL_GetPrimaryDisplay();
        float scale = ScaleOf(screen);
        return RoomOn(screen) is { } room ? ((int)Math.Min(width * scale, room.w), (int)Math.Min(height * scale, room.h)) : (width, height);
    }

    /// <summary>The free part of a screen, without what the desktop puts around the window: most of that lies above it.</summary>
    private static SDL_Rect? RoomOn(SDL_DisplayID screen)
    {
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(screen, &free)) return null;
        int around = (int)(FrameWidth * ScaleOf(screen)), above = (int)(FrameHeight * ScaleOf(screen)), border = around / 2;
        return new() { x = free.x + border, y = free.y + above - border, w = free.w - around, h = free.h - above };
    }

    private static float ScaleOf(SDL_DisplayID screen) => SDL_GetDisplayContentScale(screen) is var found and > 0 ? found : 1;

    /// <summary>SDL answers "done" even where nothing happens, so only its later events count.</summary>
    public bool SwitchFullScreen(bool on)
    {
        if (FullScreen == on) return true;
        SDL_SetWindowFullscreen(window, on);
        SDL_SyncWindow(window);
        SDL_PumpEvents();
        SDL_Event e;
        while (SDL_PeepEvents(&e, 1, SDL_EventAction.SDL_GETEVENT, (uint)SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN,
            (uint)SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN) > 0)
            NoteFullScreen(e.Type);
        return FullScreen == on;
    }

    private void NoteFullScreen(SDL_EventType type) => FullScreen = type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
}
