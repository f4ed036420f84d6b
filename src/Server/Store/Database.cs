using System.Collections.Concurrent;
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

    /// <summary>Connections for the next requests. The package keeps some as well, but may give one of them to two requests at once.</summary>
    private volatile ConcurrentBag<SqliteConnection> idle = [];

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
        CloseIdle();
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

    /// <summary>With a connection for this alone. One that has failed isn't used again.</summary>
    private T Use<T>(Func<SqliteConnection, T> work)
    {
        ConcurrentBag<SqliteConnection> from = idle;
        SqliteConnection connection = from.TryTake(out SqliteConnection? known) ? known : Open();
        bool isSound = false;
        try
        {
            T result = work(connection);
            isSound = from == idle;
            return result;
        }
        finally
        {
            if (isSound) from.Add(connection);
            else connection.Dispose();
        }
    }

    /// <summary>Those that are in use close when they are done.</summary>
    private void CloseIdle()
    {
        ConcurrentBag<SqliteConnection> old = idle;
        idle = [];
        while (old.TryTake(out SqliteConnection? connection)) connection.Dispose();
    }

    private SqliteConnection Open()
    {
        var connection = new SqliteConnection(connectionText);
        try
        {
            connection.Open();
            // Safe when the game is killed; only a failing machine can lose the last answers.
            new Query(connection, null).Do("PRAGMA synchronous = NORMAL");
            return connection;
        }
        catch
        {
            // Of a damaged file: it is to be put aside, and whoever closes it later removes the new one's log.
            connection.Dispose();
            throw;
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
