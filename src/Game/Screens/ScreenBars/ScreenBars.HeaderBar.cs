using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// The bar along the upper edge: who plays, what is new, and what every screen needs.
public sealed partial class ScreenBars
{
    private const int BarMargin = 6, BarGap = 14;
    private const int AllSideButtons = 2;

    /// <summary>Narrower headers have icons without captions.</summary>
    private const int CaptionsFrom = 900;

    /// <summary>1: the header's text buttons may have a second row.</summary>
    private const string HeaderUnfoldedKey = "header_unfolded";

    // As it was built last.
    private int headerAlpha = 255;
    private LayerId headerLayer = LayerId.Header;

    /// <summary>Builds the bar anew.</summary>
    /// <param name="alpha">0 to 255.</param>
    public void BuildHeaderBar(int alpha = 255, LayerId layer = LayerId.Header)
    {
        (headerAlpha, headerLayer) = (alpha, layer);
        Gui.CloseLayer(layer);
        float strength = alpha / 255f;
        MainDialogs.DrawHeaderBar(MainDialogs.HeaderHeight, layer, Palette.Black75.WithAlphaScale(strength));
        CreateHeaderParts(CreatePlayerLine(layer), CreateHeaderIcons(layer), alpha, layer);
        // The page of an item has a column of its own at both edges.
        if (!app.IsScreenInHistory(ScreenId.ItemPage))
        {
            BuildSidePanel();
            BuildBottomBar();
            DrawSideButtons(MainDialogs.HeaderHeight + 4, layer, AllSideButtons);
        }
        UpdateCatalogueTotalText();
        app.News.ShowUnreadNewsToast();
        app.Tutorial.ShowHintText();
    }

    /// <summary>Builds the header anew, behind the open dialog.</summary>
    public void RefreshHeaderLayers()
    {
        BuildHeaderBar(headerAlpha, headerLayer);
        foreach (LayerId layer in (ReadOnlySpan<LayerId>)[headerLayer, LayerId.SidePanel, LayerId.BottomBar]) Gui.MoveLayerBehindDialog(layer);
    }

    /// <summary>The player's name, rank and points have changed.</summary>
    public void RefreshProfileCaption()
    {
        if (Gui.FindControl(ElementId.PlayerCaption) is not { } caption) return;
        caption.SetText(app.GetProfile().DescriptionText);
        app.Bars.DrawSplitCaption();
    }

    /// <summary>Picture, name, rank and points; both parts open the profile. Returns where they end.</summary>
    private int CreatePlayerLine(LayerId layer)
    {
        int height = MainDialogs.HeaderHeight - 2;
        BarButton(ElementId.PlayerPicture, BarMargin, 0, height, SharedSprites.Player, "", layer);
        int x = BarMargin + BarButtonSkin.IconSize + 6;
        UiControl caption = Gui.CreateLabelAt(ElementId.PlayerCaption, x, 3, app.GetProfile().DescriptionText, Palette.White, Palette.Amber,
            ControlFlags.Shadow | ControlFlags.Untranslated, layer);
        app.Bars.DrawSplitCaption();
        float end = caption.Rect.Right;
        foreach (ElementId part in (ReadOnlySpan<ElementId>)[ElementId.PlayerCaptionStart, ElementId.PlayerCaptionEnd])
            if (Gui.FindControl(part) is { } control) end = MathF.Max(end, control.Rect.Right);
        return (int)end;
    }

    /// <summary>From the right end on. Returns where the first of them begins.</summary>
    private static int CreateHeaderIcons(LayerId layer)
    {
        bool captions = ScreenRenderer.ScreenWidth >= CaptionsFrom;
        int right = ScreenRenderer.ScreenWidth - BarMargin, height = MainDialogs.HeaderHeight - 2;
        foreach ((ElementId id, string sprite, string caption) in (ReadOnlySpan<(ElementId, string, string)>)
        [
            (ElementId.Quit, SharedSprites.Quit, "quit"),
            (ElementId.Settings, SharedSprites.Settings, "settings"),
            (ElementId.Information, SharedSprites.Information, "information"),
            (ElementId.Records, SharedSprites.Records, "records"),
        ])
        {
            UiControl button = BarButton(id, 0, 0, height, sprite, captions ? caption : "", layer);
            button.Rect.X = right - button.Rect.Width;
            right = (int)button.Rect.X - BarGap;
        }
        return right;
    }

    /// <summary>The text buttons between the two ends. What needs a second row shows only while the player wants it.</summary>
    private void CreateHeaderParts(int left, int right, int alpha, LayerId layer)
    {
        const int top = 2;
        int start = left + BarGap, before = Gui.Controls.Count;
        // Room for the button that unfolds them.
        (FlowX, FlowRowStart, FlowY, FlowRightMargin) = (start, start, top, ScreenRenderer.ScreenWidth - right + BarButtonSkin.IconSize + BarGap);
        BuildHeaderParts(alpha);
        UiControl[] hidden = [.. Gui.Controls.Skip(before).Where(control => control.LayerId == layer && control.Rect.Y > MainDialogs.HeaderHeight - top)];
        if (hidden.Length == 0) return;
        bool unfolded = Util.GetInt(HeaderUnfoldedKey) == 1;
        if (!unfolded)
            foreach (UiControl control in hidden) Gui.RemoveControlAndChildren(control);
        BarButton(unfolded ? ElementId.FoldHeader : ElementId.UnfoldHeader, right - BarButtonSkin.IconSize, 0, MainDialogs.HeaderHeight - top,
            unfolded ? SharedSprites.FoldUp : SharedSprites.FoldDown, "", layer);
    }

    private void UnfoldHeader(bool unfold)
    {
        Util.SetInt(HeaderUnfoldedKey, unfold ? 1 : 0);
        BuildHeaderBar();
    }

    /// <summary>As wide as its icon and its caption.</summary>
    private static UiControl BarButton(ElementId id, int x, int y, int height, string sprite, string caption, LayerId layer)
    {
        int width = BarButtonSkin.IconSize;
        if (caption.Length > 0) width += BarButtonSkin.Gap + (int)Gui.MeasureText(BarButtonSkin.TextFlags, Gui.Translate(caption)).X + 1;
        UiControl button = Gui.CreateButton(id, (x, y, width, height), caption, BarButtonSkin.TextFlags, layer);
        AppController app = AppController.Instance!;
        (button.Atlas, button.SpriteIndex) = (app.SharedAtlas, app.SharedAtlas?.FindSprite(sprite) ?? -1);
        if (button.SpriteIndex < 0) (button.Atlas, button.SpriteIndex) = (app.InterfaceAtlas, app.InterfaceAtlas?.FindSprite(sprite) ?? -1);
        button.Skin = BarButtonSkin.Instance;
        button.LineWidth = 4;
        return button;
    }
}
