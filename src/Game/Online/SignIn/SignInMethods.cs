namespace Lockwork.Game.Online;

/// <summary>What the ways to sign in are called where they are stored, and on the page with their pictures.</summary>
public static class SignInMethods
{
    public const string Guest = SignInSprites.Guest;
    public const string Account = SignInSprites.Account;
    public const string GameService = SignInSprites.GameService;

    private const string FirstRunKey = "first_run_done";

    private static string StoredKey => "sign_in_method" + ServerLink.Mark;

    /// <summary>The next start uses it again; empty lets the player choose.</summary>
    public static string Stored
    {
        get => Util.GetString(StoredKey);
        set
        {
            if (value.Length > 0) Util.SetString(StoredKey, value);
            else Util.DeleteKey(StoredKey);
        }
    }

    /// <summary>The player has seen what the first start shows.</summary>
    public static bool FirstRunDone
    {
        get => Util.GetInt(FirstRunKey) == 1;
        set => Util.SetInt(FirstRunKey, value ? 1 : 0);
    }

    public static string NameOf(SignInOption option) => option switch
    {
        SignInOption.Guest => Guest,
        SignInOption.Account => Account,
        SignInOption.GameService => GameService,
        _ => "",
    };
}
