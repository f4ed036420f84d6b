namespace Lockwork.Game.App;

// Signing in, and what the server tells then.
public partial class AppController
{
    /// <summary>The player who is signed in.</summary>
    public UserProfile Profile { get; } = new();

    /// <summary>Whose files and stored answers are used.</summary>
    public string AccountKey { get; private set; } = "";

    /// <summary>Null until somebody has signed in.</summary>
    public KeyValueArg? LoginAnswer { get; private set; }

    /// <summary>A code that the game doesn't know, for the screen that shows it.</summary>
    public int LoginErrorCode { get; private set; }
    public string LoginErrorText { get; private set; } = "";

    /// <summary>What a run's points count, by the server's word.</summary>
    public float PointsFactor { get; private set; } = 2;

    public void LoginWithAccount(string name, string password) { }

    /// <summary>False when nothing is stored.</summary>
    public bool LoginWithStoredCredentials() => false;

    public void LoginWithPlatformAccount() { }

    public void ApplyAccountResponse(KeyValueArg answer) { }

    public void ApplyLoginResponse(KeyValueArg answer) { }

    /// <summary>What needs the catalogue; runs when that is there.</summary>
    public void ApplyLoginContent() { }

    /// <summary>What was reached with each item.</summary>
    public void ApplyItemFlags(KeyValueArg answer, bool verbose) { }

    public void OnSocialSignIn(bool success) { }

    public void OnNamedSignIn(bool success, string name, string text) { }

    public static string HashPassword(string text) => Util.Md5Hex(text);

    /// <summary>Whether the new account's form is filled in; if not, a screen says what is missing.</summary>
    public bool ValidateAccountForm() => false;
}
