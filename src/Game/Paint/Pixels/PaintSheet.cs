using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>
/// A painted texture as the graphics card gets it. Alpha is what the player chose, not its square. And paint runs on
/// beyond the edges of the parts: there the card mixes neighbours, and bare ground would show as a dark line.
/// </summary>
internal sealed class PaintSheet
{
    /// <summary>Pixels that paint runs on. Smaller copies mix as many.</summary>
    private const int Margin = 6;

    /// <summary>Alpha by its square.</summary>
    private static readonly uint[] roots = [.. Enumerable.Range(0, 256).Select(static square => (uint)MathF.Round(MathF.Sqrt(square * 255)) << 24)];

    private readonly uint[] shown;

    /// <summary>Beside the parts. Looked for while the texture is painted for the first time.</summary>
    private readonly Task<List<MarginPixel>> margin;

    /// <summary>What was painted when the card was last given something.</summary>
    private (int Left, int Bottom, int Right, int Top) before;

    /// <param name="renderers">All that wear the texture, hidden ones too.</param>
    public PaintSheet(Texture texture, List<(Mesh Mesh, int Submesh)> renderers)
    {
        Texture = texture;
        shown = GC.AllocateUninitializedArray<uint>(texture.Width * texture.Height);
        margin = Task.Run(() =>
        {
            var covered = new Coverage(texture.Width, texture.Height);
            foreach ((Mesh mesh, int submesh) in renderers) covered.Add(mesh, submesh);
            return covered.FindMargin(Margin);
        });
        before = (0, 0, texture.Width, texture.Height);
    }

    public Texture Texture { get; }

    /// <summary>Around all that is painted now.</summary>
    public (int Left, int Bottom, int Right, int Top) Painted { get; set; } = Nothing;

    public bool IsPainted => Painted.Left < Painted.Right;

    private static (int Left, int Bottom, int Right, int Top) Nothing => (int.MaxValue, int.MaxValue, 0, 0);

    /// <summary>Something was painted there since <see cref="Clear"/>.</summary>
    public void Note((int X, int Y, int Width, int Height) area)
    {
        if (area.Width > 0) Painted = Join(Painted, (area.X, area.Y, area.X + area.Width, area.Y + area.Height));
    }

    /// <summary>While nothing is painted yet: the first touch of so many pixels takes longer than to paint them.</summary>
    public void TakeMemory()
    {
        Texture.Pixels.Clear();
        Array.Clear(shown);
    }

    /// <summary>The texture is bare, and is painted anew.</summary>
    public void Clear() => Painted = Nothing;

    /// <summary>Hands over what has changed.</summary>
    public void Show()
    {
        (int left, int bottom, int right, int top) = Join(before, Painted);
        before = Painted;
        if (left >= right) return;
        (left, bottom, right, top) = (Math.Max(0, left - Margin), Math.Max(0, bottom - Margin), Math.Min(Texture.Width, right + Margin), Math.Min(Texture.Height, top + Margin));
        ReadOnlySpan<uint> pixels = Texture.Pixels;
        for (int y = bottom; y < top; y++)
        for (int i = y * Texture.Width + left, end = y * Texture.Width + right; i < end; i++) shown[i] = Convert(pixels[i]);
        foreach (MarginPixel pixel in margin.Result) shown[pixel.At] = Convert(pixels[pixel.SourceIn(Texture.Width)]);
        Texture.Apply(shown, left, bottom, right - left, top - bottom);
    }

    private static uint Convert(uint pixel) => pixel & 0x00FFFFFF | roots[pixel >> 24];

    private static (int Left, int Bottom, int Right, int Top) Join((int Left, int Bottom, int Right, int Top) a, (int Left, int Bottom, int Right, int Top) b) =>
        (Math.Min(a.Left, b.Left), Math.Min(a.Bottom, b.Bottom), Math.Max(a.Right, b.Right), Math.Max(a.Top, b.Top));

    /// <summary>It takes its paint from a pixel so far to the right and so far up. Packed, for there are hundreds of thousands.</summary>
    private readonly struct MarginPixel(int at, int across, int up)
    {
        private readonly uint packed = (uint)at << 8 | (uint)(across + 8) << 4 | (uint)(up + 8);

        public int At => (int)(packed >> 8);
        public int Across => (int)(packed >> 4 & 15) - 8;
        public int Up => (int)(packed & 15) - 8;

        public int SourceIn(int width) => At + Across + Up * width;
    }

    /// <summary>Which pixels of a texture any part shows.</summary>
    private sealed class Coverage(int width, int height) : TriangleRasterizer
    {
        private readonly PixelMask covered = new(width, height);

        public void Add(Mesh mesh, int submesh)
        {
            ReadOnlySpan<int> corners = mesh.TrianglesOf(submesh);
            ReadOnlySpan<Vector2> uv = mesh.Uv;
            if (uv.Length == 0) return;
            var size = new Vector2(width, height);
            var half = new Vector2(0.5f);
            for (int i = 0; i + 2 < corners.Length; i += 3) FillTriangle(uv[corners[i]] * size - half, uv[corners[i + 1]] * size - half, uv[corners[i + 2]] * size - half);
        }

        /// <summary>Ring after ring around what is covered.</summary>
        public List<MarginPixel> FindMargin(int rings)
        {
            // A large list that grows takes its memory several times.
            var found = new List<MarginPixel>(width * height / 3);
            PixelMask edge = covered.FindEdge();
            for (int y = 0; y < height; y++)
            for (int end = 0; edge.FindRun(y, ref end, out int first);)
                for (int x = first; x < end; x++) TakeAround(x, y, 0, 0);
            for (int ring = 1, next = 0; ring < rings; ring++)
                for (int last = found.Count; next < last; next++)
                {
                    MarginPixel pixel = found[next];
                    TakeAround(pixel.At % width, pixel.At / width, pixel.Across, pixel.Up);
                }
            return found;

            void TakeAround(int x, int y, int across, int up)
            {
                Take(x - 1, y, across + 1, up);
                Take(x + 1, y, across - 1, up);
                Take(x, y - 1, across, up + 1);
                Take(x, y + 1, across, up - 1);
            }

            void Take(int x, int y, int across, int up)
            {
                if ((uint)x >= (uint)width || (uint)y >= (uint)height || covered.Has(x, y)) return;
                covered.Cover(x, x, y);
                found.Add(new(y * width + x, across, up));
            }
        }

        protected override int MapColumn(int x) => x;
        protected override int MapRow(int y) => y;
        protected override bool AcceptTriangle(Vector2 a, Vector2 b, Vector2 c) => true;

        protected override void PlotRow(int first, int last, int y)
        {
            if (first >= 0 && last < width && (uint)y < (uint)height) covered.Cover(first, last, y);
            else base.PlotRow(first, last, y);
        }

        protected override void Plot(int x, int y) => covered.Cover((x % width + width) % width, (x % width + width) % width, (y % height + height) % height);
    }
}
