using System.Text;

namespace Lockwork.Game.Foundation;

/// <summary>Gives every text a small number of its own, so that thousands of lines can share one copy.</summary>
public sealed class StringIndexTree
{
    // With the number of the first text that is equal but for letter case, often its own.
    private readonly List<(string Text, int First)> texts = [];

    // Looked up by spans, so that a text met before is never copied.
    private readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> exact =
        new Dictionary<string, int>(StringComparer.Ordinal).GetAlternateLookup<ReadOnlySpan<char>>();

    private readonly Dictionary<string, int>.AlternateLookup<ReadOnlySpan<char>> anyCase =
        new Dictionary<string, int>(StringComparer.OrdinalIgnoreCase).GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>Keys and values of all texts that <c>KeyValueConfig</c> reads.</summary>
    public static StringIndexTree Keys { get; private set; } = new();

    /// <inheritdoc cref="Keys"/>
    public static StringIndexTree Values { get; private set; } = new();

    /// <summary>The number of exactly this text, a new one if need be.</summary>
    public int Add(ReadOnlySpan<char> text)
    {
        if (exact.TryGetValue(text, out int index)) return index;
        index = texts.Count;
        string copy = text.ToString();
        exact.Dictionary.Add(copy, index);
        if (!anyCase.Dictionary.TryGetValue(copy, out int first)) anyCase.Dictionary.Add(copy, first = index);
        texts.Add((copy, first));
        return index;
    }

    /// <summary>The number of the first text that is equal but for letter case; -1 when there is none.</summary>
    public int Find(ReadOnlySpan<char> text) => anyCase.TryGetValue(text, out int index) ? index : -1;

    /// <summary>Empty for a negative number.</summary>
    public string KeyAt(int index) => index < 0 ? "" : texts[index].Text;

    /// <summary>Whether two texts are equal but for letter case.</summary>
    public bool AreSame(int a, int b) => a == b || texts[a].First == texts[b].First;

    /// <summary>All texts, a line each.</summary>
    public string Listing()
    {
        var listing = new StringBuilder();
        foreach ((string text, _) in texts) listing.Append(text).Append('\n');
        return listing.ToString();
    }

    internal static void Reset() => (Keys, Values) = (new(), new());
}
