namespace Lockwork.Game.App;

/// <summary>What the server tells at the start, line by line. The last one that arrived serves again without a server.</summary>
public static class StartConfiguration
{
    private const int LeastLines = 5;

    /// <summary>The archive with the pictures beside the first dialogs.</summary>
    public static string ArchiveAddress
    {
        get => Line(1);
        private set => Keep(1, value);
    }

    /// <summary>A text key, as are the title and the subtitle.</summary>
    public static string VersionLabel => Line(2);

    /// <summary>Year and month, as 2026-01.</summary>
    public static string Date => Line(3);
    public static string Title => Line(4);
    public static string Subtitle => Line(5);

    /// <summary>With commas between.</summary>
    public static string ShareTexts => Line(6);

    /// <summary>The archive with letters for more languages.</summary>
    public static string FontArchive => Line(7);

    /// <summary>False for a text that is none; then all stays as it is.</summary>
    public static bool Take(string text)
    {
        string[] lines = text.Split('\n');
        if (lines.Length < LeastLines) return false;
        AppLog.LogInfo("The configuration lies at " + lines[0]);
        lines[0] = WithVariant(lines[0]);
        // The last piece is what follows the last line's end, so it is never one of them.
        int count = lines.Length > 7 ? 7 : lines.Length > 6 ? 6 : LeastLines;
        for (int i = 0; i < count; i++) Keep(i + 1, lines[i]);
        return true;
    }

    /// <summary>For developers: another configuration beside the usual one.</summary>
    private static string WithVariant(string address)
    {
        string variant = DevConsole.RegisterVariable("configuration_variant", ConsoleVariableType.Text, "").GetString();
        int dot = address.LastIndexOf('.');
        return variant.Length == 0 || dot < 0 ? address : address.Insert(dot, variant);
    }

    private static string Line(int number) => Util.GetString(KeyOf(number));

    private static void Keep(int number, string value) => Util.SetString(KeyOf(number), value);

    private static string KeyOf(int number) => $"start_line{number}_{AppControllerBase.ClientTag}";
}
