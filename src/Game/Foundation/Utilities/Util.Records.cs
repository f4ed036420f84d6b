using System.Text;

namespace Lockwork.Game.Foundation;

// Texts one after the other in a longer one: a tag, the length in 8 digits, and then the text as it is.
public static partial class Util
{
    private const int LengthDigits = 8;

    public static void AppendRecord(StringBuilder builder, string tag, string text) =>
        builder.Append(tag).Append(text.Length.ToString("D8", Invariant)).Append(text);

    /// <summary>Moves the position behind the record. Throws when there is none of this tag, or when it isn't whole.</summary>
    public static string ReadRecord(string text, ref int position, string tag)
    {
        int length = ReadRecordLength(text, ref position, tag);
        position += length;
        return text.Substring(position - length, length);
    }

    /// <summary>Moves the position to the record's text.</summary>
    private static int ReadRecordLength(string text, ref int position, string tag)
    {
        if (string.CompareOrdinal(text, position, tag, 0, tag.Length) != 0)
            throw new InvalidDataException($"No record '{tag}' at {position}");
        int digits = position + tag.Length, start = digits + LengthDigits;
        if (start > text.Length) throw new InvalidDataException($"The record '{tag}' at {position} ends inside its length");
        string field = text[digits..start];
        if (!TryParseInt(field, out int length) || length < 0)
            throw new InvalidDataException($"The record '{tag}' has the length '{field}' at {digits}");
        if (length > text.Length - start)
            throw new InvalidDataException($"The record '{tag}' at {position} lacks some of its {field} characters");
        position = start;
        return length;
    }
}
