namespace Lockwork.Game.Online;

// A new account, and a guest who becomes one.
public sealed partial class Account
{
    public string RewardText { get; set; } = "";

    /// <summary>As typed into the form; emptied as soon as the system's own store has it.</summary>
    public string AccountPassword { get; set; } = "";

    /// <summary>A new account was made, or refused, or has to be made at another address of the server.</summary>
    private void ApplyRelocationAnswer(KeyValueArg answer)
    {
        app.PopScreen();
        switch (answer.GetInt(Keys.Result))
        {
            case AnswerCode.Done:
                AccountPassword = "";
                Gui.RememberLogin(AccountFieldA, "");
                app.PushScreen(ScreenId.AccountCreated);
                break;
            case AnswerCode.OtherServer when app.Server.SetServerBaseUrl(answer.GetString(Keys.Address)):
                ServerRequest asked = answer.Request!;
                app.PushScreen(ScreenId.CreatingAccount);
                app.Server.PostServerRequest(ServerRequestKind.CreateAccount, asked.Keys, asked.Values);
                break;
            default:
                app.PushScreen(ScreenId.AccountRefused);
                break;
        }
    }

    /// <summary>A guest has become an account, which the next start signs in to.</summary>
    private void ApplyAccountAnswer(KeyValueArg answer)
    {
        app.PopScreen();
        int code = answer.GetInt(Keys.Result);
        if (code is 0 or 1)
        {
            app.Players.TakeNames(answer);
            if (answer.Contains(Keys.Letters)) app.Profile.LoadFlags(answer);
            string name = app.Profile.AccountName;
            app.Server.StoreAccountName(SignInMethods.Account, SignIn.HashPassword(name));
            Gui.RememberLogin(name, AccountPassword);
            SignInMethods.Stored = SignInMethods.Account;
            // Nobody waits for the answer: it is kept for a next start without a server.
            app.SignIn.SendLogin(null, ServerRequestKind.AccountLogin, name, Keys.Password, Util.Md5Hex(AccountPassword));
            AccountPassword = "";
        }
        app.PushScreen(code switch
        {
            0 => ScreenId.ProfileKept,
            1 => ScreenId.ProfileKeptUnconfirmed,
            2 => ScreenId.ProfileKeptByOther,
            _ => ScreenId.ProfileNotKept,
        });
    }

    /// <summary>The same through the platform's game services; without one only its refusal comes.</summary>
    private void ApplyPlatformAccountAnswer(KeyValueArg answer)
    {
        app.PopScreen();
        int code = answer.GetInt(Keys.Result);
        if (code == 0)
        {
            app.Players.TakeNames(answer);
            if (answer.Contains(Keys.Letters)) app.Profile.LoadFlags(answer);
            string name = app.Profile.AccountName;
            app.Server.StoreAccountName(SignInMethods.GameService, SignIn.HashPassword(name));
        }
        app.PushScreen(code switch
        {
            0 => ScreenId.ProfileKept,
            2 => ScreenId.ProfileKeptByOther,
            _ => ScreenId.ProfileNotKept,
        });
    }
}
