/*
 * Draws ten materials side by side and saves the picture for a person to judge, while the
 * assertion just guards against a blank or flat one. The test sets up a camera and two lights,
 * then Put places a ball, a tube and a cube for each material. One host step draws the scene, and
 * Pictures reads the screen back, so the step has to come before the capture.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Graphics;

public class LookTests
{
    [Fact]
    public void Materials_differ_at_a_glance()
    {
        using var host = new Host(TestHost.Options with { Width = 1280, Height = 720 });
        Camera camera = new SceneObject("eye").Add<Camera>();
        camera.Background = new Color(0.2f, 0.21f, 0.23f);
        camera.FieldOfView = 35;
        camera.Transform.Position = new Vector3(0, 9, -22);
        camera.Transform.LookAt(new Vector3(0, 0.6f, 0));
        Light main = new SceneObject("main").Add<Light>();
        // LookAt takes a point. For a light at the origin, the camera's forward vector as that
        // point gives the camera's own direction, so the sides in view are lit.
        main.Transform.LookAt(camera.Transform.Forward);
        Light second = new SceneObject("second").Add<Light>();
        second.Transform.Rotation = Transform.FromEuler(new Vector3(30, -140, 0));
        second.Intensity = 0.34f;

        (string Shader, Color Color, float Metallic, float Roughness)[] kinds =
        [
            ("model/lit", new(0.62f, 0.63f, 0.65f), 1, 0.3f),
            ("model/lit", new(0.85f, 0.66f, 0.32f), 1, 0.25f),
            ("model/lit", new(0.12f, 0.12f, 0.13f), 0, 0.6f),
            ("model/lit", new(0.45f, 0.26f, 0.14f), 0, 0.45f),
            ("model/preview", new(0.3f, 0.6f, 0.9f), 0, 0),
            ("model/clear", new(0.7f, 0.8f, 0.9f, 0.6f), 0, 0),
            ("model/xray", new(0, 0.1f, 0), 0, 0),
            ("model/ghost", new(0.8f, 0.8f, 0.8f, 0.6f), 0, 0),
            ("model/highlight", new(0.2f, 1, 0.3f, 0.85f), 0, 0),
            ("model/marker-clear", new(1, 1, 1), 0, 0),
        ];
        Mesh ball = Solids.Ball(0.9f, 48), tube = Solids.Tube(0.7f, 1.6f, 48);
        for (int i = 0; i < kinds.Length; i++)
        {
            Material material = Material.Create(kinds[i].Shader)!;
            material.Color = kinds[i].Color;
            material.SetFloat("metallic", kinds[i].Metallic);
            material.SetFloat("roughness", kinds[i].Roughness);
            // Centres ten columns two units apart: i = 0 gives -9 and i = 9 gives 9. The 4.5 is
            // half of the last index, so it has to follow the number of kinds.
            float x = (i - 4.5f) * 2;
            Put(ball, new Vector3(x, 2.8f, 3), material);
            Put(tube, new Vector3(x, 0.7f, 0), material);
            // Put returns the object so that the cube can be stretched after it is placed.
            Put(Mesh.Cube, new Vector3(x, 0.2f, -3.2f), material).Transform.LocalScale = new Vector3(1.2f);
        }
        host.Step(TestHost.Frame);
        Pictures.Screen.Save("materials");
        Assert.True(Pictures.Screen.Pixels.ToArray().Distinct().Count() > 1000);
    }

    private static SceneObject Put(Mesh mesh, Vector3 place, Material material)
    {
        var thing = new SceneObject("sample");
        thing.Transform.Position = place;
        MeshRenderer renderer = thing.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterials = [material];
        return thing;
    }
}
