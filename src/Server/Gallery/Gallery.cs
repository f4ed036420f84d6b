using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>Paint designs that players have published: to look at, to vote for and to load.</summary>
internal sealed class Gallery(Services services)
{
    private const int Day = 24 * 60 * 60, MostADay = 20, LongestName = 40, JpegQuality = 95;

    /// <summary>A few votes say nothing about a design.</summary>
    private const int FewVotes = 3;

    private static readonly (string Command, int Kind)[] votes =
        [(GalleryWords.Up, GalleryWords.VotedFor), (GalleryWords.Down, GalleryWords.VotedAgainst), (GalleryWords.Report, GalleryWords.Reported)];

    /// <summary>The answer's first line is the command's name.</summary>
    /// <param name="form">In the order in which the fields came.</param>
    public string Answer(IReadOnlyList<KeyValuePair<string, string>> form) => services.Database.Run(database =>
    {
        Dictionary<string, string> fields = [];
        foreach ((string key, string value) in form) fields.TryAdd(key, value);
        string command = fields.Text(GalleryWords.CommandField), player = fields.Text(GalleryWords.Player);
        var own = form.Where(static field => field.Key is not (GalleryWords.CommandField or GalleryWords.Platform or GalleryWords.Player or GalleryWords.Client or GalleryWords.Signature));
        if (LanguageOf(database, player, fields.Text(GalleryWords.Signature), secret => GalleryWords.SignCommand(fields.Text(GalleryWords.Platform), player, own, secret)) == null)
            return GalleryWords.ErrorMarker + Sentence.NotSignedIn.English;
        long asking = fields.Int(GalleryWords.Player);
        Util.TryParseLong(fields.Text(GalleryWords.Id), out long id);
        return command switch
        {
            GalleryWords.List => $"{command}\n{List(database, asking, fields)}",
            GalleryWords.One => $"{command}\n{Row(database, asking, id)}",
            _ => Vote(database, asking, id, command),
        };
    });

    /// <summary>The packed job as it was published.</summary>
    public string Load(string id) => services.Database.Run(database =>
    {
        Util.TryParseLong(id, out long number);
        database.Do("UPDATE design SET loads = loads + 1 WHERE id = $1", number);
        return database.First("SELECT job FROM design WHERE id = $1", static row => Convert.ToBase64String(row.GetFieldValue<byte[]>(0)), number)
            ?? GalleryWords.ErrorMarker + Sentence.NoSuchDesign.English;
    });

    public byte[]? Picture(string column, string name) => services.Database.Run(database =>
        name.EndsWith(GalleryWords.PictureSuffix, StringComparison.Ordinal) && Util.TryParseLong(name.AsSpan(0, name.Length - GalleryWords.PictureSuffix.Length), out long id)
            ? database.First($"SELECT {column} FROM design WHERE id = $1", static row => row.GetFieldValue<byte[]>(0), id) : null);

    /// <summary>Takes the place of an earlier one only when that is the player's own.</summary>
    public string Publish(IReadOnlyDictionary<string, string> fields, byte[] thumb, byte[] shot, byte[] job)
    {
        int zones = CountZones(job);
        // Drawn anew, so that nothing but a picture is passed on.
        byte[]? small = Redraw(thumb, GalleryWords.ThumbSize, GalleryWords.ThumbSize), large = Redraw(shot, GalleryWords.ShotWidth, GalleryWords.ShotHeight);
        return services.Database.Run(database =>
        {
            string player = fields.Text(GalleryWords.Player), idText = fields.Text(GalleryWords.Id);
            if (LanguageOf(database, player, fields.Text(GalleryWords.Signature), secret => GalleryWords.SignDesign(player, idText, secret)) is not { } language)
                return Sentence.NotSignedIn.English;
            if (zones < 1 || small == null || large == null) return Sentence.BadDesign.In(language);
            Account author = Account.Find(database, fields.Int(GalleryWords.Player))!;
            if (services.Files.Catalogue.Find(fields.Text(GalleryWords.Model)) is not { } item) return Sentence.NoSuchItem.In(language);
            long now = services.Clock.GetUtcNow().ToUnixTimeSeconds();
            if (database.Number("SELECT count(*) FROM design WHERE account = $1 AND at > $2", author.Id, now - Day) >= MostADay) return Sentence.TooMany.In(language);
            Util.TryParseLong(idText, out long id);
            object[] values = [id, author.Id, item.Id, NameOf(fields.Text(GalleryWords.Name)), zones, job, small, large, now];
            if (database.Do("UPDATE design SET name = $4, zones = $5, job = $6, thumb = $7, shot = $8, at = $9 WHERE id = $1 AND account = $2 AND item = $3", values) == 0)
                id = database.Number("INSERT INTO design (account, item, name, zones, job, thumb, shot, at) VALUES ($2, $3, $4, $5, $6, $7, $8, $9) RETURNING id", values);
            return $"{GalleryWords.Published}\n{GalleryWords.Id}={Pairs.Text(id)}";
        });
    }

    private static int CountZones(byte[] job)
    {
        try
        {
            return DesignCheck.CountZones(Packing.Unpack(job, DesignCheck.LongestDesign));
        }
        catch (Exception)
        {
            // Whatever a damaged or hostile text makes the unpacking throw.
            return -1;
        }
    }

    private static byte[]? Redraw(byte[] file, int width, int height)
    {
        using Texture? picture = Texture.Decode(file, mostPixels: width * height);
        return picture != null && picture.Width == width && picture.Height == height ? picture.EncodeJpeg(JpegQuality) : null;
    }

    /// <summary>Null when the player hasn't signed it, with any of his sessions: a second game may run.</summary>
    private static string? LanguageOf(Query database, string player, string signature, Func<string, string> sign) =>
        Util.TryParseLong(player, out long id)
            ? database.Rows("SELECT secret, language FROM session WHERE account = $1", static row => (Secret: row.GetString(0), Language: row.GetString(1)), id)
                .Where(session => SignedQuery.AreSame(signature, sign(session.Secret))).Select(static session => session.Language).FirstOrDefault()
            : null;

    private string List(Query database, long asking, IReadOnlyDictionary<string, string> fields)
    {
        string order = fields.Text(GalleryWords.Sort) switch
        {
            "designs_best" => $"up + down < {FewVotes}, up * 1.0 / max(up + down, 1) DESC, up DESC",
            "designs_mostused" => "loads DESC",
            _ => "at DESC",
        };
        string who = fields.Text(GalleryWords.Filter) == "designs_own" ? "AND account = $1" : "";
        int page = Math.Max(1, fields.Int(GalleryWords.Page, 1));
        return string.Join('\n', database.Rows($"{Rows} WHERE item = $2 {who} ORDER BY {order}, design.id DESC LIMIT $3 OFFSET $4",
            row => Write(row), asking, fields.Int(GalleryWords.Model), GalleryWords.PageSize, (page - 1L) * GalleryWords.PageSize));
    }

    private string Vote(Query database, long asking, long id, string command)
    {
        string vote = command.EndsWith(GalleryWords.ListSuffix, StringComparison.Ordinal) ? command[..^GalleryWords.ListSuffix.Length] : command;
        int kind = votes.FirstOrDefault(row => row.Command == vote).Kind;
        if (kind == 0) return GalleryWords.ErrorMarker + Sentence.Unknown.English;
        if (database.Number("SELECT count(*) FROM design WHERE id = $1 AND account <> $2", id, asking) > 0)
        {
            // For or against, and besides a report.
            if (kind != GalleryWords.Reported) database.Do("DELETE FROM vote WHERE design = $1 AND account = $2 AND kind <> $3", id, asking, GalleryWords.Reported);
            if (database.Do("INSERT OR IGNORE INTO vote VALUES ($1, $2, $3)", id, asking, kind) > 0 && kind == GalleryWords.Reported)
                Host.Log.Info($"Player {asking} reports design {id}");
        }
        return $"{command}\n{id}\n{Row(database, asking, id)}";
    }

    private string Row(Query database, long asking, long id) => database.First($"{Rows} WHERE design.id = $2", row => Write(row), asking, id) ?? "";

    private const string Rows =
        """
        SELECT design.id, design.name, account.name, design.at, account.score, zones, item, account.id, loads,
            (SELECT count(*) FROM vote WHERE design = design.id AND kind = 1) AS up,
            (SELECT count(*) FROM vote WHERE design = design.id AND kind = 2) AS down,
            (SELECT coalesce(sum(kind), 0) FROM vote WHERE design = design.id AND vote.account = $1) AS said
        FROM design JOIN account ON account.id = design.account
        """;

    private string Write(SqliteDataReader row) => string.Join('|',
        Pairs.Text(row.GetInt64(0)), Pairs.Text(row.GetInt64(9)), Pairs.Text(row.GetInt64(10)), row.GetString(1),
        row.GetString(2), DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(3)).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture), "",
        Pairs.Text(Rankings.RankOf(row.GetInt64(4))), Pairs.Text(row.GetInt64(5)), "", services.Files.Catalogue.Find(row.GetInt32(6))?.Key ?? "",
        Pairs.Text(row.GetInt64(6)), Pairs.Text(row.GetInt64(7)), Pairs.Text(row.GetInt64(11)), Pairs.Text(row.GetInt64(8)));

    private static string NameOf(string name) => name.Replace('|', ' ').ReplaceLineEndings(" ").Trim() is var text && text.Length > LongestName ? text[..LongestName] : text;
}
