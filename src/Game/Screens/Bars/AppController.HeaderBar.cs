using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// The bar along the upper edge: who plays, what is new, and what every screen needs.
public partial class AppController
{
    private const int BarMargin = 6, BarGap = 14;

    /// <summary>Narrower headers have icons without captions.</summary>
    private const int CaptionsFrom = 900;

    /// <summary>1: the header's text buttons are folded away.</summary>
    private const string HeaderFoldedKey = "header_folded";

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
        int left = CreatePlayerLine(layer), right = CreateHeaderIcons(layer);
        CreateHeaderParts(left, ScreenRenderer.ScreenWidth - right, alpha, layer);
        // The page of an item has a column of its own at both edges.
        if (!IsScreenInHistory(ScreenId.ItemPage))
        {
            BuildSidePanel();
            DrawSideButtons(0, layer, 1);
        }
        UpdateCatalogueTotalText();
        ShowUnreadNewsToast();
    }

    /// <summary>Builds the header anew, behind the open dialog.</summary>
    public void RefreshHeaderLayers()
    {
        BuildHeaderBar(headerAlpha, headerLayer);
        if (Gui.CurrentLayer == 0) return;
        foreach (LayerId layer in (ReadOnlySpan<LayerId>)[headerLayer, LayerId.SidePanel, LayerId.BottomBar])
            Gui.MoveLayerBehind(layer, Gui.CurrentLayer);
    }

    /// <summary>The player's name, rank and points have changed.</summary>
    public void RefreshProfileCaption()
    {
        if (Gui.FindControl(ElementId.PlayerCaption) is not { } caption) return;
        caption.SetText(GetProfile().DescriptionText);
        DrawSplitCaption();
    }

    /// <summary>Picture, name, rank and points; both parts open the profile. Returns where they end.</summary>
    private int CreatePlayerLine(LayerId layer)
    {
        int height = MainDialogs.HeaderHeight - 2;
        BarButton(ElementId.PlayerPicture, BarMargin, 0, height, SharedSprites.Player, "", layer);
        int x = BarMargin + BarButtonSkin.IconSize + 6;
        UiControl caption = Gui.CreateLabelAt(ElementId.PlayerCaption, x, 3, GetProfile().DescriptionText, Palette.White, Palette.Amber,
            ControlFlags.Shadow | ControlFlags.Untranslated, layer);
        DrawSplitCaption();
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

    /// <summary>The text buttons between the two ends, or what brings them back. One row has to do.</summary>
    private void CreateHeaderParts(int left, int right, int alpha, LayerId layer)
    {
        int room = BarButtonSkin.IconSize + BarGap;
        (FlowX, FlowRowStart, FlowY, FlowRightMargin) = (left + BarGap, left + BarGap, 2, right + room);
        if (Util.GetInt(HeaderFoldedKey) == 0) BuildHeaderParts(alpha);
        bool any = FlowX > left + BarGap || FlowY > 2, folded = Util.GetInt(HeaderFoldedKey) == 1;
        if (!any && !folded) return;
        ElementId id = folded ? ElementId.UnfoldHeader : ElementId.FoldHeader;
        BarButton(id, folded ? left + BarGap : FlowX + 4, 0, MainDialogs.HeaderHeight - 2, folded ? SpriteNames.Next : SpriteNames.Previous, "", layer);
    }

    private void FoldHeader(bool fold)
    {
        Util.SetInt(HeaderFoldedKey, fold ? 1 : 0);
        BuildHeaderBar();
    }

    /// <summary>As wide as its icon and its caption.</summary>
    private static UiControl BarButton(ElementId id, int x, int y, int height, string sprite, string caption, LayerId layer)
    {
        int width = BarButtonSkin.IconSize;
        if (caption.Length > 0) width += BarButtonSkin.Gap + (int)Gui.MeasureText(BarButtonSkin.TextFlags, Gui.Translate(caption)).X + 1;
        UiControl button = Gui.CreateButton(id, (x, y, width, height), caption, BarButtonSkin.TextFlags, layer);
        AppController app = Instance!;
        (button.Atlas, button.SpriteIndex) = (app.SharedAtlas, app.SharedAtlas?.FindSprite(sprite) ?? -1);
        if (button.SpriteIndex < 0) (button.Atlas, button.SpriteIndex) = (app.InterfaceAtlas, app.InterfaceAtlas?.FindSprite(sprite) ?? -1);
        button.Skin = BarButtonSkin.Instance;
        button.LineWidth = 4;
        return button;
    }
}
