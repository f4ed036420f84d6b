namespace Lockwork.Game.Online.Wire;

/// <summary>
/// What each value is called that game and server send each other. A word means the same in a question and in its answer.
/// </summary>
public static partial class Keys
{
    // In every question, in this order; the caller's own come behind the kind.
    public const string Kind = "kind", Version = "version", Engine = "engine", Device = "device", Session = "session", Player = "player",
        Time = "time";
    /// <summary>A developer's own value.</summary>
    public const string Extra = "extra";
    /// <summary>With those that sign in.</summary>
    public const string Client = "client";
    /// <summary>How often this kind has failed since it last worked.</summary>
    public const string Failed = "failed";
    /// <summary>The last of a question and of an answer: it covers all before it.</summary>
    public const string Signature = "signature";

    /// <summary>No caller may use them.</summary>
    public static readonly string[] Reserved = [Version, Engine, Device, Session, Player, Time, Signature];

    /// <summary>The question was stored without a server. Its value is when that was, as <see cref="LoggedFormat"/>.</summary>
    public const string Logged = "logged";
    public const string LoggedFormat = "yyyy-MM-ddTHH:mm:sszzz";
    /// <summary>16 random digits that a result or a purchase keeps through all attempts, so that it counts once.</summary>
    public const string Once = "once";

    // Read from every answer.
    public const string Result = "result", Message = "message";
    /// <summary>Only when the own name has changed, with the picture.</summary>
    public const string PlayerName = "player_name", PlayerPicture = "player_picture";
    public const string Level = "level", LevelTarget = "level_target";
    /// <summary>Achievements earned just now, a bit for each.</summary>
    public const string Earned = "earned";

    /// <summary>What <see cref="AnswerCode.OtherServer"/> leads to.</summary>
    public const string Address = "address";

    /// <summary>Whoever knows them can sign in or sign as this player: no log may show them.</summary>
    public static readonly string[] Secrets = [Session, Signature, PasswordHash, Password, Secret];

    /// <summary>Behind a key that comes a second time, with a number.</summary>
    public const string Repeated = "#";

    public const string Yes = "1";
    /// <summary>Stands where a field may not be empty.</summary>
    public const string None = "-";
}
