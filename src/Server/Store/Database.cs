using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>What the server keeps, in one file that belongs to the player alone.</summary>
internal sealed partial class Database : IDisposable
{
    private const string FileName = "server.db";

    private readonly string folder;
    private readonly TimeProvider clock;
    private readonly string connectionText;

    /// <param name="folder">Made when it is missing.</param>
    public Database(string folder, TimeProvider clock)
    {
        this.folder = folder;
        this.clock = clock;
        connectionText = new SqliteConnectionStringBuilder { DataSource = File, ForeignKeys = true }.ToString();
        try
        {
            MakePrivate();
            Keys = Repeat(Begin);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            GoOnInMemory(e.Message);
            Keys = Repeat(Begin);
        }
    }

    public ServerKeys Keys { get; private set; }

    private string File => $"{folder}/{FileName}";

    /// <summary>Does something as a whole or not at all. It may come twice, when the first time was in vain.</summary>
    public T Run<T>(Func<Query, T> work) => Repeat(() => memory is { } copy ? RunInMemory(copy, work) : RunInFile(work));

    public void Dispose()
    {
        memory?.Dispose();
        using var any = new SqliteConnection(connectionText);
        SqliteConnection.ClearPool(any);
    }

    private ServerKeys Begin()
    {
        if (memory == null)
        {
            using SqliteConnection connection = Open();
            new Query(connection, null).Do("PRAGMA journal_mode = WAL");
        }
        return Run(database =>
        {
            Schema.Create(database);
            return ServerKeys.Load(database, clock.GetUtcNow(), Keys);
        });
    }

    private T RunInFile<T>(Func<Query, T> work)
    {
        using SqliteConnection connection = Open();
        return Run(connection, work);
    }

    private SqliteConnection Open()
    {
        var connection = new SqliteConnection(connectionText);
        connection.Open();
        // Safe when the game is killed; only a failing machine can lose the last answers.
        new Query(connection, null).Do("PRAGMA synchronous = NORMAL");
        return connection;
    }

    private static T Run<T>(SqliteConnection connection, Func<Query, T> work)
    {
        using SqliteTransaction transaction = connection.BeginTransaction();
        T result = work(new Query(connection, transaction));
        transaction.Commit();
        return result;
    }

    /// <summary>Makes folder and file, which nobody else may read. The files that come beside it take over its mode.</summary>
    private void MakePrivate()
    {
        Directory.CreateDirectory(folder);
        using (new FileStream(File, FileMode.OpenOrCreate)) { }
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode mine = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        System.IO.File.SetUnixFileMode(folder, mine | UnixFileMode.UserExecute);
        System.IO.File.SetUnixFileMode(File, mine);
    }
}
