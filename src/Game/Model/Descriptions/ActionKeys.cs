namespace Lockwork.Game.Model;

/// <summary>The keys under which a model's description has its actions, and the action that stands in for one that is left out.</summary>
public static class ActionKeys
{
    public const string Opening = "opening", Fire = "fire", FireLast = "fire_last", Reload = "reload", ReloadEmpty = "reload_empty",
        TakeRoundOut = "unload", CycleByHand = "cycle_by_hand";

    /// <summary>Features have these in front of their number or their name.</summary>
    public const string SlotPrefix = "option_";

    /// <summary>Another name for the mode of fire, with and without the prefix.</summary>
    public const string Selector = "selector";

    public static readonly string[]
        GroupOne = [Fire, FireLast, "fire3", "fire4"],
        GroupTwo = ["second1", "second2", "second3", "second4", "second5", "second6", "second7"],
        GroupThree = ["third1", "third2", "third3", "third4"],
        GroupFour = ["fourth1", "fourth2", "fourth3", "fourth4"],
        GroupFive = ["fifth1", "fifth2", "fifth3", "fifth4"],
        Actions = [Reload, ReloadEmpty, "action3", "action4"],
        Extras = ["extra1", "extra2", TakeRoundOut, CycleByHand],
        Singles = ["single5", "single6", "single7", "single8", "single9", "single10"],
        Chambers = ["chamber1", "chamber2", "chamber3", "chamber4", "chamber5"];

    /// <summary>In the order in which they are read: what stands in must be there before.</summary>
    public static readonly (string Key, string? Fallback)[]
        OfEveryModel =
        [
            (Opening, null), .. Plain(Extras), .. Plain(GroupOne[..3]), (GroupOne[3], Fire), .. Plain(Actions),
            .. Plain(GroupFour[..3]), (GroupFour[3], Fire), .. Plain(Singles[3..]),
        ],
        WithChambers = [.. Plain(Chambers)],
        WithoutChambers =
        [
            (Singles[0], null), (Singles[1], Singles[0]), (Singles[2], Singles[0]),
            .. Plain(GroupTwo[4..]), (GroupTwo[0], Fire), (GroupTwo[1], FireLast), (GroupTwo[2], null), (GroupTwo[3], GroupOne[3]),
            .. Plain(GroupFive),
            (GroupThree[0], Singles[0]), (GroupThree[1], Singles[1]), (GroupThree[2], Singles[0]), (GroupThree[3], Singles[2]),
        ];

    private static IEnumerable<(string, string?)> Plain(string[] keys) => keys.Select(key => (key, (string?)null));
}
