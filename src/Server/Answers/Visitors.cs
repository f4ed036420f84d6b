namespace Lockwork.Server;

/// <summary>Lets in who is signed in and may ask.</summary>
internal static class Visitors
{
    private const int Hour = 60 * 60;

    public const int Day = 24 * Hour;

    /// <summary>Sessions that nobody used for so long go.</summary>
    private const int SessionLife = 30 * Day;

    /// <summary>Of one player; the oldest go first.</summary>
    private const int MostSessions = 100;

    public static void Answer(Question question, AnswerRow row)
    {
        if (row.Right == Right.Nobody)
        {
            row.Answer(question);
            return;
        }
        bool isQuiet = QuietKinds.All.Contains(question.Kind);
        if (!FindPlayer(question))
        {
            // The game keeps a design until the server says that it has it, and sends it again in the next session.
            if (question.Kind == ServerRequestKind.PaintJobs) question.Answer.Put(Keys.Result, AnswerCode.Refused);
            else if (isQuiet) question.Done();
            else question.Answer.Put(Keys.Result, AnswerCode.SignedOut);
            return;
        }
        if (!isQuiet && TroubleOf(question) is { } trouble)
        {
            question.Rejection = trouble.In(question.Language);
            return;
        }
        Account before = question.Player with { };
        NoteDay(question);
        if (question.Player.Right < row.Right) question.Refuse(Sentence.NotAllowed);
        else row.Answer(question);
        if (question.Player != before) question.Player.Save(question.Database);
    }

    /// <summary>Older sessions stay, as a second game may use them.</summary>
    public static void SignIn(Question question)
    {
        Query database = question.Database;
        database.Do("DELETE FROM session WHERE seen < $1", question.Now - SessionLife);
        database.Do("DELETE FROM session WHERE id IN (SELECT id FROM session WHERE account = $1 ORDER BY seen DESC LIMIT -1 OFFSET $2)",
            question.Player.Id, MostSessions - 1);
        string secret = Secret.Draw();
        long id;
        do id = Secret.DrawNumber();
        while (database.Do("INSERT OR IGNORE INTO session VALUES ($1, $2, $3, $4, $5, $6)",
            id, secret, question.Player.Id, question.Asked.Text(Keys.Device), question.Language, question.Now) == 0);
        question.Answer.Put(Keys.Session, id);
        question.Answer[Keys.Secret] = secret;
        NoteDay(question);
    }

    /// <summary>The account has a session there. Nobody else can name the device.</summary>
    public static bool HasPlayedOn(Query database, Account account, string device) =>
        device.Length > 0 && database.Number("SELECT count(*) FROM session WHERE account = $1 AND device = $2", account.Id, device) > 0;

    public static Sentence? TroubleOf(Question question) => question.Services.Database.TakeTrouble() ? Sentence.CantWrite : null;

    private static bool FindPlayer(Question question)
    {
        AskedPairs asked = question.Asked;
        if (!Util.TryParseLong(asked.Text(Keys.Session), out long id)) return false;
        var session = question.Database.First(
            "SELECT account, language, seen FROM session WHERE id = $1 AND account = $2 AND device = $3",
            static row => Tuple.Create(row.GetInt64(0), row.GetString(1), row.GetInt64(2)), id, asked.Int(Keys.Player), asked.Text(Keys.Device));
        if (session == null) return false;
        if (question.Now - session.Item3 > Hour) question.Database.Do("UPDATE session SET seen = $2 WHERE id = $1", id, question.Now);
        question.Player = Account.Find(question.Database, session.Item1)!;
        if (question.Language.Length == 0) question.Language = session.Item2;
        return true;
    }

    private static void NoteDay(Question question)
    {
        Account player = question.Player;
        int passed = question.DayOf(question.Now) - question.DayOf(player.Seen);
        if (player.Days > 0 && passed == 0) return;
        player.Seen = question.Now;
        // A clock that was set back ends no row of days.
        if (player.Days > 0 && passed < 0) return;
        player.Days++;
        player.DaysInRow = passed == 1 ? player.DaysInRow + 1 : 1;
    }
}
