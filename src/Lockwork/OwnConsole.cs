using System.Runtime.InteropServices;

namespace Lockwork;

/// <summary>The window with text that Windows opens beside a program that wasn't started from one.</summary>
internal static partial class OwnConsole
{
    /// <summary>Nothing when it belongs to others too.</summary>
    public static unsafe void Close()
    {
        if (!OperatingSystem.IsWindows()) return;
        uint process;
        if (GetConsoleProcessList(&process, 1) == 1) FreeConsole();
    }

    [LibraryImport("kernel32")]
    private static unsafe partial uint GetConsoleProcessList(uint* processes, uint count);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();
}
