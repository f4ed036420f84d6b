/*
 * Binds the buttons of the topics page to their actions; the rows join the shared click table that
 * HandleControl looks up. A letter is checked for a subject and a text, then a waiting screen goes
 * up and the request is posted.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.App;

// Clicks on the page of topics: wishes, letters to the makers, and the account.
public partial class AppController
{
    private ClickRow[] informationClicks =>
    [
        Push(ElementId.ExplainMilestones, ScreenId.MilestonesExplained),
        Push(ElementId.SuggestItem, ScreenId.SuggestItem),
        On(ElementId.SendMessage, SendMessage),
        Push(ElementId.ResetProfile, ScreenId.ConfirmReset),
        On(ElementId.CheckAccount, Account.CheckAccount),
        Push(ElementId.LeaveAccount, ScreenId.ConfirmLeaveAccount),
        On(ElementId.MoreTopics, _ => InfoTopicsPage.Instance.ShowExtraTopics()),
        On(ElementId.ReportFault, _ => InfoTopicsPage.Instance.WriteMessage(MessageForm.Fault)),
    ];

    private void SendMessage()
    {
        string subject = Gui.GetControlText(ElementId.MessageSubject), text = Gui.GetControlText(ElementId.MessageText);
        // Only the length counts: a subject of one space passes, an empty one opens the notice and
        // nothing is sent.
        if (subject.Length == 0 || text.Length == 0)
        {
            PushScreen(ScreenId.MessageIncomplete);
            return;
        }
        Gui.Input.SetFocus(null);
        PushScreen(ScreenId.SendingMessage);
        Server.PostServerRequest(ServerRequestKind.Message, [Keys.Title, Keys.Text], [subject, text]);
    }
}
