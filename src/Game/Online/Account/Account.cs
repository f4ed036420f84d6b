using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>The player's account: making one, linking it, and keeping a guest's profile.</summary>
public sealed partial class Account(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const int ShortestAccountName = 3, ShortestPassword = 6;

    /// <summary>Narrower screens have neither the icon nor room beside the labels.</summary>
    private const int WideFormFrom = 551;

    /// <summary>Name, address, password and the password again; null while no form is open.</summary>
    private UiControl[]? fields;
    private UiControl? toggle;

    // What was typed; the password isn't kept.
    public string AccountFieldA { get; private set; } = "";
    private string AccountFieldB { get; set; } = "";

    /// <summary>News may come by mail.</summary>
    public bool Consent { get; private set; }

    /// <summary>As typed into the form; emptied as soon as the system's own store has it.</summary>
    public string AccountPassword { get; set; } = "";

    public string RewardText { get; set; } = "";

    private void BuildAccountForm() => BuildAccountForm("account_form_title");

    /// <summary>Filled in as far as the profile tells.</summary>
    private void BuildKeepForm()
    {
        if (AccountFieldA.Length == 0 && !app.Profile.HasFlagG) AccountFieldA = app.Profile.DisplayName;
        if (AccountFieldB.Length == 0 && app.Profile.AccountName.Contains('@')) AccountFieldB = app.Profile.AccountName;
        BuildAccountForm("keep_profile_form_title");
    }

    private void BuildAccountForm(string title)
    {
        const ControlFlags kind = ControlFlags.FinishesDialog;
        UiManager gui = UiManager.Instance;
        DialogFrame frame = gui.Dialog;
        if (!gui.OpenDialogFrame(1, 0, title, ["cancel", "create_account"], kind, LayerId.AccountForm, 400)) return;
        frame.SetMargins(marginY: 15);
        bool wide = ScreenRenderer.ScreenWidth >= WideFormFrom;
        int x = wide ? 90 : 0, width = wide ? 500 : Math.Min(400, frame.MaxWidth()), y = 0;
        if (wide) gui.CreateSprite(ElementId.Automatic, 0, 0, app.IconGridAtlas, (int)DialogIcon.Card, layer: LayerId.AccountForm);

        string[] captions = ["account_form_name", "account_form_email", "account_form_password", "account_form_again"];
        int[] rows = new int[captions.Length];
        float widest = 0;
        for (int i = 0; i < captions.Length; i++)
        {
            rows[i] = y;
            UiControl label = gui.CreateLabel(ElementId.Automatic, x, y, captions[i], DialogFrame.BodyColor, kind | ControlFlags.Shadow, LayerId.AccountForm);
            widest = MathF.Max(widest, label.Rect.Width);
            frame.AdvanceLines(ref y, 2);
        }
        int left = x + (int)widest + 10, room = width - left;
        fields =
        [
            gui.CreateTextField(ElementId.Automatic, (left, rows[0], room, 18), AccountFieldA, frame.TextColor, kind, LayerId.AccountForm),
            gui.CreateTextField(ElementId.AccountMail, (left, rows[1], room, 18), AccountFieldB, frame.TextColor, kind, LayerId.AccountForm),
            gui.CreatePasswordField(ElementId.AccountPassword, (left, rows[2], room, 18), "", frame.TextColor, kind, LayerId.AccountForm),
            gui.CreatePasswordField(ElementId.AccountPasswordAgain, (left, rows[3], room, 18), "", frame.TextColor, kind, LayerId.AccountForm),
        ];
        toggle = gui.CreateToggle(ElementId.AccountConsent, (x - 4, y, -1, -1), "account_form_consent", !Consent, DialogFrame.BodyColor,
            kind | ControlFlags.Shadow, LayerId.AccountForm);
        toggle.Skin = gui.DefaultSkin;
        gui.Input.SetFocus(fields[0]);
        gui.CloseDialogFrame(green: 1);
    }

    /// <summary>Takes what was typed. A mistake is told on a screen that leads back to the form.</summary>
    private bool ValidateAccountForm()
    {
        if (fields is not [var name, var email, var password, var again]) return false;
        Consent = toggle?.Checked == false;
        return TakeAccountForm(name.Text, email.Text, password.Text, again.Text);
    }

    /// <summary>Keeps what was typed into the form; if something is missing, a screen over the form says so, and leads back to it.</summary>
    /// <param name="repeated">The password once more.</param>
    private bool TakeAccountForm(string name, string address, string password, string repeated)
    {
        string? mail = address.Trim();
        bool complete = name.Trim().Length >= ShortestAccountName && Util.LowerAndMatch(ref mail)
            && password.Length >= ShortestPassword && repeated.Length >= ShortestPassword;
        (AccountFieldA, AccountFieldB, AccountPassword) = (name.Trim(), mail ?? "", password);
        if (complete && password == repeated) return true;
        app.PushScreen(complete ? ScreenId.PasswordsDiffer : ScreenId.AccountFormIncomplete);
        return false;
    }

    /// <summary>A form with a mistake stays on the way back: the notice leads to it again.</summary>
    private Way SendForm(ServerRequestKind kind, ScreenId banner) => Way.Do(app =>
    {
        if (!ValidateAccountForm()) return;
        app.PopScreen();
        app.PushScreen(banner);
        app.Server.PostServerRequest(kind,
            (Keys.Name, AccountFieldA), (Keys.Email, AccountFieldB), (Keys.Password, Util.Md5Hex(AccountPassword)),
            (Keys.Consent, AppController.YesIf(Consent)));
    });

    /// <summary>For the next player.</summary>
    internal void Forget() => (AccountFieldA, AccountFieldB, AccountPassword, Consent) = ("", "", "", false);
}
