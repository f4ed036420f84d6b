namespace Lockwork.Server;

/// <summary>What a player meets first after a login: the terms of use until he has agreed, and what the day brings.</summary>
internal static class Greeting
{
    /// <summary>In days.</summary>
    private const int MostSetBack = 7;

    public static void Tell(Question question)
    {
        Account player = question.Player;
        if (!player.HasAgreed) question.Answer[Keys.Terms] = Keys.Yes;
        // A clock that was set back pays no day twice, but one that was wrong by more mustn't take months of them away.
        if (question.DayOf(question.Now) - question.DayOf(player.PaidAt) is <= 0 and > -MostSetBack) return;
        int day = (player.DaysInRow - 1) % Tuning.WeekDays.Length;
        player.PaidAt = question.Now;
        player.Currency += Tuning.WeekDays[day];
        question.Answer.Put(Keys.WeekDay, day + 1);
        question.Answer[Keys.WeekValues] = string.Join(',', Tuning.WeekDays.Select(static coins => Pairs.Text(coins)));
        question.Answer.Put(Keys.WeekPaid, Tuning.WeekDays[day]);
    }

    public static void NoteAgreed(Question question)
    {
        question.Player.HasAgreed = true;
        question.Done();
    }
}
