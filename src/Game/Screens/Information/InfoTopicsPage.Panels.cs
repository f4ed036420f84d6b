/*
 * Builds the content beside the topic column. SelectMode first removes the controls of the former
 * topic, then calls ShowOffline for a topic that needs an unreachable server, or else
 * ShowTopicPanel. News and votes come from lists that may still be empty: the first visit then
 * sends a request and leaves the panel bare, and the set of asked topics, shared with the rest of
 * the page, keeps a later visit from asking again.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// What stands beside the column, a panel a topic.
public sealed partial class InfoTopicsPage
{
    /// <summary>
    /// BarLine is the strip kept free beside a list for a line of text or for buttons, which are 8
    /// lower than it.
    /// </summary>
    private const int BarLine = 34, ButtonWidth = 160, ListWidth = 600, LinesWidth = 640, RowsInHelp = 10, LeastHelpRow = 42, HelpMark = 64, KeyMark = 170, KeyRow = 27;

    private void ShowTopicPanel(ElementId topic)
    {
        // A topic without a case, such as MoreTopics, adds nothing to the panel.
        switch (topic)
        {
            case ElementId.NewsTopic: ShowNews(); break;
            case ElementId.MilestonesTopic: ShowRecords(AppController.Instance!.News.RecordListB, ServerPaths.Milestones, MessageSubId.MilestonesText, "plans_text"); break;
            case ElementId.SuggestionsTopic: ShowRecords(AppController.Instance!.News.RecordListA, ServerPaths.Suggestions, MessageSubId.SuggestionsText, "wishes_text"); break;
            case ElementId.MessageTopic: ShowLetter(); break;
            case ElementId.HelpTopic: ShowLines(Topics.Help, 544, 0, HelpMark); break;
            case ElementId.KeysTopic: ShowLines(Topics.Keys, 600, KeyRow, KeyMark); break;
            case ElementId.PrivacyTopic: ShowText(Gui.Translate("privacy_text")); break;
            case ElementId.LicencesTopic: ShowText($"{Gui.Translate("licences_text")}<br><br>{Licences.Text}"); break;
            case ElementId.AboutTopic: AddFramedText(Math.Max(2 * ContentWidth / 3, 450), 330, Gui.Translate("about_text")); break;
            case ElementId.CreditsTopic: ShowCredits(); break;
            case ElementId.SupportTopic: ShowSupport(); break;
        }
    }

    private void ShowOffline(ElementId topic)
    {
        // Modes and Captions must run parallel, and the topic must be among the modes: IndexOf
        // gives -1 otherwise, which is no valid index.
        string caption = Gui.Translate(Captions[Array.IndexOf(Modes, topic)]);
        Rect place = AddFramedText(Math.Max(2 * ContentWidth / 3, 450), 100, Util.FormatText(Gui.Translate("topic_offline"), caption), ControlFlags.Centre);
        AppController app = AppController.Instance!;
        const int icon = 85;
        // The icon is left out where it would reach the lower edge. With that edge at 560, a text
        // ending at 454 still gets it (454 + 20 + 85 = 559), one ending at 455 doesn't.
        if (place.Bottom + 20 + icon < HeaderHeight + ContentHeight)
            Gui.CreateSprite(ElementId.Automatic, place.Centre.X - icon / 2, place.Bottom + 20, app.IconGridAtlas, (int)DialogIcon.NoConnection, layer: Layer);
    }

    private void ShowText(string text) => AddFramedText(Math.Max(3 * ContentWidth / 4, 500), Math.Max(5 * ContentHeight / 6, 500), text);

    /// <param name="rowHeight">0 shares out what there is.</param>
    private void ShowLines(TopicLine[] lines, int height, int rowHeight, int markWidth)
    {
        Rect place = AddFrame(Math.Max(3 * ContentWidth / 4, Math.Min(LinesWidth, ContentWidth - 16)), Math.Max(5 * ContentHeight / 6, height));
        // Ten rows share the frame less 24, but none gets lower than 42: a height of 544 gives 52,
        // while 400 would give 37 and so ends at 42.
        if (rowHeight == 0) rowHeight = Math.Max(((int)place.Height - 24) / RowsInHelp, LeastHelpRow);
        Gui.CreateListControl(ElementId.Automatic, (place.X, place.Y + 9, place.Width, place.Height - 18), new TopicList(lines, rowHeight, markWidth), ControlFlags.NaturalRows, Layer);
    }

    private void ShowNews()
    {
        AppController app = AppController.Instance!;
        if (AppController.Instance!.News.NewsEntries.Count == 0)
        {
            // Add returns false if news was already asked for, and then the list really counts as
            // empty. Otherwise the request goes out, and the panel has to be selected again to
            // show what came.
            if (!asked.Add(ElementId.NewsTopic))
            {
                AddFramedText(450, 100, Gui.Translate("news_empty_text"), ControlFlags.Centre);
                return;
            }
            app.PushScreen(ScreenId.LoadingNews);
            app.Server.PostServerRequest(ServerRequestKind.News, (Keys.Language, SettingsModule.UiLanguage.GetString()));
            return;
        }
        Rect place = Column();
        // The list gives up BarLine at the bottom for the account button, even where the check
        // below leaves that button out.
        AppController.Instance!.News.CreateNewsList(place with { Height = place.Height - BarLine }, Layer);
        // Only a platform's player can leave his account: others sign in with it.
        if (app.Profile.HasFullAccount && PlatformServices.Instance == null) return;
        (ElementId id, string caption) = app.Profile.AccountTier switch
        {
            0 => (ElementId.ConnectServices, "news_connect"),
            1 => (ElementId.CheckAccount, "news_check_account"),
            _ => (ElementId.LeaveAccount, "news_leave_account"),
        };
        // Wide enough for the caption plus 20, at least half the column, at most the column less
        // 10. In a column of 600, a caption of 150 gives 300 and one of 400 gives 420.
        int width = Math.Min((int)place.Width - 10, Math.Max((int)place.Width / 2, (int)Gui.MeasureText(ControlFlags.Bold, Gui.Translate(caption)).X + 20));
        Gui.CreateButton(id, (place.X + (place.Width - width) / 2, place.Bottom - BarLine + 6, width, BarLine - 8), caption, layer: Layer).Skin =
            id == ElementId.ConnectServices ? Gui.GreenButtonSkin : Gui.GreyGradientSkin;
    }

    private void ShowRecords(ObjectList list, string path, MessageSubId tag, string explanation)
    {
        AppController app = AppController.Instance!;
        // Topics are marked as asked only while the list is empty, as the second test is skipped
        // otherwise. The mark goes by Topic, the page's current mode, so the mode must be set
        // before this runs. On a second visit a list that is still empty is shown with its
        // EmptyText.
        if (list.Items.Count == 0 && asked.Add(Topic))
        {
            list.EmptyText = "wishes_empty";
            app.PushScreen(ScreenId.LoadingInformation);
            WebRequestQueue.Instance.EnqueueGet(app.MainScreen, app.Server.GetServerBaseUrl() + path, tag);
            return;
        }
        Rect place = Column();
        Gui.CreateRichText(ElementId.Automatic, (place.X + 4, place.Y, place.Width - 8, BarLine + 4), Gui.Translate(explanation), Palette.White75, null, ControlFlags.Shadow, Layer);
        // In a column 500 high the list runs from 42 to 462, between the explanation above, which
        // ends at 38, and the buttons from 472 to 498.
        Gui.CreateListControl(ElementId.Automatic, (place.X, place.Y + BarLine + 8, place.Width, place.Height - 2 * BarLine - 12), list, ControlFlags.NaturalRows, Layer);
        float y = place.Bottom - BarLine + 6;
        if (tag == MessageSubId.MilestonesText)
            Gui.CreateButton(ElementId.ExplainMilestones, (place.X, y, ButtonWidth, BarLine - 8), "votes_explain", layer: Layer).Skin = Gui.GreyGradientSkin;
        Gui.CreateButton(ElementId.SuggestItem, (place.Right - ButtonWidth, y, ButtonWidth, BarLine - 8), "wish_own", layer: Layer).Skin = Gui.GreenButtonSkin;
    }

    private void ShowCredits()
    {
        Gui.CreateWidgetControl(ElementId.Automatic, (ColumnWidth, HeaderHeight, ContentWidth, ContentHeight), new StarfieldWidget(), layer: Layer);
        AddFramedText(Math.Max(2 * ContentWidth / 3, 450), 330, Gui.Translate("credits_text"));
    }

    private void ShowSupport()
    {
        int width = Math.Max(2 * ContentWidth / 3, 500);
        // As in the letter panel, 72 is held back so that the button below the frame fits into the
        // content.
        Rect place = AddFramedText(width, Math.Min(300, ContentHeight - 72), Gui.Translate("support_text"), id: ElementId.FramedPanel);
        Gui.CreateButton(ElementId.ReportFault, (place.X + place.Width / 4, place.Bottom + 8, place.Width / 2, 30), "support_report", layer: Layer).Skin = Gui.GreenButtonSkin;
    }

    /// <summary>For lists, in the middle of the content.</summary>
    private Rect Column()
    {
        // Two thirds of the content but at least 600, and never more than the content less 16:
        // 1200 gives 800, 700 gives 600, 500 gives 484. What is left over is split evenly on both
        // sides.
        int width = Math.Min(ContentWidth - 16, Math.Max(2 * ContentWidth / 3, ListWidth));
        return new(ColumnWidth + (ContentWidth - width) / 2, HeaderHeight + 8, width, ContentHeight - 12);
    }
}
