using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Visual;

/// <summary>What painters draw with beside texts.</summary>
public class ShapePictures
{
    [Theory, InlineData(1), InlineData(2)]
    public void Shapes(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        UiManager gui = game.Gui;
        Color steel = new(0.35f, 0.4f, 0.48f);
        Texture ring = ScreenRenderer.ViewModuleTexture!;
        var across = new ColorGradient(Palette.Amber, steel) { Vertical = false };
        var grid = new ColorGradient(0xFF805030, 0xFF302010) { GridSpacing = 20, GridColor = 0x60FFFFFF, FrameColor = 0xFFFFFFFF };
        grid.SetKey(30, Palette.Red);
        game.Paint(() =>
        {
            gui.FillRect(new(0, 0, 1280, 720), Palette.White20);
            gui.DrawOutline(new(20, 20, 100, 60), 1, Color.White);
            gui.DrawOutline(new(140, 20, 100, 60), 4, Palette.Amber60);
            gui.FillRectXYWH(260.6f, 20.2f, 100.5f, 59.9f, steel);
            gui.FillRect(new(380, 20, 100, 60), steel);
            gui.DrawBevelEdges(new(380, 20, 100, 60), BevelEdges.Top | BevelEdges.Bottom | BevelEdges.Left | BevelEdges.Right);
            gui.FillRect(new(500, 20, 100, 60), steel);
            gui.DrawBevelBox(new(500, 20, 100, 60), 2, 0.5f);
            gui.FillTriangle(new(620, 80), new(670, 20), new(720, 80), Palette.Amber);
            gui.DrawGrid(new(740, 20, 100, 60), 10, Palette.White50);

            float pixels = ScreenRenderer.UiScale;
            gui.DrawTexturedQuad(null, ring, new(20 * pixels, 100 * pixels, 80 * pixels, 80 * pixels),
                new(0, 1), new(1, 1), new(1, 0), new(0, 0), Color.White);
            gui.DrawArc(36, null, 180 * pixels, 140 * pixels, 20 * pixels, 40 * pixels, 0, 270, Palette.Amber);
            gui.DrawArc(72, ring, 280 * pixels, 140 * pixels, 0, 40 * pixels, 0, 360, Color.White);
            gui.DrawHoverButton(new(380, 120, 100, 30), null, 1);
            gui.FillAndDrawText("Filled", ControlFlags.Bold, new(500, 120, 100, 30), Color.Black, Palette.Amber);

            grid.Draw(new(20, 200, 200, 100), Color.White);
            across.Draw(new(240, 200, 200, 100), Color.White);
            gui.HeaderGradientA.Draw(new(460, 200, 200, 100), Color.White);
            gui.HeaderGradientB.Draw(new(680, 200, 200, 100), Color.White with { A = 0.5f });
        });
        game.TakePicture($"shapes_{density}x");
        Assert.Empty(game.Errors);

        // Edges are cut off to whole units, not rounded.
        Assert.Equal(steel.ToPacked(), game.ColorAt(260, 30).ToPacked());
        Assert.NotEqual(steel.ToPacked(), game.ColorAt(361, 30).ToPacked());
        // Grid lines are a unit wide, lie on the edges and don't reach beyond them.
        Assert.NotEqual(game.ColorAt(745, 35), game.ColorAt(740, 35));
        Assert.Equal(game.ColorAt(740, 35), game.ColorAt(740.5f, 35));
        Assert.NotEqual(game.ColorAt(745, 35), game.ColorAt(839.5f, 35));
        Assert.Equal(game.ColorAt(900, 35), game.ColorAt(840, 35));
    }
}
