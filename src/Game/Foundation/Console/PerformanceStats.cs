using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Foundation;

/// <summary>Counts frames for the developer console, and measures a stretch of time on request.</summary>
public sealed class PerformanceStats
{
    private double lastUpdate = Host.Clock.RealTime;
    private int lastFrame = -1;
    private double writtenFps;

    // 0 while nothing is measured.
    private int measureStartFrame;
    private double measureStart, minFps, maxFps;

    /// <summary>The latest rate, renewed once a second.</summary>
    public double Fps { get; private set; }

    /// <summary>Written anew when the rate is another.</summary>
    public string FpsText
    {
        get
        {
            double fps = Math.Round(Fps, 1);
            if (fps == writtenFps) return field;
            writtenFps = fps;
            return field = Format(fps) + " fps";
        }
    } = "";

    /// <summary>Frames since the rate was renewed.</summary>
    private int FrameCount { get; set; }

    /// <summary>May be called several times in a frame.</summary>
    public void Tick()
    {
        if (lastFrame == Host.Clock.Frame) return;
        lastFrame = Host.Clock.Frame;
        FrameCount++;
        double now = Host.Clock.RealTime, seconds = now - lastUpdate;
        if (seconds < 1) return;
        Fps = FrameCount / seconds;
        FrameCount = 0;
        lastUpdate = now;
        minFps = Math.Min(minFps, Fps);
        maxFps = Math.Max(maxFps, Fps);
    }

    /// <summary>Starts a measurement, and shows the rate while it runs.</summary>
    public void Begin()
    {
        measureStartFrame = Host.Clock.Frame;
        measureStart = Host.Clock.RealTime;
        (minFps, maxFps) = (float.MaxValue, -float.MaxValue);
        DevConsole.Instance.FpsBox = 1;
    }

    /// <summary>Writes the report of the measurement to the console.</summary>
    public void End()
    {
        if (measureStartFrame == 0) return;
        int frames = Host.Clock.Frame - measureStartFrame;
        double seconds = Host.Clock.RealTime - measureStart;
        measureStartFrame = 0;

        Device device = Host.Device;
        Display display = Host.Display;
        string[] report =
        [
            DevConsole.Rule,
            "Frame rate",
            $"{Format(seconds)} s, {frames} frames",
            // Shorter than a second, there is no rate but the average.
            minFps > maxFps ? "Lowest and highest: none" : $"Lowest {Format(minFps)}, highest {Format(maxFps)}",
            $"Average {Format(seconds > 0 ? frames / seconds : 0)}",
            $"Engine {typeof(Host).Assembly.GetName().Version}, game {AppControllerBase.AppVersion}",
            $"Model: {ModelScene.Instance?.DisplayText ?? "none"}",
            $"Floor {SettingsModule.FloorShown}, mirrored {SettingsModule.FloorReflects}, sound {SettingsModule.IsSoundOn()}, " +
                $"pick radius {Format(SettingsModule.PickRadius)}, music {SettingsModule.IsMusicOn()}",
            $"{device.ProcessorName}, {device.ProcessorCount} processors",
            $"{device.GraphicsName}, {device.GraphicsMegabytes} MB, {device.GraphicsVersion}",
            $"{display.Width} x {display.Height}",
            $"V-sync {display.VSync}",
            DevConsole.Rule,
        ];
        foreach (string line in report) DevConsole.LogPlain(line);
    }

    private static string Format(double number) => number.ToString("0.0", CultureInfo.InvariantCulture);
}
