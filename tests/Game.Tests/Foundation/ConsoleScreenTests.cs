using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Gui;

namespace Lockwork.Game.Tests.Foundation;

/// <summary>The console as a developer works with it: with the keyboard, the wheel and the mouse.</summary>
public sealed class ConsoleScreenTests : IDisposable
{
    /// <summary>Of a screen 720 units high.</summary>
    private const int VisibleLines = 30;

    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    private static DevConsole Console => DevConsole.Instance;

    private static string[] Lines => [.. Console.Lines.Select(line => line.Text)];

    [Fact]
    public void It_opens_over_a_dialog_and_takes_all_keys()
    {
        Listener listener = Listener.On(game);
        LayerId layer = game.Gui.NewLayer(overlay: false);
        game.Gui.CreateButton((ElementId)1, (100, 100, 80, 30), "OK", ControlFlags.FinishesDialog, layer);
        // The character comes with the key, or a moment later.
        Host.Input.PressKey(Key.BackQuote);
        game.Type("`");
        game.Type("`");
        Host.Input.ReleaseKey(Key.BackQuote);
        game.Step();
        game.Type("echo x");
        game.Strike(Key.Return);
        game.Type("half");
        game.Click(120, 110);
        game.Strike(Key.Escape);
        Assert.False(DevConsole.IsActive);
        Assert.Equal(("half", "x "), (Console.InputText, Lines[^1]));
        Assert.Equal(layer, game.Gui.CurrentLayer);
        Assert.Empty(listener.Heard());

        DevConsole.LockToggle();
        game.Strike(Key.BackQuote);
        Assert.False(DevConsole.IsActive);
        DevConsole.UnlockToggle();
        game.Strike(Key.BackQuote);
        game.Strike(Key.BackQuote);
        Assert.False(DevConsole.IsActive);
    }

    [Fact]
    public void Out_of_a_text_field_Ctrl_leads_to_it()
    {
        Listener.On(game);
        UiControl field = game.Gui.CreateTextField((ElementId)1, (100, 600, 200, 18), "", Color.White);
        game.Click(field);
        game.Type("a`");
        game.Strike(Key.BackQuote, Key.LeftControl);
        game.Type("b");
        game.Strike(Key.BackQuote);
        game.Type("c");
        Assert.Equal(("a`c", "b"), (field.Text, Console.InputText));
    }

    [Fact]
    public void Tab_completes_what_was_begun()
    {
        DevConsole.AddCommand("shop:sell", ScreenRenderer.Module, CommandId.Automatic);
        DevConsole.AddCommand("admin:sell", ScreenRenderer.Module, CommandId.Automatic);
        Console.SetGroupEnabled("admin", false);
        DevConsole.RegisterVariable("free_hidden", ConsoleVariableType.Int, "0", ConsoleVariableFlags.Hidden);
        DevConsole.RegisterVariable("free_fixed", ConsoleVariableType.Int, "0");
        DevConsole.OverrideVariable("free_fixed", release: false, "0");
        game.Strike(Key.BackQuote);
        (string Typed, string Completed)[] cases =
        [
            ("cl", "clear "), ("xyz", "xyz"), ("echo gui", "echo gui"),
            ("set gui", "set guide_x "), ("set ", "set "), ("set free", "set free"),
            ("sho", "shop:"), ("shop:s", "shop:sell "), ("adm", "adm"),
            // What has no group can be reached from within one.
            ("shop:", "shop:"), ("s", "sell "), ("set l", "set line_limit "), ("shop", "shop:"),
        ];
        foreach ((string typed, string completed) in cases)
        {
            game.Type(typed);
            game.Strike(Key.Tab);
            Assert.Equal((typed, completed), (typed, Console.InputText));
            game.Strike(Key.Return);
        }
    }

    [Fact]
    public void The_arrows_walk_through_what_was_typed()
    {
        game.Strike(Key.BackQuote);
        game.Strike(Key.Up);
        Enter("ECHO 1 \"a b\"");
        Enter("nonsense");
        List<string> seen = [];
        foreach (Key key in (Key[])[Key.Down, Key.Up, Key.Up, Key.Up, Key.Down, Key.Down])
        {
            game.Strike(key);
            seen.Add(Console.InputText);
        }
        Assert.Equal(["", "nonsense", "echo 1 \"a b\"", "echo 1 \"a b\"", "nonsense", "nonsense"], seen);
    }

    [Fact]
    public void A_held_Backspace_takes_one_letter_after_the_other_and_then_the_line()
    {
        game.Strike(Key.BackQuote);
        game.Type("abcdefghijklmnopqrstuvwxyz");
        Host.Input.PressKey(Key.Backspace);
        game.Wait(0.55f);
        Assert.InRange(Console.InputText.Length, 20, 22);
        game.Wait(0.3f);
        Assert.NotEmpty(Console.InputText);
        game.Wait(0.5f);
        Assert.Empty(Console.InputText);
        Host.Input.ReleaseKey(Key.Backspace);
        game.Step();
        game.Type("ab");
        game.Strike(Key.Backspace);
        Assert.Equal("a", Console.InputText);
    }

    [Fact]
    public void The_clipboard_gives_its_first_line_and_takes_the_input()
    {
        game.Strike(Key.BackQuote);
        game.Type("echo ");
        Host.Input.Clipboard = "один\r\ntwo";
        game.Strike(Key.V, Key.LeftControl);
        Assert.Equal("echo один", Console.InputText);
        game.Strike(Key.C, Key.RightControl);
        Assert.Equal("echo один", Host.Input.Clipboard);
    }

    [Fact]
    public void Keys_wheel_and_pointer_scroll_within_the_lines()
    {
        game.Strike(Key.BackQuote);
        DevConsole.ClearLines();
        game.Strike(Key.PageUp);
        game.Scroll(1);
        Assert.Equal(0, Console.ScrollPosition);

        for (int i = 0; i < 100; i++) DevConsole.LogPlain($"{i}");
        game.Strike(Key.PageUp);
        Assert.Equal(VisibleLines - 2, Console.ScrollPosition);
        game.Scroll(3);
        Assert.Equal(VisibleLines + 1, Console.ScrollPosition);
        game.Scroll(-1);
        game.Strike(Key.PageDown);
        Assert.Equal(2, Console.ScrollPosition);

        // The lines follow the pointer at twice its speed, and coast on.
        game.PointAt(300, 200);
        game.Press();
        game.PointAt(300, 218);
        Assert.Equal(4, Console.ScrollPosition, 0.01f);
        game.Release();
        Assert.Equal(4 + 2 * 0.95f, Console.ScrollPosition, 0.01f);
        game.Wait(3);
        float coasted = Console.ScrollPosition;
        game.Step();
        Assert.InRange(coasted, 20, 45);
        Assert.Equal(coasted, Console.ScrollPosition);

        game.Drag(new(300, 20), new(300, 500), 5);
        game.Wait(2);
        Assert.Equal(99, Console.ScrollPosition);

        // A pointer that is held while the console opens drags nothing.
        game.Strike(Key.BackQuote);
        game.PointAt(300, 20);
        game.Press();
        game.Strike(Key.BackQuote);
        Assert.Equal(99, Console.ScrollPosition);
        game.Release();
        Enter("echo");
        Assert.Equal(0, Console.ScrollPosition);
    }

    [Fact]
    public void Its_buttons_do_without_a_keyboard()
    {
        game.Strike(Key.BackQuote);
        Enter("echo 1");
        game.Click(1220, 80);
        Assert.Equal("echo 1", Console.InputText);
        // Let go beside it.
        game.Drag(new(1220, 200), new(1000, 200));
        Assert.NotEmpty(Console.Lines);
        game.Click(1220, 200);
        Assert.Empty(Console.Lines);
        game.Click(1220, 20);
        game.Step();
        Assert.False(DevConsole.IsActive);
    }

    [Fact]
    public void A_search_leads_to_the_first_line_it_finds()
    {
        game.Strike(Key.BackQuote);
        DevConsole.ClearLines();
        for (int i = 0; i < 100; i++) DevConsole.LogPlain(i % 50 == 25 ? $"Spring {i}" : $"{i}");
        Enter("find Barrel");
        Assert.Equal(("\"Barrel\" isn't on any line", 0), (Lines[^1], Console.ScrollPosition));
        Enter("find SPRING");
        int lines = Console.Lines.Count;
        Assert.Equal(lines - 25 - VisibleLines / 2, Console.ScrollPosition);
        // What is typed next doesn't lose the place.
        Enter("echo");
        Assert.NotEqual(0, Console.ScrollPosition);
        Enter("find");
        Enter("echo");
        Assert.Equal(0, Console.ScrollPosition);
    }

    [Fact]
    public void A_command_that_fails_can_be_mended_and_tried_again()
    {
        DevConsole.AddCommand("fail", new Failing(), CommandId.Automatic);
        game.Strike(Key.BackQuote);
        Enter("fail 1");
        Assert.Single(game.Errors);
        Assert.StartsWith("fail failed: ", Lines[^1]);
        Assert.Empty(Console.InputText);
        game.Strike(Key.Up);
        Assert.Equal("fail 1", Console.InputText);
    }

    [Fact]
    public void Commands_say_what_they_did()
    {
        Listener listener = Listener.On(game);
        game.Strike(Key.BackQuote);
        (string Line, string Answer)[] cases =
        [
            ("draw_texts 0", "Texts drawn: False"),
            ("draw_texts 1", "Texts drawn: True"),
            ("draw_kind 2 0", "Controls of kind Label drawn: off"),
            ("model_view 0;model_view 1", "Model view: True"),
            ("frame_rate 30 0", "V-sync: 0"),
            ("screen_size 900 600;screen_size", "Screen: 900 x 600"),
            ("world_offset 2.5;world_offset", "Offset of the GUI: 2.5"),
            ("run_in_background 0", "Runs in the background: False"),
            ("touch_pad", "There is no touch pad outside the range"),
            ("open file:///etc/passwd", "Refused to open file:///etc/passwd"),
            ("web_images 0;web_images 1;web_images", "Pictures from the web: on"),
            ("music", "Music archive: 0"),
            ("camera main", "Far: 1000"),
            ("echo 1 \"\" 2", "1  2 "),
            ("guides 300 200;set guide_y", "guide_y int = 200"),
            ("guides 300 200;guides;set guide_y", "guide_y int = 0"),
            ("delete_preferences", "All preferences are deleted"),
            ("language", "Give the code of a language, such as en"),
        ];
        foreach ((string line, string answer) in cases)
        {
            Enter(line);
            Assert.Equal((line, answer), (line, Lines[^1]));
        }
        Enter("language ru");
        Assert.Equal("ru", game.Gui.LanguageCode);
        Assert.Contains("TextsChanged 0", listener.Heard());

        // The reports are whole, and keep to themselves what hides the stored settings.
        Enter("system;camera;clear_cache;controls;test_files;groups;variables;refresh;reserved_88");
        Assert.Contains(Lines, line => line.StartsWith("Processor: "));
        Assert.DoesNotContain(Lines, line => line.Contains(Host.Device.Id));
        Assert.Equal(4, Lines.Count(line => line == "It works"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Notices_go_after_ten_seconds_and_watches_after_five()
    {
        Listener.On(game);
        // A frame is half a second long.
        Util.SetTimeScale(30);
        DevConsole.PrintForced("Notice");
        game.Step(19);
        Assert.True(IsAnythingShown());
        game.Step(3);
        Assert.False(IsAnythingShown());

        DevConsole.Watch("value", "1");
        game.Step(9);
        Assert.True(IsAnythingShown());
        game.Step(4);
        Assert.False(IsAnythingShown());

        // Opening the console answers all notices.
        DevConsole.PrintForced("Notice");
        game.Strike(Key.BackQuote);
        game.Strike(Key.BackQuote);
        Assert.False(IsAnythingShown());

        bool IsAnythingShown() => game.ColorAt(700, 1) != game.ColorAt(1, 1);
    }

    [Fact]
    public void Lines_cost_nothing_before_they_are_seen_and_values_on_screen_only_when_they_change()
    {
        for (int i = 0; i < 100; i++) DevConsole.LogPlain($"{i}");
        game.Strike(Key.BackQuote);
        Assert.Equal(VisibleLines, Console.Lines.Count(line => line.Mesh != null));
        Enter("fps 1");
        game.Type("set gui");
        Assert.Equal(0, CostOfWatching());
        game.Strike(Key.BackQuote);
        DevConsole.PrintForced("Notice");
        Assert.Equal(0, CostOfWatching());

        long CostOfWatching()
        {
            StepWatching(90);
            long before = GC.GetAllocatedBytesForCurrentThread();
            StepWatching(90);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        void StepWatching(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                DevConsole.Watch("value", "the same");
                game.Step();
            }
        }
    }

    [Fact]
    public void A_held_D_debugs_only_where_it_types_nothing()
    {
        Listener.On(game);
        UiControl field = game.Gui.CreateTextField((ElementId)1, (100, 600, 200, 18), "", Color.White);
        Host.Input.PressKey(Key.D);
        game.Step();
        Assert.True(DevConsole.DebugKeysEnabled);
        game.Click(field);
        Assert.False(DevConsole.DebugKeysEnabled);
        game.Gui.Input.SetFocus(null);
        game.Strike(Key.BackQuote);
        Assert.False(DevConsole.DebugKeysEnabled);
        Enter("set debug_keys 1");
        Assert.True(DevConsole.DebugKeysEnabled);
    }

    private void Enter(string line)
    {
        game.Type(line);
        game.Strike(Key.Return);
    }

    private sealed class Failing : CommandModule
    {
        public override void ExecuteCommand(ConsoleCommand command, string[] words) => throw new InvalidOperationException("It fails.");
    }
}
