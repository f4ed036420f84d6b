using System.Globalization;
using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Lockwork.Server;

// A full disk, a folder that can't be written, a file that another program has, or a damaged one.
internal sealed partial class Database
{
    // Codes of SQLite.
    private static readonly int[] cantWrite = [8, 10, 13, 14], held = [5, 6, 15], damaged = [11, 26];

    private const string DamagedPart = ".damaged-", LogEnding = "-wal", Held = "another program has it.";

    /// <summary>So often something may go wrong in another way before a request is given up.</summary>
    private const int MostTries = 4;

    /// <summary>A server that refuses all says so, but doesn't fill the terminal.</summary>
    private static readonly TimeSpan betweenLines = TimeSpan.FromMinutes(1);

    /// <summary>Bytes of the disk that a lone server leaves to its owner, and to what can't wait.</summary>
    internal long LeftFree { get; set; } = 1 << 30;

    private long? lastLine;

    /// <summary>The last question waited in vain for a file that another program has.</summary>
    private bool isHeld;

    /// <summary>The game may know players that this database has never seen: they lie in a damaged file, or in one that can't be read.</summary>
    public bool IsStandIn => isBlind || DamagedFile() != null;

    /// <summary>Nobody can tell whose names are taken while the accounts of others lie in a damaged file.</summary>
    public bool CanGiveNames => !isLone || !IsStandIn;

    /// <summary>For designs: they are large, and anybody may send many.</summary>
    public bool HasRoom()
    {
        if (!isLone || new DriveInfo(folder).AvailableFreeSpace >= LeftFree) return true;
        Tell("The disk is nearly full: the server keeps no more designs.");
        return false;
    }

    /// <summary>Null when there is none, or when it has been mended and put back: what lay beside it may stay.</summary>
    private string? DamagedFile() => !Directory.Exists(folder) ? null
        : Directory.EnumerateFiles(folder, FileName + DamagedPart + "*").FirstOrDefault(static file => !file.EndsWith(LogEnding, StringComparison.Ordinal));

    /// <summary>False when the question can't be saved by another try.</summary>
    private bool Mend(SqliteException problem, bool isLast)
    {
        int code = problem.SqliteErrorCode;
        bool isDamaged = damaged.Contains(code), isBusy = held.Contains(code);
        if (memory != null || !isDamaged && !isBusy && !cantWrite.Contains(code)) return false;
        if (isLast || !isDamaged || !SetAside())
        {
            // The next one tries the file anew.
            Close();
            isHeld = isBusy;
            if (isLone || isBusy) throw Refusal(isBusy ? Held : raw.sqlite3_errstr(code).utf8_to_string());
            GoOnInMemory(problem.Message);
        }
        return true;
    }

    private NotKeptException Refusal(string why)
    {
        var refusal = new NotKeptException(File, why);
        // A server that can't even start has its own last line.
        if (Keys != null) Tell(refusal.Message);
        return refusal;
    }

    private void Tell(string line)
    {
        if (lastLine is { } last && clock.GetElapsedTime(last) < betweenLines) return;
        lastLine = clock.GetTimestamp();
        Host.Log.Info(line);
    }

    /// <summary>Keeps the damaged file for whoever can mend it. Most of what it held may lie in the one beside it.</summary>
    private bool SetAside()
    {
        string kept = $"{File}{DamagedPart}{clock.GetUtcNow().ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}";
        try
        {
            // The file beside it goes when the connection ends, and Windows moves no file that is open.
            if (System.IO.File.Exists(File + LogEnding)) System.IO.File.Copy(File + LogEnding, kept + LogEnding);
            Close();
            System.IO.File.Move(File, kept);
            System.IO.File.Delete(File + LogEnding);
            System.IO.File.Delete(File + "-shm");
            TellOfDamage();
            MakePrivate();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private void TellOfDamage()
    {
        if (DamagedFile() is { } file)
            Host.Log.Info($"The server's database was damaged. Until {file} is mended and put back, or taken away, guests begin anew and named players can't sign in.");
    }
}
