using Lockwork.Engine.Platform;

namespace Lockwork.Game.Catalogue;

/// <summary>Says that something takes a while, with dots that show that it goes on.</summary>
public sealed class ProgressNotice
{
    private const int MostDots = 20;

    private readonly string text, detail;
    private readonly double interval;
    private double lastStep = Host.Clock.Time;
    private int dots;

    /// <param name="detailKey">May be empty.</param>
    /// <param name="interval">Seconds from one dot to the next.</param>
    public ProgressNotice(string textKey, string detailKey, double interval)
    {
        text = UiManager.Instance.Translate(textKey);
        detail = detailKey.Length > 0 ? "\n" + UiManager.Instance.Translate(detailKey) : "";
        this.interval = interval;
        Show();
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (Host.Clock.Time - lastStep < interval) return;
        lastStep = Host.Clock.Time;
        dots = dots < MostDots ? dots + 1 : 0;
        Show();
    }

    private void Show() => UiManager.Instance.ShowBanner(UiManager.Finished(text + new string('.', dots) + detail));
}
