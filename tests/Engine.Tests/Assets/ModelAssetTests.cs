/*
 * Reads the chest from TestModel and compares the placed result with the numbers it was built
 * from. The tests go through ModelAsset.Read and Place and then look at the tree, meshes,
 * materials, clip poses and ray hits. Poses are applied by setting a state's time and calling
 * Sample, without stepping the host. The last test damages the file's bytes and expects null with
 * a logged error, or at least no exception. Anyone changing TestModel has to change the numbers
 * here as well.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Assets;

public sealed class ModelAssetTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();
    private readonly List<string> log = TestHost.ReadLog();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_model_keeps_its_tree_and_stands_mirrored_with_its_front_outside()
    {
        SceneObject chest = ModelAsset.Read(TestModel.Write(), "chest")!.Place("chest 1");
        Assert.Equal("chest 1", chest.Name);
        SceneObject body = chest.Children.Single(), lid = body.Children.Single(), gem = lid.Children.Single();
        Assert.Equal(("body", "lid", "gem"), (body.Name, lid.Name, gem.Name));
        // Hinge (0, 1, -1.5) plus Gem (1, 0.2, 3) is (1, 1.2, 1.5) in the file; reading mirrors x.
        Assert.Equal(new Vector3(-1, 1.2f, 1.5f), gem.Transform.Position);

        Mesh mesh = lid.Get<MeshRenderer>()!.Mesh!;
        // The box is as wide to the left as to the right, so mirroring leaves its bounds as they
        // were written.
        Assert.Equal(new Vector3(-2, 0, 0), mesh.Bounds.Min);
        Assert.Equal(new Vector3(2, 0.4f, 3), mesh.Bounds.Max);
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            // Mirroring one axis turns the winding round, so the reader has to swap corners as
            // well. Without that the cross product would point against the stored normal and into
            // the box.
            Vector3 a = mesh.Vertices[mesh.Triangles[i]], b = mesh.Vertices[mesh.Triangles[i + 1]], c = mesh.Vertices[mesh.Triangles[i + 2]];
            Vector3 front = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            Assert.Equal(mesh.Normals[mesh.Triangles[i]], front);
            Assert.True(Vector3.Dot(front, a - mesh.Bounds.Centre) > 0);
        }
        // At the ends the top of the picture is in front.
        for (int i = 0; i < mesh.VertexCount; i++)
            if (mesh.Normals[i].X != 0) Assert.Equal(mesh.Vertices[i].Z > 1 ? 1 : 0, mesh.Uv[i].Y);
    }

    [Fact]
    public void Materials_bring_their_picture_and_what_the_file_says_about_them()
    {
        SceneObject chest = ModelAsset.Read(TestModel.Write(), "chest")!.Place("chest");
        Material wood = chest.Find<MeshRenderer>()!.SharedMaterials.Single();
        Assert.Equal(("wood", "planks", 4), (wood.Name, wood.MainTexture!.Name, wood.MainTexture.Height));
        Assert.Equal(0.7f, wood.Color.R);
        // Body and lid name the same material in the file and have to share one object.
        Assert.Same(wood, chest.Children[0].Children[0].Get<MeshRenderer>()!.SharedMaterials[0]);

        // The renderers come in tree order: body, lid, gem.
        Material ruby = chest.FindAll<MeshRenderer>()[2].SharedMaterials.Single();
        Assert.Equal("model/clear", ruby.Shader.Name);
        Assert.Equal((1, 0.25f, 0.5f), (ruby.GetFloat("metallic"), ruby.GetFloat("roughness"), ruby.GetFloat("shine")));
        // The file gives three numbers for rim; the missing fourth becomes 0.
        Assert.Equal(new Vector4(1, 0, 0.5f, 0), ruby.GetVector("rim"));
    }

    [Fact]
    public void The_clip_poses_the_placed_model_and_rays_follow_in_the_same_moment()
    {
        SceneObject chest = ModelAsset.Read(TestModel.Write(), "chest")!.Place("chest");
        foreach (MeshRenderer part in chest.FindAll<MeshRenderer>()) part.Object.Add<MeshCollider>().Mesh = part.Mesh;
        var down = new Ray(new Vector3(0, 20, 0), -Vector3.UnitY);
        Assert.True(Host.Physics.Cast(down, out RayHit hit));
        Assert.Equal("lid", hit.Object.Name);
        // The hinge is at height 1 and the lid is 0.4 thick.
        Assert.Equal(1.4f, hit.Point.Y, 1e-4f);

        ClipState open = chest.Get<AnimationPlayer>()!["open"]!;
        // The last key is at 0.8 s, so the full second comes from the frame count written in the
        // file.
        Assert.Equal((25, 25f, 1f), (open.Clip.FrameCount, open.Clip.FrameRate, open.Clip.Length));
        open.Enabled = true;
        open.Time = 20 / open.Clip.FrameRate;
        // No step follows: the colliders have to be in the new pose as soon as Sample returns.
        chest.Get<AnimationPlayer>()!.Sample();
        // The lid stands upright at the back.
        Assert.True(Host.Physics.Cast(down, out hit));
        Assert.Equal("body", hit.Object.Name);
        // Upright, the lid reaches from height 1 to 4 and from z -1.9 to -1.5. A ray at height 3
        // passes over the body and meets what was the lid's underside.
        Assert.True(Host.Physics.Cast(new Ray(new Vector3(0, 3, 20), -Vector3.UnitZ), out hit));
        Assert.Equal("lid", hit.Object.Name);
        Assert.Equal(-1.5f, hit.Point.Z, 1e-4f);
        Assert.Equal(Vector3.UnitZ, hit.Normal, (a, b) => Vector3.Distance(a, b) < 1e-4f);
    }

    [Fact]
    public void Steps_come_with_their_frame_and_curves_are_followed()
    {
        SceneObject chest = ModelAsset.Read(TestModel.Write(), "chest")!.Place("chest");
        Transform gem = chest.Children[0].Children[0].Children[0].Transform, spark = gem.Object.Children[0].Transform;
        AnimationPlayer player = chest.Get<AnimationPlayer>()!;
        player.States[0].Enabled = true;
        // The gem's size jumps exactly at frame 20. The spark follows 3t² - 2t³ between its keys:
        // frame 19 is t = 0.9 of the way down, so 1 - 0.972 = 0.028, where a straight line would
        // give 0.1. Frame 25 lies past the last key and keeps its value.
        foreach ((int frame, float size, float height) in new (int, float, float)[] { (0, 1, 0), (5, 1, 0.5f), (10, 1, 1), (19, 1, 0.028f), (20, 1.5f, 0), (25, 1.5f, 0) })
        {
            player.States[0].Time = frame / 25f;
            player.Sample();
            Assert.Equal(size, gem.LocalScale.X);
            Assert.Equal(height, spark.LocalPosition.Y, 1e-3f);
        }
    }

    [Fact]
    public void A_damaged_model_gives_null_and_a_line_in_the_log_whatever_byte_is_wrong()
    {
        byte[] sound = TestModel.Write();
        Assert.Null(ModelAsset.Read(Array.Empty<byte>(), "nothing"));
        Assert.Null(ModelAsset.Read(sound.AsMemory(0, sound.Length / 2), "half"));
        // A node below itself.
        byte[] text = System.Text.Encoding.UTF8.GetBytes("\"children\":[1]");
        int children = sound.AsSpan().IndexOf(text);
        byte[] loop = [.. sound];
        // The list belongs to node 0, the body, and its digit is the second last character.
        // Writing 0 makes the body its own child without changing the length of the file.
        loop[children + text.Length - 2] = (byte)'0';
        Assert.Null(ModelAsset.Read(loop, "loop"));
        // Depth has a limit somewhere between 50 and 20,000 nodes.
        Assert.Null(ModelAsset.Read(TestModel.WriteChain(20_000), "chain"));
        Assert.NotNull(ModelAsset.Read(TestModel.WriteChain(50), "short chain"));
        // The lid's turn, and a corner of the body: the camera would follow them beyond the world.
        foreach (float number in (float[])[MathF.Sin(-MathF.PI / 4), -1.5f])
        {
            byte[] far = [.. sound];
            // Replaces the first place where the number's four bytes occur. The sine is the x part
            // of the quaternion for the lid's turn of -90 degrees; 1e30 is still finite, so a
            // check for infinity alone would not catch it.
            BitConverter.TryWriteBytes(far.AsSpan(far.AsSpan().IndexOf(BitConverter.GetBytes(number))), 1e30f);
            Assert.Null(ModelAsset.Read(far, "far"));
        }
        // One line each for the empty file, the half, the loop, the long chain and the two far
        // numbers.
        Assert.Equal(6, log.Count(line => line.StartsWith("Error") && line.Contains("damaged")));

        TextWriter terminal = Console.Error;
        Console.SetError(TextWriter.Null);
        try
        {
            var random = new Random(5);
            for (int i = 0; i < 1000; i++)
            {
                byte[] damaged = [.. sound];
                // Counts down to 0 inclusive, so one to four bytes are hit. The fixed seed makes
                // each run the same.
                for (int hits = i % 4; hits >= 0; hits--) damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
                // Null is allowed, but what is accepted must also survive being placed and
                // destroyed.
                ModelAsset.Read(damaged, "damaged")?.Place("damaged").DestroyNow();
            }
        }
        finally
        {
            Console.SetError(terminal);
        }
    }
}
