using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// The dialog in which the player signs in. The system's own store keeps the password, if the player wants that.
public sealed partial class UiManager
{
    private const LayerId SignInLayer = LayerId.SignIn;

    private static string AccountNameKey => "account_name" + ServerLink.Mark;

    /// <summary>Holds the name under which the system keeps the password, never the password.</summary>
    private static string PasswordKey => "account_password" + ServerLink.Mark;
    private static string PasswordEntry => "account" + ServerLink.Mark;

    /// <summary>Signs in at once when the password was remembered.</summary>
    public void ShowSignInDialog(int returnButton, int escapeButton, string title, string[] captions)
    {
        if (FindControlOfLayer(SignInLayer) != null) return;
        string name = Util.GetString(AccountNameKey);
        if (RecoverPassword() is { Length: > 0 } password)
        {
            CurrentModule?.HandleMessage(MessageId.SignInEntered, default, null, 0, new TwoStringArg(name, password));
            return;
        }
        const ControlFlags kind = ControlFlags.FinishesSignIn, text = kind | ControlFlags.Shadow;
        if (!OpenDialogFrame(returnButton, escapeButton, title, captions, kind, SignInLayer, DialogWidth)) return;
        Dialog.SetMargins(marginY: 15);
        int y = 0;
        UiControl nameLabel = CreateLabel(ElementId.Automatic, 0, y, "account_name", DialogFrame.BodyColor, text, SignInLayer);
        Dialog.AdvanceLines(ref y, 2);
        UiControl passwordLabel = CreateLabel(ElementId.Automatic, 0, y, "account_password", DialogFrame.BodyColor, text, SignInLayer);
        int x = (int)MathF.Max(nameLabel.Rect.Width, passwordLabel.Rect.Width) + 14, width = DialogWidth - 2 * Dialog.MarginX - x;
        UiControl nameField = CreateTextField(ElementId.SignInName, (x, 0, width, 18), name, Dialog.TextColor, kind, SignInLayer);
        UiControl passwordField = CreatePasswordField(ElementId.SignInPassword, (x, y, width, 18), "", Dialog.TextColor, kind, SignInLayer);
        Input.SetFocus(name.Length > 0 ? passwordField : nameField);
        Dialog.AdvanceLines(ref y, 2);
        if (Host.Phone.KeepsSecrets) CreateToggle(ElementId.SignInRemember, (x - 4, y, -1, -1), "account_remember", true, DialogFrame.BodyColor, text, SignInLayer).Skin = DefaultSkin;
        CloseDialogFrame(green: 0);
    }

    /// <summary>Closes the sign-in dialog. Its first button leads to the next empty field until both are filled.</summary>
    /// <inheritdoc cref="FinishDialog"/>
    private void FinishSignInForm(UiControl? control, bool animate, int index = -1)
    {
        if (IsGone(control)) return;
        string name = GetControlText(ElementId.SignInName).Trim(), password = GetControlText(ElementId.SignInPassword);
        bool remember = IsControlChecked(ElementId.SignInRemember);
        control = FindDialogButton(control, ref index);
        if (index == 0 && (name.Length == 0 || password.Length == 0))
        {
            ShowToast(Translate("sign_in_incomplete"), HorizontalAnchor.Centre, -1, 60, ScreenRenderer.ScreenWidth / 2, ControlFlags.None, 3, LayerId.SignInToast, mode: ToastMode.Replace);
            Input.SetFocus(FindControl(name.Length == 0 ? ElementId.SignInName : ElementId.SignInPassword));
            return;
        }
        if (animate)
        {
            Sounds.PlayClickSound();
            if (BeginClosing(control, index)) return;
        }
        CloseModalLayer(LayerToClose(control));
        if (index == 0) RememberLogin(name, remember ? password : "");
        OwnerOf(control)?.HandleMessage(MessageId.SignInEntered, default, null, index, new TwoStringArg(name, password));
    }

    /// <param name="password">Empty leaves only the name for the next time.</param>
    public void RememberLogin(string name, string password)
    {
        Util.SetString(AccountNameKey, name);
        if (password.Length > 0) ProtectPassword(password);
        else ForgetStoredPassword();
    }

    public void ForgetStoredPassword()
    {
        if (Util.HasKey(PasswordKey)) Host.Phone.Protect(PasswordEntry, "");
        Util.DeleteKey(PasswordKey);
    }

    private static void ProtectPassword(string password)
    {
        if (Host.Phone.Protect(PasswordEntry, password))
        {
            Util.SetString(PasswordKey, PasswordEntry);
            return;
        }
        DevConsole.LogPlain("This system keeps no passwords.");
        Util.DeleteKey(PasswordKey);
    }

    /// <summary>Empty when none was remembered. One that can't be read any more is forgotten.</summary>
    private string RecoverPassword()
    {
        string entry = Util.GetString(PasswordKey);
        if (entry.Length == 0) return "";
        string password = Host.Phone.Recover(entry) ?? "";
        if (password.Length == 0) ForgetStoredPassword();
        return password;
    }
}
