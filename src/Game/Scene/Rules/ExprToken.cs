namespace Lockwork.Game.Scene;

public enum ExprTokenKind
{
    None, Open, Close, Add, Subtract, Multiply, Divide, Remainder, Equal, NotEqual, Greater, Less, And, Or, ExclusiveOr, Not, Value,
}

/// <summary>A sign or a number of what a rule reckons.</summary>
/// <param name="Value">Of a number.</param>
public readonly record struct ExprToken(ExprTokenKind Kind, int Value = 0)
{
    /// <summary>A model's text may say anything; whoever reckons goes one step deeper for each bracket.</summary>
    private const int MostTokens = 500;

    /// <summary>The longer signs first.</summary>
    private static readonly (string Text, ExprTokenKind Kind)[] signs =
    [
        ("==", ExprTokenKind.Equal), ("!=", ExprTokenKind.NotEqual), ("&&", ExprTokenKind.And), ("||", ExprTokenKind.Or), ("^^", ExprTokenKind.ExclusiveOr),
        ("(", ExprTokenKind.Open), (")", ExprTokenKind.Close), ("+", ExprTokenKind.Add), ("-", ExprTokenKind.Subtract), ("*", ExprTokenKind.Multiply),
        ("/", ExprTokenKind.Divide), ("%", ExprTokenKind.Remainder), (">", ExprTokenKind.Greater), ("<", ExprTokenKind.Less), ("!", ExprTokenKind.Not),
    ];

    /// <summary>The higher it is, the closer it binds; 0 for what stands between no two values. Comparisons and logic rank alike.</summary>
    public int Precedence => Kind switch
    {
        ExprTokenKind.Multiply or ExprTokenKind.Divide or ExprTokenKind.Remainder => 3,
        ExprTokenKind.Add or ExprTokenKind.Subtract => 2,
        >= ExprTokenKind.Equal and <= ExprTokenKind.ExclusiveOr => 1,
        _ => 0,
    };

    /// <summary>Null when something stands there that means nothing.</summary>
    /// <param name="variable">Gives the value of a name.</param>
    public static List<ExprToken>? Read(string text, Func<string, int> variable)
    {
        var tokens = new List<ExprToken>();
        for (int at = 0; at < text.Length;)
        {
            if (text[at] == ' ')
            {
                at++;
                continue;
            }
            int end = at;
            while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] == '_' || end == at && text[end] == '$')) end++;
            if (end > at)
            {
                string word = text[at..end];
                tokens.Add(new(ExprTokenKind.Value, char.IsDigit(word[0]) ? Util.ParseInt(word) : variable(word)));
                at = end;
                continue;
            }
            (string sign, ExprTokenKind kind) = Array.Find(signs, sign => string.CompareOrdinal(text, at, sign.Text, 0, sign.Text.Length) == 0);
            if (kind == ExprTokenKind.None || tokens.Count > MostTokens) return null;
            tokens.Add(new(kind));
            at += sign.Length;
        }
        return tokens;
    }
}
