using System.Numerics;
using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics;

/// <summary>Draws the cameras of a frame, one after the other, and gives back pictures of what it drew.</summary>
public sealed class Renderer
{
    /// <summary>So long the eye must rest before edges are smooth again: a slow hand mustn't make them flicker.</summary>
    private const double SecondsToSettle = 0.15;

    private readonly GraphicsCard? card;
    private readonly Dictionary<string, Vector4> globals = [];
    private readonly List<(DrawItem Item, int Layer)> submitted = [];
    private readonly List<Camera> cameras = [];
    private readonly Stack<DrawList> spareLists = [];
    private Surface? screen;
    private Mesh? skyBall;
    private (int Width, int Height, bool Direct, bool Smooth) screenShape;
    private bool blind;
    private View? view;
    private int frameOfSubmitted = -1;
    private Matrix4x4 lastLook;
    private double lastMoved = double.NegativeInfinity;

    /// <param name="gl">Null for a host that draws nothing.</param>
    internal Renderer(GL? gl)
    {
        card = gl != null ? new GraphicsCard(gl) : null;
        White = new Texture(1, 1) { Name = "white" };
        White.SetPixel(0, 0, uint.MaxValue);
        Cube = MakeCube();
        Draw = new Drawing(this, card);
    }

    /// <summary>Calls to the driver in the last frame.</summary>
    public int DriverCalls => card?.DrawCalls ?? 0;

    /// <summary>Ambient light, added to the lights of every model.</summary>
    public Color Ambient { get; set; } = new(0.2f, 0.2f, 0.2f);

    /// <summary>Off, edges are jagged, which a weak graphics card draws faster.</summary>
    public bool SmoothEdges { get; set; } = true;

    /// <summary>The picture never rests, as in a game of skill. Then software always draws plain edges, in half the time.</summary>
    public bool NeverRests { get; set; }

    /// <summary>
    /// Will be drawn before long, the last first. A driver takes a while over large textures and new shaders: it gets one a
    /// frame, so that the player doesn't wait for all of them in the middle of a game.
    /// </summary>
    internal List<Material> Expected { get; } = [];

    internal Drawing Draw { get; }
    internal Texture White { get; }
    internal Mesh Cube { get; }

    /// <summary>Pixels that the current camera draws to.</summary>
    internal Vector2 ViewSize => view?.Area.Size ?? Vector2.One;

    /// <summary>What the eye itself adds to the depth of a point; see <see cref="Shader.Lift"/>.</summary>
    internal float DepthOfEye => view?.Projection.M43 ?? 0;

    /// <summary>A value that every shader can read, under its own name.</summary>
    public void SetGlobal(string name, Vector4 value) => globals[name] = value;
    public void SetGlobal(string name, float value) => globals[name] = new Vector4(value);

    /// <summary>What was set last under this name.</summary>
    public Vector4 GetGlobal(string name) => globals.GetValueOrDefault(name);

    /// <summary>Shows a mesh in this frame only, to every camera that draws its layer.</summary>
    public void Submit(Mesh mesh, in Matrix4x4 matrix, Material material, int layer = 0, int subMesh = 0)
    {
        ForgetOldSubmissions();
        submitted.Add((new DrawItem(mesh, subMesh, material, matrix), layer));
    }

    /// <summary>Part of the picture drawn so far, from the bottom left. Use it at the end of a frame.</summary>
    public Texture Capture(Rect area)
    {
        if (blind) throw new InvalidOperationException("This frame was stepped unseen: it has no picture.");
        var picture = new Texture((int)area.Width, (int)area.Height);
        if (screen != null) Read(screen, (int)area.X, (int)area.Y, picture);
        // The picture is seen against nothing.
        foreach (ref uint pixel in picture.Pixels) pixel |= 0xFF000000;
        return picture;
    }

    /// <summary>Makes the picture ready, as large as the display.</summary>
    /// <param name="window">The window's size, when cameras may draw right into it.</param>
    /// <param name="seen">False when no pixel of the picture counts.</param>
    internal void BeginFrame(int width, int height, (int Width, int Height)? window, bool seen)
    {
        if (card == null) return;
        blind = !seen;
        card.ForgetState();
        card.DeleteDropped();
        card.DrawCalls = 0;
        bool direct = window is { } w && w.Width >= width && w.Height >= height;
        // The very first picture in a window shows sooner with plain edges: the driver has less to prepare.
        bool smooth = SmoothEdges && (!direct || screen != null);
        if (screen == null || screenShape != (width, height, direct, smooth))
        {
            screenShape = (width, height, direct, smooth);
            screen?.Release();
            screen = direct ? Surface.OfWindow(card, width, height, smooth) : Surface.OfItsOwn(card, width, height, smooth);
        }
        screen.BeginFrame(hasMargin: direct && window != (width, height), hurries: smooth && direct && card.IsSoftware && (NeverRests || Expected.Count == 0 && EyeMoves()));
    }

    /// <summary>Then nobody sees plain edges, which software draws in half the time.</summary>
    private bool EyeMoves()
    {
        Matrix4x4 look = Host.Scene.MainCamera?.View ?? default;
        if (look != lastLook) lastMoved = Host.Clock.Time;
        lastLook = look;
        return Host.Clock.Time - lastMoved < SecondsToSettle;
    }

    /// <summary>All cameras that are on, from the lowest depth to the highest.</summary>
    internal void DrawFrame()
    {
        if (card == null) return;
        ForgetOldSubmissions();
        SortCameras();
        for (int i = 0; i < cameras.Count; i++)
        {
            if (!cameras[i].Exists()) continue;
            try
            {
                Render(cameras[i], tellComponents: true);
            }
            catch (Exception e)
            {
                // It costs this camera's picture, not the game.
                Host.Log.Error($"{cameras[i].Object.Name} can't draw: {e}", cameras[i].Object);
            }
        }
    }

    /// <summary>The picture for the window; null when there is none to show.</summary>
    internal Surface? EndFrame()
    {
        card?.DropPixels(false);
        if (blind) return null;
        screen?.UsePlain();
        return screen;
    }

    /// <summary>Also while another camera renders, which goes on afterwards.</summary>
    internal void Render(Camera camera, bool tellComponents)
    {
        if (card == null || (camera.Target == null ? screen == null : camera.Target.Disposed)) return;
        Scene scene = camera.Object.Scene;
        (Camera? outerCamera, View? outerView) = (scene.CurrentCamera, view);
        scene.CurrentCamera = camera;
        Drawing.Pen outerPen = Draw.Interrupt();
        DrawList list = spareLists.TryPop(out DrawList? spare) ? spare : new DrawList();
        try
        {
            if (tellComponents) Tell(camera.Object, static c => c.OnBeforeRender(Host.Scene.CurrentCamera!));
            if (!camera.Exists() || camera.Target is { Disposed: true }) return;
            var own = new View(camera, camera.Target?.SurfaceOn(card) ?? screen!);
            Collect(scene, own, list);
            own = own with { IsPlain = list.Count == 0 };

            view = own;
            LookThrough(own, begin: true);
            Draw.Start(own.ToClip);
            if (!own.IsPlain && Expected.Count > 0) DrawExpected(own);
            for (int i = 0; i < list.SolidCount; i++) DrawNow(list[i], own.ToClip);
            if (own.Clear == ClearMode.Sky && scene.Sky != null) DrawSky(scene.Sky, camera, own);
            for (int i = list.SolidCount; i < list.BehindEnd; i++) DrawNow(list[i], own.ToClip);
            if (tellComponents) TellToDraw(camera.Object, static c => c.OnSolidDrawn(Host.Scene.CurrentCamera!));
            Draw.Flush();
            for (int i = list.BehindEnd; i < list.Count; i++) DrawNow(list[i], own.ToClip);
            if (tellComponents) TellToDraw(camera.Object, static c => c.OnAfterRender(Host.Scene.CurrentCamera!));
            Draw.Flush();
            // Materials may show the picture from now on.
            if (camera.Target != null) own.Surface.UsePlain();
        }
        finally
        {
            list.Clear();
            spareLists.Push(list);
            scene.CurrentCamera = outerCamera;
            view = outerView;
            if (outerView is { } outer) LookThrough(outer, begin: false);
            Draw.Resume(outerPen);
        }
    }

    /// <summary>So small that nothing of it is seen.</summary>
    private void DrawExpected(in View own)
    {
        DrawNow(new DrawItem(Cube, 0, Expected[^1], default), own.ToClip);
        Expected.RemoveAt(Expected.Count - 1);
    }

    internal void DrawNow(in DrawItem item, in Matrix4x4 toClip)
    {
        if (card == null || view is not { } v || blind && v.Surface == screen || item.Mesh.OnCard(card) is not { } mesh) return;
        CardProgram program = card.ProgramOf(item.Material);
        program.Use();
        program.SetValues(item.Material, globals);
        program.SetPlace(item.Place * toClip, item.Place * v.ToStudio);
        card.SetState(item.Material.Shader.State, v.Mirrored != item.Place.GetDeterminant() < 0);
        mesh.Draw(item.SubMesh);
    }

    /// <summary>Only where nothing else is.</summary>
    private void DrawSky(Material sky, Camera camera, in View own)
    {
        Matrix4x4.Invert(own.ToCamera, out Matrix4x4 fromCamera);
        Matrix4x4 place = Matrix4x4.CreateScale((camera.Near + camera.Far) / 2) * Matrix4x4.CreateTranslation(fromCamera.Translation);
        DrawNow(new DrawItem(skyBall ??= SkyBall.Make(), 0, sky, place), own.ToClip);
    }

    internal Texture Read(RenderTexture target)
    {
        var picture = new Texture(target.Width, target.Height);
        if (card != null) Read(target.SurfaceOn(card), 0, 0, picture);
        return picture;
    }

    private void Read(Surface from, int x, int y, Texture picture)
    {
        Draw.Flush();
        from.UsePlain();
        card!.ReadPixels(x, y, picture.Width, picture.Height, picture.Pixels);
        if (view is { } current) LookThrough(current, begin: false);
    }

    private void SortCameras()
    {
        cameras.Clear();
        IReadOnlyList<Camera> all = Host.Scene.Cameras;
        for (int i = 0; i < all.Count; i++)
        {
            if (!all[i].ActiveInScene) continue;
            int at = cameras.Count;
            while (at > 0 && cameras[at - 1].Depth > all[i].Depth) at--;
            cameras.Insert(at, all[i]);
        }
    }

    private void Collect(Scene scene, in View own, DrawList list)
    {
        if (own.Layers == 0) return;
        var frustum = new Frustum(own.ToClip);
        for (int i = 0; i < scene.Renderers.Count; i++)
        {
            MeshRenderer renderer = scene.Renderers[i];
            if (renderer.Mesh == null || (own.Layers >> renderer.Object.Layer & 1) == 0) continue;
            if (!renderer.ActiveInScene || renderer.Bounds is var bounds && !frustum.Sees(bounds)) continue;
            Tell(renderer.Object, static c => c.OnWillBeDrawn(Host.Scene.CurrentCamera!));
            // Only now: what was told may have changed it.
            if (renderer.Mesh is not { } mesh) continue;
            Material[] materials = renderer.SharedMaterials;
            float distance = own.DistanceOf(bounds.Centre);
            for (int part = 0; part < Math.Min(materials.Length, mesh.SubMeshCount); part++)
                if (materials[part] is { } material)
                    list.Add(new DrawItem(mesh, part, material, renderer.Transform.LocalToWorld), distance);
        }
        foreach ((DrawItem item, int layer) in submitted)
        {
            Bounds bounds = item.Mesh.Bounds.Transform(item.Place);
            if ((own.Layers >> layer & 1) != 0 && frustum.Sees(bounds)) list.Add(item, own.DistanceOf(bounds.Centre));
        }
        list.Sort();
    }

    /// <summary>Points the driver at the view's target.</summary>
    /// <param name="begin">Clears it as the camera wants; else an interrupted camera goes on.</param>
    private void LookThrough(in View own, bool begin)
    {
        (bool clearsColor, bool clearsDepth) = (begin && own.ClearsColor, begin && own.ClearsDepth);
        // Textures keep what was drawn into them, for frames that are seen.
        bool dropped = blind && own.Surface == screen;
        card!.DropPixels(dropped);
        if (own.IsPlain || dropped) own.Surface.UsePlain();
        else own.Surface.UseSmooth(keep: !clearsColor || !own.FillsSurface, keepDepth: !clearsDepth || !own.FillsSurface);
        card.SetArea(own.Area, clip: !own.FillsSurface || own.Surface.HasMargin);
        if (clearsColor) card.Clear(own.Background);
        if (clearsDepth) card.ClearDepth();
        // The next camera clears its own.
        if (clearsDepth && own.IsPlain) own.Surface.ForgetDepth();
        card.SetLight(LightIn(own));
    }

    private StudioLight LightIn(in View own)
    {
        var light = new StudioLight { Ambient = Ambient.ToVector4() };
        List<Light> lights = Host.Scene.Lights;
        int found = 0;
        for (int i = 0; i < lights.Count && found < StudioLight.MostLights; i++)
        {
            if (!lights[i].ActiveInScene) continue;
            Vector3 towards = Vector3.TransformNormal(-lights[i].Transform.Forward, own.ToStudio);
            light.Set(found++, towards, lights[i].Color.ToVector4() * lights[i].Intensity);
        }
        return light;
    }

    private void ForgetOldSubmissions()
    {
        if (frameOfSubmitted == Host.Clock.Frame) return;
        frameOfSubmitted = Host.Clock.Frame;
        submitted.Clear();
    }

    /// <summary>Each begins with the camera's own view, even after one that failed halfway.</summary>
    private void TellToDraw(SceneObject thing, Action<Component> message)
    {
        IReadOnlyList<Component> components = thing.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not { Enabled: true, Destroyed: false } component) continue;
            (Drawing.Pen, int) mark = Draw.Mark();
            component.Guard(message);
            Draw.Return(mark);
        }
    }

    private static void Tell(SceneObject thing, Action<Component> message)
    {
        IReadOnlyList<Component> components = thing.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is { Enabled: true, Destroyed: false } component) component.Guard(message);
    }

    private static Mesh MakeCube()
    {
        var vertices = new List<Vector3>();
        var normals = new List<Vector3>();
        var uv = new List<Vector2>();
        var triangles = new List<int>();
        foreach (Vector3 normal in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Seen from outside: right and up along the face.
            Vector3 up = normal.Y == 0 ? Vector3.UnitY : Vector3.UnitZ * normal.Y;
            Vector3 right = Vector3.Cross(up, -normal);
            int first = vertices.Count;
            foreach (Vector2 corner in (ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
            {
                vertices.Add((normal + right * (corner.X * 2 - 1) + up * (corner.Y * 2 - 1)) / 2);
                normals.Add(normal);
                uv.Add(corner);
            }
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        var cube = new Mesh("cube");
        cube.SetVertices([.. vertices]);
        cube.SetNormals([.. normals]);
        cube.SetUv([.. uv]);
        cube.SetTriangles([.. triangles]);
        return cube;
    }
}
