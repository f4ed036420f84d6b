/*
 * Builds four surroundings as lists of layers, each a blur and a drawing action, farthest first,
 * as Panorama.Write takes them. Calling one of the four public methods draws nothing. Write runs
 * each action later, three times, once for the picture and once for the margin at each end, so an
 * action has to draw the same thing each time. Places are given in degrees through At and Box;
 * radii and strokes handed straight to the canvas are pixels, about 5.7 to a degree. Light reaches
 * the colours through Grey, Tint and Alpha, which all end in Byte.
 */
using SkiaSharp;
using static Lockwork.Content.Skies.Panorama;

namespace Lockwork.Content.Skies;

/// <summary>The four rooms and landscapes around the camera.</summary>
internal static class Skies
{
    /// <summary>
    /// A photographer's dark room: soft boxes of light above, none of them behind the firearm. It is lit below the horizon,
    /// where one sees the firearm before it, as on the pictures of its page.
    /// </summary>
    public static (float, Action<SKCanvas>)[] Studio(float light) =>
    [
        (0, canvas => Fill(canvas,
            (90, Grey(0.05f, light)), (30, Grey(0.08f, light)), (5, Grey(0.14f, light)), (-7, Grey(0.2f, light)), (-19, Grey(0.31f, light)), (-27, Grey(0.29f, light)), (-42, Grey(0.16f, light)), (-60, Grey(0.1f, light)), (-90, Grey(0.08f, light)))),
        (34, canvas =>
        {
            // Their light on the walls.
            foreach (float direction in (ReadOnlySpan<float>)[35, 125, 215, 305])
                canvas.DrawOval(At(direction, 38), new SKSize(44 * Degree, 26 * Degree), new SKPaint { Color = SKColors.White.WithAlpha(Alpha(0.1f, light)) });
        }),
        (5, canvas =>
        {
            // The same four directions as the light on the walls, so that each box sits in its own
            // glow; the two lists have to change together. At 40 degrees wide the boxes reach from
            // 15 to 325 and stay clear of both ends, where Write clips.
            foreach (float direction in (ReadOnlySpan<float>)[35, 125, 215, 305])
            {
                SKRect box = Box(direction, 46, 40, 21);
                // The radius is about 141 pixels and a corner lies within 129 of the middle, so
                // the cloth goes on darkening right into its corners.
                using var cloth = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(box.MidX, box.MidY), box.Width * 0.62f,
                    [new SKColor(0xFFFFFEFA).WithAlpha(Alpha(0.62f, light)), new SKColor(0xFFDDE4EC).WithAlpha(Alpha(0.44f, light))], SKShaderTileMode.Clamp) };
                canvas.DrawRoundRect(box, 9, 9, cloth);
                using var frame = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 5, Color = new(0xFF22262A) };
                // A stroke lies half on each side of its outline. Widened by 2, the frame covers
                // from half a pixel inside the box to 4.5 outside, and no gap shows.
                canvas.DrawRoundRect(SKRect.Inflate(box, 2, 2), 9, 9, frame);
            }
        }),
    ];

    /// <summary>An old workshop in the evening: windows, lamps over benches, shelves full of things that nobody has to make out.</summary>
    public static (float, Action<SKCanvas>)[] Workshop(float light) =>
    [
        (0, canvas => Fill(canvas,
            (90, Tint(0.1f, 0.08f, 0.07f, light)), (40, Tint(0.2f, 0.15f, 0.11f, light)), (5, Tint(0.34f, 0.25f, 0.18f, light)), (-8, Tint(0.27f, 0.2f, 0.15f, light)), (-90, Tint(0.1f, 0.08f, 0.07f, light)))),
        (7, canvas =>
        {
            // Made inside the action and with a fixed seed, so that each of Write's three runs
            // puts the same things in the same places. A generator made outside would go on from
            // where the last run stopped, and the blur at one end would mix in things that are not
            // at the other.
            var random = new Random(7);
            // Shelves along the wall; on them boxes, tins and tools.
            for (int shelf = 0; shelf < 3; shelf++)
            {
                // Shelves at 6, 15 and 24 degrees. A thing is less than 7.5 high, so on the lowest
                // it ends below 13.5, clear of the next board's lower edge at 14.6.
                float height = 6 + 9 * shelf;
                for (float direction = 0; direction < 360;)
                {
                    float wide = 1.5f + 4 * random.NextSingle(), high = 2 + 5.5f * random.NextSingle(), tone = 0.13f + 0.25f * random.NextSingle();
                    // About one place in five stays empty. Box wants a middle, so half the height
                    // is added to stand the thing on its shelf.
                    if (random.NextSingle() < 0.8f)
                        Draw(canvas, Box(direction, height + high / 2, wide, high), random.Next(5) switch
                        {
                            0 => Tint(tone * 0.7f, tone * 0.95f, tone * 1.05f, light), 1 => Tint(tone * 1.3f, tone * 0.7f, tone * 0.45f, light),
                            _ => Tint(tone * 1.15f, tone * 0.9f, tone * 0.65f, light),
                        });
                    // Steps on past empty places too. As direction is a thing's middle, a wide one
                    // can cover the side of a narrow one before it: widths of 2 and 5 overlap by
                    // 1.1 degrees.
                    direction += wide + 0.4f;
                }
                // After the things, so that the board's upper half covers their feet.
                Draw(canvas, Box(180, height, 360, 0.8f), Tint(0.16f, 0.11f, 0.08f, light));
            }
            // The benches' edge, a little below the eye.
            Draw(canvas, Box(180, -11, 360, 3), Tint(0.4f, 0.28f, 0.18f, light));
            // Begins where the edge ends, at 12.5 degrees below the horizon, and goes down to
            // 27.5.
            Draw(canvas, Box(180, -20, 360, 15), Tint(0.17f, 0.125f, 0.09f, light));
        }),
        (6, canvas =>
        {
            // In a later layer than the shelves, since the windows, from 8.5 to 33.5 degrees up,
            // have to cover them.
            foreach (float direction in (ReadOnlySpan<float>)[40, 160, 280]) Window(canvas, direction, light);
        }),
        (4, canvas =>
        {
            foreach ((float direction, float height) in (ReadOnlySpan<(float, float)>)[(8, 39), (84, 43), (112, 37), (205, 41), (236, 36), (318, 42)])
            {
                SKPoint at = At(direction, height);
                // The outer colour has no alpha, so the glow fades to nothing just at the circle's
                // rim, almost 11 degrees out.
                using var glow = new SKPaint { Shader = SKShader.CreateRadialGradient(at, 62, [new SKColor(0xFFFFD9A0).WithAlpha(Alpha(0.75f, light)), new(0x00FFB45A)], SKShaderTileMode.Clamp) };
                canvas.DrawCircle(at, 62, glow);
                using var bulb = new SKPaint { IsAntialias = true, Color = new SKColor(0xFFFFF2D8).WithAlpha(Alpha(1, light)) };
                canvas.DrawCircle(at, 11, bulb);
            }
        }),
    ];

    /// <summary>A meadow before a wood, on a day with a few clouds.</summary>
    public static (float, Action<SKCanvas>)[] Daylight(float light) =>
    [
        (0, canvas => Fill(canvas,
            (90, Tint(0.2f, 0.38f, 0.66f, light)), (40, Tint(0.38f, 0.58f, 0.82f, light)), (4, Tint(0.72f, 0.82f, 0.9f, light)), (3.2f, Tint(0.7f, 0.78f, 0.78f, light)), (2.6f, Tint(0.4f, 0.5f, 0.28f, light)),
            (-20, Tint(0.3f, 0.41f, 0.2f, light)), (-90, Tint(0.16f, 0.24f, 0.1f, light)))),
        (17, canvas =>
        {
            var random = new Random(21);
            for (int cloud = 0; cloud < 13; cloud++)
            {
                float direction = 360 * random.NextSingle(), height = 17 + 28 * random.NextSingle(), size = 5 + 9 * random.NextSingle();
                for (int puff = 0; puff < 9; puff++)
                {
                    // From -1 to 1 across the cloud. The lift below, 1 - off * off, is greatest in
                    // the middle and nothing at the ends, which domes the top and keeps the foot
                    // level. With size 10, a middle puff rises by up to 3.5 degrees and is 11 to
                    // each side; one at the end stays down, 15 degrees out, and is 5 to each side.
                    float off = (random.NextSingle() - 0.5f) * 2;
                    canvas.DrawOval(At(direction + off * size * 1.5f, height + (1 - off * off) * size * 0.35f * random.NextSingle()),
                        new SKSize(size * (1.1f - 0.6f * MathF.Abs(off)) * Degree, size * 0.33f * Degree), new SKPaint { Color = SKColors.White.WithAlpha(Alpha(0.42f, light)) });
                }
            }
        }),
        (8, canvas =>
        {
            // The far row is taller and paler and comes first, so that the near one covers its
            // foot. With a seed for each, a change to one row leaves the other as it is.
            Trees(canvas, new Random(3), 15, Tint(0.44f, 0.56f, 0.54f, light), Tint(0.5f, 0.61f, 0.6f, light));
            Trees(canvas, new Random(4), 10, Tint(0.25f, 0.37f, 0.24f, light), Tint(0.36f, 0.47f, 0.27f, light));
        }),
    ];

    /// <summary>A harbour town across the water, its lights out of focus.</summary>
    public static (float, Action<SKCanvas>)[] Night(float light) =>
    [
        (0, canvas => Fill(canvas,
            (90, Tint(0.02f, 0.03f, 0.08f, 1)), (30, Tint(0.07f, 0.09f, 0.2f, 1)), (3, Tint(0.2f, 0.19f, 0.32f, 1)), (0, Tint(0.19f, 0.18f, 0.29f, 1)), (-3, Tint(0.1f, 0.11f, 0.19f, 1)), (-90, Tint(0.03f, 0.04f, 0.07f, 1)))),
        (0.9f, canvas =>
        {
            var random = new Random(11);
            for (int star = 0; star < 420; star++)
            {
                // The square root gathers the stars high up: about half stand above 60 degrees,
                // though they begin at 12.
                SKPoint at = At(360 * random.NextSingle(), 12 + 68 * MathF.Sqrt(random.NextSingle()));
                canvas.DrawCircle(at, 0.7f + 1.1f * random.NextSingle(), new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(60 + 190 * random.NextSingle())) });
            }
        }),
        (2, canvas =>
        {
            SKPoint moon = At(300, 36);
            // Both stops have one colour and differ only in alpha, so the halo thins out without
            // changing its tint.
            using var halo = new SKPaint { Shader = SKShader.CreateRadialGradient(moon, 130, [new(0x70BFD0F0), new(0x00BFD0F0)], SKShaderTileMode.Clamp) };
            canvas.DrawCircle(moon, 130, halo);
            canvas.DrawCircle(moon, 17, new SKPaint { IsAntialias = true, Color = new(0xFFF4EEDC) });
        }),
        (1.4f, canvas =>
        {
            SKColor[] colors = [new(0xFFFFC268), new(0xFFFFD9A0), new(0xFFFF9A4A), new(0xFF8FE0E8), new(0xFFF2F2FF), new(0xFFFF6E6E)];
            var random = new Random(5);
            for (int lamp = 0; lamp < 300; lamp++)
            {
                // Two random numbers multiplied crowd the lamps near the water: from 0.8 to 7.8
                // degrees, with a mean of about 2.6. A lamp at 5 is mirrored at -10.
                float direction = 360 * random.NextSingle(), height = 0.8f + 7 * random.NextSingle() * random.NextSingle(), radius = 4 + 8 * random.NextSingle();
                // Light acts only here in this scene; sky, stars and moon keep their strength. The
                // reflection follows, as it takes a quarter of this alpha.
                SKColor color = colors[random.Next(colors.Length)].WithAlpha(Alpha(0.16f + 0.32f * random.NextSingle(), light));
                canvas.DrawCircle(At(direction, height), radius, new SKPaint { IsAntialias = true, Color = color });
                // Long and faint on the water.
                canvas.DrawOval(At(direction, -2 - height * 1.6f), new SKSize(radius * 0.8f, radius * 3.2f), new SKPaint { IsAntialias = true, Color = color.WithAlpha((byte)(color.Alpha / 4)) });
            }
        }),
    ];

    private static void Window(SKCanvas canvas, float direction, float light)
    {
        SKRect all = Box(direction, 21, 34, 25);
        using var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, all.Top), new(0, all.Bottom), [Tint(0.58f, 0.6f, 0.62f, light), Tint(0.8f, 0.66f, 0.46f, light)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(all, sky);
        using var frame = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 7, Color = Tint(0.17f, 0.12f, 0.09f, light) };
        canvas.DrawRect(all, frame);
        for (int bar = 1; bar < 3; bar++) canvas.DrawLine(all.Left + bar * all.Width / 3, all.Top, all.Left + bar * all.Width / 3, all.Bottom, frame);
        canvas.DrawLine(all.Left, all.MidY, all.Right, all.MidY, frame);
    }

    /// <summary>
    /// Needs a fresh generator for each run, as its caller gives it.
    /// </summary>
    private static void Trees(SKCanvas canvas, Random random, float high, SKColor dark, SKColor bright)
    {
        canvas.Save();
        // Cuts the ovals half a degree below the horizon, since they go on under the ground.
        canvas.ClipRect(new(0, 0, Panorama.Width, Horizon + Degree / 2));
        for (float direction = 0; direction < 360; direction += 1.1f)
        {
            // The sine repeats every 90 degrees, four times around, so the swell is the same at
            // 360 as at 0. With high at 10, trees are from 2.5 to 10 degrees.
            float height = high * (0.5f + 0.5f * random.NextSingle()) * (0.75f + 0.25f * MathF.Sin(direction * MathF.Tau / 90));
            // A middle at 0.35 and a half height of 0.65 put the top just at height: a tree of 10
            // reaches from 10 down to -3.
            canvas.DrawOval(At(direction, height * 0.35f), new SKSize((2 + 1.6f * random.NextSingle()) * Degree, height * 0.65f * Degree), new SKPaint { Color = random.NextSingle() < 0.4f ? bright : dark });
        }
        canvas.Restore();
    }

    private static void Draw(SKCanvas canvas, SKRect place, SKColor color) => canvas.DrawRect(place, new SKPaint { Color = color });

    private static SKColor Grey(float tone, float light) => Tint(tone * 0.96f, tone, tone * 1.06f, light);

    /// <summary>
    /// Light above 1 brightens until a channel is full, and then the hue shifts: 0.8, 0.66, 0.46 at
    /// 1.5 gives 255, 252, 175.
    /// </summary>
    private static SKColor Tint(float red, float green, float blue, float light) => new(Byte(red * light), Byte(green * light), Byte(blue * light));

    /// <summary>
    /// Below full light a part loses more than its share: at 0.5 it keeps 0.3 of itself. From 1
    /// upwards it stays as given, so more light makes nothing denser.
    /// </summary>
    private static byte Alpha(float part, float light) => Byte(part * (light < 1 ? light * 0.6f : 1));

    /// <summary>
    /// Clamped before the cast, which would not stop at 255 by itself; fractions are cut off, not
    /// rounded.
    /// </summary>
    private static byte Byte(float part) => (byte)Math.Clamp(part * 255, 0, 255);
}
