using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>Holds a frame rate. Waits for fixed moments, so that one late frame doesn't push back those after it.</summary>
internal struct Pace
{
    private const ulong Second = 1_000_000_000;

    private ulong next;

    /// <param name="rate">Frames a second; 0 doesn't wait.</param>
    public void Wait(int rate)
    {
        if (rate <= 0) return;
        ulong length = Second / (ulong)rate;
        ulong now = SDL_GetTicksNS();
        next += length;
        if (next > now && next <= now + length) SDL_DelayPrecise(next - now);
        else next = now;
    }
}
