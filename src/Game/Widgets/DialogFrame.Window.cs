using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

// The window around what the dialog holds: its title, the body with its text, and a row of buttons.
public sealed partial class DialogFrame
{
    /// <summary>Longer texts are typed out.</summary>
    private const int ManyLetters = 100;
    private const int TitleTop = 5;
    private const float EntranceSeconds = 0.25f;

    /// <param name="greenButton">Index of the button in green, -1 for none.</param>
    public void End(int greenButton = -1, int redButton = -1)
    {
        LayerId layer = Gui.CurrentLayer;
        UiControl[] content = Gui.ControlsOfLayer(layer) ?? [];
        FitAround(content);
        (int x, int y, int bodyY, int buttonY) = PlaceWindow();
        if (y >= 0)
        {
            CreateTitle(x, y, layer);
            TitlePainter?.Invoke((x + MarginX, y + TitleTop, Width - 2 * MarginX, titleHeight), layer);
        }
        TitlePainter = null;
        CreateBand(x, bodyY, BodyHeight, Gui.HeaderGradientB, layer);
        if (bodyRuns != null) CreateBodyText(x + MarginX + BodyIndent, bodyY + BodyTop, layer);
        foreach (UiControl control in content)
        {
            control.Rect = control.Rect with { X = control.Rect.X + x + MarginX, Y = control.Rect.Y + bodyY + MarginY };
            Gui.BringToFront(control);
        }
        if (Buttons is { Length: > 0 }) CreateButtons(x, buttonY, greenButton, redButton, layer);
        if (Gui.AnimateDialogs) Gui.SlideInLayer(layer, EntranceSeconds);
        Mark(returnButton, ControlFlags.ReturnButton);
        Mark(escapeButton, ControlFlags.EscapeButton);
    }

    private void FitAround(UiControl[] content)
    {
        var bounds = new Rect(0, 0, 1, 1);
        foreach (UiControl control in content) Util.UnionRect(ref bounds, control.Rect);
        BodyWidth = Math.Max(BodyWidth, (int)bounds.Width);
        BodyHeight = Math.Max(BodyHeight, (int)bounds.Height + 2 * MarginY);
        Width = Math.Max(Width, BodyWidth + 2 * MarginX);
        Height = Math.Max(Height, titleBandHeight + BodyHeight + 2 * rowSpacing + ButtonRowHeight);
    }

    /// <summary>In the middle of the screen; where that is too low, without a title.</summary>
    private (int X, int Y, int BodyY, int ButtonY) PlaceWindow()
    {
        int x = OffsetX + (ScreenRenderer.ScreenWidth - Width) / 2, y = OffsetY + (ScreenRenderer.ScreenHeight - Height) / 2;
        if (twoColumns)
        {
            // Two more rows of buttons follow.
            y -= 2 * ButtonRowHeight;
            if (Height + 2 * (ButtonRowHeight + rowSpacing) <= ScreenRenderer.ScreenHeight) y = Math.Max(y, 0);
        }
        if (y >= 0)
        {
            int bodyY = y + titleBandHeight + rowSpacing;
            return (x, y, bodyY, bodyY + BodyHeight + rowSpacing);
        }
        // The buttons stay within reach, whatever they cover.
        return (x, y, 0, Math.Min(BodyHeight + rowSpacing, ScreenRenderer.ScreenHeight - ButtonRowHeight));
    }

    private void CreateTitle(int x, int y, LayerId layer)
    {
        CreateBand(x, y, titleBandHeight, Gui.HeaderGradientA, layer);
        Gui.CreateLabel(ElementId.Automatic, (x + MarginX, y + TitleTop, Width - 2 * MarginX, titleHeight), title, TextColor,
            TitleFlags | ControlFlags.FitToWidth | ControlFlags.Untranslated, layer);
    }

    private void CreateBand(int x, int y, int height, ColorGradient gradient, LayerId layer) =>
        Gui.CreateGradientBox(ElementId.Automatic, (x, y, Width, height), gradient, BodyFlags, layer);

    private void CreateBodyText(int x, int y, LayerId layer)
    {
        int letters = 0;
        foreach (RichTextRun run in bodyRuns!) letters += run.Text.Length + 1;
        TextRevealWidget? reveal = null;
        if (letters > ManyLetters) Gui.CreateWidgetControl(ElementId.Automatic, (x, y, 1, 1), reveal = new TextRevealWidget(), flags, layer);
        foreach (RichTextRun run in bodyRuns)
        {
            if (run.Kind != RichTextRunKind.Text || run.Text.Length == 0) continue;
            UiControl label = CreateRun(run, x + (int)MathF.Round(run.X), y + run.Y, layer);
            reveal?.Add(label);
        }
    }

    private UiControl CreateRun(RichTextRun run, int x, int y, LayerId layer)
    {
        // A link is no button of the dialog, so Return and Escape must not count it.
        ControlFlags look = run.Flags & ~(ControlFlags.AlignMask | ControlFlags.FinishMask) | ControlFlags.Untranslated;
        int width = Math.Max(1, (int)MathF.Round(run.Width));
        if (run.Link is { } link)
        {
            UiControl label = Gui.CreateLinkLabel(ElementId.Automatic, (x, y, width, run.Height), run.Text, link, Palette.Azure, Palette.Ice, look, layer);
            label.LinkTrusted = bodyTrusted;
            return label;
        }
        return Gui.CreateLabel(ElementId.Automatic, (x, y, width, run.Height), run.Text,
            run.ColorCode == 0 ? BodyColor : Color.FromPacked(run.ColorCode), look, layer);
    }

    private void CreateButtons(int x, int y, int greenButton, int redButton, LayerId layer)
    {
        int count = Buttons!.Length, equal = Width / count, spare = (int)((Width - buttonsWidth) / count);
        int left = x;
        for (int i = 0; i < count; i++)
        {
            int width = twoColumns ? Width / 2 - 1
                : i == count - 1 ? x + Width - left
                : widestButton < equal || spare < 0 ? equal
                : spare + (int)CaptionWidth(i);
            UiControl button = CreateButton(i, left, y, width, layer);
            button.Skin = i == greenButton ? Gui.GreenButtonSkin : i == redButton ? Gui.RedButtonSkin : Gui.GreyGradientSkin;
            if (i == 0) Gui.ElementBase = button.ElementId;
            left += width + buttonSpacing;
            if (!twoColumns || i % 2 == 0) continue;
            left = x;
            y += ButtonRowHeight + rowSpacing;
        }
        listener?.OnElement(Gui.ElementBase, count, layer);
    }

    private UiControl CreateButton(int index, int x, int y, int width, LayerId layer)
    {
        ElementId id = ButtonIds?[index] ?? ElementId.Automatic;
        ControlFlags look = ButtonFlags | ControlFlags.Centre | ControlFlags.Untranslated;
        Rect rect = (x, y, width, ButtonRowHeight);
        return listener?.CreateControl(index, id, rect, Buttons![index], look, layer)
            ?? Gui.CreateButton(id, rect, Buttons![index], look, layer);
    }

    private static void Mark(int button, ControlFlags mark)
    {
        if (button >= 0 && Gui.ControlOfCurrentLayer(button) is { } control && control.LayerId == Gui.CurrentLayer) control.SetFlag(mark, true);
    }
}
