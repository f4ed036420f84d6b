/*
 * Times the steps of painting in an open paint workshop: filling triangles, changing the topmost
 * of many zones, and building a decal's masks. InWorkshop starts a host, opens the pistol for
 * painting and hands both to the measure, which must be done when it returns, because the host is
 * closed then. Where a change is painted over several frames, Finish steps the host until the
 * workshop is idle, so the time covers the whole change.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Model;
using Raylib_cs;
using Color = Lockwork.Engine.Graphics.Color;
using Mesh = Lockwork.Engine.Graphics.Mesh;
using Texture = Lockwork.Engine.Graphics.Texture;

namespace Lockwork.Bench;

/// <summary>How soon paint is on the firearm.</summary>
internal static class PaintMeasures
{
    private const int Rounds = 5, Side = 1024;

    /// <summary>Against the peer drawing the same triangles into an image.</summary>
    public static Measure Colouring() => InWorkshop((_, shop) =>
    {
        Mesh mesh = shop.FindRenderer("slide")!.Mesh!;
        using var texture = new Texture(Side, Side);
        Image image = Raylib.GenImageColor(Side, Side, Raylib_cs.Color.Blank);
        try
        {
            return Measure.InTurns("colouring a part", Rounds, Ours, Peer, 5);
        }
        finally
        {
            Raylib.UnloadImage(image);
        }

        // Each call makes a new canvas, fills it and applies it to the texture, so all three are
        // in the time.
        double Ours() => Measure.Time(3, 1, () =>
        {
            var canvas = new TintedPixelCanvas(texture, new Color(1, 0, 0));
            Each((a, b, c) => canvas.FillTriangleScaled(a, b, c));
            canvas.ApplyToTexture();
        });

        // The peer wants pixels, so the texture coordinates are multiplied by 1024: 0.5 becomes
        // 512.
        double Peer() => Measure.Time(3, 1, () => Each((a, b, c) => Raylib.ImageDrawTriangle(ref image, a * Side, b * Side, c * Side, Raylib_cs.Color.Red)));

        void Each(Action<Vector2, Vector2, Vector2> draw)
        {
            // Spans can't be captured by a lambda, so they are fetched here. Each three indices
            // make a triangle, and an incomplete last one is left out.
            ReadOnlySpan<int> corners = mesh.Triangles;
            ReadOnlySpan<Vector2> uv = mesh.Uv;
            for (int i = 0; i + 2 < corners.Length; i += 3) draw(uv[corners[i]], uv[corners[i + 1]], uv[corners[i + 2]]);
        }
    });

    /// <summary>Until it shows that a zone covers less; above 31 others, against one that is alone.</summary>
    public static Measure TopmostZone() => InWorkshop((host, shop) =>
    {
        return Measure.InTurns($"cover of the uppermost of {PaintWorkshop.MostZones} zones", 2, () => Change(PaintWorkshop.MostZones), () => Change(1), 1.5);

        double Change(int zones)
        {
            // A new job for each sample, so that zones of the round before don't add to the count.
            shop.NewJob();
            for (int i = 0; i < zones; i++)
            {
                shop.BeginNewZone(ZoneKind.Colour);
                shop.AddColour(shop.FindRenderer("slide")!);
            }
            // The new zones are painted before the clock starts; only the change of cover is
            // timed.
            Finish(host, shop);
            float cover = 1;
            return Measure.Time(3, 1, () =>
            {
                // The three calls set 0.9, 0.8 and 0.7. A value that stayed the same would be no
                // change to paint.
                shop.SetColor(new Color(1, 1, 1, cover -= 0.1f), 0);
                Finish(host, shop);
            });
        }
    });

    /// <summary>Through a rectangle four times as large, against the small one.</summary>
    public static Measure SettingDecal() => InWorkshop((host, shop) =>
    {
        // Twice the side is four times the area, so 4.5 allows little beyond a cost that grows
        // with the pixels.
        return Measure.InTurns("setting a large decal", Rounds, () => Set(400), () => Set(200), 4.5);

        double Set(int side)
        {
            var zone = new DecalProjectionLayer(shop, "decal", Color.White, PaintLayer.Paint);
            return Measure.Time(3, 1, () =>
            {
                // Both sizes have the same centre: their upper edges are at 40 and 140, and the
                // middle is at 240.
                zone.SetView(new((ScreenRenderer.ScreenWidth - side) / 2, 240 - side / 2, side, side), default);
                zone.BuildMasks();
            });
        }
    });

    /// <summary>With a decal's rectangle over the model.</summary>
    public static Measure Garbage() => InWorkshop((host, shop) =>
    {
        shop.BeginNewZone(ZoneKind.Decal);
        return Measure.Garbage("allocated in a frame of the paint workshop", host);
    });

    private static void Finish(Host host, PaintWorkshop shop)
    {
        // Steps at least once, so that a change made just before can begin before IsPainting is
        // asked.
        do host.Step(1 / 60f);
        while (shop.IsPainting);
    }

    private static Measure InWorkshop(Func<Host, PaintWorkshop, Measure> run)
    {
        string folder = Directory.CreateTempSubdirectory("lockwork").FullName;
        try
        {
            using var host = new Host(new HostOptions { Title = "Paint", Settings = new SettingsStore(), DataFolder = folder });
            BootScene.Start();
            host.Step(1 / 60f);
            ModelScene scene = Pistol.Open<ModelScene>(activity: SceneActivity.Paint);
            // A second and a half of frames for the scene to settle; the workshop must exist after
            // that.
            for (int i = 0; i < 90; i++) host.Step(1 / 60f);
            return run(host, scene.Workshop!);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
