namespace Lockwork.Engine.Platform;

/// <summary>Facts about this machine, and where the game keeps its files.</summary>
public sealed class Device
{
    /// <summary>The same at each start, another on another machine: a digest of the system's own machine id.</summary>
    public string Id => throw new NotImplementedException();

    public string Name => throw new NotImplementedException();
    public string Model => throw new NotImplementedException();
    public string OperatingSystem => throw new NotImplementedException();

    /// <summary>Two letters, such as <c>en</c>.</summary>
    public string Language => throw new NotImplementedException();
    public string ProcessorName => throw new NotImplementedException();
    public int ProcessorCount => throw new NotImplementedException();
    public int ProcessorMegahertz => throw new NotImplementedException();
    public int MemoryMegabytes => throw new NotImplementedException();
    public string GraphicsName => throw new NotImplementedException();
    public string GraphicsVendor => throw new NotImplementedException();
    public string GraphicsVersion => throw new NotImplementedException();
    public int GraphicsMegabytes => throw new NotImplementedException();
    public int LargestTexture => throw new NotImplementedException();

    /// <summary>The program's own folder. All folders are written with '/'.</summary>
    public string ProgramFolder => throw new NotImplementedException();
    public string ResourcesFolder => throw new NotImplementedException();

    /// <summary>The player's files live here.</summary>
    public string DataFolder => throw new NotImplementedException();
    public string CacheFolder => throw new NotImplementedException();
}
