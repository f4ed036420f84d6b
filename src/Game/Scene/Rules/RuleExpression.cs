namespace Lockwork.Game.Scene;

/// <summary>
/// Reckons with whole numbers, as rules do: 1 is true and 0 isn't. What is divided by 0 gives 0, and is its own remainder.
/// There are no negative numbers to write, so that the text needs no rule for two signs in a row.
/// </summary>
public sealed class RuleExpression
{
    private readonly List<ExprToken> tokens;
    private int at;

    private RuleExpression(List<ExprToken> tokens) => this.tokens = tokens;

    /// <summary>Null when the text makes no sense.</summary>
    public static int? Evaluate(string text, Func<string, int> variable)
    {
        if (ExprToken.Read(text, variable) is not { } tokens) return null;
        var expression = new RuleExpression(tokens);
        int? value = expression.Calculate(1);
        return expression.at == tokens.Count ? value : null;
    }

    /// <summary>From here on, as long as signs bind at least so closely.</summary>
    private int? Calculate(int precedence)
    {
        int? left = Operand();
        while (left != null && at < tokens.Count && tokens[at].Precedence is var next && next >= precedence)
        {
            ExprTokenKind sign = tokens[at++].Kind;
            left = Calculate(next + 1) is { } right ? Combine(sign, left.Value, right) : null;
        }
        return left;
    }

    private int? Operand()
    {
        if (at >= tokens.Count) return null;
        ExprToken token = tokens[at++];
        switch (token.Kind)
        {
            case ExprTokenKind.Value:
                return token.Value;
            case ExprTokenKind.Not:
                return Operand() is { } value ? Truth(value == 0) : null;
            case ExprTokenKind.Open:
                int? inside = Calculate(1);
                return at < tokens.Count && tokens[at++].Kind == ExprTokenKind.Close ? inside : null;
            default:
                return null;
        }
    }

    private static int Combine(ExprTokenKind sign, int left, int right) => sign switch
    {
        ExprTokenKind.Add => left + right,
        ExprTokenKind.Subtract => left - right,
        ExprTokenKind.Multiply => left * right,
        // The least number has no opposite.
        ExprTokenKind.Divide => right == 0 ? 0 : right == -1 ? -left : left / right,
        ExprTokenKind.Remainder => right == 0 ? left : right == -1 ? 0 : left % right,
        ExprTokenKind.Equal => Truth(left == right),
        ExprTokenKind.NotEqual => Truth(left != right),
        ExprTokenKind.Greater => Truth(left > right),
        ExprTokenKind.Less => Truth(left < right),
        ExprTokenKind.And => Truth(left != 0 && right != 0),
        ExprTokenKind.Or => Truth(left != 0 || right != 0),
        _ => Truth(left != 0 != (right != 0)),
    };

    private static int Truth(bool value) => value ? 1 : 0;
}
