/*
 * Declares the windows of the daily pairs, what their buttons lead to, and how the answer to a
 * comparison is taken in. OpenPair turns the pressed column into PairIndex, and PairChosen then
 * either selects one firearm or asks the server to compare both. ComparisonEnded books the gains
 * and shows them at once, or keeps them in pendingGains until the week's stamp has landed. The
 * week must have been shown first, since that fills week and weekDay.
 */
using static Lockwork.Game.Screens.DialogRow;
using static Lockwork.Game.Screens.ScreenRow;
using static Lockwork.Game.Screens.Way;

namespace Lockwork.Game.Catalogue;

/// <summary>The week's pairs: each day two firearms to set side by side and compare.</summary>
public sealed partial class DailyPairs(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    /// <summary>
    /// PairIndex and the rewards are read inside lambdas, so they are looked up when needed and not
    /// when the rows are built.
    /// </summary>
    internal ScreenRow[] Screens =>
    [
        Window(ScreenId.DailyPairs, ShowDayColumns),
        Notice(ScreenId.DailyPairsExplained, DialogIcon.Reward) with { Values = () => [GameDefs.PairReward, GameDefs.WeekReward] },
        Window(ScreenId.ItemPair, () => ShowItemPairWindow(PairIndex)),
    ];

    internal DialogRow[] Dialogs =>
    [
        new(ScreenId.DailyPairs, (0, [Way.Back, Way.Push(ScreenId.DailyPairsExplained)]), (DialogRow.Any, [Way.Back, Do(OpenPair)])),
        Always(ScreenId.DailyPairsExplained, Way.Back, Way.Push(ScreenId.DailyPairs)),
        new(ScreenId.ItemPair, (0, [Way.Back, Way.Push(ScreenId.DailyPairs)]), (DialogRow.Any, [Way.Back, Do(PairChosen)])),
    ];

    internal AnswerRow[] Answers => [AnswerRow.On(ServerRequestKind.ComparisonResult, ComparisonEnded)];

    /// <summary>The pairs that the player has seen, and on which day; midnight may bring others behind an open window.</summary>
    private ProfilePair[] week = [];

    /// <inheritdoc cref="week"/>
    private int weekDay;

    /// <summary>The day whose pair is open.</summary>
    private int PairIndex { get; set; }

    /// <summary>What the last comparison has brought, to be told once the week's window shows again.</summary>
    private (int Currency, int Points) pendingGains;

    private void OpenPair()
    {
        // The columns report FirstDayResult plus their place in the week: with FirstDayResult 2,
        // button 2 is day 0 and button 8 is day 6.
        int day = app.PressedButton - DayColumnWidget.FirstDayResult;
        if (day < 0 || day >= week.Length) return;
        PairIndex = day;
        app.PushScreen(ScreenId.ItemPair);
    }

    /// <summary>One of the two firearms, or the comparison of both.</summary>
    private void PairChosen()
    {
        // Relies on the range check that OpenPair makes before it sets PairIndex.
        ProfilePair pair = week[PairIndex];
        switch (app.PressedButton)
        {
            case (int)ElementId.FirstOfPair: app.Items.SelectItem(pair.First, immediate: false, centreOnMap: true, record: true, leadsToList: false); break;
            case (int)ElementId.SecondOfPair: app.Items.SelectItem(pair.Second, immediate: false, centreOnMap: true, record: true, leadsToList: false); break;
            default:
                // Checked before the waiting screen is pushed, so that without a connection the
                // pair's window stays.
                if (!app.RequireOnline("needs_server")) return;
                app.PushScreen(ScreenId.Waiting);
                // The slot means little without its day: weekDay was copied together with week, so
                // the server learns which pair the player saw even if the profile has moved on
                // since.
                app.Server.PostServerRequest(ServerRequestKind.Comparison, (Keys.Slot, Pairs.Text(PairIndex)), (Keys.PairsDay, Pairs.Text(weekDay)));
                break;
        }
    }

    private void ComparisonEnded(KeyValueArg answer)
    {
        // Gains 1, 2 and 3 are currency, tokens and points.
        int currency = answer.GetInt(Keys.Gain + "1"), tokens = answer.GetInt(Keys.Gain + "2"), points = answer.GetInt(Keys.Gain + "3");
        app.Profile.LoadPairs(answer);
        app.Profile.Gain(currency, tokens, points);
        if (app.Profile.LoadRank(answer)) app.Results.NotePromotion();
        // Tokens alone bring no message and no refresh of the profile here, though they are booked
        // above.
        if (currency > 0 || points > 0)
        {
            app.Bars.RefreshProfileCaption();
            app.Server.RefreshProfile();
            // Outside the week's window the gains wait; DayColumnWidget calls ShowPendingGains
            // once its stamp has run down. A later comparison replaces what still waits.
            if (app.CurrentScreen == ScreenId.DailyPairs) ShowCounterToast(currency, points);
            else pendingGains = (currency, points);
        }
        Gui.CloseBanner();
        // The scene shows a different ending when the answer's Final value is 1; without a scene
        // nothing is shown.
        ModelScene.Instance?.Windows.ShowScreen(answer.GetInt(Keys.Final) == 1 ? SceneScreen.RunEnded : SceneScreen.RunEndedRepeat, "");
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    /// <summary>
    /// Can be called at any time: (0, 0) means that nothing waits, and forgetting afterwards keeps
    /// gains from being told twice.
    /// </summary>
    internal void ShowPendingGains()
    {
        if (pendingGains != default) ShowCounterToast(pendingGains.Currency, pendingGains.Points);
        Forget();
    }

    /// <summary>For the next player.</summary>
    internal void Forget() => pendingGains = default;

    /// <summary>What a comparison has brought.</summary>
    private void ShowCounterToast(int gain, int otherGain) =>
        AppController.ShowNotice(LayerId.GestureHint, Util.FormatText(Gui.Translate(otherGain > 0 ? "pairs_toast_both" : "pairs_toast"),
            Util.FormatInt(gain), Util.FormatInt(otherGain), app.Profile.HeaderCount));
}
