namespace Lockwork.Server;

/// <summary>One request of the game on its way to an answer. All that it changes is kept together, or nothing is.</summary>
internal sealed class Question(Services services, ServerRequestKind kind, AskedPairs asked, Query database, PasswordCheck? password)
{
    private Dictionary<int, uint>? progress;

    public ServerRequestKind Kind => kind;
    public AskedPairs Asked => asked;
    public Query Database => database;

    /// <summary>For kinds that bring a password.</summary>
    public PasswordCheck Password => password!;

    public SentFiles Files => services.Files;
    public Catalogue Catalogue => services.Files.Catalogue;
    public Services Services => services;
    public FreshPlayer Fresh => services.Fresh;

    /// <summary>Unix seconds.</summary>
    public long Now { get; } = services.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Days since 1970. They begin where the server stands: for who plays alone, that is at home.</summary>
    public int DayOf(long at) => (int)((at + OffsetAt(at)) / Visitors.Day);

    /// <summary>Unix seconds.</summary>
    public long StartOfDay(long at) => at - (at + OffsetAt(at)) % Visitors.Day;

    private long OffsetAt(long at) => (long)services.Clock.LocalTimeZone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(at)).TotalSeconds;

    /// <summary>Who asks. Kinds that need nobody to be signed in don't look.</summary>
    public Account Player { get; set; } = null!;
    public string Language { get; set; } = asked.Text(Keys.Language);

    /// <summary>What has become of his progress, for who signs in.</summary>
    public Sentence? Trouble { get; set; }

    public Dictionary<string, string> Answer { get; } = [];

    /// <summary>What was reached with each item, a bit for each statistic.</summary>
    public Dictionary<int, uint> Progress => progress ??= ProgressOf(Player);

    public Item? Item => Catalogue.Find(asked.Text(Keys.Item));

    public Dictionary<int, uint> ProgressOf(Account account) => database
        .Rows("SELECT item, bits FROM progress WHERE account = $1", static row => (Item: row.GetInt32(0), Bits: (uint)row.GetInt64(1)), account.Id)
        .ToDictionary(static row => row.Item, row => row.Bits);

    public void Reach(int item, uint bits)
    {
        Progress[item] = bits;
        database.Do("INSERT INTO progress VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET bits = $3", Player.Id, item, (long)bits);
    }

    /// <summary>Only for kinds of whose answer the game reads nothing else: what is missing there counts as 0 and is kept.</summary>
    public void Done() => Answer.Put(Keys.Result, AnswerCode.Done);

    /// <summary>An answer in plain text, which the player can read and then ask again.</summary>
    public string? Rejection { get; set; }

    public void Refuse(Sentence why, int code = AnswerCode.Refused)
    {
        Answer.Clear();
        Answer.Put(Keys.Result, code);
        Answer[Keys.Message] = why.In(Language);
    }
}
