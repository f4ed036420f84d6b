using System.Numerics;

namespace Lockwork.Game.Tests.Foundation;

public sealed class TweenTests
{
    [Theory]
    [InlineData(TweenFlags.None, new[] { 0f, 2.5f, 5, 7.5f, 10 })]
    [InlineData(TweenFlags.Reverse, new[] { 10f, 7.5f, 5, 2.5f, 0 })]
    [InlineData(TweenFlags.ThereAndBack, new[] { 0f, 5, 10, 5, 0 })]
    [InlineData(TweenFlags.EaseInOut, new[] { 0f, 1.25f, 5, 8.75f, 10 })]
    public void Takes_a_number_along_its_way(TweenFlags flags, float[] expected)
    {
        var tween = new Tween(flags);
        tween.StartFloats(0, 10, 1);
        foreach (float value in expected)
        {
            Assert.Equal(value, tween.GetFloat(), 0.001f);
            tween.Advance(0.25f);
        }
    }

    [Fact]
    public void Waits_out_its_delay_and_ends_a_step_after_the_last_value()
    {
        var tween = new Tween();
        tween.StartFloats(0, 10, 1, delay: 0.5f);
        var seen = new List<float>();
        while (!tween.Advance(0.25f)) seen.Add(tween.GetFloat());
        Assert.Equal([0, 0, 2.5f, 5, 7.5f, 10], seen);
        Assert.Equal(10, tween.GetFloat());
    }

    [Fact]
    public void Runs_up_from_the_end_in_the_first_fifth()
    {
        var tween = new Tween(TweenFlags.RunUp);
        tween.StartFloats(0, 10, 1);
        Assert.Equal(10, tween.GetFloat(), 0.001f);
        tween.Advance(0.2f);
        Assert.Equal(0, tween.GetFloat(), 0.001f);
        tween.Advance(0.8f);
        Assert.Equal(10, tween.GetFloat(), 0.001f);
    }

    [Fact]
    public void A_copy_runs_on_its_own()
    {
        var tween = new Tween();
        tween.StartVector2(Vector2.Zero, Vector2.One, 1);
        Tween copy = tween.Clone();
        copy.Advance(0.5f);
        Assert.Equal(Vector2.Zero, tween.GetVector2());
        Assert.Equal(new Vector2(0.5f), copy.GetVector2());
    }
}
