using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Lockwork.Server;

/// <summary>What the server keeps, in one file that belongs to its owner alone.</summary>
internal sealed partial class Database : IDisposable
{
    private const string FileName = "server.db";

    /// <summary>Seconds for which a question waits while another program has the file. A player's second game may take its time on a busy machine; at a lone server many would wait.</summary>
    private int Patience => isLone ? 1 : 5;

    private readonly string folder;
    private readonly TimeProvider clock;
    private readonly bool isLone;
    private readonly string connectionText;

    /// <summary>Requests take turns: each may write, and only one can. The package's own store of connections may give one to two of them.</summary>
    private readonly Lock turn = new();

    /// <summary>Null until it is needed.</summary>
    private SqliteConnection? open;

    /// <param name="folder">Made when it is missing.</param>
    /// <param name="isLone">Others rely on what it answers: what can't be kept is refused, here too.</param>
    /// <exception cref="NotKeptException">The file can't be used, and nothing may take its place.</exception>
    public Database(string folder, TimeProvider clock, bool isLone = false)
    {
        this.folder = folder;
        this.clock = clock;
        this.isLone = isLone;
        // The package has a writer for it, which takes longer than opening the file. In quotes, only these mean anything.
        connectionText = $"""Data Source="{File.Replace("\"", "\"\"")}";Mode=ReadWrite;Foreign Keys=True;Pooling=False;Default Timeout={Patience}""";
        TellOfDamage();
        try
        {
            MakePrivate();
            // Opens it, or finds out what is wrong.
            Run(static _ => true);
            Keys.WriteCopy(KeysFile);
        }
        catch (Exception e) when (e is not NotKeptException and (IOException or UnauthorizedAccessException or SqliteException))
        {
            if (isLone) throw new NotKeptException(File, e.Message);
            if (Keys == null) GoOnInMemory(e.Message);
        }
    }

    public ServerKeys Keys { get; private set; } = null!;

    private string File => $"{folder}/{FileName}";

    /// <summary>A copy, as a damaged database takes its keys with it.</summary>
    private string KeysFile => $"{folder}/server.keys";

    /// <summary>Does something as a whole or not at all. It may come twice, when the first time was in vain.</summary>
    /// <exception cref="NotKeptException">The file can't be used now.</exception>
    public T Run<T>(Func<Query, T> work)
    {
        lock (turn)
        {
            for (int tries = 1; ; tries++)
            {
                try
                {
                    return Run(memory ?? open ?? Open(), work);
                }
                catch (SqliteException e)
                {
                    // Not in a filter: that would run while the failed connection is still in use.
                    if (!Mend(e, isLast: tries == MostTries)) throw;
                }
            }
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            GoBackToFile();
            goingBack?.Dispose();
            memory?.Dispose();
            memory = null;
            Close();
        }
    }

    private static T Run<T>(SqliteConnection connection, Func<Query, T> work)
    {
        using SqliteTransaction transaction = connection.BeginTransaction();
        T result = work(new Query(connection, transaction));
        transaction.Commit();
        return result;
    }

    private SqliteConnection Open()
    {
        open = new SqliteConnection(connectionText);
        open.Open();
        // Who comes after one that waited in vain only looks.
        if (isHeld) SqliteException.ThrowExceptionForRC(raw.sqlite3_exec(open.Handle, "BEGIN IMMEDIATE; COMMIT"), open.Handle);
        isHeld = false;
        // Safe when the game is killed; only a failing machine can lose the last answers.
        // And for some milliseconds another game may write: the package alone would sleep much longer before it tries again.
        new Query(open, null).Do($"PRAGMA busy_timeout = {Patience * 1000}; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        Prepare(open);
        return open;
    }

    /// <summary>A new file, or memory that began with nothing, lacks tables and keys.</summary>
    private void Prepare(SqliteConnection connection) => Keys = Run(connection, database =>
    {
        Schema.Create(database);
        return ServerKeys.Load(database, clock.GetUtcNow(), () => Keys ?? ServerKeys.ReadCopy(KeysFile));
    });

    private void Close()
    {
        open?.Dispose();
        open = null;
    }

    /// <summary>Makes folder and file, which nobody else may read. The files that come beside it take over its mode.</summary>
    private void MakePrivate()
    {
        Directory.CreateDirectory(folder);
        // Another game may have it open, which Windows has to be told.
        using (new FileStream(File, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { }
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode mine = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        System.IO.File.SetUnixFileMode(folder, mine | UnixFileMode.UserExecute);
        System.IO.File.SetUnixFileMode(File, mine);
    }
}
