using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>
/// Lays the surfaces of several parts side by side in one square picture, all at one scale and none over another,
/// so that every spot of the model can be painted for itself.
/// </summary>
public sealed class Unwrapping
{
    /// <summary>Free pixels around each patch, so that neighbours don't shine through when the picture is scaled down: 4 of 2048.</summary>
    public int Margin => Size / 512;

    /// <summary>Triangles steeper than this (as a cosine) against a patch's plane would be squeezed; they start another.</summary>
    private const float Steepest = 0.55f;

    public readonly int Size;
    public readonly List<Patch> Patches;

    /// <summary>Pixels for one centimetre, half as many inside.</summary>
    public float Scale { get; private set; }

    public Unwrapping(IReadOnlyList<Part> parts, string skin, int size)
    {
        Size = size;
        Patches = [.. parts.AsParallel().AsOrdered().SelectMany(part => Cut(part, skin))];
        Pack();
        foreach (Patch patch in Patches)
            for (int i = 0; i < patch.Triangles.Length * 3; i++)
                patch.Mesh.Texture[patch.Triangles[i / 3] * 3 + i % 3] = (patch.Corner + patch.Flat[i] * Scale) / size;
    }

    private static List<Patch> Cut(Part part, string skin)
    {
        Mesh mesh = part.Mesh!;
        var normals = new Vector3[mesh.Triangles];
        var areas = new float[mesh.Triangles];
        var neighbours = new Dictionary<(Vector3, Vector3), int>();
        for (int t = 0; t < mesh.Triangles; t++)
        {
            Vector3 a = At(t, 0), normal = Vector3.Cross(At(t, 1) - a, At(t, 2) - a);
            areas[t] = normal.Length() / 2;
            normals[t] = Vector3.Normalize(normal);
            for (int k = 0; k < 3; k++) neighbours.TryAdd((At(t, k), At(t, (k + 1) % 3)), t);
        }

        var patches = new List<Patch>();
        var free = new HashSet<int>(Enumerable.Range(0, mesh.Triangles).Where(t => part.SkinOf(t) == skin));
        foreach (int seed in free.OrderByDescending(t => areas[t]).ToArray())
            if (free.Contains(seed)) patches.Add(Grow(seed));
        return patches;

        Vector3 At(int triangle, int corner) => mesh.Corners[triangle * 3 + corner % 3].Position;

        Patch Grow(int seed)
        {
            var plane = new Plane2D(Vector3.Zero, normals[seed]);
            var taken = new List<int>();
            var flat = new List<Vector2>();
            var queue = new Queue<int>([seed]);
            while (queue.TryDequeue(out int t))
            {
                if (!free.Contains(t) || Vector3.Dot(normals[t], normals[seed]) < Steepest) continue;
                Vector2 a = plane.Flatten(At(t, 0)), b = plane.Flatten(At(t, 1)), c = plane.Flatten(At(t, 2));
                if (Covers(flat, a, b, c)) continue;
                free.Remove(t);
                taken.Add(t);
                flat.AddRange([a, b, c]);
                for (int k = 0; k < 3; k++)
                    if (neighbours.TryGetValue((At(t, k + 1), At(t, k)), out int next)) queue.Enqueue(next);
            }
            return new Patch(mesh, plane, [.. taken]);
        }
    }

    /// <summary>Whether a triangle lies over one of those already laid down. Touching is allowed.</summary>
    private static bool Covers(List<Vector2> flat, Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        for (int i = 0; i < flat.Count; i += 3)
        {
            Vector2 d = flat[i], e = flat[i + 1], f = flat[i + 2];
            Vector2 from = Vector2.Min(d, Vector2.Min(e, f)), to = Vector2.Max(d, Vector2.Max(e, f));
            if (from.X >= high.X || from.Y >= high.Y || to.X <= low.X || to.Y <= low.Y) continue;
            if (!IsApart(a, b, c, d, e, f) && !IsApart(d, e, f, a, b, c)) return true;
        }
        return false;
    }

    /// <summary>Whether a side of the first triangle has the whole second one outside.</summary>
    private static bool IsApart(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 e, Vector2 f)
    {
        return Outside(a, b) || Outside(b, c) || Outside(c, a);

        bool Outside(Vector2 from, Vector2 to)
        {
            Vector2 side = Vector2.Normalize(to - from);
            const float touch = 1e-4f;
            return Height(d) < touch && Height(e) < touch && Height(f) < touch;

            float Height(Vector2 p) => side.X * (p.Y - from.Y) - side.Y * (p.X - from.X);
        }
    }

    /// <summary>Finds the largest scale at which all patches fit.</summary>
    private void Pack()
    {
        float area = Patches.Sum(patch => patch.Size.X * patch.Size.Y);
        Patch[] order = [.. Patches.OrderByDescending(patch => patch.Size.Y).ThenByDescending(patch => patch.Size.X)];
        Scale = Size / MathF.Sqrt(area);
        while (!Fits(order)) Scale *= 0.97f;
    }

    /// <summary>Puts each patch where the skyline of those before it is lowest. The skyline has steps of a few pixels.</summary>
    private bool Fits(Patch[] order)
    {
        const int step = 4;
        var skyline = new int[Size / step];
        foreach (Patch patch in order)
        {
            int width = ((int)MathF.Ceiling(patch.Size.X * Scale) + Margin * 2 + step - 1) / step;
            int height = (int)MathF.Ceiling(patch.Size.Y * Scale) + Margin * 2;
            int best = -1, bestTop = Size - height + 1;
            for (int x = 0; x + width <= skyline.Length; x++)
            {
                int top = 0;
                for (int i = x; i < x + width && top < bestTop; i++) top = Math.Max(top, skyline[i]);
                if (top < bestTop) (best, bestTop) = (x, top);
            }
            if (best < 0) return false;
            Array.Fill(skyline, bestTop + height, best, width);
            patch.Corner = new Vector2(best * step + Margin, bestTop + Margin);
        }
        return true;
    }
}
