using System.Numerics;
using SkiaSharp;

namespace Lockwork.Content.Studio;

/// <summary>Takes a picture of a scene: without a ground, clean at its edges, in the studio's light.</summary>
internal sealed class Photo
{
    /// <summary>From this many pixels on a picture has fewer samples a pixel: it is shown at half its size more often than not.</summary>
    private const int Large = 500_000;

    private readonly Scene scene;
    private readonly View view;
    private readonly Film film;
    private readonly byte[] levels;

    /// <summary>Samples for each pixel, to each side.</summary>
    private readonly int fine;

    /// <summary>Null for glass: clear where one looks through it, pale where it bends away.</summary>
    private readonly Lamp? lamp;
    private readonly Hollows? hollows;

    private Photo(Scene scene, View view, int fine, bool glass)
    {
        (this.scene, this.view, this.fine) = (scene, view, fine);
        film = new Film(view.Width, view.Height, [.. scene.Corners.Select(corner => view.Project(corner.Position))]);
        levels = [.. Enumerable.Range(0, scene.Triangles).Select(triangle => Level(triangle, scene.Covers[triangle]))];
        if (glass) return;
        lamp = new Lamp(scene, view);
        hollows = new Hollows(film, view, fine == 2 ? 4 : fine);
    }

    /// <summary>All of the scene, as large as the picture lets it be.</summary>
    /// <param name="whole">What has to fit instead, where the scene is only a part of it.</param>
    public static SKBitmap Take(Scene scene, SKSizeI size, Angle angle, Scene? whole = null, bool glass = false)
    {
        int fine = FineFor(size);
        return new Photo(scene, View.Fit(whole ?? scene, size.Width * fine, size.Height * fine, angle, margin: fine), fine, glass).Develop(size);
    }

    /// <summary>Close by.</summary>
    /// <param name="middle">What lies in the middle of the picture.</param>
    /// <param name="across">How many centimetres the picture is wide there.</param>
    public static SKBitmap TakeNear(Scene scene, SKSizeI size, Angle angle, Vector3 middle, float across)
    {
        int fine = FineFor(size), width = size.Width * fine;
        return new Photo(scene, new View(width, size.Height * fine, middle, angle, across * angle.Distance, width / across), fine, glass: false).Develop(size);
    }

    private static int FineFor(SKSizeI size) => size.Width * size.Height > Large ? 2 : 3;

    private unsafe SKBitmap Develop(SKSizeI size)
    {
        (int width, int height) = (size.Width, size.Height);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        nint pixels = bitmap.GetPixels();
        Parallel.For(0, height, y =>
        {
            var row = new Span<uint>((uint*)pixels + y * width, width);
            for (int x = 0; x < width; x++)
            {
                Vector4 sum = Mix(x * fine, y * fine) * 255;
                row[x] = (uint)(sum.X + 0.5f) | (uint)(sum.Y + 0.5f) << 8 | (uint)(sum.Z + 0.5f) << 16 | (uint)(sum.W + 0.5f) << 24;
            }
        });
        return bitmap;
    }

    /// <summary>One pixel. Within a smooth surface its samples differ by nothing that one can see: there the middle stands for all.</summary>
    private Vector4 Mix(int left, int top)
    {
        int half = fine / 2;
        int middle = film.Triangles[(top + half) * film.Width + left + half];
        bool smooth = true;
        for (int y = top; y < top + fine && smooth; y++)
        for (int x = left; x < left + fine && smooth; x++)
            smooth = film.Triangles[y * film.Width + x] is var triangle && (triangle == middle || triangle >= 0 && middle >= 0 && IsOneWith(triangle, middle));
        if (smooth) return middle < 0 ? Vector4.Zero : Shade(middle, left + half, top + half, coarser: 1);

        Vector4 sum = Vector4.Zero;
        for (int y = top; y < top + fine; y++)
        for (int x = left; x < left + fine; x++)
            if (film.Triangles[y * film.Width + x] is >= 0 and var triangle) sum += Shade(triangle, x, y, coarser: 0);
        return sum / (fine * fine);
    }

    /// <summary>Whether two triangles lie in one plane: the floor of a groove doesn't.</summary>
    private bool IsOneWith(int triangle, int other)
    {
        if (scene.Covers[triangle] != scene.Covers[other]) return false;
        Corner corner = scene.Corners[other * 3];
        for (int i = 0; i < 3; i++)
        {
            Corner next = scene.Corners[triangle * 3 + i];
            if (Vector3.Dot(next.Normal, corner.Normal) < 0.999f || MathF.Abs(Vector3.Dot(next.Position - corner.Position, corner.Normal)) > 0.01f) return false;
        }
        return true;
    }

    /// <param name="coarser">How much smaller a copy of the cover's picture will do.</param>
    private Vector4 Shade(int triangle, int x, int y, int coarser)
    {
        Vector3 shares = film.Shares(triangle, x + 0.5f, y + 0.5f);
        ReadOnlySpan<Corner> corners = scene.Corners.AsSpan(triangle * 3, 3);
        Vector3 place = corners[0].Position * shares.X + corners[1].Position * shares.Y + corners[2].Position * shares.Z;
        Vector3 normal = Vector3.Normalize(view.Direction(corners[0].Normal * shares.X + corners[1].Normal * shares.Y + corners[2].Normal * shares.Z));
        Vector2 texture = corners[0].Texture * shares.X + corners[1].Texture * shares.Y + corners[2].Texture * shares.Z;
        Vector3 eye = Vector3.Normalize(view.Eye - view.Place(place));
        if (lamp == null) return new Vector4(0.72f, 0.84f, 0.95f, 1) * (0.13f + 0.6f * MathF.Pow(1 - Math.Max(0, Vector3.Dot(normal, eye)), 2));
        Cover cover = scene.Covers[triangle];
        Vector3 colour = cover.Texture.At(texture, levels[triangle] + coarser);
        return new Vector4(lamp.Light(colour, cover, place, normal, eye, hollows!.At(x, y)), 1);
    }

    /// <summary>The copy of the cover's picture whose pixels are about as large as the samples.</summary>
    private byte Level(int triangle, Cover cover)
    {
        ReadOnlySpan<Corner> corners = scene.Corners.AsSpan(triangle * 3, 3);
        Vector2 size = cover.Texture.Size, a = (corners[1].Texture - corners[0].Texture) * size, b = (corners[2].Texture - corners[0].Texture) * size;
        Vector3 one = corners[1].Position - corners[0].Position, two = corners[2].Position - corners[0].Position;
        float texels = MathF.Abs(a.X * b.Y - a.Y * b.X), samples = Vector3.Cross(one, two).Length() * view.Scale * view.Scale;
        return (byte)MathF.Round(0.5f * MathF.Log2(Math.Max(1, texels / Math.Max(samples, 1e-3f))));
    }
}
