/*
 * Checks the model, rows, rules, actions and ink lines of each shipped firearm against one
 * another. The tests get their model from Open, which keeps it in a shared dictionary, and ask it
 * for poses at frames of its clip. The largest test builds a list of moments, functions from a
 * node to its frame, out of the actions and of several orders of taking the firearm apart. It then
 * looks in parallel for points of one part inside another.
 */
using System.Collections.Concurrent;
using System.Numerics;
using SharpGLTF.Schema2;

namespace Lockwork.Game.Tests.Content;

/// <summary>Every shipped firearm, as its files have it.</summary>
public class FirearmModelTests
{
    private static readonly ConcurrentDictionary<string, ShippedModel> models = [];

    public static TheoryData<string> Firearms => [.. ShippedModel.Names];

    [Theory, MemberData(nameof(Firearms))]
    public void Every_node_stands_where_rows_rules_and_actions_look_for_it(string firearm)
    {
        ShippedModel model = Open(firearm);
        string[] paths = [.. model.Parts.Select(part => part.Path)], names = [.. model.Parts.Select(part => part.Node.Name)];
        Assert.Null(model.Root.Mesh);
        Assert.Single(model.Root.VisualChildren);
        Assert.DoesNotContain(paths, path => path.Contains(' '));
        Assert.Equal(paths.Length, paths.Distinct(StringComparer.OrdinalIgnoreCase).Count());
        Assert.DoesNotContain(model.Parts, part => part.Node.LocalTransform.GetDecomposed().Scale is var scale && Vector3.Distance(scale, Vector3.One) > 1e-5f);

        // Except works one way: a row or action must find its node, but a part may exist without
        // either.
        Assert.Empty(model.Rows.Select(row => row.Path).Except(paths));
        Assert.Empty(model.Actions.SelectMany(action => action.Nodes).Except(names));
        // Parts hidden at rest don't count towards the triangles.
        Assert.InRange(model.Parts.Where(part => model.ShowsAtRest(part.Node)).Sum(part => part.Triangles), 12_000, 30_000);
        // The order counts too: the file must list the stretched parts as the model has them.
        Assert.Equal(model.Parts.Where(part => model.IsStretched(part.Node)).Select(part => part.Path), Shipped.Lines(ModelNames.Folder + firearm + ModelNames.StretchedSuffix));
    }

    /// <summary>Without one the player reads the name of the node, in English.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Every_part_has_a_name(string firearm) => Assert.Empty(
        from row in Open(firearm).Rows
        let name = (row.Caption == "-" ? row.Name : row.Caption).Replace('_', ' ')
        where !LanguageFileTests.English.ContainsKey(name) && !LanguageFileTests.English.ContainsKey($"{firearm}.{name}")
        select name);

    /// <summary>
    /// Frame 0 is taken as rest, and the pose must be the same at frame 1 and at the first part
    /// frame. A part with a range must still rest at its start, be elsewhere at its end, and keep
    /// that pose to the last frame of the clip.
    /// </summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Parts_rest_until_they_come_off_and_then_stay_off(string firearm)
    {
        ShippedModel model = Open(firearm);
        foreach (SolidPart part in model.Parts)
        {
            Matrix4x4 rest = model.LocalPose(part.Node, 0);
            Assert.True(IsClose(rest, model.LocalPose(part.Node, 1)), $"{part.Path} begins elsewhere");
            Assert.True(IsClose(rest, model.LocalPose(part.Node, model.FirstPartFrame)), $"{part.Path} doesn't come back to rest");
            // A part without a row and one whose row has no end are treated alike: both must stand
            // at rest when the clip ends.
            if (model.Rows.FirstOrDefault(row => row.Path == part.Path) is not { End: > 0 } row)
            {
                Assert.True(IsClose(rest, model.LocalPose(part.Node, model.ClipFrames)), $"{part.Path} has no range and moves");
                continue;
            }
            Assert.True(IsClose(rest, model.LocalPose(part.Node, row.Start)), $"{part.Path} leaves early");
            Assert.False(IsClose(rest, model.LocalPose(part.Node, row.End)), $"{part.Path} stays on");
            Assert.True(IsClose(model.LocalPose(part.Node, row.End), model.LocalPose(part.Node, model.ClipFrames)), $"{part.Path} moves on");
        }
        Assert.Equal(ModelNames.Clip, model.Clip.Name);
    }

    /// <summary>As the rounds of a magazine that is taken apart.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void What_hides_on_the_way_off_shows_again_on_the_way_back(string firearm)
    {
        Assert.Equal(Targets("switchfwd"), Targets("showback"));

        // Split at spaces, a line such as "#407 = soundfwd slide_back fire" has its target as the
        // fourth word. Repeats are kept and order is dropped, so each target needs as many lines
        // of one rule as of the other.
        string[] Targets(string rule) => [.. Open(firearm).Description.Select(line => line.Split(' ')).Where(words => words.Contains(rule)).Select(words => words[3]).Order()];
    }

    /// <summary>With room between them, so that paint of one doesn't run into the other.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Every_spot_has_a_place_of_its_own_in_the_pictures(string firearm)
    {
        const int size = 2048;
        // Materials are looked at one by one, so places may be shared between two materials but
        // not within one, not even by triangles of the same part.
        foreach (var group in Open(firearm).Parts.SelectMany(part => part.Node.Mesh.Primitives).GroupBy(primitive => primitive.Material.Name))
        {
            if (group.Key is "flash" or "highlight" or "clear_glass") continue;
            var taken = new bool[size * size];
            int twice = 0;
            foreach (MeshPrimitive primitive in group)
            {
                // Texture coordinates are scaled to pixels. A coordinate of 1 gives 2048, one past
                // the last pixel, but the middle of that pixel is at 2048.5 and so outside the
                // triangle.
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

    /// <summary>
    /// Each ordered pair of parts is tried, so points of the first are sought in the second and the
    /// other way round. Parts hidden at rest or not solid are left out.
    /// </summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Nothing_passes_through_anything_else(string firearm)
    {
        ShippedModel model = Open(firearm);
        SolidPart[] parts = [.. model.Parts.Where(part => IsSolid(part) && model.ShowsAtRest(part.Node))];
        // What happens in the hand; then the parts coming off in the usual order, the last ones as early as they can, and at random. They go on the same ways.
        var random = new Random(firearm.Length);
        // The spreads run TakeApart to its end right here, so random is used by one thread, before
        // the parallel loop. The seed comes from the name, which makes a failure repeatable. An
        // action sets the same frame for all nodes, in half frames if it is shorter than 20.
        Func<Node, float>[] moments =
        [
            .. model.Actions.SelectMany(action => Steps(action.Start, action.End, action.End - action.Start < 20 ? 0.5f : 1)).Distinct()
                .Select(frame => (Func<Node, float>)(_ => frame)),
            .. TakeApart(model, free => free.MinBy(row => row.Start)!), .. TakeApart(model, free => free.MaxBy(row => row.Start)!),
            .. TakeApart(model, free => free[random.Next(free.Length)]), .. TakeApart(model, free => free[random.Next(free.Length)]),
        ];
        // Most pairs keep their distance for most of the clip; each distance is tried once.
        var tried = new ConcurrentDictionary<(int, int, Vector3, Vector3), bool>();
        // Threads add in no fixed order, so the message sorts what was found.
        var found = new ConcurrentBag<string>();
        // Who takes the floor off a magazine has taken the rounds out before.
        PartRow? floor = Array.Find(model.Rows, row => row is { Name: "mag_floor", End: > 0 });
        Node? floorNode = floor == null ? null : model.Part(floor.Path).Node;
        Parallel.ForEach(moments, frameOf =>
        {
            // Rounds are left out of the comparison only once the floor has moved past its start;
            // at the start itself they still count.
            bool isEmptied = floorNode != null && frameOf(floorNode) > floor!.Start;
            Matrix4x4[] poses = [.. parts.Select(part => model.WorldPose(part.Node, frameOf))];
            for (int j = 0; j < parts.Length; j++)
            {
                // Row vectors are multiplied from the left, so poses[i] * back takes a point from
                // part i through the world into the space of part j.
                Matrix4x4.Invert(poses[j], out Matrix4x4 back);
                for (int i = 0; i < parts.Length; i++)
                {
                    Matrix4x4 across = poses[i] * back;
                    if (i == j || isEmptied && (IsRound(parts[i]) || IsRound(parts[j])) || !parts[i].MayTouch(parts[j], across)) continue;
                    // Poses that round to the same key count as one: a shift of 1.234 becomes 123
                    // in hundredths, and three numbers of the rotation are kept in thousandths.
                    // TryAdd is false when any moment, on any thread, has had this pair so.
                    if (!tried.TryAdd((i, j, Rounded(across.Translation, 100), Rounded(new(across.M12, across.M13, across.M23), 1000)), true)) continue;
                    int points = parts[i].Skin.Count(point => parts[j].Contains(Vector3.Transform(point, across)));
                    if (points > 0) found.Add($"{parts[i].Node.Name} at {frameOf(parts[i].Node)} in {parts[j].Node.Name} at {frameOf(parts[j].Node)}, {points} points");
                }
            }
        });
        Assert.True(found.IsEmpty, string.Join("\n", found.Order()));

        static bool IsRound(SolidPart part) => part.Node.Name.StartsWith("round", StringComparison.Ordinal);
        static Vector3 Rounded(Vector3 v, float steps) => new(MathF.Round(v.X * steps), MathF.Round(v.Y * steps), MathF.Round(v.Z * steps));
    }

    /// <summary>The reader lays the lowest corner of a part's lines on the lowest corner of its mesh, with x mirrored.</summary>
    [Theory, MemberData(nameof(Firearms))]
    public void Ink_lines_lie_on_their_parts(string firearm)
    {
        ShippedModel model = Open(firearm);
        // The reads below must keep the order of the file, since each moves the same stream on.
        // The marks between the blocks show at once when a count before them was wrong.
        using var reader = new BinaryReader(File.OpenRead(Path.Combine(Shipped.Folder, ModelNames.Folder + firearm + ModelNames.EdgesSuffix + ".bytes")));
        Assert.Equal(0xABCD0001, reader.ReadUInt32());
        int count = reader.ReadInt32();
        var inked = new List<string>();
        for (int i = 0; i < count; i++)
        {
            Assert.Equal(0xABCD0002, reader.ReadUInt32());
            SolidPart part = model.Part(new string(reader.ReadChars(reader.ReadInt32())));
            inked.Add(part.Path);
            reader.ReadChar();
            Assert.Equal(0xABCD0003, reader.ReadUInt32());
            // The spread makes all the reads happen now and once; a lazy sequence would read again
            // each time it is walked.
            Vector3[] points = [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ => new Vector3(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()))];
            // With x mirrored the lowest corner comes from the highest x: lines from -2 to 3
            // become -3 to 2, and the 3 gives the lowest.
            Vector3 corner = new(points.Max(p => p.X), points.Min(p => p.Y), points.Min(p => p.Z));
            Assert.True(Vector3.Distance(corner, new(part.Max.X, part.Min.Y, part.Min.Z)) < 1e-4f, $"the lines of {part.Path} are shifted");
            Assert.Equal(0xABCD0004, reader.ReadUInt32());
            // Two ends make a line, so their number is even, and each is an index into the points
            // just read.
            int ends = reader.ReadInt32();
            Assert.True(ends > 0 && ends % 2 == 0);
            for (int k = 0; k < ends; k++) Assert.InRange(reader.ReadUInt16(), 0, points.Length - 1);
        }
        // Nothing may be left over after the last part.
        Assert.Equal(reader.BaseStream.Length, reader.BaseStream.Position);
        Assert.Empty(model.Rows.Select(row => row.Path).Except(inked));
    }

    /// <summary>
    /// Tests that ask at the same moment may both build a model, but GetOrAdd hands each of them
    /// the one that was stored.
    /// </summary>
    private static ShippedModel Open(string firearm) => models.GetOrAdd(firearm, name => new ShippedModel(name));

    /// <summary>Those whose middles lie inside a triangle.</summary>
    private static IEnumerable<int> Pixels(Vector2 a, Vector2 b, Vector2 c, int size)
    {
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        for (int y = (int)low.Y; y <= (int)high.Y; y++)
            for (int x = (int)low.X; x <= (int)high.X; x++)
            {
                var p = new Vector2(x + 0.5f, y + 0.5f);
                // The three sides have the same sign when the point is inside, whichever way the
                // triangle turns. For (0,0), (2,0), (0,2) the middle (0.5,0.5) gives 1, 2, 1 and
                // is in; (1.5,0.5) gives 0 for the second side and is out. So a pixel on an edge
                // shared by two triangles belongs to neither and isn't counted twice.
                float ab = Side(a, b, p), bc = Side(b, c, p), ca = Side(c, a, p);
                if ((ab > 0.01f && bc > 0.01f && ca > 0.01f) || (ab < -0.01f && bc < -0.01f && ca < -0.01f)) yield return y * size + x;
            }

        static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
    }

    /// <summary>Leaves out what shows or marks, but isn't there as matter.</summary>
    private static bool IsSolid(SolidPart part) =>
        !ModelNames.HiddenPrefixes.Any(part.Node.Name.StartsWith)
        && !part.Node.Name.EndsWith(ModelNames.OnSuffix) && !part.Node.Name.EndsWith(ModelNames.OffSuffix) && !part.Node.Name.EndsWith(ModelNames.VariantSuffix);

    /// <summary>
    /// Two rows of the rotation are enough, as the third follows from them while nothing is scaled.
    /// </summary>
    private static bool IsClose(Matrix4x4 a, Matrix4x4 b) =>
        Vector3.Distance(a.Translation, b.Translation) < 1e-3f && Vector3.Distance(new(a.M11, a.M12, a.M13), new(b.M11, b.M12, b.M13)) < 1e-4f
        && Vector3.Distance(new(a.M21, a.M22, a.M23), new(b.M21, b.M22, b.M23)) < 1e-4f;

    /// <summary>
    /// Both bounds can come out: 3 to 4 by 0.5 gives 3, 3.5 and 4. If to is below from, nothing
    /// does.
    /// </summary>
    private static IEnumerable<float> Steps(float from, float to, float step)
    {
        for (float frame = from; frame <= to; frame += step) yield return frame;
    }

    /// <summary>Each moment says at which frame a node stands: before its own range, within it or at its end.</summary>
    /// <param name="choose">Among the parts that nothing holds.</param>
    private static IEnumerable<Func<Node, float>> TakeApart(ShippedModel model, Func<PartRow[], PartRow> choose)
    {
        List<PartRow> on = [.. model.Rows.Where(row => row.End > 0)];
        // Parts still on wait at their own start, where they are at rest. Names must differ, or
        // ToDictionary throws.
        var frames = on.ToDictionary(row => row.Name, row => (float)row.Start);
        int first = model.FirstPartFrame;
        while (on.Count > 0)
        {
            // A part is free when none of its blockers is still on. If parts held each other in a
            // ring, free would be empty and the choice would end in an exception, not in an
            // endless loop.
            PartRow[] free = [.. on.Where(row => !on.Exists(other => row.Blockers.Contains(other.Id)))];
            PartRow next = choose(free);
            foreach (float frame in Steps(next.Start, next.End, next.End - next.Start < 20 ? 2 : 4))
            {
                frames[next.Name] = frame;
                // Group counts rows from 1, so 1 means Rows[0]. The whole group takes the frame of
                // the chosen part.
                foreach (int along in next.Group) frames[model.Rows[along - 1].Name] = frame;
                // The moments are used after the walk has gone on, and by several threads, so each
                // needs a copy of its own.
                var now = new Dictionary<string, float>(frames);
                yield return node => now.GetValueOrDefault(node.Name, first);
            }
            on.Remove(next);
        }
    }
}
