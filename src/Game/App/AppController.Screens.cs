namespace Lockwork.Game.App;

// Builds every screen, dialog and banner outside the 3D view, by the tables of the topics.
public partial class AppController
{
    /// <summary>Every screen, each once.</summary>
    internal Dictionary<ScreenId, ScreenRow> Screens => field ??=
        new ScreenRow[][]
        {
            SignIn.Screens, Account.Screens, Server.Screens, Results.Screens, Range.Screens, Players.Screens, News.Screens, Lists.Screens, Quiz.Screens, Slides.Screens,
            Batch.Screens, Tutorial.Screens, Models.Screens, Page.Screens, Buying.Screens, Items.Screens, DailyPairs.Screens, Bars.Screens, Pictures.Screens, mainScreens,
        }.SelectMany(rows => rows).ToDictionary(row => row.Screen);

    /// <summary>What each screen was last opened with, and the layer that it opened; 0 for none.</summary>
    private readonly Dictionary<ScreenId, (ScreenTexts Texts, LayerId Layer)> opened = [];

    /// <summary>A window of the main screens lies over an open model.</summary>
    internal bool HasWindowOverModel =>
        CurrentScreen != ScreenId.Scene && opened.TryGetValue(CurrentScreen, out (ScreenTexts, LayerId Layer) last) && last.Layer != 0 && UiManager.Instance.FindControlOfLayer(last.Layer) != null;

    /// <summary>Builds screens anew, with the texts that they were opened with. Dialogs stand at once.</summary>
    /// <param name="reset">All that are still open, from the first to the last; else the current one alone.</param>
    public void RebuildOpenScreens(bool reset)
    {
        UiManager gui = UiManager.Instance;
        ScreenId[] behind = reset ? [.. History.Where(IsStillOpen)] : [];
        if (reset) gui.ClearAllControls();
        gui.AnimateDialogs = false;
        try
        {
            foreach (ScreenId screen in behind) Rebuild(screen);
            Rebuild(CurrentScreen);
        }
        finally
        {
            gui.AnimateDialogs = true;
        }
    }

    protected override void BuildScreen(ScreenId screen, string text1, string text2)
    {
        if (!Screens.TryGetValue(screen, out ScreenRow? row)) return;
        UiManager gui = UiManager.Instance;
        // Something lay over its dialog, which comes anew. Windows with a named layer stay, and what was typed there.
        if (opened.TryGetValue(screen, out (ScreenTexts, LayerId Layer) last) && !Enum.IsDefined(last.Layer)) gui.CloseModalLayer(last.Layer);
        LayerId before = gui.CurrentLayer;
        CommandModule? module = UiManager.CurrentModule;
        UiManager.CurrentModule = MainScreen;
        try
        {
            row.Build(this, row, new(text1, text2));
        }
        finally
        {
            // The shooting range brings its own.
            UiManager.CurrentModule = screen == ScreenId.Range ? null : module;
        }
        opened[screen] = (new(text1, text2), gui.CurrentLayer == before ? 0 : gui.CurrentLayer);
        AppLog.RecordCheckpoint(4297);
    }

    /// <summary>A dialog can be gone while the way back still names it.</summary>
    private bool IsStillOpen(ScreenId screen) =>
        !opened.TryGetValue(screen, out (ScreenTexts, LayerId Layer) last) || last.Layer == 0 || UiManager.Instance.FindControlOfLayer(last.Layer) != null;

    private void Rebuild(ScreenId screen)
    {
        ScreenTexts texts = opened.TryGetValue(screen, out (ScreenTexts Texts, LayerId) last) ? last.Texts : new("", "");
        BuildScreen(screen, texts.First, texts.Second);
    }
}
