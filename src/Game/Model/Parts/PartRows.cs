using System.Globalization;

namespace Lockwork.Game.Model;

/// <summary>How the server sends the rows of a model's parts: one under each number, with their numbers masked.</summary>
public static class PartRows
{
    // Keys of the answer to opening an item; the model's variant follows all of them.
    public const string CountKey = "part_rows", RowPrefix = "part_row_";

    /// <summary>Rows call nodes by other names. What a node is really called stands under this and the other name.</summary>
    public const string AliasPrefix = "node_";

    /// <summary>Masks the whole numbers of a row, or takes the mask away again; the path in front has none.</summary>
    /// <param name="time">When the answer was given, in Unix seconds.</param>
    public static void Mask(string[] tokens, int row, int itemId, int time)
    {
        int place = row * 31;
        for (int i = 1; i < tokens.Length; i++)
        {
            if (Util.IsInt(tokens[i])) tokens[i] = MaskNumber(tokens[i]);
            else if (tokens[i].IndexOf(';') > 0) tokens[i] = string.Join(';', tokens[i].Split(';').Select(MaskNumber));
        }

        string MaskNumber(string text) =>
            Util.TryParseInt(text, out int number)
                ? (number ^ KeyByte(itemId, time, place++)).ToString(CultureInfo.InvariantCulture)
                : text;
    }

    private static byte KeyByte(int itemId, int time, int place) =>
        (byte)(unchecked(((uint)itemId * 7919 + (uint)time + (uint)place * 104729) * 2654435761) >> 24);
}
