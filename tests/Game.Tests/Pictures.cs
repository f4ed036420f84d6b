/*
 * Writes textures as PNG files into artifacts/game below the repository's root, replacing a
 * picture of the same name.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests;

/// <summary>Pictures for a person to look at.</summary>
internal static class Pictures
{
    private static readonly string folder = Path.Combine(RootFolder(), "artifacts", "game");

    public static void Save(Texture picture, string name)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), picture.EncodePng());
    }

    private static string RootFolder()
    {
        string folder = AppContext.BaseDirectory;
        // Climbs from the tests' output folder; GetDirectoryName gives null above the drive's
        // root, which ends the search.
        while (!File.Exists(Path.Combine(folder, "Lockwork.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside their repository.");
        return folder;
    }
}
