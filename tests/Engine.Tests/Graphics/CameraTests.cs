/*
 * Renders small scenes through cameras and checks single pixels, covering order, depth, blending,
 * culling and what objects are told. A test builds its scene with Eye and Put, steps the host for
 * a frame and only then reads Pictures.Screen. Eye puts the camera at z = -6 looking towards +z,
 * so a smaller z is nearer, and pixel (160, 100) is the middle of the picture. Static members such
 * as Host.Scene and Host.Graphics are used without naming a host, so one must be alive while
 * scenes are built and drawn.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Graphics;

public sealed class CameraTests : IDisposable
{
    /// <summary>
    /// Packed with alpha in the top byte, then blue, green and red.
    /// </summary>
    private const uint Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000, Black = 0xFF000000;

    private readonly Host host = new(TestHost.Options);

    public void Dispose() => host.Dispose();

    [Fact]
    public void Cameras_draw_by_depth_into_their_rectangles_and_clear_as_they_are_told()
    {
        Put("cube", Red, Vector3.Zero);
        Put("far cube", Green, new Vector3(0, 0, 3), layer: 5).Transform.LocalScale = new Vector3(4);

        // Made last, drawn first.
        Camera over = Eye("over", depth: 2, ClearMode.DepthOnly);
        // Layers is a bit mask: bit 5 admits the far cube alone, and the 1 given to the other
        // camera admits layer 0.
        over.Layers = 1 << 5;
        over.PixelRect = new Rect(0, 0, 160, 100);
        Camera under = Eye("under", depth: 1, ClearMode.Color);
        under.Background = new Color(0, 0, 1);
        under.Layers = 1;
        host.Step(TestHost.Frame);

        Texture picture = Pictures.Screen;
        Assert.Equal((Red, Blue), (picture.GetPixel(160, 100), picture.GetPixel(2, 198)));
        // (80, 50) is the middle of the rectangle, where the far cube appears. The corner stays
        // blue, since clearing only the depth keeps the colours drawn before.
        Assert.Equal((Green, Blue), (picture.GetPixel(80, 50), picture.GetPixel(2, 2)));

        // Without clearing, the nearer cube hides the farther one, whichever is drawn first.
        over.Clear = ClearMode.Nothing;
        over.PixelRect = null;
        host.Step(TestHost.Frame);
        // Pixel 130 lies just beside the near cube but still within the far one.
        Assert.Equal((Red, Green), (Pictures.Screen.GetPixel(160, 100), Pictures.Screen.GetPixel(130, 100)));
    }

    /// <summary>The runtime sees only a few bytes of each, and would keep gigabytes.</summary>
    [Fact]
    public void Targets_that_nobody_disposes_of_leave_the_memory()
    {
        Camera camera = Eye("eye", 0, ClearMode.Color);
        // Made in a local function, so that no variable of this method keeps the target alive; the
        // camera lets go of it there too.
        WeakReference first = DrawIntoNewTarget();
        // Nothing here forces a collection; it has to come about while targets pile up, within 500
        // tries.
        for (int i = 0; first.IsAlive && i < 500; i++)
        {
            DrawIntoNewTarget();
            host.Step(TestHost.Frame);
        }
        Assert.False(first.IsAlive);

        WeakReference DrawIntoNewTarget()
        {
            var target = new RenderTexture(1024, 1024, smooth: false);
            camera.Target = target;
            camera.Render();
            camera.Target = null;
            return new(target);
        }
    }

    [Fact]
    public void Solid_things_hide_what_is_behind_them_and_blended_ones_let_it_through_in_their_order()
    {
        Camera camera = Eye("eye", 0, ClearMode.Color);
        // & binds before |, so this is red with its alpha byte set to 0x80, about one half.
        Put("front", 0x80000000 | Red & 0xFFFFFF, new Vector3(0, 0, -2), shader: "model/marker");
        Put("back", 0x80000000 | Green & 0xFFFFFF, new Vector3(0, 0, 0), shader: "model/marker");
        SceneObject wall = Put("wall", Blue, new Vector3(0, 0, 3));
        wall.Transform.LocalScale = new Vector3(20, 20, 1);
        host.Step(TestHost.Frame);
        // Halved at four sides in turn, the wall's blue falls to about 0.06 and green to 0.19,
        // while red reaches 0.75.
        uint color = Pictures.Screen.GetPixel(160, 100);
        // Each cube shows its two sides, red ones last.
        Assert.True((color & 0xFF) > (color >> 8 & 0xFF) && (color >> 8 & 0xFF) > (color >> 16 & 0xFF), $"{color:X8}");

        // Now the wall stands nearer than both cubes. Blended things must still obey its depth, so
        // nothing of them shows.
        wall.Transform.LocalPosition = new Vector3(0, 0, -4);
        host.Step(TestHost.Frame);
        Assert.Equal(Blue, Pictures.Screen.GetPixel(160, 100));
        // With no layer admitted, only the background is left, black unless it is set.
        camera.Layers = 0;
        host.Step(TestHost.Frame);
        Assert.Equal(Black, Pictures.Screen.GetPixel(160, 100));
    }

    [Fact]
    public void What_is_drawn_between_solid_and_blended_things_covers_the_ones_and_is_seen_through_the_others()
    {
        Put("solid", Red, Vector3.Zero);
        Put("glass", 0x80000000 | Blue & 0xFFFFFF, new Vector3(0, 0, -2), shader: "model/marker");
        Material over = Material.Create("lines/overlay")!;
        over.Color = new Color(0, 1, 0);
        Eye("eye", 0, ClearMode.Color).Object.Add(new Hooks
        {
            SolidDrawn = () =>
            {
                Host.Draw.Use(over);
                Host.Draw.Mesh(Mesh.Cube, Matrix4x4.CreateScale(3));
            },
        });
        host.Step(TestHost.Frame);
        uint color = Pictures.Screen.GetPixel(160, 100);
        // No red may remain, as the green cube covers the solid one. Two half-clear blue sides on
        // top leave green near 64 and blue near 191, well above the bounds of 32 and 96.
        Assert.True((color & 0xFF) == 0 && (color >> 8 & 0xFF) > 0x20 && (color >> 16 & 0xFF) > 0x60, $"{color:X8}");
    }

    [Fact]
    public void A_render_on_demand_goes_to_its_texture_tells_nobody_and_gives_back_to_the_camera_it_interrupted()
    {
        Put("cube", Red, Vector3.Zero);
        Camera own = Eye("own", 0, ClearMode.Color);
        // Switched off, it draws when Render is called and not as part of the host's frame.
        own.Enabled = false;
        own.Background = Color.Clear;
        own.Target = new RenderTexture(32, 16);
        int told = 0;
        own.Object.Add(new Hooks { AfterRender = () => told++ });

        Camera main = Eye("main", 0, ClearMode.Color);
        Material lines = Material.Create("lines/overlay")!;
        Texture? read = null;
        main.Object.Add(new Hooks
        {
            AfterRender = () =>
            {
                // This renders in the middle of main's own hook. Afterwards the current camera and
                // the target must be main's again; the white cube drawn next proves it by showing
                // on the screen.
                own.Render();
                read = own.Target!.Read();
                Assert.Same(main, Host.Scene.CurrentCamera);
                Host.Draw.Use(lines);
                Host.Draw.Mesh(Mesh.Cube, Matrix4x4.CreateTranslation(1.2f, 0, 0));
            },
        });
        host.Step(TestHost.Frame);

        Assert.Equal(0, told);
        // (1, 1) is 0 because the target's background is fully transparent.
        Assert.Equal((Red, 0u), (read!.GetPixel(16, 8), read.GetPixel(1, 1)));
        Assert.Equal((Red, 0xFFFFFFFF, Black), (Pictures.Screen.GetPixel(160, 100), Pictures.Screen.GetPixel(210, 100), Pictures.Screen.GetPixel(20, 20)));
    }

    [Fact]
    public void Only_what_a_camera_sees_hears_of_it_and_a_submitted_mesh_shows_for_one_frame()
    {
        Camera camera = Eye("eye", 0, ClearMode.Color);
        var drawn = new List<string>();
        foreach ((string name, float x) in ((string, float)[])[("seen", 2), ("beside", 30)])
            Put(name, Green, new Vector3(x, 0, 0)).Add(new Hooks { WillBeDrawn = c => drawn.Add($"{name} by {c.Object.Name}") });

        // Submitted before the frame begins, so it is gone when the camera draws. The hook below
        // submits during the frame, and that shows.
        Host.Graphics.Submit(Mesh.Cube, Matrix4x4.Identity, Colored(Red));
        host.Step(TestHost.Frame);
        Assert.Equal(["seen by eye"], drawn);
        Assert.Equal(Black, Pictures.Screen.GetPixel(160, 100));

        var submits = new SceneObject("submits").Add(new Hooks { Frame = () => Host.Graphics.Submit(Mesh.Cube, Matrix4x4.Identity, Colored(Red)) });
        host.Step(TestHost.Frame);
        Assert.Equal(Red, Pictures.Screen.GetPixel(160, 100));
        submits.Enabled = false;
        host.Step(TestHost.Frame);
        Assert.Equal(Black, Pictures.Screen.GetPixel(160, 100));
        camera.Object.DestroyNow();
        host.Step(TestHost.Frame);
        // One call for each of the three frames with a camera. The fourth has none, and the object
        // at x = 30 was out of view throughout.
        Assert.Equal(3, drawn.Count);
    }

    [Fact]
    public void Front_faces_stay_in_front_in_a_mirror_and_on_mirrored_objects()
    {
        // Of a closed cube the near side shows, however it came there.
        Camera camera = Eye("eye", 0, ClearMode.Color);
        SceneObject cube = Put("cube", Red, Vector3.Zero, shader: "model/lit");
        var marker = Put("inside", Blue, Vector3.Zero);
        // Half as large and inside the red cube: if the near side were culled by mistake, this
        // blue would show.
        marker.Transform.LocalScale = new Vector3(0.5f);
        Host.Graphics.Ambient = new Color(1, 1, 1);
        // A scale of -1 along one axis reverses the winding of triangles, once through the object
        // and once through the view. The list is built before the loop, so camera.View is read
        // before any matrix is set.
        foreach ((Vector3 scale, Matrix4x4? view) in ((Vector3, Matrix4x4?)[])
            [(Vector3.One, null), (new(-1, 1, 1), null), (Vector3.One, Matrix4x4.CreateScale(-1, 1, 1) * camera.View)])
        {
            cube.Transform.LocalScale = scale;
            camera.SetMatrices(view, null);
            host.Step(TestHost.Frame);
            uint color = Pictures.Screen.GetPixel(160, 100);
            Assert.True((color & 0xFF) > (color >> 16 & 0xFF), $"{color:X8}");
        }
    }

    [Fact]
    public void Textures_and_meshes_outlive_their_host_and_damaged_meshes_are_left_out()
    {
        var texture = new Texture(1, 1);
        texture.SetPixel(0, 0, Green);
        var square = new Mesh();
        square.SetVertices([new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)]);
        square.SetUv([Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
        square.SetTriangles([0, 1, 2, 0, 2, 3]);
        var damaged = new Mesh();
        damaged.SetVertices([Vector3.Zero]);
        // Index 70000 points far beyond the single vertex. The mesh must be skipped without
        // spoiling the square that stands in the same place.
        damaged.SetTriangles([0, 70000, 2]);
        Draw(host);
        // The class's Dispose runs on this host again after the test, so Host.Dispose has to bear
        // a second call.
        host.Dispose();
        using var next = new Host(TestHost.Options);
        Draw(next);

        void Draw(Host host)
        {
            Eye("eye", 0, ClearMode.Color);
            MeshRenderer renderer = Put("square", 0xFFFFFFFF, Vector3.Zero).Get<MeshRenderer>()!;
            renderer.Mesh = square;
            renderer.MainMaterial!.MainTexture = texture;
            Put("damaged", Red, Vector3.Zero).Get<MeshRenderer>()!.Mesh = damaged;
            host.Step(TestHost.Frame);
            Assert.Equal(Green, Pictures.Screen.GetPixel(160, 100));
        }
    }

    private static Camera Eye(string name, float depth, ClearMode clear)
    {
        Camera camera = new SceneObject(name).Add<Camera>();
        camera.Depth = depth;
        camera.Clear = clear;
        camera.FieldOfView = 40;
        camera.Transform.Position = new Vector3(0, 0, -6);
        return camera;
    }

    /// <summary>
    /// Each call makes a material of its own, so changing one object's material leaves the others
    /// alone.
    /// </summary>
    private static SceneObject Put(string name, uint color, Vector3 place, int layer = 0, string shader = "model/plain")
    {
        var thing = new SceneObject(name) { Layer = layer };
        thing.Transform.Position = place;
        MeshRenderer renderer = thing.Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        renderer.SharedMaterials = [Colored(color, shader)];
        return thing;
    }

    /// <summary>Exactly this colour, unless another shader has its own idea.</summary>
    private static Material Colored(uint color, string shader = "model/plain") => new(Shader.Find(shader)!) { Color = Color.FromPacked(color) };
}
