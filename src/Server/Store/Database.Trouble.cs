using System.Globalization;
using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

// A full disk, a folder that can't be written, a damaged file: the player plays on.
internal sealed partial class Database
{
    // Codes of SQLite.
    private static readonly int[] cantWrite = [8, 10, 13, 14], damaged = [11, 26];

    /// <summary>So often something may go wrong in another way before a request is given up.</summary>
    private const int MostTries = 4;

    /// <summary>Takes the file's place once that can't be written.</summary>
    private volatile SqliteConnection? memory;

    private int mended;

    /// <summary>What the player must hear once; see <see cref="TakeTrouble"/>.</summary>
    private int trouble;

    /// <summary>The game may know players that this database has never seen.</summary>
    public bool IsStandIn { get; private set; }

    /// <summary>What has gone wrong and wasn't told yet.</summary>
    public StoreTrouble TakeTrouble() => (StoreTrouble)Interlocked.Exchange(ref trouble, 0);

    private static T RunInMemory<T>(SqliteConnection copy, Func<Query, T> work)
    {
        lock (copy) return Run(copy, work);
    }

    private T Repeat<T>(Func<T> work)
    {
        for (int tries = 1; ; tries++)
        {
            int before = mended;
            try
            {
                return work();
            }
            catch (SqliteException e)
            {
                // Not in a filter: that would run while the failed connection is still in use.
                if (tries == MostTries || !Mend(e, before)) throw;
            }
        }
    }

    /// <summary>False when there is nothing to mend.</summary>
    private bool Mend(SqliteException problem, int before)
    {
        bool isDamaged = damaged.Contains(problem.SqliteErrorCode);
        if (!isDamaged && !cantWrite.Contains(problem.SqliteErrorCode)) return false;
        lock (turn)
        {
            // Another request met the same, and has mended it.
            if (mended != before) return true;
            if (memory != null) return false;
            if (!isDamaged || !SetAside()) GoOnInMemory(problem.Message);
            Interlocked.Increment(ref mended);
            if (Keys != null) Keys = Begin();
            return true;
        }
    }

    private void GoOnInMemory(string reason)
    {
        Host.Log.Warning($"The server can't keep anything: {reason}");
        var copy = new SqliteConnection("Data Source=:memory:;Foreign Keys=True");
        copy.Open();
        // A file in a folder that can't be written only opens when it is taken for one that never changes.
        string unchanging = $"file:{Uri.EscapeDataString(File)}?immutable=1";
        if (!CopyTo(copy, File) && !CopyTo(copy, unchanging)) Host.Log.Warning("The server begins with nothing.");
        IsStandIn = true;
        trouble = (int)StoreTrouble.CantWrite;
        memory = copy;
    }

    private static bool CopyTo(SqliteConnection copy, string file)
    {
        try
        {
            var onlyRead = new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly, Pooling = false };
            using var source = new SqliteConnection(onlyRead.ToString());
            source.Open();
            source.BackupDatabase(copy);
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    /// <summary>Keeps the damaged file for whoever can mend it. Most of what it held may lie in the one beside it.</summary>
    private bool SetAside()
    {
        string kept = $"{File}.damaged-{clock.GetUtcNow().ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";
        Host.Log.Warning($"The server's database is damaged. It is kept as {Path.GetFileName(kept)}.");
        try
        {
            // The file beside it goes when the connection ends, and Windows moves no file that is open.
            if (System.IO.File.Exists(File + "-wal")) System.IO.File.Copy(File + "-wal", kept + "-wal");
            Close();
            System.IO.File.Move(File, kept);
            System.IO.File.Delete(File + "-wal");
            System.IO.File.Delete(File + "-shm");
            MakePrivate();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
        IsStandIn = true;
        trouble = (int)StoreTrouble.Damaged;
        return true;
    }
}

/// <summary>Why progress was or will be lost.</summary>
internal enum StoreTrouble { None, CantWrite, Damaged }
