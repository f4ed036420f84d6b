/*
 * Times a frame of 10,000 small textured quads in the engine against the same picture drawn with
 * Raylib. Run lets Measure.InTurns call Ours and Peer, and each opens and closes its own window.
 * In Ours the Quads component draws after its camera has rendered; Peer makes its calls directly.
 * Both lay out the same grid with the same run of reds, so a change to one must be made in the
 * other.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Raylib_cs;
using Camera = Lockwork.Engine.Scenes.Camera;
using Color = Lockwork.Engine.Graphics.Color;
using Material = Lockwork.Engine.Graphics.Material;
using Mesh = Lockwork.Engine.Graphics.Mesh;

namespace Lockwork.Bench;

/// <summary>A whole frame of many small pictures, each its own call, until it is on the screen.</summary>
internal static class QuadMeasure
{
    /// <summary>
    /// 1280 / 8 gives 160 columns, so 10,000 quads fill 62 rows and half of the next: 504 pixels,
    /// which fits a height of 720.
    /// </summary>
    private const int MostCalls = 40, Count = 10_000, Side = 8, Columns = 1280 / Side, Frames = 400, Rounds = 6;

    public static Measure Run() => Measure.InTurns("frame of 10,000 textured quads", Rounds, Ours, Peer, 1);

    private static double Ours()
    {
        using var host = new Host(new HostOptions { Title = "Ours", Settings = new SettingsStore() });
        var overlay = new SceneObject("overlay");
        overlay.Add<Quads>();
        Camera camera = overlay.Add<Camera>();
        camera.Orthographic = true;
        // Half the height makes one unit one pixel; the offsets 640 and 360 in Quads count on
        // that.
        camera.OrthographicSize = Host.Display.Height / 2f;
        camera.Clear = ClearMode.Nothing;
        camera.Layers = 0;
        camera.Transform.Position = -Vector3.UnitZ;
        double time = Measure.Time(Frames, 1, () => host.Step(1 / 60f));
        // A frame may be quick and still not be batched, so too many driver calls end the measure
        // with an exception.
        if (Host.Graphics.DriverCalls > MostCalls) throw new InvalidOperationException($"The quads took {Host.Graphics.DriverCalls} calls to the driver.");
        return time;
    }

    private static double Peer()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitWindow(1280, 720, "Peer");
        Image image = Raylib.GenImageColor(Side, Side, Raylib_cs.Color.White);
        Texture2D texture = Raylib.LoadTextureFromImage(image);
        // As smooth as ours.
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        var whole = new Rectangle(0, 0, Side, Side);
        double time = Measure.Time(Frames, 1, () =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            for (int i = 0; i < Count; i++)
            {
                // Whole-number division picks the row: quad 1234 is in column 114 of row 7, at
                // 912, 56.
                var place = new Rectangle(i % Columns * Side, i / Columns * Side, Side, Side);
                Raylib.DrawTexturePro(texture, whole, place, Vector2.Zero, 0, new Raylib_cs.Color(i & 255, 128, 255, 255));
            }
            Raylib.EndDrawing();
        });
        // The texture belongs to the window's graphics context, so it goes before CloseWindow.
        Raylib.UnloadTexture(texture);
        Raylib.UnloadImage(image);
        Raylib.CloseWindow();
        return time;
    }

    /// <summary>Draws as the GUI does: one shared mesh, placed and coloured for each call.</summary>
    private sealed class Quads : Component
    {
        private readonly Material material = Material.Create("gui/textured")!;
        private readonly Mesh quad = new("quad");

        protected override void OnCreated()
        {
            // The corners run from top left down and round to top right. The mesh hangs below its
            // origin, so its position is its top left corner, as in the peer.
            quad.SetVertices([Vector3.Zero, -Vector3.UnitY, new(1, -1, 0), Vector3.UnitX]);
            quad.SetUv([Vector2.UnitY, Vector2.Zero, Vector2.UnitX, Vector2.One]);
            quad.SetTriangles([0, 2, 1, 0, 3, 2]);
            quad.Upload(keepReadable: false);
            var texture = new Texture(Side, Side);
            texture.Pixels.Fill(uint.MaxValue);
            material.MainTexture = texture;
        }

        protected override void OnAfterRender(Camera camera)
        {
            Drawing draw = Host.Draw;
            for (int i = 0; i < Count; i++)
            {
                // Red starts again after 256 quads, so quad 300 gets 44 / 255.
                material.Color = new Color((i & 255) / 255f, 0.5f, 1);
                draw.Use(material);
                // Scaling comes first, or the offset would grow eightfold too. The origin is the
                // middle of the picture with y upwards: quad 1234 goes to 272, 304, the peer's
                // 912, 56.
                draw.Mesh(quad, Matrix4x4.CreateScale(Side) * Matrix4x4.CreateTranslation(i % Columns * Side - 640, 360 - i / Columns * Side, 0));
            }
        }
    }
}
