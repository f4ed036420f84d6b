/*
 * Builds a scene in a host, lets it run until it has settled, then counts what the next 200 frames
 * allocate on this thread and divides by their number. WriteChain makes the moving model in
 * memory, so no file is needed. PictureBook sits on the camera's object and adds its draws after
 * the scene is rendered.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using SharpGLTF.Schema2;
using Camera = Lockwork.Engine.Scenes.Camera;
using Material = Lockwork.Engine.Graphics.Material;
using Mesh = Lockwork.Engine.Graphics.Mesh;

namespace Lockwork.Bench;

/// <summary>The memory that a frame leaves behind while nothing new happens: 300 objects, a model in motion and 500 pictures.</summary>
internal static class FrameMeasure
{
    private const int Objects = 300, Pictures = 500, Frames = 200;

    public static Measure Run()
    {
        using var host = new Host(new HostOptions { Title = "Ours", Settings = new SettingsStore() });
        var eye = new SceneObject("eye");
        eye.Add<Camera>().Transform.Position = new Vector3(0, 0, -30);
        eye.Add<PictureBook>();
        for (int i = 0; i < Objects; i++)
        {
            var renderer = new SceneObject($"cube {i}").Add<MeshRenderer>();
            renderer.Mesh = Mesh.Cube;
            renderer.SharedMaterials = [Material.Create("model/lit")!];
            // A wall of 20 columns and 15 rows around the middle: x runs from -10 to 9, y from -7
            // to 7. Cube 45 stands at (-5, -5).
            renderer.Transform.Position = new Vector3(i % 20 - 10, i / 20 - 7, 0);
        }
        SceneObject chain = ModelAsset.Read(WriteChain(), "chain")!.Place("chain");
        chain.Get<AnimationPlayer>()!.Play("swing", loop: true);

        // These frames take the allocations of the start, such as buffers that grow once, out of
        // the count.
        Step(Frames);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(Frames);
        // Divided as a double, so that even a single allocation in 200 frames shows as more than
        // zero and fails the wanted 0.
        return new("memory left behind by a steady frame", (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames, null, 0, "bytes");

        void Step(int frames)
        {
            for (int i = 0; i < frames; i++) host.Step(1 / 60f);
        }
    }

    /// <summary>Twenty nodes, each below the one before and turning about it.</summary>
    private static ReadOnlyMemory<byte> WriteChain()
    {
        var file = ModelRoot.CreateModel();
        SharpGLTF.Schema2.Animation swing = file.CreateAnimation("swing");
        Node link = file.UseScene(0).CreateNode("link 0");
        for (int i = 1; i <= 20; i++)
        {
            // Turns the node by one radian about Z within a second. The channel is made before the
            // next node hangs below it, so link 0 to link 19 turn and link 20 is only carried
            // along.
            swing.CreateRotationChannel(link, new Dictionary<float, Quaternion>
            {
                [0] = Quaternion.Identity,
                [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 1),
            });
            link = link.CreateNode($"link {i}");
        }
        return file.WriteGLB();
    }

    /// <summary>Draws small pictures over the scene, as the GUI does.</summary>
    private sealed class PictureBook : Component
    {
        private readonly Material material = Material.Create("gui/textured")!;

        protected override void OnAfterRender(Camera camera)
        {
            for (int i = 0; i < Pictures; i++)
            {
                // One material serves all pictures, so its colour is set anew before each use. The
                // red part rises from 0 to just below 1; picture 250 has 0.5.
                material.Color = new Color(i / (float)Pictures, 1, 1);
                Host.Draw.Use(material);
                // Scaled first and moved afterwards, or the offsets would shrink too. Picture 130
                // lands at (-7, -5).
                Host.Draw.Mesh(Mesh.Cube, Matrix4x4.CreateScale(0.1f) * Matrix4x4.CreateTranslation(i % 25 - 12, i / 25 - 10, -5));
            }
        }
    }
}
