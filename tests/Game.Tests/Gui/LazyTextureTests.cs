using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Foundation;
using static Lockwork.Game.Tests.Archives;

namespace Lockwork.Game.Tests.Gui;

/// <summary>Pictures that come while the game goes on.</summary>
public sealed class LazyTextureTests : IDisposable
{
    private readonly HeadlessGame game = HeadlessGame.Boot();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_picture_comes_a_little_later_and_belongs_to_its_archive()
    {
        ArchiveIndex first = Pictures(1, width: 1), second = Pictures(1, width: 2);
        LazyTexture picture = LazyTexture.FindOrCreate("p0", first);
        Assert.Null(picture.GetTexture());
        Assert.Equal(1, Load(picture)?.Width);
        Assert.Same(picture, LazyTexture.FindOrCreate("p0", first));
        first.Archive.Unload();
        Assert.Equal(2, Load(LazyTexture.FindOrCreate("p0", second))?.Width);
        Assert.Equal("boot", Load(LazyTexture.FindOrCreate("pictures/boot"))?.Name);
    }

    [Fact]
    public void A_missing_or_damaged_picture_is_told_once()
    {
        var archive = new ArchiveIndex("", Of(("noise.png", Text("noise"))));
        game.Lines.Clear();
        foreach (LazyTexture picture in new[] { LazyTexture.FindOrCreate("noise", archive), LazyTexture.FindOrCreate("missing", archive) })
            for (int i = 0; i < 2; i++) Assert.Null(Load(picture));
        Assert.Equal(1, game.Errors);
        Assert.Equal(2, game.Lines.Count(line => line.Text.Contains("There is no picture")));
    }

    [Fact]
    public void Only_a_few_arrive_in_a_frame_and_none_that_went_out_of_sight()
    {
        LazyTexture[] pictures = [.. Range(Pictures(100), 100)];
        LazyTexture passed = LazyTexture.FindOrCreate("p0", Pictures(1));
        passed.GetTexture();
        int before = 0;
        Assert.True(RealTime.Until(() =>
        {
            int there = pictures.Count(picture => picture.GetTexture() != null);
            Assert.InRange(there - before, 0, 2);
            before = there;
            return there == pictures.Length;
        }, Step), $"Only {before} have come.");
        Step();
        Assert.False(PictureLoader.IsBusy);
        Assert.Equal(0, passed.Size);
    }

    [Fact]
    public void What_is_long_out_of_sight_makes_room_and_what_is_seen_stays()
    {
        // Each takes 5.6 MB, so that 40 are too many.
        LazyTexture[] pictures = [.. Range(Pictures(40, width: 1024), 40)];
        foreach (LazyTexture picture in pictures[..5]) Assert.NotNull(Load(picture));
        Texture[] seen = [.. pictures[..5].Select(picture => picture.GetTexture()!)];
        foreach (LazyTexture picture in pictures[5..])
        {
            Assert.NotNull(Load(picture, pictures[..5]));
            Assert.All(seen, texture => Assert.True(texture.Exists()));
        }
        Assert.InRange(pictures.Count(picture => picture.Size > 0), 25, 30);
        Assert.NotNull(Load(pictures[5]));
    }

    private static ArchiveIndex Pictures(int count, int width = 1)
    {
        byte[] picture = Picture(width, width, Color.White);
        return new("", Of([.. Enumerable.Range(0, count).Select(i => ($"p{i}.png", picture))]));
    }

    private static IEnumerable<LazyTexture> Range(ArchiveIndex archive, int count) =>
        Enumerable.Range(0, count).Select(i => LazyTexture.FindOrCreate($"p{i}", archive));

    /// <summary>Asks for a picture until there is an answer, as a screen that shows it.</summary>
    private Texture? Load(LazyTexture picture, params LazyTexture[] others)
    {
        Assert.True(RealTime.Until(() => picture.GetTexture() != null || !picture.IsWanted, () =>
        {
            foreach (LazyTexture other in others) other.GetTexture();
            Step();
        }), "It hasn't come.");
        return picture.GetTexture();
    }

    private void Step() => game.Step(0.01f);
}
