namespace Lockwork.Game.App;

/// <summary>Every screen that the main application shows, a row each.</summary>
public static partial class ScreenTable
{
    private static readonly Dictionary<ScreenId, ScreenRow> rows =
        new[] { StartRows, MainRows, ErrorRows }.SelectMany(topic => topic).ToDictionary(row => row.Screen);

    public static IReadOnlyCollection<ScreenRow> All => rows.Values;

    private static UiManager Gui => UiManager.Instance;

    /// <summary>Null for a screen that shows nothing.</summary>
    public static ScreenRow? Find(ScreenId screen) => rows.GetValueOrDefault(screen);

    /// <summary>A few words and a spinner, until something has come.</summary>
    private static ScreenRow Banner(ScreenId screen) => new(screen, ShowBanner);

    /// <summary>A question or a notice. Without an icon it is the text alone.</summary>
    private static ScreenRow Dialog(ScreenId screen, DialogIcon? icon = null) => new(screen, ShowDialog) { Icon = icon };

    /// <summary>What a row can't tell.</summary>
    private static ScreenRow Window(ScreenId screen, Action<AppController> build) => new(screen, (app, _, _) => build(app));

    private static void ShowBanner(AppController app, ScreenRow row, ScreenTexts texts) =>
        Gui.ShowBanner(row.TextKey, argument: texts.First);

    private static void ShowDialog(AppController app, ScreenRow row, ScreenTexts texts)
    {
        string text = row.TextFor(app, texts);
        if (row.Icon is { } icon)
            Gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, text, app.IconGridAtlas, (int)icon, row.Buttons, row.Green, row.Red);
        else Gui.ShowTextDialog(row.Return, row.Escape, row.TitleKey, text, row.Buttons, row.Green, row.Red);
    }
}
