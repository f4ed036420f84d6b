/*
 * Collects nodes, meshes, materials and clips in one glTF model, which Write turns into bytes at
 * the end. Callers chain the methods, and a node has to exist before it is used as a parent or
 * moved by a clip. Add makes the visible meshes from a lit world, while Solid and Disc make meshes
 * without material for bullets. Callers give engine coordinates throughout: Mesh, Node and Clip do
 * the mirroring, so mirroring a place beforehand would undo it.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;

namespace Lockwork.Content.Levels;

/// <summary>Writes things of a level as a glTF binary. Places are the engine's: x is mirrored on the way.</summary>
internal sealed class LevelModel
{
    private const string PlainShader = "model/plain", PaintShader = "model/marker";

    private readonly ModelRoot model = ModelRoot.CreateModel();
    /// <summary>
    /// Nodes by name, with the root under the empty one. Only those made through Node are listed,
    /// which takes in Solid and Disc; the ones Add makes can't be parents or be moved by Clip.
    /// </summary>
    private readonly Dictionary<string, Node> nodes = [];
    /// <summary>
    /// One material for each surface, shared by all calls of Add, so its picture is stored once.
    /// </summary>
    private readonly Dictionary<Surface, Material> materials = [];

    public LevelModel() => nodes.Add("", model.UseScene("model").CreateNode("root"));

    /// <param name="parent">Empty is the model itself.</param>
    /// <param name="at">From the parent.</param>
    public LevelModel Node(string name, string parent, Vector3 at)
    {
        // An unknown parent throws here, and a name used twice throws when it is added below.
        Node node = nodes[parent].CreateNode(name);
        node.LocalTransform = new AffineTransform(Vector3.One, Quaternion.Identity, Mirror(at));
        nodes.Add(name, node);
        return this;
    }

    /// <summary>Everything in the world, a node for each surface, below one that is there.</summary>
    /// <param name="origin">Where that node stands in the world.</param>
    /// <param name="stretches">Cuts across the hall: what is near is drawn first, and spares what it hides.</param>
    public LevelModel Add(LitWorld world, string parent, Vector3 origin = default, params ReadOnlySpan<float> stretches)
    {
        // Copied because a span can't be captured by the local iterator that counts the cuts.
        float[] cuts = stretches.ToArray();
        // Cells of different grids end up in one mesh when they share surface and stretch. Hidden
        // surfaces are left out here, though Solid keeps them.
        foreach (var piece in world.Grids.Where(grid => !grid.Surface.IsHidden).SelectMany(Cells).GroupBy(cell => (cell.Grid.Surface, cell.Stretch)))
        {
            // From a corner's index in the world to its index in this mesh, given out in order of
            // first use, so that corners shared by neighbouring cells are written once.
            var numbers = new Dictionary<int, int>();
            var triangles = new List<int>();
            foreach (var (grid, a, _) in piece)
            {
                // A row has one corner more than it has columns, so b lies one row on from a. With
                // 4 columns and a = 0, b is 5 and the triangles are 0 5 6 and 0 6 1.
                int b = a + grid.Columns + 1;
                triangles.AddRange([Number(a), Number(b), Number(b + 1), Number(a), Number(b + 1), Number(a + 1)]);
            }
            // The keys must come in the order Number gave them out, as the triangles refer to
            // corners by that position.
            LitCorner[] corners = [.. numbers.Keys.Select(i => world.Corners[i])];
            string name = piece.Key.Surface.Name + (piece.Key.Stretch > 0 ? $"_{piece.Key.Stretch}" : "");
            Node node = nodes[parent].CreateNode(name);
            // Only places are shifted by the origin; normals are directions and stay as they are.
            node.Mesh = Mesh(name, [.. corners.Select(c => c.Place - origin)], [.. corners.Select(c => c.Normal)], [.. corners.Select(c => c.Uv)],
                [.. corners.Select(c => new Vector4(Exposure.Of(c, piece.Key.Surface), 1))], triangles, MaterialOf(piece.Key.Surface));

            int Number(int corner)
            {
                if (!numbers.TryGetValue(corner, out int number)) numbers.Add(corner, number = numbers.Count);
                return number;
            }
        }
        return this;

        IEnumerable<(Grid Grid, int Corner, int Stretch)> Cells(Grid grid)
        {
            for (int i = 0; i < grid.Rows * grid.Columns; i++)
            {
                // Each row skips its extra corner. With First 100 and 4 columns, cell 6 is row 1,
                // column 2, so its corner is 107, and the opposite one, Columns + 2 further, is
                // 113.
                int corner = grid.First + i / grid.Columns * (grid.Columns + 1) + i % grid.Columns;
                float z = (world.Corners[corner].Place.Z + world.Corners[corner + grid.Columns + 2].Place.Z) / 2;
                // The stretch is the number of cuts the cell's middle lies beyond. With cuts at
                // -11.5 and -20, z = -5 gives 0, -15 gives 1 and -30 gives 2. Paint and lamps
                // aren't cut up.
                yield return (grid, corner, grid.Surface.IsPaint || grid.Surface.Emits ? 0 : cuts.Count(cut => z < cut));
            }
        }
    }

    /// <summary>One mesh of everything solid, for bullets alone.</summary>
    public LevelModel Solid(string name, LitWorld world)
    {
        Node(name, "", default);
        var triangles = new List<int>();
        foreach (Grid grid in world.Grids)
        {
            // Bullets pass through paint and whatever emits light.
            if (grid.Surface.IsPaint || grid.Surface.Emits) continue;
            // Flat as it is, two triangles do.
            int a = grid.First, b = a + grid.Columns, c = a + grid.Rows * (grid.Columns + 1), d = c + grid.Columns;
            // Both triangles turn the same way as those in Add, which Mesh relies on when it
            // reverses them.
            triangles.AddRange([a, c, d, a, d, b]);
        }
        int[] used = [.. triangles.Distinct()];
        var numbers = used.Index().ToDictionary(corner => corner.Item, corner => corner.Index);
        // Texture places and colours are mere filler, as Mesh writes the same four attributes for
        // everything.
        nodes[name].Mesh = Mesh(name, [.. used.Select(i => world.Corners[i].Place)], [.. used.Select(i => world.Corners[i].Normal)], [.. used.Select(_ => Vector2.Zero)], [.. used.Select(_ => Vector4.One)],
            [.. triangles.Select(corner => numbers[corner])], null);
        return this;
    }

    /// <summary>A disc that faces the shooter, with nothing on it: only bullets meet it.</summary>
    public LevelModel Disc(string name, string parent, Vector3 at, float radius)
    {
        const int corners = 32;
        Node(name, parent, at);
        Vector3[] places = [.. Enumerable.Range(0, corners).Select(i => new Vector3(MathF.Cos(i * MathF.Tau / corners), MathF.Sin(i * MathF.Tau / corners), 0) * radius)];
        var triangles = new List<int>();
        // A fan around corner 0: 32 corners give 30 triangles, from 0 1 2 to 0 30 31.
        for (int i = 2; i < corners; i++) triangles.AddRange([0, i - 1, i]);
        nodes[name].Mesh = Mesh(name, places, [.. places.Select(_ => Vector3.UnitZ)], [.. places.Select(_ => Vector2.Zero)], [.. places.Select(_ => Vector4.One)], triangles, null);
        return this;
    }

    /// <param name="keys">Seconds, and the node's shift from its place and its turn in degrees at that time.</param>
    public LevelModel Clip(string name, string node, float length, params (float Time, Vector3 Shift, Vector3 Turn)[] keys)
    {
        const int rate = 100;
        Animation clip = model.CreateAnimation(name);
        // The length only goes into these extras: 0.35 seconds become 35 frames. Keys aren't held
        // against it.
        clip.Extras = new JsonObject { ["frameRate"] = (float)rate, ["frames"] = MathF.Round(length * rate) };
        // A channel replaces the node's translation, so each shift is added to where the node
        // rests. That place was mirrored when the node was made; only the shift still has to be.
        // Two keys at the same time throw.
        Vector3 rest = nodes[node].LocalTransform.Translation;
        clip.CreateTranslationChannel(nodes[node], keys.ToDictionary(key => key.Time, key => rest + Mirror(key.Shift)));
        clip.CreateRotationChannel(nodes[node], keys.ToDictionary(key => key.Time, key => Mirror(Turned(key.Turn))));
        return this;
    }

    public byte[] Write()
    {
        // View hands over each array by itself, but a GLB has room for only one binary buffer.
        model.MergeBuffers();
        return model.WriteGLB().ToArray();
    }

    public static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    /// <summary>
    /// Mirroring x keeps turns about x and reverses those about y and z: 90 degrees about y become
    /// -90.
    /// </summary>
    public static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    public static Quaternion Turned(Vector3 degrees) => Engine.Scenes.Transform.FromEuler(degrees);

    private Material MaterialOf(Surface surface)
    {
        if (materials.TryGetValue(surface, out Material? known)) return known;
        Material material = model.CreateMaterial(surface.Name);
        material.InitializePBRMetallicRoughness("BaseColor");
        material.Extras = new JsonObject { ["shader"] = surface.IsPaint ? PaintShader : PlainShader };
        if (surface.Picture != null)
        {
            Image image = model.CreateImage(surface.Name);
            image.Content = new MemoryImage(surface.Picture);
            material.FindChannel("BaseColor")!.Value.SetTexture(0, image);
        }
        return materials[surface] = material;
    }

    /// <summary>
    /// The four arrays run in parallel, one entry for each corner, and triangles holds three
    /// indices into them for each triangle. Without a material the primitive is left with none.
    /// </summary>
    private SharpGLTF.Schema2.Mesh Mesh(string name, Vector3[] places, Vector3[] normals, Vector2[] uv, Vector4[] colors, List<int> triangles, Material? material)
    {
        SharpGLTF.Schema2.Mesh mesh = model.CreateMesh(name);
        MeshPrimitive primitive = mesh.CreatePrimitive();
        primitive.Material = material;
        Values<Vector3>("POSITION", DimensionType.VEC3, [.. places.Select(Mirror)]);
        Values<Vector3>("NORMAL", DimensionType.VEC3, [.. normals.Select(Mirror)]);
        // glTF counts v from the top of the picture, so 0.25 becomes 0.75.
        Values<Vector2>("TEXCOORD_0", DimensionType.VEC2, [.. uv.Select(t => t with { Y = 1 - t.Y })]);
        // Floats, for light may be brighter than the picture.
        Values("COLOR_0", DimensionType.VEC4, colors);
        // The other way round, as the world is mirrored.
        uint[] numbers = new uint[triangles.Count];
        // Swapping the last two is enough: 0 5 6 becomes 0 6 5. Without it the faces would point
        // away from their normals.
        for (int i = 0; i < numbers.Length; i += 3) (numbers[i], numbers[i + 1], numbers[i + 2]) = ((uint)triangles[i], (uint)triangles[i + 2], (uint)triangles[i + 1]);
        Accessor accessor = model.CreateAccessor();
        accessor.SetIndexData(View(numbers, BufferMode.ELEMENT_ARRAY_BUFFER), 0, numbers.Length, IndexEncodingType.UNSIGNED_INT);
        primitive.SetIndexAccessor(accessor);
        return mesh;

        void Values<T>(string attribute, DimensionType dimension, T[] values) where T : unmanaged
        {
            Accessor accessor = model.CreateAccessor();
            accessor.SetVertexData(View(values, BufferMode.ARRAY_BUFFER), 0, values.Length, new AttributeFormat(dimension));
            primitive.SetVertexAccessor(attribute, accessor);
        }
    }

    private BufferView View<T>(T[] values, BufferMode use) where T : unmanaged =>
        model.UseBufferView(MemoryMarshal.AsBytes(values.AsSpan()).ToArray(), target: use);
}
