/*
 * Opens scenes, brings them into chosen states and saves pictures for somebody to look at; no
 * result is asserted here. The tests are explicit, so xUnit runs them only on request. Dialogs and
 * Words lead one TestGame through several activities and release and destroy a scene before the
 * next is opened, while the others use a Workbench with a single scene. Picture names carry what
 * tells the cases of a test apart, so that one does not overwrite another.
 */
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Pictures of what lies over the 3D view: dialogs, buttons and words, in several windows.</summary>
public class LayoutPictures
{
    /// <summary>Whatever the scene can lay over the view.</summary>
    [Theory(Explicit = true)]
    [InlineData(1280, 720, 1, "en")]
    [InlineData(2560, 1440, 2, "ru")]
    public void Dialogs(int width, int height, float scale, string language)
    {
        SceneScreen[] always =
        [
            SceneScreen.StartMenu, SceneScreen.FirstUseHelp, SceneScreen.ConfirmRestart, SceneScreen.ConfirmLeave, SceneScreen.Sharing, SceneScreen.ShareFinished,
            SceneScreen.ActivityLocked, SceneScreen.Checklist, SceneScreen.RunEndedRepeat, SceneScreen.RunEnded, SceneScreen.ComparisonBusy,
            SceneScreen.PictureSaved, SceneScreen.CameraUnavailable, SceneScreen.CameraPermissionWait, SceneScreen.ChooserInformation,
        ];
        // Sliced below: ends[..1] is ActivityFinished alone, for taking apart, and ends[1..] is
        // Results alone, for putting together.
        SceneScreen[] ends = [SceneScreen.ActivityFinished, SceneScreen.Results];
        SceneScreen[] drill = [SceneScreen.FirstUseHelp, SceneScreen.CalmRunExplained, SceneScreen.CleanRunExplained, SceneScreen.ConfirmHint, SceneScreen.WrongPartNotice, SceneScreen.ResumeCountdown, .. ends];
        using var game = new TestGame(width, height, scale);
        // Set before a scene opens, with a second to take effect, so that the first picture
        // already has the right words.
        UiManager.Instance.SetLanguage(language, language, false, 0);
        game.Wait(1);
        foreach ((SceneActivity activity, SceneScreen[] screens) in ((SceneActivity, SceneScreen[])[])
            [
                (SceneActivity.Operate, always), (SceneActivity.TimedStripAndAssemble, drill), (SceneActivity.TimingDrill, drill), (SceneActivity.SpeedDrill, drill),
                (SceneActivity.StripAndAssemble, ends), (SceneActivity.Disassemble, ends[..1]), (SceneActivity.Assemble, ends[1..]), (SceneActivity.Challenge, ends),
            ])
        {
            ModelScene scene = PistolView.Open(game, activity, controls: true);
            foreach (SceneScreen screen in screens)
            {
                // PushScreen and PopScreens(1) enclose the dialog, and its controls are cleared in
                // between, so the next one starts from the same view and not on top of this one.
                scene.PushScreen();
                scene.Windows.ShowScreen(screen, "3");
                game.Wait(0.4f);
                game.TakePicture($"dialog_{height}_{activity}_{screen}");
                game.Gui.ClearAllControls();
                scene.PopScreens(1);
                game.Wait(0.4f);
            }
            scene.Release();
            scene.Object.Destroy();
        }
    }

    /// <summary>Firearms with much to switch, while a shot is held.</summary>
    [Theory(Explicit = true)]
    [InlineData("assault_rifle", 1280, 720)]
    [InlineData("assault_rifle", 800, 480)]
    [InlineData("machine_gun", 800, 600)]
    [InlineData("bolt_rifle", 1280, 720)]
    [InlineData("service_pistol", 800, 480)]
    public void Columns(string firearm, int width, int height)
    {
        using var bench = new Workbench(SceneActivity.Operate, width, height, firearm);
        // Set before the shot, so that half a second later the picture still finds it under way.
        // Without slow motion the run then ends sooner.
        bench.Scene.Looks.SetSlowMotion(ViewFlags.SlowMotion50);
        bench.Game.Strike(Engine.Input.Key.Space);
        bench.Game.Wait(0.5f);
        bench.Game.TakePicture($"columns_{firearm}_{height}");
        bench.Scene.Looks.SetSlowMotion(ViewFlags.None);
        bench.Game.WaitUntil(() => bench.Scene.Runs.Count == 0);
        // The other firearms are done; what follows fits the pistol's suppressor and gives it
        // three seconds.
        if (firearm != "service_pistol") return;
        bench.Game.Click(ElementId.Suppressor);
        bench.Game.Wait(3);
        bench.Game.TakePicture($"columns_suppressor_{height}");
    }

    /// <summary>What is inside, with the outer parts cut open.</summary>
    [Theory(Explicit = true)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1440)]
    public void Cut_away(int width, int height)
    {
        using var bench = new Workbench(SceneActivity.Operate, width, height);
        bench.Game.Click(ElementId.Cutaway);
        bench.Game.Wait(1);
        bench.Game.TakePicture($"cut_{height}");
    }

    /// <summary>Needs a camera.</summary>
    [Fact(Explicit = true)]
    public void Live_camera()
    {
        using var bench = new Workbench(SceneActivity.Operate);
        bench.Game.Click(ElementId.CameraMenu);
        bench.Game.Click(ElementId.LiveCamera);
        Look("on");
        bench.Game.Click(ElementId.TurnModel);
        Look("turned");
        bench.Game.Click(ElementId.TurnModel);
        bench.Game.Click(ElementId.TurnModel);
        bench.Game.Click(ElementId.BackdropFiring);
        Look("aimed");
        bench.Game.Click(ElementId.CameraBackdrop);
        Look("bare");
        // A click on the view itself and not on a named button: BackdropFiring was switched on
        // above so that this fires.
        bench.Game.Click(640, 300);
        Look("fired");
        bench.Game.Click(ElementId.CameraBackdrop);
        bench.Game.Click(ElementId.LiveCamera);
        Look("off");

        void Look(string what)
        {
            // A camera delivers its images in real time, which game time does not replace: 300
            // rounds of 10 milliseconds give it at least 3 seconds.
            for (int i = 0; i < 300; i++)
            {
                Thread.Sleep(10);
                bench.Game.Step();
            }
            bench.Game.StepDrawn();
            bench.Game.TakePicture("camera_" + what);
        }
    }

    [Theory(Explicit = true)]
    [InlineData(2560, 1440, 2, "en")]
    [InlineData(1280, 720, 1, "ru")]
    [InlineData(800, 480, 1, "ru")]
    public void Words(int width, int height, float scale, string language)
    {
        using var game = new TestGame(width, height, scale);
        UiManager.Instance.SetLanguage(language, language, false, 0);
        game.Wait(1);
        string name = $"words_{language}_{height}_";
        foreach (SceneActivity activity in (SceneActivity[])[SceneActivity.Disassemble, SceneActivity.Operate, SceneActivity.TimedStripAndAssemble, SceneActivity.SpeedDrill])
        {
            ModelScene scene = PistolView.Open(game, activity, controls: true);
            // Two activities get one more step, to bring more words into view: a hint for taking
            // apart, the slow motion menu for operating.
            if (activity == SceneActivity.Disassemble) game.Strike(Engine.Input.Key.H);
            if (activity == SceneActivity.Operate) game.Click(ElementId.SlowMotionMenu);
            game.Wait(1);
            game.TakePicture(name + activity);
            scene.Release();
            scene.Object.Destroy();
        }
        // The last scene in this game, so it is not released like those before; the game's
        // disposal follows at once.
        PistolView.Open(game, SceneActivity.FreeView, controls: true);
        game.Wait(1);
        game.TakePicture(name + "chooser");
    }
}
