namespace Lockwork.Game.Gui;

// Notices that go away by themselves. There may be any number of them.
public sealed partial class UiManager
{
    /// <summary>In the order in which they came.</summary>
    public List<UiToast> Toasts { get; } = [];

    /// <param name="text">Shown as given.</param>
    /// <param name="x">Negative takes the place that the anchor stands for.</param>
    /// <param name="id">Also the layer of its controls: a second one waits until the first has gone.</param>
    public void ShowToast(string text, HorizontalAnchor anchor, int x, int y, int wrapWidth, ControlFlags font, float seconds, LayerId id,
        int marginX = 20, int marginY = 10, ToastMode mode = ToastMode.Add)
    {
        if (mode == ToastMode.Update && FindToast(id) is { } present)
        {
            present.SetLifetime(seconds);
            return;
        }
        bool replaced = mode is ToastMode.Replace or ToastMode.ReplaceQuietly && Toasts.RemoveAll(t => t.Id == id) > 0;
        if (replaced) CloseLayer(id);
        if (anchor == HorizontalAnchor.Centre && ScreenRenderer.SizeClass < ScreenSizeClass.LargePhone) y = 0;
        bool animated = !(replaced && mode == ToastMode.ReplaceQuietly);
        Toasts.Add(new UiToast(text, anchor, x, y, wrapWidth, font, seconds, id, marginX, marginY, animated));
    }

    /// <summary>Lets it fade out.</summary>
    public void CloseToast(LayerId id) => FindToast(id)?.Close();

    /// <summary>Their controls stay until the screen is built anew.</summary>
    public void ClearToasts() => Toasts.Clear();

    public void BringToastsToFront()
    {
        foreach (UiToast toast in Toasts) toast.BringToFront();
    }

    /// <summary>All controls are gone, and with them the banner, the pop-up and the toasts that were on screen.</summary>
    private void ForgetNotices()
    {
        bannerLayer = 0;
        popup = null;
        Toasts.RemoveAll(toast => toast.State != UiToastState.Waiting);
    }

    private UiToast? FindToast(LayerId id) => Toasts.Find(t => t.Id == id);

    internal void StepToasts()
    {
        for (int i = 0; i < Toasts.Count; i++)
            if (!Toasts[i].Tick()) Toasts.RemoveAt(i--);
    }
}
