using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Visual;

/// <summary>The developer console over a bright picture, at both densities.</summary>
public class ConsolePictures
{
    [Theory, InlineData(1), InlineData(2)]
    public void Open_and_closed(int density)
    {
        using var game = new TestGame(1280 * density, 720 * density, density);
        game.Paint(() =>
        {
            for (int i = 0; i < 16; i++) game.Gui.FillRectXYWH(i * 80, 0, 80, 720, i % 2 == 0 ? Color.White : Palette.Azure);
        });
        DevConsole.PrintForced("The picture was saved");
        DevConsole.PrintForced("Copied to the clipboard");
        DevConsole.Watch("sprite", "12 of 33");
        DevConsole.Watch("clicks", "Clicked {0} times");
        game.Step();
        game.TakePicture($"console_closed_{density}x");

        game.Strike(Key.BackQuote);
        foreach (string line in (string[])["fps 1", "variables", "system", "alias hello \"echo 'Hello, world'\"", "hello", "nothing", "echo " + new string('m', 200), "alias"])
        {
            game.Type(line);
            game.Strike(Key.Return);
        }
        DevConsole.Instance.SetStatusText("Version 1.0, 2 models");
        game.Type("set gui");
        game.Wait(1.5f);
        game.TakePicture($"console_open_{density}x");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void In_a_small_window_with_a_search_and_guides()
    {
        using var game = new TestGame(480, 320);
        game.Paint(() => game.Gui.FillRectXYWH(0, 0, 480, 320, Color.White));
        game.Strike(Key.BackQuote);
        foreach (string line in (string[])["system", "guides 100 280", "find graphics"])
        {
            game.Type(line);
            game.Strike(Key.Return);
        }
        game.Type("echo a command that is longer than the window is wide, of which the end is seen");
        game.TakePicture("console_small");
        Assert.Empty(game.Errors);
    }
}
