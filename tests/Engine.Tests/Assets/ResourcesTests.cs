/*
 * Checks how files in the resources folder are found, read and refused. The constructor writes
 * sound and damaged files to a temporary folder and starts a host on its subfolder "shipped", so
 * secret.txt lies just outside. The tests then ask Host.Resources by path and kind. Something
 * missing gives null in silence, while something damaged gives null and an error in the log.
 */
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Tests.Assets;

public sealed class ResourcesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("resources").FullName;
    private readonly Host host;
    private readonly List<string> log;

    public ResourcesTests()
    {
        Write("shipped/marks/ring.png", new Texture(6, 3).EncodePng());
        // Shares its path with the picture; the kind asked for decides between them. It also
        // carries a comment line and a comment behind a value, which both have to be skipped.
        Write("shipped/marks/ring.material", """
            # what a tap shows
            shader = model/marker
            color = 1 0.5 0 0.25
            texture = marks/ring
            color rim = 0 0 1     # named
            """);
        // The signature and the size header take 33 bytes and survive, so the damage shows only in
        // what follows.
        Write("shipped/marks/torn.png", new Texture(60, 30).EncodePng()[..70]);
        Write("shipped/marks/unknown.material", "shader = model/nothing");
        Write("shipped/marks/vague.material", "shader = model/marker\ncolor = red");
        Write("shipped/marks/noise.ogg", "noise");
        Write("shipped/marks/noise.glb", "noise");
        // Starts with a byte order mark, which must not appear in the text that is read.
        Write("shipped/texts/en.txt", "\uFEFFhello = Hällo");
        Write("secret.txt", "secret");
        host = new Host(TestHost.Options with { Window = false, ResourcesFolder = Path.Combine(folder, "shipped") });
        log = TestHost.ReadLog();
    }

    public void Dispose()
    {
        // The host goes first, since it works on the folder that is deleted next.
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Files_are_found_by_path_without_extension()
    {
        // Case does not matter for finding the file, but the name is the one asked for: "Ring"
        // here, "ring" for the material below.
        Texture ring = Host.Resources.Texture("Marks/Ring")!;
        Assert.Equal(("Ring", 6, 3), (ring.Name, ring.Width, ring.Height));
        Assert.Equal("hello = Hällo", Host.Resources.Text("texts/en"));
        Assert.True(Host.Resources.Has("texts/en"));

        Material material = Host.Resources.Material("marks/ring")!;
        Assert.Equal(("ring", "model/marker"), (material.Name, material.Shader.Name));
        Assert.Equal(new Color(1, 0.5f, 0, 0.25f), material.Color);
        Assert.Equal(new Color(0, 0, 1), material.GetColor("rim"));
        Assert.Equal(6, material.MainTexture!.Width);
        Assert.Empty(log);
    }

    [Fact]
    public void What_is_missing_gives_null_and_what_is_damaged_says_so_too()
    {
        Assert.False(Host.Resources.Has("texts/de"));
        Assert.Null(Host.Resources.Text("texts/de"));
        // The path exists, but only as a text, and that counts as missing.
        Assert.Null(Host.Resources.Texture("texts/en"));
        // The file is there, one level above the resources folder, and stays out of reach without
        // a line in the log.
        Assert.Null(Host.Resources.Text("../secret"));
        Assert.Empty(log);

        Assert.Null(Host.Resources.Texture("marks/torn"));
        Assert.Null(Host.Resources.Clip("marks/noise"));
        Assert.Null(Host.Resources.Model("marks/noise"));
        Assert.Null(Host.Resources.Material("marks/unknown"));
        Assert.Null(Host.Resources.Material("marks/vague"));
        foreach (string name in new[] { "torn", "noise", "noise", "unknown", "vague" })
            Assert.Contains(log, line => line.StartsWith("Error") && line.Contains(name));
    }

    private void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    private void Write(string path, byte[] bytes) => SafeFile.Write(Path.Combine(folder, path), bytes);
}
