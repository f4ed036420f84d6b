namespace Lockwork.Game.Online;

// Linking the profile with an account that the player has already.
public sealed partial class Account
{
    private const int FieldHeight = 20;

    // Kept, so that a form which is built anew shows what was typed.
    private UiControl? linkName, linkPassword;

    public void ShowLoginForm()
    {
        const LayerId layer = LayerId.LinkAccount;
        UserProfile profile = app.Profile;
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
        int x = (int)MathF.Max(first.Rect.Width, second.Rect.Width) + 10, width = Math.Min(350, ScreenRenderer.ScreenWidth - x - 40);
        linkName = Gui.CreateTextField(ElementId.LoginAccount, (x, 0, width, FieldHeight), name, Palette.White90, ControlFlags.None, layer);
        linkPassword = Gui.CreatePasswordField(ElementId.LoginPassword, (x, 40, width, FieldHeight), password, Palette.White90, ControlFlags.None, layer);
        Gui.Input.SetFocus(linkName);
        Gui.CloseDialogFrame(green: 1);
    }

    /// <summary>What was typed. The password stays nowhere.</summary>
    private (string Name, string Password) TakeLinkForm()
    {
        (string, string) taken = (linkName?.Text.Trim() ?? "", linkPassword?.Text ?? "");
        linkPassword = null;
        return taken;
    }

    /// <summary>The guest's profile is kept with an account.</summary>
    public void ShowAccountNotice() =>
        Gui.ShowSpriteDialog(1, 1, "account_notice_title", UiManager.Finished(Util.FormatText(Gui.Translate("account_notice_text"), UiManager.EscapeRichText(app.Profile.AccountName))),
            app.IconGridAtlas, (int)DialogIcon.Account, ["account_leave", "back"], green: 1);

    private void ShowThreeChoiceNotice() =>
        Gui.ShowSpriteDialog(2, 0, "account_choice_title", "account_choice_text", app.IconGridAtlas, (int)DialogIcon.Account,
            ["back", "account_choice_link", "account_choice_check"], green: 1);
}
