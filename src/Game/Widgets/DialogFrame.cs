using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>
/// Lays out modal dialogs: <see cref="Begin"/> opens the layer, the caller makes its controls on it as if the
/// dialog's body began at (0, 0), and <see cref="End"/> puts the window around them.
/// </summary>
public sealed partial class DialogFrame
{
    /// <summary>A text with fewer lines gets an empty one above and below.</summary>
    private const int ManyLines = 10;

    private ControlFlags flags;
    private string title = "";
    private int returnButton;
    private int escapeButton;
    private bool twoColumns;
    private LayoutItem? listener;
    private int buttonSpacing;
    private int rowSpacing;

    // Measured by Begin.
    private Vector2 lineSize;
    private float buttonPadding;
    private int titleHeight;
    private int titleBandHeight;
    private float buttonsWidth;
    private int widestButton;

    // The body text.
    private RichTextRun[]? bodyRuns;
    private bool bodyTrusted;
    private int bodyTopInset;

    private static UiManager Gui => UiManager.Instance;

    private ControlFlags BodyFlags => flags | ControlFlags.Shadow;
    private ControlFlags ButtonFlags => BodyFlags | ControlFlags.Bold;

    /// <summary>Of the title, and of what the player types.</summary>
    public Color TextColor { get; private set; }

    /// <summary>Of plain text: a whole paragraph in the title's amber would shout.</summary>
    public static Color BodyColor => Palette.White85;

    private int OffsetX { get; set; }
    public int OffsetY { get; set; }
    public int MarginX { get; private set; }
    public int MarginY { get; private set; }

    /// <summary>What the title and the buttons need.</summary>
    private int ContentWidth { get; set; }
    public int Width { get; private set; }
    public int Height { get; set; }
    public int BodyWidth { get; set; }

    /// <summary>With its margins above and below.</summary>
    public int BodyHeight { get; set; }

    /// <summary>Moves the body text to the right.</summary>
    public int BodyIndent { get; set; }
    public int ButtonRowHeight { get; private set; }

    /// <summary>Of the captions.</summary>
    public int ButtonHeight { get; private set; }
    public ControlFlags TitleFlags { get; set; }

    /// <summary>Translated captions; null draws no buttons.</summary>
    public string[]? Buttons { get; set; }

    /// <summary>Null gives the buttons automatic ids.</summary>
    private ElementId[]? ButtonIds { get; set; }

    /// <summary>Adds to the title of the next dialog, which has this place and layer.</summary>
    public Action<Rect, LayerId>? TitlePainter { get; set; }

    /// <summary>Where the body text begins, from the body's upper edge.</summary>
    public int BodyTop => MarginY + bodyTopInset;

    /// <summary>False, and nothing happens, when the layer is open already.</summary>
    /// <param name="returnButton">Index of the button that Return presses, -1 for none.</param>
    /// <param name="layer">0 takes a new one.</param>
    /// <param name="twoColumns">Buttons stand in two columns as wide as <paramref name="minimumWidth"/> allows.</param>
    public bool Begin(int returnButton, int escapeButton, string title, string[]? captions, int bodyWidth = 0, int bodyHeight = 0,
        ControlFlags flags = ControlFlags.None, LayerId layer = 0, int minimumWidth = 0, bool twoColumns = false, LayoutItem? listener = null)
    {
        if (layer != 0 && Gui.FindControlOfLayer(layer) != null) return false;
        Gui.Sounds.PlayClickSound();
        (this.returnButton, this.escapeButton, this.twoColumns, this.listener) = (returnButton, escapeButton, twoColumns, listener);
        (BodyWidth, BodyHeight, BodyIndent, bodyTopInset, bodyRuns) = (bodyWidth, bodyHeight, 0, 0, null);
        (MarginX, MarginY, buttonSpacing, rowSpacing, OffsetX, OffsetY) = (9, 5, 2, 2, 0, 0);
        TextColor = Color.FromPacked(Gui.ButtonCaptionColor);
        this.flags = flags;
        TitleFlags = ButtonFlags;
        this.title = Gui.Translate(title);
        Buttons = captions == null ? null : [.. captions.Select(caption => Gui.Translate(caption))];
        ButtonIds = null;
        Measure(minimumWidth);
        Gui.PushLayer(layer != 0 ? layer : Gui.TakeLayerId(), overlay: true);
        return true;
    }

    /// <summary>The dialog's text, by its key; one that the screen has no room for scrolls. Returns its size.</summary>
    public Vector2 LayoutBody(string textKey, int extraWidth = 0)
    {
        string text = Gui.Translate(textKey);
        bodyTrusted = Gui.IsShippedText(textKey);
        FitText(text, Width + extraWidth, out int width, out int height);
        if (height > MaxBodyHeight())
        {
            bodyRuns = null;
            height = MaxBodyHeight();
            Gui.CreateRichText(ElementId.Automatic, (BodyIndent, 0, width, height), text, BodyColor, null, BodyFlags | ControlFlags.ClipRichText,
                Gui.CurrentLayer, bodyTrusted);
        }
        Width = Math.Max(Width, Math.Max(ContentWidth, BodyIndent + width) + 2 * MarginX);
        BodyWidth = BodyIndent + width;
        float withInsets = height;
        bodyTopInset = 0;
        if (height < ManyLines * lineSize.Y)
        {
            bodyTopInset = (int)lineSize.Y;
            withInsets += 2 * lineSize.Y;
        }
        BodyHeight = (int)withInsets + 2 * MarginY;
        return new(width, withInsets);
    }

    /// <summary>Negative values keep what is set.</summary>
    public void SetMargins(int marginX = -1, int marginY = -1, int buttonSpacing = -1, int rowSpacing = -1)
    {
        if (marginX >= 0) MarginX = marginX;
        if (marginY >= 0) MarginY = marginY;
        if (buttonSpacing >= 0) this.buttonSpacing = buttonSpacing;
        if (rowSpacing >= 0) this.rowSpacing = rowSpacing;
    }

    /// <summary>Moves y down by so many lines of the body text.</summary>
    public int AdvanceLines(ref int y, float lines) => y += (int)(lineSize.Y * lines);

    /// <summary>The widest that a dialog may be.</summary>
    public int MaxWidth() => ScreenRenderer.ScreenWidth - 2 * MarginX - 10;

    /// <summary>The highest that a body may be, without its margins, if title and buttons are to have room.</summary>
    public int MaxBodyHeight() => ScreenRenderer.ScreenHeight - titleBandHeight - ButtonRowHeight - 2 * (rowSpacing + MarginY);

    private void Measure(int minimumWidth)
    {
        float titlePadding = Gui.MeasureText(TitleFlags, "n").X;
        buttonPadding = Gui.MeasureText(ButtonFlags, "n").X;
        lineSize = Gui.MeasureText(BodyFlags, "Xg");
        Vector2 titleSize = Gui.MeasureText(TitleFlags, title);
        (buttonsWidth, widestButton, ButtonHeight) = (0, 0, 0);
        for (int i = 0; i < Buttons?.Length; i++)
        {
            float width = CaptionWidth(i) + buttonSpacing;
            buttonsWidth += width;
            widestButton = Math.Max(widestButton, (int)MathF.Round(width));
            ButtonHeight = Math.Max(ButtonHeight, (int)Gui.MeasureText(ButtonFlags, Buttons[i]).Y);
        }
        if (twoColumns) buttonsWidth = minimumWidth;
        ContentWidth = Math.Min((int)MathF.Max(titleSize.X + 2 * titlePadding, buttonsWidth), MaxWidth());
        Width = Math.Min(Math.Max(ContentWidth, minimumWidth), MaxWidth());
        Height = 0;
        titleHeight = (int)titleSize.Y;
        titleBandHeight = titleHeight + 2 * MarginY;
        ButtonRowHeight = ScreenRenderer.AtLeastMillimetres(ButtonHeight + 2 * MarginY, GameDefs.DialogFrameMm());
    }

    /// <summary>A text too high for the screen may be wider than asked.</summary>
    private void FitText(string text, int room, out int width, out int height)
    {
        const int step = 200;
        int widest = MaxWidth() - BodyIndent;
        bodyRuns = Gui.LayoutRichText(BodyFlags, text, room, out width, out height);
        while (height > MaxBodyHeight() && room < widest)
        {
            room = Math.Min(room + step, widest);
            bodyRuns = Gui.LayoutRichText(BodyFlags, text, room, out width, out height);
        }
    }

    private float CaptionWidth(int button) =>
        Gui.MeasureText(ButtonFlags, Buttons![button]).X + 2 * buttonPadding + (listener?.Measure(button) ?? 0);
}
