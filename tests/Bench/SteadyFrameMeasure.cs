/*
 * Builds a scene that does the same work in each frame and lets Measure.Garbage step the host and
 * count what is allocated. Poser animates a model, Painter draws quads over the picture, and 300
 * cubes share one material. All objects, meshes and materials are made before the counting, so
 * what remains comes from the frames themselves.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Bench;

/// <summary>What a frame leaves for the garbage collector when nothing new happens: it should be nothing.</summary>
internal static class SteadyFrameMeasure
{
    private const int Things = 300, Quads = 500;

    public static Measure Run()
    {
        string file = Path.GetTempFileName();
        Ball.WriteGltf(file);
        using var host = new Host(new HostOptions { Title = "Steady", Settings = new SettingsStore() });
        SceneObject eye = new("eye");
        eye.Transform.Position = new Vector3(0, 0, -60);
        eye.Add<Camera>();
        eye.Add<Painter>();
        new SceneObject("light").Add<Light>();
        ModelAsset.Read(File.ReadAllBytes(file), "ball")!.Place("ball").Add<Poser>();
        // The model was read from a byte array, so the file is no longer needed when the frames
        // run.
        File.Delete(file);
        Material material = Material.Create("model/lit")!;
        for (int i = 0; i < Things; i++)
        {
            var thing = new SceneObject("thing");
            // A grid of 20 columns and 15 rows, 3 apart: i = 0 stands at (-30, -22), i = 299 at
            // (27, 20). The division is a whole one and gives the row.
            thing.Transform.Position = new Vector3(i % 20 * 3 - 30, i / 20 * 3 - 22, 20);
            MeshRenderer renderer = thing.Add<MeshRenderer>();
            renderer.Mesh = Mesh.Cube;
            renderer.SharedMaterials = [material];
        }

        return Measure.Garbage("allocated in a steady frame", host);
    }

    /// <summary>Poses the model at a new moment in each frame.</summary>
    private sealed class Poser : Component
    {
        protected override void OnFrame()
        {
            AnimationPlayer player = Object.Get<AnimationPlayer>()!;
            ClipState state = player.States[0];
            state.Enabled = true;
            // Wraps the time into the clip: at second 5 a clip of 2 seconds stands at 1. The
            // remainder is taken in double, before the cast, so a long run loses no precision.
            state.Time = (float)(Host.Clock.Time % state.Clip.Length);
            player.Sample();
        }
    }

    /// <summary>Draws small squares over the picture, as the GUI does.</summary>
    private sealed class Painter : Component
    {
        /// <summary>
        /// Made once with the component; made in OnAfterRender it would be counted as garbage of
        /// each frame.
        /// </summary>
        private readonly Material material = Material.Create("gui/textured")!;

        protected override void OnAfterRender(Camera camera)
        {
            Drawing draw = Host.Draw;
            // Has to be matched by the Pop below, so that the unit square does not stay in force
            // for whatever is drawn next.
            draw.Push();
            draw.LoadUnitSquare();
            draw.Use(material);
            // 25 columns 0.04 apart and 20 rows 0.05 apart fill the unit square, the last quad at
            // (0.96, 0.95). A scale of 0 in z flattens the cube.
            for (int i = 0; i < Quads; i++)
                draw.Mesh(Mesh.Cube, Matrix4x4.CreateScale(0.01f, 0.01f, 0) * Matrix4x4.CreateTranslation(i % 25 * 0.04f, i / 25 * 0.05f, 0));
            draw.Pop();
        }
    }
}
