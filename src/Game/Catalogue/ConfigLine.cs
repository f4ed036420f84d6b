namespace Lockwork.Game.Catalogue;

/// <summary>One line of a <see cref="KeyValueConfig"/>: the numbers of its key and value, which all texts share.</summary>
/// <param name="ValueId">-1 for a key without value.</param>
public readonly record struct ConfigLine(int KeyId, int ValueId)
{
    /// <summary>Behind the name of a section, on the line that opens it.</summary>
    private const string SectionSuffix = "{}";

    public string Key => StringIndexTree.Keys.KeyAt(KeyId);

    public string Value => StringIndexTree.Values.KeyAt(ValueId);

    /// <summary>The line that a text was read up to.</summary>
    internal static ConfigLine Of(in KeyValueText text)
    {
        ReadOnlySpan<char> key = text.Section.IsEmpty ? text.Key
            : text.Key.IsEmpty ? string.Concat(text.Section, SectionSuffix)
            : string.Concat(text.Section, KeyValueText.Separator, text.Key);
        return new(StringIndexTree.Keys.Add(key), text.HasValue ? StringIndexTree.Values.Add(text.Value) : -1);
    }

    public override string ToString() => $"{Key} = {Value}";
}
