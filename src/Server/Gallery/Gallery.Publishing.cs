using Lockwork.Engine.Graphics;

namespace Lockwork.Server;

// Designs come from players: only what the game itself would open, and real pictures, are passed on to others.
internal sealed partial class Gallery
{
    private const int Day = 24 * 60 * 60, MostADay = 20, LongestName = 40, JpegQuality = 95;

    /// <summary>Takes the place of an earlier design only when that is the player's own.</summary>
    /// <param name="job">Packed.</param>
    public string Publish(GalleryForm form, byte[] thumb, byte[] shot, byte[] job)
    {
        int zones = CountZones(job);
        byte[]? small = Redraw(thumb, GalleryWords.ThumbSize, GalleryWords.ThumbSize);
        byte[]? large = Redraw(shot, GalleryWords.ShotWidth, GalleryWords.ShotHeight);
        return services.Database.Run(database =>
        {
            if (form.LanguageOfSigner(database) is not { } language) return Sentence.NotSignedIn.English;
            if (zones < 1 || small == null || large == null) return Sentence.BadDesign.In(language);
            if (services.Files.Catalogue.Find(form[GalleryWords.Model]) is not { } item) return Sentence.NoSuchItem.In(language);
            long now = services.Clock.GetUtcNow().ToUnixTimeSeconds();
            long today = database.Number("SELECT count(*) FROM design WHERE account = $1 AND at > $2", form.Player, now - Day);
            if (today >= MostADay) return Sentence.TooMany.In(language);
            long id = Store(database, [form.Id, form.Player, item.Id, NameOf(form), zones, job, small, large, now]);
            return $"{GalleryWords.Published}\n{GalleryWords.Id}={Pairs.Text(id)}";
        });
    }

    private static long Store(Query database, ReadOnlySpan<object?> design)
    {
        long old = database.Number(
            """
            UPDATE design SET name = $4, zones = $5, job = $6, thumb = $7, shot = $8, at = $9
            WHERE id = $1 AND account = $2 AND item = $3 RETURNING id
            """, design);
        return old > 0 ? old : database.Number(
            """
            INSERT INTO design (account, item, name, zones, job, thumb, shot, at)
            VALUES ($2, $3, $4, $5, $6, $7, $8, $9) RETURNING id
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
        return name[..Math.Min(name.Length, LongestName)];
    }
}
