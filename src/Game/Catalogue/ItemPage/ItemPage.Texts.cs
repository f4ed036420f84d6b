using System.Runtime.InteropServices;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Catalogue;

// What an item's page tells: a few lines over the pictures, or two long texts beside each other.
public sealed partial class ItemPage
{
    /// <summary>Two lines of the description's font, and a hair.</summary>
    private const int HighestDescription = 45;

    /// <summary>The two long texts in place of the short one.</summary>
    public bool PanelsShown { get; private set; }

    /// <summary>Which of them shows where there is room for one.</summary>
    private int PanelsTab { get; set; }

    /// <summary>The next page, whatever is read on this one.</summary>
    internal void BeginWithPictures() => PanelsShown = false;

    /// <summary>From the end of the short text.</summary>
    internal void ReadOn()
    {
        PanelsShown = true;
        Util.QueueStat(UsageStatId.TextPanelsOpened);
        ShowDescriptionOrPanels();
        SetMenuControlsEnabled(false);
    }

    /// <summary>The short text, or the two long ones.</summary>
    public void ShowDescriptionOrPanels()
    {
        UiManager gui = UiManager.Instance;
        gui.CloseLayer(PanelsShown ? LayerId.PageText : LayerId.PagePanels);
        if (PanelsShown) ItemPagePanels();
        else ItemDescriptionPanel();
    }

    private void ItemDescriptionPanel()
    {
        UiManager gui = UiManager.Instance;
        if (app.Items.GetSelectedItem() is not { } item) return;
        string text = item.SecondDescription.Length > 0 ? item.SecondDescription : app.PagePictures.LoadItemText(item.Key);
        string more = item.IsFree ? "" : $"  <link {UiManager.CommandLink}panels>{TranslateCached("page_read_more")}</link>";
        // The badge lies to the left of it.
        int left = item.HasRangeBadge ? 85 : 10, width = MainDialogs.ContentWidth - 10 - left;
        ControlFlags font = ControlFlags.Centre | (ScreenRenderer.ScreenWidth > NarrowFrom
            ? ControlFlags.Small | ControlFlags.Bold | ControlFlags.Large | ControlFlags.Shadow : ControlFlags.None);
        text = ShortenDescription(gui, text, more, font, width, out int height);
        int top = Math.Max(HeaderTop + HeaderHeight + 1, ContentTop - 4);
        gui.CreatePanel(ElementId.DescriptionPanel, (0, top, MainDialogs.ContentWidth, ContentTop + height + 8 - top), Palette.Black60, layer: LayerId.PageText);
        gui.CreateRichText(ElementId.Description, (left, ContentTop, width, height), text, Palette.White75, flags: font, layer: LayerId.PageText);
        if (app.Tutorial.IsTutorialRunning && Array.FindLast(gui.LayoutRichText(font, text, width, out _, out _, keepWidth: true) ?? [], run => run.Link != null) is { } link)
            DescriptionAnchor = new(left + link.X + link.Width / 2, ContentTop + link.Y + link.Height);
        if (gui.FindControl(ElementId.ItemIcon) is { } icon)
        {
            icon.Rect.Y = top + MathF.Round((ContentTop + height + 8 - top - icon.Rect.Height) / 2);
            gui.BringToFront(icon);
        }
        RaiseSideButtons();
    }

    /// <summary>Whole words, as many as fit into two lines with what stands behind them.</summary>
    private static string ShortenDescription(UiManager gui, string text, string more, ControlFlags font, int width, out int height)
    {
        string shown = text + more;
        while (true)
        {
            gui.LayoutRichText(font, shown, width, out _, out height, keepWidth: true);
            int cut = text.TrimEnd(' ', '.', ',').LastIndexOf(' ');
            if (height < HighestDescription || cut <= 0) return shown;
            text = text[..cut].TrimEnd(' ', '.', ',');
            shown = text + " ..." + more;
        }
    }

    /// <summary>Stands in a text for the current item's name.</summary>
    internal const string ItemPlace = "{item}";

    private readonly Dictionary<string, string> translations = [];

    private readonly Dictionary<(string Text, ControlFlags Flags, int Width), TextBlock?> layouts = [];

    public string TranslateCached(string key)
    {
        ref string? text = ref CollectionsMarshal.GetValueRefOrAddDefault(translations, key, out bool known);
        return known ? text! : text = UiManager.Instance.Translate(key);
    }

    /// <param name="width">0 is as wide as the text.</param>
    public TextBlock? GetCachedTextLayout(string text, ControlFlags flags, int width)
    {
        ref TextBlock? block = ref CollectionsMarshal.GetValueRefOrAddDefault(layouts, (text, flags, width), out bool known);
        return known ? block : block = UiManager.Instance.CreateTextBlock(text, flags, width);
    }

    /// <summary>After a change of language.</summary>
    public void ForgetCachedTexts()
    {
        translations.Clear();
        layouts.Clear();
    }
}
