/*
 * Packs finished items, places, music and texts into what the server sends, and writes it all
 * below one folder. Write goes in steps: it decodes the places, then fills, packs and writes the
 * archives in parallel, then the models, and last the item list, the news and its pictures. The
 * other methods build archives and leave packing to Write, except WriteModel, which packs its own.
 * Several threads read the same items and places at once, so nothing called from here may change
 * them.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Lockwork.Content.Decals;
using Lockwork.Content.Music;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Archives;

/// <summary>All that the game's server sends, as resources/server. Made last: it packs what the others have made.</summary>
internal static class ServerFiles
{
    private const string Folder = "server/";

    public static void Write(OutputFolder folder, CatalogueItem[] items)
    {
        RangePlace[] places = RangePlace.All(folder);
        // Each entry is a function, so that nothing is built before a thread takes it up; one may
        // yield several archives, as Music does.
        Func<IEnumerable<(string Name, ArchiveFile Archive)>>[] archives =
        [
            () => [(ArchiveNames.Catalogue, CatalogueArchive.Fill(items, places))], () => [(ArchiveNames.Atlas, CatalogueArchive.FillAtlas(items, places))],
            PaintArchives.Fill, () => PageArchives.Fill(items), () => Music(folder), () => LetterArchive.Fill(folder),
            () => [(ArchiveNames.Configuration, Configuration(items))], () => [(ArchiveNames.Language, Language())],
        ];
        // NoBuffering hands the functions out one at a time, so that none waits in a chunk behind
        // a slow one. An exception in here reaches the caller within an AggregateException, before
        // any model is written.
        Parallel.ForEach(Partitioner.Create(archives, EnumerablePartitionerOptions.NoBuffering), fill => Parallel.ForEach(fill(), made =>
        {
            // The game tells archives apart by their bare names.
            if (items.Any(item => item.Key == made.Name)) throw new InvalidDataException($"{made.Name} is the name of an archive, and can't be an item's key.");
            folder.Write($"{Folder}archives/{made.Name}{ArchiveNames.Extension}", made.Archive.Pack());
        }));
        Parallel.ForEach(items, item => WriteModel(folder, item));
        folder.Write(Folder + "items.txt", ItemFacts.Write(Encoding.UTF8.GetString(ShippedTexts.Read(Folder + "items.txt")), items, places));
        folder.Write(Folder + "news.txt", ItemFacts.News(items));
        NewsPictures.Write(folder, Folder + "pictures/", items);
    }

    /// <summary>
    /// Keys have to be unique: the paths hold nothing else of the item, so two items with one key
    /// would go to the same files.
    /// </summary>
    private static void WriteModel(OutputFolder folder, CatalogueItem item)
    {
        var archive = new ArchiveFile();
        archive.Add(item.Key + ".glb", item.Files.Model);
        archive.Add($"{item.Key}{ModelNames.EdgesSuffix}.bytes", item.Files.Edges);
        archive.Add($"{item.Key}{ModelNames.StretchedSuffix}.txt", item.Files.Stretched);
        string path = $"{Folder}models/{item.Key}";
        folder.Write(path + ArchiveNames.Extension, archive.Pack());
        folder.Write($"{path}{ModelNames.RowsSuffix}.txt", item.Files.Rows);
        folder.Write($"{path}{ModelNames.DescriptionSuffix}.txt", item.Files.Description);
    }

    /// <summary>The pictures beside the first windows, each with a title and a caption, whose texts are called like it.</summary>
    private static ArchiveFile Configuration(CatalogueItem[] items)
    {
        var archive = new ArchiveFile(ArchiveNames.ConfigurationFolder);
        var list = new StringBuilder();
        foreach ((string name, SKBitmap picture) in Invitations.Take(items))
        {
            // For a picture named a, the line is: start_a a "start_a_caption".
            list.Append(CultureInfo.InvariantCulture, $"start_{name} {name} \"start_{name}_caption\"\n");
            archive.AddBoth(ArchiveNames.ConfigurationPicturePrefix + name, picture);
        }
        archive.Add(ArchiveNames.ConfigurationPictures + ".txt", list.ToString());
        return archive;
    }

    /// <summary>All pieces together, and each by itself for whoever wants only that.</summary>
    private static IEnumerable<(string Name, ArchiveFile Archive)> Music(OutputFolder folder)
    {
        (string Name, byte[] Bytes)[] pieces = [.. MusicFiles.Read(folder)];
        var all = new ArchiveFile();
        foreach ((string name, byte[] bytes) in pieces) all.Add(name, bytes);
        yield return (ArchiveNames.Music, all);
        // Archives count from 1, pieces from 0: with MusicArchives at 4, archives 1 to 3 hold
        // pieces 0 to 2. Fewer than MusicArchives - 1 pieces make the index run out of range.
        for (int i = 1; i < ArchiveNames.MusicArchives; i++)
        {
            var one = new ArchiveFile();
            one.Add(ArchiveNames.FirstTrack + ".wav", pieces[i - 1].Bytes);
            yield return (string.Create(CultureInfo.InvariantCulture, $"{ArchiveNames.Music}{i}"), one);
        }
    }

    /// <summary>The shipped texts once more: a server with newer ones needs no newer game.</summary>
    private static ArchiveFile Language()
    {
        var archive = new ArchiveFile(ArchiveNames.LanguageFolder);
        foreach ((string name, byte[] bytes) in ShippedTexts.Languages()) archive.Add(name, bytes);
        return archive;
    }
}
