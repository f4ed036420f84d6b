namespace Lockwork.Engine.Assets;

/// <summary>What was downloaded, by address and version, kept from one start of the game to the next.</summary>
public sealed class DownloadCache
{
    public readonly record struct Folder(string Path, long FreeBytes, long UsedBytes, long LargestBytes);

    public bool Ready => throw new NotImplementedException();
    public IReadOnlyList<Folder> Folders => throw new NotImplementedException();

    /// <param name="version">128 bits.</param>
    public bool Holds(string address, UInt128 version) => throw new NotImplementedException();
    public byte[]? Read(string address, UInt128 version) => throw new NotImplementedException();
    public void Write(string address, UInt128 version, byte[] bytes) => throw new NotImplementedException();

    /// <summary>False when something could not be removed.</summary>
    public bool Clear() => throw new NotImplementedException();
}
