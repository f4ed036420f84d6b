namespace Lockwork.Game.Online.Wire;

/// <summary>
/// Reads the game's own texts of "key = value" lines, one after the other. The key ends at the first '=' or blank; more
/// of these, and quotes around the value, are dropped. Lines that begin with // say nothing.
/// </summary>
/// <param name="sections">Keys between "name {" and "}" belong to that name.</param>
public ref struct KeyValueText(ReadOnlySpan<char> text, bool sections = false)
{
    /// <summary>Joins a section to its keys.</summary>
    public const string Separator = ".";

    private ReadOnlySpan<char> rest = text;

    /// <summary>Empty outside of sections.</summary>
    public ReadOnlySpan<char> Section { get; private set; }

    /// <summary>Empty on the line that opens a section.</summary>
    public ReadOnlySpan<char> Key { get; private set; }

    public ReadOnlySpan<char> Value { get; private set; }

    /// <summary>False for a key that stands alone.</summary>
    public bool HasValue { get; private set; }

    /// <summary>Goes to the next line that says something; false at the end.</summary>
    public bool Next()
    {
        while (!rest.IsEmpty)
        {
            int end = rest.IndexOfAny('\r', '\n');
            ReadOnlySpan<char> line = (end < 0 ? rest : rest[..end]).Trim();
            rest = end < 0 ? default : rest[(end + 1)..];
            if (line.IsEmpty || line.StartsWith("//") || sections && Closes(line)) continue;
            Read(line);
            return true;
        }
        return false;
    }

    /// <summary>All of it by "section.key", in any letter case. Of a key that comes twice the first line holds.</summary>
    public static Dictionary<string, string> ToTable(string text)
    {
        var table = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var reader = new KeyValueText(text, sections: true);
        while (reader.Next())
        {
            string key = reader.Section.IsEmpty ? reader.Key.ToString() : $"{reader.Section}{Separator}{reader.Key}";
            table.TryAdd(key, reader.Value.ToString());
        }
        return table;
    }

    private bool Closes(ReadOnlySpan<char> line)
    {
        if (line.IndexOf('{') > 0 || !line.Contains('}')) return false;
        Section = default;
        return true;
    }

    private void Read(ReadOnlySpan<char> line)
    {
        int opening = sections ? line.IndexOf('{') : -1;
        if (opening > 0)
        {
            Section = line[..opening].Trim();
            Key = Value = default;
            HasValue = false;
            return;
        }
        // Keys are short: looking at one letter after the other is quicker than any search.
        int end = 0;
        while (end < line.Length && !Parts(line[end])) end++;
        Key = line[..end];
        while (end < line.Length && Parts(line[end])) end++;
        Value = line[end..];
        HasValue = !Value.IsEmpty;
        Value = Value.Trim('"');
    }

    /// <summary>A key from its value.</summary>
    private static bool Parts(char letter) => letter is '=' or ' ' or '\t';
}
