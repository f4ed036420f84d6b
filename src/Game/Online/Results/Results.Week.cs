namespace Lockwork.Game.Online;

// What coming back each day brings.
public sealed partial class Results
{
    /// <summary>From 1 on: how many days in a row the player has come.</summary>
    private int WeekDay { get; set; }

    /// <summary>What each of the days gives.</summary>
    private int[] WeekValues { get; set; } = new int[7];

    /// <summary>With a day's first login, a server pays for coming back.</summary>
    internal void TakeWeek(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.WeekPaid) <= 0 || answer.GetIntList(Keys.WeekValues, ',') is not { Length: > 0 } values) return;
        (WeekDay, WeekValues) = (answer.GetInt(Keys.WeekDay), values);
        app.News.QueueNotice(new(TextEntryKind.WeekProgress, ""));
    }

    /// <summary>The day, what it gives, and the whole week with the day marked.</summary>
    private object?[] WeekProgressValues()
    {
        int today = Math.Clamp(WeekDay, 1, WeekValues.Length) - 1;
        return [WeekDay, WeekValues[today], string.Join("  ", WeekValues.Select((value, day) => day == today ? $"[{value}]" : Util.FormatPositive(value)))];
    }
}
