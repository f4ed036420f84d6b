/*
 * Builds the panel in which the player writes a letter, and prefills it by the chosen form.
 * WriteMessage stores the form and selects the topic, which leads to ShowLetter at once or when
 * the page opens. The two text fields outlive their panel as references, so a rebuilt panel takes
 * over their text.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// A letter to the makers.
public sealed partial class InfoTopicsPage
{
    private const int LetterWidth = 500, LetterHeight = 300, SendHeight = 30;

    /// <summary>
    /// Used up by the first ShowLetter after WriteMessage, then set back to Empty.
    /// </summary>
    private MessageForm form;

    // Kept, so that a page which is built anew shows what was typed.
    private UiControl? subjectField, textField;

    /// <summary>The page opens with the form for letters, begun in these words.</summary>
    public void WriteMessage(MessageForm begun)
    {
        // Form and fields must be set before ShowTopic, which builds the panel at once if the page
        // is open. Fields that still held text would win over the new opening words.
        form = begun;
        (subjectField, textField) = (null, null);
        ShowTopic(ElementId.MessageTopic);
    }

    /// <summary>It has been sent.</summary>
    public void ClearMessage()
    {
        // The fields are emptied, not dropped: an empty text isn't null, so the next build shows
        // blanks instead of opening words.
        subjectField?.SetText("");
        textField?.SetText("");
    }

    private void ShowLetter()
    {
        (string subjectKey, string textKey) = form switch
        {
            MessageForm.Fault => ("letter_fault_subject", "letter_fault_text"),
            MessageForm.Rating => ("letter_rating_subject", "letter_rating_text"),
            MessageForm.Idea => ("letter_idea_subject", "letter_idea_text"),
            MessageForm.DeleteAccount => ("letter_delete_subject", "letter_delete_text"),
            _ => ("", ""),
        };
        if (form is MessageForm.Fault or MessageForm.Rating)
            Util.QueueStat(form == MessageForm.Fault ? UsageStatId.FaultMessage : UsageStatId.RatingMessage);
        // Reset so that a rebuild doesn't count the same message in the statistics again.
        form = MessageForm.Empty;
        string subject = subjectField?.Text ?? (subjectKey.Length > 0 ? Gui.Translate(subjectKey) : "");
        string text = textField?.Text ?? (textKey.Length > 0 ? Gui.Translate(textKey) : "");

        // The 72 leaves room below the frame for the gap of 8 and the send button of 30. A content
        // height of 400 gives 300, one of 340 gives 268.
        int height = Math.Min(Math.Min(ContentHeight - 40, LetterHeight), ContentHeight - 72);
        // Two thirds of the content but at least 500, unless that exceeds the content less 60: 900
        // gives 600, 540 gives 480.
        Rect place = AddFrame(Math.Min(ContentWidth - 60, Math.Max(2 * ContentWidth / 3, LetterWidth)), height);
        float x = place.X + 14, width = place.Width - 28;
        Gui.CreateLabel(ElementId.Automatic, x, place.Y + 8, "letter_subject", Palette.White75, ControlFlags.Shadow, Layer);
        subjectField = Gui.CreateTextField(ElementId.MessageSubject, (x, place.Y + 30, width, 20), subject, Palette.White90, ControlFlags.None, Layer);
        Gui.CreateLabel(ElementId.Automatic, x, place.Y + 60, "letter_text", Palette.White75, ControlFlags.Shadow, Layer);
        // The 96 is the offset of 82 plus a margin of 14 at the bottom.
        textField = Gui.CreateTextField(ElementId.MessageText, (x, place.Y + 82, width, height - 96), text, Palette.White90, ControlFlags.MultiLine, Layer);
        Gui.CreateButton(ElementId.SendMessage, (place.X + place.Width / 4, place.Bottom + 8, place.Width / 2, SendHeight), "letter_send", layer: Layer).Skin = Gui.GreenButtonSkin;
        // With a subject already there, the player can go straight on to the text.
        Gui.Input.SetFocus(subject.Length == 0 ? subjectField : textField);
    }
}
