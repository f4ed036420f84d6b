using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

/// <summary>One thing on screen: a button, a text, a picture, a list. The GUI manager's list of these is the whole GUI.</summary>
public class UiControl
{
    private const string IconFolder = "icons/";
    private const string FieldHintKey = "field_hint";
    private const int FallbackSize = 10;

    /// <param name="kind">What it is; some kinds bring a widget of their own.</param>
    /// <param name="id">The element id, or <see cref="ElementId.Automatic"/>.</param>
    /// <param name="rect">Cut to whole units. A negative width or height takes that of the text.</param>
    /// <param name="text">A translation key unless the flags or the kind say otherwise.</param>
    /// <param name="flags">Look and behaviour.</param>
    /// <param name="layer">The modal layer, 0 for the screen itself.</param>
    public UiControl(ControlKind kind, ElementId id, in Rect rect, string text, ControlFlags flags, LayerId layer)
    {
        UiManager gui = UiManager.Instance;
        Kind = kind;
        ElementId = id == ElementId.Automatic ? gui.TakeElementId() : id;
        LayerId = layer;
        Flags = flags | FlagsOf(kind);

        if (IsTextField) HintText = gui.Translate(FieldHintKey);
        bool asGiven = IsTextField || kind is ControlKind.Texture or ControlKind.Sprite || Has(ControlFlags.Untranslated);
        Text = asGiven ? text : gui.Translate(text);
        Rect = ((int)rect.X, (int)rect.Y, (int)rect.Width, (int)rect.Height);
        TextBlock = LayOutText();
        if (Rect.Width < 0) Rect.Width = (TextBlock?.Width ?? FallbackSize) + CheckBoxWidth;
        if (Rect.Height < 0) Rect.Height = TextBlock?.Height ?? FallbackSize;

        if (Has(ControlFlags.ShowsTexture)) Texture = Host.Resources.Texture(IconFolder + Text);
        Owner = UiManager.CurrentModule;
        Skin = gui.ChooseSkin(Owner, id);
        if (WidgetOf(kind) is { } widget) Attach(widget);
    }

    public ControlKind Kind { get; }

    /// <summary>Finds the control, and tells its module what was pressed.</summary>
    public ElementId ElementId { get; set; }

    /// <summary>When that element is removed, this control goes with it.</summary>
    public ElementId ParentElement { get; set; } = ElementId.None;

    /// <summary>The modal layer it lies on, 0 for the screen itself.</summary>
    public LayerId LayerId { get; private set; }

    /// <summary>Animations can choose controls by this number.</summary>
    public uint AnimationGroup { get; set; }

    public ControlFlags Flags { get; set; }

    /// <summary>Marks that the owner keeps here; the GUI never looks at them.</summary>
    public uint UserFlags { get; set; }

    /// <summary>Anything that the owner wants to find with the control again.</summary>
    public object? Tag { get; set; }

    /// <summary>Hears of what the player does with it.</summary>
    public CommandModule? Owner { get; set; }

    public UiWidget? Widget { get; private set; }

    /// <summary>Paints buttons, toggles and sliders.</summary>
    public ControlSkin Skin { get; set; }

    /// <summary>In GUI units from the screen's upper left corner.</summary>
    public Rect Rect;

    /// <summary>What its owner wants. Locks and dialogs that cover the screen hide it all the same: see <see cref="IsVisible"/>.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>Above 0 the control is hidden.</summary>
    public int LockCount { get; set; }

    public string Text { get; set; }

    /// <summary>Text fields show it while empty; on other controls it is a link that a click follows.</summary>
    public string? HintText { get; set; }

    /// <summary>The link ships with the game, so it may run a console command.</summary>
    public bool LinkTrusted { get; set; }

    /// <summary>The text as it is drawn.</summary>
    public TextBlock? TextBlock;

    /// <summary>How many characters a label shows; negative shows all.</summary>
    public int VisibleLength { get; set; } = -1;

    public Color Color { get; set; } = Color.White;

    /// <summary>Under the pointer.</summary>
    public Color HighlightColor { get; set; } = Color.White;

    /// <summary>Of a slider that is being moved.</summary>
    public Color ActiveColor { get; set; } = Color.White;

    /// <summary>When set, a console variable decides instead of <see cref="Color"/>.</summary>
    public ConsoleVariable? ColorVariable { get; set; }

    private ConsoleVariable? HighlightColorVariable { get; set; }

    private ConsoleVariable? ActiveColorVariable { get; set; }

    /// <summary>Kept by an animation that brings it back later.</summary>
    public float SavedAlpha { get; set; } = 1;

    public ColorGradient? Gradient { get; set; }

    public SpriteAtlas? Atlas { get; set; }

    public int SpriteIndex { get; set; } = -1;

    /// <summary>1 stretches the sprite over the rectangle; other values keep its own size, times this.</summary>
    public float SpriteScale { get; set; } = 1;

    public Texture? Texture { get; set; }

    /// <summary>The part of the texture that a texture region shows.</summary>
    public Rect UvRect { get; set; }

    public Material? Material { get; set; }

    /// <summary>A frame's line; on every control also how far around it a press still counts.</summary>
    public int LineWidth { get; set; }

    /// <summary>Of a slider, 0 to 100.</summary>
    public float Value { get; set; }

    public int ThumbWidth { get; set; }

    public int TrackHeight { get; private set; }

    public bool Checked { get; set; }

    public Tween? ColorTween { get; set => field = Begin(value); }

    public Tween? MoveTween { get; set => field = Begin(value); }

    public Tween? ScaleTween { get; set => field = Begin(value); }

    /// <summary>Whether the GUI still has it.</summary>
    internal bool Listed { get; set; }

    internal bool IsTextField => Kind is ControlKind.TextField or ControlKind.PasswordField;

    /// <summary>What a click would make of a toggle.</summary>
    internal bool CheckedByClick => !Checked || Has(ControlFlags.Radio);

    /// <summary>Its rank among the controls under the pointer, -1 when it isn't there.</summary>
    public int HoverIndex { get; set; } = -1;

    public bool Has(ControlFlags flag) => (Flags & flag) != 0;

    public void SetFlag(ControlFlags flag, bool on) => Flags = on ? Flags | flag : Flags & ~flag;

    /// <summary>Whether a press can do anything here.</summary>
    public virtual bool IsInteractive() =>
        Kind is ControlKind.Button or ControlKind.ListBox or ControlKind.Widget or ControlKind.Toggle or ControlKind.Slider
        || Has(ControlFlags.TakesPress | ControlFlags.Highlightable);

    public bool IsVisible() => Visible && LockCount == 0 && !Has(ControlFlags.HiddenMask);

    public bool IsUnderPointer() => HoverIndex >= 0;

    public bool IsEnabled() => !Has(ControlFlags.Disabled);

    public bool IsHighlightable() => Widget?.WantsHighlight() ?? Has(ControlFlags.Highlightable);

    public bool IsAnimating() => IsRunning(MoveTween) || IsRunning(ColorTween) || IsRunning(ScaleTween);

    /// <summary>On its way to invisible, as everything on a closing dialog.</summary>
    public bool IsFadingOut() =>
        IsRunning(ColorTween) && ColorTween!.State.To.Vec4.W == 0 && (ColorTween.State.Flags & TweenFlags.Reverse) == 0;

    public void SetVisible(bool visible)
    {
        Visible = visible;
        UiManager.Instance.Input.InvalidateLayout();
    }

    public void CopyVisibility(UiControl other)
    {
        Visible = other.Visible;
        LockCount = other.LockCount;
        Flags = Flags & ~ControlFlags.HiddenMask | other.Flags & ControlFlags.HiddenMask;
    }

    public void SetDisabled(bool disabled)
    {
        SetFlag(ControlFlags.Disabled, disabled);
        UiManager.Instance.Input.InvalidateLayout();
    }

    public Color GetColor() => ColorVariable?.GetColor() ?? Color;

    public Color GetHighlightColor() => HighlightColorVariable?.GetColor() ?? HighlightColor;

    private Color GetActiveColor() => ActiveColorVariable?.GetColor() ?? ActiveColor;

    public Color GetColorFor(ControlState state) => state == ControlState.Pressed ? GetActiveColor() : GetColor();

    /// <summary>The colour as transparent as the control is.</summary>
    public Color WithControlAlpha(Color color) => color with { A = color.A * GetColor().A };

    /// <summary>Changes the text as given; a control of automatic width keeps the edge or the middle that it is aligned by.</summary>
    public void SetText(string text)
    {
        if (text == Text) return;
        Text = text;
        TextBlock = LayOutText();
        if (!Has(ControlFlags.AutoWidth)) return;
        float width = TextBlock?.Width ?? 0;
        float grown = width - Rect.Width;
        ControlFlags alignment = Flags & ControlFlags.HorizontalMask;
        if (alignment == ControlFlags.Right) Rect.X -= grown;
        else if (alignment == ControlFlags.Centre) Rect.X -= grown / 2;
        Rect.Width = width;
        UiManager.Instance.Input.InvalidateLayout();
    }

    public void SetSliderStyle(float value, Color normal, Color highlight, Color active, int thumbWidth, int trackHeight)
    {
        Value = value;
        Color = normal;
        HighlightColor = highlight;
        ActiveColor = active;
        ThumbWidth = thumbWidth;
        TrackHeight = trackHeight;
    }

    /// <summary>Gives the control its widget, and the widget its control.</summary>
    public void Attach(UiWidget widget)
    {
        Widget = widget;
        widget.OwnerControl = this;
    }

    /// <summary>Runs the same animations as another control, each with a copy of its own.</summary>
    public void CopyTweens(UiControl other)
    {
        MoveTween = other.MoveTween?.Clone();
        ColorTween = other.ColorTween?.Clone();
        ScaleTween = other.ScaleTween?.Clone();
    }

    public string DebugName() => $"control {ElementId}";

    private static Tween? Begin(Tween? tween)
    {
        if (tween != null) UiManager.Instance.Animates = true;
        return tween;
    }

    private static bool IsRunning(Tween? tween) => tween is { State.Done: false };

    private static ControlFlags FlagsOf(ControlKind kind) => kind switch
    {
        ControlKind.Button => ControlFlags.Centred | ControlFlags.TakesPress | ControlFlags.Highlightable,
        ControlKind.Toggle => ControlFlags.TakesPress | ControlFlags.Highlightable,
        ControlKind.Slider or ControlKind.TextField or ControlKind.PasswordField => ControlFlags.TakesPress,
        _ => ControlFlags.None,
    };

    private static UiWidget? WidgetOf(ControlKind kind) => kind switch
    {
        ControlKind.Button => new StyledControlWidget(),
        ControlKind.Slider => new SliderWidget(),
        ControlKind.TextField or ControlKind.PasswordField => new TextFieldWidget(),
        _ => null,
    };

    /// <summary>Beside the caption of a toggle.</summary>
    private int CheckBoxWidth => Kind == ControlKind.Toggle ? 25 : 0;

    /// <summary>Text fields draw their text as it is typed.</summary>
    private TextBlock? LayOutText()
    {
        if (IsTextField) return null;
        bool fitted = Rect.Width > 0 && Has(ControlFlags.FitToWidth) && !Has(ControlFlags.AutoWidth);
        return UiManager.Instance.CreateTextBlock(Text, Flags, fitted ? (int)Rect.Width - CheckBoxWidth : 0);
    }
}
