/*
 * Turns a mesh's triangles into the four-way tree that TriangleTree.Hit walks. The constructor
 * notes the bounds of each triangle; Build then starts a recursion in which AddNode cuts a group
 * into up to four parts and AddChild makes each a leaf or a further node. Cut reorders the one
 * triangle array in place, so a group is just a span of it. Nodes and leaves refer to each other
 * by number in two lists, which the finished tree takes over uncopied: a second Build would add to
 * the first one's tree.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Lockwork.Engine.Physics;

/// <summary>Sorts triangles into a tree: each group is cut where rays will have the least to look at.</summary>
internal readonly ref struct TriangleTreeBuilder
{
    /// <summary>
    /// Must not exceed the four lanes of FourTriangles, since AddLeaf gives each triangle of a
    /// group its own lane.
    /// </summary>
    private const int LeafSize = 4;
    private const int Bins = 16;

    /// <summary>Below this, groups are cut into equal halves: however odd a mesh is, its tree stays flat.</summary>
    private const int DeepestGoodCut = 40;

    private readonly ReadOnlySpan<Vector3> vertices;
    private readonly ReadOnlySpan<int> indices;
    private readonly Triangle[] triangles;
    private readonly List<TriangleTree.Boxes> nodes;
    private readonly List<TriangleTree.FourTriangles> leaves;

    public TriangleTreeBuilder(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> indices)
    {
        this.vertices = vertices;
        this.indices = indices;
        triangles = new Triangle[indices.Length / 3];
        // Indices left over after the last full three are ignored: 7 of them make 2 triangles.
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = new Triangle(vertices[indices[i * 3]], vertices[indices[i * 3 + 1]], vertices[indices[i * 3 + 2]], i);
        // About as many as it takes when the leaves are three quarters full.
        nodes = new List<TriangleTree.Boxes>(triangles.Length / 8);
        leaves = new List<TriangleTree.FourTriangles>(triangles.Length / 3);
    }

    public TriangleTree Build()
    {
        // Without triangles there is no root, and Hit tells this by the empty node list.
        if (triangles.Length > 0) AddNode(triangles, 0);
        return new TriangleTree(nodes, leaves);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int AddNode(Span<Triangle> group, int depth)
    {
        // The place is taken before the children are added, so the root gets number 0, where Hit
        // starts.
        int number = nodes.Count;
        nodes.Add(default);

        // Cut in two, and each half again.
        int middle = Cut(group, depth);
        int left = Cut(group[..middle], depth);
        // With 10 triangles and middle 6, the second half fits a leaf: Cut returns 4, right
        // becomes 10 and the last lane stays empty.
        int right = middle + Cut(group[middle..], depth);

        TriangleTree.Boxes node = Nowhere;
        AddChild(ref node, 0, group[..left], depth);
        AddChild(ref node, 1, group[left..middle], depth);
        AddChild(ref node, 2, group[middle..right], depth);
        AddChild(ref node, 3, group[right..], depth);
        // Written only now, because the recursion has been adding to the list while this copy was
        // filled.
        nodes[number] = node;
        return number;
    }

    /// <summary>Boxes further away than any ray goes, for the places that stay empty.</summary>
    private static TriangleTree.Boxes Nowhere
    {
        get
        {
            Vector128<float> far = Vector128.Create(float.PositiveInfinity);
            return new() { MinX = far, MinY = far, MinZ = far, MaxX = far, MaxY = far, MaxZ = far };
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void AddChild(ref TriangleTree.Boxes node, int lane, Span<Triangle> group, int depth)
    {
        // The lane keeps child 0, which is the root's number; only its infinite box stops a ray
        // from following it.
        if (group.IsEmpty) return;
        Box box = Box.Empty;
        foreach (ref readonly Triangle t in group) box.Include(t.Min, t.Max);
        node.MinX = node.MinX.WithElement(lane, box.Min.X);
        node.MinY = node.MinY.WithElement(lane, box.Min.Y);
        node.MinZ = node.MinZ.WithElement(lane, box.Min.Z);
        node.MaxX = node.MaxX.WithElement(lane, box.Max.X);
        node.MaxY = node.MaxY.WithElement(lane, box.Max.Y);
        node.MaxZ = node.MaxZ.WithElement(lane, box.Max.Z);
        // The complement keeps leaf 0 apart from node 0: leaf 0 is stored as -1, leaf 5 as -6.
        node.Children = node.Children.WithElement(lane, group.Length <= LeafSize ? ~AddLeaf(group) : AddNode(group, depth + 1));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int AddLeaf(ReadOnlySpan<Triangle> group)
    {
        var leaf = new TriangleTree.FourTriangles();
        for (int lane = 0; lane < group.Length; lane++)
        {
            int number = group[lane].Number;
            // Cut has shuffled the group, so the corners are found again by the triangle's number
            // in the mesh. Their order matters: it decides the front side and which weight belongs
            // to which corner.
            Vector3 corner = vertices[indices[number * 3]];
            Vector3 edge = vertices[indices[number * 3 + 1]] - corner, other = vertices[indices[number * 3 + 2]] - corner;
            leaf.X = leaf.X.WithElement(lane, corner.X);
            leaf.Y = leaf.Y.WithElement(lane, corner.Y);
            leaf.Z = leaf.Z.WithElement(lane, corner.Z);
            leaf.EdgeX = leaf.EdgeX.WithElement(lane, edge.X);
            leaf.EdgeY = leaf.EdgeY.WithElement(lane, edge.Y);
            leaf.EdgeZ = leaf.EdgeZ.WithElement(lane, edge.Z);
            leaf.OtherX = leaf.OtherX.WithElement(lane, other.X);
            leaf.OtherY = leaf.OtherY.WithElement(lane, other.Y);
            leaf.OtherZ = leaf.OtherZ.WithElement(lane, other.Z);
            leaf.Numbers = leaf.Numbers.WithElement(lane, number);
        }
        leaves.Add(leaf);
        return leaves.Count - 1;
    }

    /// <summary>Sorts a group into two parts and tells where the second begins; groups that fit a leaf stay whole.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static int Cut(Span<Triangle> group, int depth)
    {
        if (group.Length <= LeafSize) return group.Length;

        Box centres = Box.Empty;
        foreach (ref readonly Triangle t in group) centres.Include(t.Centre, t.Centre);
        Vector3 size = centres.Max - centres.Min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        // The factor just below 1 keeps the furthest centre inside the last bin. For centres from
        // 2 to 10 the scale is 1.9998, so 10 falls in bin 15 and not in 16, which doesn't exist.
        float start = centres.Min[axis], scale = Bins * 0.9999f / size[axis];
        // When all centres coincide the size is 0 and the scale infinite, so no bin could part
        // them; halving still makes both parts smaller, and the recursion ends.
        if (depth >= DeepestGoodCut || !float.IsFinite(scale)) return group.Length / 2;

        int bin = CheapestCut(group, axis, start, scale);
        int low = 0, high = group.Length;
        while (low < high)
        {
            if (BinOf(group[low], axis, start, scale) < bin)
            {
                low++;
                continue;
            }
            // The triangle swapped in from the end hasn't been looked at, so low stays. Bins 9, 2,
            // 7 cut before 5 become 7, 2, 9, then 2, 7, 9, and the second part begins at 1.
            high--;
            (group[low], group[high]) = (group[high], group[low]);
        }
        return low;
    }

    /// <summary>The bin before which to cut: a part costs its surface, which rays hit, times its triangles.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static int CheapestCut(ReadOnlySpan<Triangle> group, int axis, float start, float scale)
    {
        Span<Box> boxes = stackalloc Box[Bins];
        Span<int> counts = stackalloc int[Bins];
        boxes.Fill(Box.Empty);
        counts.Clear();
        foreach (ref readonly Triangle t in group)
        {
            int bin = BinOf(t, axis, start, scale);
            boxes[bin].Include(t.Min, t.Max);
            counts[bin]++;
        }

        Span<float> costs = stackalloc float[Bins];
        Box side = Box.Empty;
        int count = 0;
        // From the back, costs[i] becomes the cost of all bins from i on; the second pass adds
        // that of the bins before i.
        for (int i = Bins - 1; i > 0; i--)
        {
            side.Include(boxes[i].Min, boxes[i].Max);
            costs[i] = side.HalfSurface * (count += counts[i]);
        }
        side = Box.Empty;
        count = 0;
        int best = 1;
        float bestCost = float.PositiveInfinity;
        for (int i = 1; i < Bins; i++)
        {
            side.Include(boxes[i - 1].Min, boxes[i - 1].Max);
            float cost = side.HalfSurface * (count += counts[i - 1]) + costs[i];
            // The first and the last bin are never empty, so that no cut leaves a part without triangles.
            if (cost < bestCost) (best, bestCost) = (i, cost);
        }
        return best;
    }

    /// <summary>
    /// Cut must pass the same axis, start and scale as CheapestCut did, or its parts won't match
    /// the ones that were counted.
    /// </summary>
    private static int BinOf(in Triangle t, int axis, float start, float scale) => (int)((t.Centre[axis] - start) * scale);

    /// <summary>What sorting needs to know of one.</summary>
    private readonly struct Triangle(Vector3 a, Vector3 b, Vector3 c, int number)
    {
        public readonly Vector3 Min = Vector3.Min(a, Vector3.Min(b, c));
        public readonly Vector3 Max = Vector3.Max(a, Vector3.Max(b, c));
        public readonly int Number = number;

        public Vector3 Centre => (Min + Max) / 2;
    }

    private struct Box
    {
        /// <summary>
        /// Inside out, so that the first Include replaces both corners, and including an empty bin
        /// changes nothing. A default box would wrongly take in the origin.
        /// </summary>
        public static readonly Box Empty = new() { Min = new(float.PositiveInfinity), Max = new(float.NegativeInfinity) };

        public Vector3 Min, Max;

        public readonly float HalfSurface
        {
            get
            {
                Vector3 size = Max - Min;
                return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
            }
        }

        public void Include(Vector3 min, Vector3 max)
        {
            Min = Vector3.Min(Min, min);
            Max = Vector3.Max(Max, max);
        }
    }
}
