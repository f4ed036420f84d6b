using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// How large the screen is, in pixels, in GUI units and in millimetres.
public sealed partial class ScreenRenderer
{
    /// <summary>Physical pixels to one GUI unit: 2 on a dense display, else 1.</summary>
    public static float UiScale { get; private set; } = 1;

    public static bool IsDoubleDensity { get; private set; }

    /// <summary>Physical pixels.</summary>
    public static int PixelWidth { get; private set; }

    /// <inheritdoc cref="PixelWidth"/>
    public static int PixelHeight { get; private set; }

    /// <summary>Physical pixels that the GUI covers: never odd, at least 2.</summary>
    public static int EvenWidth { get; private set; } = 100;

    /// <inheritdoc cref="EvenWidth"/>
    public static int EvenHeight { get; private set; } = 100;

    /// <summary>Where the GUI lies on the screen, in pixels from the bottom left.</summary>
    public static Rect PixelRect { get; private set; }

    /// <summary>The screen in GUI units.</summary>
    public static int ScreenWidth => throw new NotImplementedException();

    /// <inheritdoc cref="ScreenWidth"/>
    public static int ScreenHeight => throw new NotImplementedException();

    /// <summary>False until the first size was applied.</summary>
    public static bool HasScreenSize => throw new NotImplementedException();

    public static float DpiX { get; private set; }
    public static float DpiY { get; private set; }
    public static int WidthMm { get; private set; }
    public static int HeightMm { get; private set; }
    public static float DiagonalInches { get; private set; }
    public static bool IsLargeScreen { get; private set; }
    public static ScreenSizeClass SizeClass { get; private set; }

    /// <summary>Layouts leave room for fingers.</summary>
    public static bool IsHandheld => true;

    /// <summary>3 mm in GUI units: how far beside a link a finger may be.</summary>
    public static int ThreeMillimetreUnits { get; private set; }

    /// <summary>How far beside a control a press still hits it.</summary>
    public static int TapTolerance => throw new NotImplementedException();

    /// <summary>In GUI units; (-1, -1) while the GUI takes no input.</summary>
    public static Vector2 PointerPosition => throw new NotImplementedException();

    /// <summary>Height over width.</summary>
    public static float Aspect => throw new NotImplementedException();

    /// <summary>Dots per inch with the resolution that the settings are about to store.</summary>
    public static float EffectiveDpi => throw new NotImplementedException();

    /// <summary>Draw calls of this frame.</summary>
    public static DisplayInfo DisplayStats { get; } = new();

    /// <summary>From a screen point in pixels, y up.</summary>
    public static Vector2 ScreenToGui(float x, float y) => throw new NotImplementedException();

    /// <summary>Where a GUI point lies in front of the overlay camera.</summary>
    public static Vector3 GuiToWorld(float x, float y) => throw new NotImplementedException();

    public static int MillimetresToUnits(float millimetres) => throw new NotImplementedException();
    public static int MillimetresToUnitsX(float millimetres) => throw new NotImplementedException();
    public static float UnitsToMillimetres(float units) => throw new NotImplementedException();
    public static float UnitsToMillimetresX(float units) => throw new NotImplementedException();
    public static float PixelsToMillimetres(float pixels) => throw new NotImplementedException();
    public static float PixelsToMillimetresX(float pixels) => throw new NotImplementedException();

    /// <summary>The value, but no less than so many millimetres.</summary>
    public static int AtLeastMillimetres(int value, float millimetres) => throw new NotImplementedException();
    public static int AtLeastMillimetresX(int value, float millimetres) => throw new NotImplementedException();
    public static int AtMostMillimetres(int value, float millimetres) => throw new NotImplementedException();
    public static int AtMostMillimetresX(int value, float millimetres) => throw new NotImplementedException();
    public static int ClampMillimetres(int value, float least, float most) => throw new NotImplementedException();
    public static int ClampMillimetresX(int value, float least, float most) => throw new NotImplementedException();

    public static void CountDraw(int vertices) => throw new NotImplementedException();
    public static void CountExtra() => throw new NotImplementedException();

    /// <summary>Takes the size of the window and has the screen laid out again when it changed.</summary>
    public static void ApplyScreenSize(string reason, bool refresh, bool force = false) => throw new NotImplementedException();

    public static void SetPendingResolution(int width, int height) => throw new NotImplementedException();

    /// <summary>Takes effect at the next start, as <see cref="StoreTargetDpi"/> does.</summary>
    public static void StorePendingResolution() => throw new NotImplementedException();
    public static void StoreTargetDpi(int dpi) => throw new NotImplementedException();
}
