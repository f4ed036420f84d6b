using System.Numerics;
using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Silk.NET.OpenGL;

namespace Lockwork.Engine.Graphics;

/// <summary>Draws the cameras of a frame, one after the other, and gives back pictures of what it drew.</summary>
public sealed partial class Renderer
{
    /// <summary>So long the eye must rest before edges are smooth again: a slow hand mustn't make them flicker.</summary>
    private const double SecondsToSettle = 0.15;

    private readonly GraphicsCard? card;
    private readonly Dictionary<string, Vector4> globals = [];
    private readonly List<(DrawItem Item, int Layer)> submitted = [];
    private readonly List<Camera> cameras = [];
    private Surface? screen;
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
        Cube = UnitCube.Make();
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
        Draw.BeginFrame();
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

    private void ForgetOldSubmissions()
    {
        if (frameOfSubmitted == Host.Clock.Frame) return;
        frameOfSubmitted = Host.Clock.Frame;
        submitted.Clear();
    }
}
