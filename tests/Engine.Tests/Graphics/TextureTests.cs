/*
 * Checks that textures survive encoding, refuse broken files and mix colours between pixels.
 * Pixels are compared as packed numbers, with row 0 at the bottom, and Decode answers null where
 * it can't read a picture.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Tests.Graphics;

public class TextureTests
{
    /// <summary>
    /// Alpha is in the highest byte, then blue, green and red, so red is in the lowest.
    /// </summary>
    private const uint Red = 0xFF0000FF, Green = 0xFF00FF00, HalfBlue = 0x80FF0000;

    [Fact]
    public void A_picture_file_keeps_its_pixels_and_row_0_is_the_bottom_one()
    {
        var texture = new Texture(3, 2);
        texture.Pixels.Fill(Green);
        texture.SetPixel(0, 0, Red);
        // Marks the corner opposite to the red one, so a flipped or mirrored picture would show.
        // Its alpha of 0x80 has to come back unchanged too.
        texture.SetPixel(2, 1, HalfBlue);
        Texture read = Texture.Decode(texture.EncodePng())!;
        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal(texture.Pixels, read.Pixels);

        // In a bitmap file the bottom row comes first, blue before green before red.
        byte[] bitmap =
        [
            .. "BM"u8, 70, 0, 0, 0, 0, 0, 0, 0, 54, 0, 0, 0,
            40, 0, 0, 0, 2, 0, 0, 0, 2, 0, 0, 0, 1, 0, 24, 0, 0, 0, 0, 0, 16, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
            0, 0, 255, 0, 255, 0, 0, 0, 255, 255, 255, 0, 0, 0, 0, 0,
        ];
        // Red and green are the bottom row, white and black the one above.
        Assert.Equal([Red, Green, 0xFFFFFFFF, 0xFF000000], Texture.Decode(bitmap)!.Pixels.ToArray());
    }

    [Fact]
    public void Damaged_pictures_give_nothing()
    {
        var noise = new Texture(64, 64);
        // Noise hardly compresses, so half of the file can't hold the whole picture. The fixed
        // seed makes it the same at every run.
        new Random(1).NextBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(noise.Pixels));
        byte[] png = noise.EncodePng(), jpeg = noise.EncodeJpeg(90);
        Assert.NotNull(Texture.Decode(jpeg));
        Assert.Null(Texture.Decode([]));
        Assert.Null(Texture.Decode("not a picture"u8));
        Assert.Null(Texture.Decode(png.AsSpan(0, png.Length / 2)));
        Assert.Null(Texture.Decode(jpeg.AsSpan(0, jpeg.Length / 2)));

        // A header that promises 60,000 x 60,000 pixels takes no memory.
        byte[] huge = [.. png];
        // A PNG header has the width at bytes 16 to 19 and the height at 20 to 23, highest byte
        // first. 0xEA60 is 60,000.
        huge[18] = huge[22] = 0xEA;
        huge[19] = huge[23] = 0x60;
        Assert.Null(Texture.Decode(huge));
    }

    [Fact]
    public void Between_pixels_colours_mix_and_edges_stretch_or_repeat()
    {
        var texture = new Texture(2, 1);
        texture.SetPixel(0, 0, Red);
        texture.SetPixel(1, 0, Green);
        // With two pixels across, the centres lie at 0.25 and 0.75, so this is pure red and 0.5
        // below is half of each.
        Assert.Equal(new Color(1, 0, 0), texture.Sample(new Vector2(0.25f, 0.5f)));
        Assert.Equal(new Color(0.5f, 0.5f, 0), texture.Sample(new Vector2(0.5f, 0.5f)));
        Assert.Equal(new Color(1, 0, 0), texture.Sample(new Vector2(0, 7)));
        texture.Repeat = true;
        // Repeating puts a green centre at -0.25, as far from 0 as the red one at 0.25. In the
        // same way -1.25 comes round to 0.75, which is green.
        Assert.Equal(new Color(0.5f, 0.5f, 0), texture.Sample(new Vector2(0, 0.5f)));
        Assert.Equal(new Color(0, 1, 0), texture.Sample(new Vector2(-1.25f, 0.5f)));
    }
}
