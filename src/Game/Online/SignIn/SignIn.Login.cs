using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

// Signing in. What a good answer changes stands in the files about the session.
public sealed partial class SignIn
{
    /// <summary>After so many refusals in a run the stored login isn't tried any more.</summary>
    private const int MostStoredLoginFailures = 2;

    private int storedLoginFailures;

    private static string StoredNameKey => "login_name" + ServerLink.Mark;
    private static string StoredHashKey => "login_hash" + ServerLink.Mark;

    /// <summary>For developers: who signs in with an empty form, as "name password". The dollar keeps it out of reports to the server.</summary>
    private static ConsoleVariable DefaultAccount => DevConsole.RegisterVariable("$default_account", ConsoleVariableType.Text, "");

    /// <summary>A code that the game doesn't know, for the screen that shows it.</summary>
    private int LoginErrorCode { get; set; }
    private string LoginErrorText { get; set; } = "";

    /// <summary>Names the files of an account, which is the same in capitals and without.</summary>
    public static string HashPassword(string account) => Util.Md5Hex("lockwork " + account.ToLowerInvariant() + ServerLink.Mark);

    public void LoginWithAccount(string name, string password)
    {
        DevConsole.LogPlain("Signing in with a name");
        if (name.Length == 0 && DefaultAccount.GetString().Split(' ') is [var defaultName, var defaultPassword])
            (name, password) = (defaultName, defaultPassword);
        app.Server.OpenLocalStores(SignInMethods.Account, HashPassword(name));
        SendLogin(ServerRequestKind.AccountLogin, name, Keys.Password, Util.Md5Hex(password));
    }

    /// <summary>False when nothing is stored.</summary>
    private bool LoginWithStoredCredentials()
    {
        string name = Util.GetString(StoredNameKey), hash = Util.GetString(StoredHashKey);
        if (name.Length == 0 || hash.Length == 0) return false;
        DevConsole.LogPlain("Signing in as last time");
        app.Server.OpenLocalStores(SignInMethods.Guest, Util.Md5Hex("stored " + name + hash));
        SendLogin(ServerRequestKind.StoredLogin, name, Keys.PasswordHash, hash);
        return true;
    }

    private void LoginWithPlatformAccount()
    {
        if (PlatformServices.Instance is not { } services) return;
        DevConsole.LogPlain("Signing in through the platform");
        if (app.CurrentScreen == ScreenId.PlatformSignIn)
        {
            UiManager.Instance.PopLayer();
            app.Back();
        }
        SetSessionState(SessionState.PlatformLogin);
        app.ShowScreen(ScreenId.LoginBanner);
        SendPlatformLogin(services, services.Code, services.PlatformPlayerId, services.PlatformPlayerName);
    }

    /// <summary>A new guest, or the reason why there is none.</summary>
    private void ApplyAccountResponse(KeyValueArg answer)
    {
        // Back would build the screen that offered it, under the banner.
        app.PopScreen();
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                // Else the file might still hold a login that was just forgotten, and it would count as the other game's.
                Host.Settings.Save();
                // Another game may have made a guest since this one began: then both play for that one.
                Util.Agree((StoredNameKey, answer.GetString(Keys.Name)), (StoredHashKey, answer.GetString(Keys.PasswordHash)));
                if (!LoginWithStoredCredentials()) ShowStoredLoginFailed();
                break;
            case AnswerCode.OtherServer when app.Server.SetServerBaseUrl(answer.GetString(Keys.Address)):
                RequestGuest();
                break;
            default:
                ShowStoredLoginFailed();
                break;
        }
    }

    private void ApplyLoginResponse(KeyValueArg answer)
    {
        AppLog.RecordCheckpoint(8919);
        int code = answer.GetInt(Keys.Result);
        if (code == AnswerCode.Done) BeginSession(answer);
        else if (answer.Request?.Kind == ServerRequestKind.StoredLogin) RefuseStoredLogin(code, answer);
        else RefuseLogin(code, answer);
    }

    /// <summary>Asks for a new guest's account.</summary>
    private void RequestGuest()
    {
        app.PushScreen(ScreenId.CreatingGuest);
        app.Server.PostServerRequest(ServerRequestKind.NewGuest, (Keys.New, Keys.Yes));
    }

    private void SendLogin(ServerRequestKind kind, string name, string secretKey, string secret)
    {
        SetSessionState(SessionState.AccountLogin);
        app.ShowScreen(ScreenId.LoginBanner);
        SendLogin(app.MainScreen, kind, name, secretKey, secret);
    }

    internal void SendLogin(CommandModule? handler, ServerRequestKind kind, string name, string secretKey, string secret) =>
        app.Server.SendServerRequest(handler, kind, [Keys.Name, secretKey, Keys.Language, Keys.About],
            [name, secret, SettingsModule.UiLanguage.GetString(), SettingsModule.GetDeviceInfoText()]);

    private void SendPlatformLogin(PlatformServices services, string code, string id, string name)
    {
        List<string> keys = [Keys.Platform, Keys.Id, Keys.Name, Keys.About, Keys.Language];
        List<string> values = [code, id, name, SettingsModule.GetDeviceInfoText(), SettingsModule.UiLanguage.GetString()];
        services.AddLoginFields(keys, values);
        app.Server.PostServerRequest(ServerRequestKind.GameServicesLogin, [.. keys], [.. values]);
    }

    private void RefuseStoredLogin(int code, KeyValueArg answer)
    {
        if (code == AnswerCode.OtherServer && app.Server.SetServerBaseUrl(answer.GetString(Keys.Address)))
        {
            LoginOrRegister();
            return;
        }
        // Any other refusal may end, while a guest's name and password are known to nobody else.
        if (code == AnswerCode.UnknownLogin) ForgetStoredLogin();
        if (++storedLoginFailures > MostStoredLoginFailures) ShowStoredLoginFailed();
        else LoginOrRegister();
    }

    private void RefuseLogin(int code, KeyValueArg answer)
    {
        if (code == AnswerCode.OtherServer && app.Server.SetServerBaseUrl(answer.GetString(Keys.Address)))
        {
            app.ShowScreen(app.CurrentScreen, force: true);
            RepeatLogin(answer);
            return;
        }
        if (code == AnswerCode.GameTooOld)
        {
            RefuseOldVersion(answer);
            return;
        }
        ScreenSubMode = code switch
        {
            1 => ScreenSubMode.SeePage,
            AnswerCode.UnknownLogin => ScreenSubMode.WrongNameOrPassword,
            4 => ScreenSubMode.Refused4,
            AnswerCode.TooManyTries => ScreenSubMode.TooManyTries,
            AnswerCode.Refused => ScreenSubMode.Explained,
            AnswerCode.SignedOut => ScreenSubMode.AccountUnconfirmed,
            _ => ScreenSubMode.Failed,
        };
        (LoginErrorCode, LoginErrorText) = (code, answer.GetString(Keys.Message));
        PendingAccountText = answer.Request?.GetValue(Keys.Name) ?? "";
        app.ShowScreen(ScreenId.LoginRefused);
    }

    /// <summary>As the server would: who mistyped a name corrects it, and needn't leave the game.</summary>
    /// <param name="isKnown">The account has signed in here: then the game knows its password.</param>
    internal void RefuseOffline(bool isKnown)
    {
        ScreenSubMode = isKnown ? ScreenSubMode.WrongNameOrPassword : ScreenSubMode.Explained;
        LoginErrorText = UiManager.Instance.Translate("account_unknown_offline");
        app.ShowScreen(ScreenId.LoginRefused);
    }

    /// <summary>With what the answer repeats.</summary>
    private void RepeatLogin(KeyValueArg answer)
    {
        if (answer.Request?.Kind != ServerRequestKind.GameServicesLogin)
            SendLogin(ServerRequestKind.AccountLogin, answer.GetString(Keys.Name), Keys.Password, answer.GetString(Keys.Password));
        else if (PlatformServices.Instance is { } services)
            SendPlatformLogin(services, answer.GetString(Keys.Platform), answer.GetString(Keys.Id), answer.GetString(Keys.Name));
    }

    internal static void ForgetStoredLogin()
    {
        Util.DeleteKey(StoredNameKey);
        Util.DeleteKey(StoredHashKey);
    }

    private void ShowStoredLoginFailed()
    {
        LoginErrorText = UiManager.Instance.Translate("stored_login_failed");
        app.ShowScreen(ScreenId.StoredLoginFailed);
    }
}
