using System.Text.RegularExpressions;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Widgets;

/// <summary>A catalogue whose firearms are a few lines of text each, without pictures.</summary>
internal static class SmallCatalogue
{
    private const string Folder = "assets/catalogue/";

    /// <summary>A ';' with a blank behind it belongs to the value.</summary>
    private static readonly Regex LineEnd = new(";(?! )");

    /// <param name="items">The key, and lines of its text. Where those say nothing, ids count up and the key is the name.</param>
    public static AssetArchive Of(params (string Key, string Lines)[] items) => OnMap("", items);

    /// <param name="map">A line for each item that has its own place: id, column, row, and the ids that lines lead to.</param>
    public static AssetArchive OnMap(string map, params (string Key, string Lines)[] items)
    {
        byte[] page = Archives.Picture(8, 8, Color.White);
        var files = new List<(string, byte[])> { (Folder + "map.txt", Archives.Text(map)) };
        foreach (string atlas in (ReadOnlySpan<string>)["newest", "icons", "small", "header", "items", "cards"])
        {
            files.Add(($"{Folder}{atlas}0.png", page));
            files.Add(($"{Folder}{atlas}.txt", Archives.Text("")));
        }
        for (int i = 0; i < items.Length; i++)
        {
            string key = items[i].Key, usual = $"id = {i + 1}\nname = {key}\ncaption = {key}\nyear = 1950\ndesc = One of many.\ngroups = model/firearms\npicture = pistol\n";
            files.Add(($"{Folder}info/{key}.txt", Archives.Text($"{LineEnd.Replace(items[i].Lines, "\n")}\n{usual}")));
        }
        return Archives.Of([.. files]);
    }
}
