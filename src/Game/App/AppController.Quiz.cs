namespace Lockwork.Game.App;

// Which firearm is in the picture?
public partial class AppController
{
    /// <summary>What the score begins with; null when the server has no quiz.</summary>
    public int? QuizCounterA { get; set; }

    // What the last quiz has earned.
    public int QuizValueA { get; set; }
    public int QuizValueB { get; set; }
    public int QuizValueC { get; set; }
    public int QuizRate { get; set; }
    public float QuizFactor { get; set; }
    public bool QuizBonusOn { get; set; }

    /// <summary>Of the six buttons.</summary>
    public string[] QuizCaptions { get; } = new string[6];

    /// <summary>The right one of the six buttons.</summary>
    public int QuizAnswerIndex { get; private set; }

    /// <summary>One of the six buttons was pressed.</summary>
    public void AnswerQuiz(ElementId element) { }

    public void DrawQuizQuestion() { }
    public void SetQuizCaptions() { }
}
