/*
 * Sells votes for plans and players' wishes, takes in new wishes and letters, and writes both
 * lists as text records. Vote and Suggest first ask Results whether the question has counted, so
 * one sent again gets the present balances without a second charge. Ids tell the two kinds apart:
 * below FirstWish are plans from a text file, from there on rows of the wish table. Votes for both
 * lie in wish_vote, and VotesFor sums them.
 */
namespace Lockwork.Server;

/// <summary>What players suggest and vote for, and letters to the server's owner.</summary>
internal static class Wishes
{
    private const string PlansFile = "milestones", RecordSeparator = "---";
    /// <summary>
    /// Counted from 0 among a record's lines that aren't empty. PlanRecords drops records too short
    /// to have it, so Plans can write there unchecked.
    /// </summary>
    private const int VotesLine = 3;

    /// <summary>Below it are the makers' own plans.</summary>
    private const int FirstWish = 1001;

    /// <summary>
    /// Day is in seconds, the two lengths in chars. MostADay holds for wishes and letters
    /// separately, as MayWrite counts in one table.
    /// </summary>
    private const int Day = 24 * 60 * 60, MostADay = 20, LongestText = 2000, LongestTitle = 200, MostListed = 100;

    /// <summary>Votes by what they cost: the first is paid in coins, the others in tokens.</summary>
    private static readonly (string Code, int Currency, int Tokens)[] votes = [("1", 1000, 0), ("10", 0, 1), ("100", 0, 10), ("500", 0, 50)];

    public static void Vote(Question question)
    {
        Account player = question.Player;
        (string code, int currency, int tokens) = votes.FirstOrDefault(vote => vote.Code == question.Asked.Text(Keys.Code));
        int wish = question.Asked.Int(Keys.Row);
        // An unknown code leaves the default tuple, whose Code is null. Both checks come before
        // payment, so nobody pays for a wish that isn't there.
        if (code == null || !Exists(question, wish))
        {
            question.Refuse(Sentence.Unknown);
            return;
        }
        if (!Results.HasCounted(question))
        {
            // One of the two prices is 0 in each row of votes, so one check serves both ways to
            // pay: code 10 costs 0 coins and 1 token.
            if (player.Currency < currency || player.Tokens < tokens)
            {
                question.Refuse(Sentence.TooDear);
                return;
            }
            player.Currency -= currency;
            player.Tokens -= tokens;
            // The code is itself the number of votes, so a new row in votes needs a number as its
            // code.
            Util.TryParseInt(code, out int count);
            // An account's first vote for a wish makes the row and later ones add to it: 10 and
            // then 100 give 110.
            question.Database.Do("INSERT INTO wish_vote VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET votes = votes + $3", wish, player.Id, count);
            Results.NoteCounted(question);
        }
        question.Done();
        question.Answer.Put(Keys.Count, VotesFor(question.Database, wish));
        question.Answer.Put(Keys.Currency, player.Currency);
        question.Answer.Put(Keys.Tokens, player.Tokens);
        // Reads like "1001:10,1002:1,", with a comma behind the last pair too.
        question.Answer[Keys.Counters] = VotesOf(question, player);
    }

    /// <summary>The player's own votes by wish.</summary>
    public static string VotesOf(Question question, Account player) => string.Concat(question.Database.Rows(
        "SELECT wish || ':' || votes || ',' FROM wish_vote WHERE account = $1", static row => row.GetString(0), player.Id));

    public static void Suggest(Question question)
    {
        if (!Results.HasCounted(question))
        {
            string text = question.Asked.Text(Keys.Text).Trim();
            if (!MayWrite(question, "wish", text)) return;
            if (question.Player.Currency < Tuning.SuggestionPrice)
            {
                question.Refuse(Sentence.TooDear);
                return;
            }
            question.Player.Currency -= Tuning.SuggestionPrice;
            // The text is trimmed and not empty here, so its first line can't be empty.
            string title = text.Split('\n')[0];
            // The inner max is the highest id in the table, the outer one the larger of two
            // numbers. An empty table gives 0, raised to 1001; a highest id of 1005 gives 1006.
            question.Database.Do(
                "INSERT INTO wish VALUES ((SELECT max(coalesce(max(id) + 1, 0), $5) FROM wish), $1, $2, $3, $4)",
                question.Player.Id, title[..Math.Min(title.Length, LongestTitle)], text, question.Now, FirstWish);
            Results.NoteCounted(question);
        }
        question.Done();
        question.Answer.Put(Keys.Currency, question.Player.Currency);
        question.Answer.Put(Keys.Tokens, question.Player.Tokens);
    }

    public static void Write(Question question)
    {
        string subject = question.Asked.Text(Keys.Title), text = question.Asked.Text(Keys.Text);
        // Subject and text share one limit: 1,900 chars of text leave 100 for the subject.
        if (!MayWrite(question, "letter", subject + text)) return;
        question.Database.Do("INSERT INTO letter VALUES ($1, $2, $3, $4)", question.Player.Id, subject, text, question.Now);
        question.Done();
    }

    /// <summary>What the makers plan, with the votes for each.</summary>
    public static string Plans(Query database, SentFiles files) => string.Join(RecordSeparator + "\n", PlanRecords(files).Select(record =>
    {
        Util.TryParseInt(record[0], out int id);
        // PlanRecords splits the file anew for each call, so this overwrites a fresh array and not
        // the text that SentFiles holds.
        record[VotesLine] = Pairs.Text(VotesFor(database, id));
        return string.Concat(record.Select(static line => line + "\n"));
    }));

    /// <summary>What players wish for, in the same form. Its second line names a picture, which no wish has.</summary>
    public static string Suggestions(Query database) => string.Join(RecordSeparator + "\n", database.Rows(
        """
        SELECT id, title, text, (SELECT coalesce(sum(votes), 0) FROM wish_vote WHERE wish = wish.id) AS votes FROM wish
        ORDER BY votes DESC, id DESC LIMIT $1
        """,
        static row => string.Concat(new[]
        {
            Pairs.Text(row.GetInt64(0)), Keys.None, "0", Pairs.Text(row.GetInt64(3)), Line(row.GetString(1)), Line(row.GetString(2)),
            Keys.None, Keys.None, "0", Keys.None,
        }.Select(static line => line + "\n")), MostListed));

    /// <summary>Without hyphens at its end, as three of them end the record.</summary>
    private static string Line(string text) => text.ReplaceLineEndings(" ").Trim().TrimEnd('-', ' ') is { Length: > 0 } line ? line : Keys.None;

    private static long VotesFor(Query database, int wish) => database.Number("SELECT coalesce(sum(votes), 0) FROM wish_vote WHERE wish = $1", wish);

    /// <summary>
    /// Plans are matched by text, so the id in the file must be written just as Pairs.Text writes
    /// it.
    /// </summary>
    private static bool Exists(Question question, int wish) =>
        wish >= FirstWish ? question.Database.Number("SELECT count(*) FROM wish WHERE id = $1", wish) > 0
            : PlanRecords(question.Files).Any(record => record[0] == Pairs.Text(wish));

    /// <summary>
    /// Empty lines vanish in the split. A plan's line without a value therefore needs something in
    /// it, or the later ones move up and the votes replace the wrong line.
    /// </summary>
    private static IEnumerable<string[]> PlanRecords(SentFiles files) =>
        files.Text(PlansFile).ReplaceLineEndings("\n").Split(RecordSeparator + "\n", StringSplitOptions.RemoveEmptyEntries)
            .Select(static record => record.Split('\n', StringSplitOptions.RemoveEmptyEntries)).Where(static record => record.Length > VotesLine);

    /// <summary>Tells the player why not.</summary>
    private static bool MayWrite(Question question, string table, string text)
    {
        if (text.Length is 0 or > LongestText)
        {
            question.Refuse(text.Length == 0 ? Sentence.Unknown : Sentence.TooLong);
            return false;
        }
        // SQL takes no parameter for a table's name. Callers pass only the fixed names wish and
        // letter, and both tables need the columns account and at.
        string lately = $"SELECT count(*) FROM {table} WHERE account = $1 AND at > $2";
        // The day slides with the clock: with 19 entries in the last 86,400 seconds one more
        // passes, with 20 it is refused.
        if (question.Database.Number(lately, question.Player.Id, question.Now - Day) < MostADay) return true;
        question.Refuse(Sentence.TooMany);
        return false;
    }
}
