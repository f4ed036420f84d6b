namespace Lockwork.Game.Online;

// What the player has typed into the small forms of the main screens.
public sealed partial class SignIn
{
    private const int Confirm = 0, NewAccount = 1;

    /// <summary>What the player typed last as the account's name.</summary>
    public string SignInName { get; set; } = "";

    internal int SignInEntered(int button, TwoStringArg typed)
    {
        SignInName = typed.First;
        switch (button)
        {
            case Confirm:
                app.PopScreen();
                // Also when the player came here by signing out, or with a new account.
                SignInMethods.Stored = SignInMethods.Account;
                LoginWithAccount(typed.First, typed.Second);
                return 0;
            case NewAccount:
                app.PushScreen(ScreenId.AccountForm);
                return 1;
            default:
                // The next start offers all ways again.
                if (app.PeekScreen() == ScreenId.ChooseSignIn) SignInMethods.Stored = "";
                app.Back();
                return 0;
        }
    }

    /// <summary>After a refused login: the form with the name in it, and behind it the other ways to sign in.</summary>
    private void ShowSignInFormAgain()
    {
        UiManager.Instance.ForgetStoredPassword();
        while (app.History.Count > 0) app.PopScreen();
        app.CurrentScreen = ScreenId.ChooseSignIn;
        app.PushScreen(ScreenId.SignInForm);
    }
}
