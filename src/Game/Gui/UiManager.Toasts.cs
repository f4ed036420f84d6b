using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

// Notices: one banner and one progress pop-up at a time, and any number of toasts.
public sealed partial class UiManager
{
    public List<UiToast> Toasts { get; } = [];

    /// <summary>0 when there is none.</summary>
    public uint PopupLayer { get; private set; }
    public bool IsPopupOpen => PopupLayer != 0;

    /// <param name="animated">With a spinner, else with an icon.</param>
    public void ShowBanner(string key, bool animated = true, string argument = "", bool overlay = true) => throw new NotImplementedException();
    public void CloseBanner() => throw new NotImplementedException();

    /// <summary>Fits <see cref="BundleCacheQuery"/>.</summary>
    public bool ShowDownloadBanner(string address, BundleCacheStatus status, object? state) => throw new NotImplementedException();

    public void ShowProgressPopup(string title, string text, string buttonCaption = "", ElementId button = ElementId.None, bool overlay = true) =>
        throw new NotImplementedException();
    public void SetProgress(float percent) => throw new NotImplementedException();
    public void SetPopupTitle(string text) => throw new NotImplementedException();
    public void SetPopupText(string text) => throw new NotImplementedException();
    public void SetPopupMessage(string text) => throw new NotImplementedException();
    public string GetPopupTitle() => throw new NotImplementedException();
    public void ToggleInfoPopup(string title, string text) => throw new NotImplementedException();
    public void ClosePopup(bool force) => throw new NotImplementedException();

    /// <param name="x">Negative takes the place that the anchor stands for.</param>
    public void ShowToast(string text, HorizontalAnchor anchor, int x, int y, int wrapWidth, ControlFlags font, float seconds, uint id,
        int marginX = 0, int marginY = 0, ToastMode mode = ToastMode.Add) => throw new NotImplementedException();
    public void CloseToast(uint id) => throw new NotImplementedException();
    public void ClearToasts() => throw new NotImplementedException();
    public void BringToastsToFront() => throw new NotImplementedException();

    /// <summary>Steps the toasts, and lets go of those that are done.</summary>
    private void StepToasts() { }

    /// <summary>The controls are gone: so are banner and pop-up.</summary>
    private void ForgetPopups() { }
}
