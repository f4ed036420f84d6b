using System.Text;

namespace Lockwork.Game.Screens;

/// <summary>The two texts that a screen was opened with.</summary>
internal readonly record struct ScreenTexts(string First, string Second);

/// <summary>What one screen shows.</summary>
/// <param name="Build">Makes the screen's controls.</param>
internal sealed record ScreenRow(ScreenId Screen, Action<AppController, ScreenRow, ScreenTexts> Build)
{
    /// <summary>Those that stand in the language files under the screen's name.</summary>
    public ScreenWords Words { get; init; } = ScreenWords.All;

    public DialogIcon? Icon { get; init; }

    /// <summary>Text keys, from left to right. The numbers below count from 0; -1 is none.</summary>
    public string[] Buttons { get; init; } = ["ok"];
    public int Return { get; init; }
    public int Escape { get; init; }
    public int Green { get; init; } = -1;
    public int Red { get; init; } = -1;

    /// <summary>The screen whose title and text this one shares.</summary>
    public ScreenId TextsOf { get; init; } = Screen;

    /// <summary>The screen whose title this one shares, though it has a text of its own.</summary>
    public ScreenId? TitleOf { get; init; }

    /// <summary>Chooses one of several texts of the screen.</summary>
    public string TextEnding { get; init; } = "";

    /// <summary>The text is the one that the screen was opened with, if there is one.</summary>
    public bool TextIsArgument { get; init; }

    /// <summary>Of a banner: without a spinner.</summary>
    public bool Still { get; init; }

    /// <summary>Of a banner: over this window it doesn't darken anything.</summary>
    public ScreenId? BrightOver { get; init; }

    /// <summary>What stands in the places of its text; null is what the screen was opened with.</summary>
    public Func<object?[]>? Values { get; init; }

    public string TitleKey => KeyOf((TitleOf ?? TextsOf).ToString()) + "_title";
    public string TextKey => KeyOf(TextsOf.ToString() + TextEnding) + "_text";

    /// <summary>A few words and a spinner, until something has come.</summary>
    /// <param name="over">Shows first what the banner lies on.</param>
    public static ScreenRow Banner(ScreenId screen, Action? over = null) => new(screen, (app, row, texts) =>
    {
        over?.Invoke();
        ShowBanner(app, row, texts);
    }) { Words = ScreenWords.Text };

    /// <summary>A question or a notice. Without an icon it is the text alone.</summary>
    public static ScreenRow Dialog(ScreenId screen, DialogIcon? icon = null) => new(screen, ShowDialog) { Icon = icon };

    /// <summary>One that its topic shows, with the words of the row.</summary>
    public static ScreenRow Dialog(ScreenId screen, Action<ScreenRow> show) => new(screen, (_, row, _) => show(row));

    /// <summary>A notice whose one button is green.</summary>
    public static ScreenRow Notice(ScreenId screen, DialogIcon icon) => Dialog(screen, icon) with { Green = 0 };

    /// <summary>Something went wrong, and its one button is red.</summary>
    public static ScreenRow Failure(ScreenId screen, string button) => Dialog(screen, DialogIcon.Warning) with { Buttons = [button], Red = 0 };

    /// <summary>A question whose first button does something, and whose second leaves all as it is.</summary>
    public static ScreenRow Question(ScreenId screen, DialogIcon icon, string act) =>
        Dialog(screen, icon) with { Buttons = [act, "cancel"], Escape = 1, Green = 0 };

    /// <summary>A question about what can't be undone: the green button is the one that leaves all as it is.</summary>
    public static ScreenRow Warning(ScreenId screen, DialogIcon icon, string act) => Question(screen, icon, act) with { Green = 1, Red = 0 };

    /// <summary>What a row can't tell.</summary>
    public static ScreenRow Window(ScreenId screen, Action build) => new(screen, (_, _, _) => build()) { Words = ScreenWords.None };

    private static void ShowBanner(AppController app, ScreenRow row, ScreenTexts texts) =>
        UiManager.Instance.ShowBanner(row.TextIsArgument && texts.First.Length > 0 ? texts.First : row.TextKey, animated: !row.Still, texts.First,
            overlay: row.BrightOver is not { } window || !app.IsScreenInHistory(window));

    public static void ShowDialog(AppController app, ScreenRow row, ScreenTexts texts)
    {
        UiManager gui = UiManager.Instance;
        string text = row.TextFor(texts);
        if (row.Icon is { } icon) gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, text, app.IconGridAtlas, (int)icon, row.Buttons, row.Green, row.Red);
        else gui.ShowTextDialog(row.Return, row.Escape, row.TitleKey, text, row.Buttons, row.Green, row.Red);
    }

    /// <summary>The text for a dialog: its key, or the finished text when something stands in it.</summary>
    public string TextFor(ScreenTexts texts)
    {
        if (TextIsArgument && texts.First.Length > 0) return texts.First;
        string text = UiManager.Instance.Translate(TextKey);
        if (!text.Contains('{')) return TextKey;
        object?[] values = Values?.Invoke() ?? [texts.First, texts.Second];
        // They come from servers and players, who have no business in the text's markup.
        for (int i = 0; i < values.Length; i++)
            if (values[i] is string value) values[i] = UiManager.EscapeRichText(value);
        // A server may refuse without a word.
        return Util.FormatText(text, values) is { Length: > 0 } filled ? UiManager.Finished(filled) : "no_reason";
    }

    /// <summary>ConfirmQuit has its texts under confirm_quit.</summary>
    private static string KeyOf(string name)
    {
        var key = new StringBuilder();
        foreach (char letter in name)
        {
            if (char.IsUpper(letter) && key.Length > 0) key.Append('_');
            key.Append(char.ToLowerInvariant(letter));
        }
        return key.ToString();
    }
}
