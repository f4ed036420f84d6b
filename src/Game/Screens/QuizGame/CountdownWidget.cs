using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>The quiz's picture: a firearm to name, the score, and the time that is left for as many as possible.</summary>
public sealed class CountdownWidget(WeaponModel item) : UiWidget
{
    private const ControlFlags TimeLook = ControlFlags.Bottom | ControlFlags.Bold | ControlFlags.Title | ControlFlags.Shadow, ScoreLook = TimeLook | ControlFlags.Right;
    private const ControlFlags EndLook = ControlFlags.Bottom | ControlFlags.Centre | ControlFlags.Shadow;

    /// <summary>Of the ground below the upper edge, and how much of the width it is high.</summary>
    private const float GroundTop = 10, GroundHeight = 0.7f;

    /// <summary>Free below the texts, and between them, GUI units.</summary>
    private const int Foot = 10, LineHeight = 30, Margin = 8;

    /// <summary>Seconds over the time that no frame takes: the clock was changed, or the machine slept.</summary>
    private const int LongOver = 3;

    /// <summary>Lit, as most firearms are dark.</summary>
    private readonly ColorGradient ground = new(new Color(0.62f, 0.65f, 0.69f), new Color(0.36f, 0.39f, 0.43f));

    private int shownSeconds = -1, shownAnswers = -1;
    private string time = "", answers = "";

    public WeaponModel Item { get; set; } = item;

    /// <summary>The score as it is shown.</summary>
    public string Caption { get; set; } = "";

    /// <summary>Seconds for the whole quiz.</summary>
    public ProtectedDouble Duration { get; } = new(0);
    private ProtectedDouble StartTime { get; } = new(Util.SecondsSinceClockStart());

    /// <summary>Right answers.</summary>
    public ProtectedInt Counter { get; } = new(0);

    /// <summary>The score.</summary>
    public ProtectedInt Spare { get; } = new(0);

    /// <summary>1 after a wrong answer.</summary>
    public ProtectedInt Stopped { get; } = new(0);

    /// <summary>1 when the time has run out.</summary>
    private ProtectedInt Finished { get; } = new(0);

    public bool IsLost => Stopped.Get() != 0;
    public bool IsOver => IsLost || Finished.Get() != 0;

    public override void Draw()
    {
        Rect rect = OwnerControl.Rect;
        float alpha = OwnerControl.GetColor().A;
        Rect lit = new(rect.X, rect.Y + GroundTop, rect.Width, GroundHeight * rect.Width);
        ground.DrawAlongHeight(lit, Palette.White90.WithAlphaScale(alpha));
        // On cards the firearms stand beside the middle, each elsewhere.
        Vector2 corner = lit.Centre - Item.PictureMiddle * rect.Width;
        Item.DrawCard(selected: false, rect with { X = corner.X, Y = corner.Y }, 1, CardDrawMode.Dimmed, alpha: alpha);
        if (IsLost)
        {
            DrawEnd(rect with { Height = rect.Height - Foot }, alpha);
            return;
        }
        double left = Duration.Get() - (Util.SecondsSinceClockStart() - StartTime.Get());
        if (left < 0 && !RunOut(left)) return;
        left = Math.Max(0, left);

        if ((int)left != shownSeconds) time = Util.FormatDuration(shownSeconds = (int)left);
        if (Counter.Get() != shownAnswers) answers = Util.FormatText(Gui.Translate("quiz_right"), shownAnswers = Counter.Get());
        rect = new(rect.X + Margin, rect.Y, rect.Width - 2 * Margin, rect.Height - Foot);
        Gui.DrawText(rect, time, ColorOf(left).WithAlphaScale(alpha), TimeLook);
        Gui.DrawText(rect, Caption, Palette.White80.WithAlphaScale(alpha), ScoreLook);
        Gui.DrawText(rect with { Height = rect.Height - LineHeight }, answers, Palette.White50.WithAlphaScale(alpha), ScoreLook);
        if (IsOver) DrawEnd(rect with { Height = rect.Height - 2 * LineHeight }, alpha);
    }

    /// <summary>No button says that it leads on.</summary>
    private static void DrawEnd(Rect rect, float alpha) => Gui.DrawText(rect, Gui.Translate("quiz_go_on"), Palette.White80.WithAlphaScale(alpha), EndLook);

    /// <summary>The time is over; false when nothing of the quiz is left to show.</summary>
    private bool RunOut(double left)
    {
        if (Finished.Get() != 0) return true;
        if (left < -LongOver)
        {
            AppController.Instance!.Quiz.OpenNotificationScreen();
            return false;
        }
        Finished.Set(1);
        DevConsole.LogPlain($"The quiz is over, {-left:0.000} s late");
        AppController.Instance!.Quiz.OnCountdownFinished(Counter.Get());
        return true;
    }

    private static Color ColorOf(double left) => left switch
    {
        < 5 => (int)(4 * left) % 2 == 0 ? Palette.Red : Palette.Red60,
        < 10 => Palette.Red80,
        < 20 => Palette.Yellow80,
        _ => Palette.Green80,
    };
}
