/*
 * Renders the chest that TestModel writes, closed and then partly open, and saves the pictures.
 * The constructor sets up the main camera and two lights and gives the chest's mesh parts
 * colliders, so that Touch can find by ray what the pointer is on. The test steps the host to draw
 * a frame, poses the chest by its clip, adds a mirror fed by a second camera and an Outline on the
 * main one, then steps again and checks pixels and picks. Host's static services belong to the
 * host held here, so it has to live as long as the test.
 */
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Assets;

/// <summary>A model from file to picture: lit, posed, drawn over, shown once more on a screen of its own, and touched.</summary>
public sealed class ChestTests : IDisposable
{
    /// <summary>
    /// Fields are initialised in the order of the text, so the host is there before the camera and
    /// the chest are made.
    /// </summary>
    private readonly Host host = new(TestHost.Options with { Width = 960, Height = 600 });
    private readonly Camera camera = new SceneObject("eye").Add<Camera>();
    private readonly SceneObject chest = ModelAsset.Read(TestModel.Write(), "chest")!.Place("chest");

    public ChestTests()
    {
        camera.Background = new Color(0.16f, 0.17f, 0.19f);
        camera.FieldOfView = 35;
        camera.Transform.Position = new Vector3(-4, 5, 10);
        camera.Transform.LookAt(new Vector3(-0.8f, 1.2f, 0));
        AddLight(new Vector3(-8, 8, 8), 0.9f);
        AddLight(new Vector3(8, 3, 2), 0.35f);
        foreach (MeshRenderer part in chest.FindAll<MeshRenderer>()) part.Object.Add<MeshCollider>().Mesh = part.Mesh;
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_model_is_lit_posed_drawn_over_shown_in_a_mirror_and_picked()
    {
        host.Step(TestHost.Frame);
        Pictures.Screen.Save("chest");
        // The indices follow the tree that TestModel builds: lid is the first child of body, and
        // gem the first child of lid.
        SceneObject body = chest.Children[0], lid = body.Children[0], gem = lid.Children[0];
        Assert.Equal(gem, Touch(gem));
        Assert.Equal(lid, Touch(lid));
        Assert.Equal(body, Touch(body));

        ClipState open = chest.Get<AnimationPlayer>()!["open"]!;
        open.Enabled = true;
        // Frame 14 at 25 frames a second is 0.56 s. The lid reaches 90 degrees at 0.8 s, so it
        // stands at 63 here, and the gem has not yet grown.
        open.Time = 14 / open.Clip.FrameRate;
        chest.Get<AnimationPlayer>()!.Sample();
        RenderTexture mirror = HangMirror();
        camera.Object.Add<Outline>().Of = gem.Get<MeshRenderer>();
        host.Step(TestHost.Frame);
        // Taken before the Touch calls below, which step further frames.
        Texture picture = Pictures.Screen;
        picture.Save("chest-open");
        mirror.Read().Save("chest-mirror");
        Assert.Equal(gem, Touch(gem));
        Assert.Equal(lid, Touch(lid));

        // Opaque pure green is the colour Outline draws with. The lower bound shows that its lines
        // arrived, the upper one that they are lines and not filled areas.
        Assert.InRange(picture.Pixels.Count(0xFF00FF00), 100, 1000);
        Texture fromBehind = mirror.Read();
        Assert.NotEqual(fromBehind.GetPixel(0, 0), fromBehind.GetPixel(128, 100));
    }

    /// <summary>What lies under the pointer when it points at the middle of a part.</summary>
    private SceneObject? Touch(SceneObject part)
    {
        // The ray reports the first thing it meets, so a part is returned only if nothing stands
        // before its middle. The step lets the moved pointer take effect before it is read back. A
        // ray that meets nothing gives null.
        Vector3 pixel = camera.WorldToScreen(part.Get<MeshRenderer>()!.Bounds.Centre);
        Host.Input.MovePointer(new Vector2(pixel.X, pixel.Y));
        host.Step(TestHost.Frame);
        return Host.Physics.Cast(camera.RayThrough(Host.Input.Pointer), out RayHit hit) ? hit.Object : null;
    }

    private static void AddLight(Vector3 place, float intensity)
    {
        Light light = new SceneObject("light").Add<Light>();
        light.Transform.Position = place;
        light.Transform.LookAt(Vector3.Zero);
        light.Intensity = intensity;
    }

    /// <summary>A second camera behind the chest, whose picture hangs beside it.</summary>
    private static RenderTexture HangMirror()
    {
        Camera behind = new SceneObject("eye behind").Add<Camera>();
        behind.Depth = -1;
        behind.Background = new Color(0.3f, 0.25f, 0.2f);
        behind.FieldOfView = 45;
        behind.Transform.Position = new Vector3(4, 4, -9);
        behind.Transform.LookAt(new Vector3(0, 1.5f, 0));
        behind.Target = new RenderTexture(256, 256);

        var frame = new SceneObject("mirror");
        frame.Transform.SetLocal(new Vector3(-4.1f, 1.8f, -2), Transform.FromEuler(new Vector3(0, -15, 0)), new Vector3(3, 3, 0.1f));
        MeshRenderer renderer = frame.Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        renderer.SharedMaterials = [Material.Create("model/marker")!];
        renderer.SharedMaterials[0].MainTexture = behind.Target;
        return behind.Target;
    }

    /// <summary>Draws a box around something, over the finished picture.</summary>
    private sealed class Outline : Component
    {
        private readonly Material material = Material.Create("lines/overlay")!;

        /// <summary>
        /// Has to be set before the next frame is drawn, because OnAfterRender reads its bounds
        /// without a check.
        /// </summary>
        public MeshRenderer? Of { get; set; }

        protected internal override void OnAfterRender(Camera camera)
        {
            Bounds box = Of!.Bounds;
            Drawing draw = Host.Draw;
            draw.Use(material);
            draw.Begin(Shape.Lines);
            draw.Color(new Color(0, 1, 0));
            // Four edges run along each axis: 0 to 3 along x, 4 to 7 along y, 8 to 11 along z. The
            // two low bits choose the near or far side on the other two axes. Edge 6 runs along y
            // with bit 2 set, so it goes from (Max.X, Min.Y, Min.Z) to (Max.X, Max.Y, Min.Z).
            for (int edge = 0; edge < 12; edge++)
            {
                int along = edge / 4;
                Vector3 from = box.Min, to;
                if ((edge & 1) != 0) from[(along + 1) % 3] = box.Max[(along + 1) % 3];
                if ((edge & 2) != 0) from[(along + 2) % 3] = box.Max[(along + 2) % 3];
                // Vector3 is a value, so changing one coordinate of the copy leaves the start of
                // the edge where it is.
                to = from;
                to[along] = box.Max[along];
                draw.Vertex(from);
                draw.Vertex(to);
            }
            draw.End();
        }
    }
}
