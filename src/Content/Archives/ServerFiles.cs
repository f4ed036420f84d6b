using Lockwork.Content.Models;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Archives;

/// <summary>All that the game's server sends, as resources/server. Made last: it packs what the others have made.</summary>
public static class ServerFiles
{
    public const string Folder = "server/";

    public static void Write(OutputFolder folder)
    {
        CatalogueItem[] items = CatalogueItem.ReadAll();
        Archive(ArchiveNames.Configuration, Configuration());
        Archive(ArchiveNames.Language, Language());
        var pictures = items.AsParallel().ToDictionary(item => item.Key, item => new ItemPictures(folder.Read($"{ModelNames.Folder}{ModelNames.ServicePistol}.glb")));
        Archive(ArchiveNames.Catalogue, CatalogueArchive.Fill(items, pictures));
        Archive(ArchiveNames.Atlas, CatalogueArchive.FillAtlas(items, pictures));
        foreach (CatalogueItem item in items) WriteModel(folder, item.Key);

        void Archive(string name, ArchiveFile archive) => folder.Write($"{Folder}archives/{name}{ArchiveNames.Extension}", archive.Pack());
    }

    private static void WriteModel(OutputFolder folder, string key)
    {
        // Until a firearm is modelled, it opens the service pistol.
        string model = ModelNames.Folder + (Array.Exists(ModelFiles.All, made => made.Key == key) ? key : ModelNames.ServicePistol);
        var archive = new ArchiveFile();
        foreach (string ending in (ReadOnlySpan<string>)[".glb", ModelNames.EdgesSuffix + ".bytes", ModelNames.StretchedSuffix + ".txt"])
            archive.Add(key + ending, folder.Read(model + ending));
        folder.Write($"{Folder}models/{key}{ArchiveNames.Extension}", archive.Pack());
        foreach (string suffix in (ReadOnlySpan<string>)[ModelNames.RowsSuffix, ModelNames.DescriptionSuffix])
            folder.Write($"{Folder}models/{key}{suffix}.txt", folder.Read($"{model}{suffix}.txt"));
    }

    private static ArchiveFile Configuration()
    {
        var archive = new ArchiveFile(ArchiveNames.ConfigurationFolder);
        archive.Add("pictures.txt", "");
        return archive;
    }

    /// <summary>The shipped texts once more: a server with newer ones needs no newer game.</summary>
    private static ArchiveFile Language()
    {
        var archive = new ArchiveFile(ArchiveNames.LanguageFolder);
        foreach ((string name, byte[] bytes) in ShippedTexts.Languages()) archive.Add(name, bytes);
        return archive;
    }
}
