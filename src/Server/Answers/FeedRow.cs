/*
 * Turns the row on which the reader stands into text; moving the reader is the caller's task.
 * Columns are read by position, so the query must keep their order: whole numbers in 0 to 3 and 5
 * to 7, a double in 4, text in 8. None may be NULL, or the getter throws.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>A run of some player, as the list of what happened lately has it: lines of "key = value".</summary>
internal static class FeedRow
{
    /// <summary>
    /// Column 3 serves twice, as the mode and to decide the status. Seconds keep at most two
    /// decimals and a point in every culture: 12.0 gives "12", 12.5 gives "12.5".
    /// </summary>
    public static string Write(SqliteDataReader run) => string.Join('\n',
        Line(FeedWords.Type, FeedWords.Run),
        Line(FeedWords.Order, run, 0),
        Line(FeedWords.Item, run, 1),
        Line(FeedWords.Count, run, 2),
        Line(FeedWords.Mode, run, 3),
        Line(FeedWords.Seconds, run.GetDouble(4).ToString("0.##", CultureInfo.InvariantCulture)),
        Line(FeedWords.Status, run.GetInt64(3) == (int)SceneActivity.Challenge ? FeedWords.Watched : "0"),
        Line(FeedWords.Text, run.GetString(8)),
        Line(FeedWords.Key, Keys.None),
        Line(FeedWords.Picture, Keys.None),
        Line(FeedWords.Hints, run, 5),
        Line(FeedWords.Misses, run, 6),
        Line(FeedWords.Taps, run, 7));

    private static string Line(string key, SqliteDataReader run, int column) => Line(key, Pairs.Text(run.GetInt64(column)));

    private static string Line(string key, string value) => $"{key} = {value}";
}
