using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Banners, pop-ups with a bar, and toasts.</summary>
public sealed class NoticeTests : PlayedTests
{
    [Fact]
    public void There_is_one_banner_and_it_closes_from_below_a_dialog()
    {
        Gui.ShowBanner("One");
        Gui.ShowBanner("Two {0}", animated: false, "words");
        Assert.Contains(Gui.Controls, c => c.Text.Trim() == "Two words");
        Assert.DoesNotContain(Gui.Controls, c => c.Text.Trim() == "One");
        Gui.ShowTextDialog(0, 1, "Title", "Text", ["ok"]);
        LayerId dialog = Gui.CurrentLayer;
        Gui.CloseBanner();
        Gui.CloseBanner();
        Assert.Equal(dialog, Gui.CurrentLayer);
        Gui.PopLayer();
        Assert.Equal((LayerId.Screen, 0), (Gui.CurrentLayer, Gui.Controls.Count));
    }

    [Fact]
    public void The_bar_and_its_text_tell_the_progress()
    {
        Gui.ShowProgressPopup("Loading", "Service pistol");
        UiControl bar = Gui.Controls.Last(c => c.Kind == ControlKind.FilledRect);
        // Halves are rounded to even.
        Gui.SetProgress(50.5f);
        Assert.Equal(193.92f, bar.Rect.Width, 0.001f);
        Assert.Contains(Gui.Controls, c => c.Text == "50%");
        Gui.SetProgress(51.5f);
        Assert.Equal(197.76f, bar.Rect.Width, 0.001f);
        Assert.Contains(Gui.Controls, c => c.Text == "52%");
    }

    [Fact]
    public void An_open_progress_pop_up_takes_new_texts_and_its_button_can_be_pressed()
    {
        Gui.ShowProgressPopup("Loading", "Service pistol", "cancel", (ElementId)5);
        int controls = Gui.Controls.Count;
        Gui.ShowProgressPopup("Unpacking", "Target pistol");
        Assert.Equal((controls, "Unpacking"), (Gui.Controls.Count, Gui.GetPopupTitle()));
        Assert.Contains(Gui.Controls, c => c.Text == "Target pistol");
        game.Click((ElementId)5);
        Assert.Equal(["Clicked 5"], listener.Heard());
        Gui.ClosePopup(force: false);
        Assert.False(Gui.IsPopupOpen);
        Assert.Empty(Gui.Controls);
    }

    [Fact]
    public void A_text_to_read_stays_when_the_work_is_done()
    {
        Gui.ToggleInfoPopup("Loading", "Tips shorten the wait.");
        Gui.SetPopupMessage(string.Join(' ', Enumerable.Repeat("This one is so long that the pop-up grows beyond the screen.", 200)));
        Gui.ClosePopup(force: false);
        Gui.SetProgress(100);
        Gui.ClosePopup(force: false);
        game.Click(ElementId.PopupButton);
        Assert.Equal([$"Clicked {(int)ElementId.PopupButton}"], listener.Heard());
        Assert.True(Gui.IsPopupOpen);
        Gui.ToggleInfoPopup("Loading", "");
        Assert.Equal((LayerId.Screen, 0), (Gui.CurrentLayer, Gui.Controls.Count));

        Gui.ToggleInfoPopup("Loading", "");
        Gui.PopLayer();
        Assert.False(Gui.IsPopupOpen);
    }

    [Fact]
    public void A_toast_lives_as_long_as_it_was_told_and_can_be_closed_under_a_dialog()
    {
        Show(1, 2);
        game.Step();
        Assert.True(Gui.CountControlsOfLayer((LayerId)1) > 0);
        game.Wait(1.9f);
        Assert.Equal(UiToastState.FadingOut, Gui.Toasts[0].State);
        game.Wait(0.3f);
        Assert.Equal((0, 0), (Gui.Toasts.Count, Gui.Controls.Count));

        Gui.NewLayer(overlay: true);
        Show(1, 100);
        Show(2, 100, y: 300);
        game.Wait(0.5f);
        game.Click(Gui.Controls.Last(c => c.Kind == ControlKind.Sprite));
        game.Wait(0.5f);
        Assert.Equal([(LayerId)1], Gui.Toasts.Select(t => t.Id));
        Gui.CloseToast((LayerId)1);
        game.Wait(0.5f);
        Assert.Empty(Gui.Toasts);
    }

    [Fact]
    public void A_new_toast_adds_to_lengthens_or_replaces_the_one_with_its_id()
    {
        Show(1, 1, text: "old");
        game.Wait(0.5f);
        Show(1, 3, text: "new", mode: ToastMode.Update);
        game.Wait(2);
        Assert.Equal(["old"], Texts());
        Show(1, 3, text: "new", mode: ToastMode.ReplaceQuietly);
        game.Step();
        Assert.Equal(["new"], Texts());
        Assert.DoesNotContain(Gui.Controls, c => c.IsAnimating());
        Show(1, 3, text: "Last");
        game.Wait(2);
        Assert.Equal(["new"], Texts());
        game.Wait(1.5f);
        Assert.Equal(["Last"], Texts());
    }

    [Fact]
    public void A_toast_ends_with_its_screen_and_not_the_next_one_with_its_id()
    {
        Show(1, 1);
        game.Step();
        Gui.ClearAllControls();
        Show(1, 3, text: "next");
        game.Wait(2);
        Assert.Equal(["next"], Texts());
    }

    private string[] Texts() => [.. Gui.Controls.Select(c => c.Widget).OfType<FramedContentWidget>().Select(w => w.Runs[0].Text)];

    private void Show(int id, float seconds, int y = 100, string text = "Saved", ToastMode mode = ToastMode.Add) =>
        Gui.ShowToast(text, HorizontalAnchor.Centre, -1, y, 300, ControlFlags.Shadow, seconds, (LayerId)id, mode: mode);
}
