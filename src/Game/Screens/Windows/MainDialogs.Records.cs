/*
 * Keeps two lists of records and lets the player pay for votes on one of them. ChooseRecord
 * remembers the record and opens the screen, ShowMilestoneWindow lays out the offers,
 * ClaimMilestone checks the balance and sends the request, and ApplyMilestoneAnswer takes over the
 * new counts. All these steps share chosenRecord: without it the window goes back, a claim is
 * refused and an answer is only logged.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// Firearms that may come one day, those that the makers plan and those that players wish for, and the votes for them.
public static partial class MainDialogs
{
    /// <summary>Between records.</summary>
    private const string RecordMark = "---\n";

    /// <summary>
    /// Buttons 30 high at steps of 40 leave gaps of 10. Four of them from y = 30 end at 180, just
    /// above the counter at 190.
    /// </summary>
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

    /// <summary>
    /// Stays set after a vote, so that the open window can take another one.
    /// </summary>
    private static NewsItem? chosenRecord;

    /// <summary>What players wish for.</summary>
    public static ObjectList RecordListA { get; private set; } = new();

    /// <summary>What the makers plan.</summary>
    public static ObjectList RecordListB { get; private set; } = new();

    public static void LoadNewsItems(string text, bool milestones)
    {
        ObjectList list = milestones ? RecordListB : RecordListA;
        list.Items.Clear();
        // Line endings are unified first, because the mark ends in a plain line feed and wouldn't
        // match otherwise. A line inside a record must not end in three hyphens, or the record is
        // cut there. Pieces that NewsItem.Read gives null for are left out.
        foreach (string record in text.ReplaceLineEndings("\n").Split(RecordMark, StringSplitOptions.RemoveEmptyEntries))
            if (NewsItem.Read(record) is { } item) list.Items.Add(item);
        list.Refresh();
    }

    /// <summary>The player wants to vote for it.</summary>
    public static void ChooseRecord(NewsItem record)
    {
        // Must be set before the screen is pushed, since the window is built from it.
        chosenRecord = record;
        AppController.Instance!.PushScreen(ScreenId.Milestones);
    }

    public static void ShowMilestoneWindow()
    {
        const LayerId layer = LayerId.Milestones;
        if (chosenRecord is not { } record)
        {
            DevConsole.LogPlain("There is nothing to vote for");
            AppController.Instance!.Back();
            return;
        }
        if (!Gui.OpenDialogFrame(0, 0, UiManager.Finished(record.Title), ["close"], ControlFlags.FinishesDialog, layer, VoteWidth)) return;
        Gui.Dialog.SetMargins(10, 10);
        Gui.CreateLabel(ElementId.Automatic, 0, 0, "vote_how", Palette.White75, ControlFlags.Shadow, layer);
        for (int i = 0; i < 4; i++)
        {
            (ElementId button, int votes, int coins, int tokens) = offers[i];
            // Each offer has a price in coins or in tokens and 0 for the other, so the sum is the
            // price: the second offer gives 0 + 1 = 1 token for 10 votes.
            string caption = Util.FormatText(Gui.Translate(coins > 0 ? "vote_for_coins" : "vote_for_tokens"), Util.FormatInt(votes), Util.FormatInt(coins + tokens));
            Gui.CreateButton(button, (0, 30 + i * VoteStep, VoteWidth, VoteHeight), UiManager.Finished(caption), layer: layer).Skin =
                i == 0 ? Gui.GreenButtonSkin : Gui.TranslucentAmberSkin;
        }
        Gui.CreateLabel(ElementId.MilestoneCounter, 0, 190, UiManager.Finished(FormatMilestoneCounter(record)), Palette.White75, ControlFlags.Shadow, layer);
        // Comes after the loop, because it finds the first button by its id.
        EnableFirstVote(record);
        Gui.CloseDialogFrame();
    }

    /// <summary>How often the player has voted for it.</summary>
    private static string FormatMilestoneCounter(NewsItem record) =>
        Util.FormatText(Gui.Translate("votes_own"), Util.FormatInt(AppController.Instance!.Profile.GetCounter(record.Id)));

    /// <summary>False when the player has too little.</summary>
    public static bool ClaimMilestone(ElementId button)
    {
        AppController app = AppController.Instance!;
        if (chosenRecord == null) return false;
        (_, int votes, int coins, int tokens) = Array.Find(offers, offer => offer.Button == button);
        // ThirdCounter pays for coin prices and SecondCounter for token prices: with a
        // ThirdCounter of 900 the first offer, at 1000, is refused. Nothing is deducted here; the
        // counters change when the answer comes.
        if (app.Profile.ThirdCounter < coins || app.Profile.SecondCounter < tokens) return false;
        app.PushScreen(ScreenId.ClaimingMilestone);
        app.Server.PostServerRequest(ServerRequestKind.NewsQuery,
            (Keys.Row, Pairs.Text(chosenRecord.Id)), (Keys.Code, votes > 0 ? Pairs.Text(votes) : ""), (Keys.Once, Results.NewOnce()));
        return true;
    }

    public static void ApplyMilestoneAnswer(KeyValueArg answer)
    {
        AppController app = AppController.Instance!;
        if (answer.GetInt(Keys.Result) != AnswerCode.Done || chosenRecord is not { } record)
        {
            DevConsole.LogPlain($"The vote wasn't counted: {answer.GetInt(Keys.Result)}");
            return;
        }
        // An answer without a count leaves the record's own count as it is.
        record.SetCount(answer.GetInt(Keys.Count, record.Count));
        foreach (ObjectList list in (ReadOnlySpan<ObjectList>)[RecordListA, RecordListB])
        {
            // The chosen record doesn't tell which list it came from, so both are put in order
            // again.
            list.Items.Sort(NewsItemComparer.Instance);
            list.Refresh();
        }
        app.Players.TakeCounters(answer);
        // Has to come before the label and the button are updated, since both read the player's
        // votes from the profile.
        app.Profile.LoadCounters(answer);
        Gui.SetControlText(ElementId.MilestoneCounter, FormatMilestoneCounter(record));
        EnableFirstVote(record);
    }

    /// <summary>
    /// Open while the player's own votes for this record are a multiple of ten: at 0 and at 20, but
    /// not at 1.
    /// </summary>
    private static void EnableFirstVote(NewsItem record) =>
        Gui.SetControlEnabled(ElementId.MilestoneForCoins, AppController.Instance!.Profile.GetCounter(record.Id) % VotesBetween == 0);
}
