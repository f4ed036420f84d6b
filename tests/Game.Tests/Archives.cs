/*
 * Builds zip archives, texts and one-coloured pictures in memory, so that tests need no files on
 * disk. Text and Picture give the bytes of an entry, Zip packs them, and Of loads the packed bytes
 * as the game's own archive.
 */
using System.IO.Compression;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests;

/// <summary>Small asset archives, as they come from the network.</summary>
internal static class Archives
{
    /// <summary>
    /// Meant for well-formed contents: the result is taken as present without a check.
    /// </summary>
    public static AssetArchive Of(params (string Name, byte[] Bytes)[] files) => AssetArchive.Load(Zip(files)).Result!;

    public static byte[] Zip(params (string Name, byte[] Bytes)[] files)
    {
        var bytes = new MemoryStream();
        // The archive must be closed before the bytes are taken, because its directory is written
        // only then. ToArray still works on the closed stream.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach ((string name, byte[] content) in files)
                using (Stream entry = zip.CreateEntry(name).Open()) entry.Write(content);
        return bytes.ToArray();
    }

    public static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);

    /// <summary>A picture of one colour.</summary>
    public static byte[] Picture(int width, int height, Color color)
    {
        using var picture = new Texture(width, height);
        picture.Pixels.Fill(color.ToPacked());
        return picture.EncodePng();
    }
}
