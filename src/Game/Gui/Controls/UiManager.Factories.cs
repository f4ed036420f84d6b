using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Making controls. All take their parameters in one order: the id, which may be ElementId.Automatic; the place and
// other measures, cut to whole units; what is shown; colours or alpha; flags; the layer, 0 for the screen itself.
// Texts are translation keys, or what Finished made of a text. Each puts its control on screen and returns it, or the one that already has the id.
public sealed partial class UiManager
{
    /// <param name="rect">A width of 0 or less: as wide as the caption, and so much wider.</param>
    public UiControl CreateButton(ElementId id, Rect rect, string text, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        if ((int)rect.Width > 0) flags |= ControlFlags.FitToWidth;
        else rect.Width = (int)MeasureText(flags, TextOf(text, flags)).X - (int)rect.Width;
        return RegisterControl(new(ControlKind.Button, id, rect, text, flags, layer));
    }

    /// <summary>A button that is a picture, another one for each state; -1 takes the usual one.</summary>
    public UiControl CreateSpriteSkinButton(ElementId id, float x, float y, float scale, SpriteAtlas atlas,
        int normal, int highlighted, int pressed, int disabled, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        atlas.GetSpriteSize(normal, out int width, out int height);
        return RegisterControl(new(ControlKind.Button, id, (x, y, width * scale, height * scale), "", flags, layer)
        {
            Skin = new SpriteStateSkin(atlas, normal, highlighted, pressed, disabled, scale),
        });
    }

    public UiControl CreateToggle(ElementId id, in Rect rect, string caption, bool isChecked, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Toggle, id, rect, caption, flags, layer) { Checked = isChecked, Color = color });

    /// <summary>Tabs side by side that fill the width.</summary>
    public UiControl[] CreateTabRow(ElementId[] ids, Rect rect, string[] captions, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        var tabs = new UiControl[ids.Length];
        for (int i = 0; i < tabs.Length; i++)
        {
            int left = Edge(i), right = Edge(i + 1);
            tabs[i] = CreateToggle(ids[i], rect with { X = left, Width = right - left }, captions[i], false, color, flags | ControlFlags.Tab, layer);
        }
        return tabs;

        int Edge(int tab) => (int)MathF.Round((int)rect.X + (float)tab * (int)rect.Width / ids.Length);
    }

    /// <param name="value">0 to 100.</param>
    public UiControl CreateSlider(ElementId id, in Rect rect, int thumbWidth, int trackHeight, float value,
        Color color, Color highlight, Color active, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        var slider = new UiControl(ControlKind.Slider, id, rect, "", flags, layer);
        slider.SetSliderStyle(value, color, highlight, active, thumbWidth, trackHeight);
        return RegisterControl(slider);
    }

    public UiControl CreateTextField(ElementId id, in Rect rect, string text, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.TextField, id, rect, text, flags, layer) { Color = color });

    public UiControl CreatePasswordField(ElementId id, in Rect rect, string text, Color color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.PasswordField, id, rect, text, flags, layer) { Color = color });

    public UiControl CreateListControl(ElementId id, in Rect rect, ListBox list, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterWidget(new(ControlKind.ListBox, id, rect, "", flags | ControlFlags.TakesPress, layer), list);

    /// <summary>Its rows are bars of icons, which the caller adds.</summary>
    public UiControl CreateIconBarList(ElementId id, in Rect rect, out IconBarList list, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateListControl(id, rect, list = new IconBarList(), flags, layer);

    /// <summary>All sprites of an atlas to choose from, in as many bars as the width asks for.</summary>
    public UiControl CreateIconTabBar(ElementId id, in Rect rect, out IconBarList list, SpriteAtlas atlas, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        const int gap = 2;
        UiControl control = CreateIconBarList(id, rect, out list, flags, layer);
        for (int first = 0, end; first < atlas.SpriteCount; first = end)
        {
            int room = (int)rect.Width - atlas.GetSpriteWidth(first) - gap;
            for (end = first + 1; end < atlas.SpriteCount && (room -= atlas.GetSpriteWidth(end) + gap) >= 0; end++) { }
            list.AddItem(new IconTabBar(atlas, [.. Enumerable.Range(first, end - first)], 0));
        }
        return control;
    }

    /// <param name="inset">Space to the left and right of the texts.</param>
    public UiControl CreateTextList(ElementId id, in Rect rect, int inset, List<string> lines,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateListControl(id, rect, new TextList(lines, inset, flags), flags, layer);

    public UiControl CreateIconTextList(ElementId id, in Rect rect, List<string> lines, List<AtlasSpriteIndex> icons,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateListControl(id, rect, new IconTextList(lines, icons, flags), flags, layer);

    public UiControl CreateWidgetControl(ElementId id, in Rect rect, UiWidget widget, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterWidget(new(ControlKind.Widget, id, rect, "", flags, layer), widget);

    public UiControl CreateShadeBox(ElementId id, in Rect rect, string text = "", ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.ShadeBox, id, rect, text, flags, layer));

    public UiControl CreateThemedPanel(ElementId id, in Rect rect, string text, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.ThemedPanel, id, rect, text, flags | ControlFlags.Highlightable, layer));

    public UiControl CreatePanel(ElementId id, in Rect rect, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.FilledRect, id, rect, "", flags, layer) { Color = color });

    /// <summary>A panel in the colour that a console variable holds.</summary>
    public UiControl CreateVariablePanel(ElementId id, in Rect rect, ConsoleVariable color,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.FilledRect, id, rect, "", flags, layer) { ColorVariable = color });

    public UiControl CreateFrame(ElementId id, in Rect rect, int lineWidth, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.Frame, id, rect, "", flags, layer) { LineWidth = lineWidth, Color = color });

    public UiControl CreateGradientBox(ElementId id, in Rect rect, ColorGradient gradient,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(new(ControlKind.GradientBox, id, rect, "", flags, layer) { Gradient = gradient });

    /// <summary>An upright line that looks engraved.</summary>
    public void CreateSeparator(float x, float y, float height, LayerId layer = 0)
    {
        CreatePanel(ElementId.Automatic, (x, y, 1, height), Palette.Black15, layer: layer);
        CreatePanel(ElementId.Automatic, (x + 1, y, 1, height), Palette.White20, layer: layer);
    }

    private UiControl RegisterWidget(UiControl control, UiWidget widget)
    {
        AppLog.RecordCheckpoint(2151);
        control.Attach(widget);
        return RegisterControl(control);
    }
}
