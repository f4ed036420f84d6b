namespace Lockwork.Game.App;

// What the player has typed into the small forms of the main screens.
public partial class AppController
{
    private const int Confirm = 0, NewAccount = 1;

    /// <summary>What the player typed last as the account's name.</summary>
    public string SignInName { get; set; } = "";

    private void FriendNameEntered(int button, string name)
    {
        if (CurrentScreen != ScreenId.AddFriend) return;
        Back();
        if (button != Confirm) return;
        PushScreen(ScreenId.AddingFriend, name);
        PostServerRequest(ServerRequestKind.AddFriend, [Keys.Name], [name]);
    }

    private int SignInEntered(int button, TwoStringArg typed)
    {
        SignInName = typed.First;
        switch (button)
        {
            case Confirm:
                PopScreen();
                // Also when the player came here by signing out, or with a new account.
                SignInMethods.Stored = SignInMethods.Account;
                LoginWithAccount(typed.First, typed.Second);
                return 0;
            case NewAccount:
                PushScreen(ScreenId.AccountForm);
                return 1;
            default:
                // The next start offers all ways again.
                if (PeekScreen() == ScreenId.ChooseSignIn) SignInMethods.Stored = "";
                Back();
                return 0;
        }
    }

    /// <summary>After a refused login: the form with the name in it, and behind it the other ways to sign in.</summary>
    private void ShowSignInFormAgain()
    {
        UiManager.Instance.ForgetStoredPassword();
        while (History.Count > 0) PopScreen();
        CurrentScreen = ScreenId.ChooseSignIn;
        PushScreen(ScreenId.SignInForm);
    }
}
