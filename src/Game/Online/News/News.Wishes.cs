/*
 * Keeps two lists of firearms, those that players wish for and those that are planned, and handles
 * votes for them and new wishes. LoadNewsItems fills one list from text. ChooseRecord stores the
 * record that the vote window, ClaimMilestone and ApplyMilestoneAnswer then share. A vote or a
 * wish is first checked against the profile's counters and then posted; counts and lists change
 * when the answer comes. The wish form runs from ShowTextEntry through SendSuggestion to
 * WishTaken, and its controls hold the typed text in between.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Firearms that may come one day, those that the makers plan and those that players wish for, and the votes for them.
public sealed partial class News
{
    /// <summary>Between records.</summary>
    private const string RecordMark = "---\n";

    private const int VoteWidth = 400, VoteHeight = 30, VoteStep = 40;

    /// <summary>A vote for coins can follow once so many others have been given.</summary>
    private const int VotesBetween = 10;

    /// <summary>What votes cost, in coins or tokens, and how the server calls them. The window has the first four.</summary>
    private static readonly (ElementId Button, int Votes, int Coins, int Tokens)[] offers =
    [
        (ElementId.MilestoneForCoins, 1, 1000, 0), (ElementId.MilestoneForCoins + 1, 10, 0, 1), (ElementId.MilestoneForCoins + 2, 100, 0, 10),
        (ElementId.MilestoneForCoins + 3, 500, 0, 50), (ElementId.MilestoneForCoins + 4, 1000, 0, 100), (ElementId.MilestoneForCoins + 5, 5000, 0, 500),
        (ElementId.MilestoneForCoins + 6, 10_000, 0, 1000),
    ];

    private const int FormWidth = 500, FieldHeight = 20, HelpHeight = 100;

    // Kept, so that a form which is built anew shows what was typed.
    private UiControl? suggestionField, suggestionBox;

    /// <summary>
    /// Null until a first choice. It outlives the window, because the answer to a vote has to find
    /// the record again.
    /// </summary>
    private NewsItem? chosenRecord;

    /// <summary>What players wish for.</summary>
    public ObjectList RecordListA { get; } = new();

    /// <summary>What the makers plan.</summary>
    public ObjectList RecordListB { get; } = new();

    /// <summary>
    /// Replaces the whole list and keeps the order of the text; sorting by votes happens in
    /// ApplyMilestoneAnswer.
    /// </summary>
    public void LoadNewsItems(string text, bool milestones)
    {
        ObjectList list = milestones ? RecordListB : RecordListA;
        list.Items.Clear();
        // Line endings are made equal first, since the mark ends in '\n' and wouldn't match
        // "---\r\n". Records for which Read gives null are skipped.
        foreach (string record in text.ReplaceLineEndings("\n").Split(RecordMark, StringSplitOptions.RemoveEmptyEntries))
            if (NewsItem.Read(record) is { } item) list.Items.Add(item);
        list.Refresh();
    }

    /// <summary>The player wants to vote for it.</summary>
    public void ChooseRecord(NewsItem record)
    {
        chosenRecord = record;
        app.PushScreen(ScreenId.Milestones);
    }

    private void ShowMilestoneWindow()
    {
        const LayerId layer = LayerId.Milestones;
        // Title, prices and counter all need a record, so without one the screen is left at once.
        if (chosenRecord is not { } record)
        {
            DevConsole.LogPlain("There is nothing to vote for");
            app.Back();
            return;
        }
        // When no frame was opened, nothing may be put into it and CloseDialogFrame must not be
        // reached.
        if (!Gui.OpenDialogFrame(0, 0, UiManager.Finished(record.Title), ["close"], ControlFlags.FinishesDialog, layer, VoteWidth)) return;
        Gui.Dialog.SetMargins(10, 10);
        Gui.CreateLabel(ElementId.Automatic, 0, 0, "vote_how", Palette.White75, ControlFlags.Shadow, layer);
        // The buttons start at 30, 70, 110 and 150; the last ends at 180, just above the counter
        // at 190. A fifth would cover it.
        for (int i = 0; i < 4; i++)
        {
            (ElementId button, int votes, int coins, int tokens) = offers[i];
            // One of the two prices is 0 in each offer, so the sum is the price in either
            // currency: 1000 + 0 coins, or 0 + 10 tokens.
            string caption = Util.FormatText(Gui.Translate(coins > 0 ? "vote_for_coins" : "vote_for_tokens"), Util.FormatInt(votes), Util.FormatInt(coins + tokens));
            Gui.CreateButton(button, (0, 30 + i * VoteStep, VoteWidth, VoteHeight), UiManager.Finished(caption), layer: layer).Skin =
                i == 0 ? Gui.GreenButtonSkin : Gui.TranslucentAmberSkin;
        }
        Gui.CreateLabel(ElementId.MilestoneCounter, 0, 190, UiManager.Finished(FormatMilestoneCounter(record)), Palette.White75, ControlFlags.Shadow, layer);
        EnableFirstVote(record);
        Gui.CloseDialogFrame();
    }

    /// <summary>How often the player has voted for it.</summary>
    private string FormatMilestoneCounter(NewsItem record) =>
        Util.FormatText(Gui.Translate("votes_own"), Util.FormatInt(app.Profile.GetCounter(record.Id)));

    /// <summary>
    /// The offer is found by its button, so request and caption come from the same row. The number
    /// of votes is sent as the code, 100 for the third button, and the price isn't sent.
    /// </summary>
    private void ClaimMilestone(ElementId button)
    {
        (_, int votes, int coins, int tokens) = Array.Find(offers, offer => offer.Button == button);
        // ThirdCounter is compared with coins and SecondCounter with tokens. The price that
        // doesn't apply is 0, so both tests can stand together: 100 votes need 10 in
        // SecondCounter.
        if (chosenRecord == null || app.Profile.ThirdCounter < coins || app.Profile.SecondCounter < tokens)
        {
            app.PushScreen(ScreenId.CantAfford, "too_little_for_vote");
            return;
        }
        // Nothing is deducted here; the new counters come with the answer.
        app.PushScreen(ScreenId.ClaimingMilestone);
        app.Server.PostServerRequest(ServerRequestKind.NewsQuery,
            (Keys.Row, Pairs.Text(chosenRecord.Id)), (Keys.Code, votes > 0 ? Pairs.Text(votes) : ""), (Keys.Once, Results.NewOnce()));
    }

    private void ApplyMilestoneAnswer(KeyValueArg answer)
    {
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || chosenRecord is not { } record)
        {
            DevConsole.LogPlain($"The vote wasn't counted: {answer.GetInt(Keys.Result)}");
            return;
        }
        // An answer without a count leaves the present one.
        record.SetCount(answer.GetInt(Keys.Count, record.Count));
        // The record may be in either list, so both are sorted again.
        foreach (ObjectList list in (ReadOnlySpan<ObjectList>)[RecordListA, RecordListB])
        {
            list.Items.Sort(NewsItemComparer.Instance);
            list.Refresh();
        }
        app.Players.TakeCounters(answer);
        // The label and the button below read the profile's counter, so it has to be loaded before
        // them.
        app.Profile.LoadCounters(answer);
        Gui.SetControlText(ElementId.MilestoneCounter, FormatMilestoneCounter(record));
        EnableFirstVote(record);
    }

    /// <summary>
    /// On at 0, 10 or 20, off at 1 to 9. Called when the window is built and again after a vote, as
    /// the counter has changed by then.
    /// </summary>
    private void EnableFirstVote(NewsItem record) =>
        Gui.SetControlEnabled(ElementId.MilestoneForCoins, app.Profile.GetCounter(record.Id) % VotesBetween == 0);

    /// <summary>A firearm that the player would like to see.</summary>
    public void ShowTextEntry()
    {
        const LayerId layer = LayerId.SuggestItem;
        (string text, bool flag) = (suggestionField?.Text ?? "", suggestionBox?.Checked ?? false);
        // A screen of 480 gives a form of 440 with fields of 420; from 540 on the form stays at
        // 500.
        int width = Math.Min(FormWidth, ScreenRenderer.ScreenWidth - 40);
        string send = UiManager.Finished(Util.FormatText(Gui.Translate("suggestion_send"), Util.FormatInt(GameDefs.SuggestionPrice)));
        if (!Gui.OpenDialogFrame(1, 0, "suggestion_title", ["cancel", send], ControlFlags.FinishesDialog, layer, width)) return;
        Gui.Dialog.SetMargins(10, 10);
        Gui.CreateLabel(ElementId.Automatic, 0, 0, "suggestion_name", Palette.White75, ControlFlags.Shadow, layer);
        // This replaces the old control, which is why its text and the flag were read at the top.
        suggestionField = Gui.CreateTextField(ElementId.SuggestionField, (0, 22, width - 20, FieldHeight), text, Palette.White90, ControlFlags.None, layer);
        suggestionBox = Gui.CreateToggle(ElementId.SuggestionToggle, (0, 50, width - 20, 18), "suggestion_variant", flag, Palette.White, ControlFlags.Shadow, layer);
        suggestionBox.Skin = SettingsSliderSkin.Instance;
        Gui.CreatePanel(ElementId.Automatic, (0, 80, width - 20, HelpHeight), Palette.Black50, layer: layer);
        Gui.CreateRichText(ElementId.Automatic, (10, 86, width - 40, HelpHeight - 12), Gui.Translate("suggestion_help"), Palette.White75, null,
            ControlFlags.Shadow | ControlFlags.ClipRichText, layer);
        Gui.Input.SetFocus(suggestionField);
        Gui.CloseDialogFrame(green: 1);
    }

    /// <summary>
    /// Blank text opens the form again, and too few coins lead to another screen. The controls are
    /// kept in both cases, so the text is still there next time.
    /// </summary>
    private void SendSuggestion()
    {
        (string text, bool flag) = (suggestionField?.Text.Trim() ?? "", suggestionBox?.Checked ?? false);
        if (text.Length == 0) app.PushScreen(ScreenId.SuggestItem);
        else if (app.Profile.ThirdCounter < GameDefs.SuggestionPrice) app.PushScreen(ScreenId.CantAfford, "too_little_for_wish");
        else
        {
            app.PushScreen(ScreenId.SendingSuggestion);
            app.Server.PostServerRequest(ServerRequestKind.SuggestItem, (Keys.Text, text), (Keys.Flag, AppController.YesIf(flag)), (Keys.Once, Results.NewOnce()));
        }
    }

    /// <summary>It joins the others, and the next form begins empty.</summary>
    private void WishTaken(KeyValueArg answer)
    {
        app.Players.TakeCounters(answer);
        (suggestionField, suggestionBox) = (null, null);
        // The list at hand lacks the new wish, so it is emptied; the planned firearms are not
        // affected and stay.
        RecordListA.Empty();
        InfoTopicsPage.Instance.AskAnew();
        app.PushScreen(ScreenId.SuggestionTaken);
    }
}
