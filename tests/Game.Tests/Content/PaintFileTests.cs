/*
 * Checks that the paint manifest, the sheets of small pictures and the archives of large ones
 * agree, group by group. A list's name joined to its group's name leads to both the sheet and the
 * archive. Each large picture is then measured, and patterns also go through Tiles, which compares
 * their opposite edges.
 */
using System.Text.Json;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Content;

/// <summary>What the server sends to paint with.</summary>
public sealed class PaintFileTests
{
    [Fact]
    public void The_list_the_small_pictures_and_the_archives_name_the_same()
    {
        AssetArchive sheets = Load(ArchiveNames.Image);
        using JsonDocument manifest = JsonDocument.Parse(sheets.Text(PaintNames.Manifest)!);
        var counts = new Dictionary<string, int>();
        foreach (JsonProperty list in manifest.RootElement.EnumerateObject())
            foreach (JsonProperty group in list.Value.GetProperty(PaintNames.Groups).EnumerateObject())
            {
                string name = $"{list.Name}_{group.Name}";
                string[] items = [.. group.Value.GetProperty(PaintNames.Items).EnumerateArray().Select(static item => Path.GetFileNameWithoutExtension(item.GetProperty(PaintNames.ItemName).GetString()!))];
                Assert.Distinct(items);
                Texture sheet = sheets.Texture(name)!;
                // A sheet is a grid of whole cells, 64 pixels each way: one of 512 by 256 has room
                // for 8 * 4 = 32 pictures.
                Assert.True(sheet.Width / 64 * (sheet.Height / 64) >= items.Length, $"{name} has no room for {items.Length} pictures.");
                AssetArchive pictures = Load(name);
                Assert.Equal(items.Order(), pictures.AssetNames.Select(static file => Path.GetFileNameWithoutExtension(file)).Order());
                foreach (string item in items)
                {
                    using Texture picture = pictures.OwnTexture(item)!;
                    Assert.Equal((512, 512), (picture.Width, picture.Height));
                    if (list.Name == PaintNames.Patterns) Tiles(picture, $"{name}/{item}");
                }
                if (group.Name is not ("digits" or "letters")) counts[list.Name] = counts.GetValueOrDefault(list.Name) + items.Length;
            }
        Assert.True(counts[PaintNames.Decals] >= 60 && counts[PaintNames.Patterns] >= 28, string.Join(", ", counts));
    }

    /// <summary>From one edge to the other the picture changes no more than between neighbours within.</summary>
    private static void Tiles(Texture picture, string name)
    {
        const int side = 512;
        foreach (bool upright in (bool[])[true, false])
        {
            // The last line is set beside the first, as when the picture repeats. The added 1
            // gives an even picture, where within is 0, some room.
            double across = Difference(side - 1, 0, upright), within = 0;
            // Some patterns are rough in places: the roughest line within counts.
            for (int i = 0; i + 1 < side; i++) within = Math.Max(within, Difference(i, i + 1, upright));
            Assert.True(across <= within * 1.1 + 1, $"{name} has a seam: {across:0.0} where {within:0.0} is the most within.");
        }

        // Mean difference per colour channel, from 0 to 255, between two columns if upright, else
        // two rows. If one channel of three differs by 30 all along, that is 30 * 512 / 1536 = 10.
        double Difference(int one, int other, bool upright)
        {
            long sum = 0;
            for (int i = 0; i < side; i++)
            {
                uint a = upright ? picture.GetPixel(one, i) : picture.GetPixel(i, one), b = upright ? picture.GetPixel(other, i) : picture.GetPixel(i, other);
                // The cast to int comes before the subtraction, which would wrap round in uint;
                // the highest byte is left out.
                for (int shift = 0; shift < 24; shift += 8) sum += Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255));
            }
            return sum / (3.0 * side);
        }
    }

    private static AssetArchive Load(string name) =>
        AssetArchive.Load(File.ReadAllBytes($"{AppContext.BaseDirectory}resources/server/archives/{name}{ArchiveNames.Extension}")).Result!;
}
