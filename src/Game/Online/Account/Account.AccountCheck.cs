namespace Lockwork.Game.Online;

// Whether the form for an account is filled in.
public sealed partial class Account
{
    private const int ShortestAccountName = 3, ShortestPassword = 6;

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
}
