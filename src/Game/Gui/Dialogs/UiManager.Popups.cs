using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// The pop-up that shows how far something has come, alone or over a text to pass the time with. There is one at a time.
public sealed partial class UiManager
{
    private const int PopupWidth = 400;
    private const int ProgressBarWidth = 384;

    private Popup? popup;

    /// <summary>0 when there is none.</summary>
    private LayerId PopupLayer => popup?.Layer ?? 0;
    public bool IsPopupOpen => popup != null;

    /// <summary>Opens the pop-up; one that is open only gets the new texts.</summary>
    /// <param name="title">A translation key or a finished text, as the button's caption.</param>
    /// <param name="text">Shown as given.</param>
    /// <param name="overlay">Darkens the screen behind it.</param>
    public void ShowProgressPopup(string title, string text, string buttonCaption = "", ElementId button = ElementId.None, bool overlay = true)
    {
        if (IsPopupOpen)
        {
            SetPopupTitle(Translate(title));
            SetPopupText(text);
            return;
        }
        bool hasButton = buttonCaption.Length > 0 && button != ElementId.None;
        int height = hasButton ? 140 : 100;
        popup = new Popup(this, Translate(title), height, overlay);
        int x = (int)popup.Box.Rect.X, y = (int)popup.Box.Rect.Y;
        popup.Text = CreateLabel(ElementId.Automatic, (x + 4, y + 75, PopupWidth - 8, 20), text,
            Palette.White70, ControlFlags.Centre | ControlFlags.Untranslated, popup.Layer);
        if (!hasButton) return;
        int width = 2 * (int)MeasureText(ControlFlags.None, Translate(buttonCaption)).X;
        if (width >= PopupWidth - 1) width = PopupWidth;
        CreateButton(button, (x + (PopupWidth - width) / 2, y + 98, width, 25), buttonCaption, layer: popup.Layer).Skin = GreenButtonSkin;
    }

    public void SetProgress(float percent)
    {
        if (popup?.Bar is not { } bar) return;
        bar.Rect.Width = ProgressBarWidth * percent / 100;
        popup.Percent!.SetText(string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(percent)}%"));
    }

    private void SetPopupTitle(string text) => popup?.Title.SetText(FitTextToWidth(ControlFlags.None, text, PopupWidth - 8));

    /// <summary>The line below the bar.</summary>
    private void SetPopupText(string text) => popup?.Text?.SetText(text);

    /// <summary>Empty when there is no pop-up.</summary>
    public string GetPopupTitle() => popup?.Title.Text ?? "";

    /// <summary>Opens the pop-up with a text to read, or closes whatever pop-up is open.</summary>
    /// <param name="title">A translation key.</param>
    /// <param name="text">Shown as given, marked up.</param>
    public void ToggleInfoPopup(string title, string text)
    {
        if (IsPopupOpen)
        {
            ClosePopup(force: true);
            return;
        }
        popup = new Popup(this, Translate(title), 0, overlay: false);
        int x = (int)popup.Box.Rect.X;
        popup.Message = CreateRichText(ElementId.Automatic, (x + 10, 0, PopupWidth - 20, 1), TipText(text), Palette.White70, layer: popup.Layer);
        popup.Link = CreateHighlightLabel(ElementId.PopupLink, x + PopupWidth - 10, 0, 0, HorizontalAnchor.Right, "tip_next",
            Palette.Azure, Palette.Ice, ControlFlags.Underline, popup.Layer);
        popup.FitMessage();
    }

    /// <summary>Another text to read.</summary>
    public void SetPopupMessage(string text)
    {
        if (text.Length == 0 || popup?.Message is not { Widget: RichTextWidget widget }) return;
        widget.SetText(TipText(text));
        popup.FitMessage();
    }

    /// <param name="force">Also while there is a text to read; else that gets a button for the player to close it with.</param>
    public void ClosePopup(bool force)
    {
        if (popup is { Message: not null } && !force) popup.ReplaceBar();
        else CloseModalLayer(PopupLayer);
    }

    private string TipText(string text) => $"{Translate("tip_lead")}\n{text}";

    /// <summary>The open pop-up, by those of its controls that change.</summary>
    private sealed class Popup
    {
        private readonly UiManager gui;
        private readonly UiControl frame;
        private UiControl? barBack;
        private UiControl? button;

        public Popup(UiManager gui, string title, int height, bool overlay)
        {
            this.gui = gui;
            Layer = gui.NewLayer(overlay);
            int x = (ScreenRenderer.ScreenWidth - PopupWidth) / 2;
            Box = gui.CreateGradientBox(ElementId.Automatic, (x, 0, PopupWidth, height), gui.HeaderGradientB, ControlFlags.Shadow, Layer);
            Title = gui.CreateLabel(ElementId.Automatic, (x + 4, 0, PopupWidth - 8, 20), gui.FitTextToWidth(ControlFlags.None, title, PopupWidth - 8), Color.White,
                ControlFlags.Centre | ControlFlags.Untranslated, Layer);
            frame = gui.CreateFrame(ElementId.Automatic, (x + 4, 0, PopupWidth - 8, 30), 1, Palette.Green30, layer: Layer);
            barBack = gui.CreatePanel(ElementId.Automatic, (x + 8, 0, ProgressBarWidth, 22), Palette.Black10, layer: Layer);
            Bar = gui.CreatePanel(ElementId.Automatic, (x + 8, 0, 1, 22), Palette.Green30, layer: Layer);
            Percent = gui.CreateLabel(ElementId.Automatic, (x + 8, 0, ProgressBarWidth, 22), "", Color.White,
                ControlFlags.Centred | ControlFlags.Shadow, Layer);
            Place(height);
        }

        public LayerId Layer { get; }
        public UiControl Box { get; }
        public UiControl Title { get; }
        public UiControl? Bar { get; private set; }
        public UiControl? Percent { get; private set; }
        public UiControl? Text { get; set; }
        public UiControl? Message { get; set; }
        public UiControl? Link { get; set; }

        /// <summary>Makes the pop-up as high as its message needs.</summary>
        public void FitMessage()
        {
            int height = ((RichTextWidget)Message!.Widget!).ContentHeight;
            int top = Place(height + 120);
            Message.Rect = Message.Rect with { Y = top + 80, Height = height + 1 };
            Link!.Rect.Y = (int)Message.Rect.Bottom + 5;
            gui.Input.InvalidateLayout();
        }

        /// <summary>The work is done: where its bar was, a button closes the pop-up.</summary>
        public void ReplaceBar()
        {
            if (barBack == null) return;
            button = gui.CreateButton(ElementId.PopupButton, barBack.Rect, "close", layer: Layer);
            button.Skin = gui.GreenButtonSkin;
            foreach (UiControl? part in new[] { barBack, Bar, Percent }) gui.RemoveControlAndChildren(part);
            barBack = Bar = Percent = null;
        }

        /// <summary>In the middle of the screen, its button always within reach. Returns where it begins.</summary>
        private int Place(int height)
        {
            int top = Math.Max(0, (ScreenRenderer.ScreenHeight - height) / 2);
            Box.Rect = Box.Rect with { Y = top, Height = height };
            Title.Rect.Y = top + 15;
            frame.Rect.Y = top + 40;
            foreach (UiControl? part in new[] { barBack, Bar, Percent, button })
                if (part != null) part.Rect.Y = top + 44;
            return top;
        }
    }
}
