using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>Who is how good: with an item, and in all.</summary>
internal static class Rankings
{
    private const int MostRows = 100;

    /// <summary>So many rows stand above the own one.</summary>
    private const int RowsBefore = 10;
    private const string PlaceMarker = "|place:|";
    private const int Day = 24 * 60 * 60;

    /// <summary>For queries of accounts: how many firearms count for each one's rank.</summary>
    public static readonly string Firearms =
        $"(SELECT count(*) FROM progress WHERE progress.account = account.id AND (bits & {Ranks.Stripped} <> 0 OR bits & {Ranks.Both} = {Ranks.Both}))";

    /// <summary>Which runs count, by the words of <see cref="Words.ItemChoices"/>. A run with hasty taps only counts among all.</summary>
    private static readonly string[] choices = ["1", "hints = 0 AND blocked = 0 AND hasty = 0", "hints = 0 AND hasty = 0"];

    /// <summary>Decides between equal scores. How long somebody stayed on the range says nothing.</summary>
    private const string Time = "iif(activity = 0, 0, seconds)";

    /// <summary>The score, and a little less of it for each second.</summary>
    private const string Merit = $"score - {Time} / 1e6";

    /// <summary>Goes from player to player through the index, past all their other runs.</summary>
    private const string PlayersOfItem =
        """
        WITH RECURSIVE player(id) AS (
            SELECT min(account) FROM run WHERE item = $1 AND activity = $2
            UNION ALL SELECT (SELECT min(account) FROM run WHERE item = $1 AND activity = $2 AND account > id) FROM player WHERE id NOT NULL)
        """;

    /// <summary>The best run of each player.</summary>
    public static void TellItem(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        string topic = question.Asked.Text(Keys.Topic);
        int choice = Math.Max(0, Array.IndexOf(Words.ItemChoices, question.Asked.Text(Keys.Choice)));
        string runs = $"SELECT rowid AS number FROM run WHERE item = $1 AND activity = $2 AND score > 0 AND {choices[choice]} AND at >= $3";
        string best = $"SELECT ({runs} AND account = id ORDER BY {OrderOf(item)} LIMIT 1) AS number FROM player";
        string shown = topic switch
        {
            "own" => $"{runs} AND account = $4",
            "friends" => $"{best} WHERE id = $4 OR id IN (SELECT friend FROM friend WHERE account = $4)",
            _ => best,
        };
        long total = 0;
        var rows = question.Database.Rows(
            $"""
            {PlayersOfItem}
            SELECT name, at, run.score, seconds, account.id, account.score, count(*) OVER (), hints + blocked, hints + hasty, {Firearms} FROM ({shown})
            JOIN run ON run.rowid = number JOIN account ON account.id = run.account ORDER BY {OrderOf(item)} LIMIT {MostRows}
            """,
            row =>
            {
                total = row.GetInt64(6);
                return ItemRow(row, question.Player.Id);
            },
            item.Id, ActivityOf(item), Since(topic, question), question.Player.Id);
        question.Done();
        question.Answer[Keys.Rows] = string.Join('\n', rows);
        question.Answer.Put(Keys.Total, total);
    }

    /// <summary>Today's best run of all, the best without hints and misses, and the best without hints and hasty taps.</summary>
    public static void TellBest(Question question)
    {
        question.Done();
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
        if (question.Item is not { } item) return;
        for (int i = 0; i < choices.Length; i++) TellBest(question, item, i);
    }

    private static void TellBest(Question question, Item item, int choice)
    {
        string number = Pairs.Text(choice + 1);
        question.Database.Rows(
            // The plus has it look at the day's runs alone, not at all from the best one down.
            $"""
            SELECT name, run.score, seconds, at FROM run JOIN account ON account.id = account
            WHERE item = $1 AND activity = $2 AND +run.score > 0 AND {choices[choice]} AND at >= $3 ORDER BY {OrderOf(item)} LIMIT 1
            """,
            row =>
            {
                question.Answer[Keys.Title + number] = row.GetString(0);
                question.Answer.Put(Keys.Number + number, row.GetInt64(1));
                question.Answer[Keys.RunKind + number] = Words.ItemChoices[choice];
                question.Answer[Keys.Date + number] = DateOf(row.GetInt64(3));
                // How long somebody stayed on the range says nothing.
                question.Answer[Keys.Detail + number] = item.Level != "" ? Pairs.Text(row.GetInt64(1)) : Util.FormatRunTime(row.GetDouble(2));
                question.Answer[Keys.Note + number] = Keys.None;
                return true;
            },
            item.Id, ActivityOf(item), Since("today", question));
    }

    /// <summary>Players by their points: those of all time, or what they gained lately.</summary>
    public static void TellPlayers(Question question)
    {
        string scope = question.Asked.Text(Keys.Scope);
        bool friendsOnly = question.Asked.Text(Keys.Filter) == Words.ListFilters[1];
        bool lately = scope == "month";
        // Nobody tells where he lives.
        List<RankedPlayer> players = scope is "countries" or "country" ? []
            : friendsOnly ? PlayersBy(question, lately, "WHERE id = $1 OR id IN (SELECT friend FROM friend WHERE account = $1)")
            : (lately ? question.Services.BestLately : question.Services.BestOfAll).Get(() => PlayersBy(question, lately));
        int own = players.FindIndex(player => player.Id == question.Player.Id);
        int first = question.Asked.IsYes(Keys.First) ? 0 : Math.Max(0, own - RowsBefore);
        IEnumerable<string> rows = players.Skip(first).Take(MostRows).Select(player => string.Join('|',
            player.Name, Pairs.Text(player.Score), Keys.None, Keys.None, Pairs.Text(player.Seen),
            DateOf(player.Seen),
            player.Id == question.Player.Id ? Keys.Yes : "0", player.Rank, Keys.None));
        question.Done();
        question.Answer[Keys.Rows] = string.Join('\n', first > 0 ? rows.Prepend(PlaceMarker + Pairs.Text(first + 1)) : rows);
    }

    /// <summary>Nobody has done as well before, nor has the player himself.</summary>
    public static bool IsBest(Question question, int item, int activity, int score, double seconds) =>
        question.Database.Number($"SELECT NOT EXISTS (SELECT 1 FROM run WHERE item = $1 AND activity = $2 AND score >= $3 AND (score > $3 OR {Time} <= $4))",
            item, activity, score, seconds) != 0;

    /// <summary>The same of one day. Runs of later ones don't count: one that was made without a server may come days late.</summary>
    public static bool IsBest(Question question, int item, int activity, int score, double seconds, long since, long until) =>
        question.Database.Number(
            // The plus has it look at the day's runs alone, as above.
            $"""
            SELECT NOT EXISTS (SELECT 1 FROM run WHERE item = $1 AND activity = $2 AND +score >= $3 AND (score > $3 OR {Time} <= $4)
                AND at >= $5 AND at < $6)
            """,
            item, activity, score, seconds, since, until) != 0;

    /// <summary>From 0 on, as <see cref="TellItem"/> lists the players.</summary>
    /// <param name="last">Places behind it count as this one.</param>
    public static int PlaceOf(Question question, int item, int activity, long account, int last = int.MaxValue) => (int)question.Database.Number(
        $"""
        {PlayersOfItem},
        own AS (SELECT {Merit} AS merit, at AS since FROM run WHERE item = $1 AND activity = $2 AND account = $3 ORDER BY score DESC, {Time}, at LIMIT 1)
        SELECT count(*) FROM (SELECT 1 FROM player, own WHERE EXISTS (SELECT 1 FROM run WHERE item = $1 AND activity = $2 AND account = id
            AND score >= merit AND ({Merit} > merit OR {Merit} = merit AND at < since)) LIMIT $4)
        """,
        item, activity, account, last);

    /// <summary>With how many items nobody was better.</summary>
    public static int FirstPlaces(Question question, Account player) => (int)question.Database.Number(
        $"""
        SELECT count(*) FROM (SELECT item, activity, max({Merit}) AS best FROM run WHERE account = $1 AND score > 0 GROUP BY item, activity) AS own
        WHERE NOT EXISTS (SELECT 1 FROM run WHERE item = own.item AND activity = own.activity AND account <> $1 AND score > own.best AND {Merit} > own.best)
        """,
        player.Id);

    private static string DateOf(long at) => DateTimeOffset.FromUnixTimeSeconds(at).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>The same as by <see cref="Time"/>, but for firearms in plain columns: the index has runs in this order, and nothing is sorted.</summary>
    private static string OrderOf(Item item) => item.Facts.IsFree ? "run.score DESC, at" : "run.score DESC, seconds, at";

    private static int ActivityOf(Item item) => item.Facts.IsFree ? 0 : (int)SceneActivity.TimedStripAndAssemble;

    private static long Since(string topic, Question question) => topic switch
    {
        "month" => question.Now - 30 * Day,
        "week" => question.Now - 7 * Day,
        "today" => question.StartOfDay(question.Now),
        _ => 0,
    };

    private static string ItemRow(SqliteDataReader row, long own)
    {
        string seconds = row.GetDouble(3).ToString("0.##", CultureInfo.InvariantCulture), rank = RankOf(row.GetInt64(5), row.GetInt64(9));
        return string.Join('|', row.GetString(0), Pairs.Text(row.GetInt64(1)), Pairs.Text(row.GetInt64(2)), seconds,
            Keys.None, Pairs.Text(row.GetInt64(7)), "", row.GetInt64(4) == own ? Keys.Yes : "0", row.GetInt64(8) == 0 ? "0" : "-1", "0", "-1", rank);
    }

    /// <summary>The same as in the player's own profile.</summary>
    /// <param name="firearms">As <see cref="Firearms"/> counts them.</param>
    public static string RankOf(long score, long firearms) => Pairs.Text(Ranks.Of((int)score, (int)firearms).Rank);

    private static List<RankedPlayer> PlayersBy(Question question, bool lately, string who = "")
    {
        string score = lately ? "(SELECT coalesce(sum(gained), 0) FROM run WHERE run.account = account.id AND at >= $2)" : "score";
        return question.Database.Rows(
            $"SELECT id, name, {score} AS points, seen, score, {Firearms} FROM account {who} ORDER BY points DESC, created",
            static row => new RankedPlayer(row.GetInt64(0), row.GetString(1), row.GetInt64(2), row.GetInt64(3), RankOf(row.GetInt64(4), row.GetInt64(5))),
            question.Player.Id, Since("month", question));
    }
}
