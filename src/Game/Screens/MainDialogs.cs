using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>Where bars and panels of the main screens lie, and the lines between them. GUI units.</summary>
public static class MainDialogs
{
    private const ControlFlags MetricsTextFlags = ControlFlags.Bold | ControlFlags.Shadow;
    private const string MetricsText = "Xg";

    /// <summary>Narrower screens have a narrow side panel.</summary>
    private const int WideFrom = 800;

    private static readonly Color edgeDark = Palette.Black60, edgeLight = Palette.White10, lineDark = Palette.Black75, lineLight = Palette.White15,
        headerLine = Palette.Black80;

    public static int HeaderHeight { get; private set; }
    public static int HeaderMargin { get; private set; }
    public static int BottomBarHeight { get; private set; }
    public static int BottomBarTop { get; private set; }

    /// <summary>What is left of the screen beside the side panel.</summary>
    public static int ContentWidth { get; private set; }
    public static int ContentTop { get; private set; }
    public static int ContentHeight { get; private set; }
    public static int SidePanelWidth { get; private set; }

    /// <summary>Paints the buttons of menus and pages.</summary>
    public static BadgeButtonSkin MenuSkin => BadgeButtonSkin.Instance;

    /// <summary>Measures the screen anew: when the game starts, and when its size or the fonts have changed.</summary>
    public static void ComputeLayoutMetrics()
    {
        UiManager gui = UiManager.Instance;
        int width = ScreenRenderer.ScreenWidth, height = ScreenRenderer.ScreenHeight;
        (HeaderHeight, HeaderMargin) = ScreenRenderer.IsHandheld ? (26, 3) : (22, 1);

        int bar = (int)gui.MeasureText(MetricsTextFlags, MetricsText).Y + 3;
        bar = ScreenRenderer.AtLeastMillimetres(bar, GameDefs.SizeClassValueA() - 1);
        if (gui.FontSet == FontSet.Small) bar -= 2;
        (BottomBarHeight, BottomBarTop) = ScreenRenderer.IsHandheld ? (bar + 4, height - bar - 4) : (bar, height - bar - 2);

        SidePanelWidth = width < WideFrom ? 130 : 194;
        ContentWidth = width - SidePanelWidth;
        ContentTop = HeaderHeight;
        ContentHeight = height - HeaderHeight - BottomBarHeight;
    }

    /// <summary>Less room than a small tablet has.</summary>
    public static bool IsCompactScreen() => ScreenRenderer.SizeClass < ScreenSizeClass.LargePhone;

    /// <summary>Makes a grey column or bar as dark as the header of the map, so that its captions stand out.</summary>
    public static void DrawShade(int x, int y, int width, int height, LayerId layer) =>
        UiManager.Instance.CreatePanel(ElementId.Automatic, (x, y, width, height), Palette.Black70, layer: layer);

    public static void DrawVerticalDivider(int x, int y, int height, LayerId layer = 0)
    {
        Line(x, y, 1, height, edgeDark, layer);
        Line(x + 1, y, 1, height, edgeLight, layer);
    }

    public static void DrawVerticalDividerReversed(int x, int y, int height, LayerId layer = 0)
    {
        Line(x, y, 1, height, edgeLight, layer);
        Line(x + 1, y, 1, height, edgeDark, layer);
    }

    private static void DrawHorizontalDivider(int x, int y, int width, LayerId layer = 0)
    {
        Line(x, y, width, 1, lineDark, layer);
        Line(x, y + 1, width, 1, lineLight, layer);
    }

    private static void DrawHeaderDivider(int x, int y, int width, LayerId layer = 0)
    {
        Line(x, y - 1, width, 1, edgeLight, layer);
        Line(x, y, width, 1, headerLine, layer);
    }

    /// <summary>A band along the upper edge of the screen. Nothing behind it can be pressed.</summary>
    public static void DrawHeaderBar(int height, LayerId layer, Color color)
    {
        int width = ScreenRenderer.ScreenWidth;
        UiManager.Instance.CreatePanel(ElementId.Automatic, (0, 0, width, height), color, ControlFlags.InputShield, layer);
        DrawHeaderDivider(0, height - 1, width, layer);
    }

    /// <summary>A band along the lower edge.</summary>
    /// <inheritdoc cref="DrawHeaderBar"/>
    public static void DrawFooterBar(int height, LayerId layer, Color color)
    {
        int width = ScreenRenderer.ScreenWidth, y = ScreenRenderer.ScreenHeight - height;
        UiManager.Instance.CreatePanel(ElementId.Automatic, (0, y, width, height + height % 2), color, ControlFlags.InputShield, layer);
        DrawHorizontalDivider(0, y, width, layer);
    }

    /// <summary>A small sign at the right end of a control; null when the control or the sprite isn't there.</summary>
    /// <param name="inset">From the control's right edge.</param>
    /// <param name="pulse">It flashes once.</param>
    public static UiControl? AddControlIcon(ElementId element, string sprite, int inset, LayerId layer, float scale = 1, bool pulse = false, int offsetY = 0)
    {
        UiManager gui = UiManager.Instance;
        if (gui.FindControl(element) is not { } control || AppController.Instance is not { } app) return null;
        SpriteAtlas? atlas = app.InterfaceAtlas?.FindSprite(sprite) >= 0 ? app.InterfaceAtlas : app.SharedAtlas;
        int index = atlas?.FindSprite(sprite) ?? -1;
        if (index < 0) return null;
        int width = (int)(atlas!.GetSpriteWidth(index) * scale), height = (int)(atlas.GetSpriteHeight(index) * scale);
        int x = (int)control.Rect.Right - width - inset, y = (int)control.Rect.Y + (int)MathF.Round((control.Rect.Height - height) / 2) + offsetY;
        Color color = ((MenuRowMarks)control.UserFlags & MenuRowMarks.Locked) != 0 ? Palette.White50 : Palette.White90;
        UiControl? icon = gui.CreateTintedSpriteByName(ElementId.Automatic, (x, y, width, height), atlas, sprite, color, layer: layer);
        if (icon != null && pulse) gui.AnimateLayer((uint)icon.ElementId, Color.White with { A = 0 }, 0.2f, TweenFlags.OwnColor | TweenFlags.Reverse);
        return icon;
    }

    private static void Line(int x, int y, int width, int height, Color color, LayerId layer) =>
        UiManager.Instance.CreatePanel(ElementId.Automatic, (x, y, width, height), color, layer: layer);
}
