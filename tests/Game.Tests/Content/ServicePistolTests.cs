/*
 * Checks the service pistol's shipped model against its rows and its ink lines: names, movements,
 * texture places and collisions. Rows reads the table that says which parts come off, in which
 * frames and what holds them. TakeApart turns it into orders of dismantling, and the collision
 * test tries the moments of these and of the movements in the hand. One model is shared by the
 * tests, and the collision test reads it from several threads at once.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using SharpGLTF.Schema2;

namespace Lockwork.Game.Tests.Content;

public class ServicePistolTests
{
    private const string Name = ModelNames.Folder + ModelNames.ServicePistol;

    /// <summary>
    /// The clip's last frame; a test below holds it to the number the model itself carries.
    /// </summary>
    private const int Frames = 560;

    private static readonly ShippedModel Model = new(Name);

    [Fact]
    public void Every_node_stands_where_rows_rules_and_highlights_look_for_it()
    {
        string[] paths = [.. Model.Parts.Select(part => part.Path)];
        Assert.Null(Model.Root.Mesh);
        Assert.Equal(["frame"], Model.Root.VisualChildren.Select(node => node.Name));
        Assert.DoesNotContain(paths, path => path.Contains(' '));
        Assert.Equal(paths.Length, paths.Distinct(StringComparer.OrdinalIgnoreCase).Count());
        Assert.DoesNotContain(Model.Parts, part => part.Node.LocalTransform.Scale != Vector3.One);

        string[] needed =
        [
            .. Rows().Select(row => row.Path),
            .. new[] { "trigger", "hammer", "safety", "fx_flash", "casing" }.Select(name => "frame|" + name),
            .. Enumerable.Range(1, 7).Select(i => $"frame|magazine|round{i}"),
            .. new[] { "frame|magazine", "frame|slide", "frame|slide|barrel" }.SelectMany(part => new[] { part + ModelNames.OnSuffix, part + ModelNames.OffSuffix }),
        ];
        Assert.Empty(needed.Except(paths));
        Assert.InRange(Model.Parts.Sum(part => part.Triangles), 10_000, 16_000);
    }

    [Fact]
    public void Movements_begin_and_end_at_rest_and_parts_taken_off_stay_off()
    {
        foreach (SolidPart part in Model.Parts)
        {
            Matrix4x4 rest = Model.LocalPose(part.Node, 0);
            // Frames at which no part may be away from rest, among them 14, 20, 60, 66, 90 and 92,
            // where the movements tried for collisions begin or end.
            foreach (int frame in (int[])[1, 2, 14, 20, 60, 66, 90, 92, 100]) Assert.True(IsClose(rest, Model.LocalPose(part.Node, frame)), $"{part.Path} at {frame}");
            // A part without a row, or whose row has no range, must stand at the last frame as it
            // does at the first.
            if (Rows().FirstOrDefault(row => row.Path == part.Path) is not { End: > 0 } row)
            {
                Assert.True(IsClose(rest, Model.LocalPose(part.Node, Frames)), $"{part.Path} has no range and moves");
                continue;
            }
            Assert.True(IsClose(rest, Model.LocalPose(part.Node, row.Start)), $"{part.Path} leaves early");
            Assert.False(IsClose(rest, Model.LocalPose(part.Node, row.End)), $"{part.Path} stays on");
            Assert.True(IsClose(Model.LocalPose(part.Node, row.End), Model.LocalPose(part.Node, Frames)), $"{part.Path} moves on");
        }

        Node safety = Model.Part("frame|safety").Node;
        Assert.False(IsClose(Model.LocalPose(safety, 0), Model.LocalPose(safety, 98)));
        Assert.Equal(ModelNames.Clip, Model.Clip.Name);
        Assert.Equal(Frames, Model.Clip.Extras!["frames"]!.GetValue<int>());
    }

    [Fact]
    public void Every_spot_has_a_place_of_its_own_in_the_pictures()
    {
        const int size = 2048;
        // Places are compared only within one material, so two materials may use the same spot.
        foreach (var group in Model.Parts.SelectMany(part => part.Node.Mesh.Primitives).GroupBy(primitive => primitive.Material.Name))
        {
            if (group.Key is "flash" or "highlight") continue;
            var taken = new bool[size * size];
            int twice = 0;
            foreach (MeshPrimitive primitive in group)
            {
                Vector2[] places = [.. primitive.GetVertexAccessor("TEXCOORD_0").AsVector2Array().Select(place => place * size)];
                foreach (var (a, b, c) in primitive.GetTriangleIndices())
                    foreach (int pixel in Pixels(places[a], places[b], places[c], size))
                    {
                        if (taken[pixel]) twice++;
                        taken[pixel] = true;
                    }
            }
            Assert.Equal(0, twice);
        }
    }

    [Fact]
    public void Nothing_passes_through_anything_else()
    {
        SolidPart[] parts = [.. Model.Parts.Where(IsSolid)];
        // What happens in the hand, then the parts coming off in two orders: the usual one, and the last ones as early as they can.
        Func<Node, float>[] moments =
        [
            .. new[] { Steps(0, 14, 0.5f), Steps(20, 60, 2), Steps(66, 90, 1), Steps(92, 99, 1) }
                .SelectMany(frames => frames).Select(frame => (Func<Node, float>)(_ => frame)),
            .. TakeApart(lastFirst: false), .. TakeApart(lastFirst: true),
        ];
        // Most pairs keep their distance for most of the clip; each distance is tried once.
        var tried = new ConcurrentDictionary<(int, int, string), bool>();
        var found = new ConcurrentBag<string>();
        Parallel.ForEach(moments, frameOf =>
        {
            Matrix4x4[] poses = [.. parts.Select(part => Model.WorldPose(part.Node, frameOf))];
            for (int i = 0; i < parts.Length; i++)
                for (int j = 0; j < parts.Length; j++)
                {
                    Matrix4x4.Invert(poses[j], out Matrix4x4 back);
                    // Row vectors apply the left matrix first: a point of part i goes to the
                    // world, then by the inverse into the space of part j.
                    Matrix4x4 across = poses[i] * back;
                    // Placements that agree to two decimals of offset and three of turn count as
                    // tried. TryAdd lets just one thread have each, and (i, j) and (j, i) stay
                    // separate, since either part may have its points in the other.
                    if (i == j || !tried.TryAdd((i, j, $"{across.Translation:F2} {across.M12:F3}"), true)) continue;
                    int points = parts[i].Skin.Count(point => parts[j].Contains(Vector3.Transform(point, across)));
                    if (points > 0) found.Add($"{parts[i].Node.Name} at {frameOf(parts[i].Node)} in {parts[j].Node.Name} at {frameOf(parts[j].Node)}, {points} points");
                }
        });
        Assert.True(found.IsEmpty, string.Join("\n", found.Order()));
    }

    /// <summary>The reader lays the lowest corner of a part's lines on the lowest corner of its mesh, with x mirrored.</summary>
    [Fact]
    public void Ink_lines_lie_on_their_parts()
    {
        using var reader = new BinaryReader(File.OpenRead(Path.Combine(Shipped.Folder, Name + ModelNames.EdgesSuffix + ".bytes")));
        // Each section opens with a mark of its own, so a wrong count or length shows up at the
        // next mark.
        Assert.Equal(0xABCD0001, reader.ReadUInt32());
        int count = reader.ReadInt32();
        var inked = new List<string>();
        for (int i = 0; i < count; i++)
        {
            Assert.Equal(0xABCD0002, reader.ReadUInt32());
            SolidPart part = Model.Part(new string(reader.ReadChars(reader.ReadInt32())));
            inked.Add(part.Path);
            reader.ReadChar();
            Assert.Equal(0xABCD0003, reader.ReadUInt32());
            // The array is filled at once, x, y and z in turn: reading later, or twice, would take
            // the reader past other data.
            Vector3[] points = [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ => new Vector3(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()))];
            // With x mirrored, the lowest corner is the one with the greatest x here.
            Vector3 corner = new(points.Max(p => p.X), points.Min(p => p.Y), points.Min(p => p.Z));
            Assert.True(Vector3.Distance(corner, new(part.Max.X, part.Min.Y, part.Min.Z)) < 1e-4f, $"the lines of {part.Path} are shifted");
            Assert.Equal(0xABCD0004, reader.ReadUInt32());
            int ends = reader.ReadInt32();
            Assert.True(ends > 0 && ends % 2 == 0);
            for (int k = 0; k < ends; k++) Assert.InRange(reader.ReadUInt16(), 0, points.Length - 1);
        }
        Assert.Equal(reader.BaseStream.Length, reader.BaseStream.Position);
        Assert.Empty(Rows().Select(row => row.Path).Except(inked));
    }

    /// <summary>Those whose middles lie inside a triangle.</summary>
    private static IEnumerable<int> Pixels(Vector2 a, Vector2 b, Vector2 c, int size)
    {
        // The box around the triangle limits the search; a pixel is in when its middle lies on the
        // same side of all three edges, whichever way the triangle turns.
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        for (int y = (int)low.Y; y <= (int)high.Y; y++)
            for (int x = (int)low.X; x <= (int)high.X; x++)
            {
                var p = new Vector2(x + 0.5f, y + 0.5f);
                float ab = Side(a, b, p), bc = Side(b, c, p), ca = Side(c, a, p);
                // The margin of 0.01 leaves out middles on an edge, so that neighbours sharing it
                // don't both claim them. For (0, 0), (4, 0), (0, 4) the pixel (0, 0) gives 2, 12
                // and 2 and is in; (3, 0) gives 0 on the slanting edge and is out.
                if ((ab > 0.01f && bc > 0.01f && ca > 0.01f) || (ab < -0.01f && bc < -0.01f && ca < -0.01f)) yield return y * size + x;
            }

        static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
    }

    /// <summary>Leaves out what shows or marks, but isn't there as matter.</summary>
    private static bool IsSolid(SolidPart part) =>
        !ModelNames.HiddenPrefixes.Any(part.Node.Name.StartsWith)
        && !part.Node.Name.EndsWith(ModelNames.OnSuffix) && !part.Node.Name.EndsWith(ModelNames.OffSuffix);

    /// <summary>
    /// M12 is the sine of a turn about z, given no scale; 1e-4 is about 0.006 degrees.
    /// </summary>
    private static bool IsClose(Matrix4x4 a, Matrix4x4 b) =>
        Vector3.Distance(a.Translation, b.Translation) < 1e-3f && MathF.Abs(a.M12 - b.M12) < 1e-4f;

    /// <summary>
    /// The end is included if the steps meet it: 0 to 14 by 0.5 gives 29 frames, the last being 14.
    /// </summary>
    private static IEnumerable<float> Steps(float from, float to, float step)
    {
        for (float frame = from; frame <= to; frame += step) yield return frame;
    }

    /// <summary>Each moment says at which frame a node stands: before its own range, within it or at its end.</summary>
    private static IEnumerable<Func<Node, float>> TakeApart(bool lastFirst)
    {
        List<Row> on = [.. Rows().Where(row => row.End > 0)];
        var frames = on.ToDictionary(row => row.Path.Split('|')[^1], row => (float)row.Start);
        while (on.Count > 0)
        {
            // Free is a part none of whose blockers is still on. Should no part be free, as when
            // two hold each other, next is null and reading its path throws.
            IEnumerable<Row> free = on.Where(row => !on.Exists(other => row.Blockers.Contains(other.Id)));
            Row next = lastFirst ? free.MaxBy(row => row.Start)! : free.MinBy(row => row.Start)!;
            string name = next.Path.Split('|')[^1];
            foreach (float frame in Steps(next.Start, next.End, 4))
            {
                frames[name] = frame;
                // The functions run later and on other threads, when frames has moved on, so each
                // keeps a copy.
                var now = new Dictionary<string, float>(frames);
                // Nodes without a range stand at 100, a frame of rest.
                yield return node => now.GetValueOrDefault(node.Name, 100);
            }
            on.Remove(next);
        }
    }

    /// <summary>
    /// The id is the line's place, counted from 1, as blockers name it. As the second line, "slide
    /// 1 400;440" gives id 2, blocker 1 and the range 400 to 440.
    /// </summary>
    private static IEnumerable<Row> Rows() => Shipped.Lines(Name + ModelNames.RowsSuffix).Select((line, i) =>
    {
        string[] columns = line.Split(' ');
        int[] range = Numbers(columns[2]);
        // For "-" both ends are 0, which marks a part that doesn't come off: callers ask for End >
        // 0.
        return new Row(i + 1, columns[0], Numbers(columns[1]), range.FirstOrDefault(), range.LastOrDefault());
    });

    private static int[] Numbers(string column) =>
        column == "-" ? [] : [.. column.Split(';').Select(n => int.Parse(n, CultureInfo.InvariantCulture))];

    private sealed record Row(int Id, string Path, int[] Blockers, int Start, int End);
}
