namespace Lockwork.Game.Catalogue;

/// <summary>What a firearm costs: coins, tokens, and friends. Written as 12,30f5; what is missing is 0.</summary>
public sealed class IntTripleSpec
{
    public IntTripleSpec(string text)
    {
        string[] pieces = text.Split(['f', 'F'], StringSplitOptions.RemoveEmptyEntries);
        if (pieces.Length == 0) return;
        string[] numbers = pieces[0].Split(['-', ','], StringSplitOptions.RemoveEmptyEntries);
        if (numbers.Length > 0) First = Util.ParseInt(numbers[0]);
        if (numbers.Length > 1) Second = Util.ParseInt(numbers[1]);
        if (pieces.Length > 1) Third = Util.ParseInt(pieces[1]);
    }

    /// <summary>Coins.</summary>
    public int First { get; }

    /// <summary>Tokens.</summary>
    public int Second { get; }

    /// <summary>Friends that one must have.</summary>
    public int Third { get; }

    /// <summary>It costs nothing.</summary>
    public bool IsEmpty => First == 0 && Second == 0 && Third == 0;
}
