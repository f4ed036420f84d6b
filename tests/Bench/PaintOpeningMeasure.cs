/*
 * Compares opening a pistol from a data folder that holds a painted job with opening it from an
 * empty one. Run first opens the painted folder once with Paint, which lays 32 zones and stores
 * them, and throws that time away. Then both folders are opened in turns, each time in a new host,
 * so the paint has to come from the folder and not from memory.
 */
using System.Diagnostics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Bench;

/// <summary>How much longer a player waits for a firearm that is painted all over.</summary>
internal static class PaintOpeningMeasure
{
    private const int Rounds = 20, Colours = 20, Patterns = 8, Decals = 4, Side = 160;

    private static readonly string archives = AppContext.BaseDirectory + "resources/server/archives/";

    /// <summary>Until its first picture with all the paint on it, against the same without any.</summary>
    public static Measure Run()
    {
        string painted = Directory.CreateTempSubdirectory("lockwork").FullName, plain = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            Open(painted, Paint);
            return Measure.InTurns($"opening a pistol with {Colours + Patterns + Decals} zones, and without", Rounds, () => Open(painted), () => Open(plain), 1.5);
        }
        finally
        {
            Directory.Delete(painted, recursive: true);
            Directory.Delete(plain, recursive: true);
        }
    }

    /// <summary>
    /// Gives the milliseconds from opening until the workshop has stopped painting. What is passed
    /// as use runs after the time is taken, so it never counts.
    /// </summary>
    private static double Open(string folder, Action<Host, PaintWorkshop>? use = null)
    {
        using var host = new Host(new HostOptions { Title = "Paint", Settings = new SettingsStore(), DataFolder = folder });
        BootScene.Start();
        host.Step(0);
        // The archives are read before the clock starts, so that only the opening itself is
        // measured.
        LoadPictures();
        // What the opening before left isn't this one's to clear away.
        GC.Collect();
        long start = Stopwatch.GetTimestamp();
        ModelScene scene = Pistol.Open<ModelScene>(activity: SceneActivity.Paint);
        while (!scene.IsStarted || scene.EnterPending) host.Step(0);
        // Started isn't enough: stored zones may still be in the making, and they are what this
        // measure is about.
        Finish(host, scene.Workshop!);
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        use?.Invoke(host, scene.Workshop!);
        return time;
    }

    private static void Paint(Host host, PaintWorkshop shop)
    {
        for (int i = 0; i < 60; i++) host.Step(1 / 60f);
        // Largest first, by the diagonal of their bounds, so that the paint covers as much as it
        // can. Hidden parts are left out.
        MeshRenderer[] parts = [.. shop.Scene.Renderers.Where(renderer => renderer.ActiveInScene).OrderByDescending(renderer => renderer.Bounds.Size.Length())];
        for (int i = 0; i < Colours; i++)
        {
            shop.BeginNewZone(ZoneKind.Colour);
            // Starts over with the largest part when there are fewer than 20: of 12 parts, zone 14
            // takes number 2.
            shop.AddColour(parts[i % parts.Length]);
        }
        for (int i = 0; i < Patterns; i++)
        {
            shop.BeginNewZone(ZoneKind.Pattern);
            // Doesn't start over, so the model needs at least eight visible parts.
            shop.AddPattern(parts[i]);
        }
        for (int i = 0; i < Decals; i++)
        {
            shop.BeginNewZone(ZoneKind.Decal);
            // The four decals are 80 pixels apart, at -160, -80, 0 and 80 from the middle, so each
            // overlaps the next by half.
            shop.Editor.Place = new((ScreenRenderer.ScreenWidth - Side) / 2 + (i - 2) * Side / 2, 160, Side, Side);
            shop.AddProjectionZone();
        }
        Finish(host, shop);
        // With fewer zones the comparison would look better than it is, so it stops instead.
        if (shop.ZoneCount != Colours + Patterns + Decals) throw new InvalidOperationException($"Only {shop.ZoneCount} zones were painted.");
        // The later openings live on what is stored, so this comes before Open closes the host.
        PaintStore.Finish();
    }

    private static void Finish(Host host, PaintWorkshop shop)
    {
        do host.Step(0);
        while (shop.IsPainting);
    }

    /// <summary>As a server would have sent them.</summary>
    private static void LoadPictures()
    {
        ImageStore store = ImageStore.Instance!;
        store.SetManifestBundle(Load(ArchiveNames.Image));
        // A group's bundle is named with a slash, but its archive's file name has an underscore
        // there.
        foreach (string list in (string[])[PaintNames.Decals, PaintNames.Patterns])
            foreach (string group in DecalCatalogue.GetGroups(list)) store.AddBundle($"{list}/{group}", Load($"{list}_{group}"));

        // Waits for the result, so every picture is loaded when LoadPictures returns.
        static AssetArchive Load(string name) => AssetArchive.Load(File.ReadAllBytes(archives + name + ArchiveNames.Extension)).Result!;
    }
}
