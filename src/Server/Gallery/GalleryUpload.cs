using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Lockwork.Server;

/// <summary>A form with files behind its fields, as the game publishes a design. Files are read once somebody wants them.</summary>
internal sealed class GalleryUpload
{
    /// <summary>The game sends seven fields and three files: two small pictures and a packed design.</summary>
    private const int MostFields = 16, MostFiles = 3, LongestFile = 1 << 20;

    /// <summary>In bytes; the design's name may be the longest.</summary>
    private const int LongestField = 256;

    private readonly MultipartReader reader;
    private readonly List<KeyValuePair<string, string>> fields = [];
    private MultipartSection? firstFile;

    private GalleryUpload(string boundary, Stream body) => reader = new(boundary, body) { BodyLengthLimit = LongestFile };

    public GalleryForm Form => new(fields);

    /// <summary>Throws when it is no such form, here and below.</summary>
    public static async Task<GalleryUpload> Begin(string? type, Stream body, CancellationToken end)
    {
        string boundary = MediaTypeHeaderValue.TryParse(type, out var known) ? HeaderUtilities.RemoveQuotes(known.Boundary).ToString() : "";
        if (boundary.Length == 0) throw new InvalidDataException("A form without files");
        var upload = new GalleryUpload(boundary, body);
        await upload.ReadFields(end);
        return upload;
    }

    public async Task<Dictionary<string, byte[]>> ReadFiles(CancellationToken end)
    {
        Dictionary<string, byte[]> files = [];
        for (MultipartSection? part = firstFile; part != null && files.Count < MostFiles; part = await reader.ReadNextSectionAsync(end))
        {
            using var bytes = new MemoryStream();
            await part.Body.CopyToAsync(bytes, end);
            files[NameOf(part, out _)] = bytes.ToArray();
        }
        return files;
    }

    private async Task ReadFields(CancellationToken end)
    {
        byte[] text = new byte[LongestField + 1];
        while (await reader.ReadNextSectionAsync(end) is { } part)
        {
            string name = NameOf(part, out bool isFile);
            if (isFile)
            {
                firstFile = part;
                return;
            }
            int length = await part.Body.ReadAtLeastAsync(text, text.Length, throwOnEndOfStream: false, end);
            if (length > LongestField || fields.Count == MostFields) throw new InvalidDataException("A form with too much in it");
            fields.Add(new(name, System.Text.Encoding.UTF8.GetString(text, 0, length)));
        }
    }

    private static string NameOf(MultipartSection part, out bool isFile)
    {
        ContentDispositionHeaderValue.TryParse(part.ContentDisposition, out var what);
        isFile = what?.IsFileDisposition() == true;
        return HeaderUtilities.RemoveQuotes(what?.Name ?? "").ToString();
    }
}
