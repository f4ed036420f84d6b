using SDL;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>The window's size, and whether it fills the screen.</summary>
internal sealed unsafe partial class Window
{
    public bool FullScreen { get; private set; }

    public (int Width, int Height) PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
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

    /// <summary>SDL answers "done" even where nothing happens, so only its later events count.</summary>
    private bool SwitchFullScreen(bool on)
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
