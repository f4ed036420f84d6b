/*
 * Logging, command lines, aliases, groups, content rights and watches of the developer console are
 * exercised on a headless game. Tests feed the console through its static logging methods or
 * through Submit, SubmitLines and SubmitContentLines, then compare the texts in Lines. Commands
 * are registered for a Recorder, which notes each run and can submit further lines, so nesting and
 * circles can be provoked. game.Lines and game.Errors show what also left the console for the
 * game's log.
 */
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Foundation;

/// <summary>What the console makes of texts that are logged, and of lines with commands.</summary>
public sealed class DevConsoleTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Recorder module = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asked for anew on each use, so a test that calls StaticState.Init goes on with whichever
    /// console is current.
    /// </summary>
    private static DevConsole Console => DevConsole.Instance;

    private static string[] Lines => [.. Console.Lines.Select(line => line.Text)];

    [Fact]
    public void A_long_text_is_cut_to_its_first_lines()
    {
        const string text = "one\r\n\r\ntwo\nthree\nfour\nfive";
        // The text has five lines once the blank one is dropped. A limit of 3 keeps three and adds
        // a line counting the other two, while AllLines passes over the limit.
        DevConsole.FindVariable("line_limit")!.SetFromText("3", store: false);
        DevConsole.Log(text);
        Assert.Equal(["one", "two", "three", "... and 2 more lines"], Lines);
        DevConsole.ClearLines();
        DevConsole.Log(text, ConsoleLogFlags.AllLines);
        Assert.Equal(["one", "two", "three", "four", "five"], Lines);
    }

    [Fact]
    public void Flags_say_where_a_text_goes()
    {
        DevConsole.LogDebug("unseen");
        DevConsole.FindVariable("debug_channel")!.SetFromText("1", store: false);
        DevConsole.LogDebug("seen");
        DevConsole.Log("here alone", ConsoleLogFlags.ConsoleOnly, 0x40FFFFFF);
        DevConsole.Log("ERROR here and there");
        Assert.Equal(["seen", "here alone", "ERROR here and there"], Lines);
        // Debug text has a colour of its own, an explicit colour is kept, and a plain Log leaves
        // 0.
        Assert.Equal([0x80FFFFFF, 0x40FFFFFF, 0], Console.Lines.Select(line => line.ColorCode));
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("here alone"));
        // Log was given no error flag, so the word ERROR in the text is what raises the count.
        Assert.Equal(1, game.Errors);
    }

    [Fact]
    public void A_dollar_stands_for_the_running_time()
    {
        // 61.5 seconds are 1 minute, 1 second and 50 hundredths, hence 01:01:50.
        game.Step(61.5f);
        DevConsole.Print("$ready", forced: true);
        DevConsole.LogPlain("100 $");
        Assert.Equal(["01:01:50 ready", "100 $"], Lines);
    }

    [Fact]
    public void A_stack_begins_with_whoever_asked_for_it()
    {
        DevConsole.LogStack("why", ConsoleLogFlags.AllLines);
        Assert.Equal("why", Lines[0]);
        // The first frame has to be the calling test, so the console's own logging frames must be
        // left out.
        Assert.Contains(nameof(A_stack_begins_with_whoever_asked_for_it), Lines[1]);
    }

    [Fact]
    public void Progress_replaces_its_last_report()
    {
        foreach (int percent in (int[])[10, 20, 30])
        {
            // On the first round there is no such line yet, and the call has to do nothing.
            Console.DropLastLineIf("Loaded ");
            DevConsole.Log($"Loaded {percent} %", ConsoleLogFlags.ConsoleOnly);
        }
        Assert.Equal(["Loaded 30 %"], Lines);
    }

    [Fact]
    public void Names_are_taken_once_and_have_one_group()
    {
        // Automatic ids count up from 0x10000. A taken name and a name with two colons both return
        // None, but only one of these refusals counts as an error.
        Assert.Equal((CommandId)0x10000, DevConsole.AddCommand("first", module, CommandId.Automatic));
        Assert.Equal((CommandId)0x10001, DevConsole.AddCommand("group:second", module, CommandId.Automatic));
        Assert.Equal(CommandId.None, DevConsole.AddCommand("first", module, CommandId.Echo));
        Assert.Equal(CommandId.None, DevConsole.AddCommand("a:b:c", module, CommandId.Echo));
        Assert.Equal(1, game.Errors);
    }

    // The module's commands are run, scene:run and scene:only.
    [Theory]
    [InlineData("run 1 \"2 3\"", "run 1 [2 3]")]
    [InlineData("RUN;run \"a;b\"", "run", "run [a;b]")]
    [InlineData("scene:run", "scene:run")]
    // Within a group its commands come first, then the plain ones.
    [InlineData("scene:;run;only;:run", "scene:run", "scene:only", "run")]
    [InlineData("scene:;echo;:;run", "run")]
    [InlineData("Scene:;run", "scene:run")]
    [InlineData("none:;run", "run")]
    [InlineData("only;nonsense;\"\";run", "run")]
    // What a command itself runs is the same in all groups.
    [InlineData("scene:;guides 1 1;run", "scene:run")]
    // An alias ends its line.
    [InlineData("alias Both \"run 1; run '2 3'\";both;run 4", "run 1", "run [2 3]")]
    [InlineData("alias both run;alias BOTH;both", "")]
    public void Statements_run_one_after_the_other(string line, params string[] ran)
    {
        // The Recorder notes the resolved name, which tells run from scene:run. A statement that
        // is just "scene:" selects that group for those after it, and ":" goes back to the plain
        // commands. An alias given without a body is removed, whatever its case, so the last row
        // runs nothing.
        DevConsole.AddCommand("run", module, CommandId.Automatic);
        DevConsole.AddCommand("scene:run", module, CommandId.Automatic);
        DevConsole.AddCommand("scene:only", module, CommandId.Automatic);
        DevConsole.AddCommand("scene:refresh", module, CommandId.Automatic);
        Console.Submit(line, echo: false);
        // A row with one empty string stands for no command run at all.
        Assert.Equal(ran is [""] ? [] : ran, module.Ran);
        Assert.Empty(Console.History);
    }

    [Fact]
    public void A_group_that_is_off_is_refused()
    {
        DevConsole.AddCommand("admin:run", module, CommandId.Automatic);
        // Switching the group off keeps its commands registered, so the same line works once the
        // group is on again.
        Console.SetGroupEnabled("admin", false);
        Console.Submit("admin:run", echo: false);
        Assert.Empty(module.Ran);
        Console.SetGroupEnabled("admin", true);
        Console.Submit("admin:run", echo: false);
        Assert.Single(module.Ran);
    }

    [Fact]
    public void Commands_that_call_each_other_in_a_circle_are_given_up_with_one_line()
    {
        // Each run submits two more, so without a stop the calls would multiply. The aliases a and
        // b form a circle without any module. Either way the console may report just one line,
        // however many branches are cut off.
        module.Script = "run\nrun";
        DevConsole.AddCommand("run", module, CommandId.Automatic);
        Console.SubmitLines("alias a b;alias b a");
        foreach (string line in (string[])["a", "run"])
        {
            DevConsole.ClearLines();
            Console.Submit(line, echo: false);
            Assert.Single(Lines);
        }
        module.Script = "";
        Console.Submit("run", echo: false);
        Assert.Equal("run", module.Ran[^1]);
    }

    [Fact]
    public void A_model_can_only_do_what_is_meant_for_it()
    {
        Util.SetString("name", "kept");
        DevConsole.AddCommand("scene:show", module, CommandId.Automatic, forContent: true);
        DevConsole.AddCommand("scene:store", module, CommandId.Automatic);
        ConsoleVariable mine = DevConsole.RegisterVariable("scene_speed", ConsoleVariableType.Int, "1", ConsoleVariableFlags.SetByContent);
        // The player leaves an alias behind and stays in the group scene, so the content lines
        // could misuse both.
        Console.Submit("alias wipe delete_preferences;scene:", echo: false);

        Console.SubmitContentLines("scene:show\nscene:store;delete_preferences;wipe\nquit\nset line_limit 500\nnew x int 1\n"
            + "set scene_speed 3\nscene:\nalias show wipe");
        // Only the command registered with forContent ran; neither the group nor the player's
        // alias opened a way to the others.
        Assert.Equal(["scene:show"], module.Ran);
        Assert.Equal("kept", Util.GetString("name"));
        Assert.Equal(20, Console.LineLimit.GetInt());
        Assert.Null(DevConsole.FindVariable("x"));
        Assert.Equal(3, mine.GetInt());
        // The variable marked SetByContent took the 3, but content never writes to the stored
        // settings.
        Assert.False(Util.HasKey("scene_speed"));

        // The player's own group and rights are as before.
        Console.Submit("show;store", echo: false);
        // The player's group still turns show into scene:show, and the alias that the content
        // tried to put on show has no effect.
        Assert.Equal(["scene:show", "scene:show", "scene:store"], module.Ran);
    }

    [Fact]
    public void Variables_are_listed_shown_and_set_by_name_or_number()
    {
        Console.Submit("new view_speed float 2", echo: false);
        Console.Submit("new view_name text \"\\two words\\\"", echo: false);
        DevConsole.ClearLines();
        // The filter numbers its matches from 1, and set uses the numbers of this list rather than
        // a count over all variables.
        Console.Submit("variables view", echo: false);
        Assert.Equal(["1: view_speed float = 2", "2: view_name text = two words"], Lines);

        Console.Submit("set 1 3;set 1;set -1 7;set 2 \"a b\";set view_speed x", echo: false);
        // Five statements give three lines, because a set that succeeds is silent. The slice skips
        // the two lines of the list.
        Assert.Equal(["view_speed float = 3", "There is no variable -1", "\"x\" is no float"], Lines[2..]);
        Assert.Equal("a b", Util.GetString("view_name"));
        Assert.Equal(20, Console.LineLimit.GetInt());
    }

    [Fact]
    public void A_file_is_tested_by_writing_it()
    {
        Assert.True(DevConsole.CheckFileWrite(game.Folder + "/test.txt", verbose: true));
        Assert.True(DevConsole.CheckFileWrite(game.Folder + "/test.txt", verbose: false));
        // test.txt is no folder, so nothing can be written below it, and the answer must be false
        // rather than an exception.
        Assert.False(DevConsole.CheckFileWrite(game.Folder + "/test.txt/test.txt", verbose: false));
        // Two games may ask at once.
        Parallel.For(0, 200, _ => Assert.True(DevConsole.CheckFileWrite(game.Folder + "/test.txt", verbose: false)));
    }

    [Fact]
    public void A_watch_counts_its_updates_between_two_frames()
    {
        var watch = new ConsoleWatch();
        for (int i = 0; i < 3; i++) watch.Update("{0} times");
        Assert.Equal("3 times", watch.Shown);
        // Drawing ends the count: three updates before it show 3, the next one starts at 1 again
        // and puts the age back to 0.
        watch.NoteDrawn(0.5f);
        watch.Update("{0} times");
        Assert.Equal(("1 times", 0), (watch.Shown, watch.Age));
    }

    [Fact]
    public void A_second_game_starts_with_a_console_of_its_own()
    {
        Console.SubmitLines("alias a echo\nnew x int 1");
        Console.Submit("echo", echo: true);
        StaticState.Init();
        Assert.Empty(Console.Lines);
        Assert.Empty(Console.History);
        Assert.Null(DevConsole.FindVariable("x"));
        // The alias is gone with the old console, so its name is now an unknown command.
        Console.Submit("a", echo: false);
        Assert.Equal(["There is no command a"], Lines);
    }

    /// <summary>Writes down which of its commands ran.</summary>
    private sealed class Recorder : CommandModule
    {
        public List<string> Ran { get; } = [];

        /// <summary>Run by each command in turn.</summary>
        public string Script { get; set; } = "";

        public override void ExecuteCommand(ConsoleCommand command, string[] words)
        {
            // The typed first word is replaced by the command's registered name, so RUN is noted
            // as run. Words holding a space or semicolon get brackets, which shows that quoting
            // kept them in one piece.
            Ran.Add(string.Join(' ', words.Skip(1).Select(word => word.Any(c => " ;".Contains(c)) ? $"[{word}]" : word).Prepend(command.Name)));
            DevConsole.Instance.SubmitLines(Script);
        }
    }
}
