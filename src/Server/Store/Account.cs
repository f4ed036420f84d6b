/*
 * Carries one row of the account table into an object and back. Both Find methods build the object
 * through Read; callers then change its properties, and nothing reaches the database until Save
 * writes them to the row with the same Id. A new account goes through Add first, which takes its
 * Id from the database. Owns and Give treat Owned as a set of bits numbered by item id.
 */
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>One player, as the database keeps him. What a request changes is written at its end.</summary>
internal sealed record Account
{
    /// <summary>
    /// Read takes these by position, from id at 0 to paid_at at 29. A column put in the middle
    /// shifts all the numbers after it there.
    /// </summary>
    private const string Columns =
        """
        id, login, salt, hash, rounds, email, name, letters, tester, administrator, score, currency, tokens, achievements, tutorial,
        current_item, owned, favourites, play_seconds, opened, days, days_in_row, feed_at, quiz_at, pairs_week, pairs_done, created, seen,
        agreed, paid_at
        """;

    /// <summary>
    /// Zero until Add or Read sets it, and Save finds its row by it.
    /// </summary>
    public long Id { get; private set; }

    /// <summary>What he signs in with, in lower case.</summary>
    public required string Login { get; set; }
    public required PasswordHash Password { get; set; }
    public string Email { get; set; } = "";
    public required string Name { get; set; }

    /// <summary>Switch what the game does; see <see cref="PlayerLetter"/>.</summary>
    public required string Letters { get; set; }
    /// <summary>
    /// Comes only from the row: neither Add nor Save writes it or the administrator flag, so saving
    /// an account leaves its rights in the database alone.
    /// </summary>
    public bool IsTester { get; private set; }
    public bool IsAdministrator { get; private set; }

    /// <summary>
    /// The higher right wins when both flags are set.
    /// </summary>
    public Right Right => IsAdministrator ? Right.Administrator : IsTester ? Right.Tester : Right.Player;

    public long Score { get; set; }
    public long Currency { get; set; }
    public long Tokens { get; set; }
    public ulong Achievements { get; set; }
    public int Tutorial { get; set; }
    public int CurrentItem { get; set; }

    /// <summary>A bit for each item.</summary>
    public byte[] Owned { get; set; } = [];
    public string Favourites { get; set; } = "";
    public long PlaySeconds { get; set; }

    /// <summary>When a model was last opened.</summary>
    public long Opened { get; set; }

    /// <summary>On which he has played.</summary>
    public int Days { get; set; }

    /// <summary>Up to now, without a day between.</summary>
    public int DaysInRow { get; set; }

    /// <summary>When he last looked at what others have done.</summary>
    public long FeedAt { get; set; }

    /// <summary>When the last quiz began.</summary>
    public long QuizAt { get; set; }

    /// <summary>The week of the comparisons that are done, and a bit for each.</summary>
    public int PairsWeek { get; set; }
    public int PairsDone { get; set; }

    /// <summary>To the terms of use.</summary>
    public bool HasAgreed { get; set; }

    /// <summary>When a day's first login last brought something.</summary>
    public long PaidAt { get; set; }

    /// <summary>
    /// Written by Add alone; Save leaves it out.
    /// </summary>
    public long Created { get; init; }
    public long Seen { get; set; }

    public static Account? Find(Query database, long id) => database.First($"SELECT {Columns} FROM account WHERE id = $1", Read, id);

    /// <summary>
    /// Only the argument is put in lower case here, so whoever sets Login must do the same or the
    /// account won't be found.
    /// </summary>
    public static Account? Find(Query database, string login) =>
        database.First($"SELECT {Columns} FROM account WHERE login = $1", Read, login.ToLowerInvariant());

    /// <summary>Throws when there is one of that login.</summary>
    public void Add(Query database)
    {
        // Columns that aren't named here, such as email and score, get the table's defaults
        // whatever the properties hold; only a later Save stores those.
        Id = database.Number(
            $"""
            INSERT INTO account (id, login, salt, hash, rounds, name, letters, tutorial, current_item, owned, created, seen, agreed, paid_at)
            VALUES ({Schema.NextId("account")}, $1, $2, $3, $4, $5, $6, $7, $8, $9, $10, $11, $12, $13) RETURNING id
            """,
            Login, Password.Salt, Password.Hash, Password.Rounds, Name, Letters, Tutorial, CurrentItem, Owned, Created, Seen, HasAgreed, PaidAt);
    }

    /// <summary>
    /// Writes all these columns, changed or not, so of two objects for the same row the one saved
    /// last wins. SQLite's integers are signed: achievements go in with the same 64 bits, negative
    /// when the top one is set, and Read turns them back.
    /// </summary>
    public void Save(Query database) => database.Do(
        """
        UPDATE account SET login = $2, salt = $3, hash = $4, rounds = $5, email = $6, name = $7, letters = $8, score = $9, currency = $10,
            tokens = $11, achievements = $12, tutorial = $13, current_item = $14, owned = $15, favourites = $16, play_seconds = $17,
            opened = $18, days = $19, days_in_row = $20, feed_at = $21, quiz_at = $22, pairs_week = $23, pairs_done = $24, seen = $25,
            agreed = $26, paid_at = $27
        WHERE id = $1
        """,
        Id, Login, Password.Salt, Password.Hash, Password.Rounds, Email, Name, Letters, Score, Currency,
        Tokens, unchecked((long)Achievements), Tutorial, CurrentItem, Owned, Favourites, PlaySeconds,
        Opened, Days, DaysInRow, FeedAt, QuizAt, PairsWeek, PairsDone, Seen,
        HasAgreed, PaidAt);

    /// <summary>
    /// Item 10 is bit 2 of byte 1. An item beyond the end of the array counts as not owned, so the
    /// array needs to reach only as far as the highest item given.
    /// </summary>
    public bool Owns(int item) => item >= 0 && item / 8 < Owned.Length && (Owned[item / 8] >> item % 8 & 1) != 0;

    public void Give(int item)
    {
        // Grows just far enough and never shrinks: with nothing owned, item 10 makes 2 bytes. The
        // old array is left untouched for whoever still holds it.
        byte[] owned = new byte[Math.Max(Owned.Length, item / 8 + 1)];
        Owned.CopyTo(owned, 0);
        // For item 10 this sets the value 4 in byte 1. Giving an item twice changes nothing.
        owned[item / 8] |= (byte)(1 << item % 8);
        Owned = owned;
    }

    /// <summary>
    /// The getters throw on NULL, so each of these columns must hold a value.
    /// </summary>
    private static Account Read(SqliteDataReader row) => new()
    {
        Id = row.GetInt64(0),
        Login = row.GetString(1),
        Password = new(row.GetFieldValue<byte[]>(2), row.GetFieldValue<byte[]>(3), row.GetInt32(4)),
        Email = row.GetString(5),
        Name = row.GetString(6),
        Letters = row.GetString(7),
        IsTester = row.GetBoolean(8),
        IsAdministrator = row.GetBoolean(9),
        Score = row.GetInt64(10),
        Currency = row.GetInt64(11),
        Tokens = row.GetInt64(12),
        Achievements = unchecked((ulong)row.GetInt64(13)),
        Tutorial = row.GetInt32(14),
        CurrentItem = row.GetInt32(15),
        Owned = row.GetFieldValue<byte[]>(16),
        Favourites = row.GetString(17),
        PlaySeconds = row.GetInt64(18),
        Opened = row.GetInt64(19),
        Days = row.GetInt32(20),
        DaysInRow = row.GetInt32(21),
        FeedAt = row.GetInt64(22),
        QuizAt = row.GetInt64(23),
        PairsWeek = row.GetInt32(24),
        PairsDone = row.GetInt32(25),
        Created = row.GetInt64(26),
        Seen = row.GetInt64(27),
        HasAgreed = row.GetBoolean(28),
        PaidAt = row.GetInt64(29),
    };
}
