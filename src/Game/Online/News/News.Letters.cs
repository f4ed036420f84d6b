namespace Lockwork.Game.Online;

// What players tell the makers: letters, wishes, and votes on the plans.
public sealed partial class News
{
    /// <summary>Opens the form for letters, with a few words in it.</summary>
    internal Way WriteToUs(MessageForm form) => Way.Do(app =>
    {
        InfoTopicsPage.Instance.WriteMessage(form);
        app.PushScreenWithTransition(ScreenId.Information);
    });

    private void SendMessage()
    {
        string subject = Gui.GetControlText(ElementId.MessageSubject), text = Gui.GetControlText(ElementId.MessageText);
        if (subject.Length == 0 || text.Length == 0)
        {
            app.PushScreen(ScreenId.MessageIncomplete);
            return;
        }
        Gui.Input.SetFocus(null);
        app.PushScreen(ScreenId.SendingMessage);
        app.Server.PostServerRequest(ServerRequestKind.Message, (Keys.Title, subject), (Keys.Text, text));
    }

    private void MessageTaken(KeyValueArg answer)
    {
        app.PopScreen();
        if (answer.GetInt(Keys.Result) == AnswerCode.Done) app.PushScreen(ScreenId.MessageSent);
    }

    /// <summary>A firearm that the player would like to see.</summary>
    private void SendSuggestion()
    {
        (string text, bool flag) = MainDialogs.TakeSuggestion();
        if (text.Length == 0) app.PushScreen(ScreenId.SuggestItem);
        else if (app.Profile.ThirdCounter < GameDefs.SuggestionPrice) app.PushScreen(ScreenId.CantAfford, "too_little_for_wish");
        else
        {
            app.PushScreen(ScreenId.SendingSuggestion);
            app.Server.PostServerRequest(ServerRequestKind.SuggestItem, (Keys.Text, text), (Keys.Flag, AppController.YesIf(flag)), (Keys.Once, Results.NewOnce()));
        }
    }

    private void WishTaken(KeyValueArg answer)
    {
        app.Players.TakeCounters(answer);
        app.PushScreen(ScreenId.SuggestionTaken);
    }

    private void ClaimMilestone(ElementId button)
    {
        if (!MainDialogs.ClaimMilestone(button)) app.PushScreen(ScreenId.CantAfford, "too_little_for_vote");
    }
}
