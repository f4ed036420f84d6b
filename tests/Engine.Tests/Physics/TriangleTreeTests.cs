/*
 * Checks the triangle tree against a plain search through every triangle. Heaps supplies sets of
 * triangles that are hard to divide in different ways, built by Heap from repeatable Noise. For
 * each ray the test compares the tree's answer with Nearest, which asks Distance about each
 * triangle in turn. Distance has to keep the tree's rules, front sides only and nothing behind the
 * origin, while reckoning in another way.
 */
using System.Numerics;
using Lockwork.Engine.Physics;

namespace Lockwork.Engine.Tests.Physics;

public class TriangleTreeTests
{
    public static TheoryData<string, Vector3[]> Heaps => new()
    {
        { "scattered", Heap(3000, i => new Vector3(Noise(i), Noise(i + 1), Noise(i + 2)) * 10) },
        { "all in one place", Heap(500, _ => Vector3.Zero) },
        { "ever further apart", Heap(100, i => Vector3.UnitX * MathF.Pow(2, i / 30f)) },
        { "a few", Heap(3, i => new Vector3(i, 0, 0)) },
    };

    [Theory]
    [MemberData(nameof(Heaps))]
    public void A_ray_finds_what_trying_every_triangle_finds(string heap, Vector3[] corners)
    {
        // The indices count straight through, so triangle n has corners 3n to 3n + 2 in the tree
        // as well as in Nearest. That makes the two numbers comparable.
        TriangleTree tree = new TriangleTreeBuilder(corners, [.. Enumerable.Range(0, corners.Length)]).Build();
        int hits = 0;
        for (int i = 0; i < 2000; i++)
        {
            // Aimed at a triangle, from outside the heap.
            Vector3 target = corners[i * 7 % corners.Length] + new Vector3(Noise(i), Noise(i + 5), Noise(i + 9)) * 0.3f;
            Vector3 origin = target + Vector3.Normalize(new Vector3(Noise(i + 20), Noise(i + 30), Noise(i + 40))) * 40;
            Vector3 direction = Vector3.Normalize(target - origin);
            // Goes in as the farthest distance allowed and comes back as the distance of the hit.
            float distance = float.PositiveInfinity;
            bool hit = tree.Hit(origin, direction, ref distance, out TriangleHit found);

            float expected = Nearest(corners, origin, direction, out int triangle);
            // Misses have to agree as well: Nearest gives infinity for them.
            Assert.True(hit == float.IsFinite(expected), heap);
            if (!hit) continue;
            hits++;
            Assert.Equal(expected, distance, 1e-3f);
            if (found.Triangle == triangle) continue;
            // Another one may lie just as near.
            Assert.Equal(expected, Distance(corners.AsSpan(found.Triangle * 3, 3), origin, direction), 1e-3f);
        }
        // Without this, a heap that every ray misses would pass.
        Assert.True(hits > 100, heap);
    }

    /// <summary>Small triangles that face all ways, around the places that are asked for.</summary>
    private static Vector3[] Heap(int count, Func<int, Vector3> place) =>
        [.. Enumerable.Range(0, count * 3).Select(i => place(i / 3 * 3) + new Vector3(Noise(i + 70), Noise(i * 3), Noise(i * 5 + 1)))];

    /// <summary>-1 to 1, the same at every run.</summary>
    private static float Noise(int i) => (uint)(i * 2654435761 ^ i * 40503 >> 3) % 20011 / 10005f - 1;

    private static float Nearest(Vector3[] corners, Vector3 origin, Vector3 direction, out int triangle)
    {
        float nearest = float.PositiveInfinity;
        triangle = -1;
        for (int i = 0; i < corners.Length / 3; i++)
        {
            float distance = Distance(corners.AsSpan(i * 3, 3), origin, direction);
            // Strictly less, so of two equally near triangles the first one stays. The tree may
            // pick the other, which the test allows for.
            if (distance < nearest) (nearest, triangle) = (distance, i);
        }
        return nearest;
    }

    /// <summary>By the plane first and the three edges then: not the way of the tree.</summary>
    private static float Distance(ReadOnlySpan<Vector3> t, Vector3 origin, Vector3 direction)
    {
        Vector3 normal = Vector3.Cross(t[1] - t[0], t[2] - t[0]);
        float facing = Vector3.Dot(normal, direction);
        // For corners (-1, -1, 5), (0, 1, 5), (1, -1, 5) and a ray from zero along z, the normal
        // is (0, 0, -4), facing is -4 and the distance -20 / -4 = 5.
        float distance = Vector3.Dot(normal, t[0] - origin) / facing;
        // Written as a negation so that NaN, from a ray within the plane or a triangle without
        // area, counts as a miss.
        if (!(facing < 0 && distance >= 0)) return float.PositiveInfinity;
        Vector3 point = origin + direction * distance;
        // A point inside lies on the same side of all three edges. One right on an edge gives 0
        // and still counts.
        for (int i = 0; i < 3; i++)
            if (Vector3.Dot(Vector3.Cross(t[(i + 1) % 3] - t[i], point - t[i]), normal) < 0) return float.PositiveInfinity;
        return distance;
    }
}
