/*
 * Checks RuleExpression.Evaluate on short texts, with a lookup that knows $five as 5 and gives 0
 * for other names.
 */
namespace Lockwork.Game.Tests.Scene;

/// <summary>Reckoning in the rules of a model.</summary>
public class ExpressionTests
{
    /// <summary>
    /// Null stands for a text that makes no sense, while dividing by zero still yields a number. In
    /// "!$five + 1" the ! takes $five alone: 0 + 1 = 1. The smallest int divided by -1 has to wrap,
    /// as plain C# division would throw.
    /// </summary>
    [Theory]
    [InlineData("2 + 3 * 4", 14)]
    [InlineData("(2 + 3) * 4", 20)]
    [InlineData("10 - 4 - 3", 3)]
    [InlineData("((7))", 7)]
    [InlineData("7 / 0", 0)]
    [InlineData("7 % 0", 7)]
    [InlineData("(0 - 7) % 3", -1)]
    [InlineData("(0 - 7) / 2", -3)]
    [InlineData("(0 - 2147483647 - 1) / (0 - 1)", int.MinValue)]
    [InlineData("$five + 1", 6)]
    [InlineData("$never == 0", 1)]
    [InlineData("!0", 1)]
    [InlineData("!$five + 1", 1)]
    [InlineData("1 && !0", 1)]
    [InlineData("1 ^^ 1 || 0", 0)]
    [InlineData("2 == 2 && 1 == 1", 1)]
    [InlineData("0 == 0 && 5 == 5", 0)] // All comparisons rank alike: ((0 == 0) && 5) == 5.
    [InlineData("-5", null)]
    [InlineData("3 >= 2", null)]
    [InlineData("(1", null)]
    [InlineData("1 2", null)]
    [InlineData("1 +", null)]
    [InlineData("a?", null)]
    [InlineData("", null)]
    public void A_text_is_reckoned_or_makes_no_sense(string text, int? value) =>
        Assert.Equal(value, RuleExpression.Evaluate(text, name => name == "$five" ? 5 : 0));

    /// <summary>
    /// Unbounded recursion would overflow the stack here and end the whole test process.
    /// </summary>
    [Fact]
    public void No_text_is_too_deep() => Assert.Null(RuleExpression.Evaluate(new string('(', 1_000_000), _ => 0));
}
