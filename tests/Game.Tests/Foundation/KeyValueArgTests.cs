namespace Lockwork.Game.Tests.Foundation;

public sealed class KeyValueArgTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    private static KeyValueArg Of(string value) => new(["k"], [value]);

    [Theory]
    [InlineData("12.9", 12, 12)]
    [InlineData("-12.9", -12, 0xFFFFFFF4)]
    [InlineData("-1.5", -1, 0xFFFFFFFF)]
    [InlineData("9e9", int.MaxValue, uint.MaxValue)]
    [InlineData("1e999", int.MinValue, uint.MaxValue)]
    [InlineData("abc", 0, 0)]
    public void Numbers_lose_their_fraction_and_stay_in_range(string text, int expected, uint expectedBits)
    {
        _ = game.Errors;
        Assert.Equal(expected, Of(text).GetInt("k", 7));
        Assert.Equal(expectedBits, Of(text).GetUInt("k", 7));
    }

    [Fact]
    public void Missing_keys_give_the_default_and_case_counts()
    {
        Assert.Equal(7, Of("1").GetInt("K", 7));
        Assert.Equal(ulong.MaxValue - 1, Of("1").GetULong("K", ulong.MaxValue - 1));
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void Long_identifiers_keep_every_digit() => Assert.Equal(9007199254740993ul, Of("9007199254740993").GetULong("k"));

    [Fact]
    public void Bytes_are_pairs_of_digits()
    {
        Assert.Equal([0x0A, 0xFF], Of("0aff").GetHexBytes("k"));
        Assert.Equal([0x0A, 0xFF], Of("0x0aFF").GetHexBytes("k"));
        Assert.Equal([0xAB], Of("abc").GetHexBytes("k"));
        Assert.Null(Of("").GetHexBytes("k"));
        Assert.Throws<FormatException>(() => Of("zz").GetHexBytes("k"));
    }

    [Fact]
    public void Lists_that_do_not_match_give_no_pairs()
    {
        Assert.Empty(new KeyValueArg(["a", "b"], ["1"]).Pairs);
        Assert.Throws<ArgumentException>(() => new KeyValueArg(["a", "a"], ["1", "2"]));
    }

    [Fact]
    public void A_dump_shows_a_few_of_many_rows_and_nothing_that_signs_in()
    {
        int limit = DevConsole.Instance.LineLimit.GetInt();
        var answer = new KeyValueArg();
        foreach (string secret in Keys.Secrets) answer.Set(secret, "s3cret");
        answer.Set("name", "x");
        for (int i = 0; i < limit + 3; i++) answer.Set($"news_{i}", "row");
        answer.Dump();

        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("s3cret"));
        Assert.Contains(game.Lines, line => line.Text.Contains("name = x"));
        Assert.Equal(limit, game.Lines.Count(line => line.Text.Contains("= row")));
        Assert.Contains(game.Lines, line => line.Text.EndsWith($": {limit + 3}"));
    }
}
