using System.Numerics;
using SkiaSharp;

namespace Lockwork.Content.Levels;

// Pictures of what was built, without a graphics card.
internal sealed partial class LitWorld
{
    private readonly Dictionary<Surface, SKBitmap?> pictures = [];

    /// <summary>What lies along a ray, and how far away. Paint isn't there.</summary>
    public (float Distance, Vector3 Color) Look(Vector3 from, Vector3 way)
    {
        int hit = tree.Hit(from, way, out float second, out float third);
        if (hit < 0) return (float.PositiveInfinity, default);
        var (a, b, c, surface) = triangles[hit];
        float first = 1 - second - third;
        Vector3 place = corners[a].Place * first + corners[b].Place * second + corners[c].Place * third;
        Vector2 uv = corners[a].Uv * first + corners[b].Uv * second + corners[c].Uv * third;
        Vector3 light = Exposure.Of(corners[a], surface) * first + Exposure.Of(corners[b], surface) * second + Exposure.Of(corners[c], surface) * third;
        return (Vector3.Distance(from, place), surface == HallSurfaces.Evening ? new(0.88f, 0.72f, 0.6f) : light * PictureAt(surface, uv));
    }

    /// <summary>Before rays can meet it.</summary>
    public LitWorld Ready()
    {
        PlantTree();
        foreach (Surface surface in Grids.Select(grid => grid.Surface).Distinct()) LoadPicture(surface);
        return this;
    }

    public void LoadPictures()
    {
        foreach (Surface surface in Grids.Select(grid => grid.Surface).Distinct()) LoadPicture(surface);
    }

    private void LoadPicture(Surface surface) => pictures.TryAdd(surface, surface is { Picture: { } make, IsPaint: false } ? SKBitmap.Decode(make()) : null);

    private Vector3 PictureAt(Surface surface, Vector2 uv)
    {
        if (pictures.GetValueOrDefault(surface) is not { } picture) return Vector3.One;
        uv -= new Vector2(MathF.Floor(uv.X), MathF.Floor(uv.Y));
        SKColor pixel = picture.GetPixel(Math.Min((int)(uv.X * picture.Width), picture.Width - 1), Math.Min((int)((1 - uv.Y) * picture.Height), picture.Height - 1));
        return new Vector3(pixel.Red, pixel.Green, pixel.Blue) / 255;
    }
}
