/*
 * Takes in answers that change points, coins or tokens and tells the player what has changed. The
 * handlers read the old values, let TakeCounters store the new ones, and form a text from both.
 * That text waits in NoticeText or SpriteDialogText until the pushed screen's row draws it, so it
 * must be set before the push. A checked reward shows a passing notice instead.
 */
namespace Lockwork.Game.Online;

// Rewards, and the notices that tell of them.
public sealed partial class Players
{
    private void RewardClaimed(KeyValueArg answer)
    {
        // Read before TakeCounters overwrites them. Going from 100 to 150 points, the text gets
        // 100, 150 and 50.
        int points = app.Profile.Points, tokens = app.Profile.SecondCounter;
        Gui.RemoveControlTree(ElementId.RewardTasks);
        TakeNames(answer);
        TakeCounters(answer);
        app.Bars.BuildHeaderBar();
        NoticeText = Util.FormatText(Gui.Translate("reward_claimed_values"), points, app.Profile.Points, app.Profile.Points - points,
            tokens, app.Profile.SecondCounter, app.Profile.SecondCounter - tokens);
        app.PushScreen(ScreenId.RewardClaimed);
    }

    private void ValuesChanged(KeyValueArg answer)
    {
        int currency = app.Profile.ThirdCounter, tokens = app.Profile.SecondCounter;
        TakeCounters(answer);
        SpriteDialogText = Util.FormatText(Gui.Translate("values_changed_text"), currency, app.Profile.ThirdCounter, app.Profile.ThirdCounter - currency,
            tokens, app.Profile.SecondCounter, app.Profile.SecondCounter - tokens);
        app.PushScreen(ScreenId.ValuesChanged);
    }

    private void RewardChecked(KeyValueArg answer)
    {
        // The row for this answer is On, not OnSuccess, so the result is tested here.
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        int before = app.Profile.ThirdCounter;
        TakeCounters(answer);
        int gain = app.Profile.ThirdCounter - before;
        // Only a gain is announced, but the refresh below is asked for either way.
        if (gain > 0) AppController.ShowNotice(LayerId.PointsToast, Util.FormatText(Gui.Translate("reward_toast"), gain, before, app.Profile.ThirdCounter));
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>Three texts of a dialog whose reward only a server can give.</summary>
    public void SendDialogValues(string first, string second, string value)
    {
        // The waiting screen goes up before the request is sent; the BackThen of the answer's row
        // takes it down again.
        app.PushScreen(ScreenId.SendingValues);
        app.Server.PostServerRequest(ServerRequestKind.DialogValues, (Keys.First, first), (Keys.Second, second), (Keys.Value, value));
    }

    /// <summary>What the next notice says, in the server's words.</summary>
    private string NoticeText { get; set; } = "";

    /// <summary>How coins and tokens have changed.</summary>
    private string SpriteDialogText { get; set; } = "";

    private void ShowNoticeText(KeyValueArg answer, ScreenId screen)
    {
        // Without a text of its own, the answer is shown by the last answer's text.
        NoticeText = answer.GetString(Keys.Text, app.LastAnswerText);
        app.PushScreen(screen);
    }

    /// <summary>
    /// NoticeText can hold the server's words, so it is escaped and any markup in it shows as plain
    /// characters.
    /// </summary>
    private void ShowNoticeDialog(ScreenRow row) =>
        Gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(UiManager.EscapeRichText(NoticeText)),
            app.IconGridAtlas, (int)row.Icon!, row.Buttons, row.Green, row.Red);

    /// <summary>
    /// This text consists of a translated pattern and numbers, so it isn't escaped and markup in
    /// the pattern keeps its effect.
    /// </summary>
    private void ShowValuesChanged(ScreenRow row) =>
        Gui.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(SpriteDialogText),
            app.IconGridAtlas, (int)row.Icon!, row.Buttons, row.Green, row.Red);
}
