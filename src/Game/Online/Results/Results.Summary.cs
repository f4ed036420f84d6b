namespace Lockwork.Game.Online;

// What the window after a run says: what was reached, what that brings, and how far the player has come.
public sealed partial class Results
{
    /// <summary>More lines than this don't fit beside the icons of a small screen.</summary>
    private const int LinesOnSmallScreens = 4;

    /// <summary>A picture alone is large, several stand beside their lines.</summary>
    private const float LargeRewardIcon = 52.5f, SmallRewardIcon = 17.5f;

    /// <summary>The pictures of what a run has earned, a sprite for each atlas.</summary>
    private List<SpriteAtlas> RewardAtlases { get; } = [];
    public List<int> RewardSprites { get; } = [];

    /// <summary>Brings them to their size.</summary>
    private float rewardScale = 1;

    private void SummariseResult(KeyValueArg answer, bool promoted)
    {
        AppLog.RecordCheckpoint(9364);
        UiManager gui = UiManager.Instance;
        WeaponModel? item = app.Items.GetItem(answer.GetInt(Keys.Item));
        List<string> lines = [];
        var rest = (Count: 0, Points: 0, Tokens: 0);
        (int Statistic, string Reward)[] rewards = [.. RewardsOf(answer, Keys.FirstReward), .. RewardsOf(answer, Keys.LaterReward)];
        int icons = app.Pictures.PickAtlasForSize(rewards.Length == 1 ? LargeRewardIcon : SmallRewardIcon, out rewardScale);
        foreach ((int statistic, string reward) in rewards)
        {
            (int points, int tokens) = LevelRules.ReadReward(reward);
            if (app.IsSmallScreen && lines.Count >= LinesOnSmallScreens) rest = (rest.Count + 1, rest.Points + points, rest.Tokens + tokens);
            else lines.Add($"{item?.GetStatName(statistic)}: {GainText(points, tokens)}");
            AddRewardIcon(icons, statistic, item);
        }
        if (rest.Count > 0) lines.Add($"{Util.FormatText(gui.Translate("result_more"), rest.Count)}: {GainText(rest.Points, rest.Tokens)}");
        int place = answer.GetInt(Keys.Place, -1);
        if (place >= 0) lines.Add(Util.FormatText(gui.Translate("result_place"), place + 1));
        int gained = answer.GetInt(Keys.Gained), gainedTokens = answer.GetInt(Keys.GainedTokens);
        if (lines.Count > 1) lines.Add($"{gui.Translate("result_total")}: {GainText(gained, gainedTokens)}");
        lines.Add(Util.FormatText(gui.Translate("result_points"), app.Profile.PointsText, app.Profile.ThirdCounterText));
        if (promoted) lines.Add(Util.FormatText(gui.Translate("result_rank"), app.Profile.RankName));
        DialogText = string.Join('\n', lines.Select(UiManager.EscapeRichText));
        AppLog.RecordCheckpoint(9440);
        // Only the server knows the best runs, and this one may be among them.
        if (item != null && place >= 0) RequestItemStatistics(item);
    }

    /// <summary>The statistics that the answer names under the prefix, each with what it brings.</summary>
    private static IEnumerable<(int Statistic, string Reward)> RewardsOf(KeyValueArg answer, string prefix)
    {
        foreach ((string key, string value) in answer.Pairs)
            if (key.StartsWith(prefix, StringComparison.Ordinal) && Util.TryParseInt(key.AsSpan(prefix.Length), out int statistic)
                && statistic >= 0 && statistic < GameDefs.Statistics.Length) yield return (statistic, value);
    }

    private static string GainText(int points, int tokens)
    {
        string key = tokens > 0 ? "result_gain_tokens" : "result_gain";
        return Util.FormatText(UiManager.Instance.Translate(key), Util.FormatInt(points), Util.FormatInt(tokens));
    }

    /// <param name="first">Of the icons in the wanted size.</param>
    private void AddRewardIcon(int first, int statistic, WeaponModel? item)
    {
        StatDefinition definition = GameDefs.Statistics[statistic];
        int column = item is { IsBrowsable: false } ? definition.AltColumn : definition.Column;
        if (app.Pictures.IconAtlases[definition.Flag] is not { } icons) return;
        RewardAtlases.Add(icons);
        // A line without an icon leaves its place empty.
        RewardSprites.Add(column < 0 ? -1 : first + column);
    }

    private void ShowRewardSprites(ScreenRow row)
    {
        if (row.Screen == ScreenId.ActivityRewards && (app.Tutorial.Step == Tutorial.FirstViewStep && app.Items.SelectedItemId == Tutorial.Item || app.Tutorial.Step == Tutorial.OwnRunStep && app.Items.SelectedItemId == app.Profile.CurrentItemId))
            app.Tutorial.ClearHintState();
        UiManager gui = UiManager.Instance;
        // Each picture beside its line.
        int line = (int)gui.MeasureText(ControlFlags.Shadow, " ").Y;
        gui.ShowSpriteRowDialog(row.Return, row.Escape, row.TitleKey, UiManager.Finished(DialogText), [.. RewardAtlases], [.. RewardSprites],
            0, line, rewardScale, Palette.Amber, row.Buttons, row.Green, row.Red);
    }

    private void ShowChecklistResult()
    {
        bool tutorial = checklistStep != null;
        string title = tutorial ? UiManager.Finished(checklistStep!) : "checklist_result_title";
        string text = tutorial ? UiManager.Finished(app.TranslateText("checklist_result_tutorial")) : UiManager.Finished(DialogText);
        UiManager.Instance.ShowSpriteDialog(0, 1, title, text, app.IconGridAtlas, (int)(tutorial ? DialogIcon.Assembled : DialogIcon.Guide),
            ["go_on", tutorial ? "continue" : "finish"], green: 1);
    }
}
