namespace Lockwork.Game.Catalogue;

/// <summary>One line of a <see cref="KeyValueConfig"/>: the numbers of its key and value, which all texts share.</summary>
/// <param name="ValueId">-1 for a key without value.</param>
public readonly record struct ConfigLine(int KeyId, int ValueId)
{
    public string Key => StringIndexTree.Keys.KeyAt(KeyId);

    public string Value => StringIndexTree.Values.KeyAt(ValueId);

    /// <summary>The key ends at the first '=' or blank; more of these, and quotes around the value, are dropped.</summary>
    /// <param name="prefix">Put in front of the key.</param>
    public static ConfigLine Parse(ReadOnlySpan<char> line, string prefix = "")
    {
        int end = line.IndexOfAny('=', ' ', '\t');
        ReadOnlySpan<char> key = end < 0 ? line : line[..end];
        ReadOnlySpan<char> value = end < 0 ? default : line[end..].TrimStart("= \t");
        return new(
            StringIndexTree.Keys.Add(prefix.Length == 0 ? key : prefix + key.ToString()),
            value.IsEmpty ? -1 : StringIndexTree.Values.Add(value.Trim('"')));
    }

    public override string ToString() => $"{Key} = {Value}";
}
