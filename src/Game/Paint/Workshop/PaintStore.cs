using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

/// <summary>The player's designs on this computer, a file for each account and firearm. Nothing is lost when the server doesn't hear of them.</summary>
public static class PaintStore
{
    private const string Folder = "paint";

    /// <summary>The first line of a file: the server has it, or not yet.</summary>
    private const string Sent = "sent", Waiting = "waiting";

    /// <summary>Files are written beside the game, one after the other.</summary>
    private static Task writing = Task.CompletedTask;

    private static volatile bool failed;

    /// <summary>By file, when the server said that it has it, in Unix seconds.</summary>
    private static readonly Dictionary<string, double> taken = [];

    public static void Reset()
    {
        Finish();
        failed = false;
        taken.Clear();
    }

    /// <summary>Waits for the last file.</summary>
    public static void Finish() => writing.Wait();

    /// <summary>Whether a file couldn't be written since the last question.</summary>
    public static bool TakeFailure()
    {
        if (!failed) return false;
        failed = false;
        return true;
    }

    /// <summary>The server's text, unless this computer has something newer.</summary>
    /// <param name="waits">The server hasn't got it yet.</param>
    /// <param name="asked">When the server was asked for its text, in Unix seconds. On a slow connection that may overtake what was painted last.</param>
    public static string Choose(int item, string sent, out bool waits, int asked = int.MaxValue)
    {
        Finish();
        waits = false;
        try
        {
            if (!File.Exists(PathOf(item))) return sent;
            string[] lines = File.ReadAllText(PathOf(item)).Split('\n');
            waits = lines.Length == 2 && lines[0] == Waiting;
            bool isOlder = AppController.Instance is { OfflineMode: true } || asked <= taken.GetValueOrDefault(PathOf(item));
            return waits || lines.Length == 2 && isOlder ? lines[1] : sent;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DevConsole.PrintForced("Designs can't be read from this computer: " + e.Message);
            return sent;
        }
    }

    /// <param name="text">One line.</param>
    public static void Keep(int item, string text)
    {
        string path = PathOf(item);
        writing = writing.ContinueWith(_ => Write(path, $"{Waiting}\n{text}"), TaskScheduler.Default);
    }

    /// <summary>The server has taken it. What was painted since then still waits.</summary>
    public static void NoteSent(KeyValueArg answer)
    {
        if (answer.Request is not { } request || !Util.TryParseInt(request.GetValue(Keys.Item), out int item)) return;
        // An earlier one that arrives behind it takes its place there.
        if (WebRequestQueue.Instance.Requests.Any(other => other.Context is { Kind: ServerRequestKind.PaintJobs } earlier
            && earlier.GetValue(Keys.Item) == request.GetValue(Keys.Item))) return;
        Finish();
        try
        {
            string text = PackedText.Unpack(request.GetValue(Keys.Jobs)), path = PathOf(item);
            if (!File.Exists(path) || File.ReadAllText(path) != $"{Waiting}\n{text}") return;
            Write(path, $"{Sent}\n{text}");
            taken[path] = Util.UnixTimeNow();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            // Then it is sent once more.
            DevConsole.LogPlain(e.Message);
        }
    }

    /// <summary>A store that can't be read isn't overwritten by the next one: somebody may still mend it.</summary>
    public static void PutAside(int item, string text) =>
        Write($"{Host.Device.DataFolder}/{Folder}/unread_{Util.Md5Hex(text)}.txt", $"{item}\n{text}");

    private static string PathOf(int item) =>
        $"{Host.Device.DataFolder}/{Folder}/{Util.Md5Hex((AppController.Instance?.Profile.DisplayId ?? "") + ServerLink.Mark)}_{item.ToString(System.Globalization.CultureInfo.InvariantCulture)}.txt";

    private static void Write(string path, string text)
    {
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            failed = true;
            // The console belongs to the game's own thread.
            Host.Log.Warning("Designs can't be kept on this computer: " + e.Message);
        }
    }
}
