using Lockwork.Engine.Graphics;

namespace Lockwork.Server;

// Designs come from players: only what the game itself would open, and real pictures, are passed on to others.
internal sealed partial class Gallery
{
    private const int Day = 24 * 60 * 60, MostADay = 20, JpegQuality = 95;

    /// <summary>Takes the place of an earlier design only when that is the player's own.</summary>
    /// <param name="readFiles">Two pictures and the packed job, by their names. Nobody reads what comes from strangers.</param>
    public async Task<string> Publish(GalleryForm form, Func<CancellationToken, Task<Dictionary<string, byte[]>>> readFiles, CancellationToken end)
    {
        if (services.Database.Run(database => WhyNot(database, form, out _)) is { } stranger) return stranger;
        Dictionary<string, byte[]> files = await readFiles(end);
        (int zones, byte[]? small, byte[]? large) = await services.SlowWork.Run(() => (
            CountZones(File(GalleryWords.Job)),
            Redraw(File(GalleryWords.Thumb), GalleryWords.ThumbSize, GalleryWords.ThumbSize),
            Redraw(File(GalleryWords.Shot), GalleryWords.ShotWidth, GalleryWords.ShotHeight)), end);
        return services.Database.Run(database =>
        {
            if (WhyNot(database, form, out string language) is { } refusal) return refusal;
            if (zones < 1 || small == null || large == null) return Sentence.BadDesign.In(language);
            int item = services.Files.Catalogue.Find(form[GalleryWords.Model])!.Id;
            long id = Store(database, [form.Id, form.Player, item, NameOf(form), zones, File(GalleryWords.Job), small, large, Now]);
            return $"{GalleryWords.Published}\n{GalleryWords.Id}={Pairs.Text(id)}";
        });

        byte[] File(string name) => files.GetValueOrDefault(name, []);
    }

    private long Now => services.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Null for who may publish a design of this firearm now.</summary>
    private string? WhyNot(Query database, GalleryForm form, out string language)
    {
        string? ofSigner = form.LanguageOfSigner(database);
        language = ofSigner ?? "";
        if (ofSigner == null) return Sentence.NotSignedIn.English;
        if (services.Files.Catalogue.Find(form[GalleryWords.Model]) == null) return Sentence.NoSuchItem.In(language);
        if (!services.Database.HasRoom()) return Sentence.NoRoom.In(language);
        long today = database.Number("SELECT count(*) FROM design WHERE account = $1 AND at > $2", form.Player, Now - Day);
        return today >= MostADay ? Sentence.TooMany.In(language) : null;
    }

    private static long Store(Query database, ReadOnlySpan<object?> design)
    {
        long old = database.Number(
            """
            UPDATE design SET name = $4, zones = $5, job = $6, thumb = $7, shot = $8, at = $9
            WHERE id = $1 AND account = $2 AND item = $3 RETURNING id
            """, design);
        return old > 0 ? old : database.Number(
            $"""
            INSERT INTO design (id, account, item, name, zones, job, thumb, shot, at)
            VALUES ({Schema.NextId("design")}, $2, $3, $4, $5, $6, $7, $8, $9) RETURNING id
            """, design);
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

    /// <summary>From its pixels alone, so that nothing hides in the file.</summary>
    private static byte[]? Redraw(byte[] file, int width, int height)
    {
        using Texture? picture = Texture.Decode(file, mostPixels: width * height);
        return picture != null && picture.Width == width && picture.Height == height ? picture.EncodeJpeg(JpegQuality) : null;
    }

    private static string NameOf(GalleryForm form)
    {
        string name = form[GalleryWords.Name].Replace('|', ' ').ReplaceLineEndings(" ").Trim();
        return name[..Math.Min(name.Length, GalleryWords.LongestName)];
    }
}
