using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Graphics;

public class LookTests
{
    [Fact]
    public void Solid_things_show_in_the_light()
    {
        using var host = new Host(TestHost.Options with { Width = 1280, Height = 720 });
        Camera camera = new SceneObject("eye").Add<Camera>();
        camera.Background = new Color(0.16f, 0.17f, 0.19f);
        camera.FieldOfView = 35;
        camera.Transform.Position = new Vector3(0, 9, -22);
        camera.Transform.LookAt(new Vector3(0, 1.2f, 0));
        Light main = new SceneObject("main").Add<Light>();
        main.Transform.Position = camera.Transform.Position + new Vector3(-6, 8, 0);
        main.Transform.LookAt(Vector3.Zero);
        main.Intensity = 0.9f;
        Light second = new SceneObject("second").Add<Light>();
        second.Transform.Rotation = Transform.FromEuler(new Vector3(30, -140, 0));
        second.Intensity = 0.35f;

        (string, Color, float, float)[] kinds =
        [
            ("steel", new(0.62f, 0.63f, 0.65f), 1, 0.3f),
            ("blued", new(0.16f, 0.17f, 0.2f), 1, 0.35f),
            ("brass", new(0.85f, 0.66f, 0.32f), 1, 0.25f),
            ("polymer", new(0.12f, 0.12f, 0.13f), 0, 0.6f),
            ("wood", new(0.45f, 0.26f, 0.14f), 0, 0.45f),
        ];
        Mesh ball = Solids.Ball(1.3f, 48), tube = Solids.Tube(0.9f, 2.6f, 48);
        for (int i = 0; i < kinds.Length; i++)
        {
            (string name, Color color, float metallic, float roughness) = kinds[i];
            Material material = Material.Create("model/lit")!;
            material.Color = color;
            material.SetFloat("metallic", metallic);
            material.SetFloat("roughness", roughness);
            Put(name, ball, new Vector3((i - 2) * 3.2f, 3.4f, 3), material);
            Put(name, tube, new Vector3((i - 2) * 3.2f, 1, 0), material);
            Put(name, Mesh.Cube, new Vector3((i - 2) * 3.2f, 0.9f, -3.2f), material).Transform.LocalScale = new Vector3(1.8f);
        }
        host.Step(TestHost.Frame);
        Pictures.Screen.Save("solids");
    }

    private static SceneObject Put(string name, Mesh mesh, Vector3 place, Material material)
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = place;
        MeshRenderer renderer = thing.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterials = [material];
        return thing;
    }
}
