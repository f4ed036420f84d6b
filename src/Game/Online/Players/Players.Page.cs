/*
 * Builds the profile dialog from a UserProfile: rows about the player at the upper left, counters
 * at the upper right, and a scrolling list below each. BuildProfileScreen opens the frame, lets
 * the other methods fill it and closes it again, so they may only run in between. Positions are
 * counted from the dialog's corner in steps of RowStep, and a column width taken from the screen
 * spreads them out. ProfileLabel, ProfileBox, ProfileStat and ProfileList create the controls, all
 * in the profile's layer.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// The page of a player: who it is, what he has reached, and how far the next rank is.
public sealed partial class Players
{
    /// <summary>
    /// A box of 20 in a step of 24 leaves a gap of 4 between rows.
    /// </summary>
    private const int BoxHeight = 20, RowStep = 24;

    private void BuildProfileScreen()
    {
        UserProfile profile = app.GetProfile();
        string title = $"{Gui.Translate("profile_title")}: {profile.DisplayName}";
        // The order of the buttons counts: the rows in Dialogs know the menu as 0 and the
        // achievements as 1. If no frame was opened, nothing may be built or closed.
        if (!Gui.OpenDialogFrame(-1, 2, UiManager.Finished(title), ["menu_more", "achievements", "ok"], ControlFlags.FinishesDialog, LayerId.Profile, 400)) return;
        // Extra room for wider screens: 0 below a width of 600, 25 below 900, otherwise 50.
        int width = ScreenRenderer.ScreenWidth, column = width < 600 ? 0 : width < 900 ? 25 : 50;
        BuildProfileRows(profile, column);
        // The right half moves by one and a half columns, rounded down: column 25 gives 37 + 260 =
        // 297, column 50 gives 335.
        BuildProfileCounters(profile, (int)(column * 1.5f) + 260, column);
        ProfileLabel(0, 122, "profile_about", heading: true);
        ProfileList(ElementId.ProfileFacts, (0, 140, column + 250, 96), ProfileFacts(profile));
        Gui.Dialog.TitlePainter = ProfileHeaderPainter.Paint;
        Gui.CloseDialogFrame();
    }

    /// <summary>Who it is, and how far to the next rank.</summary>
    private void BuildProfileRows(UserProfile profile, int column)
    {
        int x = column + 80;
        string[] captions = ["profile_sign_in", "profile_name", "profile_rank", "profile_next_rank", "profile_days_and_wins"];
        // A caption's index is its row, so the order above must match the rows in which the boxes
        // are placed below. Captions end 4 before the boxes.
        for (int i = 0; i < captions.Length; i++) ProfileLabel(0, i * RowStep, captions[i], width: x - 4);

        // Where the next sign goes. It equals x only until the first sign is placed, which is
        // followed by a gap of 14, the others by 4. A method without a sprite takes no room.
        float at = x;
        foreach (string method in profile.LinkedMethods)
            if (Gui.CreateSizedSpriteByName(ElementId.Automatic, (at, -1, 22, 22), app.Pictures.SignInAtlas, method, layer: LayerId.Profile) is { } sprite)
                at = sprite.Rect.Right + (at == x ? 14 : 4);

        ProfileBox((x, RowStep, 170, BoxHeight), profile.DisplayName, ControlFlags.Bold);
        BuildRank(profile, x, column + 250);
        ProfileBox((x, 3 * RowStep, 170, BoxHeight), NextRankText(profile));
        // Lies on the lower edge of the box above: that one reaches from 72 to 92, the bar from 89
        // to 92, one unit in from either side.
        ScreenBars.DrawRankProgress(profile, (column + 81, 4 * RowStep - 7, 168, 3), LayerId.Profile);
        // Each pair of icon and box is 84 wide. They start at x - 1 and x + 86, so the second ends
        // at x + 170, flush with the boxes above.
        ProfileStat(column + 79, Statistic.DayRecord, profile.StatD);
        ProfileStat(column + 166, Statistic.Record, profile.StatC);
    }

    /// <summary>With the rank's sign behind it, if it has one.</summary>
    private void BuildRank(UserProfile profile, int x, int end)
    {
        // The full width of the box, kept when there is no rank or no sprite for it. Otherwise the
        // box ends 4 before the sign: a sign 20 wide starts at x + 150 and leaves a box of 146.
        int room = 170;
        if (profile.Rank >= 0 && Gui.CreateSpriteByName(ElementId.Automatic, end - 20, 2 * RowStep, app.SharedAtlas,
                Pairs.Key(SharedSprites.RankPrefix, profile.Rank), layer: LayerId.Profile) is { } sign)
        {
            sign.Color = Palette.Amber;
            room = 166 - (int)sign.Rect.Width;
        }
        // Ranks count from 0 but are shown from 1, so rank 0 reads as 1. A negative rank means
        // none and leaves the box empty.
        ProfileBox((x, 2 * RowStep, room, BoxHeight), profile.Rank < 0 ? "" : $"{profile.Rank + 1}  {profile.RankName}");
    }

    private static string NextRankText(UserProfile profile)
    {
        string points = profile.PointsToNextRank > 0 ? Util.FormatText(Gui.Translate("next_rank_points"), Util.FormatInt(profile.PointsToNextRank)) : "";
        string firearms = profile.MeasureToNextRank > 0 ? Util.FormatText(Gui.Translate("next_rank_firearms"), profile.MeasureToNextRank) : "";
        // A comma only between two parts. Otherwise at least one is empty, and joining them gives
        // the other, or nothing when neither measure is above zero.
        return points.Length > 0 && firearms.Length > 0 ? $"{points}, {firearms}" : points + firearms;
    }

    private void BuildProfileCounters(UserProfile profile, int x, int column)
    {
        int valueX = x + column + 90;
        ProfileLabel(x, 0, "profile_so_far", heading: true);
        List<(string Caption, string Value)> counters =
            [("profile_points", profile.PointsText), ("profile_coins", profile.ThirdCounterText), ("profile_tokens", profile.SecondCounterText)];
        // Only some platforms count levels.
        if (profile.HeaderCount > 0) counters.Add(("profile_level", Util.FormatInt(profile.HeaderCount)));
        counters.Add(("profile_completion", profile.CompletionText));
        // Row 0 belongs to the heading, so counter i stands in row i + 1. The first, the points,
        // is the one in bold amber.
        for (int i = 0; i < counters.Count; i++)
        {
            ProfileLabel(x, (i + 1) * RowStep, counters[i].Caption, width: column + 86);
            ProfileBox((valueX, (i + 1) * RowStep, 80, BoxHeight), counters[i].Value,
                i == 0 ? ControlFlags.Right | ControlFlags.Bold : ControlFlags.Right, i == 0 ? Palette.Amber : Palette.White90);
        }
        // Beside what is told at the left, unless the counters reach down there.
        int top = counters.Count > 4 ? 146 : 122;
        ProfileLabel(x + 1, top, "profile_complete", heading: true);
        // The list ends at 236 in both cases, level with the facts at the left: 140 + 96 with four
        // counters, 164 + 72 with five, whose last box reaches down to 140.
        ProfileList(ElementId.ItemTitles, (x, top + 18, column + 205, 218 - top), [.. CompleteItems(profile)]);
    }

    /// <summary>Items with which everything was reached.</summary>
    private IEnumerable<string> CompleteItems(UserProfile profile)
    {
        // Ids are parted by a bar and empty parts are dropped: "12||15" names items 12 and 15. An
        // id without an item is logged and skipped, so the list may be shorter than the note.
        foreach (string id in profile.NoteList.Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (app.Items.GetItem(Util.ParseInt(id)) is { } item) yield return item.Caption;
            else DevConsole.LogPlain("The profile names an unknown item: " + id);
    }

    private List<string> ProfileFacts(UserProfile profile)
    {
        // The number always leads; whatever follows appears only if it has something to tell.
        List<string> facts = [$"{Gui.Translate("profile_number")}: {profile.DisplayId}"];
        // Only on the own page, as the right belongs to whoever is playing and not to the player
        // visited.
        if (app.VisitedProfile == null && app.AdministratorRight.IsNonZero()) facts.Add(Gui.Translate("profile_administrator"));
        Add("profile_days_played", profile.StatB);
        Add("profile_rank_measure", profile.RankMeasure);
        Add("profile_runs", profile.StatA);
        AddText("profile_best_time", profile.NoteA);
        AddText("profile_favourite", profile.NoteB);
        Add("profile_quiz_answers", profile.ExtraA);
        Add("profile_quiz_record", profile.ExtraB);
        if (profile.HasFlagD) Add("profile_quiz_price", profile.ExtraC);
        if (app.VisitedProfile != null) AddText("profile_last_seen", profile.NoteC);
        foreach ((char letter, string key) in (ReadOnlySpan<(char, string)>)
                 [('D', "profile_developer"), ('T', "profile_tester"), ('M', "profile_maker"), ('r', "profile_reporter")])
            if (profile.HasFlag(letter)) facts.Add(Gui.Translate(key));
        return facts;

        // Zero and negative values become an empty text, which AddText leaves out.
        void Add(string key, int value) => AddText(key, value > 0 ? Util.FormatInt(value) : "");

        void AddText(string key, string value)
        {
            if (value.Length > 0) facts.Add($"{Gui.Translate(key)}: {value}");
        }
    }

    private static void ProfileLabel(int x, int y, string key, int width = 0, bool heading = false)
    {
        // Captions are fitted to the width they are given; headings are bold instead and come
        // without a size. One unit down and 18 high, a caption sits in the middle of a box of 20.
        ControlFlags flags = WindowText | (heading ? ControlFlags.Bold : ControlFlags.FitToWidth);
        Gui.CreateLabel(ElementId.Automatic, (x, y + 1, width, heading ? 0 : 18), key, heading ? Palette.White90 : Palette.White65, flags, LayerId.Profile);
    }

    /// <summary>
    /// Takes text that is ready to show, where ProfileLabel takes a text key. Middle and FitToWidth
    /// are added to whatever flags the caller passes.
    /// </summary>
    private static void ProfileBox(Rect rect, string text, ControlFlags flags = ControlFlags.None, Color? color = null) =>
        Gui.CreatePaddedLabel(ElementId.Automatic, rect, 4, UiManager.Finished(text), color ?? Palette.White90, Palette.Black50,
            flags | ControlFlags.Middle | ControlFlags.FitToWidth, LayerId.Profile);

    /// <param name="statistic">Lends its icon.</param>
    private void ProfileStat(int x, int statistic, int value)
    {
        int first = app.Pictures.PickAtlasForSize(20, out _);
        if (Gui.CreateSizedSprite(ElementId.Automatic, (x, 4 * RowStep - 1, 22, 22), app.Pictures.IconAtlases[0], first + GameDefs.Statistics[statistic].Column,
                layer: LayerId.Profile) is { } icon) icon.Color = Palette.White75;
        ProfileBox((x + 23, 4 * RowStep, 61, BoxHeight), Util.FormatInt(value), ControlFlags.Centre);
    }

    private static void ProfileList(ElementId element, Rect rect, List<string> lines)
    {
        UiControl control = Gui.CreateTextList(element, rect, 3, lines, ControlFlags.NaturalRows, LayerId.Profile);
        control.Color = Palette.White75;
        // Relies on CreateTextList giving the control a ListBox; another widget would fail at this
        // cast.
        var list = (ListBox)control.Widget!;
        (list.BackgroundAlpha, list.ScrollbarShiftX) = (0.5f, 4);
    }
}
