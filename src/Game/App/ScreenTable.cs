namespace Lockwork.Game.App;

/// <summary>Every screen that the main application shows, a row each.</summary>
public static partial class ScreenTable
{
    private static readonly Dictionary<ScreenId, ScreenRow> rows =
        new[] { StartRows, MainRows, ErrorRows, OfflineRows, WaitingRows, ItemRows, PlayerRows, AccountRows, KeepingRows, NewsRows, UnusedRows }
            .SelectMany(topic => topic).ToDictionary(row => row.Screen);

    public static IReadOnlyCollection<ScreenRow> All => rows.Values;

    private static UiManager Gui => UiManager.Instance;

    /// <summary>Null for a screen that shows nothing.</summary>
    public static ScreenRow? Find(ScreenId screen) => rows.GetValueOrDefault(screen);

    /// <summary>A few words and a spinner, until something has come.</summary>
    private static ScreenRow Banner(ScreenId screen) => new(screen, ShowBanner) { Words = ScreenWords.Text };

    /// <summary>A question or a notice. Without an icon it is the text alone.</summary>
    private static ScreenRow Dialog(ScreenId screen, DialogIcon? icon = null) => new(screen, ShowDialog) { Icon = icon };

    /// <summary>A notice whose one button is green.</summary>
    private static ScreenRow Notice(ScreenId screen, DialogIcon icon) => Dialog(screen, icon) with { Green = 0 };

    /// <summary>A question whose first button does something, and whose second leaves all as it is.</summary>
    private static ScreenRow Question(ScreenId screen, DialogIcon icon, string act) =>
        Dialog(screen, icon) with { Buttons = [act, "cancel"], Escape = 1, Green = 0 };

    /// <summary>A question about what can't be undone: the green button is the one that leaves all as it is.</summary>
    private static ScreenRow Warning(ScreenId screen, DialogIcon icon, string act) => Question(screen, icon, act) with { Green = 1, Red = 0 };

    /// <summary>What a row can't tell.</summary>
    private static ScreenRow Window(ScreenId screen, Action<AppController> build) => new(screen, (app, _, _) => build(app)) { Words = ScreenWords.None };

    private static void ShowBanner(AppController app, ScreenRow row, ScreenTexts texts) =>
        Gui.ShowBanner(row.TextIsArgument && texts.First.Length > 0 ? texts.First : row.TextKey, animated: !row.Still, texts.First, overlay: row.BrightOver is not { } window || !app.IsScreenInHistory(window));

    private static void ShowDialog(AppController app, ScreenRow row, ScreenTexts texts)
    {
        string text = row.TextFor(app, texts);
        if (row.Icon is { } icon)
            Gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, text, app.IconGridAtlas, (int)icon, row.Buttons, row.Green, row.Red);
        else Gui.ShowTextDialog(row.Return, row.Escape, row.TitleKey, text, row.Buttons, row.Green, row.Red);
    }
}
