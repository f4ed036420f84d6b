using System.Numerics;

namespace Lockwork.Content.Modelling;

/// <summary>
/// A body's surface with every piece joined up again after carving: neighbours share their points and edges,
/// so that edges can be bevelled and inked.
/// </summary>
public sealed class Shell
{
    /// <summary>Points this close are one; a point this close to an edge lies on it; ends this close still make a loop.</summary>
    private const float Weld = 6e-5f, OnEdge = 6e-5f, Gap = 0.1f;

    public readonly List<Vector3> Points = [];
    public readonly List<Sheet> Sheets = [];

    private readonly Dictionary<(int, int, int), List<int>> cells = [];

    public Shell(List<Face> faces)
    {
        int[][] rings = [.. faces.Select(face => face.Points.Select(PointNumber).ToArray())];
        var grid = new PointGrid(Points);
        var bySheet = new Dictionary<int, (Sheet Sheet, HashSet<(int, int)> Edges)>();
        for (int i = 0; i < faces.Count; i++)
        {
            Face face = faces[i];
            if (!bySheet.TryGetValue(face.Sheet, out var entry))
            {
                entry = (new Sheet(face.Normal, face.Finish), []);
                bySheet.Add(face.Sheet, entry);
            }
            for (int k = 0; k < rings[i].Length; k++)
            {
                int next = (k + 1) % rings[i].Length;
                AddEdge(entry.Sheet, entry.Edges, grid, face, k, next, rings[i][k], rings[i][next]);
            }
        }

        List<(Sheet Sheet, HashSet<(int, int)> Edges)> sheets = [.. bySheet.OrderBy(pair => pair.Key).Select(pair => pair.Value)];
        foreach (var (sheet, edges) in sheets) Chain(sheet, edges);
        DropNeedlessPoints([.. sheets.Select(entry => entry.Sheet)]);
        Sheets.AddRange(sheets.Select(entry => entry.Sheet).Where(sheet => sheet.Loops.Count > 0));
    }

    /// <summary>Points closer together than a hair are one.</summary>
    private int PointNumber(Vector3 point)
    {
        var (x, y, z) = ((int)MathF.Floor(point.X / Weld / 2), (int)MathF.Floor(point.Y / Weld / 2), (int)MathF.Floor(point.Z / Weld / 2));
        for (int i = -1; i <= 1; i++)
            for (int j = -1; j <= 1; j++)
                for (int k = -1; k <= 1; k++)
                {
                    if (!cells.TryGetValue((x + i, y + j, z + k), out List<int>? near)) continue;
                    foreach (int number in near)
                        if (Vector3.DistanceSquared(Points[number], point) < Weld * Weld) return number;
                }
        if (!cells.TryGetValue((x, y, z), out List<int>? cell)) cells[(x, y, z)] = cell = [];
        cell.Add(Points.Count);
        Points.Add(point);
        return Points.Count - 1;
    }

    /// <summary>Adds an edge in steps from point to point, for pieces may end in the middle of a neighbour's edge. Inner edges cancel out.</summary>
    private void AddEdge(Sheet sheet, HashSet<(int, int)> edges, PointGrid grid, Face face, int start, int end, int from, int to)
    {
        if (from == to) return;
        // Measured from the face's own corners: both sides of an edge must come to the same stops.
        Vector3 a = face.Points[start], along = face.Points[end] - a;
        float length = along.Length();
        along /= length;
        var stops = new List<(float At, int Point)> { (0, from), (length, to) };
        foreach (int i in grid.Near(a, face.Points[end], OnEdge))
        {
            if (i == from || i == to) continue;
            float at = Vector3.Dot(Points[i] - a, along);
            if (at > 0 && at < length && Vector3.DistanceSquared(a + along * at, Points[i]) < OnEdge * OnEdge) stops.Add((at, i));
        }
        stops.Sort();
        for (int i = 0; i < stops.Count; i++)
        {
            sheet.Normals.TryAdd(stops[i].Point, Vector3.Normalize(Vector3.Lerp(face.Normals[start], face.Normals[end], stops[i].At / length)));
            if (i > 0 && !edges.Remove((stops[i].Point, stops[i - 1].Point))) edges.Add((stops[i - 1].Point, stops[i].Point));
        }
    }

    /// <summary>
    /// Strings the edges left over into loops. Where loops touch, it takes the sharpest turn to the left, which keeps them apart.
    /// Where rounding tore an edge open, it steps over the gap, which nobody can see.
    /// </summary>
    private void Chain(Sheet sheet, HashSet<(int From, int To)> edges)
    {
        var next = edges.GroupBy(edge => edge.From).ToDictionary(group => group.Key, group => group.Select(edge => edge.To).ToList());
        while (next.Count > 0)
        {
            int start = next.Keys.Min(), previous = -1, point = start;
            var loop = new List<int>();
            do
            {
                if (!next.TryGetValue(point, out List<int>? ways))
                {
                    if (Vector3.Distance(Points[point], Points[start]) < 2e-3f) break;
                    Vector3 end = Points[point];
                    point = next.Keys.Where(other => Vector3.Distance(Points[other], end) < Gap).DefaultIfEmpty(-1).MinBy(other => other < 0 ? 0 : Vector3.Distance(Points[other], end));
                    if (point < 0) break;
                    ways = next[point];
                }
                int way = previous < 0 || ways.Count == 1 ? ways[0] : ways.MaxBy(to => Turn(sheet, previous, point, to));
                loop.Add(point);
                ways.Remove(way);
                if (ways.Count == 0) next.Remove(point);
                (previous, point) = (point, way);
            }
            while (point != start);
            if (loop.Count > 2 && point >= 0) sheet.Loops.Add([.. loop]);
        }
    }

    private float Turn(Sheet sheet, int a, int b, int c)
    {
        Vector3 before = Points[b] - Points[a], after = Points[c] - Points[b];
        return MathF.Atan2(Vector3.Dot(Vector3.Cross(before, after), sheet.Normal), Vector3.Dot(before, after));
    }

    /// <summary>Removes points in the middle of a straight edge, unless a third surface begins there.</summary>
    private void DropNeedlessPoints(Sheet[] sheets)
    {
        var uses = new int[Points.Count];
        var bends = new bool[Points.Count];
        foreach (int[] loop in sheets.SelectMany(sheet => sheet.Loops))
            for (int i = 0; i < loop.Length; i++)
            {
                uses[loop[i]]++;
                Vector3 before = Vector3.Normalize(Points[loop[i]] - Points[loop[(i + loop.Length - 1) % loop.Length]]);
                Vector3 after = Vector3.Normalize(Points[loop[(i + 1) % loop.Length]] - Points[loop[i]]);
                bends[loop[i]] |= Vector3.Dot(before, after) < 0.9998f;
            }
        foreach (Sheet sheet in sheets)
        {
            for (int i = 0; i < sheet.Loops.Count; i++)
                sheet.Loops[i] = [.. sheet.Loops[i].Where(point => bends[point] || uses[point] != 2)];
            sheet.Loops.RemoveAll(loop => loop.Length < 3);
        }
    }

    /// <summary>Finds the points near a line without asking all of them.</summary>
    private sealed class PointGrid
    {
        private const float Cell = 0.25f;
        private readonly Dictionary<(int, int, int), List<int>> cells = [];

        public PointGrid(List<Vector3> points)
        {
            for (int i = 0; i < points.Count; i++)
            {
                if (!cells.TryGetValue(Key(points[i]), out List<int>? cell)) cells[Key(points[i])] = cell = [];
                cell.Add(i);
            }
        }

        public IEnumerable<int> Near(Vector3 a, Vector3 b, float slack)
        {
            // Steps of one cell along the line, each with the cells around it.
            int steps = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(a, b) / Cell));
            var seen = new HashSet<(int, int, int)>();
            for (int i = 0; i <= steps; i++)
            {
                Vector3 p = Vector3.Lerp(a, b, (float)i / steps);
                var (x0, y0, z0) = Key(p - new Vector3(Cell / 2 + slack));
                var (x1, y1, z1) = Key(p + new Vector3(Cell / 2 + slack));
                for (int x = x0; x <= x1; x++)
                    for (int y = y0; y <= y1; y++)
                        for (int z = z0; z <= z1; z++)
                        {
                            if (!seen.Add((x, y, z)) || !cells.TryGetValue((x, y, z), out List<int>? cell)) continue;
                            foreach (int point in cell) yield return point;
                        }
            }
        }

        private static (int, int, int) Key(Vector3 p) =>
            ((int)MathF.Floor(p.X / Cell), (int)MathF.Floor(p.Y / Cell), (int)MathF.Floor(p.Z / Cell));
    }
}
