/*
 * Counts the bytes that a frame allocates on the host's thread while the scene only repeats
 * itself. Run builds turning cubes, a chain of joints posed from a clip made in memory, and a
 * second camera for the overlay; it steps the host until things have settled, then divides the
 * bytes of the next frames by their number. The nested components do the repeated work: Turning
 * and Posing in OnFrame, FewQuads after the render.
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

/// <summary>Garbage made by frames in which nothing new happens: objects turn, a model is posed, the GUI is drawn.</summary>
internal static class SteadyMeasure
{
    /// <summary>
    /// WarmUp frames are stepped but not counted; the result is the mean over Frames.
    /// </summary>
    private const int Objects = 300, Joints = 12, Quads = 500, WarmUp = 200, Frames = 100;

    public static Measure Run()
    {
        using var host = new Host(new HostOptions { Title = "Steady", Settings = new SettingsStore() });
        Camera camera = new SceneObject("eye").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -30);
        new SceneObject("light").Add<Light>();
        Material lit = Material.Create("model/lit")!;
        for (int i = 0; i < Objects; i++)
        {
            SceneObject thing = Show(new SceneObject("thing"), lit);
            // 20 columns and 15 rows, 1.5 apart: x runs from -15 to 13.5 and y from -10.5 to 10.5.
            thing.Transform.Position = new Vector3(i % 20 - 10, i / 20 - 7, 0) * 1.5f;
            thing.Add<Turning>();
        }
        SceneObject arm = ModelAsset.Read(Arm(), "arm")!.Place("arm");
        arm.Add<Posing>();
        // Walks down the chain by first children and gives each one a cube, until a joint has none
        // below it. The root of the placed model gets no cube itself.
        for (SceneObject joint = arm; joint.Children.Count > 0; joint = joint.Children[0]) Show(joint.Children[0], lit);
        AddOverlay();

        // What is allocated only once, such as caches and buffers filled on first use, should fall
        // into these frames and not into the count.
        for (int i = 0; i < WarmUp; i++) host.Step(1 / 60f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) host.Step(1 / 60f);
        // The difference is made a double before dividing, so 50 bytes in 100 frames come out as
        // 0.5 and not as 0. Garbage of other threads is not in it.
        return new("garbage of a steady frame", (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames, null, 0, "bytes");
    }

    private static SceneObject Show(SceneObject thing, Material material)
    {
        MeshRenderer renderer = thing.Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        renderer.SharedMaterials = [material];
        return thing;
    }

    /// <summary>
    /// A camera that neither clears the picture nor selects a layer, so it adds no objects of the
    /// scene, only what FewQuads draws.
    /// </summary>
    private static void AddOverlay()
    {
        var overlay = new SceneObject("overlay");
        Camera camera = overlay.Add<Camera>();
        camera.Depth = 1;
        camera.Orthographic = true;
        camera.Clear = ClearMode.Nothing;
        camera.Layers = 0;
        overlay.Add<FewQuads>();
    }

    /// <summary>A chain of joints, each turning in the clip.</summary>
    private static byte[] Arm()
    {
        var file = ModelRoot.CreateModel();
        // The clip lasts one second, from the key at 0 to the key at 1; Posing relies on that
        // length.
        SharpGLTF.Schema2.Animation clip = file.CreateAnimation("turn");
        Node joint = file.UseScene(0).CreateNode("joint");
        for (int i = 0; i < Joints; i++)
        {
            // Each joint turns by one radian relative to its parent, so the turns add up along the
            // chain. The loop also makes a child for the last turning joint, which gives 13 nodes,
            // the last without a channel.
            clip.CreateRotationChannel(joint, new Dictionary<float, Quaternion>
            {
                [0] = Quaternion.Identity,
                [1] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1),
            });
            joint = joint.CreateNode("joint");
        }
        return [.. file.WriteGLB()];
    }

    private sealed class Turning : Component
    {
        /// <summary>
        /// One step for each frame, whatever its length, so the transform changes in all of them.
        /// </summary>
        protected override void OnFrame() => Transform.Rotate(Vector3.UnitY, 1);
    }

    private sealed class Posing : Component
    {
        protected override void OnFrame()
        {
            AnimationPlayer player = Object.Get<AnimationPlayer>()!;
            player.States[0].Enabled = true;
            // The cast comes before the remainder: second 2.25 gives 0.25. The time set by hand
            // takes effect only through Sample.
            player.States[0].Time = (float)Host.Clock.Time % 1;
            player.Sample();
        }
    }

    private sealed class FewQuads : Component
    {
        /// <summary>
        /// Kept for the life of the component, so that drawing need not create one.
        /// </summary>
        private readonly Material material = Material.Create("gui/textured")!;

        protected override void OnAfterRender(Camera camera)
        {
            // Quads lie in 10 columns and 50 rows, and the material is set anew for each of them,
            // so that setting it is measured as well.
            for (int i = 0; i < Quads; i++)
            {
                Host.Draw.Use(material);
                Host.Draw.Mesh(Mesh.Cube, Matrix4x4.CreateTranslation(i % 10, i / 10, 2));
            }
        }
    }
}
