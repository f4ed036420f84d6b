using System.Numerics;
using SkiaSharp;

namespace Lockwork.Content.Levels;

/// <summary>The surfaces of the hall. Each repeats without a seam.</summary>
internal static class HallPictures
{
    private const int Quality = 88;

    /// <summary>Concrete cast in boards 25 cm high, each with its own tone and grain, and the holes of the ties between them.</summary>
    public static byte[] Concrete() => Make(1024, 1024, (u, v) =>
    {
        float boards = v * 8;
        int row = (int)boards;
        float across = boards - row, edge = MathF.Min(across, 1 - across);
        float grey = 0.47f + Chance(row, 3, 9) * 0.09f + Clouds(u, v, 4, 128, 3, 5 + row) * 0.07f + Clouds(u, v, 4, 4, 5, 2) * 0.2f;
        grey += edge < 0.025f ? -0.13f : edge < 0.05f ? 0.05f : 0;
        if (Clouds(u, v, 90, 90, 2, 31) > 0.8f) grey -= 0.16f;
        for (int i = 0; i < 2; i++)
        {
            float far = 2 * new Vector2(u - 0.25f - i * 0.5f, v - 0.4375f).Length();
            if (far < 0.022f) grey = 0.3f;
            else if (far < 0.03f) grey += 0.05f;
        }
        return Grey(grey, 1, 0.985f, 0.96f);
    });

    /// <summary>Sealed concrete: clouds, fine stones, scuffs, and a joint every four metres.</summary>
    public static byte[] Floor() => Make(1024, 1024, (u, v) =>
    {
        float wear = Clouds(u, v, 8, 8, 4, 77), edge = MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v));
        float grey = 0.48f + (Clouds(u, v, 3, 3, 6, 12) - 0.5f) * 0.3f + (Clouds(u, v, 200, 200, 2, 4) - 0.5f) * 0.12f + MathF.Max(0, wear - 0.62f) * 0.5f;
        return Grey(grey * (edge < 0.0018f ? 0.45f : edge < 0.004f ? 0.85f : 1), 0.96f, 1, 1.03f);
    });

    /// <summary>Slabs of wood wool, which swallow the sound.</summary>
    public static byte[] WoodWool() => Make(512, 512, (u, v) =>
    {
        float grey = 0.5f + (Clouds(u, v, 60, 110, 2, 3) - 0.5f) * 0.3f + (Clouds(v, u, 80, 70, 2, 8) - 0.5f) * 0.28f + (Clouds(u, v, 4, 4, 3, 17) - 0.5f) * 0.12f;
        float x = u * 2 % 1, y = v * 4 % 1, edge = MathF.Min(MathF.Min(x, 1 - x), MathF.Min(y, 1 - y) / 2);
        return Grey(grey * (edge < 0.008f ? 0.45f : edge < 0.02f ? 0.88f : 1), 1.04f, 1, 0.9f);
    });

    /// <summary>Blocks of pressed granulate.</summary>
    public static byte[] Rubber() => Make(512, 512, (u, v) =>
    {
        float x = u * 4 % 1, y = v * 4 % 1, edge = MathF.Min(MathF.Min(x, 1 - x), MathF.Min(y, 1 - y));
        float grey = 0.3f + (Clouds(u, v, 160, 160, 2, 6) - 0.5f) * 0.16f + (Clouds(u, v, 5, 5, 4, 19) - 0.5f) * 0.12f;
        return Grey(edge < 0.012f ? grey * 0.6f : grey, 1.05f, 0.98f, 0.92f);
    });

    /// <summary>Upright slats of felt on a dark ground, and the steel rail that holds them, on each whole metre.</summary>
    public static byte[] Slats() => Make(512, 512, (u, v) =>
    {
        if (v < 0.055f) return Grey(v > 0.045f ? 0.1f : v > 0.038f ? 0.34f : 0.21f, 0.95f, 1, 1.08f);
        int slat = (int)(u * 10);
        float across = u * 10 - slat, grey = 0.42f + (Clouds(u, v, 90, 90, 2, 4) - 0.5f) * 0.08f + (Chance(slat, 1, 3) - 0.5f) * 0.03f;
        return Grey(grey * (across < 0.16f ? 0.34f : across < 0.22f ? 0.8f : across > 0.95f ? 1.14f : 1), 0.98f, 1, 1.04f);
    });

    /// <summary>Staves of oiled beech.</summary>
    public static byte[] Beech() => Make(1024, 512, (u, v) =>
    {
        int stave = (int)(v * 8);
        float across = v * 8 - stave, shift = Chance(stave, 1, 5), along = u * 2 + shift * 3;
        int piece = (int)along;
        float light = 0.42f + Chance(stave, piece % 2 + (int)(shift * 9), 8) * 0.16f + Clouds(u, v, 3, 90, 4, 40 + stave) * 0.3f + Clouds(u, v, 40, 256, 2, 9) * 0.1f;
        if (MathF.Min(across, 1 - across) < 0.03f || along - piece < 0.004f) light *= 0.7f;
        return Grey(light, 1, 0.72f, 0.45f);
    });

    /// <summary>Upright boards of pine with dark joints.</summary>
    public static byte[] Planks(int count) => Make(1024, 512, (u, v) =>
    {
        int plank = (int)(u * count);
        float across = u * count - plank, bend = Clouds(u, v, 6, 3, 3, 70 + plank) * 0.25f, edge = MathF.Min(across, 1 - across) * 8 / count;
        float light = 0.29f + Chance(plank, 2, 15) * 0.2f + Clouds(u + bend * 0.06f, v, 110, 3, 4, 50 + plank) * 0.34f;
        return Grey(light * (edge < 0.02f ? 0.38f : edge < 0.05f ? 0.86f : 1), 1, 0.745f, 0.5f);
    });

    public static byte[] Grain() => Make(256, 256, (u, v) => Grey(0.9f + (Clouds(u, v, 8, 8, 5, 21) - 0.5f) * 0.2f));

    /// <summary>All around the hall: dusk above the houses, as little of it as the windows show.</summary>
    public static byte[] Dusk() => Make(1024, 512, (u, v) =>
    {
        // 0 at the horizon, 1 a little above the houses.
        float up = Math.Clamp((v - 0.5f) * 13, 0, 1), clouds = Math.Clamp((Clouds(u, v * 3 % 1, 12, 24, 5, 60) - 0.48f) * 3.2f, 0, 1);
        Vector3 color = Vector3.Lerp(new(1, 0.74f, 0.5f), new(0.33f, 0.5f, 0.72f), MathF.Pow(up, 0.6f));
        return v < 0.5f ? new(0.1f, 0.12f, 0.15f, 1) : new(Vector3.Lerp(color, new(0.95f, 0.8f, 0.72f), clouds * 0.55f * (1 - up * 0.5f)), 1);
    });

    /// <summary>Road paint, worn through in places.</summary>
    public static byte[] Worn(Vector3 color, float cover) => Make(256, 256, (u, v) =>
        new(color, cover * Math.Clamp((0.66f - Clouds(u, v, 12, 12, 4, 90)) * 7, 0.25f, 1)), isOpaque: false);

    /// <summary>The soft shadow before a thing that stands on the floor.</summary>
    public static byte[] Shade() => Make(8, 64, (_, v) => new(0, 0, 0, MathF.Pow(1 - MathF.Abs(v * 2 - 1), 1.6f) * 0.62f), isOpaque: false);

    private static Vector4 Grey(float grey, float red = 1, float green = 1, float blue = 1) => new(grey * red, grey * green, grey * blue, 1);

    /// <param name="color">By the place on the picture, from its bottom left.</param>
    private static byte[] Make(int width, int height, Func<float, float, Vector4> color, bool isOpaque = true)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        byte[] pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                Vector4 at = Vector4.Clamp(color((x + 0.5f) / width, 1 - (y + 0.5f) / height), Vector4.Zero, Vector4.One) * 255;
                for (int channel = 0; channel < 4; channel++) pixels[(y * width + x) * 4 + channel] = (byte)at[channel];
            }
        });
        pixels.CopyTo(bitmap.GetPixelSpan());
        using SKData data = bitmap.Encode(isOpaque ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, Quality);
        return data.ToArray();
    }

    /// <summary>0 to 1, always the same for the same numbers.</summary>
    private static float Chance(int x, int y, int seed)
    {
        uint hash = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
        hash = (hash ^ hash >> 13) * 1274126177;
        return ((hash ^ hash >> 16) & 0xFFFFFF) / 16777216f;
    }

    /// <summary>Soft noise, 0 to 1, in octaves that grow finer.</summary>
    private static float Clouds(float u, float v, int columns, int rows, int octaves, int seed)
    {
        float sum = 0, share = 0.5f, total = 0;
        for (int i = 0; i < octaves; i++)
        {
            sum += share * Noise(u * columns, v * rows, columns, rows, seed + i);
            total += share;
            share *= 0.55f;
            columns *= 2;
            rows *= 2;
        }
        return sum / total;
    }

    private static float Noise(float x, float y, int columns, int rows, int seed)
    {
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        float right = x - left, up = y - low;
        right *= right * (3 - 2 * right);
        up *= up * (3 - 2 * up);
        float a = At(0, 0), b = At(1, 0), c = At(0, 1), d = At(1, 1);
        return a + (b - a) * right + (c - a + (a - b - c + d) * right) * up;

        float At(int i, int j) => Chance(((left + i) % columns + columns) % columns, ((low + j) % rows + rows) % rows, seed);
    }
}
