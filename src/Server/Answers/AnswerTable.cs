/*
 * Maps each kind of request to a row: the routine that answers it, the right it takes to ask and,
 * where a password comes along, the check for it. Find is the way in and only looks up; comparing
 * the right, running the check and calling the routine are left to its caller. Kinds that need no
 * routine of their own share one of a few fixed rows, which either acknowledge or refuse with a
 * sentence. Nothing changes the table once it is built, so questions answered at the same time can
 * read it without a lock.
 */
namespace Lockwork.Server;

/// <summary>Which routine answers which kind of question.</summary>
internal static class AnswerTable
{
    /// <summary>
    /// What Find returns for a kind without an entry. It names no right, so it keeps the record's
    /// default, Right.Player.
    /// </summary>
    private static readonly AnswerRow unknown = new(static question => question.Refuse(Sentence.Unknown));
    /// <summary>
    /// For kinds that are acknowledged and have no further effect. Many entries hold this same
    /// object; where another right is needed, "with" makes a copy and leaves the shared row as it
    /// is.
    /// </summary>
    private static readonly AnswerRow done = new(static question => question.Done());
    /// <summary>
    /// Refuses what would need an outside platform. GameServicesLogin takes a copy open to Nobody,
    /// because whoever signs in isn't a player yet and should still get this sentence.
    /// </summary>
    private static readonly AnswerRow noPlatform = new(static question => question.Refuse(Sentence.NoPlatform));
    /// <summary>
    /// Codes, rewards and bonuses end here, with one refusal for all of them.
    /// </summary>
    private static readonly AnswerRow nothingGivenAway = new(static question => question.Refuse(Sentence.NothingGivenAway));

    /// <summary>
    /// Has to stay below the four rows above: static fields are initialised in the order of the
    /// text, so higher up the entries would hold null, and "noPlatform with" would throw. An entry
    /// without a right is for players, so whatever comes before signing in must say Right.Nobody. A
    /// kind written twice raises no error here, since the later entry replaces the earlier.
    /// Routines may be shared: StoredLogin and AccountLogin both lead to SignIn.Enter and differ
    /// only in their password check.
    /// </summary>
    private static readonly Dictionary<ServerRequestKind, AnswerRow> rows = new()
    {
        // Signing in
        [ServerRequestKind.NewGuest] = new(SignIn.MakeGuest, Right.Nobody),
        [ServerRequestKind.StoredLogin] = new(SignIn.Enter, Right.Nobody, PasswordCheck.OfStoredLogin),
        [ServerRequestKind.AccountLogin] = new(SignIn.Enter, Right.Nobody, PasswordCheck.OfAccount),
        [ServerRequestKind.CreateAccount] = new(SignIn.MakeAccount, Right.Nobody, PasswordCheck.OfNewAccount),
        [ServerRequestKind.GameServicesLogin] = noPlatform with { Right = Right.Nobody },
        [ServerRequestKind.KeepProfile] = new(SignIn.NameGuest, Check: PasswordCheck.OfNamedGuest),
        [ServerRequestKind.CheckAccount] = new(SignIn.CheckAccount),
        [ServerRequestKind.GameServicesToken] = noPlatform,
        [ServerRequestKind.LinkAccount] = noPlatform,
        [ServerRequestKind.LeaveAccount] = noPlatform,
        [ServerRequestKind.FriendsUpdate] = noPlatform,
        [ServerRequestKind.KeepProfileWithPlatform] = noPlatform,
        [ServerRequestKind.KeepProfileWithName] = noPlatform,
        [ServerRequestKind.MergeProfiles] = noPlatform,
        [ServerRequestKind.FindOtherProfiles] = done,

        // Firearms
        [ServerRequestKind.OpenItem] = new(Models.Open),
        [ServerRequestKind.ItemStatistics] = new(Models.Describe),
        [ServerRequestKind.ModelOpened] = new(Models.NoteOpened),
        [ServerRequestKind.SceneClosed] = new(Models.NoteClosed),
        [ServerRequestKind.PaintJobs] = new(Models.KeepPaint),
        [ServerRequestKind.Favourites] = new(Models.KeepFavourites),
        [ServerRequestKind.OpenRange] = new(Models.OpenRange),
        [ServerRequestKind.ItemGuide] = done,
        [ServerRequestKind.BuyVariant] = new(Shop.BuyItem),
        [ServerRequestKind.BuyUnlock] = new(Shop.BuyViews),
        [ServerRequestKind.Comparison] = new(Comparisons.Open),
        [ServerRequestKind.ComparisonResult] = new(Comparisons.Finish),
        [ServerRequestKind.SkipPart] = new(Comparisons.SkipPart, Right.Tester),
        [ServerRequestKind.ClearSkippedParts] = new(Comparisons.ClearSkipped, Right.Tester),

        // Results, and what goes with them unseen
        [ServerRequestKind.ActivityResult] = new(Results.Count),
        [ServerRequestKind.RangeResult] = new(Results.Count),
        [ServerRequestKind.ChecklistResult] = new(Results.Count),
        [ServerRequestKind.Refresh] = new(Achievements.Refresh),
        [ServerRequestKind.Heartbeat] = new(News.Heartbeat),
        [ServerRequestKind.StoredResultsSent] = done,
        [ServerRequestKind.ActivityLog] = done,
        [ServerRequestKind.ActionStarted] = done,
        [ServerRequestKind.ActionFinished] = done,
        [ServerRequestKind.OpenedFromNotification] = done,
        [ServerRequestKind.SettingsReport] = done,
        [ServerRequestKind.ClockWentBack] = done,
        [ServerRequestKind.ModelPaths] = done,
        [ServerRequestKind.TermsAccepted] = new(Greeting.NoteAgreed),
        [ServerRequestKind.FirstNoticeSeen] = new(Letters.NoteWelcomed),
        [ServerRequestKind.LockSetting] = new(Letters.Lock),

        // Lists, players, news
        [ServerRequestKind.ItemLeaderboard] = new(Rankings.TellItem),
        [ServerRequestKind.ItemRecords] = new(Rankings.TellBest),
        [ServerRequestKind.DatedRecords] = new(Rankings.TellPlayers),
        [ServerRequestKind.Profile] = new(Friends.ShowProfile),
        [ServerRequestKind.VisitPlayer] = new(Friends.Visit),
        [ServerRequestKind.AddFriend] = new(Friends.Add),
        [ServerRequestKind.RemoveFriend] = new(Friends.Remove),
        [ServerRequestKind.FriendList] = new(Friends.List),
        [ServerRequestKind.News] = new(News.List),
        [ServerRequestKind.AnnouncementQuery] = new(News.Show),
        [ServerRequestKind.NewsSeen] = new(News.NoteSeen),
        [ServerRequestKind.Feed] = new(News.Feed),
        [ServerRequestKind.NewsQuery] = new(Wishes.Vote),
        [ServerRequestKind.SuggestItem] = new(Wishes.Suggest),
        [ServerRequestKind.Message] = new(Wishes.Write),

        // Quiz, tutorial, the profile as a whole
        [ServerRequestKind.StartQuiz] = new(Quiz.Start),
        [ServerRequestKind.QuizStarted] = done,
        [ServerRequestKind.QuizResult] = new(Quiz.Finish),
        [ServerRequestKind.SkipQuizWait] = new(Quiz.SkipWait),
        [ServerRequestKind.TutorialStep] = new(Tutorial.Advance),
        [ServerRequestKind.TutorialSkip] = new(Tutorial.Skip),
        [ServerRequestKind.RestartTutorial] = new(Tutorial.Restart),
        [ServerRequestKind.ResetProfile] = new(Tutorial.ResetProfile),
        [ServerRequestKind.TakeFirstItem] = new(Tutorial.TakeFirstItem),
        [ServerRequestKind.AccountNotice] = nothingGivenAway,
        [ServerRequestKind.RedeemCode] = nothingGivenAway,
        [ServerRequestKind.ClaimReward] = nothingGivenAway,
        [ServerRequestKind.DialogValues] = nothingGivenAway,
        [ServerRequestKind.RedeemBonus] = nothingGivenAway,
        [ServerRequestKind.CheckReward] = nothingGivenAway,

        // Developers
        [ServerRequestKind.GrantAllItems] = new(Commands.GrantAllItems, Right.Tester),
        [ServerRequestKind.GrantItem] = new(Commands.GrantItem, Right.Tester),
        [ServerRequestKind.GrantPoints] = new(Commands.GrantCurrency, Right.Tester),
        [ServerRequestKind.GrantCurrency] = new(Commands.GrantCurrency, Right.Tester),
        [ServerRequestKind.FinishItem] = new(Commands.FinishItem, Right.Tester),
        [ServerRequestKind.SecondsUntilRefill] = new(Quiz.TellRefill, Right.Tester),
        [ServerRequestKind.RefillRate] = new(Commands.TellRefillRate, Right.Tester),
        [ServerRequestKind.Rights] = new(Commands.TellRights, Right.Tester),
        [ServerRequestKind.ItemReport] = done with { Right = Right.Tester },
        [ServerRequestKind.SwitchAccount] = done with { Right = Right.Tester },
        [ServerRequestKind.ModelPlacement] = done with { Right = Right.Tester },
        [ServerRequestKind.AdminValues] = new(Commands.RefuseToPublish, Right.Administrator),
        [ServerRequestKind.PublishVersion] = new(Commands.RefuseToPublish, Right.Administrator),
        [ServerRequestKind.ShowItem] = new(Commands.RefuseToPublish, Right.Administrator),
        [ServerRequestKind.HideItem] = new(Commands.RefuseToPublish, Right.Administrator),
    };

    /// <summary>
    /// Never null and never throws for a missing key: a kind that has no entry, even a number
    /// outside the enum, gets the refusing row. A new kind is therefore refused until it is entered
    /// above.
    /// </summary>
    public static AnswerRow Find(ServerRequestKind kind) => rows.GetValueOrDefault(kind, unknown);
}
