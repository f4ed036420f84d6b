namespace Lockwork.Engine.Platform;

/// <summary>What has arrived of an answer: in a file where one was named, and in memory where none was or the disk is full.</summary>
internal sealed class Arrival : IDisposable
{
    private readonly string? file;
    private Stream whole;

    /// <param name="file">Its folder is made when it is missing.</param>
    public Arrival(string? file)
    {
        this.file = file;
        whole = Open(file);
    }

    public long Length { get; private set; }

    /// <summary>All that has arrived; null when it lies in the file.</summary>
    public byte[]? Bytes => (whole as MemoryStream)?.ToArray();

    public void Add(ReadOnlySpan<byte> piece)
    {
        try
        {
            whole.Write(piece);
        }
        catch (Exception e) when (whole is FileStream && e is IOException or UnauthorizedAccessException)
        {
            GoOnInMemory();
            whole.Write(piece);
        }
        Length += piece.Length;
    }

    public void Dispose() => whole.Dispose();

    /// <summary>Removes the file, if there is one.</summary>
    public void Forget()
    {
        whole.Dispose();
        if (file != null) SafeFile.TryDelete(file);
    }

    private static Stream Open(string? file)
    {
        if (file == null) return new MemoryStream();
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            // Not buffered: what was written is there, whatever happens to the next piece.
            return new FileStream(file, FileMode.Create, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new MemoryStream();
        }
    }

    private void GoOnInMemory()
    {
        var memory = new MemoryStream();
        whole.Position = 0;
        byte[] before = new byte[Length];
        whole.ReadExactly(before);
        memory.Write(before);
        Forget();
        whole = memory;
    }
}
