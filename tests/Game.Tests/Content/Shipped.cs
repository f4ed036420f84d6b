using SkiaSharp;

namespace Lockwork.Game.Tests.Content;

/// <summary>The files beside the test program, as they ship beside the game.</summary>
static class Shipped
{
    public static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "resources");

    public static string[] Lines(string name) => File.ReadAllLines(Path.Combine(Folder, name + ".txt"));

    public static SKBitmap Picture(string name) => SKBitmap.Decode(Path.Combine(Folder, name + ".png"));
}
