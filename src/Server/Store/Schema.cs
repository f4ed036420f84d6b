/*
 * Brings a database up to the newest tables, one step after the other. Create reads the number
 * that the file carries, runs the later steps whose sign the stored schema lacks, and writes the
 * new number. A step's place in the array is its version, so a new one belongs at the end.
 * Database calls Create within a transaction: a step that fails leaves neither half its tables nor
 * a new number.
 */
namespace Lockwork.Server;

/// <summary>The tables of the database. Times are Unix seconds.</summary>
internal static class Schema
{
    /// <summary>What each version has added, and words of it that the database keeps.</summary>
    private static readonly (string Sign, string Sql)[] versions =
        [("TABLE secret", Players), ("TABLE design", Designs), ("agreed INTEGER", Greetings), ("INDEX run_best", Crowds), ("TABLE last_gone", Departures),
            ("INDEX run_order", Order)];

    /// <summary>
    /// A change here reaches new databases only, as others have this step behind them; they need a
    /// step of their own. STRICT makes SQLite refuse values of the wrong type. Most rows of a
    /// player go with his account by ON DELETE CASCADE, but wish and letter hold his number without
    /// a reference, and the trigger account_gone clears them. The rows of error have no reference
    /// either, and stay. The index run_ranking lasts only until the step Order drops it.
    /// </summary>
    private const string Players =
        """
        CREATE TABLE secret (name TEXT PRIMARY KEY, value BLOB NOT NULL) STRICT;

        CREATE TABLE account (
            id INTEGER PRIMARY KEY,
            login TEXT NOT NULL UNIQUE,
            salt BLOB NOT NULL, hash BLOB NOT NULL, rounds INTEGER NOT NULL,
            email TEXT NOT NULL DEFAULT '',
            name TEXT NOT NULL,
            letters TEXT NOT NULL,
            tester INTEGER NOT NULL DEFAULT 0, administrator INTEGER NOT NULL DEFAULT 0,
            score INTEGER NOT NULL DEFAULT 0, currency INTEGER NOT NULL DEFAULT 0, tokens INTEGER NOT NULL DEFAULT 0,
            achievements INTEGER NOT NULL DEFAULT 0,
            tutorial INTEGER NOT NULL,
            current_item INTEGER NOT NULL,
            owned BLOB NOT NULL,
            favourites TEXT NOT NULL DEFAULT '',
            play_seconds INTEGER NOT NULL DEFAULT 0,
            opened INTEGER NOT NULL DEFAULT 0,
            days INTEGER NOT NULL DEFAULT 0, days_in_row INTEGER NOT NULL DEFAULT 0,
            feed_at INTEGER NOT NULL DEFAULT 0,
            quiz_at INTEGER NOT NULL DEFAULT 0,
            pairs_week INTEGER NOT NULL DEFAULT 0, pairs_done INTEGER NOT NULL DEFAULT 0,
            created INTEGER NOT NULL, seen INTEGER NOT NULL) STRICT;

        CREATE TABLE session (
            id INTEGER PRIMARY KEY,
            secret TEXT NOT NULL,
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            device TEXT NOT NULL,
            language TEXT NOT NULL,
            seen INTEGER NOT NULL) STRICT;

        CREATE TABLE progress (
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, item INTEGER NOT NULL, bits INTEGER NOT NULL,
            PRIMARY KEY (account, item)) STRICT, WITHOUT ROWID;

        CREATE TABLE run (
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, item INTEGER NOT NULL, activity INTEGER NOT NULL,
            score INTEGER NOT NULL, seconds REAL NOT NULL,
            hints INTEGER NOT NULL, blocked INTEGER NOT NULL, hasty INTEGER NOT NULL,
            gained INTEGER NOT NULL, at INTEGER NOT NULL) STRICT;
        CREATE INDEX run_ranking ON run (item, activity, account, score);
        CREATE INDEX run_account ON run (account, at);

        CREATE TABLE friend (
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, friend INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            PRIMARY KEY (account, friend)) STRICT, WITHOUT ROWID;

        CREATE TABLE paint (
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, item INTEGER NOT NULL, jobs TEXT NOT NULL,
            PRIMARY KEY (account, item)) STRICT, WITHOUT ROWID;

        CREATE TABLE wish (
            id INTEGER PRIMARY KEY, account INTEGER NOT NULL, title TEXT NOT NULL, text TEXT NOT NULL, at INTEGER NOT NULL) STRICT;
        CREATE TABLE wish_vote (
            wish INTEGER NOT NULL, account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, votes INTEGER NOT NULL,
            PRIMARY KEY (wish, account)) STRICT, WITHOUT ROWID;

        CREATE TABLE news_seen (
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, news INTEGER NOT NULL,
            PRIMARY KEY (account, news)) STRICT, WITHOUT ROWID;

        CREATE TABLE replayed (
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, once TEXT NOT NULL,
            PRIMARY KEY (account, once)) STRICT, WITHOUT ROWID;

        CREATE TABLE opening (item INTEGER PRIMARY KEY, times INTEGER NOT NULL) STRICT;
        CREATE TABLE skipped (model TEXT NOT NULL, part INTEGER NOT NULL, PRIMARY KEY (model, part)) STRICT, WITHOUT ROWID;

        CREATE TABLE letter (account INTEGER NOT NULL, subject TEXT NOT NULL, text TEXT NOT NULL, at INTEGER NOT NULL) STRICT;

        CREATE TABLE error (
            id INTEGER PRIMARY KEY, at INTEGER NOT NULL, version TEXT NOT NULL, code INTEGER NOT NULL, steps TEXT NOT NULL,
            player INTEGER NOT NULL, text TEXT NOT NULL) STRICT;
        """;

    /// <summary>
    /// The key of vote holds the kind too: an account can give a design one vote of each kind, but
    /// not the same twice. Votes go with the design as well as with the voter.
    /// </summary>
    private const string Designs =
        """
        CREATE TABLE design (
            id INTEGER PRIMARY KEY,
            account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE, item INTEGER NOT NULL,
            name TEXT NOT NULL, zones INTEGER NOT NULL,
            job BLOB NOT NULL, thumb BLOB NOT NULL, shot BLOB NOT NULL,
            at INTEGER NOT NULL, loads INTEGER NOT NULL DEFAULT 0) STRICT;
        CREATE INDEX design_item ON design (item, at);

        CREATE TABLE vote (
            design INTEGER NOT NULL REFERENCES design ON DELETE CASCADE, account INTEGER NOT NULL REFERENCES account ON DELETE CASCADE,
            kind INTEGER NOT NULL, PRIMARY KEY (design, account, kind)) STRICT, WITHOUT ROWID;
        """;

    /// <summary>
    /// SQLite adds a NOT NULL column to a table only with a default that isn't NULL, which the rows
    /// already there then show. It also writes the column into the stored text of the table, and so
    /// the sign "agreed INTEGER" is found later, though no table was made.
    /// </summary>
    private const string Greetings =
        """
        ALTER TABLE account ADD COLUMN agreed INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE account ADD COLUMN paid_at INTEGER NOT NULL DEFAULT 0;
        """;

    /// <summary>However much is played, nobody waits longer for the best runs, the latest ones and a login.</summary>
    private const string Crowds =
        """
        CREATE INDEX run_best ON run (item, activity, score, account);
        CREATE INDEX run_day ON run (item, activity, at);
        CREATE INDEX run_latest ON run (at);
        CREATE INDEX session_account ON session (account);
        CREATE INDEX session_seen ON session (seen);
        """;

    /// <summary>With a player goes all that he wrote. What still names him, or a design that was taken out, never means somebody new.</summary>
    private const string Departures =
        """
        CREATE TABLE last_gone (kind TEXT PRIMARY KEY, id INTEGER NOT NULL) STRICT, WITHOUT ROWID;
        CREATE TRIGGER account_gone AFTER DELETE ON account BEGIN
            INSERT INTO last_gone VALUES ('account', OLD.id) ON CONFLICT DO UPDATE SET id = max(id, OLD.id);
            DELETE FROM letter WHERE account = OLD.id;
            DELETE FROM wish_vote WHERE wish IN (SELECT id FROM wish WHERE account = OLD.id);
            DELETE FROM wish WHERE account = OLD.id;
        END;
        CREATE TRIGGER design_gone AFTER DELETE ON design BEGIN
            INSERT INTO last_gone VALUES ('design', OLD.id) ON CONFLICT DO UPDATE SET id = max(id, OLD.id);
        END;
        """;

    /// <summary>Of a player's runs with the same score the quickest counts, and is found as fast.</summary>
    private const string Order =
        """
        DROP INDEX IF EXISTS run_ranking;
        CREATE INDEX run_order ON run (item, activity, account, score DESC, seconds, at);
        """;

    /// <summary>The id of a new account or design: none is given twice. Null, for which the database finds one, while none has gone.</summary>
    internal static string NextId(string kind) => $"(SELECT max(id, (SELECT coalesce(max(id), 0) FROM {kind})) + 1 FROM last_gone WHERE kind = '{kind}')";

    /// <summary>Two servers may begin at once: the second finds the tables there.</summary>
    public static void Create(Query database)
    {
        // SQLite keeps this number in the file's header and starts it at 0, so a new file and a
        // mended one look alike here.
        int version = (int)database.Number("PRAGMA user_version");
        // A higher number than this code knows is accepted: with 6 steps, both 6 and 7 leave the
        // file untouched.
        if (version >= versions.Length) return;
        // A mended database has its tables, but has lost their version.
        if (version == 0 && Has(versions[0].Sign)) RemoveOrphans(database);
        // A file at version 2 starts with Greetings, at index 2, and goes on to Order. One that
        // lost its number starts at 0, and the signs keep it from making tables that exist, which
        // would fail.
        for (; version < versions.Length; version++)
            if (!Has(versions[version].Sign)) database.Do(versions[version].Sql);
        database.Do(Pairs.Key("PRAGMA user_version = ", version));

        // Looks through the stored text of tables, indexes and triggers. Capitals and spaces
        // count, so a sign must be spelled as in its step, and must not occur in the text of an
        // earlier one, or its step would be skipped.
        bool Has(string sign) => database.Number("SELECT count(*) FROM sqlite_schema WHERE instr(sql, $1)", sign) > 0;
    }

    /// <summary>Rows whose player or design no repair could save: the next new one will have its number.</summary>
    private static void RemoveOrphans(Query database)
    {
        // One row for each reference: session gives (session, account, account), and friend gives
        // two, for its columns account and friend. The list is complete before the first row is
        // deleted.
        var links = database.Rows(
            """SELECT name, "from", "table" FROM sqlite_schema JOIN pragma_foreign_key_list(name)""",
            static row => (Table: row.GetString(0), Column: row.GetString(1), Owner: row.GetString(2)));
        // Names of tables and columns can't be parameters; these come from the schema itself. Each
        // table that is referred to must have its key in a column called id. The order of the
        // links doesn't matter: a design that goes after the votes were checked takes its own
        // along, since the connection enforces foreign keys.
        foreach (var link in links) database.Do($"DELETE FROM {link.Table} WHERE {link.Column} NOT IN (SELECT id FROM {link.Owner})");
    }
}
