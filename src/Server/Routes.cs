using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Lockwork.Server;

/// <summary>What the server answers at which address.</summary>
internal sealed class Routes(Services services)
{
    private const int MostErrors = 1000, LongestReport = 16_000;

    /// <summary>Packed; what the game paints is the longest. Anybody may send long ones, so only a few are taken in at once.</summary>
    private const int LongestQuestion = 1 << 20, LongestQuick = 16 << 10, MostLong = 8;

    /// <summary>The gallery is asked in ten short fields; a report tells where the game was.</summary>
    private const int LongestCommand = 4096, LongestErrorForm = 1 << 18;

    private const int PieceSize = 1 << 16;

    /// <summary>Pieces of the start-up text that a file holds, between the addresses of two archives.</summary>
    private const string StartFile = "start";

    private readonly GameAnswers answers = new(services);
    private readonly Gallery gallery = new(services);
    private readonly SlowWork longQuestions = new(MostLong);
    private (string, string, int, Func<HttpContext, Task>)[]? table;

    /// <summary>Below some paths lie names: one, or one in a folder.</summary>
    private (string Method, string Path, int Names, Func<HttpContext, Task> Answer)[] Table() =>
    [
        (HttpMethods.Get, ServerPaths.Start, 0, Greet),
        (HttpMethods.Put, ServerPaths.Game, 0, AnswerGame),
        (HttpMethods.Get, ArchiveNames.Folder, 1, SendArchive),
        (HttpMethods.Get, ServerPaths.Pictures, 1, context => Send(context, services.Files.Picture(NameIn(context)))),
        (HttpMethods.Get, ServerPaths.List, 0, context => Send(context, List())),
        (HttpMethods.Get, ServerPaths.Milestones, 0, context => Send(context, services.Database.Run(database => Wishes.Plans(database, services.Files)))),
        (HttpMethods.Get, ServerPaths.Suggestions, 0, context => Send(context, services.Database.Run(Wishes.Suggestions))),
        (HttpMethods.Post, ServerPaths.Errors, 0, KeepError),
        (HttpMethods.Post, GalleryWords.Publish, 0, Publish),
        (HttpMethods.Post, GalleryWords.Design, 0, async context => await Send(context, gallery.Load(await ReadCommand(context)))),
        (HttpMethods.Post, GalleryWords.Command, 0, async context => await Send(context, gallery.Answer(await ReadCommand(context)))),
        (HttpMethods.Get, GalleryWords.Thumbs, 2, context => Send(context, gallery.Thumb(NameIn(context)))),
        (HttpMethods.Get, GalleryWords.Shots, 2, context => Send(context, gallery.Shot(NameIn(context)))),
        // Counted by nobody: answered and forgotten.
        (HttpMethods.Get, ServerPaths.Usage, 0, context => Send(context, IsSigned(context) ? "" : null)),
    ];

    public async Task Answer(HttpContext context)
    {
        try
        {
            await Find(context)(context);
        }
        catch (NotKeptException)
        {
            // As from a server that isn't there: the game counts for itself, and sends it later.
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
        }
        catch (InvalidDataException)
        {
            // A form that no game sends.
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
    }

    private Func<HttpContext, Task> Find(HttpContext context)
    {
        string asked = context.Request.Path.Value ?? "";
        foreach ((string method, string path, int names, Func<HttpContext, Task> answer) in table ??= Table())
        {
            if (method != context.Request.Method || !asked.StartsWith(path, StringComparison.Ordinal)) continue;
            ReadOnlySpan<char> rest = asked.AsSpan(path.Length);
            if (names == 0 ? rest.IsEmpty : rest.Count('/') == names - 1 && !rest.EndsWith('/')) return answer;
        }
        return static context => Send(context, (byte[]?)null);
    }

    /// <summary>A game has started: whoever signs in needs the catalogue.</summary>
    private async Task Greet(HttpContext context)
    {
        await Send(context, StartText());
        _ = Task.Run(() => services.Files.Catalogue);
    }

    /// <summary>Two addresses and the texts between them; the line end behind the last one belongs to it.</summary>
    private string StartText()
    {
        string letters = services.Files.HasArchive(ArchiveNames.Letters) ? services.ArchiveAddress(ArchiveNames.Letters) : "";
        return $"{services.ArchiveAddress(ArchiveNames.Configuration)}\n{services.Files.Text(StartFile).TrimEnd('\n')}\n{letters}\n";
    }

    private async Task AnswerGame(HttpContext context)
    {
        if (context.Request.ContentLength is not { } length || length > LongestQuestion)
        {
            await Send(context, AnswerCode.Rejection + "The question is too long.");
            return;
        }
        CancellationToken end = context.RequestAborted;
        await Send(context, length > LongestQuick ? await longQuestions.Run(ReadAndAnswer, end) : await ReadAndAnswer());

        async Task<byte[]> ReadAndAnswer()
        {
            byte[] question = new byte[length];
            await context.Request.Body.ReadExactlyAsync(question, end);
            return await answers.Answer(question, AddressOf(context), end);
        }
    }

    /// <summary>As the proxy tells it, behind whatever others claim. Empty when it doesn't.</summary>
    private static string AddressOf(HttpContext context)
    {
        if (!IPAddress.TryParse(context.Request.Headers["X-Forwarded-For"].ToString().Split(',')[^1].Trim(), out IPAddress? address)) return "";
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        // Of the long ones everybody has as many as he likes, with the same beginning.
        return Convert.ToHexString([.. address.GetAddressBytes().Take(8)]);
    }

    private Task SendArchive(HttpContext context)
    {
        string name = NameIn(context);
        return name.EndsWith(ArchiveNames.VersionSuffix, StringComparison.Ordinal)
            ? Send(context, services.Files.ArchiveVersion(name[..^ArchiveNames.VersionSuffix.Length]))
            : Send(context, services.Files.Archive(name));
    }

    /// <summary>Item keys, the most opened first.</summary>
    private string List()
    {
        var times = services.Database
            .Run(static database => database.Rows("SELECT item, times FROM opening", static row => KeyValuePair.Create(row.GetInt32(0), row.GetInt64(1))))
            .ToDictionary();
        var items = services.Files.Catalogue.Items.OrderByDescending(item => times.GetValueOrDefault(item.Id));
        return string.Concat(items.Select(static item => item.Key + "\n"));
    }

    private async Task KeepError(HttpContext context)
    {
        if (!IsSigned(context))
        {
            await Send(context, (string?)null);
            return;
        }
        IFormCollection form = await ReadForm(context, LongestErrorForm);
        string text = form[ServerPaths.ErrorReport].ToString();
        IQueryCollection query = context.Request.Query;
        long now = services.Clock.GetUtcNow().ToUnixTimeSeconds();
        services.Database.Run(database =>
        {
            database.Do("INSERT INTO error (at, version, code, steps, player, text) VALUES ($1, $2, $3, $4, $5, $6)",
                now, query["version"].ToString(), Number("code"), query["steps"].ToString(), Number("player"), text[..Math.Min(text.Length, LongestReport)]);
            return database.Do("DELETE FROM error WHERE id <= (SELECT max(id) FROM error) - $1", MostErrors);
        });
        await Send(context, "");

        long Number(string name) => Util.TryParseInt(query[name].ToString(), out int number) ? number : 0;
    }

    private async Task Publish(HttpContext context)
    {
        string answer;
        try
        {
            GalleryUpload upload = await GalleryUpload.Begin(context.Request.ContentType, context.Request.Body, context.RequestAborted);
            answer = await gallery.Publish(upload.Form, upload.ReadFiles, context.RequestAborted);
        }
        catch (IOException e) when (e is not (NotKeptException or BadHttpRequestException))
        {
            throw new InvalidDataException("A form that breaks off", e);
        }
        await Send(context, answer);
    }

    private static async Task<GalleryForm> ReadCommand(HttpContext context)
    {
        IFormCollection form = await ReadForm(context, LongestCommand);
        return new([.. form.Select(static field => KeyValuePair.Create(field.Key, field.Value.ToString()))]);
    }

    /// <param name="longest">Bytes of all its fields.</param>
    private static Task<IFormCollection> ReadForm(HttpContext context, int longest) =>
        context.Request.ContentLength <= longest ? context.Request.ReadFormAsync(context.RequestAborted) : throw new InvalidDataException("A form that is too long");

    private bool IsSigned(HttpContext context)
    {
        string query = context.Request.QueryString.Value ?? "";
        int end = query.LastIndexOf(ServerPaths.AndSignature, StringComparison.Ordinal);
        if (end <= 0) return false;
        string right = SignedQuery.SignatureOf(query[1..end], services.Database.Keys.SigningText);
        return SignedQuery.AreSame(query.AsSpan(end + ServerPaths.AndSignature.Length), right);
    }

    private static string NameIn(HttpContext context) => Path.GetFileName(context.Request.Path.Value!);

    private static Task Send(HttpContext context, string? text) => Send(context, text == null ? null : Encoding.UTF8.GetBytes(text));

    /// <summary>Null is what isn't there, or not for everybody.</summary>
    private static async Task Send(HttpContext context, byte[]? bytes)
    {
        if (bytes == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentLength = bytes.Length;
        // What is written is copied until the other side has read it.
        for (int at = 0; at < bytes.Length; at += PieceSize)
            await context.Response.Body.WriteAsync(bytes.AsMemory(at, Math.Min(PieceSize, bytes.Length - at)));
    }
}
