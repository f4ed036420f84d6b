using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Foundation;

public class MathsTests
{
    [Theory]
    [InlineData(25, 20)]
    [InlineData(35, 40)]
    [InlineData(-26, -30)]
    public void Multiples_round_halves_to_even(float x, int expected) => Assert.Equal(expected, Util.DivideRound(x, 10));

    [Theory]
    [InlineData(2.5f, 3)]
    [InlineData(2.4f, 2)]
    [InlineData(-1.7f, -1)]
    public void Rounding_up_takes_halves_of_positive_numbers(float x, int expected) => Assert.Equal(expected, Util.RoundHalfUp(x));

    [Fact]
    public void A_clamp_with_crossed_limits_gives_one_of_them() => Assert.Equal(5, Util.Clamp(3, 5, 1));

    [Theory]
    [InlineData(0b0100u, 0b0110u)]
    [InlineData(0b0110u, 0b0000u)]
    [InlineData(0b1001u, 0b1111u)]
    public void Toggling_clears_only_when_every_bit_is_set(uint flags, uint expected)
    {
        Util.ToggleBits(ref flags, 0b0110u);
        Assert.Equal(expected, flags);
    }

    [Fact]
    public void Three_numbers_pack_into_one_and_back()
    {
        Assert.Equal(0xFFFFFul << 42 | 0xFFFFFul << 21 | 0xFFFFF, Util.PackXYZ(0, 0, 0));
        Util.UnpackXYZ(Util.PackXYZ(-1048575, -1, 1048576), out int x, out int y, out int z);
        Assert.Equal((-1048575, -1, 1048576), (x, y, z));
    }

    [Theory]
    [InlineData(190, -170, 190, 190)]
    [InlineData(-190, 170, 170, -190)]
    [InlineData(360, 0, 360, 360)]
    [InlineData(1e9f, -80, 280, 280)]
    [InlineData(float.PositiveInfinity, 0, 0, 0)]
    [InlineData(float.NaN, 0, 0, 0)]
    public void Angles_lose_whole_turns_however_many(float angle, float half, float full, float signed)
    {
        Assert.Equal(half, Util.WrapAngle180(angle));
        Assert.Equal(full, Util.WrapAngle360(angle));
        Assert.Equal(signed, Util.WrapAngle(angle));
    }

    [Theory]
    [InlineData(350, 10, -10, 10)]
    [InlineData(100, 20, 100, 20)]
    [InlineData(-170, 170, 190, 170)]
    [InlineData(540, 0, 180, 0)]
    public void The_nearest_angle_is_at_most_half_a_turn_away(float a, float b, float expected, float expectedB)
    {
        Assert.Equal(expected, Util.NearestAngle(a, ref b));
        Assert.Equal(expectedB, b);
    }

    [Theory]
    [InlineData(4, 3, true)]
    [InlineData(4, 1, false)]
    [InlineData(-4, -3, true)]
    [InlineData(-4, -1, false)]
    [InlineData(-1, 1, false)]
    [InlineData(0, 0, true)]
    public void Two_movements_go_together_to_either_side(float a, float b, bool expected) =>
        Assert.Equal(expected, Util.SameSignRatio(a, b, 0.5f));

    [Fact]
    public void Easing_keeps_its_ends_and_its_middle()
    {
        Assert.Equal([0, 0.125f, 0.5f, 0.875f, 1, 1], new[] { -1, 0.25f, 0.5f, 0.75f, 1, 3 }.Select(Util.EaseInOut));
        Assert.Equal(11.25f, Util.EaseBetween(12.5f, 10, 20));
        Assert.Equal(18.75f, Util.EaseBetween(17.5f, 20, 10));
        Assert.Equal(7, Util.EaseBetween(7, 5, 5));
    }

    [Fact]
    public void A_rectangle_fits_into_another_by_its_aspect()
    {
        Rect screen = new(0, 0, 200, 100);
        Assert.Equal(new Rect(50, 0, 100, 100), screen.FitAspect(1));
        Assert.Equal(new Rect(0, 0, 100, 100), screen.FitAspect(1, align: 1));
        Assert.Equal(new Rect(0, 50, 200, 50), screen.FitAspectIn(new Rect(7, 7, 40, 10), align: 0));
        // On a texture twice as wide as high, a square is half as wide in texture coordinates.
        Assert.Equal(new Rect(0.25f, 0, 0.5f, 1), new Rect(0, 0, 1, 1).FitAspect(1, pixelAspect: 2));
    }

    [Fact]
    public void A_union_starts_from_an_empty_rectangle()
    {
        Rect all = new(0, 0, -1, -1);
        Util.UnionRect(ref all, new(5, 6, 7, 8));
        Assert.Equal(new Rect(5, 6, 7, 8), all);
        Util.UnionRect(ref all, new(0, 10, 1, 10));
        Assert.Equal(new Rect(0, 6, 12, 14), all);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(5, 5, true)]
    [InlineData(6, 6, false)]
    [InlineData(10, 0, true)]
    [InlineData(11, 0, false)]
    public void Points_on_an_edge_lie_in_a_triangle_whichever_way_it_runs(float x, float y, bool inside)
    {
        Vector2 a = new(0, 0), b = new(10, 0), c = new(0, 10);
        Assert.Equal(inside, Util.PointInTriangle(new(x, y), a, b, c));
        Assert.Equal(inside, Util.PointInTriangle(new(x, y), a, c, b));
    }

    [Fact]
    public void Packed_colours_blend_and_fade()
    {
        Assert.Equal(0x40FFFFFFu, Util.MultiplyAlpha(0x80FFFFFF, 0x80000000));
        Assert.Equal(0x80123456u, Util.MultiplyAlpha(0x80123456, 0xFF000000));
        Assert.Equal(0xFF102030u, Util.LerpPacked(0xFF102030, 0x00FFFFFF, -1));
        Assert.Equal(0xFF007F00u, Util.LerpPacked(0xFF000000, 0xFF00FF00, 0.5f));
    }

    [Theory]
    [InlineData(1000, 1, 0.038f, 0)]
    [InlineData(6600, 1, 0.97f, 1)]
    [InlineData(10000, 0.64f, 0.71f, 1)]
    public void Warm_light_is_red_and_cold_light_blue(int kelvin, float red, float green, float blue)
    {
        var color = Util.ColorTemperature(kelvin);
        Assert.True(Vector4.Distance(color.ToVector4(), new(red, green, blue, 1)) < 0.05f, $"{color}");
    }
}
