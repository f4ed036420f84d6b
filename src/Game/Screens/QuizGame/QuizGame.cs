using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

/// <summary>The quiz, and the wait until the next one.</summary>
public sealed partial class QuizGame(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    private const int ButtonCount = 6;

    /// <summary>1: the quiz begins without a question first.</summary>
    private const string QuizAtOnceKey = "quiz_at_once";

    /// <summary>Seconds for a whole quiz.</summary>
    private const double Duration = 90;

    /// <summary>Seconds in which nobody has read what is new: the second half of a double click isn't meant for it.</summary>
    private const double LeastReading = 0.4;

    /// <summary>What the score begins with; null when the server has no quiz.</summary>
    public int? QuizCounterA { get; private set; }

    /// <summary>Coins.</summary>
    private ProtectedInt QuizPointsPerAnswer { get; } = new(0);

    /// <summary>The running quiz, or the last one.</summary>
    public CountdownWidget? Questions { get; private set; }

    /// <summary>The items that may still be asked for.</summary>
    private List<WeaponModel> QuizCandidates { get; } = [];

    /// <summary>Of the six buttons.</summary>
    private string[] QuizCaptions { get; } = new string[ButtonCount];

    /// <summary>The right one of the six buttons.</summary>
    public int QuizAnswerIndex { get; private set; }

    /// <summary>The one that was pressed last.</summary>
    private int QuizChoice { get; set; }

    /// <summary>When the question came, or the end.</summary>
    private double changedAt;

    /// <summary>Takes the rules from a server's answer: the first score, the points for an answer, and the minutes between two quizzes.</summary>
    public void TakeQuizRules(KeyValueArg answer)
    {
        QuizCounterA = null;
        if (answer.GetString(Keys.Quiz).Split(',') is not [var score, var points, var minutes]) return;
        QuizCounterA = Util.ParseInt(score);
        QuizPointsPerAnswer.Set(Util.ParseInt(points));
        RefillMinutes.Set(Util.ParseInt(minutes));
    }

    /// <summary>False when there is nothing to ask about.</summary>
    private bool StartQuiz()
    {
        QuizCandidates.Clear();
        FillQuizCandidates();
        if (QuizCandidates.Count == 0) return false;
        Questions = new CountdownWidget(QuizCandidates[0]);
        Questions.Duration.Set(Duration);
        AddQuizScore(QuizCounterA ?? 0);
        DrawQuizQuestion();
        return true;
    }

    /// <summary>Only among items of one section are the answers hard enough, and only many of them give six.</summary>
    private void FillQuizCandidates()
    {
        foreach (WeaponModel item in app.Items.AllItems)
            if (!item.IsUnavailable && item.Sections is [{ Count: >= ButtonCount } section, ..]
                && section.Key.Contains(ItemKeys.BrowsableGroup)) QuizCandidates.Add(item);
    }

    /// <summary>Another picture, and six names for it. When all were asked, they come again.</summary>
    private void DrawQuizQuestion()
    {
        if (QuizCandidates.Count == 0) FillQuizCandidates();
        WeaponModel right = TakeRandom(QuizCandidates);
        List<WeaponModel> others = [.. right.Sections[0].Items];
        others.Remove(right);
        QuizAnswerIndex = Util.RandomInt() % ButtonCount;
        QuizCaptions[QuizAnswerIndex] = right.Caption;
        for (int i = 1; i < ButtonCount; i++) QuizCaptions[(QuizAnswerIndex + i) % ButtonCount] = TakeRandom(others).Caption;
        Questions!.Item = right;
        changedAt = Host.Clock.Time;

        static WeaponModel TakeRandom(List<WeaponModel> items)
        {
            int index = Util.RandomBelow(items.Count);
            WeaponModel item = items[index];
            items.RemoveAt(index);
            return item;
        }
    }

    /// <summary>One of the six buttons was pressed.</summary>
    public void AnswerQuiz(ElementId element)
    {
        try
        {
            TakeQuizAnswer(element - Gui.ElementBase);
        }
        catch (Exception e)
        {
            app.ReportError(3227, e.ToString());
        }
    }

    private void TakeQuizAnswer(int choice)
    {
        if (Questions is not { } quiz || choice is < 0 or >= ButtonCount || Host.Clock.Time - changedAt < LeastReading) return;
        if (quiz.IsOver)
        {
            GoOn();
            return;
        }
        QuizChoice = choice;
        if (choice == QuizAnswerIndex)
        {
            Gui.Sounds.PlayUiSound(SoundNames.Success);
            quiz.Counter.Set(quiz.Counter.Get() + 1);
            AddQuizScore(QuizPointsPerAnswer.Get());
            DrawQuizQuestion();
            SetQuizCaptions();
            return;
        }
        Gui.Sounds.PlayUiSound(SoundNames.Failure);
        quiz.Stopped.Set(1);
        Gui.ControlOfCurrentLayer(choice)?.Skin = Gui.RedButtonSkin;
        OnCountdownFinished(0);
    }

    /// <summary>From a quiz that is over to what it has brought; a running one isn't left by a key.</summary>
    public void GoOn()
    {
        if (Questions is not { IsOver: true } quiz) return;
        Gui.Sounds.PlayClickSound();
        if (RefillResult >= 0) ShowRefillResult();
        // The server couldn't be reached the first time.
        else OnCountdownFinished(quiz.IsLost ? 0 : quiz.Counter.Get());
    }

    private void AddQuizScore(int points)
    {
        Questions!.Spare.Set(Questions.Spare.Get() + points);
        Questions.Caption = Util.FormatText(Gui.Translate("quiz_coins"), Math.Min(Questions.Spare.Get(), Tuning.MostQuizReward));
    }

    private void OpenQuiz()
    {
        if (SecondsUntilRefill() >= 0) app.PushScreen(ScreenId.QuizWait);
        else if (Util.GetInt(QuizAtOnceKey) == 1) StartRefillRequest();
        else app.PushScreen(ScreenId.QuizOffer);
    }

    /// <summary>The right one of the quiz's six buttons turns green.</summary>
    public void RevealCorrectChoice() => Gui.ControlOfCurrentLayer(QuizAnswerIndex)?.Skin = Gui.GreenButtonSkin;
}
