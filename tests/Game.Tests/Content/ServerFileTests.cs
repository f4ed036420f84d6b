/*
 * Opens the shipped server files and checks that catalogue, map, prices, pictures, texts, music
 * and models fit together. The keys found in the catalogue drive much of it: IsPlace parts them
 * into places and firearms, and Items hands the firearms to the theories, which run once for each
 * key. Values reads a key's settings, whose id leads on to the map and to the archive with its
 * page.
 */
using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Lockwork.Engine.Assets;
using SkiaSharp;

namespace Lockwork.Game.Tests.Content;

/// <summary>What the server sends is read here as the game reads it.</summary>
public class ServerFileTests
{
    /// <summary>
    /// Static fields are set in the order they stand in: the catalogue needs the folder, and the
    /// keys need the catalogue.
    /// </summary>
    private static readonly string folder = Path.Combine(Shipped.Folder, "server");
    private static readonly ArchiveIndex catalogue = Open(ArchiveNames.Catalogue, ArchiveNames.CatalogueFolder);

    private static readonly string[] keys = [.. catalogue.Archive.AssetNames
        .Where(name => name.Contains("/" + CatalogueNames.InfoPrefix)).Select(name => Path.GetFileNameWithoutExtension(name))];

    /// <summary>Firearms; what else is on the map leads to a level.</summary>
    public static TheoryData<string> Items => [.. keys.Where(key => !IsPlace(key))];

    [Fact]
    public void Archives_are_the_same_whenever_they_are_made()
    {
        foreach (string path in Directory.EnumerateFiles(folder, "*.zip", SearchOption.AllDirectories))
        {
            using ZipArchive archive = ZipFile.OpenRead(path);
            // Zip entries carry no time zone. DateTime drops the offset added on reading, so the
            // check comes out alike in any zone.
            Assert.All(archive.Entries, entry => Assert.Equal(new DateTime(2026, 1, 1), entry.LastWriteTime.DateTime));
        }
    }

    [Fact]
    public void The_first_pistol_and_the_map_s_home_are_there()
    {
        Assert.Contains("pocket_pistol", keys);
        Assert.Contains("service_pistol", keys);
        string[] cells = [.. catalogue.LoadTextAsset(CatalogueNames.Map)!.Split('\n').Select(line => line.Split(' ')[0])];
        // The first word of each map line is an id. Both lists are sorted as text and keep
        // repeats, so a missing id, a double one or an empty last line fails.
        Assert.Equal([.. keys.Select(key => Values(key)["id"]).Order()], cells.Order());
    }

    /// <summary>A builder that gets another name would take its firearm away from all who have it.</summary>
    [Fact]
    public void What_players_own_keeps_its_key_and_its_id() => Assert.All(
        (string[])["pocket_pistol", "revolver", "pump_shotgun", "bolt_rifle", "submachine_gun", "service_pistol", "assault_rifle", "machine_gun", "indoor_hall"],
        (key, i) => Assert.Equal($"{key} {i + 1}", $"{key} {Values(key)["id"]}"));

    [Fact]
    public void Music_can_be_played_and_ends_in_silence()
    {
        AssetArchive music = Load(ArchiveNames.Music);
        Assert.Equal([ArchiveNames.FirstTrack + ".wav", "2.wav"], music.AssetNames);
        foreach (string track in music.AssetNames)
        {
            Assert.True(music.Clip(Path.GetFileNameWithoutExtension(track)) is { Length: > 30 }, track);
            // The samples begin after the 44 bytes of a plain WAV header.
            ReadOnlySpan<short> samples = MemoryMarshal.Cast<byte, short>(music.Bytes(track)!.AsSpan(44));
            // The loudest sample must lie between about 24 and 61 percent of full height. The cast
            // to int is needed, as Math.Abs throws for the lowest short.
            Assert.InRange(samples.ToArray().Max(sample => Math.Abs((int)sample)), 8000, 20000);
            Assert.True(Math.Abs((int)samples[0]) < 50 && Math.Abs((int)samples[^1]) < 50, $"{track} clicks at its ends");
        }
    }

    [Fact]
    public void Places_to_shoot_at_have_their_pictures_and_a_level()
    {
        string prices = File.ReadAllText(Path.Combine(folder, "items.txt"));
        string[] places = [.. keys.Where(IsPlace)];
        Assert.Equal(["indoor_hall"], places);
        foreach (string place in places)
        {
            Dictionary<string, string> values = Values(place);
            Assert.All(values.Keys.Where(name => name is "name" or "caption" or "desc" or "desc2" || Regex.IsMatch(name, @"^stat\d$")), name => Assert.Contains(name + ".ru", values.Keys));
            // Finds the level within the braces of this place: [^}]* can't run on into the next
            // block. Without a match the name is empty and Load looks for a file called just
            // ".zip".
            string level = Regex.Match(prices, $@"{place} {{[^}}]*level = (\w+)").Groups[1].Value;
            AssetArchive archive = Load(level);
            // The scene is called after the level without its last part: range01_std must hold
            // range01.scene and no other.
            Assert.Equal([level[..level.LastIndexOf('_')] + ".scene"], archive.ScenePaths);
            foreach (string picture in (string[])[CatalogueNames.ThumbnailPrefix + CatalogueNames.RangePrefix + place, CatalogueNames.PagePrefix + CatalogueNames.RangePrefix + place + CatalogueNames.MainSuffix])
                Assert.True(catalogue.Archive.AssetNames.Any(name => name.Contains($"/{picture}.")), picture);
        }
    }

    private static bool IsPlace(string key) => Values(key)["groups"] == ItemKeys.RangeGroup;

    [Theory, MemberData(nameof(Items))]
    public void An_item_has_all_its_texts_in_both_languages(string key)
    {
        Dictionary<string, string> values = Values(key);
        // Names such as stat1.ru begin with stat too, hence the check that passes over them.
        foreach (string name in values.Keys.Where(name => name is "name" or "caption" or "desc" or "desc2" || name.StartsWith("stat")).ToArray())
            if (!name.EndsWith(".ru")) Assert.Contains(name + ".ru", values.Keys);
        Assert.StartsWith("model/", values["groups"]);
        Assert.Contains(values["picture"], GridPage.Groups.Cells);
        Assert.Contains(values["nametext"], GridPage.Categories.Cells);
        // Of each group only the last step of its path needs an English text: "model/a; b/c" asks
        // for a and c.
        Assert.All(values["groups"].Split(';', StringSplitOptions.TrimEntries), group => Assert.Contains(group.Split('/')[^1], LanguageFileTests.English.Keys));
        Assert.All(values["calibre"].Split(','), cartridge => Assert.NotEqual(AMMO_TYPE.None, KR_Ammo.parse_type(cartridge)));
        Assert.DoesNotContain('{', string.Concat(values.Values));

        // Ten ids share a page archive, but the first has only nine: ids 1 to 9 are on page 001,
        // 10 to 19 on 002.
        AssetArchive page = Load($"{ArchiveNames.PagePrefix}{int.Parse(values["id"]) / 10 + 1:000}");
        foreach (string suffix in (string[])[CatalogueNames.FirstTextSuffix, CatalogueNames.SecondTextSuffix])
        foreach (string language in (string[])["", ".ru"])
            Assert.NotEmpty(page.Text(CatalogueNames.PageTextPrefix + key + suffix + language)!);
    }

    [Theory, MemberData(nameof(Items))]
    public void An_item_has_all_its_pictures(string key)
    {
        AssertSize(CatalogueNames.ThumbnailPrefix + key, 512, 512);
        AssertSize(CatalogueNames.PagePrefix + key + CatalogueNames.MainSuffix, 1024, 512);
        AssertSize(CatalogueNames.PagePrefix + key + CatalogueNames.SecondSuffix, 1024, 512);
        AssertSize(CatalogueNames.PagePrefix + key + CatalogueNames.SlidesSuffix, 1024, 1024);
        AssertSprite(CatalogueNames.Newest, key, 256, 128);
        AssertSprite(CatalogueNames.Items, key, 1024, 512);
        AssertSprite(CatalogueNames.Icons, key + CatalogueNames.IconSuffix, 64, 16);
        AssertSprite(CatalogueNames.Small, key, 128, 64);
        AssertSprite(CatalogueNames.Header, key, 400, 34);
    }

    /// <summary>The map draws frame, caption and badge around it.</summary>
    [Theory, MemberData(nameof(Items))]
    public void A_thumbnail_shows_the_firearm_alone_and_within_its_card(string key)
    {
        using SKBitmap picture = SKBitmap.Decode(catalogue.Archive.Bytes(catalogue.ResolveAssetName($"{ArchiveNames.CatalogueFolder}/{CatalogueNames.ThumbnailPrefix}{key}", AssetKind.Texture)!)!);
        int solid = 0;
        for (int y = 0; y < picture.Height; y++)
        for (int x = 0; x < picture.Width; x++)
        {
            // Soft edges and shadows don't count, only pixels that nearly cover what is behind
            // them.
            if (picture.GetPixel(x, y).Alpha < 200) continue;
            solid++;
            // On a picture of 512 by 512 this keeps free 64 pixels on the left, 16 on the right,
            // 48 above and 146 below.
            Assert.True(x is >= 64 and < 496 && y is >= 48 and < 366, $"{key} reaches to {x}, {y}");
        }
        // Between about 1 and 23 percent of 512 by 512 pixels: an empty picture fails, and so does
        // a filled one.
        Assert.InRange(solid, 3000, 60000);
    }

    [Theory, MemberData(nameof(Items))]
    public void An_item_opens_a_model_that_has_the_parts_of_its_rows(string key)
    {
        using ZipArchive archive = ZipFile.OpenRead(Path.Combine(folder, "models", key + ".zip"));
        Assert.NotNull(archive.GetEntry(key + ".glb"));
        using var bytes = new MemoryStream();
        archive.GetEntry(key + ".glb")!.Open().CopyTo(bytes);
        SharpGLTF.Schema2.ModelRoot model = SharpGLTF.Schema2.ModelRoot.ParseGLB(bytes.ToArray());
        HashSet<string> nodes = [.. model.LogicalNodes.Select(node => node.Name)];
        // A row begins with the path of its part, of which the last step is the node's name:
        // slide|pin asks for pin.
        Assert.All(File.ReadLines(Path.Combine(folder, "models", key + "_rows.txt")).Where(row => row.Length > 0),
            row => Assert.Contains(row.Split(' ')[0].Split('|')[^1], nodes));
        Assert.NotEmpty(File.ReadAllText(Path.Combine(folder, "models", key + "_description.txt")));
    }

    /// <summary>
    /// Cuts at the first equals sign, so a value may hold more of them. Lines without one are
    /// passed over; a name given twice makes ToDictionary throw.
    /// </summary>
    private static Dictionary<string, string> Values(string key) => catalogue.LoadTextAsset(CatalogueNames.InfoPrefix + key)!.Split('\n')
        .Where(line => line.Contains('=')).ToDictionary(line => line[..line.IndexOf('=')].Trim(), line => line[(line.IndexOf('=') + 1)..].Trim());

    private static AssetArchive Load(string name) => AssetArchive.Load(File.ReadAllBytes(Path.Combine(folder, "archives", name + ".zip"))).Result!;

    private static ArchiveIndex Open(string name, string part) => new(part, Load(name));

    /// <summary>
    /// The codec tells the size from the picture's header, without decoding its pixels.
    /// </summary>
    private static SKSizeI SizeOf(string name)
    {
        using SKCodec picture = SKCodec.Create(new MemoryStream(catalogue.Archive.Bytes(catalogue.ResolveAssetName(name, AssetKind.Texture)!)!));
        return picture.Info.Size;
    }

    private static void AssertSize(string name, int width, int height)
    {
        string full = $"{ArchiveNames.CatalogueFolder}/{name}";
        Assert.Equal(new SKSizeI(width, height), SizeOf(full));
    }

    /// <summary>
    /// A sprite's line names its page, then its offset and size as shares of that page: a width of
    /// 0.25 on a page of 1024 pixels makes 256. Rounding takes up what the written decimals lose.
    /// </summary>
    private static void AssertSprite(string atlas, string sprite, int width, int height)
    {
        Match line = Regex.Match(catalogue.LoadTextAsset(atlas.Replace("*", ""))!, $@"^{sprite}\.png (\S+)\.png \d+ 2D (\S+) (\S+) 0 (\S+) (\S+)$", RegexOptions.Multiline);
        Assert.True(line.Success, $"{atlas} has no {sprite}");
        SKSizeI page = SizeOf($"{ArchiveNames.CatalogueFolder}/{line.Groups[1].Value}");
        Assert.Equal((width, height), ((int)MathF.Round(Number(4) * page.Width), (int)MathF.Round(Number(5) * page.Height)));
        // The little above 1 allows for shares that were rounded when written.
        Assert.True(Number(2) + Number(4) <= 1.0001f && Number(3) + Number(5) <= 1.0001f, sprite + " leaves its page");

        float Number(int group) => float.Parse(line.Groups[group].Value, System.Globalization.CultureInfo.InvariantCulture);
    }
}
