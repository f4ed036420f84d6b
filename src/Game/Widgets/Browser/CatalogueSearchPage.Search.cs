using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

// The window that finds a firearm by its name, and the one with those whose pages were opened last.
public sealed partial class CatalogueSearchPage
{
    private const int WindowWidth = 400, FieldHeight = 20, ResultsHeight = 290, HistoryHeight = 360, AroundList = 80;

    /// <summary>Lower screens have no prompt above the field.</summary>
    private const int PromptFrom = 500;

    private readonly List<string> lines = [];
    private readonly List<WeaponModel> found = [];

    /// <summary>Of the window that is open, or was the last one.</summary>
    private SearchResultList? results;

    /// <summary>The firearm that is chosen in it.</summary>
    public WeaponModel? FoundItem => results is { Selected: >= 0 and var row } list && row < list.Rows.Count ? App.Items.GetItem(list.Rows[row].Value) : null;

    public void OpenSearchWindow()
    {
        const LayerId layer = LayerId.SearchWindow;
        try
        {
            if (!Gui.OpenDialogFrame(0, 1, "search_title", ["browser_open", "cancel"], ControlFlags.FinishesDialog, layer, WindowWidth)) return;
            Gui.Dialog.BodyWidth = WindowWidth;
            int y = 25;
            if (ScreenRenderer.ScreenHeight >= PromptFrom) Gui.CreateLabel(ElementId.Automatic, 0, 0, "search_prompt", DialogFrame.BodyColor, ControlFlags.Shadow, layer);
            else
            {
                Gui.Dialog.SetMargins(marginY: 0);
                y = 1;
            }
            UiControl field = Gui.CreateTextField(ElementId.SearchField, (0, y, WindowWidth, FieldHeight), "", Gui.Dialog.TextColor, ControlFlags.FinishesInput, layer);
            if (y == 1) field.HintText = Gui.Translate("search_prompt");
            Gui.Input.SetFocus(field);
            Search("");
            AddResults(y + FieldHeight + 7, ResultsHeight, "search_none", layer);
            Gui.CloseDialogFrame(green: 0);
        }
        catch (Exception e)
        {
            DevConsole.PrintForced("The search can't be opened: " + e.Message);
            App.ReportError(2778, e.ToString());
        }
    }

    /// <summary>The newest page stands at the top, the one that is open is chosen.</summary>
    public void OpenRecentWindow()
    {
        const LayerId layer = LayerId.ItemHistory;
        if (!Gui.OpenDialogFrame(0, 1, "item_history", ["browser_open", "cancel"], ControlFlags.FinishesDialog, layer, WindowWidth)) return;
        lines.Clear();
        found.Clear();
        int chosen = -1;
        for (int i = App.Page.PageHistory.Count - 1; i >= 0; i--)
        {
            if (App.Items.GetItem(App.Page.PageHistory[i]) is not { } item) continue;
            if (i == App.Page.PageHistoryIndex) chosen = found.Count;
            lines.Add(ItemIndex.LineOf(item));
            found.Add(item);
        }
        AddResults(0, HistoryHeight, "browser_empty", layer);
        results!.Select(chosen);
        Gui.CloseDialogFrame(green: 0);
    }

    /// <summary>The text in the field has changed.</summary>
    public void RunSearch(ElementId field)
    {
        if (results == null) return;
        Search(Gui.GetControlText(field));
        results.Show(lines, found);
    }

    /// <summary>They move through what was found, while the player goes on typing.</summary>
    /// <param name="typed">Up and down come as characters of their own.</param>
    public void HandleArrowKeys(string typed)
    {
        foreach (char key in typed)
            if (key is GuiInput.TypedUp or GuiInput.TypedDown) MoveSelection(key == GuiInput.TypedUp ? -1 : 1);
    }

    public void MoveSelection(int step)
    {
        results?.MoveSelection(step);
        // Return is for the row then.
        if (Gui.Input.FocusedControl is { IsTextField: false }) Gui.Input.SetFocus(results?.OwnerControl);
    }

    private void Search(string text)
    {
        lines.Clear();
        found.Clear();
        Index.Search(text, lines, found);
    }

    /// <param name="empty">What stands there in place of rows.</param>
    private void AddResults(int y, int height, string empty, LayerId layer)
    {
        results = new SearchResultList(lines, found) { EmptyText = empty };
        UiControl list = Gui.CreateListControl(ElementId.SearchResults, (0, y, WindowWidth, Math.Min(height, ScreenRenderer.ScreenHeight - AroundList)), results,
            ControlFlags.ListRows | ControlFlags.Shadow, layer);
        (list.Color, list.HighlightColor) = (Palette.White60, Palette.White);
    }
}
