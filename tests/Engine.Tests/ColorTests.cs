/*
 * Unpacks one colour and packs it again: 0xFF40DDFF holds alpha 255, blue 64, green 221 and red
 * 255.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Tests;

public class ColorTests
{
    [Fact]
    public void A_packed_colour_has_red_in_the_low_byte()
    {
        Color amber = Color.FromPacked(0xFF40DDFF);
        Assert.Equal((1f, 221 / 255f, 64 / 255f, 1f), (amber.R, amber.G, amber.B, amber.A));
        Assert.Equal(0xFF40DDFF, amber.ToPacked());
    }
}
