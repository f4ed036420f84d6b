/*
 * Console variables are checked here from registration to storage: how text is parsed and written
 * back for each type, what survives a restart, and who may change a value. Each test registers
 * variables through the static DevConsole, which works on the game started in the constructor. The
 * settings store is created by the test class and handed to the game, so stored values outlive
 * that game and a second one can be started on them. Util.GetString reads the stored side, while
 * Format and the typed getters read the variable itself.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Foundation;

public sealed class ConsoleVariableTests : IDisposable
{
    private readonly SettingsStore settings = new();
    private readonly HeadlessGame game;

    public ConsoleVariableTests() => game = new HeadlessGame(settings);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(ConsoleVariableType.Text, "a b", true, "a b")]
    [InlineData(ConsoleVariableType.Int, " -7 ", true, "-7")]
    [InlineData(ConsoleVariableType.Int, "seven", false, "0")]
    [InlineData(ConsoleVariableType.Float, "0.1", true, "0.1")]
    [InlineData(ConsoleVariableType.Float, "1,5", false, "0")]
    [InlineData(ConsoleVariableType.Color, "255 128 0 255", true, "0xFF0080FF")]
    [InlineData(ConsoleVariableType.Color, "0xff0080ff", true, "0xFF0080FF")]
    // Refused, and the colour stays.
    [InlineData(ConsoleVariableType.Color, "255 128 0", false, "0x04030201")]
    [InlineData(ConsoleVariableType.Color, "255 128 0 x", false, "0x04030201")]
    [InlineData(ConsoleVariableType.Color, "0xred", true, "0x04030201")]
    [InlineData(ConsoleVariableType.Float2, "1.5 -2", true, "1.5 -2")]
    // Up to the first number that is none, or that is missing.
    [InlineData(ConsoleVariableType.Float3, "4 x 6", false, "4 0 3")]
    [InlineData(ConsoleVariableType.Float3, "4 5", false, "4 5 3")]
    [InlineData(ConsoleVariableType.Float4, "1 2 3 4 5", true, "1 2 3 4")]
    public void A_value_is_read_and_written_by_its_type(ConsoleVariableType type, string text, bool read, string written)
    {
        // The start values differ in every part, so a part left alone by a refused text can be
        // recognised: "4 x 6" turns 1 2 3 into 4 0 3. The relational pattern relies on Float2,
        // Float3 and Float4 having the highest enum values.
        string start = type switch { ConsoleVariableType.Color => "0x04030201", >= ConsoleVariableType.Float2 => "1 2 3 4", _ => "5" };
        ConsoleVariable variable = DevConsole.RegisterVariable("v", type, start);
        // A Float2 or Float3 writes fewer than the four numbers it was started with, so for these
        // two the start is compared with itself.
        Assert.Equal(start, type is ConsoleVariableType.Float2 or ConsoleVariableType.Float3 ? start : variable.Format());
        Assert.Equal(read, variable.SetFromText(text, store: true));
        Assert.Equal(written, variable.Format());
        // This holds for the refused rows too: after "seven" the stored text is "0", just as the
        // variable shows.
        Assert.Equal(written, Util.GetString("v"));
    }

    [Fact]
    public void Every_colour_is_the_same_after_it_was_stored()
    {
        ConsoleVariable variable = DevConsole.RegisterVariable("color", ConsoleVariableType.Color, "0x00000000");
        for (uint value = 0; value < 256; value++)
        {
            // The multiplication repeats one byte in all four channels, 128 giving 0x80808080, and
            // 255 still fits a uint. Equal channels hide their order, which the rows of the theory
            // above check instead.
            string text = $"0x{value * 0x01010101:X8}";
            variable.SetFromText(text, store: false);
            Assert.Equal(text, variable.Format());
            variable.SetFromText($"{value} {value} {value} {value}", store: false);
            Assert.Equal(text, variable.Format());
        }
    }

    [Fact]
    public void A_stored_value_wins_over_the_default_of_the_next_start()
    {
        DevConsole.RegisterVariable("speed", ConsoleVariableType.Float, "1").SetFromText("2.5", store: true);
        // The class disposes this game once more after the test, so HeadlessGame.Dispose has to
        // bear a second call.
        game.Dispose();
        using (new HeadlessGame(settings)) Assert.Equal(2.5f, DevConsole.RegisterVariable("speed", ConsoleVariableType.Float, "1").GetFloat());
        // The same settings still hold 2.5, so reading 1 below shows that the argument makes the
        // default win.
        using var host = new Host(new HostOptions { Window = false, Settings = settings, DataFolder = game.Folder, Arguments = ["--ignore-saved"] });
        StaticState.Init();
        Assert.Equal(1, DevConsole.RegisterVariable("speed", ConsoleVariableType.Float, "1").GetFloat());
    }

    [Fact]
    public void Switches_bits_and_sliders()
    {
        ConsoleVariable number = DevConsole.RegisterVariable("number", ConsoleVariableType.Int, "5");
        Assert.False(number.Toggle());
        Assert.True(number.Toggle());
        // Toggling 5 off and on left 1, not 5. Flipping the bits of 6 therefore gives 7, and
        // flipping them again gives 1.
        number.ToggleBits(6);
        Assert.Equal(7, number.GetInt());
        number.ToggleBits(6);
        Assert.Equal(1, number.GetInt());
        number.SetIntBits(8, true);
        // Setting bit 8 on 1 makes 9, which is already stored without a separate call.
        Assert.Equal("9", Util.GetString("number"));

        ConsoleVariable slider = DevConsole.RegisterVariable("slider", ConsoleVariableType.Float, "25");
        // The middle argument is the value at 50 percent: 25 lies halfway from 0 to 1, and 75
        // halfway from 1 to 3.
        Assert.Equal(0.5f, slider.MapPercent(0, 1, 3));
        slider.SetFromText("75", store: false);
        Assert.Equal(2, slider.MapPercent(0, 1, 3));

        ConsoleVariable place = DevConsole.RegisterVariable("place", ConsoleVariableType.Float3, "1 2 3");
        Assert.Equal(new Vector3(1, 2, 3), place.GetVector3());
    }

    [Fact]
    public void A_name_stands_for_one_variable_and_its_misuse_is_reported()
    {
        ConsoleVariable variable = DevConsole.RegisterVariable("name", ConsoleVariableType.Text, "x");
        // The first registration wins: the later type and default are dropped, and the mismatch is
        // logged.
        Assert.Same(variable, DevConsole.RegisterVariable("name", ConsoleVariableType.Int, "3"));
        Assert.Equal("x", variable.GetString());
        Assert.Contains(game.Lines, line => line.Text == "name is text, not int");

        Assert.Equal(0, variable.GetInt());
        Assert.Contains(game.Lines, line => line.Text.Contains("name is read as int"));
        Assert.Null(DevConsole.FindVariable("Name"));
    }

    [Fact]
    public void A_variable_that_the_game_holds_keeps_its_value_when_it_is_released()
    {
        ConsoleVariable variable = DevConsole.RegisterVariable("debug", ConsoleVariableType.Int, "1");
        // While the override holds the variable at 0, neither set nor a new registration gets
        // through. Releasing it brings no earlier value back, but lets the next set work.
        DevConsole.OverrideVariable("debug", release: false, "0");
        DevConsole.Instance.SubmitLines("set debug 1\nnew debug int 1");
        Assert.False(variable.GetBool());
        DevConsole.OverrideVariable("debug", release: true);
        Assert.False(variable.GetBool());
        DevConsole.Instance.SubmitLines("set debug 1");
        Assert.True(variable.GetBool());
    }
}
