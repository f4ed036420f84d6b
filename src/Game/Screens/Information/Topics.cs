/*
 * Holds the tables behind the help and the list of keys, and turns them into lines for a
 * TopicList. Help pairs each sprite with a numbered text, while Keys flattens its sections into
 * one run of headings and lines. Names of keys and mouse moves are translated when Keys is read,
 * whereas section and line texts stay keys for the list to translate.
 */
using Lockwork.Engine.Input;

namespace Lockwork.Game.Screens;

/// <summary>What the help and the list of keys say, line by line.</summary>
public static class Topics
{
    private const string HelpText = "help_", KeyText = "key_";

    /// <summary>
    /// The order counts: the first sprite goes with help text 1, the tenth with 10. A sprite put in
    /// between moves the texts of all that follow.
    /// </summary>
    private static readonly string[] helpSprites =
    [
        SharedSprites.SectionSecondMap, SharedSprites.HelpTurn, SharedSprites.HelpTakeApart, SharedSprites.HelpHint, SharedSprites.HelpOperate,
        SharedSprites.SectionGroup, SharedSprites.HelpClock, SharedSprites.HelpPaint, SharedSprites.Ranking, SharedSprites.AddFriend,
    ];

    /// <summary>
    /// NamesOf leaves these out one by one and names them as a group.
    /// </summary>
    private static readonly Key[] arrows = [Key.Left, Key.Right, Key.Up, Key.Down];

    /// <summary>All that keys do, and moves of the mouse, by where they do it. Keys that do the same stand together.</summary>
    private static readonly (string Section, (Key[] Keys, string Mouse, string Text)[] Lines)[] keys =
    [
        ("keys_everywhere",
        [
            ([Key.Escape], "", "keys_back"), ([Key.Return], "", "keys_confirm"), ([Key.Tab], "", "keys_next_field"),
            ([Key.Space], "", "keys_press"), ([Key.Left, Key.Right, Key.Up, Key.Down], "", "keys_set"), ([Key.F11], "", "keys_full_screen"),
        ]),
        ("keys_map",
        [
            ([], "mouse_drag", "keys_move_map"), ([], "mouse_wheel", "keys_zoom_map"), ([], "mouse_click", "keys_open_firearm"),
        ]),
        ("keys_view",
        [
            ([], "mouse_drag", "keys_turn"), ([], "mouse_right_drag", "keys_shift"), ([], "mouse_wheel", "keys_zoom"), ([Key.F], "", "keys_whole"),
            ([Key.P], "", "keys_menu"), ([Key.X], "", "keys_xray"),
        ]),
        ("keys_apart",
        [
            ([], "mouse_click", "keys_choose_part"), ([Key.Space], "", "keys_move_part"), ([Key.Backspace], "", "keys_undo"), ([Key.H], "", "keys_hint"),
            ([Key.M], "", "keys_removable"), ([Key.Escape], "", "keys_let_go"),
        ]),
        ("keys_operate",
        [
            ([Key.Space], "", "keys_fire"), ([Key.R], "", "keys_reload"), ([Key.U], "", "keys_unload"), ([Key.O], "", "keys_spin"),
        ]),
        ("keys_range",
        [
            ([Key.Space], "", "keys_shoot"), ([Key.R], "", "keys_reload"), ([Key.Z], "", "keys_aim"), ([Key.LeftShift], "", "keys_breath"),
            ([Key.B], "", "keys_fire_mode"), ([Key.H], "", "keys_pause"), ([Key.M], "", "keys_stop"),
        ]),
    ];

    /// <summary>
    /// Each read builds a new array, numbering the texts from 1 where the index starts at 0.
    /// </summary>
    public static TopicLine[] Help => [.. helpSprites.Select((sprite, i) => new TopicLine(sprite, "", Pairs.Key(HelpText, i + 1)))];

    /// <summary>
    /// Each section gives a line with neither sprite nor mark, which TopicList draws as a heading,
    /// followed by its own lines in table order.
    /// </summary>
    public static TopicLine[] Keys => [.. keys.SelectMany(section => section.Lines.Select(LineOf).Prepend(new TopicLine("", "", section.Section)))];

    /// <summary>Every key that the list tells of.</summary>
    public static IEnumerable<Key> AllKeys => keys.SelectMany(section => section.Lines).SelectMany(line => line.Keys).Distinct();

    /// <summary>
    /// A mouse move wins over keys, so a line of the table fills in one or the other.
    /// </summary>
    private static TopicLine LineOf((Key[] Keys, string Mouse, string Text) line) =>
        new("", line.Mouse.Length > 0 ? UiManager.Instance.Translate(line.Mouse) : NamesOf(line.Keys), line.Text);

    /// <summary>The four arrows have a name together.</summary>
    private static string NamesOf(Key[] keys)
    {
        // Left stands for the whole group: a line with any arrow must hold Left too, or its arrows
        // go unnamed. The four arrows alone leave names empty, and only the common name is
        // returned.
        IEnumerable<string> names = keys.Except(arrows).Select(NameOf);
        return string.Join(", ", keys.Contains(Key.Left) ? names.Prepend(UiManager.Instance.Translate("key_arrows")) : names);
    }

    /// <summary>Letters are called by themselves.</summary>
    public static string NameOf(Key key) =>
        key.ToString() is { Length: 1 } letter ? letter : UiManager.Instance.Translate(KeyText + key.ToString().ToLowerInvariant());
}
