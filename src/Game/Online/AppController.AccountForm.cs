namespace Lockwork.Game.App;

// A new account, and other ways to the one that a player has.
public partial class AppController
{
    private const int ShortestAccountName = 3, ShortestPassword = 6;

    /// <summary>Keeps what was typed into the form; if something is missing, a screen over the form says so, and leads back to it.</summary>
    /// <param name="repeated">The password once more.</param>
    public bool TakeAccountForm(string name, string address, string password, string repeated)
    {
        string? mail = address.Trim();
        bool complete = name.Trim().Length >= ShortestAccountName && Util.LowerAndMatch(ref mail)
            && password.Length >= ShortestPassword && repeated.Length >= ShortestPassword;
        (AccountFieldA, AccountFieldB, AccountPassword) = (name.Trim(), mail ?? "", password);
        if (complete && password == repeated) return true;
        PushScreen(complete ? ScreenId.PasswordsDiffer : ScreenId.AccountFormIncomplete);
        return false;
    }

    /// <summary>The platform has said who plays: the guest's profile goes with that player from now on.</summary>
    public void OnSocialSignIn(bool success)
    {
        if (success && PlatformServices.Instance is { } services)
        {
            Profile.DisplayName = services.PlatformPlayerName;
            PostServerRequest(ServerRequestKind.KeepProfileWithPlatform, [Keys.Id, Keys.Name], [services.PlatformPlayerId, services.PlatformPlayerName]);
            return;
        }
        UiManager.Instance.CloseBanner();
        ShowScreen(ScreenId.KeepPlatformMissing);
    }

    /// <summary>The same with a name that another service vouches for.</summary>
    /// <param name="proof">What that service gave for it.</param>
    public void OnNamedSignIn(bool success, string name, string proof)
    {
        if (success)
        {
            Profile.DisplayName = name;
            PostServerRequest(ServerRequestKind.KeepProfileWithName, [Keys.Name, Keys.Text], [name, proof]);
            return;
        }
        UiManager.Instance.CloseBanner();
        ShowScreen(ScreenId.KeepProfile);
    }
}
