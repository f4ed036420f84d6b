/*
 * Answers questions about other players and keeps the asker's list of friends. Profile and visit
 * resolve the asked id through Asked, and fall back on the asker where that is allowed. Add and
 * Remove change one row of the friend table, which holds account and friend in that order, so a
 * friendship goes one way. Both note a change that took effect, so that the same question asked
 * again gets its success and not a refusal.
 */
namespace Lockwork.Server;

/// <summary>Other players: whom one knows, and what they have.</summary>
internal static class Friends
{
    private const char RowSeparator = '|', FieldSeparator = ';';

    /// <summary>The own profile, or that of a player whom the rankings show.</summary>
    public static void ShowProfile(Question question)
    {
        // Asked gives null for a missing, negative or unknown id and for the player's own; all of
        // these show the own profile.
        Account shown = Asked(question) ?? question.Player;
        question.Done();
        ProfileAnswer.Write(question, shown);
        question.Answer.Put(Keys.A, Rankings.FirstPlaces(question, shown));
        question.Answer.Put(Keys.B, shown.Days);
    }

    /// <summary>The collection of another player; below 0 leads home.</summary>
    public static void Visit(Question question)
    {
        Account? host = Asked(question);
        // Only an id from 0 up can be refused. A missing one counts as -1 and goes on with the
        // player's own collection.
        if (host == null && question.Asked.Int(Keys.Id, -1) >= 0)
        {
            question.Refuse(Sentence.NoSuchPlayer);
            return;
        }
        question.Done();
        question.Answer.Put(Keys.OtherId, host?.Id ?? -1);
        question.Answer.Put(Keys.SecondId, question.Asked.Int(Keys.Second, -1));
        ProfileAnswer.Write(question, host ?? question.Player);
    }

    public static void Add(Question question)
    {
        // Trimmed and in lower case, because the guest search compares with lower(name): " Anna "
        // finds "anna".
        string name = question.Asked.Text(Keys.Name).Trim().ToLowerInvariant();
        Account? friend = Account.Find(question.Database, name) ?? FindGuest(question, name);
        if (friend == null || friend.Id == question.Player.Id)
        {
            question.Refuse(Sentence.NoSuchPlayer, code: 1);
            return;
        }
        // IGNORE leaves a known pair alone and changes no row. Then HasCounted tells a repeated
        // question, which is answered as a success, from a new attempt to add a known friend,
        // which is refused with code 2.
        if (question.Database.Do("INSERT OR IGNORE INTO friend VALUES ($1, $2)", question.Player.Id, friend.Id) > 0) Results.NoteCounted(question);
        else if (!Results.HasCounted(question))
        {
            question.Refuse(Sentence.KnownFriend, code: 2);
            return;
        }
        question.Done();
        question.Answer.Put(Keys.Id, friend.Id);
        question.Answer[Keys.Name] = friend.Name;
        question.Answer.Put(Keys.Value, friend.Score);
        // The rank needs the score and the number of progress entries that Ranks.Counts accepts.
        // RowsOf gets that second number from its query instead.
        question.Answer[Keys.Number] = Rankings.RankOf(friend.Score, question.ProgressOf(friend).Values.Count(Ranks.Counts));
        question.Answer[Keys.Line] = friend.Name;
        Achievements.Check(question);
    }

    public static void Remove(Question question)
    {
        long id = question.Asked.Int(Keys.Id, -1);
        // No deleted row means that there was no such friend, unless this very question has
        // already removed him.
        if (question.Database.Do("DELETE FROM friend WHERE account = $1 AND friend = $2", question.Player.Id, id) > 0) Results.NoteCounted(question);
        else if (!Results.HasCounted(question))
        {
            question.Refuse(Sentence.NoSuchPlayer, code: 1);
            return;
        }
        question.Done();
        question.Answer.Put(Keys.Id, id);
        question.Answer[Keys.Name] = Account.Find(question.Database, id)!.Name;
    }

    public static void List(Question question)
    {
        question.Done();
        question.Answer[Keys.Friends] = RowsOf(question, question.Player);
        question.Answer.Put(Keys.Stay, 0);
    }

    /// <summary>Number, name, picture, points, rank, a second number, icon, nothing more, and the name once more to find the row by.</summary>
    public static string RowsOf(Question question, Account player) => string.Join(RowSeparator, question.Database.Rows(
        $"SELECT account.id, name, score, {Rankings.Firearms} FROM friend JOIN account ON account.id = friend.friend WHERE friend.account = $1 ORDER BY score DESC",
        static row =>
        {
            string name = row.GetString(1), rank = Rankings.RankOf(row.GetInt64(2), row.GetInt64(3));
            // The order and number of fields are fixed, empty ones included: id 7, name anna and
            // score 250 give "7;anna;;250;", the rank, then ";0;;-1;anna".
            return string.Join(FieldSeparator, Pairs.Text(row.GetInt64(0)), name, "", Pairs.Text(row.GetInt64(2)), rank, "0", "", "-1", name);
        },
        player.Id));

    private static Account? Asked(Question question) =>
        question.Asked.Int(Keys.Id, -1) is >= 0 and var id && id != question.Player.Id ? Account.Find(question.Database, id) : null;

    /// <summary>Guests have a name that they don't sign in with.</summary>
    private static Account? FindGuest(Question question, string name) =>
        Account.Find(question.Database, question.Database.Number("SELECT id FROM account WHERE lower(name) = $1", name));
}
