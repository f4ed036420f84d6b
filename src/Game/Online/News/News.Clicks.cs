/*
 * Ties clicks on news, wish and message controls to their actions: some push a dialog straight
 * away, others run a method. A letter goes from SendMessage to the server, and MessageTaken closes
 * the sending screen when the answer comes.
 */
using static Lockwork.Game.Screens.ClickRow;

namespace Lockwork.Game.Online;

public sealed partial class News
{
    /// <summary>
    /// A rating mark's id becomes an index from 0, so FirstRatingMark + 2 passes 2, the numbering
    /// that FiveMarkIndicator uses.
    /// </summary>
    internal ClickRow[] Clicks =>
    [
        WithServer(On(ElementId.Feed, OpenFeed)),
        On(ElementId.OpenAnnouncedItem, OpenAnnouncedItem),
        On(ElementId.BlinkItemCards, StartCardBlink),
        Push(ElementId.ExplainMilestones, ScreenId.MilestonesExplained),
        Each(ElementId.MilestoneForPoints, ElementId.Milestone1000, ClaimMilestone),
        Each(ElementId.FirstRatingMark, ElementId.LastRatingMark, id => MarkRating(id - ElementId.FirstRatingMark)),
        On(ElementId.PopupLink, ShowNextTip),
        Push(ElementId.SuggestItem, ScreenId.SuggestItem),
        On(ElementId.SendMessage, SendMessage),
        On(ElementId.ReportFault, () => InfoTopicsPage.Instance.WriteMessage(MessageForm.Fault)),
        On(ElementId.MoreTopics, () => InfoTopicsPage.Instance.ShowExtraTopics()),
    ];

    /// <summary>A letter to the makers.</summary>
    private void SendMessage()
    {
        string subject = Gui.GetControlText(ElementId.MessageSubject), text = Gui.GetControlText(ElementId.MessageText);
        // Both parts are required, but just their length is tested: a single space passes.
        if (subject.Length == 0 || text.Length == 0)
        {
            app.PushScreen(ScreenId.MessageIncomplete);
            return;
        }
        Gui.Input.SetFocus(null);
        app.PushScreen(ScreenId.SendingMessage);
        app.Server.PostServerRequest(ServerRequestKind.Message, [Keys.Title, Keys.Text], [subject, text]);
    }
}
