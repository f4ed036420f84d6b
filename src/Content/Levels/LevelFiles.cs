using System.Numerics;
using System.Text;
using Lockwork.Content.Archives;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Levels;

/// <summary>Makes the archive of each level, for the server to send.</summary>
internal static class LevelFiles
{
    private const string Level = "range01_std";

    /// <summary>Of the hall, for the catalogue.</summary>
    public const string Photo = "server/pictures/indoor_hall.jpg";

    public static void Write(OutputFolder folder)
    {
        folder.Keep("levels", Sources.Digest("Levels", "Modelling", "Models/ServicePistol", "Sounds"), kept => Make(folder, kept)).CopyTo(folder);
        RangeButtons.Write(folder);
    }

    private static void Make(OutputFolder made, OutputFolder kept)
    {
        LitWorld hall = RangeHall.Build();
        hall.Bake(rays: 300, bounces: 2, RangeHall.Eye);
        var archive = new ArchiveFile();
        string text = Encoding.UTF8.GetString(ShippedTexts.Read($"levels/{Level}.scene"));
        var files = new Dictionary<string, Func<byte[]>>
        {
            ["hall.glb"] = () => new LevelModel().Add(hall, "", default, -11.5f, -20).Solid("solid", hall).Write(),
            ["target_board.glb"] = () => RangeThings.Board(hall),
            ["kerb.glb"] = () => RangeThings.Kerb(hall),
            ["cartridge_box.glb"] = () => RangeThings.CartridgeBox(hall),
            ["hole.glb"] = RangeThings.Hole,
            ["range_pistol.glb"] = () => RangePistol.Write(FirearmFiles.Find(made, ModelNames.ServicePistol)!),
            ["dusk_sky.jpg"] = HallPictures.Dusk,
            ["dusk.material"] = () => "shader = sky/panorama\ntexture = dusk_sky\n"u8.ToArray(),
            ["chip_picture.png"] = ThingPictures.Chip,
            ["chip.material"] = () => "shader = model/marker\ntexture = chip_picture\n"u8.ToArray(),
        };
        foreach ((string name, Func<byte[]> picture) in MenuSheets.All) files.Add(name + ".png", picture);
        foreach (var (name, (peak, recipe)) in RangeSounds.All) files.Add(name + ".wav", () => recipe.ToWav(peak, slow: false));
        foreach (string name in (ReadOnlySpan<string>)["trigger", "slide", "magazine_out", "magazine_in", "magazine_home"])
            files.Add(name + ".wav", () => made.Read($"{SoundNames.Folder}{RangeSounds.OfPistol(name)}.wav"));

        archive.Add(Level[..Level.LastIndexOf('_')] + ".scene", text);
        foreach ((string name, Func<byte[]> make) in files) archive.Add(name, make());
        kept.Write(Photo, HallPhoto.Take(hall));
        kept.Write($"server/archives/{Level}{ArchiveNames.Extension}", archive.Pack());
        if (Environment.GetEnvironmentVariable("LIGHTS") != null) PrintLights(hall);
    }

    private static void PrintLights(LitWorld hall)
    {
        foreach (string place in Environment.GetEnvironmentVariable("LIGHTS")!.Split(';'))
        {
            float[] at = [.. place.Split(' ').Select(float.Parse)];
            Vector3 light = RangeThings.BoardLight(hall, new(at[0], 0, at[1]));
            Console.WriteLine($"LIGHT {place}: {light.X:0.00} {light.Y:0.00} {light.Z:0.00}");
        }
    }
}
