using Lockwork.Content.Fonts;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>
/// Fonts with the letters of China and Japan, for texts that a server sends in these languages. Their typeface belongs
/// to the system: where it isn't installed, there is no such archive.
/// </summary>
internal static class LetterArchive
{
    private const string FontFolder = "/usr/share/fonts", Typeface = "DroidSansFallbackFull.ttf";

    /// <summary>From here on a page of double density would be larger than some graphics cards take; the plain one does.</summary>
    private const int FirstSingle = 20;

    /// <summary>Draws them where that hasn't been done. Slow: it is begun early, beside other slow things.</summary>
    /// <returns>Where they lie; null without the typeface.</returns>
    public static OutputFolder? Make(OutputFolder folder)
    {
        string? file = Directory.Exists(FontFolder) ? Directory.EnumerateFiles(FontFolder, Typeface, SearchOption.AllDirectories).FirstOrDefault() : null;
        if (file == null) return null;
        return folder.Keep("letters", Sources.Digest("Fonts", "Archives/LetterArchive.cs", "../Game/Foundation/Shared/AlternateFonts.cs", file), made => Draw(made, file));
    }

    public static IEnumerable<(string Name, ArchiveFile Archive)> Fill(OutputFolder folder)
    {
        if (Make(folder) is not { } made) yield break;
        var archive = new ArchiveFile(ArchiveNames.LetterFolder);
        foreach ((FontFace face, int density) in Pages())
            foreach (string ending in (string[])[".txt", ".png"])
                archive.Add(PathOf(face, density) + ending, made.Read(PathOf(face, density) + ending));
        yield return (ArchiveNames.Letters, archive);
    }

    private static void Draw(OutputFolder folder, string file)
    {
        using SKTypeface typeface = SKTypeface.FromFile(file);
        Parallel.ForEach(Pages(), page =>
        {
            FontStyle style = page.Face.Size > AlternateFonts.Text.Size ? FontStyle.SemiBold : FontStyle.Regular;
            (string description, byte[] picture) = new BitmapFontWriter(page.Face, style, page.Density, typeface).Make();
            folder.Write(PathOf(page.Face, page.Density) + ".txt", description);
            folder.Write(PathOf(page.Face, page.Density) + ".png", picture);
        });
    }

    private static IEnumerable<(FontFace Face, int Density)> Pages() =>
        from face in AlternateFonts.All
        from density in (int[])[2, 1]
        where density == 1 || face.Size < FirstSingle
        select (face, density);

    private static string PathOf(FontFace face, int density) => $"{(density == 2 ? AssetNames.DoublePrefix : "")}{AssetNames.FontFolder}/{face.Name}";
}
