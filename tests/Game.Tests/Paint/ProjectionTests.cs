/*
 * Compares pictures of the screen to see whether paint lands where the player was shown it. The
 * main test takes the bare model once, then for each turn and mirroring a picture with the
 * rectangle open and one with the decal set, and Compare counts the pixels in which these two
 * disagree. The other tests look at which parts a decal reaches behind a removed one, and at how
 * the cover of a colour changes the light of the steel.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Paint;

/// <summary>A decal lies where its rectangle showed it: the same pixels of the screen change, before it is set and after.</summary>
public sealed class ProjectionTests
{
    /// <summary>
    /// In pixels of the bench's window. The test places the decal here and Compare searches the
    /// same area, so it has to lie on the model.
    /// </summary>
    private static readonly Rect place = new(560, 165, 90, 90);

    [Fact]
    public void A_decal_lies_as_its_rectangle_showed_it()
    {
        using var bench = new PaintBench();
        TestGame game = bench.Game;
        game.Click(ElementId.CollapseWorkshop);
        using Texture plain = game.Look();
        game.Click(ElementId.ProjectedDecalsTab);
        // Magenta has full red and no green, and the difference of those two is what IsPainted
        // measures.
        bench.Shop.SetColor(new Color(1, 0, 1), 2);
        foreach (int degrees in (int[])[0, 30, 90])
            for (int flip = 0; flip < 4; flip++)
            {
                bench.Place("letters/f", place, placement: new(flip, degrees));
                using Texture shown = game.Look();
                game.Click(ElementId.ApplyProjection);
                bench.Rest();
                using Texture set = game.Look();
                (int painted, int beside) = Compare(plain, shown, set);
                // The lower bound keeps two empty pictures from agreeing. Of 2000 painted pixels
                // fewer than 50 may lie elsewhere, which leaves room for soft edges.
                Assert.True(painted > 1000 && beside < painted / 40, $"Mirrored {flip}, turned by {degrees}: of {painted} pixels {beside} lie elsewhere.");
                // Removed again, so that the next round is also compared with the bare model.
                game.Click(ElementId.DeleteZone);
                game.Click(ElementId.DeleteConfirmed);
                bench.Rest();
            }
    }

    [Fact]
    public void Behind_a_part_that_was_clicked_away_a_decal_lies_on_what_is_seen()
    {
        using var bench = new PaintBench();
        bench.Game.Click(ElementId.Inspect);
        bench.Bench.Click("grip_left");
        // Asked for after the grip is gone. The rectangle of 80 by 80 starts 40 before this point
        // both ways and so has it in its middle.
        Vector2 seen = bench.Bench.PlaceOf("magazine");
        bench.Place("emblems/shield", new(seen.X - 40, seen.Y - 40, 80, 80));
        bench.Game.Click(ElementId.ApplyProjection);
        bench.Rest();
        string design = bench.Shop.BuildJobJson().ToJsonString();
        Assert.Contains("\"magazine\"", design);
        Assert.DoesNotContain("grip_left", design);
    }

    [Fact]
    public void Thin_paint_lets_the_steel_show()
    {
        using var bench = new PaintBench();
        TestGame game = bench.Game;
        game.Click(ElementId.NewZone);
        bench.Bench.Click("slide");
        float before = 0;
        foreach (float cover in (float[])[0.1f, 0.5f, 0.9f])
        {
            // The same zone is recoloured, so the covers don't add up and a lighter pixel comes
            // from the new cover alone.
            bench.Shop.SetColor(new Color(1, 1, 1, cover), 0);
            bench.Rest();
            float light = game.ColorAt(600, 220).G;
            Assert.True(light > before + 0.02f, $"At {cover} white is no lighter than before: {light}.");
            before = light;
        }
    }

    /// <summary>Pixels that one of two pictures paints, and those that are further than a pixel from any that the other does.</summary>
    private static (int Painted, int Beside) Compare(Texture plain, Texture shown, Texture set)
    {
        int painted = 0, beside = 0;
        // Not the rectangle's own line and corners.
        for (int y = (int)place.Y + 8; y < place.Bottom - 8; y++)
        for (int x = (int)place.X + 8; x < place.Right - 8; x++)
        {
            bool one = IsPainted(shown, x, y), other = IsPainted(set, x, y);
            if (one) painted++;
            if (one == other) continue;
            bool near = false;
            // Goes through the pixel and its eight neighbours in the other picture: i = 0 is one
            // left and one up, 4 the pixel itself, 8 one right and one down. A shift of one pixel
            // is thus forgiven.
            for (int i = 0; i < 9; i++) near |= one ? IsPainted(set, x + i % 3 - 1, y + i / 3 - 1) : IsPainted(shown, x + i % 3 - 1, y + i / 3 - 1);
            if (!near) beside++;
        }
        return (painted, beside);

        bool IsPainted(Texture picture, int x, int y)
        {
            // Rows of a texture count from the bottom and y from the top, so the row is turned
            // round.
            Color a = Color.FromPacked(plain.GetPixel(x, plain.Height - 1 - y)), b = Color.FromPacked(picture.GetPixel(x, plain.Height - 1 - y));
            // How much more red than green there is, less what the bare model had there. A change
            // of grey light raises both alike and cancels out; magenta doesn't.
            return b.R - b.G - (a.R - a.G) > 0.15f;
        }
    }
}
