using System.Globalization;

namespace Lockwork.Game.Foundation;

// Words for the values of enumerations, and back. A value without a word gives its own name.
public static partial class GameDefs
{
    private static readonly Dictionary<string, string>[] nameGroups = [[], [], [], [], [], [], []];

    public static string ConsoleVariableTypeName(ConsoleVariableType type) => Word(Words.VariableTypes, (int)type) ?? type.ToString();
    public static string ListRequestScopeName(ListRequestScope scope) => Word(Words.ListScopes, (int)scope) ?? scope.ToString();
    public static string ListRequestFilterName(ListRequestFilter filter) => Word(Words.ListFilters, (int)filter) ?? filter.ToString();
    public static string ItemRequestTopicName(ItemRequestTopic topic) => Word(Words.ItemTopics, (int)topic) ?? topic.ToString();
    public static string ItemRequestChoiceName(ItemRequestChoice choice) => Word(Words.ItemChoices, (int)choice) ?? choice.ToString();
    public static string ScreenSizeClassName(ScreenSizeClass size) => Word(Words.SizeClasses, (int)size) ?? size.ToString();
    public static string SceneActivityName(SceneActivity activity) => Word(Words.Activities, (int)activity) ?? activity.ToString();
    public static string AchievementName(AchievementKind kind) => Word(Words.Achievements, (int)kind) ?? kind.ToString();

    // These don't expect a value without a word: it is logged, or an error.
    public static string FontSetName(FontSet set) => Word(Words.FontSets, (int)set) ?? Missing(set);
    public static string RuleActionName(RuleAction action) => Word(Words.RuleActions, (int)action) ?? Missing(action);
    public static string ElementName(ElementId id) => Array.Find(Words.Elements, element => element.Id == (int)id).Word ?? Missing(id);
    public static string TextEntryKindName(TextEntryKind kind) => Word(Words.TextEntries, (int)kind) ?? throw Unknown(kind);
    public static string UrlSchemeText(UrlSchemeKind kind) => Word(Words.UrlSchemes, (int)kind) ?? throw Unknown(kind);

    // The server and the logs know these by their numbers.
    public static string MessageIdText(MessageId id) => Number((int)id);
    public static string ScreenIdText(ScreenId id) => Number((int)id);
    public static string SceneScreenText(SceneScreen id) => Number((int)id);
    public static string RequestKindText(ServerRequestKind kind) => Number((int)kind);

    /// <summary>None for a text that isn't a number.</summary>
    public static ServerRequestKind RequestKindByName(string text) => (ServerRequestKind)Util.ParseInt(text);

    /// <summary>What a word in a model description means; None when it means nothing there.</summary>
    public static RuleAction RuleActionByName(string text)
    {
        var action = (RuleAction)Math.Max(0, Array.IndexOf(Words.RuleActions, text));
        return action == RuleAction.HideFlash ? RuleAction.None : action;
    }

    /// <summary>The word that <see cref="RuleActionByName"/> understands, or null.</summary>
    public static string? RuleActionKey(RuleAction action) =>
        action is RuleAction.None or RuleAction.HideFlash ? null : Word(Words.RuleActions, (int)action);

    /// <summary>None when no element has the name, which is printed unless quiet.</summary>
    public static ElementId ElementIdByName(string text, bool quiet = false)
    {
        foreach ((int id, string word) in Words.Elements)
            if (word == text)
                return (ElementId)id;
        if (!quiet) DevConsole.PrintForced($"No element is named \"{text}\".");
        return ElementId.None;
    }

    public static bool AchievementByName(string text, out AchievementKind kind)
    {
        kind = (AchievementKind)Array.IndexOf(Words.Achievements, text);
        return kind >= 0;
    }

    /// <summary>Part of the text key for the button that opens an item in some activity.</summary>
    public static string ElementTextKey(ElementId id) => id switch
    {
        ElementId.ViewStripAndAssemble => SceneActivityName(SceneActivity.StripAndAssemble),
        ElementId.ViewDisassemble => SceneActivityName(SceneActivity.Disassemble),
        ElementId.ViewAssemble => SceneActivityName(SceneActivity.Assemble),
        ElementId.ViewOperate => SceneActivityName(SceneActivity.Operate),
        ElementId.ViewTimedStrip => SceneActivityName(SceneActivity.TimedStripAndAssemble),
        ElementId.ViewTimingDrill or ElementId.WatchTimingDrill => SceneActivityName(SceneActivity.TimingDrill),
        ElementId.ViewSpeedDrill or ElementId.WatchSpeedDrill => SceneActivityName(SceneActivity.SpeedDrill),
        ElementId.ViewPaint => SceneActivityName(SceneActivity.Paint),
        ElementId.WatchDrills => "watch",
        _ => "view",
    };

    public static ItemConfigKind ItemConfigKindByName(string text) =>
        (ItemConfigKind)Math.Max(0, Array.IndexOf(Words.ItemKinds, text));

    /// <summary>The layers of the three pages with a menu of modes.</summary>
    public static bool IsReservedId(LayerId layer) => layer is >= LayerId.Topics and <= LayerId.Search;

    /// <summary>Sounds: they are silent when frames are skipped.</summary>
    public static bool IsSpecialRuleAction(RuleAction action) =>
        action is >= RuleAction.Sound and <= RuleAction.ClickBackward or RuleAction.RandomSound;

    /// <summary>The names of one of the groups 1 to 6 that come with the login answer.</summary>
    public static IReadOnlyDictionary<string, string> NameGroup(int group) => nameGroups[group];

    public static void RegisterGroupEntry(string name, string value, int group) => nameGroups[group][name] = value;

    private static string? Word(string?[] words, int value) => (uint)value < words.Length ? words[value] : null;

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);

    private static string Missing<T>(T value) where T : struct, Enum
    {
        DevConsole.Log($"{typeof(T).Name} has no word for {value}.");
        return value.ToString();
    }

    private static ArgumentOutOfRangeException Unknown<T>(T value) where T : struct, Enum =>
        new(nameof(value), value, $"{typeof(T).Name} has no such value.");
}
