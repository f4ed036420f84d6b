/*
 * Builds the profile page, switches between the player's own collection and that of others, and
 * handles friends and rewards. A click pushes a waiting screen and posts a request; the answer
 * reaches a handler such as ProfileArrived or VisitPlayer, which updates the profile, then items
 * and bars, and opens the next screen. app.GetProfile gives the profile on show and app.Profile
 * the player's own; a negative VisitedPlayerId goes with a null VisitedProfile and means that
 * nobody is visited. Dialog texts wait in NoticeText and SpriteDialogText until their screen is
 * built.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>The page of a player, and what one does to another.</summary>
public sealed partial class Players(AppController app)
{
    private static UiManager Gui => UiManager.Instance;

    internal const ControlFlags WindowText = ControlFlags.Shadow | ControlFlags.FinishesDialog;
    private const int BoxHeight = 20, RowStep = 24;

    private void BuildProfileScreen()
    {
        UserProfile profile = app.GetProfile();
        UiManager gui = UiManager.Instance;
        string title = $"{gui.Translate("profile_title")}: {profile.DisplayName}";
        // Without an open frame there is nothing to fill or to close.
        if (!gui.OpenDialogFrame(-1, 2, UiManager.Finished(title), ["menu_more", "achievements", "ok"], ControlFlags.FinishesDialog, LayerId.Profile, 400)) return;
        // Wider screens spread the page: a width of 800 gives a column of 25, and the counters
        // then start at (int)37.5 + 260 = 297.
        int width = ScreenRenderer.ScreenWidth, column = width < 600 ? 0 : width < 900 ? 25 : 50;
        BuildProfileRows(profile, column);
        BuildProfileCounters(profile, (int)(column * 1.5f) + 260, column);
        ProfileLabel(0, 122, "profile_about", heading: true);
        ProfileList(ElementId.ProfileFacts, (0, 140, column + 250, 96), ProfileFacts(profile));
        gui.Dialog.TitlePainter = ProfileHeaderPainter.Paint;
        gui.CloseDialogFrame();
    }

    /// <summary>Who it is, and how far to the next rank.</summary>
    private void BuildProfileRows(UserProfile profile, int column)
    {
        UiManager gui = UiManager.Instance;
        int x = column + 80;
        string[] captions = ["profile_sign_in", "profile_name", "profile_rank", "profile_next_rank", "profile_days_and_wins"];
        for (int i = 0; i < captions.Length; i++) ProfileLabel(0, i * RowStep, captions[i], width: x - 4);

        // The icons run from left to right, with a gap of 14 after the first and 4 after the
        // others. A method without a sprite takes no room, as the position moves only when one was
        // created.
        float at = x;
        foreach (string method in profile.LinkedMethods)
            if (gui.CreateSizedSpriteByName(ElementId.Automatic, (at, -1, 22, 22), app.Pictures.SignInAtlas, method, layer: LayerId.Profile) is { } sprite)
                at = sprite.Rect.Right + (at == x ? 14 : 4);

        ProfileBox((x, RowStep, 170, BoxHeight), profile.DisplayName, ControlFlags.Bold);
        BuildRank(profile, x, column + 250);
        ProfileBox((x, 3 * RowStep, 170, BoxHeight), NextRankText(profile));
        // The thin bar lies along the lower edge of the box above, which spans 72 to 92: it starts
        // at 89, is 3 high and stays 1 inside on both sides.
        ScreenBars.DrawRankProgress(profile, (column + 81, 4 * RowStep - 7, 168, 3), LayerId.Profile);
        ProfileStat(column + 79, Statistic.DayRecord, profile.StatD);
        ProfileStat(column + 166, Statistic.Record, profile.StatC);
    }

    /// <summary>With the rank's sign behind it, if it has one.</summary>
    private void BuildRank(UserProfile profile, int x, int end)
    {
        // The box gives up room for the sign and a gap of 4: a sign 30 wide leaves 136 of the 170.
        int room = 170;
        if (profile.Rank >= 0 && UiManager.Instance.CreateSpriteByName(ElementId.Automatic, end - 20, 2 * RowStep, app.SharedAtlas,
                Pairs.Key(SharedSprites.RankPrefix, profile.Rank), layer: LayerId.Profile) is { } sign)
        {
            sign.Color = Palette.Amber;
            room = 166 - (int)sign.Rect.Width;
        }
        // A negative rank means none and leaves the box empty; the others count from 0 and are
        // shown from 1.
        ProfileBox((x, 2 * RowStep, room, BoxHeight), profile.Rank < 0 ? "" : $"{profile.Rank + 1}  {profile.RankName}");
    }

    private static string NextRankText(UserProfile profile)
    {
        UiManager gui = UiManager.Instance;
        string points = profile.PointsToNextRank > 0 ? Util.FormatText(gui.Translate("profile_points"), Util.FormatInt(profile.PointsToNextRank)) : "";
        string firearms = profile.MeasureToNextRank > 0 ? Util.FormatText(gui.Translate("profile_firearms"), profile.MeasureToNextRank) : "";
        // A comma is needed only when both are missing. Otherwise at least one text is empty, and
        // joining them gives the other, or nothing at the highest needs met.
        return points.Length > 0 && firearms.Length > 0 ? $"{points}, {firearms}" : points + firearms;
    }

    private void BuildProfileCounters(UserProfile profile, int x, int column)
    {
        int valueX = x + column + 90;
        ProfileLabel(x, 0, "profile_so_far", heading: true);
        List<(string Caption, string Value)> counters =
            [("profile_score", profile.PointsText), ("profile_coins", profile.ThirdCounterText), ("profile_tokens", profile.SecondCounterText)];
        // Only some platforms count levels.
        if (profile.HeaderCount > 0) counters.Add(("profile_level", Util.FormatInt(profile.HeaderCount)));
        // Added after the optional level, so it closes the list whether or not there is one.
        counters.Add(("profile_completion", profile.CompletionText));
        for (int i = 0; i < counters.Count; i++)
        {
            // Row 0 belongs to the heading, hence i + 1.
            ProfileLabel(x, (i + 1) * RowStep, counters[i].Caption, width: column + 86);
            ProfileBox((valueX, (i + 1) * RowStep, 80, BoxHeight), counters[i].Value,
                i == 0 ? ControlFlags.Right | ControlFlags.Bold : ControlFlags.Right, i == 0 ? Palette.Amber : Palette.White90);
        }
        ProfileLabel(x + 1, 146, "profile_complete", heading: true);
        ProfileList(ElementId.ItemTitles, (x, 164, column + 205, 72), [.. CompleteItems(profile)]);
    }

    /// <summary>Items with which everything was reached.</summary>
    private IEnumerable<string> CompleteItems(UserProfile profile)
    {
        // The ids are separated by bars and empty pieces are dropped, so "12||30" names two items.
        // An id that the game doesn't know is logged and left out of the list.
        foreach (string id in profile.NoteList.Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (app.Items.GetItem(Util.ParseInt(id)) is { } item) yield return item.Caption;
            else DevConsole.LogPlain("The profile names an unknown item: " + id);
    }

    /// <summary>
    /// Only facts with something to tell get a line: numbers of 0 or less become empty texts, and
    /// AddText skips those. The number of the player is the exception and comes first.
    /// </summary>
    private List<string> ProfileFacts(UserProfile profile)
    {
        UiManager gui = UiManager.Instance;
        List<string> facts = [$"{gui.Translate("profile_number")}: {profile.DisplayId}"];
        Add("profile_days_played", profile.StatB);
        Add("profile_rank_measure", profile.RankMeasure);
        Add("profile_runs", profile.StatA);
        AddText("profile_note_a", profile.NoteA);
        AddText("profile_note_b", profile.NoteB);
        Add("profile_extra_a", profile.ExtraA);
        Add("profile_extra_b", profile.ExtraB);
        // This note appears only on the page of a visited player.
        if (app.VisitedProfile != null) AddText("profile_note_c", profile.NoteC);
        foreach ((char letter, string key) in (ReadOnlySpan<(char, string)>)[('D', "profile_developer"), ('T', "profile_tester"), ('M', "profile_maker")])
            if (profile.HasFlag(letter)) facts.Add(gui.Translate(key));
        return facts;

        void Add(string key, int value) => AddText(key, value > 0 ? Util.FormatInt(value) : "");

        void AddText(string key, string value)
        {
            if (value.Length > 0) facts.Add($"{gui.Translate(key)}: {value}");
        }
    }

    /// <summary>
    /// Takes a key to translate, where ProfileBox takes finished text. A plain label is 18 high and
    /// starts 1 lower, which centres it beside a box of 20; a heading passes 0 for its height.
    /// </summary>
    private static void ProfileLabel(int x, int y, string key, int width = 0, bool heading = false)
    {
        ControlFlags flags = WindowText | (heading ? ControlFlags.Bold : ControlFlags.FitToWidth);
        UiManager.Instance.CreateLabel(ElementId.Automatic, (x, y + 1, width, heading ? 0 : 18), key, heading ? Palette.White90 : Palette.White65, flags, LayerId.Profile);
    }

    private static void ProfileBox(Rect rect, string text, ControlFlags flags = ControlFlags.None, Color? color = null) =>
        UiManager.Instance.CreatePaddedLabel(ElementId.Automatic, rect, 4, UiManager.Finished(text), color ?? Palette.White90, Palette.Black50,
            flags | ControlFlags.Middle | ControlFlags.FitToWidth, LayerId.Profile);

    /// <param name="statistic">Lends its icon.</param>
    private void ProfileStat(int x, int statistic, int value)
    {
        // The icons of this size begin at this index, and the column of the statistic is added to
        // it.
        int first = app.Pictures.PickAtlasForSize(20, out _);
        if (UiManager.Instance.CreateSizedSprite(ElementId.Automatic, (x, 4 * RowStep - 1, 22, 22), app.Pictures.IconAtlases[0], first + GameDefs.Statistics[statistic].Column,
                layer: LayerId.Profile) is { } icon) icon.Color = Palette.White75;
        ProfileBox((x + 23, 4 * RowStep, 61, BoxHeight), Util.FormatInt(value), ControlFlags.Centre);
    }

    private static void ProfileList(ElementId element, Rect rect, List<string> lines)
    {
        UiControl control = UiManager.Instance.CreateTextList(element, rect, 3, lines, ControlFlags.NaturalRows, LayerId.Profile);
        control.Color = Palette.White75;
        // The alpha and the scrollbar belong to the widget, not the control, so this relies on
        // CreateTextList making a ListBox.
        var list = (ListBox)control.Widget!;
        (list.BackgroundAlpha, list.ScrollbarShiftX) = (0.5f, 4);
    }

    /// <summary>The reward that the platform's tasks are checked for; 0 for none.</summary>
    private int PendingRewardCheck { get; set; }

    internal void RewardClaimed(KeyValueArg answer)
    {
        // Read before TakeCounters overwrites them, since the text shows old value, new value and
        // difference: 900 points that become 1000 are shown with 100.
        int points = app.Profile.Points, tokens = app.Profile.SecondCounter;
        Gui.RemoveControlTree(ElementId.RewardTasks);
        TakeNames(answer);
        TakeCounters(answer);
        app.Bars.BuildHeaderBar();
        NoticeText = Util.FormatText(Gui.Translate("reward_claimed_values"), points, app.Profile.Points, app.Profile.Points - points,
            tokens, app.Profile.SecondCounter, app.Profile.SecondCounter - tokens);
        // Pushed last, because the dialog takes its words from NoticeText.
        app.PushScreen(ScreenId.RewardClaimed);
    }

    internal void ValuesChanged(KeyValueArg answer)
    {
        // As in RewardClaimed, the old values must be kept before the answer is taken over.
        int currency = app.Profile.ThirdCounter, tokens = app.Profile.SecondCounter;
        TakeCounters(answer);
        SpriteDialogText = Util.FormatText(Gui.Translate("values_changed_text"), currency, app.Profile.ThirdCounter, app.Profile.ThirdCounter - currency,
            tokens, app.Profile.SecondCounter, app.Profile.SecondCounter - tokens);
        app.PushScreen(ScreenId.ValuesChanged);
    }

    private void RewardChecked(KeyValueArg answer)
    {
        // Cleared whatever the result, so a refused check doesn't stay pending.
        PendingRewardCheck = 0;
        if (answer.GetInt(Keys.Result) != AnswerCode.Done) return;
        int before = app.Profile.ThirdCounter;
        TakeCounters(answer);
        int gain = app.Profile.ThirdCounter - before;
        // An unchanged or smaller counter is taken over without a toast.
        if (gain > 0) AppController.ShowNotice(LayerId.PointsToast, Util.FormatText(Gui.Translate("reward_toast"), gain, before, app.Profile.ThirdCounter));
        app.Server.PostServerRequest(ServerRequestKind.Refresh);
    }

    private void RequestProfile()
    {
        app.PushScreen(ScreenId.LoadingProfile);
        // The two lowest bits of ClickFlags travel as A and B: a value of 3 sets both, 0 neither.
        // ProfileArrived reads them back from the request to learn whether item flags come with
        // the answer.
        app.Server.PostServerRequest(ServerRequestKind.Profile, [Keys.Id, Keys.Second, Keys.A, Keys.B],
            [Pairs.Text(app.VisitedPlayerId), Pairs.Text(VisitedSecondId), AppController.YesIf((app.ClickFlags & 1) != 0), AppController.YesIf((app.ClickFlags & 2) != 0)]);
    }

    private void AskToRemoveFriend()
    {
        // Somebody who isn't in the player's list can't be removed, so then nothing opens.
        if (app.Profile.FindPlayerById(app.VisitedPlayerId) is { } friend) app.PushScreen(ScreenId.ConfirmRemoveFriend, friend.Name);
    }

    /// <summary>Of the visited player, where the platform has a second one.</summary>
    private int VisitedSecondId;

    private void ProfileArrived(KeyValueArg answer)
    {
        // The profile on show, which may be that of a visited player.
        UserProfile shown = app.GetProfile();
        bool changed = shown.Load(answer);
        shown.LoadDays(answer);
        bool withItems = answer.Request!.GetValue(Keys.A) == Keys.Yes || answer.Request.GetValue(Keys.B) == Keys.Yes;
        if (withItems) app.Items.ApplyItemFlags(answer, verbose: false);
        // && binds more tightly than ||: item flags always bring a rebuild, a changed profile only
        // when it is the player's own.
        if (withItems || changed && app.VisitedProfile == null) app.RebuildMainScreens();
        app.PushScreen(ScreenId.Profile);
        if (app.VisitedPlayerId < 0) app.Server.RefreshProfile();
    }

    /// <summary>Shows another player's collection, or the own one again.</summary>
    internal void VisitPlayer(KeyValueArg answer)
    {
        app.Items.SelectNone();
        // An answer without an id gives -1, which leads back to the player's own collection.
        app.VisitedPlayerId = answer.GetInt(Keys.OtherId, -1);
        VisitedSecondId = answer.GetInt(Keys.SecondId, -1);
        // Must come before the next line, where GetProfile has to yield the new profile; otherwise
        // the visited player's data would be loaded into the one shown before.
        app.VisitedProfile = app.VisitedPlayerId < 0 ? null : new UserProfile();
        app.GetProfile().Load(answer);
        app.Items.ApplyItemFlags(answer, verbose: false);
        app.Map.BeginAnew();
        Gui.CloseLayer(LayerId.VisitedPlayer);
        app.Bars.BuildHeaderBar();
        // Comes after profile, item flags and header are in place, so the catalogue is built from
        // the new player's data.
        app.ShowScreen(ScreenId.Catalogue, force: true);
        app.Items.ProfileShown();
    }

    private void ShowNoticeText(KeyValueArg answer, ScreenId screen)
    {
        // An answer without a text of its own falls back on the last answer's text.
        NoticeText = answer.GetString(Keys.Text, app.LastAnswerText);
        app.PushScreen(screen);
    }

    private void ShowFriendForm()
    {
        if (PlatformServices.Instance is { } platform)
        {
            // The game's form isn't shown where a platform exists, so its screen is taken off
            // before the platform acts.
            app.PopScreen();
            platform.OnOptionalScreen();
            return;
        }
        // The order of the buttons matters: FriendNameEntered sends the name only for button 0,
        // the first one.
        UiManager.Instance.ShowInputDialog(0, 1, "add_friend_title", "add_friend_text", ["add_friend", "cancel"], LayerId.AddFriend);
    }

    /// <summary>The words come from the server.</summary>
    private void ShowNoticeDialog(ScreenRow row) =>
        UiManager.Instance.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(UiManager.EscapeRichText(NoticeText)),
            app.IconGridAtlas, (int)row.Icon!, row.Buttons, row.Green, row.Red);

    /// <summary>
    /// The text is put together from a translated pattern and numbers, so it is passed on as it is,
    /// while ShowNoticeDialog escapes its words.
    /// </summary>
    private void ShowValuesChanged(ScreenRow row) =>
        UiManager.Instance.ShowSpriteDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(SpriteDialogText),
            app.IconGridAtlas, (int)row.Icon!, row.Buttons, row.Green, row.Red);

    /// <summary>
    /// Kept here because the method that builds the dialog receives only the screen's row.
    /// </summary>
    private string NoticeText { get; set; } = "";
    private string SpriteDialogText { get; set; } = "";

    /// <summary>
    /// Besides taking the counters over, this refreshes the caption and the server's side, so
    /// callers needn't do either.
    /// </summary>
    internal void TakeCounters(KeyValueArg answer)
    {
        app.Profile.TakeCounters(answer);
        app.Bars.RefreshProfileCaption();
        app.Server.RefreshProfile();
    }

    /// <summary>What was typed into the window for a friend's name.</summary>
    internal void FriendNameEntered(int button, string name)
    {
        // An entry that arrives when another screen is on top is dropped, so Back can't close the
        // wrong one.
        if (app.CurrentScreen != ScreenId.AddFriend) return;
        // The form closes on cancel too; only the request depends on the button.
        app.Back();
        if (button != 0) return;
        app.PushScreen(ScreenId.AddingFriend, name);
        app.Server.PostServerRequest(ServerRequestKind.AddFriend, [Keys.Name], [name]);
    }

    /// <summary>
    /// Unlike TakeCounters, this refreshes the caption alone.
    /// </summary>
    internal void TakeNames(KeyValueArg answer)
    {
        app.Profile.TakeNames(answer);
        app.Bars.RefreshProfileCaption();
    }

    /// <summary>Three texts of a dialog whose reward only a server can give.</summary>
    public void SendDialogValues(string first, string second, string value)
    {
        // The waiting screen comes first; a successful answer is handled by ValuesChanged.
        app.PushScreen(ScreenId.SendingValues);
        app.Server.PostServerRequest(ServerRequestKind.DialogValues, [Keys.First, Keys.Second, Keys.Value], [first, second, value]);
    }
}
