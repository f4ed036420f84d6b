/*
 * Bakes the indoor hall once and packs it into an archive for each level, along with that level's
 * firearm, sounds and scene. Write drives it in two stages: MakeHall fills a kept folder with
 * models, pictures, sounds and photos, then Pack joins these with what differs between levels. The
 * second stage reads the firearms' sounds from the output folder itself, so they have to be there
 * before Write is called. The photos go to the output folder alone and stay out of the archives.
 */
using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Lockwork.Content.Archives;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Levels;

/// <summary>Makes the archive of each level: the first for the server to send, the second for tests.</summary>
internal static class LevelFiles
{
    /// <summary>The hall for the catalogue: from the firing line, among the boards, and along their first row.</summary>
    public static readonly string[] Photos = ["server/pictures/indoor_hall.jpg", "server/pictures/indoor_hall_boards.jpg", "server/pictures/indoor_hall_row.jpg"];

    /// <summary>Each level's archive with its firearm, and which of the firearms' own sounds it takes over under its own names.</summary>
    private static readonly (string Path, string Model, Hold Hold, (string Own, string Taken)[] Sounds)[] levels =
    [
        // What an empty pistol says is short and dry.
        ("server/archives/range01_std", "range_pistol", Hold.Pistol,
            [("trigger", "trigger"), ("slide", "hammer"), ("magazine_out", "magazine_out"), ("magazine_in", "magazine_in"), ("magazine_home", "safety")]),
        ("tests/range02_std", "range_rifle", Hold.Rifle,
            [("slide", "hammer"), ("magazine_out", "box_out"), ("magazine_in", "box_in"), ("bolt_back", "carrier_back"), ("bolt_home", "carrier_home"), ("selector", "selector")]),
    ];

    public static void Write(OutputFolder folder)
    {
        // The light in the hall takes longest, and no firearm changes it.
        string sources = Sources.Digest("Levels/*.cs", "Levels/Baking", "Levels/Hall", "Levels/Signs", "Levels/Things", "Sounds", "Modelling/RayTree.cs");
        // The digest goes in beside the name to stand for what the hall is made from. Code that
        // shapes the hall from some other folder has to be added to that list.
        OutputFolder hall = folder.Keep("hall", sources, MakeHall);
        foreach (string photo in Photos) folder.Write(photo, hall.Read(photo));
        // For each level this gives the hash of its firearm's model, then the hidden nodes, in the
        // order of the levels. They become part of the text handed to the second Keep, so a
        // changed model or hidden node changes that text while the hall's stays the same.
        IEnumerable<string> firearms = levels.Select(level => FirearmFiles.Read(folder, level.Hold.Firearm))
            .SelectMany(files => files.HiddenNodes.Prepend(Convert.ToHexStringLower(SHA256.HashData(files.Model))));
        folder.Keep("levels", $"{sources} {Sources.Digest("Levels/*.scene", "Archives/ArchiveFile.cs")} {string.Join(' ', firearms)}", kept => Pack(folder, hall, kept)).CopyTo(folder);
        RangeButtons.Write(folder);
    }

    /// <summary>What all levels share, and the photos.</summary>
    private static void MakeHall(OutputFolder kept)
    {
        // Baking comes before the list below, as the models in it take their corner colours and
        // tints from the lit hall.
        LitWorld hall = RangeHall.Build();
        hall.Bake(rays: 300, bounces: 2, RangeHall.Eye);
        (string Name, byte[] Bytes)[] things =
        [
            ("hall.glb", new LevelModel().Add(hall, "", default, -11.5f, -20).Solid("solid", hall).Write()),
            ("target_board.glb", RangeThings.Board(hall)),
            ("kerb.glb", RangeThings.Kerb(hall)),
            ("cartridge_box.glb", RangeThings.CartridgeBox(hall)),
            ("hole.glb", RangeThings.Hole()),
            ("dusk_sky.jpg", HallPictures.Dusk()),
            ("dusk.material", "shader = sky/panorama\ntexture = dusk_sky\n"u8.ToArray()),
            ("chip_picture.png", ThingPictures.Chip()),
            ("chip.material", "shader = model/marker\ntexture = chip_picture\n"u8.ToArray()),
            ("puff_picture.png", ThingPictures.Puff()),
            ("puff.material", "shader = model/marker\ntexture = puff_picture\n"u8.ToArray()),
            .. MenuSheets.All.Select(sheet => (sheet.Key + ".png", sheet.Value())),
            .. RangeSounds.All.Select(sound => (sound.Key + ".wav", sound.Value.Recipe.ToWav(sound.Value.Peak, slow: false))),
        ];
        // These names are the ones the level's game files carry, since Pack copies them into the
        // archives unchanged.
        foreach ((string name, byte[] bytes) in things) kept.Write(name, bytes);
        (Vector3 Eye, Vector3 Towards)[] views = [(new(1.9f, 1.75f, -5.2f), new(-0.6f, 1.25f, -16)), (new(-3.2f, 1.3f, -11.2f), new(2.6f, 1.2f, -19)), (new(-5.9f, 1.5f, -9.6f), new(3, 1.05f, -13.4f))];
        hall.Developed();
        LitWorld boards = RangeThings.RowOfBoards(hall);
        // View and photo are matched by index alone, so the views have to stand in the order of
        // Photos: firing line, among the boards, along the row.
        for (int i = 0; i < views.Length; i++) kept.Write(Photos[i], HallPhoto.Take(hall, boards, views[i].Eye, views[i].Towards));
        // Set LIGHTS to get the tints printed. It is only looked at while the hall is being made.
        if (Environment.GetEnvironmentVariable("LIGHTS") is { } places) PrintLights(hall, places);
    }

    private static void Pack(OutputFolder made, OutputFolder hall, OutputFolder kept)
    {
        // The last part of the path names the level: server/archives/range01_std reads
        // levels/range01_std.scene, stores it as range01.scene and ends up under the full path
        // plus the extension. The cut is at the last underscore, so a name without one throws.
        foreach ((string path, string model, Hold hold, (string Own, string Taken)[] sounds) in levels)
        {
            var archive = new ArchiveFile();
            string name = Path.GetFileName(path);
            foreach (string file in hall.Files.Except(Photos)) archive.Add(file, hall.Read(file));
            archive.Add(model + ".glb", RangeFirearm.Write(hold, FirearmFiles.Read(made, hold.Firearm)));
            // The sound is stored under the level's own name for it: the pistol's hammer sound
            // becomes slide.wav.
            foreach ((string own, string taken) in sounds) archive.Add(own + ".wav", made.Read($"{SoundNames.Folder}{taken}.wav"));
            string scene = Encoding.UTF8.GetString(ShippedTexts.Read($"levels/{name}.scene"));
            // The check needs the archive filled with all but the scene, since it looks the
            // scene's names up there. It throws on an unknown one, before this level's archive is
            // written.
            SceneNames.Check(name, scene, archive);
            archive.Add(name[..name.LastIndexOf('_')] + ".scene", scene);
            kept.Write(path + ArchiveNames.Extension, archive.Pack());
        }
    }

    /// <summary>For who writes a level: how boards are tinted at these places, each as x and z, with semicolons between.</summary>
    private static void PrintLights(LitWorld hall, string places)
    {
        foreach (string place in places.Split(';'))
        {
            // Exactly one space may stand between the numbers, as an empty piece doesn't parse.
            // "1.5 -16;-3 -22" asks for two places, the first at x 1.5 and z -16.
            float[] at = [.. place.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
            Vector3 light = RangeThings.BoardLight(hall, new(at[0], 0, at[1]));
            Console.WriteLine($"LIGHT {place}: {light.X:0.00} {light.Y:0.00} {light.Z:0.00}");
        }
    }
}
