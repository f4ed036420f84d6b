using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Making labels, links and marked-up texts.
public sealed partial class UiManager
{
    /// <param name="rect">Without a width, as wide as the text; then x is the edge or the middle that the flags align by. So with the height and y.</param>
    public UiControl CreateLabel(ElementId id, in Rect rect, string text, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        RegisterControl(NewLabel(id, rect, text, color, flags, layer));

    /// <summary>A label as large as its text.</summary>
    /// <param name="x">The edge or the middle that the flags align by, as y.</param>
    public UiControl CreateLabel(ElementId id, float x, float y, string text, Color color, ControlFlags flags = ControlFlags.None, LayerId layer = 0) =>
        CreateLabel(id, (x, y, 0, 0), text, color, flags, layer);

    /// <summary>A label that takes its second colour under the pointer.</summary>
    public UiControl CreateLabelAt(ElementId id, float x, float y, string text, Color color, Color highlight,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl label = NewLabel(id, (x, y, 0, 0), text, color, flags | ControlFlags.Highlightable, layer);
        label.HighlightColor = highlight;
        return RegisterControl(label);
    }

    /// <summary>A text to press, with room for a finger around it.</summary>
    /// <param name="height">At least.</param>
    /// <param name="anchor">What x is: the left edge, the centre or the right edge.</param>
    public UiControl CreateHighlightLabel(ElementId id, float x, float y, int height, HorizontalAnchor anchor, string text,
        Color color, Color highlight, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        text = TextOf(text, flags);
        Vector2 size = MeasureText(flags, text);
        if (size.Y < height) flags |= ControlFlags.Middle;
        int width = (int)MathF.Ceiling(size.X);
        UiControl label = NewLabel(id, (PlaceRow((int)x, 0, width, anchor), y, width, Math.Max((int)size.Y, height)), text, color,
            flags | ControlFlags.Highlightable | ControlFlags.Untranslated, layer);
        label.HighlightColor = highlight;
        label.LineWidth = 16;
        return RegisterControl(label);
    }

    /// <summary>An underlined text; a click follows the link.</summary>
    public UiControl CreateLinkLabel(ElementId id, in Rect rect, string text, string link, Color color, Color highlight,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl label = NewLabel(id, rect, text, color, flags | ControlFlags.Highlightable | ControlFlags.Underline, layer);
        label.HintText = link;
        label.HighlightColor = highlight;
        return RegisterControl(label);
    }

    /// <summary>A label on a panel, with so much space to its left and right.</summary>
    public UiControl CreatePaddedLabel(ElementId id, in Rect rect, int padding, string text, Color textColor, Color panelColor,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        CreatePanel(ElementId.Automatic, rect, panelColor, layer: layer);
        return CreateLabel(id, rect with { X = rect.X + padding, Width = rect.Width - 2 * padding }, text, textColor, flags, layer);
    }

    /// <summary>A marked-up text on a panel, with a bar above and below.</summary>
    public UiControl CreateFramedLabel(ElementId id, in Rect rect, int barHeight, int padding, string text,
        Color textColor, Color panelColor, Color barColor, EmptyHandler? style = null, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        UiControl panel = CreatePanel(ElementId.Automatic, rect, panelColor, layer: layer);
        UiControl label = CreateRichText(id, (rect.X + padding, rect.Y + padding, rect.Width - 2 * padding, rect.Height - 2 * padding),
            text, textColor, style, flags, layer);
        UiControl top = CreatePanel(ElementId.Automatic, rect with { Y = rect.Y - barHeight, Height = barHeight }, barColor, layer: layer);
        UiControl bottom = CreatePanel(ElementId.Automatic, rect with { Y = rect.Bottom, Height = barHeight }, barColor, layer: layer);
        panel.ParentElement = top.ParentElement = bottom.ParentElement = label.ElementId;
        return label;
    }

    /// <param name="style">May change the look of each piece.</param>
    /// <param name="trusted">The text ships with the game, so its links may run console commands.</param>
    public UiControl CreateRichText(ElementId id, in Rect rect, string text, Color color,
        EmptyHandler? style = null, ControlFlags flags = ControlFlags.None, LayerId layer = 0, bool trusted = false)
    {
        var widget = new RichTextWidget();
        var control = new UiControl(ControlKind.Widget, id, rect, "", flags | ControlFlags.TakesPress, layer) { Color = color };
        control.Attach(widget);
        widget.SetText(text, style, trusted);
        return RegisterControl(control);
    }

    /// <summary>A marked-up text in a box that is as large as it needs.</summary>
    /// <param name="width">Of the text, without the padding.</param>
    public UiControl CreateTextBox(ElementId id, float x, float y, int width, int paddingX, int paddingY, string text, Color color,
        bool background, bool shadow, ControlFlags flags = ControlFlags.None, LayerId layer = 0)
    {
        RichTextRun[] runs = LayoutRichText(flags, text, width, out int textWidth, out int textHeight) ?? [];
        var box = new FramedContentWidget { Runs = runs, MarginX = 2 * paddingX, MarginY = 2 * paddingY, Background = background, AllowShadow = shadow };
        return RegisterWidget(
            new(ControlKind.Widget, id, (x, y, textWidth + 2 * paddingX, textHeight + 2 * paddingY), "", flags, layer) { Color = color }, box);
    }

    private string TextOf(string text, ControlFlags flags) => (flags & ControlFlags.Untranslated) != 0 ? text : Translate(text);

    private UiControl NewLabel(ElementId id, in Rect rect, string text, Color color, ControlFlags flags, LayerId layer)
    {
        (int x, int y, int width, int height) = ((int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height);
        text = TextOf(text, flags);
        Vector2 size = MeasureText(flags, text);
        if (width == 0 || (flags & ControlFlags.AutoWidth) != 0)
        {
            flags |= ControlFlags.AutoWidth;
            width = (int)MathF.Ceiling(size.X);
            x -= (flags & ControlFlags.HorizontalMask) switch { ControlFlags.Right => width, ControlFlags.Centre => width / 2, _ => 0 };
        }
        if (height == 0)
        {
            height = (int)size.Y + ((flags & ControlFlags.Underline) != 0 ? 2 : 0);
            y -= (flags & ControlFlags.VerticalMask) switch { ControlFlags.Bottom => height, ControlFlags.Middle => height / 2, _ => 0 };
        }
        return new(ControlKind.Label, id, (x, y, width, height), text, flags | ControlFlags.Untranslated, layer) { Color = color };
    }
}
