using System.Globalization;

namespace Lockwork.Server;

/// <summary>Finished runs: what they bring, and their places in the rankings.</summary>
internal static class Results
{
    /// <summary>Of the exercises of the range, of which there are more than anybody does.</summary>
    private const int MostExercises = 999;

    /// <summary>Runs of one player; somebody who never sleeps finishes fewer.</summary>
    private const int MostADay = 2000;

    private static readonly int timedStrip = (int)SceneActivity.TimedStripAndAssemble;

    public static void Count(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        Account player = question.Player;
        Run run = Run.Of(question, item);
        uint bits = ProfileAnswer.BitsOf(question, question.Progress, item.Id);
        LevelGains gains = new(item.Id, bits, player.Achievements);
        int place = -1;
        if (!HasCounted(question))
        {
            if (question.Database.Number("SELECT count(*) FROM run WHERE account = $1 AND at > $2", player.Id, question.Now - Run.Day) >= MostADay)
            {
                question.Refuse(Sentence.TooMany);
                return;
            }
            NoteCounted(question);
            bool isRanked = run.Score > 0;
            bool isBest = isRanked && Rankings.IsBest(question, item.Id, run.Activity, run.Score, run.Seconds);
            long day = question.StartOfDay(run.At);
            bool isBestOfDay = isRanked && Rankings.IsBest(question, item.Id, run.Activity, run.Score, run.Seconds, since: day, until: day + Run.Day);
            gains = LevelRules.Judge(question.Kind, item.Facts, bits, player.Achievements, question.Asked, Tuning.TapRatioLimit, isBest, isBestOfDay);
            run.Save(question, gains.Points);
            question.Reach(item.Id, gains.Bits);
            if (isRanked) place = Rankings.PlaceOf(question, item.Id, run.Activity, player.Id);
        }
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
        question.Answer[Keys.Activity] = question.Asked.Text(Keys.Activity);
        IEnumerable<LevelProgress> progress = ProfileAnswer.AllProgress(question, question.Progress);
        gains.Write(question.Answer, (int)player.Score, (int)player.Currency, (int)player.Tokens, progress);
        question.Answer.Put(Keys.Place, place);
        Models.TellBestScores(question, item);
        if (question.Kind == ServerRequestKind.RangeResult) question.Answer.Put(Keys.Exercises, MostExercises);
        player.Score += gains.Points;
        player.Currency += gains.Points;
        player.Tokens += gains.Tokens;
        player.Achievements = gains.Achievements;
    }

    /// <summary>A second copy of something that counted already, as after an answer that got lost.</summary>
    public static bool HasCounted(Question question)
    {
        const string copies = "SELECT count(*) FROM replayed WHERE account = $1 AND once = $2";
        return question.Database.Number(copies, question.Player.Id, question.Asked.Text(Keys.Once)) > 0;
    }

    /// <summary>What is refused may be tried again, so this comes last.</summary>
    public static void NoteCounted(Question question)
    {
        string once = question.Asked.Text(Keys.Once);
        if (once.Length > 0) question.Database.Do("INSERT INTO replayed VALUES ($1, $2)", question.Player.Id, once);
    }

    /// <param name="Score">0 for runs that enter no ranking.</param>
    /// <param name="At">Unix seconds.</param>
    private readonly record struct Run(int Item, int Activity, int Score, double Seconds, int Hints, int Blocked, int Hasty, long At)
    {
        public const int Day = 24 * 60 * 60;

        public static Run Of(Question question, Item item)
        {
            AskedPairs asked = question.Asked;
            double seconds = asked.Number(Keys.Seconds);
            bool isRange = question.Kind == ServerRequestKind.RangeResult;
            int activity = isRange ? 0 : Math.Max(0, Array.IndexOf(Words.Activities, asked.Text(Keys.Activity)));
            int score = isRange ? Math.Max(0, asked.Int(Keys.Score)) : activity == timedStrip ? LevelRules.ScoreOf(item.Facts, seconds) : 0;
            return new(item.Id, activity, score, seconds, asked.Int(Keys.Hints), asked.Int(Keys.Blocked), asked.Int(Keys.Hasty), TimeOf(question));
        }

        public void Save(Question question, int gained) => question.Database.Do(
            "INSERT INTO run VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10)",
            question.Player.Id, Item, Activity, Score, Seconds, Hints, Blocked, Hasty, gained, At);

        /// <summary>A run that ended without a server tells when; but no later than now.</summary>
        private static long TimeOf(Question question)
        {
            string logged = question.Asked.Text(Keys.Logged);
            if (!DateTimeOffset.TryParseExact(logged, Keys.LoggedFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTimeOffset at)) return question.Now;
            // A clock that was set back can lie before the account.
            return Math.Min(Math.Max(at.ToUnixTimeSeconds(), question.Player.Created), question.Now);
        }
    }
}
