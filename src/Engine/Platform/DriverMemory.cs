using System.Runtime.InteropServices;

namespace Lockwork.Engine.Platform;

/// <summary>
/// Memory for software OpenGL. Left alone, Linux takes it back after each drawing and hands out fresh pages for the next,
/// which makes drawing three times slower. And the first touch of a page costs most of all: another thread does that for
/// the first picture while the window opens. Afterwards the driver finds the pages in the heap.
/// </summary>
internal sealed unsafe partial class DriverMemory : IDisposable
{
    /// <summary>The picture, four samples a pixel in colour and depth, and the window's own copy.</summary>
    private const int Layers = 10;

    /// <summary>Bytes. The textures of one large model fit: the next one takes their place.</summary>
    private const int MostKept = 300_000_000;

    private readonly nint[] layers = [];
    private readonly Task touching = Task.CompletedTask;

    public DriverMemory(HostOptions options)
    {
        if (!OperatingSystem.IsLinux() || !KeepHeap() || options.Offscreen) return;
        nuint size = (nuint)(options.Width * options.Height * sizeof(uint));
        layers = new nint[Layers];
        for (int i = 0; i < Layers; i++) layers[i] = (nint)NativeMemory.Alloc(size);
        touching = Task.Run(() =>
        {
            foreach (nint layer in layers)
                for (nuint at = 0; at < size; at += (nuint)Environment.SystemPageSize) ((byte*)layer)[at] = 0;
        });
    }

    /// <summary>Leaves the pages to the driver.</summary>
    public void Dispose()
    {
        touching.Wait();
        foreach (nint layer in layers) NativeMemory.Free((void*)layer);
    }

    private static bool KeepHeap()
    {
        const int trimThreshold = -1, largestFromHeap = -3;
        try
        {
            return mallopt(trimThreshold, MostKept) != 0 && mallopt(largestFromHeap, 32 << 20) != 0;
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which keeps its memory anyway.
            return false;
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int option, int value);
}
