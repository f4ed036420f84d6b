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

    /// <summary>Requests take turns: each may write, and only one can. The package's own store of connections may give one to two of them.</summary>
    private readonly Lock turn = new();

    /// <summary>Null until it is needed.</summary>
    private SqliteConnection? open;

    /// <param name="folder">Made when it is missing.</param>
    public Database(string folder, TimeProvider clock)
    {
        this.folder = folder;
        this.clock = clock;
        connectionText = new SqliteConnectionStringBuilder { DataSource = File, ForeignKeys = true, Pooling = false }.ToString();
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
    public T Run<T>(Func<Query, T> work) => Repeat(() => memory is { } copy ? RunInMemory(copy, work) : Use(connection => Run(connection, work)));

    public void Dispose()
    {
        memory?.Dispose();
        Close();
    }

    private ServerKeys Begin()
    {
        if (memory == null) Use(static connection => new Query(connection, null).Do("PRAGMA journal_mode = WAL"));
        return Run(database =>
        {
            Schema.Create(database);
            return ServerKeys.Load(database, clock.GetUtcNow(), Keys);
        });
    }

    private T Use<T>(Func<SqliteConnection, T> work)
    {
        lock (turn) return work(open ?? Open());
    }

    private SqliteConnection Open()
    {
        var connection = new SqliteConnection(connectionText);
        connection.Open();
        open = connection;
        // Safe when the game is killed; only a failing machine can lose the last answers.
        // And for some milliseconds another game may write: the package alone would sleep much longer before it tries again.
        new Query(connection, null).Do("PRAGMA synchronous = NORMAL; PRAGMA busy_timeout = 1000");
        return connection;
    }

    private void Close()
    {
        lock (turn)
        {
            open?.Dispose();
            open = null;
        }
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
