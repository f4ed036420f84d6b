using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Menus of buttons, and rows of texts that can be clicked.
public sealed partial class UiManager
{
    private const int LinkSpacing = 12;

    /// <summary>Makes menu buttons wider than their captions, on wider screens more so.</summary>
    private static readonly (int ScreenWidth, string Padding)[] menuPaddings = [(500, "n"), (1200, "nn"), (int.MaxValue, "nnn")];

    private readonly List<MenuEntry> menuEntries = [];
    private (int X, int Y, int ButtonHeight, int RowStep, HorizontalAnchor Anchor, LayerId Layer) menu;

    /// <summary>Below the last row that was built.</summary>
    public int MenuBottom { get; private set; }

    /// <param name="rowStep">From one row to the next; negative builds upwards.</param>
    /// <param name="anchor">What x is: the left edge, the centre or the right edge.</param>
    public void BeginMenu(int x, int y, int buttonHeight, int rowStep, HorizontalAnchor anchor, LayerId layer)
    {
        menuEntries.Clear();
        menu = (x, y, buttonHeight, rowStep, anchor, layer);
    }

    /// <param name="flags">Of the button; they also say which entries share a row.</param>
    public void AddMenuEntry(ElementId element, string caption, ControlFlags flags) => menuEntries.Add(new(caption, flags, element));

    public MenuEntry[] GetMenuEntries() => [.. menuEntries];

    /// <param name="maximumHeight">What doesn't fit hides behind an entry of its own; 0 has room for all.</param>
    public UiControl[] BuildMenu(int minimumWidth, int maximumHeight = 0)
    {
        int width = MenuWidth(minimumWidth);
        int shown = FitMenu(maximumHeight);
        int left = PlaceRow(menu.X, 0, width, menu.Anchor), y = menu.Y;
        var buttons = new List<UiControl>();
        for (int first = 0; first < shown; y += menu.RowStep)
        {
            int end = first + 1;
            while (end < shown && (menuEntries[end].Flags & ControlFlags.GroupNext) != 0) end++;
            int buttonWidth = width / (end - first) - 1, x = left;
            for (; first < end; first++, x += buttonWidth + 1)
            {
                MenuEntry entry = menuEntries[first];
                // The last one of a row takes what is left of it.
                int own = first == end - 1 ? left + width - x : buttonWidth;
                buttons.Add(CreateButton(entry.Element, (x, y, own, menu.ButtonHeight), entry.Caption, entry.Flags, menu.Layer));
            }
        }
        MenuBottom = y + menu.ButtonHeight;
        return [.. buttons];
    }

    /// <param name="elements">Null for automatic ids.</param>
    /// <param name="rect">
    /// The spaces shrink to keep the row within the width; if that isn't enough, what stands in brackets goes. A height of 0 takes that of the text.
    /// </param>
    /// <param name="spacing">On both sides of the lines between the texts.</param>
    public UiControl[] CreateButtonRow(ElementId[]? elements, in Rect rect, HorizontalAnchor anchor, int spacing, string[] captions,
        Color color, Color pressedColor, ControlFlags font = ControlFlags.None, LayerId layer = 0)
    {
        (int x, int y, int width, int height) = ((int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height);
        string[] texts = [.. captions.Select(caption => TextOf(caption, font))];
        int rowWidth = FitButtonRow(texts, font, width, spacing, out int fittedSpacing);
        if (rowWidth > width && texts.Any(text => text.IndexOf('(') > 0))
        {
            for (int i = 0; i < texts.Length; i++) texts[i] = WithoutBrackets(texts[i]);
            rowWidth = FitButtonRow(texts, font, width, spacing, out fittedSpacing);
        }
        if (height == 0) height = (int)MeasureText(font, "X").Y;
        else font |= ControlFlags.Middle;

        x = PlaceRow(x, width, rowWidth, anchor);
        var labels = new UiControl[texts.Length];
        for (int i = 0; i < labels.Length; i++)
        {
            if (i > 0)
            {
                ControlFlags plain = font & ~ControlFlags.Underline | ControlFlags.Untranslated;
                CreateLabel(ElementId.Automatic, (x - 2, y, 1, height), "|", Palette.White20, plain, layer).ParentElement = labels[i - 1].ElementId;
                x += fittedSpacing;
            }
            labels[i] = CreateHighlightLabel(elements?[i] ?? ElementId.Automatic, x, y, height, HorizontalAnchor.Left, texts[i], color, pressedColor,
                font | ControlFlags.Untranslated, layer);
            // The room for a finger ends where the next text begins.
            labels[i].LineWidth = Math.Min(labels[i].LineWidth, 2 * fittedSpacing);
            x += (int)labels[i].Rect.Width + fittedSpacing;
        }
        return labels;
    }

    /// <summary>Leaves out captions without a link; null when none is left.</summary>
    public UiControl[]? CreateLinkRow(float x, float y, int width, HorizontalAnchor anchor, string[] captions, string[] links,
        Color color, Color pressedColor, ControlFlags font = ControlFlags.None, LayerId layer = 0)
    {
        (string Caption, string Link)[] kept = [.. captions.Zip(links).Where(pair => pair.Second.Length > 0)];
        if (kept.Length == 0) return null;
        UiControl[] labels = CreateButtonRow(null, (x, y, width, 0), anchor, LinkSpacing, [.. kept.Select(pair => pair.Caption)], color, pressedColor,
            font, layer);
        for (int i = 0; i < labels.Length; i++) labels[i].HintText = kept[i].Link;
        return labels;
    }

    /// <summary>The left edge of something so wide, about a place that is itself as wide as <paramref name="space"/>.</summary>
    internal static int PlaceRow(int x, int space, int width, HorizontalAnchor anchor) => anchor switch
    {
        HorizontalAnchor.Right => x + space - width,
        HorizontalAnchor.Centre => x + (space - width) / 2,
        _ => x,
    };

    private int MenuWidth(int minimum)
    {
        string padding = Array.Find(menuPaddings, p => ScreenRenderer.ScreenWidth < p.ScreenWidth).Padding;
        for (int first = 0, end = 0; first < menuEntries.Count; first = end)
        {
            while (++end < menuEntries.Count && (menuEntries[end].Flags & ControlFlags.GroupNext) != 0) { }
            // Those that share a row are as wide as each other, and stand closer.
            for (int i = first; i < end; i++)
                minimum = Math.Max(minimum, (end - first) * (int)MeasureText(menuEntries[i].Flags, TextOf(menuEntries[i].Caption, menuEntries[i].Flags) + (end - first > 1 ? "n" : padding)).X);
        }
        return minimum;
    }

    /// <summary>Puts the entry for the others in front when there isn't room for all. Returns how many there is room for.</summary>
    private int FitMenu(int maximumHeight)
    {
        int height = 0;
        for (int i = 0; i < menuEntries.Count && maximumHeight > 0; i++)
        {
            if ((menuEntries[i].Flags & ControlFlags.GroupNext) == 0) height += Math.Abs(menu.RowStep);
            if (height <= maximumHeight) continue;
            menuEntries.Insert(0, new("menu_more", menuEntries[0].Flags & ~ControlFlags.GroupStart, ElementId.NextMenuPage));
            return Math.Max(1, i - 1);
        }
        return menuEntries.Count;
    }

    private int FitButtonRow(string[] texts, ControlFlags font, int width, int spacing, out int fitted)
    {
        int sum = 0, gaps = 2 * (texts.Length - 1);
        foreach (string text in texts) sum += (int)MathF.Ceiling(MeasureText(font, text).X);
        for (int i = 0; i < 2 && sum + gaps * spacing >= width; i++) spacing /= 3;
        fitted = spacing;
        return sum + gaps * spacing;
    }

    /// <summary>A text that begins with a bracket keeps it.</summary>
    private static string WithoutBrackets(string text)
    {
        int open = text.IndexOf('('), close = text.IndexOf(')');
        return open <= 0 ? text : close < open ? text[..open] : text.Remove(open, close + 1 - open);
    }
}
