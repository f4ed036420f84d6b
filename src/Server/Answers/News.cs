using System.Globalization;

namespace Lockwork.Server;

/// <summary>What is new: of the makers, and of what players have done lately.</summary>
internal static class News
{
    private const char IdSeparator = '|';
    private const string File = "news";
    private const int MostFeedRows = 32;

    /// <summary>News from here on are of this very start, and nobody keeps whether they were read.</summary>
    private const int FirstPassing = 900_000_000;

    /// <summary>All that are out, the newest first. A firearm that is here already is out whatever the clock says.</summary>
    public static void List(Question question)
    {
        question.Done();
        int number = 0;
        foreach (Entry entry in All(question).Where(entry => entry.At <= question.Now || entry.ItemKey is { } key && question.Catalogue.Find(key) != null))
            question.Answer[Pairs.Key(Keys.NewsRow, number++)] = entry.Row;
    }

    /// <summary>One in full.</summary>
    public static void Show(Question question)
    {
        Util.TryParseInt(question.Asked.Text(Keys.News), out int id);
        if (All(question).FirstOrDefault(entry => entry.Id == id) is not { Row: not null } entry)
        {
            question.Refuse(Sentence.Unknown);
            return;
        }
        question.Done();
        Tell(question, entry, Keys.TitleOf, Keys.TextOf, Keys.ActionOf);
    }

    /// <summary>Those that came out since the player did, and weren't read.</summary>
    public static void TellUnseen(Question question)
    {
        List<string> ids = [];
        foreach (Entry entry in Unseen(question))
        {
            ids.Add(Pairs.Text(entry.Id));
            Tell(question, entry, Keys.NewsTitle, Keys.NewsText, Keys.NewsAction);
        }
        if ((Visitors.TroubleOf(question) ?? question.Trouble) is { } trouble)
        {
            string id = Pairs.Text(FirstPassing + question.Now % FirstPassing);
            ids.Add(id);
            question.Answer[Keys.NewsTitle + id] = Sentence.NewsTitle.In(question.Language);
            question.Answer[Keys.NewsText + id] = trouble.In(question.Language);
        }
        question.Answer[Keys.NewsIds] = string.Join(IdSeparator, ids);
    }

    /// <summary>News that are dated ahead tell of a firearm to come.</summary>
    public static void TellNextItem(Question question)
    {
        Entry next = All(question).Where(entry => entry.At > question.Now && entry.ItemKey != null).OrderBy(static entry => entry.At).FirstOrDefault();
        if (next.ItemKey is not { } key) return;
        question.Answer[Keys.NextItem] = key;
        question.Answer.Put(Keys.NextItemIn, next.At - question.Now);
    }

    public static void NoteSeen(Question question)
    {
        string[] ids = question.Asked.Text(Keys.News).Split([IdSeparator, ',', ' '], StringSplitOptions.RemoveEmptyEntries);
        // Only what there is: the player may name anything.
        foreach (Entry entry in All(question))
            if (ids.Contains(Pairs.Text(entry.Id))) question.Database.Do("INSERT OR IGNORE INTO news_seen VALUES ($1, $2)", question.Player.Id, entry.Id);
        question.Done();
    }

    /// <summary>How many runs of others there are since the player last looked.</summary>
    public static void TellFeed(Question question)
    {
        const string runs = "SELECT count(*) FROM (SELECT 1 FROM run WHERE account <> $1 AND at > $2 LIMIT $3)";
        question.Answer.Put(Keys.FeedCount, question.Database.Number(runs, question.Player.Id, question.Player.FeedAt, MostFeedRows));
        question.Answer[Keys.FeedIds] = string.Join(',', Unseen(question).Select(static entry => Pairs.Text(entry.Id)));
    }

    public static void Heartbeat(Question question)
    {
        question.Done();
        TellFeed(question);
        // The game may be open since yesterday.
        Comparisons.Write(question, question.Player);
    }

    /// <summary>What players have done lately.</summary>
    public static void Feed(Question question)
    {
        question.Player.FeedAt = question.Now;
        question.Done();
        var rows = question.Database.Rows(
            $"""
            SELECT at, item, run.score, activity, seconds, hints, blocked, hasty, name FROM run JOIN account ON account.id = account
            WHERE account <> $1 ORDER BY at DESC, run.rowid DESC LIMIT {MostFeedRows}
            """,
            static row => FeedRow.Write(row), question.Player.Id);
        for (int i = 0; i < rows.Count; i++) question.Answer[Pairs.Key(Keys.Record, i)] = rows[i];
    }

    private static IEnumerable<Entry> Unseen(Question question)
    {
        List<long> seen = question.Database.Rows("SELECT news FROM news_seen WHERE account = $1", static row => row.GetInt64(0), question.Player.Id);
        return All(question).Where(entry => entry.At >= question.Player.Created && entry.At <= question.Now && !seen.Contains(entry.Id));
    }

    private static IEnumerable<Entry> All(Question question) =>
        question.Files.Text(File, question.Language).Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(Entry.Read).Where(static entry => entry.Row != null);

    /// <summary>News of an item tell what the catalogue says of it.</summary>
    private static void Tell(Question question, Entry entry, string titleKey, string textKey, string actionKey)
    {
        string id = Pairs.Text(entry.Id);
        if (entry.ItemKey is { } key && question.Catalogue.Find(key) is { } item)
        {
            question.Answer[titleKey + id] = item.Text("name", question.Language);
            question.Answer[textKey + id] = item.Text("desc2", question.Language);
            question.Answer[actionKey + id] = $"{NewsWords.Type}={NewsWords.Types[1]}:{key} {NewsWords.Text}=model:{key}";
            return;
        }
        question.Answer[titleKey + id] = entry.Text.Split('.')[0];
        question.Answer[textKey + id] = entry.Text;
    }

    /// <param name="At">Unix seconds.</param>
    private readonly record struct Entry(int Id, long At, string Text, string Row)
    {
        public string? ItemKey => Text?.StartsWith(NewsWords.ItemRow + " ", StringComparison.Ordinal) == true ? Text[(NewsWords.ItemRow.Length + 1)..] : null;

        /// <summary>Without a row when it isn't one.</summary>
        public static Entry Read(string row) =>
            row.Split(NewsWords.RowSeparator) is [var id, var date, var text] && Util.TryParseInt(id, out int number)
            && DateTimeOffset.TryParseExact(date, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset at)
                ? new(number, at.ToUnixTimeSeconds(), text, row)
                : default;
    }
}
