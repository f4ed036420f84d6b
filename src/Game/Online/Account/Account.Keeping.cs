namespace Lockwork.Game.Online;

// A guest keeps the profile by giving it an account.
public sealed partial class Account
{
    /// <summary>A guest makes one; who came through a platform links the one that he has.</summary>
    private void AskForAccount() => app.PushScreen(app.Profile.HasFlagG ? ScreenId.KeepProfile : ScreenId.LinkAccount);

    /// <summary>The ways in which a guest can keep the profile.</summary>
    private void ShowKeepChoice(ScreenRow row) => app.SignIn.OfferWays(row, [SignInOption.None, SignInOption.Account, SignInOption.GameService]);

    /// <summary>Asks the platform who plays, and keeps the guest's profile with that player.</summary>
    private void KeepWithPlatform()
    {
        app.PushScreen(ScreenId.Waiting);
        SocialPlatformServices.SignIn(OnSocialSignIn);
    }

    private void OnSocialSignIn(bool success)
    {
        if (success && PlatformServices.Instance is { } services)
        {
            app.Server.PostServerRequest(ServerRequestKind.KeepProfileWithPlatform, (Keys.Id, services.PlatformPlayerId), (Keys.Name, services.PlatformPlayerName));
            return;
        }
        UiManager.Instance.CloseBanner();
        app.ShowScreen(ScreenId.KeepPlatformMissing);
    }

    /// <summary>The same for a platform that knows players by a name and a text that proves it.</summary>
    public void OnNamedSignIn(bool success, string name, string proof)
    {
        if (success)
        {
            app.Server.PostServerRequest(ServerRequestKind.KeepProfileWithName, (Keys.Name, name), (Keys.Text, proof));
            return;
        }
        UiManager.Instance.CloseBanner();
        app.ShowScreen(ScreenId.KeepProfile);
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

    private void ShowProfileKept(ScreenRow row)
    {
        AppLog.RecordCheckpoint(3509);
        string method = SignInMethods.Stored == SignInMethods.GameService ? SignInSprites.GameService : SignInSprites.Account;
        UiManager.Instance.ShowNamedSpriteDialog(row.Return, row.Escape, row.TitleKey, row.TextFor(default), app.Pictures.SignInAtlas,
            method + SignInSprites.LargeSuffix, row.Buttons, row.Green, row.Red);
    }
}
