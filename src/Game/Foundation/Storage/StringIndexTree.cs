using System.Runtime.InteropServices;
using System.Text;

namespace Lockwork.Game.Foundation;

/// <summary>Gives every text a small number of its own, so that thousands of lines can share one copy.</summary>
public sealed class StringIndexTree
{
    private readonly List<Entry> texts = [];

    /// <summary>The number that was given last.</summary>
    private int last;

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
        Span<Entry> known = CollectionsMarshal.AsSpan(texts);
        // Most files are read again and again: then each text follows the one that it followed before.
        if (!known.IsEmpty && text.SequenceEqual(known[known[last].Next].Text)) return last = known[last].Next;
        if (!exact.TryGetValue(text, out int index)) index = AddNew(text);
        CollectionsMarshal.AsSpan(texts)[last].Next = index;
        return last = index;
    }

    private int AddNew(ReadOnlySpan<char> text)
    {
        int index = texts.Count;
        string copy = text.ToString();
        exact.Dictionary.Add(copy, index);
        if (!anyCase.Dictionary.TryGetValue(copy, out int first)) anyCase.Dictionary.Add(copy, first = index);
        texts.Add(new Entry { Text = copy, First = first });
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
        foreach (Entry entry in texts) listing.Append(entry.Text).Append('\n');
        return listing.ToString();
    }

    internal static void Reset() => (Keys, Values) = (new(), new());

    private struct Entry
    {
        public string Text;

        /// <summary>The number of the first text that is equal but for letter case, often its own.</summary>
        public int First;

        /// <summary>The number that came after this one the last time.</summary>
        public int Next;
    }
}
