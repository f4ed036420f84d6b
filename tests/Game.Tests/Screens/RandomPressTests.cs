using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Screens;

/// <summary>Somebody presses whatever there is, and can't get lost.</summary>
public sealed class RandomPressTests
{
    private const int EscapesAllowed = 10;

    private const int BetweenWaysBack = 100;

    /// <summary>A firearm has enough to press for hours.</summary>
    private const int MostInScene = 10;

    /// <summary>LOCKWORK_PRESSES=3000 plays longer.</summary>
    private static int Presses => int.TryParse(Environment.GetEnvironmentVariable("LOCKWORK_PRESSES"), out int presses) ? presses : 300;

    private static AppController App => AppController.Instance!;

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Every_way_leads_back(int seed, bool resizes)
    {
        using var map = new MapGame();
        Play(map, seed, _ => { }, resizes);
    }

    [Fact]
    public void Also_when_the_server_refuses_every_other_question()
    {
        using var map = new MapGame(moody: true);
        map.Refuses = true;
        Play(map, 21, refuses => map.Refuses = refuses);
    }

    [Fact]
    public void Also_for_who_is_signed_out()
    {
        using var map = new MapGame();
        DevConsole.Instance.Submit("sign_out", echo: false);
        map.Game.Wait(0.5f);
        Play(map, 31, _ => { });
    }

    [Fact]
    public void Also_without_a_server()
    {
        using var map = new MapGame();
        map.LoseServer();
        Play(map, 41, _ => { });
    }

    /// <param name="setMood">The server refuses questions while the player presses, and answers while he starts the game again.</param>
    /// <param name="resizes">Now and then the window gets another size.</param>
    private static void Play(MapGame map, int seed, Action<bool> setMood, bool resizes = false)
    {
        int inScene = 0;
        var random = new Random(seed);
        var steps = new List<string>();
        for (int i = 1; i <= Presses; i++)
        {
            steps.Add($"{i} {App.CurrentScreen}: {PressSomething(map.Game, random)}");
            if (resizes && random.Next(3) == 0) Resize(map.Game, random, steps);
            Settle(map, steps);
            StartAgain();
            inScene = App.CurrentScreen == ScreenId.Scene ? inScene + 1 : 0;
            if (i % BetweenWaysBack == 0 || inScene > MostInScene || App.CurrentScreen == ScreenId.Range) GoHome(map, steps);
            // A question of the road may have ended the game.
            StartAgain();
        }

        void StartAgain()
        {
            if (map.Game.IsRunning) return;
            setMood(false);
            map.Restart();
            setMood(true);
            steps.Add("the game starts again");
        }
    }

    /// <summary>Frames aren't drawn here, so nothing can be photographed.</summary>
    private static readonly ElementId[] left = [ElementId.ShareScreenshot];

    /// <summary>Screens that are no dialogs.</summary>
    private static readonly ScreenId[] withoutDialog = [ScreenId.Catalogue, ScreenId.ItemPage, ScreenId.Scene, ScreenId.Range, ScreenId.None];

    /// <summary>While the last press still takes effect.</summary>
    private static void Resize(TestGame game, Random random, List<string> steps)
    {
        (int width, int height) = (random.Next(800, 2000), random.Next(540, 1200));
        game.Step(random.Next(20));
        if (!game.IsRunning) return;
        Host.Display.SetResolution(width, height, fullScreen: false);
        steps.Add($"{width} x {height}");
    }

    /// <summary>Any enabled control of the open layer, or a key.</summary>
    private static string PressSomething(TestGame game, Random random)
    {
        UiControl[] controls = [.. game.Gui.Controls.Where(control => (game.Gui.CurrentLayer == 0 || control.LayerId == game.Gui.CurrentLayer) && control.IsVisible() && control.IsEnabled()
            && (control.IsInteractive() || control.IsHighlightable()) && control.Rect.Width > 0 && !left.Contains(control.ElementId))];
        int choice = random.Next(controls.Length + 2);
        if (choice >= controls.Length)
        {
            Key key = choice == controls.Length ? Key.Escape : Key.Return;
            game.Strike(key);
            return key.ToString();
        }
        UiControl pressed = controls[choice];
        // Lists and the map have much to press.
        game.Click(pressed.Rect.X + pressed.Rect.Width * (0.1f + 0.8f * random.NextSingle()), pressed.Rect.Y + pressed.Rect.Height * (0.1f + 0.8f * random.NextSingle()));
        return $"{pressed.ElementId} {pressed.Text}";
    }

    /// <summary>Waits for what was asked for, and looks whether all is well.</summary>
    private static void Settle(MapGame map, List<string> steps)
    {
        TestGame game = map.Game;
        for (int i = 0; i < 40 && game.IsRunning; i++) game.Step();
        bool waits = !RealTime.Until(() => !game.IsRunning || !IsWaiting(game), () => game.Step());
        steps[^1] += game.Gui.CurrentLayer == 0 ? "" : $" ({game.Gui.ControlsOfLayer(game.Gui.CurrentLayer)?.FirstOrDefault(control => control.Text.Length > 0)?.Text})";
        string trail = string.Join('\n', steps.TakeLast(12));
        if (!game.IsRunning) return;
        Assert.False(waits, $"{App.CurrentScreen} waits for ever after\n{trail}");
        Assert.True(game.Gui.CurrentLayer != 0 || withoutDialog.Contains(App.CurrentScreen), $"{App.CurrentScreen} shows nothing after\n{trail}");
        foreach (LayerId bar in (ReadOnlySpan<LayerId>)[LayerId.Header, LayerId.BottomBar])
            Assert.True(App.CurrentScreen != ScreenId.Catalogue || game.Gui.FindControlOfLayer(bar) != null, $"The map lacks its {bar} after\n{trail}");
        Assert.False(map.IsLost && App.CurrentScreen == ScreenId.TransportFailed, $"A server was asked that isn't there after\n{trail}");
        if (game.Lines.Find(line => line.Level == LogLevel.Error).Text is { } error) Assert.Fail($"{error}\nafter\n{trail}");
    }

    private static bool IsWaiting(TestGame game) =>
        ScreenRenderer.IsTransitionActive || App.CurrentScreen is ScreenId.LoadingModel or ScreenId.LoadingRange || WebRequestQueue.Instance.Requests.Count > 0 || game.Gui.FindControl(ElementId.Spinner)?.IsVisible() == true;

    private static void GoHome(MapGame map, List<string> steps)
    {
        for (int i = 0; i < EscapesAllowed && map.Game.IsRunning && !IsHome(); i++)
        {
            if (App.CurrentScreen == ScreenId.Range)
            {
                LeaveRange(map.Game);
                steps.Add("Range: Escape, held");
                Settle(map, steps);
                continue;
            }
            // A firearm's menu has a button for it, as its Escape only opens and closes that menu.
            UiControl? leave = map.Game.Gui.Controls.Find(control => control.LayerId == map.Game.Gui.CurrentLayer && control.Text == map.Game.Gui.Translate("leave"));
            // The quiz is left by a wrong answer, or when its time is over.
            if (App.CurrentScreen == ScreenId.Quiz) leave = map.Game.Gui.Controls.Find(control => control.LayerId == map.Game.Gui.CurrentLayer && control.Kind == ControlKind.Button);
            steps.Add($"{App.CurrentScreen}: {leave?.Text ?? "back"}");
            if (leave != null) map.Game.Click(leave);
            else map.Game.Strike(Key.Escape);
            Settle(map, steps);
        }
        Assert.True(!map.Game.IsRunning || IsHome(), $"There is no way back from {App.CurrentScreen} after\n{string.Join('\n', steps.TakeLast(24))}");
    }

    /// <summary>The range's menu wants the key held for a moment.</summary>
    private static void LeaveRange(TestGame game)
    {
        Host.Input.PressKey(Key.Escape);
        game.Wait(1.1f);
        Host.Input.ReleaseKey(Key.Escape);
    }

    private static bool IsHome() => App.CurrentScreen is ScreenId.Catalogue or ScreenId.ChooseSignIn;
}
