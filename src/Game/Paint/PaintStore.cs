using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

/// <summary>The player's designs on this computer, a file for each account and firearm. Nothing is lost when the server doesn't hear of them.</summary>
public static class PaintStore
{
    private const string Folder = "paint";

    /// <summary>The first line of a file: the server has it, or not yet.</summary>
    private const string Sent = "sent", Waiting = "waiting";

    /// <summary>Files are written beside the game, one after the other; says whether the last one could be.</summary>
    private static Task<bool> writing = Task.FromResult(true);

    /// <summary>Waits for the last file.</summary>
    public static void Finish() => writing.Wait();

    /// <summary>The server's text, unless this computer has something newer.</summary>
    public static string Choose(int item, string sent)
    {
        Finish();
        try
        {
            if (!File.Exists(PathOf(item))) return sent;
            string[] lines = File.ReadAllText(PathOf(item)).Split('\n');
            return lines.Length == 2 && (lines[0] == Waiting || AppController.Instance is { OfflineMode: true }) ? lines[1] : sent;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DevConsole.PrintForced("Designs can't be read from this computer: " + e.Message);
            return sent;
        }
    }

    /// <summary>False when there was no room for the one before.</summary>
    /// <param name="text">One line.</param>
    public static bool Keep(int item, string text)
    {
        bool fine = !writing.IsCompletedSuccessfully || writing.Result;
        string path = PathOf(item);
        writing = writing.ContinueWith(_ => Write(path, $"{Waiting}\n{text}"), TaskScheduler.Default);
        return fine;
    }

    /// <summary>The server has taken it. What was painted since then still waits.</summary>
    public static void NoteSent(KeyValueArg answer)
    {
        if (answer.Request is not { } request || !Util.TryParseInt(request.GetValue(Keys.Item), out int item)) return;
        Finish();
        try
        {
            string text = PackedText.Unpack(request.GetValue(Keys.Jobs));
            if (File.Exists(PathOf(item)) && File.ReadAllText(PathOf(item)) == $"{Waiting}\n{text}") Write(PathOf(item), $"{Sent}\n{text}");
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
        $"{Host.Device.DataFolder}/{Folder}/{Util.Md5Hex(AppController.Instance?.Profile.DisplayId ?? "")}_{item.ToString(System.Globalization.CultureInfo.InvariantCulture)}.txt";

    private static bool Write(string path, string text)
    {
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(text));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            DevConsole.PrintForced("Designs can't be kept on this computer: " + e.Message);
            return false;
        }
    }
}
