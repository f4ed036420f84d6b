using System.Runtime.Intrinsics;

namespace Lockwork.Engine.Graphics;

/// <summary>
/// Brings the triangles of a batch that share a texture together, as far as nobody can see it: what overlaps keeps its
/// order. Where each pixel has to choose among several textures, software takes as long as if it drew them all.
/// </summary>
internal sealed class TextureOrder
{
    /// <summary>
    /// Screens rarely need as many. What is left then chooses among several textures, and software compiles that anew for
    /// each kind of set it meets: a tenth of a second in the middle of the game.
    /// </summary>
    private const int MostPasses = 32;

    /// <summary>Each is compared with all before it.</summary>
    private const int MostRuns = 1024;

    private readonly Run[] runs = new Run[MostRuns];
    private readonly Pass[] passes = new Pass[MostPasses];
    private ushort[] sorted = [];
    private int runCount;
    private int passCount;

    /// <summary>After <see cref="Sort"/>: one after the other they draw the whole batch.</summary>
    public ReadOnlySpan<Pass> Passes => passes.AsSpan(0, passCount);

    /// <summary>The indices of all passes.</summary>
    public ReadOnlySpan<ushort> Indices => sorted;

    public void Clear() => runCount = 0;

    /// <summary>Some more triangles behind those that are there already.</summary>
    public void Add(int texture, int vertices, int indices)
    {
        if (runCount == 0 || runCount <= MostRuns && runs[runCount - 1].Texture != texture)
        {
            runCount++;
            if (runCount <= MostRuns) runs[runCount - 1] = new Run { Texture = texture };
        }
        if (runCount > MostRuns) return;
        runs[runCount - 1].Vertices += vertices;
        runs[runCount - 1].Indices += indices;
    }

    /// <summary>False when it isn't worth it.</summary>
    public bool Sort(ReadOnlySpan<FlatVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        passCount = 0;
        if (runCount > MostRuns) return false;
        int vertex = 0;
        for (int i = 0; i < runCount; i++)
        {
            ref Run run = ref runs[i];
            run.Measure(vertices.Slice(vertex, run.Vertices));
            vertex += run.Vertices;
            run.Pass = PassFor(i);
            passes[run.Pass].Count += run.Indices;
        }
        Arrange(indices);
        return true;
    }

    /// <summary>
    /// The first pass with the run's texture that doesn't come before anything beneath the run. When there can't be
    /// another one, the last takes all that is left, as it comes.
    /// </summary>
    private int PassFor(int number)
    {
        ref readonly Run run = ref runs[number];
        int pass = 0;
        for (int i = 0; i < number; i++)
            if (runs[i].Pass > pass && runs[i].Overlaps(run)) pass = runs[i].Pass;
        while (pass < passCount && passes[pass].Texture != run.Texture) pass++;
        if (pass == MostPasses) passes[--pass].Texture = Pass.Any;
        else if (pass == passCount) passes[passCount++] = new Pass { Texture = run.Texture };
        return pass;
    }

    private void Arrange(ReadOnlySpan<ushort> indices)
    {
        if (sorted.Length < indices.Length) sorted = new ushort[indices.Length * 2];
        Span<int> ends = stackalloc int[MostPasses];
        for (int i = 1; i < passCount; i++) ends[i] = passes[i].First = passes[i - 1].First + passes[i - 1].Count;
        int index = 0;
        for (int i = 0; i < runCount; i++)
        {
            ref readonly Run run = ref runs[i];
            indices.Slice(index, run.Indices).CopyTo(sorted.AsSpan(ends[run.Pass]));
            index += run.Indices;
            ends[run.Pass] += run.Indices;
        }
    }

    /// <summary>Triangles that are drawn together.</summary>
    public struct Pass
    {
        /// <summary>In place of a texture: they have several.</summary>
        public const int Any = -1;

        public int Texture;

        /// <summary>Among the indices.</summary>
        public int First;
        public int Count;
    }

    /// <summary>Triangles in a row with the same texture.</summary>
    private struct Run
    {
        public int Texture;
        public int Vertices;
        public int Indices;
        public int Pass;

        // The rectangle around it, and the same once more, each arranged so that one comparison tells an overlap:
        // left, bottom, -right, -top, and right, top, -left, -bottom.
        private Vector128<float> near, far;

        public readonly bool Overlaps(in Run other) => Vector128.LessThanAll(near, other.far);

        public void Measure(ReadOnlySpan<FlatVertex> vertices)
        {
            Vector128<float> low = Vector128.Create(float.MaxValue), high = Vector128.Create(float.MinValue);
            foreach (ref readonly FlatVertex vertex in vertices)
            {
                Vector128<float> place = vertex.Place.AsVector128();
                low = Vector128.Min(low, place);
                high = Vector128.Max(high, place);
            }
            near = Vector128.Create(low[0], low[1], -high[0], -high[1]);
            far = Vector128.Create(high[0], high[1], -low[0], -low[1]);
        }
    }
}
