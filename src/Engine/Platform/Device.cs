using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Lockwork.Engine.Platform;

/// <summary>Facts about this machine, and where the game keeps its files.</summary>
public sealed class Device
{
    private readonly GL? gl;

    internal Device(HostOptions options, GL? gl)
    {
        this.gl = gl;
        ResourcesFolder = Slashes(options.ResourcesFolder ?? Path.Combine(AppContext.BaseDirectory, "resources"));
        DataFolder = Slashes(options.DataFolder ?? Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), options.Title));
        CacheFolder = DataFolder + "/cache";
        if (options.DeviceId is { } id) Id = id;
        try
        {
            Directory.CreateDirectory(CacheFolder);
            Task.Run(() => SafeFile.CleanUp(DataFolder));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A program without a window says by itself what it can't do.
            if (options.Window) Host.Log.Warning($"Nothing can be kept for the next start: {e.Message}");
        }
    }

    /// <summary>The same at each start, another on another machine: a digest of the system's own machine id.</summary>
    public string Id
    {
        get => field ??= Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes("device " + Machine.Id)))[..32];
        private init;
    }

    public string Name => Environment.MachineName;
    public string Model => field ??= Machine.Model;
    public string OperatingSystem => RuntimeInformation.OSDescription;

    /// <summary>Two letters, such as <c>en</c>.</summary>
    public string Language { get; } = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName is var code and not "iv" ? code : "en";

    public string ProcessorName => field ??= Machine.Processor;
    public int ProcessorCount => Environment.ProcessorCount;

    /// <summary>0 where the system doesn't tell.</summary>
    public int ProcessorMegahertz => Machine.Megahertz;
    public int MemoryMegabytes => SDL_GetSystemRAM();
    public string GraphicsName => gl?.GetStringS(StringName.Renderer) ?? "";
    public string GraphicsVendor => gl?.GetStringS(StringName.Vendor) ?? "";
    public string GraphicsVersion => gl?.GetStringS(StringName.Version) ?? "";

    /// <summary>Where the driver doesn't tell, half of the machine's memory, which it then shares as a rule.</summary>
    public int GraphicsMegabytes
    {
        get
        {
            const GetPName dedicatedKilobytes = (GetPName)0x9047;
            return gl != null && gl.IsExtensionPresent("GL_NVX_gpu_memory_info")
                ? gl.GetInteger(dedicatedKilobytes) / 1024
                : MemoryMegabytes / 2;
        }
    }

    /// <summary>Pixels on a side.</summary>
    public int LargestTexture => gl?.GetInteger(GetPName.MaxTextureSize) ?? 0;

    /// <summary>The program's own folder. All folders are written with '/', without one at the end.</summary>
    public string ProgramFolder { get; } = Slashes(AppContext.BaseDirectory);
    public string ResourcesFolder { get; }

    /// <summary>The player's files live here.</summary>
    public string DataFolder { get; }
    public string CacheFolder { get; }

    private static string Slashes(string folder) => Path.GetFullPath(folder).Replace('\\', '/').TrimEnd('/');
}
