using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Lockwork.Server;

// While the file can't be written, the game's own server goes on in memory: the player plays on.
internal sealed partial class Database
{
    private static readonly TimeSpan betweenReturns = TimeSpan.FromSeconds(10);

    /// <summary>Takes the file's place.</summary>
    private SqliteConnection? memory;

    /// <summary>It began with nothing: the file can't be read, or made.</summary>
    private bool isBlind;

    /// <summary>Of what the file held when memory took its place; null when nobody could tell, or it holds something else by now.</summary>
    private byte[]? digestBefore;

    private ITimer? goingBack;

    /// <summary>The player must hear once that nothing is kept.</summary>
    private bool isTroubleToTell;

    /// <summary>True once, when all has gone on in memory since the last question.</summary>
    public bool TakeTrouble()
    {
        lock (turn)
        {
            bool isToTell = isTroubleToTell;
            isTroubleToTell = false;
            return isToTell;
        }
    }

    /// <summary>Brings back to the file what was kept in memory, unless somebody else has written there: then it stays as it is.</summary>
    internal void GoBackToFile()
    {
        lock (turn)
        {
            if (memory == null || digestBefore == null) return;
            try
            {
                MakePrivate();
                using (var file = new SqliteConnection(connectionText))
                {
                    file.Open();
                    // Nobody else comes between the look and the copy. While another game runs, this waits for its end.
                    if (raw.sqlite3_exec(file.Handle, "PRAGMA locking_mode = EXCLUSIVE; BEGIN IMMEDIATE; COMMIT") != raw.SQLITE_OK) return;
                    if (!digestBefore.AsSpan().SequenceEqual(DigestOf(file)))
                    {
                        digestBefore = null;
                        return;
                    }
                    memory.BackupDatabase(file);
                }
                memory.Dispose();
                memory = null;
                isTroubleToTell = false;
                goingBack?.Dispose();
                goingBack = null;
                Host.Log.Info("The server keeps everything again.");
            }
            catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
            {
                // Perhaps the next time.
            }
        }
    }

    private void GoOnInMemory(string reason)
    {
        Host.Log.Warning($"The server can't keep anything: {reason}");
        var copy = new SqliteConnection("Data Source=:memory:;Foreign Keys=True");
        copy.Open();
        // A file in a folder that can't be written only opens when it is taken for one that never changes.
        string unchanging = $"file:{Uri.EscapeDataString(File)}?immutable=1";
        if (!CopyTo(copy, File) && !CopyTo(copy, unchanging))
        {
            Host.Log.Warning("The server begins with nothing.");
            isBlind = true;
            digestBefore = System.IO.File.Exists(File) ? null : [];
        }
        Prepare(copy);
        memory = copy;
        isTroubleToTell = true;
        goingBack ??= clock.CreateTimer(_ => GoBackToFile(), null, betweenReturns, betweenReturns);
    }

    private bool CopyTo(SqliteConnection copy, string file)
    {
        try
        {
            var onlyRead = new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly, Pooling = false };
            using var source = new SqliteConnection(onlyRead.ToString());
            source.Open();
            source.BackupDatabase(copy);
            digestBefore = DigestOf(source);
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    /// <summary>Empty for a file that holds nothing yet.</summary>
    private static byte[] DigestOf(SqliteConnection database)
    {
        IntPtr pages = raw.sqlite3_serialize(database.Handle, "main", out long length, 0);
        if (pages == IntPtr.Zero) return [];
        byte[] bytes = new byte[length];
        Marshal.Copy(pages, bytes, 0, bytes.Length);
        raw.sqlite3_free(pages);
        return SHA256.HashData(bytes);
    }
}
