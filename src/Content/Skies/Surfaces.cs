/*
 * Draws five pictures and writes them as JPEG files. Jobs hands out an action for each; when the
 * caller runs it, Write makes a bitmap, lets Cloth, Bench or Floor paint it and stores the result.
 * These three lay a plain colour first and blend Noise over it, and the two backdrops end with
 * Vignette. They take their sizes from the constants and not from the canvas, so the sizes passed
 * in Jobs have to agree.
 */
using Lockwork.Game.Foundation;
using SkiaSharp;

namespace Lockwork.Content.Skies;

/// <summary>What a firearm can lie on: the two pictures behind it, seen from above, and floors, which repeat without a seam.</summary>
internal static class Surfaces
{
    private const int Width = 1920, Height = 1080, Tile = 512;

    public static IEnumerable<Action> Jobs(OutputFolder folder) =>
    [
        () => Write(folder, AssetNames.BackdropPrefix + "cloth", Width, Height, Cloth),
        () => Write(folder, AssetNames.BackdropPrefix + "bench", Width, Height, Bench),
        () => Write(folder, AssetNames.FloorPrefix + "dark", Tile, Tile, canvas => Floor(canvas, new(0xFF191B1E), 0.05f, 0.2f)),
        () => Write(folder, AssetNames.FloorPrefix + "warm", Tile, Tile, canvas => Floor(canvas, new(0xFF4E3B2B), 0.016f, 0.22f)),
        () => Write(folder, AssetNames.FloorPrefix + "light", Tile, Tile, canvas => Floor(canvas, new(0xFF52585F), 0.03f, 0.09f)),
    ];

    /// <summary>Green felt, lit from the upper left, with its nap and a few soft folds.</summary>
    private static void Cloth(SKCanvas canvas)
    {
        // The ground comes first, since SoftLight and Overlay only change what is already there.
        // The noises then go from patches some 600 pixels wide to specks of about 3, and to
        // upright threads about 17 long.
        canvas.Clear(new(0xFF2C5C43));
        Noise(canvas, 0.0016f, 0.0026f, 2, SKBlendMode.SoftLight, 55, Width, Height);
        Noise(canvas, 0.35f, 0.35f, 2, SKBlendMode.Overlay, 55, Width, Height);
        Noise(canvas, 0.9f, 0.06f, 1, SKBlendMode.Overlay, 26, Width, Height);
        Vignette(canvas);
    }

    /// <summary>Five planks of an old bench: grain along them, a dark gap between, and the marks of years.</summary>
    private static void Bench(SKCanvas canvas)
    {
        // 1080 divides by 5 into 216 without a rest; a count that leaves one would leave a bare
        // strip at the bottom.
        const int planks = 5, high = Height / planks;
        var random = new Random(9);
        for (int plank = 0; plank < planks; plank++)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(0, plank * high, Width, high));
            float tone = 0.86f + 0.26f * random.NextSingle();
            canvas.Clear(new((byte)(122 * tone), (byte)(83 * tone), (byte)(51 * tone)));
            // Moves only the noise, as the plank's clip is already set. The shift is at most 1999,
            // so noise 3920 wide still reaches 1921, just past the right edge.
            canvas.Translate(-random.Next(2000), plank * high * 3);
            Noise(canvas, 0.0011f, 0.028f, 3, SKBlendMode.SoftLight, 120, Width + 2000, Height, seed: plank + 1);
            Noise(canvas, 0.006f, 0.22f, 3, SKBlendMode.SoftLight, 95, Width + 2000, Height, seed: plank + 11);
            Noise(canvas, 0.02f, 0.9f, 1, SKBlendMode.Overlay, 40, Width + 2000, Height, seed: plank + 21);
            canvas.Restore();
            // After Restore, and so in the picture's own coordinates, not in the shifted ones of
            // the grain.
            using var gap = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, (plank + 1) * high - 7), new(0, (plank + 1) * high + 4),
                [new(0x00000000), new(0xD0120B06), new(0xD0120B06), new(0x28FFE0B0), new(0x00FFE0B0)], [0, 0.5f, 0.64f, 0.8f, 1], SKShaderTileMode.Clamp) };
            canvas.DrawRect(0, (plank + 1) * high - 7, Width, 11, gap);
        }
        Vignette(canvas);
    }

    /// <summary>
    /// Noise is made for the tile's size, so that its edges meet. There is no Vignette, whose
    /// shading would show at every repeat. Strength must stay within 1 for the casts: 0.2 gives
    /// alphas of 51 and 22.
    /// </summary>
    private static void Floor(SKCanvas canvas, SKColor color, float grain, float strength)
    {
        canvas.Clear(color);
        Noise(canvas, grain, grain, 4, SKBlendMode.SoftLight, (byte)(255 * strength), Tile, Tile);
        Noise(canvas, 0.5f, 0.5f, 1, SKBlendMode.SoftLight, (byte)(110 * strength), Tile, Tile);
    }

    /// <summary>Grey noise over everything. It meets itself at the ends of its room.</summary>
    private static void Noise(SKCanvas canvas, float alongX, float alongY, int octaves, SKBlendMode mode, byte alpha, int width, int height, int seed = 0)
    {
        using SKShader noise = SKShader.CreatePerlinNoiseFractalNoise(alongX, alongY, octaves, seed, new SKPointI(width, height));
        using var paint = new SKPaint
        {
            Shader = noise,
            BlendMode = mode,
            Color = SKColors.White.WithAlpha(alpha),
            // One of its channels as grey, stretched, since noise keeps to the middle.
            ColorFilter = SKColorFilter.CreateColorMatrix([2.4f, 0, 0, 0, -0.7f, 2.4f, 0, 0, 0, -0.7f, 2.4f, 0, 0, 0, -0.7f, 0, 0, 0, 0, 1]),
        };
        // Mode and alpha act once, when Restore lays the finished layer down; the noise itself is
        // drawn into it plainly, as white and SrcOver.
        using var layer = new SKPaint { BlendMode = mode, Color = SKColors.White.WithAlpha(alpha) };
        canvas.SaveLayer(layer);
        paint.BlendMode = SKBlendMode.SrcOver;
        paint.Color = SKColors.White;
        // Much higher than the picture, because Bench moves it down: by 2592 for the last plank,
        // which leaves its top at -1728.
        canvas.DrawRect(0, -height * 4, width, height * 8, paint);
        canvas.Restore();
    }

    private static void Vignette(SKCanvas canvas)
    {
        // The radius is about 1382 pixels and the farthest corner, at the lower right, about 1311
        // from the middle, so even there the shade stays just short of its full strength.
        using var light = new SKPaint { IsDither = true, Shader = SKShader.CreateRadialGradient(new(Width * 0.42f, Height * 0.36f), Width * 0.72f,
            [new(0x24FFFFFF), new(0x00FFFFFF), new(0x90000000)], [0, 0.35f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, Width, Height, light);
    }

    private static void Write(OutputFolder folder, string name, int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
        folder.Write(name + ".jpg", data.ToArray());
    }
}
