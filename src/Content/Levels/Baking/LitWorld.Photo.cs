using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lockwork.Content.Levels;

// Pictures of what was built, without a graphics card.
internal sealed partial class LitWorld
{
    /// <summary>How each corner looks in its light.</summary>
    private Vector3[] shown = [];

    /// <summary>What lies on each triangle; null is a plain colour.</summary>
    private Pixels?[] pictures = [];

    /// <summary>What lies along a ray, if it is nearer than something else. Paint isn't there.</summary>
    public void Look(Vector3 from, Vector3 way, ref float far, ref Vector3 color)
    {
        int hit = tree!.Hit(from, way, ref far, out float second, out float third);
        if (hit < 0) return;
        var (a, b, c, _) = triangles[hit];
        float first = 1 - second - third;
        color = shown[a] * first + shown[b] * second + shown[c] * third;
        if (pictures[hit] is { } picture) color *= picture.At(corners[a].Uv * first + corners[b].Uv * second + corners[c].Uv * third);
    }

    /// <summary>For who looks at it, once its light is there.</summary>
    public LitWorld Developed()
    {
        if (tree == null) PlantTree();
        shown = new Vector3[count];
        foreach (Grid grid in Grids)
            for (int i = grid.First; i < grid.First + grid.Corners; i++) shown[i] = grid.Surface == HallSurfaces.Evening ? new(0.88f, 0.72f, 0.6f) : Exposure.Of(corners[i], grid.Surface);
        Dictionary<Surface, Pixels?> loaded = triangles.Select(triangle => triangle.Surface).Distinct().AsParallel().ToDictionary(surface => surface, surface => surface.Picture is { } file ? new Pixels(file) : null);
        pictures = [.. triangles.Select(triangle => loaded[triangle.Surface])];
        return this;
    }

    private sealed class Pixels
    {
        private readonly int width, height;
        private readonly uint[] all;

        public Pixels(byte[] file)
        {
            using SKBitmap bitmap = SKBitmap.Decode(file);
            using SKBitmap plain = bitmap.Copy(SKColorType.Rgba8888);
            (width, height, all) = (plain.Width, plain.Height, MemoryMarshal.Cast<byte, uint>(plain.GetPixelSpan()).ToArray());
        }

        public Vector3 At(Vector2 uv)
        {
            uv -= new Vector2(MathF.Floor(uv.X), MathF.Floor(uv.Y));
            uint pixel = all[Math.Min((int)((1 - uv.Y) * height), height - 1) * width + Math.Min((int)(uv.X * width), width - 1)];
            return new Vector3(pixel & 0xFF, pixel >> 8 & 0xFF, pixel >> 16 & 0xFF) / 255;
        }
    }
}
