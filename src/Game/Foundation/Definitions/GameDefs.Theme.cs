using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Foundation;

// Colours and sizes of everything that is drawn.
public static partial class GameDefs
{
    /// <summary>Scrollbars and accented texts.</summary>
    public static Color AccentColor => Palette.White50;
    public static Color ShadowColor => Palette.Black40;

    /// <summary>The grey gradients, packed: a header's two colours, then a button's.</summary>
    public static readonly uint[] GradientColors = [0xEE999999, 0xEE444444, 0xEE050505, 0xEE333333];

    // Least sizes in millimetres for the sizes of screen from Phone to Desktop.
    private static readonly float[]
        touchSizes = [4, 5, 6, 8],
        listRows = [3, 4, 5, 6],
        dialogButtons = [4, 5, 6, 7],
        pageButtons = [4, 6, 7, 8];

    /// <summary>One of the theme's 91 colours, by its number from 1 on.</summary>
    public static Color ThemeColor(int number) => Palette.ByNumber(number);

    /// <summary>Buttons in bars, pages and choice dialogs.</summary>
    public static float SizeClassValueA() => ForScreen(touchSizes, ScreenRenderer.SizeClass);
    public static float ListRowHeightMm() => ForScreen(listRows, ScreenRenderer.SizeClass);
    public static float DialogFrameMm() => ForScreen(dialogButtons, ScreenRenderer.SizeClass);
    /// <summary>Width of a page's buttons.</summary>
    public static float SizeClassValueD() => ForScreen(pageButtons, ScreenRenderer.SizeClass);

    /// <summary>Labels that menus and pages make.</summary>
    public static ControlFlags ControlTextFlags() => ControlFlags.Small | ControlFlags.Bold | ControlFlags.Large | ControlFlags.Shadow;

    /// <summary>Texts over the 3D view.</summary>
    public static ControlFlags OverlayTextFlags() => OverlayTextFlags(UiManager.Instance.FontSet);

    /// <summary>Width of a side panel in GUI units.</summary>
    public static int PanelWidth() => PanelWidth(ScreenRenderer.ScreenHeight);

    internal static float ForScreen(float[] sizes, ScreenSizeClass screen) =>
        screen is >= ScreenSizeClass.Phone and <= ScreenSizeClass.Desktop ? sizes[screen - ScreenSizeClass.Phone] : 0;

    internal static ControlFlags OverlayTextFlags(FontSet fonts) =>
        ControlFlags.Centred | ControlFlags.Shadow | ControlFlags.Backing | (fonts == FontSet.Large ? ControlFlags.Bold : 0);

    internal static int PanelWidth(int screenHeight) => screenHeight > 400 ? 300 : screenHeight > 300 ? 250 : 200;
}
