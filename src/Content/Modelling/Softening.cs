using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>
/// Turns a shell into triangles, with a narrow bevel along every sharp outer edge. The bevel's normals run from one
/// surface's to the other's, so that it catches the light like a rounded edge.
/// </summary>
public sealed class Softening
{
    /// <summary>Surfaces that meet at a smaller angle (as a cosine) are one round surface and need no bevel.</summary>
    private const float SharpCosine = 0.82f;

    private readonly Shell shell;
    private readonly Mesh mesh = new();
    private readonly Dictionary<(int From, int To), Edge> edges = [];
    private readonly List<(Sheet Sheet, int[] Loop, Vector3[] Inner)> loops = [];

    private sealed class Edge(Sheet sheet, int loop, int at)
    {
        public readonly Sheet Sheet = sheet;
        public readonly int Loop = loop, At = at;
        public Edge? Twin;
        public bool Sharp;
        public float Width;
    }

    public static Mesh Apply(Shell shell, float width)
    {
        var softening = new Softening(shell);
        softening.FindEdges(width);
        softening.MoveEdgesIn();
        softening.AlignEnds();
        softening.FillSheets();
        softening.FillBevels();
        softening.DrawLines();
        return softening.mesh;
    }

    private Softening(Shell shell) => this.shell = shell;

    private void FindEdges(float width)
    {
        foreach (Sheet sheet in shell.Sheets)
            foreach (int[] loop in sheet.Loops)
            {
                for (int i = 0; i < loop.Length; i++)
                    edges.TryAdd((loop[i], loop[(i + 1) % loop.Length]), new Edge(sheet, loops.Count, i));
                loops.Add((sheet, loop, [.. loop.Select(point => shell.Points[point])]));
            }

        foreach (var ((from, to), edge) in edges)
        {
            if (!edges.TryGetValue((to, from), out Edge? twin)) continue;
            edge.Twin = twin;
            Vector3 own = edge.Sheet.Normals[from] + edge.Sheet.Normals[to];
            Vector3 other = twin.Sheet.Normals[from] + twin.Sheet.Normals[to];
            edge.Sharp = Vector3.Dot(Vector3.Normalize(own), Vector3.Normalize(other)) < SharpCosine;
            Vector3 inwards = Vector3.Cross(edge.Sheet.Normal, shell.Points[to] - shell.Points[from]);
            // Hollows keep their edges: few look into them.
            bool inside = edge.Sheet.Finish == Finish.Inside || twin.Sheet.Finish == Finish.Inside;
            if (edge.Sharp && !inside && Vector3.Dot(inwards, twin.Sheet.Normal) < 0) edge.Width = width;
        }
    }

    /// <summary>Moves each surface's outline in by the widths of its bevels; where there is no room, the bevels get narrower.</summary>
    private void MoveEdgesIn()
    {
        for (int round = 0; round < 12; round++)
        {
            bool tight = false;
            for (int l = 0; l < loops.Count; l++)
            {
                var (sheet, loop, inner) = loops[l];
                for (int i = 0; i < loop.Length; i++) inner[i] = Corner(sheet, loop, i);
                for (int i = 0; i < loop.Length; i++)
                {
                    int j = (i + 1) % loop.Length;
                    Vector3 before = shell.Points[loop[j]] - shell.Points[loop[i]], after = inner[j] - inner[i];
                    if (Vector3.Dot(after, before) > 0.15f * before.LengthSquared()) continue;
                    tight |= Narrow(loop, i - 1) | Narrow(loop, i) | Narrow(loop, i + 1);
                }
            }
            if (!tight) return;
        }
    }

    /// <summary>
    /// Where two round faces meet, bevels at their ends may cut the common edge at two places.
    /// The shorter one gives way, so that both still end in the same point.
    /// </summary>
    private void AlignEnds()
    {
        foreach (Edge edge in edges.Values)
        {
            if (edge.Width > 0 || edge.Twin is not Edge twin) continue;
            int[] loop = loops[edge.Loop].Loop, twinLoop = loops[twin.Loop].Loop;
            int at = edge.At, twinAt = (twin.At + 1) % twinLoop.Length;
            Vector3 corner = shell.Points[loop[at]], along = Vector3.Normalize(shell.Points[loop[(at + 1) % loop.Length]] - corner);
            Vector3[] inner = loops[edge.Loop].Inner, twinInner = loops[twin.Loop].Inner;
            float own = Vector3.Dot(inner[at] - corner, along), other = Vector3.Dot(twinInner[twinAt] - corner, along);
            if (own < other && EdgeAt(loop, at - 1).Width > 0) inner[at] = corner + along * other;
            else if (other < own && EdgeAt(twinLoop, twinAt).Width > 0) twinInner[twinAt] = corner + along * own;
        }
    }

    private Edge EdgeAt(int[] loop, int at)
    {
        int i = (at + loop.Length) % loop.Length;
        return edges[(loop[i], loop[(i + 1) % loop.Length])];
    }

    private bool Narrow(int[] loop, int at)
    {
        Edge edge = EdgeAt(loop, at);
        if (edge.Width == 0) return false;
        edge.Width = edge.Width < 0.006f ? 0 : edge.Width * 0.5f;
        if (edge.Twin != null) edge.Twin.Width = edge.Width;
        return true;
    }

    private Vector3 Corner(Sheet sheet, int[] loop, int i)
    {
        int before = loop[(i + loop.Length - 1) % loop.Length], point = loop[i], after = loop[(i + 1) % loop.Length];
        float a = edges[(before, point)].Width, b = edges[(point, after)].Width;
        Vector3 p = shell.Points[point];
        if (a == 0 && b == 0) return p;
        Vector3 along = Vector3.Normalize(p - shell.Points[before]), on = Vector3.Normalize(shell.Points[after] - p);
        Vector3 inA = Vector3.Cross(sheet.Normal, along), inB = Vector3.Cross(sheet.Normal, on);
        float sine = Vector3.Dot(Vector3.Cross(along, on), sheet.Normal);
        if (MathF.Abs(sine) < 0.12f) return p + Vector3.Normalize(inA + inB) * ((a + b) / 2);
        // The point at distance a from one edge and b from the other.
        return p + (on * a - along * b) / sine;
    }

    private void FillSheets()
    {
        int index = 0;
        foreach (Sheet sheet in shell.Sheets)
        {
            var plane = new Plane2D(Vector3.Zero, sheet.Normal);
            var corners = new List<MeshCorner>();
            var flat = new List<Vector2[]>();
            foreach (int[] loop in sheet.Loops)
            {
                Vector3[] inner = loops[index++].Inner;
                flat.Add([.. inner.Select(plane.Flatten)]);
                corners.AddRange(loop.Select((point, i) => new MeshCorner(inner[i], sheet.Normals[point])));
            }
            foreach (var (a, b, c) in Triangulation.Fill(flat)) mesh.Add(corners[a], corners[b], corners[c], sheet.Finish, worn: false);
        }
    }

    private void FillBevels()
    {
        var done = new HashSet<int>();
        foreach (var ((from, to), edge) in edges)
        {
            if (edge.Twin == null) continue;
            if (from < to)
            {
                MeshCorner a = At(edge, 0), b = At(edge, 1), c = At(edge.Twin, 0), d = At(edge.Twin, 1);
                mesh.Add(b, a, d, edge.Sheet.Finish, worn: true);
                mesh.Add(b, d, c, edge.Sheet.Finish, worn: true);
            }
            if (done.Add(from)) FillCorner(from, edge);
        }
    }

    /// <summary>Around a point every surface keeps its own moved-in corner; the gap between them is filled here.</summary>
    private void FillCorner(int point, Edge first)
    {
        var ring = new List<MeshCorner>();
        Edge edge = first;
        do
        {
            ring.Add(At(edge, 0));
            if (edge.Twin == null || ring.Count > edges.Count) return;
            int[] loop = loops[edge.Twin.Loop].Loop;
            edge = edges[(point, loop[(edge.Twin.At + 2) % loop.Length])];
        }
        while (edge != first);
        for (int i = 2; i < ring.Count; i++) mesh.Add(ring[0], ring[i], ring[i - 1], first.Sheet.Finish, worn: true);
    }

    private MeshCorner At(Edge edge, int end)
    {
        var (sheet, loop, inner) = loops[edge.Loop];
        int i = (edge.At + end) % loop.Length;
        return new MeshCorner(inner[i], sheet.Normals[loop[i]]);
    }

    /// <summary>The lines a draughtsman would ink: every sharp edge, drawn along the middle of its bevel.</summary>
    private void DrawLines()
    {
        foreach (var ((from, to), edge) in edges)
        {
            if (!edge.Sharp || edge.Twin == null || from > to) continue;
            mesh.Lines.Add(((At(edge, 0).Position + At(edge.Twin, 1).Position) / 2, (At(edge, 1).Position + At(edge.Twin, 0).Position) / 2));
        }
    }
}
