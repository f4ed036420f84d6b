using System.Globalization;

namespace Lockwork.Game.App;

// The quiz: which firearm is in the picture? Six names to choose from, and as many pictures as the time allows.
public partial class AppController
{
    private const int QuizButtonCount = 6;

    /// <summary>Seconds for a whole quiz.</summary>
    private const double QuizTime = 90;

    /// <summary>What the score begins with; null when the server has no quiz.</summary>
    public int? QuizCounterA { get; set; }
    public ProtectedInt QuizPointsPerAnswer { get; } = new(0);

    /// <summary>The running quiz, or the last one.</summary>
    public CountdownWidget? Quiz { get; private set; }

    /// <summary>The items that may still be asked for.</summary>
    public List<WeaponModel> QuizCandidates { get; } = [];

    /// <summary>Of the six buttons.</summary>
    public string[] QuizCaptions { get; } = new string[QuizButtonCount];

    /// <summary>The right one of the six buttons.</summary>
    public int QuizAnswerIndex { get; private set; }

    /// <summary>The one that was pressed last.</summary>
    public int QuizChoice { get; private set; }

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
        Quiz = new CountdownWidget(QuizCandidates[0]);
        Quiz.Duration.Set(QuizTime);
        AddQuizScore(QuizCounterA ?? 0);
        DrawQuizQuestion();
        return true;
    }

    /// <summary>Only among items of one section are the answers hard enough, and only many of them give six.</summary>
    private void FillQuizCandidates()
    {
        foreach (WeaponModel item in AllItems)
            if (!item.IsUnavailable && item.Sections is [{ Count: >= QuizButtonCount } section, ..] && section.Key.Contains(ItemKeys.BrowsableGroup)) QuizCandidates.Add(item);
    }

    /// <summary>Another picture, and six names for it. When all were asked, they come again.</summary>
    public void DrawQuizQuestion()
    {
        if (QuizCandidates.Count == 0) FillQuizCandidates();
        WeaponModel right = TakeRandom(QuizCandidates);
        List<WeaponModel> others = [.. right.Sections[0].Items];
        others.Remove(right);
        QuizAnswerIndex = Util.RandomInt() % QuizButtonCount;
        QuizCaptions[QuizAnswerIndex] = right.Caption;
        for (int i = 1; i < QuizButtonCount; i++) QuizCaptions[(QuizAnswerIndex + i) % QuizButtonCount] = TakeRandom(others).Caption;
        Quiz!.Item = right;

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
            TakeQuizAnswer(element - UiManager.Instance.ElementBase);
        }
        catch (Exception e)
        {
            ReportError(3227, e.ToString());
        }
    }

    private void TakeQuizAnswer(int choice)
    {
        UiManager gui = UiManager.Instance;
        if (Quiz is not { } quiz || choice is < 0 or >= QuizButtonCount) return;
        if (quiz.IsOver)
        {
            gui.PlayClickSound();
            if (RefillResult >= 0) ShowRefillResult();
            // The server couldn't be reached the first time.
            else OnCountdownFinished(quiz.IsLost ? 0 : quiz.Counter.Get());
            return;
        }
        QuizChoice = choice;
        if (choice == QuizAnswerIndex)
        {
            gui.PlayUiSound(SoundNames.Success);
            quiz.Counter.Set(quiz.Counter.Get() + 1);
            AddQuizScore(QuizPointsPerAnswer.Get());
            DrawQuizQuestion();
            SetQuizCaptions();
            return;
        }
        gui.PlayUiSound(SoundNames.Failure);
        quiz.Stopped.Set(1);
        gui.ControlOfCurrentLayer(choice)?.Skin = gui.RedButtonSkin;
        OnCountdownFinished(0);
    }

    private void AddQuizScore(int points)
    {
        Quiz!.Spare.Set(Quiz.Spare.Get() + points);
        Quiz.Caption = Util.FormatPositive(Quiz.Spare.Get());
    }

    /// <summary>Has the server count what was reached; once a quiz.</summary>
    public void OnCountdownFinished(int rightAnswers)
    {
        if (RefillResult >= 0) return;
        PushScreen(ScreenId.SendingQuizResult);
        PostServerRequest(ServerRequestKind.QuizResult, [Keys.Stamp, Keys.Right], [OpenItemStamp.Get(), rightAnswers.ToString(CultureInfo.InvariantCulture)]);
    }
}
