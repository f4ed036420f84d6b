using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>
/// A page over the whole screen with a column of buttons, one of which says what it shows. On the smallest screens a
/// line at the bottom names that instead, and a press on it offers the others.
/// </summary>
public abstract partial class ModeMenuPage(LayerId layer, MenuPageOptions options, string name, ElementId[] modes, string[] captions)
{
    private const string ModeKey = "mode_of_";
    private const int LeastWidth = 640, LeastHeight = 360, LowHeader = 28, HighHeader = 35, PictureWidth = 400;

    /// <summary>The arrow beside a caption needs it.</summary>
    public const int ArrowRoom = 28;

    private static readonly Color band = Color.FromPacked(0xFF606060), column = Color.FromPacked(0xEE505050);

    public LayerId Layer { get; } = layer;

    /// <summary>What it shows.</summary>
    public ElementId CurrentMode { get; private set; } = ElementId.None;

    public bool IsCompact { get; private set; }

    // What is left for its content begins right of the column and below the header. GUI units.
    public int HeaderHeight { get; private set; }
    public int ColumnWidth { get; private set; }
    public int ContentHeight { get; private set; }
    public int BarHeight { get; private set; }
    public int LabelRowY { get; private set; }
    public int ContentWidth => ScreenRenderer.ScreenWidth - ColumnWidth;

    protected static UiManager Gui => UiManager.Instance;
    protected ElementId[] Modes { get; } = modes;
    protected string[] Captions { get; } = captions;
    protected int ButtonHeight { get; private set; }

    private ElementId CloseButton => Layer switch
    {
        LayerId.Topics => ElementId.ClosePage,
        LayerId.Search => ElementId.ClosePage + 1,
        _ => ElementId.LastClosePage,
    };

    public bool HasMode(ElementId mode) => Array.IndexOf(Modes, mode) >= 0;

    /// <summary>The page opens with it the next time.</summary>
    public virtual void SaveMode(ElementId mode) => Util.SetString(ModeKey + name, GameDefs.ElementName(mode));

    public virtual void SelectMode(ElementId mode, bool clickSound = true)
    {
        if (clickSound) Gui.Sounds.PlayClickSound(throttled: false);
        SaveMode(mode);
        CurrentMode = mode;
        if (IsCompact) UpdateModeCaption();
        if (Gui.CurrentLayer == LayerId.ModeMenu) Gui.FinishDialog(null, animate: true, Has(MenuPageOptions.Search) ? 1 : 0);
    }

    /// <summary>False when it is open already, and stays as it is.</summary>
    public virtual bool Build()
    {
        if (Gui.FindControlOfLayer(Layer) == null)
        {
            Gui.LockAllControls();
            Gui.PushLayer(Layer, overlay: false);
        }
        else if (!MainScreenMode.IsRebuilding) return false;
        Gui.CloseLayer(Layer);
        RestoreMode();
        IsCompact = !Has(MenuPageOptions.NeverCompact) && (ScreenRenderer.ScreenWidth < LeastWidth || ScreenRenderer.ScreenHeight < LeastHeight);
        HeaderHeight = IsCompact ? 0 : Gui.FontSet == FontSet.Small ? LowHeader : HighHeader;
        (ColumnWidth, BarHeight) = (0, MainDialogs.BottomBarHeight);
        if (!IsCompact)
        {
            ColumnWidth = LayoutModeButtons();
            MainDialogs.DrawHeaderBar(HeaderHeight, Layer, band);
        }
        Decorate();
        if (!IsCompact)
        {
            MainDialogs.DrawShade(0, 0, ScreenRenderer.ScreenWidth, HeaderHeight - 1, Layer);
            BuildHeader();
        }
        BuildFoot();
        ContentHeight = ScreenRenderer.ScreenHeight - HeaderHeight - BarHeight;
        return true;
    }

    /// <summary>Some modes have no button of their own in the column.</summary>
    protected virtual bool IsModeEnabled(ElementId mode, bool inPopup) => true;

    /// <summary>Behind the title and the content.</summary>
    protected virtual void Decorate() { }

    /// <summary>A picture at the right end of the header.</summary>
    protected virtual bool GetHeaderImage(out SpriteAtlas? atlas, out int sprite, out string caption)
    {
        (atlas, sprite, caption) = (null, -1, "");
        return false;
    }

    protected virtual string FirstToggleText => "";
    protected virtual ControlSkin? FirstToggleSkin => null;

    /// <summary>Asked once header and bottom bar are measured.</summary>
    protected virtual int MinColumnWidth => 0;

    protected virtual int ModeButtonWidth(int mode) => CaptionWidth(Captions[mode]);

    private bool Has(MenuPageOptions option) => (options & option) != 0;

    private static int CaptionWidth(string caption) => (int)MathF.Ceiling(Gui.MeasureText(GameDefs.ControlTextFlags(), Gui.Translate(caption)).X);

    private void RestoreMode()
    {
        string stored = Util.GetString(ModeKey + name);
        if (stored.Length > 0) CurrentMode = GameDefs.ElementIdByName(stored, quiet: true);
        if (!HasMode(CurrentMode)) CurrentMode = Modes[0];
    }

    private void BuildHeader()
    {
        int width = ScreenRenderer.ScreenWidth;
        (int x, int y) = Gui.FontSet == FontSet.Small ? (5, 1) : (10, 3);
        Gui.CreateLabel(ElementId.Automatic, x, y, name, Palette.White90, ControlFlags.Title | ControlFlags.Bold | ControlFlags.Shadow, Layer);
        if (!GetHeaderImage(out SpriteAtlas? atlas, out int sprite, out string caption) || atlas == null) return;
        int picture = Math.Min(PictureWidth, width / 3);
        Gui.CreateWidgetControl(ElementId.PagePicture, (width - picture, 0, picture, HeaderHeight - 1), new SpriteBarWidget(atlas, sprite, caption),
            ControlFlags.Highlightable, Layer);
    }

    private void BuildFoot()
    {
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        MainDialogs.DrawFooterBar(BarHeight, Layer, band);
        MainDialogs.DrawShade(0, height - BarHeight + 2, width, BarHeight - 2, Layer);
        LabelRowY = height - BarHeight + (BarHeight - 20) / 2 + 2;
        if (IsCompact) BuildCompactLabels();
        else BuildFootButtons(height - BarHeight - ButtonHeight);
        Gui.CreateHighlightLabel(CloseButton, width - (IsCompact ? 4 : 10), LabelRowY, 0, HorizontalAnchor.Right, "close", Palette.White75, Palette.White,
            ControlFlags.Bold | ControlFlags.Shadow, Layer);
        if (IsCompact) UpdateModeCaption();
    }

    /// <summary>From the foot of the column upwards.</summary>
    private void BuildFootButtons(int y)
    {
        if (Has(MenuPageOptions.Search)) Button(ElementId.SearchFromPage, "page_search", null);
        if (Has(MenuPageOptions.FirstToggle)) Button(ElementId.LayoutToggle, FirstToggleText, FirstToggleSkin);

        void Button(ElementId id, string caption, ControlSkin? skin)
        {
            Gui.CreateButton(id, (0, y, ColumnWidth, ButtonHeight), caption, GameDefs.ControlTextFlags() | ControlFlags.Middle, Layer).Skin = skin ?? MainDialogs.MenuSkin;
            y -= ButtonHeight;
        }
    }
}
