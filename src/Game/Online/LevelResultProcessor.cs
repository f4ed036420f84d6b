namespace Lockwork.Game.Online;

/// <summary>Works out what a finished run has brought while there is no server to ask, by the server's own rules.</summary>
public static class LevelResultProcessor
{
    private const int Targets = 3;
    private const int AllExercises = 999;

    /// <summary>The answer that the server would give. Null for an item that the game doesn't know.</summary>
    public static KeyValueArg? Process(ServerRequestKind kind, string[] keys, string[] values)
    {
        if (AppController.Instance is not { Items.Catalogue: { } catalogue } controller) return null;
        var run = new KeyValueArg(keys, values);
        if (controller.Items.GetItem(run.GetInt(Keys.Item)) is not { } item) return null;
        UserProfile profile = controller.Profile;
        LevelGains gains = LevelRules.Judge(kind, FactsOf(item), item.ProgressBits, profile.Achievements, run.Pairs, GameDefs.TapRatioLimit);

        var answer = new KeyValueArg
        {
            FromCache = true,
            Request = new ServerRequest(controller.MainScreen, kind, (int)Util.UnixTimeNow(), MessageSubId.None, "", keys, values),
        };
        gains.Write(answer.Pairs, profile.Points, profile.ThirdCounter, profile.SecondCounter, catalogue.Values.Select(ProgressOf));
        answer.Set(Keys.Item, run.GetString(Keys.Item));
        answer.Set(Keys.Activity, run.GetString(Keys.Activity));
        if (kind == ServerRequestKind.RangeResult && run.GetInt(Keys.Score) > 0) answer.Pairs.Put(Keys.Exercises, AllExercises);
        return answer;
    }

    private static ItemFacts FactsOf(WeaponModel item) =>
        new(item.Id, item.IsFree, item.HasInfoFlag20, item.ModelValue, [.. item.ServerTexts.Take(Targets).Select(text => text ?? "")],
            [.. item.StatTexts?.Select(text => text ?? "") ?? []]);

    private static LevelProgress ProgressOf(WeaponModel item) => new(item.Id, item.IsFree, item.HasInfoFlag20, item.ProgressBits);
}
