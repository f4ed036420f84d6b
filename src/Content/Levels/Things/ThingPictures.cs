/*
 * Paints small pictures in code and hands each back as PNG bytes. A public method passes its
 * drawing steps to Draw, which runs them on a clear canvas, gives the fully clear pixels a colour
 * and encodes the result. The steps paint from back to front, mostly through Fill and Line, which
 * make a paint for a single call. Nothing is shared between calls, and the random numbers start
 * from fixed seeds, so the same arguments draw the same shapes.
 */
using System.Numerics;
using Lockwork.Content.Fonts;
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>Pictures on boards, boxes and signs.</summary>
internal static class ThingPictures
{
    /// <summary>Black sights show on amber: paper on plywood with rings of 35, 25 and 15 cm, on a board of 80.</summary>
    public static byte[] Board() => Draw(512, 512, canvas =>
    {
        // Pixels to a metre: 512 / 0.8 = 640, so the rings have radii of 224, 160 and 96 pixels.
        // The widest spans 32 to 480 and stays on the paper, which spans 14 to 498.
        const float metre = 512 / 0.8f;
        SKColor ink = new(52, 58, 66);
        canvas.Clear(new(186, 142, 92));
        // The shadow comes before the paper and lies 1 pixel right and 3 down of it, so only a
        // thin strip shows at two edges.
        Fill(new(0, 0, 0, 60), c => canvas.DrawRoundRect(15, 17, 484, 484, 3, 3, c));
        Fill(new(236, 230, 214), c => canvas.DrawRoundRect(14, 14, 484, 484, 3, 3, c));
        // Discs go from large to small, as each covers the middle of the one before.
        Fill(new(214, 205, 184), c => canvas.DrawCircle(256, 256, 0.35f * metre, c));
        Fill(ink, c => canvas.DrawCircle(256, 256, 0.25f * metre, c));
        Fill(new(255, 186, 40), c => canvas.DrawCircle(256, 256, 0.15f * metre, c));
        Line(ink, 5, c => canvas.DrawCircle(256, 256, 0.35f * metre, c));
        Line(new(140, 88, 8), 3, c => canvas.DrawCircle(256, 256, 0.06f * metre, c));
        Line(ink, 4, c =>
        {
            // A corner mark and the directions that lead inwards from it: (478, 34, -1, 1) draws
            // to (444, 34) and to (478, 68).
            foreach (var (x, y, right, down) in ((int, int, int, int)[])[(34, 34, 1, 1), (478, 34, -1, 1), (34, 478, 1, -1), (478, 478, -1, -1)])
            {
                canvas.DrawLine(x, y, x + 34 * right, y, c);
                canvas.DrawLine(x, y, x, y + 34 * down, c);
            }
        });
        using var font = new SKFont(InterFamily.SemiBold, 34);
        // The heights are baselines. 80 and 456 put the figures in the outer ring, between radii
        // 160 and 224; 141 and 396 put theirs in the dark one.
        Fill(ink, c => canvas.DrawText("5", 256, 80, SKTextAlign.Center, font, c));
        Fill(ink, c => canvas.DrawText("5", 256, 456, SKTextAlign.Center, font, c));
        Fill(new(200, 204, 210), c => canvas.DrawText("8", 256, 141, SKTextAlign.Center, font, c));
        Fill(new(200, 204, 210), c => canvas.DrawText("8", 256, 396, SKTextAlign.Center, font, c));
    });

    /// <summary>Dark, with the torn light rim by which it is seen from far.</summary>
    public static byte[] Hole() => Draw(64, 64, canvas =>
    {
        var random = new Random(7);
        using var rim = new SKPathBuilder();
        for (int i = 0; i < 22; i++)
        {
            // Even corners lie 27 to 31 from the middle and odd ones 20 to 23, which makes the
            // jagged edge. 31 is the most that stays inside a half width of 32.
            float angle = i / 22f * MathF.Tau, far = i % 2 == 0 ? 27 + random.Next(5) : 20 + random.Next(4);
            var at = new SKPoint(32 + MathF.Cos(angle) * far, 32 + MathF.Sin(angle) * far);
            if (i == 0) rim.MoveTo(at);
            else rim.LineTo(at);
        }
        rim.Close();
        using SKPath path = rim.Detach();
        Fill(new(255, 250, 238), c => canvas.DrawPath(path, c));
        // At 15.5 it ends short of the nearest rim corner at 20, so light shows all round.
        Fill(new(14, 12, 11), c => canvas.DrawCircle(32, 32, 15.5f, c));
    }, bleed: new(255, 250, 238));

    /// <summary>Light and dark: one half shows on paper, the other on ink.</summary>
    public static byte[] Chip() => Draw(16, 16, canvas =>
    {
        Fill(SKColors.White, c => canvas.DrawRoundRect(1, 3, 14, 10, 2, 2, c));
        // Covers the white from 8 down to 13 and leaves it bare from 3 to 8.
        Fill(new(92, 60, 34), c => canvas.DrawRoundRect(1, 8, 14, 5, 2, 2, c));
    }, bleed: new(200, 180, 150));

    /// <summary>Of smoke and dust: nothing of it has an edge.</summary>
    public static byte[] Puff() => Draw(64, 64, canvas =>
    {
        // Each gradient reaches zero alpha at the radius of its own circle, so no rim shows. The
        // largest spans 2 to 62 and isn't cut off by the picture's border.
        foreach ((float x, float y, float radius) in ((float, float, float)[])[(32, 32, 30), (24, 27, 18), (40, 30, 20), (30, 41, 19)])
        {
            using SKShader soft = SKShader.CreateRadialGradient(new(x, y), radius, [SKColors.White.WithAlpha(120), SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = soft };
            canvas.DrawCircle(x, y, radius, paint);
        }
    }, bleed: SKColors.White);

    /// <summary>Fifty cartridges from above; some are taken.</summary>
    public static byte[] Cartridges() => Draw(256, 128, canvas =>
    {
        canvas.Clear(new(22, 24, 28));
        for (int i = 0; i < 50; i++)
        {
            // Whole-number division fills columns of five: i = 7 is column 1, row 2. The last one,
            // 49, sits at 241.3, 114, and its hole still fits.
            float x = 14.5f + i / 5 * 25.2f, y = 14 + i % 5 * 25;
            Fill(new(8, 8, 10), c => canvas.DrawCircle(x, y, 11.5f, c));
            // Leaves out 2, 3, 4, 7, 8 and 9. Their dark holes are already drawn, so they look
            // empty.
            if (i < 10 && i % 5 > 1) continue;
            Fill(new(236, 186, 92), c => canvas.DrawCircle(x, y, 10.5f, c));
            Fill(new(196, 140, 58), c => canvas.DrawCircle(x + 1, y + 1, 8, c));
            Fill(new(246, 206, 130), c => canvas.DrawCircle(x, y, 4, c));
            Fill(new(150, 104, 48), c => canvas.DrawCircle(x, y, 1.6f, c));
        }
    });

    /// <param name="isSign">A plate with a dark number, else paint through a stencil.</param>
    public static byte[] Number(int number, Vector3 color, float cover, bool isSign) => Draw(256, 256, canvas =>
    {
        // Colour and cover are shares from 0 to 1; the cast drops fractions, so 0.5 becomes 127.
        var ink = new SKColor((byte)(color.X * 255), (byte)(color.Y * 255), (byte)(color.Z * 255), (byte)(cover * 255));
        if (isSign) Fill(ink, c => canvas.DrawRoundRect(4, 4, 248, 248, 14, 14, c));
        using var font = new SKFont(InterFamily.SemiBold, isSign ? 150 : 210);
        // Text is placed by its baseline, so half the height of a capital below the middle centres
        // the number.
        Fill(isSign ? new(24, 26, 30) : ink, c => canvas.DrawText($"{number}", 128, 128 + font.Metrics.CapHeight / 2, SKTextAlign.Center, font, c));
        if (isSign) return;
        var random = new Random(5);
        // DstOut takes away what is already drawn in proportion to the paint's alpha; its colour
        // has no effect. An alpha of 199 leaves about a fifth.
        using var wear = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstOut };
        for (int i = 0; i < 90; i++)
        {
            wear.Color = new(0, 0, 0, (byte)random.Next(40, 200));
            canvas.DrawCircle(random.Next(256), random.Next(256), 1 + random.Next(5), wear);
        }
    }, bleed: new((byte)(color.X * 255), (byte)(color.Y * 255), (byte)(color.Z * 255)));

    /// <param name="bleed">The colour of clear pixels: smaller copies mix it in.</param>
    private static byte[] Draw(int width, int height, Action<SKCanvas> draw, SKColor bleed = default)
    {
        using var drawn = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(drawn))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        // Premultiplied pixels lose their colour at zero alpha, so the bleed colour is put in
        // here, still with zero alpha.
        SKColor[] pixels = [.. drawn.Pixels.Select(pixel => pixel.Alpha == 0 ? bleed.WithAlpha(0) : pixel)];
        // Only an unpremultiplied bitmap can hold a colour under zero alpha, hence a second one
        // that is filled byte by byte.
        using var result = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Span<byte> bytes = result.GetPixelSpan();
        for (int i = 0; i < pixels.Length; i++)
            (bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) = (pixels[i].Red, pixels[i].Green, pixels[i].Blue, pixels[i].Alpha);
        using SKData data = result.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>
    /// The paint is disposed on return, so the callback has to use it at once and not keep it.
    /// </summary>
    private static void Fill(SKColor color, Action<SKPaint> draw)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        draw(paint);
    }

    /// <summary>
    /// A stroke lies half on either side of its path: a width of 5 reaches 2.5 pixels inwards and
    /// outwards.
    /// </summary>
    private static void Line(SKColor color, float width, Action<SKPaint> draw)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width };
        draw(paint);
    }
}
