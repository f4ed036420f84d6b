/*
 * The game's fixed tables are held to their words, numbers and order, and so are the lookups that
 * GameDefs builds on them. Models and settings refer to these values by word or number, so a
 * shifted entry would change meaning without any compile error. Most tests go from value to word
 * and back, or pin samples at known places. Some entries and tuning values can change at run time,
 * which is why the constructor resets GameDefs before each test.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Foundation;

public class GameDefsTests
{
    /// <summary>
    /// xUnit creates a new instance for each test, so whatever one test tuned or registered is gone
    /// before the next.
    /// </summary>
    public GameDefsTests() => GameDefs.Reset();

    [Fact]
    public void Word_tables_have_one_word_for_each_value_and_no_word_twice()
    {
        (string?[] Words, int Count)[] tables =
        [
            (Words.RuleActions, 95), (Words.Features, 27), (Words.Statistics, 26), (Words.Achievements, 44),
            (Words.Activities, 12), (Words.NameGroups, 7), (Words.TextEntries, 9), (Words.SizeClasses, 6),
            ([.. Words.Elements.Select(element => element.Word)], 41), ([.. Words.NodeFlags.Select(flag => flag.Word)], 14),
        ];
        foreach ((string?[] words, int count) in tables)
        {
            Assert.Equal(count, words.Length);
            // A null marks a value without a word. Several may occur, so they are left out before
            // looking for duplicates.
            string?[] known = [.. words.Where(word => word is not null)];
            Assert.Equal(known.Length, known.Distinct().Count());
        }
        Assert.Equal(Words.Elements.Length, Words.Elements.DistinctBy(element => element.Id).Count());
    }

    [Fact]
    public void Rule_actions_are_found_by_the_words_of_a_model_description()
    {
        // The shipped model is written with these.
        (string Word, int Action)[] used =
        [
            ("show", 1), ("rounds1", 7), ("rounds7", 13), ("sound", 49), ("soundfwd", 50), ("shot", 52), ("flash", 56), ("eject", 60), ("tag", 84),
        ];
        // The numbers are written out on purpose: comparing with the enum members alone would not
        // notice a renumbering.
        foreach ((string word, int action) in used) Assert.Equal((RuleAction)action, GameDefs.RuleActionByName(word));

        // Each action must be found again by its own key, and HideFlash is the one that has none.
        for (var action = (RuleAction)1; action <= RuleAction.ConsoleBackward; action++)
            if (GameDefs.RuleActionKey(action) is { } key) Assert.Equal(action, GameDefs.RuleActionByName(key));
            else Assert.Equal(RuleAction.HideFlash, action);

        // The search minds case, so Show finds nothing although show does, and an action without a
        // key cannot be reached by its name.
        foreach (string word in (string[])["none", "hideflash", "Show", "", "no such word"])
            Assert.Equal(RuleAction.None, GameDefs.RuleActionByName(word));
    }

    [Fact]
    public void A_value_without_a_word_gives_its_own_name_or_fails_where_that_would_be_a_fault()
    {
        // The table has 44 words, numbered from 0, so 44 is the first value past its end. Here the
        // answer is None, while the other lookups below give the number as text.
        Assert.Equal("None", GameDefs.AchievementName((AchievementKind)44));
        Assert.Equal("95", GameDefs.RuleActionName((RuleAction)95));
        Assert.Equal("1068", GameDefs.ElementName((ElementId)1068));
        Assert.Equal("99", GameDefs.SceneActivityName((SceneActivity)99));
        // These two lookups throw instead of returning a substitute, and the message must name the
        // value that had no word.
        Assert.Contains("RatingRequest", Assert.Throws<ArgumentOutOfRangeException>(() => GameDefs.TextEntryKindName(TextEntryKind.RatingRequest)).Message);
        Assert.Throws<ArgumentOutOfRangeException>(() => GameDefs.UrlSchemeText((UrlSchemeKind)3));
    }

    [Fact]
    public void Elements_and_achievements_are_found_by_name()
    {
        // Both directions are checked for every row, so a word leading to another element's id
        // would show up.
        foreach ((int id, string word) in Words.Elements)
        {
            Assert.Equal(word, GameDefs.ElementName((ElementId)id));
            Assert.Equal((ElementId)id, GameDefs.ElementIdByName(word));
        }
        Assert.Equal(ElementId.None, GameDefs.ElementIdByName("nothing", quiet: true));

        Assert.True(GameDefs.AchievementByName("perfectexercise", out AchievementKind kind));
        Assert.Equal(AchievementKind.PerfectExercise, kind);
        Assert.False(GameDefs.AchievementByName("nothing", out _));
    }

    [Fact]
    public void Features_are_found_by_their_bit_in_the_scene()
    {
        Assert.Equal(Words.Features.Length, GameDefs.Features.Length);
        Assert.Same(GameDefs.Features[0], GameDefs.FlagCaptionByMask(0x100000));
        // A mask of 0 is a real match for entry 14, whereas a bit that no feature has gives null.
        // Callers have to tell these two apart.
        Assert.Same(GameDefs.Features[14], GameDefs.FlagCaptionByMask(0));
        Assert.Null(GameDefs.FlagCaptionByMask(4));
        Assert.Equal(ElementId.Safety, GameDefs.Features[GameDefs.FeatureIndex("safety")].CaptionId);
        Assert.Equal(0x400000u, GameDefs.NodeFlagByWord("XRAY1"));
        Assert.Equal(0u, GameDefs.NodeFlagByWord("NOTHING"));
    }

    [Fact]
    public void Statistics_have_their_icons()
    {
        // Each entry's index must equal its place in the array.
        Assert.Equal(Enumerable.Range(0, 26), GameDefs.Statistics.Select(stat => stat.Index));
        Assert.Equal((2, 18), (GameDefs.Statistics[2].Column, GameDefs.Statistics[2].AltColumn));
        // -1 in both columns marks a statistic without an icon.
        Assert.Equal((-1, -1), (GameDefs.Statistics[12].Column, GameDefs.Statistics[12].AltColumn));
        Assert.Equal([22, 23, 24, 25], GameDefs.Statistics.Where(stat => stat.Flag == 1).Select(stat => stat.Index));
    }

    [Fact]
    public void The_theme_keeps_its_order()
    {
        // Theme numbers run from 1 to 91, not from 0. The samples include both ends, so an entry
        // inserted or removed between them shifts a later sample and fails.
        Assert.Equal(91, Palette.Count);
        (int Number, Color Color)[] samples =
        [
            (1, new(0.5f, 0, 0, 0.75f)), (13, GameDefs.ShadowColor), (39, GameDefs.AccentColor), (42, new(0.6157f, 1, 1)),
            (52, new(1, 0.5f, 0.1f, 0)), (65, new(0.7696f, 1, 1)), (78, new(0.4118f, 0.6784f, 1)), (91, new(1, 0.8f, 0, 0.3f)),
        ];
        foreach ((int number, Color color) in samples) Assert.Equal(color, GameDefs.ThemeColor(number));
    }

    [Fact]
    public void Sizes_follow_the_screen()
    {
        float[] sizes = [4, 5, 6, 8];
        // Size classes 1 to 4 pick the four entries in turn, class 1 giving 4 and class 4 giving
        // 8. Classes 0 and 5 have no entry and yield 0.
        Assert.Equal([0, 4, 5, 6, 8, 0], Enumerable.Range(0, 6).Select(size => GameDefs.ForScreen(sizes, (ScreenSizeClass)size)));
        // The limits belong to the lower step: 300 still gives 200 and 400 still gives 250, while
        // one more moves up.
        Assert.Equal([200, 250, 250, 300], new[] { 300, 301, 400, 401 }.Select(GameDefs.PanelWidth));
        Assert.Equal(0x91080ul, (ulong)GameDefs.ControlTextFlags());
        Assert.Equal(0x180006ul, (ulong)GameDefs.OverlayTextFlags(FontSet.Small));
        // The large font differs from the small one by the bit 0x1000 alone.
        Assert.Equal(0x181006ul, (ulong)GameDefs.OverlayTextFlags(FontSet.Large));
    }

    [Fact]
    public void Lines_of_the_own_platform_come_first()
    {
        Assert.StartsWith("Linux: ", GameDefs.PlatformLine(1, "Linux"));
        // Lines of the platform asked for come first, including its packages, and others fill up
        // to the count wanted.
        Assert.Equal(["Linux", "Linux packages", "Windows"], Platforms(GameDefs.PlatformLine(3, "Linux")));
        Assert.Equal(["Windows"], Platforms(GameDefs.PlatformLine(1, "Console")));
        // Even a count of 99 does not bring in the package line for another platform. Asking for
        // more lines than there are just gives those that exist.
        Assert.DoesNotContain("Linux packages", Platforms(GameDefs.PlatformLine(99, "Console")));
        Assert.Equal(7, Platforms(GameDefs.PlatformLine(99, "")).Length);

        // Reduces each line to the name before its first colon; a line without a colon would make
        // the slice throw.
        static string[] Platforms(string text) =>
            [.. text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line[..line.IndexOf(':')])];
    }

    [Fact]
    public void A_login_answer_tunes_what_it_holds_and_a_new_game_starts_clean()
    {
        var answer = new KeyValueArg();
        answer.Pairs[TuningKeys.TapWarningLimit] = "3";
        // A step of 0 is not taken over as it stands: the value reads as 1 afterwards.
        answer.Pairs[TuningKeys.LevelBonusStep] = "0";
        GameDefs.Tune(answer);
        GameDefs.Features[0].Available = true;
        GameDefs.RegisterGroupEntry("name", "value", 1);
        Assert.Equal(3, GameDefs.TapWarningLimit);
        Assert.Equal(1, GameDefs.LevelBonusStep);
        // The answer has no key for this one, so tuning must leave its default.
        Assert.Equal(0.075f, GameDefs.PartAnimationSpeed);
        Assert.Equal(1.125f, GameDefs.MinimumTimedPart, 4);

        // Reset has to undo three kinds of change: the tuned number, the flag set directly on a
        // feature, and the registered group entry.
        GameDefs.Reset();
        Assert.Equal(10, GameDefs.TapWarningLimit);
        Assert.False(GameDefs.Features[0].Available);
        Assert.Empty(GameDefs.NameGroup(1));
    }
}
