/*
 * Answers the gallery's commands and hands out the designs and pictures that Publish has stored.
 * Answer checks the signature, then lists designs, shows one, or passes the command on to Vote.
 * List and Row put their own conditions behind the shared query Rows, which needs the asking
 * player as $1, and Write turns its columns into one line by their numbers. Votes and reports
 * share the table vote and differ only in their kind.
 */
using System.Globalization;
using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>Paint designs that players have published: to look at, to vote for and to load.</summary>
internal sealed partial class Gallery(Services services)
{
    /// <summary>Fewer votes say nothing about a design.</summary>
    private const int FewVotes = 3;

    /// <summary>The design of each row, its votes, and what the player $1 has said of it.</summary>
    private static readonly string Rows =
        $"""
        SELECT design.id, design.name, account.name, design.at, account.score, zones, item, account.id, loads,
            (SELECT count(*) FROM vote WHERE design = design.id AND kind = 1) AS up,
            (SELECT count(*) FROM vote WHERE design = design.id AND kind = 2) AS down,
            (SELECT coalesce(sum(kind), 0) FROM vote WHERE design = design.id AND vote.account = $1), {Rankings.Firearms}
        FROM design JOIN account ON account.id = design.account
        """;

    /// <summary>
    /// No kind may be 0, which Vote takes for an unknown command. Rows has 1 and 2 written out in
    /// its SQL for up and down, so the numbers must agree. It also sums the player's kinds, so a
    /// vote and a report reach the game as one total.
    /// </summary>
    private static readonly (string Command, int Kind)[] votes =
        [(GalleryWords.Up, GalleryWords.VotedFor), (GalleryWords.Down, GalleryWords.VotedAgainst), (GalleryWords.Report, GalleryWords.Reported)];

    /// <summary>The answer's first line is the command's name.</summary>
    public string Answer(GalleryForm form) => services.Database.Run(database =>
    {
        if (form.LanguageOfSigner(database) == null) return GalleryWords.ErrorMarker + Sentence.NotSignedIn.English;
        string command = form[GalleryWords.CommandField];
        // Other commands go to Vote unchecked, which itself refuses those it doesn't know.
        return command switch
        {
            GalleryWords.List => $"{command}\n{List(database, form)}",
            GalleryWords.One => $"{command}\n{Row(database, form)}",
            _ => Vote(database, form, command),
        };
    });

    /// <summary>The packed job as it was published.</summary>
    public string Load(GalleryForm form) => services.Database.Run(database =>
    {
        // An id that isn't there changes no row here, and the query below then finds nothing and
        // gives the error.
        database.Do("UPDATE design SET loads = loads + 1 WHERE id = $1", form.Id);
        return database.First("SELECT job FROM design WHERE id = $1", static row => Convert.ToBase64String(row.GetFieldValue<byte[]>(0)), form.Id)
            ?? GalleryWords.ErrorMarker + Sentence.NoSuchDesign.English;
    });

    public byte[]? Thumb(string name) => Picture("SELECT thumb FROM design WHERE id = $1", name);

    public byte[]? Shot(string name) => Picture("SELECT shot FROM design WHERE id = $1", name);

    private byte[]? Picture(string sql, string name)
    {
        // The number before the extension is the design's id: "12.jpg" asks for 12. Anything else
        // is answered like a missing picture.
        if (!Util.TryParseLong(Path.GetFileNameWithoutExtension(name), out long id)) return null;
        return services.Database.Run(database => database.First(sql, static row => row.GetFieldValue<byte[]>(0), id));
    }

    private string List(Query database, GalleryForm form)
    {
        // The form only chooses among fixed pieces of SQL. For the best, the comparison gives 0 or
        // 1, so designs with fewer than three votes come last: 3 for and 1 against (0.75) stand
        // before 2 for and none against. The 1.0 keeps the division from dropping the fraction,
        // and max avoids dividing by 0.
        string order = form[GalleryWords.Sort] switch
        {
            "designs_best" => $"up + down < {FewVotes}, up * 1.0 / max(up + down, 1) DESC, up DESC",
            "designs_mostused" => "loads DESC",
            _ => "at DESC",
        };
        string who = form[GalleryWords.Filter] == "designs_own" ? "AND account = $1" : "";
        // Pages count from 1; 0, a negative or a missing number gives the first. The 1L makes the
        // sum a long, so that neither step overflows.
        long skipped = Math.Max(0, form.Int(GalleryWords.Page) - 1L) * GalleryWords.PageSize;
        // The id settles ties, so that designs with equal values keep one order from page to page.
        return string.Join('\n', database.Rows($"{Rows} WHERE item = $2 {who} ORDER BY {order}, design.id DESC LIMIT $3 OFFSET $4",
            row => Write(row), form.Player, form.Int(GalleryWords.Model), GalleryWords.PageSize, skipped));
    }

    /// <summary>One vote for each player, for or against, and none for an own design. A report comes besides.</summary>
    private string Vote(Query database, GalleryForm form, string command)
    {
        // With the suffix it is the same vote, but the answer repeats the command as it was sent.
        string vote = command.EndsWith(GalleryWords.ListSuffix, StringComparison.Ordinal) ? command[..^GalleryWords.ListSuffix.Length] : command;
        int kind = votes.FirstOrDefault(row => row.Command == vote).Kind;
        if (kind == 0) return GalleryWords.ErrorMarker + Sentence.Unknown.English;
        // For an own or a missing design nothing is stored, yet the answer below still comes, with
        // an empty row if there is none.
        if (database.Number("SELECT count(*) FROM design WHERE id = $1 AND account <> $2", form.Id, form.Player) > 0)
        {
            // The earlier vote must go first, or a change from for to against would leave both. A
            // report stays.
            if (kind != GalleryWords.Reported)
                database.Do("DELETE FROM vote WHERE design = $1 AND account = $2 AND kind <> $3", form.Id, form.Player, GalleryWords.Reported);
            // An insert ignored as a duplicate changes no row, so a repeated report isn't logged
            // again.
            bool isNew = database.Do("INSERT OR IGNORE INTO vote VALUES ($1, $2, $3)", form.Id, form.Player, kind) > 0;
            if (isNew && kind == GalleryWords.Reported) Host.Log.Info($"Player {form.Player} reports design {form.Id}");
        }
        // Read after the change, so the counts already include this vote.
        return $"{command}\n{form.Id}\n{Row(database, form)}";
    }

    private string Row(Query database, GalleryForm form) => database.First($"{Rows} WHERE design.id = $2", row => Write(row), form.Player, form.Id) ?? "";

    /// <summary>
    /// The numbers are places in the SELECT of Rows, from 0: 3 is the time, 6 the item, 9 and 10
    /// the votes. A column put in between shifts those behind it.
    /// </summary>
    private string Write(SqliteDataReader row)
    {
        string date = DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(3)).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        string item = services.Files.Catalogue.Find(row.GetInt32(6))?.Key ?? "";
        // The game gets fields by place, so the empty one must stay. NameOf takes '|' out of a
        // design's name, as it would shift the rest.
        return string.Join('|', Number(0), Number(9), Number(10), row.GetString(1), row.GetString(2), date, "",
            Rankings.RankOf(row.GetInt64(4), row.GetInt64(12)), Number(5), Number(3), item, Number(6), Number(7), Number(11), Number(8));

        string Number(int column) => Pairs.Text(row.GetInt64(column));
    }
}
