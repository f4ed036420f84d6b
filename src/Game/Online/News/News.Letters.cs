namespace Lockwork.Game.Online;

// What players write to the makers.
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
}
