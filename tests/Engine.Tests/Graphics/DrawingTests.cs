/*
 * Checks drawing at once: what lands where, in which order, and in how many driver calls once
 * draws are batched. Draw makes an overlay camera, runs the test's callback from its AfterRender
 * hook during one step and returns the screen; Fill and At use the same coordinates. Most tests
 * change one shared material between draws, so a draw must keep the texture, colour and offset it
 * was issued with, even when it is sent later.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Graphics;

/// <summary>Drawing at once with an overlay camera, as the GUI does: one unit is a pixel, the origin in the middle.</summary>
public sealed class DrawingTests : IDisposable
{
    private const uint Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000, White = 0xFFFFFFFF, Black = 0xFF000000;

    private readonly Host host = new(TestHost.Options);
    private readonly Material material = Material.Create("gui/textured")!;
    /// <summary>
    /// A unit square from (0, 0) to (1, 1). Fill stretches and moves it by a matrix, so the mesh
    /// stays as the constructor made it.
    /// </summary>
    private readonly Mesh quad = new();

    public DrawingTests()
    {
        quad.SetVertices([Vector3.Zero, Vector3.UnitY, new(1, 1, 0), Vector3.UnitX]);
        quad.SetUv([Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
        quad.SetTriangles([0, 1, 2, 0, 2, 3]);
        quad.Upload(keepReadable: false);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Later_things_cover_earlier_ones_and_all_leave_together()
    {
        Material grey = Material.Create("gui/grey")!;
        Texture picture = Draw(draw =>
        {
            for (int i = 0; i < 15; i++)
            {
                // Fifteen textures; with the white one of what has none, a batch is full.
                material.MainTexture = Filled(Green);
                Fill(draw, material, new Rect(i * 8, 0, 8, 20), Color.White);
            }
            material.MainTexture = null;
            // Overlaps the strips up to y = 20 and rises above them to 30, so it is checked both
            // over green and alone.
            Fill(draw, material, new Rect(20, 10, 40, 20), new Color(1, 0, 0));
            Fill(draw, grey, new Rect(0, 40, 10, 10), new Color(1, 0, 0));
            // Fill left red in the material, which would tint the line; white lets the vertex
            // colour through.
            material.Color = Color.White;
            draw.Use(material);
            draw.Begin(Shape.Lines);
            draw.Color(new Color(0, 0, 1));
            // y = 60.5 is the centre of pixel row 60, so the line does not fall between two rows.
            draw.Vertex(new Vector3(-20, 60.5f, 0));
            draw.Vertex(new Vector3(20, 60.5f, 0));
            draw.End();
        });
        // At most one for each texture, and one for the grey.
        Assert.InRange(Host.Graphics.DriverCalls, 1, 17);
        Assert.Equal((Green, Green, Red, Red), (At(picture, 5, 5), At(picture, 115, 5), At(picture, 30, 15), At(picture, 30, 25)));
        Assert.Equal((Blue, Black, Black), (At(picture, 0, 60), At(picture, 0, 62), At(picture, 0, 58)));
        uint faded = At(picture, 5, 45);
        // Equal red and green show that the pure red given was turned to grey.
        Assert.Equal(faded & 0xFF, faded >> 8 & 0xFF);
        Assert.NotEqual(Black, faded);
    }

    [Fact]
    public void Many_textures_over_each_other_keep_their_order()
    {
        Texture picture = Draw(draw =>
        {
            // One more than a batch holds.
            for (int i = 0; i < 17; i++)
            {
                material.MainTexture = Filled(i % 2 == 0 ? Red : Green);
                Fill(draw, material, new Rect(i * 2, 0, 20, 20), Color.White);
            }
        });
        // Square i + 1 begins two pixels further right, so the first column of square i is not
        // covered by later ones and shows its own colour.
        for (int i = 0; i < 17; i++) Assert.Equal(i % 2 == 0 ? Red : Green, At(picture, i * 2, 5));
    }

    [Fact]
    public void A_few_textures_are_drawn_one_after_the_other_and_overlaps_keep_their_order()
    {
        Texture red = Filled(Red), green = Filled(Green);
        Texture picture = Draw(draw =>
        {
            // Neighbours overlap by ten pixels, so the two reds cannot share a call without one of
            // them changing places with the green.
            Show(red, 0);
            Show(green, 10);
            Show(red, 20);
            // These touch none of those, so they can go with them.
            for (int x = -100; x > -500; x -= 40)
            {
                Show(green, x);
                Show(red, x + 15);
            }

            void Show(Texture texture, int x)
            {
                material.MainTexture = texture;
                Fill(draw, material, new Rect(x, 0, 20, 20), Color.White);
            }
        });
        // 23 squares take three calls: the pairs' greens join the middle green and their reds the
        // second red.
        Assert.Equal(3, Host.Graphics.DriverCalls);
        Assert.Equal((Red, Green, Red, Red), (At(picture, 5, 5), At(picture, 15, 5), At(picture, 25, 5), At(picture, 35, 5)));
        Assert.Equal((Green, Red, Red), (At(picture, -95, 5), At(picture, -82, 5), At(picture, -70, 5)));
    }

    [Fact]
    public void The_colour_may_brighten_and_alpha_lets_shine_through()
    {
        material.MainTexture = Filled(0xFF404040);
        Texture picture = Draw(draw =>
        {
            Fill(draw, material, new Rect(0, 0, 20, 20), new Color(2, 1, 0));
            material.MainTexture = null;
            Fill(draw, material, new Rect(10, 0, 20, 20), new Color(1, 1, 1, 0.5f));
        });
        // 0x40 times 2 is 0x80, so a colour above 1 is not cut off before it is multiplied.
        // Half-clear white then moves red from 128 to about 192, green from 64 to 160 and blue
        // from 0 to 128.
        Assert.Equal(0xFF004080, At(picture, 5, 5));
        AssertNear(0xFF80A0C0, At(picture, 15, 5));
    }

    [Fact]
    public void A_part_of_the_texture_is_chosen_by_offset_and_scale()
    {
        var texture = new Texture(2, 2);
        texture.SetPixel(0, 0, Red);
        texture.SetPixel(1, 0, Green);
        texture.SetPixel(0, 1, Blue);
        texture.SetPixel(1, 1, White);
        material.MainTexture = texture;
        Texture picture = Draw(draw =>
        {
            // A scale of 0 stretches the one line at the offset.
            material.TextureScale = new Vector2(1, 0);
            // 0.75 is the middle of the upper of the two rows, blue and white.
            material.TextureOffset = new Vector2(0, 0.75f);
            Fill(draw, material, new Rect(0, 0, 40, 20), Color.White);
            material.TextureScale = Vector2.One;
            material.TextureOffset = Vector2.Zero;
            Fill(draw, material, new Rect(-40, 0, 40, 40), Color.White);
        });
        Assert.Equal((Blue, White, Blue, White), (At(picture, 2, 2), At(picture, 38, 2), At(picture, 2, 18), At(picture, 38, 18)));
        Assert.Equal((Red, Green, Blue), (At(picture, -38, 2), At(picture, -2, 2), At(picture, -38, 38)));
    }

    [Fact]
    public void What_was_drawn_stays_when_its_texture_changes_or_goes()
    {
        Texture texture = Filled(Green);
        Texture picture = Draw(draw =>
        {
            material.MainTexture = texture;
            Fill(draw, material, new Rect(0, 0, 10, 10), Color.White);
            texture.Pixels.Fill(Red);
            // The first square was issued before this and must stay green; only the second may be
            // red.
            texture.Apply();
            Fill(draw, material, new Rect(20, 0, 10, 10), Color.White);
            // Disposed of while the frame is still being drawn, so a draw already issued may not
            // need the texture to live on.
            texture.Dispose();
        });
        Assert.Equal((Green, Red), (At(picture, 5, 5), At(picture, 25, 5)));
    }

    [Fact]
    public void Pixels_can_be_counted_from_the_top_left_for_a_while()
    {
        Texture picture = Draw(draw =>
        {
            draw.Push();
            draw.LoadUnitSquare();
            // Scales pixels to 0..1 with y turned over, then shifts up by 1: at 320 by 200, (10,
            // 10) becomes about (0.031, 0.95), near the top left.
            draw.Multiply(Matrix4x4.CreateScale(1f / Host.Display.Width, -1f / Host.Display.Height, 1) * Matrix4x4.CreateTranslation(0, 1, 0));
            draw.Use(material);
            draw.Begin(Shape.Quads);
            draw.Color(new Color(1, 0, 0));
            foreach ((float x, float y) in ((float, float)[])[(10, 10), (30, 10), (30, 20), (10, 20)]) draw.Vertex(new Vector3(x, y, 0));
            draw.End();
            // Six vertices make four triangles, here two squares side by side from x = 40 to 60.
            draw.Begin(Shape.TriangleStrip);
            draw.Color(new Color(0, 1, 0));
            foreach ((float x, float y) in ((float, float)[])[(40, 10), (40, 20), (50, 10), (50, 20), (60, 10), (60, 20)]) draw.Vertex(new Vector3(x, y, 0));
            draw.End();
            // Brings back the overlay camera's matrices, so the blue square is measured from the
            // middle again.
            draw.Pop();
            Fill(draw, material, new Rect(0, 0, 10, 10), new Color(0, 0, 1));
        });
        int top = picture.Height - 1;
        // GetPixel counts rows from the bottom, hence top minus y. Columns 10 and 29 are the first
        // and last inside the rectangle, and 9 is just outside.
        Assert.Equal((Red, Black, Red), (picture.GetPixel(10, top - 10), picture.GetPixel(9, top - 10), picture.GetPixel(29, top - 19)));
        Assert.Equal((Green, Green), (picture.GetPixel(42, top - 18), picture.GetPixel(58, top - 12)));
        Assert.Equal(Blue, At(picture, 5, 5));
    }

    /// <summary>One frame in which the overlay camera's object draws this.</summary>
    private Texture Draw(Action<Drawing> drawing)
    {
        // The overlay stays in the scene, so a second call in the same test would run the first
        // callback again.
        var overlay = new SceneObject("overlay");
        Camera camera = overlay.Add<Camera>();
        camera.Orthographic = true;
        // Half the picture's height above and below the middle makes one unit one pixel.
        camera.OrthographicSize = Host.Display.Height / 2f;
        camera.Clear = ClearMode.Nothing;
        camera.Layers = 0;
        camera.Transform.Position = -Vector3.UnitZ;
        overlay.Add(new Hooks { AfterRender = () => drawing(Host.Draw) });
        host.Step(TestHost.Frame);
        return Pictures.Screen;
    }

    /// <summary>
    /// Leaves its colour in the material. The matrix scales first and moves second, so the area's X
    /// and Y are not scaled.
    /// </summary>
    private void Fill(Drawing draw, Material with, Rect area, Color color)
    {
        with.Color = color;
        draw.Use(with);
        draw.Mesh(quad, Matrix4x4.CreateScale(area.Width, area.Height, 1) * Matrix4x4.CreateTranslation(area.X, area.Y, 0));
    }

    /// <summary>
    /// Makes a new texture at each call, so equal colours still count as different textures in a
    /// batch.
    /// </summary>
    private static Texture Filled(uint color)
    {
        var texture = new Texture(2, 2);
        texture.Pixels.Fill(color);
        return texture;
    }

    /// <summary>The pixel to the upper right of a point, counted from the middle.</summary>
    private static uint At(Texture picture, int x, int y) => picture.GetPixel(picture.Width / 2 + x, picture.Height / 2 + y);

    private static void AssertNear(uint wanted, uint color)
    {
        // Goes byte by byte, as a difference of the packed numbers would mix the channels;
        // blending may round by a step or two.
        for (int shift = 0; shift < 32; shift += 8)
            Assert.InRange((int)(color >> shift & 0xFF) - (int)(wanted >> shift & 0xFF), -2, 2);
    }
}
