using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Lockwork.Server;

/// <summary>What the server answers at which address.</summary>
internal sealed class Routes(Services services)
{
    private const int MostErrors = 1000, LongestReport = 16_000;

    /// <summary>Packed; what the game paints is the longest.</summary>
    private const int LongestQuestion = 2 << 20;

    /// <summary>Pieces of the start-up text that a file holds, between the addresses of two archives.</summary>
    private const string StartFile = "start";

    private readonly GameAnswers answers = new(services);
    private readonly Gallery gallery = new(services);

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet(ServerPaths.Start, Greet);
        routes.MapPut(ServerPaths.Game, AnswerGame);
        routes.MapGet(ArchiveNames.Folder + "{name}", SendArchive);
        routes.MapGet(ServerPaths.Pictures + "{name}", context => Send(context, services.Files.Picture(NameIn(context))));
        routes.MapGet(ServerPaths.List, context => Send(context, List()));
        routes.MapGet(ServerPaths.Milestones, context => Send(context, services.Database.Run(database => Wishes.Plans(database, services.Files))));
        routes.MapGet(ServerPaths.Suggestions, context => Send(context, services.Database.Run(Wishes.Suggestions)));
        routes.MapPost(ServerPaths.Errors, KeepError);
        routes.MapPost(GalleryWords.Publish, Publish);
        routes.MapPost(GalleryWords.Design, async context => await Send(context, gallery.Load(await ReadForm(context))));
        routes.MapPost(GalleryWords.Command, async context => await Send(context, gallery.Answer(await ReadForm(context))));
        routes.MapGet(GalleryWords.Thumbs + "{folder}/{name}", context => Send(context, gallery.Thumb(NameIn(context))));
        routes.MapGet(GalleryWords.Shots + "{folder}/{name}", context => Send(context, gallery.Shot(NameIn(context))));
        // Counted by nobody: answered and forgotten.
        routes.MapGet(ServerPaths.Usage, context => Send(context, IsSigned(context) ? "" : null));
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
        if (context.Request.ContentLength is not <= LongestQuestion)
        {
            await Send(context, AnswerCode.Rejection + "The question is too long.");
            return;
        }
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        await Send(context, answers.Answer(body.ToArray()));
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
        IFormCollection form = await context.Request.ReadFormAsync(context.RequestAborted);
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
        GalleryForm form = await ReadForm(context);
        byte[] thumb = await File(GalleryWords.Thumb), shot = await File(GalleryWords.Shot), job = await File(GalleryWords.Job);
        await Send(context, gallery.Publish(form, thumb, shot, job));

        async Task<byte[]> File(string name)
        {
            if (context.Request.Form.Files.GetFile(name) is not { } file) return [];
            var bytes = new MemoryStream();
            await file.CopyToAsync(bytes, context.RequestAborted);
            return bytes.ToArray();
        }
    }

    private static async Task<GalleryForm> ReadForm(HttpContext context)
    {
        IFormCollection form = await context.Request.ReadFormAsync(context.RequestAborted);
        return new([.. form.Select(static field => KeyValuePair.Create(field.Key, field.Value.ToString()))]);
    }

    private bool IsSigned(HttpContext context)
    {
        string query = context.Request.QueryString.Value ?? "";
        int end = query.LastIndexOf(ServerPaths.AndSignature, StringComparison.Ordinal);
        if (end <= 0) return false;
        string right = SignedQuery.SignatureOf(query[1..end], services.Database.Keys.SigningText);
        return SignedQuery.AreSame(query.AsSpan(end + ServerPaths.AndSignature.Length), right);
    }

    private static string NameIn(HttpContext context) => (string)context.Request.RouteValues["name"]!;

    private static Task Send(HttpContext context, string? text) => Send(context, text == null ? null : Encoding.UTF8.GetBytes(text));

    /// <summary>Null is what isn't there, or not for everybody.</summary>
    private static Task Send(HttpContext context, byte[]? bytes)
    {
        if (bytes == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return Task.CompletedTask;
        }
        context.Response.ContentLength = bytes.Length;
        return context.Response.Body.WriteAsync(bytes).AsTask();
    }
}
