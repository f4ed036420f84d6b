using Lockwork.Content.Models;

namespace Lockwork.Content.Archives;

/// <summary>One firearm of the catalogue.</summary>
internal sealed class CatalogueItem(FirearmModel model, FirearmFiles files, ItemPictures pictures) : MapItem(model.Key, model.Written(InfoFile))
{
    private const string InfoFile = "info.txt";

    public FirearmFiles Files => files;
    public ItemPictures Pictures => pictures;

    /// <summary>Texts about how it works and how it comes apart, each in the languages in which it is written.</summary>
    public IEnumerable<(string Topic, string Language, string Text)> PageTexts =>
        from name in model.Texts
        let parts = name.Split('.')
        where PageArchives.Topics.ContainsKey(parts[0])
        select (parts[0], parts[1], model.Read(name));

    /// <summary>In the order of their ids.</summary>
    public static CatalogueItem[] ReadAll(OutputFolder made) =>
    [
        .. from model in ModelFiles.All.AsParallel()
           let files = FirearmFiles.Read(made, model.Key)
           let item = new CatalogueItem(model, files, new ItemPictures(made, model.Key, files))
           orderby item.Id
           select item,
    ];
}
