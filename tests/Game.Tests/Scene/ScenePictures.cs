/*
 * Drives the game through its screens and saves pictures at chosen moments, for a person to look
 * at. Apart from Activities the tests are explicit and run only on request, and apart from one
 * check in Help they assert nothing, so they fail only when a step throws or a wait doesn't
 * succeed. Most follow one pattern: open a view, click or strike a key, wait until the movement is
 * over or well under way, and take a picture under a numbered name.
 */
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Pictures of the 3D view for the eye.</summary>
public class ScenePictures
{
    [Fact(Explicit = true)]
    public void Taking_apart()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble, controls: true);
        // Each round asks for a hint, which chooses the part, and then moves it. The wait for an
        // empty list of moving parts keeps the next hint from coming while a part is still on its
        // way.
        for (int i = 0; scene.Run.PartsAttached.Get() > 0; i++)
        {
            game.Click(ElementId.Hint);
            game.Wait(1);
            game.TakePicture($"scene_{i}_chosen");
            game.Click(ElementId.MovePart);
            game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
            game.Wait(0.3f);
            game.TakePicture($"scene_{i}_off");
        }
        game.Wait(3);
        game.TakePicture("scene_end");
        // The first scene is released and destroyed before the second opens, so that the two don't
        // stand in the game together.
        scene.Release();
        scene.Object.Destroy();
        scene = PistolView.Open(game, SceneActivity.Assemble, controls: true);
        game.TakePicture("scene_end2");
        // The numbers start at 0 again, but the ending "_on" keeps these pictures apart from those
        // of the first half.
        for (int i = 0; scene.Run.PartsAttached.Get() < scene.Run.PartTotal.Get(); i++)
        {
            game.Click(ElementId.Hint);
            game.Wait(1);
            game.TakePicture($"scene_{i}_on");
            game.Click(ElementId.MovePart);
            game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
            game.Wait(0.3f);
        }
    }

    /// <summary>
    /// Part of every ordinary run. It has no asserts, so what it proves is that each activity opens
    /// and can be clicked through at both window sizes.
    /// </summary>
    [Theory]
    [InlineData(SceneActivity.Operate)]
    [InlineData(SceneActivity.TimedStripAndAssemble)]
    [InlineData(SceneActivity.TimingDrill)]
    [InlineData(SceneActivity.SpeedDrill)]
    [InlineData(SceneActivity.FreeView)]
    public void Activities(SceneActivity activity)
    {
        foreach ((int width, int height) in ((int, int)[])[(1280, 720), (800, 480)])
        {
            using var game = new TestGame(width, height);
            PistolView.Open(game, activity, controls: true);
            game.Wait(1);
            if (activity is not (SceneActivity.FreeView or SceneActivity.Operate))
            {
                // Where the activity offers no hint button, a click on the view has to choose a
                // part. The point is a share of the window, so it falls on the same spot at both
                // sizes: about 794, 544 in the large one and 496, 362 in the small one.
                if (game.Gui.FindControl(ElementId.Hint) != null) game.Click(ElementId.Hint);
                else game.Click(width * 0.62f, height * 0.755f);
                game.Wait(1);
                // The move button is pressed only when no other layer lies on top and the button
                // is showing; otherwise just the last picture is taken.
                if (game.Gui.CurrentLayer == 0 && game.Gui.IsControlVisible(ElementId.MovePart))
                {
                    game.TakePicture($"act_{activity}_{width}_a");
                    game.Click(ElementId.MovePart);
                    // Shorter than a wait for the end of the movement, so the last picture may
                    // catch the part on its way.
                    game.Wait(0.4f);
                }
            }
            game.TakePicture($"act_{activity}_{width}");
        }
    }

    [Fact(Explicit = true)]
    public void Timing()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, SceneActivity.TimingDrill, controls: true);
        foreach (string name in (string[])["magazine", "slide_stop"])
        {
            scene.Selection.SelectPart(scene.NodesNamed(name).First().Object);
            game.Wait(0.5f);
            game.TakePicture($"dial_{name}_a");
            game.Click(ElementId.MovePart);
            game.WaitUntil(() => scene.Moves.MovingParts[0].Progress > 0.2f);
            game.TakePicture($"dial_{name}_b");
            // Read while the part is moving, since the list is empty before and after. The
            // magazine is stopped as soon as it passes its lead fraction and the slide stop 0.2
            // later, which gives two different results on the dial: with a lead of 0.5 the goals
            // would be 0.5 and 0.7.
            float goal = scene.Moves.MovingParts[0].GetLeadFraction() + (name == "slide_stop" ? 0.2f : 0);
            game.WaitUntil(() => scene.Moves.MovingParts[0].Progress > goal);
            game.Click(ElementId.StopPart);
            game.Step(5);
            game.TakePicture($"dial_{name}_c");
            game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
        }
        game.Wait(1);
        game.TakePicture("dial_z");
    }

    [Fact(Explicit = true)]
    public void Looks()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, controls: true);
        int n = 0;
        // Waits before each picture so that the view can settle, and counts up, so that the files
        // sort in the order of the clicks: look_00_slow, look_01_slow2 and so on.
        void Take(string name) { game.Wait(0.6f); game.TakePicture($"look_{n++:00}_{name}"); }
        game.Click(ElementId.SlowMotionMenu); Take("slow");
        game.Click(ElementId.TenthSpeed); Take("slow2");
        game.Click(ElementId.SlowMotionMenu); game.Click(ElementId.FullSpeed);
        game.Click(ElementId.XrayDepth); Take("xray1");
        game.Click(ElementId.XrayDepth); Take("xray2");
        game.Click(ElementId.XrayDepth); Take("xray3");
        // Clicks on through the remaining depths until the X-ray view is off, as the pictures
        // after it need the plain model. The limit of 5 keeps a flag that never clears from
        // hanging the test.
        for (int i = 0; i < 5 && scene.HasViewFlag(ViewFlags.Xray); i++) game.Click(ElementId.XrayDepth);
        game.Click(ElementId.PaintPreview); Take("colours");
        game.Click(ElementId.PaintPreview);
        game.Click(ElementId.GroupView); Take("groups");
        game.Click(600, 200); Take("groups2");
        game.Click(ElementId.GroupView);
        game.Click(ElementId.Inspect); Take("inspect");
        game.Click(600, 200); Take("inspect1");
        game.Click(600, 200); Take("inspect2");
        game.Click(ElementId.InspectNothing);
        game.Click(ElementId.Inspect);
        game.Click(ElementId.CameraMenu); Take("scene");
        game.Click(ElementId.CameraMenu);
        game.Click(ElementId.AutoSpin); Take("spin");
    }

    [Fact(Explicit = true)]
    public void Mirror()
    {
        using var game = new TestGame();
        SettingsModule.Reflection.SetFromText("1", store: true);
        // Serves as picture number and also picks the variation: even rounds open Operate and odd
        // ones Disassemble, the third adds X-ray and the fourth a drag. It goes up only when the
        // picture is taken, so the conditions before it see the number of their own round.
        int n = 0;
        foreach (int background in (int[])[0, 2, 4, 5])
        {
            SettingsModule.BackgroundMode.SetFromText(background.ToString(), store: true);
            ModelScene scene = PistolView.Open(game, n % 2 == 0 ? SceneActivity.Operate : SceneActivity.Disassemble, controls: true);
            // Done after the view is open and before the picture, so that the new background and
            // the mirror floor are both in place for this scene.
            SettingsModule.ApplyBackground();
            scene.Looks.PlaceMirrorFloor();
            if (n == 2) game.Click(ElementId.XrayDepth);
            if (n == 3) game.Drag(new(300, 600), new(420, 560));
            game.Wait(1);
            game.TakePicture($"mirror_{n++}");
            scene.Release();
            scene.Object.Destroy();
        }
    }

    [Fact(Explicit = true)]
    public void Comparing()
    {
        using var game = new TestGame();
        ModelScene scene = Pistol.OpenPair(ModelNames.ServicePistol, "pocket_pistol");
        game.Wait(1.2f);
        game.TakePicture("compare_0");
        ModelComparison round = scene.Comparison!;
        // Guesses the side that the question itself holds, which is the right answer.
        round.SubmitGuess(round.Current!.Side);
        game.Wait(0.6f);
        game.TakePicture("compare_1");
        game.Wait(1);
        // Sides are 0 and 1, so this picks the other one and gives a picture of a wrong guess.
        round.SubmitGuess(1 - round.Current!.Side);
        game.Wait(0.3f);
        game.TakePicture("compare_2");
        while (round.PartsLeft > 3)
        {
            // A guess is given only once the comparison is asking again; the step after it lets
            // the state move on before the loop looks at it.
            game.WaitUntil(() => round.State == ComparisonState.Asking);
            round.SubmitGuess(round.Current!.Side);
            game.Step();
        }
        game.Wait(2);
        game.TakePicture("compare_3");
    }

    [Fact(Explicit = true)]
    public void Beginner()
    {
        // Plays as a new guest who doesn't own everything, against a server of the test's own.
        using var server = new Server.TestServer(hasEverything: false);
        using TestGame game = server.Play();
        var road = new Road(game);
        int n = 0;
        void Take() { game.Wait(0.7f); game.TakePicture($"begin_{n++:00}"); }
        game.Await(() => road.Screen == ScreenId.FirstRun);
        road.Press("continue");
        road.Press("sign_in_guest");
        for (int i = 0; i < 24; i++)
        {
            // Real time has to pass here, at least 0.4 seconds in each round, and not just game
            // time, so that work outside the game loop, such as answers from the server, can
            // arrive between steps.
            for (int k = 0; k < 100; k++) { Thread.Sleep(4); game.Step(); }
            Take();
            // In a scene with parts to move, the hint key and the space bar do the work, at most
            // 20 times or until the scene pauses. On all other screens Return is struck to get on.
            if (ModelScene.Instance is { IsStarted: true } scene && scene.CurrentScreen is SceneScreen.TakeApartView or SceneScreen.AssembleView && scene.Activity != SceneActivity.Operate)
            {
                for (int k = 0; k < 20 && !scene.IsPaused(); k++)
                {
                    game.Strike(Engine.Input.Key.H); game.Wait(0.6f); game.Strike(Engine.Input.Key.Space);
                    game.WaitUntil(() => scene.Moves.MovingParts.Count == 0);
                }
                game.Wait(3);
            }
            else game.Strike(Engine.Input.Key.Return);
        }
    }

    [Fact(Explicit = true)]
    public void Help()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        bench.Game.Strike(Engine.Input.Key.P);
        bench.Press("help");
        bench.Game.Wait(4);
        bench.Game.TakePicture("help_0");
        bench.Press("more_help");
        for (int i = 1; i < 6; i++)
        {
            bench.Game.Wait(5);
            bench.Game.TakePicture("help_" + i);
            // The first four rounds turn the page and the fifth closes the help, so help_1 to
            // help_5 show five pages.
            bench.Press(i == 5 ? "close" : "page_on");
        }
        bench.Game.Wait(1);
        // Closing the help must lead back to the first-use screen, which "continue" then leaves.
        Assert.Equal(SceneScreen.FirstUseHelp, bench.Scene.CurrentScreen);
        bench.Press("continue");
        bench.Game.Click(ElementId.SlowMotionMenu);
        // At a tenth of the speed, the picture one second after the trigger can still catch the
        // action in motion.
        bench.Game.Click(ElementId.TenthSpeed);
        bench.Game.Click(ElementId.Trigger);
        bench.Game.Wait(1);
        bench.Game.TakePicture("help_6");
    }

    /// <summary>Each firearm while its parts come off, one after the other.</summary>
    [Theory(Explicit = true)]
    [InlineData("machine_gun")]
    [InlineData("revolver")]
    [InlineData("bolt_rifle")]
    [InlineData("pump_shotgun")]
    [InlineData("assault_rifle")]
    [InlineData("submachine_gun")]
    public void Firearms(string firearm)
    {
        using var bench = new Workbench(SceneActivity.Disassemble, firearm: firearm);
        bench.Game.TakePicture($"arm_{firearm}_0");
        // The limit ends the loop after 59 tries even if a part won't come off, so the closing
        // picture is still taken and shows what was left.
        for (int i = 1; bench.Attached > 0 && i < 60; i++)
        {
            bench.Game.Strike(Engine.Input.Key.H);
            bench.Game.Wait(0.7f);
            // Takes every third round, 1, 4, 7 and so on, while the part is chosen but still in
            // its place.
            if (i % 3 == 1) bench.Game.TakePicture($"arm_{firearm}_{i}");
            bench.Game.Strike(Engine.Input.Key.Space);
            bench.Game.WaitUntil(() => bench.Scene.Moves.MovingParts.Count == 0);
        }
        bench.Game.Wait(1);
        bench.Game.TakePicture($"arm_{firearm}_z");
    }
}
