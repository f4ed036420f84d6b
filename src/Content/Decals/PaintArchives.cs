/*
 * Draws every decal and pattern and packs them for download. Fill turns both kinds into Group
 * records with one way of drawing, a function from side to bitmap, so the rest need not tell them
 * apart. For each group, Pictures makes the archive of large pictures and Sheet makes two pages of
 * small ones. The pages and the manifest go into one shared archive, which Fill hands out last.
 */
using System.Text.Json.Nodes;
using Lockwork.Content.Archives;
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Decals;

/// <summary>
/// What the paint workshop downloads: one archive with the list of all pictures and a sheet of small ones for each
/// group, and one archive a group with the pictures themselves.
/// </summary>
internal static class PaintArchives
{
    private const int Cell = 64, PictureSide = 512, Version = 1;

    private sealed record Group(string List, string Name, (string Name, Func<int, SKBitmap> Draw)[] Items);

    /// <summary>
    /// Nothing is drawn until the result is enumerated. The archive with the sheets is filled along
    /// the way and comes last, so a caller must read to the end.
    /// </summary>
    public static IEnumerable<(string Name, ArchiveFile Archive)> Fill()
    {
        Group[] groups =
        [
            .. DecalGroups.All.Select(group => new Group(PaintNames.Decals, group.Group,
                [.. group.Decals.Select(decal => (decal.Name, (Func<int, SKBitmap>)decal.Draw))])),
            .. Patterns.All.Select(group => new Group(PaintNames.Patterns, group.Group,
                [.. group.Patterns.Select(pattern => (pattern.Name, (Func<int, SKBitmap>)(side => Scaled(Patterns.Draw(pattern.Name, pattern.Draw), side))))])),
        ];
        var sheets = new ArchiveFile();
        sheets.Add(PaintNames.Manifest + ".txt", Manifest(groups).ToJsonString());
        (ArchiveFile Pictures, SKBitmap Half, SKBitmap Double)[] made =
            [.. groups.AsParallel().AsOrdered().Select(group => (Pictures(group), Sheet(group, Cell), Sheet(group, 2 * Cell)))];
        for (int i = 0; i < groups.Length; i++)
        {
            string name = $"{groups[i].List}_{groups[i].Name}";
            sheets.AddPicture(name, made[i].Half);
            sheets.AddPicture(name + AssetNames.DoubleSuffix, made[i].Double);
            yield return (name, made[i].Pictures);
        }
        yield return (ArchiveNames.Image, sheets);
    }

    private static JsonObject Manifest(Group[] groups)
    {
        var lists = new JsonObject();
        foreach (IGrouping<string, Group> list in groups.GroupBy(group => group.List))
        {
            var members = new JsonObject();
            foreach (Group group in list)
            {
                // Items stand in the same order as in Sheet, so an item's index gives its cell
                // there.
                JsonNode[] items = [.. group.Items.Select(item => new JsonObject { [PaintNames.ItemName] = item.Name + ".png" })];
                members[group.Name] = new JsonObject { [PaintNames.Version] = Version, [PaintNames.Items] = new JsonArray(items) };
            }
            lists[list.Key] = new JsonObject { [PaintNames.Groups] = members };
        }
        return lists;
    }

    private static ArchiveFile Pictures(Group group)
    {
        var archive = new ArchiveFile();
        foreach ((string name, Func<int, SKBitmap> draw) in group.Items)
        {
            using SKBitmap picture = draw(PictureSide);
            // The bitmap is disposed after each round, so the archive must be done with it when
            // AddPicture returns.
            archive.AddPicture(name, picture);
        }
        return archive;
    }

    /// <summary>In the order of the list, on a page whose sides are powers of two.</summary>
    private static SKBitmap Sheet(Group group, int cell)
    {
        // Ten items go from 4 x 1 over 4 x 2 to 4 x 4; seventeen need 8 x 4. The sides stay powers
        // of two only if cell is one.
        int columns = 4, rows = 1;
        while (columns * rows < group.Items.Length)
            if (rows < columns) rows *= 2;
            else columns *= 2;
        var page = new SKBitmap(new SKImageInfo(columns * cell, rows * cell, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        canvas.Clear(SKColors.Transparent);
        for (int i = 0; i < group.Items.Length; i++)
        {
            using SKBitmap picture = group.Items[i].Draw(cell);
            canvas.DrawBitmap(picture, i % columns * cell, i / columns * cell, SKSamplingOptions.Default);
        }
        return page;
    }

    private static SKBitmap Scaled(SKBitmap picture, int side)
    {
        if (picture.Width == side) return picture;
        // The large bitmap is given up here, so the caller owns just the one it gets back. Mipmaps
        // average the pixels that a plain linear filter would skip when 512 shrinks to 64.
        using (picture) return picture.Resize(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
