using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Physics;

/// <summary>
/// The triangles of one mesh in boxes within boxes, four in each, so that a ray looks at few of them. Building and asking
/// are compiled in full at once: the first model and the first tap come before the runtime sees that it's worth it.
/// </summary>
internal sealed class TriangleTree
{
    /// <summary>Builders keep the tree so flat that a ray never has more boxes than this to come back to.</summary>
    private const int StackSize = 256;

    /// <summary>Rays that pass exactly between two triangles hit one of them.</summary>
    private const float EdgeTolerance = 1e-6f;

    private readonly List<Boxes> nodes;
    private readonly List<FourTriangles> leaves;

    internal TriangleTree(List<Boxes> nodes, List<FourTriangles> leaves)
    {
        this.nodes = nodes;
        this.leaves = leaves;
    }

    /// <summary>Has the tree built on another thread, from arrays that nobody changes any more.</summary>
    public static Task<TriangleTree> Start(Vector3[] vertices, int[] triangles) =>
        Task.Run(() => new TriangleTreeBuilder(vertices, triangles).Build());

    /// <summary>The tree of a mesh; built now when it wasn't while the mesh was loaded. Null when it can't be any more.</summary>
    public static TriangleTree? Of(Mesh mesh)
    {
        if (mesh.RayTree == null && mesh.Readable)
            mesh.RayTree = Task.FromResult(new TriangleTreeBuilder(mesh.Vertices, mesh.Triangles).Build());
        return mesh.RayTree?.Result;
    }

    /// <summary>The nearest triangle whose front the ray meets before the given distance.</summary>
    /// <param name="distance">In lengths of the direction.</param>
    [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool Hit(Vector3 origin, Vector3 direction, ref float distance, out TriangleHit hit)
    {
        hit = default;
        if (this.nodes.Count == 0) return false;

        ReadOnlySpan<Boxes> nodes = CollectionsMarshal.AsSpan(this.nodes);
        ReadOnlySpan<FourTriangles> leaves = CollectionsMarshal.AsSpan(this.leaves);
        // Places without a box lie at infinity.
        distance = MathF.Min(distance, float.MaxValue);
        var ray = new WideRay(origin, direction);
        bool found = false;
        Span<(float Near, int Child)> open = stackalloc (float, int)[StackSize];
        int count = 0;
        open[count++] = (0, 0);
        while (count > 0)
        {
            (float near, int child) = open[--count];
            if (near >= distance) continue;
            if (child < 0)
            {
                found |= leaves[~child].Hit(ray, ref distance, ref hit);
                continue;
            }

            ref readonly Boxes boxes = ref nodes[child];
            uint met = boxes.Meet(ray, distance, out Vector128<float> nears);
            int first = count;
            for (; met != 0; met &= met - 1)
            {
                int lane = BitOperations.TrailingZeroCount(met);
                (float Near, int Child) next = (nears[lane], boxes.Children[lane]);
                // The nearest box comes last, and so is opened first.
                int at = count++;
                for (; at > first && open[at - 1].Near < next.Near; at--) open[at] = open[at - 1];
                open[at] = next;
            }
        }
        return found;
    }

    /// <summary>A ray with each of its numbers four times over.</summary>
    internal readonly struct WideRay(Vector3 origin, Vector3 direction)
    {
        public readonly Vector128<float> X = Vector128.Create(origin.X);
        public readonly Vector128<float> Y = Vector128.Create(origin.Y);
        public readonly Vector128<float> Z = Vector128.Create(origin.Z);
        public readonly Vector128<float> DirectionX = Vector128.Create(direction.X);
        public readonly Vector128<float> DirectionY = Vector128.Create(direction.Y);
        public readonly Vector128<float> DirectionZ = Vector128.Create(direction.Z);
        public readonly Vector128<float> InverseX = Vector128.Create(Inverse(direction.X));
        public readonly Vector128<float> InverseY = Vector128.Create(Inverse(direction.Y));
        public readonly Vector128<float> InverseZ = Vector128.Create(Inverse(direction.Z));

        /// <summary>Large but finite along an axis: infinity times nothing would be no number.</summary>
        private static float Inverse(float d) => 1 / (MathF.Abs(d) > 1e-18f ? d : MathF.CopySign(1e-18f, d));
    }

    /// <summary>Four boxes side by side, and what each of them holds: a node, or a leaf as the complement of its number.</summary>
    internal struct Boxes
    {
        public Vector128<float> MinX, MinY, MinZ, MaxX, MaxY, MaxZ;
        public Vector128<int> Children;

        /// <summary>One bit for each box that the ray enters before the distance.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly uint Meet(in WideRay ray, float distance, out Vector128<float> near)
        {
            Vector128<float> x1 = (MinX - ray.X) * ray.InverseX, x2 = (MaxX - ray.X) * ray.InverseX;
            Vector128<float> y1 = (MinY - ray.Y) * ray.InverseY, y2 = (MaxY - ray.Y) * ray.InverseY;
            Vector128<float> z1 = (MinZ - ray.Z) * ray.InverseZ, z2 = (MaxZ - ray.Z) * ray.InverseZ;
            near = Max(Max(Min(x1, x2), Min(y1, y2)), Max(Min(z1, z2), Vector128<float>.Zero));
            Vector128<float> far = Min(Min(Max(x1, x2), Max(y1, y2)), Max(z1, z2));
            // A little further, so that rounding never loses a triangle on the very edge of its box.
            far = Min(far * 1.000001f, Vector128.Create(distance));
            return Vector128.LessThanOrEqual(near, far).ExtractMostSignificantBits();
        }

        private static Vector128<float> Min(Vector128<float> a, Vector128<float> b) => Vector128.MinNative(a, b);
        private static Vector128<float> Max(Vector128<float> a, Vector128<float> b) => Vector128.MaxNative(a, b);
    }

    /// <summary>Up to four triangles, by a corner and the two edges that leave it; lanes without one have no area.</summary>
    internal struct FourTriangles
    {
        public Vector128<float> X, Y, Z, EdgeX, EdgeY, EdgeZ, OtherX, OtherY, OtherZ;
        public Vector128<int> Numbers;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public readonly bool Hit(in WideRay ray, ref float distance, ref TriangleHit hit)
        {
            Vector128<float> px = ray.DirectionY * OtherZ - ray.DirectionZ * OtherY;
            Vector128<float> py = ray.DirectionZ * OtherX - ray.DirectionX * OtherZ;
            Vector128<float> pz = ray.DirectionX * OtherY - ray.DirectionY * OtherX;
            Vector128<float> facing = EdgeX * px + EdgeY * py + EdgeZ * pz;
            Vector128<float> inverse = Vector128<float>.One / facing;

            Vector128<float> sx = ray.X - X, sy = ray.Y - Y, sz = ray.Z - Z;
            Vector128<float> second = (sx * px + sy * py + sz * pz) * inverse;

            Vector128<float> qx = sy * EdgeZ - sz * EdgeY;
            Vector128<float> qy = sz * EdgeX - sx * EdgeZ;
            Vector128<float> qz = sx * EdgeY - sy * EdgeX;
            Vector128<float> third = (ray.DirectionX * qx + ray.DirectionY * qy + ray.DirectionZ * qz) * inverse;
            Vector128<float> along = (OtherX * qx + OtherY * qy + OtherZ * qz) * inverse;

            Vector128<float> low = Vector128.Create(-EdgeTolerance);
            uint met = (Vector128.GreaterThan(facing, Vector128<float>.Zero)
                & Vector128.GreaterThanOrEqual(second, low)
                & Vector128.GreaterThanOrEqual(third, low)
                & Vector128.LessThanOrEqual(second + third, Vector128.Create(1 + EdgeTolerance))
                & Vector128.GreaterThanOrEqual(along, Vector128<float>.Zero)
                & Vector128.LessThan(along, Vector128.Create(distance))).ExtractMostSignificantBits();
            if (met == 0) return false;

            for (; met != 0; met &= met - 1)
            {
                int lane = BitOperations.TrailingZeroCount(met);
                if (along[lane] >= distance) continue;
                distance = along[lane];
                var normal = Vector3.Cross(
                    new Vector3(EdgeX[lane], EdgeY[lane], EdgeZ[lane]),
                    new Vector3(OtherX[lane], OtherY[lane], OtherZ[lane]));
                hit = new TriangleHit(Numbers[lane], second[lane], third[lane], normal);
            }
            return true;
        }
    }
}

/// <summary>Which triangle was met, how much its second and third corner count there, and where its front looks.</summary>
internal readonly record struct TriangleHit(int Triangle, float Second, float Third, Vector3 Normal);
