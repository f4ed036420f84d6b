using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// The bar along the upper edge: who plays, what is new, and what every screen needs.
public sealed partial class ScreenBars
{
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
        CreateHeaderParts(CreatePlayerLine(layer), CreateHeaderIcons(layer), layer);
        // The page of an item has a column of its own at both edges.
        if (!app.IsScreenInHistory(ScreenId.ItemPage))
        {
            BuildSidePanel();
            BuildBottomBar();
            DrawSideButtons(MainDialogs.HeaderHeight + 4, layer, all: true);
        }
        app.News.ShowUnreadNewsToast();
        app.Tutorial.ShowHintText();
    }

    /// <summary>Builds the header anew, behind the open dialog.</summary>
    public void RefreshHeaderLayers()
    {
        BuildHeaderBar(headerAlpha, headerLayer);
        foreach (LayerId layer in (ReadOnlySpan<LayerId>)[headerLayer, LayerId.SidePanel, LayerId.BottomBar]) Gui.MoveLayerBehindDialog(layer);
    }

    /// <summary>From the right end on. Returns where the first of them begins.</summary>
    private int CreateHeaderIcons(LayerId layer)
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

    /// <summary>The player's name, rank and points have changed.</summary>
    public void RefreshProfileCaption()
    {
        if (Gui.FindControl(ElementId.PlayerCaption) is not { } caption) return;
        caption.SetText(app.GetProfile().DescriptionText);
        DrawSplitCaption();
    }

    /// <summary>Picture, name, rank and points; both parts open the profile. Returns where they end.</summary>
    private int CreatePlayerLine(LayerId layer)
    {
        int height = MainDialogs.HeaderHeight - 2;
        BarButton(ElementId.PlayerPicture, BarMargin, 0, height, SharedSprites.Player, "", layer);
        int x = BarMargin + BarButtonSkin.IconSize + 6;
        UiControl caption = Gui.CreateLabelAt(ElementId.PlayerCaption, x, 3, app.GetProfile().DescriptionText, Palette.White, Palette.Amber,
            ControlFlags.Shadow | ControlFlags.Untranslated, layer);
        DrawSplitCaption();
        float end = caption.Rect.Right;
        foreach (ElementId part in (ReadOnlySpan<ElementId>)[ElementId.PlayerCaptionStart, ElementId.PlayerCaptionEnd])
            if (Gui.FindControl(part) is { } control) end = MathF.Max(end, control.Rect.Right);
        return (int)end;
    }

    private const int CaptionGap = 10, RankBarWidth = 60, RankBarHeight = 4;

    /// <summary>Puts the parts of the player's line in the header side by side: name, rank, how far the next one is, and points.</summary>
    private void DrawSplitCaption()
    {
        Gui.RemoveChildren(ElementId.PlayerCaption);
        if (Gui.FindControl(ElementId.PlayerCaption) is not { } caption || caption.Text.Split('|') is not [var name, var rank, var points, ..]) return;
        caption.SetText(name.Trim());
        // The parts go where the caption is, and hide with it: another page may be open.
        int first = Gui.Controls.Count, place = Gui.Controls.IndexOf(caption) + 1;
        float x = caption.Rect.Right + CaptionGap, middle = caption.Rect.Y + caption.Rect.Height / 2;
        if (rank.Length > 0) x = AddPart(ElementId.PlayerCaptionStart, rank, Palette.White50);
        if (DrawRankProgress(app.GetProfile(), (x, middle - RankBarHeight / 2, RankBarWidth, RankBarHeight), caption.LayerId)) x += RankBarWidth + CaptionGap;
        AddPart(ElementId.PlayerCaptionEnd, points, Palette.White75);
        foreach (UiControl part in Gui.Controls[first..])
        {
            part.ParentElement = ElementId.PlayerCaption;
            part.CopyVisibility(caption);
            if (place < first) Gui.MoveControlBefore(part, Gui.Controls[place++]);
        }

        float AddPart(ElementId element, string text, Color color)
        {
            UiControl part = Gui.CreateLabel(element, x, caption.Rect.Y, text.Trim(), color, ControlFlags.Shadow | ControlFlags.Untranslated, caption.LayerId);
            return part.Rect.Right + CaptionGap;
        }
    }

    /// <summary>A bar for the way from one rank to the next. False when there is none.</summary>
    internal static bool DrawRankProgress(UserProfile profile, Rect place, LayerId layer)
    {
        int done = profile.Points - profile.RankStartPoints, span = done + profile.PointsToNextRank;
        if (profile.RankStartPoints < 0 || span <= 0) return false;
        float filled = Math.Clamp((float)done / span, 0, 1) * place.Width;
        AddPanel(place with { Width = filled }, Palette.Amber);
        AddPanel(place with { X = place.X + filled, Width = place.Width - filled }, Palette.White20);
        return true;

        void AddPanel(Rect part, Color color)
        {
            if (part.Width > 0) Gui.CreatePanel(ElementId.Automatic, part, color, layer: layer);
        }
    }
}
