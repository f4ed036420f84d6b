using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// How large the screen is, in pixels, in GUI units and in millimetres.
public sealed partial class ScreenRenderer
{
    private const float MillimetresPerInch = 25.4f;

    /// <summary>Where the system doesn't tell the density.</summary>
    private const float UsualDpi = 111;

    /// <summary>How long a new window size must hold still before the screen is laid out anew: that closes dialogs.</summary>
    private const float LayoutDelay = 0.25f;

    /// <summary>Side of the screen before there is one.</summary>
    private const int UnknownSize = 100;

    private static int appliedWidth;
    private static int appliedHeight;
    private static float secondsToLayout;

    /// <summary>Physical pixels to one GUI unit: 2 on a dense display, else 1.</summary>
    public static float UiScale { get; private set; } = 1;

    public static bool IsDoubleDensity { get; private set; }

    /// <summary>Physical pixels.</summary>
    public static int PixelWidth { get; private set; }

    /// <inheritdoc cref="PixelWidth"/>
    public static int PixelHeight { get; private set; }

    /// <summary>Physical pixels that the GUI covers: never odd, at least 2.</summary>
    private static int EvenWidth { get; set; } = UnknownSize;

    /// <inheritdoc cref="EvenWidth"/>
    public static int EvenHeight { get; private set; } = UnknownSize;

    /// <summary>Where the GUI lies on the screen, in pixels from the bottom left.</summary>
    private static Rect PixelRect { get; set; }

    /// <summary>The screen in GUI units.</summary>
    public static int ScreenWidth => (int)MathF.Round(EvenWidth / UiScale);

    /// <inheritdoc cref="ScreenWidth"/>
    public static int ScreenHeight => (int)MathF.Round(EvenHeight / UiScale);

    /// <summary>False until the first size was applied.</summary>
    public static bool HasScreenSize => appliedWidth > 0 && appliedHeight > 0;

    private static float DpiX { get; set; }
    public static float DpiY { get; private set; }
    public static int WidthMm { get; private set; }
    public static int HeightMm { get; private set; }
    public static float DiagonalInches { get; private set; }
    private static bool IsLargeScreen { get; set; }
    public static ScreenSizeClass SizeClass { get; private set; }

    /// <summary>Layouts leave room for fingers.</summary>
    public static bool IsHandheld => true;

    /// <summary>3 mm in GUI units: how far beside a link a finger may be.</summary>
    public static int ThreeMillimetreUnits { get; private set; }

    /// <summary>How far beside a control a press still hits it, in GUI units.</summary>
    public const int TapTolerance = 3;

    /// <summary>In GUI units; (-1, -1) while the GUI takes no input.</summary>
    public static Vector2 PointerPosition => UiManager.Running is { Input.InputEnabled: false }
        ? new Vector2(-1)
        : ScreenToGui(Host.Input.Pointer.X, Host.Input.Pointer.Y);

    /// <summary>Moves the whole GUI, for debugging.</summary>
    public static float WorldOffset { get; set; }

    /// <summary>Set from the console, for whatever is being tried out.</summary>
    public static float SpareValue { get; set; }

    /// <summary>What this frame of the GUI has cost so far.</summary>
    public static DisplayInfo DisplayStats { get; } = new();

    /// <summary>From a screen point in pixels, y up.</summary>
    public static Vector2 ScreenToGui(float x, float y) => new((x - PixelRect.X) / UiScale, (EvenHeight - y) / UiScale);

    /// <summary>Where a GUI point lies in front of the overlay camera.</summary>
    public static Vector3 GuiToWorld(float x, float y) => new(
        WorldOffset + UiScale * x - EvenWidth / 2,
        WorldOffset + EvenHeight / 2 - UiScale * y,
        0);

    public static int MillimetresToUnits(float millimetres) => ToUnits(millimetres, DpiY);
    private static int MillimetresToUnitsX(float millimetres) => ToUnits(millimetres, DpiX);
    public static float UnitsToMillimetres(float units) => PixelsToMillimetres(UiScale * units);
    public static float UnitsToMillimetresX(float units) => PixelsToMillimetresX(UiScale * units);
    public static float PixelsToMillimetres(float pixels) => pixels * MillimetresPerInch / DpiY;
    private static float PixelsToMillimetresX(float pixels) => pixels * MillimetresPerInch / DpiX;

    /// <summary>The value, but no less than so many millimetres.</summary>
    public static int AtLeastMillimetres(int value, float millimetres) => Math.Max(value, MillimetresToUnits(millimetres));
    public static int AtLeastMillimetresX(int value, float millimetres) => Math.Max(value, MillimetresToUnitsX(millimetres));
    public static int AtMostMillimetres(int value, float millimetres) => Math.Min(value, MillimetresToUnits(millimetres));
    public static int AtMostMillimetresX(int value, float millimetres) => Math.Min(value, MillimetresToUnitsX(millimetres));

    /// <summary>Where the two bounds cross, the upper one counts for what lies above it.</summary>
    public static int ClampMillimetres(int value, float least, float most) => Clamp(value, MillimetresToUnits(least), MillimetresToUnits(most));

    /// <inheritdoc cref="ClampMillimetres"/>
    public static int ClampMillimetresX(int value, float least, float most) => Clamp(value, MillimetresToUnitsX(least), MillimetresToUnitsX(most));

    public static void CountDraw(int vertices)
    {
        DisplayStats.DrawCalls++;
        DisplayStats.Vertices += vertices;
    }

    public static void CountExtra() => DisplayStats.Extras++;

    /// <summary>Fits the GUI to the window; the screen is laid out anew a moment after its size last changed.</summary>
    /// <param name="refresh">Asks the window for its size first.</param>
    /// <param name="force">Also when the size is the same.</param>
    private static void ApplyScreenSize(bool refresh, bool force = false)
    {
        AppLog.RecordCheckpoint(729);
        if (refresh) (PixelWidth, PixelHeight) = (Host.Display.Width, Host.Display.Height);
        AppLog.RecordCheckpoint(749);
        if (!force && PixelWidth == appliedWidth && PixelHeight == appliedHeight) return;
        AppLog.RecordCheckpoint(751);
        (appliedWidth, appliedHeight) = (PixelWidth, PixelHeight);
        (EvenWidth, EvenHeight) = (Math.Max(2, PixelWidth & ~1), Math.Max(2, PixelHeight & ~1));
        PixelRect = new Rect(0, 0, EvenWidth, EvenHeight);
        if (GuiCamera is { } camera)
        {
            AppLog.RecordCheckpoint(760);
            camera.PixelRect = PixelRect;
            camera.OrthographicSize = EvenHeight / 2;
        }
        AppLog.RecordCheckpoint(763);
        if (UiManager.Running != null) secondsToLayout = LayoutDelay;
        AppLog.RecordCheckpoint(767);
    }

    private static void MeasureDisplay()
    {
        (PixelWidth, PixelHeight) = (Host.Display.Width, Host.Display.Height);
        DpiX = DpiY = Host.Display.Dpi;
        if (DpiX <= 0)
        {
            DevConsole.LogPlain("The display doesn't tell its density");
            DpiX = DpiY = UsualDpi;
        }
        IsLargeScreen = PixelWidth > 959 && PixelHeight > 639;
        WidthMm = (int)MathF.Round(PixelsToMillimetresX(PixelWidth));
        HeightMm = (int)MathF.Round(PixelsToMillimetres(PixelHeight));
        DiagonalInches = new Vector2(WidthMm, HeightMm).Length() / MillimetresPerInch;
        NativeDisplay = new(PixelWidth, PixelHeight, DpiY);
    }

    private static void ChooseScale()
    {
        // The usual 96 dots an inch at a content scale of 1.5 are 144.
        ConsoleVariable threshold = DevConsole.RegisterVariable("double_density_dpi", ConsoleVariableType.Int, "140");
        IsDoubleDensity = IsLargeScreen && DpiY > threshold.GetInt();
        UiScale = IsDoubleDensity ? 2 : 1;
        WorldOffset = SpareValue = 0;
        SizeClass = HeightMm switch
        {
            > 140 => ScreenSizeClass.Desktop,
            > 100 => ScreenSizeClass.Tablet,
            > 60 => ScreenSizeClass.LargePhone,
            _ => PixelHeight > 1000 ? ScreenSizeClass.LargePhone : ScreenSizeClass.Phone,
        };
        ThreeMillimetreUnits = MillimetresToUnits(3);
    }

    private static void StepLayout()
    {
        if (secondsToLayout <= 0) return;
        secondsToLayout -= Host.Clock.FrameTime;
        if (secondsToLayout > 0) return;
        AppLog.RecordCheckpoint(764);
        MainDialogs.ComputeLayoutMetrics();
        if (UiManager.CurrentModule is not { } module) return;
        var forms = new FilledForms(UiManager.Instance);
        module.RebuildScreens(reset: true);
        forms.GiveBack(UiManager.Instance);
    }

    /// <summary>As before the start.</summary>
    private static void ForgetDisplay()
    {
        (UiScale, IsDoubleDensity) = (1, false);
        (EvenWidth, EvenHeight, PixelRect) = (UnknownSize, UnknownSize, default);
        (appliedWidth, appliedHeight, secondsToLayout) = (0, 0, 0);
    }

    private static int ToUnits(float millimetres, float dpi) => (int)MathF.Round(dpi * millimetres / (UiScale * MillimetresPerInch));

    private static int Clamp(int value, int least, int most) => value > most ? most : Math.Max(value, least);
}
