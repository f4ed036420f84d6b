/*
 * Paints menu rows and tabs in layers, so that what is drawn later lies on top: sparks, light,
 * separators, caption, lock and guide arrow. DrawButton reads the marks from the control's
 * UserFlags and asks the search, topic and settings pages what is chosen, so a lit row follows
 * their state and nothing is stored here. Caption indents are static, set by layer and looked up
 * again for each caption. Reset puts back a new instance and clears the indents.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>What the owner of a menu row may mark it with, in <see cref="UiControl.UserFlags"/>.</summary>
[Flags]
public enum MenuRowMarks : uint
{
    None = 0,
    /// <summary>Sparks fall behind the caption: the row's <see cref="UiControl.Tag"/> is their <see cref="ParticleRain"/>.</summary>
    Sparks = 1,
    /// <summary>The guide points at it.</summary>
    Guide = 2,
    Locked = 4,
}

/// <summary>Rows of menus and tabs of list windows: the chosen one is lit, fine lines part the others.</summary>
public sealed class BadgeButtonSkin : ControlSkin
{
    private const LayerId TopicsLayer = LayerId.Topics, SearchLayer = LayerId.Search, SettingsLayer = LayerId.Settings;

    /// <summary>Steps of the guide up to this one point at buttons.</summary>
    private const int LastGuidedStep = 15;

    /// <summary>
    /// An entry of 0 counts as an indent of its own and hides the default.
    /// </summary>
    private static readonly Dictionary<LayerId, int> layerIndents = [];
    private static int defaultIndent;

    private readonly ColorGradient pressedGradient = new(new Color(0.5f, 0.5f, 0.5f), Color.Black);
    private readonly ColorGradient sparkGradient = new(new Color(1, 0.5f, 0, 0.75f), new Color(1, 1, 0, 0));

    private BadgeButtonSkin() { }

    /// <summary>One serves all.</summary>
    public static BadgeButtonSkin Instance { get; private set; } = new();

    /// <summary>How far captions stand from the left edge.</summary>
    /// <param name="layer">0 for all layers without an indent of their own.</param>
    public static void SetTextIndent(int indent, LayerId layer)
    {
        // Layers that already have an entry keep it when the default changes.
        if (layer == 0) defaultIndent = indent;
        else layerIndents[layer] = indent;
    }

    internal static int GetTextIndent(LayerId layer) => layerIndents.GetValueOrDefault(layer, defaultIndent);

    /// <summary>A fine line between rows.</summary>
    public static void DrawSeparator(float x, float y, float width, float alpha)
    {
        // The sprite is 3 high and starts one unit above the edge: for y = 40 it covers 39 to 42.
        // Without a controller or atlas nothing is drawn.
        if (AppController.Instance is { InterfaceAtlas: { } atlas } controller)
            atlas.DrawSprite(new(x, y - 1, width, 3), controller.SeparatorSpriteIndex, Color.White with { A = alpha });
    }

    public override void DrawButton(ControlState state, UiControl control)
    {
        // Checkpoint 199 at the end marks the way out, so an early return in between would leave
        // it unrecorded.
        AppLog.RecordCheckpoint(78);
        var marks = (MenuRowMarks)control.UserFlags;
        bool locked = (marks & MenuRowMarks.Locked) != 0, menuRow = IsMenuRow(control);
        float alpha = control.GetColor().A, strength = 1;
        if (IsSelected(control, menuRow))
        {
            // Being chosen overrides the state passed in, so below this Pressed means held down or
            // chosen, and such a row shows no sparks.
            state = ControlState.Pressed;
            if (IsOtherModePressed(control)) strength = alpha * 0.7f;
        }

        // Locked goes before the state; otherwise only Normal is dimmed.
        Color textColor = locked ? Palette.White15 : state == ControlState.Normal ? Palette.White65 : Palette.White;
        ControlFlags textFlags = control.Flags & ~ControlFlags.Centre;
        // The mark alone is not enough: without a ParticleRain in Tag the row is drawn as usual.
        if (state != ControlState.Pressed && (marks & MenuRowMarks.Sparks) != 0 && control.Tag is ParticleRain sparks)
        {
            // Sparks come before light and caption to stay behind them. The white set next
            // replaces the locked colour too.
            DrawSparks(control.Rect, sparks);
            (textColor, textFlags) = (Palette.White, textFlags | ControlFlags.Shadow);
        }
        // Scaled only now, because the sparks may have replaced the colour and its alpha.
        textColor = textColor.WithAlphaScale(alpha);
        DrawLight(state, control.Rect, alpha * strength, locked);
        DrawSeparators(control, menuRow, alpha);
        DrawCaption(control, textColor, textFlags);
        if (locked && MainDialogs.ContentWidth > 200) DrawLock(control.Rect, textColor);
        if ((marks & MenuRowMarks.Guide) != 0 && AppController.Instance is { Tutorial.HintSuppressed: false, Tutorial.Step: <= LastGuidedStep } guide)
            guide.Tutorial.DrawGuideArrowLeft(control.Rect.X, control.Rect.Centre.Y);
        AppLog.RecordCheckpoint(199);
    }

    /// <summary>A new game in the same process starts without them.</summary>
    internal static void Reset()
    {
        // Whoever still holds the old instance goes on drawing with its gradients, but sees the
        // cleared indents, as those are static.
        Instance = new();
        layerIndents.Clear();
        defaultIndent = 0;
    }

    /// <summary>
    /// Decides two things: whether the row may be lit by its page's mode, and which separators it
    /// gets.
    /// </summary>
    private static bool IsMenuRow(UiControl control) =>
        (GameDefs.IsReservedId(control.LayerId) || control.LayerId is LayerId.ModeMenu or LayerId.GroupingMenu or LayerId.ExtraTopics)
        && control.ElementId is not (ElementId.SearchFromPage or ElementId.LayoutToggle);

    /// <summary>It stands for what its page or window shows just now.</summary>
    private static bool IsSelected(UiControl control, bool menuRow)
    {
        // The guarded ModeMenu case must stand before the topics case, which names ModeMenu too:
        // entries that the search page knows compare with its mode, the rest with the topic.
        ElementId element = control.ElementId, mode = control.LayerId switch
        {
            SearchLayer or LayerId.GroupingMenu => CatalogueSearchPage.Instance.CurrentMode,
            LayerId.ModeMenu when CatalogueSearchPage.Instance.HasMode(element) => CatalogueSearchPage.Instance.CurrentMode,
            TopicsLayer or LayerId.ExtraTopics or LayerId.ModeMenu => InfoTopicsPage.Topic,
            _ => ElementId.None,
        };
        // The menu row test binds to the first comparison alone. The last two light a row that
        // opens a group while a member of the group is current; the range relies on the order of
        // ElementId.
        return menuRow && mode == element
            || control.LayerId == SettingsLayer && element == SettingsModule.CurrentTab
            || element == ElementId.MoreTopics && InfoTopicsPage.IsExtraTopic(mode)
            || element == ElementId.GroupingModes && mode is >= ElementId.ByName and <= ElementId.ByEnergy;
    }

    /// <summary>
    /// Dims the chosen row's light while a different mode is held down: at alpha 1 it falls to 0.7.
    /// The range relies on the order of ElementId.
    /// </summary>
    private static bool IsOtherModePressed(UiControl control) =>
        Gui.Input.PressedControl is { ElementId: >= ElementId.NewestItems and <= ElementId.SecondCatalogue } pressed && pressed != control;

    private void DrawSparks(in Rect rect, ParticleRain sparks)
    {
        Gui.FillRect(rect, Palette.Black10);
        sparks.Update(Util.ClockDelta());
        // They begin below the row, and would lie over the next caption.
        Util.SetClipRect(rect);
        sparks.Draw(sparkGradient);
        Util.TakeClipFlag();
    }

    private void DrawLight(ControlState state, in Rect rect, float alpha, bool locked)
    {
        if (state == ControlState.Highlighted) Gui.FillRect(rect, locked ? Palette.White02 : Palette.White10);
        if (state != ControlState.Pressed) return;
        // A locked row that is pressed or chosen is still lit, at 0.4 of the strength.
        if (locked) alpha *= 0.4f;
        pressedGradient.DrawAlongHeight(rect with { X = rect.X + 1 }, Color.White with { A = alpha });
        // Each edge gets a faint line outside and a stronger one inside: in a row 20 high they lie
        // at 0, 1, 18 and 19.
        Color outer = Palette.Red25.WithAlphaScale(alpha), inner = Palette.Red50.WithAlphaScale(alpha);
        Gui.FillRectXYWH(rect.X, rect.Y, rect.Width, 1, outer);
        Gui.FillRectXYWH(rect.X, rect.Y + 1, rect.Width, 1, inner);
        Gui.FillRectXYWH(rect.X, rect.Bottom - 2, rect.Width, 1, inner);
        Gui.FillRectXYWH(rect.X, rect.Bottom - 1, rect.Width, 1, outer);
    }

    /// <summary>
    /// Menu rows draw their lower line and need a flag for the upper one, so neighbours share a
    /// line. Other controls do the reverse: the upper line is given, the lower one is for the
    /// page's SeparatedControl.
    /// </summary>
    private static void DrawSeparators(UiControl control, bool menuRow, float alpha)
    {
        ref readonly Rect rect = ref control.Rect;
        if (!menuRow || control.Has(ControlFlags.TopSeparator)) DrawSeparator(rect.X, rect.Y, rect.Width, alpha);
        if (menuRow || AppController.Instance?.Page.SeparatedControl == control) DrawSeparator(rect.X, rect.Bottom, rect.Width, alpha);
    }

    private static void DrawCaption(UiControl control, Color color, ControlFlags flags)
    {
        int indent = GetTextIndent(control.LayerId);
        // Moved and narrowed by the same amount, so the right edge stays: X 10, width 100 and
        // indent 8 give 18 and 92.
        Rect rect = control.Rect with { X = control.Rect.X + indent, Width = control.Rect.Width - indent };
        if (!TwoLines.Split(control.Text, out ReadOnlySpan<char> first, out ReadOnlySpan<char> second))
        {
            Gui.DrawTextBlockInRect(rect, control.TextBlock, color, flags);
            return;
        }
        // Both lines share nine tenths of the height, centred: a row 40 high gives 36, two halves
        // of 18, and 2 left free above.
        int height = (int)(rect.Height * 0.9f), half = height / 2;
        float y = rect.Y + (rect.Height - height) / 2;
        Gui.DrawText(new(rect.X, y, rect.Width, half), first, color, flags & ~ControlFlags.AlignMask);
        // The font bits are cleared before Tiny is set, so that two fonts are not asked for at
        // once.
        Gui.DrawText(new(rect.X, y + half, rect.Width, half), second, color,
            flags & ~(ControlFlags.AlignMask | ControlFlags.FontMask) | ControlFlags.Tiny | ControlFlags.Middle);
    }

    private static void DrawLock(in Rect rect, Color color)
    {
        if (AppController.Instance?.InterfaceAtlas is not { } atlas) return;
        int sprite = atlas.FindSprite(SpriteNames.Locked);
        atlas.DrawSpriteAt(rect.Right - 19, rect.Y + (rect.Height - atlas.GetSpriteHeight(sprite)) / 2, sprite, color);
    }
}
