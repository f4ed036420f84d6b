/*
 * Reads back what a host has drawn and writes textures as PNG files under the repository's root.
 * Screen needs a living host and captures anew each time it is read.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests;

/// <summary>Pictures for a person to look at, in <c>artifacts</c>.</summary>
internal static class Pictures
{
    private static readonly string Folder = Path.Combine(RootFolder(), "artifacts", "engine");

    /// <summary>What the cameras have drawn.</summary>
    public static Texture Screen => Host.Graphics.Capture(new Rect(0, 0, Host.Display.Width, Host.Display.Height));

    public static void Save(this Texture picture, string name)
    {
        // Does nothing if the folder exists. An older picture of the same name is overwritten.
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, name + ".png"), picture.EncodePng());
    }

    private static string RootFolder()
    {
        string folder = AppContext.BaseDirectory;
        // Climbs from the test binaries until the solution file turns up. At the top of the drive
        // GetDirectoryName gives null, which ends the search with the exception.
        while (!File.Exists(Path.Combine(folder, "Lockwork.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside their repository.");
        return folder;
    }
}
