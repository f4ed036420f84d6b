using System.Text;

namespace Lockwork.Game.App;

/// <summary>The two texts that a screen was opened with.</summary>
public readonly record struct ScreenTexts(string First, string Second);

/// <summary>What one screen shows, as a row of the table.</summary>
/// <param name="Build">Makes the screen's controls.</param>
public sealed record ScreenRow(ScreenId Screen, Action<AppController, ScreenRow, ScreenTexts> Build)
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
    public Func<AppController, object?[]>? Values { get; init; }

    public string TitleKey => KeyOf((TitleOf ?? TextsOf).ToString()) + "_title";
    public string TextKey => KeyOf(TextsOf.ToString() + TextEnding) + "_text";

    /// <summary>The text for a dialog: its key, or the finished text when something stands in it.</summary>
    public string TextFor(AppController app, ScreenTexts texts)
    {
        if (TextIsArgument && texts.First.Length > 0) return texts.First;
        string text = UiManager.Instance.Translate(TextKey);
        if (!text.Contains('{')) return TextKey;
        object?[] values = Values?.Invoke(app) ?? [texts.First, texts.Second];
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
