/*
 * Builds the windows for suggesting an item, agreeing to a long text and linking an account. Each
 * one opens a dialog frame, adds its controls on one layer and finishes with CloseDialogFrame; if
 * the frame doesn't open, nothing is built. The two forms keep their controls in static fields,
 * from which a rebuilt form takes its former input and the Take methods read the result.
 */
namespace Lockwork.Game.Screens;

// Windows with something to type, and long texts to agree to.
public static partial class MainDialogs
{
    private const int FormWidth = 500, PageWidth = 600, FieldHeight = 20, HelpHeight = 100;

    // Kept, so that a form which is built anew shows what was typed.
    private static UiControl? suggestionField, suggestionBox, linkName, linkPassword;

    /// <summary>A firearm that the player would like to see.</summary>
    public static void ShowTextEntry()
    {
        const LayerId layer = LayerId.SuggestItem;
        (string text, bool flag) = (suggestionField?.Text ?? "", suggestionBox?.Checked ?? false);
        // A screen 400 wide gives a form of 360; from 540 on it stays at 500.
        int width = Math.Min(FormWidth, ScreenRenderer.ScreenWidth - 40);
        // The price is part of this caption, so it is translated and formatted here and marked as
        // finished, while the other captions are passed as keys.
        string send = UiManager.Finished(Util.FormatText(Gui.Translate("suggestion_send"), Util.FormatInt(GameDefs.SuggestionPrice)));
        if (!Gui.OpenDialogFrame(1, 0, "suggestion_title", ["cancel", send], ControlFlags.FinishesDialog, layer, width)) return;
        Gui.Dialog.SetMargins(10, 10);
        Gui.CreateLabel(ElementId.Automatic, 0, 0, "suggestion_name", Palette.White75, ControlFlags.Shadow, layer);
        // The former text had to be read first, because this replaces the field that held it.
        suggestionField = Gui.CreateTextField(ElementId.SuggestionField, (0, 22, width - 20, FieldHeight), text, Palette.White90, ControlFlags.None, layer);
        suggestionBox = Gui.CreateToggle(ElementId.SuggestionToggle, (0, 50, width - 20, 18), "suggestion_variant", flag, Palette.White, ControlFlags.Shadow, layer);
        suggestionBox.Skin = SettingsSliderSkin.Instance;
        Gui.CreatePanel(ElementId.Automatic, (0, 80, width - 20, HelpHeight), Palette.Black50, layer: layer);
        // Lies inside the panel, which spans 80 to 180, and leaves 6 free above and below: 86 to
        // 174.
        Gui.CreateRichText(ElementId.Automatic, (10, 86, width - 40, HelpHeight - 12), Gui.Translate("suggestion_help"), Palette.White75, null,
            ControlFlags.Shadow | ControlFlags.ClipRichText, layer);
        Gui.Input.SetFocus(suggestionField);
        Gui.CloseDialogFrame(green: 1);
    }

    /// <summary>What was typed; the next form begins empty.</summary>
    public static (string Text, bool Flag) TakeSuggestion()
    {
        (string, bool) taken = (suggestionField?.Text.Trim() ?? "", suggestionBox?.Checked ?? false);
        (suggestionField, suggestionBox) = (null, null);
        // Another call before the form is shown again gives an empty text and false.
        return taken;
    }

    /// <summary>A long text that the player agrees to, or not.</summary>
    public static void ShowTextPage(string title, string bodyKey, string footerKey)
    {
        const LayerId layer = LayerId.Terms;
        int width = Math.Min(PageWidth, ScreenRenderer.ScreenWidth - 40);
        if (!Gui.OpenDialogFrame(1, 0, title, ["text_page_refuse", "text_page_agree"], ControlFlags.FinishesDialog, layer, width)) return;
        // The 50 kept back make room for the footer, which starts 8 below the panel and is 36
        // high. With a maximum of 260 the panel gets 210 and the footer ends at 254.
        int height = Math.Min(250, Gui.Dialog.MaxBodyHeight() - 50);
        Gui.CreatePanel(ElementId.Automatic, (0, 0, width, height), Palette.Black50, layer: layer);
        Gui.CreateRichText(ElementId.Automatic, (10, 6, width - 20, height - 12), Gui.Translate(bodyKey), Palette.White80, null,
            ControlFlags.Shadow | ControlFlags.ClipRichText, layer, Gui.IsShippedText(bodyKey));
        Gui.CreateRichText(ElementId.Automatic, (4, height + 8, width - 8, 36), Gui.Translate(footerKey), DialogFrame.BodyColor.WithAlphaScale(0.75f), null,
            ControlFlags.Shadow | ControlFlags.Centre, layer);
        Gui.CloseDialogFrame(green: 1, red: 0);
    }

    /// <summary>Links the profile with an account that the player has already.</summary>
    public static void ShowLoginForm()
    {
        const LayerId layer = LayerId.LinkAccount;
        UserProfile profile = AppController.Instance!.Profile;
        if (profile.HasFullAccount)
        {
            ShowAccountNotice();
            return;
        }
        (string name, string password) = (linkName?.Text ?? (profile.HasFlagG ? "" : profile.AccountName), linkPassword?.Text ?? "");
        if (!Gui.OpenDialogFrame(1, 0, "link_account_title", ["cancel", "link_account_send"], ControlFlags.FinishesDialog, layer, 400)) return;
        Gui.Dialog.SetMargins(marginY: 20);
        UiControl first = Gui.CreateLabel(ElementId.Automatic, 0, 0, "account_name", Palette.White75, ControlFlags.Shadow, layer);
        UiControl second = Gui.CreateLabel(ElementId.Automatic, 0, 40, "account_password", Palette.White75, ControlFlags.Shadow, layer);
        // Both fields begin 10 to the right of the wider label, so they line up in any language.
        // Labels of 80 and 95 give x = 105, and a screen 400 wide then leaves 255 for the fields.
        int x = (int)MathF.Max(first.Rect.Width, second.Rect.Width) + 10, width = Math.Min(350, ScreenRenderer.ScreenWidth - x - 40);
        // Shows what was typed before, or else the profile's account name, which is left out when
        // HasFlagG is set. A name that the player has cleared stays empty, since only a missing
        // field falls back.
        linkName = Gui.CreateTextField(ElementId.LoginAccount, (x, 0, width, FieldHeight), name, Palette.White90, ControlFlags.None, layer);
        linkPassword = Gui.CreatePasswordField(ElementId.LoginPassword, (x, 40, width, FieldHeight), password, Palette.White90, ControlFlags.None, layer);
        Gui.Input.SetFocus(linkName);
        Gui.CloseDialogFrame(green: 1);
    }

    /// <summary>What was typed. The password stays nowhere.</summary>
    public static (string Name, string Password) TakeLinkForm()
    {
        (string, string) taken = (linkName?.Text.Trim() ?? "", linkPassword?.Text ?? "");
        // The name's field is kept, so the next form offers that name again.
        linkPassword = null;
        return taken;
    }
}
