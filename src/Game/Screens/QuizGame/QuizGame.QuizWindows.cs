/*
 * Builds the window of the running quiz and the dialogs for its result and for the wait.
 * BuildQuizScreen starts a quiz if none is held, then places the picture and six buttons, whose
 * captions come last. Both dialogs end in ShowQuizDialog, where QuizButtons adds the line about
 * skipping and decides whether a button for it is offered.
 */
using System.Globalization;

namespace Lockwork.Game.Screens;

// The quiz's window, and what is told before and after it.
public sealed partial class QuizGame
{
    private const int QuizWidth = 400, LargestPicture = 256;

    /// <summary>Points that the last quiz has brought.</summary>
    private int QuizGain { get; set; }

    private void BuildQuizScreen()
    {
        // A quiz that is held is kept, so building the window again restarts neither its questions
        // nor its time.
        if (Questions == null && !StartQuiz())
        {
            app.Back();
            app.PushScreen(ScreenId.RangeRefused, UiManager.Instance.Translate("quiz_empty"));
            return;
        }
        UiManager gui = UiManager.Instance;
        // The numbers 0 to 5 are only placeholders until SetQuizCaptions writes the names over
        // them.
        if (!gui.OpenDialogFrame(-1, -1, "quiz_title", [.. Enumerable.Range(0, ButtonCount).Select(i => UiManager.Finished(i.ToString(CultureInfo.InvariantCulture)))],
                ControlFlags.None, LayerId.Quiz, QuizWidth, twoColumns: true)) return;
        // Keeps three button heights free. With a screen height of 320 and buttons of 40, the side
        // is 200 and the picture begins at (400 - 200) / 2 = 100.
        int side = Math.Min(LargestPicture, ScreenRenderer.ScreenHeight - 3 * gui.Dialog.ButtonHeight);
        gui.CreateWidgetControl(ElementId.Automatic, ((QuizWidth - side) / 2, 0, side, side), Questions!, layer: LayerId.Quiz);
        gui.CloseDialogFrame();
        SetQuizCaptions();
        if (!Questions!.IsLost) return;
        gui.ControlOfCurrentLayer(QuizChoice)?.Skin = gui.RedButtonSkin;
        gui.ControlOfCurrentLayer(QuizAnswerIndex)?.Skin = gui.GreenButtonSkin;
    }

    private void SetQuizCaptions()
    {
        for (int i = 0; i < ButtonCount; i++) UiManager.Instance.ControlOfCurrentLayer(i)?.SetText(QuizCaptions[i]);
    }

    /// <summary>
    /// The division drops the rest: 150 minutes are given as 2 hours.
    /// </summary>
    private object?[] QuizRules() => [QuizPointsPerAnswer.Get(), (int)Duration, RefillMinutes.Get() / 60, Tuning.MostQuizReward];

    private void ShowQuizResult(ScreenRow row)
    {
        // Without a quiz this is false, and the text then tells of 0 right answers.
        bool lost = Questions?.IsLost == true;
        string text = lost ? UiManager.Instance.Translate("quiz_lost") : Util.FormatText(UiManager.Instance.Translate(row.TextKey), Questions?.Counter.Get() ?? 0, QuizGain);
        ShowQuizDialog(row, text);
    }

    private void ShowQuizWait(ScreenRow row) =>
        ShowQuizDialog(row, Util.FormatText(UiManager.Instance.Translate(row.TextKey), Util.FormatDuration(Math.Max(0, (int)SecondsUntilRefill()))));

    /// <summary>With the way to end the wait for new questions, and what it costs.</summary>
    private void ShowQuizDialog(ScreenRow row, string text)
    {
        // Must come before the text is used, as QuizButtons appends to it through the reference.
        string[] buttons = QuizButtons(ref text);
        UiManager.Instance.ShowSpriteDialog(buttons.Length - 1, 0, row.TitleKey, UiManager.Finished(text), app.IconGridAtlas, (int)DialogIcon.Quiz, buttons, green: buttons.Length - 1);
    }

    private string[] QuizButtons(ref string text)
    {
        UiManager gui = UiManager.Instance;
        // Price less what the player has. With 50 and 30, 20 are missing and only "ok" is offered;
        // with 50 and 50, nothing is missing and the second button appears.
        int missing = app.Profile.ExtraC - app.Profile.ThirdCounter;
        text += "\n" + (missing > 0 ? Util.FormatText(gui.Translate("quiz_skip_missing"), Util.FormatInt(missing)) : gui.Translate("quiz_skip"));
        return missing > 0 ? ["ok"] : ["ok", UiManager.Finished(Util.FormatText(gui.Translate("quiz_skip_price"), Util.FormatInt(app.Profile.ExtraC)))];
    }
}
