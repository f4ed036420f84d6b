/*
 * Checks ColorGradient twice over: by asking Evaluate for the colour at a position, and by drawing
 * it and reading colours back from the screen. Positions run from 0 to 100, with the two colours
 * of the constructor at the ends.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Widgets;

public class ColorGradientTests
{
    private static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    [Fact]
    public void A_key_in_between_changes_nothing()
    {
        var gradient = new ColorGradient(red, blue);
        // The new key takes the colour already found at its place, half red and half blue. At 25
        // the mix is therefore still three quarters red.
        gradient.AddKeyAt(50);
        Assert.Equal(new Color(0.5f, 0, 0.5f), ColorAt(gradient, 50));
        Assert.Equal(new Color(0.75f, 0, 0.25f), ColorAt(gradient, 25));
        // A moved key carries its colour along, so the even mix now lies at 80.
        gradient.MoveKey(50, 80);
        Assert.Equal(new Color(0.5f, 0, 0.5f), ColorAt(gradient, 80));
        // Past the end Evaluate returns false and hands out white.
        Assert.False(gradient.Evaluate(150, out Color outside, out _));
        Assert.Equal(Color.White, outside);
    }

    [Fact]
    public void Colours_lie_where_they_should()
    {
        using var game = new TestGame();
        Color green = new(0, 1, 0), white = Color.White;
        var corners = new ColorGradient();
        corners.SetEndStops(red, green, blue, white);
        var across = new ColorGradient(red, blue) { Vertical = false };
        game.Paint(() =>
        {
            corners.Draw(new(100, 100, 200, 200), Color.White);
            across.Draw(new(400, 100, 200, 200), Color.White);
        });
        // The four stops belong, in their order, to the corners (298, 298), (101, 298), (298, 101)
        // and (101, 101).
        Assert.Equal([white, blue, green, red], new[] { (101, 101), (298, 101), (101, 298), (298, 298) }.Select(Nearest));
        Assert.Equal([red, blue], new[] { (401, 200), (598, 200) }.Select(Nearest));

        Color Nearest((int X, int Y) place)
        {
            Color color = game.ColorAt(place.X, place.Y);
            // The points lie just inside the edges, where a little of the other colours is mixed
            // in. Rounding turns a part of about 0.99 into 1 and 0.01 into 0.
            return new(MathF.Round(color.R), MathF.Round(color.G), MathF.Round(color.B));
        }
    }

    /// <summary>As when the window goes to another display.</summary>
    [Fact]
    public void A_denser_display_shows_all_of_it_too()
    {
        var gradient = new ColorGradient(red, red);
        for (int density = 1; density <= 2; density++)
        {
            using var game = new TestGame(640 * density, 360 * density, density);
            game.Paint(() => gradient.Draw(new(0, 0, 640, 360), Color.White));
            // The point lies near the far corner in units. A gradient drawn 640 by 360 pixels
            // large would miss it at density 2, where it is pixel (1200, 660).
            Assert.Equal(red, game.ColorAt(600, 330));
        }
    }

    private static Color ColorAt(ColorGradient gradient, float position)
    {
        Assert.True(gradient.Evaluate(position, out Color color, out _));
        return color;
    }
}
