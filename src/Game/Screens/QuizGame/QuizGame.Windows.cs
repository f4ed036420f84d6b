/*
 * Ties the quiz's screens to clicks, dialog buttons and server answers through tables, and holds
 * the methods that draw them. A click leads to OpenQuiz, a start request and, by way of
 * QuizStarts, to BuildQuizScreen, which creates the quiz if none is held. After the end,
 * ShowQuizResult reads the same Questions object and QuizGain, so both must stay until the next
 * start. The result and wait dialogs share their buttons, and the button numbers in Dialogs must
 * match the order in which QuizButtons returns them.
 */
using System.Globalization;
using static Lockwork.Game.Screens.AnswerRow;
using static Lockwork.Game.Screens.ClickRow;
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Screens;

// The quiz's windows, what their buttons do, and what the server answers.
public sealed partial class QuizGame
{
    private const int QuizWidth = 400, LargestPicture = 256;

    /// <summary>Coins that the last quiz has brought.</summary>
    private int QuizGain { get; set; }

    internal ScreenRow[] Screens =>
    [
        Dialog(ScreenId.QuizOffer, DialogIcon.Quiz) with { Buttons = ["quiz_start_always", "start"], Return = 1, Escape = -1, Green = 1, Values = QuizRules },
        Banner(ScreenId.StartingQuiz),
        Window(ScreenId.Quiz, BuildQuizScreen),
        Banner(ScreenId.SendingQuizResult),
        Dialog(ScreenId.QuizResult, ShowQuizResult),
        Dialog(ScreenId.QuizWait, ShowQuizWait),
        Banner(ScreenId.SkippingQuizWait),
        Notice(ScreenId.QuizLapsed, DialogIcon.Quiz),
        Dialog(ScreenId.QuizRefused, DialogIcon.Quiz) with { Red = 0 },
    ];

    internal ClickRow[] Clicks => [WithServer(On(ElementId.Quiz, OpenQuiz))];

    /// <summary>
    /// In the offer, going back comes before StartRefillRequest, because that pushes the
    /// StartingQuiz banner, which a later step back would take away.
    /// </summary>
    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.QuizOffer,
            (0, [Do(_ => Util.SetInt(QuizAtOnceKey, 1)), Way.Back, Do(StartRefillRequest)]),
            (1, [Way.Back, Do(StartRefillRequest)])),
        new(ScreenId.QuizResult, (1, [Way.Back, .. SkipQuizWait])),
        new(ScreenId.QuizWait, (0, [Count(UsageStatId.QuizWait), Way.Back]), (1, [Count(UsageStatId.QuizWait), Way.Back, .. SkipQuizWait])),
    ];

    /// <summary>
    /// The banner goes up first, then the request leaves; QuizWaitSkipped takes the answer and asks
    /// for the next quiz at once.
    /// </summary>
    private Way[] SkipQuizWait => [Way.Push(ScreenId.SkippingQuizWait), Ask(ServerRequestKind.SkipQuizWait)];

    /// <summary>
    /// QuizEnded pops its banner itself, so its row goes without BackThen.
    /// </summary>
    internal AnswerRow[] Answers =>
    [
        On(ServerRequestKind.SecondsUntilRefill, RefillTimeArrived),
        BackThen(On(ServerRequestKind.StartQuiz, QuizStarts)),
        On(ServerRequestKind.QuizResult, QuizEnded),
        BackThen(OnSuccess(ServerRequestKind.SkipQuizWait, QuizWaitSkipped)),
    ];

    private void BuildQuizScreen()
    {
        // Only a missing quiz is started here; a rebuild in the middle of one keeps its picture,
        // score and time. StartQuiz fails when no item qualifies, and the window is then left for
        // a message.
        if (Questions == null && !StartQuiz())
        {
            app.Back();
            app.PushScreen(ScreenId.RangeRefused, Gui.Translate("quiz_empty"));
            return;
        }
        if (!Gui.OpenDialogFrame(-1, -1, "quiz_title", [.. Enumerable.Range(0, ButtonCount).Select(i => UiManager.Finished(i.ToString(CultureInfo.InvariantCulture)))],
                ControlFlags.None, LayerId.Quiz, QuizWidth, twoColumns: true)) return;
        int side = Math.Min(LargestPicture, ScreenRenderer.ScreenHeight - 3 * Gui.Dialog.ButtonHeight);
        // The position counts from inside the dialog's margin, so that is taken off: a side of 200
        // and a margin of 12 give 400 / 2 - 100 - 12 = 88.
        Gui.CreateWidgetControl(ElementId.Automatic, ((QuizWidth - side) / 2 - Gui.Dialog.MarginX, 0, side, side), Questions!, layer: LayerId.Quiz);
        Gui.CloseDialogFrame();
        // The map shows the same pictures, with their names.
        Gui.HideCoveredControls(always: true);
        // Needs the six buttons to exist, since it finds them by number in the current layer and
        // passes over one that isn't there.
        SetQuizCaptions();
        // Newly built buttons have lost the colours set when they were pressed. QuizChoice also
        // holds right answers, so it is marked red only in a lost quiz.
        if (Questions!.IsLost) Gui.ControlOfCurrentLayer(QuizChoice)?.Skin = Gui.RedButtonSkin;
        // Holds for a quiz that ran out of time as well as a lost one.
        if (Questions.IsOver) RevealCorrectChoice();
    }

    private void SetQuizCaptions()
    {
        for (int i = 0; i < ButtonCount; i++) Gui.ControlOfCurrentLayer(i)?.SetText(QuizCaptions[i]);
    }

    /// <summary>
    /// Whole hours: 90 minutes become 1.
    /// </summary>
    private object?[] QuizRules() => [QuizPointsPerAnswer.Get(), (int)Duration, RefillMinutes.Get() / 60, Tuning.MostQuizReward];

    private void ShowQuizResult(ScreenRow row)
    {
        // A lost quiz gets its own text, without count or gain.
        bool lost = Questions?.IsLost == true;
        string text = lost ? Gui.Translate("quiz_lost") : Util.FormatText(Gui.Translate(row.TextKey), Questions?.Counter.Get() ?? 0, QuizGain);
        ShowQuizDialog(row, text);
    }

    /// <summary>
    /// The wait may end while the dialog is open or being built, and a negative rest is shown as 0.
    /// </summary>
    private void ShowQuizWait(ScreenRow row) =>
        ShowQuizDialog(row, Util.FormatText(Gui.Translate(row.TextKey), Util.FormatDuration(Math.Max(0, (int)SecondsUntilRefill()))));

    /// <summary>With the way to end the wait for new questions, and what it costs.</summary>
    private void ShowQuizDialog(ScreenRow row, string text)
    {
        string[] buttons = QuizButtons(ref text);
        // The last button is the green one: "ok" when it stands alone, otherwise the one with the
        // price.
        int last = buttons.Length - 1;
        Gui.ShowSpriteDialog(last, 0, row.TitleKey, UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Quiz, buttons, green: last);
    }

    private string[] QuizButtons(ref string text)
    {
        // Zero or less means that the player can pay; having more than the price gives a negative
        // number, which is never shown.
        int missing = app.Profile.ExtraC - app.Profile.ThirdCounter;
        text += "\n" + (missing > 0 ? Util.FormatText(Gui.Translate("quiz_skip_missing"), Util.FormatInt(missing)) : Gui.Translate("quiz_skip"));
        // The price button has number 1, for which Dialogs holds SkipQuizWait; with "ok" alone,
        // that way can't be chosen.
        return missing > 0 ? ["ok"] : ["ok", UiManager.Finished(Util.FormatText(Gui.Translate("quiz_skip_price"), Util.FormatInt(app.Profile.ExtraC)))];
    }
}
