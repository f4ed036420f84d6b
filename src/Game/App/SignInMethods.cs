namespace Lockwork.Game.App;

/// <summary>What the ways to sign in are called where they are stored, and on the page with their pictures.</summary>
public static class SignInMethods
{
    public const string Guest = "guest";
    public const string Account = "account";
    public const string GameService = "game_service";

    public static string NameOf(SignInOption option) => option switch
    {
        SignInOption.Guest => Guest,
        SignInOption.Account => Account,
        SignInOption.GameService => GameService,
        _ => "",
    };
}
