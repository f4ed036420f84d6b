/*
 * Shared engine helpers are tested here: the game clock, frame statistics, masked numbers, random
 * values, clipping, paths, screen sizes, scene lookup, string indexes and materials. Much of this
 * is static state, so every test starts a headless game first and disposes it afterwards. That
 * game also supplies a clock moved by hand and records logged lines, errors and opened addresses,
 * which the assertions read. Results passed by ref are checked after refused calls too, since
 * these must leave them unchanged.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Foundation;

public sealed class FoundationTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_clock_follows_the_wall_clock_under_its_scale()
    {
        Assert.Equal(0, Util.ClockDelta());
        // The first tick only sets the starting point, so its delta is still 0.
        Util.GameClockTick();
        Assert.Equal(0, Util.ClockDelta());
        Tick(0.016);
        Assert.Equal(0.016f, Util.ClockDelta());
        Util.SetTimeScale(2);
        Tick(0.01);
        Assert.Equal(0.02f, Util.ClockDelta());
        // The scale affects the delta but not this count: 0.016 and 0.01 real seconds make 0.026,
        // although the second delta was 0.02.
        Assert.Equal(0.026, Util.SecondsSinceClockStart(), 6);
        Util.SetTimeScale(1);
        // A wall clock set back by an hour gives a delta of 0.25 instead of a negative one. The
        // seconds since the start gain nothing from it, so half a second later they are 0.526.
        Tick(-3600);
        Assert.Equal(0.25f, Util.ClockDelta());
        Tick(0.5);
        Assert.Equal(0.5f, Util.ClockDelta());
        Assert.Equal(0.526, Util.SecondsSinceClockStart(), 6);
    }

    private void Tick(double seconds)
    {
        // The clock has to move before the tick, which measures the time since the tick before.
        game.Clock.Advance(seconds);
        Util.GameClockTick();
    }

    [Fact]
    public void A_second_game_starts_clean()
    {
        // Every line up to the Dispose dirties another piece of static state, which the next game
        // must find at its starting value.
        Util.GameClockTick();
        Util.SetTimeScale(3);
        Util.SetClipRect(new(0, 0, 1, 1));
        MessageQueue.Instance.Post(new Deaf(), 0, MessageSubId.None);
        StringIndexTree.Keys.Add("left over");
        game.Dispose();

        using var next = new HeadlessGame();
        Assert.Equal((1, 0), (Util.TimeScale(), Util.SecondsSinceClockStart()));
        Assert.False(Util.HasClipRect());
        Assert.Equal(0u, MessageQueue.Instance.FindPending(MessageSubId.None, 0));
        Assert.Equal(-1, StringIndexTree.Keys.Find("left over"));
    }

    /// <summary>
    /// Gives the message queue a receiver to hold; it handles nothing.
    /// </summary>
    private sealed class Deaf : CommandModule;

    [Fact]
    public void Frames_are_counted_once_and_a_measurement_is_reported()
    {
        var stats = new PerformanceStats();
        // An End without a Begin reports nothing.
        stats.End();
        Assert.Empty(game.Lines);

        // These ten frames come before Begin and must not enter the measurement, which covers 5
        // and 20 frames in two seconds and so averages 12.5.
        Run(10);
        Assert.Equal("10.0 fps", stats.FpsText);
        stats.Begin();
        Run(5);
        Run(20);
        stats.End();
        string[] expected = ["2.0 s, 25 frames", "Lowest 5.0, highest 20.0", "Average 12.5"];
        // Intersect passes over other logged lines but keeps the order, so the three expected ones
        // must come in this sequence.
        Assert.Equal(expected, game.Lines.Select(line => line.Text).Intersect(expected));

        void Run(int framesInOneSecond)
        {
            for (int i = 0; i < framesInOneSecond; i++)
            {
                game.Step(1f / framesInOneSecond);
                stats.Tick();
                // A second Tick within the same frame must not count, or 10 frames would be shown
                // as 20 fps.
                stats.Tick();
            }
        }
    }

    [Fact]
    public void A_protected_value_survives_being_read()
    {
        var counter = new ProtectedInt(7);
        counter.Add(5);
        counter.Subtract(20);
        // The value needs more than 32 bits; cut to an int it would be 3.
        var large = new ProtectedLong((1L << 40) + 3);
        var share = new ProtectedDouble(0.1);
        for (int i = 0; i < 100; i++) Assert.Equal((-8, (1L << 40) + 3, 0.1), (counter.Get(), large.Get(), share.Get()));
        Assert.True(counter.Equals(-8) && counter.IsNonZero());
        // Add returns the new sum, and the cast to float takes away the rounding error of 0.1 +
        // 0.5.
        Assert.Equal(0.6f, (float)share.Add(0.5));
        Assert.True(double.IsNaN(share.Set(double.NaN)) && double.IsNaN(share.Get()));
        Assert.Single(game.Lines);
    }

    [Fact]
    public void A_seed_repeats_its_sequence_whatever_is_masked_between()
    {
        Util.Reseed(5);
        float[] first = [.. Enumerable.Range(0, 50).Select(_ => Util.RandomRange(0, 1))];
        Util.Reseed(5);
        var noise = new ProtectedLong(1);
        // Multiplying by 1 changes no number. The sequence would differ only if creating or
        // reading the protected value drew from the seeded generator.
        float[] second = [.. Enumerable.Range(0, 50).Select(_ => noise.Get() * Util.RandomRange(0, 1))];
        Assert.Equal(first, second);
        Assert.All(first, x => Assert.InRange(x, 0, 0.99999f));
    }

    [Fact]
    public void Colours_by_chance_are_neither_pale_nor_dark()
    {
        for (int i = 0; i < 200; i++)
        {
            Color color = Util.RandomColor();
            // The largest channel is the brightness and 1 - min / max the saturation. Both have to
            // lie between 0.5 and 0.75, with a little room for rounding.
            float max = Util.Max3(color.R, color.G, color.B), min = Util.Min3(color.R, color.G, color.B);
            Assert.InRange(max, 0.4999f, 0.7501f);
            Assert.InRange(1 - min / max, 0.4999f, 0.7501f);
        }
    }

    [Theory]
    [InlineData(50, 10, 150, 20, 1, 0.5f, 0, 1)]
    [InlineData(-50, -50, 150, 150, 4, 0.75f, 0.25f, 0.75f)]
    [InlineData(10, -10, 20, 10, 1, 1, 0.5f, 1)]
    [InlineData(-10, 0, 0, 10, 1, 1, 0, 1)]
    [InlineData(101, 0, 110, 10, -1, 1, 0, 1)]
    public void A_cut_box_keeps_its_picture_in_place(float x1, float y1, float x2, float y2, int moved, float right, float top, float bottom)
    {
        Util.SetClipRect(new(0, 0, 100, 100));
        (float a1, float b1, float a2, float b2, float u1, float v1, float u2, float v2) = (x1, y1, x2, y2, 0, 0, 1, 1);
        // The result counts the moved edges, or is -1 for a box wholly outside, whose values stay
        // as they were. From 50 to 150 against an edge at 100 half the width goes, so u2 is 0.5. A
        // box that just touches the edge still counts as inside.
        Assert.Equal(moved, Util.ClipSegment(ref a1, ref b1, ref a2, ref b2, ref u1, ref v1, ref u2, ref v2));
        Assert.Equal((right, top, bottom), (u2, v1, v2));
        if (moved > 0) Assert.Equal((MathF.Max(x1, 0), MathF.Min(y2, 100)), (a1, b2));

        // The same picture with v running upwards: what is cut at the top is cut from the upper end.
        Rect rect = new(x1, y1, x2 - x1, y2 - y1), uv = new(0, 0, 1, 1);
        Assert.Equal(moved >= 0, Util.ClipRectAndUv(ref rect, ref uv));
        // With v reversed, a box cut by half at the top keeps 0 to 0.5 instead of 0.5 to 1.
        Assert.Equal((1 - bottom, 1 - top), (uv.Y, uv.Bottom));
    }

    [Fact]
    public void Clipping_can_be_suspended()
    {
        Util.SetClipRect(new(0, 0, 10, 10));
        // Taking the flag returns it and switches clipping off, while the rectangle stays for when
        // the flag is put back.
        bool before = Util.TakeClipFlag();
        Assert.False(Util.OutsideClip(50, 50, 1, 1));
        Util.SetClipFlag(before);
        Assert.True(Util.OutsideClip(50, 50, 1, 1));
        Assert.False(Util.OutsideClip(0, 0, 10, 10));
    }

    [Fact]
    public void Paths_come_apart_at_slashes_and_dots()
    {
        // Only the last extension goes, and a dot in a folder name is not taken for one.
        Assert.Equal(["model.tex", "noext", "x"], new[] { "a/b/model.tex.png", "noext", "a.b/x" }.Select(Util.BaseName));
        Assert.Equal(["y", "x", ""], new[] { "/x/y/z", "x", "/" }.Select(Util.PathSegment));
        string hidden = ".hidden", archive = "a.b.c";
        // A leading dot starts a name and not an extension, so .hidden stays whole.
        Util.StripExtension(ref hidden);
        Util.StripExtension(ref archive);
        Assert.Equal((".hidden", "a.b"), (hidden, archive));
    }

    [Fact]
    public void The_platform_tag_goes_into_a_path_once()
    {
        string path = "models/one.pack.zip";
        Assert.Equal("models/one.pack.zip", Util.AddVariantSuffix(ref path));
        Util.SetSeparator("arm");
        // The tag goes behind the folder and before the first dot of the file name. The second
        // round meets a tagged path and must not add it again.
        for (int i = 0; i < 2; i++) Assert.Equal("models_arm/one_arm.pack.zip", Util.AddVariantSuffix(ref path));
    }

    [Fact]
    public void Only_web_addresses_are_opened()
    {
        string[] refused = ["file:///etc/passwd", "/bin/true", "javascript:alert(1)"];
        foreach (string address in (string[])[.. refused, "https://lockwork.example/a"]) Util.OpenUrl(address);
        Assert.Equal(["https://lockwork.example/a"], game.Opened);
        // The lists must match exactly, so each refusal logs one line and the accepted address
        // none.
        Assert.Equal(refused.Select(address => "Refused to open " + address), game.Lines.Select(line => line.Text));
    }

    [Fact]
    public void A_lower_resolution_keeps_the_shape()
    {
        int width = 1080, height = 2340;
        float dpiX = 480, dpiY = 480;
        // Going from 480 to 320 dpi takes two thirds of both sides: 1080 becomes 720 and 2340
        // becomes 1560. The ref values are written in a dry run as well.
        Assert.True(Util.ReduceResolution(ref width, ref height, ref dpiX, ref dpiY, 320, dryRun: true));
        Assert.Equal((720, 1560, 320, 320), (width, height, dpiX, dpiY));
        // 400 would be more than the 320 reached above, and this method only goes down.
        Assert.False(Util.ReduceResolution(ref width, ref height, ref dpiX, ref dpiY, 400, dryRun: true));
        // No system takes a size of nothing.
        Assert.False(Util.ReduceResolution(ref width, ref height, ref dpiX, ref dpiY, 0.01f));
        Assert.False(Util.SetResolutionExact(ref width, ref height, ref dpiX, ref dpiY, 0, 0));
        Assert.Equal((720, 1560, 320, 320), (width, height, dpiX, dpiY));
    }

    [Fact]
    public void Objects_are_found_by_name_depth_first()
    {
        var root = new SceneObject("root");
        var first = new SceneObject("part_a", root);
        var deep = new SceneObject("part_b", first) { Active = false };
        var second = new SceneObject("part_b", root);
        // The nested part_b comes before its namesake directly under the root because a branch is
        // searched to its end first. Being inactive does not hide it.
        Assert.Same(deep, Util.FindChild(root, "part_b"));
        List<SceneObject> parts = [];
        Util.CollectByPrefix(root, "part_", parts);
        Assert.Equal([first, deep, second], parts);
    }

    [Fact]
    public void Texts_are_told_apart_by_case_but_found_without()
    {
        var tree = new StringIndexTree();
        // Indexes follow the order of adding, and a text added again gets its old one. Key and key
        // are separate entries, yet Find ignores case and returns the earlier.
        Assert.Equal([0, 1, 2, 0, 3], new[] { "b", "Key", "key", "b", "a" }.Select(t => tree.Add(t)));
        Assert.Equal((1, -1), (tree.Find("KEY"), tree.Find("c")));
        // An index of -1, which Find gives for a miss, yields an empty text instead of failing.
        Assert.Equal(("key", ""), (tree.KeyAt(2), tree.KeyAt(-1)));
    }

    [Fact]
    public void A_missing_material_is_reported_once()
    {
        MaterialRef sky = MaterialRegistry.FindOrCreate("sky/none");
        Assert.Null(sky.Get());
        // Asking again by name must not report again, so the miss has to be remembered beyond a
        // single call.
        Assert.Null(MaterialRegistry.FindOrCreate("sky/none").Get());
        Assert.Equal(1, game.Errors);
    }
}
