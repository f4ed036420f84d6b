namespace Lockwork.Server;

/// <summary>The quiz: every four hours the player names the firearms on some pictures.</summary>
internal static class Quiz
{
    /// <summary>What ending the wait costs: as much as a quiz brings at most. Nobody grows rich by it, and who knows his firearms loses nothing.</summary>
    public const int Price = Tuning.MostQuizReward;

    private const int Minutes = 4 * 60, PointsForAnswer = 10;

    /// <summary>So many must share a section, or there are no six answers to choose from.</summary>
    private const int SmallestSection = 6;

    /// <summary>Nobody names a firearm faster, in seconds.</summary>
    private const int QuickestAnswer = 1;

    private static readonly (int Answers, AchievementKind Kind)[] rewards =
        [(10, AchievementKind.TenAnswers), (20, AchievementKind.TwentyAnswers), (50, AchievementKind.FiftyAnswers)];

    /// <summary>Absent while there are too few items to ask about: then the game shows no quiz.</summary>
    public static void Tell(Question question)
    {
        var sections = question.Catalogue.Firearms.Where(static item => item.Section.Length > 0).GroupBy(static item => item.Section);
        if (!sections.Any(static section => section.Count() >= SmallestSection)) return;
        question.Answer[Keys.Quiz] = $"0,{Pairs.Text(PointsForAnswer)},{Pairs.Text(Minutes)}";
        TellWait(question);
    }

    /// <summary>A question that comes again, because its answer got lost, gets the same quiz.</summary>
    public static void Start(Question question)
    {
        Account player = question.Player;
        if (!Results.HasCounted(question))
        {
            if (Waits(question))
            {
                question.Refuse(Sentence.QuizWaits);
                return;
            }
            player.QuizAt = question.Now;
            Results.NoteCounted(question);
        }
        question.Done();
        question.Answer[Keys.Stamp] = StampOf(question);
    }

    /// <summary>Each quiz counts once, and nobody answers faster than he can read.</summary>
    public static void Finish(Question question)
    {
        Account player = question.Player;
        string stamp = StampOf(question);
        if (player.QuizAt == 0 || question.Asked.Text(Keys.Stamp) != stamp)
        {
            question.Refuse(Sentence.OldQuiz, code: 1);
            question.Answer[Keys.Texts] = Sentence.OldQuiz.In(question.Language);
            TellWait(question);
            return;
        }
        bool counts = question.Database.Do("INSERT OR IGNORE INTO replayed VALUES ($1, $2)", player.Id, stamp) > 0;
        long right = Math.Clamp(question.Asked.Int(Keys.Right), 0, Math.Max(0, (question.Now - player.QuizAt) / QuickestAnswer));
        long points = Math.Min(right * PointsForAnswer, Tuning.MostQuizReward);
        if (counts) player.Currency += points;
        question.Done();
        if (counts)
            foreach ((int answers, AchievementKind kind) in rewards)
                if (right >= answers) Achievements.Earn(question, kind);
        ProfileAnswer.WriteNumbers(question, player);
        question.Answer.Put(Keys.Gained, points);
        question.Answer.Put(Keys.QuizPrice, Price);
        Tell(question);
        TellWait(question);
    }

    /// <summary>Costs nothing when there is no wait, as when the question comes again because its answer got lost.</summary>
    public static void SkipWait(Question question)
    {
        if (Waits(question))
        {
            if (question.Player.Currency < Price)
            {
                question.Refuse(Sentence.TooDear);
                return;
            }
            question.Player.Currency -= Price;
            question.Player.QuizAt = 0;
        }
        question.Done();
        question.Answer.Put(Keys.Currency, question.Player.Currency);
        TellWait(question);
    }

    public static void TellRefill(Question question)
    {
        question.Done();
        TellWait(question);
    }

    /// <summary>Not for a quiz that is still to come: then the clock was set back.</summary>
    private static bool Waits(Question question) => question.Now - question.Player.QuizAt is >= 0 and < Minutes * 60;

    /// <summary>The wait is over once this exceeds the minutes between two quizzes.</summary>
    private static void TellWait(Question question) =>
        question.Answer.Put(Keys.Refill, Waits(question) ? question.Now - question.Player.QuizAt : Minutes * 60 + 1);

    /// <summary>Of the quiz that runs; it needn't be kept.</summary>
    private static string StampOf(Question question) =>
        Util.Md5Hex($"{question.Services.Database.Keys.SigningText} quiz {Pairs.Text(question.Player.Id)} {Pairs.Text(question.Player.QuizAt)}");
}
