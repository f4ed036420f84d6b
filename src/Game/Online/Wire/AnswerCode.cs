namespace Lockwork.Game.Online.Wire;

/// <summary>What stands under <see cref="Keys.Result"/>. Other small numbers mean what their kind makes of them.</summary>
public static class AnswerCode
{
    public const int Done = 0;
    public const int UnknownLogin = 2;
    /// <summary>To a login, or for a model: the answer names the version that is wanted.</summary>
    public const int GameTooOld = 3;
    public const int TooManyTries = 5;
    /// <summary>No, and a message says why.</summary>
    public const int Refused = 9;
    /// <summary>The session isn't known any more: sign in again.</summary>
    public const int SignedOut = 100;
    /// <summary>Ask again at the address that the answer names.</summary>
    public const int OtherServer = 777;
    /// <summary>The player may not open this item.</summary>
    public const int NotUsable = -911;

    /// <summary>Begins an answer in plain text, for questions that can't be answered at all.</summary>
    public const string Rejection = "REFUSED ";
}
